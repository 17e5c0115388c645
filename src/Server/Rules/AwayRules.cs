using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>While nobody plays the party fights on in its stage, at a fixed pace.</summary>
internal sealed class AwayRules
{
    private const int MostMinutes = 24 * 60;

    public IEnumerable<(string, Rule)> All() =>
    [
        ("getOfflineRewardInfo", GetOfflineRewardInfo),
        ("receiveOfflineBonusReward", ReceiveOfflineBonusReward),
    ];

    /// <summary>Before the client sees the player: it shows these rewards but does not add them.</summary>
    public static void Pay(ServerPlayer player, GameServer server)
    {
        var record = player.Data.player;
        // A server that was killed knows no farewell, but it knows when it last paid.
        if (record.last_offline_reward_date > record.last_logout_date)
            record.last_logout_date = record.last_offline_reward_date;
        if (record.last_logout_date <= DateTime.UnixEpoch)
            return;
        var minutes = (int)Math.Min(MostMinutes, (server.Now - record.last_logout_date).TotalMinutes);
        if (minutes < 1 || server.Tables.Stages.FindData(record.stage_idx) is not { } stage)
            return;
        var gains = new Gains(player);
        gains.Add(stage.kill_reward, (long)minutes * stage.offline_kill_per_minute);
        record.last_offline_reward_date = server.Now;
        player.Change(nameof(player));
        player.Away = new NetGetOfflineRewardInfo { resultCode = (int)RESULT_CODE.OK, offlineMinutes = minutes, rewardList = gains.Rewards };
        player.AwayBonus = player.Away;
    }

    /// <summary>Once.</summary>
    private static NetAnswer GetOfflineRewardInfo(Session session, JsonObject ask)
    {
        if (session.Player is not { } player)
            return new NetGetOfflineRewardInfo { resultCode = (int)RESULT_CODE.ERR_DATA_NOT_LOADED };
        var away = player.Away;
        player.Away = null;
        return away ?? new NetGetOfflineRewardInfo { resultCode = (int)RESULT_CODE.ERR_NOT_ENOUGH };
    }

    /// <summary>The same once more, once.</summary>
    private static NetAnswer ReceiveOfflineBonusReward(Session session, JsonObject ask)
    {
        if (session.Player is not { } player)
            return new NetReceiveOfflineBonusReward { resultCode = (int)RESULT_CODE.ERR_DATA_NOT_LOADED };
        if (player.AwayBonus is not { } away)
            return new NetReceiveOfflineBonusReward { resultCode = (int)RESULT_CODE.ERR_ALREADY_RECEIVED_REWARD };
        player.AwayBonus = null;
        var gains = new Gains(player);
        gains.Add([.. away.rewardList.Select(static reward => new Reward(reward))], 1);
        return new NetReceiveOfflineBonusReward
        {
            resultCode = (int)RESULT_CODE.OK,
            offlineMinutes = away.offlineMinutes,
            rewardList = gains.Rewards,
            bagList = gains.Bags,
            updatedPlayerProperties = gains.Values,
        };
    }
}
