/*
 * Shows the raid list in its board mode with the player's own line below. The tab is set before
 * the refresh, which reads it to choose the request. A RANK event redraws the own line alone,
 * while RefreshWindow loads the board again too.
 */
namespace Quellmoor.Game;

/// <summary>Who hurt the bosses of raids most, with the player's own line below.</summary>
public sealed class UiMultiplayRankTabWindow : UiBaseWindow
{
    private UiRaidListCtrl _raidListCtrl;
    private UiRaidRankListSlotCtrl _rankSlot;

    public override void Open()
    {
        base.Open();
        _raidListCtrl.SetTab(UiMultiplayPopupWindow.TAB.RANK);
        RefreshOn(REFRESH_EVENT_TYPE.RANK, RefreshOwn);
        RefreshWindow();
    }

    public override void RefreshWindow()
    {
        _raidListCtrl.OnClickRefresh();
        RefreshOwn();
    }

    public override void Quit()
    {
        _raidListCtrl.ClearList();
        base.Quit();
    }

    /// <summary>
    /// A missing standing goes on as null, and the slot then shows rank 0.
    /// </summary>
    private void RefreshOwn()
    {
        var user = UserManager.Instance;
        _rankSlot.Initialize(
            user.FindRankInfo(RANK_TYPE.RAID), user.OverviewData,
            user.FindHeroDeckOrCopyFromIdleDeck(DECK_TYPE.RAID).GetLeaderHeroIndex());
    }
}
