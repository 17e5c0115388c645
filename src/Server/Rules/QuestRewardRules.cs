/*
 * Pays out main, daily, weekly and event quests, and lists where the player stands in them. Main
 * quests are chains kept in questList: TryReward pays the current step and raises its sequence,
 * which keeps that step from being paid again. The repeating quests share Reward, which marks what
 * it pays as completed in the record of the period. Both ways gather rewards in a Ledger, which
 * becomes the answer once the paying is done.
 */
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Pays for quests that are really done, once.</summary>
internal static class QuestRewardRules
{
    public static IEnumerable<(string, PlayerRule)> All() =>
    [
        ("getQuestList", GetQuestList),
        ("rewardMainQuest", RewardMainQuest),
        ("rewardMainQuestAll", RewardMainQuestAll),
        ("rewardDailyQuest", static (player, ask) => Reward<NetRewardDailyQuest>(player, QUEST_PERIOD.DAILY, ask.Int("questSlotIdx"))),
        ("rewardDailyQuestAll", static (player, _) => Reward<NetRewardDailyQuestAll>(player, QUEST_PERIOD.DAILY, null)),
        ("rewardWeeklyQuest", static (player, ask) => Reward<NetRewardWeeklyQuest>(player, QUEST_PERIOD.WEEKLY, ask.Int("questSlotIdx"))),
        ("rewardWeeklyQuestAll", static (player, _) => Reward<NetRewardWeeklyQuestAll>(player, QUEST_PERIOD.WEEKLY, null)),
        ("rewardEventQuest", static (player, ask) => Reward<NetRewardEventQuest>(player, QUEST_PERIOD.EVENT, ask.Int("questSlotIdx"))),
        ("rewardEventQuestAll", static (player, _) => Reward<NetRewardEventQuestAll>(player, QUEST_PERIOD.EVENT, null)),
    ];

    private static NetAnswer GetQuestList(ServerPlayer player, JsonObject ask) => new NetGetQuestList
    {
        resultCode = (int)RESULT_CODE.OK,
        questList = player.Data.questList,
        questRepeatList = player.Data.questRepeatList,
        dailyQuest = player.DailyQuest,
        weeklyQuest = player.WeeklyQuest,
        gameEventList = player.Data.gameEventList,
        gameEventQuestList = player.Data.gameEventQuestList,
        playHistoryList = player.Data.playHistoryList,
        eventQuest = player.EventQuest,
    };

    private static NetAnswer RewardMainQuest(ServerPlayer player, JsonObject ask)
    {
        var group = ask.Int("questIdx");
        var sequence = ask.Int("sequence");
        // The client names the step it wants paid. Once step 2 is paid the chain stands at 3, so
        // asking for 2 again ends here, as does a chain that does not exist.
        if (FindQuest(player, group) is not { } quest || quest.sequence != sequence)
            return Refusal.Because(RESULT_CODE.ERR_ALREADY_REWARDED_QUEST);
        var ledger = new Ledger(player);
        if (!TryReward(player, quest, ledger))
            return Refusal.Because(RESULT_CODE.ERR_NOT_COMPLETE_QUEST);
        // By now TryReward has moved the quest on, so the answer shows the next step, not the one
        // just paid.
        var answer = ledger.Answer<NetRewardMainQuest>();
        answer.questList.Add(quest);
        return answer;
    }

    /// <summary>Pays for each chain of quests, as far as it is done.</summary>
    private static NetAnswer RewardMainQuestAll(ServerPlayer player, JsonObject ask)
    {
        var ledger = new Ledger(player);
        var advanced = new List<NetQuestData>();
        foreach (var group in player.Tables.MainQuestTableData.Infos.Select(static row => row.group_idx).Distinct())
        {
            // Non-null as long as the chain has a step 1 in the table or the player already stands
            // in it.
            var quest = FindQuest(player, group)!;
            if (!TryReward(player, quest, ledger))
                continue;
            advanced.Add(quest);
            // Goes on paying until a step is unfinished or missing. With steps 1 to 3 done and 4
            // open, the first call pays 1, this loop pays 2 and 3, and the quest is listed once,
            // at sequence 4.
            while (TryReward(player, quest, ledger))
            {
            }
        }
        var answer = ledger.Answer<NetRewardMainQuestAll>();
        answer.questList.AddRange(advanced);
        return answer;
    }

    /// <summary>Where the player stands in a chain, at first at its first step; none when there is no such chain.</summary>
    private static NetQuestData? FindQuest(ServerPlayer player, int group)
    {
        if (player.Data.questList.Find(quest => quest.attr_group_idx == group) is { } known)
            return known;
        // This new entry is not in questList yet; TryReward puts it there with the first payment,
        // so a refused claim leaves no trace.
        return player.Tables.MainQuestTableData.FindData(group, 1) is null
            ? null
            : new NetQuestData { pid = player.Pid, attr_group_idx = group, sequence = 1 };
    }

    private static bool TryReward(ServerPlayer player, NetQuestData quest, Ledger ledger)
    {
        // No row means the chain is at its end. A step whose target is 0 or less is not paid
        // either, though any progress would reach it.
        if (player.Tables.MainQuestTableData.FindData(quest.attr_group_idx, quest.sequence) is not { target_value: > 0 } row
            || QuestRules.GetProgress(player, row.type, row.param_1, row.target_value) < row.target_value)
            return false;
        ledger.Add(row.reward_list);
        quest.sequence++;
        if (!player.Data.questList.Contains(quest))
            player.Data.questList.Add(quest);
        player.Change(nameof(player.Data.questList));
        return true;
    }

    /// <summary>Pays one quest, or all that are done; the ones that count the others come last.</summary>
    private static NetAnswer Reward<T>(ServerPlayer player, QUEST_PERIOD period, int? idx) where T : NetAnswer, new()
    {
        if (period == QUEST_PERIOD.EVENT && !SeasonEvents.AreQuestsOpen(player.Tables, player.Now))
            return Refusal.Because(RESULT_CODE.ERR_NOT_ON_SCHEDULE);
        var record = QuestRules.GetRecord(player, period);
        // Only a claim for a single quest is refused here; when all are claimed, the loop passes
        // over the completed ones.
        if (idx is { } wanted && QuestRules.IsCompleted(record, wanted))
            return Refusal.Because(RESULT_CODE.ERR_ALREADY_REWARDED_QUEST);
        var ledger = new Ledger(player);
        var count = 0;
        // False sorts before true, so the quests that count others are looked at last. Their
        // progress is read inside the loop, after SetCompleted has marked the others, so both can
        // be paid by the same request.
        foreach (var quest in QuestRules.GetQuests(player.Tables, period).OrderBy(static quest => quest.Type is
            REPEAT_QUEST_TYPE.ALL_DAILY_QUEST or REPEAT_QUEST_TYPE.ALL_WEEKLY_QUEST or REPEAT_QUEST_TYPE.ALL_EVENT_QUEST))
        {
            if (idx is not null && quest.Idx != idx || QuestRules.IsCompleted(record, quest.Idx)
                || QuestRules.GetProgress(player, record, quest) < quest.ClearCount)
                continue;
            ledger.Add(quest.Rewards);
            QuestRules.SetCompleted(record, quest.Idx, true);
            count++;
        }
        // Claiming all with nothing done is no error: it goes on to an answer without quest
        // rewards.
        if (count == 0 && idx is not null)
            return Refusal.Because(RESULT_CODE.ERR_NOT_COMPLETE_QUEST);
        player.Change(period switch
        {
            QUEST_PERIOD.DAILY => nameof(player.Data.dailyQuest),
            QUEST_PERIOD.WEEKLY => nameof(player.Data.weeklyQuest),
            _ => nameof(player.Data.eventQuest),
        });
        // Adds the number of quests paid, not of requests; event quests have no such count here.
        if (period != QUEST_PERIOD.EVENT)
            ledger.Count(period == QUEST_PERIOD.DAILY ? PLAY_HISTORY_TYPE.CLEAR_DAILY_QUEST : PLAY_HISTORY_TYPE.CLEAR_WEEKLY_QUEST, count);
        return ledger.Answer<T>();
    }
}
