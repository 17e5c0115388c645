/*
 * Answers for daily, weekly and event quests how far they are, whether the goal is reached and
 * whether they are completed. Each public method only fixes the period for its kind of record.
 * Progress and achievement then go through the shared private helpers, which find the quest's row
 * by period and index and measure the record against it. Completion takes another way: it is asked
 * of the record by index, without the row.
 */
namespace Quellmoor.Game;

public static partial class QuestUtil
{
    public static long GetDailyQuestProgress(int index, NetDailyQuestData data) => GetProgress(QUEST_PERIOD.DAILY, index, data);

    public static bool IsDailyQuestAchieve(int index, NetDailyQuestData data) => IsAchieve(QUEST_PERIOD.DAILY, index, data);

    public static float GetDailyProgressPercent(int index, NetDailyQuestData data) => GetPercent(QUEST_PERIOD.DAILY, index, data);

    /// <summary>
    /// Not worked out from the progress here, so keep it apart from IsDailyQuestAchieve, which
    /// compares the progress with the goal.
    /// </summary>
    public static bool IsDailyQuestComplete(int index, NetDailyQuestData data) => QuestRules.IsCompleted(data, index);

    public static long GetWeeklyQuestProgress(int index, NetWeeklyQuestData data) => GetProgress(QUEST_PERIOD.WEEKLY, index, data);

    public static bool IsWeeklyQuestAchieve(int index, NetWeeklyQuestData data) => IsAchieve(QUEST_PERIOD.WEEKLY, index, data);

    public static float GetWeeklyProgressPercent(int index, NetWeeklyQuestData data) => GetPercent(QUEST_PERIOD.WEEKLY, index, data);

    public static bool IsWeeklyQuestComplete(int index, NetWeeklyQuestData data) => QuestRules.IsCompleted(data, index);

    public static long GetEventQuestProgress(int index, NetEventQuestData data) => GetProgress(QUEST_PERIOD.EVENT, index, data);

    public static bool IsEventQuestAchieve(int index, NetEventQuestData data) => IsAchieve(QUEST_PERIOD.EVENT, index, data);

    public static float GetEventProgressPercent(int index, NetEventQuestData data) => GetPercent(QUEST_PERIOD.EVENT, index, data);

    public static bool IsEventQuestComplete(int index, NetEventQuestData data) => QuestRules.IsCompleted(data, index);

    /// <summary>
    /// An index without a quest gives 0, which a caller can't tell from a quest that has not been
    /// started.
    /// </summary>
    private static long GetProgress(QUEST_PERIOD period, int index, NetData data) =>
        QuestRules.FindQuest(Tables, period, index) is { } quest ? QuestRules.GetProgress(User, data, quest) : 0;

    /// <summary>
    /// Reaching the goal exactly is enough: with a ClearCount of 10, 9 is false and 10 is true. An
    /// index without a quest is false.
    /// </summary>
    private static bool IsAchieve(QUEST_PERIOD period, int index, NetData data) =>
        QuestRules.FindQuest(Tables, period, index) is { } quest && QuestRules.GetProgress(User, data, quest) >= quest.ClearCount;
}
