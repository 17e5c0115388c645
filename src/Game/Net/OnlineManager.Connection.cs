using System.Collections;
using System.Net.Security;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using System.Text.Json;

namespace Quellmoor.Game;

/// <summary>The way to a server: is the game open, is this client new enough, which server, and does it answer.</summary>
public sealed partial class OnlineManager
{
    private const int SealLength = 64;

    private static readonly Wait _connectingTimeOut = Wait.Seconds(10);

    private readonly NetContextData _netContextData = new();
    private ServerState? _serverState;
    private string _stateAddress = "";
    private NetInfo? _selectedServerInfo;
    private string _errorMessage = "";
    private bool _isConnected;
    private Routine? _connectTimeOut;

    /// <summary>Sets the account with which the next request to enter is made.</summary>
    public void SetContextId(long uid, string pw) => (_netContextData.MyUid, _netContextData.MyPw) = (uid, pw);

    /// <summary>Finds a server and connects to it.</summary>
    public IEnumerator ConnectServer()
    {
        Log.Info("TryConnectCdnServer()");
        yield return TryConnectCdnServer();
        if (_serverState is not { } state)
        {
            UiUtil.SetMessageBuiltInFont($"{BuiltInStringId.STATE_FAILED}\n{_errorMessage}", "", QuitAfter);
            yield break;
        }
        if (!CheckServerState(state) || !CheckClientMinVersion())
            yield break;
        _pushPacketProcessor = new PushPacketProcessor(this);
        SetOnlineState();
    }

    /// <summary>Tries to connect once more. The server that the client brings along has a new address whenever it was started again.</summary>
    /// <param name="asksPlayer">Whether he decides how it goes on when it takes long. Else whoever calls tries again.</param>
    public IEnumerator Reconnect(bool asksPlayer = true)
    {
        if (_stateAddress != SystemEnvironment.Instance?.CDNServerStateFileURL)
            yield return TryConnectCdnServer();
        SetOnlineState();
        if (!asksPlayer)
            StopRoutine(_connectTimeOut);
    }

    /// <summary>Looks whether the server still has the tables of this game: after an update nothing that is shown would be true there.</summary>
    public void CheckContent() =>
        StartRoutine(AssetBundleDownload.Instance.CompareList(() => EndGame(BuiltInStringId.CONTENT_CHANGED)));

    /// <summary>Begins an attempt to connect to the chosen server.</summary>
    public void SetOnlineState()
    {
        if (_selectedServerInfo is not { } server)
        {
            Log.Warning("There is no server to connect to");
            return;
        }
        (_netContextData.ServerHost, _netContextData.ServerPort) = (server.Host, server.Port);
        SetContextId(0, "");
        _accounts.Begin(IsLogin);
        _netContextData.UniqueDeviceIdentifier = ConfigUtil.GetUdid();
        _isConnected = false;
        NetManager.Instance.RemoveNetClient();
        Log.Info($"ConnectToServer() {server.Host}:{server.Port}");
        NetManager.Instance.ConnectToServer(server.Host, server.Port, OnConnectSever);
        StopRoutine(_connectTimeOut);
        _connectTimeOut = StartRoutine(WaitForConnectTimeOut());
    }

    /// <summary>Connects anew: the server speaks the language in which the game came to it. What was said before is told again.</summary>
    public void ChangeLanguage()
    {
        foreach (var category in (CHAT_CHANNEL_CATEGORY[])[CHAT_CHANNEL_CATEGORY.USER, CHAT_CHANNEL_CATEGORY.TOWN, CHAT_CHANNEL_CATEGORY.GUILD])
            ChattingManager.Instance.ClearCategoryChat(category);
        SetOnlineState();
    }

    /// <summary>
    /// Others vouch for a server elsewhere, or its keys do. With other keys nobody can play there. Anybody else is a stranger in its place, such as the
    /// log-in page of a hotel, and will go away.
    /// </summary>
    public static bool IsTrusted(object connection, X509Certificate? certificate, X509Chain? chain, SslPolicyErrors errors)
    {
        if (errors == SslPolicyErrors.None
            || certificate?.GetPublicKey() is { } key && certificate.Subject == $"CN={NetKeys.Seal(key)}" && NetKeys.AreOf(key))
            return true;
        if (certificate?.Subject is not ['C', 'N', '=', .. { Length: SealLength } seal] || !seal.All(char.IsAsciiHexDigitUpper))
            return false;
        MainLoop.Post(static () =>
        {
            SystemEnvironment.Instance?.ContentServer = null;   // whoever asked waits, and says nothing over this
            Instance.EndGame(BuiltInStringId.OTHER_KEYS(NetKeys.Place));
        });
        return false;
    }

    /// <summary>Whether this game is new enough for the server. Otherwise the player is asked to update, or reads why that does not work.</summary>
    public bool CheckClientMinVersion()
    {
        if (_serverState is not { Version.Length: > 0 } state)
        {
            UiUtil.SetMessageBuiltInFont("Empty Version Error.", "", QuitAfter);
            return false;
        }
        var environment = SystemEnvironment.Instance!;
        environment.ServerVersionInfo = new VersionInfo(state.Version);
        // An older server may still name a figure that this game has dropped.
        var missing = environment.ClientVersionInfo == environment.ServerVersionInfo ? TableManager.Instance.MissingFigure : "";
        if (missing.Length > 0)
            Log.Warning($"The tables name {missing}, which this game lacks");
        else if (!environment.CheckClientMinVersion(state.Version) && !TableManager.Instance.AreNewer)
            return true;
        Log.Info("CheckClientMinVersion() Failed.");
        UiUtil.SetMessageBuiltInFont(
            BuiltInStringId.VERSION_OLD, BuiltInStringId.NOTICE, isAgreed =>
            {
                if (!isAgreed)
                {
                    UiUtil.OpenUpdateHelp();
                    return;
                }
                UiUtil.OpenPage(environment.StorePage, GameUtil.Quit);
            },
            MessageWindowType.TwoButton, BuiltInStringId.VERSION_UPDATE, BuiltInStringId.VERSION_HELP);
        return false;
    }

    /// <summary>Connects anew after a pause: the server tells its time, and pays for the time away.</summary>
    protected override void OnAppPaused(bool paused)
    {
        if (!paused && IsLogin && !IsGameQuitReserved && NetManager.Instance.ConnectionState == NetConnectionStep.ConnectedToConnector)
            SetOnlineState();
    }

    private static void QuitAfter(bool _) => GameUtil.Quit();

    private IEnumerator TryConnectCdnServer()
    {
        _serverState = null;
        var address = "";
        return ContentRequest.Send(() => WebRequest.Get(address = SystemEnvironment.Instance!.CDNServerStateFileURL), request => KeepState(request, address));
    }

    private void KeepState(WebRequest request, string address)
    {
        try
        {
            if (request.Error is not null)
            {
                _errorMessage = request.Error;
            }
            else
            {
                _serverState = ReadServerState(request.Data);
                Log.Info("CDN ServerState Success.");
            }
        }
        catch (Exception exception) when (exception is JsonException or FormatException)
        {
            _errorMessage = exception.Message;
            Log.Warning($"CDN ServerState FAIL. {exception.Message}");
        }
        if (_serverState is not { } state)
            return;
        _stateAddress = address;
        _selectedServerInfo = state.AosInfos[Random.Shared.Next(state.AosInfos.Count)];
        if (_selectedServerInfo.Host.Length > 0)
            return;
        // The server itself is where this was read. Behind a router it does not know by which port it is reached.
        var place = new Uri(address);
        (_selectedServerInfo.Host, _selectedServerInfo.Port) = (place.Host, place.Port);
    }

    /// <summary>A file without a server, or with a version that is none, is as good as no file.</summary>
    private static ServerState ReadServerState(byte[] file)
    {
        var state = JsonSerializer.Deserialize<ServerState>(Encoding.UTF8.GetString(file).TrimStart('\uFEFF'), NetJson.Options);
        if (state is not { AosInfos.Count: > 0 })
            throw new FormatException("There is no server.");
        if (state.Version.Length > 0)
            _ = new VersionInfo(state.Version);
        return state;
    }

    private static bool CheckServerState(ServerState state)
    {
        if (state.State == 0)
            return true;
        Log.Info("CheckServerState() Failed.");
        UiUtil.SetMessageBuiltInFont(
            state.AosIsMessage ? state.AosMessage : BuiltInStringId.SERVER_CLOSED, BuiltInStringId.NOTICE, QuitAfter);
        return false;
    }

    private IEnumerator WaitForConnectTimeOut()
    {
        yield return _connectingTimeOut;
        _connectTimeOut = null;
        if (!_isConnected)
            AskToConnectAgain(BuiltInStringId.CONNECTION_SLOW);
    }

    private void AskToConnectAgain(string message) => UiUtil.SetMessageBuiltInFont(
        message, "", isAgreed =>
        {
            if (isAgreed)
                StartRoutine(Reconnect());
            else
                GameUtil.Quit();
        },
        MessageWindowType.TwoButton);

    /// <summary>
    /// Seeks the connection at the title, where nothing would go on without it: by itself while nobody has asked for anything, else the player decides. In
    /// battle it is sought elsewhere.
    /// </summary>
    private void OnConnectionLost()
    {
        LoseRoom();
        if (!ChattingManager.IsNull())
            ChattingManager.Instance.LoseUnheard();
        var net = NetManager.Instance;
        if (net.ConnectionState != NetConnectionStep.Disconnected || IsLogin || IsGameQuitReserved || _retryingEnter
            || SceneController.TitleSceneManager is not { CurrentState: >= TitleSceneManager.STATE_TYPE.CONNECT } title)
            return;
        if (title.CurrentState == TitleSceneManager.STATE_TYPE.BIND_PLATFORM && net.WaitingCount == 0)
        {
            title.SetStateConnect();
            StartRoutine(Reconnect());
        }
        else
        {
            AskToConnectAgain(BuiltInStringId.ENTER_AGAIN);
        }
    }

    private void OnConnectSever(bool result)
    {
        Log.Info(result ? "Connect Success." : "Connect Fail.");
        _isConnected = result || NetManager.Instance.HasOtherKeys;
        if (!result)
        {
            if (NetManager.Instance.HasOtherKeys)
                UiUtil.SetMessageBuiltInFont(BuiltInStringId.OTHER_KEYS(NetKeys.Place), BuiltInStringId.NOTICE, QuitAfter);
            return;
        }
        UiUtil.QuitOpenedMessage(BuiltInStringId.CONNECTION_SLOW);
        if (_retryingEnter && ConfigUtil.GetUid(GameOptionUtil.ServerType) == 0)
            SendEnter();   // a new player whom the busy server has not let in yet
        else
            TryNextAccount();
    }
}
