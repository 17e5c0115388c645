namespace Quellmoor.Game;

/// <summary>A pet that came with a call, on a card like those of heroes.</summary>
public sealed class UiSummonedPetSlot : UiRewardSlot
{
    protected override Sprite? FindPicture() => UiUtil.FindPetBigIcon(_reward.Index);
}
