/*
 * Chooses the picture for each kind of drop: gold, magnets and gold magnets share the coin, and a
 * kind without an arm of its own gets null.
 */
namespace Quellmoor.Game;

/// <summary>Pictures of what lies on the field.</summary>
public static partial class UiUtil
{
    public static Sprite? FindDropItemSprite(DROP_ITEM_TYPE type) => type switch
    {
        DROP_ITEM_TYPE.EXP => Sprites.Find("experience_stone/item"),
        DROP_ITEM_TYPE.GOLD or DROP_ITEM_TYPE.MAGNET or DROP_ITEM_TYPE.GOLD_MAGNET => Sprites.Find("coin/item"),
        DROP_ITEM_TYPE.EQUIPMENT_BOX => Sprites.Find("chest_gold"),
        DROP_ITEM_TYPE.ETHER_POINT => Sprites.Find("ether/item"),
        DROP_ITEM_TYPE.DIAMOND => Sprites.Find("diamond/item"),
        _ => null,
    };
}
