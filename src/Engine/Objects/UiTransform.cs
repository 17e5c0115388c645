using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>A rectangle tied to its parent's rectangle by anchors; x to the right, y up.</summary>
/// <remarks>
/// Size = parent size x (AnchorMax - AnchorMin) + SizeOffset. The pivot stands at the same share of the anchor box,
/// moved by AnchoredPosition. These five values are kept; place and size follow from them.
/// </remarks>
public sealed class UiTransform : Transform
{
    private static readonly Vector2 middle = new(0.5f);

    private Vector2 anchorMin = middle;
    private Vector2 anchorMax = middle;
    private Vector2 pivot = middle;
    private Vector2 sizeOffset = new(100);
    private Vector2 anchoredPosition;
    private bool sizeHasChanged;

    /// <summary>The corner of the parent, as a share of its size, that holds the lower left; 0,0 is lower left.</summary>
    public Vector2 AnchorMin { get => anchorMin; set => Write(ref anchorMin, value); }

    public Vector2 AnchorMax { get => anchorMax; set => Write(ref anchorMax, value); }

    /// <summary>The point of the rectangle, as a share of its size, that <see cref="Transform.Position"/> names.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set
        {
            if (pivot == value)
                return;
            pivot = value;
            Fit(childrenToo: true);
        }
    }

    /// <summary>How much larger than its anchor box the rectangle is.</summary>
    public Vector2 SizeOffset { get => sizeOffset; set => Write(ref sizeOffset, value); }

    public Vector2 AnchoredPosition { get => anchoredPosition; set => Write(ref anchoredPosition, value); }

    /// <summary>The way from the lower left anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => anchoredPosition - sizeOffset * pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>The way from the upper right anchor to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => anchoredPosition + sizeOffset * (Vector2.One - pivot);
        set => SetOffsets(OffsetMin, value);
    }

    public Vector2 Size { get; private set; } = new(100);

    public float Width => Size.X;

    public float Height => Size.Y;

    /// <summary>The rectangle in own units, measured from the pivot.</summary>
    public Rect Rect => new(-pivot * Size, Size);

    /// <summary>Whether content here or below changed since the last layout.</summary>
    internal bool NeedsLayout { get; set; } = true;

    /// <summary>Whether the layout that begins here is worked out before the next draw.</summary>
    internal bool IsMarked { get; set; }

    /// <summary>Whether it takes part in the layout under way, or has a size that no layout has seen.</summary>
    internal bool IsInLayout { get; set; }

    /// <summary>The upright box round the rectangle in the world.</summary>
    public Rect WorldBounds
    {
        get
        {
            Span<Vector2> corners = stackalloc Vector2[4];
            WorldCorners(corners);
            var min = Vector2.Min(Vector2.Min(corners[0], corners[1]), Vector2.Min(corners[2], corners[3]));
            var max = Vector2.Max(Vector2.Max(corners[0], corners[1]), Vector2.Max(corners[2], corners[3]));
            return new Rect(min, max - min);
        }
    }

    private Vector2 ParentSize => Parent is UiTransform parent ? parent.Size : Vector2.Zero;

    public void SetAnchors(Vector2 min, Vector2 max)
    {
        anchorMin = min;
        anchorMax = max;
        Fit();
    }

    public void SetOffsets(Vector2 min, Vector2 max)
    {
        sizeOffset = max - min;
        anchoredPosition = min + sizeOffset * pivot;
        Fit();
    }

    /// <summary>Sets everything at once, so that it is worked out once.</summary>
    internal void Place(Vector2 newAnchorMin, Vector2 newAnchorMax, Vector2 newPivot, Vector2 min, Vector2 max)
    {
        anchorMin = newAnchorMin;
        anchorMax = newAnchorMax;
        pivot = newPivot;
        sizeOffset = max - min;
        anchoredPosition = min + sizeOffset * pivot;
        Fit(childrenToo: true);
    }

    /// <summary>Gives the size on both axes and keeps the anchors.</summary>
    public void SetSize(Vector2 size) => SizeOffset = size - ParentSize * (anchorMax - anchorMin);

    public void SetWidth(float width) =>
        SizeOffset = sizeOffset with { X = width - ParentSize.X * (anchorMax.X - anchorMin.X) };

    public void SetHeight(float height) =>
        SizeOffset = sizeOffset with { Y = height - ParentSize.Y * (anchorMax.Y - anchorMin.Y) };

    public void CopyFrom(UiTransform other)
    {
        anchorMin = other.anchorMin;
        anchorMax = other.anchorMax;
        sizeOffset = other.sizeOffset;
        anchoredPosition = other.anchoredPosition;
        pivot = other.pivot;
        Fit(childrenToo: true);
        LocalRotation = other.LocalRotation;
        LocalScale = other.LocalScale;
    }

    /// <summary>Finds the corners in the world: lower left, upper left, upper right, lower right.</summary>
    public void WorldCorners(Span<Vector2> corners)
    {
        var rect = Rect;
        ref readonly var matrix = ref WorldMatrix;
        corners[0] = Vector2.Transform(rect.Min, matrix);
        corners[1] = Vector2.Transform(new Vector2(rect.Min.X, rect.Max.Y), matrix);
        corners[2] = Vector2.Transform(rect.Max, matrix);
        corners[3] = Vector2.Transform(new Vector2(rect.Max.X, rect.Min.Y), matrix);
    }

    /// <summary>Whether a world point lies in the rectangle, however it is turned.</summary>
    public bool Contains(Vector2 world)
    {
        if (!Matrix3x2.Invert(WorldMatrix, out var inverse))
            return false;
        return Rect.Contains(Vector2.Transform(world, inverse));
    }

    internal override void OnParentChanged()
    {
        base.OnParentChanged();
        Fit();
    }

    private protected override void OnMovedByHand()
    {
        var position = new Vector2(LocalPosition.X, LocalPosition.Y);
        anchoredPosition = position - AnchorPoint();
    }

    private void Write(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        Fit();
    }

    /// <summary>Works out place and size, with those of every rectangle below. Then the hooks run, parents first.</summary>
    private void Fit(bool childrenToo = false)
    {
        FitTree(childrenToo);
        NotifySizes();
    }

    private void FitTree(bool childrenToo)
    {
        var size = ParentSize * (anchorMax - anchorMin) + sizeOffset;
        if (size != Size)
        {
            Size = size;
            sizeHasChanged = true;
            IsInLayout = true;
            childrenToo = true;
        }
        MoveTo(new Vector3(AnchorPoint() + anchoredPosition, LocalPosition.Z));
        if (!childrenToo)
            return;
        for (var i = 0; i < Owner.Children.Count; i++)
        {
            if (Owner.Children[i].Transform is UiTransform rectangle)
                rectangle.FitTree(childrenToo: false);
        }
    }

    /// <summary>Finds where the pivot stands when the anchored position is zero, seen from the parent's pivot.</summary>
    private Vector2 AnchorPoint() => Parent is UiTransform parent
        ? parent.Size * (anchorMin + (anchorMax - anchorMin) * pivot - parent.pivot)
        : Vector2.Zero;

    private void NotifySizes()
    {
        if (!sizeHasChanged)
            return;
        sizeHasChanged = false;
        Layout.OnSizeChanged(this);
        Owner.RunSizeChanged();
        for (var i = 0; i < Owner.Children.Count; i++)
        {
            if (Owner.Children[i].Transform is UiTransform rectangle)
                rectangle.NotifySizes();
        }
    }
}
