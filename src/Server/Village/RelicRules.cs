/*
 * Raises relics with pieces of their own kind and exchanges what finished ones have left. MostOf
 * draws the line between the two: Enhance and EnhanceAll go up to it, and Refund takes only relics
 * that have reached it. Each request uses one Ledger, which takes the price before the growth or
 * the reward is entered and then builds the answer.
 */
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Relics grow by pieces of themselves. What a finished one does not need becomes something else.</summary>
internal static class RelicRules
{
    public static IEnumerable<(string, PlayerRule)> All() =>
    [
        ("enhanceRelic", Enhance),
        ("enhanceRelicAll", EnhanceAll),
        ("refundRelic", static (player, ask) => Refund<NetRefundRelic>(player, player.Data.relicList.Where(relic => relic.attr_idx == ask.Int("relicIdx")))),
        ("refundRelicAll", static (player, _) => Refund<NetRefundRelicAll>(player, player.Data.relicList)),
    ];

    private static NetAnswer Enhance(ServerPlayer player, JsonObject ask)
    {
        var idx = ask.Int("relicIdx");
        var target = ask.Int("targetLevel");
        if (player.FindBag(BAG_TYPE.RELIC, idx) is not { } relic || target <= relic.level || target > MostOf(player, relic))
            return Refusal.Because(RESULT_CODE.ERR_OVER_MAX_LEVEL_RELIC);
        var ledger = new Ledger(player);
        // The price of a step stands at the level it leads to: from 2 to 5, levels 3, 4 and 5 are
        // paid.
        if (!ledger.TryPay([.. Enumerable.Range(relic.level + 1, target - relic.level).Select(level => PriceOf(player, relic, level))]))
            return Refusal.Because(RESULT_CODE.ERR_NOT_ENOUGH_RELIC_ENHANCE_COST);
        ledger.SetGrowth(BAG_TYPE.RELIC, relic, target, relic.rank);
        return ledger.Answer<NetEnhanceRelic>();
    }

    /// <summary>Raises all relics as far as their pieces go. The client announces every one of the answer, so there are only those that rose.</summary>
    private static NetAnswer EnhanceAll(ServerPlayer player, JsonObject ask)
    {
        var ledger = new Ledger(player);
        foreach (var relic in player.Data.relicList)
        {
            // The limit is tested before TryPay, so nothing is taken from a finished relic. A
            // price that can't be paid ends the loop for this relic only; the next one has pieces
            // of its own.
            while (relic.level < MostOf(player, relic) && ledger.TryPay(PriceOf(player, relic, relic.level + 1)))
                ledger.SetGrowth(BAG_TYPE.RELIC, relic, relic.level + 1, relic.rank);
        }
        var answer = ledger.Answer<NetEnhanceRelicAll>();
        return answer.bagList.Count > 0 ? answer : Refusal.Because(RESULT_CODE.ERR_NOT_ENOUGH_RELIC_ENHANCE_COST);
    }

    private static NetAnswer Refund<T>(ServerPlayer player, IEnumerable<NetBagData> relics) where T : NetAnswer, new()
    {
        var ledger = new Ledger(player);
        foreach (var relic in relics.Where(relic => relic.amount > 0 && relic.level >= MostOf(player, relic)))
        {
            // The number is remembered before the payment, so that as many rewards are given as
            // pieces were taken: 7 pieces bring 7 times the refund_reward.
            var pieces = relic.amount;
            ledger.TryPay(new Cost(REWARD_TYPE.RELIC, relic.attr_idx, amount: pieces));
            ledger.Add([player.Tables.RelicTableData.FindData(relic.attr_idx)!.refund_reward], pieces);
        }
        return ledger.Rewards.Count > 0 ? ledger.Answer<T>() : Refusal.Because(RESULT_CODE.ERR_NOT_ENOUGH);
    }

    /// <summary>
    /// A relic without a row has a limit of 0, so it can't be raised.
    /// </summary>
    private static int MostOf(ServerPlayer player, NetBagData relic) => player.Tables.RelicTableData.FindData(relic.attr_idx)?.max_level ?? 0;

    /// <summary>
    /// The amount depends on the level alone; the relic only decides whose pieces are taken.
    /// </summary>
    private static Cost PriceOf(ServerPlayer player, NetBagData relic, int level) =>
        new(REWARD_TYPE.RELIC, relic.attr_idx, amount: player.Tables.RelicEnhanceCostTableData.FindData(level)!.cost_amount);
}
