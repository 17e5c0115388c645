/*
 * Declares the rows for battle passes, their steps, benefit schedules, event steps and the
 * roulette. A pass or schedule has a single int key, while a step is keyed by its owner and its
 * step number together. EventStepTable adds a group on top of that pair, so the steps of one event
 * can be reached as a set.
 */
namespace Quellmoor.Game;

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class BattlePassTable : KeyedTable<int, BattlePassTable.BattlePassData>
{
    public sealed class BattlePassData
    {
        public int idx;
        /// <summary>
        /// Dates are kept as text, so they must be parsed before they can be compared as points in
        /// time.
        /// </summary>
        public string start_date;
        public string end_date;
        public int price_kr;
    }

    protected override int KeyOf(BattlePassData row) => row.idx;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class BattlePassStepTable : PairKeyedTable<int, int, BattlePassStepTable.BattlePassStepData>
{
    /// <summary>
    /// Left unsealed because EventBattlePassStepData derives from it; sealing it would stop that
    /// class from compiling.
    /// </summary>
    public class BattlePassStepData
    {
        public int battle_pass_idx;
        public int step;
        public QUEST_TYPE quest_type;
        public int target_value;
        public int param_1;
        public int param_2;
        public List<Reward> free_reward_list;
        public List<Reward> pay_reward_list;
    }

    protected override (int, int) KeysOf(BattlePassStepData row) => (row.battle_pass_idx, row.step);
}

/// <summary>Kept as data: nothing loads it. Its rows are those of other passes.</summary>
public sealed class EventBattlePassStepTable : PairKeyedTable<int, int, EventBattlePassStepTable.EventBattlePassStepData>
{
    /// <summary>
    /// Adds no fields, so any column added to or removed from the base row changes both step tables
    /// at once.
    /// </summary>
    public sealed class EventBattlePassStepData : BattlePassStepTable.BattlePassStepData;

    protected override (int, int) KeysOf(EventBattlePassStepData row) => (row.battle_pass_idx, row.step);
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class BenefitScheduleTable : KeyedTable<int, BenefitScheduleTable.BenefitScheduleData>
{
    public sealed class BenefitScheduleData
    {
        public int idx;
        public string start_date;
        public string end_date;
        public int benefit_idx;
    }

    protected override int KeyOf(BenefitScheduleData row) => row.idx;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class EventStepTable : GroupedPairTable<int, int, int, EventStepTable.EventStepData>
{
    public sealed class EventStepData
    {
        public int event_idx;
        public int step;
        public int stage_idx;
    }

    /// <summary>
    /// The pair identifies one step, and GroupOf returns its first half. Rows (1, 1), (1, 2) and
    /// (2, 1) have three different keys but only two groups, 1 and 2.
    /// </summary>
    protected override (int, int) KeysOf(EventStepData row) => (row.event_idx, row.step);

    protected override int GroupOf(EventStepData row) => row.event_idx;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class RouletteTable : KeyedTable<int, RouletteTable.RouletteData>
{
    public sealed class RouletteData
    {
        public int idx;
        public int reward_group_idx;
        public Cost cost;
    }

    protected override int KeyOf(RouletteData row) => row.idx;
}
