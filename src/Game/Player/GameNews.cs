namespace Quellmoor.Game;

/// <summary>
/// What begins in the game is told on a banner. Who has put the game aside hears it from the system, if he wants to at that hour.
/// </summary>
public static class GameNews
{
    public const string Day = "day", Night = "night";

    /// <summary>Seconds in which whoever has just come is told nothing: he looks around anyway.</summary>
    private const double QuietSeconds = 300;

    private static readonly HashSet<string> topics = [];

    private static bool IsWanted => topics.Contains(NotificationManager.IsEvening(Clock.LocalNow) ? Night : Day);

    /// <summary>Whether the player can read now: nobody does in the middle of a fight.</summary>
    private static bool IsRead => !Window.IsHidden && Battles.IsQuiet;

    public static void Subscribe(string topic) => topics.Add(topic);

    public static void Unsubscribe(string topic) => topics.Remove(topic);

    /// <summary>Tells a piece of news once, on a banner after so many seconds. What nobody sees now waits.</summary>
    public static void Tell(string title, string message, float delay)
    {
        if (Window.IsHidden && IsWanted && Clock.SinceStart > QuietSeconds && Window.Notify(title, message))
            return;
        if (IsRead)
            Show();
        else
            CoroutineManager.Instance.StartCoroutine(Show, new ConditionChecker(static () => IsRead));

        void Show() => UiUtil.SetAnnouncement(title, message, delay);
    }
}
