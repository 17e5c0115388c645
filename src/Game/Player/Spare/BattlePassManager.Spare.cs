namespace Quellmoor.Game;

/// <summary>What windows know from the pass itself.</summary>
public sealed partial class BattlePassManager
{
    /// <summary>All that there are.</summary>
    internal List<int> GetActivePassList() => [.. _battlePassInfos.Keys];

    internal List<BattlePassStepData>? FindBattlePassStepList(int idx) => FindBattlePassInfo(idx)?.StepDatas;

    /// <summary>Steps are counted from 1.</summary>
    internal BattlePassStepData? FindBattlePassStepData(int idx, int stepCount) =>
        FindBattlePassStepList(idx) is { } steps && steps.IsValid(stepCount - 1) ? steps[stepCount - 1] : null;

    internal bool IsRemainRewardFree(int idx) => RemainRewardStep(idx, isFree: true, isPaid: false) >= 0;

    internal bool IsRemainRewardPaid(int idx) => RemainRewardStep(idx, isFree: false, isPaid: true) >= 0;
}
