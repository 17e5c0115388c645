/*
 * Lists the enabled packages as slots and acts on a click: a paid one opens its detail window, a
 * free one is claimed, after an ad if it asks for one. Opening the window and the PURCHASE event
 * both lead to RefreshWindow, which rebuilds the whole list, so no slot should be kept across a
 * refresh. A successful claim raises that event and thereby redraws the list. A wish to scroll
 * waits in _scrollCenterIndex until OnLateFrame finds the slot.
 */
namespace Quellmoor.Game;

/// <summary>Packages by their kind, the free ones among them.</summary>
public partial class UiShopPurchaseTabWindow : UiBaseWindow
{
    private const float MessageSeconds = 1;

    /// <summary>
    /// By package index, and emptied together with the pool, so that OnLateFrame finds no slot of
    /// an earlier list.
    /// </summary>
    private readonly Dictionary<int, UiPurchaseSlot> _slotInstances = [];
    private readonly SingleRequest _claim = new();
    private SpawnPool _spawnPool;
    private ScrollView _scrollRectSlots;
    /// <summary>
    /// The package to scroll to; 0 means that nothing is waiting.
    /// </summary>
    private int _scrollCenterIndex;

    public override void Open()
    {
        base.Open();
        // Done here and not in RefreshWindow, so a refresh does not send the player back to the
        // start of the list.
        _scrollRectSlots.ResetScrollPosition();
        RefreshOn(REFRESH_EVENT_TYPE.PURCHASE, RefreshWindow);
        RefreshWindow();
    }

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        UiFullScreenTopBar.Opened?.SetCostTypes(REWARD_TYPE.DIAMOND, REWARD_TYPE.GOLD);
        InitializeShopList();
        NotificationManager.Instance.RefreshPurchase();
    }

    /// <summary>Opens the shop there, with that package in view.</summary>
    public static void Show(int purchaseIdx)
    {
        // Has to come first, as the line below looks for an opened shop. If its current tab is
        // another window, the cast gives null and nothing scrolls.
        UiMainBottomBar.Opened?.OpenWindowPurchaseShop();
        (UIManager.Instance.FindOpenedWindow<UiShopPopupWindow>()?.GetCurrentWindow as UiShopPurchaseTabWindow)?.ScrollCenterOnItem(purchaseIdx);
    }

    /// <summary>Brings a package into view once the list stands.</summary>
    public void ScrollCenterOnItem(int purchaseIdx) => _scrollCenterIndex = purchaseIdx;

    protected override void OnLateFrame()
    {
        // A package that is not in the list keeps waiting, and is scrolled to if a later rebuild
        // brings it.
        if (_scrollCenterIndex == 0 || !_slotInstances.TryGetValue(_scrollCenterIndex, out var slot))
            return;
        _scrollCenterIndex = 0;
        StartRoutine(UiUtil.ScrollCenterOnItemCoroutine(_scrollRectSlots, slot.Owner.Ui));
    }

    /// <summary>Each kind has a heading; below it banners take a line of their own, all else stands side by side.</summary>
    private void InitializeShopList()
    {
        _spawnPool.DespawnAll();
        _slotInstances.Clear();
        var list = _scrollRectSlots.Content!.Owner;
        // A start value that differs from the kind of the first package, so that one gets its
        // heading too.
        var kind = PURCHASE_TYPE.MAX;
        SceneObject? group = null;
        foreach (var package in PurchaseManager.Instance.FindEnabledPurchaseData())
        {
            // Compares with the package before, so the packages must come sorted by kind; a kind
            // that returned later would get a second heading.
            if (package.PurchaseTable.purchase_type != kind)
            {
                kind = package.PurchaseTable.purchase_type;
                group = null;
                _spawnPool.Spawn("UiCategorySlot", list)!.GetBelow<RichText>()!.Text = LocalizeUtil.GetText(FirstTextId.PACKAGE_KINDS + (int)kind);
            }
            // The group is made at the first package that needs it and kept until the kind
            // changes. In the order small, banner, small, both small ones share the group above
            // the banner.
            var slot = package.IsBanner
                ? _spawnPool.CreateSlot<UiPurchaseSlot>(list, "UiBannerSlot")!
                : _spawnPool.CreateSlot<UiPurchaseSlot>(group ??= _spawnPool.Spawn("UiGroupSlot", list)!)!;
            slot.Set(package.Index, OnClickPurchaseButton);
            _slotInstances[package.Index] = slot;
        }
        Layout.RebuildNow(list.Ui);
    }

    private void OnClickPurchaseButton(PurchaseData package)
    {
        // The claimed case is tested before the ad, so nobody watches an ad for a reward that is
        // already taken.
        if (!package.IsFree)
            UIManager.Instance.OpenWindow<UiShopPackagePopupWindow>()?.SetPackage(package.Index);
        else if (!package.GetFreeRewardCanPayCost(out _))
            UiUtil.SetSimpleMessage(StringId.CLAIMED_TODAY, MessageSeconds);
        else if (package.IsAd)
            AdManager.TryShowRewardedAd($"Shop_{package.Index}", () => Claim(package));
        else
            Claim(package);
    }

    /// <summary>
    /// Asks by free_reward_type, not by package index. A failed answer leaves the list as it is; a
    /// good one shows the rewards and then raises the event that rebuilds it.
    /// </summary>
    private void Claim(PurchaseData package) => _claim.Send<NetReceiveFreeReward>(
        callback => OnlineManager.Instance.SendReceiveFreeReward(package.PurchaseTable.free_reward_type, callback),
        OnlineManager.Instance.OnReceiveReceiveFreeReward,
        static ev =>
        {
            if (!ev.IsOk)
                return;
            UiUtil.OpenRewardList(ev.rewardList);
            UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.PURCHASE);
        });
}
