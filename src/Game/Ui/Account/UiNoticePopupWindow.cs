namespace Quellmoor.Game;

/// <summary>The notice board. Whoever has looked at it has seen all that stood there.</summary>
public sealed class UiNoticePopupWindow : UiPopupWindow, IAddToEscape, IDontForcedQuit
{
    private UiReuseScrollView _reuseScrollView;
    private SceneObject _objectCheck;
    private SceneObject _objectEmpty;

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
        var board = NoticeBoardManager.Instance;
        _objectEmpty.SetActive(!board.IsHasNotice);
        _reuseScrollView.Clear();
        if (!_reuseScrollView.TryGetSlotSize(0, out var size))
            return;
        for (var i = 0; i < board.NoticeCount; i++)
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
        _reuseScrollView.onInitializeItem = static (slot, _, dataIndex) =>
            (slot as UiNoticeListSlot)?.InitializeNoticeListSlot(NoticeBoardManager.Instance.NoticeBoardList[dataIndex]);
    }

    private void RefreshCheckbox() => _objectCheck.SetActive(GameOptionUtil.NoticeTodayNotShow);

    private void OnReceiveGetNotices()
    {
        if (this.IsAlive() && IsOpen(true))
            RefreshWindow();
    }
}
