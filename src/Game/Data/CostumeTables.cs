using System.Globalization;

namespace Quellmoor.Game;

/// <summary>The two weapons that a costume can dress.</summary>
public enum COSTUME_EQUIP_TYPE
{
    WEAPON_0, WEAPON_1, MAX,
}

/// <summary>The skeleton slots that costumes dress; a value is the name of its slot.</summary>
public enum COSTUME_SLOT_TYPE
{
    weapon_0, weapon_1, MAX,
}

/// <summary>Hero costumes, grouped by hero.</summary>
public sealed class CostumeTable : GroupedTable<int, int, CostumeTable.CostumeData>
{
    public sealed class CostumeData
    {
        public int idx;
        public int hero_idx;
        public int grade;
        public int buyable;
        public List<Cost> cost_list;
        public List<Reward> sell_reward_list;
        public string name;
        public int name_idx;
        public List<StatParam> stat_list;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string icon_name;
        public string icon_character_name;
        public string icon_class_character_name;
        public string sd_prefab;
        public string stand_prefab;
        public float stand_scale;
        public float stand_offset_x;
        public float stand_offset_y;
        public List<float> displayer_info;
        public List<float> event_displayer_info;
    }

    protected override int KeyOf(CostumeData row) => row.idx;

    protected override int GroupOf(CostumeData row) => row.hero_idx;
}

/// <summary>Pictures that take the place of a skeleton's weapons.</summary>
public sealed partial class VisualCostumeTable : DataTable<VisualCostumeTable.visual_costume_data>
{
    /// <summary>Rows for one weapon are numbered from a multiple of this.</summary>
    public const int COSTUME_EQUIP_IDX_VALUE = 100000;

    public sealed class visual_costume_data
    {
        public int Idx;
        public string Name;
        public COSTUME_EQUIP_TYPE EquipType;
        public List<costume_parts> Parts;
        public List<COSTUME_SLOT_TYPE> HideSlots;
    }

    /// <summary>One picture on one slot.</summary>
    public sealed partial class costume_parts
    {
        public int Id;
        public COSTUME_SLOT_TYPE SlotType;

        public string VisualSpritePath;

        public costume_parts(string text)
        {
            var items = BracketParser.ParseBracket(text);
            Id = int.Parse(items[0], CultureInfo.InvariantCulture);
            SlotType = Enum.Parse<COSTUME_SLOT_TYPE>(items[1]);
            VisualSpritePath = items[2];
        }
    }

    public visual_costume_data? FindCostumeData(string name, COSTUME_EQUIP_TYPE costumeEquipType) =>
        Infos.Find(row => row.Name == name && row.EquipType == costumeEquipType);
}
