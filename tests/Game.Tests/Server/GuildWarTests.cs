/*
 * Plays the guild war through client requests and checks the answers while ServerTime.Ahead pushes
 * the clock from phase to phase. GoTo moves the clock alone, Return also restarts the client and
 * signs in, and StayUntil lets a running client live through the change. The request wrappers near
 * the end send one message and hand back its answer; several take the match code from
 * GuildWarHandler, so the client must hold that code before they are called. Where a test needs
 * server state directly, it goes through Server.Act. Tables are published first, then the clock is
 * set, then the player signs in.
 */
using System.Text.Json.Nodes;

namespace Quellmoor.Game.Tests;

/// <summary>A week of the guild war, from entering on Monday to the mail on Friday.</summary>
public sealed class GuildWarTests : NetTest
{
    /// <summary>
    /// GoTo adds this to the full hour, so a target of 14 means 14:00:30 and no check runs exactly
    /// on a phase boundary.
    /// </summary>
    private static readonly TimeSpan late = TimeSpan.FromSeconds(30);

    private static UserManager User => UserManager.Instance;

    private static int Ok => (int)RESULT_CODE.OK;

    private static int NotNow => (int)RESULT_CODE.ERR_NOT_ON_SCHEDULE;

    /// <summary>
    /// Reads the server's record of the signed-in player, not the client's copy; it needs a sign-in
    /// first, as the lookup is taken to succeed.
    /// </summary>
    private NetPlayerData Mine => Server.Act(() => Server.FindPlayer(User.Pid)!.Player);

    [Fact]
    public void A_founder_alone_goes_through_the_week_and_the_program_may_be_closed_between_its_days()
    {
        PublishTables();
        GoTo(DayOfWeek.Monday, 9);
        SignIn();
        // Without a guild there is nothing to report, so this has to be asked before Found.
        Assert.Equal((int)RESULT_CODE.ERR_NOT_EXIST, AskBase().resultCode);
        var guild = Found("Heron");
        Assert.Equal(NotNow, SendTeam().resultCode);
        // State 0 is refused as a parameter although it is the right day; state 1 on the next line
        // enters.
        Assert.Equal((int)RESULT_CODE.ERR_INVALID_PARAMETER, EnterWar(0).resultCode);
        Assert.Equal(Ok, EnterWar(1).resultCode);

        Return(DayOfWeek.Tuesday, 12);
        Assert.Equal(NotNow, EnterWar(1).resultCode);
        // At noon on Tuesday entering is over and the match is not there yet, so the guild can
        // neither enter nor lose a member.
        Assert.Equal((int)RESULT_CODE.ERR_LOCKED_BY_GUILD_WAR_MATCHING, Leave());
        Return(DayOfWeek.Tuesday, 14);
        Assert.True(GuildWarHandler.IsValidMatch);
        // The match exists by 14:00, but the player is not among its fighters until the team is
        // sent and a later sign-in has read it back.
        Assert.False(GuildWarHandler.ContainMe);
        Assert.True(NotificationManager.Instance.IsOn(UI_NOTIFICATION_TYPE.GUILD_WAR_SET_DECK));
        Assert.Equal(NotNow, Place([User.Pid], [0], [0]).resultCode);
        Assert.Equal(Ok, SendTeam().resultCode);

        Return(DayOfWeek.Wednesday, 14);
        Assert.Equal((int)RESULT_CODE.ERR_LOCKED_BY_GUILD_WAR_SCHEDULE, Leave());
        Assert.True(GuildWarHandler.ContainMe);
        var opponent = Assert.Single(GuildWarHandler.OtherPidList);
        // Three refusals, one for each list: a pid of the other guild, an order past the five
        // battles (0 to 4), and place 10. The call after them shows that order 0 with place 4 is
        // fine.
        Assert.Equal((int)RESULT_CODE.ERR_INVALID_PARAMETER, Place([opponent], [0], [0]).resultCode);
        Assert.Equal((int)RESULT_CODE.ERR_INVALID_PARAMETER, Place([User.Pid], [5], [0]).resultCode);
        Assert.Equal((int)RESULT_CODE.ERR_INVALID_PARAMETER, Place([User.Pid], [0], [10]).resultCode);
        Assert.Equal(Ok, Place([User.Pid], [0], [4]).resultCode);
        Assert.Equal(NotNow, Report(1, 0, 0, 0, 0).resultCode);

        Return(DayOfWeek.Thursday, 10);
        FramesUntil(static () => GuildWarHandler.HasAllWarPlayers);
        Assert.True(NotificationManager.Instance.IsOn(UI_NOTIFICATION_TYPE.GUILD_WAR_START));
        var me = GuildWarHandler.FindWarPlayer(User.Pid, isMyGuild: true)!;
        var other = GuildWarHandler.FindWarPlayer(opponent, isMyGuild: false)!;
        // The player keeps the spot chosen on Wednesday, order 0 and place 4; the lone opponent
        // stands at order 0 and place 0.
        Assert.Equal((0, 4, 0, 0), (me.battle_order, me.battle_formation, other.battle_order, other.battle_formation));
        // Battle points travel as text, hence the parsing. The bounds keep the opponent between
        // 0.7 and 1.25 times the player's strength.
        Assert.InRange(double.Parse(other.battle_point) / double.Parse(me.battle_point), 0.7, 1.25);
        // A result of 3 is refused and does not use up the report, so the valid one after it still
        // counts. A second valid report is refused even though it names another result.
        Assert.Equal((int)RESULT_CODE.ERR_INVALID_PARAMETER, Report(3, 0, 0, 0, 0).resultCode);
        Assert.Equal(Ok, Report(1, 0, 0, 0, 0).resultCode);
        Assert.Equal((int)RESULT_CODE.ERR_ARLEADY_PROCESSED_REQ, Report(2, 0, 0, 0, 0).resultCode);
        Assert.Equal(0, CountMails());

        Return(DayOfWeek.Friday, 13);
        // The reward arrives once the scores are counted; signing in again an hour later must not
        // bring a second mail.
        Assert.Equal(1, CountMails());
        Return(DayOfWeek.Friday, 14);
        Assert.Equal(1, CountMails());
        // 100 for the war, 10 for a battle that was won, 5 for each of the others, which nobody fought.
        Assert.Equal((130, true), (AskBase().guildWarRank!.score, GuildWarHandler.Rank > 0));
        var board = Ask<NetGuildWarGetRankList>(static (ask, callback) => ask.Send(1, 20, callback));
        // Ranks run from 1 without gaps or ties, in the order in which the board lists the guilds.
        Assert.Equal(Enumerable.Range(1, board.guildWarRankInfoList.Count), board.guildWarRankInfoList.Select(static info => info.rank));
        Assert.Equal(130, board.guildWarRankInfoList.Find(info => info.guild_id == guild)!.score);
        Assert.Equal(Ok, Leave());
    }

    [Fact]
    public void Only_officers_enter_the_guild_and_arrange_it_and_all_members_see_the_same_war()
    {
        PublishTables();
        GoTo(DayOfWeek.Monday, 9);
        SignIn();
        var guild = Found("Heron");
        using var member = new Visitor(Port, "Gast");
        member.Ask("joinGuild", new JsonObject { ["guildId"] = guild });
        // The visitor has joined as a plain member, so the refusal comes from the role and not
        // from the day or the state.
        Assert.Equal(RESULT_CODE.ERR_NO_PERMISSION_TO_GUILD, Code(member.Ask("guildWarUpdateParticipationState", new JsonObject { ["state"] = 1 })));
        EnterWar(1);
        GoTo(DayOfWeek.Tuesday, 14);
        var serial = new JsonObject { ["matchSerialCode"] = AskBase().guildWarRank!.match_serial_code };
        Assert.Equal(RESULT_CODE.OK, Code(member.Ask("guildWarUpdatePlayerSnapshotData", serial)));
        // GoTo leaves the client running without a new sign-in, so the match code is put in by
        // hand here; SendTeam reads it from GuildWarHandler.
        GuildWarHandler.RankData = new NetGuildWarRankData { match_serial_code = (long)serial["matchSerialCode"]! };
        Assert.Equal(Ok, SendTeam().resultCode);

        GoTo(DayOfWeek.Wednesday, 14);
        var formation = new JsonObject
        {
            ["matchSerialCode"] = GuildWarHandler.MatchSerialCode,
            ["pidList"] = new JsonArray(User.Pid),
            ["battleOrderList"] = new JsonArray(0),
            ["battleFormationList"] = new JsonArray(0),
        };
        Assert.Equal(RESULT_CODE.ERR_NO_PERMISSION_TO_GUILD, Code(member.Ask("guildWarUpdateFormationData", formation)));
        // Both start in order 2, the player on place 3 and the member on 4. The next call moves
        // the player alone to 4, which leaves the member with -1, -1 and not with the vacated
        // place 3.
        Place([User.Pid, member.Pid], [2, 2], [3, 4]);
        // Who comes from the list takes the place, and who stood there has none.
        Place([User.Pid], [2], [4]);
        Assert.Equal([(2, 4), (-1, -1)], ReadTeam(guild, User.Pid, member.Pid).Select(static player => (player.battle_order, player.battle_formation)));

        GoTo(DayOfWeek.Thursday, 1);
        var match = Ask<NetGuildWarGetMatchData>(static (ask, callback) => ask.Send(GuildWarHandler.MatchSerialCode, callback));
        Assert.Equal((2, 2), (match.pidList1.Count, match.pidList2.Count));
        // Once the fighting day begins, a member without a spot is given one: -1, -1 has become 0,
        // 0, while the player's chosen 2, 4 is untouched.
        Assert.Equal([(2, 4), (0, 0)], ReadTeam(guild, User.Pid, member.Pid).Select(static player => (player.battle_order, player.battle_formation)));
        var others = new JsonObject
        {
            ["matchSerialCode"] = GuildWarHandler.MatchSerialCode,
            ["targetGuildId"] = match.guildList[1].guild_id,
            ["pidList"] = new JsonArray([.. match.pidList2.Select(static pid => JsonValue.Create(pid))]),
        };
        var seen = member.Ask("guildWarGetPlayerData", others);
        var own = ReadTeam(match.guildList[1].guild_id, [.. match.pidList2]);
        // The member and the player ask about the same opponents separately; equal battle points
        // in equal order show that the values do not depend on who asks.
        Assert.Equal(
            own.ConvertAll(static player => player.battle_point),
            seen["guildWarPlayerList"]!.AsArray().Select(static player => (string)player!["battle_point"]!));
    }

    [Fact]
    public void Whoever_belongs_to_a_made_up_guild_goes_to_war_every_week()
    {
        PublishTables();
        GoTo(DayOfWeek.Saturday, 9);
        SignIn();
        Server.Act(() => Server.Guilds.Join(Server.Guilds.Find("Otters")!, User.Pid));
        for (var week = 0; week < 4; week++)
        {
            // The first pass goes from Saturday to Tuesday. Later passes start on a Tuesday just
            // after 14:00:30, so GoTo adds seven days and a new week is tested. Nobody calls
            // EnterWar here.
            Return(DayOfWeek.Tuesday, 14);
            Assert.True(GuildWarHandler.IsValidMatch);
        }
    }

    /// <summary>What was fought without a connection still counts while the scores are counted, though somebody has looked at them.</summary>
    [Theory]
    [InlineData(null, null)]
    [InlineData(DayOfWeek.Friday, RESULT_CODE.OK)]
    [InlineData(DayOfWeek.Saturday, RESULT_CODE.ERR_TIME_EXPIRED)]
    public void A_battle_that_nobody_reports_in_time_goes_to_the_stronger_side(DayOfWeek? reported, RESULT_CODE? expected)
    {
        GoToWarAlone();
        Return(DayOfWeek.Thursday, 1);
        FramesUntil(static () => GuildWarHandler.HasAllWarPlayers);
        // Which side is stronger is not fixed by the test, so it is worked out here and both the
        // report and the expected score follow from it.
        var isStronger = GuildWarHandler.GetMyGuildBattlePoint() > GuildWarHandler.OtherWarPlayers.Values.SumBattlePoints();
        if (reported is { } day)
        {
            // The report is sent while disconnected and is answered after the later sign-in; heard
            // stays null until then.
            NetManager.Instance.Disconnect();
            RESULT_CODE? heard = null;
            // The report claims the opposite of what strength would decide: a loss (2) for the
            // stronger side, a win (1) for the weaker. The final score therefore tells whether the
            // report or the strength counted.
            OnlineManager.SendGuildWarReportBattleResult(
                GuildWarHandler.MatchSerialCode, isStronger ? 2 : 1, 0, 0, 0, 0, answer => heard = (RESULT_CODE)answer.resultCode);
            GoTo(day, 8);
            // Ranks are looked at before the report can arrive, to show that looking does not
            // settle the war early.
            Server.Act(() => Server.Wars.Rank(Server.FindPlayer(User.Pid)!));
            SignIn();
            Assert.Equal(expected, heard);
        }
        Return(DayOfWeek.Saturday, 9);
        // A win gives 100 + 10 + 4 * 5 = 130, a loss 30 + 2 + 4 * 5 = 52. When the report is
        // accepted, the stronger side has lost and gets 52; when it is missing or expired, the
        // stronger side gets 130.
        Assert.Equal(isStronger == (expected != RESULT_CODE.OK) ? 130 : 52, AskBase().guildWarRank!.score);
    }

    [Fact]
    public void Whoever_goes_once_the_scores_are_counted_is_paid_for_the_war()
    {
        GoToWarAlone();
        GoTo(DayOfWeek.Friday, 13);
        Assert.Equal(Ok, Leave());            // the guild goes with its last member
        Assert.Equal(1, CountMails());
        var board = Ask<NetGuildWarGetRankList>(static (ask, callback) => ask.Send(1, 20, callback));
        // The two lists of the answer must match entry by entry, even after a guild from the war
        // has ceased to exist.
        Assert.Equal(board.guildWarRankInfoList.Select(static info => info.guild_id), board.guildList.Select(static guild => guild.guild_id));
    }

    [Fact]
    public void Teams_of_old_wars_are_forgotten_once_everybody_is_paid()
    {
        GoToWarAlone();
        var war = GuildWarHandler.MatchSerialCode;
        GoTo(DayOfWeek.Friday, 13);
        Server.Act(() => Server.Wars.Rank(Server.FindPlayer(User.Pid)!));
        ServerTime.Ahead += TimeSpan.FromDays(100);
        // The order of the three checks matters: the team is still stored while its player is
        // unpaid, asking for mails pays him once and not twice, and the next matching then finds
        // the team gone.
        Assert.Equal([User.Pid], FindTeamsAfterNext("Otters"));
        Assert.Equal((1, 1), (CountMails(), CountMails()));
        Assert.Empty(FindTeamsAfterNext("Reedsong"));

        IEnumerable<long> FindTeamsAfterNext(string guild) => Server.Act(() =>
        {
            Server.Wars.Match(Server.Guilds.Find(guild)!, Server.FindPlayer(User.Pid)!);
            return Server.Store.GuildWarPlayersOf(war).ConvertAll(static fighter => fighter.pid);
        });
    }

    [Fact]
    public void Who_plays_through_the_night_fights_as_everybody_is_arranged_in_the_morning()
    {
        PublishTables();
        GoTo(DayOfWeek.Monday, 9);
        SignIn();
        EnterMainScene();
        Found("Heron");
        EnterWar(1);
        Return(DayOfWeek.Tuesday, 14);
        SendTeam();
        Return(DayOfWeek.Wednesday, 14);
        // Gives the client its guild from the server's record; the frames after it wait until both
        // the role and the opponents are known, before the window opens.
        User.SetGuildID(Mine.guild_id, "Heron", 1);
        FramesUntil(static () => GuildHandler.Instance.GetMyGuildRole() == GUILD_ROLE.MASTER && GuildWarHandler.OtherPidList.Count > 0);
        var window = Open<UiGuildBattlePopupWindow>();
        FramesUntil(static () => GuildWarHandler.HasAllWarPlayers);
        Assert.Equal(-1, GuildWarHandler.FindWarPlayer(User.Pid, isMyGuild: true)!.battle_order);
        Assert.DoesNotContain("play", Buttons());

        StayUntil(DayOfWeek.Wednesday, 23, GUILD_WAR_SCHEDULE_TYPE.READY);
        StayUntil(DayOfWeek.Thursday, 0, GUILD_WAR_SCHEDULE_TYPE.FIGHT);
        // In the very frame of the change the fighters are no longer complete, so the window must
        // not offer a battle from yesterday's arrangement. The order turns from -1 to 0 once they
        // are loaded again.
        Assert.False(GuildWarHandler.HasAllWarPlayers);
        Assert.DoesNotContain("play", Buttons());
        FramesUntil(static () => GuildWarHandler.HasAllWarPlayers);
        Assert.Equal(0, GuildWarHandler.FindWarPlayer(User.Pid, isMyGuild: true)!.battle_order);
        Assert.Equal(["play"], Buttons());
        Assert.True(NotificationManager.Instance.IsOn(UI_NOTIFICATION_TYPE.GUILD_WAR_START));

        var serial = GuildWarHandler.MatchSerialCode;
        OnlineManager.SendGuildWarReportBattleResult(serial, 2, 0, 0, 0, 0, OnlineManager.Instance.OnReceiveGuildWarReportBattleResult);
        FramesUntil(static () => GuildWarHandler.GetWarResults() is [GUILD_WAR_SCORE_TYPE.LOSE, GUILD_WAR_SCORE_TYPE.DRAW, ..]);
        FramesUntil(() => Buttons() is ["refresh"]);
        // One loss and four draws give 2 + 4 * 5 = 22, and the other side gets 10 + 4 * 5 = 30.
        Assert.Equal((22, 30), (GuildWarHandler.CalculateScore(isMyGuild: true), GuildWarHandler.CalculateScore(isMyGuild: false)));

        // Looks at the visible icons directly below an object named "start"; image 0 counts as
        // play and any other image as refresh.
        string[] Buttons() =>
        [
            .. window.Owner.GetAllBelow<ImageSelecter>().Where(static icon => icon.Owner.ActiveInHierarchy && icon.Owner.Parent!.Name == "start")
                .Select(static icon => icon.Index == 0 ? "play" : "refresh"),
        ];
    }

    [Fact]
    public void A_fighter_is_carried_onto_another_and_both_change_their_places()
    {
        PublishTables();
        GoTo(DayOfWeek.Monday, 9);
        SignIn();
        EnterMainScene();
        var guild = Found("Heron");
        using var member = new Visitor(Port, "Gast");
        member.Ask("joinGuild", new JsonObject { ["guildId"] = guild });
        EnterWar(1);
        GoTo(DayOfWeek.Tuesday, 14);
        member.Ask("guildWarUpdatePlayerSnapshotData", new JsonObject { ["matchSerialCode"] = AskBase().guildWarRank!.match_serial_code });
        // The restart lets the client learn the match code that SendTeam needs.
        Return(DayOfWeek.Tuesday, 15);
        SendTeam();
        Return(DayOfWeek.Wednesday, 14);
        Place([User.Pid, member.Pid], [0, 0], [2, 5]);
        FramesUntil(static () => GuildWarHandler.MyGuildData is not null);
        GuildWarHandler.UpdatePlayerData();
        FramesUntil(static () => GuildWarHandler.HasAllWarPlayers);
        var window = Open<UiGuildBattleFormationPopupWindow>();
        window.SetCurrentTeam(0);
        Frames(30);
        var places = window.Owner.GetAllBelow<UiFormationDeckSlot>().ToList();
        // A slot's index is the battle formation, so the places 2 and 5 sent above appear at the
        // same indices; empty slots have pid 0.
        Assert.Equal([(2, User.Pid), (5, member.Pid)], places.Select(static (place, i) => (i, place.Pid)).Where(static entry => entry.Pid != 0));

        var pointer = new Pointer(() => Frames(1));
        Carry(from: 2, to: 5);
        // While a fighter is being carried, quitting does not close the window; the release below
        // then completes the exchange.
        window.Quit();
        Assert.True(window.IsOpen(true));
        pointer.Release();
        FramesUntil(() => places[2].Pid == member.Pid && places[5].Pid == User.Pid);
        // Asks the server, so the exchange is proved to have been sent and not merely drawn.
        Assert.Equal([(0, 5), (0, 2)], ReadTeam(guild, User.Pid, member.Pid).Select(static player => (player.battle_order, player.battle_formation)));

        // Too late: the leader lets go by himself.
        Frames(20);
        Carry(from: 2, to: 7);
        StayUntil(DayOfWeek.Wednesday, 23, GUILD_WAR_SCHEDULE_TYPE.READY);
        Frames(2);
        // The change of phase has ended the carrying, so quitting works now although the pointer
        // is still pressed.
        window.Quit();
        Assert.False(window.IsOpen(true));
        pointer.Release();

        // Presses and moves without releasing, so that the caller can act in the middle of the
        // carrying.
        void Carry(int from, int to)
        {
            pointer.Press(places[from].Owner.GetAllBelow<UiDragObject>()[0].Owner);
            pointer.MoveTo(places[to].Owner);
        }
    }

    [Fact]
    public void Two_change_their_places_and_a_newcomer_takes_one()
    {
        List<NetGuildWarPlayerData> team = [At(1, 0, 2), At(2, 0, 5), At(3, 1, 5), At(4, -1, -1)];
        // Both fighters are in one list, so neither is thrown out by the other: pid 2 goes to
        // place 2 and pid 1 to place 5.
        GuildWarFormation.Place(team, [2, 1], [0, 0], [2, 5]);
        Assert.Equal([(0, 5), (0, 2), (1, 5), (-1, -1)], Spots());
        // Pid 4 takes order 0, place 5 and pid 1, who stood there, drops to -1, -1. Pid 3 also has
        // place 5 but in order 1, so it stays.
        GuildWarFormation.Place(team, [4], [0], [5]);
        Assert.Equal([(-1, -1), (0, 2), (1, 5), (0, 5)], Spots());

        IEnumerable<(int, int)> Spots() => team.Select(static player => (player.battle_order, player.battle_formation));

        static NetGuildWarPlayerData At(long pid, int order, int place) => new() { pid = pid, battle_order = order, battle_formation = place };
    }

    /// <summary>A guild of one player has entered the war, and its team is sent: it is Tuesday.</summary>
    private void GoToWarAlone()
    {
        PublishTables();
        GoTo(DayOfWeek.Monday, 9);
        SignIn();
        Found("Heron");
        EnterWar(1);
        Return(DayOfWeek.Tuesday, 14);
        SendTeam();
    }

    /// <summary>The next such day; the client hears of a new phase a little later than the server.</summary>
    private void GoTo(DayOfWeek day, int hour)
    {
        // Days ahead are counted modulo 7: from Friday (5) to Monday (1) it is (7 + 1 - 5) % 7 =
        // 3. The same day gives 0.
        var target = Server.Now.Date.AddDays((7 + day - Server.Now.DayOfWeek) % 7).AddHours(hour) + late;
        // If today's hour has already passed, the target moves on a week, so the clock is never
        // set back.
        ServerTime.Ahead += (target < Server.Now ? target.AddDays(7) : target) - Server.Now;
    }

    /// <summary>The program was closed meanwhile.</summary>
    private void Return(DayOfWeek day, int hour)
    {
        // The clock moves before the restart, so the new sign-in already falls into the new phase.
        GoTo(day, hour);
        Restart();
        SignIn();
    }

    /// <summary>Time goes on while somebody plays, up to the frame in which the game notices the phase: no answer is here yet.</summary>
    private void StayUntil(DayOfWeek day, int hour, GUILD_WAR_SCHEDULE_TYPE phase)
    {
        GoTo(day, hour);
        // The running client keeps its own server time, which must be brought along by hand or it
        // would not notice the jump.
        TimeManager.Instance.SetServerTime(Server.Now);
        FramesUntil(() => GuildWarHandler.ScheduleType == phase);
    }

    private long Found(string name)
    {
        var data = new NetGuildData { name = name, mark = 1, join_type = (int)GUILD_JOIN_TYPE.FREE };
        // Founds the guild on the server itself, without a client request, so the running client
        // is not told by an answer.
        var guild = Server.Act(() => Server.Guilds.Found(data, Server.FindPlayer(User.Pid)!).Id);
        // Nobody made up finds it meanwhile.
        Server.Act(() =>
        {
            var found = Server.Guilds.Find(guild)!;
            found.NextApplicant = GameUtil.Never;
            Server.Store.SaveGuild(found);
        });
        return guild;
    }

    private int Leave() => Ask<NetLeaveGuild>(static (ask, callback) => ask.Send(callback)).resultCode;

    private NetGuildWarGetBaseData AskBase() => Ask<NetGuildWarGetBaseData>(static (ask, callback) => ask.Send(callback));

    private NetGuildWarUpdateParticipationState EnterWar(int state) =>
        Ask<NetGuildWarUpdateParticipationState>((ask, callback) => ask.Send(state, callback));

    private NetGuildWarUpdatePlayerSnapshotData SendTeam() =>
        Ask<NetGuildWarUpdatePlayerSnapshotData>(static (ask, callback) => ask.Send(GuildWarHandler.MatchSerialCode, "1", callback));

    /// <summary>
    /// The three lists run in parallel: pids[i] goes to orders[i] and places[i].
    /// </summary>
    private NetGuildWarUpdateFormationData Place(List<long> pids, List<int> orders, List<int> places) =>
        Ask<NetGuildWarUpdateFormationData>((ask, callback) => ask.Send(GuildWarHandler.MatchSerialCode, pids, orders, places, callback));

    /// <summary>
    /// One result for each of the five battles in order: 1 is won, 2 is lost and 0 was not fought.
    /// </summary>
    private NetGuildWarReportBattleResult Report(int one, int two, int three, int four, int five) =>
        Ask<NetGuildWarReportBattleResult>((ask, callback) => ask.Send(GuildWarHandler.MatchSerialCode, one, two, three, four, five, callback));

    private List<NetGuildWarPlayerData> ReadTeam(long guildId, params List<long> pids)
    {
        var known = Ask<NetGuildWarGetPlayerData>((ask, callback) => ask.Send(GuildWarHandler.MatchSerialCode, guildId, pids, callback)).guildWarPlayerList;
        // Puts the answer into the order of the pids asked for, so tests can compare by position.
        // A pid missing from the answer becomes null in the list.
        return pids.ConvertAll(pid => known.Find(player => player.pid == pid)!);
    }

    /// <summary>
    /// Counts the war's reward mails alone, so other mail in the box does not disturb the tests.
    /// </summary>
    private int CountMails() => Ask<NetListMail>(static (ask, callback) => ask.Send(callback)).mails.Count(static mail =>
        mail.mail_type == (int)MAIL_TYPE.GUILD_WAR_RANK_REWARD);
}
