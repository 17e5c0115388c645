/*
 * Plays the client's side of friendship against a running server, with made-up players from
 * Companions and with a second real client. Each test calls Begin first, which signs in, arranges
 * friends and waiting requests on the server and loads the list into the client. The helpers
 * Request, Accept and Greet send one request and hand the answer to OnlineManager before they
 * return it, so the client's state in FriendUtil and UserManager can be checked right afterwards.
 * What the server sends by itself arrives while frames run, hence the many calls of FramesUntil.
 */
using System.Text.Json.Nodes;
using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>Friends, real and made up, from the first request to the last greeting.</summary>
public sealed class FriendTests : NetTest
{
    private static readonly long ada = Companions.PidOf(0);

    private static FriendHandler Friends => FriendUtil.FriendHandler;

    /// <summary>
    /// Read from the client's bags, not from the server, so an answer must be applied before this
    /// changes.
    /// </summary>
    private static long Shells => UserManager.Instance.GetRewardAmount(REWARD_TYPE.TOKEN, TableUtil.FRIEND_TOKEN_ID);

    [Fact]
    public void A_made_up_player_answers_after_a_moment_and_is_still_there_after_a_restart()
    {
        Begin();
        Assert.Equal(RESULT_CODE.OK, Request(ada));
        Assert.True(FriendUtil.IsFollowOrRequest(ada));
        ServerTime.Ahead += TimeSpan.FromSeconds(40);
        FramesUntil(static () => FriendUtil.IsFriend(ada));

        // Begin is not called again, so the friend and the name must come from what the restarted
        // server has kept.
        Restart();
        SignIn();
        Assert.Equal((1, 0, 0), (Friends.FriendData.Count, Friends.RequestFriendData.Count, Friends.FollowerData.Count));
        Assert.Equal("Ada", Friends.FriendData[ada].NickName);
    }

    /// <summary>
    /// Of fourteen asked two decline, which leaves 12 friends. The wait is for FollowerData to
    /// become empty, because that covers those who accept and those who decline.
    /// </summary>
    [Fact]
    public void Every_seventh_declines()
    {
        Begin();
        for (var number = 0; number < 14; number++)
            Assert.Equal(RESULT_CODE.OK, Request(Companions.PidOf(number)));
        ServerTime.Ahead += TimeSpan.FromSeconds(40);
        FramesUntil(static () => Friends.FollowerData.Count == 0);
        Assert.Equal(12, FriendUtil.GetFriendCount());
    }

    /// <summary>
    /// A pid of 0 stands for the player's own, which is known only after signing in. The limit is
    /// 50: with 49 friends one more request passes, with 50 it is refused, even towards somebody
    /// whose own request is waiting.
    /// </summary>
    [Theory]
    [InlineData(0, 0, RESULT_CODE.ERR_CANNT_FRIEND_MYSELF)]
    [InlineData(0, 987654321, RESULT_CODE.ERR_NOT_FOUND_PLAYER)]
    [InlineData(1, 1_000_000_000_000, RESULT_CODE.ERR_ALREADY_FRIEND)]
    [InlineData(49, 1_000_000_000_060, RESULT_CODE.OK)]
    [InlineData(50, 1_000_000_000_060, RESULT_CODE.ERR_FULL_MY_FRIEND_COUNT)]
    [InlineData(50, 1_000_000_000_050, RESULT_CODE.ERR_FULL_MY_FRIEND_COUNT)]   // who has asked
    public void Some_requests_are_refused(int friends, long pid, RESULT_CODE expected)
    {
        Begin(friends, waiting: 1);
        Assert.Equal(expected, Request(pid == 0 ? UserManager.Instance.Pid : pid));
    }

    [Fact]
    public void Who_takes_a_request_back_before_the_answer_stays_away()
    {
        Begin(waiting: 1);
        var pid = Assert.Single(Friends.RequestFriendData).Key;
        // Plays the message that the other has withdrawn, which reaches the client before its
        // acceptance is answered. The late answer must not make a friend of him.
        OnlineManager.Instance.OnFriendRejected(pid);
        Accept(pid);
        Assert.False(FriendUtil.IsFriend(pid));
    }

    [Fact]
    public void Two_players_ask_accept_and_part()
    {
        Begin();
        using var guest = new Visitor(Port, "Gast");
        var me = UserManager.Instance.Pid;
        guest.Ask("requestFriend", new JsonObject { ["friendPid"] = me });
        FramesUntil(static () => FriendUtil.GetRequestCount() == 1);
        Assert.Equal("Gast", Friends.RequestFriendData[guest.Pid].NickName);

        Accept(guest.Pid);
        Assert.Equal(me, (long)guest.Hear("friendAccepted")["pid"]!);
        Assert.Equal((1, 0), (FriendUtil.GetFriendCount(), FriendUtil.GetRequestCount()));

        EnterMainScene();
        var list = Open<UiFriendPopupWindow>();
        FramesUntil(IsListed);
        // The same request that declines an applicant also ends a friendship. Both the open window
        // and the server's list must lose the guest.
        guest.Ask("rejectFriend", new JsonObject { ["friendPid"] = me });
        FramesUntil(() => !IsListed());
        Assert.Empty(Ask<NetListFriend>((ask, callback) => ask.Send(callback)).friendList);

        bool IsListed() => Texts(list.Owner).Contains("Gast");
    }

    [Fact]
    public void One_asks_by_himself_each_day_until_there_are_six_friends()
    {
        // Starts one below six: a day later one request has come, and accepting it makes the sixth
        // friend. The list a day after that still has six.
        Begin(friends: 5);
        ServerTime.Ahead += TimeSpan.FromDays(1);
        FramesUntil(static () => FriendUtil.GetRequestCount() == 1);
        Accept(Friends.RequestFriendData.Keys.First());
        ServerTime.Ahead += TimeSpan.FromDays(1);
        Assert.Equal(6, Ask<NetListFriend>((ask, callback) => ask.Send(callback)).friendList.Count);
    }

    [Fact]
    public void With_a_full_list_accepting_tells_why_and_sends_nothing()
    {
        Begin(FriendUtil.MAX_FIREND_COUNT, waiting: 1);
        EnterMainScene();
        var window = Open<UiFriendPopupWindow>();
        window.OnClickTab((int)UiFriendPopupWindow.TAB_TYPE.REQUEST);
        // The window also holds slots that are switched off, so the test waits for an active one
        // and presses that.
        FramesUntil(() => window.Owner.GetAllBelow<UiFriendSlot>().Exists(static slot => slot.Owner.ActiveInHierarchy));
        var sent = NetManager.Instance.SentCount;
        window.Owner.GetAllBelow<UiFriendSlot>().Find(static slot => slot.Owner.ActiveInHierarchy)!.OnClickAccept();
        // The client itself has to stop here: nothing more was sent, and the request is still
        // waiting.
        Assert.Equal((sent, 1), (NetManager.Instance.SentCount, FriendUtil.GetRequestCount()));
        Assert.True(UIManager.Instance.IsOpenedWindow<UiSimpleMessagePopupWindow>());
    }

    [Fact]
    public void Greeting_brings_a_shell_for_each_friend_once_a_day()
    {
        // Seven friends bring 7 shells. A second greeting on the same day is refused, and the next
        // day's brings the sum to 14.
        Begin(friends: 7);
        Assert.Equal(RESULT_CODE.OK, Greet());
        Assert.Equal((7, 7, false), (Shells, UserManager.Instance.FriendGreetingCount, FriendUtil.CanGreet()));
        Assert.Equal(RESULT_CODE.ERR_NOT_EXIST, Greet());
        ServerTime.Ahead += TimeSpan.FromDays(1);
        Assert.Equal(RESULT_CODE.OK, Greet());
        Assert.Equal(14, Shells);
    }

    [Fact]
    public void Midnight_shows_that_friends_can_be_greeted_again()
    {
        Begin(friends: 1);
        Assert.True(IsShown());
        Greet();
        NotificationManager.Instance.RefreshFriend();
        Assert.False(IsShown());
        // Both clocks have to move, the server's through Ahead and the client's through
        // SetServerTime, or the two would disagree about the day.
        ServerTime.Ahead = TimeSpan.FromDays(1);
        TimeManager.Instance.SetServerTime(TimeManager.Instance.UTCNow.AddDays(1));
        Ask<NetGetNotices>(static (board, callback) => board.Send(0, callback));
        Assert.True(IsShown());

        static bool IsShown() => NotificationManager.Instance.IsOn(UI_NOTIFICATION_TYPE.BUTTON_FRIEND_GREET_ALL);
    }

    [Fact]
    public void Ten_shells_call_a_hero()
    {
        Begin(friends: 10);
        Greet();
        var call = TableManager.Instance.GachaGroupTableData.FindData(GACHA_GROUP_TYPE.FRIENDSHIP_HERO, 1)!;
        var answer = Ask<NetGacha>((ask, callback) => ask.Send((int)GACHA_GROUP_TYPE.FRIENDSHIP_HERO, 1, call.gacha_0, answer =>
        {
            // The bags have to be applied before the callback, because Shells is read from the
            // client as soon as Ask returns.
            UserManager.Instance.ApplyBagDatas(answer.bagList);
            callback(answer);
        }));
        Assert.Equal((REWARD_TYPE.HERO, 0), ((REWARD_TYPE)Assert.Single(answer.rewardList).type, Shells));
    }

    [Fact]
    public void Made_up_players_are_found_and_keep_their_names()
    {
        Begin();
        // A search goes by pid with an empty name, or by name with a pid of 0. Names are compared
        // without regard to case, also when somebody wants to take one.
        Assert.Equal("Ada", Ask<NetSearchPlayer>((ask, callback) => ask.Send(ada, "", callback)).playerOverview.name);
        Assert.Equal(ada, Ask<NetSearchPlayer>((ask, callback) => ask.Send(0, "ada", callback)).playerOverview.pid);
        Assert.Equal(RESULT_CODE.ERR_ALREADY_EXIST, Code<NetChangePlayerName>((ask, callback) => ask.Send("ADA", callback)));
    }

    /// <summary>
    /// Introduce changes only the server, after the client has signed in. The list is therefore
    /// asked for once more and given to OnlineManager, and only then does the callback end the
    /// wait.
    /// </summary>
    private void Begin(int friends = 0, int waiting = 0)
    {
        PublishTables();
        SignIn();
        Server.Act(() => FriendRules.Introduce(Server, Server.FindPlayer(UserManager.Instance.Pid)!, friends, waiting: waiting));
        Ask<NetListFriend>((ask, callback) => ask.Send(answer =>
        {
            OnlineManager.Instance.OnReceiveListFriend(answer);
            callback(answer);
        }));
    }

    private RESULT_CODE Request(long pid) => (RESULT_CODE)Ask<NetRequestFriend>((ask, callback) => ask.Send(pid, answer =>
    {
        OnlineManager.Instance.OnReceiveRequestFriend(answer);
        callback(answer);
    })).resultCode;

    /// <summary>
    /// Accepting sends the same NetRequestFriend as asking does; only the handler for the answer
    /// differs.
    /// </summary>
    private void Accept(long pid) => Ask<NetRequestFriend>((ask, callback) => ask.Send(pid, answer =>
    {
        OnlineManager.Instance.OnReceiveAcceptFriend(pid, answer);
        callback(answer);
    }));

    private RESULT_CODE Greet() => (RESULT_CODE)Ask<NetGreetFriends>((ask, callback) => ask.Send(answer =>
    {
        OnlineManager.Instance.OnReceiveGreetFriends(answer);
        callback(answer);
    })).resultCode;
}
