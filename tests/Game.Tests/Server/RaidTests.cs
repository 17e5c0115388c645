/*
 * Plays raids, town, arena, shared dungeon and ranking boards against the small server, either
 * through the real client or through Visitors that send and hear raw messages. A raid goes from
 * room to ready, countdown, prepare, start, fight, finish and reward, and messages sent out of
 * that order do not count. Time on the server moves with ServerTime.Ahead, so a message must have
 * arrived before the clock is pushed on. OpenRoom, GoOnRaid and BeginRaid bring a test to a given
 * step. The client's log is gathered in told, which lets tests wait for notifications that leave
 * no other trace.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>The small server brings players together.</summary>
public sealed class RaidTests : NetTest
{
    private const int Raid = 1;
    private const int Boss = 35001;

    /// <summary>
    /// Messages of the log, without repeats: a count over this set is a count of different lines.
    /// </summary>
    private readonly HashSet<string> told = [];

    public RaidTests()
    {
        Log.Received += Note;
        // The numbers below rest on these rows: the boss has 1000 hit points and stands still, a
        // hero strikes with 100, and raid 1 pays 700 gold. Raid 2 asks for level 99. Arena and
        // shared dungeon cost one ticket per entry, and a day brings one of each.
        PublishTables(
        ("Stage", Rows("idx|prev_stage_idx|next_stage_idx|stage_type|stage_group_idx|rank_score", "10001|0|0|MAIN|1|60")),
        ("Raid", Rows("idx|required_level|reward_list|limit_time_sec|bg_name", $"{Raid}|1|[GOLD,700]|180|none", "2|99|[GOLD,1]|180|none")),
        ("Hero", Rows("idx", "10000", "1", "2", "3", "4", "5")),
        ("Actor", Rows(
            [
                "idx|actor_type|prefab|status_idx|collider_radius|scale_ratio|is_move|is_turn|is_battle_target|attack_skills",
                $"{Boss}|BOSS|beast|{Boss}|45|10000|YES|YES|YES|[1]",
                .. ((int[])[10000, 1, 2, 3, 4, 5]).Select(static hero => $"{hero}|HERO|knight|1|40|10000|YES|YES|YES|[1]"),
            ])),
        ("ActorStatus", Rows(
            "idx|stat_0|stat_1|stat_2|stat_3|stat_4|stat_5|stat_6",
            "1|[ATK,100]|[ATK_RATIO,10000]|[MAX_HP,1000000]|[MAX_HP_RATIO,10000]|[DAMAGE_RATIO,10000]|[ACCURACY,10000]|[MOVE_SPEED,2000]",
            $"{Boss}|[ATK,1]|[ATK_RATIO,10000]|[MAX_HP,1000]|[MAX_HP_RATIO,10000]|[DAMAGE_RATIO,10000]|[ACCURACY,10000]|[MOVE_SPEED,0]")),
        ("StageTicket", Rows("ticket_group_idx|daily_reward|daily_reward_limit", "20013|[TOKEN,20013,1]|1", "2000001|[TOKEN,2000001,1]|1")),
        ("ArenaBattleCost", Rows("idx|cost_list", "1|[TOKEN,20013,1]")),
        ("CoopDungeon", Rows("idx|enter_cost|limit_time_sec", "4|[TOKEN,2000001,1]|30")),
        ("Skill", Rows(
            "idx|target|apply_animation|animation|event_frame_ratio|active_target_max|active_target_range|active_type|active_effect_idx",
            "1|ENEMY|YES|attack|5000|1|300|ATTACK|[1]")),
        ("Effect", Rows("idx|effect_type|effect_param", "1|DAMAGE|[STAT,ATK,10000]")),
        ("String", Rows("idx|korean|english", "965103|{0}% left|{0}% left")));
    }

    private static UserManager User => UserManager.Instance;

    private static OnlineManager Online => OnlineManager.Instance;

    /// <summary>
    /// The log event, the game type and GM are static and would reach into the next test. Note
    /// stays subscribed until the base class has shut down.
    /// </summary>
    public override void Dispose()
    {
        base.Dispose();
        Log.Received -= Note;
        UiBattleWindow.CreateGameType = GAME_TYPE.BATTLE;
        GM.Clear();
    }

    [Fact]
    public void A_lone_player_finds_company_for_a_raid_and_is_paid_for_it()
    {
        SignIn();
        EntityRaidWorld.playerInfoList = [];
        // A new player is below level 99, so this room is refused and the next request must still
        // succeed.
        Online.SendCreateRaidRoom(2, "Too hard", "");
        Online.SendCreateRaidRoom(Raid, "Come along", "");
        FramesUntil(() => User.RoomInfo is not null);
        Online.SendReadyRoomGame(1);
        Frames(5);
        // The countdown takes three seconds once everybody is ready. The frames before let the
        // ready message arrive, and four seconds then carry the server past the end.
        ServerTime.Ahead += TimeSpan.FromSeconds(4);
        FramesUntil(() => EntityRaidWorld.playerInfoList.Count == 4);
        // The server fills the room up to four fighters, and no two of them may start on the same
        // spot.
        Assert.Equal(4, EntityRaidWorld.playerInfoList.Select(player => (player.position_x, player.position_y)).Distinct().Count());
        var boss = Assert.Single(EntityRaidWorld.monsterInfoList);
        Assert.Equal(Boss, boss.attr_idx);

        Online.SendFinishPrepare();
        Online.SendNotifyDamage(boss.instanceId, 5000);             // it has not begun
        FramesUntil(() => told.Contains("raidRoomStart"));
        // With 900 dealt here, the companions must bring the missing 100. The second message names
        // number 99, which is not the boss, and must not end the raid.
        Online.SendNotifyDamage(boss.instanceId, 900);
        Online.SendNotifyDamage(99, 900);
        FramesUntil(() => User.PlayerData!.today_raid_count == 1);
        FramesUntil(() => User.Gold == 700);
        Assert.Null(User.RoomInfo);
        // The companions dealt their part, too.
        var standing = User.FindRankInfo(RANK_TYPE.RAID)!;
        // The boss's 1000 hit points are the least that a won raid can score. The limit of 4000
        // shows that the 5000 sent too early did not count.
        Assert.InRange(int.Parse(standing.score), 1000, 4000);
        // Wipes the client's own standing, so that the one compared below can come from the
        // server's board alone.
        User.ApplyRankInfo((int)RANK_TYPE.RAID, 0, "");
        Online.SendGetAtkRank(RANK_TYPE.RAID);
        FramesUntil(() => User.FindRankInfo(RANK_TYPE.RAID)!.rank == 1);
        Assert.Equal(standing, User.FindRankInfo(RANK_TYPE.RAID));   // the board remembers the raid
    }

    [Fact]
    public void A_raid_leads_from_the_room_over_the_battle_back_to_the_stage()
    {
        // The figures carry the prefab names that the Actor rows give to heroes and boss.
        using var figures = new FigureFolder("knight", "beast");
        GoOnRaid();
        Assert.Equal((4, 1), (GM.GetContexts().Player.Players.Count, GM.GetContexts().Monster.Monsters.Count));
        FramesUntil(UIManager.Instance.IsOpenedWindow<UiStageResultWindow>);
        Assert.Equal(1, User.PlayerData!.today_raid_count);
        // Two minutes pass without a press, after which the result window must have led back to
        // the stage by itself.
        Frames(120, 1);                                             // nobody is there to press anything
        FramesUntil(GM.IsWorld<EntityStageWorld>);
    }

    /// <summary>
    /// 863 dealt leaves 137 of 1000, 13.7 percent, shown as 14. 4 dealt leaves 99.6 percent, shown
    /// as 100.
    /// </summary>
    [Theory]
    [InlineData("863", 14)]     // of 1000 hit points
    [InlineData("4", 100)]
    public void A_lost_raid_tells_how_much_its_boss_had_left(string dealt, int percent)
    {
        using var figures = new FigureFolder("knight", "beast");
        GoOnRaid();
        LocalizeManager.Instance.SetLoadedBundle();
        GM.GetWorld<EntityRaidWorld>()!.EndBattle(dealt, isWon: false);
        Assert.Contains($"{StringId.DAMAGE}: {dealt}\n{percent}% left", Texts(UIManager.Instance.FindOpenedWindow<UiStageResultWindow>()!.Owner));
    }

    [Fact]
    public void Whoever_loses_the_connection_in_a_room_reads_why_it_closes()
    {
        OpenRoom();
        NetManager.Instance.Disconnect();
        // The two waits also fix the order: first the message about the connection, then the one
        // that the room was left.
        FramesUntil(static () => UiSimpleMessagePopupWindow.Instance!.Message == BuiltInStringId.STRING_ID_25);
        FramesUntil(static () => UiSimpleMessagePopupWindow.Instance!.Message == StringId.ROOM_LEFT);
        Assert.False(UIManager.Instance.IsOpenedWindow<UiMultiplayRoomPopupWindow>());
    }

    [Fact]
    public void Players_of_a_room_hear_of_each_other()
    {
        using var ann = new Visitor(Port, "Ann");
        using var bob = new Visitor(Port, "Bob");
        var room = ann.Ask("createRaidRoom", new JsonObject { ["raidAttrIdx"] = Raid, ["title"] = "Ours", ["password"] = "12" });
        var door = new JsonObject { ["roomId"] = (string?)room["newRoomId"], ["password"] = "12" };
        Assert.Equal(ann.Pid, (long)bob.Ask("enterRaidRoom", door)["leaderPid"]!);
        Assert.Equal("Bob", (string?)ann.Hear("roomPlayerEnter")["playerData"]!["name"]);
        // Nothing answers this message. That it had no effect shows further down, where Ann still
        // gets the countdown and the field.
        bob.Tell("roomBan", new JsonObject { ["targetPid"] = ann.Pid });                    // only the leader may
        foreach (var player in (Visitor[])[ann, bob])
            player.Tell("readyRoomGame", new JsonObject { ["flag"] = 1 });
        Assert.Equal(3, (int)bob.Hear("raidRoomReadyTimeout")["timeoutSeconds"]!);
        ServerTime.Ahead += TimeSpan.FromSeconds(4);
        foreach (var player in (Visitor[])[ann, bob])
        {
            var field = player.Hear("raidRoomPrepare");
            // Nobody is taken for the boss.
            var fighters = field["playerInfoList"]!.AsArray().Concat(field["monsterInfoList"]!.AsArray());
            // Two players and one boss make three different numbers. The room has a password, so
            // no companions join.
            Assert.Equal(3, fighters.DistinctBy(static who => (long)who!["instanceId"]!).Count());
            player.Tell("finishPrepare", []);
        }
        // The fight starts after both have sent finishPrepare.
        bob.Hear("raidRoomStart");

        foreach (var x in (int[])[100, 200])
            ann.Tell("roomMove", new JsonObject { ["position_x"] = x, ["position_y"] = 40, ["direction_x"] = 1.5f, ["speed"] = 7 });
        var (first, second) = (bob.Hear("roomEntityMove"), bob.Hear("roomEntityMove"));
        Assert.Equal((ann.Pid, 200, 1.5f), ((long)second["instanceId"]!, (int)second["position_x"]!, (float)second["direction_x"]!));
        // Both moves come through in order, and their time stamps must rise so that a receiver can
        // tell the newer one.
        Assert.True((int)second["timeStamp"]! > (int)first["timeStamp"]!);
        bob.Tell("roomDead", new JsonObject { ["position_x"] = 5 });
        Assert.Equal(bob.Pid, (long)ann.Hear("roomEntityDead")["instanceId"]!);

        ann.Dispose();                                                                      // her connection breaks
        // Ann led the room, so the message names her as gone and Bob as the new leader.
        Assert.Equal((ann.Pid, bob.Pid), Read(bob.Hear("roomPlayerLeave")));
        ServerTime.Ahead += TimeSpan.FromSeconds(1);
        Assert.Equal(1, (int)bob.Hear("raidRoomFinish")["todayRaidCount"]!);                 // nobody is left who could fight
        // Nobody has hurt the boss, so the raid counts for the day but pays nothing.
        Assert.Empty(bob.Hear("raidRoomClearReward")["rewardList"]!.AsArray());

        static (long, long) Read(JsonObject leave) => ((long)leave["pid"]!, (long)leave["leaderPid"]!);
    }

    [Fact]
    public void What_was_dealt_stays_when_a_player_leaves()
    {
        using var ann = new Visitor(Port, "Ann");
        using var bob = new Visitor(Port, "Bob");
        var boss = BeginRaid(ann, bob, fighters: 4);
        bob.Tell("notifyDamage", new JsonObject { ["instanceId"] = boss, ["damage"] = "400" });
        int dealt;
        // Telling brings no answer, so the first update may still be from before the blow. The
        // loop moves on second by second until the score shows it.
        do
            dealt = ReadScore();
        while (dealt == 0);
        bob.Dispose();
        ann.Hear("roomPlayerLeave");
        Assert.Equal(dealt, ReadScore());

        int ReadScore()
        {
            // An update comes as the server's time passes, so each reading pushes the clock before
            // it listens.
            ServerTime.Ahead += TimeSpan.FromSeconds(1);
            return int.Parse((string)ann.Hear("roomEntityUpdate")["hpScore"]!);
        }
    }

    /// <summary>Who lost the connection finds his share in the mailbox.</summary>
    [Theory]
    [InlineData(900, 1, 700)]
    [InlineData(101, 0, 350)]   // 501 of 1000 hit points
    public void A_raid_pays_the_share_that_its_boss_has_lost(int damage, int isClear, int gold)
    {
        using var ann = new Visitor(Port, "Ann");
        using var bob = new Visitor(Port, "Bob");
        // The password keeps companions out, whose blows would change the share.
        var boss = BeginRaid(ann, bob, fighters: 2, password: "12");
        Hurt(bob, 400);
        bob.Dispose();
        ann.Hear("roomPlayerLeave");
        Hurt(ann, damage);
        // Bob is gone, so Ann's death leaves nobody to fight and ends the raid even where the boss
        // still lives.
        TellNow(ann, "roomDead", []);
        ServerTime.Ahead += TimeSpan.FromSeconds(1);
        Assert.Equal(isClear, (int)ann.Hear("raidRoomFinish")["clear"]!);
        Assert.Equal($"{gold}", (string?)Assert.Single(ann.Hear("raidRoomClearReward")["rewardList"]!.AsArray())!["amount"]);
        // Bob has no connection to ask through, so the mail rule is looked up by name and run on
        // the server for him. His amount equals Ann's, although they dealt different damage.
        var look = new MailRules(Server).All().Single(static rule => rule.Item1 == "listMail").Item2;
        var mails = Server.Act(() => ((NetListMail)look(Server.FindPlayer(bob.Pid)!, [])!).mails);
        Assert.Equal(gold, Assert.Single(mails, static mail => mail.mail_type == (int)MAIL_TYPE.RAID_RANK_REWARD).reward_amount);

        void Hurt(Visitor player, int blow) => TellNow(player, "notifyDamage", new JsonObject { ["instanceId"] = boss, ["damage"] = $"{blow}" });
    }

    [Fact]
    public void Neighbours_in_the_town_see_each_other_walk()
    {
        using var ann = new Visitor(Port, "Ann");
        using var bob = new Visitor(Port, "Bob");
        foreach (var player in (Visitor[])[ann, bob])
            player.Ask("enterWorld", new JsonObject { ["worldIdx"] = 1, ["position_x"] = 10, ["position_y"] = 1600 });
        // Others stroll about the town too, so these waits name Bob's pid.
        ann.Hear("worldPlayerEnter", bob.Pid);
        bob.Tell("movePlayer", new JsonObject { ["position_x"] = 30, ["position_y"] = 1500, ["direction_y"] = -1 });
        var move = ann.Hear("worldPlayerMove", bob.Pid);
        Assert.Equal((30, 1500, -1), ((int)move["position_x"]!, (int)move["position_y"]!, (int)move["direction_y"]!));
        bob.Dispose();
        ann.Hear("worldPlayerLeave", bob.Pid);
    }

    [Fact]
    public void Rooms_are_listed_and_locked_ones_ask_for_their_password()
    {
        SignIn();
        // The comma is there on purpose: the list below joins room, server and password with
        // commas, and must not cut the password in two.
        Online.SendCreateRaidRoom(Raid, "Friends only", "1,2");
        FramesUntil(() => User.RoomInfo is not null);
        var room = Assert.Single(Ask<NetGetRaidInfoList>((list, callback) => list.Send(1, 10, callback)).list);
        Assert.Equal(("Friends only", 1, 1, 6), (room.title, room.locked, room.playerCount, room.playerMax));
        // A wrong password and an unknown room are told apart by their codes.
        Assert.Equal((int)RESULT_CODE.ERR_INVALID_PARAMETER, Enter(room, "").resultCode);
        Assert.Equal(RESULT_CODE.ERR_NOT_EXIST, Code<NetEnterRaidRoom>((enter, callback) => enter.Send("x", "1", "", callback)));
        // The password is accepted in full-width characters too. Entering a room that one is
        // already in must not count the player twice.
        var inside = Enter(room, "１，２");
        Assert.Equal((User.PlayerData!.pid, 1), (inside.leaderPid, inside.playerInfoList.Count));
        // Forgetting the room on the client makes the wait below prove that the click really led
        // inside.
        User.SetRoomInfo(null);
        new SceneObject("list").Add<UiRaidListCtrl>().OnClickEnterRoom($"{room.roomId},{room.roomServerId},1,2");
        FramesUntil(() => User.RoomInfo is not null);
        Online.SendLeaveRoom();
        // A room that its last player has left disappears from the list.
        FramesUntil(() => Ask<NetGetRaidInfoList>((list, callback) => list.Send(1, 10, callback)).list.Count == 0);
    }

    [Fact]
    public void Somebody_always_waits_in_the_arena()
    {
        SignIn();
        var targets = Ask<NetGetArenaTargetList>((list, callback) => list.Send(callback));
        Assert.Equal((5, 5, 5), (targets.playerSnapshotList.Count, targets.rankingList.Count, targets.battlePointList.Count));
        var target = targets.playerSnapshotList[0];
        // A newcomer starts at 1000 points, and this victory brings 15.
        Assert.Equal(1000, Submit(target.pid, isWon: true).arenaRankData.score - 15);
        // The target is judged before the cost: an unknown pid gets its own code although the
        // day's ticket is already spent. Neither attempt may enter the history, which holds one
        // battle below.
        Assert.Equal(
            [(int)RESULT_CODE.ERR_INVALID_PARAMETER, (int)RESULT_CODE.ERR_CAN_NOT_PAY_COST],
            ((long[])[12345, target.pid]).Select(pid => Submit(pid, isWon: true).resultCode));          // the ticket is used up
        var battle = Assert.Single(Ask<NetGetArenaHistoryList>((list, callback) => list.Send(callback)).list);
        Assert.Equal((User.PlayerData!.pid, target.name, 1), (battle.attacker_pid, battle.defender_name, battle.win_flag));
        Assert.Contains(Ask<NetGetArenaRankList>((list, callback) => list.Send(1, 20, callback)).list, rank => rank.pid == User.PlayerData.pid);
    }

    [Fact]
    public void The_same_people_stand_on_all_boards()
    {
        SignIn();
        var arena = Enumerable.Range(1, 2).SelectMany(page => Ask<NetGetArenaRankList>((list, callback) => list.Send(page, 20, callback)).list).ToList();
        var road = Enumerable.Range(1, 2)
            .SelectMany(page => Ask<NetGetRankList>((list, callback) => list.Send(0, page, (int)RANK_TYPE.STAGE, callback)).playerOverviewList).ToList();
        Assert.Equal(30, arena.Count);
        // Both boards must agree on the people and on their order, here while no signed-in player
        // has a score yet.
        Assert.Equal(arena.Select(static player => (player.pid, player.name, player.level, player.portrait_idx)),
            road.Select(static player => (player.pid, player.name, player.level, player.portrait_idx)));
        Assert.True(arena.Select(static player => player.level).Distinct().Count() > 15);
    }

    [Fact]
    public void All_who_went_on_raids_this_week_stand_on_their_board()
    {
        SignIn();
        using var ann = new Visitor(Port, "Ann");
        // Ann's score goes straight onto this week's board, so the window has to show somebody
        // other than the player who opens it.
        Server.Act(() => Server.Store.SetScore(RaidRules.BoardOf(Server.Now), ann.Pid, 5000));
        EnterMainScene();
        var raids = Open<UiMultiplayPopupWindow>();
        raids.OnClickTabButton((int)UiMultiplayPopupWindow.TAB.RANK);
        FramesUntil(() => Texts(raids.Owner).Contains("Ann"));
    }

    [Fact]
    public void Nobody_stays_far_behind_who_leads_on_the_road()
    {
        const int Leader = 58, EndOfRoad = 60;
        SignIn();
        Server.Act(() => Server.Store.SetScore("road", User.PlayerData!.pid, Leader));
        // The server is started anew with the leader's score already saved, and must then bring
        // the others within reach of it.
        Restart();
        SignIn();
        var road = Enumerable.Range(1, 2)
            .SelectMany(page => Ask<NetGetRankList>((list, callback) => list.Send(0, page, (int)RANK_TYPE.STAGE, callback)).rankList).ToList();
        // Thirty residents and the player himself. Their scores must lie between 29, half of the
        // leader's 58, and 60, the rank_score of the stage in the table.
        Assert.Equal(31, road.Count);
        // The first two characters are read as the stage score, so a score must have at least two.
        Assert.All(road, static rank => Assert.InRange(int.Parse(rank.score[..2]), Leader / 2, EndOfRoad));
    }

    [Fact]
    public void Each_entry_to_a_shared_dungeon_counts_once_and_friends_meet_there()
    {
        SignIn();
        using var ann = new Visitor(Port, "Ann");
        using var bob = new Visitor(Port, "Bob");
        ann.Ask("enterCoopDungeon", new JsonObject { ["coopDungeonIdx"] = 4 });
        // Bob founds a guild and the player joins it. Bob has not entered the dungeon, unlike Ann,
        // and yet he must come first in the company.
        Server.Act(() => Server.Guilds.Join(Server.Guilds.Found(new NetGuildData { name = "Heron" }, Server.FindPlayer(bob.Pid)!), User.Pid));
        var company = Ask<NetEnterCoopDungeon>((enter, callback) => enter.Send(4, callback)).gamePlayerInfoList;
        Assert.Equal((5, "Bob", "Ann"), (company.Count, company[0].name, company[1].name));   // whom one knows comes along from wherever he is
        // The score is larger than a long can hold. Adding 7 must carry through to
        // 70000000000000000000000 exactly, which a floating-point sum would not ensure.
        Server.Act(() => Server.Store.SetScore(CoopRules.BoardOf(4, Server.Now), User.Pid, BigInteger.Parse("69999999999999999999993")));
        // The refused claim must not use up the entry, since the clear right after it succeeds.
        Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER, Code<NetClearCoopDungeon>((clear, callback) => clear.Send(4, "70000000000000000000000", callback)));
        var clear = Ask<NetClearCoopDungeon>((clear, callback) => clear.Send(4, "7", callback));
        Assert.Equal((1, "70000000000000000000000"), (clear.updatedRank, clear.updatedScore));
        Assert.Equal(0, Assert.Single(clear.bagList).amount);
        // The one entry has been cleared, so a second clear has no permission, and a new entry
        // fails for want of a ticket.
        Assert.Equal(RESULT_CODE.ERR_NO_PERMISSION, Code<NetClearCoopDungeon>((clear, callback) => clear.Send(4, "7", callback)));
        Assert.Equal(RESULT_CODE.ERR_CAN_NOT_PAY_COST, Code<NetEnterCoopDungeon>((enter, callback) => enter.Send(4, callback)));
    }

    [Fact]
    public void People_stroll_about_the_town()
    {
        SignIn();
        Online.SendEnterWorld(1, 0, 200, 1500);
        // Eight different lines must appear, one for each stroller, since repeats are dropped from
        // the set.
        FramesUntil(() => OnlineManager.IsTownEntered && told.Count(static line => line.StartsWith("W.PlayerEnter", StringComparison.Ordinal)) == 8);
        Online.SendLeaveWorld();
        // Leaving takes effect on the client at once, without waiting for an answer.
        Assert.False(OnlineManager.IsTownEntered);
    }

    private void OpenRoom()
    {
        SignIn();
        SceneController.Begin(SceneController.SCENE_TYPE.MainScene);
        // The stage world must be running first, as the room window opens on top of the main
        // scene.
        FramesUntil(GM.IsWorld<EntityStageWorld>);
        Online.SendCreateRaidRoom(Raid, "Come along", "");
        FramesUntil(UIManager.Instance.IsOpenedWindow<UiMultiplayRoomPopupWindow>);
    }

    private void GoOnRaid()
    {
        OpenRoom();
        // The same countdown as above: ready first, some frames for the message to arrive, then
        // the clock.
        Online.SendReadyRoomGame(1);
        Frames(5);
        ServerTime.Ahead += TimeSpan.FromSeconds(4);
        FramesUntil(GM.IsWorld<EntityRaidWorld>);
    }

    /// <summary>Lets both fight in one raid, and gives the number of its boss. Where friends are among themselves, nobody else comes.</summary>
    private long BeginRaid(Visitor ann, Visitor bob, int fighters, string password = "")
    {
        var room = ann.Ask("createRaidRoom", new JsonObject { ["raidAttrIdx"] = Raid, ["title"] = "Ours", ["password"] = password });
        bob.Ask("enterRaidRoom", new JsonObject { ["roomId"] = (string?)room["newRoomId"], ["password"] = password });
        ann.Hear("roomPlayerEnter");
        foreach (var player in (Visitor[])[ann, bob])
            player.Tell("readyRoomGame", new JsonObject { ["flag"] = 1 });
        // Hearing the countdown proves that both ready messages have arrived, so the clock may be
        // pushed past its three seconds.
        ann.Hear("raidRoomReadyTimeout");
        ServerTime.Ahead += TimeSpan.FromSeconds(4);
        var boss = 0L;
        foreach (var player in (Visitor[])[ann, bob])
        {
            var field = player.Hear("raidRoomPrepare");
            // Without a password two companions make it four fighters; with one, just Ann and Bob
            // take part.
            Assert.Equal(fighters, field["playerInfoList"]!.AsArray().Count);
            boss = (long)field["monsterInfoList"]![0]!["instanceId"]!;
            player.Tell("finishPrepare", []);
        }
        // Returns after the start, because damage sent before it would not count.
        ann.Hear("raidRoomStart");
        return boss;
    }

    /// <summary>Tells the server something, and waits until it has heard of it: only then may the time go on.</summary>
    private static void TellNow(Visitor player, string notify, JsonObject body)
    {
        player.Tell(notify, body);
        // The quest list itself is not needed. Its answer shows that the server has also handled
        // the message sent before it on the same connection.
        player.Ask("getQuestList", []);
    }

    private NetSubmitArenaBattleResult Submit(long pid, bool isWon) =>
        Ask<NetSubmitArenaBattleResult>((result, callback) => result.Send(pid, isWon ? 1 : 0, 1, "500", callback));

    private void Note(LogEntry entry) => told.Add(entry.Message);

    private NetEnterRaidRoom Enter(NetRaidInfo room, string password) =>
        Ask<NetEnterRaidRoom>((enter, callback) => enter.Send(room.roomId, room.roomServerId, password, callback));
}
