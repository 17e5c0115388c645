/*
 * Tests how an account is bound to a name and password and found again with them. The first test
 * sends the requests directly through Find, Bind and Enter; the other two go through the title
 * scene and PlatformManager, with a Relay between game and server that can spoil the answers. For
 * those, the Relay must exist before EnterTitle, which gives its address to the game.
 */
namespace Quellmoor.Game.Tests;

/// <summary>An account that is played on several devices.</summary>
public sealed class PlatformTests : NetTest
{
    private const int Type = 7;

    [Fact]
    public void A_name_and_its_password_lead_to_the_account_from_another_device()
    {
        Connect();
        Assert.Equal((int)RESULT_CODE.ERR_NOT_EXIST_USER, Find("Linnea", "spring water").resultCode);
        // Binding needs an account that has entered, and so far there is only a connection.
        Assert.Equal((int)RESULT_CODE.ERR_NO_UID, Bind("Linnea", "spring water").resultCode);
        var first = Enter();
        Assert.Equal((int)RESULT_CODE.ERR_INVALID_PARAMETER, Bind("Linnea", "short").resultCode);
        Assert.Equal((int)RESULT_CODE.OK, Bind("Linnea", "spring water").resultCode);

        NetManager.Instance.Disconnect();
        Connect();
        // The complaint is about the password and not about an unknown user, so the name was found
        // in spite of its small letter. The wide letters on the next line must lead to the same
        // account.
        Assert.Equal((int)RESULT_CODE.ERR_INVALID_PLATFORM_TOKEN, Find("linnea", "spring wine").resultCode);
        var found = Find("ｌｉｎｎｅａ", "spring water");
        Assert.Equal(first.uid, found.bindUid);
        // The lookup returns what a device needs to enter: the uid, and guestPlatformId in the
        // place of the password.
        Assert.Equal(first.uid, Enter(found.bindUid, found.guestPlatformId).uid);
        Assert.Equal(first.uid, Enter(first.uid, first.pw).uid);     // the first device goes on

        // Entering without arguments gives another account, which may not take a name that is
        // already bound, even in wide capitals. After that the test returns to the first account
        // to list and remove its binding.
        Enter();
        Assert.Equal((int)RESULT_CODE.ERR_ALREADY_EXIST, Bind("ＬＩＮＮＥＡ", "other water").resultCode);
        Enter(first.uid, first.pw);
        Assert.Equal([Type], Ask<NetListPlatformBindType>((list, callback) => list.Send(callback)).platformTypeList);
        Assert.Empty(Ask<NetUnbindLoginPlatformByType>((unbind, callback) => unbind.Send(Type, callback)).platformTypeList);
        Assert.Equal((int)RESULT_CODE.ERR_NOT_EXIST_USER, Find("Linnea", "spring water").resultCode);
    }

    [Theory]
    [InlineData("cut")]
    [InlineData("silent")]
    [InlineData("refused")]
    public void A_sign_in_that_fails_neither_locks_the_game_nor_makes_another_account(string trouble)
    {
        LoadTables();
        Relay = new Relay(Path.Combine(Folder, "content"), Port);
        EnterTitle();
        // Only what the server sends is spoilt. null breaks the connection, an empty list swallows
        // the answer while the connection stays open, and Refuse turns the answer into an error.
        Relay.Meddle = (isFromClient, package) => isFromClient ? [package] : trouble switch
        {
            "cut" => null,
            "silent" => [],
            _ => Refuse(package),
        };
        PlatformManager.Instance.SignIn("Linnea", "spring water");
        Assert.True(UiNetworkLoadingWindow.IsOpened);
        // Nothing comes back in this case, so the game has to give up by itself: 160 frames of 0.1
        // add up to 16.
        if (trouble == "silent")
            Frames(160, 0.1f);
        FramesUntil(static () => !UiNetworkLoadingWindow.IsOpened);
        Assert.Equal(
            trouble switch
            {
                "cut" => BuiltInStringId.STRING_ID_116,
                "silent" => BuiltInStringId.SIGN_IN_FAILED,
                _ => BuiltInStringId.STRING_ID_114((int)RESULT_CODE.ERR_DATABASE_QUERY),
            },
            UiMessagePopupWindow.Instance!.Message);

        // Has to come before the click, or the relay would spoil the new connection as well.
        Relay.Meddle = null;
        UiMessagePopupWindow.Instance.OnClickOk();
        FramesUntil(() => NetManager.Instance.ConnectionState == NetConnectionStep.ConnectedToConnector);
        // Leaves a few frames in which a mistaken request to enter could still go out. The next
        // line then shows that the failed attempt did not make an account.
        Frames(5);
        Assert.DoesNotContain(Relay.Requests, static request => request.Route.EndsWith("enter", StringComparison.Ordinal));
        PlatformManager.Instance.SignIn("Linnea", "spring water");
        FramesUntil(() => Relay.Answers.Any(static answer => answer.Name == "bindLoginPlatform"));
        Assert.False(UiNetworkLoadingWindow.IsOpened);
    }

    [Fact]
    public void A_new_name_in_another_region_leads_to_a_new_account_there()
    {
        PublishTables([]);
        Relay = new Relay(Path.Combine(Folder, "content"), Port);
        EnterTitle(SystemEnvironment.AssetPackageType.BundlesPack);
        OnlineManager.Instance.SendEnter();
        FramesUntil(static () => OnlineManager.Instance.IsLogin && NetManager.Instance.WaitingCount == 0);
        var first = UserManager.Instance.Uid;
        // Picks whichever of the two regions is not the current one, so the test doesn't depend on
        // the setting it starts with.
        SceneController.TitleSceneManager!.ChangeServer(GameOptionUtil.ServerType == SERVER_TYPE.KR ? SERVER_TYPE.GLOBAL : SERVER_TYPE.KR);
        FramesUntil(static () => SceneController.TitleSceneManager?.CurrentState == TitleSceneManager.STATE_TYPE.BIND_PLATFORM);
        PlatformManager.Instance.SignIn("Linnea", "spring water");
        FramesUntil(() => Relay.Answers.Any(static answer => answer.Name == "bindLoginPlatform"));
        Assert.NotEqual(first, UserManager.Instance.Uid);
        Assert.Equal(UserManager.Instance.Uid, Find("Linnea", "spring water").bindUid);
    }

    private void EnterTitle(SystemEnvironment.AssetPackageType package = SystemEnvironment.AssetPackageType.DefaultPack)
    {
        // Must be set before the scene begins, as it tells the game where its content server is.
        SystemEnvironment.Instance = new SystemEnvironment { AssetPackage = package, ContentServer = Relay!.Address };
        ConfigUtil.SetAgree(1);
        SceneController.Begin();
        FramesUntil(static () => SceneController.TitleSceneManager?.CurrentState == TitleSceneManager.STATE_TYPE.BIND_PLATFORM);
    }

    /// <summary>Puts a server error into the answer.</summary>
    private static IEnumerable<byte[]> Refuse(byte[] package)
    {
        // The first byte is the kind of the package and the message starts after it. Anything that
        // is not an answer goes on unchanged.
        if (package is [(byte)NetPackageKind.Message, ..] && NetMessage.Read(package.AsSpan(1)) is { Kind: NetMessageKind.Answer } answer)
        {
            answer.Body["resultCode"] = (int)RESULT_CODE.ERR_DATABASE_QUERY;
            return [answer.ToPackage()];
        }
        return [package];
    }

    private NetLoadLoginPlatformBind Find(string name, string password) =>
        Ask<NetLoadLoginPlatformBind>((load, callback) => load.Send(Type, Crypt.EncryptAES(password), name, callback));

    private NetBindLoginPlatform Bind(string name, string password) =>
        Ask<NetBindLoginPlatform>((bind, callback) => bind.Send(Type, Crypt.EncryptAES(password), name, callback));
}
