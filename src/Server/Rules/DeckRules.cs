/*
 * Keeps which heroes stand in which deck, and which deck is chosen for idling. Copying and
 * arranging each build a complete deck and hand it to Set, which puts it in place of the stored
 * one with the same index. Choosing a deck only writes its index to the player's record.
 */
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Who goes into which battle.</summary>
internal static class DeckRules
{
    public static IEnumerable<(string, PlayerRule)> All() =>
    [
        ("changeHeroDeck", ChangeHeroDeck),
        ("copyHeroDeck", CopyHeroDeck),
        ("deckEquipHero", DeckEquipHero),
    ];

    private static NetAnswer ChangeHeroDeck(ServerPlayer player, JsonObject ask)
    {
        var deck = ask.Int("heroDeckIdx");
        // Stricter than IsDeck: only idle decks can be chosen here. Whether one is stored under
        // that index is not asked.
        if (!((DECK_TYPE)deck).IsIdle())
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        player.Player.hero_deck_idx = deck;
        player.Change(nameof(player));
        return new NetChangeHeroDeck { resultCode = (int)RESULT_CODE.OK, heroDeckIdx = deck };
    }

    private static NetAnswer CopyHeroDeck(ServerPlayer player, JsonObject ask)
    {
        var target = ask.Int("targetHeroDeckIdx");
        var source = ask.Int("sourceHeroDeckIdx");
        if (!IsDeck(target) || player.Data.heroDeckList.Find(deck => deck.deck_idx == source) is not { } known)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var copy = new NetHeroDeckData();
        Extensions.CopyHeroDeckData(copy, known);
        // Set after the copying, so that the new deck carries the target's index whatever was
        // copied.
        copy.deck_idx = target;
        return new NetCopyHeroDeck { resultCode = (int)RESULT_CODE.OK, heroDeck = Set(player, copy) };
    }

    /// <summary>Arranges a deck. Nobody stands twice in it, and only those fight whom the player has.</summary>
    private static NetAnswer DeckEquipHero(ServerPlayer player, JsonObject ask)
    {
        // Zero marks an empty place. This array keeps the places, which the leader's index refers
        // to; standing drops the empty ones.
        var heroes = Enumerable.Range(0, GameUtil.MAX_DECK_SLOT).Select(place => ask.Int($"heroIdx{place}")).ToArray();
        var deck = ask.Int("heroDeckIdx");
        var leader = ask.Int("leaderIndex");
        var standing = heroes.Where(static hero => hero != 0).ToList();
        // The leader's range is checked before it is used as an index. For heroes 7, 0, 9 a leader
        // of 1 is refused, and so is an empty deck, as its leader's place is 0.
        if (!IsDeck(deck) || leader < 0 || leader >= GameUtil.MAX_DECK_SLOT || heroes[leader] == 0 || standing.Distinct().Count() != standing.Count
            || !standing.TrueForAll(hero => player.FindBag(BAG_TYPE.HERO, hero) is not null))
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        return new NetDeckEquipHero
        {
            resultCode = (int)RESULT_CODE.OK,
            heroDeck = Set(player, Extensions.MakeHeroDeck(player.Pid, deck, leader, heroes)),
        };
    }

    private static bool IsDeck(int deck) => (DECK_TYPE)deck is > DECK_TYPE.NONE and < DECK_TYPE.MAX;

    private static NetHeroDeckData Set(ServerPlayer player, NetHeroDeckData deck)
    {
        // Removing before adding keeps one deck for each index.
        player.Data.heroDeckList.RemoveAll(known => known.deck_idx == deck.deck_idx);
        player.Data.heroDeckList.Add(deck);
        player.Change(nameof(player.Data.heroDeckList));
        return deck;
    }
}
