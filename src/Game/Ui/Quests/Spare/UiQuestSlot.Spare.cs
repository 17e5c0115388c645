/*
 * Sets a slot's title from ready text, and its state through SetState without naming the enum.
 */
namespace Quellmoor.Game;

public sealed partial class UiQuestSlot
{
    public void SetTitleText(string text) => _textTitle.Text = text;

    public void SetInProgress() => SetState(SLOT_STATE.INPROGRESS);

    public void SetAchieveState() => SetState(SLOT_STATE.ACHIEVE);

    public void SetCompleteState() => SetState(SLOT_STATE.COMPLETE);
}
