namespace Quellmoor.Game;

/// <summary>Pictures of what lies on the field.</summary>
public static partial class UiUtil
{
    public static Sprite? FindDropItemSprite(DROP_ITEM_TYPE type) => type switch
    {
        DROP_ITEM_TYPE.EXP => Sprites.Find("item_exp_stone"),
        DROP_ITEM_TYPE.GOLD or DROP_ITEM_TYPE.MAGNET or DROP_ITEM_TYPE.GOLD_MAGNET => Sprites.Find("gold_item"),
        DROP_ITEM_TYPE.EQUIPMENT_BOX => Sprites.Find("gold_box"),
        DROP_ITEM_TYPE.ETHER_POINT => Sprites.Find("item_ether"),
        DROP_ITEM_TYPE.DIAMOND => Sprites.Find("c_diamond_free"),
        _ => null,
    };
}
