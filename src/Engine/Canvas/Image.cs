using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>How a picture that is only partly there is cut.</summary>
public enum FillMethod
{
    Whole,
    Horizontal,
    Vertical,

    /// <summary>Like the hand of a clock, from the top.</summary>
    Radial,
}

/// <summary>A picture on a canvas; without a sprite it fills its box with its colour.</summary>
public class Image : Graphic, ILayoutElement
{
    private const int StepsOfCorner = 12;

    private static readonly Rect wholeTexture = new(0, 0, 1, 1);

    public Sprite? Sprite
    {
        get;
        set
        {
            var (width, height) = (PreferredWidth, PreferredHeight);
            Repaint(ref field, value);
            if (width != PreferredWidth || height != PreferredHeight)
                Layout.MarkForRebuild(Owner.Ui);
        }
    }

    /// <summary>A picture made at run time, over the whole box; its owner frees it.</summary>
    public Texture? Texture { get; set => Repaint(ref field, value); }

    /// <summary>How much of it is there: 0 shows nothing, 1 and more everything.</summary>
    public float FillAmount { get; set => Repaint(ref field, value); } = 1;

    public FillMethod FillMethod { get; set => Repaint(ref field, value); }

    /// <summary>It is filled from the right, from the top, or against the clock.</summary>
    public bool IsFilledFromEnd { get; set => Repaint(ref field, value); }

    /// <summary>It is as large as fits its box without stretching.</summary>
    public bool KeepShape { get; set => Repaint(ref field, value); }

    /// <summary>It fills its box without stretching; what stands out is cut.</summary>
    public bool Covers { get; set => Repaint(ref field, value); }

    /// <summary>It is cut to an ellipse.</summary>
    public bool Round { get; set => Repaint(ref field, value); }

    /// <summary>How far its corners are rounded, in units.</summary>
    public float Corner { get; set => Repaint(ref field, value); }

    /// <summary>It repeats the picture in its own size instead of stretching it.</summary>
    public bool Tiled { get; set => Repaint(ref field, value); }

    /// <summary>It takes its size from the words of the button that it stands on.</summary>
    public bool IsCaption { get; set; }

    /// <summary>Pieces that stretch have no size of their own.</summary>
    public float PreferredWidth => Sprite is { } shown && shown.Slice == default ? shown.Size.X : -1;

    public float PreferredHeight => Sprite is { } shown && shown.Slice == default ? shown.Size.Y : -1;

    private Vector2 NativeSize => Sprite?.Size ?? (Texture is null ? Vector2.Zero : new Vector2(Texture.Width, Texture.Height));

    private bool IsRounded => Round || Corner > 0;

    /// <summary>Gives the box the size in which the picture was drawn.</summary>
    public void SetNativeSize()
    {
        if (NativeSize != Vector2.Zero)
            Owner.Ui.SetSize(NativeSize);
    }

    protected override void Fill(Mesh mesh)
    {
        var box = Owner.Ui.Rect;
        if (box.Width <= 0 || box.Height <= 0 || (FillMethod != FillMethod.Whole && FillAmount <= 0))
            return;
        var size = NativeSize;
        if (KeepShape && size != Vector2.Zero)
            box = Fit(box, size);
        if (Tiled && size != Vector2.Zero)
            Tiles.Add(mesh, Sprite?.Texture ?? Texture!, CutBox(box), Sprite?.InnerUv ?? wholeTexture, size);
        else if (Sprite is null)
            AddPart(mesh, Texture ?? Texture.White, box, wholeTexture);
        else if (Sprite.Slice != default && FillMethod != FillMethod.Radial && !IsRounded)
            NineSlice.Add(mesh, Sprite, CutBox(box));
        else if (Covers)
        {
            mesh.Zoom = Math.Max(box.Width / size.X, box.Height / size.Y);
            AddPart(mesh, Sprite.Texture, box, CutToShape(Sprite.InnerUv, size, box.Size));
        }
        else
            AddWhole(mesh, Sprite, box);
    }

    private static Rect Fit(Rect box, Vector2 size)
    {
        var scale = Math.Min(box.Width / size.X, box.Height / size.Y);
        return new Rect(box.Center - size * scale / 2, size * scale);
    }

    /// <summary>Finds the middle of a picture in the shape of a box.</summary>
    private static Rect CutToShape(Rect uv, Vector2 size, Vector2 box)
    {
        var share = box / size / Math.Max(box.X / size.X, box.Y / size.Y) * uv.Size;
        return new Rect(uv.Center - share / 2, share);
    }

    /// <summary>Adds the whole picture; the shadow round it keeps its share.</summary>
    private void AddWhole(Mesh mesh, Sprite shown, Rect box)
    {
        var scale = box.Size / shown.Size;
        mesh.Zoom = Math.Min(scale.X, scale.Y);   // a line or a shade that is only long needs no more pixels
        if (IsRounded)
        {
            AddRound(mesh, shown.Texture, box, shown.InnerUv);
            return;
        }
        var bleed = shown.Bleed;
        var place = new Rect(
            box.Min - new Vector2(bleed.Left, bleed.Bottom) * scale, box.Size + new Vector2(bleed.Horizontal, bleed.Vertical) * scale);
        AddPart(mesh, shown.Texture, place, shown.Uv);
    }

    private void AddPart(Mesh mesh, Texture picture, Rect place, Rect uv)
    {
        if (IsRounded)
        {
            AddRound(mesh, picture, place, uv);
            return;
        }
        if (FillMethod == FillMethod.Radial && FillAmount < 1)
        {
            RadialFill.Add(mesh, picture, place, uv, FillAmount, IsFilledFromEnd);
            return;
        }
        var cut = CutBox(place);
        var from = (cut.Min - place.Min) / place.Size;
        var size = cut.Size / place.Size;
        // Pictures count from above, boxes from below.
        var cutUv = new Rect(uv.Min + new Vector2(from.X, 1 - from.Y - size.Y) * uv.Size, size * uv.Size);
        mesh.AddQuad(picture, cut, cutUv, uint.MaxValue);
    }

    private Rect CutBox(Rect box)
    {
        var share = Math.Clamp(FillAmount, 0, 1);
        var size = FillMethod switch
        {
            FillMethod.Horizontal => new Vector2(box.Width * share, box.Height),
            FillMethod.Vertical => new Vector2(box.Width, box.Height * share),
            _ => box.Size,
        };
        return new Rect(IsFilledFromEnd ? box.Max - size : box.Min, size);
    }

    private void AddRound(Mesh mesh, Texture picture, Rect place, Rect uv)
    {
        const int Corners = 4 * StepsOfCorner;
        Span<Vertex> corners = stackalloc Vertex[Corners];
        Span<ushort> triangles = stackalloc ushort[(Corners - 2) * 3];
        var radius = Round ? place.Size / 2 : Vector2.Min(new Vector2(Corner), place.Size / 2);
        for (var i = 0; i < Corners; i++)
        {
            // Both ends of each arc belong to it: between the arcs the edge is straight.
            var angle = (i / StepsOfCorner + i % StepsOfCorner / (StepsOfCorner - 1f)) * MathF.PI / 2;
            var (sin, cos) = MathF.SinCos(angle);
            var side = new Vector2(i / StepsOfCorner is 0 or 3 ? 1 : -1, i / StepsOfCorner < 2 ? 1 : -1);
            var point = (place.Size / 2 + side * (place.Size / 2 - radius) + new Vector2(cos, sin) * radius) / place.Size;
            corners[i] = new Vertex(place.Min + point * place.Size, uv.Min + new Vector2(point.X, 1 - point.Y) * uv.Size, uint.MaxValue);
        }
        for (var i = 0; i < Corners - 2; i++)
            (triangles[i * 3], triangles[i * 3 + 1], triangles[i * 3 + 2]) = (0, (ushort)(i + 1), (ushort)(i + 2));
        mesh.AddTriangles(picture, corners, triangles);
    }
}
