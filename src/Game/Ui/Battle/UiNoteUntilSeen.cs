namespace Quellmoor.Game;

/// <summary>A line that waits until somebody has had the time to read it: behind windows, asleep and in other battles none passes.</summary>
public sealed class UiNoteUntilSeen : Component
{
    private const float SecondsToRead = 8;

    private RichText _textNote;
    private float _unread;

    public void Show(string text)
    {
        _textNote.Text = text;
        _unread = SecondsToRead;
        Owner.SetActive(true);
    }

    protected override void OnFrame()
    {
        if (UIManager.Instance.IsPlayerBusy || GM.Instance?.IsSleep() == true)
            return;
        _unread -= Clock.Delta;
        if (_unread <= 0)
            Owner.SetActive(false);
    }
}
