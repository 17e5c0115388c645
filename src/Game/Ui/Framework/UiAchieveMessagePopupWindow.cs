namespace Quellmoor.Game;

/// <summary>Tells in one line what the player has just reached.</summary>
public sealed class UiAchieveMessagePopupWindow : UiBannerPopupWindow
{
    private static readonly Queue<string> _queue = [];

    private RichText _textMessage;

    protected override bool HasNext => _queue.Count > 0;

    public static void AddAchieveQueue(string text) => _queue.Enqueue(text);

    protected override void ShowNext() => _textMessage.Text = _queue.Dequeue();
}
