/*
 * Gives quest lists their common course: Open prepares the quests, refreshes and then moves to the
 * start. Each refresh asks HasReward once and sets the button and both images by the answer.
 * Derived windows supply the list, and sort it before calling the base RefreshSlotList.
 */
namespace Quellmoor.Game;

/// <summary>A list of quests, and a button that takes all their rewards at once.</summary>
public abstract class UiQuestWindow : UiBaseWindow
{
    private const string ReceiveSound = "item_get";

    private Button _buttonReceiveAll;
    private Image _imageNotify;
    private Image _imageDisable;

    public override void Open()
    {
        base.Open();
        InitializeQuest();
        RefreshWindow();
        ShowStart();
    }

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        RefreshSlotList();
    }

    public abstract void OnClickCompleteButton(int index);

    public virtual void OnClickReceiveAll() => SoundManager.Instance.PlayEffectSound(ReceiveSound);

    protected abstract void InitializeQuest();

    protected abstract void ShowStart();

    /// <summary>Whether a reward waits in this list.</summary>
    protected abstract bool HasReward();

    protected virtual void RefreshSlotList()
    {
        // Asked once and kept, since an override may also redraw its slots here.
        var hasReward = HasReward();
        _buttonReceiveAll.Interactable = hasReward;
        _imageNotify.Owner.SetActive(hasReward);
        _imageDisable.Owner.SetActive(!hasReward);
    }
}
