namespace Quellmoor.Game;

/// <summary>Asks for the name and the password of an account. A name that nobody has yet becomes the player's own.</summary>
public sealed class UiSignInPopupWindow : UiStaticPopupWindow<UiSignInPopupWindow>, IAddToEscape
{
    private const int ShortestPassword = 8;

    private InputField _inputName;
    private InputField _inputPassword;
    private RichText _textNote;

    public override void Open()
    {
        base.Open();
        _inputPassword.Text = "";
        _textNote.Text = SystemEnvironment.Instance?.FindLostAccount is not null
            ? $"{BuiltInStringId.NEW_NAME}\n{BuiltInStringId.ACCOUNT_PLACE(Folders.Persistent)}"
            : $"{BuiltInStringId.ACCOUNTS_OF_SERVER}\n{BuiltInStringId.NEW_NAME}";
        UiTweenWindowLoading.OpenPopup(Owner);
        _inputName.Focus();
    }

    /// <summary>Enter leads from the name to the password.</summary>
    public void OnSubmitName() => _inputPassword.Focus();

    public void OnClickSignIn()
    {
        var (name, password) = (_inputName.Text.Trim(), _inputPassword.Text);
        if (name.Length == 0 || password.Length < ShortestPassword)
        {
            UiUtil.SetSimpleMessage(BuiltInStringId.ACCOUNT_TOO_SHORT, 1);
            return;
        }
        Quit();
        PlatformManager.Instance.SignIn(name, password);
    }
}
