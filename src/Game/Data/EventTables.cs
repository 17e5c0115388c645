namespace Quellmoor.Game;

/// <summary>Season events listed in the event window.</summary>
public sealed class EventTable : KeyedTable<int, EventTable.EventData>
{
    public sealed class EventData
    {
        public int idx;
        public int title_idx;
        public int dungeon_idx;
        public SHOP_TYPE shop_idx;
        public List<int> purchase_list;
        public string image_tab;
        public string start_date;
        public string end_date;
        public SERVER_TYPE target_server;
    }

    protected override int KeyOf(EventData row) => row.idx;
}

/// <summary>Event quests.</summary>
public sealed class EventQuestTable : KeyedTable<int, EventQuestTable.EventQuestData>
{
    public sealed class EventQuestData
    {
        public int idx;
        public string name;
        public int name_idx;
        public REPEAT_QUEST_TYPE repeat_quest_type;
        public int clear_count;
        public List<Reward> reward_list;
    }

    protected override int KeyOf(EventQuestData row) => row.idx;
}

/// <summary>Game events with quest tabs and a final reward.</summary>
public sealed class GameEventTable : KeyedTable<int, GameEventTable.GameEventData>
{
    public sealed class GameEventData
    {
        public int idx;
        public string name;
        public int name_idx;
        public string start_date;
        public string end_date;
        public List<Reward> reward_list;
        public int target_point;
    }

    protected override int KeyOf(GameEventData row) => row.idx;
}

/// <summary>The quest lines of game events.</summary>
public sealed class GameEventRewardTable : PairKeyedTable<int, int, GameEventRewardTable.GameEventRewardData>
{
    public sealed class GameEventRewardData
    {
        public int idx;
        public int sub_idx;
        public int event_idx;
        public int attendance_day;
        public string name;
        public QUEST_TYPE quest_type;
        public int target_point;
        public int param_1;
        public int param_2;
        public List<Reward> reward_list;
    }

    protected override (int, int) KeysOf(GameEventRewardData row) => (row.idx, row.sub_idx);
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class BattlePassTable : KeyedTable<int, BattlePassTable.BattlePassData>
{
    public sealed class BattlePassData
    {
        public int idx;
        public string start_date;
        public string end_date;
        public int price_kr;
    }

    protected override int KeyOf(BattlePassData row) => row.idx;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class BattlePassStepTable : PairKeyedTable<int, int, BattlePassStepTable.BattlePassStepData>
{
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
