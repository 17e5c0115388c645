/*
 * Hands out battle pass rewards on a free and a paid track, each with its own counter of the last
 * step claimed. ClaimStep takes exactly the next step of one track, ClaimAll takes every reached
 * step of both; each checks IsReached before Claim advances the counter and books the reward. Open
 * creates the pass record on first need and also serves PurchaseRules, which marks it paid.
 */
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Passes: one step after the other, each once, and the second track only for who has bought it.</summary>
internal static class PassRules
{
    public static IEnumerable<(string, PlayerRule)> All() =>
    [
        ("rewardBattlePass", ClaimStep),
        ("rewardBattlePassFull", ClaimAll),
    ];

    /// <summary>Begins with the first step.</summary>
    public static NetBattlePassData Open(ServerPlayer player, int idx)
    {
        // Reported even if the pass is already there, because callers go on to change the record
        // they get: its steps or paid.
        player.Change(nameof(player.Data.battlePassList));
        return player.Data.battlePassList.FindOrAdd(pass => pass.attr_idx == idx, () => new NetBattlePassData { pid = player.Pid, attr_idx = idx });
    }

    private static NetAnswer ClaimStep(ServerPlayer player, JsonObject ask)
    {
        var idx = ask.Int("battlePassIdx");
        var step = ask.Int("step");
        var isPaid = ask.Int("isPayReward") == 1;
        if (player.Tables.CommonBattlePassTableData.FindData(idx) is not { } row)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_IDX_OF_BATTLE_PASS);
        // Only looked up, so a refused claim leaves no new pass behind. Without a pass the paid
        // track is refused and the free one starts at step 1; after free step 3 only 4 is
        // accepted.
        var known = player.Data.battlePassList.Find(pass => pass.attr_idx == idx);
        if (isPaid && known?.paid != 1)
            return Refusal.Because(RESULT_CODE.ERR_NO_BATTLE_PASS_PAID_INFO);
        if (step != ((isPaid ? known?.pay_rewarded_step : known?.free_rewarded_step) ?? 0) + 1 || !IsReached(player, row, step))
            return Refusal.Because(RESULT_CODE.ERR_WRONG_BATTLE_PASS_STEP);
        var ledger = new Ledger(player);
        var pass = Open(player, idx);
        Claim(player, ledger, pass, isPaid);
        return Answer<NetRewardBattlePass>(ledger, pass);
    }

    private static NetAnswer ClaimAll(ServerPlayer player, JsonObject ask)
    {
        var idx = ask.Int("battlePassIdx");
        if (player.Tables.CommonBattlePassTableData.FindData(idx) is not { } row)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_IDX_OF_BATTLE_PASS);
        var ledger = new Ledger(player);
        var pass = Open(player, idx);
        // Ends at the last step too, since IsReached is false where the table has no row.
        while (IsReached(player, row, pass.free_rewarded_step + 1))
            Claim(player, ledger, pass, isPaid: false);
        while (pass.paid == 1 && IsReached(player, row, pass.pay_rewarded_step + 1))
            Claim(player, ledger, pass, isPaid: true);
        return Answer<NetRewardBattlePassFull>(ledger, pass);
    }

    private static bool IsReached(ServerPlayer player, CommonBattlePassTable.CommonBattlePassData row, int step) =>
        player.Tables.CommonBattlePassRewardTableData.FindData(row.idx, step)?.target_point <= QuestRules.GetPassPoint(player, row.quest_type);

    private static void Claim(ServerPlayer player, Ledger ledger, NetBattlePassData pass, bool isPaid)
    {
        var step = isPaid ? ++pass.pay_rewarded_step : ++pass.free_rewarded_step;
        // Callers have checked this very step with IsReached, so the row exists.
        var row = player.Tables.CommonBattlePassRewardTableData.FindData(pass.attr_idx, step)!;
        ledger.Add(isPaid ? row.pay_reward_list : row.free_reward_list);
    }

    private static T Answer<T>(Ledger ledger, NetBattlePassData pass) where T : NetPassAnswer<T>, new()
    {
        var answer = ledger.Answer<T>();
        answer.battlePassInfo = pass;
        return answer;
    }
}
