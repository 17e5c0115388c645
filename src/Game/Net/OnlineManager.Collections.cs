/*
 * Raises collections and monster cards, claims group rewards and sells cards, then brings the
 * player's data in line with the answers. Each handler gives Finish the answer and the work to do
 * with it. Data is applied first, and only then are refresh events set or rewards shown, so that
 * what is displayed rests on the new state. An answer goes back to the pool when its callback
 * returns, so it must not be kept.
 */
namespace Quellmoor.Game;

/// <summary>Cards and collections. Callbacks pass their answers on to the handlers here.</summary>
public sealed partial class OnlineManager
{
    public void SendEnhanceCollectionLevel(int collectionIdx, int targetLevel, Action<NetEnhanceCollectionLevel> callback) =>
        New<NetEnhanceCollectionLevel>().Send(collectionIdx, targetLevel, callback);

    public void SendEnhanceMonsterCard(int card_idx, int target_level, Action<NetMonsterCardEnhanceLevel> callback) =>
        New<NetMonsterCardEnhanceLevel>().Send(card_idx, target_level, callback);

    public void SendEnhanceMonsterCardAllByGroup(int group_idx, Action<NetMonsterCardEnhanceLevelAllByGroup> callback) =>
        New<NetMonsterCardEnhanceLevelAllByGroup>().Send(group_idx, callback);

    public void SendGetMonsterCardGroupReward(int group_idx, int step, Action<NetMonsterCardReceiveGroupReward> callback) =>
        New<NetMonsterCardReceiveGroupReward>().Send(group_idx, step, callback);

    public void SendSellMonsterCard(int card_idx, Action<NetMonsterCardSell> callback) => New<NetMonsterCardSell>().Send(card_idx, callback);

    public void OnReceiveEnhanceCollectionLevel(NetEnhanceCollectionLevel ev) => Finish(ev, () =>
    {
        UserManager.Instance.Apply(ev);
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.COLLECTION);
    });

    public void OnReceiveEnhanceMonsterCard(NetMonsterCardEnhanceLevel ev) => Finish(ev, () =>
    {
        UserManager.Instance.Apply(ev);
        // Only the first bag entry counts, and its attr_idx names the card to remove from
        // EnhanceManager. With an empty list nothing is removed.
        if (ev.bagList is [var card, ..])
            EnhanceManager.Instance.Remove(EnhanceManager.TYPE.MONSTER_CARD, card.attr_idx);
    });

    /// <summary>
    /// Takes over just the bag entries, unlike the other handlers, which hand the whole answer to
    /// Apply.
    /// </summary>
    public void OnReceiveEnhanceMonsterCardAllByGroup(NetMonsterCardEnhanceLevelAllByGroup ev) =>
        Finish(ev, () => UserManager.Instance.ApplyBagDatas(ev.bagList));

    public void OnReceiveGetMonsterCardGroupReward(NetMonsterCardReceiveGroupReward ev) => Finish(ev, () =>
    {
        UserManager.Instance.Apply(ev);
        UiUtil.OpenRewardList(ev.rewardList);
    });

    public void OnReceiveSellMonsterCard(NetMonsterCardSell ev) => Finish(ev, () =>
    {
        UserManager.Instance.Apply(ev);
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.MONSTER_CARD);
        UiUtil.OpenRewardList(ev.rewardList);
    });
}
