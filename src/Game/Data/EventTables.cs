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

        /// <summary>The banner whose guest comes and leaves with it.</summary>
        public GACHA_GROUP_TYPE gacha_group_type;

        /// <summary>What is said to whoever comes for the first time.</summary>
        public int dialogue_idx;

        /// <summary>What stands on the notice board.</summary>
        public int notice_idx;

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
