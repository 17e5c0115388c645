using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>A surface for graphics with a draw order, a scale and a switch of its own.</summary>
/// <remarks>
/// A canvas without parent covers the screen: its units are measured from a reference size, its world units are pixels.
/// One that stands in the world is seen through the camera. One below another canvas is drawn in its place there, unless it has
/// a sorting order: then it leaves the masks round it too.
/// </remarks>
public class Canvas : Component
{
    // A zooming camera does not draw all letters anew until they would look soft.
    private const float ToleratedZoom = 0.2f;

    private static readonly List<Canvas> canvases = [];
    private static readonly List<Canvas> sorted = [];
    private static readonly Comparison<Canvas> byOrder = static (a, b) =>
        a.SortingOrder != b.SortingOrder ? a.SortingOrder.CompareTo(b.SortingOrder) : a.InstanceId.CompareTo(b.InstanceId);

    private Rect fittedTo;
    private float pixelsPerUnit = 1;
    private Matrix3x2 toScreen = Matrix3x2.Identity;

    /// <summary>Where it lies among the others: higher ones on top, of equal ones that which was made later.</summary>
    public int SortingOrder { get; set; }

    /// <summary>Whether the pointer meets anything on it.</summary>
    public bool TakesHits { get; set; } = true;

    /// <summary>It stands in the world, where one unit is a battle point.</summary>
    public bool IsInWorld { get; set; }

    /// <summary>A wide window repeats at its sides what is drawn up to here, without anything that lies on top of it.</summary>
    public bool IsScenery { get; set; }

    /// <summary>It reaches over all of a wide window. What has a width of its own keeps it, but is not cut where the screen ends.</summary>
    public bool IsWide { get; set; }

    /// <summary>The same, except where the screen is a menu beside the world: there it ends with the menu, or fills the stage if it belongs there.</summary>
    public bool IsWideOutsideMenu { get; set; }

    /// <summary>It belongs to the fight: it fills the stage where that lies beside the screen.</summary>
    public bool IsOnStage { get; set; }

    /// <summary>It is wide and hides the menu beside the world, too: what lies above it stands in the middle of the window.</summary>
    public bool IsPage { get; set; }

    /// <summary>For one without parent: it lies above every page.</summary>
    public bool IsAbovePages { get; set; }

    /// <summary>By how many units it stands higher where nothing else lies above it: on the stage, and in the middle of the world.</summary>
    public float Rise { get; set; }

    /// <summary>The screen for which sizes are written.</summary>
    public Vector2 ReferenceResolution
    {
        get;
        set
        {
            field = value;
            fittedTo = default;
        }
    } = new(1080, 1920);

    /// <summary>Which side of the reference is kept: 0 the width, 1 the height; in between both count.</summary>
    public float Match
    {
        get;
        set
        {
            field = value;
            fittedTo = default;
        }
    }

    /// <summary>Whether its screen is the menu beside the world, and no page below it hides that.</summary>
    public bool IsInMenu => Display.IsMenu && Left == 0;

    /// <summary>Pixels of the screen to a unit.</summary>
    public float PixelsPerUnit => Root.pixelsPerUnit;

    /// <summary>The outermost canvas round this one, or itself.</summary>
    public Canvas Root
    {
        get
        {
            var root = this;
            for (var at = Owner.Parent; at is not null; at = at.Parent)
                root = at.Parts?.Canvas ?? root;
            return root;
        }
    }

    private bool ReachesOverWindow => IsWide || IsPage || (IsWideOutsideMenu && !IsInMenu);

    /// <summary>Where its screen begins, in pixels from where the menu does.</summary>
    private float Left => Display.WayToMiddle is var way and not 0 && Root.IsAbovePages ? way : 0;

    /// <summary>Whether a wide window shows what reaches out of the screen.</summary>
    private bool IsWhole => ReachesOverWindow || IsOnStage;

    /// <summary>All canvases that are drawn in a turn of their own, the lowest first.</summary>
    internal static IReadOnlyList<Canvas> Sorted
    {
        get
        {
            sorted.Clear();
            foreach (var canvas in canvases)
            {
                if (canvas.SortingOrder != 0 || canvas.Root == canvas)
                    sorted.Add(canvas);
            }
            sorted.Sort(byOrder);
            return sorted;
        }
    }

    /// <summary>Whether nothing that a part of a canvas shows is still being read; what is missing is asked for, seen or not.</summary>
    public static bool HasPicturesOf(SceneObject part) => HasPicturesOf(part, part.GetAbove<Canvas>()?.PixelsPerUnit ?? 1);

    /// <summary>Brings every canvas to the size of the screen; layouts follow.</summary>
    internal static void FitAll()
    {
        Display.IsMenuCovered = canvases.Exists(static canvas => canvas.IsPage);
        for (var i = 0; i < canvases.Count; i++)
            canvases[i].FitToScreen();
    }

    internal static void DrawAll()
    {
        var inTurn = Sorted;
        for (var i = 0; i < inTurn.Count; i++)
        {
            Display.Clip(inTurn[i].Root.IsInWorld ? null : inTurn[i].Left);
            inTurn[i].Draw();
        }
        Display.Clip(null);
    }

    /// <summary>Finds what lies at a place on the screen and can be hit, the uppermost first.</summary>
    internal void Hit(Vector2 screen, List<Graphic> hits)
    {
        var isInWorld = Root.IsInWorld;
        var point = isInWorld && Camera.Main is { } camera ? ToFlat(camera.ToWorld(screen)) : screen;
        var (isShown, _, isFree) = LookAbove();
        if (isShown)
            HitBelow(Owner, point, hits, isFree, isCut: !isInWorld && Display.IsBesideScreen(screen, Left), isTop: true);
    }

    protected override void OnEnabled()
    {
        canvases.Add(this);
        FitToScreen();
    }

    protected override void OnDisabled() => canvases.Remove(this);

    private static bool HasPicturesOf(SceneObject at, float pixelsPerUnit)
    {
        if (!at.ActiveSelf)
            return true;
        var hasAll = true;
        if (at.Parts?.Graphic is { IsOn: true } graphic and not RichText)
            hasAll &= graphic.MeshFor(pixelsPerUnit).PreparePictures();
        foreach (var child in at.Children)
            hasAll &= HasPicturesOf(child, pixelsPerUnit);
        return hasAll;
    }

    private static Vector2 ToFlat(Vector3 point) => new(point.X, point.Y);

    /// <summary>Whether a canvas below another one has no turn in this walk: it is off, or has one of its own.</summary>
    private static bool IsLeftOut(Canvas canvas) => !canvas.IsOn || canvas.SortingOrder != 0;

    /// <param name="isCut">Whether pictures end before that place: nobody presses what he does not see, unless it never shows.</param>
    private static void HitBelow(SceneObject at, Vector2 point, List<Graphic> hits, bool canBeHit, bool isCut, bool isTop = false)
    {
        if (!at.ActiveSelf)
            return;
        var parts = at.Parts;
        if (!isTop && parts?.Canvas is { } canvas && (IsLeftOut(canvas) || !canvas.TakesHits))
            return;
        isCut &= parts?.Canvas is not { IsWhole: true };
        if (parts?.Group is { IsOn: true } group)
            canBeHit = group.BlocksHits && (canBeHit || group.IgnoresParents);
        if (parts?.Mask is not { IsOn: true } || at.Ui.Contains(point))
        {
            for (var i = at.Children.Count - 1; i >= 0; i--)
                HitBelow(at.Children[i], point, hits, canBeHit, isCut);
        }
        if (canBeHit && parts?.Graphic is { IsOn: true, TakesHits: true } graphic && (!isCut || graphic is HitArea) && graphic.IsHit(point))
            hits.Add(graphic);
    }

    /// <summary>A window that still grows out of the middle of the screen leaves what is wide in it as large as it shall be.</summary>
    private void Widen(UiTransform place)
    {
        if (place.AnchorMin.X == place.AnchorMax.X)
            return;
        var screen = new Rect(new Vector2(Left, 0), Display.Size);
        var reach = IsOnStage && Left == 0 && Display.Free is { } free ? free : ReachesOverWindow ? Display.Drawn : screen;
        var pixelsPerUnitHere = Owner.Parent?.Transform.WorldScale.X is > 0 and var scale ? scale : PixelsPerUnit;
        var half = screen.Size / PixelsPerUnit / 2;
        var (min, max) = ((reach.Min - screen.Center) / pixelsPerUnitHere + half, (reach.Max - screen.Center) / pixelsPerUnitHere - half);
        place.SetOffsets(place.OffsetMin with { X = min.X }, place.OffsetMax with { X = max.X });
    }

    private void Lift(UiTransform place)
    {
        var rise = Display.IsInMiddle || (IsOnStage && Display.Stage is not null) ? Rise : 0;
        place.SetOffsets(place.OffsetMin with { Y = rise }, place.OffsetMax with { Y = rise });
    }

    private void FitToScreen()
    {
        if (IsWide || IsPage || IsWideOutsideMenu || IsOnStage)
            Widen(Owner.Ui);
        if (Rise != 0)
            Lift(Owner.Ui);
        var screen = new Rect(new Vector2(Left, 0), Display.Size);
        if (IsInWorld || fittedTo == screen || Root != this)
            return;
        fittedTo = screen;
        var scale = MathF.Pow(screen.Width / ReferenceResolution.X, 1 - Match) * MathF.Pow(screen.Height / ReferenceResolution.Y, Match);
        pixelsPerUnit = scale;
        var place = Owner.Ui;
        place.LocalScale = new Vector3(scale, scale, 1);
        place.SetSize(screen.Size / scale);
        place.LocalPosition = new Vector3(screen.Min + screen.Size * place.Pivot, 0);
    }

    private void Draw()
    {
        var root = Root;
        if (root.IsInWorld)
        {
            if (Camera.Main is not { } camera)
                return;
            toScreen = camera.ToScreen;
            var zoom = toScreen.M22 * root.Owner.Transform.WorldScale.Y;
            if (MathF.Abs(zoom / root.pixelsPerUnit - 1) > ToleratedZoom)
                root.pixelsPerUnit = zoom;
        }
        else
        {
            toScreen = Matrix3x2.Identity;
        }
        pixelsPerUnit = root.pixelsPerUnit;
        var (isShown, alpha, _) = LookAbove();
        if (isShown)
            DrawBelow(Owner, alpha, isTop: true);
    }

    /// <summary>Finds out what the canvases and groups round this one do to it.</summary>
    private (bool IsShown, float Alpha, bool CanBeHit) LookAbove()
    {
        var alpha = 1f;
        var canBeHit = true;
        var isIgnored = false;
        for (var at = Owner.Parent; at is not null; at = at.Parent)
        {
            if (at.Parts?.Canvas is { IsOn: false })
                return (false, 0, false);
            if (isIgnored || at.Parts?.Group is not { IsOn: true } group)
                continue;
            alpha *= group.Alpha;
            canBeHit &= group.BlocksHits;
            isIgnored = group.IgnoresParents;
        }
        return (true, alpha, canBeHit);
    }

    private void DrawBelow(SceneObject at, float alpha, bool isTop = false)
    {
        if (!at.ActiveSelf)
            return;
        if (at.Parts is not { } parts)
        {
            DrawChildren(at, alpha);
            return;
        }
        if (!isTop && parts.Canvas is { } canvas && IsLeftOut(canvas))
            return;
        if (parts.Canvas is { IsWhole: true } whole && Display.Clip(null))
        {
            DrawBelow(at, alpha, isTop);
            Display.Clip(whole.Left);
            return;
        }
        if (parts.Group is { IsOn: true } group)
            alpha = group.IgnoresParents ? group.Alpha : alpha * group.Alpha;
        var mask = parts.Mask is { IsOn: true } ? parts.Mask : null;
        if (alpha > 0 && parts.Graphic is { IsOn: true } graphic && mask is not { ShowsPicture: false })
            DrawGraphic(graphic, alpha);
        if (mask is null || parts.Graphic is not { } shape)
        {
            DrawChildren(at, alpha);
            if (parts.Canvas is { IsScenery: true })
                Display.TakeScenery();
            return;
        }
        Batcher.PushMask(shape.MeshFor(pixelsPerUnit), at.Transform.WorldMatrix * toScreen);
        DrawChildren(at, alpha);
        Batcher.PopMask();
    }

    private void DrawChildren(SceneObject at, float alpha)
    {
        foreach (var child in at.ChildrenNow)
            DrawBelow(child, alpha);
    }

    private void DrawGraphic(Graphic graphic, float alpha)
    {
        var place = graphic.Owner.Transform.WorldMatrix * toScreen;
        var sharpness = (graphic as RichText)?.FindSharpness(place, pixelsPerUnit) ?? pixelsPerUnit;
        var mesh = graphic.MeshFor(sharpness);
        if (mesh.Runs.Count == 0)
            return;
        mesh.ShowAt(new Vector2(place.M21, place.M22).Length() / Display.PixelsPerUnit);
        // Letters are sharp only on whole pixels.
        if (graphic is RichText && place.M12 == 0 && place.M22 == sharpness)
            (place.M31, place.M32) = (MathF.Round(place.M31), MathF.Round(place.M32));
        Batcher.Draw(mesh, place, graphic.Tint.Fade(alpha), graphic.Material);
    }
}
