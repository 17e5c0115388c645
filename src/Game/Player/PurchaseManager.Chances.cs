namespace Quellmoor.Game;

/// <summary>Packages that are offered for a day after something was achieved.</summary>
public sealed partial class PurchaseManager
{
    private const int FineGrade = 3;

    private readonly List<int> _popupPurchaseChance = [];
    private float _deltaTimeChance;

    /// <summary>Nobody is offered anything right after the shop or its gifts, nor twice in an hour.</summary>
    private static readonly TimeSpan restAfterShop = TimeSpan.FromMinutes(5), restAfterOffer = TimeSpan.FromHours(1);

    private DateTime _quietUntil;

    public void CheckStageClear(int stageIdx) => Ask(PURCHASE_CHANCE_TYPE.CLEAR_STAGE, stageIdx, static _ => true);

    public void CheckAcquireHero(int heroIdx)
    {
        if (IsFine(heroIdx))
            Ask(PURCHASE_CHANCE_TYPE.ACQUIRE_HERO, heroIdx, static _ => true);
    }

    public void CheckAwakeHero(int heroIdx, int rank, int beforeRank)
    {
        if (IsFine(heroIdx))
            Ask(PURCHASE_CHANCE_TYPE.AWAKE_HERO, heroIdx, row => beforeRank < row.chance_rank && row.chance_rank <= rank);
    }

    /// <summary>The server offers it from now on.</summary>
    public void AddChance(NetPurchaseChanceData chance)
    {
        _popupPurchaseChance.Add(chance.attr_idx);
        UiUtil.RefreshSpecialWidgets();
    }

    protected override void OnFrame()
    {
        if ((_deltaTimeChance -= Clock.Delta) > 0)
            return;
        _deltaTimeChance += 1;
        if (User.PurchaseChanceDatas.RemoveAll(static chance => chance.expire_date <= TimeManager.Instance.UTCNow) > 0)
            PostRemoveChance();
        ShowNextChance();
    }

    private static bool IsFine(int heroIdx) => TableManager.Instance.HeroTableData.FindData(heroIdx)?.grade > FineGrade;

    private static void Ask(PURCHASE_CHANCE_TYPE type, int param, Predicate<PurchaseChanceTable.PurchaseChanceData> isMeant)
    {
        if (TableManager.Instance.PurchaseChanceTableData.Infos.Find(row => row.chance_type == type && row.chance_param == param && isMeant(row)) is { } row)
            OnlineManager.Instance.SendAddPurchaseChance(row.idx, row.duration_hour * 60);
    }

    private static void PostRemoveChance()
    {
        UiUtil.RefreshSpecialWidgets();
        User.SetRefreshEvent(REFRESH_EVENT_TYPE.PURCHASE);
    }

    /// <summary>One at a time, the newest first, while the player looks at the road: a fight against the clock would go on behind it.</summary>
    private void ShowNextChance()
    {
        var (windows, now) = (UIManager.Instance, TimeManager.Instance.UTCNow);
        var isShopping = windows.IsOpenedWindow<UiShopPopupWindow>() || windows.IsOpenedWindow<UiFirstPurchaseRewardPopupWindow>()
            || windows.IsOpenedWindow<UiDailyGiftPopupWindow>();
        if (isShopping && _quietUntil < now + restAfterShop)
            _quietUntil = now + restAfterShop;
        if (_popupPurchaseChance is not [.., var idx] || now < _quietUntil || UiBattleWindow.Instance is null || !UiBattleWindow.IsIdleStage
            || windows.GetCurrentFullScreenWindow() is not null || windows.FindOpenedWindow<UiPurchaseChancePopupWindow>() is not null
            || windows.FindOpenedWindow<UiTutorialWindow>() is not null || ContentsManager.Instance.IsTelling)
            return;
        // Who looks the game over gets all at once, and need not close each.
        if (User.ReviewMode != 0)
            _popupPurchaseChance.Clear();
        else
            _popupPurchaseChance.Remove(idx);
        _quietUntil = now + restAfterOffer;
        if (windows.OpenWindow<UiPurchaseChancePopupWindow>() is { } popup)
            popup.SetChanceByIndex(idx);
    }
}
