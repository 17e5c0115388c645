namespace Quellmoor.Game;

/// <summary>A floor of a tower with what it brings.</summary>
public class UiInfinityTowerSlot : UiDungeonFloorSlot
{
    private readonly UiRewardSlot?[] _rewardSlots = new UiRewardSlot?[4];

    public virtual void InitializeSlot(int slotStep, int achieveStep, string floorName, List<Reward> rewardList)
    {
        InitializeSlot(slotStep, achieveStep, action: null);
        UiRewardSlot.Show(_rewardSlots, rewardList);
    }
}

/// <summary>A floor that has a name of its own.</summary>
public sealed class UiDungeonSlot : UiInfinityTowerSlot
{
    public override void InitializeSlot(int slotStep, int achieveStep, string floorName, List<Reward> rewardList)
    {
        base.InitializeSlot(slotStep, achieveStep, floorName, rewardList);
        _textFloor.Text = floorName;
    }
}
