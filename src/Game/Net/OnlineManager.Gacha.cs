/*
 * Summons things and claims the rewards for summon counts and gacha levels. A successful summon
 * runs through ApplySummon, which notes first-time pets and heroes, applies the answer with its
 * history and counts, and then refreshes the notices, contents and tutorial that follow from them.
 * The two reward claims apply the answer and then the one record that came with it, counts or
 * history.
 */
namespace Quellmoor.Game;

/// <summary>Summons and what they lead to. Callbacks pass their answers on to the handlers here.</summary>
public sealed partial class OnlineManager
{
    public void SendGacha(GACHA_GROUP_TYPE gacha_group_idx, int gacha_level, int gacha_idx, Action<NetGacha> callback) =>
        New<NetGacha>().Send((int)gacha_group_idx, gacha_level, gacha_idx, callback);

    public void SendReceiveGachaCountReward(int gachaCountRewardIdx, int targetOrder, Action<NetReceiveGachaCountReward> callback) =>
        New<NetReceiveGachaCountReward>().Send(gachaCountRewardIdx, targetOrder, callback);

    public void SendGachaLevelupReward(GACHA_GROUP_TYPE gacha_group_idx, int gacha_level, Action<NetReceiveGachaLevelupReward> callback) =>
        New<NetReceiveGachaLevelupReward>().Send((int)gacha_group_idx, gacha_level, callback);

    public void OnReceiveGacha(NetGacha ev)
    {
        if (ev.IsOk)
            ApplySummon(ev);
        else if (ev.resultCode == (int)RESULT_CODE.ERR_CAN_NOT_PAY_COST)
            UiUtil.SetSimpleMessage(StringId.CANNOT_PAY);
        else
            LogError(ev.resultCode);
    }

    public void OnReceiveGachaCountReward(NetReceiveGachaCountReward ev) => Finish(ev, () =>
    {
        UserManager.Instance.Apply(ev);
        UserManager.Instance.ApplyGachaCountList(ev.gachaCountList);
    });

    public void OnReceiveGachaLevelupReward(NetReceiveGachaLevelupReward ev) => Finish(ev, () =>
    {
        UserManager.Instance.Apply(ev);
        UserManager.Instance.ApplyGachaHistory(ev.gachaHistory);
    });

    private static void ApplySummon(NetGacha ev)
    {
        var user = UserManager.Instance;
        // Afterwards nobody can tell who is new.
        ev.bagList.ForEach(NoteFirst);
        user.Apply(ev);
        user.ApplyGachaHistory(ev.gachaHistory);
        user.ApplyGachaCountList(ev.gachaCountList);
        // The notices take no arguments and work from stored data, so they come after everything
        // above is applied.
        NotificationManager.Instance.RefreshGacha();
        NotificationManager.Instance.RefreshProfile();
        NotificationManager.Instance.RefreshPet();
        ContentsManager.Instance.UpdateOnReceiveGacha(ev.rewardList);
        TutorialManager.Instance.UpdateOnReceiveGacha(ev.rewardList);
    }

    /// <summary>
    /// A pet or hero is new when its index is missing from StatData. A new hero is noted twice
    /// under the same index, as hero and as portrait; a pet is noted once.
    /// </summary>
    private static void NoteFirst(NetBagData thing)
    {
        var user = UserManager.Instance;
        if (thing.type == (int)BAG_TYPE.PET && !user.StatData.PetDatas.ContainsKey(thing.attr_idx))
            user.FirstAcquiredPet.Add(thing.attr_idx);
        // A pet also gets to this check and leaves here, as its type is not HERO.
        if (thing.type != (int)BAG_TYPE.HERO || user.StatData.HeroDatas.ContainsKey(thing.attr_idx))
            return;
        user.FirstAcquiredHero.Add(thing.attr_idx);
        user.FirstAcquiredPortrait.Add(thing.attr_idx);
    }
}
