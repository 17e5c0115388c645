/*
 * Checks how a device gets into an account, back into it after a loss, and which servers it
 * trusts. Some tests speak to the server directly through Connect, Enter and the small helpers at
 * the end, and compare result codes. The others set ContentServer, start the ConnectServer
 * coroutine and let frames run until a connection stands or a message opens. Where ServerPlace
 * changes, Restart has to follow before the server listens there.
 */
using System.Net;
using System.Net.NetworkInformation;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Quellmoor.Game.Tests;

/// <summary>The way into the game, and back into it.</summary>
public sealed class SignInTests : NetTest
{
    /// <summary>
    /// Needs a window that has been made, so the tests wait for IsOpened before they read it.
    /// </summary>
    private static string Message => UiMessagePopupWindow.Instance!.Message;

    [Fact]
    public void An_account_survives_a_server_that_is_killed()
    {
        Connect();
        var account = Enter();
        var pid = CreatePlayer("Hong길동").pid;
        Assert.Equal((int)RESULT_CODE.OK, Load(pid).resultCode);
        // Kept as text, so that the whole state of the player can be compared after the server has
        // come back.
        var before = GetAll().Write().ToJsonString();

        KillServer();
        NetManager.Instance.Disconnect();
        Connect();

        // Enters with another device number, 8. The answer must still name 7, the device of the
        // visit before, and the same last player.
        var again = Enter(account.uid, account.pw, udid: 8);
        Assert.Equal((account.uid, account.pw, pid, 7L), (again.uid, again.pw, again.lastPid, again.lastUdid));
        Assert.Equal((int)RESULT_CODE.OK, Load(pid).resultCode);
        var after = GetAll();
        // The second login rightly has another date, which says nothing about lost data, so it is
        // left out of the comparison on both sides.
        after.player.last_login_date = default;
        Assert.Equal(WithoutLogin(before), WithoutLogin(after.Write().ToJsonString()));
    }

    [Fact]
    public void A_stranger_gets_nothing()
    {
        Connect();
        // The connection stands, but nobody has entered yet, so a request that needs an account is
        // turned down.
        Assert.Equal(RESULT_CODE.ERR_NO_UID, Code<NetListMyPlayers>((list, callback) => list.Send(callback)));
        var victim = Enter();
        var pid = CreatePlayer("victim").pid;
        NetManager.Instance.Disconnect();
        Connect();

        // The last of the three differs from the right password only in its capital letters: upper
        // and lower case count.
        foreach (var pw in (string[])["", "wrong", victim.pw.ToLowerInvariant()])
            Assert.Equal((int)RESULT_CODE.ERR_NOT_EXIST_USER, Enter(victim.uid, pw).resultCode);
        // The failed attempts have left the connection without an account, even for a player
        // number that exists.
        Assert.Equal((int)RESULT_CODE.ERR_NO_UID, Load(pid).resultCode);
        Assert.NotEqual(victim.uid, Enter().uid);
        // By now a new account has entered. A player of somebody else gets the same answer as the
        // numbers 0 and -1, so the answer does not tell whether the player exists.
        foreach (var other in (long[])[pid, 0, -1])
            Assert.Equal((int)RESULT_CODE.ERR_NOT_EXIST_PLAYER, Load(other).resultCode);
        // An account alone is not enough; a player must have been loaded on this connection before
        // the full data can be asked for.
        Assert.Equal((int)RESULT_CODE.ERR_DATA_NOT_LOADED, GetAll().resultCode);
    }

    [Fact]
    public void Friends_who_begin_together_are_not_called_the_same()
    {
        var first = LocalizeUtil.Missing(TextId.FIRST_NAME);
        // Takes the numbers 3 to 99, so that only the bare name, 2 and numbers from 100 on are
        // free.
        for (var number = 3; number < 100; number++)
            Settle($"{first}{number}");
        // Each round is a new account asking for the same name. If it were "Abcdef", the four
        // would be called Abcdef, Abcdef2, Abcde100 and Abcde101: a third digit costs the last
        // letter, so the name grows no longer than with 99.
        foreach (var name in (string[])[first, $"{first}2", $"{first[..^1]}100", $"{first[..^1]}101"])
        {
            Connect();
            Enter();
            Assert.Equal(name, CreatePlayer(first).name);
            NetManager.Instance.Disconnect();
        }
    }

    [Fact]
    public void A_new_connection_leaves_nothing_of_the_last_one_in_memory()
    {
        PublishTables();
        SignIn();
        // Counted after the first sign-in, since a loaded player holds some modifiers rightfully.
        // Three more sign-ins must end at the same number.
        var before = CountStats();
        for (var night = 0; night < 3; night++)
        {
            NetManager.Instance.Disconnect();
            SignIn();
        }
        Assert.Equal(before, CountStats());

        // All used instances less those of other types leaves the StatModifiers: 10 in use, 7 of
        // them others, makes 3.
        static int CountStats() => InstancePoolManager.Instance.UsedCount - InstancePoolManager.Instance.CountUsedExcept<StatModifier>();
    }

    [Fact]
    public void Whoever_does_not_sign_in_makes_room_for_others()
    {
        Connect();
        Enter();
        // ToList opens the connections at once and one after the other, so the first in the list
        // is also the oldest.
        var strangers = Enumerable.Range(0, 250).Select(_ => new TcpClient("localhost", Port)).ToList();
        // Poll for reading returns true when data has come or the other side has closed. The
        // strangers ask for nothing, so it is taken as the closing. The two minutes are only an
        // upper limit.
        Assert.True(strangers[0].Client.Poll(TimeSpan.FromMinutes(2), SelectMode.SelectRead));   // hung up on, however busy the computer
        // The youngest is still connected: room is made at the expense of the oldest.
        Assert.False(strangers[^1].Client.Poll(0, SelectMode.SelectRead));
        // The player who entered before the crowd came keeps his session, and strangers do not
        // count as sessions.
        Assert.Equal(1, Server.SessionCount);
        strangers.ForEach(static stranger => stranger.Dispose());
    }

    [Fact]
    public void A_second_window_at_the_first_start_takes_the_account_of_the_first()
    {
        LoadTables();
        SystemEnvironment.Instance!.ContentServer = Server.Address;
        CoroutineManager.Instance.StartRoutine(OnlineManager.Instance.ConnectServer());
        FramesUntil(() => NetManager.Instance.ConnectionState == NetConnectionStep.ConnectedToConnector);
        Frames(2);
        // Plays the first window: the account is made in the store of the server and saved on the
        // device after this window has connected. SendEnter must therefore read the settings when
        // it sends, or it would enter with what it knew before.
        var (first, password) = Server.Act(() => Server.Store.Create(Server.Now));
        ConfigUtil.SetUid(first.Uid, GameOptionUtil.ServerType);
        ConfigUtil.SetPw(password, GameOptionUtil.ServerType);
        OnlineManager.Instance.SendEnter();
        FramesUntil(() => OnlineManager.Instance.IsLogin);
        Assert.Equal(first.Uid, UserManager.Instance.Uid);
    }

    [Theory]
    [InlineData("MainQuest", "idx\tcolour_of_tomorrow\n1\tblue", "CheckClientMinVersion() Failed.")]
    [InlineData("Actor", "idx\tprefab\n1\tm_boss_of_tomorrow", "The tables name m_boss_of_tomorrow, which this game lacks")]
    [InlineData("VisualEffectItem", "idx\tfile_name\n1\tlight_of_tomorrow", "The tables name light_of_tomorrow, which this game lacks")]
    public void Who_lacks_something_for_the_tables_of_a_newer_server_is_told_to_update(string table, string rows, string reason)
    {
        var told = new List<string>();
        // Listens before the tables are loaded, so that no reason is missed, whether it is found
        // while loading or while connecting.
        Log.Received += entry => told.Add(entry.Message);
        LocalizeManager.CreateInstance();
        LoadTables((table, rows));
        TableManager.Instance.SeekFigures();
        SystemEnvironment.Instance!.ContentServer = Server.Address;
        CoroutineManager.Instance.StartRoutine(OnlineManager.Instance.ConnectServer());
        FramesUntil(() => UiMessagePopupWindow.IsOpened);
        // The player reads the same message in each of the cases; only the log tells what is
        // missing.
        Assert.Equal(BuiltInStringId.STRING_ID_17, Message);
        // Hands out the entries that are still waiting, without which the list might lack the
        // reason.
        Log.Deliver();
        Assert.Contains(reason, told);
    }

    [Fact]
    public void An_older_server_may_name_a_figure_that_the_game_has_dropped()
    {
        LoadTables(("Actor", "idx\tprefab\n1\tm_boss_of_yesterday"));
        TableManager.Instance.SeekFigures();
        // Makes sure that the figure really is missing, since otherwise the quiet sign-in below
        // would prove nothing.
        Assert.Equal("m_boss_of_yesterday", TableManager.Instance.MissingFigure);
        Relay = new Relay(Path.Combine(Folder, "content"), Port);   // speaks for the first version
        SignIn();
        Assert.False(UiMessagePopupWindow.IsOpened);
    }

    [Fact]
    public void A_busy_server_is_asked_five_times_more_before_the_player_decides()
    {
        LocalizeManager.CreateInstance();
        LoadTables();
        SystemEnvironment.Instance!.ContentServer = Server.Address;
        ConfigUtil.SetUid(0, GameOptionUtil.ServerType);
        Server.Gate = RESULT_CODE.ERR_LOGIN_VALIDATION_FAILED;
        CoroutineManager.Instance.StartRoutine(OnlineManager.Instance.ConnectServer());
        FramesUntil(() => NetManager.Instance.ConnectionState == NetConnectionStep.ConnectedToConnector);
        Frames(10);
        OnlineManager.Instance.SendEnter();
        FramesUntil(() => UiMessagePopupWindow.IsOpened);
        Assert.Equal(BuiltInStringId.STRING_ID_115, Message);
        // The first refusal already opens a message, while the game goes on asking by itself.
        Assert.Equal(1, Server.EnterCount);
        FramesUntil(() => Message == BuiltInStringId.STRING_ID_116);
        // One first attempt and five repetitions make 6. Only then does the message change to the
        // one that waits for the player.
        Assert.Equal(6, Server.EnterCount);

        UiMessagePopupWindow.Instance!.OnClickOk();
        Server.Gate = RESULT_CODE.OK;
        FramesUntil(() => OnlineManager.Instance.IsLogin);
        Assert.False(UiMessagePopupWindow.IsOpened);
        Assert.Equal("[80062]", UserManager.Instance.PlayerData!.name);
    }

    [Fact]
    public void A_server_that_ends_while_it_is_sought_gives_way_to_the_next()
    {
        // ConnectServer is started once, while the address changes under it: first a port where no
        // game server is expected, then none at all, then the real one. It connects only if it
        // reads ContentServer again while it seeks.
        SystemEnvironment.Instance!.ContentServer = "http://localhost:1/";
        CoroutineManager.Instance.StartRoutine(OnlineManager.Instance.ConnectServer());
        Frames(10);
        SystemEnvironment.Instance.ContentServer = null;
        Frames(100);
        SystemEnvironment.Instance.ContentServer = Server.Address;
        FramesUntil(static () => NetManager.Instance.ConnectionState == NetConnectionStep.ConnectedToConnector);
        Assert.False(UiMessagePopupWindow.IsOpened);
    }

    [Fact]
    public void Nobody_is_asked_about_a_silent_server_once_it_answers()
    {
        LoadTables();
        SignIn();
        Server.Dispose();
        OnlineManager.Instance.SetOnlineState();
        FramesUntil(static () => UiMessagePopupWindow.IsOpened);
        Assert.Equal(BuiltInStringId.STRING_ID_26, Message);
        Server = StartServer();
        SignIn();
        // Nobody has pressed a button, so the message must have closed by itself when the
        // connection came back.
        Assert.False(UiMessagePopupWindow.IsOpened);
    }

    [Fact]
    public async Task From_another_computer_one_comes_encrypted_and_only_with_the_keys_of_the_server()
    {
        // A connection to this address counts as one from another computer, although it never
        // leaves this one; localhost would be treated differently.
        var own = FindOwnAddress();
        LoadTables();
        // Any address, and port 0 lets the system choose a free one. Port has to be read after
        // Restart for that reason.
        ServerPlace = new IPEndPoint(IPAddress.Any, 0);
        File.WriteAllText(Path.Combine(Folder, "content", "server", "terms.html"), "샘지기의 약속");
        Restart();
        using var stranger = new HttpClient();
        // A client without the keys gets no answer either way, neither plain nor encrypted.
        foreach (var scheme in (string[])["http", "https"])
            await Assert.ThrowsAsync<HttpRequestException>(() => stranger.GetAsync($"{scheme}://{own}:{Port}/", TestContext.Current.CancellationToken));

        Engine.WebRequest.IsTrusted = OnlineManager.IsTrusted;
        SystemEnvironment.Instance!.ContentServer = $"https://{own}:{Port}/";
        CoroutineManager.Instance.StartRoutine(OnlineManager.Instance.ConnectServer());
        FramesUntil(static () => NetManager.Instance.ConnectionState == NetConnectionStep.ConnectedToConnector);

        // A browser has no keys: the game shows it the pages of that server.
        string? page = null;
        // Catches the address instead of starting a browser, and is put back below so that it does
        // not outlast this step.
        var opener = Device.Opener;
        Device.Opener = address => { page = address; return Task.FromResult(true); };
        UiUtil.OpenPage("terms.html");
        FramesUntil(() => page is not null);
        Device.Opener = opener;
        // The same client that was turned away above can read this address, so what UiUtil hands
        // to a browser works without keys.
        Assert.Equal("샘지기의 약속", await stranger.GetStringAsync(page, TestContext.Current.CancellationToken));

        NetManager.Instance.Disconnect();
        File.Delete(NetKeys.Place);
        // The game now has other keys than the running server, which was started with the former
        // ones. The message names the place where the right ones belong.
        NetKeys.Use();
        OnlineManager.Instance.SetOnlineState();
        FramesUntil(static () => UiMessagePopupWindow.IsOpened);
        Assert.Equal(BuiltInStringId.STRING_ID_951006(NetKeys.Place), Message);
    }

    /// <summary>He comes back once he has told the hotel who he is.</summary>
    [Fact]
    public void The_page_of_a_hotel_in_the_place_of_the_server_ends_no_game()
    {
        using var key = ECDsa.Create();
        using var hotel = new CertificateRequest("CN=wifi.hotel.example", key, HashAlgorithmName.SHA256).CreateSelfSigned(DateTimeOffset.MinValue, DateTimeOffset.MaxValue);
        // A certificate that signed itself has no known authority behind it, which is what a chain
        // error says. Refusing it must not reserve the end of the game, as the last line checks.
        Assert.False(OnlineManager.IsTrusted(this, hotel, null, SslPolicyErrors.RemoteCertificateChainErrors));
        Assert.True(OnlineManager.IsTrusted(this, hotel, null, SslPolicyErrors.None));   // others vouch for it
        Frames(2);
        Assert.False(OnlineManager.Instance.IsGameQuitReserved);
    }

    [Theory]
    [InlineData(true)]     // on whatever computer they lie by now
    [InlineData(false)]    // a friend has the keys, too
    public void Whoever_has_the_keys_of_a_server_is_its_host_only_with_the_accounts(bool hasAccounts)
    {
        var own = FindOwnAddress();
        LoadTables();
        ServerPlace = new IPEndPoint(IPAddress.Any, 0);
        Restart();
        var keys = File.ReadAllBytes(NetKeys.Place);
        Server.Dispose();
        if (!hasAccounts)
            Directory.Delete(AccountsFolder, recursive: true);
        Server = StartServer();
        // Put back after the start of the server, so that the game holds the former keys whatever
        // that start did with the file.
        File.WriteAllBytes(NetKeys.Place, keys);
        NetKeys.Use();
        Engine.WebRequest.IsTrusted = OnlineManager.IsTrusted;
        SystemEnvironment.Instance!.ContentServer = $"https://{own}:{Port}/";
        CoroutineManager.Instance.StartRoutine(OnlineManager.Instance.ConnectServer());
        FramesUntil(static () => UiMessagePopupWindow.IsOpened || NetManager.Instance.ConnectionState == NetConnectionStep.ConnectedToConnector);
        Assert.Equal(hasAccounts, !UiMessagePopupWindow.IsOpened);
        // Message is read only in the case without accounts, since with them no window may have
        // been made.
        Assert.True(hasAccounts || Message == BuiltInStringId.OTHER_KEYS(NetKeys.Place));
    }

    [Theory]
    [InlineData("http")]
    [InlineData("https")]    // under the name that the others use
    public async Task On_the_computer_of_the_server_both_ways_lead_to_it(string scheme)
    {
        ServerPlace = new IPEndPoint(IPAddress.Any, 0);
        Restart();
        // Accepts whatever certificate comes, because the question here is only whether the server
        // answers under localhost, by http as well as by https.
        using var way = new HttpClientHandler { ServerCertificateCustomValidationCallback = HttpClientHandler.DangerousAcceptAnyServerCertificateValidator };
        using var guest = new HttpClient(way);
        Assert.NotEmpty(await guest.GetByteArrayAsync($"{scheme}://localhost:{Port}/{ServerState.FileName}", TestContext.Current.CancellationToken));
    }

    [Fact]
    public void Whoever_lost_the_account_can_begin_anew()
    {
        LoadTables();
        SystemEnvironment.Instance!.ContentServer = Server.Address;
        ConfigUtil.SetUid(99, GameOptionUtil.ServerType);
        ConfigUtil.SetPw("gone", GameOptionUtil.ServerType);
        CoroutineManager.Instance.StartRoutine(OnlineManager.Instance.ConnectServer());
        FramesUntil(() => UiMessagePopupWindow.IsOpened);
        Assert.Equal(99, ConfigUtil.GetUid(GameOptionUtil.ServerType));     // perhaps it is only the wrong server
        UiMessagePopupWindow.Instance!.OnClickCancel();    // he has never played here
        // Only the answer of the player clears number and password; until then both were kept.
        Assert.Equal((0, ""), (ConfigUtil.GetUid(GameOptionUtil.ServerType), ConfigUtil.GetPw(GameOptionUtil.ServerType)));
        NetManager.Instance.Disconnect();
        SignIn();
        Assert.NotEqual(0, ConfigUtil.GetUid(GameOptionUtil.ServerType));
    }

    /// <summary>By which other computers know this one.</summary>
    private static IPAddress FindOwnAddress()
    {
        // Takes the first IPv4 address that is not a loopback one. If there is none, the test is
        // skipped rather than failed, and the caller never sees null.
        var own = NetworkInterface.GetAllNetworkInterfaces().SelectMany(static card => card.GetIPProperties().UnicastAddresses)
            .Select(static address => address.Address)
            .FirstOrDefault(static address => address.AddressFamily == AddressFamily.InterNetwork && !IPAddress.IsLoopback(address));
        Assert.SkipWhen(own is null, "This computer has no network.");
        return own;
    }

    /// <summary>
    /// Cuts out the field but leaves its comma, so the rest is no longer valid JSON. That does no
    /// harm, as both texts are cut alike and compared only as text.
    /// </summary>
    private static string WithoutLogin(string data) => System.Text.RegularExpressions.Regex.Replace(data, "\"last_login_date\":\"[^\"]*\"", "");

    private NetPlayerData CreatePlayer(string name) =>
        Ask<NetCreatePlayer>((create, callback) => create.Send(name, (int)JOB_TYPE.MAGE, 1, 2, 3, 5, callback)).player;

    private NetLoadPlayer Load(long pid) => Ask<NetLoadPlayer>((load, callback) => load.Send(pid, 7, callback));

    /// <summary>
    /// Answers with data only after Load has succeeded on the same connection.
    /// </summary>
    private NetGetFullPlayerData GetAll() => Ask<NetGetFullPlayerData>((all, callback) => all.Send(callback));
}
