/*
 * Compares what the server credits for kills, bosses and time away with what the game shows, using
 * a small stage table whose payments can be worked out by hand. A test signs in and enters a
 * stage, then lets time pass: frames for play, ServerTime.Ahead for longer spans. An absence means
 * disconnecting, waiting until the server has no session, moving its clock and signing in again.
 * Signing in credits the gold, the greeting window shows it, and the bonus in that window pays the
 * same amount once more.
 */
namespace Quellmoor.Game.Tests;

/// <summary>What fallen monsters and bosses pay, in the game and while nobody plays.</summary>
public sealed class StageRewardTests : NetTest
{
    private const int First = 10001, Second = 10002, Third = 10003;

    /// <summary>
    /// First pays 5 gold a kill and counts 40 kills a minute away, so a minute away is worth 200
    /// gold. Its first clear pays more gold than a long can hold. The ratio of 20 lies between the
    /// two values of RatioDestiny, 10 and 30, so the even kills pay a diamond.
    /// </summary>
    public StageRewardTests() => PublishTables(
        ("Stage", Rows(
            "idx|prev_stage_idx|next_stage_idx|stage_type|stage_group_idx|"
            + "kill_reward|special_reward|special_ratio_per_kill|offline_kill_per_minute|first_clear_reward",
            "10001|0|10002|MAIN|1|[GOLD,5],[EXP,4],[TOKEN,20001,2]|[DIAMOND,1]|20|40|[GOLD,1000000000000000000000],[STAT_POINT,3]",
            "10002|10001|10003|MAIN|1|[GOLD,7]|[DIAMOND,1]|20|40|[GOLD,1]",
            "10003|10002|0|MAIN|1|[GOLD,9]|[DIAMOND,1]|20|40|[GOLD,1]")),
        // Of the first ten monsters every second leaves a diamond.
        ("RatioDestiny", Rows(["idx|value", .. Enumerable.Range(1, 20).Select(idx => $"{idx}|{(idx % 2 == 0 ? 10 : 30)}")])));

    private static UserManager User => UserManager.Instance;

    [Fact]
    public void What_battles_bring_is_the_same_on_both_sides_and_after_a_restart()
    {
        SignIn();
        Assert.Equal((int)RESULT_CODE.OK, Enter(First).resultCode);
        Frames(240);                                            // reports are at least three seconds apart
        PlayHistoryManager.Instance.AddKillCount(4);
        Frames(60);
        PlayHistoryManager.Instance.AddKillCount(6);
        Frames(170);
        // 60 + 170 frames after the first kills no report has been due, so both counts are still
        // unpaid. The next report pays them together: 10 * 5 = 50 gold.
        Assert.Equal(0, User.Gold);                             // four seconds after the first
        FramesUntil(() => User.Gold == 50);
        // Ten kills bring 10 * 4 experience, 10 * 2 tokens and a diamond for the five even ones.
        Assert.Equal((40, 5, 20), ((int)User.Exp, (int)User.Diamond, (int)User.TokenDatas[20001].amount));
        Assert.Equal(10, PlayHistoryManager.Instance.GetKillCount());

        // A report carries the total of kills, not what was added, so repeating 10 pays nothing.
        // An absurd total is refused.
        var again = Ask<NetReceiveStageReward>((report, callback) => report.Send(10, callback));
        Assert.Empty(again.rewardList);
        Assert.Equal(RESULT_CODE.ERR_KILL_COUNT_IS_TOO_BIG, Code<NetReceiveStageReward>((report, callback) => report.Send(long.MaxValue, callback)));

        Assert.Equal((int)RESULT_CODE.ERR_NO_PERMISSION, Enter(Second).resultCode);
        BeatBoss(First);
        Assert.Equal("1000000000000000000050", User.PlayerData!.gold);
        Assert.Equal(Second, User.RoadStageIdx);                // even if the game is closed now
        // A first clear is paid once: the second win over the same boss leaves the gold as it was.
        // Beating First opens Second, but not yet Third.
        Enter(First);
        BeatBoss(First);
        Assert.Equal("1000000000000000000050", User.PlayerData.gold);
        Assert.Equal((int)RESULT_CODE.ERR_NO_PERMISSION, Enter(Third).resultCode);
        Assert.Equal((int)RESULT_CODE.OK, Enter(Second).resultCode);
        // Ask hands the answer to the test, so the game's own copy of the stage is brought up to
        // date by hand before the account is noted for the comparison.
        User.PlayerData.stage_idx = Second;

        var before = AccountLines.Read();
        Restart();
        SignIn();
        Assert.Empty(AccountLines.ReadChanges(before));
    }

    [Fact]
    public void The_party_fights_on_while_nobody_plays()
    {
        SignIn();
        Enter(First);
        Assert.Equal((int)RESULT_CODE.ERR_NOT_ENOUGH, AskForTimeAway().resultCode);
        NetManager.Instance.Disconnect();
        FramesUntil(() => Server.SessionCount == 0);
        ServerTime.Ahead = TimeSpan.FromMinutes(90.5);
        SignIn();
        // 90.5 minutes count as 90 whole ones. Signing in has paid them: 90 * 40 * 5 = 18000.
        Assert.Equal(90 * 40 * 5, User.Gold);
        var away = AskForTimeAway();
        Assert.Equal((90, "18000"), (away.offlineMinutes, away.rewardList[0].amount));
        // Being told of the time away uses it up, so the second question finds none. The bonus can
        // still be fetched after that, even over a new connection.
        Assert.Equal((int)RESULT_CODE.ERR_NOT_ENOUGH, AskForTimeAway().resultCode);
        NetManager.Instance.Disconnect();                               // the connection breaks while the greeting is open
        SignIn();
        // Asked for twice in a row, the bonus may be paid once: 18000 from signing in and 18000
        // more. The sign-in at the end reads the server's own figure, in case a second payment was
        // still on its way.
        OnlineManager.Instance.SendReceiveOfflineBonusReward(OnlineManager.Instance.OnReceiveReceiveOfflineBonusReward);
        OnlineManager.Instance.SendReceiveOfflineBonusReward(OnlineManager.Instance.OnReceiveReceiveOfflineBonusReward);
        FramesUntil(() => User.Gold == 2 * 90 * 40 * 5);
        NetManager.Instance.Disconnect();
        SignIn();
        Assert.Equal(2 * 90 * 40 * 5, User.Gold);
    }

    [Fact]
    public void The_night_pays_as_the_last_spring_does_for_who_went_back_to_an_early_one()
    {
        SignIn();
        Enter(First);
        BeatBoss(First);
        Enter(First);
        BeAway(90);
        // 7 is the kill reward of Second, which beating First has opened, although the party
        // stands in First, where a kill pays 5. The pay follows the furthest open stage, while the
        // chosen stage stays as it was.
        Assert.Equal($"{90 * 40 * 7}", AskForTimeAway().rewardList[0].amount);
        Assert.Equal(First, User.RoadStageIdx);
    }

    [Fact]
    public void Who_wakes_the_computer_is_paid_for_the_night_and_sees_the_right_time()
    {
        SignIn();
        Enter(First);
        var night = TimeSpan.FromMinutes(480.5);
        // The connection is not closed here. Server and computer jump ahead together, and the game
        // has to notice the gap by itself. 480 whole minutes pay 480 * 40 * 5 = 96000.
        ServerTime.Ahead = night;
        Time.MoveWallClock(night);
        FramesUntil(() => User.Gold > 0);
        Assert.Equal(480 * 40 * 5, User.Gold);
        Assert.InRange((Server.Now - TimeManager.Instance.UTCNow).TotalMinutes, -1, 1);
    }

    [Fact]
    public void Who_comes_back_is_greeted_once_and_may_double_it()
    {
        EnterMainScene();
        SignIn();
        Enter(First);
        BeAway(125);
        BeginStage();
        FramesUntil(UIManager.Instance.IsOpenedWindow<UiOfflineRewardListPopupWindow>);
        var greeting = UIManager.Instance.FindOpenedWindow<UiOfflineRewardListPopupWindow>()!;
        Frames(30);
        Assert.Equal("25000", greeting.Owner.GetBelow<UiRewardSlot>()!.GetReward().AmountText);
        User.PlayerData!.advertise_pass = 1;
        greeting.OnClickBonusReward();
        // 125 * 200 = 25000 were credited at signing in, and the bonus adds as much again.
        FramesUntil(() => User.Gold == 50000);
        Assert.Equal((false, true), (greeting.IsOpen(false), UIManager.Instance.IsOpenedWindow<UiRewardListPopupWindow>()));
        UIManager.Instance.QuitOpenedWindow<UiRewardListPopupWindow>();
        // The beginning of another stage must not bring the greeting back.
        BeginStage();
        Frames(60);
        Assert.False(greeting.IsOpen(false));
    }

    /// <summary>The player goes away twice; between, the greeting stays open, is closed, or does not get through.</summary>
    [Theory]
    [InlineData(600, "open", 1300, 1900)]
    [InlineData(2000, "open", 3, 24 * 60 + 3)]
    [InlineData(600, "closed", 10, 10)]
    [InlineData(480, "unasked", 2, 482)]
    [InlineData(480, "unanswered", 2, 482)]
    public void A_greeting_shows_what_it_pays_a_second_time(int first, string between, int second, int minutes)
    {
        // A greeting still open gathers both absences, 600 + 1300 = 1900, but a single absence
        // counts for a day at most: 2000 becomes 1440, and 1440 + 3 = 1443. A greeting that was
        // closed is done with, so the 10 stand alone. One whose question or answer was lost has
        // not been seen, so 480 + 2 = 482.
        const int GoldPerMinute = 40 * 5;
        EnterMainScene();
        // The relay has to stand before SignIn, so that the connection made there passes through
        // it.
        Relay = new Relay(Path.Combine(Folder, "content"), Port);
        SignIn();
        Enter(First);
        // Returning null drops the package. Depending on the row, the question is lost on its way
        // to the server or the answer on its way back; other packages pass unchanged.
        Relay.Meddle = (isFromClient, package) =>
            IsOfGreeting(package) && between == (isFromClient ? "unasked" : "unanswered") ? null : [package];
        BeAway(first);
        BeginStage();
        // With a package lost no window can open, so the wait is for the game to give up the
        // connection.
        FramesUntil(() => between.StartsWith("un", StringComparison.Ordinal)
            ? NetManager.Instance.ConnectionState == NetConnectionStep.Disconnected
            : UIManager.Instance.IsOpenedWindow<UiOfflineRewardListPopupWindow>());
        Relay.Meddle = null;
        if (between == "closed")
            UIManager.Instance.QuitOpenedWindow<UiOfflineRewardListPopupWindow>();
        BeAway(second);
        StageIdleMonsterSystem.GreetAgain();
        // With nothing outstanding, the greeting has taken in the second absence, and its amount
        // can be read.
        FramesUntil(() => NetManager.Instance.WaitingCount == 0);
        var greeting = UIManager.Instance.FindOpenedWindow<UiOfflineRewardListPopupWindow>()!;
        Assert.Equal($"{minutes * GoldPerMinute}", greeting.Owner.GetBelow<UiRewardSlot>()!.GetReward().AmountText);
        var before = User.Gold;
        User.PlayerData!.advertise_pass = 1;
        greeting.OnClickBonusReward();
        FramesUntil(() => User.Gold != before);
        Assert.Equal(minutes * GoldPerMinute, User.Gold - before);

        // Byte 0 is the kind and the message follows it. A greeting's message is known by the end
        // of its route or, as an answer is, by offlineDouble in its body.
        static bool IsOfGreeting(byte[] package) => package is [(byte)NetPackageKind.Message, ..] && NetMessage.Read(package.AsSpan(1)) is { } message
            && (message.Route.EndsWith("getOfflineRewardInfo", StringComparison.Ordinal) || message.Body.ContainsKey("offlineDouble"));
    }

    [Fact]
    public void A_boss_that_is_beaten_without_a_connection_is_paid_once_although_the_game_is_closed()
    {
        SignIn();
        Enter(First);
        ServerTime.Ahead += TimeSpan.FromSeconds(5);
        NetManager.Instance.Disconnect();
        // There is no connection, so this callback must not run. What has to outlive the end of
        // the game is the claim itself.
        OnlineManager.Instance.SendReceiveStageRewardByIdx(First, 40, static _ => Assert.Fail("Nobody is there any more."));
        Relay = new Relay(Path.Combine(Folder, "content"), Port);
        // The first new start has to send the kept claim and find it paid. The second must send
        // none and find the same gold, which shows that a paid claim is forgotten.
        foreach (var claims in (int[])[1, 0])
        {
            User.SetPid(0);                                     // the game ends, and writes nothing any more
            NetManager.Instance.Disconnect();
            Relay.Requests.Clear();
            SignIn();
            Assert.Equal(("1000000000000000000000", Second), (User.PlayerData!.gold, User.PlayerData.stage_idx));
            Assert.Equal(claims, Relay.Requests.Count(static request => request.Route.EndsWith("receiveStageRewardByIdx", StringComparison.Ordinal)));
        }
    }

    private static void BeginStage()
    {
        // Runs the beginning of one stage and clears it away again; this is what brings up the
        // greeting.
        var system = new StageIdleMonsterSystem();
        system.Initialize(new EcsContexts());
        system.ExecuteOnce();
        system.Clear();
    }

    private void BeAway(int minutes)
    {
        NetManager.Instance.Disconnect();
        FramesUntil(() => Server.SessionCount == 0);
        // The half minute keeps the count at the wanted number of whole minutes, whatever time the
        // test itself takes. The clock moves after the server has let go of the session, so that
        // the span is spent away.
        ServerTime.Ahead += TimeSpan.FromMinutes(minutes + 0.5);
        SignIn();
    }

    private NetGetOfflineRewardInfo AskForTimeAway(bool isGreeted = false) =>
        Ask<NetGetOfflineRewardInfo>((away, callback) => away.Send(isGreeted, callback));

    private NetEnterStage Enter(int stageIdx) => Ask<NetEnterStage>((enter, callback) => enter.Send(stageIdx, callback));

    private void BeatBoss(int stageIdx)
    {
        NetReceiveStageRewardByIdx? answer = null;
        ServerTime.Ahead += TimeSpan.FromSeconds(5);            // nobody wins sooner
        // The callback keeps the answer for the check, so the game's own handler has to be called
        // by hand at the end. Without that the game would not learn of the gold and the next
        // stage.
        OnlineManager.Instance.SendReceiveStageRewardByIdx(stageIdx, 40, heard => answer = heard);
        FramesUntil(() => answer is not null);
        Assert.Equal((int)RESULT_CODE.OK, answer!.resultCode);
        OnlineManager.Instance.OnReceiveStageRewardByIdx(answer);
    }
}
