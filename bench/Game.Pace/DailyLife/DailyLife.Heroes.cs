/*
 * Turns summon tickets and gathered materials into stronger heroes. DressHeroes sets the order:
 * summon gear, rank up and mix the copies, dress each hero, then spend on traits, essence and gear
 * levels. The spending loops look up level and price again in each round and stop when nothing can
 * grow or be paid, so they rely on each answer having updated User. Dress compares two arrays, the
 * best and the worn pieces, that share one socket order.
 */
namespace Quellmoor.Game.Pace;

/// <summary>What heroes wear, and how it grows.</summary>
internal sealed partial class DailyLife
{
    private const int Sockets = 6, LevelsAtOnce = 10;

    private void DressHeroes()
    {
        foreach (var crate in (ReadOnlySpan<GACHA_GROUP_TYPE>)[GACHA_GROUP_TYPE.WEAPON, GACHA_GROUP_TYPE.ARMOR, GACHA_GROUP_TYPE.ACCESSORY])
        {
            // The body is empty because Summon itself sends the request. It returns false when the
            // price cannot be paid or the request fails, which ends the loop.
            while (Summon(crate, static banner => banner.ticket_gacha_0))
            {
            }
        }
        foreach (var kind in Enum.GetValues<EQUIP_TYPE>().Where(static kind => kind < EQUIP_TYPE.SPECIAL))
        {
            // One ripe piece is enough to send the request for the whole kind. Ranking up goes
            // before mixing, so the check below sees only the copies that are left.
            if (FindRipeGear(kind) is not null)
                client.Ask<NetEnhanceEquipmentRankAll>(done => Online.SendEnhanceEquipmentRankAll(kind, ignoreLock: false, done));
            if (FindMixableGear(kind) is not null)
                client.Ask<NetMixEquipmentAll>(done => Online.SendMixEquipmentAll(kind, ignoreLock: false, done));
        }
        foreach (var hero in Me.Heroes.ToList())
            Dress(hero.attr_idx);
        PaintTraits();
        DeepenEssence();
        // Raises the piece with the lowest level among those that can be paid. Pieces at 3 and 8
        // go to 13 and then 18, if rank limits and funds allow; the first step costs the sum of
        // the values for levels 3 to 12. FindPrice gives null at the limit, and MinBy gives null
        // when no piece is left, which ends the loop.
        while (User.StatData.EquipmentDatas.Values.Where(static piece => FindPrice(piece) is { } price && User.HasCost(price))
            .MinBy(static piece => piece.level) is { } lowest)
            client.Ask<NetEnhanceEquipment>(done => Online.SendEnhanceEquipment(lowest.attr_idx, NextLevelOf(lowest), done));
    }

    /// <summary>Good traits are kept while the others are painted anew.</summary>
    private void PaintTraits()
    {
        const int Slots = 8, GoodGrade = 4;
        // "is var deck" matches null as well, so the loop also runs without a deck. At grade 1 it
        // does not run at all.
        while (User.FindTraitDeckData((int)TRAIT_TYPE.PLAYER_GRADE, Me.Player.trait_deck_idx) is var deck && Me.Player.grade > 1)
        {
            // One entry per slot, 1 to keep and 0 to paint. A missing deck, an empty slot or an
            // unknown trait compares as false and gives 0.
            var locks = Enumerable.Range(0, Slots).Select(slot => Tables.TraitTableData.FindData(deck?.GetTraitIndex(slot) ?? 0)?.grade >= GoodGrade ? 1 : 0).ToList();
            // Only the first grade - 1 slots count: at grade 4, three of them must be good. The
            // price depends on which slots are locked, so it is looked up in each round.
            if (locks.Take(Me.Player.grade - 1).All(static isLocked => isLocked == 1)
                || TraitPrice.Find(Tables, TRAIT_TYPE.PLAYER_GRADE, 0, Enumerable.Range(0, Slots).Where(slot => locks[slot] == 1)) is not { } price || !User.HasCost(price))
                return;
            client.Ask<NetRerollPlayerTraitDeckSlot>(done => Online.SendRerollPlayerTraitDeckSlot(Me.Player.trait_deck_idx, locks, done));
        }
    }

    /// <summary>Essence is for the heroine, then for one after the other, those who walk with her first. Pieces that awaken nobody any more bring some.</summary>
    private void DeepenEssence()
    {
        // Sold first, so that the essence it brings can be spent below.
        if (Me.Heroes.Any(static hero => User.HasRefundableHeroPeice(hero.attr_idx)))
            client.Ask<NetSellHeroAll>(Online.SendSellHeroAll);
        var essence = Tables.EssenceTableData.Infos[0];
        var party = User.FindHeroDeckOrCopyFromIdleDeck(DECK_TYPE.IDLE).GetHeroIndexes().Where(static hero => hero != 0);
        // Prepend puts the main hero in front and Distinct keeps the first mention. A party of 7
        // and 3 with heroes 3, 5 and 7 gives main, 7, 3, 5.
        foreach (var hero in party.Concat(Me.Heroes.Select(static hero => hero.attr_idx)).Prepend(GameUtil.MAIN_HERO_IDX).Distinct().ToList())
        {
            while (User.HasCosts(essence.cost_list) && User.GetMasteryLevel(MASTERY_TYPE.HERO, hero) is var level && level < essence.max_level)
                client.Ask<NetEnhanceHeroEssenceMastery>(done => Online.SendEnhanceHeroEssenceMastery(hero, level + 1, done));
        }
    }

    /// <summary>For some levels at once; none for what cannot grow.</summary>
    private static Cost? FindPrice(NetBagData piece) =>
        Tables.EquipmentTableData.FindData(piece.attr_idx)?.enhance_cost is { } price && NextLevelOf(piece) > piece.level
        ? new Cost(price.CostType, price.Idx, Enumerable.Range(piece.level, NextLevelOf(piece) - piece.level).Sum(level => (long)price.LevelToValue(level)))
        : null;

    /// <summary>A level of a signature weapon costs a copy of it: nobody waits for ten.</summary>
    private static int NextLevelOf(NetBagData piece) => Math.Min(
        piece.level + (Tables.EquipmentTableData.FindData(piece.attr_idx)?.equip_slot == EQUIP_TYPE.SPECIAL ? 1 : LevelsAtOnce),
        Tables.EquipmentRankTableData.FindData(piece.rank)!.max_level);

    private void Dress(int hero)
    {
        // In this array 0 means "leave the socket alone": the best piece is already worn, or none
        // is in stock. Best 11, 12 over worn 11, 9 gives 0, 12.
        var pieces = FindBest(hero).Zip(FindWorn(hero))
            .Select(static slot => slot.First != slot.Second && User.FindEquipmentBagData(slot.First) is { amount: > 0 } ? slot.First : 0).ToArray();
        if (pieces.Any(static piece => piece != 0))
            client.Ask<NetHeroEquipEquipment>(done => Online.SendHeroEquipEquipment(hero, pieces, done));
        // Looked up again, since the request above may have changed what is worn.
        var best = FindBest(hero);
        var isComplete = !best.Contains(0) && best.SequenceEqual(FindWorn(hero));
        // The grade rises only with all sockets filled with their best pieces. FindWorn gives
        // zeros for a hero without equip data, so isComplete also ensures that the data read here
        // exists.
        if (isComplete && Tables.HeroEquipGradeTableData.FindData(User.FindHeroEquipData(hero)!.grade + 1) is not null)
            client.Ask<NetEnhanceHeroEquipGrade>(done => Online.SendEnhanceHeroEquipGrade(hero, done));
        // Sent only for a weapon that exists for this hero, is owned and is not yet worn.
        if (Tables.HeroTableData.FindData(hero)?.special_weapon_idx is > 0 and var weapon && User.FindEquipmentBagData(weapon) is not null
            && User.FindHeroEquipData(hero)?.special_equipment_idx != weapon)
            client.Ask<NetEquipSpecialEquipment>(done => Online.SendEquipSpecialEquipment(hero, weapon, done));
    }

    /// <summary>A piece for each socket; 0 where there is none yet.</summary>
    private static int[] FindBest(int hero) =>
        [.. Enumerable.Range(0, Sockets).Select(slot => UiHeroEquipmentSocketSlot.FindPiece(hero, (EQUIP_SLOT_TYPE)slot)?.idx ?? 0)];

    private static int[] FindWorn(int hero) =>
        [.. Enumerable.Range(0, Sockets).Select(slot => User.FindHeroEquipData(hero)?.ToEquipmentIdx((EQUIP_SLOT_TYPE)slot) ?? 0)];
}
