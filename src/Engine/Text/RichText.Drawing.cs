using System.Numerics;
using System.Runtime.InteropServices;

namespace Quellmoor.Engine;

public partial class RichText
{
    private const char Dots = '…';
    private const int FirstWideCharacter = 0x2E80;   // from here on all are equally wide
    private const float FineBelow = 30;   // pixels; smaller letters stand between whole pixels, or words would fall apart
    private const float ToleratedGrowth = 1.5f;
    private const float ToleratedCover = 0.03f;   // of the size; nobody sees it, and digits need no layers
    private const int MostCorners = 60000;

    private float sharpness;
    private float lastScale;

    /// <summary>An outline may lie over the letter before it; then all outlines are drawn below all letters.</summary>
    private enum Layer
    {
        Whole,
        Outlines,
        Letters,
    }

    /// <summary>Where the next letter goes, in pixels; the ink is the right end of the letters so far.</summary>
    private record struct Pen(float X, float Baseline, float Ink);

    internal override Color Tint => Color.White with { A = Color.A };

    /// <summary>Finds how many pixels a unit has where the text stands. While it grows, letters are drawn anew only before they look soft.</summary>
    internal float FindSharpness(in Matrix3x2 place, float usual)
    {
        var scale = new Vector2(place.M21, place.M22).Length();
        if (scale == lastScale && scale > 0)
            sharpness = scale;
        else if (sharpness < usual || scale > sharpness * ToleratedGrowth)
            sharpness = Math.Max(scale, usual);
        lastScale = scale;
        return sharpness;
    }

    protected override void OnColorChanged() => MarkDirty();

    protected override void Fill(Mesh mesh)
    {
        Arrange();
        if (!AddLines(mesh, Layer.Whole))
        {
            mesh.Clear();
            AddLines(mesh, Layer.Outlines);
            AddLines(mesh, Layer.Letters);
        }
        if (OverflowText.IsAlive())
            OverflowText.TakeRest(this, shownLines < lines.Lines.Count ? lines.Lines[shownLines].Start : lines.Pieces.Count);
    }

    private void TakeRest(RichText from, int pieces)
    {
        pieces += from.skipped;
        if (skipped != pieces)
        {
            skipped = pieces;
            Reread();
        }
        SetText(from.characters.AsSpan(0, from.length));
    }

    /// <summary>Adds all lines; false when letters stand so close that they need layers.</summary>
    private bool AddLines(Mesh mesh, Layer layer)
    {
        var pixels = PixelsPerUnit;
        var pieces = CollectionsMarshal.AsSpan(lines.Pieces);
        for (var number = 0; number < shownLines; number++)
        {
            var line = FitLine(number);
            var start = StartOf(line);
            // Whole pixels keep all letters of a line equally sharp.
            var baseline = MathF.Round((start.Y - Family.CapitalHeight * line.Size * size / 2) * pixels);
            var pen = new Pen(start.X * pixels, baseline, float.MinValue);
            for (var at = line.Start; at < Math.Min(line.End, ShownLetters); at++)
            {
                ref readonly var piece = ref pieces[at];
                if (piece.Sprite is not null)
                    AddPicture(mesh, piece, layer, pen);
                else if (piece.Glyph != 0 && !AddLetter(mesh, piece, layer, ref pen))
                    return false;
                pen.X += piece.Width * size * pixels;
            }
            if (line.End < lines.Lines[number].End || NeedsDots(number))
                AddDots(mesh, layer, line.End > line.Start ? pieces[line.End - 1].Style : (short)0, ref pen);
        }
        return true;
    }

    /// <summary>Whether lines are missing below this one.</summary>
    private bool NeedsDots(int number) =>
        Overflow == TextOverflow.Ellipsis && OverflowText is null && number == shownLines - 1 && shownLines < lines.Lines.Count;

    /// <summary>Cuts a line where there is no more room; three dots stand for what is left out.</summary>
    private TextLine FitLine(int number)
    {
        var line = lines.Lines[number];
        var room = (Owner.Ui.Width - Margins.Horizontal) / size;
        if (Overflow != TextOverflow.Ellipsis || (line.Width <= room * 1.0001f && !NeedsDots(number)))
            return line;
        var end = line.Start;
        var width = Family.Look(Dots).Width;
        for (; end < line.End && width + lines.Pieces[end].Width <= room; end++)
            width += lines.Pieces[end].Width;
        return line with { End = end, Width = width };
    }

    private void AddDots(Mesh mesh, Layer layer, short style, ref Pen pen)
    {
        var (face, glyph, width) = Family.Look(Dots);
        if (glyph != 0)
            AddLetter(mesh, new TextPiece(face, glyph, null, width, default, Dots, 1, style), layer, ref pen);
    }

    private bool AddLetter(Mesh mesh, in TextPiece piece, Layer layer, ref Pen pen)
    {
        var style = lines.Styles[piece.Style];
        var pixels = PixelsPerUnit;
        var height = size * style.Size * pixels;
        var width = layer == Layer.Letters ? 0 : height * Outline;
        var x = pen.X + piece.Offset.X * height;
        var steps = height >= FineBelow ? 1 : piece.Character < FirstWideCharacter ? 4 : 2;
        x = MathF.Round(x * steps) / steps;
        var whole = MathF.Floor(x);
        var glyph = GlyphAtlas.Find(piece.Face!, piece.Glyph, height, width, x - whole, style.IsBold);
        if (glyph.Texture is null || mesh.Vertices.Length > MostCorners)
            return true;
        if (layer == Layer.Whole && width > 0 && whole + glyph.Left - width / 2 < pen.Ink - height * ToleratedCover)
            return false;
        pen.Ink = Math.Max(pen.Ink, whole + glyph.Right);
        var corner = new Vector2(whole, pen.Baseline + MathF.Round(piece.Offset.Y * height)) + glyph.Place.Min;
        AddQuad(mesh, glyph, new Rect(corner / pixels, glyph.Place.Size / pixels), style, layer, pen.Baseline / pixels);
        return true;
    }

    private void AddQuad(Mesh mesh, in Glyph glyph, Rect place, in TextStyle style, Layer layer, float baseline)
    {
        var (uv, min, max) = (glyph.Uv, place.Min, place.Max);
        var dark = Color.Pack(OutlineColor.R, OutlineColor.G, OutlineColor.B, 0);
        uint top, bottom;
        if (layer == Layer.Outlines)
        {
            top = bottom = Color.Pack(OutlineColor.R, OutlineColor.G, OutlineColor.B, 1);
        }
        else if ((style.Gradient ?? (style.Color is null ? Gradient : null)) is { } colors)
        {
            var height = Family.CapitalHeight * size * style.Size;
            top = colors.At((max.Y - baseline) / height).Premultiplied();
            bottom = colors.At((min.Y - baseline) / height).Premultiplied();
        }
        else
        {
            top = bottom = (style.Color ?? Color with { A = 1 }).Premultiplied();
        }
        mesh.AddQuad(glyph.Texture!,
        [
            new Vertex(min, new Vector2(uv.Min.X, uv.Max.Y), bottom, dark),
            new Vertex(new Vector2(min.X, max.Y), uv.Min, top, dark),
            new Vertex(max, new Vector2(uv.Max.X, uv.Min.Y), top, dark),
            new Vertex(new Vector2(max.X, min.Y), uv.Max, bottom, dark),
        ]);
    }

    /// <summary>Adds an inline picture, as high as the letters beside it and in their middle.</summary>
    private void AddPicture(Mesh mesh, in TextPiece piece, Layer layer, in Pen pen)
    {
        if (layer == Layer.Outlines)
            return;
        var sprite = piece.Sprite!;
        var height = size * lines.Styles[piece.Style].Size;
        var foot = pen.Baseline / PixelsPerUnit - (1 - Family.CapitalHeight) * height / 2;
        mesh.AddQuad(sprite.Texture, new Rect(pen.X / PixelsPerUnit, foot, piece.Width * size, height), sprite.InnerUv, uint.MaxValue);
    }
}
