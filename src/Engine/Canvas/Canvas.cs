using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>A surface for graphics with a draw order, a scale and a switch of its own.</summary>
/// <remarks>
/// A canvas without parent covers the screen: its units are measured from a reference size, its world units are pixels.
/// One that stands in the world is seen through the camera. One below another canvas can change the order of drawing.
/// </remarks>
public class Canvas : Component
{
    // A zooming camera does not draw all letters anew until they would look soft.
    private const float ToleratedZoom = 0.2f;

    private static readonly List<Canvas> canvases = [];
    private static readonly Comparison<Canvas> byOrder = static (a, b) =>
        a.SortingOrder != b.SortingOrder ? a.SortingOrder.CompareTo(b.SortingOrder) : a.sequence.CompareTo(b.sequence);

    private static int lastSequence;

    private int sequence;
    private Vector2 fittedTo;
    private Vector2 referenceResolution = new(1080, 1920);
    private float match;

    /// <summary>Higher ones lie on top.</summary>
    public int SortingOrder { get; set; }

    /// <summary>Whether the pointer meets anything on it.</summary>
    public bool TakesHits { get; set; } = true;

    /// <summary>Stands in the world, where one unit is a battle point.</summary>
    public bool IsInWorld { get; set; }

    /// <summary>The screen for which sizes are written.</summary>
    public Vector2 ReferenceResolution
    {
        get => referenceResolution;
        set
        {
            referenceResolution = value;
            fittedTo = default;
        }
    }

    /// <summary>0 keeps the reference width, 1 the height; in between both count.</summary>
    public float Match
    {
        get => match;
        set
        {
            match = value;
            fittedTo = default;
        }
    }

    /// <summary>Pixels of the screen to a unit.</summary>
    public float PixelsPerUnit { get; private set; } = 1;

    private bool IsRoot => Owner.Parent?.GetAbove<Canvas>() is null;

    /// <summary>All switched on, the lowest first.</summary>
    internal static IReadOnlyList<Canvas> Sorted
    {
        get
        {
            canvases.Sort(byOrder);
            return canvases;
        }
    }

    /// <summary>Brings every canvas to the size of the screen; layouts follow.</summary>
    internal static void FitAll()
    {
        for (var i = 0; i < canvases.Count; i++)
            canvases[i].FitToScreen();
    }

    internal static void DrawAll()
    {
        foreach (var canvas in Sorted)
            canvas.Draw();
    }

    /// <summary>What lies at a place on the screen and can be hit, the uppermost first.</summary>
    internal void Hit(Vector2 screen, List<Graphic> hits)
    {
        var point = IsInWorld && Camera.Main is { } camera ? ToFlat(camera.ToWorld(screen)) : screen;
        HitBelow(Owner, point, hits, isTop: true);
    }

    protected override void OnEnabled()
    {
        sequence = ++lastSequence;
        canvases.Add(this);
        FitToScreen();
    }

    protected override void OnDisabled() => canvases.Remove(this);

    private static Vector2 ToFlat(Vector3 point) => new(point.X, point.Y);

    private static void HitBelow(SceneObject at, Vector2 point, List<Graphic> hits, bool isTop = false)
    {
        if (!at.ActiveInHierarchy || (!isTop && at.Parts?.Canvas is { IsOn: true }))
            return;
        var parts = at.Parts;
        if (parts?.Group is { IsOn: true, BlocksHits: false })
            return;
        var isInside = parts?.Mask is not { IsOn: true } || at.Ui.Contains(point);
        if (isInside)
        {
            for (var i = at.Children.Count - 1; i >= 0; i--)
                HitBelow(at.Children[i], point, hits);
        }
        if (parts?.Graphic is { IsOn: true, TakesHits: true } graphic && graphic.IsHit(point))
            hits.Add(graphic);
    }

    private void FitToScreen()
    {
        if (IsInWorld || !IsRoot || fittedTo == Display.Size)
            return;
        fittedTo = Display.Size;
        var scale = MathF.Pow(fittedTo.X / referenceResolution.X, 1 - match) * MathF.Pow(fittedTo.Y / referenceResolution.Y, match);
        PixelsPerUnit = scale;
        var place = Owner.Ui;
        place.LocalScale = new Vector3(scale, scale, 1);
        place.SetSize(fittedTo / scale);
        place.LocalPosition = new Vector3(fittedTo * place.Pivot, 0);
    }

    private void Draw()
    {
        var toScreen = Matrix3x2.Identity;
        if (IsInWorld)
        {
            if (Camera.Main is not { } camera)
                return;
            toScreen = camera.ToScreen;
            var zoom = toScreen.M22 * Owner.Transform.WorldScale.Y;
            if (MathF.Abs(zoom / PixelsPerUnit - 1) > ToleratedZoom)
                PixelsPerUnit = zoom;
        }
        else if (!IsRoot)
        {
            PixelsPerUnit = Owner.Parent!.GetAbove<Canvas>()!.PixelsPerUnit;
        }
        DrawBelow(Owner, toScreen, GroupAlphaAbove(), isTop: true);
    }

    /// <summary>Groups round a nested canvas fade it too.</summary>
    private float GroupAlphaAbove()
    {
        var alpha = 1f;
        for (var at = Owner.Parent; at is not null; at = at.Parent)
            alpha *= at.Parts?.Group is { IsOn: true } group ? group.Alpha : 1;
        return alpha;
    }

    private void DrawBelow(SceneObject at, in Matrix3x2 toScreen, float alpha, bool isTop = false)
    {
        if (!at.ActiveSelf)
            return;
        var parts = at.Parts;
        if (parts is not null)
        {
            if (!isTop && parts.Canvas is { IsOn: true })
                return;
            if (parts.Group is { IsOn: true } group)
                alpha *= group.Alpha;
            if (alpha <= 0)
                return;
            var isMasking = parts.Mask is { IsOn: true };
            if (parts.Graphic is { IsOn: true } graphic && (!isMasking || parts.Mask!.ShowsPicture))
                DrawGraphic(graphic, toScreen, alpha);
            if (isMasking && parts.Graphic is { } shape)
            {
                Batcher.PushMask(shape.MeshOn(this), at.Transform.WorldMatrix * toScreen);
                DrawChildren(at, toScreen, alpha);
                Batcher.PopMask();
                return;
            }
        }
        DrawChildren(at, toScreen, alpha);
    }

    private void DrawChildren(SceneObject at, in Matrix3x2 toScreen, float alpha)
    {
        var children = at.Children;
        for (var i = 0; i < children.Count; i++)
            DrawBelow(children[i], toScreen, alpha);
    }

    private void DrawGraphic(Graphic graphic, in Matrix3x2 toScreen, float alpha)
    {
        var mesh = graphic.MeshOn(this);
        if (mesh.Runs.Count == 0)
            return;
        var place = IsInWorld ? graphic.Owner.Transform.WorldMatrix * toScreen : graphic.Owner.Transform.WorldMatrix;
        // Letters are sharp only on whole pixels.
        if (graphic is RichText && place.M12 == 0)
            (place.M31, place.M32) = (MathF.Round(place.M31), MathF.Round(place.M32));
        Batcher.Draw(mesh, place, graphic.DrawTint.Fade(alpha), graphic.Material);
    }
}
