namespace Quellmoor.Game;

/// <summary>
/// Knows behind which buttons something waits for the player. A red dot deep in a window also lights the buttons that lead there.
/// </summary>
public sealed partial class NotificationManager : MonoSingleton<NotificationManager>
{
    private const int FirstEveningHour = 21, LastEveningHour = 8;

    private readonly HashSet<UI_NOTIFICATION_TYPE> _notifyDatas = [];
    private readonly Dictionary<UI_NOTIFICATION_TYPE, List<UiNotifyTarget>> _uiNotifyTargets = [];

    /// <summary>Buttons that lead to nothing yet.</summary>
    private readonly HashSet<UI_NOTIFICATION_TYPE> _closedTypes = [];

    private OnNotifyTagetEv? _callbackNotifyTarget;

    /// <summary>Hears which buttons come and go.</summary>
    public delegate void OnNotifyTagetEv(UiNotifyTarget notify, bool isAdd);

    /// <summary>News come as the player has chosen.</summary>
    public static void RefreshAlarm()
    {
        SetTopic(GameNews.Day, GameOptionUtil.PushAlarmOnOff);
        SetTopic(GameNews.Night, GameOptionUtil.EveningPushAlarmOnOff);

        static void SetTopic(string topic, bool isWanted)
        {
            if (isWanted)
                GameNews.Subscribe(topic);
            else
                GameNews.Unsubscribe(topic);
        }
    }

    /// <summary>Whether it is evening, which lasts until the morning.</summary>
    public static bool IsEvening(DateTime triggerDate) => triggerDate.Hour is >= FirstEveningHour or <= LastEveningHour;

    /// <summary>Looks everywhere, such as for somebody who has just come.</summary>
    public void RefreshAll()
    {
        RefreshHeroAll();
        RefreshQuest();
        RefreshStat();
        RefreshContents();
        RefreshDominion();
        RefreshShop();
        RefreshRightTopMenu();
        RefreshProfileAll();
    }

    public void SetNotification(UI_NOTIFICATION_TYPE type, bool isOn)
    {
        if (isOn)
            AddNotification(type);
        else
            RemoveNotification(type);
    }

    public void AddNotification(UI_NOTIFICATION_TYPE type)
    {
        _notifyDatas.Add(type);
        RefreshTarget(type);
    }

    public void RemoveNotification(UI_NOTIFICATION_TYPE type)
    {
        if (_notifyDatas.Remove(type))
            RefreshTarget(type);
    }

    /// <summary>Whether the button has a dot: for itself, or for something whose row names it. What is locked has none.</summary>
    public bool IsOn(UI_NOTIFICATION_TYPE type) => Waits(type, isNews: false);

    /// <summary>Whether something free, finished or new waits there, not only something that the player could raise.</summary>
    public bool HasNews(UI_NOTIFICATION_TYPE type) => Waits(type, isNews: true);

    /// <summary>Closes a button: what waits behind it cannot be reached, and lights up nothing.</summary>
    public void Close(UI_NOTIFICATION_TYPE type)
    {
        if (type != UI_NOTIFICATION_TYPE.NONE && _closedTypes.Add(type))
            RefreshTarget(type);
    }

    /// <summary>Whether the button, or one on the way to it, leads to nothing yet.</summary>
    public bool IsClosed(UI_NOTIFICATION_TYPE type)
    {
        foreach (var closed in _closedTypes)
        {
            if (closed == type || LeadsTo(type, closed))
                return true;
        }
        return false;
    }

    /// <summary>Looks again at all buttons with that dot and at those above them.</summary>
    public void RefreshTarget(UI_NOTIFICATION_TYPE type)
    {
        var targets = new HashSet<UiNotifyTarget>();
        FindTargetAllRelated(type, targets, []);
        foreach (var target in targets)
            target.RefreshNotify();
    }

    public void AddTarget(UiNotifyTarget notify)
    {
        if (notify.NotificationType == UI_NOTIFICATION_TYPE.NONE)
            return;
        if (!_uiNotifyTargets.TryGetValue(notify.NotificationType, out var targets))
            _uiNotifyTargets.Add(notify.NotificationType, targets = []);
        if (!targets.Contains(notify))
        {
            targets.Add(notify);
            _callbackNotifyTarget?.Invoke(notify, true);
        }
        ContentsManager.Instance.SetCheckWaitNotification();
    }

    public void RemoveTarget(UiNotifyTarget notify)
    {
        if (!_uiNotifyTargets.TryGetValue(notify.NotificationType, out var targets))
            return;
        if (targets.Remove(notify))
            _callbackNotifyTarget?.Invoke(notify, false);
        if (targets.Count == 0)
            _uiNotifyTargets.Remove(notify.NotificationType);
    }

    /// <summary>The button to point at; one that can be seen, if there is one.</summary>
    public UiNotifyTarget? FindTarget(UI_NOTIFICATION_TYPE type) =>
        FindTargetAll(type) is { } targets ? targets.Find(static target => target.Owner.ActiveInHierarchy) ?? targets[0] : null;

    public List<UiNotifyTarget>? FindTargetAll(UI_NOTIFICATION_TYPE type) => _uiNotifyTargets.GetValueOrDefault(type);

    /// <summary>Adds somebody who hears of new buttons, and at once of all that are there already.</summary>
    public void AddNotifyTagetEv(OnNotifyTagetEv ev)
    {
        _callbackNotifyTarget += ev;
        foreach (var target in _uiNotifyTargets.Values.SelectMany(static targets => targets).ToList())
            _callbackNotifyTarget(target, true);
    }

    public void RemoveNotifyTargetEv(OnNotifyTagetEv ev) => _callbackNotifyTarget -= ev;

    /// <summary>Whether the player has not come far enough for it.</summary>
    internal static bool IsLocked(UI_NOTIFICATION_TYPE type) =>
        ContentsManager.Instance.ContainsNotiType(type) && !ContentsManager.Instance.HasCompleted(type);

    protected override void OnCreated() => RefreshAlarm();

    private bool Waits(UI_NOTIFICATION_TYPE type, bool isNews)
    {
        if (type == UI_NOTIFICATION_TYPE.NONE || IsLocked(type))
            return false;
        foreach (var waiting in _notifyDatas)
        {
            if ((waiting == type || LeadsTo(waiting, type)) && !IsClosed(waiting) && !IsLockedAway(waiting) && !(isNews && IsGrowth(waiting)))
                return true;
        }
        return false;
    }

    /// <summary>Whether it, or a button on the way to it, is locked.</summary>
    private static bool IsLockedAway(UI_NOTIFICATION_TYPE type) =>
        IsLocked(type) || TableManager.Instance.NotificationTableData?.FindData(type) is { } row
        && (IsLocked(row.parent_type) || IsLocked(row.grandparent_type) || IsLocked(row.great_grandparent_type));

    private static bool LeadsTo(UI_NOTIFICATION_TYPE type, UI_NOTIFICATION_TYPE above) =>
        TableManager.Instance.NotificationTableData?.FindData(type) is { } row
        && (row.parent_type == above || row.grandparent_type == above || row.great_grandparent_type == above);

    private void FindTargetAllRelated(UI_NOTIFICATION_TYPE type, HashSet<UiNotifyTarget> targetAll, List<UI_NOTIFICATION_TYPE> previousTypes)
    {
        if (type == UI_NOTIFICATION_TYPE.NONE || previousTypes.Contains(type))
            return;
        previousTypes.Add(type);
        targetAll.UnionWith(FindTargetAll(type) ?? []);
        if (TableManager.Instance.NotificationTableData?.FindData(type) is not { } row)
            return;
        FindTargetAllRelated(row.parent_type, targetAll, previousTypes);
        FindTargetAllRelated(row.grandparent_type, targetAll, previousTypes);
        FindTargetAllRelated(row.great_grandparent_type, targetAll, previousTypes);
    }
}
