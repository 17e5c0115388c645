/*
 * Runs guilds through a real server and client: founding, joining, roles, the board, the daily
 * boss and the made-up guilds such as Otters and Saplings. Begin comes first in nearly all tests
 * and sets the clock, the diamonds and the boss tickets, on which the expected amounts rest. The
 * small helpers at the end send one request and return its answer without telling the rest of the
 * client, so tests that look at windows sign in again or set the guild themselves. Mine and
 * Tickets read the server's account, User the client's. Days pass by moving ServerTime.Ahead, and
 * much of what the server settles for an earlier day shows only afterwards, in mails and records.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>Guilds as their founders, members and applicants meet them.</summary>
public sealed class GuildTests : NetTest
{
    /// <summary>
    /// The exact price of a guild: 500 diamonds leave 0, and 499 are refused.
    /// </summary>
    private const int Fee = 500;
    private const int BossTicket = 20007;

    /// <summary>The highest level of attack: blows of milliards are believed.</summary>
    private const int Strong = 6000;

    private static UserManager User => UserManager.Instance;

    private static int Ok => (int)RESULT_CODE.OK;

    /// <summary>
    /// Looked up on the server at each use, so it shows a change that the client has not heard of
    /// yet.
    /// </summary>
    private NetPlayerData Mine => Server.Act(() => Server.FindPlayer(User.Pid)!.Player);

    /// <summary>
    /// An account without an entry for this token counts as 0.
    /// </summary>
    private long Tickets => Server.Act(() => Server.FindPlayer(User.Pid)!.FindBag(BAG_TYPE.TOKEN, BossTicket)?.amount ?? 0);

    /// <summary>
    /// One diamond too few, a name taken in another case, a single letter and markup are refused.
    /// In these cases the diamonds must be left untouched and no guild may be noted; after a
    /// success a second founding fails, because the player is now a member.
    /// </summary>
    [Theory]
    [InlineData(Fee, "Heron", RESULT_CODE.OK)]
    [InlineData(Fee - 1, "Heron", RESULT_CODE.ERR_NOT_ENOUGH)]
    [InlineData(Fee, "otters", RESULT_CODE.ERR_DUPLICATE)]
    [InlineData(Fee, "H", RESULT_CODE.ERR_INVALID_PARAMETER)]
    [InlineData(Fee, "<b>Hern", RESULT_CODE.ERR_INVALID_PARAMETER)]
    public void Founding_costs_diamonds_and_needs_a_free_name(int diamonds, string name, RESULT_CODE expected)
    {
        Begin(diamonds);
        var founded = Found(name);
        Assert.Equal((int)expected, founded.resultCode);
        var isFounded = expected == RESULT_CODE.OK;
        Assert.Equal(isFounded ? 0 : diamonds, Mine.diamond);
        Assert.Equal(isFounded, Mine.guild_id != 0);
        if (isFounded)
            Assert.Equal((int)RESULT_CODE.ERR_ALREADY_JOINED_GUILD, Found("Egret").resultCode);
    }

    [Fact]
    public void Everybody_reads_the_same_of_all_guilds_and_beginners_find_some_of_their_like()
    {
        PublishTables();
        using var ann = new Visitor(Port, "Ann");
        using var bob = new Visitor(Port, "Bob");
        // Bob has to be strong before the first list is read, since the powers of the made-up
        // guilds depend on the strength of the real players.
        Grow(bob.Pid, 3000);
        Server.Act(() =>
        {
            // Heron gets Ann and the last of the made-up players, so it is a guild of two and must
            // come out weaker than Saplings. Bob goes to Otters.
            Server.Guilds.Found(new NetGuildData { name = "Heron", mark = 1 }, Server.FindPlayer(ann.Pid)!);
            Server.Guilds.Join(Server.Guilds.Find("Heron")!, Companions.PidOf(Companions.Population - 1));
            Server.Guilds.Join(Server.Guilds.Find("Otters")!, bob.Pid);
        });
        var powers = Powers(ann);
        // The powers may depend on who plays, but not on who asks. Otherwise two players would see
        // different ladders.
        Assert.Equal(powers, Powers(bob));
        Assert.Equal(MembersOf(ann, "Otters"), MembersOf(bob, "Otters"));
        // The top is as far as the veteran, the last are nearer to the beginner.
        Assert.InRange(powers["Lanterns"] / powers["Saplings"], 100, 1_000_000);
        Assert.True(powers["Heron"] < powers["Saplings"]);

        // On a first day everybody grows fast, and they go along.
        Grow(bob.Pid, 3100);
        Assert.True(Powers(ann)["Lanterns"] > powers["Lanterns"]);
        ServerTime.Ahead += TimeSpan.FromDays(1);
        // The measure for the second day. From here on the growth of a player shows only when the
        // next day has begun.
        powers = Powers(ann);

        // Later who grows and who comes changes nothing until the next day.
        Grow(ann.Pid, 1500);
        Grow(bob.Pid, 6000);
        Server.Act(() => Server.Guilds.Join(Server.Guilds.Find("Heron")!, bob.Pid));
        var later = Powers(ann);
        // Only Lanterns is compared, because Heron has just gained Bob and its own sum may differ.
        Assert.Equal(powers["Lanterns"], later["Lanterns"]);
        ServerTime.Ahead += TimeSpan.FromDays(1);
        Assert.True(Powers(bob)["Lanterns"] > 2 * powers["Lanterns"]);
        Assert.Equal(Powers(ann), Powers(bob));

        // Raises level, attack and progress together, so the account looks like one that was
        // really played. The stage follows the level: 3000 leads to 10060 and 6000 to 10120.
        // ChangeAll marks the account as changed after its fields were set directly.
        void Grow(long pid, int level) => Server.Act(() =>
        {
            var player = Server.FindPlayer(pid)!;
            player.Player.level = level;
            new Ledger(player).SetMastery(MASTERY_TYPE.STAT, 1, level);
            StageRules.Clear(player, 2, 10000 + level / 50);
            player.ChangeAll();
        });

        // Reads the first page only. The attack comes as text and is parsed as a double, which is
        // exact enough for ratios and for comparing two equal texts.
        static Dictionary<string, double> Powers(Visitor asker) =>
            asker.Ask("getGuildRankList", new JsonObject { ["page"] = 1, ["guildRankType"] = 1 })["guildList"]!.AsArray()
                .ToDictionary(static guild => (string)guild!["name"]!, static guild => double.Parse((string)guild!["total_atk"]!));

        // Each member becomes one line and the lines are sorted, so two askers may get the members
        // in a different order and still compare equal.
        List<string> MembersOf(Visitor asker, string name) =>
        [
            .. asker.Ask("getGuildData", new JsonObject { ["guildId"] = Server.Act(() => Server.Guilds.Find(name)!.Id) })["guildPlayers"]!.AsArray()
                .Select(static player => $"{player!["name"]} {player["level"]} {player["total_atk"]} {player["score_guild_boss"]}").Order(),
        ];
    }

    [Fact]
    public void No_guild_greets_with_words_that_nobody_should_read()
    {
        Begin(Fee);
        // Takes a real word from the filter table, without the underscores at its ends, and puts
        // it inside a sentence. The filter must find it there and not only as a whole greeting.
        var bad = $"Welcome, {Server.Tables.WordFilterTableData.Infos[0].word.Trim('_')} !";
        Assert.Equal((int)RESULT_CODE.ERR_INVALID_PARAMETER, Found("Heron", greeting: bad).resultCode);
        // The parts of a tuple are evaluated from left to right: the diamonds are read after the
        // refused attempt and before the second one, which pays.
        Assert.Equal((Fee, Ok), (Mine.diamond, Found("Heron", greeting: "Welcome!").resultCode));
        Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER, Code<NetUpdateGuildInfo>((ask, callback) => ask.Send(2, bad, 1, callback)));
        Assert.Equal("Welcome!", Server.Act(() => Server.Guilds.Find("Heron")!.Data.greet_message));
    }

    [Fact]
    public void Nobody_pushes_away_what_the_others_in_a_guild_say()
    {
        // Five lines high with almost nothing in it. Such a text is refused as a greeting and
        // again as a message on the board.
        const string Tall = "Top\n\n\n\nEnd";
        Begin(Fee);
        Assert.Equal((int)RESULT_CODE.ERR_INVALID_PARAMETER, Found("Heron", greeting: Tall).resultCode);
        Found("Heron", GUILD_JOIN_TYPE.FREE);
        using var guest = new Visitor(Port, "Gast");
        guest.Ask("joinGuild", new JsonObject { ["guildId"] = Mine.guild_id });
        // The clock is not moved, so the messages follow closely: three pass and the next is
        // denied. Select is lazy, hence the lines go out one after the other while Assert.Equal
        // walks through the answers.
        Assert.Equal(
            [RESULT_CODE.ERR_INVALID_PARAMETER, RESULT_CODE.OK, RESULT_CODE.OK, RESULT_CODE.OK, RESULT_CODE.ERR_DENY],
            ((string[])[Tall, "held up", "as well", "and this", "too much"]).Select(line =>
                Code(guest.Ask("addGuildBoard", new JsonObject { ["type"] = (int)GUILD_BOARD_TYPE.TEXT_MESSAGE, ["message"] = line }))));
    }

    [Fact]
    public void The_founder_changes_what_the_guild_says_of_itself()
    {
        Begin(Fee);
        Found("Heron");
        // Found returns the answer without passing it on, so the client learns of its guild by
        // signing in again.
        SignIn();
        EnterMainScene();
        var hub = Open<UiGuildBasePopupWindow>();
        // The settings are for the master, so the test waits until the client knows its role
        // before it presses the button.
        FramesUntil(static () => GuildHandler.Instance.GetMyGuildRole() == GUILD_ROLE.MASTER);
        hub.OnClickModifyButton();
        var settings = UIManager.Instance.FindOpenedWindow<UiGuildModifyPopupWindow>()!;
        settings.Owner.GetBelow<InputField>()!.Text = "Fishers welcome";
        settings.OnClickUpdateGuildData();
        FramesUntil(() => Texts(hub.Owner).Contains("Fishers welcome"));
    }

    [Fact]
    public void Who_reads_further_down_among_the_members_stays_there_when_something_changes()
    {
        Begin(0);
        Join(Server.Act(() => Server.Guilds.Find("Otters")!.Id));
        SignIn();
        EnterMainScene();
        var hub = Open<UiGuildBasePopupWindow>();
        FramesUntil(() => hub.Owner.GetAllBelow<UiGuildUserSlot>().Count > 10);
        // Gives the list time to settle before its position is read. It starts at Y 1; the test
        // moves it to 0, and the refresh must leave it there.
        Frames(30);
        var list = hub.Owner.GetAllBelow<ScrollView>().Single(static view => view.Owner.ActiveInHierarchy);
        Assert.Equal(1, list.NormalizedPosition.Y);
        list.NormalizedPosition = default;
        User.SetRefreshEvent(REFRESH_EVENT_TYPE.GUILD);
        Frames(30);
        Assert.Equal(0, list.NormalizedPosition.Y, 0.01);
    }

    [Fact]
    public void A_new_guild_is_found_by_others_and_all_is_there_after_a_restart()
    {
        Begin(Fee);
        Found("Heron");
        // Nobody applies at the moment of founding. A little over two minutes later exactly one
        // has done so.
        Assert.Empty(Applications());
        ServerTime.Ahead += TimeSpan.FromMinutes(2.1);
        var applicant = Assert.Single(Applications());
        Assert.Equal((1, User.Pid != applicant.pid), (applicant.state, true));

        var taken = Ask<NetAnswerApplicant>((ask, callback) => ask.Send(applicant.pid, 1, callback));
        Assert.Equal((Ok, 2), (taken.resultCode, taken.guild.member_num));
        Assert.Equal(Ok, Appoint(applicant.pid, GUILD_ROLE.SUB_MASTER).resultCode);
        // The answered application is still an entry on the board and can be removed by its serial
        // code.
        Assert.Equal(RESULT_CODE.OK, Code<NetRemoveGuildBoard>((ask, callback) => ask.Send(applicant.serial_code, callback)));
        Restart();
        SignIn();
        Assert.Equal("Heron", User.PlayerData!.guild_name);
        Assert.Equal(GUILD_ROLE.MASTER, GuildHandler.Instance.GetMyGuildRole());
        Assert.Equal((int)GUILD_ROLE.SUB_MASTER, GuildHandler.Instance.FindGuildPlayer(applicant.pid)!.guild_role);
        // A master cannot leave while another member is there. As the only member he can, as the
        // test about attendance shows, and the guild then ends.
        Assert.Equal(RESULT_CODE.ERR_CANNOT_LEAVE_GUILD_MASTER, Code<NetLeaveGuild>((ask, callback) => ask.Send(callback)));
    }

    [Fact]
    public void Who_accepts_somebody_too_late_learns_why_and_nobody_was_seen_before_he_came()
    {
        Begin(Fee);
        Found("Heron");
        ServerTime.Ahead += TimeSpan.FromMinutes(2.1);
        var applicant = Assert.Single(Applications());
        var otters = Server.Act(() => Server.Guilds.Find("Otters")!);
        // The applicant joins another guild between his application and the answer, so accepting
        // him has to fail with the reason. The description is then checked for a last login that
        // is not earlier than the day he joined.
        var member = Server.Act(() => Server.Guilds.Join(otters, applicant.pid));
        Assert.Equal(RESULT_CODE.ERR_ALREADY_JOINED_GUILD, Code<NetAnswerApplicant>((ask, callback) => ask.Send(applicant.pid, 1, callback)));
        Assert.True(Server.Act(() => Server.Guilds.Describe(member, otters, Server.FindPlayer(User.Pid)!)).last_login_date >= member.Since);
    }

    [Fact]
    public void A_guild_that_was_founded_while_the_clock_was_ahead_is_found_today()
    {
        ServerTime.Ahead = TimeSpan.FromDays(400);
        Begin(Fee);
        Found("Heron");
        // The clock goes back to a time before the founding, so the age of the guild is negative.
        // An application must be there all the same, without the wait that a guild founded at the
        // present time has.
        ServerTime.Ahead = default;
        Assert.Single(Applications());
    }

    [Fact]
    public void A_free_guild_takes_everybody_at_once_and_others_answer_within_three_minutes()
    {
        Begin(0);
        var list = Ask<NetGetJoinableGuildList>((ask, callback) => ask.Send(10, callback)).guildList;
        Assert.All(list, static guild => Assert.True(guild.member_num < guild.member_max && guild.master_name.Length > 0));
        // A guild that asks for permission only notes the application: a second one is refused,
        // and the player still belongs to no guild.
        var careful = list.Find(static guild => guild.join_type == (int)GUILD_JOIN_TYPE.PERMISSION)!;
        Assert.Equal((int)GUILD_JOIN_RESULT.APPLIED, Join(careful.guild_id).joinResult);
        Assert.Equal((int)RESULT_CODE.ERR_ALREADY_APPLIED_TO_GUILD, Join(careful.guild_id).resultCode);
        Assert.Equal(0, User.PlayerData!.guild_id);
        ServerTime.Ahead += TimeSpan.FromMinutes(3);
        // The answer itself is not used. The request follows the jump in time, and the frames then
        // run until the client has heard that it was taken in.
        Ask<NetCountNewMails>((ask, callback) => ask.Send(callback));
        FramesUntil(() => User.PlayerData!.guild_id == careful.guild_id);

        Assert.Equal(RESULT_CODE.OK, Code<NetLeaveGuild>((ask, callback) => ask.Send(callback)));
        var free = list.Find(static guild => guild.join_type == (int)GUILD_JOIN_TYPE.FREE)!;
        // Applies to the careful guild again and then joins a free one at once. Joining ends the
        // open application: after leaving the free guild and another three minutes, the player
        // must still be without one.
        Join(careful.guild_id);
        Assert.Equal((int)GUILD_JOIN_RESULT.OK, Join(free.guild_id).joinResult);
        Assert.Equal(free.guild_id, Mine.guild_id);

        // Whom the player asked before no longer takes him.
        Ask<NetLeaveGuild>((ask, callback) => ask.Send(callback));
        ServerTime.Ahead += TimeSpan.FromMinutes(3);
        Ask<NetCountNewMails>((ask, callback) => ask.Send(callback));
        Assert.Equal(0, Mine.guild_id);
    }

    [Fact]
    public void Who_is_sent_away_hears_it_and_nobody_acts_without_the_right()
    {
        Begin(Fee);
        Found("Heron", GUILD_JOIN_TYPE.FREE);
        using var guest = new Visitor(Port, "Gast");
        guest.Ask("joinGuild", new JsonObject { ["guildId"] = Mine.guild_id });
        // An ordinary member may neither send the master away, nor change the guild, nor remove
        // what somebody else has written.
        Assert.Equal(RESULT_CODE.ERR_NO_PERMISSION_TO_GUILD, Code(guest.Ask("banGuildPlayer", new JsonObject { ["targetPid"] = User.Pid })));
        Assert.Equal(RESULT_CODE.ERR_NO_PERMISSION_TO_GUILD, Code(guest.Ask("updateGuildInfo", new JsonObject { ["mark"] = 2 })));
        var said = Ask<NetAddGuildBoard>((ask, callback) => ask.Send((int)GUILD_BOARD_TYPE.TEXT_MESSAGE, 0, "Hello!", 0, 0, callback)).guildBoardData;
        Assert.Equal(RESULT_CODE.ERR_NO_PERMISSION_TO_BOARD, Code(guest.Ask("removeGuildBoard", new JsonObject { ["serial_code"] = said.serial_code })));
        // Somebody outside the guild cannot get a role, and the master cannot take his own away by
        // appointing himself to none.
        Assert.Equal((int)RESULT_CODE.ERR_NOT_FOUND_GUILD_PLAYER, Appoint(Companions.PidOf(0), GUILD_ROLE.SUB_MASTER).resultCode);
        Assert.Equal((int)RESULT_CODE.ERR_NO_PERMISSION_TO_GUILD, Appoint(User.Pid, GUILD_ROLE.NONE).resultCode);

        Assert.Equal(RESULT_CODE.OK, Code<NetBanGuildPlayer>((ask, callback) => ask.Send(guest.Pid, callback)));
        guest.Hear("banResultFromGuild");
        // The guest learns of it in three ways: by a message at once, by the account on the
        // server, and by a mail that names the guild.
        Assert.Equal(0, Server.Act(() => Server.FindPlayer(guest.Pid)!.Player.guild_id));
        Assert.Contains("Heron", guest.Ask("listMail", [])["mails"]!.ToJsonString());
    }

    [Fact]
    public void Only_the_master_hands_the_guild_on_and_then_it_is_the_others()
    {
        Begin(Fee);
        Found("Heron", GUILD_JOIN_TYPE.FREE);
        using Visitor deputy = new(Port, "Deputy"), heir = new(Port, "Heir");
        foreach (var guest in (Visitor[])[deputy, heir])
            guest.Ask("joinGuild", new JsonObject { ["guildId"] = Mine.guild_id });
        Assert.Equal(Ok, Appoint(deputy.Pid, GUILD_ROLE.SUB_MASTER).resultCode);
        // The deputy tries it for the heir and for himself; neither may make a new master.
        foreach (var pid in (long[])[heir.Pid, deputy.Pid])
        {
            Assert.Equal(RESULT_CODE.ERR_NO_PERMISSION_TO_GUILD, Code(deputy.Ask(
                "appointGuildRole", new JsonObject { ["targetPid"] = pid, ["targetRole"] = (int)GUILD_ROLE.MASTER })));
        }
        Assert.Equal(RESULT_CODE.ERR_NO_PERMISSION_TO_GUILD, Code(deputy.Ask("banGuildPlayer", new JsonObject { ["targetPid"] = User.Pid })));

        Assert.Equal(Ok, Appoint(heir.Pid, GUILD_ROLE.MASTER).resultCode);
        // Handing the guild on leaves the old master as a deputy, so there is one master before
        // and after.
        Assert.Equal([GUILD_ROLE.SUB_MASTER, GUILD_ROLE.SUB_MASTER, GUILD_ROLE.MASTER], Server.Act(() =>
            ((long[])[User.Pid, deputy.Pid, heir.Pid]).Select(pid => Server.Guilds.FindMember(pid)!.Role)));
    }

    [Fact]
    public void A_member_hears_of_a_new_role_and_sees_other_guilds_as_soon_as_it_is_sent_away()
    {
        Begin(0);
        using var master = new Visitor(Port, "Meister");
        Server.Act(() => Server.Guilds.Found(new NetGuildData { name = "Heron", mark = 1 }, Server.FindPlayer(master.Pid)!));
        EnterMainScene();
        var hub = Open<UiGuildBasePopupWindow>();
        FramesUntil(() => hub.Owner.GetAllBelow<UiGuildListSlot>().Count > 1);
        hub.Quit();
        // Opening again without a frame in between means that the first list may still be on its
        // way. The window must show its slots all the same.
        hub.Open();   // at once
        FramesUntil(() => hub.Owner.GetAllBelow<UiGuildListSlot>().Exists(static slot => slot.Owner.ActiveInHierarchy));
        hub.Owner.GetAllBelow<UiGuildListSlot>().Find(static slot => slot.Owner.ActiveInHierarchy)!.OnClickSlotButton();
        Assert.NotEqual(0, hub.SelectedGuildId);
        Join(Server.Act(() => Server.Guilds.Find("Heron")!.Id));
        // Join changes only the server here, so the client is told of the guild by hand before the
        // window is refreshed. Two slots are then expected, one for the master and one for the
        // player.
        User.SetGuildID(Mine.guild_id, "Heron", 1);
        hub.RefreshWindow();
        FramesUntil(() => hub.Owner.GetAllBelow<UiGuildUserSlot>().Count == 2);
        Frames(90);

        master.Ask("appointGuildRole", new JsonObject { ["targetPid"] = User.Pid, ["targetRole"] = (int)GUILD_ROLE.SUB_MASTER });
        // The appointment happened on another connection. The client asks for the board, and then
        // has to find itself with the right to answer applicants.
        ChattingManager.OnRequestGuildBoard();
        FramesUntil(static () => GuildHandler.Instance.IsHavePermission(GUILD_PERMISSION.ANSWER_APPLICANT));

        master.Ask("banGuildPlayer", new JsonObject { ["targetPid"] = User.Pid });
        // Being sent away must reach both the player's data and the open window, which goes back
        // from the members to the list of guilds.
        FramesUntil(() => !UserUtil.IsJoinGuild() && hub.Owner.GetAllBelow<UiGuildListSlot>().Count > 1);
        Assert.False(GuildHandler.Instance.IsJoined());
    }

    [Fact]
    public void The_boss_rests_before_midnight_and_is_another_one_afterwards()
    {
        Begin(0, tickets: 2);
        Join(Server.Act(() => Server.Guilds.Find("Otters")!.Id));
        User.SetGuildID(Mine.guild_id, "Otters", 4);
        SetTime(new TimeSpan(23, 29, 50));
        EnterMainScene();
        // The boss changes with the day of the week: Sunday has stage 51001, Saturday 51007. The
        // number is kept, so that after midnight it names yesterday's boss.
        var stage = 51001 + (int)Server.Now.DayOfWeek;
        Assert.Equal(Ok, Fight("999999999", stage).resultCode);
        var window = Open<UiGuildBossPopupWindow>();
        FramesUntil(window.IsNormalState);
        FramesUntil(CanFight);
        // From half past eleven no new fight begins, and the window, the sign on the button and
        // the server must agree on it. A fight already begun has five minutes more: its result
        // passes at 23:34:50 and is refused at 23:35:01.
        SetTime(new TimeSpan(23, 30, 1));
        FramesUntil(() => !window.IsNormalState());
        Assert.False(CanFight());
        Assert.Equal((int)RESULT_CODE.ERR_NOT_ON_SCHEDULE, Sweep(1).resultCode);
        // Who began before may end the fight.
        SetTime(new TimeSpan(23, 34, 50));
        Assert.Equal(Ok, Fight("999999999", stage).resultCode);
        SetTime(new TimeSpan(23, 35, 1));
        Assert.Equal((int)RESULT_CODE.ERR_NOT_ON_SCHEDULE, Fight("999999999", stage).resultCode);
        // One day and one second after the start of the present day, so one second past midnight.
        // Yesterday's stage is gone, and sweeping is refused because nothing has been fought today
        // that it could repeat.
        SetTime(new TimeSpan(1, 0, 0, 1));
        FramesUntil(window.IsNormalState);
        FramesUntil(CanFight);
        Assert.Equal((int)RESULT_CODE.ERR_NOT_EXIST_STAGE, Fight("1", stage).resultCode);
        Assert.Equal((int)RESULT_CODE.ERR_INVALID_PARAMETER, Sweep(1).resultCode);
        // A computer that slept through the next midnight asks before it has a connection again.
        NetManager.Instance.Disconnect();
        SetTime(new TimeSpan(1, 0, 0, 1));
        FramesUntil(() => !window.IsNormalState());
        SignIn();
        FramesUntil(window.IsNormalState);

        static bool CanFight() => NotificationManager.Instance.IsOn(UI_NOTIFICATION_TYPE.BUTTON_GUILD_BOSS_START);
    }

    /// <summary>The connection is lost in the evening, and comes back after one night or two.</summary>
    [Theory]
    [InlineData(1, RESULT_CODE.OK)]
    [InlineData(2, RESULT_CODE.ERR_TIME_EXPIRED)]
    public void A_fight_of_the_evening_counts_for_its_day_when_the_server_hears_of_it_in_the_morning(int nights, RESULT_CODE expected)
    {
        const string Damage = "999999999";
        Begin(0, tickets: 5);
        Join(Server.Act(() => Server.Guilds.Find("Otters")!.Id));
        SetTime(new TimeSpan(23, 10, 0));
        var evening = Server.Now.Date;
        var stage = 51001 + (int)Server.Now.DayOfWeek;
        // Cut off before the result is sent, so it has to wait in the client until the connection
        // returns.
        NetManager.Instance.Disconnect();
        (RESULT_CODE Code, bool HasGains)? heard = null;
        OnlineManager.Instance.SendClearStageGuild(
            Damage, stage, answer => heard = ((RESULT_CODE)answer.resultCode, answer.rewardList.Count > 0));
        // From 23:10 one day less fourteen hours leads to 9:10 the next morning, two days to 9:10
        // the morning after that.
        ServerTime.Ahead += TimeSpan.FromDays(nights) - TimeSpan.FromHours(14);
        SignIn();
        FramesUntil(() => heard is not null);
        var isCounted = expected == RESULT_CODE.OK;
        Assert.Equal((expected, isCounted), heard);
        // The score is filed under the evening on which it was won, not under the day it was
        // heard. After two nights it is refused and nothing is filed.
        Assert.Equal(isCounted ? Damage : null, Server.Act(() => Server.Store.FindScore($"guild_boss_{evening:yyyyMMdd}", User.Pid))?.ToString());
        // Today's record stays at 0 in both cases, and a mail with a reward comes only for the
        // fight that counted.
        Assert.Equal(("0", isCounted), (GetRecord().high_score, CountBossMails() > 0));

        // Its rewards have come: another fight of that day would bring them once more.
        using var visitor = new Visitor(Port, User.Uid, ConfigUtil.GetPw(GameOptionUtil.ServerType), User.Pid);
        Assert.Equal(RESULT_CODE.ERR_TIME_EXPIRED, Code(visitor.Ask("clearStageGuild", new()
        {
            ["damage"] = Damage,
            ["stageIdx"] = stage,
            [NetManager.WonKey] = NetJson.ToText(evening.AddHours(23)),
        })));
    }

    [Fact]
    public void Everybody_attends_once_a_day_whatever_guild_it_is()
    {
        Begin(Fee);
        var guild = Found("Heron").guildId;
        Assert.Equal(RESULT_CODE.OK, Code<NetRewardGuildAttendance>((ask, callback) => ask.Send(callback)));
        // The fee has used up the diamonds, so the 20 are what attendance brings the player, and
        // the 100 are the guild's experience.
        Assert.Equal((20, 100), (Mine.diamond, Server.Act(() => Server.Guilds.Find(guild)!.Data.exp)));
        Ask<NetLeaveGuild>((ask, callback) => ask.Send(callback));
        Assert.Null(Server.Act(() => Server.Guilds.Find("Heron")));       // nobody is left in it
        Join(Server.Act(() => Server.Guilds.Find("Otters")!.Id));
        // Attendance is noted with the player and not with the guild, so leaving and joining
        // another on the same day does not pay again.
        Assert.Equal(RESULT_CODE.ERR_ALREADY_RECEIVED_REWARD, Code<NetRewardGuildAttendance>((ask, callback) => ask.Send(callback)));
    }

    [Fact]
    public void A_fight_against_the_boss_takes_a_ticket_and_sweeping_repeats_its_grade()
    {
        Begin(0, tickets: 4);
        Join(Server.Act(() => Server.Guilds.Find("Otters")!.Id));
        var stage = 51001 + (int)Server.Now.DayOfWeek;
        // A wrong stage, no damage and a sweep before any fight are refused. None of them may cost
        // a ticket, which the count of the tickets below confirms.
        Assert.Equal((int)RESULT_CODE.ERR_NOT_EXIST_STAGE, Fight("20000", stage == 51001 ? 51002 : 51001).resultCode);
        Assert.Equal((int)RESULT_CODE.ERR_INVALID_GUILD_BOSS_DAMAGE, Fight("0", stage).resultCode);
        Assert.Equal((int)RESULT_CODE.ERR_INVALID_PARAMETER, Sweep(1).resultCode);

        // The threshold itself is not enough for the grade, but for the ladder.
        var threshold = long.Parse(Server.Tables.GuildBossJoinRewardTableData.Infos[0].require_score);
        Assert.Empty(Fight($"{threshold}", stage).rewardList);
        var first = Fight($"{threshold + 1}", stage);
        // Both fights have taken a ticket, also the one without a reward, so 2 of 4 are left.
        Assert.Equal(($"{threshold + 1}", 2L), (first.resultScore, Tickets));
        Assert.NotEmpty(first.rewardList);
        Assert.Equal((int)RESULT_CODE.ERR_INVALID_PARAMETER, Sweep(0).resultCode);
        // Three sweeps would need three tickets. The refusal must leave both in place, because the
        // next sweep spends exactly these two.
        Assert.Equal((int)RESULT_CODE.ERR_NOT_ENOUGH_STAGE_TICKET_COST, Sweep(3).resultCode);
        var swept = Sweep(2);
        Assert.Equal((2, 0L), (swept.sweepCount, Tickets));
        // Sweeping twice gives the rewards of the best fight twice in a single answer, with each
        // amount doubled.
        Assert.Equal(
            first.rewardList.ConvertAll(static gain => 2 * int.Parse(gain.amount)), swept.rewardList.ConvertAll(static gain => int.Parse(gain.amount)));
        Assert.Equal((int)RESULT_CODE.ERR_NOT_ENOUGH_STAGE_TICKET_COST, Fight("20000", stage).resultCode);
        Assert.Equal(Ok, Claim().resultCode);
        Assert.Equal((int)RESULT_CODE.ERR_ALREADY_RECEIVED_REWARD, Claim().resultCode);

        var board = Ask<NetGetGuildRankList>((ask, callback) => ask.Send(1, (int)GUILD_RANK_TYPE.BOSS, callback));
        Assert.Equal(10, board.rankList.Count);
        Assert.Equal((board.ownGuildInfo.guild_id, "Otters"), (board.ownRankInfo.guild_id, board.ownGuildInfo.name));

        ServerTime.Ahead += TimeSpan.FromDays(1);
        Assert.Equal(1, CountBossMails());
        Assert.Equal("0", GetRecord().high_score);
        // Counted again because reading the list of mails must not pay the reward a second time.
        Assert.Equal(1, CountBossMails());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Yesterdays_place_at_the_boss_stays_whoever_goes_today(bool isFightHeardAfterwards)
    {
        const string Best = "999999999";
        Begin(Fee, tickets: 1);
        var guild = Found("Heron", GUILD_JOIN_TYPE.FREE).guildId;
        using var strongest = new Visitor(Port, "Bob");
        strongest.Ask("joinGuild", new JsonObject { ["guildId"] = guild });
        Change(strongest.Pid, player => new Ledger(player).SetMastery(MASTERY_TYPE.STAT, 1, Strong));
        var stage = 51001 + (int)Server.Now.DayOfWeek;
        // Taken before the clock moves. Sent along with a fight, it assigns the result to the day
        // on which it was won, even if the server hears of it the next day.
        var won = NetJson.ToText(Server.Now);
        Fight("20000", stage);
        if (!isFightHeardAfterwards)
            FightBest();

        ServerTime.Ahead += TimeSpan.FromDays(1);
        // The strongest member goes after the day has ended. His score must still count for the
        // guild's first place, in his own mail and in that of the player who stays, whether it was
        // heard before or after he left.
        Assert.Equal(RESULT_CODE.OK, Code(strongest.Ask("leaveGuild", [])));
        if (isFightHeardAfterwards)
            FightBest();
        Assert.Contains("1", BossMails());
        Assert.Contains("1", strongest.Ask("listMail", [])["mails"]!.AsArray()
            .Where(static mail => (int)mail!["mail_type"]! == (int)MAIL_TYPE.GUILD_BOSS_REWARD).Select(static mail => (string)mail!["message"]!));

        void FightBest() => Assert.Equal(RESULT_CODE.OK, Code(strongest.Ask(
            "clearStageGuild", new JsonObject { ["damage"] = Best, ["stageIdx"] = stage, [NetManager.WonKey] = won })));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_has_fought_the_boss_reads_at_noon_what_it_costs_to_leave(bool hasFought)
    {
        Begin(0, tickets: 1);
        Join(Server.Act(() => Server.Guilds.Find("Otters")!.Id));
        if (hasFought)
            Fight("20000", 51001 + (int)Server.Now.DayOfWeek);
        SignIn();
        EnterMainScene();
        var hub = Open<UiGuildBasePopupWindow>();
        // The button is pressed again in each round until a message opens, so the test need not
        // know when the window is ready for it.
        FramesUntil(() =>
        {
            hub.OnClickLeaveButton();
            return UiMessagePopupWindow.IsOpened;
        });
        UiMessagePopupWindow.Instance!.OnClickOk();
        // After a fight the first confirmation leads to a second message, which tells what leaving
        // costs. Without a fight one confirmation is enough.
        if (hasFought)
        {
            Assert.Equal(StringId.STRING_ID_10455, UiMessagePopupWindow.Instance.Message);
            UiMessagePopupWindow.Instance.OnClickOk();
        }
        FramesUntil(static () => !UserUtil.IsJoinGuild());
    }

    [Fact]
    public void Who_comes_back_after_months_is_paid_for_the_last_fight_and_no_other_day_is_kept()
    {
        Begin(Fee, tickets: 1);
        Found("Heron");
        var days = new List<DateTime> { Server.Now.Date };
        Fight("999999999", 51001 + (int)Server.Now.DayOfWeek);
        NetManager.Instance.Disconnect();
        for (var month = 0; month < 3; month++)
        {
            ServerTime.Ahead += TimeSpan.FromDays(30);
            days.Add(Server.Now.Date);
            // A score is noted on three later days, 30 days apart, while the player is away. This
            // gives the server occasion to tidy up old days.
            Server.Act(() => Server.Guilds.NoteBossScore(User.Pid, 1, Server.Now.Date));
        }
        // The first day is kept because its fight has not been paid yet, the second is gone, and
        // the last two are still there. After signing in the player is paid, and a day later only
        // the latest remains.
        Assert.Equal([1, 0, 1, 1], days.ConvertAll(CountScores));   // whoever fought on the last day may still tell of it
        SignIn();
        Assert.Contains("1", BossMails());
        ServerTime.Ahead += TimeSpan.FromDays(1);
        Assert.Equal([0, 0, 0, 1], days.ConvertAll(CountScores));

        int CountScores(DateTime day) => Server.Act(() => Server.Store.CountScores($"guild_boss_{day:yyyyMMdd}"));
    }

    [Fact]
    public void Who_claims_early_gets_the_rest_after_a_better_fight_and_by_mail_what_was_never_claimed()
    {
        Begin(0, tickets: 3);
        Join(Server.Act(() => Server.Guilds.Find("Otters")!.Id));
        var stage = 51001 + (int)Server.Now.DayOfWeek;
        var ladder = Server.Tables.GuildBossRewardTableData.Infos;
        var sum = 0L;
        foreach (var step in ladder[..2])
        {
            Fight(step.require_battle_point, stage);
            sum += long.Parse(Assert.Single(Claim().rewardList).amount);
            Assert.Equal((int)RESULT_CODE.ERR_ALREADY_RECEIVED_REWARD, Claim().resultCode);
        }
        // The steps of the ladder are sums and not additions: a claim pays what the reached step
        // offers less what was already claimed. With steps of, say, 10 and 25 the two claims would
        // bring 10 and 15.
        Assert.Equal(ladder[1].reward_list[0].Amount, sum);
        Assert.Equal(Server.Now.Date, GetRecord().join_reward_date.Date);
        Fight(ladder[2].require_battle_point, stage);
        // A better fight opens the claim again by moving the date of the last one away from today.
        // This is how the client can tell that something is left to fetch.
        Assert.NotEqual(Server.Now.Date, GetRecord().join_reward_date.Date);

        ServerTime.Ahead += TimeSpan.FromDays(1);
        // An empty message marks the payment for the player's own score. Single also makes sure
        // that it comes once, with the third step's amount less what the two claims have paid.
        var mail = Ask<NetListMail>(static (ask, callback) => ask.Send(callback)).mails
            .Single(static mail => mail is { mail_type: (int)MAIL_TYPE.GUILD_BOSS_REWARD, message: "" });
        Assert.Equal((ladder[2].reward_list[0].Index, ladder[2].reward_list[0].Amount - sum), (mail.reward_idx, (long)mail.reward_amount));
    }

    [Fact]
    public void The_ladder_of_the_boss_marks_the_steps_that_were_reached()
    {
        const int Reached = 2;
        Begin(0, tickets: 1);
        Join(Server.Act(() => Server.Guilds.Find("Otters")!.Id));
        // Hits exactly the value of the second step. Here the threshold itself is enough, so two
        // slots must be marked, which shows in their first child being active.
        Fight(Server.Tables.GuildBossRewardTableData.Infos[Reached - 1].require_battle_point, 51001 + (int)Server.Now.DayOfWeek);
        SignIn();
        EnterMainScene();
        var boss = Open<UiGuildBossPopupWindow>();
        FramesUntil(boss.IsNormalState);
        boss.OnClickState();
        Assert.Equal(Reached, boss.Owner.GetAllBelow<UiBossDamageMeterSlot>().Count(static step => step.Owner.Children[0].ActiveInHierarchy));
    }

    [Fact]
    public void The_others_hit_the_boss_about_as_hard_as_who_is_as_strong()
    {
        Begin(0);
        var otters = Server.Act(() => Server.Guilds.Find("Otters")!);
        Join(otters.Id);
        ServerTime.Ahead += TimeSpan.FromDays(1);
        var (power, others) = Server.Act(() =>
        {
            var me = Server.FindPlayer(User.Pid)!;
            // The player is left out, as he has not fought. The scores come as text and are parsed
            // as BigInteger, since they may outgrow a long.
            return (ArenaOpponents.PowerOf(me), Server.Guilds.MembersOf(otters).Where(member => member.Pid != me.Pid)
                .Select(member => BigInteger.Parse(Server.Guilds.Describe(member, Server.Guilds.Find(otters.Id)!, me).score_guild_boss)).ToList());
        });
        // The best of the others has a score of 150 to 300 times the player's attack. A change in
        // how they are described shows here before it makes the ladder pointless.
        Assert.InRange((double)others.Max() / (double)power, 150, 300);
    }

    /// <summary>
    /// The first three places count as themselves. Behind them the place becomes a share of all
    /// guilds, rounded up: 4 of 11 is 36.4 and gives 37. It never falls below 4, so 4 of 400, which
    /// would be 1, does not pass for the first place.
    /// </summary>
    [Theory]
    [InlineData(1, 11, 1)]
    [InlineData(4, 11, 37)]
    [InlineData(4, 400, 4)]
    [InlineData(11, 11, 100)]
    public void Places_behind_the_third_count_in_hundredths(int rank, int guilds, int expected) =>
        Assert.Equal(expected, GuildUtil.GetRankStep(rank, guilds));

    [Fact]
    public void Members_talk_on_the_board_and_answer_who_greets_them()
    {
        Begin(0);
        Join(Server.Act(() => Server.Guilds.Find("Otters")!.Id));
        ServerTime.Ahead += TimeSpan.FromHours(3);
        var said = OthersSay();
        Assert.InRange(said.Count, 4, 7);
        Assert.All(said, line => Assert.Contains(line, TextsOf(TALK_TYPE.GUILD)));
        // Asked a second time at the same hour the board must say the same, so the lines cannot be
        // drawn anew at each request.
        Assert.Equal(said, OthersSay());

        for (var i = 0; i < 10; i++)
        {
            Ask<NetAddGuildBoard>((ask, callback) => ask.Send((int)GUILD_BOARD_TYPE.TEXT_MESSAGE, 0, "Hello!", 0, 0, callback));
            // Twenty seconds between the greetings keep them from being denied, as messages sent
            // at one moment are. Ten of them give the others enough occasions to answer with a
            // line of welcome.
            ServerTime.Ahead += TimeSpan.FromSeconds(20);
        }
        Assert.Contains(OthersSay(), line => TextsOf(TALK_TYPE.WELCOME).Contains(line));
    }

    [Fact]
    public void What_the_guild_has_heard_does_not_come_back_with_a_lost_connection()
    {
        const string Line = "Hello! ";
        Begin(Fee);
        Found("Heron");
        ChattingManager.Instance.NoteSaid("refused");
        ChattingManager.Instance.NoteSaid(Line);
        OnlineManager.Instance.SendAddGuildBoard(Line, GUILD_BOARD_TYPE.TEXT_MESSAGE);
        // Waits until the server has answered before the connection is cut. From then on neither
        // this line nor the one noted before it counts as lost, so nothing is left to take back.
        FramesUntil(static () => NetManager.Instance.WaitingCount == 0);
        NetManager.Instance.Disconnect();
        Assert.Equal("", ChattingManager.Instance.TakeLostWords());
    }

    [Fact]
    public void Made_up_guilds_grow_by_the_attendance_of_their_members()
    {
        const int Days = 7, Members = 22, ExpOfEach = 100;
        Begin(0);
        var before = Experience();
        ServerTime.Ahead += TimeSpan.FromDays(Days);
        // The experience gained divided by 100 is the number of attendances. Seven days with 22
        // members allow 154 at most, and at least half of them, 77, must have come.
        Assert.InRange((Experience() - before) / ExpOfEach, Days * Members / 2, Days * Members);

        long Experience() => Server.Act(() => Server.Guilds.Find("Otters")!.Data.exp);
    }

    /// <summary>Somebody strong leads them on, leaves, and for months nobody looks.</summary>
    [Fact]
    public void Made_up_members_never_get_weaker()
    {
        // The ticket is not meant for a fight: Begin gives the strong attack only to a player with
        // tickets, and that strength is what pulls the others up.
        Begin(0, tickets: 1);
        var guild = Server.Act(() => Server.Guilds.Find("Saplings")!.Id);
        var member = Server.Act(() => Companions.NumberOf(Server.Store.GuildMembersOf(guild)[0].Pid)!.Value);
        var beginner = Progress();
        Join(guild);
        ServerTime.Ahead += TimeSpan.FromDays(1);
        var led = Progress();
        Assert.True(led.Power > beginner.Power * 10);
        Ask<NetLeaveGuild>((ask, callback) => ask.Send(callback));
        ServerTime.Ahead += TimeSpan.FromDays(100);
        // Equal and not merely as high: what the member gained under the strong player stays
        // through a hundred days in which nobody asked.
        Assert.Equal(led, Progress());

        (int Level, BigInteger Power) Progress() => Server.Act(() => Server.Guilds.ProgressOf(member));
    }

    private NetGuildBossRecordData GetRecord() =>
        Ask<NetGetTodayGuildBossRecord>(static (ask, callback) => ask.Send(callback)).guildBossRecord!;

    private int CountBossMails() => BossMails().Count;

    /// <summary>What they say: the guild's place, or nothing where the player's own score is paid.</summary>
    private List<string> BossMails() => Ask<NetListMail>(static (ask, callback) => ask.Send(callback)).mails
        .FindAll(static mail => mail.mail_type == (int)MAIL_TYPE.GUILD_BOSS_REWARD).ConvertAll(static mail => mail.message);

    /// <summary>
    /// The English texts that made-up members may say on an occasion, taken from the tables, so the
    /// tests hold when the wording changes.
    /// </summary>
    private List<string> TextsOf(TALK_TYPE type) => Server.Tables.TalkTableData.Infos.FindAll(row => row.type == type)
        .ConvertAll(row => Server.Tables.StringTableData.FindData(row.text_idx)!.ToText(LANGUAGE_TYPE.EN));

    /// <summary>
    /// Looks at the latest 20 entries and leaves out applications and the player's own words. The
    /// message of an entry is itself JSON, with the spoken text under its own key.
    /// </summary>
    private List<string> OthersSay() =>
    [
        .. Ask<NetGetGuildBoardList>(static (ask, callback) => ask.Send("0", 20, callback)).guildBoardList
            .Where(static entry => entry.type == (int)GUILD_BOARD_TYPE.TEXT_MESSAGE && entry.pid != User.Pid)
            .Select(static entry => (string)JsonNode.Parse(entry.message)!["message"]!),
    ];

    /// <summary>On a Saturday, when no guild is at war, and at noon, far from the hour in which the boss rests.</summary>
    private void Begin(int diamonds, int tickets = 0)
    {
        PublishTables();
        // This is six and a half to thirteen and a half days after the present, so the clock goes
        // forward. It is set before signing in, so that the account begins on the chosen day.
        ServerTime.Ahead = Server.Now.StartOfWeek().AddDays(13).AddHours(12) - Server.Now;
        SignIn();
        Change(player =>
        {
            player.Player.diamond = diamonds;
            // Both kinds of diamonds are set, so that the total is exactly what the test asked
            // for.
            player.Player.diamond_paid = 0;
            player.Change("player");
            // Takes away what the account already holds and then adds the wanted number, so a test
            // can count its tickets exactly.
            var owned = (int)(player.FindBag(BAG_TYPE.TOKEN, BossTicket)?.amount ?? 0);
            new Ledger(player).TryPay(new Cost(REWARD_TYPE.TOKEN, BossTicket, amount: owned));
            new Ledger(player).Add([new Reward(REWARD_TYPE.TOKEN, BossTicket, tickets)]);
            if (tickets > 0)
                new Ledger(player).SetMastery(MASTERY_TYPE.STAT, 1, Strong);
        });
    }

    /// <summary>Of the present day, on both sides.</summary>
    private void SetTime(TimeSpan time)
    {
        // Moves the clock by the difference, forwards or back. A time of one day or more leads
        // into a later day: one day and one second is just past the next midnight. The client's
        // clock follows, because its windows decide by it whether the boss rests.
        ServerTime.Ahead += Server.Now.Date + time - Server.Now;
        TimeManager.Instance.SetServerTime(Server.Now);
    }

    private NetCreateGuild Found(string name, GUILD_JOIN_TYPE type = GUILD_JOIN_TYPE.PERMISSION, string greeting = "") =>
        Ask<NetCreateGuild>((ask, callback) => ask.Send(name, 1, (int)type, greeting, callback));

    /// <summary>
    /// Only the server's answer is returned. A test that needs the client to know its new guild
    /// signs in or calls SetGuildID afterwards.
    /// </summary>
    private NetJoinGuild Join(long guildId) => Ask<NetJoinGuild>((ask, callback) => ask.Send(guildId, 0, 0, "1", 0, 0, callback));

    private NetAppointGuildRole Appoint(long pid, GUILD_ROLE role) => Ask<NetAppointGuildRole>((ask, callback) => ask.Send(pid, (int)role, callback));

    private List<NetGuildBoardData> Applications() => Ask<NetGetGuildBoardListByType>((ask, callback) =>
        ask.Send("0", 20, (int)GUILD_BOARD_TYPE.JOIN_APPLICATION, callback)).guildBoardList;

    /// <summary>
    /// Sends the result directly and waits for the answer, so it needs a connection. The test of a
    /// lost one goes through OnlineManager instead, where the result can wait.
    /// </summary>
    private NetClearStageGuild Fight(string damage, int stage) => Ask<NetClearStageGuild>((ask, callback) => ask.Send(damage, stage, callback));

    private NetClearStageGuildSweep Sweep(int count) => Ask<NetClearStageGuildSweep>((ask, callback) => ask.Send(count, callback));

    private NetGetGuildBossJoinReward Claim() => Ask<NetGetGuildBossJoinReward>((ask, callback) => ask.Send(callback));
}
