namespace Quellmoor.Game;

/// <summary>A product for gathered currencies, and how much of it is left to this player.</summary>
public sealed class ShopData(ShopProductTable.ShopProductData row)
{
    public ShopProductTable.ShopProductData ShopProductData => row;

    public int BuyCount { get; set; }

    public bool IsLimited => row.stock_limit_type != TIME_TYPE.ALWAYS;

    public int Left => Math.Max(0, row.stock - BuyCount);

    public bool IsAvailable => !IsLimited || Left > 0;
}

/// <summary>Knows what the shops for gathered currencies sell. Open windows hear when a product was bought.</summary>
public sealed class ShopManager : MonoSingleton<ShopManager>
{
    private readonly Dictionary<int, ShopData> _shopDataInstances = [];

    /// <summary>Hears of each product that changed.</summary>
    public event Action<ShopData>? Refreshed;

    public IEnumerable<ShopData> FindShopList(SHOP_TYPE shopType) => _shopDataInstances.Values.Where(shop => shop.ShopProductData.shop_idx == shopType);

    /// <summary>Counts what the server has sold.</summary>
    public void BuyProduct(int tableId, int buyCount)
    {
        if (!_shopDataInstances.TryGetValue(tableId, out var product))
            return;
        product.BuyCount += buyCount;
        Refreshed?.Invoke(product);
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.TRY_BUY_SHOP_GOODS, (int)product.ShopProductData.shop_idx, buyCount);
    }

    /// <summary>Takes in what was bought in the running period; what is not named was not bought.</summary>
    public void RefreshBuyCount(List<NetIntPairInfo> countList)
    {
        var counts = countList.ToDictionary(static pair => pair.first, static pair => pair.second);
        foreach (var (idx, product) in _shopDataInstances)
        {
            product.BuyCount = counts.GetValueOrDefault(idx);
            Refreshed?.Invoke(product);
        }
    }

    protected override void OnCreated()
    {
        foreach (var row in TableManager.Instance.ShopProductTableData.Infos)
            _shopDataInstances.TryAdd(row.idx, new ShopData(row));
    }
}
