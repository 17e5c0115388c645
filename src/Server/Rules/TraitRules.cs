/*
 * Serves the requests that choose a trait deck, lock its slots and roll the others anew, for the
 * player and for single heroes. Both kinds share one path: a deck is found or made, Roll takes the
 * price and draws new traits for the open, unlocked slots, and SetLocks stores the locks. A deck
 * made by FindDeck is not yet part of the account; SetLocks adds it and reports the change, so it
 * has to follow every successful Roll.
 */
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Traits of the player and of heroes: grades open slots, and what lies there can be rolled anew.</summary>
internal static class TraitRules
{
    /// <summary>
    /// The player's decks are numbered from 1 to this.
    /// </summary>
    private const int Decks = 3;
    private const int Slots = 8, SlotsOfHero = 5;
    /// <summary>
    /// Slot 0 opens at this grade and each further slot one grade later, so slot 7 needs grade 9.
    /// </summary>
    private const int GradeOfFirstSlot = 2;

    public static IEnumerable<(string, PlayerRule)> All() =>
    [
        ("changePlayerTraitDeck", ChangeDeck),
        ("lockPlayerTraitDeckSlot", Lock),
        ("rerollPlayerTraitDeckSlot", Reroll),
        ("lockHeroTraitDeckSlot", LockOfHero),
        ("rerollHeroTraitDeckSlot", RerollOfHero),
    ];

    /// <summary>
    /// Only the index is stored. A deck that holds nothing yet can be chosen, and is not added to
    /// the account by that.
    /// </summary>
    private static NetAnswer ChangeDeck(ServerPlayer player, JsonObject ask)
    {
        if (FindDeck(player, ask) is not { } deck)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        player.Player.trait_deck_idx = (int)deck.index;
        player.Change(nameof(player));
        return new NetChangePlayerTraitDeck { resultCode = (int)RESULT_CODE.OK, traitDeckIdx = (int)deck.index };
    }

    private static NetAnswer Lock(ServerPlayer player, JsonObject ask)
    {
        if (FindDeck(player, ask) is not { } deck)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        SetLocks(player, deck, Slots, slot => IsLocked(ask, slot));
        return new NetLockPlayerTraitDeckSlot { resultCode = (int)RESULT_CODE.OK, traitDeck = deck };
    }

    private static NetAnswer Reroll(ServerPlayer player, JsonObject ask)
    {
        if (FindDeck(player, ask) is not { } deck)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        // Grade 4 opens the slots 0, 1 and 2; grade 1 opens none.
        var open = Enumerable.Range(0, Slots).Where(slot => player.Player.grade >= slot + GradeOfFirstSlot);
        var ledger = new Ledger(player);
        // The pattern binds reason only when the result is not OK. A refused roll returns before
        // SetLocks, so the stored locks stay as they were.
        if (Roll(player, ledger, deck, open, slot => IsLocked(ask, slot), option: 0) is not RESULT_CODE.OK and var reason)
            return Refusal.Because(reason);
        SetLocks(player, deck, Slots, slot => IsLocked(ask, slot));
        var answer = ledger.Answer<NetRerollPlayerTraitDeckSlot>();
        answer.traitDeck = deck;
        return answer;
    }

    private static NetAnswer LockOfHero(ServerPlayer player, JsonObject ask)
    {
        if (FindDeckOfHero(player, ask, out _) is not { } deck)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        // Unlike a player's slot, an empty slot of a hero cannot be locked, whatever the request
        // says.
        SetLocks(player, deck, SlotsOfHero, slot => IsKept(deck, ask, slot));
        return new NetLockHeroTraitDeckSlot { resultCode = (int)RESULT_CODE.OK, traitDeck = deck };
    }

    private static NetAnswer RerollOfHero(ServerPlayer player, JsonObject ask)
    {
        if (FindDeckOfHero(player, ask, out var open) is not { } deck)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        // The set must be filled before Roll, because IsKept looks at the trait that lies there
        // now. If slot 2 is empty and its lock is asked for, it is rolled and ends unlocked; asked
        // after the roll, it would count as kept.
        var kept = Enumerable.Range(0, SlotsOfHero).Where(slot => IsKept(deck, ask, slot)).ToHashSet();
        var ledger = new Ledger(player);
        if (Roll(player, ledger, deck, open, kept.Contains, ask.Int("costIndex")) is not RESULT_CODE.OK and var reason)
            return Refusal.Because(reason);
        SetLocks(player, deck, SlotsOfHero, kept.Contains);
        var answer = ledger.Answer<NetRerollHeroTraitDeckSlot>();
        answer.traitDeck = deck;
        return answer;
    }

    private static RESULT_CODE Roll(
        ServerPlayer player, Ledger ledger, NetTraitDeckData deck, IEnumerable<int> open, Func<int, bool> isLocked, int option)
    {
        var type = (TRAIT_TYPE)deck.trait_type;
        // Splits the open slots only: closed ones neither affect the price nor get a trait.
        var slots = open.ToLookup(isLocked);
        if (TraitPrice.Find(player.Tables, type, option, slots[true]) is not { } price)
            return RESULT_CODE.ERR_INVALID_PARAMETER;
        // With every open slot locked, or none open, there is nothing to roll. This is tested
        // before TryPay, so that nobody pays for it.
        if (!slots[false].Any())
            return RESULT_CODE.ERR_CANNOT_CHANGE;
        if (!ledger.TryPay(price))
            return RESULT_CODE.ERR_NOT_ENOUGH;
        // Slots count from 0 in the field names but from 1 in the trait table: trait_0_idx gets a
        // trait of slot 1.
        foreach (var slot in slots[false])
            Set(deck, $"trait_{slot}_idx", Draw(player.Tables, type, slot + 1));
        return RESULT_CODE.OK;
    }

    /// <summary>
    /// Draws among the traits of one type and slot, with each trait's ratio as its weight. The
    /// table has to hold rows for the type.
    /// </summary>
    private static int Draw(TableManager tables, TRAIT_TYPE type, int slot)
    {
        var traits = tables.TraitTableData.FindGroupData(type)!.FindAll(trait => trait.slot == slot);
        return traits.Draw(static trait => trait.ratio)!.idx;
    }

    /// <summary>
    /// Any index outside 1 to 3 gives null, which callers turn into a refusal.
    /// </summary>
    private static NetTraitDeckData? FindDeck(ServerPlayer player, JsonObject ask) =>
        ask.Int("traitDeckIdx") is >= 1 and <= Decks and var index ? FindDeck(player, TRAIT_TYPE.PLAYER_GRADE, index) : null;

    /// <param name="open">The slots that its grade gives it.</param>
    private static NetTraitDeckData? FindDeckOfHero(ServerPlayer player, JsonObject ask, out List<int> open)
    {
        var slots = player.Tables.TraitSlotTableData;
        var idx = ask.Int("heroIdx");
        open = [];
        // The hero must be in the table and in the player's bag, and its rank must reach the
        // condition of the first slot. Otherwise the result is null and open stays empty.
        if (player.Tables.HeroTableData.FindData(idx) is not { } row || player.FindBag(BAG_TYPE.HERO, idx) is not { } hero
            || slots.FindData(TRAIT_TYPE.HERO, 1) is not { } first || hero.rank < first.condition_param_0)
            return null;
        // The grade is that of the table row, not of the owned hero. With conditions 1, 1, 2, 3
        // and 4, a hero of grade 2 opens the slots 0 to 2. A slot without a row compares as null
        // and stays closed.
        open = [.. Enumerable.Range(0, SlotsOfHero).Where(slot => slots.FindData(TRAIT_TYPE.HERO, slot + 1)?.condition_param_1 <= row.grade)];
        return FindDeck(player, TRAIT_TYPE.HERO, idx);
    }

    /// <summary>The player's traits there. They begin empty; the account has them once something is set.</summary>
    private static NetTraitDeckData FindDeck(ServerPlayer player, TRAIT_TYPE type, int index) =>
        player.Data.traitDeckList.Find(deck => deck.trait_type == (int)type && deck.index == index)
        ?? new NetTraitDeckData { pid = player.Pid, trait_type = (int)type, index = index };

    private static void SetLocks(ServerPlayer player, NetTraitDeckData deck, int slots, Func<int, bool> isLocked)
    {
        if (!player.Data.traitDeckList.Contains(deck))
            player.Data.traitDeckList.Add(deck);
        // Each slot is written, not only the locked ones, so a lock missing from the new choice is
        // taken off.
        for (var slot = 0; slot < slots; slot++)
            Set(deck, $"trait_{slot}_lock", isLocked(slot) ? 1 : 0);
        // Also covers the traits that Roll has set, as Roll itself reports no change.
        player.Change(nameof(player.Data.traitDeckList));
    }

    /// <summary>
    /// Only the value 1 locks; any other number leaves the slot free.
    /// </summary>
    private static bool IsLocked(JsonObject ask, int slot) => ask.Int($"slot{slot}Lock") == 1;

    /// <summary>Whether the trait of a slot is kept. Where none lies yet, nothing can be.</summary>
    private static bool IsKept(NetTraitDeckData deck, JsonObject ask, int slot) => IsLocked(ask, slot) && deck.GetTraitIndex(slot) != 0;

    /// <summary>
    /// Finds the field by its name at run time. Renaming a trait or lock field would still compile,
    /// but GetField would then give null and the call would throw.
    /// </summary>
    private static void Set(NetTraitDeckData deck, string field, int value) => typeof(NetTraitDeckData).GetField(field)!.SetValue(deck, value);
}
