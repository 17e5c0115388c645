using System.Collections;

namespace Quellmoor.Game;

/// <summary>
/// Signs in with a name and a password, so that an account can be played on other devices too: it finds the account to which the name
/// leads, or lets it lead to the present one.
/// </summary>
public sealed class PlatformManager : MonoSingleton<PlatformManager>
{
    /// <summary>The place that other devices give to the services of their system.</summary>
    private const int Own = (int)LOGIN_PLATFORM_TYPE.GOOGLEPLAY;

    private const float ErrorSeconds = 0.5f;

    private string _name = "";
    private string _password = "";

    /// <summary>Asks for the name and the password. No social network is connected with the game on a desktop.</summary>
    public void Login(bool isFacebook)
    {
        if (isFacebook)
            UiUtil.SetMessageBuiltInFont("Platform Login Failed.", "");
        else
            UiSignInPopupWindow.Instance?.Open();
    }

    public void SignIn(string name, string password)
    {
        (_name, _password) = (name, password);
        UiUtil.SetNetworkLoading(true);
        new NetLoadLoginPlatformBind().Send(Own, Crypt.EncryptAES(_password), _name, OnLoadLoginPlatformBind);
    }

    public void CompletePlatformBind(int platformType)
    {
        Log.Info($"Another way leads to the account: {platformType}");
        UserManager.Instance.AddBindedPlatform(platformType);
    }

    private static void Keep(NetLoadLoginPlatformBind found)
    {
        UserManager.Instance.SetUid(found.bindUid);
        ConfigUtil.SetPw(found.guestPlatformId, GameOptionUtil.ServerType);
    }

    private void OnLoadLoginPlatformBind(NetLoadLoginPlatformBind ev)
    {
        UiUtil.SetNetworkLoading(false);
        if (ev.resultCode == (int)RESULT_CODE.ERR_INVALID_PLATFORM_TOKEN)
            UiUtil.SetMessageBuiltInFont(BuiltInStringId.STRING_ID_51, BuiltInStringId.STRING_ID_35);
        else if (!ev.IsOk)
            Bind();
        else if (SceneController.TitleSceneManager is { } title)
        {
            Keep(ev);
            title.Enter(ev.bindUid, ev.guestPlatformId);
        }
        else if (ev.bindUid != UserManager.Instance.Uid)
            AskToSwitch(ev);
    }

    /// <summary>The game begins anew with the other account.</summary>
    private static void AskToSwitch(NetLoadLoginPlatformBind found) => UiUtil.SetMessageBuiltInFont(
        BuiltInStringId.STRING_ID_73, BuiltInStringId.STRING_ID_35, isAgreed =>
        {
            if (!isAgreed)
                return;
            Keep(found);
            UiUtil.SetMessageBuiltInFont(BuiltInStringId.STRING_ID_74, BuiltInStringId.STRING_ID_34, static _ => GameUtil.Quit());
        },
        MessageWindowType.TwoButton, BuiltInStringId.STRING_ID_49, BuiltInStringId.STRING_ID_50);

    private void Bind()
    {
        if (UserManager.Instance.Uid != 0)
            SendBindLoginPlatform();
        else
            CoroutineManager.Instance.StartRoutine(WaitCreateGuestAndBind());
    }

    private IEnumerator WaitCreateGuestAndBind()
    {
        OnlineManager.Instance.SendEnter();
        while (UserManager.Instance.Uid == 0)
            yield return CoroutineManager.Waitforendofframe;
        SendBindLoginPlatform();
    }

    private void SendBindLoginPlatform() => new NetBindLoginPlatform().Send(Own, Crypt.EncryptAES(_password), _name, static ev =>
    {
        if (!ev.IsOk)
            UiUtil.SetSimpleMessage($"OnBindLoginPlatform() {(RESULT_CODE)ev.resultCode}", ErrorSeconds);
    });
}
