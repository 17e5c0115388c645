/*
 * Answers the client's requests to buy, wear, draw and sell clothes. Each handler checks the
 * tables and the player's bag before it books anything. A Ledger then takes the price first, adds
 * the goods and builds the answer. Wearing moves no goods, so it writes straight to the hero's
 * equipment.
 */
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Clothes are bought or won, and worn by the hero for whom they were made.</summary>
internal static class CostumeRules
{
    public static IEnumerable<(string, PlayerRule)> All() =>
        [("costumeBuy", Buy), ("costumeEquip", Equip), ("costumeGacha", Draw), ("costumeSell", Sell)];

    private static NetAnswer Buy(ServerPlayer player, JsonObject ask)
    {
        var idx = ask.Int("costumeIdx");
        // Only the first entry of the cost list is charged, and an empty list refuses. The hero
        // must be owned and the costume must not be.
        if (player.Tables.CostumeTableData.FindData(idx) is not { buyable: 1, cost_list: [var price, ..] } costume
            || player.FindBag(BAG_TYPE.HERO, costume.hero_idx) is null || player.FindBag(BAG_TYPE.COSTUME, idx) is not null)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var ledger = new Ledger(player);
        if (!ledger.TryPay(price))
            return Refusal.Because(RESULT_CODE.ERR_CAN_NOT_PAY_COST);
        ledger.Add([new Reward(REWARD_TYPE.COSTUME, idx, 1)]);
        return ledger.Answer<NetCostumeBuy>();
    }

    private static NetAnswer Equip(ServerPlayer player, JsonObject ask)
    {
        var heroIdx = ask.Int("heroIdx");
        var idx = ask.Int("costumeIdx");
        // && binds before ||, so the hero must be owned in either case, while costume 0 skips the
        // other checks and leaves the hero with none.
        if (player.FindBag(BAG_TYPE.HERO, heroIdx) is null || idx != 0
            && (player.FindBag(BAG_TYPE.COSTUME, idx) is null || player.Tables.CostumeTableData.FindData(idx)?.hero_idx != heroIdx))
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var equip = player.OpenHeroEquip(heroIdx);
        equip.costume_idx = idx;
        return new NetCostumeEquip { resultCode = (int)RESULT_CODE.OK, heroEquip = equip };
    }

    /// <summary>Draws clothes: every prize once, and each draw is dearer than the one before.</summary>
    private static NetAnswer Draw(ServerPlayer player, JsonObject ask)
    {
        if (CostumeLots.FindEvent(player.Tables, player.Now) is not { } row || row.idx != ask.Int("costumeGachaIdx"))
            return Refusal.Because(RESULT_CODE.ERR_NOT_ON_SCHEDULE);
        var ledger = new Ledger(player);
        var before = player.FindProgress(PROGRESSIVE_REWARD_TYPE.COSTUME_GACHA, row.progressive_reward_idx);
        // reward_step is a mask of the prizes already drawn; a player without progress starts with
        // 0.
        var lots = CostumeLots.FindOpen(player.Tables, row.idx, before?.reward_step ?? 0);
        // Prices are kept by draw number: the first draw reads row 1, and after three draws row 4
        // is due. No row means no further draw.
        if (lots.Count == 0 || player.Tables.CostumeGachaCostTableData.FindData((int)(before?.progress ?? 0) + 1) is not { cost_list: var price })
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        if (!ledger.TryPay(price))
            return Refusal.Because(RESULT_CODE.ERR_CAN_NOT_PAY_COST);
        var draw = Random.Shared.Next(lots.Sum(static lot => lot.Ratio));
        // The lambda lowers draw as it walks. With ratios 10, 30 and 60, a 25 becomes 15, then
        // -15, and the second lot wins.
        var prize = lots.First(lot => (draw -= lot.Ratio) < 0).Prize;
        var progress = ledger.OpenProgress(PROGRESSIVE_REWARD_TYPE.COSTUME_GACHA, row.progressive_reward_idx);
        // Bit 3 turns a mask of 5 into 13, which the next draw hands to FindOpen.
        progress.reward_step |= 1 << prize.reward_step_bit;
        progress.progress++;
        ledger.Add(prize.reward_list);
        return ledger.Answer<NetCostumeGacha>();
    }

    /// <summary>Sells clothes. One always stays; who sells none is told what he has.</summary>
    private static NetAnswer Sell(ServerPlayer player, JsonObject ask)
    {
        var idx = ask.Int("costumeIdx");
        var amount = ask.Long("amount");
        // Of three pieces at most two can go. Zero passes and is answered below.
        if (player.Tables.CostumeTableData.FindData(idx) is not { } costume || player.FindBag(BAG_TYPE.COSTUME, idx) is not { } owned
            || amount < 0 || amount >= owned.amount)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var ledger = new Ledger(player);
        if (amount > 0)
        {
            ledger.TryPay(new Cost(REWARD_TYPE.COSTUME, idx, amount: amount));
            ledger.Add(costume.sell_reward_list, amount);
        }
        var answer = ledger.Answer<NetCostumeSell>();
        // Added after the ledger has built its answer, so this entry is only told and not booked.
        if (amount == 0)
            answer.rewardList.Add(new NetRewardInfo { type = (int)REWARD_TYPE.COSTUME, idx = idx, amount = "1" });
        return answer;
    }
}
