/*
 * Tests the arena by asking the server as the game does and by looking into its state through
 * Server.Act. The tests publish the tables first and then move ServerTime.Ahead by hours, days or
 * months, since seasons, places and the strength of the others depend on the date. Scores are
 * written straight to the store where playing for them would take too long. Further players are
 * Visitors with connections of their own, or come from Settle, which gives their pid.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>Seasons, records and opponents of the arena, with the tables of the game.</summary>
public sealed class ArenaTests : NetTest
{
    private static UserManager User => UserManager.Instance;

    public override void Dispose()
    {
        // CreateGameType is static, and a duel that begins leaves it at ARENA, so it is set back
        // for the next test.
        base.Dispose();
        UiBattleWindow.CreateGameType = GAME_TYPE.BATTLE;
    }

    [Fact]
    public void Opponents_are_as_strong_as_their_place_says()
    {
        PublishTables();
        SignIn();
        var mine = Ask<NetGetMyArenaRankingAndScore>((standing, callback) => standing.Send(callback)).playerSnapshot!.battle_point;
        Assert.Equal(Arena.GetPower(), BigInteger.Parse(mine));
        // The list is asked for twice, because the strengths must not be drawn anew at a second
        // look.
        var first = Ask<NetGetArenaTargetList>((list, callback) => list.Send(callback)).battlePointList.ToList();
        var targets = Ask<NetGetArenaTargetList>((list, callback) => list.Send(callback));
        Assert.Equal(first, targets.battlePointList);
        for (var i = 0; i < targets.playerSnapshotList.Count; i++)
        {
            // Works the strength out again from the snapshot's stats and deck by building the
            // team, so the number on the list must be that of the team the player would meet.
            var stats = new PlayerStatData(targets.playerSnapshotList[i]);
            stats.ApplyStats(true);
            var deck = Extensions.GetFirstHeroDeck(GameUtil.ParsePlayerParamLists(targets.playerSnapshotList[i].hero_deck));
            var power = new DeckTeam(1, "", deck, stats, TEAM_TYPE.B, HERO_SPAWN_TYPE.ARENA).GetBattlePoint();
            Assert.Equal(BigInteger.Parse(targets.battlePointList[i]), power);
            Assert.InRange((double)power / (double)BigInteger.Parse(mine), .75, 1.2);
        }
    }

    [Fact]
    public void Others_catch_up_with_who_has_grown_only_on_the_next_day()
    {
        PublishTables();
        SignIn();
        // The figure is the others' strength as a part of the player's. Right after growing the
        // others lag, a little at mastery 2 and by more than half at 100, and the next day brings
        // them level.
        Assert.Equal(1, StrengthOfOthers());
        Grow(to: 2);
        Assert.InRange(StrengthOfOthers(), .8, .99);
        Grow(to: 100);
        Assert.InRange(StrengthOfOthers(), 0, .5);
        ServerTime.Ahead += TimeSpan.FromDays(1);
        Assert.Equal(1, StrengthOfOthers());
        // This growth comes after the last look of that day, and then several days pass. The next
        // look must find the others level all the same.
        Grow(to: 200);   // where nobody sees it
        ServerTime.Ahead += TimeSpan.FromDays(3);
        Assert.Equal(1, StrengthOfOthers());

        void Grow(int to) => Change(player => new Ledger(player).SetMastery(MASTERY_TYPE.STAT, 1, to));

        // In parts of the player's own, at a look into the arena.
        double StrengthOfOthers()
        {
            Ask<NetGetMyArenaRankingAndScore>((standing, callback) => standing.Send(callback));
            return Server.Act(() =>
            {
                var player = Server.FindPlayer(User.Pid)!;
                return (double)ArenaRules.PowerBefore(Server, player) / (double)ArenaOpponents.PowerOf(player);
            });
        }
    }

    [Fact]
    public void A_friend_reads_the_same_of_others_however_far_apart_both_are()
    {
        PublishTables();
        using var ann = new Visitor(Port, "Ann");
        using var bob = new Visitor(Port, "Bob");
        Server.Act(() =>
        {
            // Bob is put far ahead of Ann, so a list that was fitted to whoever asks would show
            // them different levels and strengths.
            var far = Server.FindPlayer(bob.Pid)!;
            far.Player.level = 300;
            new Ledger(far).SetMastery(MASTERY_TYPE.STAT, 1, 3000);
            StageRules.Clear(far, 2, 10080);
            far.ChangeAll();
        });
        for (var day = 0; day < 2; day++)
        {
            var read = ReadBy(bob);
            Assert.Equal(read, ReadBy(ann));
            // The guilds' description of a player, made for Ann, has to give the same level as the
            // arena list.
            Assert.All(read, other => Assert.Equal(other.Level, Server.Act(() => Server.Guilds.DescribePlayer(other.Pid, Server.FindPlayer(ann.Pid)!).level)));
            var power = Server.Act(() => (double)ArenaOpponents.PowerOf(Server.FindPlayer(bob.Pid)!));
            // The strengths stay near Bob's, the stronger of the two, and that is also what Ann
            // reads.
            Assert.All(read, other => Assert.InRange(other.Power / power, .79, 1.16));
            ServerTime.Ahead += TimeSpan.FromDays(1);
        }

        static List<(long Pid, int Level, double Power)> ReadBy(Visitor asker) =>
        [
            .. asker.Ask("getArenaRankList", new JsonObject { ["page"] = 1, ["countPerPage"] = 20 })["list"]!.AsArray()
                .Select(static other => ((long)other!["pid"]!, (int)other["level"]!, double.Parse((string)other["battle_point"]!))),
        ];
    }

    [Fact]
    public void A_season_ends_with_its_month()
    {
        PublishTables();
        // Noon on the last day of March: one day later both the day and the season are over, so
        // both kinds of mail are due.
        var start = new DateTime(2027, 3, 31, 12, 0, 0, DateTimeKind.Utc);
        ServerTime.Ahead = start - Server.Now;
        SignIn();
        Ask<NetListMail>((list, callback) => list.Send(callback));
        var target = Ask<NetGetArenaTargetList>((list, callback) => list.Send(callback)).playerSnapshotList[0];
        var result = Ask<NetSubmitArenaBattleResult>((result, callback) => result.Send(target.pid, 1, 1, "500", callback));
        // A win adds 15 to the 1000 of the start; the loss below takes 10.
        Assert.Equal(1015, result.arenaRankData.score);
        Assert.Single(Records());
        result = Ask<NetSubmitArenaBattleResult>((result, callback) => result.Send(target.pid, 0, 1, "500", callback));
        Assert.Equal(1005, result.arenaRankData.score);

        ServerTime.Ahead += TimeSpan.FromDays(1);
        // The second look shows that the mails are not written again.
        for (var look = 0; look < 2; look++)
        {
            var mails = Ask<NetListMail>((list, callback) => list.Send(callback)).mails.Select(static mail => (MAIL_TYPE)mail.mail_type);
            Assert.Equal([MAIL_TYPE.ARENA_DAILY_REWARD, MAIL_TYPE.ARENA_SEASON_REWARD], mails.Where(static type => type.IsRankMailType()));
        }
        var standing = Ask<NetGetMyArenaRankingAndScore>((standing, callback) => standing.Send(callback));
        // The new season begins with no place, 1000 points and no records.
        Assert.Equal((0, 1000, 0), (standing.ranking, standing.score, Records().Count));
    }

    /// <summary>In the morning somebody else wins before the first one looks.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_day_is_paid_by_the_place_at_its_end(bool isServerOffAtMidnight)
    {
        // The player leads by 5000 to 4900 when the day ends. Ann passes with 5100 the next
        // morning, before the player has looked, and the mail must still say 1. With the server
        // off over midnight, the place has to come from what was stored.
        PublishTables();
        var ann = Settle("Ann");
        SignIn();
        Ask<NetListMail>(static (list, callback) => list.Send(callback));
        SetScore(User.Pid, 5000);
        SetScore(ann, 4900);
        if (isServerOffAtMidnight)
            Server.Dispose();
        ServerTime.Ahead += TimeSpan.FromDays(1);
        if (isServerOffAtMidnight)
            Server = StartServer();
        SetScore(ann, 5100);
        SignIn();
        Assert.Equal("1", PlaceInMail());
    }

    [Fact]
    public void Who_comes_back_after_months_is_paid_by_the_place_of_the_last_day_and_no_other_day_is_kept()
    {
        PublishTables();
        var ann = Settle("Ann");
        SignIn();
        Ask<NetListMail>(static (list, callback) => list.Send(callback));
        var last = DateUtil.GetDays(Server.Now);
        SetScore(User.Pid, 5000);
        NetManager.Instance.Disconnect();
        for (var day = 0; day < 60; day++)
        {
            ServerTime.Ahead += TimeSpan.FromDays(1);
            SetScore(ann, 5100);
        }
        // Ann leads on the 60 days that follow, yet the day that pays is the last one on which the
        // player was there. Of the 60 days from then on, that one alone may have a note, so the
        // store does not grow with the absence.
        Assert.Equal([last], Server.Act(() => Enumerable.Range(last, 60).Where(day => Server.Store.ReadNote("arena_places", day) is not null).ToList()));
        SignIn();
        Assert.Equal("1", PlaceInMail());
    }

    [Fact]
    public void Whoever_has_hardly_a_score_loses_no_more_than_that()
    {
        PublishTables();
        SignIn();
        var target = Ask<NetGetArenaTargetList>((list, callback) => list.Send(callback)).playerSnapshotList[0];
        SetScore(User.Pid, 5);
        // A loss otherwise costs 10, as in A_season_ends_with_its_month. From 5 points it stops at
        // 0.
        Assert.Equal(0, Ask<NetSubmitArenaBattleResult>((result, callback) => result.Send(target.pid, 0, 1, "500", callback)).arenaRankData.score);
    }

    [Fact]
    public void Others_attack_while_nobody_looks_and_change_no_score()
    {
        PublishTables();
        // Early in the month, so that eight days later it is still the same season and the score
        // of 1100 is still there.
        ServerTime.Ahead = new DateTime(2027, 3, 2, 12, 0, 0, DateTimeKind.Utc) - Server.Now;
        SignIn();
        Assert.Empty(Records());
        SetScore(User.Pid, 1100);
        ServerTime.Ahead += TimeSpan.FromDays(8);
        var records = Records();
        Assert.InRange(records.Count, 3, 18);
        // The player is the defender in all of these records, and the score in them stays at 1100.
        // They come newest first, and asking again must add none.
        Assert.All(records, record => Assert.Equal((User.Pid, 1100), (record.defender_pid, Arena.ScoreOf(record, User.Pid))));
        Assert.Equal(records.Select(static record => record.reg_date).OrderDescending(), records.Select(static record => record.reg_date));
        Assert.Equal(records.Count, Records().Count);
        Assert.Equal(1100, Ask<NetGetMyArenaRankingAndScore>((standing, callback) => standing.Send(callback)).score);
    }

    [Fact]
    public void Who_is_attacked_reads_of_it()
    {
        PublishTables();
        SignIn();
        SetScore(User.Pid, 1100);
        using var ann = new Visitor(Port, "Ann");
        // Ann reports a win straight to the server, without a battle. The player, who did nothing,
        // finds one record with her name and her win.
        ann.Ask("submitArenaBattleResult", new JsonObject { ["targetPid"] = User.Pid, ["winFlag"] = 1, ["myBattlePoint"] = "500" });
        var record = Assert.Single(Records());
        Assert.Equal(("Ann", User.Pid, 1), (record.attacker_name, record.defender_pid, record.win_flag));
    }

    [Theory]
    [InlineData("23:55:01", 5, 80108)]          // five minutes are left, and a little less
    [InlineData("23:54:00", 0, 10382)]
    [InlineData("23:54:00", 5, 0)]
    public void A_duel_needs_a_ticket_and_time(string time, int tickets, int refusal)
    {
        // At 23:55:01 the time is too short, and the duel is refused although there are tickets.
        // At 23:54:00 six minutes are left, so the tickets decide.
        PublishTables();
        var evening = new DateTime(2027, 3, 2, 0, 0, 0, DateTimeKind.Utc) + TimeSpan.Parse(time, System.Globalization.CultureInfo.InvariantCulture);
        ServerTime.Ahead = evening - Server.Now;
        SignIn();
        // The tickets go straight into the game's own bag.
        User.ApplyBagDatas([new NetBagData { pid = User.Pid, type = (int)BAG_TYPE.TOKEN, attr_idx = 20013, amount = tickets }]);
        EnterMainScene();
        var page = (UiArenaWindow)Open<UiArenaPopupWindow>().GetCurrentWindow!;
        // The page needs its answers before the button is pressed.
        FramesUntil(() => NetManager.Instance.WaitingCount == 0);
        Frames(2);
        page.Owner.GetBelow<UiArenaListCtrl>()!.OnClickEnterArena();
        Frames(2);
        // A refused duel leaves the type at BATTLE and gives its reason in a message.
        Assert.Equal(refusal == 0 ? GAME_TYPE.ARENA : GAME_TYPE.BATTLE, UiBattleWindow.CreateGameType);
        if (refusal != 0)
            Assert.Equal(LocalizeUtil.GetText(refusal), UiSimpleMessagePopupWindow.Instance!.Message);
    }

    private List<NetArenaHistoryData> Records() => [.. Ask<NetGetArenaHistoryList>((list, callback) => list.Send(callback)).list];

    /// <summary>
    /// Writes to the board of the server's present date, so the clock has to be moved first when
    /// the score is meant for a later day.
    /// </summary>
    private void SetScore(long pid, int score) => Server.Act(() => Server.Store.SetScore(ArenaRules.BoardOf(Server.Now), pid, score));

    /// <summary>
    /// Single also checks that there is one daily mail, no more and no fewer. Its message is the
    /// place as text.
    /// </summary>
    private string PlaceInMail() => Ask<NetListMail>(static (list, callback) => list.Send(callback)).mails
        .Single(static mail => mail.mail_type == (int)MAIL_TYPE.ARENA_DAILY_REWARD).message;
}
