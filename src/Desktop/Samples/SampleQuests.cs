using Quellmoor.Game;

namespace Quellmoor.Desktop;

/// <summary>An afternoon of play: some quests are done, some rewards wait.</summary>
internal static class SampleQuests
{
    private static readonly (PLAY_HISTORY_TYPE Counter, long Count)[] done =
    [
        (PLAY_HISTORY_TYPE.LOGIN_DAILY, 3), (PLAY_HISTORY_TYPE.KILL_MONSTER, 12640), (PLAY_HISTORY_TYPE.PLAY_TIME, 24),
        (PLAY_HISTORY_TYPE.ORB_GACHA, 68), (PLAY_HISTORY_TYPE.CLEAR_GOLD_MINE, 1), (PLAY_HISTORY_TYPE.CLEAR_TOWER, 4),
    ];

    private static readonly int[] rewarded = [1, 9];

    public static void Do()
    {
        var user = UserManager.Instance;
        foreach (var (counter, count) in done)
            user.GetPlayHistoryData(counter).count = count;
        foreach (var quest in rewarded)
            QuestRules.SetCompleted(user.DailyQuestData, quest, true);
        QuestManager.Instance.Initialize();
    }
}
