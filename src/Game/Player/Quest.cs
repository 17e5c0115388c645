namespace Quellmoor.Game;

/// <summary>What quest windows show.</summary>
public static partial class Quest
{
    /// <summary>A chain of main quests and the step that the player is on.</summary>
    public sealed class MainInfo(int groupIdx)
    {
        public readonly int group_idx = groupIdx;

        /// <summary>The first step that does not exist.</summary>
        public readonly int endSequence = QuestUtil.GetEndSequence(groupIdx);

        public int sequence;

        /// <summary>What the player has been told of.</summary>
        public int lastSequence;

        public long lastProgress;

        public long Progress => QuestUtil.GetMainQuestProgress(group_idx, sequence);

        public int TargetValue => TableManager.Instance.MainQuestTableData.FindData(group_idx, sequence)?.target_value ?? 0;

        /// <summary>The last real step, when all are done.</summary>
        public int SafeSequence => Math.Min(sequence, endSequence - 1);

        public bool IsComplete => sequence >= endSequence;

        public bool IsAchieve => TargetValue != 0 && Progress >= TargetValue;

        public float ProgressPercent => TargetValue == 0 ? 0 : Progress / (float)TargetValue;
    }
}
