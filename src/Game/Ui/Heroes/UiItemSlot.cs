/*
 * Shows a reward's picture and amount, and keeps index and amount for others to read. Each picture
 * or text is optional, so layouts may leave some out.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>So many of a thing.</summary>
public partial class UiItemSlot : Component
{
    public const string TEXT_AMOUNT = "x{0}";

    private const int GradeOfRewards = 3;

    protected Image? _imageIcon;
    protected Image? _imageGrade;
    protected Image? _imageGradeBg;
    protected RichText? _textAmount;

    public int AttrIdx { get; private set; }

    public long Amount { get; private set; }

    public Action<long>? OnClickEvent { get; set; }

    /// <summary>Whatever can be gained.</summary>
    public virtual void RefreshSlot(REWARD_TYPE type, int index, BigInteger amount)
    {
        _imageIcon?.Sprite = UiUtil.FindRewardSprite(type, index);
        _imageGrade?.Sprite = UiUtil.FindItemGradeSprite(GradeOfRewards);
        // The amount must fit into a long: a larger BigInteger makes this cast throw an
        // OverflowException, after the pictures have already changed.
        SetAmount(index, (long)amount);
    }

    private void SetAmount(int index, long amount)
    {
        AttrIdx = index;
        Amount = amount;
        // An amount of 5 reads x5.
        _textAmount?.Text = string.Format(TEXT_AMOUNT, amount);
    }
}
