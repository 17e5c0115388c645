using System.Collections;

namespace Quellmoor.Game;

/// <summary>
/// Signs in with a name and a password, so that an account can be played on other devices too: it finds the account to which the name
/// leads, or lets it lead to the present one.
/// </summary>
public sealed class PlatformManager : MonoSingleton<PlatformManager>
{
    /// <summary>The game's own sign-in stands where other devices have the services of their system.</summary>
    private const int Own = (int)LOGIN_PLATFORM_TYPE.GOOGLEPLAY;

    private const float Patience = 15;

    private readonly SingleRequest _signIn = new(Patience);
    private string _name = "";
    private string _password = "";

    /// <summary>Asks for the name and the password. No social network is connected with the game on a desktop.</summary>
    public void Login(bool isFacebook)
    {
        if (isFacebook)
            UiUtil.SetMessageBuiltInFont(BuiltInStringId.SIGN_IN_FAILED, BuiltInStringId.ACCOUNT);
        else
            UiSignInPopupWindow.Instance?.Open();
    }

    public void SignIn(string name, string password)
    {
        if (_signIn.IsOut)
            return;
        _name = name;
        _password = password;
        UiUtil.SetNetworkLoading(true);
        _signIn.Send<NetLoadLoginPlatformBind>(
            callback => new NetLoadLoginPlatformBind().Send(Own, Crypt.EncryptAES(_password), _name, callback), null, OnLoadLoginPlatformBind,
            static _ => Fail());
    }

    public void CompletePlatformBind(int platformType)
    {
        Log.Info($"Another way leads to the account: {platformType}");
        UserManager.Instance.AddBindedPlatform(platformType);
    }

    private static void Keep(long uid, string password)
    {
        UserManager.Instance.SetUid(uid);
        ConfigUtil.SetPw(password, GameOptionUtil.ServerType);
    }

    private static void Fail()
    {
        UiUtil.SetNetworkLoading(false);
        // At the title the player is already asked whether to connect again, unless that happens by itself.
        if (SceneController.TitleSceneManager is not { CurrentState: TitleSceneManager.STATE_TYPE.BIND_PLATFORM }
            || NetManager.Instance.ConnectionState != NetConnectionStep.Disconnected)
            UiUtil.SetMessageBuiltInFont(BuiltInStringId.SIGN_IN_FAILED, BuiltInStringId.ACCOUNT);
    }

    /// <summary>
    /// Signs in to the account of that name. One that nobody has may become the player's own; any other trouble leaves everything as it is.
    /// </summary>
    private void OnLoadLoginPlatformBind(NetLoadLoginPlatformBind ev)
    {
        UiUtil.SetNetworkLoading(false);
        switch ((RESULT_CODE)ev.resultCode)
        {
            case RESULT_CODE.OK when SceneController.TitleSceneManager is { } title:
                Keep(ev.bindUid, ev.guestPlatformId);
                title.Enter(ev.bindUid, ev.guestPlatformId);
                break;
            case RESULT_CODE.OK:
                if (ev.bindUid != UserManager.Instance.Uid)
                    AskToSwitch(ev.bindUid, ev.guestPlatformId);
                break;
            case RESULT_CODE.ERR_NOT_EXIST_USER or RESULT_CODE.ERR_NOT_EXIST:
                Bind();
                break;
            case RESULT_CODE.ERR_INVALID_PLATFORM_TOKEN:
                UiUtil.SetMessageBuiltInFont(BuiltInStringId.ACCOUNT_WRONG, BuiltInStringId.ACCOUNT);
                break;
            case RESULT_CODE.ERR_LOGIN_BLOCKED_BY_SERVER:
                UiUtil.SetMessageBuiltInFont(BuiltInStringId.TOO_MANY_TRIES, BuiltInStringId.ACCOUNT);
                break;
            default:
                UiUtil.SetMessageBuiltInFont(BuiltInStringId.ENTER_FAILED(ev.resultCode), BuiltInStringId.ACCOUNT);
                break;
        }
    }

    /// <summary>Asks whether to go on with the other account, with which the game begins anew.</summary>
    private static void AskToSwitch(long uid, string password) => UiUtil.SetMessageBuiltInFont(
        BuiltInStringId.ACCOUNT_OTHER, BuiltInStringId.ACCOUNT, isAgreed =>
        {
            if (!isAgreed)
                return;
            Keep(uid, password);
            UiUtil.SetMessageBuiltInFont(BuiltInStringId.ACCOUNT_SWITCHED, BuiltInStringId.NOTICE, static _ => GameUtil.Quit());
        },
        MessageWindowType.TwoButton, BuiltInStringId.OK, BuiltInStringId.CANCEL);

    private void Bind()
    {
        if (UserManager.Instance.Uid != 0)
            SendBindLoginPlatform();
        else
            CoroutineManager.Instance.StartRoutine(WaitCreateGuestAndBind());
    }

    private IEnumerator WaitCreateGuestAndBind()
    {
        UiUtil.SetNetworkLoading(true);
        OnlineManager.Instance.SendEnter();
        for (var left = Patience; UserManager.Instance.Uid == 0; left -= Clock.UnscaledDelta)
        {
            if (left <= 0 || NetManager.Instance.ConnectionState == NetConnectionStep.Disconnected)
            {
                Fail();
                yield break;
            }
            yield return CoroutineManager.Waitforendofframe;
        }
        UiUtil.SetNetworkLoading(false);
        SendBindLoginPlatform();
    }

    private void SendBindLoginPlatform() => _signIn.Send<NetBindLoginPlatform>(
        callback => new NetBindLoginPlatform().Send(Own, Crypt.EncryptAES(_password), _name, callback), null, static ev =>
        {
            if (!ev.IsOk)
                UiUtil.SetSimpleMessage(ev.resultCode == (int)RESULT_CODE.ERR_ALREADY_EXIST ? StringId.NAME_TAKEN : BuiltInStringId.ACCOUNT_NOT_BOUND);
        });
}
