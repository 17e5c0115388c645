/*
 * Describes heroes as typed rows, each kind held in a table that names the field, or pair of
 * fields, by which a row is found. A hero's own row carries the stats that grow with a level,
 * while ranks, enhancement prices and equipment grades have rows that name no hero. The awakening
 * rows join the two sides, being found by hero and rank together. The overrides only pick keys,
 * and the arithmetic of growing stats lies in StatParam.
 */
namespace Quellmoor.Game;

/// <summary>Where equipment is worn.</summary>
public enum EQUIP_SLOT_TYPE
{
    /// <summary>
    /// Numbers run from 0, so MAX is 7, the count of slots, only while it stays last. There is no
    /// NONE: an unset field reads as WEAPON.
    /// </summary>
    WEAPON, CHEST, GLOVES, SHOES, ACCESSORY_HAND, ACCESSORY_HEAD, SPECIAL, MAX,
}

/// <summary>The classes of old.</summary>
public enum JOB_TYPE
{
    NONE, FIGHTER, HUNTER, MAGE, THIEF, MAX,
}

/// <summary>What a player was made as.</summary>
public enum GENDER_TYPE
{
    MALE, FEMALE, MAX,
}

/// <summary>The formations that a player keeps.</summary>
public enum DECK_TYPE
{
    /// <summary>
    /// IDLE, IDLE_2 and IDLE_3 are 1, 16 and 17, so they can't be walked as one range. A name put
    /// in the middle shifts the number of each later one.
    /// </summary>
    NONE, IDLE, DUNGEON, ARENA, RAID, MINIGAME, GUILD, TOWER_ALL, TOWER_DAGGER, TOWER_SWORD, TOWER_BOW, TOWER_STAFF, TOWER_MACE,
    EVENT, COOP, GUILD_WAR, IDLE_2, IDLE_3, SP_DEFENCE, MAX,
}

/// <summary>One row per hero rank, shared by all heroes.</summary>
public sealed class HeroRankTable : KeyedTable<int, HeroRankTable.HeroRankData>
{
    public sealed class HeroRankData
    {
        public int rank;
        public int max_level;
        /// <summary>
        /// The amount is split into fields by suffix, n to ur, so the caller has to pick one.
        /// </summary>
        public int cost_amount_n;
        public int cost_amount_r;
        public int cost_amount_sr;
        public int cost_amount_ssr;
        public int cost_amount_ur;
    }

    protected override int KeyOf(HeroRankData row) => row.rank;
}

/// <summary>What each awakening gives a hero.</summary>
public sealed class HeroRankStatTable : PairKeyedTable<int, int, HeroRankStatTable.HeroRankStatData>
{
    public sealed class HeroRankStatData
    {
        public int hero_idx;
        public int rank;
        public List<Stat> stat_list;
        public List<int> ability_list;
        public List<int> passive_list;
        public int attack_skill;
        public string description;
        public int description_idx;
    }

    /// <summary>
    /// Both parts are int, so swapping them would still compile: hero 7 at rank 3 is (7, 3), not
    /// (3, 7).
    /// </summary>
    protected override (int, int) KeysOf(HeroRankStatData row) => (row.hero_idx, row.rank);
}

/// <summary>Shared by all heroes; rows run in level order from level 1.</summary>
public sealed class HeroEnhanceCostTable : KeyedTable<int, HeroEnhanceCostTable.HeroEnhanceCostData>
{
    public sealed class HeroEnhanceCostData
    {
        public int level;
        public Cost cost;
    }

    protected override int KeyOf(HeroEnhanceCostData row) => row.level;
}

/// <summary>The slots that a hero fills with pieces of a grade before the next grade opens.</summary>
public sealed class HeroEquipGradeTable : KeyedTable<int, HeroEquipGradeTable.HeroEquipGradeData>
{
    public sealed class HeroEquipGradeData
    {
        public int grade;
        public List<EQUIP_SLOT_TYPE> equip_slots;
        public List<Stat> weighted_ratio_stats;
    }

    protected override int KeyOf(HeroEquipGradeData row) => row.grade;
}

/// <summary>What is told about each hero.</summary>
public sealed class HeroStoryTable : KeyedTable<int, HeroStoryTable.HeroStoryData>
{
    public sealed class HeroStoryData
    {
        public int idx;
        public string nick_name;
        public int nick_name_idx;
        public string name;
        public int name_idx;
        public string description;
        public int description_idx;
    }

    protected override int KeyOf(HeroStoryData row) => row.idx;
}

/// <summary>All heroes.</summary>
public sealed class HeroTable : KeyedTable<int, HeroTable.HeroData>
{
    public sealed class HeroData
    {
        public int idx;
        public string name;
        public int name_idx;
        public int grade;
        public Reward sell_reward;
        public int actor_idx;
        /// <summary>
        /// These six follow EQUIP_SLOT_TYPE from WEAPON to ACCESSORY_HEAD; SPECIAL has only
        /// special_weapon_idx.
        /// </summary>
        public EQUIP_TYPE weapon_slot;
        public EQUIP_TYPE chest_slot;
        public EQUIP_TYPE gloves_slot;
        public EQUIP_TYPE shoes_slot;
        public EQUIP_TYPE accessory_hand_slot;
        public EQUIP_TYPE accessory_head_slot;
        public int special_weapon_idx;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string icon_name;
        public string icon_character_name;
        public string icon_class_character_name;
        public SPRITE_ATLAS_TYPE item_atlas_name;
        public string item_icon_name;
        public string stand_prefab;
        /// <summary>
        /// Turned into numbers by StatParam.LevelToValue: by the ADD rule, a value of 100 with
        /// growth 5 is 0 at level 0, 100 at level 1 and 110 at level 3.
        /// </summary>
        public List<StatParam> stat_list;
        public YES_NO_TYPE show_hero;
        public YES_NO_TYPE show_sd;
        public YES_NO_TYPE show_stand;
        public YES_NO_TYPE show_loading;
        public YES_NO_TYPE show_first_gacha;
        public float stand_scale;
        public float stand_offset_x;
        public float stand_offset_y;
        public List<float> displayer_info;
    }

    protected override int KeyOf(HeroData row) => row.idx;
}
