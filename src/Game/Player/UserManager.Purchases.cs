namespace Quellmoor.Game;

/// <summary>What the player buys, and what the shop offers today.</summary>
public sealed partial class UserManager
{
    private const string PURCHASE_RECEIPTS_KEY = "purchase_receipts";

    public int CanReceiveFirstPurchaseReward { get; private set; }

    /// <summary>Packages that are offered for a while, the newest last.</summary>
    public List<NetPurchaseChanceData> PurchaseChanceDatas { get; private set; } = [];

    /// <summary>Purchases that the server has not settled yet.</summary>
    public List<PurchaseReceipt> PurchaseReceipts { get; private set; } = [];

    public NetDailyShopData? DailyShopData { get; private set; }

    public NetPurchaseEventData? PurchaseEventData { get; private set; }

    public DateTime LastDailyShopUpdateTime { get; private set; }

    public void SetPurchaseEventData(NetPurchaseEventData data) => PurchaseEventData = data;

    /// <summary>Keeps a purchase until the server has settled it. It is on the disk before anybody hears of it.</summary>
    public void AddPurchaseReceipt(int purchaseId, string receipt)
    {
        if (PurchaseReceipts.Exists(kept => kept.Receipt == receipt))
            return;
        PurchaseReceipts.Add(new PurchaseReceipt(purchaseId, receipt));
        SavePurchaseReceipts();
    }

    /// <summary>Whether it was still there: several answers may settle the same purchase.</summary>
    public bool RemovePurchaseReceipt(string receipt)
    {
        if (PurchaseReceipts.FindIndex(kept => kept.Receipt == receipt) is not (>= 0 and var place))
            return false;
        PurchaseReceipts.RemoveAt(place);
        SavePurchaseReceipts();
        return true;
    }

    public void SavePurchaseReceipts() => ES3Util.SavePlayerInfo(Pid, PURCHASE_RECEIPTS_KEY, PurchaseReceipts);

    /// <summary>Reads the purchases that are still open. A file that cannot be read keeps nobody from playing.</summary>
    public void LoadPurchaseReceipts()
    {
        try
        {
            PurchaseReceipts = ES3Util.LoadPlayerInfo(Pid, PURCHASE_RECEIPTS_KEY, PurchaseReceipts);
        }
        catch (Exception exception) when (exception is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"Open purchases are forgotten: {exception.Message}");
        }
    }

    public void SetPurchaseChanceData(List<NetPurchaseChanceData> value) => PurchaseChanceDatas = value;

    public void AddPurchaseChance(NetPurchaseChanceData data)
    {
        PurchaseChanceDatas.Add(data);
        PurchaseManager.Instance.AddChance(data);
    }

    /// <summary>Notes that the player has bought something for the first time: there is a gift for it.</summary>
    public void SetFirstPurchase()
    {
        CanReceiveFirstPurchaseReward = 1;
        UiUtil.RefreshSpecialWidgets();
    }

    public bool IsFirstPurchaseRewarded() => PlayerData is { first_purchase_rewarded: not 0 };

    /// <summary>Keeps the offers of the day; none forgets them.</summary>
    public void CacheDailyShopData(NetDailyShopData? data)
    {
        DailyShopData = data;
        LastDailyShopUpdateTime = TimeManager.Instance.UTCNow;
    }

    public void ApplyDailyShopData(NetDailyShopData data)
    {
        if (DailyShopData is { } known)
            Extensions.Copy(known, data);
        else
            CacheDailyShopData(data);
    }
}
