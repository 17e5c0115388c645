/*
 * Levels, mixes and ranks up equipment, one piece or a whole type at a time, and stores what comes
 * back. Each request takes a callback, and the caller passes the answer to the matching handler.
 * Mixing and ranking only write the returned bag entries, while levelling also refreshes the
 * battle points, the tutorial and what EnhanceManager holds for the item.
 */
namespace Quellmoor.Game;

/// <summary>Equipment grows and is combined.</summary>
public sealed partial class OnlineManager
{
    public void SendEnhanceEquipment(int equipmentIdx, int targetLevel, Action<NetEnhanceEquipment> callback) =>
        New<NetEnhanceEquipment>().Send(equipmentIdx, targetLevel, callback);

    public void SendMixEquipment(int equipmentIdx, int mixCount, Action<NetMixEquipment> callback) =>
        New<NetMixEquipment>().Send(equipmentIdx, mixCount, callback);

    public void SendMixEquipmentAll(EQUIP_TYPE equipType, bool ignoreLock, Action<NetMixEquipmentAll> callback) =>
        New<NetMixEquipmentAll>().Send(equipType, ignoreLock, callback);

    public void SendEnhanceEquipmentRank(int equipmentIdx, int targetRank, int materialAmount, Action<NetEnhanceEquipmentRank> callback) =>
        New<NetEnhanceEquipmentRank>().Send(equipmentIdx, targetRank, materialAmount, callback);

    public void SendEnhanceEquipmentRankAll(EQUIP_TYPE equipType, bool ignoreLock, Action<NetEnhanceEquipmentRankAll> callback) =>
        New<NetEnhanceEquipmentRankAll>().Send(equipType, ignoreLock, callback);

    public void OnReceiveEnhanceEquipment(NetEnhanceEquipment ev) => Finish(ev, () =>
    {
        UserManager.Instance.Apply(ev);
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.BATTLE_POINT);
        TutorialManager.Instance.UpdateStep();
        // The first entry of bagList is taken as the enhanced item, and its index tells
        // EnhanceManager what to remove. An empty list removes nothing. This comes last, when the
        // new level is already applied.
        if (ev.bagList is [var enhanced, ..])
            EnhanceManager.Instance.Remove(EnhanceManager.TYPE.EQUIPMENT, enhanced.attr_idx);
    });

    public void OnReceiveMixEquipment(NetMixEquipment ev) => Finish(ev, () => UserManager.Instance.ApplyBagDatas(ev.bagList));

    public void OnReceiveMixEquipmentAll(NetMixEquipmentAll ev) => Finish(ev, () => UserManager.Instance.ApplyBagDatas(ev.bagList));

    public void OnReceiveEnhanceEquipmentRank(NetEnhanceEquipmentRank ev) => Finish(ev, () => UserManager.Instance.ApplyBagDatas(ev.bagList));

    public void OnReceiveEnhanceEquipmentRankAll(NetEnhanceEquipmentRankAll ev) => Finish(ev, () => UserManager.Instance.ApplyBagDatas(ev.bagList));
}
