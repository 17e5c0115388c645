using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Traits of the player: each grade opens a slot, and what lies there can be rolled anew.</summary>
internal static class TraitRules
{
    private const int Decks = 3;
    private const int Slots = 8;
    private const int GradeOfFirstSlot = 2;

    public static IEnumerable<(string, PlayerRule)> All() =>
    [
        ("changePlayerTraitDeck", ChangeDeck),
        ("lockPlayerTraitDeckSlot", Lock),
        ("rerollPlayerTraitDeckSlot", Reroll),
    ];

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
        SetLocks(player, deck, ask);
        return new NetLockPlayerTraitDeckSlot { resultCode = (int)RESULT_CODE.OK, traitDeck = deck };
    }

    /// <summary>Every locked slot makes it dearer.</summary>
    private static NetAnswer Reroll(ServerPlayer player, JsonObject ask)
    {
        var tables = player.Tables;
        if (FindDeck(player, ask) is not { } deck
            || tables.TraitRerollCostTableData.FindData(TRAIT_TYPE.PLAYER_GRADE) is not { base_reroll_cost: [var price, ..] })
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var open = Enumerable.Range(0, Slots).Where(slot => player.Player.grade >= slot + GradeOfFirstSlot && !IsLocked(ask, slot)).ToList();
        if (open.Count == 0)
            return Refusal.Because(RESULT_CODE.ERR_CANNOT_CHANGE);
        for (var slot = 0; slot < Slots; slot++)
        {
            if (IsLocked(ask, slot) && tables.TraitSlotTableData.FindData(TRAIT_TYPE.PLAYER_GRADE, slot + 1)?.lock_reroll_cost is [var more, ..]
                && more.RewardType == price.RewardType)
                price.Add(more);
        }
        var ledger = new Ledger(player);
        if (!ledger.TryPay(price))
            return Refusal.Because(RESULT_CODE.ERR_NOT_ENOUGH);
        foreach (var slot in open)
            Set(deck, $"trait_{slot}_idx", Draw(tables, slot + 1));
        SetLocks(player, deck, ask);
        var answer = ledger.Answer<NetRerollPlayerTraitDeckSlot>();
        answer.traitDeck = deck;
        return answer;
    }

    private static int Draw(TableManager tables, int slot)
    {
        var traits = tables.TraitTableData.FindGroupData(TRAIT_TYPE.PLAYER_GRADE)!.FindAll(trait => trait.slot == slot);
        var draw = Random.Shared.Next(traits.Sum(static trait => trait.ratio));
        return traits.Find(trait => (draw -= trait.ratio) < 0)!.idx;
    }

    /// <summary>It begins empty; the account has it once something is set there.</summary>
    private static NetTraitDeckData? FindDeck(ServerPlayer player, JsonObject ask)
    {
        var index = ask.Int("traitDeckIdx");
        if (index is < 1 or > Decks)
            return null;
        return player.Data.traitDeckList.Find(deck => deck.trait_type == (int)TRAIT_TYPE.PLAYER_GRADE && deck.index == index)
            ?? new NetTraitDeckData { pid = player.Pid, trait_type = (int)TRAIT_TYPE.PLAYER_GRADE, index = index };
    }

    private static void SetLocks(ServerPlayer player, NetTraitDeckData deck, JsonObject ask)
    {
        if (!player.Data.traitDeckList.Contains(deck))
            player.Data.traitDeckList.Add(deck);
        for (var slot = 0; slot < Slots; slot++)
            Set(deck, $"trait_{slot}_lock", IsLocked(ask, slot) ? 1 : 0);
        player.Change(nameof(player.Data.traitDeckList));
    }

    private static bool IsLocked(JsonObject ask, int slot) => ask.Int($"slot{slot}Lock") == 1;

    private static void Set(NetTraitDeckData deck, string field, int value) => typeof(NetTraitDeckData).GetField(field)!.SetValue(deck, value);
}
