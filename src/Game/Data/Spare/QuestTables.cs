/*
 * Declares the rows for daily, weekly, repeated and challenge quests, and for the links between UI
 * notifications. Most are found by an int idx. ChallengeQuestTable also groups its rows by quest
 * type, and UiNotificationTable uses the notification enum itself as the key.
 */
namespace Quellmoor.Game;

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class DailyQuestRewardTable : KeyedTable<int, DailyQuestRewardTable.DailyQuestRewardData>
{
    public sealed class DailyQuestRewardData
    {
        public int idx;
        public int point;
        public List<Reward> reward_list;
    }

    /// <summary>
    /// The idx is the key, not point, so finding the reward for a number of points means comparing
    /// that column across the rows.
    /// </summary>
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

    /// <summary>
    /// The columns match those of the daily table, but the row type is its own, so a change to one
    /// is not carried to the other.
    /// </summary>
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
        /// <summary>
        /// An ordinary column here: the key is idx and the group is the quest type, so neither
        /// gives the quests of one challenge directly.
        /// </summary>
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

    /// <summary>
    /// Quests of the same type share a group even when their challenge_idx or day differs.
    /// </summary>
    protected override QUEST_TYPE GroupOf(ChallengeQuestData row) => row.quest_type;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class UiNotificationTable : KeyedTable<UI_NOTIFICATION_TYPE, UiNotificationTable.UiNotificationData>
{
    public sealed class UiNotificationData
    {
        public UI_NOTIFICATION_TYPE idx;
        /// <summary>
        /// Holds the same enum as the key, so a row can point to another row and the rows can form
        /// a chain.
        /// </summary>
        public UI_NOTIFICATION_TYPE prev_notification_type;
    }

    protected override UI_NOTIFICATION_TYPE KeyOf(UiNotificationData row) => row.idx;
}
