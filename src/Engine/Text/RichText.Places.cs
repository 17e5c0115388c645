using System.Numerics;

namespace Quellmoor.Engine;

/// <remarks>Where letters and links stand. All places are measured in own units from the pivot.</remarks>
public partial class RichText
{
    /// <summary>Finds the link at a place on the screen, or none.</summary>
    public string? LinkAt(Vector2 screen)
    {
        if (!Matrix3x2.Invert(Owner.Ui.WorldMatrix, out var back))
            return null;
        var point = Vector2.Transform(screen, back);
        Arrange();
        for (var number = 0; number < shownLines; number++)
        {
            var line = lines.Lines[number];
            var (x, y) = (StartOf(line).X, StartOf(line).Y);
            if (MathF.Abs(point.Y - y) > line.Size * size * LineSpacing / 2)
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

    /// <summary>Finds where the pen stands before a character of a literal text, on the middle of its line.</summary>
    internal Vector2 PenBefore(int index)
    {
        Arrange();
        var number = lines.Lines.Count - 1;
        var piece = PieceAt(index);
        while (number > 0 && lines.Lines[number].Start > piece)
            number--;
        var pen = StartOf(lines.Lines[number]);
        for (var at = lines.Lines[number].Start; at < piece; at++)
            pen.X += lines.Pieces[at].Width * size;
        return pen;
    }

    /// <summary>Finds the character of a literal text before which a pen would stand that is put down here.</summary>
    internal int IndexAt(Vector2 point)
    {
        Arrange();
        var number = 0;
        while (number < lines.Lines.Count - 1 && point.Y < StartOf(lines.Lines[number]).Y - size * LineSpacing / 2)
            number++;
        var at = lines.Lines[number].Start;
        var end = EndOf(number);
        var x = StartOf(lines.Lines[number]).X;
        for (; at < end && x + lines.Pieces[at].Width * size / 2 < point.X; at++)
            x += lines.Pieces[at].Width * size;
        var index = 0;
        for (var i = 0; i < at; i++)
            index += lines.Pieces[i].Length;
        return index;
    }

    /// <summary>Finds a box for each line that a part of a literal text touches.</summary>
    internal void FindStretches(int start, int end, List<Rect> stretches)
    {
        Arrange();
        var height = size * LineSpacing;
        var (first, last) = (PieceAt(start), PieceAt(end));
        for (var number = 0; number < lines.Lines.Count; number++)
        {
            var pen = StartOf(lines.Lines[number]);
            var (left, right) = (pen.X, pen.X);
            for (var at = lines.Lines[number].Start; at < Math.Min(last, EndOf(number)); at++)
            {
                var width = lines.Pieces[at].Width * size;
                left += at < first ? width : 0;
                right += width;
            }
            if (right > left)
                stretches.Add(new Rect(left, pen.Y - height / 2, right - left, height));
        }
    }

    /// <summary>Finds the end of a line with the blanks there, where a person may be writing.</summary>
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
            index -= lines.Pieces[piece++].Length;
        return piece;
    }
}
