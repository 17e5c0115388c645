using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Fills a grid with cards of heroes. The cards keep their layout and are scaled as a whole.</summary>
public sealed partial class UiAutoHeroSlotSize : UiAutoGridSize
{
    public enum BASIS_SIDE
    {
        WIDTH,
        HEIGHT,
    }

    private const int FewestColumns = 5;
    private const int FewestRows = 1;

    private BASIS_SIDE _basisSide;
    private float _ratio = 1;

    // As the template has them: what is worked out never adds up.
    private Edges _rectPadding;
    private int _spacingX;
    private int _spacingY;

    /// <summary>The scale of a card.</summary>
    public float Ratio => _ratio;

    public override void Calibrate()
    {
        if (_basisSide == BASIS_SIDE.HEIGHT)
        {
            var height = (int)_rectGrid.Height - (int)_rectPadding.Vertical;
            _itemCount = (int)Math.Max((float)height / _defaultItemHeight, FewestRows);
            _itemHeight = (height - _spacingY * (_itemCount - 1)) / (float)_itemCount;
            _ratio = _itemHeight / _defaultItemHeight;
            _itemWidth = _ratio * _defaultItemWidth;
            _gridLayout.Rows = _itemCount;
        }
        else
        {
            var width = (int)_rectGrid.Width - (int)_rectPadding.Horizontal;
            _itemCount = (int)Math.Max((float)width / _defaultItemWidth, FewestColumns);
            _itemWidth = (width - _spacingX * (_itemCount - 1)) / (float)_itemCount;
            _ratio = _itemWidth / _defaultItemWidth;
            _itemHeight = _ratio * _defaultItemHeight;
            _gridLayout.Columns = _itemCount;
        }
        // A scaled card leaves a margin in its cell, which padding and spacing take back.
        var margin = (int)(_defaultItemHeight - _itemHeight) / 2;
        _gridLayout.Padding = _gridLayout.Padding with { Top = _rectPadding.Top - margin, Bottom = _rectPadding.Bottom - margin };
        _gridLayout.Spacing = new Vector2(_itemWidth - _defaultItemWidth + _spacingX, _spacingY - (_defaultItemHeight - _itemHeight));
    }

    public void SetSlotSize(Component slot) => slot.Owner.Transform.LocalScale = new Vector3(_ratio, _ratio, 1);

    protected override void OnCreated()
    {
        _rectPadding = _gridLayout.Padding;
        (_spacingX, _spacingY) = ((int)_gridLayout.Spacing.X, (int)_gridLayout.Spacing.Y);
    }

    protected override void OnSizeChanged()
    {
        Calibrate();
        foreach (var slot in _gridLayout.Owner.Children)
            slot.Transform.LocalScale = new Vector3(_ratio, _ratio, 1);
    }
}
