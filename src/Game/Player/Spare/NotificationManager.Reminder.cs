using System.Collections;

namespace Quellmoor.Game;

/// <summary>Calls whoever has put the game aside back to what has gathered meanwhile. It comes only while the game runs.</summary>
public sealed partial class NotificationManager
{
    private const string IdleRewardCategory = "notification.category.idlerewardcomplete";

    private Routine? _reminder;

    /// <summary>What the system shows of the game.</summary>
    internal sealed record LocalNotification(string Title, string Subtitle, string Body, string CategoryIdentifier);

    internal static LocalNotification PrepareIdleRewardNotificationContent() =>
        new(BuiltInStringId.IDLE_REWARD_TITLE, "", BuiltInStringId.IDLE_REWARD_BODY, IdleRewardCategory);

    /// <summary>Sets a reminder in place of the last one; in the evening only for those who want that.</summary>
    internal void AddIdleRewardNotification(DateTime utcTime, int delayMinute)
    {
        StopRoutine(_reminder);
        var triggerDate = Clock.ToLocal(utcTime.AddMinutes(delayMinute));
        if (GameOptionUtil.PushAlarmOnOff && (GameOptionUtil.EveningPushAlarmOnOff || !IsEvening(triggerDate)))
            _reminder = StartRoutine(Remind(triggerDate, PrepareIdleRewardNotificationContent()));
    }

    private static IEnumerator Remind(DateTime triggerDate, LocalNotification content)
    {
        while (Clock.LocalNow < triggerDate)
            yield return CoroutineManager.Waitforseconds(1);
        Window.Notify(content.Title, content.Body);
    }
}
