namespace Quellmoor.Game;

/// <summary>Festivals, and the market days between them: which are on, when they end, and what is for sale there.</summary>
public static class SeasonEvents
{
    /// <summary>The events that are on. Some last only as long as one of their packages is for sale.</summary>
    public static IEnumerable<EventTable.EventData> FindOpen() => TableManager.Instance.EventTableData.Infos.Where(static row =>
        IsOn(row, DateUtil.GetUTCNow()) && (row.purchase_list.Contains(0) || FindOffer(row) != 0));

    /// <summary>The first of its packages that can be had now, or 0.</summary>
    public static int FindOffer(EventTable.EventData row) =>
        row.purchase_list.Find(static idx => PurchaseManager.Instance.FindPurchaseData(idx) is { IsPurchasable: true });

    /// <summary>Until when a package can be had that nobody else sells; long ago when nobody offers it now.</summary>
    public static DateTime GetOfferEnd(int purchaseIdx) =>
        TableManager.Instance.EventTableData.Infos.Find(row => row.purchase_list.Contains(purchaseIdx) && IsOn(row, DateUtil.GetUTCNow())) is { } row
            ? GetEnd(row)
            : default;

    /// <summary>Until when a banner calls; long ago when it does not. Some guests come with a festival and leave with it.</summary>
    public static DateTime GetCallEnd(TableManager tables, GachaGroupTable.GachaGroupData banner, DateTime now)
    {
        if (!string.IsNullOrEmpty(banner.end_date))
            return TableUtil.ParsingDateToDateTime(banner.start_date) <= now ? TableUtil.ParsingDateToDateTime(banner.end_date) : default;
        return tables.EventTableData.Infos.Find(row => row.gacha_group_type == banner.gacha_group_type && IsOn(row, now)) is { } festival
            ? GetEnd(festival)
            : default;
    }

    public static bool IsOn(EventTable.EventData row, DateTime now) => GetStart(row) <= now && now <= GetEnd(row);

    public static DateTime GetStart(EventTable.EventData row) => TableUtil.ParsingDateToDateTime(row.start_date);

    public static DateTime GetEnd(EventTable.EventData row) => TableUtil.ParsingDateToDateTime(row.end_date);

    /// <summary>Whether the event has quests: only a festival without a dungeon does.</summary>
    public static bool HasQuests(EventTable.EventData row) => row.dungeon_idx == 0 && !IsOffer(row);

    /// <summary>Whether a festival with quests is on. At other times nobody counts them.</summary>
    public static bool AreQuestsOpen(TableManager tables, DateTime now) => tables.EventTableData.Infos.Exists(row => HasQuests(row) && IsOn(row, now));

    /// <summary>Whether the dungeon is open. That of a festival closes with it.</summary>
    public static bool IsDungeonOpen(TableManager tables, DungeonGroupTable.DungeonGroupData dungeon, DateTime now) =>
        dungeon.stage_type != STAGE_CONTENTS_TYPE.EVENT || tables.EventTableData.Infos.Exists(row => row.dungeon_idx == dungeon.idx && IsOn(row, now));

    /// <summary>Whether the event only leads to its packages in the shop: it has neither dungeon nor quests.</summary>
    public static bool IsOffer(EventTable.EventData row) => row.dungeon_idx == 0 && !row.purchase_list.Contains(0);

    public static bool HasReward(EventTable.EventData row) => HasQuests(row)
        ? QuestManager.Instance.IsAchieveAnyEvent()
        : TableManager.Instance.DungeonGroupTableData.FindData(row.dungeon_idx) is { } dungeon
            && UserManager.Instance.IsRewardRemain(REWARD_TYPE.TOKEN, dungeon.token_idx);

    /// <summary>
    /// Whether the product is for sale. The shop of a festival closes with it, and each time other clothes hang there; what no festival sells always is.
    /// </summary>
    public static bool IsForSale(TableManager tables, ShopProductTable.ShopProductData product, DateTime now)
    {
        var festivals = tables.EventTableData.Infos.FindAll(row => row.shop_idx == product.shop_idx);
        if (festivals.Count == 0)
            return true;
        var edition = festivals.FindIndex(row => IsOn(row, now));
        if (edition < 0 || !IsCostume(product))
            return edition >= 0;
        var clothes = tables.ShopProductTableData.Infos.FindAll(other => other.shop_idx == product.shop_idx && IsCostume(other));
        return clothes[edition % clothes.Count] == product;
    }

    private static bool IsCostume(ShopProductTable.ShopProductData product) => product.reward_list is [{ RewardType: REWARD_TYPE.COSTUME }, ..];
}
