/*
 * Shows one step of a reward ladder with its target, grade, reward and state. Show does it all for
 * a challenge; the smaller methods can also be called singly, but InitializeSlot has to come
 * before RefreshSlot, which compares the step number stored there.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A step of a ladder of rewards: what it asks for, what it brings, and whether it is reached and taken.</summary>
public sealed class UiDamageMeterSlot : UiBaseReuseSlot
{
    public enum STATE_TYPE
    {
        /// <summary>
        /// The values index _objectStates, so their order must match that array. MAX is its length
        /// and also the state before the first SetState.
        /// </summary>
        DISABLE, ACHIEVE, COMPLETE, MAX,
    }

    private const int MillisecondsPerSecond = 1000;

    private RichText _textTargetValue;
    private RichText _textTargetGrade;
    private UiRewardSlot _rewardSlot;
    private readonly SceneObject?[] _objectStates = new SceneObject?[(int)STATE_TYPE.MAX];
    private Color _colorDisabled = new(0.85f, 0.87f, 1, 0.75f);
    private Color _colorAchieved = Color.White;
    /// <summary>
    /// Stays null until Show is called, and a press does nothing until then.
    /// </summary>
    private Action<int>? _rewardEv;
    private int _cachedSlotStep;

    public STATE_TYPE StateType { get; private set; } = STATE_TYPE.MAX;

    /// <summary>A step of a challenge, with the player's own progress.</summary>
    public void Show(DAMAGE_METER_TYPE type, DamageMeterRewardTable.DamageMeterRewardData row, Action<int> rewardEv)
    {
        // For a box the first reward inside is shown; if the lookup yields none, the reward itself
        // is.
        InitializeSlot(row.step, TableUtil.GetBundleBoxRewards(row.reward) is [var first, ..] ? first : row.reward);
        SetTargetValue(type, row.target_value, row.grade);
        RefreshSlot(UserManager.Instance.GetAchieveStep(type), UserManager.Instance.GetRewardStep(type));
        _rewardEv = rewardEv;
    }

    public void InitializeSlot(int slotStep, Reward reward)
    {
        _cachedSlotStep = slotStep;
        // Hidden only when the type is NONE and the index is 0 as well.
        _rewardSlot.Owner.SetActive(reward.RewardType != REWARD_TYPE.NONE || reward.Index != 0);
        _rewardSlot.SetRewardSlot(reward);
    }

    /// <summary>Times are shown in whole seconds.</summary>
    public void SetTargetValue(DAMAGE_METER_TYPE type, long targetValue, string targetGrade)
    {
        // Writes the grade and a damage text, which the next lines replace for timed challenges.
        // Division drops the rest: 90500 milliseconds become 90 seconds.
        SetTargetValue(targetValue, targetGrade);
        if (type != DAMAGE_METER_TYPE.SANDBAG)
            _textTargetValue.Text = $"{targetValue / MillisecondsPerSecond}{StringId.SEC}";
    }

    public void SetTargetValue(BigInteger damage, string targetGrade)
    {
        _textTargetValue.Text = $"{damage.ToDamagePrice()} {StringId.OR_BETTER}";
        _textTargetGrade.Text = targetGrade;
    }

    /// <summary>
    /// With 5 steps achieved and 2 taken, step 6 is DISABLE, step 4 is ACHIEVE and step 2 is
    /// COMPLETE.
    /// </summary>
    public void RefreshSlot(int achieveStep, int completeStep) => SetState(_cachedSlotStep > achieveStep ? STATE_TYPE.DISABLE
        : _cachedSlotStep > completeStep ? STATE_TYPE.ACHIEVE : STATE_TYPE.COMPLETE);

    public void SetState(STATE_TYPE state)
    {
        StateType = state;
        _textTargetValue.Color = state == STATE_TYPE.DISABLE ? _colorDisabled : _colorAchieved;
        _objectStates.ShowOnly((int)state);
    }

    public void OnClickRewardButton() => _rewardEv?.Invoke(_cachedSlotStep);
}
