namespace Quellmoor.Game;

/// <summary>An entry of a menu that belongs to the place where it opened.</summary>
public sealed class UiContextMenu : Component
{
    private Button _button;
    private RichText _textContext;
    private Action? _buttonAction;

    public void SetText(string text) => _textContext.Text = text;

    /// <summary>After those that are there already.</summary>
    public void SetAddAction(Action callback) => _buttonAction += callback;

    /// <summary>Only when it is the only one.</summary>
    public void SetRemoveAction(Action callback)
    {
        if (_buttonAction == callback)
            _buttonAction = null;
    }

    public void Clear() => _buttonAction = null;

    public void OnClickContext() => _buttonAction?.Invoke();

    protected override void OnCreated() => _button.Click.Add(OnClickContext);
}
