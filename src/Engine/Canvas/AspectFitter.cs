/*
 * Sizes a rectangle to a fixed ratio when the layout arranges it. Where one side controls the
 * other, only the dependent side is set, in its own pass; both parent modes set the whole size in
 * the width pass, and the height pass leaves it alone.
 */
using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Which side of a rectangle follows from the other.</summary>
public enum AspectMode
{
    WidthControlsHeight,
    HeightControlsWidth,
    FitInParent,
    EnvelopeParent,
}

/// <summary>Keeps the shape of its rectangle.</summary>
public class AspectFitter : Component, ILayoutController
{
    public AspectMode Mode { get; set; }

    /// <summary>The width divided by the height.</summary>
    public float AspectRatio { get; set; } = 1;

    public void ArrangeWidth()
    {
        if (Mode == AspectMode.HeightControlsWidth)
            Owner.Ui.SetWidth(Owner.Ui.Height * AspectRatio);
        else if (Mode is AspectMode.FitInParent or AspectMode.EnvelopeParent)
            FillParent();
    }

    public void ArrangeHeight()
    {
        if (Mode == AspectMode.WidthControlsHeight)
            Owner.Ui.SetHeight(Owner.Ui.Width / AspectRatio);
    }

    protected override void OnEnabled() => Layout.MarkForRebuild(Owner.Ui);

    private void FillParent()
    {
        if (Owner.Parent?.Transform is not UiTransform parent)
            return;
        var isWider = parent.Width / parent.Height > AspectRatio;
        // In a parent of 200 by 100 with ratio 1, fitting goes by the height and gives 100 by 100;
        // enveloping goes by the width and gives 200 by 200.
        var byHeight = isWider == (Mode == AspectMode.FitInParent);
        Owner.Ui.SetSize(byHeight
            ? new Vector2(parent.Height * AspectRatio, parent.Height)
            : new Vector2(parent.Width, parent.Width / AspectRatio));
    }
}
