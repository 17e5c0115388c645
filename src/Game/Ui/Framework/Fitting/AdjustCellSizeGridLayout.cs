using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Makes the given number of columns or rows fill a grid: its cells grow, or the gaps between them.</summary>
public sealed partial class AdjustCellSizeGridLayout : Component
{
    public enum AxisMode
    {
        X,
        Y,
    }

    public enum RatioMode
    {
        FREE,
        FIXED,
    }

    public enum ExpandMode
    {
        CELL,
        SPACE,
    }

    private const float LargestGap = 0.5f;   // of a cell

    private AxisMode axisType;
    private RatioMode ratioMode;
    private float cellRatio = 1;
    private ExpandMode expandType;
    private GridGroup? _cachedGridGroup;

    private bool IsVertical => axisType == AxisMode.Y;

    public void UpdateCellSize()
    {
        if (FindGrid() is not var (grid, count, room))
            return;
        var gap = IsVertical ? grid.Spacing.Y : grid.Spacing.X;
        grid.CellSize = Combine((room - gap * (count - 1)) / count, grid.CellSize);
    }

    /// <summary>The ends count as gaps too.</summary>
    public void UpdateCellSpace()
    {
        if (FindGrid() is not var (grid, count, room))
            return;
        var cell = IsVertical ? grid.CellSize.Y : grid.CellSize.X;
        var gap = Math.Max(0, Math.Min((room - cell * count) / (count + 1), cell * LargestGap));
        grid.Spacing = Combine(gap, grid.Spacing);
    }

    protected override void OnStarted() => Adjust();

    protected override void OnSizeChanged() => Adjust();

    private void Adjust()
    {
        if (expandType == ExpandMode.CELL)
            UpdateCellSize();
        else
            UpdateCellSpace();
    }

    /// <summary>The grid with its number of cells along the axis and the room for them; none while it has no such number.</summary>
    private (GridGroup Grid, int Count, float Room)? FindGrid()
    {
        _cachedGridGroup ??= Owner.Get<GridGroup>();
        if (_cachedGridGroup is not { } grid || Math.Max(grid.Columns, grid.Rows) is not (> 0 and var count))
            return null;
        return (grid, count, IsVertical ? Owner.Ui.Height - grid.Padding.Vertical : Owner.Ui.Width - grid.Padding.Horizontal);
    }

    private Vector2 Combine(float along, Vector2 present)
    {
        var across = ratioMode == RatioMode.FIXED ? along * cellRatio : IsVertical ? present.X : present.Y;
        return IsVertical ? new Vector2(across, along) : new Vector2(along, across);
    }
}
