/*
 * Turns markup such as <b> or <size=50%> into numbered styles while a text is read from front to
 * back. TextLines.Read calls Clear first, then Take at each '<', and stamps Current on the pieces
 * that follow. Opening a tag derives a new style from the current one and remembers the one before
 * it; closing returns to that. Styles and Links grow until the next Clear, so the numbers held by
 * pieces and styles stay valid until then.
 */
using System.Globalization;

namespace Quellmoor.Engine;

/// <summary>Reads the tags of a text. What is no known tag stays text.</summary>
internal sealed class TextTags
{
    private enum Tag
    {
        Color,
        Size,
        Bold,
        Gradient,
        Link,
    }

    /// <summary>
    /// Style is the number that was current before the tag opened, which is what closing it
    /// restores.
    /// </summary>
    private readonly List<(Tag Tag, int Style)> open = [];

    /// <summary>The looks that occur in the text; pieces name them by their place.</summary>
    public List<TextStyle> Styles { get; } = [];

    public List<string> Links { get; } = [];

    public int Current { get; private set; }

    public void Clear()
    {
        open.Clear();
        Links.Clear();
        Styles.Clear();
        // Plain has to be number 0 before the first Take or piece, as both look up
        // Styles[Current]. While it stands alone, TextLines takes every line as size 1.
        Styles.Add(TextStyle.Plain);
        Current = 0;
    }

    /// <summary>Takes the tag that begins at the start of the text. Gives its length, 0 for what is no tag.</summary>
    public int Take(ReadOnlySpan<char> text, float fontSize, out string? sprite)
    {
        sprite = null;
        var end = text.IndexOf('>');
        // Refuses a missing '>' (-1) and "<>" (1), so inside has at least one character to look
        // at.
        if (end < 2)
            return 0;
        var inside = text[1..end];
        var isKnown = inside[0] == '/' ? Close(inside[1..]) : Open(inside, fontSize, out sprite);
        return isKnown ? end + 1 : 0;
    }

    private bool Open(ReadOnlySpan<char> inside, float fontSize, out string? sprite)
    {
        sprite = null;
        var split = inside.IndexOf('=');
        var name = split < 0 ? inside : inside[..split];
        var value = split < 0 ? default : inside[(split + 1)..].Trim('"');
        var style = Styles[Current];
        switch (name)
        {
            case "color" when TryColor(value, out var color):
                return Push(Tag.Color, style with { Color = color, Gradient = null });
            case "size" when TrySize(value, fontSize, out var size):
                // Sizes do not multiply: 50% within 50% is still 0.5 of the text's own size.
                return Push(Tag.Size, style with { Size = size });
            case "b":
                return Push(Tag.Bold, style with { IsBold = true });
            case "gradient" when split > 0:
                // An unknown name gives no gradient, yet the tag is still taken out of the text.
                return Push(Tag.Gradient, style with { Gradient = TextGradient.Find(value.ToString()) });
            case "link" when split > 0:
                Links.Add(value.ToString());
                return Push(Tag.Link, style with { Link = Links.Count - 1 });
            case "sprite" when split > 0:
                sprite = value.ToString();
                // A picture opens nothing, so it needs no closing tag and leaves the style alone.
                return true;
            default:
                return false;
        }
    }

    /// <summary>Goes back to the look before the innermost tag of this name.</summary>
    private bool Close(ReadOnlySpan<char> name)
    {
        Tag? tag = name switch
        {
            "color" => Tag.Color,
            "size" => Tag.Size,
            "b" => Tag.Bold,
            "gradient" => Tag.Gradient,
            "link" => Tag.Link,
            _ => null,
        };
        if (tag is null)
            return false;
        for (var i = open.Count - 1; i >= 0; i--)
        {
            if (open[i].Tag != tag)
                continue;
            Current = open[i].Style;
            // Tags opened inside go too: in <b><size=50%>x</b> the size ends with the b. A later
            // </size> finds nothing open, but is still swallowed.
            open.RemoveRange(i, open.Count - i);
            break;
        }
        return true;
    }

    private bool Push(Tag tag, TextStyle style)
    {
        open.Add((tag, Current));
        // Styles compare by value, so equal looks share one number.
        var known = Styles.IndexOf(style);
        if (known < 0)
        {
            Styles.Add(style);
            known = Styles.Count - 1;
        }
        Current = known;
        return true;
    }

    private static bool TryColor(ReadOnlySpan<char> value, out Color color)
    {
        if (value.StartsWith("#"))
            return Color.TryParse(value, out color);
        // Softer than the pure colours, which sink into dark panels or glare on them.
        Color? named = value switch
        {
            "white" => Color.White,
            "black" => Color.Black,
            "red" => new Color(1, 0.42f, 0.36f),
            "green" => new Color(0.62f, 0.95f, 0.36f),
            "blue" => new Color(0.44f, 0.72f, 1),
            "yellow" => new Color(1, 0.88f, 0.35f),
            "orange" => new Color(1, 0.5f, 0),
            "purple" => new Color(0.78f, 0.52f, 1),
            _ => null,
        };
        color = named ?? Color.White;
        return named is not null;
    }

    /// <summary>Reads a size, in percent or in units.</summary>
    private static bool TrySize(ReadOnlySpan<char> value, float fontSize, out float share)
    {
        var isShare = value.EndsWith("%");
        if (!float.TryParse(isShare ? value[..^1] : value, CultureInfo.InvariantCulture, out share))
            return false;
        // "150%" gives 1.5; "24" in a text of size 48 gives 0.5.
        share /= isShare ? 100 : fontSize;
        return share > 0;
    }
}
