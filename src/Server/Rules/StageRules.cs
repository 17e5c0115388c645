using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Which stages are open, and what their battles bring.</summary>
internal sealed class StageRules(GameServer server)
{
    // Nobody beats more; a client that reports more has the rest for nothing.
    private const int MostKillsPerSecond = 20;
    private const int KillsInReserve = 100;
    private const int MostKillsOfReport = 1_000_000;

    public IEnumerable<(string, Rule)> All() =>
    [
        ("enterStage", EnterStage),
        ("receiveStageReward", ReceiveStageReward),
        ("receiveStageRewardByIdx", ReceiveStageRewardByIdx),
    ];

    private NetAnswer EnterStage(Session session, JsonObject ask)
    {
        var stageIdx = NetManager.GetInt32Value(ask, "stageIdx");
        if (session.Player is not { } player)
            return new NetEnterStage { resultCode = (int)RESULT_CODE.ERR_DATA_NOT_LOADED };
        if (server.Tables.Stages.FindData(stageIdx) is not { } stage)
            return new NetEnterStage { resultCode = (int)RESULT_CODE.ERR_NOT_EXIST_STAGE };
        if (!IsOpen(player.Data, stage))
            return new NetEnterStage { resultCode = (int)RESULT_CODE.ERR_NO_PERMISSION };
        player.Data.player.stage_idx = stageIdx;
        player.Change(nameof(player));
        return new NetEnterStage { resultCode = (int)RESULT_CODE.OK, stageIdx = stageIdx };
    }

    /// <summary>The client counts all its life long: what was paid is not paid again, and a lost report loses nothing.</summary>
    private NetAnswer ReceiveStageReward(Session session, JsonObject ask)
    {
        var total = NetManager.GetInt64Value(ask, "accumKillCount");
        if (session.Player is not { } player)
            return new NetReceiveStageReward { resultCode = (int)RESULT_CODE.ERR_DATA_NOT_LOADED };
        var paid = player.GetHistory(PLAY_HISTORY_TYPE.KILL_MONSTER);
        if (total - paid > MostKillsOfReport)
            return new NetReceiveStageReward { resultCode = (int)RESULT_CODE.ERR_KILL_COUNT_IS_TOO_BIG };
        var gains = new Gains(player);
        var answer = new NetReceiveStageReward { resultCode = (int)RESULT_CODE.OK };
        if (total > paid && server.Tables.Stages.FindData(player.Data.player.stage_idx) is { } stage)
        {
            var kills = Math.Min(total - paid, PossibleKills(player.Data.player));
            gains.Add(stage.kill_reward, kills);
            gains.Add(stage.special_reward, CountSpecial(stage, player.Pid, paid, kills));
            player.Data.player.last_offline_reward_date = server.Now;
            player.Change(nameof(player));
            answer.playHistoryList.Add(player.SetHistory(PLAY_HISTORY_TYPE.KILL_MONSTER, total));
        }
        (answer.rewardList, answer.bagList, answer.updatedPlayerProperties) = (gains.Rewards, gains.Bags, gains.Values);
        return answer;
    }

    /// <summary>Each boss pays once; beaten again it changes nothing.</summary>
    private NetAnswer ReceiveStageRewardByIdx(Session session, JsonObject ask)
    {
        var stageIdx = NetManager.GetInt32Value(ask, "stageIdx");
        if (session.Player is not { } player)
            return new NetReceiveStageRewardByIdx { resultCode = (int)RESULT_CODE.ERR_DATA_NOT_LOADED };
        if (server.Tables.Stages.FindData(stageIdx) is not { stage_type: STAGE_TYPE.MAIN } stage)
            return new NetReceiveStageRewardByIdx { resultCode = (int)RESULT_CODE.ERR_NOT_EXIST_STAGE };
        if (stageIdx != player.Data.player.stage_idx)
            return new NetReceiveStageRewardByIdx { resultCode = (int)RESULT_CODE.ERR_NO_PERMISSION };
        var clears = player.Data.stageClearList;
        var clear = clears.Find(clear => clear.stage_group_idx == stage.stage_group_idx);
        var gains = new Gains(player);
        gains.Add(clear is not null && clear.stage_idx >= stageIdx ? stage.repeat_clear_reward : stage.first_clear_reward, 1);
        if (clear is null)
            clears.Add(clear = new NetStageClearData { pid = player.Pid, stage_group_idx = stage.stage_group_idx });
        if (clear.stage_idx < stageIdx)
        {
            (clear.stage_idx, clear.clear_date) = (stageIdx, server.Now);
            player.Change(nameof(player.Data.stageClearList));
        }
        return new NetReceiveStageRewardByIdx
        {
            resultCode = (int)RESULT_CODE.OK,
            rewardList = gains.Rewards,
            bagList = gains.Bags,
            updatedPlayerProperties = gains.Values,
            stageClearList = [clear],
            stageIdx = stageIdx,
        };
    }

    /// <summary>Battles go on without a connection, so a report may hold the kills of a long time.</summary>
    private long PossibleKills(NetPlayerData player)
    {
        var since = player.last_offline_reward_date > player.reg_date ? player.last_offline_reward_date : player.reg_date;
        return KillsInReserve + (long)(server.Now - since).TotalSeconds * MostKillsPerSecond;
    }

    /// <summary>The same monsters as the client shows.</summary>
    private int CountSpecial(StageTable.StageData stage, long pid, long paid, long kills)
    {
        var count = 0;
        for (var kill = paid + 1; kill <= paid + kills; kill++)
        {
            var destiny = server.Tables.Destinies.FindData(StageIdleMonsterSystem.GetDestinyIdx(kill, pid));
            if (destiny is not null && stage.special_ratio_per_kill > destiny.value)
                count++;
        }
        return count;
    }

    /// <summary>Where the player stopped it can always go on.</summary>
    private bool IsOpen(NetGetFullPlayerData data, StageTable.StageData stage) =>
        stage.idx == data.player.stage_idx
        || stage.prev_stage_idx == 0
        || server.Tables.Stages.FindData(stage.prev_stage_idx) is { } previous
            && data.stageClearList.Exists(clear => clear.stage_group_idx == previous.stage_group_idx && clear.stage_idx >= previous.idx);
}
