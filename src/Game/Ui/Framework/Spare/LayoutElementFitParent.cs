/*
 * Works out the largest width and height of a given ratio that fit in the parent's rectangle and
 * writes them to a LayoutElement on the same object. Property setters and enabling only mark the
 * result as stale; OnFrame does the work, and only when that mark is set or the usable parent size
 * differs from the last one seen.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Wants to be the largest box of a given shape that fits into its parent.</summary>
public sealed class LayoutElementFitParent : Component
{
    private float aspectRatio = 1;
    private bool updateMin;
    private bool updatePreferred;
    private float maxWitdh;
    private float maxHeight;
    private bool isDirty;
    private Vector2 lastParentSize;
    private LayoutElement? layoutElement;

    /// <summary>Width divided by height.</summary>
    public float AspectRatio { get => aspectRatio; set => Change(ref aspectRatio, value); }

    public bool UpdateMin { get => updateMin; set => Change(ref updateMin, value); }

    public bool UpdatePreferred { get => updatePreferred; set => Change(ref updatePreferred, value); }

    /// <summary>0 uses all of the parent.</summary>
    public float MaxWidth { get => maxWitdh; set => Change(ref maxWitdh, value); }

    public float MaxHeight { get => maxHeight; set => Change(ref maxHeight, value); }

    /// <summary>As far as it may be used.</summary>
    public Vector2 GetParentSize()
    {
        if (Owner.Parent?.Transform is not UiTransform parent)
            return Vector2.Zero;
        return new Vector2(Limit(parent.Width, maxWitdh), Limit(parent.Height, maxHeight));
    }

    /// <summary>
    /// Looked up once, here; while it is null, SetSizes writes nothing.
    /// </summary>
    protected override void OnCreated() => layoutElement = Owner.Get<LayoutElement>();

    protected override void OnEnabled() => isDirty = true;

    protected override void OnFrame()
    {
        var size = GetParentSize();
        // Sizes are compared after the limits, so a parent that grows beyond both limits causes no
        // new write.
        if (size != lastParentSize)
        {
            lastParentSize = size;
            isDirty = true;
        }
        if (!isDirty)
            return;
        isDirty = false;
        // The side that runs out first decides. With a ratio of 2, a parent of 300 by 100 gives
        // 200 by 100, as 300 >= 200, and one of 100 by 100 gives 100 by 50.
        SetSizes(size.X >= size.Y * aspectRatio ? new Vector2(size.Y * aspectRatio, size.Y) : new Vector2(size.X, size.X / aspectRatio));
    }

    private static float Limit(float size, float most) => most == 0 ? size : Math.Min(size, most);

    private void SetSizes(Vector2 size)
    {
        if (layoutElement is null)
            return;
        // Switching a flag off later leaves the values already written in place.
        if (updateMin)
            (layoutElement.MinWidth, layoutElement.MinHeight) = (size.X, size.Y);
        if (updatePreferred)
            (layoutElement.PreferredWidth, layoutElement.PreferredHeight) = (size.X, size.Y);
    }

    private void Change<T>(ref T field, T value)
    {
        field = value;
        isDirty = true;
    }
}
