/*
 * Shows the player's name, id, language and whether the Google Play login is bound, and starts the
 * actions around them. Open fills the labels and signs up for nickname and option changes, while
 * OnFrame reads the binding again on a timer, because Login takes no callback here. Unbinding and
 * resetting go through two nested calls of Ask, so a request leaves only after the player has
 * agreed twice. The answer to an unbind returns through OnUnbindPlatformByType.
 */
namespace Quellmoor.Game;

/// <summary>Who the player is, how the account is reached from elsewhere, and the ways to people who help.</summary>
public sealed class UiAccountWindow : UiBaseWindow
{
    private const float RefreshSeconds = 1.5f;

    private RichText _textNickName;
    private RichText _textUserId;
    private RichText _textLanguage;
    private SceneObject _objectUnbound;
    private SceneObject _objectBound;
    private SceneObject _objectResetAccount;
    private SceneObject _objectHelpCenter;
    private float _timer;

    private static UserManager User => UserManager.Instance;

    public override void Open()
    {
        base.Open();
        // Whoever helps players may ask for it; nobody should come here by accident.
        _objectResetAccount.SetActive(false);
        // The pattern fails for a missing environment as well as for an empty address, so the
        // button is hidden in both cases. OnClickHelpCenter relies on this when it reads the
        // address without a null check.
        _objectHelpCenter.SetActive(SystemEnvironment.Instance is { SupportAddress.Length: > 0 });
        Refresh();
        RefreshOn(REFRESH_EVENT_TYPE.NICKNAME, RefreshPlayerData);
        // The language label is written by RefreshPlayerData too, and its value comes from the
        // options.
        RefreshOn(REFRESH_EVENT_TYPE.OPTION, RefreshPlayerData);
    }

    public void Refresh()
    {
        RefreshPlayerData();
        RefreshAccountBindType();
    }

    public void OnClickCopyButton()
    {
        // Taken from the label, so it is the id as last refreshed, and empty if there was no
        // player data then.
        StringUtil.CopyToClipboard(_textUserId.Text);
        UiUtil.SetSimpleMessage(StringId.COPIED);
    }

    public void OnClickChangeNickName()
    {
        // Counts as done once the popup is asked for, whether or not a new name follows.
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.CHANGE_NICKNAME, 0, 1);
        UIManager.Instance.OpenWindow<UiNickNameChangePopupWindow>();
    }

    public void OnClickPlatformLogin()
    {
        if (User.IsBindedPlatformType(LOGIN_PLATFORM_TYPE.GOOGLEPLAY))
            OnClickPlatformUnbind();
        else
            PlatformManager.Instance.Login(false);
    }

    public void OnClickPlatformUnbind() => SendUnbindPlatformByType(LOGIN_PLATFORM_TYPE.GOOGLEPLAY);

    /// <summary>Asks twice: nobody gets the account back.</summary>
    public void OnClickResetAccount() => Ask(BuiltInStringId.DELETE_ACCOUNT_HERE, StringId.RESET_ACCOUNT, static () =>
        Ask(StringId.REALLY_RESET, BuiltInStringId.ACCOUNT, OnlineManager.Instance.SendUnbindLoginPlatform));

    public void OnClickSelectLanguage() => UiLanguageSelectStaticWindow.Instance?.Open();

    public void OnClickBanManageButton() => UIManager.Instance.OpenWindow<UiChatBanUserListPopupWindow>();

    public void OnClickCouponButton() => UIManager.Instance.OpenWindow<UiCouponPopupWindow>();

    public void OnClickNoticeButton() => UIManager.Instance.OpenWindow<UiNoticePopupWindow>();

    /// <summary>Begins a letter to us in the player's own mail program.</summary>
    public void OnClickHelpCenter()
    {
        var address = SystemEnvironment.Instance!.SupportAddress;
        // Subject and body are escaped because an & or # in a player's name would otherwise cut
        // the letter short.
        var subject = Uri.EscapeDataString($"[{Device.ProductName}] ");
        UiUtil.OpenAddress($"mailto:{address}?subject={subject}&body={Uri.EscapeDataString(GetSignature())}", address);
    }

    protected override void OnFrame()
    {
        _timer += Clock.Delta;
        if (_timer < RefreshSeconds)
            return;
        // Starting from zero drops the surplus: with frames of 0.4 seconds the check runs at 1.6,
        // and the next is again a full 1.5 or more away.
        _timer = 0;
        RefreshAccountBindType();
    }

    /// <summary>What the player writes begins above these lines.</summary>
    private static string GetSignature() => string.Join(
        '\n',
        "\n\n\n\n________",
        $"Name: {User.PlayerData?.name}",
        $"PID: {User.PlayerData?.pid}",
        $"Device\u00A0Model: {Device.Model}",
        $"Device\u00A0OS: {Device.SystemText}",
        $"systemMemorySize: {Device.MemoryMegabytes}",
        $"graphicsDeviceName: {Device.Graphics.Card}",
        $"graphicsShaderLevel: {Device.Graphics.ShaderLevel}",
        $"graphicsMemorySize: {Device.Graphics.Megabytes}",
        $"Language: {Device.Language}",
        "________");

    private void RefreshPlayerData()
    {
        _textUserId.Text = $"{User.PlayerData?.pid}";
        _textNickName.Text = User.PlayerData?.name ?? "";
        _textLanguage.Text = LocalizeUtil.GetLanguageName(GameOptionUtil.Language);
    }

    private void RefreshAccountBindType()
    {
        var isBound = User.IsBindedPlatformType(LOGIN_PLATFORM_TYPE.GOOGLEPLAY);
        _objectBound.SetActive(isBound);
        _objectUnbound.SetActive(!isBound);
    }

    /// <summary>Asks twice: without it, the account can only be reached from this device.</summary>
    private void SendUnbindPlatformByType(LOGIN_PLATFORM_TYPE type)
    {
        // The binding may have changed since the buttons were drawn; then nothing is sent, and the
        // panels are set right.
        if (!User.IsBindedPlatformType(type))
        {
            UiUtil.SetMessage(StringId.NOT_BOUND, "");
            RefreshAccountBindType();
            return;
        }
        Ask(StringId.UNBIND_ACCOUNT, StringId.UNBIND, () =>
            Ask(StringId.REALLY_UNBIND, BuiltInStringId.ACCOUNT, () =>
                OnlineManager.Instance.SendUnbindLoginPlatformByType(type, OnUnbindPlatformByType)));
    }

    /// <summary>
    /// A refusal at either question simply ends the chain, as agreed is the only way onward.
    /// </summary>
    private static void Ask(string message, string title, Action agreed) => UiUtil.SetMessage(
        message, title, isAgreed =>
        {
            if (isAgreed)
                agreed();
        },
        MessageWindowType.Danger);

    private void OnUnbindPlatformByType(NetUnbindLoginPlatformByType ev)
    {
        // OnlineManager gets the answer even when the window has gone; only the redraw needs it
        // alive.
        OnlineManager.Instance.OnUnbindLoginPlatformByType(ev);
        if (this.IsAlive())
            RefreshAccountBindType();
    }
}
