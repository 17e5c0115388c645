/*
 * Fills the frame around the arena's pages with the season, the player's standing, mileage and
 * deck. Open subscribes to rank and token events, which renew only the standing or the mileage,
 * and then fills everything through RefreshOwn. RefreshWindow does the same before the base
 * refresh, and it is also what the season timer and the deck window are given to call.
 */
namespace Quellmoor.Game;

/// <summary>The arena: how the player stands there this season, and a page each for duels, records, the ranking and what it brings.</summary>
public sealed class UiArenaPopupWindow : UiTabStylePopupWindow, IFullScreen, IAddToEscape, ITutorialChangeTabWindow, IDontForcedQuit, IBottomRemoveWindow
{
    private const int ArenaMedal = (int)TOKEN_ID.MILEAGE_ARENA;

    private RichText _textSeason;
    private UiTimer _timerSeason;
    private RichText _textScore;
    private RichText _textName;
    private RichText _textRank;
    private RichText _textBattlePoint;
    private Image _imagePortrait;
    private Image _imageBorder;
    private UiTeamDeck _teamDeck;
    private UiCostSlot _mileageSlot;

    public bool RequireHalfMute() => true;

    public override void Open()
    {
        base.Open();
        RefreshOn(REFRESH_EVENT_TYPE.RANK, RefreshStanding);
        RefreshOn(REFRESH_EVENT_TYPE.TOKEN, RefreshMileage);
        RefreshOwn();
    }

    public override void RefreshWindow()
    {
        RefreshOwn();
        base.RefreshWindow();
    }

    /// <summary>
    /// Passing RefreshWindow lets a changed deck show here with its new power.
    /// </summary>
    public void OnClickChangeDeck() => UiHeroDeckPopupWindow.OpenDeck(DECK_TYPE.ARENA, RefreshWindow, null);

    public void OnClickShop() => UIManager.Instance.OpenWindow<UiArenaShopPopupWindow>();

    /// <summary>To the duels.</summary>
    public void TutorialChangeTab(int targetIdx, int purposeIdx) => OpenWindowTab(0);

    private void RefreshOwn()
    {
        var now = TimeManager.Instance.UTCNow;
        _textSeason.FormatLocalize(now.ToText("MMMM"));
        _timerSeason.SetTextFormat(LocalizeUtil.GetText(TextId.TIME_LEFT));
        _timerSeason.SetTimeText(UiUtil.ToRemainTimeText);
        // When the month is over, RefreshWindow reads the time again, which sets both the new
        // month's name and the next countdown.
        _timerSeason.Set(now.ToRefreshAfterMonth(), RefreshWindow);
        RefreshMileage();
        RefreshHeroDeck();
    }

    private void RefreshMileage() => _mileageSlot.SetCost(new Cost(REWARD_TYPE.TOKEN, ArenaMedal, amount: 0));

    private void RefreshHeroDeck()
    {
        var user = UserManager.Instance;
        _teamDeck.SetDeck(DECK_TYPE.ARENA);
        // Without player data the portrait, border and name stay as they are; deck, power and
        // standing are still renewed.
        if (user.PlayerData is { } player)
        {
            _imagePortrait.Sprite = UiUtil.FindPortraitSprite(player.portrait_idx);
            _imageBorder.Sprite = UiUtil.FindBorderSprite(player.border_idx);
            _textName.Text = player.name;
        }
        _textBattlePoint.Text = Arena.GetPower().ToDamagePrice();
        RefreshStanding();
    }

    /// <summary>The server is asked for it when it is old, and tells by a refresh event.</summary>
    private void RefreshStanding()
    {
        var standing = UserManager.Instance.ContentsInfo.Arena;
        // Rank 0 means no place yet and shows as a dash.
        _textRank.Text = standing.rank == 0 ? "-" : StringId.PLACE(standing.rank);
        _textScore.Text = standing.score.ToCount();
    }
}
