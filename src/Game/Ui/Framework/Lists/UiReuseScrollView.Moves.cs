/*
 * Moves the container of the list and decides when a move calls for new slots. Jumps set its place
 * and go straight to RefreshOnMove, a timed move runs as a tween, and OnScroll leads to the same
 * check. Drag events are passed on to the scroll view, and the end of a drag looks at how far the
 * container was pulled past either end. The offset grows with Y in a vertical list and with -X in
 * a horizontal one.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Where the list stands: jumps, the way to an item, and what the finger does.</summary>
public partial class UiReuseScrollView
{
    private const float PullDistance = 20;

    private bool _isDragging;

    public bool IsDragging => _isDragging;

    public void SetScrollPosition(float scrollPosition)
    {
        if (!_isInitialized)
            return;
        var end = Math.Max(0, ContentLength - PanelLength);
        var place = Math.Clamp(scrollPosition, 0, end);
        var present = Container.AnchoredPosition;
        Container.AnchoredPosition = IsVertical ? present with { Y = place } : present with { X = -place };
        RefreshOnMove();
    }

    /// <summary>Jumps so that the middle of an item stands so many panel lengths below the start of the view.</summary>
    public void SetDataIndexPosition(int index, float weight)
    {
        if (!StopAt(index))
            return;
        var item = _dataList[index];
        // An item at 1000 of size 100, in a panel of 400 with weight 0.5, gives 1050 - 200 = 850.
        // SetScrollPosition then clamps this to the scrollable range.
        var target = item.Offset + item.Size * 0.5f - PanelLength * weight;
        SetScrollPosition(Math.Max(0, Math.Min(target, ContentLength - PanelLength * 0.5f)));
    }

    /// <summary>Moves until a point of an item stands in the middle of the panel.</summary>
    public void MoveTo(int index, float moveTime, float weight)
    {
        if (!StopAt(index))
            return;
        var item = _dataList[index];
        var half = PanelLength * 0.5f;
        var point = item.Offset + Math.Abs(item.Size * weight);
        // Keeps the point half a panel away from both ends of the content: a panel of 400 and
        // content of 2000 allow 200 to 1800.
        var end = Math.Max(half, Math.Min(point, ContentLength - half));
        Tweens.Kill(Container);
        if (IsVertical)
            Container.MoveY(end, moveTime);
        else
            Container.MoveX(-end, moveTime);
    }

    public virtual void OnBeginDrag(PointerEvent pointer)
    {
        _isDragging = true;
        Tweens.Kill(Container);
        if (_scrollView.Owner != Owner)
            _scrollView.OnBeginDrag(pointer);
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (_scrollView.Owner != Owner)
            _scrollView.OnDrag(pointer);
    }

    public virtual void OnEndDrag(PointerEvent pointer)
    {
        if (_scrollView.Owner != Owner)
            _scrollView.OnEndDrag(pointer);
        var direction = GetPullDirection();
        if (direction != DICRECTION.NONE)
            onPull?.Invoke(direction == DICRECTION.UP);
        // Cleared last, so a handler of onPull still finds IsDragging true.
        _isDragging = false;
    }

    public virtual void OnScroll(Vector2 position)
    {
        RefreshOnMove();
        onRefresh?.Invoke(IsScrollEnd);
    }

    /// <summary>Refreshes only when the view has moved by a border since the last time.</summary>
    private void RefreshOnMove()
    {
        var (position, panel) = (Container.AnchoredPosition, Pannel.Size);
        var center = IsVertical
            ? new Vector2(position.X, -panel.Y * 0.5f - position.Y)
            : new Vector2(panel.X * 0.5f - position.X, position.Y);
        var way = IsVertical ? center.Y - _cachedViewCenterPosition.Y : center.X - _cachedViewCenterPosition.X;
        // The cached centre changes only together with a refresh, so small moves add up: with a
        // border of 80, a first move of 50 does nothing and a second one the same way refreshes.
        if (Math.Abs(way) < _borderInterval)
            return;
        _cachedViewCenterPosition = center;
        Refresh(false);
    }

    private DICRECTION GetPullDirection()
    {
        if (_totalSize == 0)
            return DICRECTION.NONE;
        var position = Container.AnchoredPosition;
        if (IsVertical)
        {
            // Negative when the content is shorter than the panel. Content of 100 in a panel of
            // 400 gives -300, and a list at rest would count as pulled down, since 0 >= -280; the
            // test for position.Y > 0 prevents that.
            var beyond = Container.Height - Pannel.Height;
            return position.Y <= -PullDistance ? DICRECTION.UP
                : position.Y > 0 && position.Y >= beyond + PullDistance ? DICRECTION.DOWN : DICRECTION.NONE;
        }
        var hidden = Container.Width - Pannel.Width;
        return position.X > PullDistance ? DICRECTION.UP
            : position.X < 0 && position.X <= -(hidden + PullDistance) ? DICRECTION.DOWN : DICRECTION.NONE;
    }

    /// <summary>Ends the coasting; false when there is nowhere to go.</summary>
    private bool StopAt(int index)
    {
        if (index < 0 || index >= _dataList.Count)
            return false;
        // Coasting ends for any valid index, even when the list is too short to move.
        _scrollView.Velocity = Vector2.Zero;
        return _totalSize >= PanelLength;
    }
}
