namespace Quellmoor.Game;

/// <summary>Lists of rewards in the windows that end a battle.</summary>
internal static class RewardGrids
{
    private const float NextSeconds = 0.06f;

    private static readonly string[] spoilSounds = ["spoil_common", "spoil_rare", "spoil_epic", "spoil_legendary"];

    /// <summary>One slot each, in their order, in place of those from the last time. What was won in a battle appears one by one.</summary>
    public static void ShowRewards(this SpawnPool grid, List<Reward>? rewards)
    {
        grid.DespawnAll();
        if (rewards is not { Count: > 0 })
            return;
        var rarest = rewards.Index().MaxBy(static reward => (reward.Item.RewardType.GetRarity(reward.Item.Index), !reward.Item.RewardType.IsBigAmount())).Index;
        foreach (var (i, reward) in rewards.Index())
        {
            var slot = grid.CreateSlot<UiRewardSlot>();
            slot?.SetRewardSlot(reward);
            (slot as UiSpoilSlot)?.Appear(i * NextSeconds, i == rarest);
        }
    }

    /// <summary>The rarest of the spoils comes to light.</summary>
    public static void PlayReveal(int rarity) =>
        SoundManager.Instance.PlayEffectSound(spoilSounds[Math.Clamp(rarity, 1, spoilSounds.Length) - 1]);
}
