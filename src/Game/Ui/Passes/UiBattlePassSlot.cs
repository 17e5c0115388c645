/*
 * Draws one row of the pass list, a row that is used again for other steps as the list scrolls.
 * InitializeSlot stores the step number and fills in what does not depend on progress. RefreshSlot
 * compares that number with the player's progress, so it has to come second.
 */
namespace Quellmoor.Game;

/// <summary>A step of a pass: what it takes, and its reward on each track.</summary>
public sealed class UiBattlePassSlot : UiBaseReuseSlot
{
    public enum STATE_TYPE
    {
        DISABLE, ACHIEVE, COMPLETE, MAX,
    }

    /// <summary>Below its target, the last one reached, one reached before.</summary>
    private readonly SceneObject[] _stateInstances = new SceneObject[(int)STATE_TYPE.MAX];

    private readonly Sprite?[] _spriteLevel = new Sprite?[2];
    private UiBattlePassRewardSlot _freePassRewardSlot;
    private UiBattlePassRewardSlot _paidPassRewardSlot;
    private Image _imageLine;
    private Image _imageLevel;
    private RichText _textLevel;
    private RichText _textTargetValue;
    private Color _textDisableColor;
    private Color _textAchieveColor;
    /// <summary>
    /// The claim handlers read it when pressed, so a reused row reports the step it shows at that
    /// moment.
    /// </summary>
    private int _cachedSlotStep;

    public void InitializeSlot(BattlePassStepData step, QUEST_TYPE type)
    {
        _cachedSlotStep = step.Step;
        _textLevel.Text = step.Step.ToCount();
        _freePassRewardSlot.SetReward(step.FreeReward);
        _paidPassRewardSlot.SetReward(step.PaidReward);
        // For stages only the last word of the name is kept, so a name like "Old Mill 3-10"
        // becomes "3-10"; a name without spaces stays whole.
        _textTargetValue.Text = type switch
        {
            QUEST_TYPE.PLAY_TIME => $"{step.TargetValue.ToCount()}{StringId.MIN}",
            QUEST_TYPE.ENTER_STAGE => TableUtil.GetStageName(step.TargetValue).Split(' ')[^1],
            _ => step.TargetValue.ToCount(),
        };
    }

    public void SetPassButtonEvent(Action<int, bool> ev)
    {
        _freePassRewardSlot.Claimed = () => ev(_cachedSlotStep, false);
        _paidPassRewardSlot.Claimed = () => ev(_cachedSlotStep, true);
    }

    public void RefreshSlot(BattlePassInfo pass)
    {
        var reached = pass.AchieveStep;
        var isReached = _cachedSlotStep <= reached;
        _imageLevel.Sprite = _spriteLevel[isReached ? 1 : 0];
        _imageLine.Color = isReached ? Color.White : Color.Clear;
        _textTargetValue.Color = isReached ? _textAchieveColor : _textDisableColor;
        // With step 5 reached, row 5 is ACHIEVE, row 4 COMPLETE and row 6 DISABLE.
        var state = !isReached ? STATE_TYPE.DISABLE : _cachedSlotStep == reached ? STATE_TYPE.ACHIEVE : STATE_TYPE.COMPLETE;
        _stateInstances.ShowOnly((int)state);
        _freePassRewardSlot.SetSlotState(StateOf(pass.FreeRewardedStep));
        _paidPassRewardSlot.SetSlotState(pass.IsPaid ? StateOf(pass.PaidRewardedStep) : UiBattlePassRewardSlot.SLOT_STATE.LOCK);

        // Each track is claimed in order. With 5 reached and 3 claimed, step 3 is COMPLETE and 4
        // is ACHIEVE, while 5 stays DISABLE until 4 is claimed.
        UiBattlePassRewardSlot.SLOT_STATE StateOf(int claimed) =>
            claimed >= _cachedSlotStep ? UiBattlePassRewardSlot.SLOT_STATE.COMPLETE
            : isReached && _cachedSlotStep == claimed + 1 ? UiBattlePassRewardSlot.SLOT_STATE.ACHIEVE
            : UiBattlePassRewardSlot.SLOT_STATE.DISABLE;
    }
}
