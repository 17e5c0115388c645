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

/// <summary>The elements.</summary>
public enum ELEMENT_TYPE
{
    NONE, FIRE, WATER, FOREST, LIGHT, DARK, MAX,
}

/// <summary>Steps of a class.</summary>
public enum CLASS_GRADE_TYPE
{
    BASE, FIRST, SECOND, THIRD, FOURTH, MAX,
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

/// <summary>The rows of orb ability.</summary>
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

/// <summary>The rows of orb reward.</summary>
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

/// <summary>The rows of pet rank cost.</summary>
public sealed class PetRankCostTable : KeyedTable<int, PetRankCostTable.PetRankCostData>
{
    public sealed class PetRankCostData
    {
        public int rank;
        public int max_level;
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

/// <summary>The potion room lists the rows in asset order.</summary>
public sealed class PotionTable : KeyedTable<int, PotionTable.PotionData>
{
    public sealed class PotionData
    {
        public int idx;
        public int max_level;
        public int name_idx;
        public int parent_idx;
        public string name;
        public string description;
        public List<Cost> cost_list;
        public List<StatParam> stat_list;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string icon_name;
        public string animation;
        public UI_NOTIFICATION_TYPE noti_type;
    }

    protected override int KeyOf(PotionData row) => row.idx;
}

/// <summary>The rows of potion enhance.</summary>
public sealed class PotionEnhanceTable : KeyedTable<int, PotionEnhanceTable.PotionEnhanceData>
{
    public sealed class PotionEnhanceData
    {
        public int target_level;
        public int success_ratio;
    }

    protected override int KeyOf(PotionEnhanceData row) => row.target_level;
}

/// <summary>Card idx values are 10000 or more: a monster card reward index below 10000 stands for a group.</summary>
public sealed class MonsterCardTable : GroupedTable<int, int, MonsterCardTable.MonsterCardData>
{
    public sealed class MonsterCardData
    {
        public int idx;
        public int group_idx;
        public string name;
        public int actor_idx;
        public int max_level;
        public List<StatParam> stat_list;
        public Reward sell_reward;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string icon_name;
    }

    protected override int KeyOf(MonsterCardData row) => row.idx;

    protected override int GroupOf(MonsterCardData row) => row.group_idx;
}

/// <summary>Shared by all cards.</summary>
public sealed class MonsterCardLevelCostTable : KeyedTable<int, MonsterCardLevelCostTable.MonsterCardLevelCostData>
{
    public sealed class MonsterCardLevelCostData
    {
        public int target_level;
        public int cost_amount;
    }

    protected override int KeyOf(MonsterCardLevelCostData row) => row.target_level;
}

/// <summary>The card window pages through the groups in asset order.</summary>
public sealed class MonsterCardGroupTable : KeyedTable<int, MonsterCardGroupTable.MonsterCardGroupData>
{
    public sealed class MonsterCardGroupData
    {
        public int group_idx;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string icon_name;
    }

    protected override int KeyOf(MonsterCardGroupData row) => row.group_idx;
}

/// <summary>Within a group the rows run in sequence order; position P is the reward step P.</summary>
public sealed class MonsterCardGroupRewardTable : GroupedPairTable<int, int, int, MonsterCardGroupRewardTable.MonsterCardGroupRewardData>
{
    public sealed class MonsterCardGroupRewardData
    {
        public int group_idx;
        public int sequence;
        public int require_level;
        public List<Reward> reward_list;
    }

    protected override (int, int) KeysOf(MonsterCardGroupRewardData row) => (row.group_idx, row.sequence);

    protected override int GroupOf(MonsterCardGroupRewardData row) => row.group_idx;
}

/// <summary>
/// When the player component of a battle entity is set up, its list of equipped classes is filled with the idx of every row in asset
/// order; nothing else reads the rows except a class change that nothing calls.
/// </summary>
public sealed class ClassCardTable : KeyedTable<int, ClassCardTable.ClassCardData>
{
    public sealed class ClassCardData
    {
        public int idx;
        public string name;
        public CLASS_GRADE_TYPE grade_type;
        public string prefab;
        public int prev_class;
        public int next_class;
        public List<int> equip_skills;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string icon_name;
        public string icon_character_name;
        public SPRITE_ATLAS_TYPE symbol_atlas_name;
        public string symbol_icon_name;
        public string symbol_badge_icon_name;
        public string piece_icon_name;
        public string item_icon_name;
        public string stand_prefab;
        public SPRITE_ATLAS_TYPE skill_atlas_0;
        public string skill_icon_name_0;
        public string skill_name_0;
        public List<string> skill_descriptions_0;
        public SPRITE_ATLAS_TYPE skill_atlas_1;
        public string skill_icon_name_1;
        public string skill_name_1;
        public List<string> skill_descriptions_1;
    }

    protected override int KeyOf(ClassCardData row) => row.idx;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class ClassCardUpgradeCostTable : KeyedTable<int, ClassCardUpgradeCostTable.ClassCardUpgradeCostData>
{
    public sealed class ClassCardUpgradeCostData
    {
        public int rank;
        public int target_rank;
        public int same_piece_count;
        public int common_piece_count;
    }

    protected override int KeyOf(ClassCardUpgradeCostData row) => row.rank;
}
