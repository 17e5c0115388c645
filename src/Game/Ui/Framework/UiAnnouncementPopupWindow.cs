namespace Quellmoor.Game;

/// <summary>Tells what the makers of the game have to say.</summary>
public sealed class UiAnnouncementPopupWindow : UiBannerPopupWindow
{
    private static readonly Queue<(string Title, string Message)> _queue = [];

    private RichText _textTitle;
    private RichText _textContent;

    protected override float StaySeconds => 5;

    protected override bool HasNext => _queue.Count > 0;

    public void SetMessage(string title, string content, float time)
    {
        _queue.Enqueue((title, content));
        Delay = time;
        CheckQueue();
    }

    protected override void ShowNext() => (_textTitle.Text, _textContent.Text) = _queue.Dequeue();
}
