using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A row of a list that shows several things side by side. Its window makes the cells; the row keeps them for another use.</summary>
public sealed class UiReuseGridSlot : UiBaseReuseSlot
{
    private readonly record struct SlotData(int Type, UiTransform Instance);

    private Point _perCellSize = new(100, 100);

    /// <summary>Between cells; the gap between rows belongs to the list.</summary>
    private Point _spacing;

    private UiTransform _spawnTransform;
    private Vector2 _cellSize;
    private readonly List<SlotData> _activeSlotInstances = [];
    private readonly List<SlotData> _recyclingItems = [];

    public override void CalculateSlotSize(Rect rect, Edges offset, out int size)
    {
        CalcluratePerCount(rect, offset);
        size = (int)_cellSize.Y;
    }

    /// <summary>As last worked out; 0 before that.</summary>
    public override void CalculateSlotSize<T>(T info, Rect rect, out int size) => size = (int)_cellSize.Y;

    /// <summary>One cell more than fits: all become a little narrower and keep their shape.</summary>
    public void CalcluratePerCount(Rect rect, Edges padding)
    {
        var room = (int)rect.Width - (int)padding.Left - (int)padding.Right;
        _perCount = room / _perCellSize.X + 1;
        var width = room / _perCount - _spacing.X;
        _cellSize = new Vector2(width, (int)((float)width / _perCellSize.X * _perCellSize.Y));
    }

    public void ClearSlot()
    {
        foreach (var cell in _activeSlotInstances)
            cell.Instance.Owner.SetActive(false);
        _recyclingItems.AddRange(_activeSlotInstances);
        _activeSlotInstances.Clear();
    }

    /// <summary>One that this row had before; none when the window must make it and hand it to <see cref="AddSlot"/>.</summary>
    public UiTransform? GetSlot(int type)
    {
        var place = _recyclingItems.FindIndex(cell => cell.Type == type);
        if (place < 0)
            return null;
        var found = _recyclingItems[place];
        _recyclingItems.RemoveAt(place);
        _activeSlotInstances.Add(found);
        return found.Instance;
    }

    public void AddSlot(int type, UiTransform slot)
    {
        slot.Owner.SetParent(_spawnTransform.Owner);
        _activeSlotInstances.Add(new SlotData(type, slot));
    }

    public void CalculateLayout()
    {
        for (var i = 0; i < _activeSlotInstances.Count; i++)
        {
            var cell = _activeSlotInstances[i].Instance;
            cell.SetAnchors(new Vector2(0, 1), new Vector2(0, 1));
            cell.Pivot = new Vector2(0, 0.5f);
            cell.SetSize(_cellSize);
            cell.LocalPosition = new Vector3(i * (_cellSize.X + _spacing.X), 0, 0);
            cell.Owner.SetActive(true);
        }
    }

    protected override void OnCreated()
    {
        _spawnTransform.SetAnchors(Vector2.Zero, new Vector2(0, 1));
        _spawnTransform.Pivot = new Vector2(0, 0.5f);
    }
}
