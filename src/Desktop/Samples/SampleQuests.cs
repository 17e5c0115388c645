/*
 * Changes a player's record so that the quest windows have something to show. Do raises counters
 * and marks two daily quests as completed; DoAll marks every daily and weekly quest and leaves the
 * counters alone.
 */
using Quellmoor.Game;
using Quellmoor.Server;

namespace Quellmoor.Desktop;

/// <summary>An afternoon of play: some quests are done, some rewards wait.</summary>
internal static class SampleQuests
{
    private static readonly (PLAY_HISTORY_TYPE Counter, long Count)[] done =
    [
        (PLAY_HISTORY_TYPE.KILL_MONSTER, 12640), (PLAY_HISTORY_TYPE.PLAY_TIME, 24), (PLAY_HISTORY_TYPE.ORB_GACHA, 68),
        (PLAY_HISTORY_TYPE.CLEAR_GOLD_MINE, 1), (PLAY_HISTORY_TYPE.CLEAR_TOWER, 4),
    ];

    private static readonly int[] rewarded = [1, 9];

    public static void Do(ServerPlayer player, GameServer server)
    {
        // Adds to what the player already has: 3 towers cleared before become 7. A second call
        // adds the same amounts again.
        foreach (var (counter, count) in done)
            player.SetHistory(counter, player.GetCount(counter) + count);
        foreach (var quest in rewarded)
            QuestRules.SetCompleted(player.DailyQuest, quest, true);
    }

    public static void DoAll(ServerPlayer player, GameServer server)
    {
        foreach (var period in (QUEST_PERIOD[])[QUEST_PERIOD.DAILY, QUEST_PERIOD.WEEKLY])
        {
            foreach (var quest in QuestRules.GetQuests(player.Tables, period))
                QuestRules.SetCompleted(QuestRules.GetRecord(player, period), quest.Idx, true);
        }
    }
}
