/*
 * Defines the rows that describe stages, their groups, their monster scenarios and their entry
 * tickets, along with a table of drawn values and one of rule constants. Every table overrides
 * KeyOf or KeysOf to name its key columns; the two scenario tables also override GroupOf, so that
 * rows can be taken by group. The classes hold data and no game logic: code elsewhere, such as the
 * name helpers in TableExtensions, combines the columns. Fields have no initializers, so strings
 * and lists are null until a row is filled.
 */
namespace Quellmoor.Game;

/// <summary>Kinds of stages.</summary>
public enum STAGE_TYPE
{
    /// <summary>
    /// MAIN is the type that TableExtensions tests for when it builds a stage name; the other types
    /// share one simpler form. MAX comes last, so its value, 7, equals the number of real types.
    /// </summary>
    TOWN, MAIN, RAID_BOSS, DUNGEON, EVENT, DAMAGE_METER, TOTAL_WAR, MAX,
}

/// <summary>The content that a group of stages belongs to.</summary>
public enum STAGE_CONTENTS_TYPE
{
    WORLD, TOWER, DUNGEON, SP_DUNGEON, GUILD, EVENT, WORLD_BOSS, SURVIVAL, MINIGAME, PET_TAMING, HUGE, MAX,
}

/// <summary>What a row of a scenario does.</summary>
public enum SCENARIO_EVENT_TYPE
{
    /// <summary>
    /// Values follow the order of the names, from REWARD at 0 to MAX at 10. MAX_MONSTER is an event
    /// of its own, not the end marker.
    /// </summary>
    REWARD, MONSTER, BOSS, KILL_MONSTER, STAGE_CLEAR, ZOOM_CAMERA, MAX_MONSTER, ITEM_BOX, BOMB_DAMAGE, LIMIT_TIME, MAX,
}

/// <summary>How monsters stand round their spawn point.</summary>
public enum SPAWN_TYPE
{
    /// <summary>
    /// NONE is 0, so a scenario row without a spawn type reads as NONE.
    /// </summary>
    NONE, CIRCLE, RECT, LINE, CROSS, BOSS, IDLE, FIXED_LINE, LINE_2, LINE_3, RANDOM, IDLE_TOP, IDLE_BOTTOM, IDLE_2, RANDOM_CIRCLE,
    MAX,
}

/// <summary>What monsters drop.</summary>
public enum DROP_ITEM_TYPE
{
    /// <summary>
    /// DropItemInfo parses its first piece by these names, so renaming a member makes texts with
    /// the old name throw.
    /// </summary>
    EXP, GOLD, MAGNET, GOLD_MAGNET, EQUIPMENT_BOX, ETHER_POINT, DIAMOND, MAX,
}

/// <summary>Every stage.</summary>
public sealed class StageTable : KeyedTable<int, StageTable.StageData>
{
    public sealed class StageData
    {
        public int idx;
        /// <summary>
        /// This is text, as are stage_gold and stage_exp, so it has to be converted before any
        /// arithmetic.
        /// </summary>
        public string require_battle_point;
        public int ticket_group_idx;
        public int prev_stage_idx;
        public int next_stage_idx;
        public string bg_name;
        public string name;
        /// <summary>
        /// GetStageName looks up the text by this number and fills in values; it does not read
        /// name.
        /// </summary>
        public int name_idx;
        public STAGE_TYPE stage_type;
        /// <summary>
        /// A MAIN stage puts both group and step in its name, other types only the step: group 3,
        /// step 7 passes 3 and 7 for MAIN, but just 7 for DUNGEON.
        /// </summary>
        public int stage_group_idx;
        public int stage_step;
        public List<Reward> first_clear_reward;
        public List<Reward> repeat_clear_reward;
        public List<Reward> kill_reward;
        public List<Reward> special_reward;
        public int special_ratio_per_kill;
        public int offline_kill_per_minute;
        public List<Reward> idle_reward_list;
        public List<int> idle_reward_ratio;
        public string stage_gold;
        public string stage_exp;
        public string bgm_idx;
        public int event_reward_idx;
        public int rank_score;
        public int stage_count;
    }

    protected override int KeyOf(StageData row) => row.idx;
}

/// <summary>Groups of stages.</summary>
public sealed class StageGroupTable : KeyedTable<int, StageGroupTable.StageGroupData>
{
    public sealed class StageGroupData
    {
        public int idx;
        public int prev_idx;
        public int next_idx;
        public STAGE_CONTENTS_TYPE stage_contents_type;
        public string name;
        public string description;
        public int description_idx;
        public string end_date;
    }

    protected override int KeyOf(StageGroupData row) => row.idx;
}

/// <summary>What monsters a stage holds.</summary>
public sealed class StageScenarioInfoTable : KeyedTable<int, StageScenarioInfoTable.StageScenarioInfoData>
{
    public sealed class StageScenarioInfoData
    {
        public int stage_idx;
        public int idle_scenario_idx;
        public List<MonsterParam> idle_monsters;
        public int wave_scenario_idx;
        public List<MonsterParam> wave_monsters;
        public int base_status_idx;
        public int boss_base_status_idx;
    }

    /// <summary>
    /// The key is the number of the stage, not one of the row's own, so a stage leads straight to
    /// its scenario row.
    /// </summary>
    protected override int KeyOf(StageScenarioInfoData row) => row.stage_idx;
}

/// <summary>Wave scenarios, grouped by group_idx.</summary>
public sealed class StageWaveScenarioTable : GroupedPairTable<int, int, int, StageWaveScenarioTable.StageWaveScenarioData>
{
    public sealed class StageWaveScenarioData
    {
        public int group_idx;
        public int scenario_idx;
        public int wave;
        public SCENARIO_EVENT_TYPE scenario_event_type;
        public int status_idx_offset;
        public int spawn_interval;
        public SPAWN_TYPE spawn_type;
        public int offset_y;
        public int min_distance;
        public int max_distance;
        public YES_NO_TYPE is_share_death;
    }

    /// <summary>
    /// scenario_idx needs to be unique only within its group: (1, 1) and (2, 1) are different rows.
    /// </summary>
    protected override (int, int) KeysOf(StageWaveScenarioData row) => (row.group_idx, row.scenario_idx);

    /// <summary>
    /// Must return the same column as the first half of the pair, or rows would be grouped apart
    /// from their keys.
    /// </summary>
    protected override int GroupOf(StageWaveScenarioData row) => row.group_idx;
}

/// <summary>The idle scenario of a STAGE battle, grouped by group_idx.</summary>
public sealed class StageIdleScenarioTable : GroupedPairTable<int, int, int, StageIdleScenarioTable.StageIdleScenarioData>
{
    /// <summary>
    /// Has the columns of a wave row except wave, spawn_interval and is_share_death, so code for
    /// one row type can't take the other.
    /// </summary>
    public sealed class StageIdleScenarioData
    {
        public int group_idx;
        public int scenario_idx;
        public SCENARIO_EVENT_TYPE scenario_event_type;
        public int status_idx_offset;
        public SPAWN_TYPE spawn_type;
        public int offset_y;
        public int min_distance;
        public int max_distance;
    }

    protected override (int, int) KeysOf(StageIdleScenarioData row) => (row.group_idx, row.scenario_idx);

    protected override int GroupOf(StageIdleScenarioData row) => row.group_idx;
}

/// <summary>Clear costs and daily entry tickets of ticketed stages.</summary>
public sealed class StageTicketTable : KeyedTable<int, StageTicketTable.StageTicketData>
{
    public sealed class StageTicketData
    {
        public int ticket_group_idx;
        public Cost clear_cost;
        public Reward daily_reward;
        public int daily_reward_limit;
    }

    /// <summary>
    /// StageData carries a column of the same name, so several stages can point to one ticket row
    /// and share its cost and limit.
    /// </summary>
    protected override int KeyOf(StageTicketData row) => row.ticket_group_idx;
}

/// <summary>A fixed sequence of pre-drawn values that makes chance rolls reproducible.</summary>
public sealed class RatioDestinyTable : KeyedTable<int, RatioDestinyTable.RatioDestinyData>
{
    public sealed class RatioDestinyData
    {
        public int idx;
        public int value;
    }

    /// <summary>
    /// The rows are a sequence, so idx is the position to read and value what was drawn there.
    /// Changing or reordering values changes the rolls that depend on them.
    /// </summary>
    protected override int KeyOf(RatioDestinyData row) => row.idx;
}

/// <summary>Named integer constants of game rules.</summary>
public sealed class ConstValueTable : KeyedTable<int, ConstValueTable.ConstValueData>
{
    public sealed class ConstValueData
    {
        public int key;
        public string name;
        public int value;
        public string desc;
    }

    /// <summary>
    /// Rows are found by the number in key; name takes no part in the lookup, and two rows with one
    /// name would not clash here.
    /// </summary>
    protected override int KeyOf(ConstValueData row) => row.key;
}
