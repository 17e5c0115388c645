namespace Quellmoor.Game;

/// <summary>Which battle the player is in, and how far it has come in all of them.</summary>
public sealed partial class UserManager
{
    public StageInfo StageInfo { get; private set; }

    /// <summary>The dungeon of the battle; 0 is none.</summary>
    public int DungeonGroupIdx { get; private set; }

    public StageFinishData? StageFinishData { get; private set; }

    /// <summary>The highest cleared stage of each group.</summary>
    public Dictionary<int, NetStageClearData> StageClearDatas { get; private set; } = [];

    /// <summary>Where on the road the account was last. Other battles lead back there.</summary>
    public int RoadStageIdx => PlayerData is { stage_idx: > 0 and var last } ? last
        : StageInfo is { BattleType: BATTLE_TYPE.STAGE or BATTLE_TYPE.BOSS_CHALLENGE, TableId: > 0 and var now } ? now
        : GameUtil.FIRST_STAGE_IDX;

    /// <summary>Sets the battle in which the player is. The deck for idle battles is the one that he chose.</summary>
    public void SetStageInfo(BATTLE_TYPE battleType, int tableId, DECK_TYPE deckType)
    {
        StageInfo = new StageInfo(battleType, tableId, deckType == DECK_TYPE.IDLE ? IdleDeckType : deckType);
        DungeonGroupIdx = 0;
        if (battleType != BATTLE_TYPE.STAGE)
            return;
        PlayerData?.stage_idx = tableId;
        TutorialManager.Instance.UpdateMoveStageTutorialEvent(tableId);
    }

    /// <summary>Says to which dungeon the stage belongs. Called after the stage was set, which belongs to none otherwise.</summary>
    public void SetDungeonGroupInfo(int dungeonGroupIdx) => DungeonGroupIdx = dungeonGroupIdx;

    /// <summary>The stage of the battle, or else the one in which the account was left; 0 is none.</summary>
    public int GetStageIdx()
    {
        if (StageInfo.TableId == 0)
            SetStageInfo(BATTLE_TYPE.STAGE, PlayerData?.stage_idx ?? 0, DECK_TYPE.IDLE);
        return StageInfo.TableId;
    }

    public void SetStageFinishData(StageFinishData data) => StageFinishData = data;

    public void SetStageClearData(List<NetStageClearData> value) => StageClearDatas = value.ToDictionary(static clear => clear.stage_group_idx);

    public NetStageClearData? FindStageClearData(int stageGroupIdx) => StageClearDatas.GetValueOrDefault(stageGroupIdx);

    public void ApplyStageClearList(List<NetStageClearData> datas) => datas.ForEach(ApplyStageClearData);

    public void ApplyStageClearData(NetStageClearData stageClear)
    {
        var isHigher = stageClear.stage_idx > (FindStageClearData(stageClear.stage_group_idx)?.stage_idx ?? 0);
        Merge(StageClearDatas, stageClear.stage_group_idx, stageClear);
        if (isHigher)
            PurchaseManager.Instance.CheckStageClear(stageClear.stage_idx);
        QuestManager.Instance.SetRefresh();
    }

    public bool GetStageCleared(int stageIdx) => QuestRules.IsStageCleared(this, stageIdx);

    public bool GetCanEnterStage(int stageIdx) => QuestRules.CanEnterStage(this, stageIdx);

    /// <summary>0 when none was beaten. In some dungeons the record holds a score, which is no stage of its group.</summary>
    public int GetLastClearMainStageIndex()
    {
        var last = 0;
        foreach (var clear in StageClearDatas.Values)
        {
            if (clear.stage_idx > last && TableManager.Instance.StageTableData.FindData(clear.stage_idx) is { stage_type: STAGE_TYPE.MAIN } stage
                && stage.stage_group_idx == clear.stage_group_idx)
                last = clear.stage_idx;
        }
        return last;
    }

    /// <summary>The one after the last that was beaten.</summary>
    public int GetBestMainStageIndex()
    {
        if (TableManager.Instance.StageTableData.FindData(GetLastClearMainStageIndex()) is not { } last)
            return GetStageIdx();
        return last.next_stage_idx > 0 ? last.next_stage_idx : last.idx;
    }

    public int GetCurrentDungeonClearStage(int stageGroupIdx, int dungeonIdx) =>
        FindStageClearData(stageGroupIdx)?.stage_idx ?? TableManager.Instance.DungeonStepTableData.FindData(dungeonIdx, 1)?.stage_idx ?? 0;

    public int GetCurrentDungeonClearStep(int stageGroupIdx) =>
        TableManager.Instance.StageTableData.FindData(GetCurrentDungeonClearStage(stageGroupIdx, 0))?.stage_step ?? 0;

    /// <summary>0 when there is none, when it was beaten already, or when the player cannot pay for it.</summary>
    public int GetChallengeNextFloorIdx(int stageIdx)
    {
        if (TableManager.Instance.StageTableData.FindData(stageIdx) is not { next_stage_idx: not 0 } stage || GetStageCleared(stage.next_stage_idx))
            return 0;
        return TableUtil.GetStageClearCost(stage.next_stage_idx) is not { } cost || HasCost(cost) ? stage.next_stage_idx : 0;
    }

    /// <summary>The step whose reward was taken last.</summary>
    public int GetRewardStep(DAMAGE_METER_TYPE damageMeterType) => damageMeterType switch
    {
        DAMAGE_METER_TYPE.SANDBAG => SandbagRewardStep,
        DAMAGE_METER_TYPE.RACE => RaceRewardStep,
        DAMAGE_METER_TYPE.SURVIVAL => SurvivalRewardStep,
        _ => 0,
    };

    /// <summary>The highest step that the player's record reaches.</summary>
    public int GetAchieveStep(DAMAGE_METER_TYPE damageMeterType) =>
        PlayerData is { } player ? DamageMeterRules.GetAchievedStep(TableManager.Instance, player, damageMeterType) : 0;

    public bool IsDamageMeterRewardRemain(DAMAGE_METER_TYPE type) => GetRewardStep(type) < GetAchieveStep(type);
}
