/*
 * Raises equipment in level and rank and combines copies into other pieces. Combining and ranking
 * come in two forms, for one piece or for a whole equipment slot, and both forms share Mix or
 * TryRaiseRank. EquipmentCopies tells what is possible, and a Ledger takes the costs and books
 * pieces and growth.
 */
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Equipment grows by its own points; copies are combined into better pieces or let one ascend.</summary>
internal static class EquipmentRules
{
    public static IEnumerable<(string, PlayerRule)> All() =>
    [
        ("enhanceEquipment", Enhance),
        ("mixEquipment", Mix),
        ("mixEquipmentAll", MixAll),
        ("enhanceEquipmentRank", RaiseRank),
        ("enhanceEquipmentRankAll", RaiseRankAll),
    ];

    private static NetAnswer Enhance(ServerPlayer player, JsonObject ask)
    {
        var idx = ask.Int("equipmentIdx");
        var target = ask.Int("targetLevel");
        if (player.Tables.EquipmentTableData.FindData(idx) is not { } row || player.FindBag(BAG_TYPE.EQUIPMENT, idx) is not { } owned)
            return Refusal.Because(RESULT_CODE.ERR_NOT_EXIST_EQUIPMENT);
        // The highest level depends on the piece's rank; a rank without a row gives 0 as the
        // limit.
        if (target <= owned.level || target > (player.Tables.EquipmentRankTableData.FindData(owned.rank)?.max_level ?? 0))
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var ledger = new Ledger(player);
        var gained = target - owned.level;
        // Each step is priced at the level it leaves: from 3 to 6 the costs of levels 3, 4 and 5
        // are added up.
        var price = Enumerable.Range(owned.level, gained).Sum(level => (long)row.enhance_cost.LevelToValue(level));
        if (!ledger.TryPay(new Cost(row.enhance_cost.CostType, row.enhance_cost.Idx, amount: price)))
            return Refusal.Because(RESULT_CODE.ERR_CAN_NOT_PAY_COST);
        ledger.SetGrowth(BAG_TYPE.EQUIPMENT, owned, target, owned.rank);
        var answer = ledger.Answer<NetEnhanceEquipment>();
        answer.addLevel = gained;
        return answer;
    }

    private static NetAnswer Mix(ServerPlayer player, JsonObject ask)
    {
        var idx = ask.Int("equipmentIdx");
        var count = ask.Int("mixCount");
        var owned = player.FindBag(BAG_TYPE.EQUIPMENT, idx);
        // owned may be null here; IsMixable is left to judge that.
        if (player.Tables.EquipmentTableData.FindData(idx) is not { } row || !EquipmentCopies.IsMixable(player.Tables, row, owned) || count < 1)
            return Refusal.Because(RESULT_CODE.ERR_CANNOT_MIX_EQUIPMENT);
        var ledger = new Ledger(player);
        if (count > EquipmentCopies.CountMixes(player.Tables, row, owned))
            return Refusal.Because(RESULT_CODE.ERR_NOT_ENOUGH_EQUIPMENT_TO_MIX);
        Mix(ledger, row, count);
        return ledger.Answer<NetMixEquipment>();
    }

    private static NetAnswer MixAll(ServerPlayer player, JsonObject ask)
    {
        var ledger = new Ledger(player);
        var isMixed = false;
        foreach (var row in RowsOf(player, ask))
        {
            // Looked up when the row's turn comes and not before the loop, so pieces made from an
            // earlier row can count.
            var owned = player.FindBag(BAG_TYPE.EQUIPMENT, row.idx);
            var count = EquipmentCopies.CountMixes(player.Tables, row, owned);
            // The ! rests on CountMixes giving less than 1 for a piece the player lacks.
            if (count < 1 || !IsFree(owned!, ask))
                continue;
            Mix(ledger, row, count);
            isMixed = true;
        }
        return isMixed ? ledger.Answer<NetMixEquipmentAll>() : Refusal.Because(RESULT_CODE.ERR_NOT_ENOUGH_EQUIPMENT_TO_MIX);
    }

    private static NetAnswer RaiseRank(ServerPlayer player, JsonObject ask)
    {
        var idx = ask.Int("equipmentIdx");
        if (player.Tables.EquipmentTableData.FindData(idx) is not { } row || player.FindBag(BAG_TYPE.EQUIPMENT, idx) is not { } owned)
            return Refusal.Because(RESULT_CODE.ERR_NOT_EXIST_EQUIPMENT);
        // Only the very next rank is accepted, so a request repeated after success no longer fits
        // and costs nothing.
        if (ask.Int("targetRank") != owned.rank + 1)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var ledger = new Ledger(player);
        return TryRaiseRank(player, ledger, row, owned, ask.Int("specialAmount"))
            ? ledger.Answer<NetEnhanceEquipmentRank>()
            : Refusal.Because(RESULT_CODE.ERR_CAN_NOT_PAY_COST);
    }

    private static NetAnswer RaiseRankAll(ServerPlayer player, JsonObject ask)
    {
        var ledger = new Ledger(player);
        var isRaised = false;
        foreach (var row in RowsOf(player, ask))
        {
            // A piece may rise several ranks in one request. It is looked up anew each time,
            // because rank and copies have changed, until TryRaiseRank fails. No stones are spent
            // here, only copies.
            while (player.FindBag(BAG_TYPE.EQUIPMENT, row.idx) is { } owned && IsFree(owned, ask) && TryRaiseRank(player, ledger, row, owned, stones: 0))
                isRaised = true;
        }
        return isRaised ? ledger.Answer<NetEnhanceEquipmentRankAll>() : Refusal.Because(RESULT_CODE.ERR_CAN_NOT_PAY_COST);
    }

    private static List<EquipmentTable.EquipmentData> RowsOf(ServerPlayer player, JsonObject ask) =>
        player.Tables.EquipmentTableData.Infos.FindAll(row => (int)row.equip_slot == ask.Int("equipType"));

    /// <summary>
    /// Only the requests for a whole slot ask this; those that name a single piece do not look at
    /// the lock.
    /// </summary>
    private static bool IsFree(NetBagData owned, JsonObject ask) => owned.locked == 0 || ask.Int("ignoreLock") == 1;

    private static void Mix(Ledger ledger, EquipmentTable.EquipmentData row, long count)
    {
        // With a mix cost of 4 and a count of 3, twelve copies go and three new pieces come. The
        // result is not looked at, because both callers keep count within CountMixes.
        ledger.TryPay(new Cost(REWARD_TYPE.EQUIPMENT, row.idx, row.mix_cost.Amount * count));
        ledger.Add([new Reward(REWARD_TYPE.EQUIPMENT, row.mix_reward.Index, 1)], count);
    }

    private static bool TryRaiseRank(ServerPlayer player, Ledger ledger, EquipmentTable.EquipmentData row, NetBagData owned, int stones)
    {
        // Stones stand in for copies one for one: at a cost of 5, two stones leave 3 copies to
        // pay. The upper bound keeps the copies from going below zero.
        if (EquipmentCopies.FindRankUp(player.Tables, owned) is not { } rank || stones < 0 || stones > rank.rankup_cost_amount)
            return false;
        var costs = new List<Cost> { new(REWARD_TYPE.EQUIPMENT, row.idx, amount: rank.rankup_cost_amount - stones) };
        if (stones > 0)
        {
            if (player.Tables.EquipmentRankSpecialTableData.FindData(row.grade, row.tier) is not { } special)
                return false;
            var stone = rank.rankup_type == RANKUP_TYPE.TRANSCEND ? special.transcend_cost : special.awake_cost;
            stone.Multiply(stones);
            costs.Add(stone);
        }
        // Copies and stones go in one call, so the rank rises only when the whole price is paid.
        if (!ledger.TryPay(costs))
            return false;
        ledger.SetGrowth(BAG_TYPE.EQUIPMENT, owned, owned.level, owned.rank + 1);
        return true;
    }
}
