namespace Quellmoor.Game;

public static partial class Extensions
{
    /// <summary>Finds the hero in a place; 0 when it is empty, and for other places than 0 to 14.</summary>
    public static int GetHeroIndexAt(this NetHeroDeckData deck, int slot) => At(slot,
    [
        deck.hero_idx_0, deck.hero_idx_1, deck.hero_idx_2, deck.hero_idx_3, deck.hero_idx_4,
        deck.hero_idx_5, deck.hero_idx_6, deck.hero_idx_7, deck.hero_idx_8, deck.hero_idx_9,
        deck.hero_idx_10, deck.hero_idx_11, deck.hero_idx_12, deck.hero_idx_13, deck.hero_idx_14,
    ]);

    /// <summary>Finds who leads; the player's own character where nobody does.</summary>
    public static int GetLeaderHeroIndex(this NetHeroDeckData? deck) =>
        deck?.GetHeroIndexAt(deck.leader_index) is { } leader and not 0 ? leader : GameUtil.MAIN_HERO_IDX;

    /// <summary>Finds the heroes of the twelve places; without a deck the player's own character is alone.</summary>
    public static int[] GetHeroIndexes(this NetHeroDeckData? deck)
    {
        var heroes = new int[GameUtil.MAX_DECK_SLOT];
        if (deck is null)
            heroes[0] = GameUtil.MAIN_HERO_IDX;
        for (var slot = 0; slot < GameUtil.MAX_DECK_SLOT && deck is not null; slot++)
            heroes[slot] = deck.GetHeroIndexAt(slot);
        return heroes;
    }

    /// <summary>Makes a deck. Places beyond the list stay empty.</summary>
    public static NetHeroDeckData MakeHeroDeck(long pid, int deckIdx, int leaderIndex, IReadOnlyList<int> heroes)
    {
        var deck = new NetHeroDeckData { pid = pid, deck_idx = deckIdx, leader_index = leaderIndex };
        for (var place = 0; place < Math.Min(heroes.Count, GameUtil.MAX_DECK_SLOT); place++)
            typeof(NetHeroDeckData).GetField($"hero_idx_{place}")!.SetValue(deck, heroes[place]);
        return deck;
    }

    public static NetHeroDeckData? GetFirstHeroDeck(List<PlayerParamList>? groups) =>
        groups is [var first, ..] ? ToHeroDeckData(first) : null;
}
