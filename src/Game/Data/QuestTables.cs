namespace Quellmoor.Game;

/// <summary>Contents that code asks for.</summary>
public enum CONTENT_TYPE
{
    NONE, MIX_WEAPON, MIX_ARMOR, MIX_ACCESSORY, FLOATING_REWARD, MAX,
}

/// <summary>Whether a content is locked at all.</summary>
public enum CONTENT_AVAILABLE_TYPE
{
    OFF, ON, ONLY_LOCAL, ONLY_GLOBAL, MAX,
}

/// <summary>What must have happened before a guide opens, and how its steps choose their target.</summary>
public enum CONTENT_CONDITION_TYPE
{
    NONE, SUMMON_WEAPON, SUMMON_ARMOR, SUMMON_ACCESSORY, MIXABLE_WEAPON, MIXABLE_ARMOR, MIXABLE_ACCESSORY, GET_MIXABLE_WEAPON_NOTI,
    GET_MIXABLE_ARMOR_NOTI, GET_MIXABLE_ACCESSORY_NOTI, CLEAR_TOWER_TRIAL, CLEAR_OLD_ARMORY, CLEAR_DRAGON_RAID, SKIP_IF_DISABLE,
    MAX,
}

/// <summary>What a quest measures, once and for all.</summary>
public enum QUEST_TYPE
{
    NONE, PLAYER_GRADE, PLAYER_LEVEL, LOGIN_DAILY, PLAY_TIME, KILL_MONSTER, ORB_GACHA, ENTER_STAGE, GACHA_WEAPON, GACHA_ARMOR,
    GACHA_ACCESSORY, GACHA_HERO, CLEAR_GOLD_MINE, HERO_RANK, HERO_LEVEL, ATTENDANCE, OWN_HERO, CLEAR_DIAMOND_CAVE, CLEAR_OLD_ARMORY,
    CLEAR_RAID, CLEAR_TOWER, CLEAR_RUNE_RUINS, GACHA_PET, CLEAR_DAILY_QUEST, CLEAR_WEEKLY_QUEST, OWN_ORB_EQUIPMENT, OWN_ACHIEVEMENT,
    CLEAR_STAGE, WATCH_AD, BILLING_PURCHASE, ORB_LEVEL, OWN_COSTUME_IDX, MAX,
}

/// <summary>The counter that a repeated quest measures.</summary>
public enum REPEAT_QUEST_TYPE
{
    NONE, LOGIN_DAILY, PLAY_TIME, KILL_MONSTER, GACHA_WEAPON, GACHA_ARMOR, GACHA_ACCESSORY, GACHA_HERO, CLEAR_GOLD_MINE, ARENA_TRY,
    ALL_DAILY_QUEST, ALL_WEEKLY_QUEST, ORB_GACHA, CLEAR_DIAMOND_CAVE, CLEAR_OLD_ARMORY, CLEAR_RAID, CLEAR_TOWER, CLEAR_RUNE_RUINS,
    GACHA_PET, GACHA_EVENT, CLEAR_EVENT_DUNGEON, ALL_EVENT_QUEST, MAX,
}

/// <summary>Chains of main quests.</summary>
public sealed class MainQuestTable : GroupedPairTable<int, int, int, MainQuestTable.MainQuestData>
{
    public sealed class MainQuestData
    {
        public int group_idx;
        public int sequence;
        public QUEST_TYPE type;
        public string name;
        public int name_idx;
        public int target_value;
        public int param_1;
        public int param_2;
        public List<Reward> reward_list;
    }

    protected override (int, int) KeysOf(MainQuestData row) => (row.group_idx, row.sequence);

    protected override int GroupOf(MainQuestData row) => row.group_idx;
}

/// <summary>Quests that start again every day.</summary>
public sealed class DailyQuestTable : KeyedTable<int, DailyQuestTable.DailyQuestData>
{
    public sealed class DailyQuestData
    {
        public int idx;
        public string name;
        public int name_idx;
        public REPEAT_QUEST_TYPE repeat_quest_type;
        public int clear_count;
        public List<Reward> reward_list;
    }

    protected override int KeyOf(DailyQuestData row) => row.idx;
}

/// <summary>Quests that start again every week.</summary>
public sealed class WeeklyQuestTable : KeyedTable<int, WeeklyQuestTable.WeeklyQuestData>
{
    public sealed class WeeklyQuestData
    {
        public int idx;
        public string name;
        public int name_idx;
        public REPEAT_QUEST_TYPE repeat_quest_type;
        public int clear_count;
        public List<Reward> reward_list;
    }

    protected override int KeyOf(WeeklyQuestData row) => row.idx;
}

/// <summary>Contents that open when a main stage is cleared for the first time.</summary>
public sealed class ContentsTable : KeyedTable<int, ContentsTable.ContentsData>
{
    public sealed class ContentsData
    {
        public int stage_idx;
        public int guide_idx;
        public int dialogue_idx;
        public List<UI_NOTIFICATION_TYPE> noti_types;
        public CONTENT_TYPE content_type;
        public int name_idx;
        public CONTENT_AVAILABLE_TYPE available_type;
        public int data_bit;
    }

    protected override int KeyOf(ContentsData row) => row.stage_idx;
}

/// <summary>The steps of the content guides, short scenes in which a character talks and points at a button.</summary>
public sealed class ContentsGuideTable : PairKeyedTable<int, int, ContentsGuideTable.ContentsGuideData>
{
    public sealed class ContentsGuideData
    {
        public int idx;
        public int step;
        public int followup_idx;
        public List<CONTENT_CONDITION_TYPE> condition_type_list;
        public UI_NOTIFICATION_TYPE noti_type;
        public int char_idx;
        public List<DIALOGUE_EFFECT_TYPE> effect_type_list;
        public string talk_text;

        /// <summary>The line in the player's language; where a row has none, <see cref="talk_text"/> is shown as written.</summary>
        public int talk_idx;

        public string emoticon;
    }

    protected override (int, int) KeysOf(ContentsGuideData row) => (row.idx, row.step);
}

/// <summary>How many hero deck slots are open.</summary>
public sealed class ContentDeckSlotTable : KeyedTable<int, ContentDeckSlotTable.ContentDeckSlotData>
{
    public sealed class ContentDeckSlotData
    {
        public int idx;
        public int require_stage_idle;
        public int require_stage_dungeon;
    }

    protected override int KeyOf(ContentDeckSlotData row) => row.idx;
}

/// <summary>The tree of red-dot notification types.</summary>
public sealed class NotificationTable : KeyedTable<UI_NOTIFICATION_TYPE, NotificationTable.NotificationData>
{
    public sealed class NotificationData
    {
        public UI_NOTIFICATION_TYPE idx;
        public UI_NOTIFICATION_TYPE parent_type;
        public UI_NOTIFICATION_TYPE grandparent_type;
        public UI_NOTIFICATION_TYPE great_grandparent_type;
    }

    protected override UI_NOTIFICATION_TYPE KeyOf(NotificationData row) => row.idx;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class DailyQuestRewardTable : KeyedTable<int, DailyQuestRewardTable.DailyQuestRewardData>
{
    public sealed class DailyQuestRewardData
    {
        public int idx;
        public int point;
        public List<Reward> reward_list;
    }

    protected override int KeyOf(DailyQuestRewardData row) => row.idx;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class WeeklyQuestRewardTable : KeyedTable<int, WeeklyQuestRewardTable.WeeklyQuestRewardData>
{
    public sealed class WeeklyQuestRewardData
    {
        public int idx;
        public int point;
        public List<Reward> reward_list;
    }

    protected override int KeyOf(WeeklyQuestRewardData row) => row.idx;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class RepeatQuestTable : KeyedTable<int, RepeatQuestTable.RepeatQuestData>
{
    public sealed class RepeatQuestData
    {
        public int idx;
        public string name_idx;
        public REPEAT_QUEST_TYPE repeat_quest_type;
        public int clear_count;
        public int limit_repeat;
        public List<Reward> reward_list;
    }

    protected override int KeyOf(RepeatQuestData row) => row.idx;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class ChallengeQuestTable : GroupedTable<QUEST_TYPE, int, ChallengeQuestTable.ChallengeQuestData>
{
    public sealed class ChallengeQuestData
    {
        public int idx;
        public int challenge_idx;
        public int day;
        public int order;
        public int name_idx;
        public QUEST_TYPE quest_type;
        public int target_value;
        public int param_1;
        public int param_2;
        public List<Reward> reward_list;
        public int reward_medal;
    }

    protected override int KeyOf(ChallengeQuestData row) => row.idx;

    protected override QUEST_TYPE GroupOf(ChallengeQuestData row) => row.quest_type;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class UiNotificationTable : KeyedTable<UI_NOTIFICATION_TYPE, UiNotificationTable.UiNotificationData>
{
    public sealed class UiNotificationData
    {
        public UI_NOTIFICATION_TYPE idx;
        public UI_NOTIFICATION_TYPE prev_notification_type;
    }

    protected override UI_NOTIFICATION_TYPE KeyOf(UiNotificationData row) => row.idx;
}
