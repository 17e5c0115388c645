namespace Quellmoor.Game;

/// <summary>Kept as data: nothing loads it. Where the parts of a costume lie on the sheet on which they were drawn.</summary>
public sealed class CostumePsdTable : DataAsset, ITable
{
    public int PsdWidth;
    public int PsdHeight;
    public List<costume_layer_data> CostumeLayerDatas = [];

    public sealed class costume_layer_data
    {
        public string Name;
        public int LeftPosition;
        public int BottomPosition;
        public int Width;
        public int Height;
        public COSTUME_EQUIP_TYPE EquipType;
        public COSTUME_SLOT_TYPE SlotType;
    }
}

/// <summary>A weapon of a costume by its name.</summary>
public struct CostumeParam
{
    public COSTUME_EQUIP_TYPE CostumeEquipType;
    public string CostumeName;

    public CostumeParam(string text)
    {
        var items = BracketParser.ParseBracket(text);
        CostumeEquipType = Enum.Parse<COSTUME_EQUIP_TYPE>(items[0]);
        CostumeName = items[1];
    }
}
