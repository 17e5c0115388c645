/*
 * Handles the player's pets: raising levels for a price, ranks through the shared Awakening
 * helper, choosing the one that comes along, and trading surplus pieces for pet experience. Each
 * command checks the request against bag and tables first, then makes a Ledger that pays, books
 * and builds the answer. Awakening and Sell use the same GetPetAwakeningCost, so pieces can be
 * sold only once no further rank asks for them.
 */
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Pets grow by treats and awaken by pieces of themselves. One of them comes along.</summary>
internal static class PetRules
{
    private const int TreatsForPiece = 100;   // times the grade of the pet

    private static readonly Awakening awakening = new(
        BAG_TYPE.PET, REWARD_TYPE.PET, "petIdx", UserManager.GetPetAwakeningCost, RESULT_CODE.ERR_NOT_EXIST);

    public static IEnumerable<(string, PlayerRule)> All() =>
    [
        ("enhancePetLevel", EnhanceLevel),
        ("enhancePetRank", awakening.One<NetEnhancePetRank>),
        ("enhancePetRankAll", static (player, _) => awakening.All<NetEnhancePetRankAll>(player, player.Data.petList)),
        ("equipPet", Equip),
        ("sellPet", Sell),
    ];

    private static NetAnswer EnhanceLevel(ServerPlayer player, JsonObject ask)
    {
        var target = ask.Int("targetLevel");
        // The rank caps the level; a rank without a row caps it at 0, so the request is refused.
        if (player.FindBag(BAG_TYPE.PET, ask.Int("petIdx")) is not { } pet || target <= pet.level
            || target > (player.Tables.PetRankCostTableData.FindData(pet.rank)?.max_level ?? 0))
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var ledger = new Ledger(player);
        // Each row prices the step up from its level: going from 3 to 6 pays rows 3, 4 and 5.
        var prices = player.Tables.PetEnhanceTableData.Infos.Where(row => row.level >= pet.level && row.level < target).Select(static row => row.cost);
        if (!ledger.TryPay([.. prices]))
            return Refusal.Because(RESULT_CODE.ERR_CAN_NOT_PAY_COST);
        ledger.SetGrowth(BAG_TYPE.PET, pet, target, pet.rank);
        return ledger.Answer<NetEnhancePetLevel>();
    }

    private static NetAnswer Equip(ServerPlayer player, JsonObject ask)
    {
        // Zero stands for no pet and needs no bag entry.
        var idx = ask.Int("petIdx");
        if (idx != 0 && player.FindBag(BAG_TYPE.PET, idx) is null)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var ledger = new Ledger(player);
        ledger.Set(PLAYER_PROPERTY_TYPE.pet_idx, idx);
        return ledger.Answer<NetEquipPet>();
    }

    /// <summary>Sells pieces of a pet that needs no more.</summary>
    private static NetAnswer Sell(ServerPlayer player, JsonObject ask)
    {
        var idx = ask.Int("petIdx");
        var pieces = ask.Int("amount");
        if (pieces < 1 || player.FindBag(BAG_TYPE.PET, idx) is not { } pet || player.Tables.PetTableData.FindData(idx) is not { } row
            || UserManager.GetPetAwakeningCost(player.Tables, idx, pet.rank) > 0)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var ledger = new Ledger(player);
        if (!ledger.TryPay(new Cost(REWARD_TYPE.PET, idx, amount: pieces)))
            return Refusal.Because(RESULT_CODE.ERR_CAN_NOT_PAY_COST);
        // One piece of a grade 3 pet is worth 300, and pieces is passed along as the count.
        ledger.Add([new Reward(REWARD_TYPE.PET_EXP, 0, TreatsForPiece * row.grade)], pieces);
        return ledger.Answer<NetSellPet>();
    }
}
