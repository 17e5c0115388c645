/*
 * Plays a client against the server through eight days of shifted time and counts the rewards it
 * is granted. The only test publishes the tables, signs in, lets Prepare give the player what
 * later requests need, then visits up to three times a day and calls Take twice per visit. Take
 * asks for one reward after another, and Count tallies the accepted answers in the dictionary that
 * is compared as text at the end.
 */
using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>
/// Eight days of somebody who takes whatever he can get, and always tries it twice. A month ends in them, and a week on Thursday; the
/// program is closed between his visits.
/// </summary>
public sealed class WeekTests : NetTest
{
    private const int LoginQuest = 1, SevenDays = 100, Newcomers = 1, Everybody = 2;
    private const int WheelCoin = 100, WheelVideo = 200, DiamondsOfDays = 4, BossTicket = 20007, SharedDungeon = 1;
    private const long Riches = 1_000_000;

    private static readonly DateTime monday = new(2027, 3, 29, 9, 0, 0, DateTimeKind.Utc);
    private static readonly TimeSpan late = TimeSpan.FromSeconds(30);

    private readonly SortedDictionary<string, int> taken = new(StringComparer.Ordinal);

    private static UserManager User => UserManager.Instance;

    [Fact]
    public void Everything_is_paid_as_often_as_it_is_due()
    {
        PublishTables();
        GoTo(monday);
        SignIn();
        Prepare();
        for (var day = monday.Date; day <= monday.Date.AddDays(7); day = day.AddDays(1))
        {
            // The visits fall at 00:00:30, 12:00:30 and 23:36, so just after midnight and noon and
            // shortly before the next midnight.
            foreach (var time in new[] { late, TimeSpan.FromHours(12) + late, TimeSpan.FromHours(23.6) })
            {
                // On the first day 00:00:30 lies before the start at 09:00 and is left out, which
                // leaves 8 x 3 - 1 = 23 visits and 46 calls of Take.
                if (day + time <= monday)
                    continue;
                NetManager.Instance.Disconnect();
                // The clock moves only once the server holds no session, so the jump falls between
                // two sessions and not into one.
                FramesUntil(() => Server.SessionCount == 0);
                GoTo(day + time);
                Restart();
                SignIn();
                for (var attempt = 0; attempt < 2; attempt++)
                    Take();
            }
        }
        // Ordinal order puts capitals before small letters, so the mail types lead. A name appears
        // only after its first success. The wheel pays 8 times in 46 tries, as often as there are
        // days, and the wheel for a video 23 times, as often as there are visits.
        Assert.Equal(
            """
            ADMIN: 1
            ARENA_DAILY_REWARD: 7
            ARENA_SEASON_REWARD: 1
            COOP_RANK_REWARD: 1
            COOP_SERVER_RANK_REWARD: 1
            EVERYDAY_DIAMOND: 8
            GUILD_BOSS_REWARD: 7
            GUILD_WAR_RANK_REWARD: 1
            attendance: 8
            attendance of a newcomer: 7
            attendance of the guild: 8
            day of a newcomer: 7
            duel: 39
            gift of a day: 8
            gift of a month: 2
            gift of a week: 2
            guild boss: 8
            offer of a day: 15
            quest of a day: 8
            quest of a week: 1
            shared dungeon: 16
            time away: 23
            wheel: 8
            wheel for a video: 23
            """,
            string.Join('\n', taken.Select(static entry => $"{entry.Key}: {entry.Value}")));
    }

    /// <summary>
    /// Runs once, after the first sign-in. The guild has to be founded before the guild war request
    /// at the end, and both scores go to the boards of the first Monday, which close during the
    /// run.
    /// </summary>
    private void Prepare()
    {
        Change(player =>
        {
            new Ledger(player).Add([new(REWARD_TYPE.DIAMOND, 0, Riches), new(REWARD_TYPE.TOKEN, BossTicket, 100), new(REWARD_TYPE.BENEFIT, DiamondsOfDays, 1)]);
            Server.Guilds.Found(new NetGuildData { name = "Heron", mark = 1, join_type = (int)GUILD_JOIN_TYPE.DENIAL }, player);
            player.Player.stage_idx = Server.Tables.StageTableData.Infos[0].idx;
            Server.Store.SetScore(ArenaRules.BoardOf(monday), player.Pid, 1000);
            Server.Store.SetScore(CoopRules.BoardOf(SharedDungeon, monday), player.Pid, 1000);
        });
        Ask<NetGuildWarUpdateParticipationState>(static (ask, callback) => ask.Send(1, callback));
    }

    private void Take()
    {
        // The list is fetched anew on each call, so a letter counts twice only if the server still
        // lists it and accepts it again.
        foreach (var mail in Ask<NetListMail>(static (ask, callback) => ask.Send(callback)).mails)
            Count($"{(MAIL_TYPE)mail.mail_type}", Ask<NetReceiveMail>((ask, callback) => ask.Send(mail.target, mail.serial_code, callback)));
        Count("attendance", Ask<NetRewardAttendance>(static (ask, callback) => ask.Send(Everybody, callback)));
        Count("attendance of a newcomer", Ask<NetRewardAttendance>(static (ask, callback) => ask.Send(Newcomers, callback)));
        Count("attendance of the guild", Ask<NetRewardGuildAttendance>(static (ask, callback) => ask.Send(callback)));
        foreach (var row in Server.Tables.GameEventRewardTableData.Infos
            .FindAll(static row => row is { event_idx: SevenDays, quest_type: QUEST_TYPE.ATTENDANCE }))
            Count("day of a newcomer", Ask<NetRewardGameEventQuest>((ask, callback) => ask.Send(row.idx, row.sub_idx, callback)));
        Ask<NetGetOfflineRewardInfo>(static (ask, callback) => ask.Send(false, callback));
        Count("time away", Ask<NetReceiveOfflineBonusReward>(static (ask, callback) => ask.Send(callback)));
        Count("quest of a day", Ask<NetRewardDailyQuest>(static (ask, callback) => ask.Send(LoginQuest, callback)));
        Count("quest of a week", Ask<NetRewardWeeklyQuest>(static (ask, callback) => ask.Send(LoginQuest, callback)));
        Count("wheel", Ask<NetRoulette>(static (ask, callback) => ask.Send(WheelCoin, callback)));
        Count("wheel for a video", Ask<NetRoulette>(static (ask, callback) => ask.Send(WheelVideo, callback)));
        Count("duel", Ask<NetSubmitArenaBattleResult>(static (ask, callback) => ask.Send(Companions.PidOf(0), 1, 1, "500", callback)));
        Ask<NetEnterCoopDungeon>(static (ask, callback) => ask.Send(SharedDungeon, callback));
        Count("shared dungeon", Ask<NetClearCoopDungeon>(static (ask, callback) => ask.Send(SharedDungeon, "1000", callback)));
        Count("gift of a day", Gift(FREE_REWARD_TYPE.FREE_DIAMOND));
        Count("gift of a week", Gift(FREE_REWARD_TYPE.AD_WEEKLY_PURCHASE));
        Count("gift of a month", Gift(FREE_REWARD_TYPE.AD_MONTHLY_PURCHASE));
        var shop = Ask<NetGetDailyShop>(static (ask, callback) => ask.Send(0, callback)).dailyShop;
        Count("offer of a day", Ask<NetBuyDailyShopProduct>((ask, callback) => ask.Send(shop.ProductIdx(0), 0, callback)));
        // Holds only for the visit at 23:36 on Tuesday 30 March, since the noon visit has hour 12.
        if (Server.Now is { DayOfWeek: DayOfWeek.Tuesday, Hour: > 13 })
            Ask<NetGuildWarUpdatePlayerSnapshotData>(static (ask, callback) => ask.Send(GuildWarHandler.MatchSerialCode, "1", callback));
        // Attendance is accepted once a day, so its tally serves as the number of the day. At noon
        // on the second day it stands at 2 and the boss at 1, which lets the request through;
        // after a success 2 < 2 fails and the second attempt skips it.
        if (Server.Now.Hour == 12 && taken.GetValueOrDefault("guild boss") < taken["attendance"])
        {
            // The schedule needs a row for the weekday of each noon visit, Sunday being 0; without
            // one, boss is null and stage_idx cannot be read.
            var boss = Server.Tables.GuildBossScheduleTableData.Infos.Find(row => row.week_day == (int)Server.Now.DayOfWeek)!;
            Count("guild boss", Ask<NetClearStageGuild>((ask, callback) => ask.Send("1000000", boss.stage_idx, callback)));
        }
    }

    private void Count(string what, NetAnswer answer)
    {
        if (answer.IsOk)
            taken[what] = taken.GetValueOrDefault(what) + 1;
    }

    private NetReceiveFreeReward Gift(FREE_REWARD_TYPE type) => Ask<NetReceiveFreeReward>((ask, callback) => ask.Send(type, callback));

    /// <summary>
    /// Adds the distance still to go to the offset: from 09:00 to 12:00:30 it grows by three hours
    /// and thirty seconds.
    /// </summary>
    private void GoTo(DateTime time) => ServerTime.Ahead += time - Server.Now;
}
