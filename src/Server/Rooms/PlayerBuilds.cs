/*
 * Turns a player's full data into the short texts of a NetPlayerBuild. The longer Describe copies
 * a few plain values, has FindDeck choose the one deck to show, and sends the lists through
 * Things, Masteries or straight to Brackets, which writes them all. The numbers in a bracket carry
 * no names, so their order is the format that a reader must know. No state is kept between calls;
 * the result goes into the build that the caller hands in.
 */
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Describes players to others: what they grew, in short texts with a bracket for each thing.</summary>
public static class PlayerBuilds
{
    /// <summary>Describes the player as others fight him: with nothing but that deck.</summary>
    public static void Describe(NetGetFullPlayerData data, DECK_TYPE deckType, NetPlayerBuild build)
    {
        var player = data.player;
        build.pid = player.pid;
        build.grade = player.grade;
        build.training_rank = player.training_rank;
        build.pet_idx = player.pet_idx;
        // With neither the asked deck nor the idle one, FindDeck gives null and the text is empty.
        build.hero_deck = Describe(FindDeck(data, deckType));
        build.stat_enhance_list = Masteries(MASTERY_TYPE.STAT);
        build.training_stat_list = Masteries(MASTERY_TYPE.TRAINING);
        build.collection_list = Masteries(MASTERY_TYPE.COLLECTION);
        build.growth_list = Masteries(MASTERY_TYPE.GROWTH);
        build.potion_list = Masteries(MASTERY_TYPE.POTION);
        build.hero_mastery_list = Masteries(MASTERY_TYPE.HERO);
        build.equipment_list = Things(data.equipmentList);
        build.hero_list = Things(data.heroList);
        build.pet_list = Things(data.petList);
        build.relic_list = Things(data.relicList);
        build.monster_card_list = Things(data.monsterCardList);
        build.costume_list = Things(data.costumeList);
        build.hero_equip_list = Brackets(data.heroEquipList, static equip =>
        [
            equip.hero_idx, equip.weapon_idx, equip.chest_idx, equip.gloves_idx, equip.shoes_idx, equip.accessory_hand_idx,
            equip.accessory_head_idx, equip.grade, equip.special_equipment_idx, equip.costume_idx,
        ]);
        // Six numbers for each hero deck: its index, then slots 0 to 4.
        build.hero_trait_list = Brackets(
            data.traitDeckList.Where(static deck => deck.trait_type == (int)TRAIT_TYPE.HERO),
            static deck => [deck.index, .. Enumerable.Range(0, 5).Select(slot => (long)deck.GetTraitIndex(slot))]);
        // Only the deck the player has chosen, so its index is left out; if none matches, the text
        // is empty.
        build.player_trait = Brackets(
            data.traitDeckList.Where(deck => deck.trait_type == (int)TRAIT_TYPE.PLAYER_GRADE && deck.index == player.trait_deck_idx),
            static deck => [.. Enumerable.Range(0, 8).Select(slot => (long)deck.GetTraitIndex(slot))]);
        // Both bounds are exclusive: orbs in slot TEMP or MAX are dropped.
        build.orb_equipment_list = Brackets(
            data.orbEquipmentList.Where(static orb => (ORB_EQUIP_SLOT_TYPE)orb.slot_type is > ORB_EQUIP_SLOT_TYPE.TEMP and < ORB_EQUIP_SLOT_TYPE.MAX),
            static orb => [orb.slot_type, orb.attr_idx, orb.level, orb.orb_ability_idx_0]);

        // The type is not written, as each kind has its own field. Unlike in Things, entries of
        // level 0 stay.
        string Masteries(MASTERY_TYPE type) =>
            Brackets(data.masteryList.Where(mastery => mastery.type == (int)type), static mastery => [mastery.attr_idx, mastery.level]);
    }

    /// <summary>The player's deck for that kind of battle. Whoever never chose one brings that of the idle stage.</summary>
    public static NetHeroDeckData? FindDeck(NetGetFullPlayerData data, DECK_TYPE deckType) => data.heroDeckList.Find(deck => deck.deck_idx == (int)deckType)
        ?? data.heroDeckList.Find(deck => deck.deck_idx == data.player.hero_deck_idx);

    /// <summary>The place of the leader, then the heroes.</summary>
    public static string Describe(NetHeroDeckData? deck) =>
        Brackets(deck is null ? [] : (NetHeroDeckData[])[deck], static deck => [deck.leader_index, .. deck.GetHeroIndexes().Select(static hero => (long)hero)]);

    /// <summary>
    /// Level 0 with amount 3 is still written, with 0 as its second number; level 0 with amount 0
    /// is skipped.
    /// </summary>
    private static string Things(List<NetBagData> things) =>
        Brackets(things.Where(static thing => thing.level > 0 || thing.amount > 0), static thing => [thing.attr_idx, thing.level, thing.rank]);

    /// <summary>
    /// Two things with the numbers 1, 2 and 3, 4 become "[1,2],[3,4]"; no things give an empty
    /// text, not "[]".
    /// </summary>
    private static string Brackets<T>(IEnumerable<T> things, Func<T, long[]> numbersOf) =>
        string.Join(',', things.Select(thing => $"[{string.Join(',', numbersOf(thing))}]"));
}
