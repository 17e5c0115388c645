using System.Numerics;
using System.Runtime.InteropServices;

namespace Quellmoor.Engine;

/// <summary>A letter or an inline picture; its measures are kept for size 1.</summary>
/// <param name="Offset">From the pen, y up.</param>
/// <param name="Length">How many places of the string it stands for.</param>
/// <param name="Style">Its place among the styles of the text.</param>
internal readonly record struct TextPiece(
    FontFace? Face, ushort Glyph, Sprite? Sprite, float Width, Vector2 Offset, int Character, byte Length, short Style);

/// <summary>A stretch of pieces; blanks at its end do not count for its width.</summary>
/// <param name="Size">Of its largest letters, as a share of the text's own size.</param>
/// <param name="Middle">From the upper edge of the text down to the middle of the line.</param>
internal readonly record struct TextLine(int Start, int End, float Width, float Size, float Middle);

/// <summary>Turns a text into pieces and breaks them into lines. Widths are kept for size 1, so that another size costs nothing.</summary>
internal sealed class TextLines
{
    private const int LongestWord = 40;
    private const int PictureCharacter = 0xFFFC;
    private const int ShortestEnd = 3;   // fewer letters look lost in the last line
    private const float EmptiestLine = 0.5f;

    private readonly TextTags tags = new();
    private readonly List<char> letters = [];   // one for each piece
    private float wrappedAt = -1;

    public List<TextLine> Lines { get; } = [];

    public List<TextPiece> Pieces { get; } = [];

    public List<TextStyle> Styles => tags.Styles;

    public List<string> Links => tags.Links;

    /// <summary>How far it is from line to line, as a share of the size.</summary>
    public float Spacing { get; set; } = 1;

    /// <summary>The widest line when nothing is broken but at line breaks.</summary>
    public float Width { get; private set; }

    /// <summary>Whether a word was wider than the lines.</summary>
    public bool TearsWord { get; private set; }

    /// <summary>Reads the text; lines follow with <see cref="Wrap"/>.</summary>
    /// <param name="skipped">So many pieces stand in another text already.</param>
    public void Read(ReadOnlySpan<char> text, Font font, float fontSize, bool hasTags, string spritePrefix, int skipped = 0)
    {
        Pieces.Clear();
        letters.Clear();
        tags.Clear();
        while (text.Length > 0)
        {
            if (hasTags && text[0] == '<' && tags.Take(text, fontSize, out var sprite) is > 0 and var length)
                AddPicture(sprite is null ? null : Sprites.Find(spritePrefix + sprite));
            else
                length = Script.IsJoined(text[0]) ? AddWord(text, font) : AddCharacter(text, font);
            text = text[length..];
        }
        skipped = Math.Min(skipped, Pieces.Count);
        Pieces.RemoveRange(0, skipped);
        letters.RemoveRange(0, skipped);
        wrappedAt = -1;
        Wrap(float.MaxValue);
        Width = 0;
        foreach (var line in Lines)
            Width = Math.Max(Width, line.Width);
    }

    /// <summary>Breaks lines that are wider than this, in units of size 1.</summary>
    public void Wrap(float width)
    {
        if (width == wrappedAt)
            return;
        wrappedAt = width;
        TearsWord = false;
        Lines.Clear();
        var start = 0;
        var at = 0;
        var used = 0f;
        for (; at < Pieces.Count; at++)
        {
            var piece = Pieces[at];
            if (piece.Character == '\n')
            {
                AddLine(start, at, used);
                start = at + 1;
                used = 0;
                continue;
            }
            // A little more is allowed: sums of widths are never quite exact.
            if (used + piece.Width > width * 1.0001f && at > start && piece.Character != ' ')
            {
                var (end, left) = FindEnd(start, at, used, width);
                AddLine(start, end, left);
                start = end;
                used -= left;
            }
            used += piece.Width;
        }
        AddLine(start, at, used);
    }

    /// <summary>Measures from the upper edge of the first line to the lower edge of the last of so many.</summary>
    public float HeightOf(int count) => Lines[count - 1].Middle + Lines[count - 1].Size / 2;

    /// <summary>Finds where a full line ends, and how much of it stays: after a phrase, or at least after a word.</summary>
    private (int End, float Width) FindEnd(int start, int full, float used, float width)
    {
        var end = (At: -1, Width: used);
        for (var at = full; at > start && (end.At < 0 || used > width * EmptiestLine); used -= Pieces[--at].Width)
        {
            if (!Script.MayBreakBetween(Pieces[at - 1].Character, Pieces[at].Character))
                continue;
            if (BeginsPhrase(at))
                return (at, used);
            if (end.At < 0 || CountAfter(end.At) < ShortestEnd)
                end = (at, used);
        }
        TearsWord |= end.At < 0;
        return end.At < 0 ? (full, end.Width) : end;
    }

    private bool BeginsPhrase(int at)
    {
        var text = CollectionsMarshal.AsSpan(letters);
        return CountAfter(at) >= ShortestEnd && (text[at - 1] is ' ' or '-' or '\u200B' || Phrases.For(text).BeginsAt(text, at));
    }

    /// <summary>Counts the letters up to the next line break.</summary>
    private int CountAfter(int at)
    {
        var rest = CollectionsMarshal.AsSpan(letters)[at..];
        var count = rest.IndexOf('\n');
        return count < 0 ? rest.Length : count;
    }

    private int AddCharacter(ReadOnlySpan<char> text, Font font)
    {
        var isPair = text.Length > 1 && char.IsSurrogatePair(text[0], text[1]);
        var character = isPair ? char.ConvertToUtf32(text[0], text[1]) : text[0];
        var (face, glyph, width) = font.Look(character);
        Add(new TextPiece(face, glyph, null, width, default, character, isPair ? (byte)2 : (byte)1, 0));
        return isPair ? 2 : 1;
    }

    private int AddWord(ReadOnlySpan<char> text, Font font)
    {
        var face = font.Look(Script.BeginsSyllable(text[0]) ? '가' : text[0]).Face;
        var length = 1;
        while (length < Math.Min(text.Length, LongestWord) && Script.ContinuesWord(text[length]) &&
            (Script.IsPart(text[length]) || font.Look(text[length]).Face == face))
            length++;
        foreach (ref readonly var letter in face.Shape(text[..length]))
            Add(new TextPiece(face, letter.Glyph, null, letter.Width, letter.Offset, letter.Character, letter.Length, 0));
        return length;
    }

    private void AddPicture(Sprite? sprite)
    {
        if (sprite is not null)
            Add(new TextPiece(null, 0, sprite, sprite.Size.X / sprite.Size.Y, default, PictureCharacter, 0, 0));
    }

    private void Add(in TextPiece piece)
    {
        Pieces.Add(piece with { Width = piece.Width * Styles[tags.Current].Size, Style = (short)tags.Current });
        letters.Add((char)piece.Character);
    }

    private void AddLine(int start, int end, float width)
    {
        while (end > start && Pieces[end - 1].Character == ' ')
            width -= Pieces[--end].Width;
        var size = SizeOf(start, end);
        var middle = Lines.Count == 0 ? size / 2 : Lines[^1].Middle + (Lines[^1].Size + size) / 2 * Spacing;
        Lines.Add(new TextLine(start, end, width, size, middle));
    }

    private float SizeOf(int start, int end)
    {
        if (Styles.Count == 1 || start == end)
            return 1;
        var size = 0f;
        for (var at = start; at < end; at++)
            size = Math.Max(size, Styles[Pieces[at].Style].Size);
        return size;
    }
}
