namespace Quellmoor.Game;

/// <summary>Something that the player owns: an item, a hero, a relic.</summary>
public sealed class NetBagData
{
    public long serial_code;
    public long pid;

    /// <summary>A <see cref="BAG_TYPE"/>.</summary>
    public int type;

    public int attr_idx;
    public int level;
    public long amount;
    public int rank;
    public int locked;
}

/// <summary>What a hero has on; 0 is nothing.</summary>
public sealed class NetHeroEquipData
{
    public long pid;
    public int hero_idx;
    public int weapon_idx;
    public int chest_idx;
    public int gloves_idx;
    public int shoes_idx;
    public int accessory_hand_idx;
    public int accessory_head_idx;
    public int grade;
    public int special_equipment_idx;
    public int costume_idx;
}

/// <summary>An orb piece of the player's own character; 0 is an empty slot.</summary>
public sealed class NetOrbEquipmentData
{
    public long pid;

    /// <summary>An <see cref="ORB_EQUIP_SLOT_TYPE"/>.</summary>
    public int slot_type;

    public int attr_idx;
    public int level;

    /// <summary>The ability that it was rolled with.</summary>
    public int orb_ability_idx_0;
}
