/*
 * Buys, sells, draws and equips costumes, and keeps the user data and the screens in step with the
 * answers. Buying and selling store the changes first and then open the reward list. A draw can
 * start a sale of its own, and the reward list then opens with the answer to that sale instead of
 * the draw's. Equipping concerns one hero, so it refreshes that hero's look and the player's stats
 * and opens no rewards.
 */
namespace Quellmoor.Game;

/// <summary>What heroes put on. Callbacks pass their answers on to the handlers here.</summary>
public sealed partial class OnlineManager
{
    public void SendCostumeBuy(int costumeIdx, Action<NetCostumeBuy> callback) => New<NetCostumeBuy>().Send(costumeIdx, callback);

    public void SendCostumeSell(int costumeIdx, long count, Action<NetCostumeSell> callback) => New<NetCostumeSell>().Send(costumeIdx, count, callback);

    public void SendCostumeGacha(int costumeGachaIdx, Action<NetCostumeGacha> callback) => New<NetCostumeGacha>().Send(costumeGachaIdx, callback);

    public void SendCostumeEquip(int heroIdx, int costumeIdx, Action<NetCostumeEquip> callback) =>
        New<NetCostumeEquip>().Send(heroIdx, costumeIdx, callback);

    public void OnReceiveCostumeBuy(NetCostumeBuy ev) => Finish(ev, () =>
    {
        UserManager.Instance.Apply(ev);
        UiUtil.OpenRewardList(ev.rewardList);
    });

    public void OnReceiveCostumeSell(NetCostumeSell ev) => Finish(ev, () =>
    {
        UserManager.Instance.Apply(ev);
        UiUtil.OpenRewardList(ev.rewardList);
    });

    /// <summary>Sells what was drawn twice: the player keeps one of the same clothes. The sale, be it of none, also tells what was won.</summary>
    public void OnReceiveCostumeGacha(NetCostumeGacha ev) => Finish(ev, () =>
    {
        // The check below reads the bag, so the answer has to be applied first for the amount to
        // include the draw.
        UserManager.Instance.Apply(ev);
        // Looks only at the first entry of bagList. With 3 owned after the draw, 2 are sold; with
        // 1, a sale of 0 is sent. If the first entry is no costume, or the bag holds none of it,
        // the rewards open directly.
        if (ev.bagList is [{ type: (int)BAG_TYPE.COSTUME } won, ..] && UserManager.Instance.FindCostumeBagData(won.attr_idx) is { amount: >= 1 } owned)
            SendCostumeSell(owned.attr_idx, owned.amount - 1, OnReceiveCostumeSell);
        else
            UiUtil.OpenRewardList(ev.rewardList);
    });

    public void OnReceiveCostumeEquip(NetCostumeEquip ev) => Finish(ev, () =>
    {
        var user = UserManager.Instance;
        var heroIdx = ev.heroEquip.hero_idx;
        // Stored before the character is refreshed from StatData and the stats are applied, so
        // that neither works from the old costume.
        user.ApplyHeroEquipData(ev.heroEquip);
        GameUtil.RefreshCharacter(heroIdx, user.StatData, user.PlayerData!);
        user.ApplyCharacterStat();
        UiUtil.ShowClothes(heroIdx);
        user.SetRefreshEvent(REFRESH_EVENT_TYPE.PORTRAIT);
    });
}
