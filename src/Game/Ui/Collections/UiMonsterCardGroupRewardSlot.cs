/*
 * Draws one step of a district's shared reward. Set works out a single state from progress and
 * isTaken, and the click, the lock, the tick and the dot all follow from it, so a change shows
 * only after Set is called again.
 */
namespace Quellmoor.Game;

/// <summary>What the cards of a district pay together when they have grown so far.</summary>
public sealed class UiMonsterCardGroupRewardSlot : Component
{
    public enum SLOT_STATE
    {
        PROGRESS, ACHEIEVED, COMPLETE,
    }

    private UiRewardSlot _uiRewardSlot;
    private RichText _textLevelUnit;
    private Slider _sliderProgress;
    private SceneObject _objectLocked;
    private SceneObject _objectCompleted;
    private SceneObject _objectNotify;

    /// <param name="onClick">For a reward that waits; others only tell what they are.</param>
    public void Set(MonsterCardGroupRewardTable.MonsterCardGroupRewardData step, int before, int progress, bool isTaken, Action onClick)
    {
        // Too little progress comes first, so a step out of reach is locked even if isTaken is
        // true.
        var state = progress < step.require_level ? SLOT_STATE.PROGRESS : isTaken ? SLOT_STATE.COMPLETE : SLOT_STATE.ACHEIEVED;
        _uiRewardSlot.SetRewardSlot(step.reward_list[0], slot =>
        {
            if (state == SLOT_STATE.ACHEIEVED)
                onClick();
            else
                UiUtil.OpenRewardDetail(slot);
        });
        _textLevelUnit.Text = $"{step.require_level}";
        // The bar covers only the stretch from the step before: with before 10 and require_level
        // 20, a progress of 15 gives 0.5. Progress of 5 is held at 0 and 25 at 1.
        _sliderProgress.Value = Math.Clamp((float)(progress - before) / (step.require_level - before), 0, 1);
        _objectLocked.SetActive(state == SLOT_STATE.PROGRESS);
        _objectCompleted.SetActive(state == SLOT_STATE.COMPLETE);
        _objectNotify.SetActive(state == SLOT_STATE.ACHEIEVED);
    }
}
