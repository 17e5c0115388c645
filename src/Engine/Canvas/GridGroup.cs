using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Puts its children into cells of one size: row by row, or column by column when the number of rows is given.</summary>
public class GridGroup : LayoutGroup
{
    private const float Tolerance = 0.001f;

    /// <summary>The size of each cell. A width of 0 shares the box among the columns, a height of 0 among the given rows.</summary>
    public Vector2 CellSize { get; set => Change(ref field, value); } = new(100);

    public Vector2 Spacing { get; set => Change(ref field, value); }

    /// <summary>How many columns there are; 0 takes as many as fit.</summary>
    public int Columns { get; set => Change(ref field, value); }

    /// <summary>How many rows a grid has that grows to the right; 0 for one that grows down.</summary>
    public int Rows { get; set => Change(ref field, value); }

    /// <summary>
    /// Lines below each other get as many cells as their neighbours and stand in the middle: ten in fours are three, four and three.
    /// </summary>
    public bool IsBalanced { get; set => Change(ref field, value); }

    /// <summary>The cells of a last line that is not full share its whole width.</summary>
    public bool FillsLines { get; set => Change(ref field, value); }

    /// <summary>How many columns there are for the present width.</summary>
    public int ColumnCount => Count(isVertical: false);

    private bool GrowsRight => Rows > 0;

    private int CellsInLine => GrowsRight ? Rows : Columns > 0 ? Columns : CellSize.X > 0 ? FittingColumns : 1;

    private int FittingColumns =>
        Math.Max(1, (int)((Owner.Ui.Width - Padding.Horizontal + Spacing.X + Tolerance) / (CellSize.X + Spacing.X)));

    protected override void Measure(bool isVertical)
    {
        // How many columns fit is known only when the width stands.
        var count = isVertical || GrowsRight || Columns > 0 ? Count(isVertical) : 1;
        var (cell, gap, padding) = isVertical
            ? (CellSize.Y, Spacing.Y, Padding.Vertical)
            : (CellSize.X, Spacing.X, Padding.Horizontal);
        var size = padding + Math.Max(0, count * (cell + gap) - gap);
        Answer(isVertical, size, size);
    }

    protected override void Arrange(bool isVertical)
    {
        var (box, before, gap, alignment) = isVertical
            ? (Owner.Ui.Height - Padding.Vertical, Padding.Top, Spacing.Y, 1 - ChildAlignment.Y)
            : (Owner.Ui.Width - Padding.Horizontal, Padding.Left, Spacing.X, ChildAlignment.X);
        var count = Count(isVertical);
        var cell = isVertical ? CellSize.Y : CellSize.X;
        if (cell <= 0)
            cell = (box - gap * (count - 1)) / count;
        var spare = box - Math.Min(count, Members.Count) * (cell + gap) + gap;
        var start = before + spare * alignment;
        var perLine = CellsInLine;
        for (var i = 0; i < Members.Count; i++)
        {
            if (FillsLines && !isVertical && !GrowsRight)
            {
                var inLine = Math.Min(perLine, Members.Count - i / perLine * perLine);
                var wide = (box + gap) / inLine;
                Place(Members[i], isVertical, before + i % perLine * wide, wide - gap);
                continue;
            }
            var number = IsBalanced ? BalancedPlaceOf(i, perLine, isVertical) : isVertical == GrowsRight ? i % perLine : i / perLine;
            Place(Members[i], isVertical, start + number * (cell + gap), cell);
        }
    }

    /// <summary>Where a member of a balanced grid stands, in cells from the first one.</summary>
    private float BalancedPlaceOf(int member, int perLine, bool isVertical)
    {
        var lines = (Members.Count + perLine - 1) / perLine;
        var line = 0;
        while (member >= FirstOf(line + 1))
            line++;
        var first = FirstOf(line);
        return isVertical ? line : member - first + (Math.Min(perLine, Members.Count) - FirstOf(line + 1) + first) / 2f;

        int FirstOf(int line) => (int)MathF.Round((float)line * Members.Count / lines);
    }

    /// <summary>Counts the cells beside or below each other.</summary>
    private int Count(bool isVertical)
    {
        var perLine = CellsInLine;
        return isVertical == GrowsRight ? perLine : (Members.Count + perLine - 1) / perLine;
    }
}
