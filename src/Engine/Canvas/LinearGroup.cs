namespace Quellmoor.Engine;

/// <summary>Puts its children in a row from left to right.</summary>
public class HorizontalGroup : LinearGroup
{
    protected override bool IsColumn => false;
}

/// <summary>Puts its children in a column from top to bottom.</summary>
public class VerticalGroup : LinearGroup
{
    protected override bool IsColumn => true;
}

/// <summary>Children one after the other. Where room is short they shrink toward their least size, where it is left over the flexible grow.</summary>
public abstract class LinearGroup : LayoutGroup
{
    private float spacing;
    private float flexibleSum;
    private bool controlsWidth = true, controlsHeight = true;
    private bool expandsWidth, expandsHeight;
    private bool isReversed;

    public float Spacing { get => spacing; set => Change(ref spacing, value); }

    /// <summary>Gives children their width; else they keep the one they have.</summary>
    public bool ChildControlWidth { get => controlsWidth; set => Change(ref controlsWidth, value); }

    public bool ChildControlHeight { get => controlsHeight; set => Change(ref controlsHeight, value); }

    /// <summary>All children share the room that is left.</summary>
    public bool ChildForceExpandWidth { get => expandsWidth; set => Change(ref expandsWidth, value); }

    public bool ChildForceExpandHeight { get => expandsHeight; set => Change(ref expandsHeight, value); }

    public bool Reverse { get => isReversed; set => Change(ref isReversed, value); }

    protected abstract bool IsColumn { get; }

    protected override void Measure(bool isVertical)
    {
        var isAlong = isVertical == IsColumn;
        var padding = isVertical ? Padding.Vertical : Padding.Horizontal;
        var (min, preferred, flexible) = (0f, 0f, 0f);
        foreach (var child in Members)
        {
            var (childMin, childPreferred, childFlexible) = Ask(child, isVertical);
            if (isAlong)
            {
                min += childMin + spacing;
                preferred += childPreferred + spacing;
                flexible += childFlexible;
            }
            else
            {
                min = Math.Max(min, childMin);
                preferred = Math.Max(preferred, childPreferred);
            }
        }
        var gap = isAlong && Members.Count > 0 ? spacing : 0;
        Answer(isVertical, min - gap + padding, Math.Max(min, preferred) - gap + padding);
        if (isAlong)
            flexibleSum = flexible;
    }

    protected override void Arrange(bool isVertical)
    {
        if (isVertical == IsColumn)
            ArrangeAlong(isVertical);
        else
            ArrangeAcross(isVertical);
    }

    private static float MaxOf(UiTransform child, bool isVertical) =>
        child.Owner.Get<LayoutElement>() is { } element ? isVertical ? element.MaxHeight : element.MaxWidth : float.MaxValue;

    private bool Controls(bool isVertical) => isVertical ? controlsHeight : controlsWidth;

    private bool Expands(bool isVertical) => isVertical ? expandsHeight : expandsWidth;

    private (float Min, float Preferred, float Flexible) Ask(UiTransform child, bool isVertical)
    {
        var flexible = Layout.Flexible(child, isVertical);
        if (Expands(isVertical))
            flexible = Math.Max(1, flexible);
        if (!Controls(isVertical))
        {
            var size = isVertical ? child.Height : child.Width;
            return (size, size, Expands(isVertical) ? flexible : 0);
        }
        var max = MaxOf(child, isVertical);
        return (Layout.Min(child, isVertical), Math.Min(max, Layout.Preferred(child, isVertical)), flexible);
    }

    private void ArrangeAcross(bool isVertical)
    {
        var (box, before, padding, alignment) = Frame(isVertical);
        var inner = box - padding;
        foreach (var child in Members)
        {
            var (min, preferred, flexible) = Ask(child, isVertical);
            var wanted = flexible > 0 ? inner : Math.Min(preferred, inner);
            var size = Math.Min(MaxOf(child, isVertical), Math.Max(min, wanted));
            var spare = inner - size;
            Place(child, isVertical, before + spare * alignment, Controls(isVertical) ? size : null);
        }
    }

    private void ArrangeAlong(bool isVertical)
    {
        var (box, before, _, alignment) = Frame(isVertical);
        var (min, preferred) = isVertical ? (MinHeight, PreferredHeight) : (MinWidth, PreferredWidth);
        // Between the least and the wanted sizes all children give way by the same share.
        var share = preferred > min ? Math.Clamp((box - min) / (preferred - min), 0, 1) : 0;
        var spare = box - preferred;
        var perFlexible = spare > 0 && flexibleSum > 0 ? spare / flexibleSum : 0;
        var at = before + (spare > 0 && flexibleSum <= 0 ? spare * alignment : 0);
        for (var i = 0; i < Members.Count; i++)
        {
            var child = Members[isReversed ? Members.Count - 1 - i : i];
            var (childMin, childPreferred, childFlexible) = Ask(child, isVertical);
            var size = childMin + (childPreferred - childMin) * share + childFlexible * perFlexible;
            size = Math.Min(size, MaxOf(child, isVertical));
            if (Controls(isVertical))
            {
                Place(child, isVertical, at, size);
            }
            else
            {
                var own = isVertical ? child.Height : child.Width;
                Place(child, isVertical, at + (size - own) * alignment, null);
            }
            at += size + spacing;
        }
    }

    /// <summary>The box's length, the padding before the first child, both paddings, and the alignment from the start.</summary>
    private (float Box, float Before, float Padding, float Alignment) Frame(bool isVertical) => isVertical
        ? (Owner.Ui.Height, Padding.Top, Padding.Vertical, 1 - ChildAlignment.Y)
        : (Owner.Ui.Width, Padding.Left, Padding.Horizontal, ChildAlignment.X);
}
