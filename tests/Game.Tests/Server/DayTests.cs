/*
 * Plays through what is limited by the clock: calendars, drifting gifts, wheel spins,
 * advertisements and play time. The tests publish the tables, sign in and then move
 * ServerTime.Ahead instead of waiting, so one test can cover weeks. Attend, Query and Spin each
 * send one request and return the whole answer, from which result codes and counts are read. Where
 * the screen matters, Frames lets the client run on.
 */
namespace Quellmoor.Game.Tests;

/// <summary>What each day brings: the calendars, the gift that drifts by and the wheel.</summary>
public sealed class DayTests : NetTest
{
    private const int Newcomers = 1, Everybody = 2;
    private const int ForCoin = 100, ForVideo = 200;

    private static UserManager User => UserManager.Instance;

    /// <summary>
    /// Windows and the scene type live in shared objects and would reach the next test, so they are
    /// cleared before the base class takes down the rest.
    /// </summary>
    public override void Dispose()
    {
        UIManager.Instance.ClearUIManager();
        SceneController.SetSceneType(SceneController.SCENE_TYPE.MAX);
        base.Dispose();
    }

    [Fact]
    public void Each_calendar_pays_a_step_a_day_and_the_long_one_begins_anew()
    {
        PublishTables();
        SignIn();
        Assert.True(NotificationManager.Instance.IsOn(UI_NOTIFICATION_TYPE.QUICK_SLOT_MENU_ATTENDANCE));
        // 29 days are one more than the long calendar has: day 27 gives step 28, and day 28 gives
        // 28 % 28 + 1 = 1 again. The newcomers' calendar pays on days 0 to 6 and is complete from
        // day 7 on.
        for (var day = 0; day < 29; day++)
        {
            ServerTime.Ahead = TimeSpan.FromDays(day);
            Assert.Equal(day % 28 + 1, Attend(Everybody).attendanceInfo.step);
            // The second request of the same day must be refused without moving the step, or the
            // next day's number would be wrong.
            Assert.Equal(RESULT_CODE.ERR_ALREADY_REWARDED_ATTENDANCE, (RESULT_CODE)Attend(Everybody).resultCode);
            Assert.Equal(day < 7 ? RESULT_CODE.OK : RESULT_CODE.ERR_ALREADY_COMPLETE_ATTENDANCE, (RESULT_CODE)Attend(Newcomers).resultCode);
        }
    }

    [Fact]
    public void An_advertisement_that_ends_without_a_connection_need_not_be_watched_again()
    {
        const int Advertisement = 330;   // frames
        PublishTables();
        EnterMainScene();
        SignIn();
        // Counts how often the reward is asked for. Two advertisements run to their end, the
        // second without a connection, which makes 2.
        var asked = 0;
        Press();
        Frames(Advertisement);
        Press();
        NetManager.Instance.Disconnect();
        Frames(Advertisement);
        Assert.Equal(2, asked);
        SignIn();
        // No frames pass before the check: the advertisement watched offline still counts, so this
        // press asks at once. It counts for one press only; the next one asks again only after a
        // full advertisement.
        Press();
        Assert.Equal(3, asked);
        Press();
        Assert.Equal(3, asked);
        Frames(Advertisement);
        Assert.Equal(4, asked);

        void Press() => AdManager.TryShowRewardedAd("AdRoulette", () => asked++);
    }

    [Fact]
    public void A_title_shows_as_soon_as_it_is_earned()
    {
        PublishTables();
        SignIn();
        Frames(60);
        Assert.False(IsShown());
        // Changes the client's own history, without asking the server. The frames before and after
        // give the notifications time to follow.
        User.ApplyPlayHistoryData(new NetPlayHistoryData { type = (int)PLAY_HISTORY_TYPE.LOGIN_DAILY, count = 14 });
        Frames(60);
        Assert.True(IsShown());

        static bool IsShown() => NotificationManager.Instance.IsOn(UI_NOTIFICATION_TYPE.TAB_PROFILE_TITLE_RARE);
    }

    [Fact]
    public void Who_came_long_ago_gets_no_calendar_for_newcomers()
    {
        PublishTables();
        SignIn();
        // Empties the stored calendars, so that none already begun is carried on; with the account
        // eight days old, only the calendar for everybody may start.
        Server.Store.WriteNote("attendance", User.Pid, "[]");
        ServerTime.Ahead = TimeSpan.FromDays(8);
        var boards = Ask<NetGetAttendanceList>((list, callback) => list.Send(callback)).attendanceList.ConvertAll(static board => board.attendance_idx);
        Assert.Contains(Everybody, boards);
        Assert.DoesNotContain(Newcomers, boards);
    }

    [Fact]
    public void A_gift_drifts_by_every_five_minutes_ten_times_a_day()
    {
        PublishTables();
        SignIn();
        for (var gift = 0; gift < 10; gift++)
        {
            ServerTime.Ahead = TimeSpan.FromMinutes(5 * gift);
            var offered = Query();
            // Asking twice without taking the gift must offer the same one, so nobody can ask
            // until a better one comes.
            Assert.Equal((RESULT_CODE.OK, offered.floatingRewardIdx), ((RESULT_CODE)offered.resultCode, Query().floatingRewardIdx));
            Assert.Equal(gift + 1, Ask<NetReceiveFloatingReward>((receive, callback) => receive.Send(callback)).todayFloatingRewardCount);
            // Right after a gift the next is five minutes away; after the tenth, at gift = 9, the
            // day's number is used up and the error changes to ERR_FULL.
            Assert.Equal(gift < 9 ? RESULT_CODE.ERR_NOT_YET_REWARD_DATE : RESULT_CODE.ERR_FULL, (RESULT_CODE)Query().resultCode);
        }
        ServerTime.Ahead = TimeSpan.FromHours(12);
        Assert.Equal(RESULT_CODE.OK, (RESULT_CODE)Query().resultCode);
    }

    [Fact]
    public void The_wheel_takes_a_coin_or_a_video()
    {
        PublishTables();
        SignIn();
        var spun = Spin(ForCoin);   // the coin of the day
        Assert.InRange(spun.rouletteRewardIdx, 1, 7);
        // The answer names the row of the table that was drawn, and the amount paid has to be that
        // row's.
        Assert.Equal(TableManager.Instance.RouletteRewardTableData.FindData(spun.rouletteRewardIdx)!.reward.Amount, long.Parse(spun.rewardList[0].amount));
        Assert.Equal(RESULT_CODE.ERR_CAN_NOT_PAY_COST, (RESULT_CODE)Spin(ForCoin).resultCode);
        Assert.Equal(RESULT_CODE.OK, (RESULT_CODE)Spin(ForVideo).resultCode);
        Assert.Equal(RESULT_CODE.ERR_CAN_NOT_PAY_COST, (RESULT_CODE)Spin(ForVideo).resultCode);
    }

    [Fact]
    public void A_wheel_without_an_answer_comes_to_rest()
    {
        PublishTables();
        // The relay stands between client and server from the sign-in on, so that answers can be
        // held back later.
        Relay = new Relay(Path.Combine(Folder, "content"), Port);
        SignIn();
        new SceneObject("camera").Add<Camera>();
        new SceneObject("main").Add<MainSceneManager>().Enabled = false;
        SceneController.SetSceneType(SceneController.SCENE_TYPE.MainScene);
        var wheel = UIManager.Instance.OpenWindow<UiRoulettePopupWindow>()!;
        Relay.Meddle = static (_, _) => [];   // nothing arrives any more
        wheel.OnClickSpin();
        // While the wheel waits for its answer it refuses to close, and 30 frames later it is
        // still open. After 120 longer frames of 0.1 it has given up waiting, so the same call
        // closes it and the sound has ended.
        wheel.Quit();
        Frames(30);
        Assert.True(wheel.IsOpen(true));
        Frames(120, 0.1f);
        wheel.Quit();
        Frames(30);
        Assert.False(wheel.IsOpen(true));
        Assert.False(SoundManager.Instance.GetEffectSource().IsPlaying);
    }

    [Fact]
    public void Nobody_plays_longer_than_the_clock_runs()
    {
        PublishTables();
        SignIn();
        // Both reports claim 60, but only five minutes pass between them, so the count may grow by
        // 5 and not by 60.
        var before = Ask<NetUpdatePlayTime>((report, callback) => report.Send(60, callback)).playHistoryList[0].count;
        ServerTime.Ahead = TimeSpan.FromMinutes(5);
        Assert.Equal(before + 5, Ask<NetUpdatePlayTime>((report, callback) => report.Send(60, callback)).playHistoryList[0].count);
    }

    private NetRewardAttendance Attend(int board) => Ask<NetRewardAttendance>((reward, callback) => reward.Send(board, callback));

    private NetQueryFloatingReward Query() => Ask<NetQueryFloatingReward>((query, callback) => query.Send(callback));

    private NetRoulette Spin(int way) => Ask<NetRoulette>((spin, callback) => spin.Send(way, callback));
}
