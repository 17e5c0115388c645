/*
 * Describes pets and what growing them takes, as rows for three keyed tables. A pet is found by
 * its idx, the piece costs of an awakening by rank, and the price of a level by level. The tables
 * do not refer to each other in code; a caller joins them by passing a pet's rank or level as the
 * key.
 */
namespace Quellmoor.Game;

/// <summary>The elements.</summary>
public enum ELEMENT_TYPE
{
    /// <summary>
    /// The values run from NONE at 0 to DARK at 5, so MAX is 6 and stays the upper bound only while
    /// it is last. A loop over the real elements runs from 1 to below MAX.
    /// </summary>
    NONE, FIRE, WATER, FOREST, LIGHT, DARK, MAX,
}

/// <summary>The idx is the Reward.Index of a REWARD_TYPE PET reward.</summary>
public sealed class PetTable : KeyedTable<int, PetTable.PetData>
{
    public sealed class PetData
    {
        public int idx;
        public int grade;
        public ELEMENT_TYPE element_type;
        public int name_idx;
        public int description_idx;
        public string prefab_name;
        public int field_scale;
        public int ui_scale;
        public int collider_radius;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string icon_name;
        public List<StatParam> level_stats;
        /// <summary>
        /// The ten equip lists are separate fields rather than one indexed list, so code that wants
        /// the list for a number has to map that number to a field, and an eleventh would need a
        /// new field and a new case there.
        /// </summary>
        public List<StatParam> equip_stats_1;
        public List<StatParam> equip_stats_2;
        public List<StatParam> equip_stats_3;
        public List<StatParam> equip_stats_4;
        public List<StatParam> equip_stats_5;
        public List<StatParam> equip_stats_6;
        public List<StatParam> equip_stats_7;
        public List<StatParam> equip_stats_8;
        public List<StatParam> equip_stats_9;
        public List<StatParam> equip_stats_10;
        public List<StatParam> rank_stats_1;
        public List<StatParam> rank_stats_2;
        public List<StatParam> rank_stats_3;
        public List<StatParam> rank_stats_4;
        public List<StatParam> rank_stats_5;
        public List<StatParam> rank_stats_6;
        public List<StatParam> rank_stats_7;
        public List<StatParam> rank_stats_8;
        public List<StatParam> rank_stats_9;
        public List<StatParam> rank_stats_10;
    }

    protected override int KeyOf(PetData row) => row.idx;
}

/// <summary>How many pieces each awakening of a pet takes, by its grade, and how far it can grow then.</summary>
public sealed class PetRankCostTable : KeyedTable<int, PetRankCostTable.PetRankCostData>
{
    public sealed class PetRankCostData
    {
        public int rank;
        public int max_level;
        /// <summary>
        /// The cost is spread over one column per grade, so a lookup takes two choices: the row by
        /// rank, then the column by the pet's grade.
        /// </summary>
        public int cost_amount_n;
        public int cost_amount_r;
        public int cost_amount_sr;
        public int cost_amount_ssr;
        public int cost_amount_ur;
    }

    protected override int KeyOf(PetRankCostData row) => row.rank;
}

/// <summary>Rows in level order; the last row's level is the top pet level.</summary>
public sealed class PetEnhanceTable : KeyedTable<int, PetEnhanceTable.PetEnhanceData>
{
    public sealed class PetEnhanceData
    {
        public int level;
        public Cost cost;
    }

    protected override int KeyOf(PetEnhanceData row) => row.level;
}
