/*
 * Sells summons and pays the rewards for summoning often. Summon checks group, level, price and
 * rates, takes the cost, draws price.repeat times, and then raises the history of the base group
 * and, where the group has one, the counter for count rewards. The other two rules pay one step
 * per request and in strict order, each by the reward_count of its own record. Records are created
 * or raised only after the checks have passed.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Summons: who and what comes is drawn by the published rates. The more somebody summons, the better they are.</summary>
internal static class GachaRules
{
    public static IEnumerable<(string, PlayerRule)> All() =>
    [
        ("gacha", Summon),
        ("receiveGachaLevelupReward", ReceiveLevelReward),
        ("receiveGachaCountReward", ReceiveCountReward),
    ];

    private static NetAnswer Summon(ServerPlayer player, JsonObject ask)
    {
        var type = (GACHA_GROUP_TYPE)ask.Int("gachaGroupIdx");
        var level = ask.Int("gachaLevel");
        var idx = ask.Int("gachaIdx");
        // The level in the request must be exactly the one the player has now. Draw relies on the
        // last condition, that there is at least one rate.
        if (player.Tables.GachaGroupTableData.FindData(type, level) is not { } group || level != GetLevel(player, type)
            || !Sells(group, idx) || player.Tables.GachaTableData.FindData(idx) is not { } price
            || SummonRates.Of(player, type, price) is not { Count: > 0 } rates)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        if (!IsOpen(player, group))
            return Refusal.Because(RESULT_CODE.ERR_NOT_ON_SCHEDULE);
        var ledger = new Ledger(player);
        // Time stamps are not paid through the ledger: CanUse tests them here, and UseTimeStamp
        // uses them only when the summon is certain.
        var stamps = price.cost_list.FindAll(static cost => cost.RewardType == REWARD_TYPE.TIME_STAMP)
            .ConvertAll(static cost => (TIME_STAMP_EVENT_TYPE)cost.TableId);
        // The stamps come first because || stops at the first failure: when one cannot be used,
        // TryPay is not called and nothing is taken.
        if (!stamps.TrueForAll(stamp => TimeStampRules.CanUse(player, stamp, out _))
            || !ledger.TryPay(price.cost_list.FindAll(static cost => cost.RewardType != REWARD_TYPE.TIME_STAMP)))
            return Refusal.Because(RESULT_CODE.ERR_CAN_NOT_PAY_COST);

        var drawn = new List<NetRewardInfo>();
        // With a repeat of 10 there are ten draws and the counts rise by 10, but reward_list below
        // is given just once.
        for (var i = 0; i < price.repeat; i++)
            drawn.Add(Give(player, ledger, Draw(rates)));
        ledger.Add(price.reward_list);
        if (group.IsPickup())
            ledger.Count(PLAY_HISTORY_TYPE.GACHA_EVENT, price.repeat);
        // Kept under the base group, so groups with the same base add to one total.
        var history = FindHistory(player, group.base_gacha_group);
        history.total_count += price.repeat;
        var answer = ledger.Answer<NetGacha>();
        answer.rewardList = drawn;
        answer.gachaHistory = history;
        answer.timeStampList = stamps.ConvertAll(player.UseTimeStamp);
        // An index of 0 means that the group has no count rewards, so no counter is made for it.
        if (group.count_reward_idx == 0)
            return answer;
        var count = FindCount(player, group.count_reward_idx);
        count.gacha_count += price.repeat;
        answer.gachaCountList.Add(count);
        return answer;
    }

    /// <summary>Pays for the next level of summons.</summary>
    private static NetAnswer ReceiveLevelReward(ServerPlayer player, JsonObject ask)
    {
        var type = (GACHA_GROUP_TYPE)ask.Int("gachaGroupIdx");
        var level = ask.Int("gachaRewardLevel");
        // The first level pays nothing, hence the + 2: with a reward_count of 0 the next is level
        // 2, with 1 it is level 3, so none is skipped or paid twice. The history is only looked up
        // here, so a refusal creates no record.
        if (player.Tables.GachaGroupTableData.FindData(type, level) is not { } group || group.IsPickup() || level > GetLevel(player, type)
            || level != (player.Data.gachaHistoryList.Find(history => history.attr_idx == (int)type)?.reward_count ?? 0) + 2)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var history = FindHistory(player, type);
        history.reward_count++;
        var ledger = new Ledger(player);
        ledger.Add(group.levelup_reward);
        var answer = ledger.Answer<NetReceiveGachaLevelupReward>();
        answer.gachaHistory = history;
        return answer;
    }

    private static NetAnswer ReceiveCountReward(ServerPlayer player, JsonObject ask)
    {
        var idx = ask.Int("gachaCountRewardIdx");
        var order = ask.Int("targetOrder");
        // The count is not used up; the steps are thresholds on one running number. With steps at
        // 30 and 60 and a count of 70, order 1 and then order 2 can be taken, by two requests. Who
        // has no counter yet is refused.
        if (player.Tables.GachaCountRewardTableData.FindData(idx, order) is not { } step
            || player.Data.gachaCountList.Find(count => count.attr_idx == idx) is not { } count
            || order != count.reward_count + 1 || count.gacha_count < step.count)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        count.reward_count++;
        player.Change(nameof(player.Data.gachaCountList));
        var ledger = new Ledger(player);
        ledger.Add(step.reward_list);
        var answer = ledger.Answer<NetReceiveGachaCountReward>();
        answer.gachaCountList.Add(count);
        return answer;
    }

    /// <summary>
    /// Asking for idx &gt; 0 keeps a column that holds 0 from passing as something for sale.
    /// </summary>
    private static bool Sells(GachaGroupTable.GachaGroupData group, int idx) => idx > 0 && new[]
    {
        group.gacha_0, group.gacha_1, group.gacha_2, group.gacha_3, group.ticket_gacha_0, group.ticket_gacha_1, group.ticket_gacha_2,
        group.ticket_gacha_3, group.free_gacha,
    }.Contains(idx);

    /// <summary>
    /// The last moment itself is still open. A limited group also asks for a level, and it is that
    /// of the base group, not its own.
    /// </summary>
    private static bool IsOpen(ServerPlayer player, GachaGroupTable.GachaGroupData group) =>
        player.Now <= SeasonEvents.GetCallEnd(player.Tables, group, player.Now)
        && (group.limit_gacha_level != YES_NO_TYPE.YES || GetLevel(player, group.base_gacha_group) >= GameUtil.LimitedSummonLevel);

    /// <summary>The level of a group's summons. Groups that share a count rise together.</summary>
    private static int GetLevel(ServerPlayer player, GACHA_GROUP_TYPE type)
    {
        var levels = player.Tables.GachaGroupTableData.FindGroupData(type) ?? [];
        // FindLast needs the rows in rising order. If levels 2 and 3 require 100 and 300, a player
        // with 150 summons is at level 2. Level 1 holds whatever its row requires, and a group
        // without rows counts as level 1, too.
        return levels.FindLast(row => row.gacha_level == 1 || row.require_total_count <= player.GetSummons(row.base_gacha_group))?.gacha_level ?? 1;
    }

    /// <summary>
    /// The ! holds because Summon refuses when there are no rates.
    /// </summary>
    private static Reward Draw(List<GachaRewardTable.GachaRewardData> rates) => rates.Draw(static rate => rate.ratio)!.reward;

    /// <summary>Gives what was drawn. Who comes for the first time comes in person; later there are only pieces.</summary>
    private static NetRewardInfo Give(ServerPlayer player, Ledger ledger, Reward reward)
    {
        // Asked before ledger.Add, as the reward itself may put the hero into the bag. The 0 is
        // only what the answer shows; the ledger gets the whole reward.
        var isNewHero = reward.RewardType == REWARD_TYPE.HERO && player.FindBag(BAG_TYPE.HERO, reward.Index) is null;
        ledger.Add([reward]);
        return new NetRewardInfo
        {
            type = (int)reward.RewardType,
            idx = reward.Index,
            amount = isNewHero ? "0" : reward.Amount.ToString(CultureInfo.InvariantCulture),
        };
    }

    /// <summary>A new one for who never summoned here.</summary>
    private static NetGachaHistoryData FindHistory(ServerPlayer player, GACHA_GROUP_TYPE type)
    {
        // Marks the list as changed even before the caller alters the record, so it is to be
        // called only once a change is certain.
        player.Change(nameof(player.Data.gachaHistoryList));
        return player.Data.gachaHistoryList.FindOrAdd(
            history => history.attr_idx == (int)type, () => new NetGachaHistoryData { pid = player.Pid, attr_idx = (int)type });
    }

    private static NetGachaCountData FindCount(ServerPlayer player, int idx)
    {
        player.Change(nameof(player.Data.gachaCountList));
        return player.Data.gachaCountList.FindOrAdd(count => count.attr_idx == idx, () => new NetGachaCountData { pid = player.Pid, attr_idx = idx });
    }
}
