namespace Quellmoor.Game;

/// <summary>What a step brings on one track, and whether it can be claimed.</summary>
public sealed class UiBattlePassRewardSlot : Component
{
    public enum SLOT_STATE
    {
        DISABLE, ACHIEVE, COMPLETE, LOCK, MAX,
    }

    private readonly SceneObject[] _slotTypeInstances = new SceneObject[(int)SLOT_STATE.MAX];
    private UiRewardSlot _uiRewardSlot;

    /// <summary>The player wants it.</summary>
    public Action? Claimed { get; set; }

    public void SetReward(Reward reward)
    {
        _uiRewardSlot.Owner.SetActive(reward.RewardType != REWARD_TYPE.NONE || reward.Index != 0);
        _uiRewardSlot.SetRewardSlot(reward.ToOrbTicketReward());
    }

    public void OnClickClaim() => Claimed?.Invoke();

    public void SetSlotState(SLOT_STATE state) => _slotTypeInstances.ShowOnly((int)state);
}
