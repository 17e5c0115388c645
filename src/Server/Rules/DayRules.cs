/*
 * Begins a player's new day or week, and answers requests that are limited by time or number.
 * BeginDay resets the day's counters, fills tickets, begins events and quests, and returns the
 * ledger with the tickets, or null when the day has already begun. MendDates pulls dates that lie
 * ahead back to the present. The request handlers check their limit, record the use and then book
 * the reward in a Ledger.
 */
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>What begins anew each day and each week, and what may be taken now and then.</summary>
internal static class DayRules
{
    private const int MostFloatingRewards = 10;
    /// <summary>
    /// The client sends one of these as rouletteIdx: 100 pays with a wheel coin, 200 uses up the
    /// time stamp for advertisements.
    /// </summary>
    private const int SpinForTicket = 100, SpinForAdvertisement = 200;

    private static readonly Cost wheelCoin = new(REWARD_TYPE.TOKEN, 5000, amount: 1);

    /// <summary>A little less than the client waits.</summary>
    private static readonly TimeSpan betweenFloatingRewards = TimeSpan.FromSeconds(290);

    public static IEnumerable<(string, PlayerRule)> All() =>
    [
        ("updatePlayTime", UpdatePlayTime),
        ("receiveFreeReward", ReceiveFreeReward),
        ("queryFloatingReward", QueryFloatingReward),
        ("receiveFloatingReward", ReceiveFloatingReward),
        ("roulette", Spin),
    ];

    /// <summary>Lets begin now what a clock that was ahead has begun: it would not end before that day.</summary>
    public static void MendDates(ServerPlayer player)
    {
        var data = player.Data;
        var now = player.Now;
        // FindAll makes a new list of the same objects, so writing to floor alters the player's
        // own data. The two loops below work alike.
        foreach (var floor in data.orderBaseList.FindAll(floor => floor.last_reward_date > now))
        {
            floor.last_reward_date = now;
            player.Change(nameof(data.orderBaseList));
        }
        foreach (var errand in data.dispatchSlotList.FindAll(errand => errand.dispatch_date > now))
        {
            errand.dispatch_date = now;
            player.Change(nameof(data.dispatchSlotList));
        }
        foreach (var begun in data.gameEventList.FindAll(begun => begun.start_date > now))
        {
            begun.start_date = now;
            player.Change(nameof(data.gameEventList));
        }
        // The shop's date is not moved here; ShopRules.Empty deals with it. Because of this
        // return, any further mending belongs above it.
        if (data.dailyShop.last_update_date <= now)
            return;
        ShopRules.Empty(player);
    }

    /// <summary>Begins the player's day and gives what it brings; none when he was here today. A clock that was ahead once must not stop the days.</summary>
    public static Ledger? BeginDay(ServerPlayer player)
    {
        var record = player.Player;
        var now = player.Now;
        // Kept aside because the record is overwritten below, while the comparison of weeks still
        // needs the old date.
        var last = record.daily_update_date;
        // Asks for a different date, not a later one: with the 12th on record, the 11th also
        // begins a day. Several missed days begin only one.
        if (last.Date == now.Date)
            return null;
        record.daily_update_date = now;
        record.attendance_count++;
        record.is_guild_attend = 0;
        record.today_raid_count = 0;
        record.today_arena_battle_count = 0;
        record.today_friend_greet_count = 0;
        record.today_floating_reward_count = 0;
        // Must be raised before the quests begin, since Begin takes one off this counter to let
        // today's login count.
        player.SetHistory(PLAY_HISTORY_TYPE.LOGIN_DAILY, player.GetCount(PLAY_HISTORY_TYPE.LOGIN_DAILY) + 1);
        var ledger = FillTickets(player);
        EventRules.Begin(player);
        Begin(player, QUEST_PERIOD.DAILY);
        Begin(player, QUEST_PERIOD.EVENT);
        if (DateUtil.GetWeeksDiff(last, now) > 0)
            Begin(player, QUEST_PERIOD.WEEKLY);
        player.Change(nameof(player));
        player.BeginArenaDay();
        player.BeginMissionDay();
        return ledger;
    }

    /// <summary>Begins the quests of a period. The login of this very day counts.</summary>
    public static void Begin(ServerPlayer player, QUEST_PERIOD period)
    {
        var record = QuestRules.GetRecord(player, period);
        foreach (var quest in QuestRules.GetQuests(player.Tables, period))
            QuestRules.SetCompleted(record, quest.Idx, false);
        // The start is the counter's present value, from which progress is measured. If today's
        // login raised its counter from 41 to 42, the start is 41 and the quest stands at 1; any
        // other quest begins at 0.
        foreach (var quest in QuestRules.GetQuests(player.Tables, period))
            QuestRules.SetStart(record, quest.Idx, QuestRules.GetCounter(player, quest.Type) - (quest.Type == REPEAT_QUEST_TYPE.LOGIN_DAILY ? 1 : 0));
        player.Change(period switch
        {
            QUEST_PERIOD.DAILY => nameof(player.Data.dailyQuest),
            QUEST_PERIOD.WEEKLY => nameof(player.Data.weeklyQuest),
            _ => nameof(player.Data.eventQuest),
        });
    }

    /// <summary>Fills tickets up to the day's number; who has more keeps them. What is closed needs none.</summary>
    private static Ledger FillTickets(ServerPlayer player)
    {
        var ledger = new Ledger(player);
        foreach (var ticket in player.Tables.StageTicketTableData.Infos)
        {
            // A ticket that belongs to no dungeon is filled too; only one whose dungeon is closed
            // is passed over.
            if (player.Tables.DungeonGroupTableData.Infos.Find(dungeon => dungeon.token_idx == ticket.ticket_group_idx) is { } dungeon
                && !SeasonEvents.IsDungeonOpen(player.Tables, dungeon, player.Now))
                continue;
            var token = ticket.daily_reward;
            var limit = ticket.daily_reward_limit;
            // Anything but a token is treated as already full, so nothing is added. With a limit
            // of 5, an owner of 3 gets 2 and an owner of 7 gets none.
            var owned = token.RewardType == REWARD_TYPE.TOKEN ? player.FindBag(BAG_TYPE.TOKEN, token.Index)?.amount ?? 0 : limit;
            if (owned < limit)
                ledger.Add([new Reward(token, limit - owned)]);
        }
        return ledger;
    }

    /// <summary>Counts minutes in the game, but no more than have passed since the last report.</summary>
    private static NetAnswer UpdatePlayTime(ServerPlayer player, JsonObject ask)
    {
        // PlayTimeUntil is the moment up to which minutes are counted. If 7.4 minutes have passed,
        // a report of 10 counts as 7. The inner Max keeps the upper bound from falling below 0, on
        // which Clamp would throw.
        var minutes = Math.Clamp(ask.Int("addMinutes"), 0, Math.Max(0, (int)Math.Round((player.Now - player.PlayTimeUntil).TotalMinutes)));
        // Moves on by the counted minutes and not to the present, so the 0.4 left over counts
        // towards the next report.
        player.PlayTimeUntil = player.PlayTimeUntil.AddMinutes(minutes);
        var ledger = new Ledger(player);
        ledger.Count(PLAY_HISTORY_TYPE.PLAY_TIME, minutes);
        return ledger.Answer<NetUpdatePlayTime>();
    }

    private static NetAnswer ReceiveFreeReward(ServerPlayer player, JsonObject ask)
    {
        if (player.Tables.FreeRewardTableData.FindData((FREE_REWARD_TYPE)ask.Int("freeRewardIdx")) is not { } row)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_ADS_IDX);
        var type = row.time_stamp_event_type;
        if (!TimeStampRules.CanUse(player, type, out _))
            return Refusal.Because(RESULT_CODE.ERR_CAN_NOT_PAY_COST);
        // Records the use, so it comes only after CanUse has agreed; the client gets the new stamp
        // with the answer.
        var stamp = player.UseTimeStamp(type);
        var ledger = new Ledger(player);
        ledger.Add(row.reward_list);
        var answer = ledger.Answer<NetReceiveFreeReward>();
        answer.timeStampList.Add(stamp);
        return answer;
    }

    private static NetAnswer Spin(ServerPlayer player, JsonObject ask)
    {
        var ledger = new Ledger(player);
        var stamps = new List<NetTimeStampData>();
        // Drawn before anything is paid, so an empty table costs the player neither coin nor
        // stamp.
        if (player.Tables.RouletteRewardTableData.Infos.Draw(static row => row.ratio) is not { } segment)
            return Refusal.Because(RESULT_CODE.ERR_NOT_EXIST);
        // An advertisement that cannot be used now does not fall back on a coin: 200 is not 100,
        // so the second branch refuses before TryPay is reached.
        if (ask.Int("rouletteIdx") == SpinForAdvertisement && TimeStampRules.CanUse(player, TIME_STAMP_EVENT_TYPE.AD_ROULETTE, out _))
            stamps.Add(player.UseTimeStamp(TIME_STAMP_EVENT_TYPE.AD_ROULETTE));
        else if (ask.Int("rouletteIdx") != SpinForTicket || !ledger.TryPay(wheelCoin))
            return Refusal.Because(RESULT_CODE.ERR_CAN_NOT_PAY_COST);
        ledger.Add([segment.reward]);
        var answer = ledger.Answer<NetRoulette>();
        answer.rouletteRewardIdx = segment.idx;
        answer.timeStampList = stamps;
        return answer;
    }

    /// <summary>
    /// Only looks and changes nothing, so the client may ask repeatedly before it takes the reward.
    /// </summary>
    private static NetAnswer QueryFloatingReward(ServerPlayer player, JsonObject ask) => FindFloatingReward(player, out var reason) is { } row
        ? new NetQueryFloatingReward { resultCode = (int)RESULT_CODE.OK, floatingRewardIdx = row.idx }
        : Refusal.Because(reason);

    private static NetAnswer ReceiveFloatingReward(ServerPlayer player, JsonObject ask)
    {
        if (FindFloatingReward(player, out var reason) is not { } row)
            return Refusal.Because(reason);
        // The new time starts the next wait and also changes the seed by which FindFloatingReward
        // draws.
        player.Player.last_floating_reward_time = player.Now;
        player.Player.today_floating_reward_count++;
        player.Change(nameof(player));
        var ledger = new Ledger(player);
        ledger.Add(row.reward_list);
        var answer = ledger.Answer<NetReceiveFloatingReward>();
        answer.lastFloatingRewardTime = player.Player.last_floating_reward_time;
        answer.todayFloatingRewardCount = player.Player.today_floating_reward_count;
        return answer;
    }

    /// <summary>The same one until it was taken. Without one the reason says whether it is worth asking again today.</summary>
    private static FloatingRewardTable.FloatingRewardData? FindFloatingReward(ServerPlayer player, out RESULT_CODE reason)
    {
        var record = player.Player;
        // Set even when a row is returned, so callers read it only on null. After 10 rewards it is
        // ERR_FULL, before that ERR_NOT_YET_REWARD_DATE.
        reason = record.today_floating_reward_count >= MostFloatingRewards ? RESULT_CODE.ERR_FULL : RESULT_CODE.ERR_NOT_YET_REWARD_DATE;
        // Duration drops the sign, so a last time far in the future does not block the player.
        // Seeding with his id and that time gives query and receipt the same row while the server
        // runs.
        return reason == RESULT_CODE.ERR_FULL || (player.Now - record.last_floating_reward_time).Duration() < betweenFloatingRewards
            ? null
            : player.Tables.FloatingRewardTableData.Infos.Draw(
                static row => row.ratio, new Random(HashCode.Combine(player.Pid, record.last_floating_reward_time)));
    }
}
