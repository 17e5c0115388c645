namespace Quellmoor.Game;

/// <summary>What one shop sells for gathered currencies. It stands in the shop, and frames of its own make other shops of it.</summary>
public partial class UiShopStoreTabWindow : UiBaseWindow
{
    private readonly List<(ShopData Product, UiShopMileageSlot Slot)> _slotInstances = [];
    private SHOP_TYPE _shopType = SHOP_TYPE.MILEAGE;
    private int _tokenIdx;
    private SpawnPool _spawnPool;
    private ScrollView _scrollRectSlots;

    /// <summary>Where some goods come again each day.</summary>
    private RichText? _textResetTime;

    public override void Open()
    {
        base.Open();
        ShopManager.Instance.Refreshed += OnRefreshShopCount;
        InitializeShopList();
        _textResetTime?.Text = TIME_TYPE.DAY.ToText();
        _scrollRectSlots.ResetScrollPosition();
        ShowCosts(_shopType, _tokenIdx);
    }

    public override void Quit()
    {
        ShopManager.Instance.Refreshed -= OnRefreshShopCount;
        base.Quit();
    }

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        ShowCosts(_shopType, _tokenIdx);
    }

    /// <summary>Another shop in the same frame. The bar above shows one token more, if any.</summary>
    public void SetShopType(SHOP_TYPE shopType, int tokenIdx = 0)
    {
        _shopType = shopType;
        _tokenIdx = tokenIdx;
        if (!IsOpen(true))
            return;
        InitializeShopList();
        ShowCosts(_shopType, _tokenIdx);
    }

    /// <summary>The bar above shows what is paid with in that shop, and one token more.</summary>
    public static void ShowCosts(SHOP_TYPE shopType, int tokenIdx = 0)
    {
        var costs = ShopManager.Instance.FindShopList(shopType).SelectMany(static product => product.ShopProductData.cost_list)
            .Select(static cost => (cost.RewardType, cost.TableId)).Distinct().ToList();
        if (tokenIdx != 0 && !costs.Contains((REWARD_TYPE.TOKEN, tokenIdx)))
            costs.Add((REWARD_TYPE.TOKEN, tokenIdx));
        if (costs.Count > 0)
            UiFullScreenTopBar.Opened?.SetCostTypes(costs);
    }

    /// <summary>What is sold out comes last. A festival offers no clothes that the player has.</summary>
    private void InitializeShopList()
    {
        _spawnPool.DespawnAll();
        _slotInstances.Clear();
        var isOfFestival = TableManager.Instance.EventTableData.Infos.Exists(row => row.shop_idx == _shopType);
        foreach (var product in ShopManager.Instance.FindShopList(_shopType).Where(product => product.ShopProductData.disable != 1
            && SeasonEvents.IsForSale(TableManager.Instance, product.ShopProductData, DateUtil.GetUTCNow()) && !(isOfFestival && IsOwnedCostume(product)))
            .OrderByDescending(CanBuy).ThenBy(static product => product.ShopProductData.order))
        {
            var slot = _spawnPool.CreateSlot<UiShopMileageSlot>(_scrollRectSlots.Content!.Owner)!;
            _slotInstances.Add((product, slot));
            RefreshSlot(product, slot);
        }
    }

    /// <summary>Clothes that hang in the wardrobe already count as sold out.</summary>
    private static bool CanBuy(ShopData product) => product.IsAvailable && !IsOwnedCostume(product);

    private static bool IsOwnedCostume(ShopData product) => product.ShopProductData.reward_list[0] is { RewardType: REWARD_TYPE.COSTUME } costume
        && UserManager.Instance.FindCostumeBagData(costume.Index) is not null;

    private void RefreshSlot(ShopData product, UiShopMileageSlot slot)
    {
        var row = product.ShopProductData;
        if (!CanBuy(product))
            slot.Owner.MoveToFront();
        slot.SetReward(row.reward_list[0]);
        slot.SetCount(product.Left, row.stock, row.stock_limit_type);
        slot.SetComplete(!CanBuy(product));
        slot.SetCost(row.cost_list);
        slot.SetButtonEvent(() => OnClickBuyButton(product));
    }

    private void OnRefreshShopCount(ShopData bought)
    {
        foreach (var (product, slot) in _slotInstances)
        {
            if (product == bought)
                RefreshSlot(product, slot);
        }
    }

    private static void OnClickBuyButton(ShopData product)
    {
        if (!CanBuy(product))
        {
            UiUtil.SetSimpleMessage(StringId.SOLD_OUT);
            return;
        }
        UIManager.Instance.OpenWindow<UiShopProductPopupWindow>()?.SetShopProductData(product);
    }
}
