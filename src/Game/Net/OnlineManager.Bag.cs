/*
 * Sends the requests to open random, selective and bundle boxes, and takes their answers into the
 * player's data. Each request goes out with the caller's callback, and the three handlers share
 * FinishBox.
 */
namespace Quellmoor.Game;

/// <summary>Boxes in the bag are opened.</summary>
public sealed partial class OnlineManager
{
    public void SendOpenRandomBox(int itemIdx, int count, Action<NetOpenRandomBox> callback) =>
        New<NetOpenRandomBox>().Send(itemIdx, count, callback);

    public void SendOpenSelectiveBox(int itemIdx, int selectIndex, Action<NetOpenSelectiveBox> callback) =>
        New<NetOpenSelectiveBox>().Send(itemIdx, selectIndex, callback);

    public void SendOpenBundleBox(int itemIdx, Action<NetOpenBundleBox> callback) => New<NetOpenBundleBox>().Send(itemIdx, callback);

    public void OnReceiveOpenRandomBox(NetOpenRandomBox ev) => FinishBox(ev);

    public void OnReceiveOpenSelectiveBox(NetOpenSelectiveBox ev) => FinishBox(ev);

    public void OnReceiveOpenBundleBox(NetOpenBundleBox ev) => FinishBox(ev);

    /// <summary>
    /// A refused opening changes nothing here and reports nothing, so the callback has to look at
    /// the result code itself.
    /// </summary>
    private static void FinishBox<T>(NetBoxAnswer<T> ev) where T : NetBoxAnswer<T>, new()
    {
        if (ev.IsOk)
            UserManager.Instance.Apply(ev);
    }
}
