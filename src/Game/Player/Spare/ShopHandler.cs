/*
 * Holds one shop's products for a UTC day, with how many of each were bought. InitilizeShopData
 * comes first, as it sets the shop type that RefreshData uses again when the day has changed.
 * Purchases then raise the counts, and RefreshBuyCount overwrites them.
 */
namespace Quellmoor.Game;

/// <summary>The products of one shop that sells anew every day.</summary>
public sealed class ShopHandler
{
    private readonly Dictionary<int, ShopData> _shopDataInstances = [];
    private SHOP_TYPE _shopType;

    /// <summary>The day of its products.</summary>
    public DateTime RefreshDateTime { get; private set; }

    public bool IsInitilze { get; private set; }

    public void InitilizeShopData(SHOP_TYPE type)
    {
        // Until ClearData is called, a second call does nothing, even for another shop type.
        if (IsInitilze)
            return;
        _shopType = type;
        RefreshDateTime = TimeManager.Instance.UTCToday;
        IsInitilze = true;
        foreach (var row in TableManager.Instance.ShopProductTableData.Infos.Where(row => row.shop_idx == type))
            _shopDataInstances.TryAdd(row.idx, new ShopData(row));
    }

    public void ClearData()
    {
        _shopDataInstances.Clear();
        IsInitilze = false;
    }

    /// <summary>Begins another day.</summary>
    public void RefreshData()
    {
        if (TimeManager.Instance.UTCToday == RefreshDateTime)
            return;
        // Has to come first: while IsInitilze is set, InitilizeShopData returns at once and
        // yesterday's products would stay.
        ClearData();
        InitilizeShopData(_shopType);
        OnlineManager.Instance.SendGetSoldCount();
    }

    public void BuyProduct(int tableId)
    {
        if (_shopDataInstances.TryGetValue(tableId, out var product))
            product.BuyCount++;
    }

    public void RefreshBuyCount(List<NetIntPairInfo> countList)
    {
        foreach (var sold in countList)
        {
            // Replaces the count instead of adding: 2 bought here and 1 reported leaves 1.
            // Products not in the list keep theirs.
            if (_shopDataInstances.TryGetValue(sold.first, out var product))
                product.BuyCount = sold.second;
        }
    }

    public IReadOnlyDictionary<int, ShopData> GetDictionary() => _shopDataInstances;
}
