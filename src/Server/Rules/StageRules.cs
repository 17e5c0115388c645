using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Which stages are open, and what their battles bring.</summary>
internal static class StageRules
{
    // Nobody beats more; a client that reports more has the rest for nothing.
    private const int MostKillsPerSecond = 20;
    private const int KillsInReserve = 100;
    private const int MostKillsOfReport = 1_000_000;

    public static IEnumerable<(string, PlayerRule)> All() =>
    [
        ("enterStage", EnterStage),
        ("receiveStageReward", ReceiveStageReward),
        ("receiveStageRewardByIdx", ReceiveStageRewardByIdx),
        ("receiveStageDungeonRewardByIdx", ReceiveStageDungeonRewardByIdx),
        ("clearSpecialDungeon", ClearSpecialDungeon),
        ("updateDamageMeter", UpdateDamageMeter),
    ];

    private static NetAnswer EnterStage(ServerPlayer player, JsonObject ask)
    {
        var stageIdx = ask.Int("stageIdx");
        if (player.Tables.StageTableData.FindData(stageIdx) is null)
            return Refusal.Because(RESULT_CODE.ERR_NOT_EXIST_STAGE);
        // Where the player stopped it can always go on.
        if (stageIdx != player.Player.stage_idx && !QuestRules.CanEnterStage(player, stageIdx))
            return Refusal.Because(RESULT_CODE.ERR_NO_PERMISSION);
        player.Player.stage_idx = stageIdx;
        player.Change(nameof(player));
        return new NetEnterStage { resultCode = (int)RESULT_CODE.OK, stageIdx = stageIdx };
    }

    /// <summary>The client counts all its life long: what was paid is not paid again, and a lost report loses nothing.</summary>
    private static NetAnswer ReceiveStageReward(ServerPlayer player, JsonObject ask)
    {
        var total = ask.Long("accumKillCount");
        var paid = player.GetCount(PLAY_HISTORY_TYPE.KILL_MONSTER);
        if (total - paid > MostKillsOfReport)
            return Refusal.Because(RESULT_CODE.ERR_KILL_COUNT_IS_TOO_BIG);
        var ledger = new Ledger(player);
        if (total > paid && player.Tables.StageTableData.FindData(player.Player.stage_idx) is { } stage)
        {
            var kills = Math.Min(total - paid, PossibleKills(player));
            ledger.Add(stage.kill_reward, kills);
            ledger.Add(stage.special_reward, CountSpecial(player, stage, paid, kills));
            player.Player.last_offline_reward_date = player.Now;
            player.Change(nameof(player));
            ledger.Count(PLAY_HISTORY_TYPE.KILL_MONSTER, total - paid);
        }
        return ledger.Answer<NetReceiveStageReward>();
    }

    /// <summary>Each boss pays once; beaten again it changes nothing.</summary>
    private static NetAnswer ReceiveStageRewardByIdx(ServerPlayer player, JsonObject ask)
    {
        var stageIdx = ask.Int("stageIdx");
        if (player.Tables.StageTableData.FindData(stageIdx) is not { stage_type: STAGE_TYPE.MAIN } stage)
            return Refusal.Because(RESULT_CODE.ERR_NOT_EXIST_STAGE);
        if (stageIdx != player.Player.stage_idx)
            return Refusal.Because(RESULT_CODE.ERR_NO_PERMISSION);
        var ledger = new Ledger(player);
        ledger.Add(QuestRules.IsStageCleared(player, stageIdx) ? stage.repeat_clear_reward : stage.first_clear_reward);
        var clear = Clear(player, stage.stage_group_idx, stageIdx);
        var answer = ledger.Answer<NetReceiveStageRewardByIdx>();
        (answer.stageClearList, answer.stageIdx) = ([clear], stageIdx);
        return answer;
    }

    /// <summary>Costs a ticket. Only a new step stands in the answer.</summary>
    private static NetAnswer ReceiveStageDungeonRewardByIdx(ServerPlayer player, JsonObject ask)
    {
        var stageIdx = ask.Int("stageIdx");
        var tables = player.Tables;
        if (tables.StageTableData.FindData(stageIdx) is not { } stage || stage.stage_type is STAGE_TYPE.MAIN or STAGE_TYPE.TOWN)
            return Refusal.Because(RESULT_CODE.ERR_NOT_EXIST_STAGE);
        if (!QuestRules.CanEnterStage(player, stageIdx))
            return Refusal.Because(RESULT_CODE.ERR_NO_PERMISSION);
        var ledger = new Ledger(player);
        if (tables.StageTicketTableData.FindData(stage.ticket_group_idx) is { } ticket && !ledger.TryPay(ticket.clear_cost))
            return Refusal.Because(RESULT_CODE.ERR_NOT_ENOUGH_STAGE_TICKET_COST);
        var isNew = !QuestRules.IsStageCleared(player, stageIdx);
        ledger.Add(isNew ? stage.first_clear_reward : stage.repeat_clear_reward);
        if (tables.DungeonGroupTableData.Infos.Find(dungeon => dungeon.stage_group_idx == stage.stage_group_idx) is
            { play_history_type: not PLAY_HISTORY_TYPE.NONE } dungeon)
            ledger.Count(dungeon.play_history_type);
        var answer = ledger.Answer<NetReceiveStageDungeonRewardByIdx>();
        answer.stageIdx = stageIdx;
        if (isNew)
            answer.stageClearList.Add(Clear(player, stage.stage_group_idx, stageIdx));
        return answer;
    }

    /// <summary>The best score stands where others have their stage.</summary>
    private static NetAnswer ClearSpecialDungeon(ServerPlayer player, JsonObject ask)
    {
        var (groupIdx, score) = (ask.Int("stageGroupIdx"), ask.Int("score"));
        if (score < 0 || player.Tables.DungeonGroupTableData.Infos.Find(dungeon =>
            dungeon.stage_group_idx == groupIdx && dungeon.stage_type == STAGE_CONTENTS_TYPE.SP_DUNGEON) is not { } dungeon)
            return Refusal.Because(RESULT_CODE.ERR_NOT_EXIST_STAGE);
        var ledger = new Ledger(player);
        if (dungeon.token_idx != 0 && !ledger.TryPay(new Cost(REWARD_TYPE.TOKEN, 1, dungeon.token_idx)))
            return Refusal.Because(RESULT_CODE.ERR_NOT_ENOUGH_STAGE_TICKET_COST);
        ledger.Add(player.Tables.SpecialDungeonRewardTableData.FindGroupData(groupIdx)?.FindLast(step => step.target_score <= score)?.reward_list);
        var answer = ledger.Answer<NetClearSpecialDungeon>();
        (answer.stageGroupIdx, answer.stageClearList) = (groupIdx, [Clear(player, groupIdx, score)]);
        return answer;
    }

    /// <summary>Only a better one becomes the record. In a race less is better, and 0 is none.</summary>
    private static NetAnswer UpdateDamageMeter(ServerPlayer player, JsonObject ask)
    {
        var (type, score, record) = ((DAMAGE_METER_TYPE)ask.Int("damageMeterIdx"), ask.Long("damageValue"), player.Player);
        var (value, best) = type switch
        {
            DAMAGE_METER_TYPE.SANDBAG => (PLAYER_PROPERTY_TYPE.sandbag_damage, Math.Max(score, record.sandbag_damage)),
            DAMAGE_METER_TYPE.RACE => (PLAYER_PROPERTY_TYPE.race_time, record.race_time == 0 ? score : Math.Min(score, record.race_time)),
            DAMAGE_METER_TYPE.SURVIVAL => (PLAYER_PROPERTY_TYPE.survival_time, Math.Max(score, record.survival_time)),
            _ => default,
        };
        if (value == default || score <= 0)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var ledger = new Ledger(player);
        ledger.Set(value, best);
        return ledger.Answer<NetUpdateDamageMeter>();
    }

    /// <summary>The highest stage of a group, which never becomes a lower one.</summary>
    private static NetStageClearData Clear(ServerPlayer player, int groupIdx, int stageIdx)
    {
        var clears = player.Data.stageClearList;
        var clear = clears.Find(clear => clear.stage_group_idx == groupIdx);
        if (clear is null)
            clears.Add(clear = new NetStageClearData { pid = player.Pid, stage_group_idx = groupIdx });
        if (clear.stage_idx >= stageIdx)
            return clear;
        (clear.stage_idx, clear.clear_date) = (stageIdx, player.Now);
        player.Change(nameof(player.Data.stageClearList));
        return clear;
    }

    /// <summary>Battles go on without a connection, so a report may hold the kills of a long time.</summary>
    private static long PossibleKills(ServerPlayer player)
    {
        var record = player.Player;
        var since = record.last_offline_reward_date > record.reg_date ? record.last_offline_reward_date : record.reg_date;
        return KillsInReserve + (long)(player.Now - since).TotalSeconds * MostKillsPerSecond;
    }

    /// <summary>The same monsters as the client shows.</summary>
    private static int CountSpecial(ServerPlayer player, StageTable.StageData stage, long paid, long kills)
    {
        var count = 0;
        for (var kill = paid + 1; kill <= paid + kills; kill++)
        {
            var destiny = player.Tables.RatioDestinyTableData.FindData(StageIdleMonsterSystem.GetDestinyIdx(kill, player.Pid));
            if (destiny is not null && stage.special_ratio_per_kill > destiny.value)
                count++;
        }
        return count;
    }
}
