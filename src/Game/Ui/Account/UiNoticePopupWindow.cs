/*
 * Lists the notices of the board and holds the checkbox for not showing it today. Open draws what
 * NoticeBoardManager already has, then asks for the list, and OnReceiveGetNotices draws again when
 * it arrives. RefreshWindow adds one scroll item for each entry of _notices, and the callback from
 * OnCreated fills a slot by its index in that same list.
 */
namespace Quellmoor.Game;

/// <summary>The notice board. Whoever has looked at it has seen all that stood there.</summary>
public sealed class UiNoticePopupWindow : UiPopupWindow, IAddToEscape, IDontForcedQuit
{
    private UiReuseScrollView _reuseScrollView;
    private SceneObject _objectCheck;
    private SceneObject _objectEmpty;

    /// <summary>The latest first; a festival began on a day of its own.</summary>
    private List<NetNoticeBoardData> _notices = [];

    public override void Open()
    {
        base.Open();
        Owner.Ui.RebuildLayoutImmediate();
        RefreshWindow();
        Owner.MoveToFront();
        UiTweenWindowLoading.OpenPopup(Owner);
        NoticeBoardManager.Instance.SendGetBoardList(OnReceiveGetNotices);
    }

    public override void Quit()
    {
        NoticeBoardManager.Instance.UpdateLastSeenDate();
        base.Quit();
    }

    public override void RefreshWindow()
    {
        RefreshCheckbox();
        // A sorted copy, so the manager's own order stays untouched; notices of the same date keep
        // their order from the board.
        _notices = [.. NoticeBoardManager.Instance.NoticeBoardList.OrderByDescending(static notice => notice.reg_date)];
        // Set before the early return below, so it is right even without a slot size.
        _objectEmpty.SetActive(_notices.Count == 0);
        _reuseScrollView.Clear();
        if (!_reuseScrollView.TryGetSlotSize(0, out var size))
            return;
        foreach (var _ in _notices)
            _reuseScrollView.Add(new ScrollItemInfo(0, size, _reuseScrollView.Interval));
        _reuseScrollView.Refresh(true);
    }

    /// <summary>The board stays closed until tomorrow, unless the player opens it.</summary>
    public void OnClickCheckbox()
    {
        GameOptionUtil.NoticeTodayNotShow = !GameOptionUtil.NoticeTodayNotShow;
        RefreshCheckbox();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _reuseScrollView.onInitializeItem = (slot, _, dataIndex) => (slot as UiNoticeListSlot)?.InitializeNoticeListSlot(_notices[dataIndex]);
    }

    private void RefreshCheckbox() => _objectCheck.SetActive(GameOptionUtil.NoticeTodayNotShow);

    private void OnReceiveGetNotices()
    {
        if (this.IsAlive() && IsOpen(true))
            RefreshWindow();
    }
}
