/*
 * Sends the requests that reroll, lock or switch trait decks and takes their answers into
 * UserManager. Rerolls and the deck switch hand the answer to the caller's callback, so the
 * account copy changes only once that callback passes it to the matching public OnReceive method.
 * The locks name their private handlers themselves and need nothing of the caller. Each handler
 * goes through Finish, which applies a good answer and only logs a refused one.
 */
namespace Quellmoor.Game;

/// <summary>The traits that the player's grade opens, and those of heroes.</summary>
public sealed partial class OnlineManager
{
    public void SendRerollPlayerTraitDeckSlot(int traitDeckIdx, IEnumerable<int> locks, Action<NetRerollPlayerTraitDeckSlot> callback) =>
        New<NetRerollPlayerTraitDeckSlot>().Send(traitDeckIdx, locks, callback);

    public void SendLockPlayerTraitDeckSlot(int traitDeckIdx, IEnumerable<int> locks) =>
        New<NetLockPlayerTraitDeckSlot>().Send(traitDeckIdx, locks, OnReceiveLockPlayerTraitDeckSlot);

    public void SendChangePlayerTraitDeck(int traitDeckIdx, Action<NetChangePlayerTraitDeck> callback) =>
        New<NetChangePlayerTraitDeck>().Send(traitDeckIdx, callback);

    public void SendRerollHeroTraitDeckSlot(int heroIdx, int costIndex, IEnumerable<int> locks, Action<NetRerollHeroTraitDeckSlot> callback) =>
        New<NetRerollHeroTraitDeckSlot>().Send(heroIdx, costIndex, locks, callback);

    public void SendLockHeroTraitDeckSlot(int heroIdx, IEnumerable<int> locks) =>
        New<NetLockHeroTraitDeckSlot>().Send(heroIdx, locks, OnReceiveLockHeroTraitDeckSlot);

    public void OnReceiveRerollPlayerTraitDeckSlot(NetRerollPlayerTraitDeckSlot ev) =>
        Finish(ev, () => ApplyRoll(ev, ev.traitDeck));

    public void OnReceiveRerollHeroTraitDeckSlot(NetRerollHeroTraitDeckSlot ev) =>
        Finish(ev, () => ApplyRoll(ev, ev.traitDeck));

    public void OnReceiveChangePlayerTraitDeck(NetChangePlayerTraitDeck ev) => Finish(ev, () =>
    {
        // PlayerData must be loaded by now, or this throws and ApplyGradeTrait is not reached. The
        // answer brings only the index of the deck, not its contents.
        UserManager.Instance.PlayerData!.trait_deck_idx = ev.traitDeckIdx;
        UserManager.Instance.ApplyGradeTrait();
    });

    private void OnReceiveLockPlayerTraitDeckSlot(NetLockPlayerTraitDeckSlot ev) =>
        Finish(ev, () => UserManager.Instance.SetTraitDeckData(ev.traitDeck));

    private void OnReceiveLockHeroTraitDeckSlot(NetLockHeroTraitDeckSlot ev) =>
        Finish(ev, () => UserManager.Instance.SetTraitDeckData(ev.traitDeck));

    /// <summary>
    /// The deck is an argument of its own because NetAnswer, the type both reroll answers are taken
    /// as, is not asked for it.
    /// </summary>
    private static void ApplyRoll(NetAnswer ev, NetTraitDeckData deck)
    {
        UserManager.Instance.Apply(ev);
        UserManager.Instance.SetTraitDeckData(deck);
    }
}
