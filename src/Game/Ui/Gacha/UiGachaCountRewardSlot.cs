/*
 * Shows one gift on a banner's track of summon gifts. The banner window fills it through
 * SetRewardSlot and then switches its marks one by one; the slot does not work out by itself
 * whether the gift is due. A click either claims the gift or opens its details, depending on the
 * selected mark.
 */
namespace Quellmoor.Game;

/// <summary>A gift for so many summons of a banner.</summary>
public sealed class UiGachaCountRewardSlot : Component
{
    private SceneObject _objectSelected;
    private SceneObject _objectChecked;
    private SceneObject _objectNotify;
    private ImageSelecter _imageCountBG;
    private RichText _textRewardCount;
    private RichText _textCount;
    private Image _imageBg;
    private Image _imageIcon;
    private Image _imageBorder;
    /// <summary>
    /// Handed back by the callback unchanged; the banner window passes the step's order here, which
    /// counts from 1.
    /// </summary>
    private int _index;
    private Reward _reward;
    private Action<int>? _onClickSlot;

    public void SetRewardSlot(int index, int count, Reward reward, Action<int>? onClickSlot)
    {
        _index = index;
        _reward = reward;
        _onClickSlot = onClickSlot;
        _textRewardCount.Text = reward.Amount.ToCount();
        _textCount.Text = count.ToCount();
        _imageBg.Sprite = UiUtil.FindRewardGradeBgSprite(reward.RewardType, reward.Index);
        _imageIcon.Sprite = reward.FindRewardSprite();
        _imageBorder.Sprite = UiUtil.FindRewardGradeSprite(reward.RewardType, reward.Index);
    }

    /// <summary>The next one, and it can be taken.</summary>
    public void SetActiveSelected(bool value) => _objectSelected.SetActive(value);

    /// <summary>It was taken.</summary>
    public void SetActiveChecked(bool value) => _objectChecked.SetActive(value);

    public void SetNotify(bool value) => _objectNotify.SetActive(value);

    public void SetImageCountBG(int index) => _imageCountBG.Select(index);

    public void OnClickSlot()
    {
        // The visible mark is the state itself: only while it is on does a click claim, so a gift
        // already taken or not yet due shows its details instead.
        if (_objectSelected.ActiveSelf)
            _onClickSlot?.Invoke(_index);
        else
            UiUtil.OpenRewardDetail(_reward.RewardType, _reward.Index, Owner.Ui);
    }
}
