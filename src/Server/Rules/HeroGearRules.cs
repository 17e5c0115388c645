/*
 * Changes what one hero wears: the six pieces of his set, the grade of that set, his own special
 * weapon and his essence level. The rules first make sure that the player has the hero. They read
 * the set with FindHeroEquip where checks need it, and take it from OpenHeroEquip for changing
 * only after these have passed. Equip and EnhanceGrade depend on each other: only pieces of the
 * set's grade can be put on, and only a full set of that grade lets it rise.
 */
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>What a single hero wears.</summary>
internal static class HeroGearRules
{
    private const int Essence = 1;

    /// <summary>What the request calls the six slots, in their order.</summary>
    private static readonly string[] slots = ["weaponIdx", "chestIdx", "glovesIdx", "shoesIdx", "accHandIdx", "accHeadIdx"];

    /// <summary>
    /// The keys of the slots are not read here but in Equip, by way of the slots array.
    /// </summary>
    public static IEnumerable<(string, PlayerRule)> All() =>
    [
        ("enhanceHeroEquipGrade", EnhanceGrade),
        ("enhanceHeroEssenceMastery", EnhanceEssence),
        ("equipSpecialEquipment", EquipSpecial),
        ("heroEquipEquipment", Equip),
    ];

    /// <summary>Puts a piece on: a copy leaves the bag, and what was worn comes back.</summary>
    private static NetAnswer Equip(ServerPlayer player, JsonObject ask)
    {
        var heroIdx = ask.Int("heroIdx");
        if (player.FindBag(BAG_TYPE.HERO, heroIdx) is null || player.Tables.HeroTableData.FindData(heroIdx) is not { } hero)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var equip = player.FindHeroEquip(heroIdx);
        // The place of a name in slots is cast to its EQUIP_SLOT_TYPE, so both orders must agree.
        // A 0 leaves the slot as it is, and a piece that is worn already is no change. Old is read
        // now, before the slots are overwritten, since it is given back later.
        var changes = slots.Select((name, slot) => (Slot: (EQUIP_SLOT_TYPE)slot, New: ask.Int(name), Old: equip.ToEquipmentIdx((EQUIP_SLOT_TYPE)slot)))
            .Where(static change => change.New != 0 && change.New != change.Old).ToList();
        // One piece that does not fit refuses the whole request, before anything is paid.
        if (!changes.TrueForAll(change => player.Tables.EquipmentTableData.FindData(change.New) is { } piece
            && piece.equip_slot == hero.ToEquipType(change.Slot) && piece.hero_equip_grade == equip.grade))
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var ledger = new Ledger(player);
        // All new pieces are paid for together, one copy each, so either the whole change happens
        // or none of it.
        if (!ledger.TryPay([.. changes.Select(static change => new Cost(REWARD_TYPE.EQUIPMENT, change.New, amount: 1))]))
            return Refusal.Because(RESULT_CODE.ERR_CAN_NOT_PAY_COST);
        equip = player.OpenHeroEquip(heroIdx);
        foreach (var (slot, piece, worn) in changes)
        {
            equip.SetEquipmentIdx(slot, piece);
            // A slot that was empty has nothing to give back.
            if (worn != 0)
                ledger.Add([new Reward(REWARD_TYPE.EQUIPMENT, worn, 1)]);
        }
        var answer = ledger.Answer<NetHeroEquipEquipment>();
        answer.heroEquip = equip;
        return answer;
    }

    /// <summary>Raises the grade of a hero's set. The complete one stays on until better pieces take its places.</summary>
    private static NetAnswer EnhanceGrade(ServerPlayer player, JsonObject ask)
    {
        var tables = player.Tables;
        if (player.FindBag(BAG_TYPE.HERO, ask.Int("heroIdx")) is not { } hero)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var equip = player.FindHeroEquip(hero.attr_idx);
        // Each slot the grade lists must hold a piece of exactly this grade; a piece without a row
        // gives null, which does not match. There must also be a next grade to rise to.
        if (tables.HeroEquipGradeTableData.FindData(equip.grade) is not { } grade || tables.HeroEquipGradeTableData.FindData(equip.grade + 1) is null
            || !grade.equip_slots.TrueForAll(slot => tables.EquipmentTableData.FindData(equip.ToEquipmentIdx(slot))?.hero_equip_grade == equip.grade))
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        equip = player.OpenHeroEquip(hero.attr_idx);
        // The pieces stay on but now lie one grade below the set. After going from 2 to 3, the
        // next rise needs pieces of grade 3 in all listed slots.
        equip.grade++;
        return new NetEnhanceHeroEquipGrade { resultCode = (int)RESULT_CODE.OK, heroEquip = equip };
    }

    /// <summary>Tries to raise an essence. Luck costs nothing more, bad luck nothing less.</summary>
    private static NetAnswer EnhanceEssence(ServerPlayer player, JsonObject ask)
    {
        var heroIdx = ask.Int("heroIdx");
        var target = ask.Int("targetLevel");
        // The heroes share one row for cost and highest level, while the level reached is kept for
        // each hero as a mastery. Only the very next level can be tried.
        if (player.FindBag(BAG_TYPE.HERO, heroIdx) is null || player.Tables.EssenceTableData.FindData(Essence) is not { } essence
            || target != player.GetMastery(MASTERY_TYPE.HERO, heroIdx) + 1 || target > essence.max_level)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var ledger = new Ledger(player);
        if (!ledger.TryPay(essence.cost_list))
            return Refusal.Because(RESULT_CODE.ERR_CAN_NOT_PAY_COST);
        // Next gives 0 up to Ratio - 1, so the chance is ratio / Ratio: a quarter of Ratio wins
        // one time in four. Without a row the comparison with null is false, and the try fails.
        var isLucky = Random.Shared.Next(GameUtil.Ratio) < player.Tables.EssenceEnhanceRatioTableData.FindData(target)?.ratio;
        if (isLucky)
            ledger.SetMastery(MASTERY_TYPE.HERO, heroIdx, target);
        var answer = ledger.Answer<NetEnhanceHeroEssenceMastery>();
        // Both outcomes are regular answers with the cost already taken; only this field tells
        // them apart.
        answer.success = isLucky ? 1 : 0;
        return answer;
    }

    /// <summary>Lets a hero carry the weapon that was made for him: nobody carries that of another.</summary>
    private static NetAnswer EquipSpecial(ServerPlayer player, JsonObject ask)
    {
        var heroIdx = ask.Int("heroIdx");
        var weaponIdx = ask.Int("equipmentIdx");
        if (player.FindBag(BAG_TYPE.HERO, heroIdx) is null || player.Tables.HeroTableData.FindData(heroIdx) is not { } hero)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        // An index of 0 takes the weapon off and needs no check. Any other must be this hero's own
        // weapon and lie in the bag, where it stays: unlike in Equip, no copy is taken out.
        if (weaponIdx != 0 && (weaponIdx != hero.special_weapon_idx || player.FindBag(BAG_TYPE.EQUIPMENT, weaponIdx) is null))
            return Refusal.Because(RESULT_CODE.ERR_NOT_EXIST);
        var equip = player.OpenHeroEquip(heroIdx);
        equip.special_equipment_idx = weaponIdx;
        return new NetEquipSpecialEquipment { resultCode = (int)RESULT_CODE.OK, heroEquip = equip };
    }
}
