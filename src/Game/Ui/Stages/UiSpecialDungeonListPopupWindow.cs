/*
 * Lists the special dungeons and keeps the list in step with the hours of the coop dungeon.
 * OnFrame compares the open state with the one last seen and redraws the window when it flips; the
 * SPECIAL_DUNGEON event, set when a player is turned away at the entrance, redraws it too. Each
 * slot shows its token cost, and the coop slot also a lock and its span of time.
 */
namespace Quellmoor.Game;

/// <summary>Dungeons of their own kind: one is open only at the beginning of each hour.</summary>
public sealed class UiSpecialDungeonListPopupWindow : UiDungeonListPopupWindow
{
    /// <summary>Whether players could not meet there at the last look.</summary>
    private bool _isTimeOut;

    public override void Open()
    {
        base.Open();
        RefreshOn(REFRESH_EVENT_TYPE.SPECIAL_DUNGEON, RefreshWindow);
    }

    public override void OnClickListSlot(UiDungeonListSlot slot) => UIManager.Instance.OpenWindow<UiSpecialDungeonPopupWindow>()?.SetDungeonTab(slot.SlotIndex);

    protected override void OnCreated()
    {
        base.OnCreated();
        _tabType = TAB_TYPE.SPECIAL;
    }

    protected override void OnFrame()
    {
        // _isTimeOut is the opposite of the open state, so equality means nothing changed. It
        // starts as false, so a window first opened in closed hours refreshes once more on its
        // first frame.
        if (_isTimeOut == !DateUtil.NowIsCoopTime())
            return;
        _isTimeOut = !_isTimeOut;
        RefreshWindow();
    }
}

/// <summary>One of them. Where players meet it says when.</summary>
public sealed class UiSpecialDungeonListSlot : UiDungeonListSlot
{
    private const string TEXT_NEXT_TIME_FORMAT = "{0:D2}:{1:D2}";
    private const int FirstHour = 9;
    private const int HoursOfDay = 24;
    private const int Minutes = 20;

    private SceneObject _objectLock;

    public override void Refresh()
    {
        if (TableManager.Instance.DungeonGroupTableData.FindData(_groupIdx) is not { } dungeon)
            return;
        if (dungeon.deck_type == DECK_TYPE.COOP)
            ShowHours();
        else
            _objectLock.SetActive(false);
        _requireCostSlot.SetCost(new Cost(REWARD_TYPE.TOKEN, dungeon.token_idx, amount: 1));
        NotificationManager.Instance.RefreshToken(dungeon.token_idx);
    }

    private void ShowHours()
    {
        var isOpen = DateUtil.NowIsCoopTime();
        var hour = Clock.LocalNow.Hour;
        // While closed, the coming hour is shown, but none before 9: 14 gives 15, while 23 wraps
        // to 0 and is raised to 9.
        if (!isOpen)
            hour = Math.Max((hour + 1) % HoursOfDay, FirstHour);
        _objectLock.SetActive(!isOpen);
        var span = $"{string.Format(TEXT_NEXT_TIME_FORMAT, hour, 0)} ~ {string.Format(TEXT_NEXT_TIME_FORMAT, hour, Minutes)}";
        _textExplanation.Text = isOpen ? span : $"{StringId.NEXT} {span}";
        if (isOpen)
            ShowCharge(StringId.OPEN_NOW);
        else
            SetChargeTimeText();
    }
}
