namespace Quellmoor.Game;

/// <summary>The draw of a costume event: each prize is won once. Windows and server count its chances alike.</summary>
public static class CostumeLots
{
    /// <summary>The last one that is on; none between events.</summary>
    public static CostumeGachaTable.CostumeGachaData? FindEvent(TableManager tables, DateTime now) => tables.CostumeGachaTableData.Infos.FindLast(row =>
        TableUtil.ParsingDateToDateTime(row.start_date) <= now && now <= TableUtil.ParsingDateToDateTime(row.end_date));

    public static bool IsWon(CostumeGachaRewardTable.CostumeGachaRewardData prize, int won) => (won & 1 << prize.reward_step_bit) != 0;

    /// <summary>
    /// What can still be won, in a million. The chances of what is gone fall to the prize with the highest priority; when none has one, the
    /// others share them.
    /// </summary>
    /// <param name="won">A bit for each prize.</param>
    public static List<(CostumeGachaRewardTable.CostumeGachaRewardData Prize, int Ratio)> FindOpen(TableManager tables, int gachaIdx, int won)
    {
        const int Whole = 1_000_000;
        var prizes = tables.CostumeGachaRewardTableData.FindGroupData(gachaIdx) ?? [];
        var open = prizes.FindAll(prize => !IsWon(prize, won));
        var sum = open.Sum(static prize => prize.ratio);
        var heir = open.Where(static prize => prize.priority > 0).MaxBy(static prize => prize.priority);
        return open.ConvertAll(prize => (prize, RatioOf(prize)));

        int RatioOf(CostumeGachaRewardTable.CostumeGachaRewardData prize) =>
            heir is null ? (int)((long)prize.ratio * Whole / sum) : prize == heir ? prize.ratio + Whole - sum : prize.ratio;
    }
}
