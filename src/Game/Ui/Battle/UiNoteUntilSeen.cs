namespace Quellmoor.Game;

/// <summary>
/// A line that waits until somebody has had the time to read it: behind windows, minimised, asleep and in other battles none passes.
/// Beside the menu no window hides it.
/// </summary>
public sealed class UiNoteUntilSeen : Component
{
    private const float SecondsToRead = 8;

    private readonly Subscriptions _changes = new();
    private RichText _textNote;
    private Func<string> _write = static () => "";
    private float _unread;

    /// <param name="write">Asked anew when the player changes the language meanwhile.</param>
    public void Show(Func<string> write)
    {
        _write = write;
        _unread = SecondsToRead;
        Refresh();
        Owner.SetActive(true);
    }

    protected override void OnEnabled() => _changes.Add(REFRESH_EVENT_TYPE.OPTION, Refresh);

    protected override void OnDisabled() => _changes.End();

    protected override void OnFrame()
    {
        if (Window.IsHidden || (UIManager.Instance.IsPlayerBusy && !Display.IsMenu) || GM.Instance?.IsSleep() == true)
            return;
        _unread -= Clock.Delta;
        if (_unread <= 0)
            Owner.SetActive(false);
    }

    private void Refresh() => _textNote.Text = _write();
}
