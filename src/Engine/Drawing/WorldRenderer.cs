using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>
/// Everything that is seen in the world: sprites, skeletons, lines. Sorted by layer, then order, then depth; smaller z is in front.
/// </summary>
public abstract class WorldRenderer : Component
{
    private static readonly List<WorldRenderer> visible = [];
    private static readonly Comparison<WorldRenderer> backToFront = CompareDepth;

    private int layer = SortingLayers.Find("Default");
    private int sequence;
    private static int lastSequence;

    public string SortingLayer { set => layer = SortingLayers.Find(value); }

    public int Order { get; set; }

    public Color Color { get; set; } = Color.White;

    public Material? Material { get; set; }

    /// <summary>It belongs to a landscape that has no end at its sides: a wide window also shows it beside the screen.</summary>
    public bool GoesOn { get; set; }

    /// <summary>What is drawn, in world units round the object's place.</summary>
    protected Mesh Mesh { get; } = new();

    /// <summary>From the mesh to the world.</summary>
    protected virtual Matrix3x2 Place => Owner.Transform.WorldMatrix;

    internal static void DrawAll(in Matrix3x2 toScreen)
    {
        visible.Sort(backToFront);
        foreach (var renderer in visible)
        {
            renderer.Prepare();
            renderer.NoteScale(toScreen.M11);
            Batcher.Draw(renderer.Mesh, renderer.Place * toScreen, renderer.Color, renderer.Material);
        }
    }

    /// <summary>Asks for the pictures of all that would be drawn.</summary>
    internal static void PrepareAll()
    {
        foreach (var renderer in visible)
        {
            renderer.Prepare();
            renderer.Mesh.PreparePictures();
        }
    }

    /// <summary>Draws only what goes on beside the screen; tells whether there was any.</summary>
    internal static bool DrawBeside(in Matrix3x2 toScreen)
    {
        var isAny = false;
        foreach (var renderer in visible)
        {
            if (!renderer.GoesOn)
                continue;
            Batcher.Draw(renderer.Mesh, renderer.Place * toScreen, renderer.Color, renderer.Material);
            isAny = true;
        }
        return isAny;
    }

    /// <summary>Brings the mesh up to date.</summary>
    protected virtual void Prepare() { }

    /// <summary>Notes how large it is seen: what is larger needs finer pictures.</summary>
    /// <param name="pixels">Of the screen, to one world unit.</param>
    protected virtual void NoteScale(float pixels) { }

    protected override void OnEnabled()
    {
        sequence = ++lastSequence;
        visible.Add(this);
    }

    protected override void OnDisabled() => visible.Remove(this);

    private static int CompareDepth(WorldRenderer a, WorldRenderer b)
    {
        var byLayer = a.layer.CompareTo(b.layer);
        if (byLayer != 0)
            return byLayer;
        var byOrder = a.Order.CompareTo(b.Order);
        if (byOrder != 0)
            return byOrder;
        var byDepth = b.Owner.Transform.Depth.CompareTo(a.Owner.Transform.Depth);
        return byDepth != 0 ? byDepth : a.sequence.CompareTo(b.sequence);
    }
}
