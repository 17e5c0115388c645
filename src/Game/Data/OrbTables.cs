namespace Quellmoor.Game;

/// <summary>Where an orb is worn; the last places keep what was crushed.</summary>
public enum ORB_EQUIP_SLOT_TYPE
{
    TEMP, WEAPON, CHEST, GLOVES, SHOES, NECKLACE, BELT, PAULDRONS, EARRING, BRACELET, RING, MAX, HISTORY_MIN = 250, HISTORY_4,
    HISTORY_3, HISTORY_2, HISTORY_1, HISTORY_0,
}

/// <summary>Kinds of orbs.</summary>
public enum ORB_EQUIP_TYPE
{
    DAGGER, SWORD, BOW, STAFF, MACE, CLOTH_CHEST, LEATHER_CHEST, PLATE_CHEST, CLOTH_GLOVES, LEATHER_GLOVES, PLATE_GLOVES,
    CLOTH_SHOES, LEATHER_SHOES, PLATE_SHOES, NECKLACE, BELT, PAULDRONS, EARRING, BRACELET, RING, MAX,
}

/// <summary>The last two decimal digits of an orb equipment idx are its grade, 1 to 10.</summary>
public sealed class OrbEquipmentTable : KeyedTable<int, OrbEquipmentTable.OrbEquipmentData>
{
    public sealed class OrbEquipmentData
    {
        public int idx;
        public ORB_EQUIP_SLOT_TYPE orb_equip_slot_type;
        public ORB_EQUIP_TYPE orb_equip_type;
        public int tier;
        public int exp;
        public int min_level;
        public int max_level;
        public List<StatParam> stat_list;
        public List<int> orb_ability_list;
        public List<int> random_orb_ability_list;
        public string name;
        public int name_idx;
        public string description;
        public int description_idx;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string icon_name;
        public int special_skill_idx;
        public string costume_name;
        public int actor_idx;
    }

    protected override int KeyOf(OrbEquipmentData row) => row.idx;
}

/// <summary>The abilities with which an orb piece can be drawn.</summary>
public sealed class OrbAbilityTable : KeyedTable<int, OrbAbilityTable.OrbAbilityData>
{
    public sealed class OrbAbilityData
    {
        public int idx;
        public List<StatParam> stat_list;
        public List<int> passive_ability_list;
    }

    protected override int KeyOf(OrbAbilityData row) => row.idx;
}

/// <summary>Rows in level order; the last row's level is the top orb level.</summary>
public sealed class OrbLevelTable : KeyedTable<int, OrbLevelTable.OrbLevelData>
{
    public sealed class OrbLevelData
    {
        public int level;
        public int exp;
    }

    protected override int KeyOf(OrbLevelData row) => row.level;
}

/// <summary>Which pieces the orb draws at each of its levels, and how often.</summary>
public sealed class OrbRewardTable : GroupedTable<int, int, OrbRewardTable.OrbRewardData>
{
    public sealed class OrbRewardData
    {
        public int idx;
        public int orb_level;
        public int orb_equipment_idx;
        public int weight;
    }

    protected override int KeyOf(OrbRewardData row) => row.idx;

    protected override int GroupOf(OrbRewardData row) => row.orb_level;
}

/// <summary>
/// The choices of automatic orb summoning: a first choice meaning one summon at a time, then one choice per row in asset order.
/// </summary>
public sealed class OrbGachaBatchTable : KeyedTable<int, OrbGachaBatchTable.OrbGachaBatchData>
{
    public sealed class OrbGachaBatchData
    {
        public int idx;
        public int batch_count;
        public int lock_orb_level;
    }

    protected override int KeyOf(OrbGachaBatchData row) => row.idx;
}
