/*
 * Adds jumps, slot lookups and whole-list or last-entry updates to a scroll view that works on a
 * data list and a set of active slots. The moves turn a step or the end of the list into a data
 * index for MoveTo, the lookups search just the active slots, and both updates pass UpdateSize the
 * length they add.
 */
namespace Quellmoor.Game;

public partial class UiReuseScrollView
{
    private const int StepsAway = 3;
    private const float StepSeconds = 0.5f;

    /// <summary>In a list that begins with its highest step: from one step to another.</summary>
    /// <param name="from">0 begins a few steps away.</param>
    public void MoveToStep(int step, int from = 0)
    {
        // Step 10 is approached from 7; step 3 is not above StepsAway, so it is approached from 6.
        if (from == 0)
            from = step > StepsAway ? step - StepsAway : step + StepsAway;
        SetDataIndexPosition(DataCount - from, 0.5f);
        // Steps fall as the index grows: with 20 entries, step 5 lies at index 15.
        MoveTo(DataCount - step, StepSeconds, 0.5f);
    }

    public void MoveEnd(float moveTime) => MoveTo(_dataList.Count - 1, moveTime, 1);

    public UiBaseReuseSlot? GetViewFirstItem() => _activeSlotInstances.MinBy(slot => slot.ViewIndex);

    public UiBaseReuseSlot? GetLastItemInActiveView() => _activeSlotInstances.MinBy(slot => slot.Owner.Transform.LocalPosition.Y);

    public List<T> GetActiveSlotByType<T>(int type) where T : UiBaseReuseSlot =>
        [.. _activeSlotInstances.OfType<T>().Where(slot => slot.Type == type)];

    /// <summary>Whether there is more than the panel shows.</summary>
    public bool IsAbleScroll => _totalSize >= PanelLength;

    public void RefreshAll(List<ScrollItemInfo> items, bool bMoveEnd)
    {
        Clear();
        var length = 0f;
        foreach (var info in items)
            length += Append(info, length + _interval).Extent;
        UpdateSize(length);
        Refresh(true);
        if (bMoveEnd)
            MoveEnd(1);
    }

    public void UpdateLastScrollItemData(ScrollItemInfo info)
    {
        if (_dataList.Count == 0)
            return;
        var last = _dataList[^1];
        // Read before Size and Interval change, because only the difference goes to UpdateSize.
        var before = last.Extent;
        last.Size = info.Size;
        last.Interval = info.Interval;
        UpdateSize(last.Extent - before);
    }
}
