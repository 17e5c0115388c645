using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>The numbers that say where an object stands and how large it is.</summary>
internal sealed class NodePlacement
{
    public float? Left { get; set; }

    public float? Top { get; set; }

    public float? Right { get; set; }

    public float? Bottom { get; set; }

    public float? Width { get; set; }

    public float? Height { get; set; }

    public float? MinWidth { get; set; }

    public float? MaxWidth { get; set; }

    public float Grow { get; set; }

    private bool HasEdge => (Left ?? Top ?? Right ?? Bottom) is not null;

    private bool HasSize => (Width ?? Height) is not null;

    /// <summary>Places an object. Below a row, column or grid the layout does it, unless the object names an edge.</summary>
    public void Apply(SceneObject target, LayoutGroup? layout)
    {
        if (layout is not null && !HasEdge)
        {
            ApplyInLayout(target, layout);
            return;
        }
        if (layout is not null || (MinWidth ?? MaxWidth) is not null)
        {
            var element = ElementOf(target);
            element.IgnoreLayout = layout is not null;
            ApplyLimits(element);
        }
        // Figures stand on the lower edge of their box.
        var isFigure = target.Get<SkeletonView>() is not null;
        if (!HasEdge && !HasSize && target.Get<LayoutGroup>() is not null && target.Parent?.Get<ScrollView>() is { } view)
        {
            // What is scrolled is as long as what it holds, along the way it goes.
            (Left, Top) = (0, 0);
            if (view.Horizontal)
                Bottom = 0;
            else
                Right = 0;
        }
        if (!HasEdge && !HasSize)
        {
            target.Ui.Place(Vector2.Zero, Vector2.One, isFigure ? new Vector2(0.5f, 0) : new Vector2(0.5f), Vector2.Zero, Vector2.Zero);
            return;
        }
        var hasOwnSize = target.Get<RichText>() is not null || target.Get<LayoutGroup>() is not null || target.Get<Image>() is { PreferredWidth: > 0 };
        var (minX, maxX, fromX, toX, fitsX) = Axis(Left, Right, Width, hasOwnSize);
        var (minY, maxY, fromY, toY, fitsY) = Axis(Bottom, Top, Height, hasOwnSize);
        // What hangs on one edge grows away from it.
        var pivot = isFigure ? new Vector2(0.5f, 0) : new Vector2(PivotOf(Left, Right), PivotOf(Bottom, Top));
        target.Ui.Place(new Vector2(minX, minY), new Vector2(maxX, maxY), pivot, new Vector2(fromX, fromY), new Vector2(toX, toY));
        if (fitsX || fitsY)
            Fit(target, fitsX, fitsY);
    }

    private static LayoutElement ElementOf(SceneObject target) => target.Get<LayoutElement>() ?? target.Add<LayoutElement>();

    private void ApplyLimits(LayoutElement element)
    {
        if (MinWidth is { } min)
            element.MinWidth = min;
        if (MaxWidth is { } max)
            element.MaxWidth = max;
    }

    private static void Fit(SceneObject target, bool width, bool height)
    {
        var fitter = target.Get<SizeFitter>() ?? target.Add<SizeFitter>();
        fitter.HorizontalFit = width ? FitMode.Preferred : FitMode.Unconstrained;
        fitter.VerticalFit = height ? FitMode.Preferred : FitMode.Unconstrained;
    }

    private static float PivotOf(float? start, float? end) => (start, end) switch
    {
        (not null, null) => 0,
        (null, not null) => 1,
        _ => 0.5f,
    };

    /// <summary>Finds anchors and offsets from the start (left or bottom) to the end; the last says that the content decides the size.</summary>
    private static (float Min, float Max, float From, float To, bool Fits) Axis(float? start, float? end, float? size, bool hasOwnSize) => (start, end) switch
    {
        (not null, not null) => (0, 1, start.Value, -end.Value, false),
        (not null, null) => (0, 0, start.Value, start.Value + (size ?? 0), size is null),
        (null, not null) => (1, 1, -end.Value - (size ?? 0), -end.Value, size is null),
        _ when size is null && !hasOwnSize => (0, 1, 0, 0, false),
        _ => (0.5f, 0.5f, -(size ?? 0) / 2, (size ?? 0) / 2, size is null),
    };

    private void ApplyInLayout(SceneObject target, LayoutGroup layout)
    {
        if ((Width ?? Height ?? MinWidth ?? MaxWidth) is null && Grow == 0)
            return;
        var element = ElementOf(target);
        if (Width is { } width)
            element.MinWidth = element.PreferredWidth = width;
        if (Height is { } height)
            element.MinHeight = element.PreferredHeight = height;
        // Whoever says how wide it is does not want to be stretched.
        if (layout is VerticalGroup { ChildForceExpandWidth: true })
            element.MaxWidth = Width ?? float.MaxValue;
        ApplyLimits(element);
        if (Grow == 0)
            return;
        if (layout is VerticalGroup)
        {
            element.FlexibleHeight = Grow;
            element.PreferredHeight = Height ?? 0;
        }
        else
        {
            element.FlexibleWidth = Grow;
            element.PreferredWidth = Width ?? 0;
        }
    }
}
