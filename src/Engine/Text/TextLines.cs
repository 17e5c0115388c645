namespace Quellmoor.Engine;

/// <summary>Breaks a text into lines. Widths are kept for size 1, so that another size costs nothing.</summary>
internal sealed class TextLines
{
    // May not begin a line; may not end one.
    private const string Closing = "、。，．・：；？！）」』】〕〉》ー々ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮ,.!?:;)]}%’”…";
    private const string Opening = "（「『【〔〈《([{‘“";

    private readonly TextTags tags = new();
    private readonly List<Piece> pieces = [];
    private readonly List<Line> lines = [];
    private float wrappedAt = -1;

    /// <summary>A letter or an inline picture.</summary>
    public readonly record struct Piece(FontFace? Face, ushort Glyph, Sprite? Sprite, float Width, int Character, int Style);

    /// <summary>A stretch of pieces; blanks at its end do not count for its width.</summary>
    public readonly record struct Line(int Start, int End, float Width);

    public IReadOnlyList<Line> Lines => lines;

    public List<Piece> Pieces => pieces;

    public List<TextStyle> Styles => tags.Styles;

    public List<string> Links => tags.Links;

    /// <summary>The widest line when nothing is broken but at line breaks.</summary>
    public float Width { get; private set; }

    /// <summary>Reads the text; lines follow with <see cref="Wrap"/>.</summary>
    public void Read(ReadOnlySpan<char> text, Font font, float fontSize, bool hasTags, string spritePrefix)
    {
        pieces.Clear();
        tags.Clear();
        for (var i = 0; i < text.Length; i++)
        {
            if (hasTags && text[i] == '<' && tags.Take(text[i..], fontSize, out var sprite) is > 0 and var length)
            {
                if (sprite is not null)
                    AddSprite(Sprites.Find(spritePrefix + sprite));
                i += length - 1;
                continue;
            }
            var character = (int)text[i];
            if (char.IsHighSurrogate(text[i]) && i + 1 < text.Length && char.IsLowSurrogate(text[i + 1]))
                character = char.ConvertToUtf32(text[i], text[++i]);
            if (character == '\r')
                continue;
            var (face, glyph, width) = character == '\n' ? (null, (ushort)0, 0f) : font.Look(character);
            pieces.Add(new Piece(face, glyph, null, width * Styles[tags.Current].Size, character, tags.Current));
        }
        wrappedAt = -1;
        Wrap(float.MaxValue);
        Width = 0;
        foreach (var line in lines)
            Width = Math.Max(Width, line.Width);
    }

    /// <summary>Breaks lines that are wider than this, in units of size 1.</summary>
    public void Wrap(float width)
    {
        if (width == wrappedAt)
            return;
        wrappedAt = width;
        lines.Clear();
        var (start, lastBreak, at, used, widthAtBreak) = (0, -1, 0, 0f, 0f);
        for (; at < pieces.Count; at++)
        {
            var piece = pieces[at];
            if (piece.Character == '\n')
            {
                AddLine(start, at, used);
                (start, lastBreak, used) = (at + 1, -1, 0);
                continue;
            }
            if (at > start && MayBreakBefore(at))
                (lastBreak, widthAtBreak) = (at, used);
            // A little more is allowed: sums of widths are never quite exact.
            if (used + piece.Width > width * 1.0001f && at > start && piece.Character != ' ')
            {
                if (lastBreak < 0)
                    (lastBreak, widthAtBreak) = (at, used);
                AddLine(start, lastBreak, widthAtBreak);
                used -= widthAtBreak;
                (start, lastBreak) = (lastBreak, -1);
            }
            used += piece.Width;
        }
        AddLine(start, at, used);
    }

    private void AddSprite(Sprite? sprite)
    {
        if (sprite is not null)
            pieces.Add(new Piece(null, 0, sprite, sprite.Size.X / sprite.Size.Y * Styles[tags.Current].Size, 0xFFFC, tags.Current));
    }

    private void AddLine(int start, int end, float width)
    {
        while (end > start && pieces[end - 1].Character == ' ')
            width -= pieces[--end].Width;
        lines.Add(new Line(start, end, width));
    }

    /// <summary>After blanks, and between characters of scripts that write without them.</summary>
    private bool MayBreakBefore(int at)
    {
        var (before, after) = (pieces[at - 1].Character, pieces[at].Character);
        if (before == ' ')
            return after != ' ';
        if (Closing.Contains((char)after) || Opening.Contains((char)before))
            return false;
        return IsFree(before) || IsFree(after);
    }

    /// <summary>Kana and Han; Korean breaks at blanks like other languages.</summary>
    private static bool IsFree(int character) => character is (>= 0x2E80 and < 0xAC00) or (>= 0xF900 and < 0xFB00) or (>= 0xFF00 and < 0xFFEF) or > 0x1F000;
}
