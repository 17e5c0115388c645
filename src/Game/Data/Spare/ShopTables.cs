/*
 * Declares the rows for the shop, daily purchases and the piggy bank, each found by one int key.
 * That key is an idx, a player level or a step number, depending on the table.
 */
namespace Quellmoor.Game;

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class ShopTable : KeyedTable<int, ShopTable.ShopData>
{
    public sealed class ShopData
    {
        public int idx;
        public SHOP_TYPE type;
        public int start_day_count;
        /// <summary>
        /// A single int, unlike the Reward lists used for rewards in other tables.
        /// </summary>
        public int reward;
    }

    protected override int KeyOf(ShopData row) => row.idx;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class DailyShopTable : KeyedTable<int, DailyShopTable.DailyShopData>
{
    public sealed class DailyShopData
    {
        public int player_level;
    }

    /// <summary>
    /// The player level is both the key and the sole column, so a row says only that the level is
    /// present.
    /// </summary>
    protected override int KeyOf(DailyShopData row) => row.player_level;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class DailyPurchaseRewardTable : KeyedTable<int, DailyPurchaseRewardTable.DailyPurchaseRewardData>
{
    public sealed class DailyPurchaseRewardData
    {
        public int step_idx;
        public int require_purchase_days;
        public List<Reward> reward_list;
    }

    protected override int KeyOf(DailyPurchaseRewardData row) => row.step_idx;
}

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class PiggyBankTable : KeyedTable<int, PiggyBankTable.PiggyBankData>
{
    public sealed class PiggyBankData
    {
        public int step_idx;
        public int min_point;
        public int max_point;
        /// <summary>
        /// One Reward for a single point, so a total has to be worked out from the number of
        /// points.
        /// </summary>
        public Reward reward_per_point;
        public int purchasable_hours;
    }

    protected override int KeyOf(PiggyBankData row) => row.step_idx;
}
