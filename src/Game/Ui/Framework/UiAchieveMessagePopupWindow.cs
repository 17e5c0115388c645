namespace Quellmoor.Game;

/// <summary>Tells in one line what the player has just reached.</summary>
public sealed class UiAchieveMessagePopupWindow : UiBannerPopupWindow
{
    private static readonly Queue<string> _queue = [];

    private RichText _textMessage;

    protected override bool HasNext => _queue.Count > 0;

    public static void AddAchieveQueue(string text) => _queue.Enqueue(text);

    /// <summary>What one player has reached is no news for the next.</summary>
    public static void ForgetQueue() => _queue.Clear();

    protected override void ShowNext() => _textMessage.Text = _queue.Dequeue();
}
