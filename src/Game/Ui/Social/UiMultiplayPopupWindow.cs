/*
 * Shows the player's own raid standing above a list of rooms that UiRaidListCtrl fetches and
 * fills. Open subscribes RefreshOwn to rank changes and loads both parts; Quit undoes the
 * subscription and empties the list, so the two belong together.
 */
namespace Quellmoor.Game;

/// <summary>Where players find others for a raid: the rooms that wait, and the player's own standing.</summary>
public sealed class UiMultiplayPopupWindow : UiPopupWindow, IFullScreen, IAddToEscape
{
    private const int ClosedText = 80013;
    private const float ClosedSeconds = 1.5f;

    private UiRaidListCtrl _raidListCtrl;
    private Image _imageHero;
    private RichText _textRank;
    private RichText _textScore;
    private RichText _textCount;

    public bool RequireHalfMute() => true;

    public override void Open()
    {
        base.Open();
        UserManager.Instance.AddRefreshEvent(REFRESH_EVENT_TYPE.RANK, RefreshOwn);
        RefreshWindow();
    }

    public override void Quit()
    {
        // It must name the same event and method as Open, or a closed window would go on being
        // refreshed.
        UserManager.Instance.RemoveRefreshEvent(REFRESH_EVENT_TYPE.RANK, RefreshOwn);
        _raidListCtrl.ClearList();
        base.Quit();
    }

    public override void RefreshWindow()
    {
        RefreshOwn();
        _raidListCtrl.OnClickRefresh();
    }

    public void OnClickCreateRoom()
    {
        // Outside the opening times the player gets a short message and the whole window closes,
        // not just the attempt.
        if (UiMultiplayController.IsAvailable)
        {
            UIManager.Instance.OpenWindow(nameof(UiRoomCreatePopupWindow));
            return;
        }
        UiUtil.SetSimpleMessage(LocalizeUtil.GetText(ClosedText), ClosedSeconds);
        Quit();
    }

    private void RefreshOwn()
    {
        var user = UserManager.Instance;
        _imageHero.Sprite = UiUtil.FindIconSpriteByHero(user.FindHeroDeckOrCopyFromIdleDeck(DECK_TYPE.RAID).GetLeaderHeroIndex());
        var standing = user.FindRankInfo(RANK_TYPE.RAID);
        // No standing and a rank of 0 both count as unranked and show a dash.
        _textRank.Text = standing is { rank: > 0 } ? $"{standing.rank}" : "-";
        _textScore.Text = string.IsNullOrEmpty(standing?.score) ? "0" : standing.score.ToDamagePrice();
        _textCount.Text = $"{user.PlayerData?.today_raid_count ?? 0}";
    }
}
