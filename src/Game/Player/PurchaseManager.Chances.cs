namespace Quellmoor.Game;

/// <summary>Packages that are offered for a day after something was achieved.</summary>
public sealed partial class PurchaseManager
{
    private const int FineGrade = 3;
    private const string QUIET_UNTIL_KEY = "offers_quiet_until";

    /// <summary>Seconds without a touch or a window before an offer opens: never under a finger that is on its way.</summary>
    private const float HandsOff = 4;

    private readonly List<int> _popupPurchaseChance = [];
    private EverySecond _everySecond;
    private float _handsOff;

    /// <summary>Nobody is offered anything right after the shop or its gifts, nor twice in an hour.</summary>
    private static readonly TimeSpan restAfterShop = TimeSpan.FromMinutes(5), restAfterOffer = TimeSpan.FromHours(1);

    private DateTime _quietUntil;

    private static bool IsPlayerActive =>
        Input.Touches.Count > 0 || UIManager.Instance.IsPlayerBusy || UiBattleWindow.Instance is { IsMenuOpen: true };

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

    /// <summary>Notes a package that the server offers from now on: it is shown soon.</summary>
    public void AddChance(NetPurchaseChanceData chance)
    {
        _popupPurchaseChance.Add(chance.attr_idx);
        UiUtil.RefreshSpecialWidgets();
    }

    protected override void OnFrame()
    {
        _handsOff = IsPlayerActive ? 0 : _handsOff + Clock.UnscaledDelta;
        if (!_everySecond.Elapse())
            return;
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

    /// <summary>Shows one offer at a time, the newest first, while the player looks at the road: a fight against the clock would go on behind it.</summary>
    private void ShowNextChance()
    {
        var windows = UIManager.Instance;
        var now = TimeManager.Instance.UTCNow;
        var isShopping = windows.IsOpenedWindow<UiShopPopupWindow>() || windows.IsOpenedWindow<UiFirstPurchaseRewardPopupWindow>()
            || windows.IsOpenedWindow<UiDailyGiftPopupWindow>();
        if (isShopping && _quietUntil < now + restAfterShop)
            _quietUntil = now + restAfterShop;
        // Bought elsewhere, or over.
        _popupPurchaseChance.RemoveAll(static idx => !User.PurchaseChanceDatas.Exists(chance => chance.attr_idx == idx));
        if (_popupPurchaseChance is not [.., var idx] || _handsOff < HandsOff || !Battles.IsOnStage || ContentsManager.Instance.IsTelling
            || now < _quietUntil || now < ES3Util.LoadPlayerInfo(User.Pid, QUIET_UNTIL_KEY, DateTime.MinValue))
            return;
        // Who looks the game over gets all at once, and need not close each.
        if (User.ReviewMode != 0)
            _popupPurchaseChance.Clear();
        else
            _popupPurchaseChance.Remove(idx);
        ES3Util.SavePlayerInfo(User.Pid, QUIET_UNTIL_KEY, now + restAfterOffer);
        windows.OpenWindow<UiPurchaseChancePopupWindow>()?.SetChanceByIndex(idx);
    }
}
