using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>What begins anew each day and each week, and what may be taken now and then.</summary>
internal static class DayRules
{
    private const int MostMinutesOfReport = 60;
    private const int MostFloatingRewards = 10;

    private static readonly TimeSpan betweenFloatingRewards = TimeSpan.FromMinutes(10);

    public static IEnumerable<(string, PlayerRule)> All() =>
    [
        ("updatePlayTime", UpdatePlayTime),
        ("receiveFreeReward", ReceiveFreeReward),
        ("queryFloatingReward", QueryFloatingReward),
        ("receiveFloatingReward", ReceiveFloatingReward),
        ("rewardGuildAttendance", static (_, _) => Refusal.Because(RESULT_CODE.ERR_NO_GUILD_JOINED_USER)),
        ("guildWarReportBattleResult", static (_, _) => Refusal.Because(RESULT_CODE.ERR_NOT_ON_SCHEDULE)),
    ];

    /// <summary>What a new day brings; none when the player was here today.</summary>
    public static Ledger? BeginDay(ServerPlayer player)
    {
        var (record, now) = (player.Player, player.Now);
        var last = record.daily_update_date;
        if (last.Date >= now.Date)
            return null;
        record.daily_update_date = now;
        record.attendance_count++;
        (record.is_guild_attend, record.today_raid_count, record.today_arena_battle_count) = (0, 0, 0);
        (record.today_friend_greet_count, record.today_floating_reward_count) = (0, 0);
        player.SetHistory(PLAY_HISTORY_TYPE.LOGIN_DAILY, player.GetCount(PLAY_HISTORY_TYPE.LOGIN_DAILY) + 1);
        var ledger = FillTickets(player);
        Begin(player, QUEST_PERIOD.DAILY);
        // The login of this very day counts.
        foreach (var quest in QuestRules.GetQuests(player.Tables, QUEST_PERIOD.DAILY).Where(static quest => quest.Type == REPEAT_QUEST_TYPE.LOGIN_DAILY))
            QuestRules.SetStart(player.DailyQuest, quest.Idx, player.GetCount(PLAY_HISTORY_TYPE.LOGIN_DAILY) - 1);
        if (DateUtil.GetWeeksDiff(last, now) > 0)
            Begin(player, QUEST_PERIOD.WEEKLY);
        player.Change(nameof(player), nameof(player.Data.dailyQuest), nameof(player.Data.weeklyQuest));
        return ledger;
    }

    private static void Begin(ServerPlayer player, QUEST_PERIOD period)
    {
        var record = QuestRules.GetRecord(player, period);
        foreach (var quest in QuestRules.GetQuests(player.Tables, period))
            QuestRules.SetCompleted(record, quest.Idx, false);
        foreach (var quest in QuestRules.GetQuests(player.Tables, period))
            QuestRules.SetStart(record, quest.Idx, QuestRules.GetCounter(player, quest.Type));
    }

    /// <summary>Up to the day's number; who has more keeps them.</summary>
    private static Ledger FillTickets(ServerPlayer player)
    {
        var ledger = new Ledger(player);
        foreach (var ticket in player.Tables.StageTicketTableData.Infos)
        {
            var (token, limit) = (ticket.daily_reward, ticket.daily_reward_limit);
            var owned = token.RewardType == REWARD_TYPE.TOKEN ? player.FindBag(BAG_TYPE.TOKEN, token.Index)?.amount ?? 0 : limit;
            if (owned < limit)
                ledger.Add([new Reward(token, limit - owned)]);
        }
        return ledger;
    }

    private static NetAnswer UpdatePlayTime(ServerPlayer player, JsonObject ask)
    {
        var ledger = new Ledger(player);
        ledger.Count(PLAY_HISTORY_TYPE.PLAY_TIME, Math.Clamp(ask.Int("addMinutes"), 0, MostMinutesOfReport));
        return ledger.Answer<NetUpdatePlayTime>();
    }

    private static NetAnswer ReceiveFreeReward(ServerPlayer player, JsonObject ask)
    {
        if (player.Tables.FreeRewardTableData.FindData((FREE_REWARD_TYPE)ask.Int("freeRewardIdx")) is not { } row)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_ADS_IDX);
        var type = row.time_stamp_event_type;
        if (!TimeStampRules.CanUse(player, type, out _))
            return Refusal.Because(RESULT_CODE.ERR_CAN_NOT_PAY_COST);
        var stamp = player.UseTimeStamp(type);
        var ledger = new Ledger(player);
        ledger.Add(row.reward_list);
        var answer = ledger.Answer<NetReceiveFreeReward>();
        answer.timeStampList.Add(stamp);
        return answer;
    }

    private static NetAnswer QueryFloatingReward(ServerPlayer player, JsonObject ask) => FindFloatingReward(player) is { } row
        ? new NetQueryFloatingReward { resultCode = (int)RESULT_CODE.OK, floatingRewardIdx = row.idx }
        : Refusal.Because(RESULT_CODE.ERR_FULL);

    private static NetAnswer ReceiveFloatingReward(ServerPlayer player, JsonObject ask)
    {
        if (FindFloatingReward(player) is not { } row)
            return Refusal.Because(RESULT_CODE.ERR_FULL);
        player.Player.last_floating_reward_time = player.Now;
        player.Player.today_floating_reward_count++;
        player.Change(nameof(player));
        var ledger = new Ledger(player);
        ledger.Add(row.reward_list);
        var answer = ledger.Answer<NetReceiveFloatingReward>();
        (answer.lastFloatingRewardTime, answer.todayFloatingRewardCount) =
            (player.Player.last_floating_reward_time, player.Player.today_floating_reward_count);
        return answer;
    }

    /// <summary>The same one until it was taken.</summary>
    private static FloatingRewardTable.FloatingRewardData? FindFloatingReward(ServerPlayer player)
    {
        var (record, rows) = (player.Player, player.Tables.FloatingRewardTableData.Infos);
        if (record.today_floating_reward_count >= MostFloatingRewards || player.Now - record.last_floating_reward_time < betweenFloatingRewards)
            return null;
        var sum = rows.Sum(static row => row.ratio);
        if (sum == 0)
            return null;
        var draw = new Random(HashCode.Combine(player.Pid, record.last_floating_reward_time)).Next(sum);
        return rows.Find(row => (draw -= row.ratio) < 0);
    }
}
