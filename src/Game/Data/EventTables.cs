namespace Quellmoor.Game;

/// <summary>What a benefit raises.</summary>
public enum BENEFIT_TYPE
{
    NONE, IDLE_GOLD_PERCENT, IDLE_EXP_PERCENT, IDLE_REWARD_TIME_ADD, STORAGE_SLOT_ADD, PLAYER_STAT = 6, EVERYDAY_DIAMOND,
    EVERYDAY_ITEM, OFFLINE_DOUBLE, STAMINA_MAX_ADD, IDLE_REWARD_PACK_ADD, AD_SKIP, MAX,
}

/// <summary>The battle passes.</summary>
public sealed class CommonBattlePassTable : KeyedTable<int, CommonBattlePassTable.CommonBattlePassData>
{
    public sealed class CommonBattlePassData
    {
        public int idx;
        public string name;
        public int name_idx;
        public QUEST_TYPE quest_type;
        public int price_kr;
        public int purchase_idx;
        public int purchase_idx_ios;
        public int banner_idx;
        public string banner_text;
        public int isButtonActive;
        public int group_idx;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string image_name;
    }

    protected override int KeyOf(CommonBattlePassData row) => row.idx;
}

/// <summary>The steps of the passes.</summary>
public sealed class CommonBattlePassRewardTable : PairKeyedTable<int, int, CommonBattlePassRewardTable.CommonBattlePassRewardData>
{
    public sealed class CommonBattlePassRewardData
    {
        public int battle_pass_idx;
        public int step;
        public int target_point;
        public List<Reward> free_reward_list;
        public List<Reward> pay_reward_list;
    }

    protected override (int, int) KeysOf(CommonBattlePassRewardData row) => (row.battle_pass_idx, row.step);
}

/// <summary>Timed bonuses.</summary>
public sealed class BenefitTable : KeyedTable<int, BenefitTable.BenefitData>
{
    public sealed class BenefitData
    {
        public int idx;
        public BENEFIT_TYPE type;
        public int value;
        public int max_count;

        /// <summary>How long it lasts; 0 is for ever.</summary>
        public int minutes;

        public List<Stat> stat_list;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string small_icon_name;
        public string popup_icon_name;
    }

    protected override int KeyOf(BenefitData row) => row.idx;
}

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

/// <summary>Attendance calendars.</summary>
public sealed class AttendanceGroupTable : KeyedTable<int, AttendanceGroupTable.AttendanceGroupData>
{
    public sealed class AttendanceGroupData
    {
        public int idx;
        public int pre_idx;
        public int is_rotate;
        public int is_newbie_only;
        public string start_date;
        public string end_date;
        public string name_idx;
        public int description_idx;
        public string stand_prefab;
    }

    protected override int KeyOf(AttendanceGroupData row) => row.idx;
}

/// <summary>The days of the calendars.</summary>
public sealed class AttendanceRewardTable : GroupedPairTable<int, int, int, AttendanceRewardTable.AttendanceRewardData>
{
    public sealed class AttendanceRewardData
    {
        public int step;
        public int attendance_idx;
        public List<Reward> reward_list;
    }

    protected override (int, int) KeysOf(AttendanceRewardData row) => (row.step, row.attendance_idx);

    protected override int GroupOf(AttendanceRewardData row) => row.attendance_idx;
}

/// <summary>The roulette wheel.</summary>
public sealed class RouletteRewardTable : GroupedTable<int, int, RouletteRewardTable.RouletteRewardData>
{
    public sealed class RouletteRewardData
    {
        public int idx;
        public int group_idx;
        public Reward reward;
        public int ratio;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string icon;
        public string description;
    }

    protected override int KeyOf(RouletteRewardData row) => row.idx;

    protected override int GroupOf(RouletteRewardData row) => row.group_idx;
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

/// <summary>Passes of an event.</summary>
public sealed class EventBattlePassTable : KeyedTable<int, EventBattlePassTable.EventBattlePassData>
{
    public sealed class EventBattlePassData
    {
        public int idx;
        public SERVER_TYPE target_server;
        public string start_date;
        public string end_date;
        public int price_kr;
        public string name_idx;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string icon_name;
        public string banner_text;
        public int isButtonActive;
        public int group_idx;
    }

    protected override int KeyOf(EventBattlePassData row) => row.idx;
}
