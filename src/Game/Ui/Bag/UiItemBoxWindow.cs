/*
 * Keeps the rewards of one box and runs the steps that its subclasses share. A subclass calls
 * SetRewards before Open, draws each slot in ShowReward and passes the server's answer to
 * ShowResult. Quit takes back the mark that SetRewards made, so each opening needs a new call of
 * SetRewards.
 */
namespace Quellmoor.Game;

/// <summary>Shows what lies in a box, and opens it when the player agrees.</summary>
public abstract class UiItemBoxWindow : UiBaseWindow, IAddToEscape
{
    private const string Sound = "item_get";

    protected readonly SingleRequest _opening = new();

    private readonly List<Reward> _rewardList = [];
    private UiReuseScrollView _uiReuseScrollView;
    private bool _isInitialied;

    protected IReadOnlyList<Reward> Rewards => _rewardList;

    public override void Open()
    {
        base.Open();
        if (!_isInitialied)
        {
            Quit();
            return;
        }
        Owner.MoveToFront();
        _uiReuseScrollView.onInitializeItem = (slot, _, index) => ShowReward(slot, index);
        _uiReuseScrollView.Fill(_rewardList.Count);
    }

    public override void Quit()
    {
        _isInitialied = false;
        base.Quit();
    }

    protected abstract void ShowReward(UiBaseReuseSlot slot, int index);

    protected void RefreshRewards() => _uiReuseScrollView.RefreshAllActiveSlot();

    /// <param name="rewards">None when there is no such box: then the window closes at once.</param>
    protected void SetRewards(List<Reward>? rewards)
    {
        _rewardList.Clear();
        // Copied, so that the next Clear empties this list and not the one passed in.
        _rewardList.AddRange(rewards ?? []);
        // An empty list still counts as a box; null does not.
        _isInitialied = rewards is not null;
    }

    protected void ShowResult<T>(NetBoxAnswer<T> ev) where T : NetBoxAnswer<T>, new()
    {
        if (ev.IsOk)
        {
            UiUtil.SetRewardResult(ev.rewardList.ToRewards(isConvertOrbPoint: true));
            SoundManager.Instance.PlayEffectSound(Sound);
        }
        // Closes after a refusal too, then without rewards or sound.
        Quit();
    }
}
