namespace Quellmoor.Game;

/// <summary>Lists of rewards in the windows that end a battle.</summary>
internal static class RewardGrids
{
    private const string UI_REWARD_SLOT = "UiRewardSlot";

    /// <summary>One slot each, in their order, in place of those from the last time.</summary>
    public static void ShowRewards(this SpawnPool grid, List<Reward>? rewards)
    {
        grid.DespawnAll();
        if (rewards is null)
            return;
        foreach (var reward in rewards)
            grid.Spawn(UI_REWARD_SLOT)?.Get<UiRewardSlot>()?.SetRewardSlot(reward, null);
    }
}
