using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Which stages are open, and what their battles bring.</summary>
internal sealed class StageRules(ServerTables tables)
{
    public IEnumerable<(string, Rule)> All() =>
    [
        ("enterStage", EnterStage),
    ];

    private NetAnswer EnterStage(Session session, JsonObject ask)
    {
        var stageIdx = NetManager.GetInt32Value(ask, "stageIdx");
        if (session.Player is not { } player)
            return new NetEnterStage { resultCode = (int)RESULT_CODE.ERR_DATA_NOT_LOADED };
        if (tables.Stages.FindData(stageIdx) is not { } stage)
            return new NetEnterStage { resultCode = (int)RESULT_CODE.ERR_NOT_EXIST_STAGE };
        if (!IsOpen(player.Data, stage))
            return new NetEnterStage { resultCode = (int)RESULT_CODE.ERR_NO_PERMISSION };
        player.Data.player.stage_idx = stageIdx;
        player.Change(nameof(player));
        return new NetEnterStage { resultCode = (int)RESULT_CODE.OK, stageIdx = stageIdx };
    }

    /// <summary>Where the player stopped it can always go on.</summary>
    private bool IsOpen(NetGetFullPlayerData data, StageTable.StageData stage) =>
        stage.idx == data.player.stage_idx
        || stage.prev_stage_idx == 0
        || tables.Stages.FindData(stage.prev_stage_idx) is { } previous
            && data.stageClearList.Exists(clear => clear.stage_group_idx == previous.stage_group_idx && clear.stage_idx >= previous.idx);
}
