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
public partial class RichText : Graphic, ILayoutElement
{
    private const float SmallestSize = 20;
    private const float SmallestShrinkage = 0.7f;
    private const float ToleratedWidth = 1.03f;
    private const int Halvings = 6;

    internal static readonly Color Ink = new(0x24 / 255f, 0x17 / 255f, 0x3D / 255f);
    private static readonly TextLines probe = new();

    private readonly TextLines lines = new();
    private char[] characters = [];
    private int length;
    private int skipped;
    private string? text = "";
    private Font? font;
    private FontMaterial? sharedMaterial;
    private TextGradient? gradient;
    private RichText? overflowText;
    private bool isBody = true;
    private bool isRead;
    private float fontSize = 28;
    private float outline;
    private Color outlineColor = Ink;
    private bool wraps;
    private bool isLiteral;
    private Align align;
    private Align verticalAlign = Align.Center;
    private TextOverflow overflow;
    private Edges margins;
    private float lineSpacing = 1.45f;
    private string spritePrefix = "";
    private int shownLetters = int.MaxValue;

    // What was worked out for the present box.
    private Vector2 arrangedFor = new(float.NaN);
    private float size;
    private int shownLines;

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
    public float Outline { get => outline; set => Repaint(ref outline, value); }

    public Color OutlineColor { get => outlineColor; set => Repaint(ref outlineColor, value); }

    /// <summary>Brings its outline along.</summary>
    public FontMaterial? SharedFontMaterial
    {
        get => sharedMaterial;
        set
        {
            sharedMaterial = value;
            if (value is not null)
            {
                Outline = value.Outline;
                OutlineColor = value.OutlineColor;
            }
        }
    }

    /// <summary>The shared look as this text alone has it now.</summary>
    public FontMaterial? FontMaterial => sharedMaterial?.Copy(outline, outlineColor);

    public TextGradient? Gradient { get => gradient; set => Repaint(ref gradient, value); }

    public bool Wrap { get => wraps; set => Change(ref wraps, value); }

    /// <summary>Shows tags as text: for what players wrote.</summary>
    public bool IsLiteral { get => isLiteral; set => Change(ref isLiteral, value); }

    public Align Align { get => align; set => Repaint(ref align, value); }

    public Align VerticalAlign { get => verticalAlign; set => Repaint(ref verticalAlign, value); }

    public TextOverflow Overflow { get => overflow; set => Change(ref overflow, value); }

    /// <summary>Takes the lines for which this text has no room.</summary>
    public RichText? OverflowText { get => overflowText; set => Change(ref overflowText, value); }

    public Edges Margins { get => margins; set => Change(ref margins, value); }

    /// <summary>From line to line, as a share of the size.</summary>
    public float LineSpacing { get => lineSpacing; set => Change(ref lineSpacing, value); }

    /// <summary>Only so many letters are seen; the rest keep their room, so that what is written letter by letter never moves.</summary>
    public int ShownLetters { get => shownLetters; set => Repaint(ref shownLetters, value); }

    /// <summary>Takes its size from the button that it stands on.</summary>
    public bool IsCaption { get; set; }

    /// <summary>Stands before the names of inline pictures.</summary>
    public string SpritePrefix { get => spritePrefix; set => Change(ref spritePrefix, value); }

    public float PreferredWidth => Lines.Width * fontSize + margins.Horizontal;

    /// <summary>For the width that it has now.</summary>
    public float PreferredHeight => HeightFor(Owner.Ui.Width);

    private Font Family => font ?? (isBody ? Font.Body : Font.Display);

    private TextLines Lines
    {
        get
        {
            if (!isRead)
            {
                isRead = true;
                Read(lines, characters.AsSpan(0, length), skipped);
            }
            return lines;
        }
    }

    /// <summary>The height of the text when it is broken into lines of this width.</summary>
    public float HeightFor(float width)
    {
        Lines.Wrap(wraps ? Math.Max(0, width - margins.Horizontal) / fontSize : float.MaxValue);
        return lines.HeightOf(lines.Lines.Count) * fontSize + margins.Vertical;
    }

    /// <summary>How large another text would be if it stood here, without margins; for lists that plan rows before they exist.</summary>
    public Vector2 Measure(ReadOnlySpan<char> other, float width = float.MaxValue)
    {
        Read(probe, other, 0);
        probe.Wrap(width / fontSize);
        var widest = 0f;
        foreach (var line in probe.Lines)
            widest = Math.Max(widest, line.Width);
        return new Vector2(widest, probe.HeightOf(probe.Lines.Count)) * fontSize;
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

    /// <summary>Reads the text again, after a change of the language's fonts.</summary>
    public void Reread()
    {
        isRead = false;
        arrangedFor = new Vector2(float.NaN);
        MarkDirty();
        Layout.MarkForRebuild(Owner.Ui);
    }

    /// <summary>How much its letters shrink to fit; 1 is as large as asked for.</summary>
    internal float MeasureShrinkage()
    {
        Arrange();
        return size / fontSize;
    }

    /// <summary>Of a text on the screen, in pixels, as large as it is drawn now.</summary>
    internal float MeasureLetters() => MeasureShrinkage() * fontSize * Owner.Transform.WorldMatrix.M22;

    /// <summary>What keeps a reader from seeing all of it at a good size; nothing when it has room, or is meant to be cut.</summary>
    internal string? FindLackOfRoom()
    {
        if (overflow != TextOverflow.Shrink || overflowText is not null)
            return null;
        var room = Owner.Ui.Size - new Vector2(margins.Horizontal, margins.Vertical);
        var share = MeasureShrinkage();
        // Letters themselves stop at a size that can be read; the box would ask for less.
        if (!wraps)
            share = Math.Max(0, room.X) / Math.Max(1, lines.Width * fontSize);
        if (share < SmallestShrinkage)
            return $"has room for {share * 100:0} % of its size";
        if (!wraps && lines.Width * size > room.X * ToleratedWidth)
            return "does not fit in letters that can be read";
        if (lines.Lines.Count > 1 && !HasHeightFor(lines.Lines.Count, size, room))
            return "has no room for all its lines";
        return lines.TearsWord ? "tears a word" : null;
    }

    private void Read(TextLines target, ReadOnlySpan<char> value, int skippedPieces)
    {
        target.Spacing = lineSpacing;
        target.Read(value, Family, fontSize, !isLiteral, spritePrefix, skippedPieces);
    }

    /// <summary>Finds the size in which the text fits its box, breaks the lines and counts those that have room.</summary>
    private void Arrange()
    {
        var box = Owner.Ui.Size - new Vector2(margins.Horizontal, margins.Vertical);
        if (arrangedFor != box)
        {
            arrangedFor = box;
            size = overflow == TextOverflow.Shrink && overflowText is null ? FindSize(box) : fontSize;
        }
        WrapFor(size, box);
        shownLines = lines.Lines.Count;
        if (overflow != TextOverflow.Ellipsis && overflowText is null)
            return;
        while (shownLines > 1 && !HasHeightFor(shownLines, size, box))
            shownLines--;
    }

    private float FindSize(Vector2 box)
    {
        if (!wraps)
            return Lines.Width * fontSize <= box.X + 0.5f ? fontSize : Math.Min(fontSize, Math.Max(SmallestSize, box.X / lines.Width));
        if (fontSize <= SmallestSize || Fits(fontSize, box))
            return fontSize;
        var (fitting, tooLarge) = (SmallestSize, fontSize);
        for (var i = 0; i < Halvings; i++)
        {
            var middle = (fitting + tooLarge) / 2;
            if (Fits(middle, box))
                fitting = middle;
            else
                tooLarge = middle;
        }
        return fitting;
    }

    private bool Fits(float wanted, Vector2 box)
    {
        WrapFor(wanted, box);
        return HasHeightFor(lines.Lines.Count, wanted, box);
    }

    private void WrapFor(float wanted, Vector2 box) => Lines.Wrap(wraps ? Math.Max(0, box.X) / wanted : float.MaxValue);

    private bool HasHeightFor(int count, float wanted, Vector2 box) => lines.HeightOf(count) * wanted <= box.Y + 0.5f;

    /// <summary>Left end and middle of a line.</summary>
    private Vector2 StartOf(in TextLine line)
    {
        var box = Owner.Ui.Rect.Shrink(margins);
        var spare = box.Width - line.Width * size;
        if (spare < 0 && overflow == TextOverflow.Ellipsis)
            spare = 0;
        var height = lines.HeightOf(shownLines) * size;
        var top = box.Max.Y - (box.Height - height) * ShareOf(verticalAlign);
        return new Vector2(box.Min.X + spare * ShareOf(align), top - line.Middle * size);
    }

    private static float ShareOf(Align align) => align switch { Align.Start => 0, Align.Center => 0.5f, _ => 1 };

    /// <summary>For what changes the size of the text too.</summary>
    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Reread();
    }

    private void Repaint<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        MarkDirty();
    }
}
