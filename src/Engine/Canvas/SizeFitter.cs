namespace Quellmoor.Engine;

/// <summary>What a fitter takes as the size of its object.</summary>
public enum FitMode
{
    Unconstrained,
    Min,
    Preferred,
}

/// <summary>Makes its object as large as its content wants to be.</summary>
public class SizeFitter : Component, ILayoutController
{
    private FitMode horizontal;
    private FitMode vertical;

    public FitMode HorizontalFit { get => horizontal; set => Change(ref horizontal, value); }

    public FitMode VerticalFit { get => vertical; set => Change(ref vertical, value); }

    public virtual void ArrangeWidth()
    {
        if (horizontal != FitMode.Unconstrained)
            Owner.Ui.SetWidth(Wanted(horizontal, isVertical: false));
    }

    public virtual void ArrangeHeight()
    {
        if (vertical != FitMode.Unconstrained)
            Owner.Ui.SetHeight(Wanted(vertical, isVertical: true));
    }

    protected override void OnEnabled() => Layout.MarkForRebuild(Owner.Ui);

    private float Wanted(FitMode mode, bool isVertical) =>
        mode == FitMode.Min ? Layout.Min(Owner.Ui, isVertical) : Layout.Preferred(Owner.Ui, isVertical);

    private void Change(ref FitMode field, FitMode value)
    {
        if (field == value)
            return;
        field = value;
        Layout.MarkForRebuild(Owner.Ui);
    }
}
