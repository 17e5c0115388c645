/*
 * Raises one tea by a level if chance allows: the request is checked, the cost is paid, and only
 * then is the outcome drawn.
 */
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Teas, brewed one level at a time.</summary>
internal static class PotionRules
{
    public static IEnumerable<(string, PlayerRule)> All() => [("enhancePotion", Brew)];

    /// <summary>Brews a tea. The herbs go into the kettle whatever comes out of it.</summary>
    private static NetAnswer Brew(ServerPlayer player, JsonObject ask)
    {
        var idx = ask.Int("potionIdx");
        var target = ask.Int("targetLevel");
        // The target must be exactly one above the present level, so repeating a request that
        // succeeded is refused. A tea with a parent also needs that parent at the unlock level.
        if (player.Tables.PotionTableData.FindData(idx) is not { } potion || target != player.GetMastery(MASTERY_TYPE.POTION, idx) + 1
            || target > potion.max_level || player.Tables.PotionEnhanceTableData.FindData(target) is not { } chance
            || potion.parent_idx > 0 && player.GetMastery(MASTERY_TYPE.POTION, potion.parent_idx) < GameUtil.POTION_MEDIUM_UNLOCK_LEVEL)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var ledger = new Ledger(player);
        if (!ledger.TryPay(potion.cost_list[0]))
            return Refusal.Because(RESULT_CODE.ERR_NOT_ENOUGH);
        // Next gives 0 up to Ratio - 1, so a success_ratio of 0 never succeeds and one equal to
        // Ratio always does.
        var hasSucceeded = Random.Shared.Next(GameUtil.Ratio) < chance.success_ratio;
        if (hasSucceeded)
            ledger.SetMastery(MASTERY_TYPE.POTION, idx, target);
        var answer = ledger.Answer<NetEnhancePotion>();
        answer.success = hasSucceeded ? 1 : 0;
        return answer;
    }
}
