/*
 * Describes rows of stage and world data and the columns that identify them. Each table class
 * nests its row type and overrides KeyOf, or KeysOf for a pair, to tell its base class the key of
 * a row; StageScenarioTable also names a group through GroupOf. DropItemInfo has parsing of its
 * own: it turns bracket text into the kind of drop that scenario rows hold in lists.
 */
namespace Quellmoor.Game;

/// <summary>Places to meet other players.</summary>
public enum WORLD_TYPE
{
    NONE, VILLAGE, GUILD_AGIT,
}

/// <summary>Something that falls from a monster.</summary>
public struct DropItemInfo
{
    /// <summary>
    /// A default DropItemInfo reads as EXP with amount 0, since EXP is the first member of
    /// DROP_ITEM_TYPE and that enum has no NONE.
    /// </summary>
    public DROP_ITEM_TYPE RewardType;
    public int Amount;
    public int DropRatio;

    public DropItemInfo(string text)
    {
        // The pieces must come as kind, amount, ratio: GOLD, 5, 100 gives RewardType GOLD, Amount
        // 5 and DropRatio 100. Fewer than three pieces, an unknown kind or a malformed number
        // throws; further pieces are ignored.
        var items = BracketParser.ParseBracket(text);
        RewardType = Enum.Parse<DROP_ITEM_TYPE>(items[0]);
        Amount = int.Parse(items[1], System.Globalization.CultureInfo.InvariantCulture);
        DropRatio = int.Parse(items[2], System.Globalization.CultureInfo.InvariantCulture);
    }
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class StageChestTable : KeyedTable<int, StageChestTable.StageChestData>
{
    public sealed class StageChestData
    {
        public int idx;
        public int stage_idx;
        public int require_clear;
        public int require_time_record;
        public List<Reward> reward_list;
    }

    /// <summary>
    /// The key is idx alone, so finding the chests of one stage_idx takes a scan of the rows.
    /// </summary>
    protected override int KeyOf(StageChestData row) => row.idx;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class StageJobRewardTable : PairKeyedTable<int, JOB_TYPE, StageJobRewardTable.StageJobRewardData>
{
    public sealed class StageJobRewardData
    {
        public int stage_idx;
        public JOB_TYPE job;
        public List<Reward> reward_list;
    }

    /// <summary>
    /// Stage and job together form the key, so one stage can have a row for each job.
    /// </summary>
    protected override (int, JOB_TYPE) KeysOf(StageJobRewardData row) => (row.stage_idx, row.job);
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class StageRewardRotateTable : PairKeyedTable<int, int, StageRewardRotateTable.StageRewardRotateData>
{
    public sealed class StageRewardRotateData
    {
        public int rotate_group_idx;
        public int count_idx;
        public List<int> reward;
    }

    protected override (int, int) KeysOf(StageRewardRotateData row) => (row.rotate_group_idx, row.count_idx);
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class StageScenarioTable : GroupedPairTable<int, int, int, StageScenarioTable.StageScenarioData>
{
    public sealed class StageScenarioData
    {
        public int group_idx;
        public int scenario_idx;
        public SCENARIO_EVENT_TYPE scenario_event_type;
        public int actor_idx;
        public int status_idx;
        public int start_second;
        public int duration;
        public int group_amount;
        public int group_distance;
        public int max_amount;
        public int global_max_amount;
        public int limit_spawn_amount;
        public int spawn_interval;
        public YES_NO_TYPE is_random_spawn;
        public SPAWN_TYPE spawn_type;
        public int offset_y;
        public int min_distance;
        public int max_distance;
        public List<DropItemInfo> rewards;
        public List<DropItemInfo> drop_once;
        /// <summary>
        /// These three repeat the names and types of the DropItemInfo fields on the row itself;
        /// nothing here copies between them and the two lists above.
        /// </summary>
        public DROP_ITEM_TYPE RewardType;
        public int Amount;
        public int DropRatio;
    }

    protected override (int, int) KeysOf(StageScenarioData row) => (row.group_idx, row.scenario_idx);

    /// <summary>
    /// The group is the first half of the pair, so rows (2, 1) and (2, 2) are separate entries of
    /// group 2.
    /// </summary>
    protected override int GroupOf(StageScenarioData row) => row.group_idx;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class WorldTable : KeyedTable<int, WorldTable.WorldData>
{
    public sealed class WorldData
    {
        public int idx;
        public int constant_channel_num;
        public int channel_num_max;
        public int player_max;
        public WORLD_TYPE type;
    }

    protected override int KeyOf(WorldData row) => row.idx;
}
