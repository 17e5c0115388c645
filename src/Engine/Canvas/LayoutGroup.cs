using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>What rows, columns and grids share: their padding, and which children take part.</summary>
public abstract class LayoutGroup : Component, ILayoutElement, ILayoutGroup
{
    public Edges Padding { get; set => Change(ref field, value); }

    /// <summary>Where the children stand when there is room left: shares from the lower left.</summary>
    public Vector2 ChildAlignment { get; set => Change(ref field, value); } = new(0, 1);

    /// <summary>Hidden children keep their places: nothing moves when they appear one by one.</summary>
    public bool KeepsHidden { get; set => Change(ref field, value); }

    public float MinWidth { get; protected set; }

    public float PreferredWidth { get; protected set; }

    public float MinHeight { get; protected set; }

    public float PreferredHeight { get; protected set; }

    /// <summary>Children that are seen, or keep their places, and do not ask to be left alone.</summary>
    protected List<UiTransform> Members { get; } = [];

    public void MeasureWidth()
    {
        Members.Clear();
        for (var i = 0; i < Owner.Children.Count; i++)
        {
            var child = Owner.Children[i];
            if ((child.ActiveSelf || KeepsHidden) && child.Transform is UiTransform place
                && child.Get<LayoutElement>() is not { IgnoreLayout: true, Enabled: true })
                Members.Add(place);
        }
        Measure(isVertical: false);
    }

    public void MeasureHeight() => Measure(isVertical: true);

    public void ArrangeWidth() => ArrangeScrolled(isVertical: false);

    public void ArrangeHeight() => ArrangeScrolled(isVertical: true);

    protected abstract void Measure(bool isVertical);

    protected abstract void Arrange(bool isVertical);

    protected void Answer(bool isVertical, float min, float preferred)
    {
        if (isVertical)
            (MinHeight, PreferredHeight) = (min, preferred);
        else
            (MinWidth, PreferredWidth) = (min, preferred);
    }

    /// <summary>Puts a child at a distance from the left or the upper edge; with a size it gets that too.</summary>
    protected static void Place(UiTransform child, bool isVertical, float start, float? size)
    {
        child.SetAnchors(new Vector2(isVertical ? child.AnchorMin.X : 0, isVertical ? 1 : child.AnchorMin.Y),
            new Vector2(isVertical ? child.AnchorMax.X : 0, isVertical ? 1 : child.AnchorMax.Y));
        if (size is { } length)
        {
            if (isVertical)
                child.SetHeight(length);
            else
                child.SetWidth(length);
        }
        var (pivot, position) = (child.Pivot, child.AnchoredPosition);
        child.AnchoredPosition = isVertical
            ? position with { Y = -start - (1 - pivot.Y) * child.Height }
            : position with { X = start + pivot.X * child.Width };
    }

    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Layout.MarkForRebuild(Owner.Ui);
    }

    protected override void OnEnabled() => Layout.MarkForRebuild(Owner.Ui);

    protected override void OnDisabled() => Layout.MarkForRebuild(Owner.Ui);

    /// <summary>Arranges what a view scrolls: it gets its size from the group round it, but stays where it was scrolled to.</summary>
    private void ArrangeScrolled(bool isVertical)
    {
        var view = Owner.Get<ScrollView>();
        var place = view?.ContentPlace ?? default;
        Arrange(isVertical);
        view?.StayAt(place);
    }
}
