namespace Quellmoor.Game;

/// <summary>The notices of the game's makers, each in the player's language, and which of them are new.</summary>
public sealed partial class NoticeBoardManager : MonoSingleton<NoticeBoardManager>
{
    private readonly List<NetNoticeBoardData> _noticeBoardList = [];
    private List<NetNoticeBoardData> _received = [];
    private Action? _onReciveNoticeList;
    private DateTime? _lastSeenDate;

    /// <summary>Whether the board has come at least once.</summary>
    public bool IsInitialized { get; private set; }

    /// <summary>The newest first.</summary>
    public IReadOnlyList<NetNoticeBoardData> NoticeBoardList => _noticeBoardList;

    public int NoticeCount => _noticeBoardList.Count;

    public bool IsHasNotice => NoticeCount > 0;

    /// <summary>When the player looked last; before that, when it left the game.</summary>
    public DateTime LastSeenDate => _lastSeenDate ??= LastLogout;

    private static DateTime LastLogout => UserManager.Instance.PlayerData?.last_logout_date ?? default;

    /// <summary>Asks for the board; the callback hears once of the next one.</summary>
    public void SendGetBoardList(Action ev)
    {
        _onReciveNoticeList = ev;
        OnlineManager.Instance.SendGetNotices();
    }

    public void InitalizeBoardList(List<NetNoticeBoardData> dataList)
    {
        // "Not again today" was said on an earlier day.
        if (!IsInitialized && LastLogout < TimeManager.Instance.UTCToday)
            Clear();
        IsInitialized = true;
        _received = dataList;
        RefreshBoardListByLanaguage();
        var told = _onReciveNoticeList;
        _onReciveNoticeList = null;
        told?.Invoke();
        if (HasNewNotice())
            NotificationManager.Instance.AddNotification(UI_NOTIFICATION_TYPE.QUICK_SLOT_MENU_NOTICE);
        else
            NotificationManager.Instance.RemoveNotification(UI_NOTIFICATION_TYPE.QUICK_SLOT_MENU_NOTICE);
    }

    /// <summary>Picks the notices in the player's language. English stands in for one that a notice lacks.</summary>
    public void RefreshBoardListByLanaguage()
    {
        var language = (int)LocalizeManager.Instance.CurrentLanguage;
        _noticeBoardList.Clear();
        foreach (var notice in _received.GroupBy(static notice => notice.order_id).OrderByDescending(static notice => notice.Key))
        {
            var shown = notice.FirstOrDefault(text => text.language_type == language)
                ?? notice.FirstOrDefault(static text => text.language_type == (int)LANGUAGE_TYPE.EN);
            if (shown is not null)
                _noticeBoardList.Add(shown);
        }
    }

    public bool IsNewNotice(NetNoticeBoardData data) => data.reg_date >= LastSeenDate;

    public bool HasNewNotice() => _noticeBoardList.Exists(IsNewNotice);

    /// <summary>Unless the player wants to see no more of it today, or is here for the first time and has enough to see.</summary>
    public static void OpenNoticeIfHasNew()
    {
        if (LastLogout > DateUtil.UNIX_EPOCH && !GameOptionUtil.NoticeTodayNotShow && !UIManager.Instance.IsOpenedWindow<UiNoticePopupWindow>()
            && Instance is { IsInitialized: true } board && board.HasNewNotice())
        {
            UIManager.Instance.OpenWindow<UiNoticePopupWindow>();
        }
    }

    /// <summary>Notes that the player has read the board.</summary>
    public void UpdateLastSeenDate()
    {
        _lastSeenDate = TimeManager.Instance.UTCNow;
        NotificationManager.Instance.RemoveNotification(UI_NOTIFICATION_TYPE.QUICK_SLOT_MENU_NOTICE);
    }

    /// <summary>Lets the board open by itself again.</summary>
    public static void Clear() => GameOptionUtil.NoticeTodayNotShow = false;

    protected override void OnCreated() => RegistTimer();

    private void RegistTimer() => TimeManager.Instance.AddPassTimeEvent(TimeManager.Instance.NextDay.AddMinutes(1), OnPassLocaleDay);

    private void OnPassLocaleDay(DateTime day)
    {
        Clear();
        RegistTimer();
    }
}
