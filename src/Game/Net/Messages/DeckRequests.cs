using System.Text.Json.Nodes;

namespace Quellmoor.Game;

/// <summary>Chooses the deck that fights on the stages.</summary>
public sealed class NetChangeHeroDeck : NetRequest<NetChangeHeroDeck>
{
    public int heroDeckIdx;

    public void Send(int in_heroDeckIdx, Action<NetChangeHeroDeck> callback) => Send("changeHeroDeck", callback, ("heroDeckIdx", in_heroDeckIdx));
}

/// <summary>Begins a deck as another one stands.</summary>
public sealed class NetCopyHeroDeck : NetRequest<NetCopyHeroDeck>
{
    public NetHeroDeckData heroDeck;

    public void Send(int in_targetHeroDeckIdx, int in_sourceHeroDeckIdx, Action<NetCopyHeroDeck> callback) =>
        Send("copyHeroDeck", callback, ("targetHeroDeckIdx", in_targetHeroDeckIdx), ("sourceHeroDeckIdx", in_sourceHeroDeckIdx));
}

/// <summary>Sets a whole deck.</summary>
public sealed class NetDeckEquipHero : NetRequest<NetDeckEquipHero>
{
    /// <summary>The places that a deck has on the way; the last three are for later.</summary>
    public const int Places = 15;

    public NetHeroDeckData heroDeck;

    public void Send(NetHeroDeckData deck, Action<NetDeckEquipHero> callback) => Send("deckEquipHero", callback,
    [
        ("heroDeckIdx", deck.deck_idx),
        ("leaderIndex", deck.leader_index),
        .. Enumerable.Range(0, Places).Select(place => ($"heroIdx{place}", (JsonNode?)deck.GetHeroIndexAt(place))),
    ]);
}
