/*
 * Draws one reward into those of its optional parts that are present. SetRewardSlot stores its own
 * Reward and then runs the setters for icon, grade, amount and tier, which read that stored
 * reward; called alone, they therefore need one to be set first. Subclasses can change the picture
 * through FindPicture or show part of the amount through SetAmountValue. The acquire effect is
 * independent of the reward: it plays whenever the slot is enabled and follows the slot's size.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>One reward: its picture in the frame of its grade, how many, and whether the player has none yet. A click explains it.</summary>
public partial class UiRewardSlot : Component
{
    /// <summary>The edge of a slot for which the effect of acquiring was drawn.</summary>
    public const float DEFAULT_REWARD_SLOT_SIZE = 114;

    private const string AcquireAnimation = "idle0";
    private const string StillAnimation = "wait";
    private const int PlainCostume = 1;
    private const int Whole = 1000;

    protected Image? _imageIcon;
    protected Image? _imageGrade;
    protected Image? _imageGradeBg;
    protected SkeletonView? _spineCostume;
    protected Image? _imageTier;
    protected Image? _imageNew;
    protected RichText? _textAmount;
    protected RichText? _textName;
    protected SkeletonView? _spineAcquire;
    protected Reward _reward;
    protected Action<UiRewardSlot>? _onClickRewardSlot;

    /// <summary>Without an action a click opens the reward's card.</summary>
    public void SetRewardSlot(Reward reward, Action<UiRewardSlot>? ev = null)
    {
        _reward = new Reward(reward);
        _onClickRewardSlot = ev;
        SetIcon();
        SetGrade();
        SetAmountValue();
        SetItemTier();
        _textName?.Text = _reward.ToText(isShowAmount: false);
    }

    /// <summary>As many as there are; the other slots are hidden.</summary>
    public static void Show(IEnumerable<UiRewardSlot?> slots, List<Reward> rewards, Action<UiRewardSlot>? onClick = null)
    {
        // A null entry still uses up its index, so the reward at that place is not shown, nor are
        // rewards beyond the last slot.
        foreach (var (i, slot) in slots.Index())
        {
            slot?.Owner.SetActive(i < rewards.Count);
            if (i < rewards.Count)
                slot?.SetRewardSlot(rewards[i], onClick);
        }
    }

    public Reward GetReward() => _reward;

    public void SetAmountEmpty() => _textAmount?.Text = "";

    public void OnClickSlot()
    {
        if (_onClickRewardSlot is { } action)
            action(this);
        else
            UiUtil.OpenRewardDetail(this);
    }

    /// <summary>Plain costumes have no picture: their figure stands there instead.</summary>
    public void SetIcon()
    {
        // A costume without a table row counts as plain: the figure is switched on but gets no new
        // actor.
        var costume = _reward.RewardType == REWARD_TYPE.COSTUME ? TableManager.Instance.CostumeTableData.FindData(_reward.Index) : null;
        // Without a figure part, even a plain costume falls back to the picture.
        var isFigure = _spineCostume is not null && _reward.RewardType == REWARD_TYPE.COSTUME && (costume?.grade ?? PlainCostume) == PlainCostume;
        _imageIcon?.Owner.SetActive(!isFigure);
        _spineCostume?.Owner.SetActive(isFigure);
        if (!isFigure)
            _imageIcon?.Sprite = FindPicture();
        else if (costume is not null)
        {
            _spineCostume!.IsFrozen = true;
            _spineCostume.SetActor(costume.sd_prefab, StillAnimation);
        }
        // This overrides an earlier SetNew, so a caller who wants another state must set it after
        // SetIcon or SetRewardSlot.
        SetNew(UserManager.Instance.IsNew(_reward));
    }

    public void SetNew(bool isNew) => _imageNew?.Owner.SetActive(isNew);

    public void SetGrade()
    {
        _imageGrade?.Sprite = UiUtil.FindRewardGradeSprite(_reward.RewardType, _reward.Index);
        // If no background is found, the one already there stays.
        if (UiUtil.FindRewardGradeBgSprite(_reward.RewardType, _reward.Index) is { } background)
            _imageGradeBg?.Sprite = background;
    }

    /// <summary>A slot that can say "new" does so instead of "0".</summary>
    public void SetAmountValue() => SetAmountValue(share: 1);

    /// <summary>A part of the amount, for one that counts up.</summary>
    protected void SetAmountValue(float share)
    {
        if (_textAmount is null)
            return;
        // Big amounts are read through GetBigAmount; for them Amount is not looked at.
        var isNone = _reward.RewardType.IsBigAmount() ? _reward.GetBigAmount().IsZero : _reward.Amount <= 0;
        // Without a "new" image the 0 stays visible, as nothing else would say that the player
        // gets or has none.
        _textAmount.Owner.SetActive(!isNone || _imageNew is null);
        _textAmount.Text = AmountToText(share);
    }

    /// <summary>Tickets, boxes and the like have none.</summary>
    public void SetItemTier()
    {
        if (_imageTier is null)
            return;
        var grade = _reward.GetGrade();
        var tier = UiUtil.FindRewardTier(_reward.RewardType, _reward.Index);
        // A tier of 0 hides the image, and no sprite is looked up for it.
        _imageTier.Owner.SetActive(tier > 0);
        if (tier > 0)
            _imageTier.Sprite = UiUtil.FindItemTierSprite(grade, tier);
    }

    public void SetAnimation() => _spineAcquire?.Play(AcquireAnimation, loops: false);

    public void RefreshSpineScale()
    {
        // A slot of 171 by 114 stretches the effect to 1.5 by 1.
        var scale = Owner.Ui.Size / DEFAULT_REWARD_SLOT_SIZE;
        _spineAcquire?.Owner.Transform.LocalScale = new Vector3(scale, 1);
    }

    protected virtual Sprite? FindPicture() => _reward.FindRewardSprite();

    protected override void OnCreated()
    {
        // The effect must not catch the presses meant for the slot.
        _spineAcquire?.TakesHits = false;
        RefreshSpineScale();
    }

    protected override void OnEnabled() => SetAnimation();

    protected override void OnSizeChanged() => RefreshSpineScale();

    private string AmountToText(float share)
    {
        var type = _reward.RewardType;
        // These kinds show no number, whatever their amount.
        if (type is REWARD_TYPE.COSTUME or REWARD_TYPE.BENEFIT or REWARD_TYPE.PORTRAIT or REWARD_TYPE.BORDER)
            return "";
        // The share is applied in whole thousandths, and the rest is cut off: 0.25 multiplies by
        // 250 and divides by 1000, while 0.0005 gives 0.
        if (type.IsBigAmount())
            return (_reward.GetBigAmount() * (int)(share * Whole) / Whole).ToPrice();
        // Rounding up means that a count shows at least 1 as soon as the share is above 0: a
        // quarter of 10 is 2.5 and shows as 3. A share of 1 gives the exact amount.
        var amount = (long)Math.Ceiling(_reward.Amount * (double)share);
        var isCounted = type.IsIndexType() || type.IsCountableType() || type.IsDiamond();
        // Mileage tokens are written like prices even if their type is a counted one.
        return isCounted && !_reward.IsMileageToken() ? amount.ToCount() : amount.ToPrice();
    }
}
