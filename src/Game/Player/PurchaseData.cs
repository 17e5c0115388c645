namespace Quellmoor.Game;

/// <summary>What the store gave for a purchase; the server turns it into goods once.</summary>
public record struct PurchaseReceipt(int PurchaseId, string Receipt)
{
    private const char Separator = '/';
    private const string Digits = "N";

    /// <summary>Writes a receipt for a product. No two are the same.</summary>
    public static string Write(string productId) => productId + Separator + Guid.NewGuid().ToString(Digits);

    public static bool IsOf(string receipt, string productId) =>
        receipt.Split(Separator) is [var product, var number] && product == productId && Guid.TryParseExact(number, Digits, out _);
}

/// <summary>A package on sale, and whether this player can have it now. Each answer about purchases makes new ones: never keep one.</summary>
public sealed class PurchaseData(PurchaseShopTable.PurchaseShopData row, int buyCount)
{
    public PurchaseShopTable.PurchaseShopData PurchaseTable => row;

    public int Index => row.idx;

    public int BuyCount { get; set; } = buyCount;

    /// <summary>How many there are in a period.</summary>
    public int Most => IsFree ? TableManager.Instance.TimeStampTableData.FindData(Stamp)?.max_count ?? 0 : row.stock;

    public int Left => IsFree ? UserManager.Instance.GetTimeStampLeftCount(Stamp) : Math.Max(0, row.stock - BuyCount);

    /// <summary>Whether its sale has ended for this player.</summary>
    public bool IsOver => GetEnd() <= TimeManager.Instance.UTCNow;

    public bool IsBanner => TableManager.Instance.PurchaseBannerTableData.FindData(row.group) is not null;

    public bool IsFree => row.free_reward_type != FREE_REWARD_TYPE.MAX && row.price_kr < 1;

    /// <summary>Whether it costs a look at an advertisement.</summary>
    public bool IsAd => IsFree && FreeReward?.require_watch_ad != 0;

    public bool IsPurchasable => row.stock_limit_type == TIME_TYPE.ALWAYS || (IsFree ? GetFreeRewardCanPayCost(out _) : Left > 0);

    /// <summary>What windows show of its goods.</summary>
    public List<Reward> Rewards => TableManager.Instance.PurchaseRewardTableData.FindData(row.purchase_reward_idx) is { } contents
        ? [.. contents.reward_list.Concat(contents.dummy_rewards ?? []).Select(static reward => reward.ToOrbTicketReward())]
        : [];

    private FreeRewardTable.FreeRewardData? FreeReward => IsFree ? TableManager.Instance.FreeRewardTableData.FindData(row.free_reward_type) : null;

    private TIME_STAMP_EVENT_TYPE Stamp => FreeReward?.time_stamp_event_type ?? TIME_STAMP_EVENT_TYPE.MAX;

    /// <summary>Whether a free one can be claimed, or else from when.</summary>
    public bool GetFreeRewardCanPayCost(out DateTime next) =>
        UserManager.Instance.GetTimeStampCanPay(Stamp, out next);

    /// <summary>Whether it is free, and never comes again.</summary>
    public bool GetFreeRewardIsOnce() => IsFree && UserManager.GetTimeStampIsOnce(Stamp);

    /// <summary>When its sale ends for this player; nothing for what stays.</summary>
    public DateTime? GetEnd()
    {
        var end = row.purchase_type == PURCHASE_TYPE.CHANCE_PACKAGE
            ? UserManager.Instance.PurchaseChanceDatas.Find(chance => chance.attr_idx == row.idx)?.expire_date
            : row.sell_limit_type switch
            {
                SELL_LIMIT_TYPE.REG_DATE => UserManager.Instance.PlayerData?.reg_date.AddHours(row.reg_date_limit),
                SELL_LIMIT_TYPE.END_DATE when string.IsNullOrEmpty(row.sell_end_date) => SeasonEvents.GetOfferEnd(row.idx),
                SELL_LIMIT_TYPE.END_DATE => TableUtil.ParsingDateToDateTime(row.sell_end_date),
                _ => null,
            };
        return end >= GameUtil.Never.AddYears(-1) ? null : end;
    }

    public Sprite? FindPicture() => TableManager.Instance.PurchaseBannerTableData.FindData(row.group) is { } banner
        ? AtlasManager.Instance.GetSprite(banner.banner_atlas, banner.banner_name)
        : AtlasManager.Instance.GetSprite(row.atlas_name, row.icon_name);
}
