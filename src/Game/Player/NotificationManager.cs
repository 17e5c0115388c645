namespace Quellmoor.Game;

/// <summary>Knows which buttons carry a red dot.</summary>
public sealed partial class NotificationManager : MonoSingleton<NotificationManager>
{
    private readonly HashSet<UI_NOTIFICATION_TYPE> _notifications = [];

    public void AddNotification(UI_NOTIFICATION_TYPE type) => _notifications.Add(type);

    public void RemoveNotification(UI_NOTIFICATION_TYPE type) => _notifications.Remove(type);

    public bool IsNotified(UI_NOTIFICATION_TYPE type) => _notifications.Contains(type);
}
