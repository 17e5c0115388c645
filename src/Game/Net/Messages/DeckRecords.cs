namespace Quellmoor.Game;

/// <summary>The systems in which something grows by levels alone.</summary>
public enum MASTERY_TYPE
{
    STAT = 1, TRAINING, COLLECTION, GROWTH, POTION, HERO, MAX,
}

/// <summary>Heroes in the places of a formation; 0 is an empty place.</summary>
public sealed class NetHeroDeckData : NetData
{
    public long pid;

    /// <summary>A <see cref="DECK_TYPE"/>.</summary>
    public int deck_idx;

    /// <summary>The place of who leads.</summary>
    public int leader_index;

    public int hero_idx_0;
    public int hero_idx_1;
    public int hero_idx_2;
    public int hero_idx_3;
    public int hero_idx_4;
    public int hero_idx_5;
    public int hero_idx_6;
    public int hero_idx_7;
    public int hero_idx_8;
    public int hero_idx_9;
    public int hero_idx_10;
    public int hero_idx_11;
    public int hero_idx_12;
    public int hero_idx_13;
    public int hero_idx_14;
}

/// <summary>What a hero has on; 0 is nothing.</summary>
public sealed class NetHeroEquipData : NetData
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

/// <summary>Up to ten rolled traits of a hero, of equipment or of the player's grade; a lock keeps one from the next roll.</summary>
public sealed class NetTraitDeckData : NetData
{
    public long pid;

    /// <summary>A <see cref="TRAIT_TYPE"/>.</summary>
    public int trait_type;

    /// <summary>Which hero, which equipment, or which of the player's decks.</summary>
    public long index;

    public int trait_0_idx;
    public int trait_0_lock;
    public int trait_1_idx;
    public int trait_1_lock;
    public int trait_2_idx;
    public int trait_2_lock;
    public int trait_3_idx;
    public int trait_3_lock;
    public int trait_4_idx;
    public int trait_4_lock;
    public int trait_5_idx;
    public int trait_5_lock;
    public int trait_6_idx;
    public int trait_6_lock;
    public int trait_7_idx;
    public int trait_7_lock;
    public int trait_8_idx;
    public int trait_8_lock;
    public int trait_9_idx;
    public int trait_9_lock;
}

/// <summary>An orb piece of the player's own character; 0 is an empty slot.</summary>
public sealed class NetOrbEquipmentData : NetData
{
    public long pid;

    /// <summary>An <see cref="ORB_EQUIP_SLOT_TYPE"/>.</summary>
    public int slot_type;

    public int attr_idx;
    public int level;

    /// <summary>The ability that it was rolled with.</summary>
    public int orb_ability_idx_0;
}

/// <summary>The level of something that the player practises.</summary>
public sealed class NetMasteryData : NetData
{
    public long pid;

    /// <summary>A <see cref="MASTERY_TYPE"/>.</summary>
    public int type;

    public int attr_idx;
    public int level;
    public int rank;
}

/// <summary>What a hero wears for its looks alone; 0 is nothing.</summary>
public sealed class NetCosmeticEquipData : NetData
{
    public long pid;
    public int hero_idx;
    public int cosmetic_head_idx;
    public int cosmetic_face_idx;
    public int cosmetic_cape_idx;
}
