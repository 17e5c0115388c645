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

/// <summary>Gives a hero the weapon that was made for it; 0 takes it off.</summary>
public sealed class NetEquipSpecialEquipment : NetRequest<NetEquipSpecialEquipment>
{
    public NetHeroEquipData heroEquip;

    public void Send(int in_heroIdx, int in_equipmentIdx, Action<NetEquipSpecialEquipment> callback) =>
        Send("equipSpecialEquipment", callback, ("heroIdx", in_heroIdx), ("equipmentIdx", in_equipmentIdx));
}

/// <summary>Puts pieces of gear on a hero; 0 keeps what it wears there.</summary>
public sealed class NetHeroEquipEquipment : NetRequest<NetHeroEquipEquipment>
{
    public List<NetBagData> bagList;
    public NetHeroEquipData heroEquip;

    /// <param name="pieces">By <see cref="EQUIP_SLOT_TYPE"/>, the six that a hero has.</param>
    public void Send(int in_heroIdx, int[] pieces, Action<NetHeroEquipEquipment> callback) => Send("heroEquipEquipment", callback,
        ("heroIdx", in_heroIdx), ("weaponIdx", pieces[0]), ("chestIdx", pieces[1]), ("glovesIdx", pieces[2]), ("shoesIdx", pieces[3]),
        ("accHandIdx", pieces[4]), ("accHeadIdx", pieces[5]));
}

/// <summary>A hero wears a whole set and is ready for the next.</summary>
public sealed class NetEnhanceHeroEquipGrade : NetRequest<NetEnhanceHeroEquipGrade>
{
    public NetHeroEquipData heroEquip;

    public void Send(int in_heroIdx, Action<NetEnhanceHeroEquipGrade> callback) => Send("enhanceHeroEquipGrade", callback, ("heroIdx", in_heroIdx));
}
