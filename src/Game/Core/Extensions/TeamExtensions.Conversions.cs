namespace Quellmoor.Game;

/// <summary>What belongs to a team, its deck and its equipment.</summary>
public static partial class TeamExtensions
{
    /// <summary>Whether a deck fights on when nobody plays.</summary>
    public static bool IsIdle(this DECK_TYPE type) => type is DECK_TYPE.IDLE or DECK_TYPE.IDLE_2 or DECK_TYPE.IDLE_3;

    /// <summary>Shows a group and lets it be used, or neither.</summary>
    public static void SetEnable(this CanvasGroup group, bool isEnabled)
    {
        group.IsInteractable = group.BlocksHits = isEnabled;
        group.Alpha = isEnabled ? 1 : 0;
    }

    /// <summary>Whether the smallest comes first.</summary>
    public static bool IsUpType(this HERO_SORT_TYPE type) =>
        type is HERO_SORT_TYPE.GRADE_UP or HERO_SORT_TYPE.LEVEL_UP or HERO_SORT_TYPE.POWER_UP;

    /// <summary>Finds where such equipment is mixed.</summary>
    public static CONTENT_TYPE ToContentType(this EQUIP_TYPE type) => type switch
    {
        <= EQUIP_TYPE.MACE => CONTENT_TYPE.MIX_WEAPON,
        <= EQUIP_TYPE.PLATE_SHOES => CONTENT_TYPE.MIX_ARMOR,
        <= EQUIP_TYPE.NECKLACE => CONTENT_TYPE.MIX_ACCESSORY,
        _ => CONTENT_TYPE.NONE,
    };

    /// <summary>Finds the red dot of the tab that holds such equipment.</summary>
    public static UI_NOTIFICATION_TYPE ToNotiType(this EQUIP_TYPE type) => type switch
    {
        <= EQUIP_TYPE.MACE => UI_NOTIFICATION_TYPE.TAB_INVENTORY_DAGGER + (int)type,
        <= EQUIP_TYPE.CLOTH_SHOES => UI_NOTIFICATION_TYPE.TAB_INVENTORY_CLOTH,
        <= EQUIP_TYPE.LEATHER_SHOES => UI_NOTIFICATION_TYPE.TAB_INVENTORY_LEATHER,
        <= EQUIP_TYPE.PLATE_SHOES => UI_NOTIFICATION_TYPE.TAB_INVENTORY_PLATE,
        <= EQUIP_TYPE.NECKLACE => UI_NOTIFICATION_TYPE.TAB_INVENTORY_RING + (type - EQUIP_TYPE.RING),
        _ => UI_NOTIFICATION_TYPE.NONE,
    };

    /// <summary>Finds the place to which the equipment tutorial points; 0 is none.</summary>
    public static int ToTutorialTargetIndex(this EQUIP_SLOT_TYPE type) => type switch
    {
        EQUIP_SLOT_TYPE.WEAPON => 2,
        EQUIP_SLOT_TYPE.CHEST or EQUIP_SLOT_TYPE.GLOVES or EQUIP_SLOT_TYPE.SHOES => 3,
        EQUIP_SLOT_TYPE.ACCESSORY_HAND or EQUIP_SLOT_TYPE.ACCESSORY_HEAD => 4,
        _ => 0,
    };
}
