/*
 * Plays one device against two servers that keep their accounts in separate folders. Server comes
 * from the base class, elsewhere from the constructor. Visit starts the game anew against one of
 * them and tells whether it signed in by itself, Begin makes a guest account at the sign-in
 * screen, and Account reads what the device has saved at that moment. A test visits, answers the
 * question if one is open, waits for the sign-in screen, calls Begin, and compares Account after
 * later visits.
 */
using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>The game moves to another computer, or its player goes from one server to another and back: he always finds his account there.</summary>
public sealed class SeveralServersTests : NetTest
{
    private readonly GameServer elsewhere;

    public SeveralServersTests()
    {
        PublishTables([]);
        ConfigUtil.SetAgree(1);
        // Its accounts lie beside the folder "accounts", which Server uses, so neither server
        // knows what the other has handed out.
        elsewhere = new GameServer(new GameServerOptions
        {
            Content = Path.Combine(Folder, "content"),
            Accounts = Path.Combine(Folder, "elsewhere"),
            Time = ServerTime,
        });
    }

    /// <summary>
    /// Read from the settings on the device, not from a server. The password belongs to the
    /// comparison, since two servers that count on their own may give the same number.
    /// </summary>
    private static (long, string) Account => (ConfigUtil.GetUid(GameOptionUtil.ServerType), ConfigUtil.GetPw(GameOptionUtil.ServerType));

    public override void Dispose()
    {
        // Closed before the base class, which provides the Folder that holds the accounts of this
        // server.
        elsewhere.Dispose();
        base.Dispose();
    }

    [Fact]
    public void Who_plays_on_two_servers_has_an_account_on_each()
    {
        Assert.False(Visit(Server));
        var home = Begin();

        Assert.False(Visit(elsewhere));
        Assert.True(IsAsked());
        UiMessagePopupWindow.Instance!.OnClickOk();
        FramesUntil(IsAtSignIn);
        // He thinks better of it, and goes home first.
        Assert.True(Visit(Server));
        // The OK on the question has only led to the sign-in screen; the account of the first
        // server is still kept.
        Assert.Equal(home, Account);
        Assert.False(Visit(elsewhere));
        UiMessagePopupWindow.Instance.OnClickOk();
        FramesUntil(IsAtSignIn);
        var away = Begin();

        // Two rounds, so that each account is also found after a change in either direction, and
        // not just right after it was begun.
        for (var i = 0; i < 2; i++)
        {
            Assert.True(Visit(Server));
            Assert.Equal(home, Account);
            Assert.True(Visit(elsewhere));
            Assert.Equal(away, Account);
        }

        // Forgetting one is not forgetting the other.
        Forget();
        Assert.False(Visit(elsewhere));
        // The sign-in screen comes without a question here: nothing is left of the account that
        // was forgotten, and the one at home does not count as one for this server.
        Assert.True(IsAtSignIn());
        Assert.True(Visit(Server));
        Assert.Equal(home, Account);
    }

    [Fact]
    public void A_server_with_other_keys_hears_no_password_of_whoever_plays_there_for_the_first_time()
    {
        Visit(Server);
        var home = Begin();
        MakeNewKeys();
        Assert.False(Visit(elsewhere));
        Assert.True(IsAskedForServer());
        UiMessagePopupWindow.Instance!.OnClickCancel();
        FramesUntil(IsAtSignIn);
        // Nobody has tried to enter, so neither number nor password went out before the player had
        // answered.
        Assert.Equal(0, elsewhere.EnterCount);
        var away = Begin();

        Assert.True(Visit(Server));
        Assert.Equal(home, Account);
        Assert.True(Visit(elsewhere));
        Assert.Equal(away, Account);
    }

    [Fact]
    public void Whoever_plays_on_a_server_that_got_new_keys_finds_his_account_there()
    {
        Visit(elsewhere);
        var account = Begin();
        MakeNewKeys();
        Assert.False(Visit(elsewhere));
        UiMessagePopupWindow.Instance!.OnClickCancel();    // too fast
        FramesUntil(IsAtSignIn);
        // The hasty Cancel has settled nothing. The same question comes again at the next start,
        // and OK now leads straight to the old account, without Begin.
        Assert.False(Visit(elsewhere));
        UiMessagePopupWindow.Instance.OnClickOk();
        FramesUntil(static () => OnlineManager.Instance.IsLogin);
        Assert.Equal(account, Account);
        Assert.True(Visit(elsewhere));     // asked once
    }

    [Fact]
    public void New_keys_that_say_whose_they_are_lead_to_the_account_without_a_question()
    {
        byte[] host = [1, 2, 3];
        NetKeys.GiveTo(host);
        NetKeys.Use();
        Visit(elsewhere);
        var account = Begin();
        MakeNewKeys();
        // The same bytes as before tie the new keys to the former host. In the test above they are
        // missing, and there Visit returns false after MakeNewKeys.
        NetKeys.GiveTo(host);
        NetKeys.Use();
        Assert.True(Visit(elsewhere));
        Assert.Equal(account, Account);
    }

    [Theory]
    [InlineData("nothing but the accounts", true)]
    [InlineData("an account that was begun there before", true)]
    [InlineData("a password that only the other system can read", true)]
    [InlineData("the wish to forget it", false)]
    public void Accounts_that_are_brought_to_this_computer_can_be_played(string found, bool isPlayed)
    {
        Visit(Server);
        var (uid, _) = Begin();
        switch (found)
        {
            case "nothing but the accounts":
                // Settings and their copies both go, so the device knows neither number nor
                // password, and only the lookup that Visit passes for Server can bring the account
                // back.
                foreach (var file in Directory.GetFiles(Folder, "_GameConfig*").Concat(Directory.GetFiles(Folders.Copies)))
                    File.Delete(file);
                ConfigUtil.SetAgree(1);
                break;
            case "an account that was begun there before":
                Visit(elsewhere);
                UiMessagePopupWindow.Instance!.OnClickOk();
                FramesUntil(IsAtSignIn);
                Begin();
                // The settings now hold an account of each server, and the keys are gone as well;
                // the account of Server must still be the one that is found.
                Directory.Delete(Folders.Keys, recursive: true);
                break;
            case "a password that only the other system can read":
                ConfigUtil.SetPw("", GameOptionUtil.ServerType);
                break;
            default:
                Forget();
                break;
        }
        Assert.Equal(isPlayed, Visit(Server));
        // After Forget the saved number is 0, so the lookup must not bring back an account that
        // its player gave up.
        Assert.Equal(isPlayed ? uid : 0, Account.Item1);
    }

    [Fact]
    public void A_new_player_has_all_stories_before_him_though_another_server_gave_somebody_the_same_number()
    {
        // Leaves traces of a player number 1 on the device, then sets the number back to 0. The
        // new player gets number 1 as well and must not inherit them; the last 0 in the comparison
        // is the default handed to LoadPlayerInfo.
        UserManager.Instance.SetPid(1);
        ConfigUtil.SetStoryStage(10050);
        ES3Util.SavePlayerInfo(1, "claims", 3);
        UserManager.Instance.SetPid(0);
        SignIn();
        Assert.Equal((1, 0, 0), (UserManager.Instance.Pid, ConfigUtil.GetStoryStage(), ES3Util.LoadPlayerInfo(1, "claims", 0)));
    }

    [Fact]
    public void Whoever_is_unknown_in_the_midst_of_the_game_keeps_his_account()
    {
        SignIn();
        var account = Account;
        SystemEnvironment.Instance!.ContentServer = elsewhere.Address;
        CoroutineManager.Instance.StartRoutine(OnlineManager.Instance.Reconnect());
        FramesUntil(static () => UiMessagePopupWindow.IsOpened);
        // Here the message is this text and nothing more, while IsAsked also accepts a longer one
        // that begins with it.
        Assert.Equal(BuiltInStringId.ACCOUNT_UNKNOWN, UiMessagePopupWindow.Instance!.Message);
        Assert.Equal(account, Account);
    }

    [Fact]
    public void Whoever_plays_while_yesterdays_accounts_are_put_back_begins_the_game_anew()
    {
        SignIn();
        Restart();
        // Read before the second sign-in, so that the account on the server moves on and the copy
        // is older than what the game has seen.
        var yesterday = File.ReadAllBytes(Path.Combine(Folder, "accounts", "accounts.copy.db"));
        SignIn();
        Assert.False(UiMessagePopupWindow.IsOpened);
        Server.Dispose();
        // The server is closed first, then every file of the accounts goes, the copy included, so
        // that the next server can read nothing but yesterday's bytes.
        foreach (var file in Directory.GetFiles(Path.Combine(Folder, "accounts"), "accounts.*"))
            File.Delete(file);
        File.WriteAllBytes(Path.Combine(Folder, "accounts", "accounts.db"), yesterday);
        Server = StartServer();
        SystemEnvironment.Instance!.ContentServer = Server.Address;
        CoroutineManager.Instance.StartRoutine(OnlineManager.Instance.Reconnect());
        FramesUntil(static () => UiMessagePopupWindow.IsOpened);
        Assert.Equal(BuiltInStringId.ACCOUNT_EARLIER, UiMessagePopupWindow.Instance!.Message);
    }

    /// <summary>
    /// False as well while there is no title scene, because null equals no state.
    /// </summary>
    private static bool IsAtSignIn() => SceneController.TitleSceneManager?.CurrentState == TitleSceneManager.STATE_TYPE.BIND_PLATFORM;

    /// <summary>The account on this device, as its player wants it. What was downloaded is there again.</summary>
    private static void Forget()
    {
        // Read into memory before the reset and written back after it, so that a test of accounts
        // need not fetch the bundles again.
        var bundles = Directory.GetFiles(DevicePathUtil.AssetBundlePath, $"*{AssetBundleUtile.Ending}").ToDictionary(static file => file, File.ReadAllBytes);
        TitleSceneManager.OnClickResetAccount();
        foreach (var (file, content) in bundles)
            File.WriteAllBytes(file, content);
        ConfigUtil.SetAgree(1);
    }

    /// <summary>Whether to begin with another account.</summary>
    private static bool IsAsked() =>
        UiMessagePopupWindow.IsOpened && UiMessagePopupWindow.Instance!.Message.StartsWith(BuiltInStringId.ACCOUNT_UNKNOWN, StringComparison.Ordinal);

    /// <summary>Whether he has played on this server, whose keys are others.</summary>
    private static bool IsAskedForServer() => UiMessagePopupWindow.IsOpened && UiMessagePopupWindow.Instance!.Message == BuiltInStringId.PLAYED_HERE;

    private static void MakeNewKeys()
    {
        // The file must be gone before Use is called, or the former keys would be taken up again.
        File.Delete(NetKeys.Place);
        NetKeys.Use();
    }

    /// <summary>The next start of the game; true when it signs in by itself.</summary>
    private bool Visit(GameServer server)
    {
        // A question left over from the last visit would satisfy the wait below at once, so it is
        // closed first.
        UiUtil.QuitOpenedMessage();
        NetManager.Instance.Disconnect();
        GameUtil.DestroyManagerAfterNetDisconnect(isReturnToTitle: true);
        Frames(1);
        // Only Server gets a lookup in its accounts folder. With null the game has no way to find
        // a lost account, as with a server on another computer.
        SystemEnvironment.Instance = new SystemEnvironment
        {
            ContentServer = server.Address,
            FindLostAccount = server == Server ? uid => AccountStore.FindLost(Path.Combine(Folder, "accounts"), uid) : null,
        };
        SceneController.Begin();
        FramesUntil(static () => IsAtSignIn() || OnlineManager.Instance.IsLogin || IsAsked() || IsAskedForServer());
        // False covers both the sign-in screen and the two questions; IsAtSignIn, IsAsked and
        // IsAskedForServer tell them apart.
        return OnlineManager.Instance.IsLogin;
    }

    /// <summary>As a guest.</summary>
    private (long, string) Begin()
    {
        SceneController.TitleSceneManager!.OnClickGuestLogin();
        // Signing in is not enough: requests that are still waiting would be cut off by a Visit
        // that follows at once.
        FramesUntil(static () => OnlineManager.Instance.IsLogin && NetManager.Instance.WaitingCount == 0);
        return Account;
    }
}
