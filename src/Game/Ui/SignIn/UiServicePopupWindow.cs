namespace Quellmoor.Game;

/// <summary>Asks a new player to accept the terms. The title goes on once that is done.</summary>
public sealed class UiServicePopupWindow : UiStaticPopupWindow<UiServicePopupWindow>, IBlockEscape, IDontForcedQuit
{
    private Toggle _togglePrivacy;
    private Toggle _toggleTermsOfUse;

    public override void Open()
    {
        base.Open();
        ResetToggle();
        UiTweenWindowLoading.OpenPopup(Owner);
    }

    public void OnClickTogglePrivacy() => _togglePrivacy.IsOn = !_togglePrivacy.IsOn;

    public void OnClickToggleTermsOfUse() => _toggleTermsOfUse.IsOn = !_toggleTermsOfUse.IsOn;

    public void OnClickTermsLinkButton() => UiUtil.OpenPage(SystemEnvironment.Instance?.TermsOfServicePage);

    public void OnClickPrivacyLinkButton() => UiUtil.OpenPage(SystemEnvironment.Instance?.PrivacyPage);

    public void OnClickAgreeButton()
    {
        if (_togglePrivacy.IsOn && _toggleTermsOfUse.IsOn)
            SetNextStep();
        else
            UiUtil.SetSimpleMessage(BuiltInStringId.STRING_ID_16);
    }

    public void OnClickAllAgreedButton() => SetNextStep();

    private void ResetToggle() => _togglePrivacy.IsOn = _toggleTermsOfUse.IsOn = false;

    /// <summary>Where nothing can be written the game could not go on either: the question stays until there is room.</summary>
    private void SetNextStep()
    {
        try
        {
            ConfigUtil.SetAgree(1);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            UiUtil.SetMessageBuiltInFont(exception is IOException ? BuiltInStringId.STRING_ID_951003 : BuiltInStringId.STRING_ID_951002, BuiltInStringId.STRING_ID_34);
            return;
        }
        Quit();
        SceneController.TitleSceneManager?.PlayLoginPannelAnimation();
    }
}
