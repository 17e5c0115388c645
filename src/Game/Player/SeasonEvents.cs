namespace Quellmoor.Game;

/// <summary>Festivals: which are on, and when they end.</summary>
public static class SeasonEvents
{
    /// <summary>Some last only as long as one of their packages is for sale.</summary>
    public static IEnumerable<EventTable.EventData> FindOpen() => TableManager.Instance.EventTableData.Infos.Where(static row =>
        IsOn(row, DateUtil.GetUTCNow()) && (row.purchase_list.Contains(0) || FindOffer(row) != 0));

    /// <summary>The first of its packages that can be had now, or 0.</summary>
    public static int FindOffer(EventTable.EventData row) =>
        row.purchase_list.Find(static idx => PurchaseManager.Instance.FindPurchaseData(idx) is { IsPurchasable: true });

    public static bool IsOn(EventTable.EventData row, DateTime now) => TableUtil.ParsingDateToDateTime(row.start_date) <= now && now <= GetEnd(row);

    public static DateTime GetEnd(EventTable.EventData row) => TableUtil.ParsingDateToDateTime(row.end_date);

    /// <summary>Only a festival without a dungeon has quests.</summary>
    public static bool HasQuests(EventTable.EventData row) => row.dungeon_idx == 0;

    /// <summary>It has neither: it leads to its packages in the shop.</summary>
    public static bool IsOffer(EventTable.EventData row) => row.dungeon_idx == 0 && !row.purchase_list.Contains(0);

    public static bool HasReward(EventTable.EventData row) => HasQuests(row)
        ? !IsOffer(row) && QuestManager.Instance.IsAchieveAnyEvent()
        : TableManager.Instance.DungeonGroupTableData.FindData(row.dungeon_idx) is { } dungeon
            && UserManager.Instance.IsRewardRemain(REWARD_TYPE.TOKEN, dungeon.token_idx);
}
