/*
 * Runs events whose days count from the date on which each player began them. Begin, called by
 * DayRules.BeginDay, removes events that are over and adds those now running. Quest rewards pass
 * through TryReward, which checks progress and marks the quest complete; the event's own reward
 * then depends on how many are so marked. A quest has no record until Open makes one, while Find
 * only looks.
 */
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Events whose days count from a player's first visit.</summary>
internal static class EventRules
{
    public static IEnumerable<(string, PlayerRule)> All() =>
    [
        ("updateGameEventQuest", Watch),
        ("rewardGameEventQuest", Reward),
        ("rewardGameEventQuestAll", RewardAll),
        ("receiveGameEventCompleteReward", RewardEvent),
    ];

    /// <summary>Begins the events that run and are new to the player, and forgets those that are over.</summary>
    public static void Begin(ServerPlayer player)
    {
        var data = player.Data;
        // Quest records are swept only when an event was removed. Those whose table row is gone
        // are dropped along with those of ended events.
        if (data.gameEventList.RemoveAll(begun => IsOver(player, begun.attr_idx)) > 0)
        {
            data.gameEventQuestList.RemoveAll(quest => player.Tables.GameEventRewardTableData.FindData(quest.attr_idx, quest.sub_idx) is not { } row
                || IsOver(player, row.event_idx));
            player.Change(nameof(data.gameEventList), nameof(data.gameEventQuestList));
        }
        foreach (var row in player.Tables.GameEventTableData.Infos)
        {
            // An event already begun is skipped, so its start date, and with it the count of days,
            // stays as it was.
            if (FindEvent(player, row.idx) is not null || player.Now < TableUtil.ParsingDateToDateTime(row.start_date)
                || player.Now > TableUtil.ParsingDateToDateTime(row.end_date))
                continue;
            player.Data.gameEventList.Add(new NetGameEventData { pid = player.Pid, attr_idx = row.idx, start_date = player.Now });
            player.Change(nameof(player.Data.gameEventList));
        }
    }

    /// <summary>
    /// An event that is no longer in the table counts as over.
    /// </summary>
    private static bool IsOver(ServerPlayer player, int idx) =>
        player.Tables.GameEventTableData.FindData(idx) is not { } row || player.Now > TableUtil.ParsingDateToDateTime(row.end_date);

    private static NetGameEventData? FindEvent(ServerPlayer player, int idx) => player.Data.gameEventList.Find(known => known.attr_idx == idx);

    /// <summary>Counts an advertisement: nothing else is counted by the client.</summary>
    private static NetAnswer Watch(ServerPlayer player, JsonObject ask)
    {
        // Every other type of quest is refused, so a client cannot raise its progress by asking.
        if (player.Tables.GameEventRewardTableData.FindData(ask.Int("questIdx"), ask.Int("subIdx")) is not { quest_type: QUEST_TYPE.WATCH_AD } row)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var quest = Open(player, row);
        quest.progress++;
        return new NetUpdateGameEventQuest { resultCode = (int)RESULT_CODE.OK, updatedGameEventQuest = quest };
    }

    private static NetAnswer Reward(ServerPlayer player, JsonObject ask)
    {
        var ledger = new Ledger(player);
        if (player.Tables.GameEventRewardTableData.FindData(ask.Int("questIdx"), ask.Int("subIdx")) is not { } row || !TryReward(player, ledger, row))
            return Refusal.Because(RESULT_CODE.ERR_NOT_COMPLETE_QUEST);
        var answer = ledger.Answer<NetRewardGameEventQuest>();
        // TryReward has just completed this record, so Open finds it and makes no new one.
        answer.updatedGameEventQuest = Open(player, row);
        return answer;
    }

    /// <summary>Pays for all quests of an event that are done, on all its days.</summary>
    private static NetAnswer RewardAll(ServerPlayer player, JsonObject ask)
    {
        var ledger = new Ledger(player);
        // The filter itself pays the rewards. ToList makes it run once and at this point; left
        // lazy, it would run after the ledger's answer was built, and again with each enumeration.
        var rewarded = player.Tables.GameEventRewardTableData.Infos
            .Where(row => row.event_idx == ask.Int("gameEventIdx") && TryReward(player, ledger, row)).Select(row => Open(player, row)).ToList();
        var answer = ledger.Answer<NetRewardGameEventQuestAll>();
        answer.gameEventQuestList = rewarded;
        return answer;
    }

    private static NetAnswer RewardEvent(ServerPlayer player, JsonObject ask)
    {
        if (player.Tables.GameEventTableData.FindData(ask.Int("eventIdx")) is not { } row || FindEvent(player, row.idx) is not { } begun)
            return Refusal.Because(RESULT_CODE.ERR_NOT_EXIST);
        if (begun.is_rewarded != 0)
            return Refusal.Because(RESULT_CODE.ERR_ALREADY_RECEIVED_REWARD);
        // complete is set when a quest's reward is taken, so a quest that is done but not yet
        // rewarded does not count. With a target of 5, four rewarded quests are refused.
        if (player.Tables.GameEventRewardTableData.Infos.Count(quest =>
            quest.event_idx == row.idx && Find(player, quest) is { complete: not 0 }) < row.target_point)
            return Refusal.Because(RESULT_CODE.ERR_NOT_COMPLETE_QUEST);
        begun.is_rewarded = 1;
        player.Change(nameof(player.Data.gameEventList));
        var ledger = new Ledger(player);
        ledger.Add(row.reward_list);
        var answer = ledger.Answer<NetReceiveGameEventCompleteReward>();
        answer.updatedGameEvent = begun;
        return answer;
    }

    private static bool TryReward(ServerPlayer player, Ledger ledger, GameEventRewardTable.GameEventRewardData row)
    {
        var day = QuestRules.GetEventDay(FindEvent(player, row.event_idx), player.Now);
        var quest = Find(player, row);
        // A quest without a record enters with 0 stored progress; GetProgress gives the figure
        // that is compared.
        var progress = QuestRules.GetProgress(player, row, day, quest?.progress ?? 0);
        // At a target of 3, progress 2 is refused and 3 pays. Progress 0 is refused even if the
        // target is 0.
        if (quest is { complete: not 0 } || progress == 0 || progress < row.target_point)
            return false;
        Open(player, row).complete = 1;
        ledger.Add(row.reward_list);
        return true;
    }

    private static NetGameEventQuestData? Find(ServerPlayer player, GameEventRewardTable.GameEventRewardData row) =>
        player.Data.gameEventQuestList.Find(quest => quest.attr_idx == row.idx && quest.sub_idx == row.sub_idx);

    private static NetGameEventQuestData Open(ServerPlayer player, GameEventRewardTable.GameEventRewardData row)
    {
        // Marked as changed even when the record exists, because callers write to it afterwards:
        // Watch raises its progress and TryReward sets complete.
        player.Change(nameof(player.Data.gameEventQuestList));
        if (Find(player, row) is { } known)
            return known;
        var quest = new NetGameEventQuestData { pid = player.Pid, attr_idx = row.idx, sub_idx = row.sub_idx };
        player.Data.gameEventQuestList.Add(quest);
        return quest;
    }
}
