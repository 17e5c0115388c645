namespace Quellmoor.Game;

/// <summary>Helps a player whose game is too old and does not update. Afterwards the question whether to update comes back.</summary>
public sealed class UiUpdateErrorHelpPopupWindow : UiStaticPopupWindow<UiUpdateErrorHelpPopupWindow>, IAddToEscape
{
    private Button _button;
    private RichText _textHelp;

    public override void Open()
    {
        base.Open();
        _textHelp.Text = BuiltInStringId.UPDATE_HELP;
        UiTweenWindowLoading.OpenPopup(Owner);
    }

    public override void Quit()
    {
        base.Quit();
        OnlineManager.Instance.CheckClientMinVersion();
    }

    /// <summary>A link in the text does what the button does.</summary>
    public void OnClickHyperLink(string text) => _button.Click.Invoke();

    public void OnClickStore() => UiUtil.OpenPage(SystemEnvironment.Instance?.StorePage);
}
