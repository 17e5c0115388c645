namespace Quellmoor.Game;

/// <summary>Tells what the makers of the game have to say.</summary>
public sealed class UiAnnouncementPopupWindow : UiBannerPopupWindow, IDontForcedQuit
{
    private static readonly Queue<(string Title, string Message)> _queue = [];

    private RichText _textTitle;
    private RichText _textContent;

    protected override float StaySeconds => 5;

    protected override bool HasNext => _queue.Count > 0;

    /// <summary>It would cover the faces of those who have won or were called.</summary>
    protected override bool IsInTheWay => base.IsInTheWay || UIManager.Instance.IsOpenedWindow<IOutcome>();

    public void SetMessage(string title, string content, float time)
    {
        _queue.Enqueue((title, content));
        Delay = time;
        CheckQueue();
    }

    protected override void ShowNext() => (_textTitle.Text, _textContent.Text) = _queue.Dequeue();
}
