/*
 * Sends requests to level, reset, awaken and sell heroes, and applies the answers to the bag.
 * Where one hero changes, the handler gives the change to ShowGrowth as an action, so that battle
 * points can be compared around it. Tutorial counts and purchase checks depend on levels and ranks
 * from before the change, so those are read before the new bag data is stored.
 */
namespace Quellmoor.Game;

/// <summary>Heroes grow. Callbacks pass their answers on to the handlers here, which tell the player how much stronger the hero became.</summary>
public sealed partial class OnlineManager
{
    public void SendEnhanceHero(int heroIdx, int targetLevel, Action<NetEnhanceHero> callback) =>
        New<NetEnhanceHero>().Send(heroIdx, targetLevel, callback);

    public void SendResetHeroLevel(int heroIdx, Action<NetResetHeroLevel> callback) => New<NetResetHeroLevel>().Send(heroIdx, callback);

    public void SendEnhanceHeroRank(int heroIdx, int targetRank, Action<NetEnhanceHeroRank> callback) =>
        New<NetEnhanceHeroRank>().Send(heroIdx, targetRank, callback);

    public void SendEnhanceHeroRankAll(Action<NetEnhanceHeroRankAll> callback) => New<NetEnhanceHeroRankAll>().Send(callback);

    public void SendSellHero(int heroIdx, Action<NetSellHero> callback) => New<NetSellHero>().Send(heroIdx, callback);

    public void SendSellHeroAll(Action<NetSellHeroAll> callback) => New<NetSellHeroAll>().Send(callback);

    public void OnReceiveEnhanceHero(NetEnhanceHero ev) => Finish(ev, () =>
    {
        // The first entry is taken as the hero who grew. With an empty list nothing is applied,
        // and the slots and EnhanceManager stay untouched.
        if (ev.bagList is not [var hero, ..])
            return;
        var heroIdx = hero.attr_idx;
        ShowGrowth(heroIdx, () =>
        {
            // Has to be read before Apply overwrites the bag. A hero not found there counts as
            // level 1, so reaching level 5 reports 4 levels gained.
            var before = UserManager.Instance.FindHeroBagData(heroIdx)?.level ?? 1;
            UserManager.Instance.Apply(ev);
            NotificationManager.Instance.RefreshCollectionHero();
            var gained = hero.level - before;
            TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.LEVELUP_HERO, 0, gained);
            TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.LEVELUP_HERO_AUTO, 0, gained);
        });
        UiUtil.RefreshHeroSlots();
        // Taken off EnhanceManager once the new level is stored.
        EnhanceManager.Instance.Remove(EnhanceManager.TYPE.HERO, heroIdx);
    });

    public void OnReceiveResetHeroLevel(NetResetHeroLevel ev) => Finish(ev, () =>
    {
        UiUtil.OpenRewardList(ev.rewardList);
        // The token that the reset cost is there, too.
        if (ev.bagList.Find(static bag => bag.type == (int)BAG_TYPE.HERO) is not { } hero)
            return;
        // The hero was searched by type, as the first entry may be the token. Stats are
        // recalculated inside the measured action, after the bag has changed.
        ShowGrowth(hero.attr_idx, () =>
        {
            UserManager.Instance.Apply(ev);
            UserManager.Instance.ApplyCharacterStat();
        });
    });

    public void OnReceiveEnhanceHeroRank(NetEnhanceHeroRank ev) => Finish(ev, () =>
    {
        // Without a target hero the tutorial gets one plain count; with one it gets an event for
        // each hero in the answer, with index and rank.
        if (TutorialManager.Instance.CurrenTargetIdx == 0)
            TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.AWAKENING_HERO, 0, 1);
        else
            ev.bagList.ForEach(TellAwakening);
        if (ev.bagList is [var hero, ..])
            ShowGrowth(hero.attr_idx, () => ApplyAwakening(ev.bagList, ev.playHistoryList));
    });

    public void OnReceiveEnhanceHeroRankAll(NetEnhanceHeroRankAll ev) => Finish(ev, () =>
    {
        // Of all the heroes awakened at once, just the tutorial's target is reported in detail;
        // the whole batch then counts as 1 below.
        ev.bagList.FindAll(static hero => hero.attr_idx == TutorialManager.Instance.CurrenTargetIdx).ForEach(TellAwakening);
        ApplyAwakening(ev.bagList, ev.playHistoryList);
        NotificationManager.Instance.RefreshHero();
        UiUtil.OpenAwakeningList(ev.bagList);
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.AWAKENING_HERO, 0, 1);
    });

    public void OnReceiveSellHero(NetSellHero ev) => Finish(ev, () => UserManager.Instance.Apply(ev));

    public void OnReceiveSellHeroAll(NetSellHeroAll ev) => Finish(ev, () =>
    {
        UserManager.Instance.Apply(ev);
        NotificationManager.Instance.RefreshHero();
    });

    /// <summary>
    /// The action makes the change itself: GetBattlePointDiff receives it with the hero's index,
    /// and the result goes to the display. Callers must not apply the same data before.
    /// </summary>
    private static void ShowGrowth(int heroIdx, Action apply) =>
        UiUtil.ShowUpdatedBattlePoint(UserManager.Instance.GetBattlePointDiff(heroIdx, apply));

    /// <summary>
    /// Reports one less than the new rank: a hero now at rank 3 is told as 2.
    /// </summary>
    private static void TellAwakening(NetBagData hero) =>
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.AWAKENING_HERO_DETAIL, hero.attr_idx, hero.rank - 1);

    private static void ApplyAwakening(List<NetBagData> heroes, List<NetPlayHistoryData> history)
    {
        // Compares the new rank with the one still in the bag, so the loop must end before
        // ApplyBagDatas. Afterwards both would be the same. A hero not in the bag counts as rank
        // 0.
        foreach (var hero in heroes)
            PurchaseManager.Instance.CheckAwakeHero(hero.attr_idx, hero.rank, UserManager.Instance.FindHeroBagData(hero.attr_idx)?.rank ?? 0);
        UserManager.Instance.ApplyBagDatas(heroes);
        UserManager.Instance.ApplyPlayHistoryDatas(history);
    }
}
