/*
 * Defines the rows and keys for equipment, its ranks and collection steps, and for hero essence. A
 * piece is found by idx, and its grade and tier together lead to the special rank costs. Rank
 * limits are keyed by rank alone and so don't depend on the piece. Collection steps are keyed and
 * grouped by EQUIP_TYPE, the same enum that marks the kind of a piece.
 */
namespace Quellmoor.Game;

/// <summary>What rises in rank.</summary>
public enum RANKUP_TYPE
{
    /// <summary>
    /// NONE is 0, so a rank row that names no kind of rise reads as NONE.
    /// </summary>
    NONE, TRANSCEND, AWAKE, MAX,
}

/// <summary>Kinds of equipment.</summary>
public enum EQUIP_TYPE
{
    /// <summary>
    /// Weapons take 0 to 4, armour 5 to 13, jewellery 14 to 17 and SPECIAL 18, which makes MAX 19.
    /// Rows elsewhere use these values for heroes too, so a member added in the middle shifts
    /// numbers well beyond equipment.
    /// </summary>
    DAGGER, SWORD, BOW, STAFF, MACE, CLOTH_CHEST, CLOTH_GLOVES, CLOTH_SHOES, LEATHER_CHEST, LEATHER_GLOVES, LEATHER_SHOES,
    PLATE_CHEST, PLATE_GLOVES, PLATE_SHOES, RING, BRACELET, EARRING, NECKLACE, SPECIAL, MAX,
}

/// <summary>The idx is also the Reward.Index of a REWARD_TYPE EQUIPMENT reward.</summary>
public sealed class EquipmentTable : KeyedTable<int, EquipmentTable.EquipmentData>
{
    public sealed class EquipmentData
    {
        public int idx;
        public EQUIP_SLOT_TYPE equip_slots;
        /// <summary>
        /// Despite the near-identical names, this is the kind of the piece, while equip_slots is an
        /// EQUIP_SLOT_TYPE. This is the one that leads to EquipmentCollectionTable.
        /// </summary>
        public EQUIP_TYPE equip_slot;
        public int grade;
        public int tier;
        public int hero_equip_grade;
        /// <summary>
        /// Together with next_idx this links pieces by number, so removing or renumbering a piece
        /// means mending its neighbours as well.
        /// </summary>
        public int prev_idx;
        public int next_idx;
        public CostParam enhance_cost;
        public Cost mix_cost;
        public Reward mix_reward;
        public string costume_name;
        public List<StatParam> stat_list;
        public List<StatParam> equip_stat_list;
        public List<StatParam> awakening_stat_list;
        public List<Stat> equip_grade_stat_list;
        public List<int> ability_list;
        public string name;
        public int name_idx;
        public string description;
        public int description_idx;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string icon_name;
        public int special_skill_idx;
    }

    protected override int KeyOf(EquipmentData row) => row.idx;
}

/// <summary>Shared by all equipment.</summary>
public sealed class EquipmentRankTable : KeyedTable<int, EquipmentRankTable.EquipmentRankData>
{
    public sealed class EquipmentRankData
    {
        public int rank;
        public int max_level;
        public int rankup_cost_amount;
        public RANKUP_TYPE rankup_type;
        public int awakening_level;
    }

    protected override int KeyOf(EquipmentRankData row) => row.rank;
}

/// <summary>What stands in for a copy when a piece ascends or wakes.</summary>
public sealed class EquipmentRankSpecialTable : PairKeyedTable<int, int, EquipmentRankSpecialTable.EquipmentRankSpecialData>
{
    public sealed class EquipmentRankSpecialData
    {
        public int grade;
        public int tier;
        public Cost transcend_cost;
        public Cost awake_cost;
    }

    /// <summary>
    /// Rank is not part of the key: a piece of grade 5 and tier 2 finds (5, 2), and that one row
    /// holds both the transcend and the awake cost.
    /// </summary>
    protected override (int, int) KeysOf(EquipmentRankSpecialData row) => (row.grade, row.tier);
}

/// <summary>Collection steps per equipment kind, in step order within a kind.</summary>
public sealed class EquipmentCollectionTable : GroupedPairTable<EQUIP_TYPE, EQUIP_TYPE, int, EquipmentCollectionTable.EquipmentCollectionData>
{
    public sealed class EquipmentCollectionData
    {
        public EQUIP_TYPE equip_slot;
        public int level;
        public int require_level;
        public int stat_ratio;
    }

    /// <summary>
    /// The enum leads and the level follows, for example (SWORD, 3). As the halves have different
    /// types, swapping them doesn't compile.
    /// </summary>
    protected override (EQUIP_TYPE, int) KeysOf(EquipmentCollectionData row) => (row.equip_slot, row.level);

    protected override EQUIP_TYPE GroupOf(EquipmentCollectionData row) => row.equip_slot;
}

/// <summary>Only the row with idx 1 is used, for every hero.</summary>
public sealed class EssenceTable : KeyedTable<int, EssenceTable.EssenceData>
{
    public sealed class EssenceData
    {
        public int idx;
        public int max_level;
        public List<Cost> cost_list;
        public List<StatParam> stat_list;
    }

    protected override int KeyOf(EssenceData row) => row.idx;
}

/// <summary>How likely a hero's essence reaches each level.</summary>
public sealed class EssenceEnhanceRatioTable : KeyedTable<int, EssenceEnhanceRatioTable.EssenceEnhanceRatioData>
{
    public sealed class EssenceEnhanceRatioData
    {
        public int target_level;
        public int ratio;
    }

    /// <summary>
    /// The key is the level to be reached, not the present one: going from 4 to 5 reads the row for
    /// 5.
    /// </summary>
    protected override int KeyOf(EssenceEnhanceRatioData row) => row.target_level;
}
