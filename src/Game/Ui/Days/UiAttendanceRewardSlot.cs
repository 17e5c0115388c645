/*
 * Draws one day of a calendar for UiAttendancePopupWindow, which sets its number and reward first
 * and then the marks for today and for taken; the taken mark is set again when a claim succeeds.
 */
namespace Quellmoor.Game;

/// <summary>A day of a calendar.</summary>
public sealed class UiAttendanceRewardSlot : Component
{
    private RichText _textStep;
    private UiRewardSlot _rewardSlot;
    private SceneObject[] _objectCurrent;
    private SceneObject _objectRewarded;

    public void SetRewardSlot(int step, Reward reward)
    {
        _textStep.FormatLocalize(step);
        _rewardSlot.SetRewardSlot(reward.ToOrbTicketReward());
    }

    public void SetActiveCurrent(bool isCurrent)
    {
        foreach (var mark in _objectCurrent)
            mark.SetActive(isCurrent);
    }

    public void SetActiveRewarded(bool isRewarded) => _objectRewarded.SetActive(isRewarded);
}
