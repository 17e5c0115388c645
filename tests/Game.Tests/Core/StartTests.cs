/*
 * Plays the client frame by frame against two servers of its own: a WebServer that answers from
 * the Files map and notes each request in Asked, and a GameServer that reads its content from the
 * test's folder. The constructor publishes the bundles first, then starts the game server on them,
 * and only then writes the server state, which needs that server's port. The tests press buttons
 * on the windows and let time pass with Frames or FramesUntil, so what they check is the order of
 * title states, scenes and requests.
 */
using System.Text.Json;
using Quellmoor.Server;
using static Quellmoor.Game.SceneController;
using static Quellmoor.Game.TitleSceneManager;

namespace Quellmoor.Game.Tests;

/// <summary>From the start of the program to the first battle, and back to the title.</summary>
public sealed class StartTests : GameTest
{
    private readonly WebServer server = new();
    private readonly GameServer gameServer;

    public StartTests()
    {
        InstallContent();
        GM.Clear();
        // Takes the place of the environment that the base constructor made, and has to come
        // before Publish, which cuts its paths out of AssetBundleURL. The report server has a
        // reserved name that never resolves, so no report leaves the computer.
        SystemEnvironment.Instance = new SystemEnvironment { ContentServer = server.Url, ReportServer = "http://nowhere.invalid/" };
        // Fills the content folder that the game server is given in the next statement.
        Publish();
        gameServer = new GameServer(new GameServerOptions { Content = Folder, Accounts = Path.Combine(Folder, "accounts") });
        // The port is known only once the game server exists, so the state is made after it.
        var state = new ServerState { Version = Device.Version, AosInfos = [new NetInfo { Host = "localhost", Port = new Uri(gameServer.Address).Port }] };
        // Files is keyed by the part of the address behind server.Url, hence the cut by its
        // length.
        server.Files[SystemEnvironment.Instance.CDNServerStateFileURL[server.Url.Length..]] = JsonSerializer.SerializeToUtf8Bytes(state, NetJson.Options);
    }

    private static TitleSceneManager Title => SceneController.TitleSceneManager!;

    public override void Dispose()
    {
        // Both servers stop before the base deletes Folder, which holds the content and the
        // accounts of the game server.
        server.Dispose();
        gameServer.Dispose();
        base.Dispose();
        GM.Clear();
    }

    [Fact]
    public void Clothes_have_a_place_where_nobody_fights()
    {
        // Publish has moved the table bundle away, so it is made anew here: empty tables but for
        // one row each in Actor, Portrait and Border.
        DownloadTables();
        CostumePreviewSceneManager.Make();
        FramesUntil(GM.IsWorld<EntityCostumeWorld>);
        Frames(10);
        // The world ticks although it holds no entities at all.
        Assert.True(GM.GetWorld()!.GetCurrentTick() > 0);
        Assert.Empty(GM.GetEntities().GetAll());
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_new_player_comes_to_the_first_battle()
    {
        SceneController.Begin();
        FramesUntil(() => UiServicePopupWindow.IsOpened);
        var terms = UiServicePopupWindow.Instance!;
        // The first press on agree comes with only the push choice made. That choice has to
        // outlast the refusal, since it is checked after the second press.
        terms.OnClickTogglePush();
        terms.OnClickAgreeButton();                                     // the terms themselves are not accepted
        // One second of frames, so that a download begun too early would show up in Asked.
        Frames(60);
        Assert.Empty(server.Asked);
        terms.OnClickToggleTermsOfUse();
        terms.OnClickTogglePrivacy();
        terms.OnClickAgreeButton();
        Assert.Equal((true, false), (GameOptionUtil.PushAlarmOnOff, GameOptionUtil.EveningPushAlarmOnOff));
        FramesUntil(() => UiMessagePopupWindow.IsOpened);               // so many megabytes
        Assert.Equal(STATE_TYPE.DOWNLOAD, Title.CurrentState);
        Answer();
        FramesUntil(() => Title.CurrentState == STATE_TYPE.CONNECT);
        // This text exists only in the String table from Publish, so reading it proves that the
        // downloaded bundle is in use.
        Assert.Equal("Hello", LocalizeUtil.GetText(10355));

        FramesUntil(() => Title.CurrentState == STATE_TYPE.BIND_PLATFORM);
        // A connection lost before the login throws the title back to CONNECT at once, without a
        // frame between; it then has to find its way forward again by itself.
        NetManager.Instance.Disconnect();
        Assert.Equal(STATE_TYPE.CONNECT, Title.CurrentState);
        FramesUntil(() => Title.CurrentState == STATE_TYPE.BIND_PLATFORM);
        Assert.False(UiMessagePopupWindow.IsOpened);                    // nobody has asked for anything yet
        // Start is pressed before there is an account. The guest login after it must still lead to
        // COMPLETE.
        Title.OnClickGameStart();
        Title.OnClickGuestLogin();
        FramesUntil(() => Title.CurrentState == STATE_TYPE.COMPLETE);
        Frames(40);

        // Two presses in a row must lead to one change of scene. It falls between frame 50 and
        // frame 60, within the first second.
        Title.OnClickGameStart();
        Title.OnClickGameStart();
        Frames(50);
        Assert.Equal(SCENE_TYPE.TitleScene, CurrentSceneType);          // behind the curtain
        Frames(10);
        Assert.Equal(SCENE_TYPE.MainScene, CurrentSceneType);
        FramesUntil(() => GM.IsWorld<EntityStageWorld>());
        // The only row of the Stage table that Publish wrote.
        Assert.Equal(10001, UserManager.Instance.StageInfo.TableId);
        // 110 frames are about 1.8 seconds, still short of the two that the curtain takes. The 30
        // after them end about 20 frames beyond it, and the range leaves room for a frame more or
        // less.
        Frames(110);
        Assert.Equal(0, GM.GetWorld<EntityStageWorld>()!.GetCurrentTick());
        Frames(30);
        Assert.InRange(GM.GetWorld()!.GetCurrentTick(), 5, 15);         // the curtain took two seconds

        // Forgets the requests of the first start, so that the Single below counts only those made
        // after the return to the title.
        server.Asked.Clear();
        // Kept because PlayerData is null after the return; the same name at the end shows that
        // the same account was logged in again.
        var name = UserManager.Instance.PlayerData!.name;
        GameUtil.ReturnToTitle(isShowLoading: true);
        FramesUntil(() => CurrentSceneType == SCENE_TYPE.TitleScene);
        Assert.Null(UserManager.Instance.PlayerData);
        Frames(120);
        FramesUntil(() => Title.CurrentState == STATE_TYPE.COMPLETE);
        Assert.EndsWith(ServerState.FileName, Assert.Single(server.Asked));     // everything else is still there
        Title.OnClickForgetAccount();
        UiMessagePopupWindow.Instance!.OnClickOk();
        Assert.True(UiMessagePopupWindow.IsOpened);                     // one press too many deletes nobody
        UiMessagePopupWindow.Instance.OnClickCancel();
        Title.OnClickGameStart();
        FramesUntil(() => GM.IsWorld<EntityStageWorld>());
        Assert.Equal(name, UserManager.Instance.PlayerData!.name);
    }

    [Fact]
    public void A_lost_connection_is_sought_again()
    {
        // Sets up only what a reconnect needs, without the title: the agreement, the texts and a
        // GameManager to run each frame.
        ConfigUtil.SetAgree(1);
        LocalizeManager.CreateInstance();
        // With no server state to be fetched, no real connection can come about, and the test
        // alone decides the ConnectionState.
        server.Files.Clear();                                           // there is nobody to be found
        new SceneObject("battle").Add<GameManager>();
        OnlineManager.Instance.IsLogin = true;
        NetManager.Instance.ConnectionState = NetConnectionStep.ConnectedToConnector;
        Frames(10);
        Assert.False(UiMessagePopupWindow.IsOpened);
        NetManager.Instance.Disconnect();
        Frames(60);
        Assert.Equal(BuiltInStringId.STRING_ID_24, UiMessagePopupWindow.Instance!.Message);
        // Plays the part of a successful reconnect.
        NetManager.Instance.ConnectionState = NetConnectionStep.ConnectedToConnector;
        FramesUntil(static () => !UiMessagePopupWindow.IsOpened);                              // nobody has to press anything
        Assert.Equal(BuiltInStringId.STRING_ID_25, UiSimpleMessagePopupWindow.Instance!.Message);
        NetManager.Instance.Disconnect();
        // Eleven seconds, far longer than the single second of the first break.
        Frames(660);
        Assert.Equal(BuiltInStringId.STRING_ID_24, UiMessagePopupWindow.Instance!.Message);   // also the second time
        NetManager.Instance.ConnectionState = NetConnectionStep.ConnectedToConnector;
        // This time the news of the return is awaited in the message window itself, not in the
        // simple one as before.
        FramesUntil(static () => UiMessagePopupWindow.Instance!.Message == BuiltInStringId.STRING_ID_25);
    }

    /// <summary>A newer version may have taken the place of the server meanwhile.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_comes_back_to_a_server_with_other_tables_starts_the_game_again(bool areOther)
    {
        // With the agreement stored beforehand the terms do not open, and the first window is the
        // question about the download.
        ConfigUtil.SetAgree(1);
        SceneController.Begin();
        FramesUntil(static () => UiMessagePopupWindow.IsOpened);
        Answer();
        FramesUntil(static () => Title.CurrentState == STATE_TYPE.BIND_PLATFORM);
        Title.OnClickGuestLogin();
        FramesUntil(static () => Title.CurrentState == STATE_TYPE.COMPLETE);
        Title.OnClickGameStart();
        FramesUntil(GM.IsWorld<EntityStageWorld>);
        // Publish writes one list of bundles, so Single finds its key without spelling out the
        // path.
        var list = server.Files.Keys.Single(static file => file.EndsWith(AssetBundlePatcher.ListName, StringComparison.Ordinal));
        // Only the first line matters here: Publish wrote bundles/1, and another value there
        // stands for other tables.
        if (areOther)
            server.Files[list] = "bundles/2"u8.ToArray();
        // The list was already fetched at the start; without this the wait below would end at
        // once.
        server.Asked.Clear();
        NetManager.Instance.Disconnect();
        FramesUntil(() => server.Asked.Contains(list));
        // The request has been made, but its answer needs time to take effect. Without this second
        // the case with equal tables would pass before anything could have opened.
        Frames(60);
        if (areOther)
            FramesUntil(static () => UiMessagePopupWindow.IsOpened && UiMessagePopupWindow.Instance!.Message == BuiltInStringId.CONTENT_CHANGED);
        else
            Assert.False(UiMessagePopupWindow.IsOpened);
        Assert.Equal(areOther, OnlineManager.Instance.IsGameQuitReserved);
    }

    /// <summary>
    /// Callers wait until the window is open, since there is no Instance to press before that.
    /// </summary>
    private static void Answer() => UiMessagePopupWindow.Instance!.OnClickOk();

    /// <summary>Bundles with nothing but a few texts.</summary>
    private void Publish()
    {
        // The path below the web server under which the client looks for its bundles.
        var place = SystemEnvironment.Instance!.AssetBundleURL[server.Url.Length..];
        // The list begins with its version line; each bundle adds one line of patch information.
        var list = "bundles/1";
        foreach (var name in ABConstants.FromStreamingAssets.Concat(ABConstants.FromCDN))
        {
            if (name == ABConstants.TableScriptableObject)
                DownloadTables(("Stage", "idx\n10001"), ("String", "idx\tkorean\tenglish\n10355\tHello\tHello"));
            else
                Download(name, ($"{name}.txt", name));
            // Where Download and DownloadTables have just packed the bundle, which is also where
            // the client keeps its own.
            var file = Path.Combine(DevicePathUtil.AssetBundlePath, AssetBundleUtile.GetFileName(name));
            list += $"\n{AssetBundlePatchInfo.Of(file)}";
            server.Files[place + Path.GetFileName(file)] = File.ReadAllBytes(file);
            Directory.CreateDirectory(Path.Combine(Folder, ContentServer.Folder));
            // Moved, not copied: the client must find nothing in its folder, or it would have
            // nothing to download. The patch line and the bytes are therefore taken before this.
            File.Move(file, Path.Combine(Folder, ContentServer.Folder, Path.GetFileName(file)));
        }
        server.Files[place + AssetBundlePatcher.ListName] = System.Text.Encoding.UTF8.GetBytes(list);
    }
}
