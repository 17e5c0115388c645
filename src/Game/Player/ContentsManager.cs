namespace Quellmoor.Game;

/// <summary>
/// Opens contents as the player advances through the main stages. Until then their buttons are locked; then a guide may lead there.
/// </summary>
public sealed partial class ContentsManager : MonoSingleton<ContentsManager>
{
    private readonly Dictionary<UI_NOTIFICATION_TYPE, ContentsTable.ContentsData> _contentsLockDatas = [];
    private readonly Dictionary<int, List<UiNotifyTarget>> _lockedNotifyTargets = [];
    private OnPassedUserDay? _passedUserDayEvents;
    private int _bestMainStageIdx;

    /// <summary>−1 before anything is known of the account.</summary>
    private int _cachedUserDay = -1;

    /// <summary>Another day of the account has begun.</summary>
    public delegate void OnPassedUserDay();

    /// <summary>Opens everything, for who wants to look around.</summary>
    public bool DisableContentsLock { get; set; }

    private static UserManager User => UserManager.Instance;

    private static IEnumerable<ContentsTable.ContentsData> Rows =>
        TableManager.Instance.ContentsTableData?.Infos.Where(static row => row.available_type != CONTENT_AVAILABLE_TYPE.OFF) ?? [];

    public void Initialize()
    {
        _cachedUserDay = UserUtil.GetDayCount();
        _bestMainStageIdx = User.GetBestMainStageIndex();
        _contentsLockDatas.Clear();
        foreach (var row in Rows)
            row.noti_types.ForEach(type => _contentsLockDatas.TryAdd(type, row));
        // It may have heard of them before, in an earlier scene.
        NotificationManager.Instance.RemoveNotifyTargetEv(OnNotifyTargetEv);
        NotificationManager.Instance.AddNotifyTagetEv(OnNotifyTargetEv);
        // It was not told to its end when the program was closed.
        _scenes.Clear();
        TellAgain(_bestMainStageIdx);
        if (ConfigUtil.GetContentsGuide() is > 0 and var guide)
            StartGuide(guide);
    }

    /// <summary>Opens what a new stage brings, when a battle begins further on than any before.</summary>
    public void UpdateStage()
    {
        if (User.StageInfo.BattleType == BATTLE_TYPE.STAGE && User.GetBestMainStageIndex() is var best && best > _bestMainStageIdx)
        {
            _bestMainStageIdx = best;
            User.SetRefreshEvent(REFRESH_EVENT_TYPE.CONTENT);
            Add(TellStory, best);
            if (Rows.FirstOrDefault(row => row.stage_idx == best) is { } opened)
            {
                opened.noti_types.ForEach(NotificationManager.Instance.RefreshTarget);
                Open(opened);
            }
        }
        var isShopNew = false;
        foreach (var (stageIdx, targets) in _lockedNotifyTargets.Where(entry => entry.Key <= _bestMainStageIdx).ToList())
        {
            _lockedNotifyTargets.Remove(stageIdx);
            foreach (var target in targets)
            {
                target.SetUnlock();
                NotificationManager.Instance.RefreshTarget(target.NotificationType);
                isShopNew |= target.NotificationType == UI_NOTIFICATION_TYPE.QUICK_SLOT_SHOP;   // several buttons lead there
            }
        }
        if (isShopNew)
        {
            Add(OfferFirstPurchase, 0);
            Add(OfferDailyGift, 0);
        }
        BeginNextScene();
    }

    /// <summary>Whether the content can be used. What has just opened waits until the player has heard of it.</summary>
    public bool IsAvailable(CONTENT_TYPE contentType) =>
        TableManager.Instance.ContentsTableData.Infos.Find(row => row.content_type == contentType) is not { } row
        || row.available_type == CONTENT_AVAILABLE_TYPE.OFF
        || _bestMainStageIdx >= row.stage_idx && (_bestMainStageIdx > row.stage_idx || !IsBeingTold(row.dialogue_idx));

    /// <summary>False for buttons that no content locks.</summary>
    public bool HasCompleted(UI_NOTIFICATION_TYPE notiType) =>
        _contentsLockDatas.TryGetValue(notiType, out var row) && _bestMainStageIdx >= row.stage_idx;

    /// <summary>The stage that opens it; 0 when it is open.</summary>
    public int GetLockStage(UI_NOTIFICATION_TYPE notiType) =>
        !DisableContentsLock && _contentsLockDatas.TryGetValue(notiType, out var row) && _bestMainStageIdx < row.stage_idx ? row.stage_idx : 0;

    public bool ContainsNotiType(UI_NOTIFICATION_TYPE type) => _contentsLockDatas.ContainsKey(type);

    public bool IsLockedNotify(UI_NOTIFICATION_TYPE notiType) =>
        _lockedNotifyTargets.Values.Any(targets => targets.Exists(target => target.NotificationType == notiType));

    /// <summary>Locks or opens one button by its content.</summary>
    public void UpdateNotifyLock(UiNotifyTarget? notifyTarget, CONTENT_TYPE contentType)
    {
        if (DisableContentsLock || notifyTarget is null || Rows.FirstOrDefault(row => row.content_type == contentType) is not { } row)
            return;
        if (_bestMainStageIdx < row.stage_idx)
            notifyTarget.SetLock(row.stage_idx);
        else
            notifyTarget.SetUnlock();
    }

    public void OnNotifyTargetEv(UiNotifyTarget notify, bool isAdd)
    {
        if (DisableContentsLock)
            return;
        if (!isAdd)
        {
            RemoveLockedNotify(notify);
            return;
        }
        foreach (var row in Rows.Where(row => row.stage_idx > _bestMainStageIdx && row.noti_types.Contains(notify.NotificationType)))
        {
            notify.SetLock(row.stage_idx);
            AddLockedNotify(notify, row.stage_idx);
        }
    }

    public void AddLockedNotify(UiNotifyTarget notify, int stageIdx)
    {
        if (!_lockedNotifyTargets.TryGetValue(stageIdx, out var targets))
            _lockedNotifyTargets.Add(stageIdx, targets = []);
        targets.Add(notify);
    }

    public void RemoveLockedNotify(UiNotifyTarget notify)
    {
        foreach (var (stageIdx, targets) in _lockedNotifyTargets)
        {
            if (targets.Remove(notify) && targets.Count == 0)
                _lockedNotifyTargets.Remove(stageIdx);
        }
    }

    protected override void OnFrame()
    {
        BeginNextScene();
        LookForGuide();
    }

    protected override void OnLateFrame()
    {
        if (_cachedUserDay < 0 || UserUtil.GetDayCount() is var day && day == _cachedUserDay)
            return;
        _passedUserDayEvents?.Invoke();
        _cachedUserDay = day;
    }

    protected override void OnDestroyed()
    {
        if (!NotificationManager.IsNull())
            NotificationManager.Instance.RemoveNotifyTargetEv(OnNotifyTargetEv);
        base.OnDestroyed();
    }

    /// <summary>Opens a content, and tells the player of it if there is a way there.</summary>
    private void Open(ContentsTable.ContentsData content)
    {
        if (content.noti_types.Count > 0 && content.noti_types.TrueForAll(NotificationManager.Instance.IsClosed))
            return;
        if (content.guide_idx > 0)
            StartGuide(content.guide_idx);
        if (content.dialogue_idx > 0)
            Add(StartTalk, content.dialogue_idx);
        UiUtil.AddAchieveQueue(StringId.NOW_OPEN(LocalizeUtil.GetText(content.name_idx)));
    }
}
