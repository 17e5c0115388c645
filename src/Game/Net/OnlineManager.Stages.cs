namespace Quellmoor.Game;

/// <summary>What battles report.</summary>
public sealed partial class OnlineManager
{
    /// <summary>The boss of a stage is beaten.</summary>
    public void SendReceiveStageRewardByIdx(int stageIdx, int killCount) => Ask($"receiveStageRewardByIdx {stageIdx} {killCount}");

    public void SendReceiveStageDungeonRewardByIdx(int stageIdx) => Ask($"receiveStageDungeonRewardByIdx {stageIdx}");

    /// <summary>The trial for a grade is won.</summary>
    public void SendUpgradePlayer(int grade) => Ask($"upgradePlayer {grade}");
}
