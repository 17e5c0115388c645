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

/// <summary>
/// Puts children one after the other. Where room is short they shrink toward their least size; where some is left over, flexible ones grow.
/// </summary>
public abstract class LinearGroup : LayoutGroup
{
    private const float Tolerance = 0.01f;

    private readonly List<Wish> widths = [];
    private readonly List<Wish> heights = [];

    public float Spacing { get; set => Change(ref field, value); }

    /// <summary>Whether it gives children their width; else they keep the one they have.</summary>
    public bool ChildControlWidth { get; set => Change(ref field, value); } = true;

    public bool ChildControlHeight { get; set => Change(ref field, value); } = true;

    /// <summary>Whether all children share the room that is left, not only the flexible ones.</summary>
    public bool ChildForceExpandWidth { get; set => Change(ref field, value); }

    public bool ChildForceExpandHeight { get; set => Change(ref field, value); }

    public bool Reverse { get; set => Change(ref field, value); }

    protected abstract bool IsColumn { get; }

    private float Gaps => Spacing * Math.Max(0, Members.Count - 1);

    protected override void Measure(bool isVertical)
    {
        var wishes = WishesOf(isVertical);
        wishes.Clear();
        foreach (var child in Members)
            wishes.Add(Ask(child, isVertical));
        var (min, preferred) = isVertical == IsColumn ? Sum(wishes) : Largest(wishes);
        var more = (isVertical ? Padding.Vertical : Padding.Horizontal) + (isVertical == IsColumn ? Gaps : 0);
        Answer(isVertical, min + more, Math.Max(min, preferred) + more);
    }

    protected override void Arrange(bool isVertical)
    {
        if (isVertical == IsColumn)
            ArrangeAlong(isVertical);
        else
            ArrangeAcross(isVertical);
    }

    private List<Wish> WishesOf(bool isVertical) => isVertical ? heights : widths;

    private bool Controls(bool isVertical) => isVertical ? ChildControlHeight : ChildControlWidth;

    private bool Expands(bool isVertical) => isVertical ? ChildForceExpandHeight : ChildForceExpandWidth;

    private static float SizeOf(UiTransform child, bool isVertical) => isVertical ? child.Height : child.Width;

    private Wish Ask(UiTransform child, bool isVertical)
    {
        var flexible = Expands(isVertical) ? 1f : 0;
        if (!Controls(isVertical))
        {
            var size = SizeOf(child, isVertical);
            return new Wish(size, size, flexible, float.MaxValue);
        }
        var max = float.MaxValue;
        if (child.Owner.Get<LayoutElement>() is { Enabled: true } element)
            max = isVertical ? element.MaxHeight : element.MaxWidth;
        var min = Math.Min(max, Layout.Min(child, isVertical));
        var preferred = Math.Min(max, Layout.Preferred(child, isVertical));
        return new Wish(min, preferred, Math.Max(flexible, Layout.Flexible(child, isVertical)), max);
    }

    private static (float Min, float Preferred) Sum(List<Wish> wishes)
    {
        var (min, preferred) = (0f, 0f);
        foreach (var wish in wishes)
        {
            min += wish.Min;
            preferred += wish.Preferred;
        }
        return (min, preferred);
    }

    private static (float Min, float Preferred) Largest(List<Wish> wishes)
    {
        var (min, preferred) = (0f, 0f);
        foreach (var wish in wishes)
        {
            min = Math.Max(min, wish.Min);
            preferred = Math.Max(preferred, wish.Preferred);
        }
        return (min, preferred);
    }

    private void ArrangeAcross(bool isVertical)
    {
        var (box, before, padding, alignment) = Frame(isVertical);
        var inner = box - padding;
        var wishes = WishesOf(isVertical);
        for (var i = 0; i < wishes.Count; i++)
        {
            var child = Members[i];
            if (!Controls(isVertical))
            {
                Place(child, isVertical, before + (inner - SizeOf(child, isVertical)) * alignment, null);
                continue;
            }
            var wish = wishes[i];
            var wanted = wish.Flexible > 0 ? inner : Math.Min(wish.Preferred, inner);
            var size = Math.Min(wish.Max, Math.Max(wish.Min, wanted));
            Place(child, isVertical, before + (inner - size) * alignment, size);
        }
    }

    private void ArrangeAlong(bool isVertical)
    {
        var (box, before, padding, alignment) = Frame(isVertical);
        var wishes = WishesOf(isVertical);
        var room = box - padding - Gaps;
        var (min, preferred) = Sum(wishes);
        // Between the least and the wanted sizes all children give way by the same share.
        var share = preferred > min ? Math.Clamp((room - min) / (preferred - min), 0, 1) : 1;
        var spare = Math.Max(0, room - preferred);
        var growth = Grow(wishes, ref spare);
        var at = before + spare * alignment;
        for (var i = 0; i < wishes.Count; i++)
        {
            var number = Reverse ? wishes.Count - 1 - i : i;
            var (child, wish) = (Members[number], wishes[number]);
            var size = share < 1 ? wish.Min + (wish.Preferred - wish.Min) * share : wish.SizeAt(growth);
            if (Controls(isVertical))
                Place(child, isVertical, at, size);
            else
                Place(child, isVertical, at + (size - SizeOf(child, isVertical)) * alignment, null);
            at += size + Spacing;
        }
    }

    /// <summary>
    /// Shares out the spare room and tells how much a child gets for each of its shares. Those that reach their largest size leave the rest
    /// to the others; what nobody takes stays spare.
    /// </summary>
    private static float Grow(List<Wish> wishes, ref float spare)
    {
        var growth = 0f;
        while (spare > Tolerance)
        {
            var shares = 0f;
            foreach (var wish in wishes)
                shares += wish.SizeAt(growth) < wish.Max ? wish.Flexible : 0;
            if (shares <= 0)
                break;
            var next = growth + spare / shares;
            foreach (var wish in wishes)
                spare -= wish.SizeAt(next) - wish.SizeAt(growth);
            growth = next;
        }
        return growth;
    }

    /// <summary>The box's length, the padding before the first child, both paddings, and the alignment from the start.</summary>
    private (float Box, float Before, float Padding, float Alignment) Frame(bool isVertical) => isVertical
        ? (Owner.Ui.Height, Padding.Top, Padding.Vertical, 1 - ChildAlignment.Y)
        : (Owner.Ui.Width, Padding.Left, Padding.Horizontal, ChildAlignment.X);

    /// <summary>How large a child wants to be along one axis, and how many shares of spare room it takes.</summary>
    private readonly record struct Wish(float Min, float Preferred, float Flexible, float Max)
    {
        public float SizeAt(float growth) => Math.Min(Max, Preferred + Flexible * growth);
    }
}
