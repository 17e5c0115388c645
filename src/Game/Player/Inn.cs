namespace Quellmoor.Game;

/// <summary>What a floor of the inn has gathered; client and server count alike.</summary>
public static class Inn
{
    /// <summary>Counts whole rounds since somebody last collected. The floor's seed decides whether a part of a bonus round counts.</summary>
    public static bool GetCanReceiveReward(TableManager tables, NetOrderBaseData floor, DateTime now, out int productionCount, out int bonusCount)
    {
        productionCount = bonusCount = 0;
        if (tables.OrderBaseTableData.FindData(floor.order_base_idx) is not { reward_interval: > 0 } row
            || tables.OrderBaseProductionTableData.FindData(floor.order_base_idx, floor.level) is not { } production)
            return false;
        productionCount = (int)Math.Min((now - floor.last_reward_date).TotalMinutes, row.max_time) / row.reward_interval;
        if (productionCount < 1)
            return false;
        if (production.bonus_ratio <= 0)
            return true;
        var (rounds, part) = Math.DivRem(production.bonus_ratio * productionCount, GameUtil.Ratio);
        var roll = tables.RatioDestinyTableData.FindData((int)(((long)floor.seed + rounds) % GameUtil.Ratio) + 1);
        bonusCount = roll?.value < part ? rounds + 1 : rounds;
        return true;
    }

    /// <summary>Whether the floor is full: it gathers no more until somebody collects.</summary>
    public static bool IsFull(TableManager tables, NetOrderBaseData floor, DateTime now) =>
        tables.OrderBaseTableData.FindData(floor.order_base_idx) is { } row && (now - floor.last_reward_date).TotalMinutes >= row.max_time;

    /// <summary>What the next level costs.</summary>
    public static Cost? FindCost(TableManager tables, int floor, int level)
    {
        if (tables.OrderBaseTableData.FindData(floor) is not { } row || tables.OrderBaseEnhanceCostTableData.FindData(level)?.cost is not { } cost)
            return null;
        cost.Multiply(row.enhance_cost_weight);
        return cost;
    }
}
