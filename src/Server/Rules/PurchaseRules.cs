/*
 * Redeems receipts for shop packages and looks after timed offers, purchase counts and the first
 * purchase reward. Redeem finds the package through FindPackage, notes the receipt in the store,
 * counts the purchase in stock, mails the goods and then applies passes and flags directly.
 * AddPurchaseChance opens an offer under the same idx as its package, so Redeem can remove it
 * after the sale. Redeem also sets canReceiveFirstPurchaseReward, without which
 * GetFirstPurchaseReward refuses.
 */
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Packages. Each receipt brings its goods once, by mail; what else a package does begins at once.</summary>
internal sealed class PurchaseRules(GameServer server, MailRules mails)
{
    private const string ReceiptNote = "receipts";

    private readonly Stock stock = StockOf(server);

    public IEnumerable<(string, PlayerRule)> All() =>
    [
        ("inAppPurchase", Redeem),
        ("checkReciept", CheckReceipt),
        ("getPurchasedCount", GetPurchasedCount),
        ("addPurchaseChance", AddPurchaseChance),
        ("getPurchaseEvent", static (_, _) => Refusal.Because(RESULT_CODE.ERR_NOT_EXIST)),
        ("getFirstPurchaseReward", GetFirstPurchaseReward),
    ];

    /// <summary>How often the package with these goods was bought in its running period.</summary>
    public static long GetPurchases(GameServer server, ServerPlayer player, int purchaseRewardIdx) =>
        player.Tables.PurchaseShopTableData.Infos.Where(row => row.purchase_reward_idx == purchaseRewardIdx)
            .Sum(row => StockOf(server).GetCount(player, row.idx, row.stock_limit_type));

    /// <summary>
    /// The name ties the counts together: the static GetPurchases makes its own Stock and finds the
    /// same purchases only because both use this one.
    /// </summary>
    private static Stock StockOf(GameServer server) => new(server, "packages");

    /// <summary>Sends what was bought. It is paid for: the end of a sale or of an offer no longer counts.</summary>
    private NetAnswer Redeem(ServerPlayer player, JsonObject ask)
    {
        if (FindPackage(player, ask) is not { } row)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var ledger = new Ledger(player);
        var receipt = ask.Text("reciept");
        var redeemed = server.Store.ReadNote<List<string>>(ReceiptNote, player.Pid) ?? [];
        // A receipt seen before gets a normal answer but no goods. This comes ahead of the stock
        // test, so repeating the receipt that used up the stock is not refused.
        if (redeemed.Contains(receipt))
            return ledger.Answer<NetInAppPurchase>();
        if (row.stock_limit_type != TIME_TYPE.ALWAYS && stock.GetCount(player, row.idx, row.stock_limit_type) >= row.stock)
            return Refusal.Because(RESULT_CODE.ERR_NOT_ENOUGH);
        // Noted before anything is handed out, so that a repeat after a failure further on does
        // not bring the goods twice.
        redeemed.Add(receipt);
        server.Store.WriteNote(ReceiptNote, player.Pid, redeemed);
        stock.Add(player, row.idx, row.stock_limit_type, 1);
        mails.SendPurchase(player, row.purchase_reward_idx);
        if (player.Tables.PurchaseRewardTableData.FindData(row.purchase_reward_idx) is { } contents)
        {
            // Open adds the pass if the player has none; steps already claimed on an existing one
            // stay.
            if (contents.battle_pass_idx != 0)
                PassRules.Open(player, contents.battle_pass_idx).paid = 1;
            if (contents.advertise_pass != 0)
                ledger.Set(PLAYER_PROPERTY_TYPE.advertise_pass, 1);
        }
        player.Data.purchaseChanceList.RemoveAll(chance => chance.attr_idx == row.idx);
        player.Data.canReceiveFirstPurchaseReward = 1;
        player.Change(nameof(player.Data.purchaseChanceList), nameof(player.Data.canReceiveFirstPurchaseReward));
        return ledger.Answer<NetInAppPurchase>();
    }

    /// <summary>
    /// Unlike Redeem, this reports a used receipt as ERR_DUPLICATE, and it changes nothing.
    /// </summary>
    private NetAnswer CheckReceipt(ServerPlayer player, JsonObject ask) => FindPackage(player, ask) is null
        ? Refusal.Because(RESULT_CODE.ERR_NOT_EXIST)
        : server.Store.ReadNote<List<string>>(ReceiptNote, player.Pid)?.Contains(ask.Text("reciept")) == true
            ? Refusal.Because(RESULT_CODE.ERR_DUPLICATE)
            : new NetCheckReciept { resultCode = (int)RESULT_CODE.OK };

    private NetAnswer GetPurchasedCount(ServerPlayer player, JsonObject ask) => new NetGetPurchasedCount
    {
        resultCode = (int)RESULT_CODE.OK,
        purchaseCountList = stock.GetCounts(player, idx => player.Tables.PurchaseShopTableData.FindData(idx)?.stock_limit_type ?? TIME_TYPE.ONCE),
    };

    /// <summary>Begins an offer. How long it lasts stands in the table, whatever the client asks for.</summary>
    private NetAnswer AddPurchaseChance(ServerPlayer player, JsonObject ask)
    {
        var idx = ask.Int("chanceIdx");
        var chances = player.Data.purchaseChanceList;
        if (player.Tables.PurchaseChanceTableData.FindData(idx) is not { } row || player.Tables.PurchaseShopTableData.FindData(idx) is not { } package)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        // The switch binds tighter than ||, so IsForDevelopers skips all conditions. The last case
        // wants a hero of at least chance_rank; with no such hero the comparison with null is
        // false.
        var isReached = server.IsForDevelopers || row.chance_type switch
        {
            PURCHASE_CHANCE_TYPE.CLEAR_STAGE => QuestRules.IsStageCleared(player, row.chance_param),
            PURCHASE_CHANCE_TYPE.ACQUIRE_HERO => player.FindBag(BAG_TYPE.HERO, row.chance_param) is not null,
            _ => player.FindBag(BAG_TYPE.HERO, row.chance_param)?.rank >= row.chance_rank,
        };
        // Expired offers go first, or the Exists test below would keep an offer from being made
        // again.
        chances.RemoveAll(chance => chance.expire_date <= player.Now);
        if (!isReached || chances.Exists(chance => chance.attr_idx == idx) || stock.GetCount(player, idx, package.stock_limit_type) >= package.stock)
            return Refusal.Because(RESULT_CODE.ERR_DENY);
        // Serials are one above the highest present: 2 and 5 give 6, and an empty list gives 1.
        var offered = new NetPurchaseChanceData
        {
            serial_code = chances.Select(static chance => chance.serial_code).DefaultIfEmpty().Max() + 1,
            pid = player.Pid,
            attr_idx = idx,
            reg_date = player.Now,
            expire_date = player.Now.AddHours(row.duration_hour),
        };
        chances.Add(offered);
        player.Change(nameof(player.Data.purchaseChanceList));
        return new NetAddPurchaseChance { resultCode = (int)RESULT_CODE.OK, purchaseChanceInfo = offered };
    }

    private static NetAnswer GetFirstPurchaseReward(ServerPlayer player, JsonObject ask)
    {
        if (player.Data.canReceiveFirstPurchaseReward != 1 || player.Player.first_purchase_rewarded != 0
            || player.Tables.FirstPurchaseRewardTableData.Infos is not [var row, ..])
            return Refusal.Because(RESULT_CODE.ERR_ALREADY_RECEIVED_REWARD);
        // Set before the reward is booked; it blocks a second claim even though later purchases
        // set canReceiveFirstPurchaseReward again.
        player.Player.first_purchase_rewarded = 1;
        // nameof yields the text player here, which is also the name of the record in Data, so
        // renaming the parameter would change what is reported.
        player.Change(nameof(player));
        var ledger = new Ledger(player);
        ledger.Add(row.reward_list);
        return ledger.Answer<NetGetFirstPurchaseReward>();
    }

    /// <summary>The package that was bought; none unless the receipt is one for it.</summary>
    private static PurchaseShopTable.PurchaseShopData? FindPackage(ServerPlayer player, JsonObject ask) =>
        player.Tables.PurchaseShopTableData.FindData(ask.Int("attr_idx")) is { product_id.Length: > 0 } row
        && PurchaseReceipt.IsOf(ask.Text("reciept"), row.product_id) ? row : null;
}
