/*
 * Sells products for gathered currencies and runs a daily shop whose goods are drawn at random for
 * each player. The first counts what was bought in Stock, by the limit type of the product; the
 * second keeps its slots, discounts and sold marks in the player's dailyShop. GetDailyShop is what
 * draws new goods, when they are due or when the player pays for it, and BuyDailyShopProduct sells
 * from what was last drawn. Both purchases take the payment before they record the sale and add
 * the goods.
 */
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>The shops for gathered currencies, and the six offers of the day.</summary>
internal sealed class ShopRules(GameServer server)
{
    /// <summary>Full price, a fifth less, half.</summary>
    private static readonly int[] pricesOfHundred = [70, 20, 10];

    private readonly Stock stock = new(server, "shop");

    public IEnumerable<(string, PlayerRule)> All() =>
    [
        ("getSoldCount", GetSoldCount),
        ("buyShopProductByCount", BuyShopProduct),
        ("getDailyShop", GetDailyShop),
        ("buyDailyShopProduct", BuyDailyShopProduct),
    ];

    /// <summary>Empties the shop of the day: whoever looks in next finds other goods.</summary>
    public static void Empty(ServerPlayer player)
    {
        // Only the date is cleared; the old goods stay in their slots until GetDailyShop fills
        // them anew. The cleared date also makes it count paid refreshes from 0 again.
        player.Data.dailyShop.last_update_date = default;
        player.Change(nameof(player.Data.dailyShop));
    }

    /// <summary>
    /// A product that is no longer in the table is counted as one sold ONCE.
    /// </summary>
    private NetAnswer GetSoldCount(ServerPlayer player, JsonObject ask) => new NetGetSoldCount
    {
        resultCode = (int)RESULT_CODE.OK,
        soldCountList = stock.GetCounts(player, idx => player.Tables.ShopProductTableData.FindData(idx)?.stock_limit_type ?? TIME_TYPE.ONCE),
    };

    private NetAnswer BuyShopProduct(ServerPlayer player, JsonObject ask)
    {
        var idx = ask.Int("shopProductIdx");
        var costIndex = ask.Int("costIndex");
        var count = ask.Int("buyCount");
        if (player.Tables.ShopProductTableData.FindData(idx) is not { disable: 0 } row || !row.cost_list.IsValid(costIndex) || count < 1)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        if (!SeasonEvents.IsForSale(player.Tables, row, player.Now))
            return Refusal.Because(RESULT_CODE.ERR_NOT_ON_SCHEDULE);
        var isLimited = row.stock_limit_type != TIME_TYPE.ALWAYS;
        // A limited product allows what is left: with a stock of 5 and 3 bought, a count of 2
        // passes and 3 is refused. An unlimited one is sold singly.
        if (count > (isLimited ? row.stock - stock.GetCount(player, idx, row.stock_limit_type) : 1))
            return Refusal.Because(RESULT_CODE.ERR_NOT_ENOUGH);
        var ledger = new Ledger(player);
        var cost = row.cost_list[costIndex];
        cost.Multiply(count);
        // Stock and rewards come after this, so a refused payment uses up none of the limit.
        if (!ledger.TryPay(cost))
            return Refusal.Because(RESULT_CODE.ERR_CAN_NOT_PAY_COST);
        if (isLimited)
            stock.Add(player, idx, row.stock_limit_type, count);
        ledger.Add(row.reward_list, count);
        var answer = ledger.Answer<NetBuyShopProductByCount>();
        answer.shopProductIdx = idx;
        answer.buyCount = count;
        return answer;
    }

    private static NetAnswer GetDailyShop(ServerPlayer player, JsonObject ask)
    {
        var ledger = new Ledger(player);
        var shop = player.Data.dailyShop;
        // Has to happen before the price is looked up, since refresh_count is the key to it.
        if (shop.last_update_date.Date < player.Now.Date)
            shop.refresh_count = 0;
        var isForced = ask.Int("forceRefresh") == 1;
        if (isForced)
        {
            // The price depends on how many refreshes were paid for today, starting with row 0.
            // When the table has no further row, the limit of the day is reached.
            if (player.Tables.DailyShopRefreshCostTableData.FindData(shop.refresh_count) is not { } row)
                return Refusal.Because(RESULT_CODE.ERR_FULL);
            if (!ledger.TryPay(row.cost_list ?? []))
                return Refusal.Because(RESULT_CODE.ERR_CAN_NOT_PAY_COST);
            shop.refresh_count++;
        }
        if (isForced || player.Now >= DailyShop.GetNextUpdate(shop.last_update_date))
            Fill(player, shop);
        // Marked even when nothing was drawn, because the refresh count may have been set back
        // above.
        player.Change(nameof(player.Data.dailyShop));
        var answer = ledger.Answer<NetGetDailyShop>();
        answer.dailyShop = shop;
        return answer;
    }

    /// <summary>Draws the goods of the day, each slot by itself: the same may come twice.</summary>
    private static void Fill(ServerPlayer player, NetDailyShopData shop)
    {
        shop.pid = player.Pid;
        shop.last_update_date = player.Now;
        for (var slot = 0; slot < DailyShop.Slots; slot++)
        {
            var row = player.Tables.DailyShopProductGroupTableData.Infos.Draw(static row => row.ratio);
            // These slot accessors can be assigned to, so this writes into the shop itself. If no
            // row is drawn, the slot gets product 0.
            shop.ProductIdx(slot) = row?.idx ?? 0;
            shop.Sold(slot) = 0;
            var draw = Random.Shared.Next(pricesOfHundred.Sum());
            // Finds the share the draw falls into and stores its index, not a percentage. A draw
            // of 85 goes to 15, then to -5, which gives 1; the purchase uses that index to pick
            // from cost_list, so the order of both must match.
            shop.Discount(slot) = Array.FindIndex(pricesOfHundred, share => (draw -= share) < 0);
        }
    }

    private static NetAnswer BuyDailyShopProduct(ServerPlayer player, JsonObject ask)
    {
        var shop = player.Data.dailyShop;
        var slot = ask.Int("dailyShopSlot");
        // The slot is checked before it is used as an index. The client also names the product it
        // saw, so a purchase does not hit other goods drawn in the meantime.
        if (slot is < 0 or >= DailyShop.Slots || shop.ProductIdx(slot) != ask.Int("dailyShopProductIdx")
            || player.Tables.DailyShopProductListTableData.FindData(shop.ProductIdx(slot)) is not { } row)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        if (shop.Sold(slot) > 0)
            return Refusal.Because(RESULT_CODE.ERR_NOT_ENOUGH);
        var ledger = new Ledger(player);
        if (!ledger.TryPay(row.cost_list[shop.Discount(slot)]))
            return Refusal.Because(RESULT_CODE.ERR_CAN_NOT_PAY_COST);
        shop.Sold(slot) = 1;
        player.Change(nameof(player.Data.dailyShop));
        ledger.Add(row.reward_list);
        var answer = ledger.Answer<NetBuyDailyShopProduct>();
        answer.dailyShop = shop;
        return answer;
    }
}
