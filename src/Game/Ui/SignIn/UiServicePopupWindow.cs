namespace Quellmoor.Game;

/// <summary>Asks a new player to accept the terms, and which notices he wants. The title goes on once that is done.</summary>
public sealed class UiServicePopupWindow : UiStaticPopupWindow<UiServicePopupWindow>, IBlockEscape, IDontForcedQuit
{
    private Toggle _togglePrivacy;
    private Toggle _toggleTermsOfUse;
    private Toggle _togglePush;
    private Toggle _toggleNightPush;

    public override void Open()
    {
        base.Open();
        ResetToggle();
        UiTweenWindowLoading.OpenPopup(Owner);
    }

    public void OnClickTogglePrivacy() => _togglePrivacy.IsOn = !_togglePrivacy.IsOn;

    public void OnClickToggleTermsOfUse() => _toggleTermsOfUse.IsOn = !_toggleTermsOfUse.IsOn;

    public void OnClickTogglePush()
    {
        _togglePush.IsOn = !_togglePush.IsOn;
        _toggleNightPush.IsOn &= _togglePush.IsOn;
    }

    /// <summary>Whoever wants none wants none at night.</summary>
    public void OnClickToggleNightPush() => _toggleNightPush.IsOn = !_toggleNightPush.IsOn && _togglePush.IsOn;

    public void OnClickTermsLinkButton() => UiUtil.OpenPage(SystemEnvironment.Instance?.TermsOfServicePage);

    public void OnClickPrivacyLinkButton() => UiUtil.OpenPage(SystemEnvironment.Instance?.PrivacyPage);

    public void OnClickAgreeButton()
    {
        if (_togglePrivacy.IsOn && _toggleTermsOfUse.IsOn)
            SetNextStep(isAllAgree: false);
        else
            UiUtil.SetSimpleMessage(BuiltInStringId.ACCEPT_TERMS_FIRST);
    }

    public void OnClickAllAgreedButton() => SetNextStep(isAllAgree: true);

    private void ResetToggle() =>
        _togglePrivacy.IsOn = _toggleTermsOfUse.IsOn = _togglePush.IsOn = _toggleNightPush.IsOn = false;

    /// <summary>Where nothing can be written the game could not go on either: the question stays until there is room.</summary>
    private void SetNextStep(bool isAllAgree)
    {
        try
        {
            ConfigUtil.SetAgree(1);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            UiUtil.SetMessageBuiltInFont(exception is IOException ? BuiltInStringId.DISK_FULL : BuiltInStringId.FOLDER_READ_ONLY(Folders.Persistent),
                BuiltInStringId.NOTICE);
            return;
        }
        GameOptionUtil.PushAlarmOnOff = isAllAgree || _togglePush.IsOn;
        GameOptionUtil.EveningPushAlarmOnOff = isAllAgree || _toggleNightPush.IsOn;
        NotificationManager.RefreshAlarm();
        Quit();
        SceneController.TitleSceneManager?.PlayLoginPannelAnimation();
    }
}
