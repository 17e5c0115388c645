using System.Collections;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>How an edge makes room for what covers the screen there.</summary>
public enum EdgeEvaluationMode
{
    On,

    /// <summary>As much as the opposite edge, if that needs more: the content stays in the middle.</summary>
    Balanced,
    Off,
}

/// <summary>Whether a screen on its side has settings of its own.</summary>
public enum SupportedOrientations
{
    Single,
    Dual,
}

/// <summary>Keeps a rectangle that fills its canvas away from notches and rounded corners, edge by edge.</summary>
public sealed partial class SafeAreaPadding : Component, ILayoutController
{
    private SupportedOrientations orientationType;
    private PerEdgeValues<EdgeEvaluationMode> portraitOrDefaultPaddings = new();
    private PerEdgeValues<EdgeEvaluationMode> landscapePaddings = new();
    private float _influence = 1;
    private bool flipPadding;
    private ScreenOrientation _currentOrientation;

    /// <summary>What nothing covers, in shares of the screen.</summary>
    public static Rect ScreenSafeAreaRelative => ToScreenRelativeRect(Display.SafeArea);

    public Rect SafeAreaRelative => ScreenSafeAreaRelative;

    public static Rect ToScreenRelativeRect(Rect absoluteRect) => new(absoluteRect.Min / Display.Size, absoluteRect.Size / Display.Size);

    public Canvas? GetTopLevelCanvas() => Owner.GetAbove<Canvas>()?.Root;

    /// <summary>At 0, 0 and as large as the whole canvas.</summary>
    public Rect GetCanvasRect() => new(Vector2.Zero, GetTopLevelCanvas()?.Owner.Ui.SizeOffset ?? Vector2.Zero);

    /// <summary>Again when everything round it has its size.</summary>
    public void DelayedUpdate() => StartRoutine(DelayedUpdateRoutine());

    public void ArrangeWidth() => UpdateRectBase();

    public void ArrangeHeight() { }

    public void UpdateRect()
    {
        var isLandscape = orientationType == SupportedOrientations.Dual && Display.Orientation == ScreenOrientation.Landscape;
        var modes = isLandscape ? landscapePaddings : portraitOrDefaultPaddings;
        var canvas = GetCanvasRect().Size;
        var safe = SafeAreaRelative;
        var (before, after) = (Margin(safe.Min) * canvas, Margin(Vector2.One - safe.Max) * canvas);
        var min = new Vector2(Padding(modes.left, before.X, after.X), Padding(modes.bottom, before.Y, after.Y));
        var max = new Vector2(Padding(modes.right, after.X, before.X), Padding(modes.top, after.Y, before.Y));
        if (flipPadding)
            (min, max) = (max, Vector2.Zero);
        Owner.Ui.SetAnchors(Vector2.Zero, Vector2.One);
        Owner.Ui.SetOffsets(min, -max);
    }

    protected override void OnEnabled()
    {
        UpdateRectBase();
        DelayedUpdate();
    }

    protected override void OnSizeChanged() => UpdateRectBase();

    protected override void OnLateFrame()
    {
        if (Display.Orientation != _currentOrientation)
            UpdateRectBase();
    }

    protected override void OnDisabled() => Layout.MarkForRebuild(Owner.Ui);

    private IEnumerator DelayedUpdateRoutine()
    {
        yield return Wait.EndOfFrame;
        UpdateRectBase();
    }

    private void UpdateRectBase()
    {
        _currentOrientation = Display.Orientation;
        if (Enabled && Owner.ActiveInHierarchy)
            UpdateRect();
    }

    /// <summary>A screen without size has no margins.</summary>
    private static Vector2 Margin(Vector2 share) => new(float.IsNaN(share.X) ? 0 : share.X, float.IsNaN(share.Y) ? 0 : share.Y);

    private float Padding(EdgeEvaluationMode mode, float own, float opposite) => _influence * mode switch
    {
        EdgeEvaluationMode.On => own,
        EdgeEvaluationMode.Balanced => Math.Max(own, opposite),
        _ => 0,
    };
}
