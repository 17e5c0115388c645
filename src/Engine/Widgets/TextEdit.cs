using System.Globalization;

namespace Quellmoor.Engine;

/// <summary>A text with a pen and a selection: what typing, erasing and moving do to it.</summary>
internal sealed class TextEdit
{
    public string Text { get; private set; } = "";

    /// <summary>Where the pen stands: before the character of this number.</summary>
    public int Caret { get; private set; }

    /// <summary>The other end of the selection; without one it is with the pen.</summary>
    public int Anchor { get; private set; }

    public int Start => Math.Min(Caret, Anchor);

    public int End => Math.Max(Caret, Anchor);

    public string Selected => Text[Start..End];

    /// <summary>The pen stays where it is as far as the text reaches.</summary>
    public void Replace(string text)
    {
        Text = text;
        Caret = Math.Min(Caret, text.Length);
        Anchor = Math.Min(Anchor, text.Length);
    }

    /// <summary>In place of the selection, as far as each character is allowed and there is room.</summary>
    public void Type(string typed, int limit, Func<string, int, char, char> validate)
    {
        var (before, after) = (Text[..Start], Text[End..]);
        for (int i = 0, length; i < typed.Length; i += length)
        {
            if (Join(before, typed[i]) is { } joined)
            {
                length = 1;
                if (validate(before[..^1], before.Length - 1, joined) is not '\0' and var allowed)
                    before = before[..^1] + allowed;
                continue;
            }
            // Rare characters are two, which only make sense together.
            length = char.IsSurrogatePair(typed, i) ? 2 : 1;
            var accepted = "";
            for (var at = i; at < i + length; at++)
                accepted += validate(before, before.Length, typed[at]);
            if (!accepted.Contains('\0') && (limit <= 0 || before.Length + length + after.Length <= limit))
                before += accepted;
        }
        Text = before + after;
        Caret = Anchor = before.Length;
    }

    /// <summary>The selection, else what stands before (-1) or after (1) the pen.</summary>
    public void Erase(int direction)
    {
        if (Start == End)
            Anchor = Step(direction);
        var start = Start;
        Text = Text.Remove(start, End - start);
        Caret = Anchor = start;
    }

    public void MoveTo(int place, bool selects)
    {
        Caret = Math.Clamp(place, 0, Text.Length);
        if (!selects)
            Anchor = Caret;
    }

    public void SelectAll() => (Anchor, Caret) = (0, Text.Length);

    /// <summary>Where an arrow key leads: from a selection to its end, unless it is to grow.</summary>
    public int Beside(int direction, bool selects)
    {
        if (selects || Start == End)
            return Step(direction);
        return direction < 0 ? Start : End;
    }

    /// <summary>Some keyboards write an accent after its letter. None where the two make no letter.</summary>
    private static char? Join(string before, char accent) =>
        char.GetUnicodeCategory(accent) == UnicodeCategory.NonSpacingMark && before.Length > 0 && !char.IsSurrogate(before[^1])
        && $"{before[^1]}{accent}".Normalize() is [var letter] ? letter : null;

    /// <summary>The next place to the left or right that is not inside of what a reader takes for one letter.</summary>
    private int Step(int direction)
    {
        var before = 0;
        var at = 0;
        while (at < Caret)
        {
            before = at;
            at += StringInfo.GetNextTextElementLength(Text, at);
        }
        if (direction < 0)
            return before;
        return at < Text.Length ? at + StringInfo.GetNextTextElementLength(Text, at) : at;
    }
}
