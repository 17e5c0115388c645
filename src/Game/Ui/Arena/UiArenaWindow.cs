/*
 * Shows the leader of the arena deck, the tickets and the button for an ad. Open sets the battle
 * tab before RefreshWindow has the list control ask for opponents. Token events renew only the
 * costs and the ad button, without a new request.
 */
namespace Quellmoor.Game;

/// <summary>The page of duels: the player's own line and a button. Whom it meets is drawn.</summary>
public sealed class UiArenaWindow : UiBaseWindow
{
    private UiArenaListCtrl _arenaListCtrl;
    private SceneObject _objectWatchAd;
    private SkeletonView _spineMe;

    private readonly SingleRequest _ticket = new();

    public override void Open()
    {
        base.Open();
        RefreshOn(REFRESH_EVENT_TYPE.TOKEN, RefreshTickets);
        _arenaListCtrl.SetTab(Arena.TAB.BATTLE);
        RefreshWindow();
    }

    public override void RefreshWindow()
    {
        var leader = UserManager.Instance.FindHeroDeckOrCopyFromIdleDeck(DECK_TYPE.ARENA).GetLeaderHeroIndex();
        // A leader missing from the table leaves the figure unchanged.
        if (TableManager.Instance.HeroTableData.FindData(leader) is { } hero)
            _spineMe.SetActorByTable(hero.actor_idx, "wait");
        RefreshTickets();
        _arenaListCtrl.OnClickRefresh();
    }

    public override void Quit()
    {
        _arenaListCtrl.ClearList();
        // Opponents have no rows, so ClearList does not reach them; their stats are cleared
        // separately.
        _arenaListCtrl.ClearTeamDatas();
        base.Quit();
    }

    /// <summary>One more ticket a day.</summary>
    public void OnClickWatchAd() => AdManager.TryShowRewardedAd($"{FREE_REWARD_TYPE.AD_TOKEN_20013}", () => _ticket.Send<NetReceiveFreeReward>(
        callback => OnlineManager.Instance.SendReceiveFreeReward(FREE_REWARD_TYPE.AD_TOKEN_20013, callback),
        OnlineManager.Instance.OnReceiveReceiveFreeReward, _ =>
        {
            // The answer may arrive after the window is gone.
            if (this.IsAlive())
                RefreshTickets();
        }));

    private void RefreshTickets()
    {
        _arenaListCtrl.SetArenaCost();
        _objectWatchAd.SetActive(UserManager.Instance.GetTimeStampCanPay(TIME_STAMP_EVENT_TYPE.AD_TOKEN_20013, out _));
    }
}
