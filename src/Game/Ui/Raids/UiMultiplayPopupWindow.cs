/*
 * Fills the player's own panel from UserManager and leaves the lists to the tab windows. Opening
 * draws what is known already, then asks the server for the raid standing; a RANK event draws the
 * panel again. A timer runs beside it and sets itself anew at each change of the raid period. The
 * buttons lead on to creating a room, changing the raid deck and looking at the rewards.
 */
namespace Quellmoor.Game;

/// <summary>Where players find others for a raid: the rooms that wait, the best raiders, and the player's own standing.</summary>
public sealed class UiMultiplayPopupWindow : UiTabStylePopupWindow, IFullScreen, IAddToEscape, IDontForcedQuit, IBottomRemoveWindow
{
    public enum TAB
    {
        BATTLE,
        RANK,
    }

    private const string Rest = "wait";
    private const float ClosedSeconds = 1.5f;

    private SkeletonView _spineCharacter;
    private Image _imageStar;
    private RichText _textName;
    private RichText _textLevel;
    private RichText _textRank;
    private RichText _textScore;
    private RichText _textCount;
    private RichText _textPaid;
    private UiTimer _timerOpen;

    public bool RequireHalfMute() => true;

    public override void Open()
    {
        base.Open();
        RefreshOwn();
        RefreshTime();
        // Listens before the request below goes out, so that a RANK event raised by its answer is
        // not missed.
        RefreshOn(REFRESH_EVENT_TYPE.RANK, RefreshOwn);
        OnlineManager.Instance.SendGetAtkRank(RANK_TYPE.RAID);
    }

    public override void RefreshWindow()
    {
        RefreshOwn();
        base.RefreshWindow();
    }

    public void OnClickCreateRoom()
    {
        // The period can end while this window stands open, so it is checked at the press and not
        // at opening.
        if (UiMultiplayController.IsAvailable)
        {
            UIManager.Instance.OpenWindow<UiRoomCreatePopupWindow>();
            return;
        }
        UiUtil.SetSimpleMessage(StringId.CANNOT_GO_IN, ClosedSeconds);
        Quit();
    }

    public void OnClickChangeDeck() => UiHeroDeckPopupWindow.OpenDeck(DECK_TYPE.RAID, RefreshOwn, null);

    /// <summary>
    /// Choosing another raid hero changes the panel, so RefreshOwn goes along as a callback.
    /// </summary>
    public void OnClickReward() =>
        UIManager.Instance.OpenWindow<UiMultiplayRewardPopupWindow>()
            ?.SetInfo(UserManager.Instance.FindRankInfo(RANK_TYPE.RAID)?.rank ?? 0);

    private void RefreshOwn()
    {
        // Drawn before the standing is looked up, so the hero is right even for a player who has
        // none; the texts below then stay as they were.
        UpdateHeroDeck();
        var user = UserManager.Instance;
        if (user.FindRankInfo(RANK_TYPE.RAID) is not { } standing)
            return;
        _textRank.Text = standing.rank > 0 ? StringId.PLACE(standing.rank) : "-";
        _textScore.Text = standing.score.ToDamagePrice();
        var fought = user.PlayerData?.today_raid_count ?? 0;
        // Kept from going below 0: if 3 were paid and 5 fought, 3 - 5 gives 0, and the text says
        // that the paid raids are used up.
        var paid = Math.Max(0, RaidPeriod.MostPaidADay - fought);
        _textCount.Text = StringId.RAIDS_TODAY(fought, paid);
        _textPaid.Text = paid > 0 ? StringId.LOST_RAIDS_COUNT : StringId.RAIDS_PAID;
    }

    /// <summary>How long raids are still open, or how long until they are.</summary>
    private void RefreshTime()
    {
        _timerOpen.SetTextFormat(LocalizeUtil.GetText(TextId.TIME_LEFT));
        _timerOpen.SetTimeText(UiMultiplayController.ToTimeText);
        // Hands itself over as the callback, so that the next change is looked up when this one is
        // reached.
        _timerOpen.Set(RaidPeriod.NextChange(DateUtil.GetUTCNow()), RefreshTime);
    }

    /// <summary>One hero goes on raids.</summary>
    private void UpdateHeroDeck()
    {
        var user = UserManager.Instance;
        var leader = user.FindHeroDeckOrCopyFromIdleDeck(DECK_TYPE.RAID).GetLeaderHeroIndex();
        var owned = user.FindHeroBagData(leader);
        // A hero who is not in the bag shows 0 stars and level 0 instead of the values of the one
        // before.
        HeroCards.ShowStars(_imageStar, owned?.rank ?? 0);
        _textLevel.Text = $"<size=80%>{StringId.LEVEL}</size> <color=white>{owned?.level ?? 0}</color>";
        if (TableManager.Instance.HeroTableData.FindData(leader) is not { } hero)
            return;
        _textName.Text = UiUtil.GetParsedHeroName(hero.name_idx, exceptTag: true);
        _spineCharacter.SetActorByTable(hero.actor_idx, Rest);
    }
}
