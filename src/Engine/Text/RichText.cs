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
    private bool isRead;

    // What was worked out for the present box.
    private Vector2 arrangedFor = new(float.NaN);
    private float size;
    private int shownLines;

    public string Text
    {
        get => text ??= new string(characters, 0, length);
        set => SetText(value);
    }

    public float FontSize { get; set => Change(ref field, value); } = 28;

    /// <summary>The family of its letters. None follows the language: the family for sentences or the one for titles and numbers.</summary>
    public Font? Font { get; set => Change(ref field, value); }

    /// <summary>Whether it is written like a sentence; else like a title.</summary>
    public bool Body { get; set => Change(ref field, value); } = true;

    /// <summary>How wide the outline is, as a share of the size; 0 has none.</summary>
    public float Outline { get; set => Repaint(ref field, value); }

    public Color OutlineColor { get; set => Repaint(ref field, value); } = Ink;

    /// <summary>A look that several texts share; it brings its outline along.</summary>
    public FontMaterial? SharedFontMaterial
    {
        get;
        set
        {
            field = value;
            if (value is not null)
            {
                Outline = value.Outline;
                OutlineColor = value.OutlineColor;
            }
        }
    }

    /// <summary>The shared look as this text alone has it now.</summary>
    public FontMaterial? FontMaterial => SharedFontMaterial?.Copy(Outline, OutlineColor);

    public TextGradient? Gradient { get; set => Repaint(ref field, value); }

    public bool Wrap { get; set => Change(ref field, value); }

    /// <summary>Whether tags are shown as text: for what players wrote.</summary>
    public bool IsLiteral { get; set => Change(ref field, value); }

    public Align Align { get; set => Repaint(ref field, value); }

    public Align VerticalAlign { get; set => Repaint(ref field, value); } = Align.Center;

    public TextOverflow Overflow { get; set => Change(ref field, value); }

    /// <summary>Takes the lines for which this text has no room.</summary>
    public RichText? OverflowText { get; set => Change(ref field, value); }

    public Edges Margins { get; set => Change(ref field, value); }

    /// <summary>How far it is from line to line, as a share of the size.</summary>
    public float LineSpacing { get; set => Change(ref field, value); } = 1.45f;

    /// <summary>How many letters are seen; the rest keep their room, so that what is written letter by letter never moves.</summary>
    public int ShownLetters { get; set => Repaint(ref field, value); } = int.MaxValue;

    /// <summary>Whether it takes its size from the button that it stands on.</summary>
    public bool IsCaption { get; set; }

    /// <summary>Stands before the names of inline pictures.</summary>
    public string SpritePrefix { get; set => Change(ref field, value); } = "";

    public float PreferredWidth => Lines.Width * FontSize + Margins.Horizontal;

    /// <summary>How high it wants to be for the width that it has now.</summary>
    public float PreferredHeight => HeightFor(Owner.Ui.Width);

    private Font Family => Font ?? (Body ? Font.Body : Font.Display);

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

    /// <summary>Finds the height of the text when it is broken into lines of this width.</summary>
    public float HeightFor(float width)
    {
        Lines.Wrap(Wrap ? Math.Max(0, width - Margins.Horizontal) / FontSize : float.MaxValue);
        return lines.HeightOf(lines.Lines.Count) * FontSize + Margins.Vertical;
    }

    /// <summary>Finds how large another text would be if it stood here, without margins; for lists that plan rows before they exist.</summary>
    public Vector2 Measure(ReadOnlySpan<char> other, float width = float.MaxValue)
    {
        Read(probe, other, 0);
        probe.Wrap(width / FontSize);
        var widest = 0f;
        foreach (var line in probe.Lines)
            widest = Math.Max(widest, line.Width);
        return new Vector2(widest, probe.HeightOf(probe.Lines.Count)) * FontSize;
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

    /// <summary>Finds how much its letters shrink to fit; 1 is as large as asked for.</summary>
    internal float MeasureShrinkage()
    {
        Arrange();
        return size / FontSize;
    }

    /// <summary>Finds how large the letters of a text on the screen are drawn now, in pixels.</summary>
    internal float MeasureLetters() => MeasureShrinkage() * FontSize * Owner.Transform.WorldMatrix.M22;

    /// <summary>Finds what keeps a reader from seeing all of it at a good size; nothing when it has room, or is meant to be cut.</summary>
    internal string? FindLackOfRoom()
    {
        if (Overflow != TextOverflow.Shrink || OverflowText is not null)
            return null;
        var room = Owner.Ui.Size - new Vector2(Margins.Horizontal, Margins.Vertical);
        var share = MeasureShrinkage();
        // Letters themselves stop at a size that can be read; the box would ask for less.
        if (!Wrap)
            share = Math.Max(0, room.X) / Math.Max(1, lines.Width * FontSize);
        if (share < SmallestShrinkage)
            return $"has room for {share * 100:0} % of its size";
        if (!Wrap && lines.Width * size > room.X * ToleratedWidth)
            return "does not fit in letters that can be read";
        if (lines.Lines.Count > 1 && !HasHeightFor(lines.Lines.Count, size, room))
            return "has no room for all its lines";
        return lines.TearsWord ? "tears a word" : null;
    }

    private void Read(TextLines target, ReadOnlySpan<char> value, int skippedPieces)
    {
        target.Spacing = LineSpacing;
        target.Read(value, Family, FontSize, !IsLiteral, SpritePrefix, skippedPieces);
    }

    /// <summary>Finds the size in which the text fits its box, breaks the lines and counts those that have room.</summary>
    private void Arrange()
    {
        var box = Owner.Ui.Size - new Vector2(Margins.Horizontal, Margins.Vertical);
        if (arrangedFor != box)
        {
            arrangedFor = box;
            size = Overflow == TextOverflow.Shrink && OverflowText is null ? FindSize(box) : FontSize;
        }
        WrapFor(size, box);
        shownLines = lines.Lines.Count;
        if (Overflow != TextOverflow.Ellipsis && OverflowText is null)
            return;
        while (shownLines > 1 && !HasHeightFor(shownLines, size, box))
            shownLines--;
    }

    private float FindSize(Vector2 box)
    {
        if (!Wrap)
            return Lines.Width * FontSize <= box.X + 0.5f ? FontSize : Math.Min(FontSize, Math.Max(SmallestSize, box.X / lines.Width));
        if (FontSize <= SmallestSize || Fits(FontSize, box))
            return FontSize;
        var (fitting, tooLarge) = (SmallestSize, FontSize);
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

    private void WrapFor(float wanted, Vector2 box) => Lines.Wrap(Wrap ? Math.Max(0, box.X) / wanted : float.MaxValue);

    private bool HasHeightFor(int count, float wanted, Vector2 box) => lines.HeightOf(count) * wanted <= box.Y + 0.5f;

    /// <summary>Finds the left end and the middle of a line.</summary>
    private Vector2 StartOf(in TextLine line)
    {
        var box = Owner.Ui.Rect.Shrink(Margins);
        var spare = box.Width - line.Width * size;
        if (spare < 0 && Overflow == TextOverflow.Ellipsis)
            spare = 0;
        var height = lines.HeightOf(shownLines) * size;
        var top = box.Max.Y - (box.Height - height) * ShareOf(VerticalAlign);
        return new Vector2(box.Min.X + spare * ShareOf(Align), top - line.Middle * size);
    }

    private static float ShareOf(Align align) => align switch { Align.Start => 0, Align.Center => 0.5f, _ => 1 };

    /// <summary>Changes a setting that concerns the size of the text, too.</summary>
    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Reread();
    }
}
