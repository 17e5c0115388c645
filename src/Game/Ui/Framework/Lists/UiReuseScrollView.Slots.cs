using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Slots go from items that are no longer near the view to those that come.</summary>
public partial class UiReuseScrollView
{
    private const float _recyclingThreshold = 0.2f;   // of the panel

    private readonly List<UiBaseReuseSlot> _activeSlotInstances = [];
    private readonly List<UiBaseReuseSlot> _deactiveSlotInstance = [];
    private Queue<UiBaseReuseSlot>[] _recyclingSlotQueues = [];
    private float _borderInterval;
    private bool _isArranged;

    public List<UiBaseReuseSlot> ActiveSlots => _activeSlotInstances;

    /// <summary>Gives slots to the items in and near the view. What is wholly seen stays as it is.</summary>
    public void Refresh(bool isRefreshAll)
    {
        Initialize();
        ArrangeWindow();
        SetRecyclingBounds();
        Recycle(isRefreshAll);
        if (_dataList.Count > 0)
            PlaceSlots();
        foreach (var slot in _deactiveSlotInstance)
            Hide(slot);
        if (_dataList.Count > 0)
            onRefresh?.Invoke(IsScrollEnd);
    }

    /// <summary>Fills all slots anew, after a change that keeps the items.</summary>
    public void RefreshAllActiveSlot()
    {
        foreach (var slot in _activeSlotInstances.ToArray())
        {
            if (slot.DataIndex >= _dataList.Count)
                continue;
            PlaceSlot(slot, IsVertical ? slot.Owner.Ui.Height : slot.Owner.Ui.Width);
            onInitializeItem?.Invoke(slot, slot.ViewIndex, slot.DataIndex);
        }
    }

    /// <summary>A window that opens for the first time has no sizes before it is drawn: its slots would be seen squeezed for a moment.</summary>
    private void ArrangeWindow()
    {
        if (_isArranged || _dataList.Count == 0 || !Owner.ActiveInHierarchy)
            return;
        _isArranged = true;
        Owner.GetAbove<UiPopupWindow>()?.Owner.Ui.RebuildLayoutImmediate();
    }

    /// <summary>A share of the panel, measured in the world.</summary>
    private void SetRecyclingBounds()
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        Pannel.WorldCorners(corners);
        var size = corners[2] - corners[0];
        _borderInterval = _recyclingThreshold * (IsVertical ? size.Y : size.X);
    }

    /// <summary>From the first on: when all are filled anew, a button that is just pressed stays with its item.</summary>
    private void Recycle(bool all)
    {
        _deactiveSlotInstance.Clear();
        foreach (var slot in _activeSlotInstances)
        {
            if (!all && IsWhollySeen(slot))
                continue;
            AddRecycleSlotItem(slot.Type, slot);
            _deactiveSlotInstance.Add(slot);
        }
        _activeSlotInstances.RemoveAll(_deactiveSlotInstance.Contains);
    }

    private bool IsWhollySeen(UiBaseReuseSlot slot)
    {
        var offset = Math.Abs(slot.Position);
        return offset >= ScrollOffset && offset + slot.Size <= ScrollOffset + PanelLength;
    }

    private void AddRecycleSlotItem(int type, UiBaseReuseSlot slot)
    {
        if (type >= _recyclingSlotQueues.Length)
            Log.Error("Type OverFlow");
        else
            _recyclingSlotQueues[type].Enqueue(slot);
    }

    private void PlaceSlots()
    {
        var target = Math.Max(ScrollOffset, 0) - _borderInterval;
        var first = _dataList[BinarySearchByTargetPos(target)];
        var covered = -2 * _borderInterval;
        var limit = PanelLength + Math.Max(0, target - first.Offset);
        for (var scrollIndex = 0; covered < limit; scrollIndex++)
        {
            var realIndex = first.Index + scrollIndex;
            if (realIndex >= _dataList.Count)
                break;
            if (GiveSlot(_dataList[realIndex], scrollIndex))
                covered += _dataList[realIndex].Extent;
        }
    }

    private bool GiveSlot(InfinityItemData item, int scrollIndex)
    {
        var slot = _activeSlotInstances.Find(active => (int)active.Position == (int)item.Position);
        if (slot is not null)
        {
            (slot.DataIndex, slot.ViewIndex) = (item.Index, scrollIndex);
            return true;
        }
        slot = CreateScrollSlot(item.Type);
        if (slot is null)
        {
            Log.Error($"{item.Type} Type Slot Is Null.");
            return false;
        }
        (slot.DataIndex, slot.ViewIndex, slot.Position) = (item.Index, scrollIndex, item.Position);
        PlaceSlot(slot, item.Size);
        onInitializeItem?.Invoke(slot, scrollIndex, item.Index);
        return true;
    }

    /// <summary>Where nothing scrolls, no room is kept for the bar.</summary>
    private void PlaceSlot(UiBaseReuseSlot slot, float length)
    {
        var place = slot.Owner.Ui;
        var beside = Container.Height > PanelLength ? _padding.Horizontal : 2 * _padding.Left;
        place.SetAnchors(new Vector2(0, 1), new Vector2(0, 1));
        place.Pivot = new Vector2(0, 1);
        place.SetSize(IsVertical
            ? new Vector2(Container.Width - beside, length)
            : new Vector2(length, Container.Height - _padding.Vertical));
        place.LocalRotation = Vector3.Zero;
        place.LocalScale = Vector3.One;
        place.AnchoredPosition = IsVertical ? new Vector2(_padding.Left, slot.Position) : new Vector2(slot.Position, -_padding.Top);
    }

    /// <summary>The item that holds the offset, else the nearest before or after it.</summary>
    private int BinarySearchByTargetPos(float target)
    {
        var (low, high) = (0, _dataList.Count - 1);
        while (true)
        {
            var middle = (low + high) / 2;
            var item = _dataList[middle];
            if (item.Offset < target && target < item.Offset + item.Size)
                return middle;
            if (item.Offset > target)
            {
                if (low >= middle)
                    return middle;
                high = middle - 1;
            }
            else
            {
                if (middle >= high)
                    return middle;
                low = middle + 1;
            }
        }
    }

    private UiBaseReuseSlot? CreateScrollSlot(int type)
    {
        if (type >= _origins.Length)
            return null;
        if (_recyclingSlotQueues[type].TryDequeue(out var slot))
        {
            _deactiveSlotInstance.Remove(slot);
        }
        else
        {
            slot = _origins[type].Owner.Copy(Container.Owner)?.Get<UiBaseReuseSlot>();
            if (slot is null)
                return null;
            slot.SetScrollView(this);
            slot.SetType(type);
            // The list says how wide a slot is, not what stands in it.
            if (slot.Owner.Get<SizeFitter>() is { } fitter)
                slot.Owner.Remove(fitter);
        }
        slot.Owner.SetParent(Container.Owner);
        slot.Owner.SetActive(true);
        slot.IsActive = true;
        _activeSlotInstances.Add(slot);
        return slot;
    }

    private static void Hide(UiBaseReuseSlot slot)
    {
        if (!slot.IsActive)
            return;
        slot.Owner.SetActive(false);
        slot.IsActive = false;
    }
}
