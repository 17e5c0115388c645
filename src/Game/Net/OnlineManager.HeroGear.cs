/*
 * Sends requests about a single hero's equipment and essence mastery, and applies the answers to
 * the account. Each request names the hero by index and returns through the caller's callback,
 * which is expected to call the matching OnReceive method. Putting on pieces or special equipment
 * goes through ShowGrowth, so the player sees the change in battle points; grade and mastery are
 * stored without it.
 */
namespace Quellmoor.Game;

/// <summary>What a single hero wears. Callbacks pass their answers on to the handlers here.</summary>
public sealed partial class OnlineManager
{
    public void SendEquipSpecialEquipment(int heroIdx, int equipmentIdx, Action<NetEquipSpecialEquipment> callback) =>
        New<NetEquipSpecialEquipment>().Send(heroIdx, equipmentIdx, callback);

    public void SendHeroEquipEquipment(int heroIdx, int[] pieces, Action<NetHeroEquipEquipment> callback) =>
        New<NetHeroEquipEquipment>().Send(heroIdx, pieces, callback);

    public void SendEnhanceHeroEquipGrade(int heroIdx, Action<NetEnhanceHeroEquipGrade> callback) =>
        New<NetEnhanceHeroEquipGrade>().Send(heroIdx, callback);

    public void SendEnhanceHeroEssenceMastery(int heroIdx, int targetLevel, Action<NetEnhanceHeroEssenceMastery> callback) =>
        New<NetEnhanceHeroEssenceMastery>().Send(heroIdx, targetLevel, callback);

    public void OnReceiveHeroEquipEquipment(NetHeroEquipEquipment ev) => Finish(ev, () =>
    {
        UserManager.Instance.Apply(ev);
        // The gear is handed over as an action, because GetBattlePointDiff takes the change
        // together with the hero. Applying it beforehand would leave no difference to show.
        ShowGrowth(ev.heroEquip.hero_idx, () => UserManager.Instance.ApplyHeroEquipData(ev.heroEquip));
    });

    public void OnReceiveEnhanceHeroEquipGrade(NetEnhanceHeroEquipGrade ev) => Finish(ev, () =>
    {
        UserManager.Instance.ApplyHeroEquipData(ev.heroEquip);
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.UPGRADE_EQUIPMENT, ev.heroEquip.hero_idx, 1);
    });

    public void OnReceiveEnhanceHeroEssenceMastery(NetEnhanceHeroEssenceMastery ev) => Finish(ev, () => UserManager.Instance.Apply(ev));

    public void OnReceiveEquipSpecialEquipment(NetEquipSpecialEquipment ev)
    {
        // This refusal has its own message and does not reach Finish.
        if (ev.resultCode == (int)RESULT_CODE.ERR_NOT_EXIST)
        {
            UiUtil.SetSimpleMessage(StringId.NOTHING_THERE);
            return;
        }
        Finish(ev, () =>
        {
            // The gear must be stored before the character's stats, the hero marks and the
            // tutorial step are brought up to date.
            ShowGrowth(ev.heroEquip.hero_idx, () => UserManager.Instance.ApplyHeroEquipData(ev.heroEquip));
            UserManager.Instance.ApplyCharacterStat();
            NotificationManager.Instance.RefreshHero();
            TutorialManager.Instance.UpdateStep();
        });
    }
}
