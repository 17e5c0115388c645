namespace Quellmoor.Game;

/// <summary>Beside the way to the raids: how long they are still open, or in grey how long until they are.</summary>
public sealed class UiMultiplayController : Component
{
    private const float FadeSeconds = 0.3f;

    private static readonly Color closedColor = new(0.5f, 0.5f, 0.5f);

    private readonly Subscriptions _changes = new();
    private CanvasGroup _canvasGroup;
    private Image _imageTimer;
    private UiTimer _timer;

    public static bool IsAvailable => RaidPeriod.IsOpen(DateUtil.GetUTCNow());

    /// <summary>Days away, minutes do not matter.</summary>
    internal static string ToTimeText(DateTime change) => change - DateUtil.GetUTCNow() is { Days: > 0 } left
        ? $"{left.Days}{StringId.DAY} {left.Hours}{StringId.HOURS}"
        : UiUtil.ToRemainTimeText(change);

    /// <summary>Begins to count to the next change, also when it counts already.</summary>
    public void SetMultiplayEnablePeriod()
    {
        _imageTimer.Tint(IsAvailable ? Color.White : closedColor, FadeSeconds).SetEase(Ease.OutQuad);
        _timer.Set(RaidPeriod.NextChange(DateUtil.GetUTCNow()), SetMultiplayEnablePeriod);
    }

    protected override void OnEnabled()
    {
        _timer.SetTimeText(ToTimeText);
        _changes.Add(REFRESH_EVENT_TYPE.MULTIPLAY, SetMultiplayEnablePeriod);
        _changes.Add(REFRESH_EVENT_TYPE.OPTION, SetMultiplayEnablePeriod);
        SetMultiplayEnablePeriod();
        // What the player cannot reach yet shows only its lock.
        _canvasGroup.Alpha = ContentsManager.Instance.IsLockedNotify(UI_NOTIFICATION_TYPE.QUICK_SLOT_MULTIPLAY) ? 0 : 1;
    }

    protected override void OnDisabled() => _changes.End();
}
