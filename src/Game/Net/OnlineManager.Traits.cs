namespace Quellmoor.Game;

/// <summary>The traits that the player's grade opens.</summary>
public sealed partial class OnlineManager
{
    public void SendRerollPlayerTraitDeckSlot(int traitDeckIdx, IEnumerable<int> locks, Action<NetRerollPlayerTraitDeckSlot> callback) =>
        New<NetRerollPlayerTraitDeckSlot>().Send(traitDeckIdx, locks, callback);

    public void SendLockPlayerTraitDeckSlot(int traitDeckIdx, IEnumerable<int> locks) =>
        New<NetLockPlayerTraitDeckSlot>().Send(traitDeckIdx, locks, OnReceiveLockPlayerTraitDeckSlot);

    public void SendChangePlayerTraitDeck(int traitDeckIdx, Action<NetChangePlayerTraitDeck> callback) =>
        New<NetChangePlayerTraitDeck>().Send(traitDeckIdx, callback);

    public void OnReceiveRerollPlayerTraitDeckSlot(NetRerollPlayerTraitDeckSlot ev) => Finish(ev, () =>
    {
        UserManager.Instance.UpdatePlayerProperties(ev.updatedPlayerProperties);
        UserManager.Instance.ApplyBagDatas(ev.bagList);
        UserManager.Instance.SetTraitDeckData(ev.traitDeck);
    });

    public void OnReceiveChangePlayerTraitDeck(NetChangePlayerTraitDeck ev) => Finish(ev, () =>
    {
        UserManager.Instance.PlayerData!.trait_deck_idx = ev.traitDeckIdx;
        UserManager.Instance.ApplyGradeTrait();
    });

    private void OnReceiveLockPlayerTraitDeckSlot(NetLockPlayerTraitDeckSlot ev) =>
        Finish(ev, () => UserManager.Instance.SetTraitDeckData(ev.traitDeck));
}
