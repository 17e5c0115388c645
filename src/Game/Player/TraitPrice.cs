namespace Quellmoor.Game;

/// <summary>What rolling traits anew costs, for windows and server alike.</summary>
public static class TraitPrice
{
    /// <summary>Each locked slot makes it dearer, as long as it is paid in the same currency. None when there is no such price.</summary>
    /// <param name="option">Which of the prices is paid.</param>
    /// <param name="lockedSlots">The first is 0.</param>
    public static Cost? Find(TableManager tables, TRAIT_TYPE type, int option, IEnumerable<int> lockedSlots)
    {
        if (tables.TraitRerollCostTableData.FindData(type)?.base_reroll_cost is not { } prices || !prices.IsValid(option))
            return null;
        var price = prices[option];
        foreach (var slot in lockedSlots)
        {
            if (tables.TraitSlotTableData.FindData(type, slot + 1)?.lock_reroll_cost is { } locks && locks.IsValid(option)
                && locks[option].RewardType == price.RewardType)
                price.Add(locks[option]);
        }
        return price;
    }
}
