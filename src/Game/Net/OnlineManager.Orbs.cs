/*
 * Sends the orb's requests to level up, draw, choose and restore equipment, and applies the
 * answers. Draws store their pieces and properties through Apply and count towards the tutorial
 * through CountOrbs. Choosing and restoring go through Wear, which also rebuilds the main
 * character and the stats.
 */
namespace Quellmoor.Game;

/// <summary>The orb, which gives the player's own character its equipment.</summary>
public sealed partial class OnlineManager
{
    public void SendOrbLevelEnhance(int targetLevel, Action<NetOrbLevelEnhance> callback) => New<NetOrbLevelEnhance>().Send(targetLevel, callback);

    public void SendOrbEquipmentGacha(Action<NetOrbEquipmentGacha> callback) => New<NetOrbEquipmentGacha>().Send(callback);

    public void SendOrbEquipmentGachaBatch(int orbGachaBatchIdx, int targetTier, Action<NetOrbEquipmentGachaBatch> callback) =>
        New<NetOrbEquipmentGachaBatch>().Send(orbGachaBatchIdx, targetTier, callback);

    public void SendOrbEquipmentSelect(bool isSelectNew, Action<NetOrbEquipmentSelect> callback) =>
        New<NetOrbEquipmentSelect>().Send(isSelectNew ? 1 : 0, callback);

    public void SendOrbEquipmentRestore(ORB_EQUIP_SLOT_TYPE slotType, Action<NetOrbEquipmentRestore> callback) =>
        New<NetOrbEquipmentRestore>().Send((int)slotType, callback);

    public void OnReceiveOrbLevelEnhance(NetOrbLevelEnhance ev) => Finish(ev, () =>
    {
        UserManager.Instance.Apply(ev);
        // A new orb level also empties the stored history of orb equipment.
        UserManager.Instance.RemoveOrbEquipmentHistoryDatas();
        TutorialManager.Instance.UpdateStep();
    });

    public void OnReceiveOrbEquipmentGacha(NetOrbEquipmentGacha ev) => Finish(ev, () =>
    {
        Apply(ev.orbEquipmentList, ev.updatedPlayerProperties);
        CountOrbs(ev.playHistoryList, 1);
    });

    public void OnReceiveOrbEquipmentGachaBatch(NetOrbEquipmentGachaBatch ev) => Finish(ev, () =>
    {
        Apply(ev.orbEquipmentList, ev.updatedPlayerProperties);
        // Counts the draws that the answer reports as made; a draw of 7 adds 7 to both tutorial
        // events, where a single draw adds 1.
        CountOrbs(ev.playHistoryList, ev.actualCount);
    });

    public void OnReceiveOrbEquipmentSelect(NetOrbEquipmentSelect ev) => Finish(ev, () => Wear(ev.orbEquipmentList, ev.updatedPlayerProperties));

    /// <summary>Puts the piece back on. A refusal only says that there was none.</summary>
    public void OnReceiveOrbEquipmentRestore(NetOrbEquipmentRestore ev)
    {
        // SKIPPED ends here without a message or any change; other results go to Finish.
        if (ev.resultCode != (int)RESULT_CODE.SKIPPED)
            Finish(ev, () => Wear(ev.orbEquipmentList, ev.updatedPlayerProperties));
    }

    /// <summary>
    /// Stores pieces and properties together, as both come from the same answer. It does not touch
    /// the character's look or stats; Wear does that.
    /// </summary>
    private static void Apply(List<NetOrbEquipmentData> orbs, List<NetIntStringPairInfo> properties)
    {
        UserManager.Instance.ApplyOrbEquipmentDatas(orbs);
        UserManager.Instance.UpdatePlayerProperties(properties);
    }

    private static void CountOrbs(List<NetPlayHistoryData> history, int count)
    {
        UserManager.Instance.ApplyPlayHistoryDatas(history);
        // One draw feeds two tutorial events, so either kind of step moves on by the same count.
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.TRY_ORB_GACHA, 0, count);
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.ORB_GACHA_AUTO, 0, count);
    }

    /// <summary>Puts pieces on. A weapon changes who the player's character is.</summary>
    private static void Wear(List<NetOrbEquipmentData> orbs, List<NetIntStringPairInfo> properties)
    {
        var user = UserManager.Instance;
        Apply(orbs, properties);
        // Must follow Apply, since it reads the stats and player data just updated. Player data
        // has to be present here. The player's and the character's stats are worked out after
        // that.
        GameUtil.RefreshMainCharacter(user.StatData, user.PlayerData!);
        user.ApplyPlayerStat();
        user.ApplyCharacterStat();
    }
}
