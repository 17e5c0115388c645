namespace Quellmoor.Game;

public sealed partial class VisualCostumeTable
{
    private Dictionary<int, visual_costume_data>? _costumeDictionary;

    public visual_costume_data? FindCostumeData(int idx) => Infos.Find(row => row.Idx == idx);

    public Dictionary<int, visual_costume_data> GetCostumeDictionary() => _costumeDictionary ??= Infos.ToDictionary(row => row.Idx);

    public int GetCostumeEquipTypeCount(COSTUME_EQUIP_TYPE equipType) => Infos.Count(row => row.EquipType == equipType);

    /// <summary>The next free number for a weapon.</summary>
    public int GetCostumeEquipTypeIdx(COSTUME_EQUIP_TYPE equipType) =>
        GetCostumeEquipTypeCount(equipType) + ((int)equipType + 1) * COSTUME_EQUIP_IDX_VALUE;

    public sealed partial class costume_parts
    {
        /// <summary>None, with a line in the log, when nobody has drawn it.</summary>
        public Sprite? VisualSprite => Sprites.Find(VisualSpritePath);
    }
}
