using System.Text.Json.Nodes;

namespace Quellmoor.Game;

/// <summary>Chooses which of the player's own trait decks counts.</summary>
public sealed class NetChangePlayerTraitDeck : NetRequest<NetChangePlayerTraitDeck>
{
    public int traitDeckIdx;

    public void Send(int in_traitDeckIdx, Action<NetChangePlayerTraitDeck> callback) =>
        Send("changePlayerTraitDeck", callback, ("traitDeckIdx", in_traitDeckIdx));
}

/// <summary>Keeps traits of the player from the next roll.</summary>
public sealed class NetLockPlayerTraitDeckSlot : NetRequest<NetLockPlayerTraitDeckSlot>
{
    public NetTraitDeckData traitDeck;

    /// <param name="in_locks">1 where the trait stays, from the first slot.</param>
    public void Send(int in_traitDeckIdx, IEnumerable<int> in_locks, Action<NetLockPlayerTraitDeckSlot> callback) =>
        Send("lockPlayerTraitDeckSlot", callback, [("traitDeckIdx", in_traitDeckIdx), .. ToFields(in_locks)]);

    internal static IEnumerable<(string, JsonNode?)> ToFields(IEnumerable<int> locks) =>
        locks.Select(static (isLocked, slot) => ($"slot{slot}Lock", (JsonNode?)isLocked));
}

/// <summary>Rolls the player's traits that are not locked.</summary>
public sealed class NetRerollPlayerTraitDeckSlot : NetRequest<NetRerollPlayerTraitDeckSlot>
{
    public NetTraitDeckData traitDeck;
    public List<NetIntStringPairInfo> updatedPlayerProperties;
    public List<NetBagData> bagList;

    public void Send(int in_traitDeckIdx, IEnumerable<int> in_locks, Action<NetRerollPlayerTraitDeckSlot> callback) =>
        Send("rerollPlayerTraitDeckSlot", callback,
            [("traitDeckIdx", in_traitDeckIdx), ("costIndex", 0), .. NetLockPlayerTraitDeckSlot.ToFields(in_locks)]);
}

/// <summary>Keeps traits of a hero from the next roll.</summary>
public sealed class NetLockHeroTraitDeckSlot : NetRequest<NetLockHeroTraitDeckSlot>
{
    public NetTraitDeckData traitDeck;

    /// <param name="in_locks">1 where the trait stays, from the first slot.</param>
    public void Send(int in_heroIdx, IEnumerable<int> in_locks, Action<NetLockHeroTraitDeckSlot> callback) =>
        Send("lockHeroTraitDeckSlot", callback, [("heroIdx", in_heroIdx), .. NetLockPlayerTraitDeckSlot.ToFields(in_locks)]);
}

/// <summary>Rolls a hero's traits that are not locked, for one of several prices.</summary>
public sealed class NetRerollHeroTraitDeckSlot : NetRequest<NetRerollHeroTraitDeckSlot>
{
    public NetTraitDeckData traitDeck;
    public List<NetIntStringPairInfo> updatedPlayerProperties;
    public List<NetBagData> bagList;

    public void Send(int in_heroIdx, int in_costIndex, IEnumerable<int> in_locks, Action<NetRerollHeroTraitDeckSlot> callback) =>
        Send("rerollHeroTraitDeckSlot", callback,
            [("heroIdx", in_heroIdx), ("costIndex", in_costIndex), .. NetLockPlayerTraitDeckSlot.ToFields(in_locks)]);
}
