using GachaRewardData = Quellmoor.Game.GachaRewardTable.GachaRewardData;

namespace Quellmoor.Game;

/// <summary>
/// Who and what comes when a player calls, and how likely. Some heroes hear calls of higher levels only, but pieces of those whom he has
/// come at once.
/// </summary>
public static class SummonRates
{
    public static List<GachaRewardData> Of(IAccount account, GACHA_GROUP_TYPE type, GachaTable.GachaData button)
    {
        var tables = account.Tables;
        var rates = Published(tables, button);
        var lastLevel = tables.GachaGroupTableData.FindGroupData(type) is [.., var last] ? tables.GachaTableData.FindData(last.gacha_1) : null;
        foreach (var later in Published(tables, lastLevel))
        {
            if (later.reward.RewardType == REWARD_TYPE.HERO && account.FindBag(BAG_TYPE.HERO, later.reward.Index) is not null
                && !rates.Exists(rate => rate.reward.Index == later.reward.Index))
                Join(rates, tables, later);
        }
        return rates;
    }

    /// <summary>
    /// Adds a hero to those who can come: the others of his grade share what they have with him; only the guest of a banner keeps all of hers.
    /// </summary>
    private static void Join(List<GachaRewardData> rates, TableManager tables, GachaRewardData hero)
    {
        var grade = rates.FindAll(rate => rate.reward.RewardType == REWARD_TYPE.HERO && GradeOf(rate) == GradeOf(hero));
        if (grade.Count == 0)
            return;
        var common = grade.Min(static rate => rate.ratio);
        var sharers = grade.FindAll(rate => rate.ratio <= common + 1);
        var whole = sharers.Sum(static rate => rate.ratio);
        rates.RemoveAll(sharers.Contains);
        sharers.Add(hero);
        rates.AddRange(sharers.Select((rate, i) => new GachaRewardData
        {
            idx = rate.idx,
            group_idx = rate.group_idx,
            reward = rate.reward,
            ratio = whole / sharers.Count + (i < whole % sharers.Count ? 1 : 0),
        }));

        int? GradeOf(GachaRewardData rate) => tables.HeroTableData.FindData(rate.reward.Index)?.grade;
    }

    private static List<GachaRewardData> Published(TableManager tables, GachaTable.GachaData? button) =>
        [.. tables.GachaRewardTableData.FindGroupData(button?.reward_group_idx ?? 0) ?? []];
}
