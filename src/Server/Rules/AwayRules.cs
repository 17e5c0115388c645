using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>While nobody plays the party fights on at a fixed pace, and as far down the road as it has come: who went back loses no night.</summary>
internal static class AwayRules
{
    private const int MostMinutes = 24 * 60;

    public static IEnumerable<(string, PlayerRule)> All() =>
    [
        ("getOfflineRewardInfo", GetOfflineRewardInfo),
        ("receiveOfflineBonusReward", ReceiveOfflineBonusReward),
    ];

    /// <summary>Pays for the time away, before the client sees the player: it shows these rewards but does not add them.</summary>
    public static void Pay(ServerPlayer player)
    {
        var record = player.Player;
        var now = player.Now;
        // A server that was killed knows no farewell, but it knows when it last paid.
        if (record.last_offline_reward_date > record.last_logout_date)
            record.last_logout_date = record.last_offline_reward_date;
        // The clock was ahead once.
        if (record.last_logout_date > now)
            record.last_logout_date = record.last_offline_reward_date = now;
        if (record.last_logout_date <= DateTime.UnixEpoch)
            return;
        var mostMinutes = MostMinutes + BenefitRules.GetMoreMinutesAway(player);
        var minutes = (int)Math.Min(mostMinutes, (now - record.last_logout_date).TotalMinutes);
        if (minutes < 1 || StageRules.FindNextOfRoad(player) is not { } stage)
            return;
        var ledger = new Ledger(player);
        ledger.AddSpoils(stage.kill_reward, (long)minutes * stage.offline_kill_per_minute);
        record.last_offline_reward_date = now;
        player.Change(nameof(player));
        player.Away = Sum(player.Away, new NetGetOfflineRewardInfo { offlineMinutes = minutes, rewardList = ledger.Rewards });
    }

    private static NetGetOfflineRewardInfo Sum(NetGetOfflineRewardInfo? before, NetGetOfflineRewardInfo away) => new()
    {
        resultCode = (int)RESULT_CODE.OK,
        offlineMinutes = (before?.offlineMinutes ?? 0) + away.offlineMinutes,
        rewardList = NetRewardInfo.Sum([.. before?.rewardList ?? [], .. away.rewardList]),
    };

    /// <summary>
    /// Tells once what the time away has brought. Whoever still looks at an earlier greeting gets both as one: it shows what it pays a second time.
    /// </summary>
    private static NetAnswer GetOfflineRewardInfo(ServerPlayer player, JsonObject ask)
    {
        if (player.Away is not { } away)
            return Refusal.Because(RESULT_CODE.ERR_NOT_ENOUGH);
        player.Away = null;
        return player.Greeting = Sum(ask.Int("isGreeted") == 1 ? player.Greeting : null, away);
    }

    /// <summary>Pays for the time away a second time, once.</summary>
    private static NetAnswer ReceiveOfflineBonusReward(ServerPlayer player, JsonObject ask)
    {
        if (player.Greeting is not { } away)
            return Refusal.Because(RESULT_CODE.ERR_ALREADY_RECEIVED_REWARD);
        player.Greeting = null;
        var ledger = new Ledger(player);
        ledger.Add([.. away.rewardList.Select(static reward => new Reward(reward))]);
        var answer = ledger.Answer<NetReceiveOfflineBonusReward>();
        answer.offlineMinutes = away.offlineMinutes;
        return answer;
    }
}
