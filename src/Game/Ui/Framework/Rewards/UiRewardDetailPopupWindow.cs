namespace Quellmoor.Game;

/// <summary>One kind of reward: what it is called, what it is good for and how many the player has.</summary>
public sealed partial class UiRewardDetailPopupWindow : UiDetailModalPopupWindow, IAddToEscape
{
    /// <summary>In descriptions that name the hour at which a count starts again.</summary>
    private const string TimeZone = "(UTC{1})";
    private const string StillAnimation = "wait";

    private Image? _imageIcon;
    private Image? _imageGrade;
    private Image? _imageGradeBg;
    private RichText? _textRewardName;
    private RichText? _textRewardCount;
    private RichText? _textRewardDesc;
    private Button? _buttonRateInfo;
    private SkeletonView? _spineCostume;
    private Sequence? _closing;
    private ITEM_TYPE_DETAIL _detail;
    private int _index;

    public override void Open()
    {
        _closing?.Kill();
        _closing = null;
        base.Open();
    }

    public override void Quit() => _closing ??= UiTweenWindowLoading.CloseModal(_pannelRectTransform.Owner, () =>
    {
        _closing = null;
        base.Quit();
    }, _objectShade);

    public void SetReward(REWARD_TYPE rewardType, int index)
    {
        if (rewardType == REWARD_TYPE.NONE)
            return;
        _index = index;
        var isCostume = rewardType == REWARD_TYPE.COSTUME;
        _buttonRateInfo?.Owner.SetActive(rewardType.TryGetItemDetailType(index, out _detail) && _detail is
            ITEM_TYPE_DETAIL.RANDOM_HERO_BOX or ITEM_TYPE_DETAIL.RANDOM_EQUIPMENT_BOX or ITEM_TYPE_DETAIL.BASE_RANDOM_HERO_BOX);
        _textRewardName?.Text = UiUtil.ToText(rewardType, index);
        _textRewardDesc?.Text = ToDescription(rewardType, index);
        if (isCostume)
            _textRewardCount?.Text = "";
        else
            _textRewardCount?.FormatLocalize(ToOwnedText(rewardType, index));
        _imageGrade?.Sprite = UiUtil.FindRewardGradeSprite(rewardType, index);
        _imageGradeBg?.Sprite = UiUtil.FindRewardGradeBgSprite(rewardType, index);
        _imageIcon?.Owner.SetActive(!isCostume);
        _spineCostume?.Owner.SetActive(isCostume);
        if (!isCostume)
            _imageIcon?.Sprite = UiUtil.FindRewardSprite(rewardType, index);
        else if (_spineCostume is not null)
        {
            _spineCostume.IsFrozen = true;
            _spineCostume.SetActor(UiUtil.FindHeroCostumeSpine(index, ""), StillAnimation);
        }
    }

    /// <summary>What may be in a box, and how likely.</summary>
    public void OnClickRate() => UIManager.Instance.OpenWindow<UiItemRatioPopupWindow>(window => window.SetType(_detail, _index));

    /// <summary>With the hour at which a count starts again where the player lives.</summary>
    internal static string ToDescription(REWARD_TYPE rewardType, int index)
    {
        var text = UiUtil.ToDescription(rewardType, index);
        return text.Contains(TimeZone, StringComparison.OrdinalIgnoreCase)
            ? string.Format(text, DateUtil.MidnightAsLocalTime(), DateUtil.GetUtcOffsetText())
            : text;
    }

    /// <summary>With the one in use, which is not among the spare heroes, pets and pieces of equipment.</summary>
    private static string ToOwnedText(REWARD_TYPE rewardType, int index)
    {
        var user = UserManager.Instance;
        if (rewardType.IsBigAmount())
            return user.GetRewardBigAmount(rewardType, index).ToPrice();
        var amount = user.GetRewardAmount(rewardType, index);
        if (rewardType is REWARD_TYPE.EQUIPMENT or REWARD_TYPE.HERO or REWARD_TYPE.PET && user.FindBagData(rewardType, index) is not null)
            amount++;
        return rewardType.IsIndexType() ? string.Format(UiUtil.AMOUNT_TEXT_FORMAT, amount.ToCount()) : amount.ToPrice();
    }
}
