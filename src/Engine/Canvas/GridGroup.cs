using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Puts its children into cells of one size, row by row.</summary>
public class GridGroup : LayoutGroup
{
    private Vector2 cellSize = new(100);
    private Vector2 spacing;
    private int columns;

    /// <summary>A width of 0 shares the box among the columns.</summary>
    public Vector2 CellSize { get => cellSize; set => Change(ref cellSize, value); }

    public Vector2 Spacing { get => spacing; set => Change(ref spacing, value); }

    /// <summary>0 takes as many as fit.</summary>
    public int Columns { get => columns; set => Change(ref columns, value); }

    /// <summary>As it is for the present width.</summary>
    public int ColumnCount => columns > 0
        ? columns
        : Math.Max(1, (int)((Owner.Ui.Width - Padding.Horizontal + spacing.X + 0.001f) / (cellSize.X + spacing.X)));

    private float CellWidth => cellSize.X > 0
        ? cellSize.X
        : (Owner.Ui.Width - Padding.Horizontal - spacing.X * (ColumnCount - 1)) / ColumnCount;

    protected override void Measure(bool isVertical)
    {
        var count = isVertical ? (Members.Count + ColumnCount - 1) / ColumnCount : Math.Max(1, columns);
        var (cell, gap, padding) = isVertical
            ? (cellSize.Y, spacing.Y, Padding.Vertical)
            : (cellSize.X, spacing.X, Padding.Horizontal);
        var size = padding + Math.Max(0, count * (cell + gap) - gap);
        Answer(isVertical, size, size);
    }

    protected override void Arrange(bool isVertical)
    {
        var perRow = ColumnCount;
        var used = Math.Min(perRow, Members.Count);
        var spare = Owner.Ui.Width - Padding.Horizontal - (used * (CellWidth + spacing.X) - spacing.X);
        var left = Padding.Left + Math.Max(0, spare) * ChildAlignment.X;
        for (var i = 0; i < Members.Count; i++)
        {
            if (isVertical)
                Place(Members[i], true, Padding.Top + i / perRow * (cellSize.Y + spacing.Y), cellSize.Y);
            else
                Place(Members[i], false, left + i % perRow * (CellWidth + spacing.X), CellWidth);
        }
    }
}
