namespace Quellmoor.Game;

/// <summary>Asks the player to type something.</summary>
public sealed class UiInputPopupWindow : UiPopupWindow, IAddToEscape, IDontForcedQuit, IModalWindow
{
    private RichText _textTitle;
    private InputField _inputMessage;
    private Action<string>? _actionClickOK;

    /// <summary>Whoever asks checks what was typed; it may be nothing.</summary>
    public void Initialize(string title, Action<string>? actionClick)
    {
        _textTitle.Text = title;
        _actionClickOK = actionClick;
    }

    public override void Open()
    {
        base.Open();
        _inputMessage.Text = "";
        _inputMessage.Focus();
    }

    public void OnClickOK()
    {
        _actionClickOK?.Invoke(_inputMessage.Text);
        Quit();
    }
}
