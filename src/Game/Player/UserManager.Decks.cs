namespace Quellmoor.Game;

/// <summary>Who fights, and how strong they are.</summary>
public sealed partial class UserManager
{
    private readonly Dictionary<DECK_TYPE, NetHeroDeckData> _heroDecks = [];

    /// <summary>All that the account adds to its heroes.</summary>
    public PlayerStatData StatData { get; set; } = new();

    /// <summary>The deck that the player chose for the idle stage.</summary>
    public DECK_TYPE IdleDeckType => PlayerData is { hero_deck_idx: not 0 } player ? (DECK_TYPE)player.hero_deck_idx : DECK_TYPE.IDLE;

    public void SetHeroDeck(NetHeroDeckData deck) => _heroDecks[(DECK_TYPE)deck.deck_idx] = deck;

    /// <summary>Where the player has not chosen yet, the heroes of the idle stage fight.</summary>
    public NetHeroDeckData? FindHeroDeckOrCopyFromIdleDeck(DECK_TYPE type) =>
        _heroDecks.GetValueOrDefault(type) ?? _heroDecks.GetValueOrDefault(IdleDeckType);
}
