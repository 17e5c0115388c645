/*
 * Sets its object's width and height to the least or preferred size that Layout reports, each axis
 * by its own mode. Enabling it or changing a mode only marks the object for rebuild; the size
 * itself changes in ArrangeWidth and ArrangeHeight.
 */
namespace Quellmoor.Engine;

/// <summary>What a fitter takes as the size of its object.</summary>
public enum FitMode
{
    /// <summary>
    /// As the first value it is the default: that axis keeps its size.
    /// </summary>
    Unconstrained,
    Min,
    Preferred,
}

/// <summary>Makes its object as large as its content wants to be.</summary>
public class SizeFitter : Component, ILayoutController
{
    public FitMode HorizontalFit { get; set => Change(ref field, value); }

    public FitMode VerticalFit { get; set => Change(ref field, value); }

    public virtual void ArrangeWidth()
    {
        if (HorizontalFit != FitMode.Unconstrained)
            Owner.Ui.SetWidth(Wanted(HorizontalFit, isVertical: false));
    }

    public virtual void ArrangeHeight()
    {
        if (VerticalFit != FitMode.Unconstrained)
            Owner.Ui.SetHeight(Wanted(VerticalFit, isVertical: true));
    }

    protected override void OnEnabled() => Layout.MarkForRebuild(Owner.Ui);

    private float Wanted(FitMode mode, bool isVertical) =>
        mode == FitMode.Min ? Layout.Min(Owner.Ui, isVertical) : Layout.Preferred(Owner.Ui, isVertical);

    private void Change(ref FitMode field, FitMode value)
    {
        // An equal value asks for no rebuild.
        if (field == value)
            return;
        field = value;
        Layout.MarkForRebuild(Owner.Ui);
    }
}
