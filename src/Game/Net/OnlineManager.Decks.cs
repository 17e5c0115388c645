/*
 * Saves a hero deck, switches the active deck, or copies one deck onto another. The handlers store
 * the deck or index found in the answer, not the one that was sent.
 */
namespace Quellmoor.Game;

/// <summary>Who goes into which battle.</summary>
public sealed partial class OnlineManager
{
    /// <summary>Sends the whole deck.</summary>
    public void SendDeckEquipHero(NetHeroDeckData deck, Action<NetDeckEquipHero> callback) => New<NetDeckEquipHero>().Send(deck, callback);

    public void SendChangeHeroDeck(DECK_TYPE heroDeckIdx, Action<NetChangeHeroDeck> callback) =>
        New<NetChangeHeroDeck>().Send((int)heroDeckIdx, callback);

    /// <summary>
    /// The target comes first. Both arguments have the same type, so swapping them still compiles
    /// and overwrites the wrong deck.
    /// </summary>
    public void SendCopyHeroDeck(DECK_TYPE targetHeroDeckIdx, DECK_TYPE sourceHeroDeckIdx) =>
        New<NetCopyHeroDeck>().Send((int)targetHeroDeckIdx, (int)sourceHeroDeckIdx, OnReceiveCopyHeroDeck);

    public void OnReceiveDeckEquipHero(NetDeckEquipHero ev)
    {
        // A refusal leaves the stored deck as it is.
        if (ev.IsOk)
            UserManager.Instance.SetHeroDeckData(ev.heroDeck);
    }

    public void OnReceiveChangeHeroDeck(NetChangeHeroDeck ev) => Finish(ev, () => UserManager.Instance.PlayerData!.hero_deck_idx = ev.heroDeckIdx);

    private void OnReceiveCopyHeroDeck(NetCopyHeroDeck ev) => Finish(ev, () => UserManager.Instance.SetHeroDeckData(ev.heroDeck));
}
