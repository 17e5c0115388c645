/*
 * Defines what the shops sell and at what price, as rows for the token shops, the purchase shop
 * and the daily shop. Token shop products are keyed by idx and also grouped by shop, so one shop's
 * goods can be taken together; the other tables have a plain key. A purchase shop row holds the
 * sales side of a product, and its purchase_reward_idx points to the contents, which are kept in
 * rows of their own. The enums give the kinds, stores and limits that those rows name.
 */
namespace Quellmoor.Game;

/// <summary>The shops.</summary>
public enum SHOP_TYPE
{
    NONE, MILEAGE, MILEAGE2, GUILD, ARENA, TYPE5, TYPE6, TYPE7, TYPE8, MAX,
}

/// <summary>Where a product is sold.</summary>
public enum MARKET_CONTRY_TYPE
{
    /// <summary>
    /// There is no NONE here: an unfilled field reads as LOCAL, the value 0.
    /// </summary>
    LOCAL, GLOBAL, BOTH, MAX,
}

/// <summary>The stores.</summary>
public enum APP_STORE_TYPE
{
    /// <summary>
    /// The numbers are fixed and have gaps: counting from STEAM at 10 makes TAOBAO 19, then
    /// KAIENTECH restarts at 23, so GALAXY is 26. NONE follows UNKNOWN and is 100, not 0, so a
    /// field that was never filled equals no named store and a test against NONE does not catch it.
    /// </summary>
    STEAM = 10, APPSTORE, GOOGLEPLAY, TSTORE, OLLEH, OZ, SAMSUNG, APPFREE, NSTORE, TAOBAO, KAIENTECH = 23, KAKAOSTORE, ONESTORE,
    GALAXY, UNKNOWN = 99, NONE,
}

/// <summary>What limits a sale.</summary>
public enum SELL_LIMIT_TYPE
{
    NONE, END_DATE, REG_DATE,
}

/// <summary>Kinds of purchases.</summary>
public enum PURCHASE_TYPE
{
    /// <summary>
    /// NULL_00, NULL_01 and NOT_USED occupy 5, 7 and 9. Removing them would renumber the kinds
    /// behind them; BATTLE_PASS, for example, is 8 only because both NULL entries come before it.
    /// </summary>
    DIAMOND, DAILY_PACKAGE, WEEKLY_PACKAGE, EVENT_PACKAGE, ALWAYS_PACKAGE, NULL_00, CHANCE_PACKAGE, NULL_01, BATTLE_PASS, NOT_USED,
    SCHEDULE_PACKAGE, MONTHLY_PACKAGE, PIGGY_BANK, MAX,
}

/// <summary>What makes an offer appear.</summary>
public enum PURCHASE_CHANCE_TYPE
{
    /// <summary>
    /// CLEAR_STAGE is 0, so a missing value cannot be told from a stage offer.
    /// </summary>
    CLEAR_STAGE, ACQUIRE_HERO, AWAKE_HERO,
}

/// <summary>Products of the token shops.</summary>
public sealed class ShopProductTable : GroupedTable<SHOP_TYPE, int, ShopProductTable.ShopProductData>
{
    public sealed class ShopProductData
    {
        public int idx;
        public SHOP_TYPE shop_idx;
        /// <summary>
        /// A list, so one product can ask for several currencies at once.
        /// </summary>
        public List<Cost> cost_list;
        public List<Reward> reward_list;
        public TIME_TYPE stock_limit_type;
        public int stock;
        public int order;
        public int disable;
        public SERVER_TYPE target_server;
    }

    protected override int KeyOf(ShopProductData row) => row.idx;

    /// <summary>
    /// Unlike the main quests, the group is not part of the key, so idx has to be unique across all
    /// shops and not just within one.
    /// </summary>
    protected override SHOP_TYPE GroupOf(ShopProductData row) => row.shop_idx;
}

/// <summary>Real-money products and free products of the purchase shop.</summary>
public sealed class PurchaseShopTable : KeyedTable<int, PurchaseShopTable.PurchaseShopData>
{
    public sealed class PurchaseShopData
    {
        public int idx;
        public MARKET_CONTRY_TYPE contry_type;
        public APP_STORE_TYPE market_type;
        public int group;
        public int group_order;
        public int limit_level;
        /// <summary>
        /// The same product has its own id per store, so a purchase has to be matched against the
        /// field that belongs to the store it came from.
        /// </summary>
        public string product_id;
        public string ios_product_id;
        public string one_product_id;
        public string gal_product_id;
        /// <summary>
        /// Keeps the contents out of this row, so several products with different prices or stores
        /// can name the same reward row.
        /// </summary>
        public int purchase_reward_idx;
        public FREE_REWARD_TYPE free_reward_type;
        /// <summary>
        /// The columns for sale dates and for the registration limit exist in each row whatever
        /// this says, so check it before reading them.
        /// </summary>
        public SELL_LIMIT_TYPE sell_limit_type;
        public string sell_start_date;
        public string sell_end_date;
        public int reg_date_limit;
        public TIME_TYPE stock_limit_type;
        public int stock;
        public int mailbox_message;
        /// <summary>
        /// Prices are whole numbers, one column per market, with a second set for iOS below. A new
        /// market therefore needs a column in both sets and a case wherever a price is chosen.
        /// </summary>
        public int price_us;
        public int price_kr;
        public int price_jp;
        public int price_ch;
        public int price_tw;
        public int price_id;
        public int price_vn;
        public int price_ph;
        public int ios_price_us;
        public int ios_price_kr;
        public int ios_price_jp;
        public int ios_price_ch;
        public int ios_price_tw;
        public int ios_price_id;
        public int ios_price_vn;
        public int ios_price_ph;
        public int sale_state;
        public int profit;
        public int icon_type;
        public PURCHASE_TYPE purchase_type;
        public int piggy_bank_step;
        public int purchase_order;
        public SPRITE_ATLAS_TYPE atlas_name;
        public string icon_name;
        public int name_idx;
        public string name;
        public int description_idx;
        public string description;
        public SPRITE_ATLAS_TYPE sale_atlas_name;
        public string sale_icon_name;
    }

    protected override int KeyOf(PurchaseShopData row) => row.idx;
}

/// <summary>Contents and effects of a real-money product.</summary>
public sealed class PurchaseRewardTable : KeyedTable<int, PurchaseRewardTable.PurchaseRewardData>
{
    public sealed class PurchaseRewardData
    {
        public int idx;
        public List<Reward> reward_list;
        public List<Reward> pre_reward_list;
        /// <summary>
        /// The numbers from here to event_point are effects that come on top of the reward lists,
        /// so granting only the lists would leave out part of what was bought.
        /// </summary>
        public int battle_pass_idx;
        public int advertise_pass;
        public int auto_goblin;
        public int offline_reward;
        public int event_point;
        public List<Reward> dummy_rewards;
    }

    protected override int KeyOf(PurchaseRewardData row) => row.idx;
}

/// <summary>Banner presentation of a product group.</summary>
public sealed class PurchaseBannerTable : KeyedTable<int, PurchaseBannerTable.PurchaseBannerData>
{
    public sealed class PurchaseBannerData
    {
        public int group_idx;
        public int description_idx;
        public SPRITE_ATLAS_TYPE banner_atlas;
        public string banner_name;
        public YES_NO_TYPE show_effect;
    }

    /// <summary>
    /// Keyed by the product group rather than by an idx of its own, so the products of a group
    /// share one banner row.
    /// </summary>
    protected override int KeyOf(PurchaseBannerData row) => row.group_idx;
}

/// <summary>Time-limited chance offers opened by game events.</summary>
public sealed class PurchaseChanceTable : KeyedTable<int, PurchaseChanceTable.PurchaseChanceData>
{
    public sealed class PurchaseChanceData
    {
        public int idx;
        public PURCHASE_CHANCE_TYPE chance_type;
        /// <summary>
        /// What this number refers to depends on chance_type, so the two have to be read together.
        /// </summary>
        public int chance_param;
        public int chance_rank;
        public int duration_hour;
    }

    protected override int KeyOf(PurchaseChanceData row) => row.idx;
}

/// <summary>The reward for the first real-money purchase.</summary>
public sealed class FirstPurchaseRewardTable : KeyedTable<int, FirstPurchaseRewardTable.FirstPurchaseRewardData>
{
    public sealed class FirstPurchaseRewardData
    {
        public int idx;
        public List<Reward> reward_list;
    }

    protected override int KeyOf(FirstPurchaseRewardData row) => row.idx;
}

/// <summary>Products the daily shop can put in its slots.</summary>
public sealed class DailyShopProductListTable : KeyedTable<int, DailyShopProductListTable.DailyShopProductListData>
{
    public sealed class DailyShopProductListData
    {
        public int idx;
        public List<Cost> cost_list;
        public List<Reward> reward_list;
    }

    /// <summary>
    /// The idx is that of a product, not of a slot; which product fills which slot is not recorded
    /// in the row.
    /// </summary>
    protected override int KeyOf(DailyShopProductListData row) => row.idx;
}

/// <summary>Published rates of the daily shop.</summary>
public sealed class DailyShopProductGroupTable : KeyedTable<int, DailyShopProductGroupTable.DailyShopProductGroupData>
{
    public sealed class DailyShopProductGroupData
    {
        public int idx;
        /// <summary>
        /// A single rate says little without the scale it is measured against, which the row does
        /// not carry; compare it only with the other rows' ratios.
        /// </summary>
        public int ratio;
    }

    protected override int KeyOf(DailyShopProductGroupData row) => row.idx;
}

/// <summary>Price of refreshing the daily shop.</summary>
public sealed class DailyShopRefreshCostTable : KeyedTable<int, DailyShopRefreshCostTable.DailyShopRefreshCostData>
{
    public sealed class DailyShopRefreshCostData
    {
        public int idx;
        public List<Cost> cost_list;
    }

    /// <summary>
    /// Prices are told apart by idx, so a refresh can cost something different from the one before
    /// it.
    /// </summary>
    protected override int KeyOf(DailyShopRefreshCostData row) => row.idx;
}
