using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Where something stands in a box.</summary>
public enum Align
{
    Start,
    Center,
    End,
}

/// <summary>What happens to a text that is too large for its box.</summary>
public enum TextOverflow
{
    /// <summary>It becomes smaller, down to a size that can still be read.</summary>
    Shrink,

    /// <summary>It ends in three dots.</summary>
    Ellipsis,

    /// <summary>It walks out of its box.</summary>
    Spill,
}

/// <summary>Text on a canvas, with tags for colour, size, gradients, links and inline pictures.</summary>
/// <remarks>A line is as high as its letters' size, and capitals stand in its middle: so it sits right in buttons and rows.</remarks>
public class RichText : Graphic, ILayoutElement
{
    private const float SmallestSize = 20;
    private const float BoldShare = 0.04f;
    private const char Dots = '…';

    private static readonly Color ink = new(0x24 / 255f, 0x17 / 255f, 0x3D / 255f);

    private readonly TextLines lines = new();
    private char[] characters = [];
    private int length;
    private string? text = "";
    private Font? font;
    private bool isBody = true;
    private bool isRead;
    private float fontSize = 28;
    private float outline;
    private bool wraps;
    private bool isLiteral;
    private Align align;
    private Align verticalAlign = Align.Center;
    private Edges margins;
    private float lineSpacing = 1.45f;

    public string Text
    {
        get => text ??= new string(characters, 0, length);
        set => SetText(value);
    }

    public float FontSize { get => fontSize; set => Change(ref fontSize, value); }

    /// <summary>None follows the language: the family for sentences or the one for titles and numbers.</summary>
    public Font? Font { get => font; set => Change(ref font, value); }

    /// <summary>Written like a sentence; else like a title.</summary>
    public bool Body { get => isBody; set => Change(ref isBody, value); }

    /// <summary>Its width as a share of the size; 0 has none.</summary>
    public float Outline { get => outline; set => Change(ref outline, value); }

    public Color OutlineColor { get; set; } = ink;

    public TextGradient? Gradient { get; set; }

    public bool Wrap { get => wraps; set => Change(ref wraps, value); }

    /// <summary>Shows tags as text: for what players wrote.</summary>
    public bool IsLiteral { get => isLiteral; set => Change(ref isLiteral, value); }

    public Align Align { get => align; set => Change(ref align, value); }

    public Align VerticalAlign { get => verticalAlign; set => Change(ref verticalAlign, value); }

    public TextOverflow Overflow { get; set; }

    public Edges Margins { get => margins; set => Change(ref margins, value); }

    /// <summary>From line to line, as a share of the size.</summary>
    public float LineSpacing { get => lineSpacing; set => Change(ref lineSpacing, value); }

    /// <summary>Takes its size from the button that it stands on.</summary>
    public bool IsCaption { get; set; }

    /// <summary>Stands before the names of inline pictures.</summary>
    public string SpritePrefix { get; set; } = "";

    public float PreferredWidth => Lines.Width * fontSize + margins.Horizontal;

    /// <summary>For the width that it has now.</summary>
    public float PreferredHeight => HeightFor(Owner.Ui.Width);

    private protected override Color Tint => Color.White with { A = Color.A };

    private Font Family => font ?? (isBody ? Font.Body : Font.Display);

    private TextLines Lines
    {
        get
        {
            if (!isRead)
            {
                isRead = true;
                lines.Read(characters.AsSpan(0, length), Family, fontSize, !isLiteral, SpritePrefix);
            }
            return lines;
        }
    }

    /// <summary>The height of the text when it is broken into lines of this width.</summary>
    public float HeightFor(float width)
    {
        Lines.Wrap(wraps ? Math.Max(0, width - margins.Horizontal) / fontSize : float.MaxValue);
        return fontSize * (1 + (lines.Lines.Count - 1) * lineSpacing) + margins.Vertical;
    }

    /// <summary>Changes the text without making a string: for numbers that change all the time.</summary>
    public void SetText(ReadOnlySpan<char> value)
    {
        if (value.SequenceEqual(characters.AsSpan(0, length)))
            return;
        if (characters.Length < value.Length)
            characters = new char[Math.Max(value.Length, characters.Length * 2)];
        value.CopyTo(characters);
        length = value.Length;
        text = null;
        Reread();
    }

    public void SetNumber(long number, ReadOnlySpan<char> format = default)
    {
        Span<char> digits = stackalloc char[32];
        if (number.TryFormat(digits, out var count, format))
            SetText(digits[..count]);
    }

    /// <summary>The link at a place on the screen, or none.</summary>
    public string? LinkAt(Vector2 screen)
    {
        if (!Matrix3x2.Invert(Owner.Ui.WorldMatrix, out var back))
            return null;
        var point = Vector2.Transform(screen, back);
        var size = Arrange();
        for (var number = 0; number < lines.Lines.Count; number++)
        {
            var line = lines.Lines[number];
            var (x, y) = Start(line, number, size);
            if (MathF.Abs(point.Y - y) > size * lineSpacing / 2)
                continue;
            for (var at = line.Start; at < line.End; at++)
            {
                var piece = lines.Pieces[at];
                var width = piece.Width * size;
                if (point.X >= x && point.X < x + width && lines.Styles[piece.Style].Link is >= 0 and var link)
                    return lines.Links[link];
                x += width;
            }
        }
        return null;
    }

    /// <summary>How much its letters shrink to fit; 1 is as large as asked for.</summary>
    internal float MeasureShrinkage() => Arrange() / fontSize;

    /// <summary>The pen before a character of a literal text: on the middle of its line, in own units from the pivot.</summary>
    internal Vector2 PenBefore(int index)
    {
        var size = Arrange();
        var number = lines.Lines.Count - 1;
        var piece = PieceAt(index);
        while (number > 0 && lines.Lines[number].Start > piece)
            number--;
        var (x, y) = Start(lines.Lines[number], number, size);
        for (var at = lines.Lines[number].Start; at < piece; at++)
            x += lines.Pieces[at].Width * size;
        return new Vector2(x, y);
    }

    /// <summary>The character of a literal text before which a pen would stand that is put down here.</summary>
    internal int IndexAt(Vector2 point)
    {
        var size = Arrange();
        var number = 0;
        while (number < lines.Lines.Count - 1 && point.Y < Start(lines.Lines[number], number, size).Y - size * lineSpacing / 2)
            number++;
        var (at, end, x) = (lines.Lines[number].Start, EndOf(number), Start(lines.Lines[number], number, size).X);
        for (; at < end && x + lines.Pieces[at].Width * size / 2 < point.X; at++)
            x += lines.Pieces[at].Width * size;
        var index = 0;
        for (var i = 0; i < at; i++)
            index += LengthOf(lines.Pieces[i]);
        return index;
    }

    /// <summary>One box for each line that a part of a literal text touches, in own units from the pivot.</summary>
    internal void FindStretches(int start, int end, List<Rect> stretches)
    {
        var size = Arrange();
        var height = size * lineSpacing;
        var (first, last) = (PieceAt(start), PieceAt(end));
        for (var number = 0; number < lines.Lines.Count; number++)
        {
            var (x, y) = Start(lines.Lines[number], number, size);
            var (left, right) = (x, x);
            for (var at = lines.Lines[number].Start; at < Math.Min(last, EndOf(number)); at++)
            {
                var width = lines.Pieces[at].Width * size;
                left += at < first ? width : 0;
                right += width;
            }
            if (right > left)
                stretches.Add(new Rect(left, y - height / 2, right - left, height));
        }
    }

    /// <summary>With the blanks at the end of the line, where a person may be writing.</summary>
    private int EndOf(int number)
    {
        if (number == lines.Lines.Count - 1)
            return lines.Pieces.Count;
        var next = lines.Lines[number + 1].Start;
        return lines.Pieces[next - 1].Character == '\n' ? next - 1 : lines.Lines[number].End;
    }

    private int PieceAt(int index)
    {
        var piece = 0;
        while (piece < lines.Pieces.Count && index > 0)
            index -= LengthOf(lines.Pieces[piece++]);
        return piece;
    }

    /// <summary>Rare characters take two places in a string.</summary>
    private static int LengthOf(in TextLines.Piece piece) => piece.Character > char.MaxValue ? 2 : 1;

    /// <summary>Reads the text again, after a change of the language's fonts.</summary>
    public void Reread()
    {
        isRead = false;
        MarkDirty();
        Layout.MarkForRebuild(Owner.Ui);
    }

    protected override void OnColorChanged() => MarkDirty();

    protected override void Fill(Mesh mesh)
    {
        var size = Arrange();
        // Letters are drawn in the pixels that they will have on the screen.
        var pixels = PixelsPerUnit;
        var outlinePixels = (int)MathF.Round(size * outline * pixels);
        for (var number = 0; number < lines.Lines.Count; number++)
        {
            var line = lines.Lines[number];
            var (x, y) = Start(line, number, size);
            var end = Overflow == TextOverflow.Ellipsis ? FindEnd(line, size) : line.End;
            for (var at = line.Start; at < end; at++)
            {
                var piece = lines.Pieces[at];
                var style = lines.Styles[piece.Style];
                if (piece.Sprite is { } sprite)
                    AddSprite(mesh, sprite, x, y, size * style.Size);
                else if (piece.Face is not null && piece.Glyph != 0)
                    AddLetter(mesh, piece, style, x, y, size * style.Size, pixels, outlinePixels);
                x += piece.Width * size;
            }
            if (end < line.End)
                AddDots(mesh, lines.Styles[lines.Pieces[line.Start].Style], x, y, size, pixels, outlinePixels);
        }
    }

    /// <summary>The last letter for which there is room beside three dots.</summary>
    private int FindEnd(TextLines.Line line, float size)
    {
        var room = (Owner.Ui.Width - margins.Horizontal) / size;
        if (line.Width <= room)
            return line.End;
        room -= Family.Look(Dots).Width;
        var end = line.Start;
        while (end < line.End && (room -= lines.Pieces[end].Width) >= 0)
            end++;
        return end;
    }

    private void AddDots(Mesh mesh, in TextStyle style, float x, float y, float size, float pixels, int outlinePixels)
    {
        var (face, glyph, width) = Family.Look(Dots);
        AddLetter(mesh, new TextLines.Piece(face, glyph, null, width, Dots, 0), style, x, y, size, pixels, outlinePixels);
    }

    /// <summary>Breaks the lines and finds the size in which the text fits its box.</summary>
    private float Arrange()
    {
        var box = Owner.Ui.Size - new Vector2(margins.Horizontal, margins.Vertical);
        var size = fontSize;
        while (true)
        {
            Lines.Wrap(wraps ? box.X / size : float.MaxValue);
            if (Overflow != TextOverflow.Shrink || size <= SmallestSize || Fits(size, box))
                break;
            size = wraps ? Math.Max(SmallestSize, size - 1) : Math.Max(SmallestSize, size * box.X / (lines.Width * size));
            if (!wraps)
                break;
        }
        return size;
    }

    private bool Fits(float size, Vector2 box) => wraps
        ? size * (1 + (lines.Lines.Count - 1) * lineSpacing) <= box.Y + 0.5f
        : lines.Width * size <= box.X + 0.5f;

    /// <summary>Left end and middle of a line.</summary>
    private (float X, float Y) Start(TextLines.Line line, int number, float size)
    {
        var box = Owner.Ui.Rect.Shrink(margins);
        var spare = box.Width - line.Width * size;
        if (spare < 0 && Overflow == TextOverflow.Ellipsis)
            spare = 0;
        var x = box.Min.X + (align == Align.Start ? 0 : align == Align.Center ? spare / 2 : spare);
        var height = size * (1 + (lines.Lines.Count - 1) * lineSpacing);
        var top = verticalAlign == Align.Start ? box.Max.Y : verticalAlign == Align.Center ? box.Center.Y + height / 2 : box.Min.Y + height;
        return (x, top - size / 2 - number * size * lineSpacing);
    }

    private void AddLetter(
        Mesh mesh, TextLines.Piece piece, in TextStyle style, float x, float y, float size, float pixels, int outlinePixels)
    {
        var wanted = size * pixels;
        var drawn = Math.Max(1, (int)MathF.Round(wanted));
        var glyph = GlyphAtlas.Find(piece.Face!, piece.Glyph, drawn, outlinePixels);
        if (glyph.Texture is null)
            return;
        var scale = wanted / drawn / pixels;
        var baseline = y - Family.CapitalHeight * size / 2;
        // Whole pixels keep all letters of a line equally sharp.
        var pen = new Vector2(MathF.Round(x * pixels) / pixels, MathF.Round(baseline * pixels) / pixels);
        var place = new Rect(pen + glyph.Place.Min * scale, glyph.Place.Size * scale);
        var gradient = style.Gradient ?? (style.Color is null ? Gradient : null);
        var color = style.Color ?? new Color(Color.R, Color.G, Color.B);
        var (top, bottom) = gradient is null ? (color, color) : (gradient.Top, gradient.Bottom);
        var dark = outlinePixels > 0 ? Color.Pack(OutlineColor.R, OutlineColor.G, OutlineColor.B, 0) : 0;
        AddQuad(mesh, glyph, place, top.Premultiplied(), bottom.Premultiplied(), dark);
        if (style.IsBold)
            AddQuad(mesh, glyph, place with { Min = place.Min + new Vector2(size * BoldShare, 0) }, top.Premultiplied(), bottom.Premultiplied(), dark);
    }

    private static void AddQuad(Mesh mesh, in GlyphAtlas.Glyph glyph, Rect place, uint top, uint bottom, uint dark)
    {
        var (uv, min, max) = (glyph.Uv, place.Min, place.Max);
        mesh.AddQuad(glyph.Texture!,
        [
            new Vertex(min, new Vector2(uv.Min.X, uv.Max.Y), bottom, dark),
            new Vertex(new Vector2(min.X, max.Y), uv.Min, top, dark),
            new Vertex(max, new Vector2(uv.Max.X, uv.Min.Y), top, dark),
            new Vertex(new Vector2(max.X, min.Y), uv.Max, bottom, dark),
        ]);
    }

    private static void AddSprite(Mesh mesh, Sprite sprite, float x, float y, float size)
    {
        var width = sprite.Size.X / sprite.Size.Y * size;
        mesh.AddQuad(sprite.Texture, new Rect(x, y - size / 2, width, size), sprite.Uv, uint.MaxValue);
    }

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Reread();
    }
}
