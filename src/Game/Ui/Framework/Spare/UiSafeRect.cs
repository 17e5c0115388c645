/*
 * Keeps the anchors of Panel on the safe area of the screen. Refresh runs once on creation and
 * then each frame, but applies something only when the area, the size or the orientation differs
 * from the last one noted.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Ties a rectangle to the part of the screen that nothing covers.</summary>
public sealed class UiSafeRect : Component
{
    /// <summary>The own rectangle unless the template names another.</summary>
    public UiTransform? Panel { get; set; }

    public Rect LastSafeArea { get; private set; }

    public Vector2 LastScreenSize { get; private set; }

    public ScreenOrientation LastOrientation { get; private set; } = ScreenOrientation.Auto;

    public static Rect GetSafeArea() => Display.SafeArea;

    public void Refresh()
    {
        if (GetSafeArea() == LastSafeArea && Display.Size == LastScreenSize && Display.Orientation == LastOrientation)
            return;
        LastScreenSize = Display.Size;
        LastOrientation = Display.Orientation;
        ApplySafeArea(GetSafeArea());
    }

    /// <summary>In pixels of the screen.</summary>
    public void ApplySafeArea(Rect safeArea)
    {
        LastSafeArea = safeArea;
        var (width, height) = (Display.Size.X, Display.Size.Y);
        if (width < 1 || height < 1)
            return;
        // Anchors are shares of the screen: on a width of 1000, an area from 50 to 950 gives 0.05
        // and 0.95.
        var (min, max) = (safeArea.Min / Display.Size, safeArea.Max / Display.Size);
        if (min.X >= 0 && min.Y >= 0 && max.X >= 0 && max.Y >= 0)
            Panel?.SetAnchors(min, max);
    }

    protected override void OnCreated()
    {
        // Has to come before Refresh, which notes the screen as done even when there is no Panel
        // to anchor.
        Panel ??= Owner.Ui;
        Refresh();
    }

    protected override void OnFrame() => Refresh();
}
