namespace Quellmoor.Game;

/// <summary>
/// A button or tab that shows when something waits behind it, and a lock until the stage was cleared that opens it. A red dot stands for
/// what is free, finished or new, a small green arrow for what can be raised.
/// </summary>
public class UiNotifyTarget : Component
{
    private const string NewsMark = "dot", GrowthMark = "raise";

    private static readonly Color grey = new(0.6f, 0.6f, 0.6f, 1);

    public UI_NOTIFICATION_TYPE NotificationType;
    public Button? NotifyButton;

    /// <summary>Used where there is no button.</summary>
    public Toggle? NotifyToggle;

    /// <summary>The dot or the arrow.</summary>
    public SceneObject? NewIconInstance;

    private Image? _imageLockTarget;
    private SkeletonView? _spineLockTarget;
    private RichText? _textLockTarget;

    /// <summary>Shown in place of the padlock.</summary>
    private SceneObject? _objectLocked;

    private UiEvent? _clickedEvent;
    private UiEvent<bool>? _toggleEvent;
    private UiNotifyLock? _cachedNotifyLock;

    public bool IsLocked { get; private set; }

    /// <summary>What is pressed: some dots hang beside their button.</summary>
    public SceneObject Place => NotifyButton?.Owner ?? Owner;

    /// <summary>What lies behind it is open, and so it has been seen.</summary>
    public bool IsToggle { get; private set; }

    public void RefreshNotify() => SetActiveNotify(!IsToggle && NotificationManager.Instance.IsOn(NotificationType));

    public void OnChangeToggle(bool isActive)
    {
        IsToggle = isActive;
        RefreshNotify();
    }

    public void SetNotifyType(UI_NOTIFICATION_TYPE notiType)
    {
        if (NotificationType == notiType)
            return;
        if (NotificationType != UI_NOTIFICATION_TYPE.NONE)
            NotificationManager.Instance.RemoveTarget(this);
        SetUnlock();
        NotificationType = notiType;
        NotificationManager.Instance.AddTarget(this);
        RefreshNotify();
    }

    public virtual void SetActiveNotify(bool isActive) =>
        ShowMark(NewIconInstance, isActive, isActive && NotificationManager.Instance.HasNews(NotificationType));

    /// <summary>For anything on which something waits for the player.</summary>
    public static void ShowMark(SceneObject? mark, bool isActive, bool isNews)
    {
        mark?.SetActive(isActive);
        if (isActive)
            mark?.Get<Image>()?.Sprite = Sprites.Find(isNews ? NewsMark : GrowthMark);
    }

    /// <summary>Whoever presses it hears what is missing, and nothing else happens.</summary>
    public void SetLock(int stageIdx)
    {
        if (IsLocked)
            return;
        IsLocked = true;
        if (NotifyButton is { } button)
        {
            (_clickedEvent, button.Click) = (button.Click, new UiEvent());
            button.Click.Add(OnClickLock);
        }
        else if (NotifyToggle is { } toggle)
        {
            (_toggleEvent, toggle.Change) = (toggle.Change, new UiEvent<bool>());
            toggle.Change.Add(OnValueChangedLock);
        }
        if (GetNotifyLock() is not { } overlay)
            return;
        Paint(grey);
        _objectLocked?.SetActive(true);
        overlay.SetLockStage(stageIdx, _objectLocked is null);
    }

    public void SetUnlock()
    {
        if (!IsLocked)
            return;
        IsLocked = false;
        if (_clickedEvent is not null)
            NotifyButton!.Click = _clickedEvent;
        else if (_toggleEvent is not null)
            NotifyToggle!.Change = _toggleEvent;
        _clickedEvent = null;
        _toggleEvent = null;
        Paint(Color.White);
        _objectLocked?.SetActive(false);
        _cachedNotifyLock?.Owner.DestroyNow();
        _cachedNotifyLock = null;
    }

    protected virtual void OnClickButton()
    {
    }

    protected virtual void OnValueChanged(bool value)
    {
    }

    protected override void OnCreated()
    {
        NotifyButton ??= Owner.Get<Button>();
        NotifyToggle ??= Owner.Get<Toggle>();
        NotifyButton?.Click.Add(OnClickButton);
        NotifyToggle?.Change.Add(OnValueChanged);
    }

    /// <summary>From now on it hears of every change, also while it is hidden.</summary>
    protected override void OnEnabled()
    {
        NotificationManager.Instance.AddTarget(this);
        RefreshNotify();
    }

    protected override void OnDestroyed()
    {
        if (!NotificationManager.IsNull())
            NotificationManager.Instance.RemoveTarget(this);
    }

    private static void OnClickLock() => UiUtil.SetSimpleMessage(StringId.LOCKED);

    /// <summary>It goes dark again: what it stands for does not open.</summary>
    private void OnValueChangedLock(bool value)
    {
        if (!value)
            return;
        OnClickLock();
        NotifyToggle?.SetWithoutEvent(false);
    }

    private void Paint(Color color)
    {
        _imageLockTarget?.Color = color;
        _spineLockTarget?.Color = color;
        _textLockTarget?.Color = color;
    }

    /// <summary>A locked tab is never the open one.</summary>
    private UiNotifyLock? GetNotifyLock()
    {
        _cachedNotifyLock ??= Templates.Make(nameof(UiNotifyLock), Owner)?.Get<UiNotifyLock>();
        if (_cachedNotifyLock is not null)
            NotifyToggle?.IsOn = false;
        return _cachedNotifyLock;
    }
}
