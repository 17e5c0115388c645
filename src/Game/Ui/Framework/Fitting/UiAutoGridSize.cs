using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Puts as many columns into a grid as fit in their usual width, and widens them to fill the row.</summary>
public class UiAutoGridSize : Component
{
    protected GridGroup _gridLayout;
    protected UiTransform _rectGrid;
    protected int _defaultItemWidth = 380;
    protected int _defaultItemHeight = 490;
    protected int _itemCount;
    protected float _itemWidth;
    protected float _itemHeight;
    private int _currentWidth;

    /// <summary>Columns, or rows where the height is filled.</summary>
    public int ItemCount => _itemCount;

    public virtual void Calibrate()
    {
        var width = (int)_rectGrid.Width;
        if (width == _currentWidth)
            return;
        _currentWidth = width;
        var inner = width - (int)_gridLayout.Padding.Left - (int)_gridLayout.Padding.Right;
        _itemCount = inner / _defaultItemWidth;
        _itemWidth = (_itemCount == 0 ? 0 : inner / _itemCount) - (int)_gridLayout.Spacing.X;
        _itemHeight = (int)(_itemWidth / _defaultItemWidth * _defaultItemHeight);
        _gridLayout.CellSize = new Vector2(_itemWidth, _itemHeight);
    }

    protected override void OnEnabled() => Calibrate();

    /// <summary>The first layout gives the grid its width; later the player may pull at the window.</summary>
    protected override void OnSizeChanged() => Calibrate();
}
