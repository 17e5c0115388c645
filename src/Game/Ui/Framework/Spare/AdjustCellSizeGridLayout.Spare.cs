namespace Quellmoor.Game;

public sealed partial class AdjustCellSizeGridLayout
{
    /// <summary>Along which the cells must fill the grid.</summary>
    public AxisMode CurrentAxisType { get => axisType; set => axisType = value; }

    /// <summary>Whether the other side of a cell, or the other gap, follows.</summary>
    public RatioMode CurrentRatioMode { get => ratioMode; set => ratioMode = value; }

    /// <summary>The side that follows, as a share of the other.</summary>
    public float CurrentCellRatio { get => cellRatio; set => cellRatio = value; }

    public ExpandMode CurrentExpandType { get => expandType; set => expandType = value; }
}
