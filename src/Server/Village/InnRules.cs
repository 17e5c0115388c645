/*
 * Opens floors of the inn, hands out what they gathered and raises their level. No timer runs: a
 * floor carries the date from which it gathers, and Collect has Inn count the rounds up to the
 * present moment. Unlock and Collect both end in Begin, which sets that date and a new seed.
 * RaiseLevel touches neither, so rounds that are still waiting are paid later by the row of the
 * new level.
 */
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>The floors of the inn. What they gather is counted when somebody looks.</summary>
internal static class InnRules
{
    public static IEnumerable<(string, PlayerRule)> All() =>
    [
        ("orderBaseUnlock", Unlock),
        ("orderBaseReceiveReward", Collect),
        ("orderBaseEnhanceLevel", RaiseLevel),
    ];

    private static NetAnswer Unlock(ServerPlayer player, JsonObject ask)
    {
        var idx = ask.Int("orderBaseIdx");
        // A row with order 0 can't be unlocked by request, nor can a floor that the player has
        // already.
        if (player.Tables.OrderBaseTableData.FindData(idx) is not { order: not 0 } row || Find(player, ask) is not null)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        if (row.lock_stage_idx > 0 && !QuestRules.IsStageCleared(player, row.lock_stage_idx))
            return Refusal.Because(RESULT_CODE.ERR_NO_STAGE_CLEAR_INFO);
        var floor = new NetOrderBaseData { pid = player.Pid, order_base_idx = idx, level = 1 };
        player.Data.orderBaseList.Add(floor);
        return Begin<NetOrderBaseUnlock>(player, new Ledger(player), floor, player.Now);
    }

    private static NetAnswer Collect(ServerPlayer player, JsonObject ask)
    {
        if (Find(player, ask) is not { } floor || !Inn.GetCanReceiveReward(player.Tables, floor, player.Now, out var rounds, out var bonusRounds))
            return Refusal.Because(RESULT_CODE.ERR_NOT_YET_REWARD_DATE);
        var ledger = new Ledger(player);
        var gathered = player.Tables.OrderBaseProductionTableData.FindData(floor.order_base_idx, floor.level)!;
        // The same rounds are paid here and then moved past in the date. With an interval of 30
        // minutes and 70 gone by, 2 rounds are paid, the date moves on by 60 minutes, and the
        // remaining 10 still count.
        ledger.Add(gathered.production_reward, rounds);
        ledger.Add(gathered.bonus_reward, bonusRounds);
        // The round that has begun goes on; in a full floor there is none.
        return Begin<NetOrderBaseReceiveReward>(player, ledger, floor, Inn.IsFull(player.Tables, floor, player.Now)
            ? player.Now
            : floor.last_reward_date.AddMinutes(rounds * player.Tables.OrderBaseTableData.FindData(floor.order_base_idx)!.reward_interval));
    }

    private static NetAnswer RaiseLevel(ServerPlayer player, JsonObject ask)
    {
        var target = ask.Int("targetLevel");
        if (Find(player, ask) is not { } floor || target <= floor.level
            || target > player.Tables.OrderBaseTableData.FindData(floor.order_base_idx)?.max_level)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var ledger = new Ledger(player);
        // The cost of a step stands at the level it starts from: from 3 to 5, those of levels 3
        // and 4 are paid. They go to TryPay together, and the level changes only after it has
        // agreed.
        var costs = Enumerable.Range(floor.level, target - floor.level).Select(level => Inn.FindCost(player.Tables, floor.order_base_idx, level)!.Value);
        if (!ledger.TryPay([.. costs]))
            return Refusal.Because(RESULT_CODE.ERR_NOT_ENOUGH);
        floor.level = target;
        ledger.Note(floor);
        return ledger.Answer<NetOrderBaseEnhanceLevel>();
    }

    /// <summary>
    /// Null for a floor that the player has not unlocked, which is what Unlock wants and the others
    /// refuse.
    /// </summary>
    private static NetOrderBaseData? Find(ServerPlayer player, JsonObject ask) =>
        player.Data.orderBaseList.Find(floor => floor.order_base_idx == ask.Int("orderBaseIdx"));

    /// <summary>Lets the floor gather anew since then.</summary>
    private static T Begin<T>(ServerPlayer player, Ledger ledger, NetOrderBaseData floor, DateTime since) where T : NetAnswer, new()
    {
        floor.last_reward_date = since;
        // The seed changes with each new beginning, also when the date only moves on by whole
        // rounds.
        floor.seed = Random.Shared.Next();
        ledger.Note(floor);
        return ledger.Answer<T>();
    }
}
