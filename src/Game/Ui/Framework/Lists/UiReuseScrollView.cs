using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Shows lists of any length with only as many slots as are seen. The window fills a slot when the list asks for it.</summary>
public class UiReuseScrollView : Component, IBeginDrag, IEndDrag, IDrag
{
    private const float _recyclingThreshold = 0.2f;
    private const float PullDistance = 20;

    public delegate void OnInitializeItem(UiBaseReuseSlot slot, int scrollIndex, int realIndex);

    public delegate void OnRefresh(bool isScrollEnd);

    public delegate void OnPull(bool isUp);

    public delegate void OnChangedContainerRect();

    public OnInitializeItem? onInitializeItem;
    public OnRefresh? onRefresh;
    public OnPull? onPull;
    public OnChangedContainerRect? onChangedContainerRect;

    private UiBaseReuseSlot[] _origins;
    private ScrollView _scrollView;

    /// <summary>For a list that is no taller than what it holds.</summary>
    private LayoutElement? _fitted;

    private Vector2 _containerOffset;
    private Edges _padding;
    private float _interval;
    private readonly List<UiBaseReuseSlot> _activeSlotInstances = [];
    private readonly List<UiBaseReuseSlot> _deactiveSlotInstance = [];
    private Queue<UiBaseReuseSlot>[] _recyclingSlotQueues = [];
    private List<InfinityItemData> _dataList = [];
    private float _totalSize;
    private float _borderInterval;
    private Vector2 _cachedViewCenterPosition;
    private bool _isDragging;
    private bool _isDirtyDimensionChanged;
    private bool _isInitialized;

    public int DataCount => _dataList.Count;

    public List<InfinityItemData> ScrollDatas { get => _dataList; set => _dataList = value; }

    public List<UiBaseReuseSlot> ActiveSlots => _activeSlotInstances;

    public UiBaseReuseSlot[] OriginScrollItems => _origins;

    public Edges Padding => _padding;

    public UiTransform Container => _scrollView.Content!;

    public UiTransform Pannel => _scrollView.Owner.Ui;

    public float TotalSize => _totalSize;

    public float Interval => _interval;

    public bool IsDragging => _isDragging;

    public bool IsVertical => _scrollView.Vertical;

    /// <summary>Whether there is more than the panel shows.</summary>
    public bool IsAbleScroll => _totalSize >= PanelLength;

    public bool IsScrollEnd
    {
        get
        {
            if (_dataList.Count == 0 || _totalSize < PanelLength)
                return true;
            var end = _totalSize - (PanelLength + _borderInterval);
            return (end < 0 && IsVertical ? _totalSize - PanelLength : end) <= ScrollOffset;
        }
    }

    private float PanelLength => IsVertical ? Pannel.Height : Pannel.Width;

    /// <summary>0 at the start, growing toward the end.</summary>
    private float ScrollOffset => IsVertical ? Container.AnchoredPosition.Y : -Container.AnchoredPosition.X;

    private float LeadingPadding => IsVertical ? _padding.Top : _padding.Left;

    public void Clear()
    {
        ClearData();
        _totalSize = 0;
        foreach (var slot in _activeSlotInstances)
            AddRecycleSlotItem(slot.Type, slot);
        _activeSlotInstances.Clear();
        _deactiveSlotInstance.Clear();
        foreach (var queue in _recyclingSlotQueues)
        {
            foreach (var slot in queue)
                Hide(slot);
        }
        ResetContainerRect();
        Refresh(false);
    }

    /// <summary>Appends an item; call <see cref="Refresh"/> when all are there.</summary>
    public void Add(ScrollItemInfo info)
    {
        if (info.Type >= _origins.Length)
            return;
        var data = Append(info, _totalSize + LeadingPadding);
        UpdateSize(data.Extent);
    }

    /// <summary>So many items of one kind, shown from the first on.</summary>
    public void Fill(int count, int type = 0)
    {
        Clear();
        if (!TryGetSlotSize(type, out var size))
            return;
        for (var i = 0; i < count; i++)
            Add(new ScrollItemInfo(type, size, _interval));
        Fit();
        Refresh(isRefreshAll: true);
    }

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

    public void Remove(int index)
    {
        if (index < 0 || index >= _dataList.Count)
            return;
        var removed = _dataList[index];
        for (var i = index + 1; i < _dataList.Count; i++)
        {
            _dataList[i].Index--;
            _dataList[i].Position += IsVertical ? removed.Extent : -removed.Extent;
        }
        _dataList.RemoveAt(index);
        UpdateSize(-removed.Extent);
        InstancePoolManager.Instance.RemoveInstance(removed);
        Refresh(true);
    }

    public void UpdateLastScrollItemData(ScrollItemInfo info)
    {
        if (_dataList.Count == 0)
            return;
        var last = _dataList[^1];
        var before = last.Extent;
        (last.Size, last.Interval) = (info.Size, info.Interval);
        UpdateSize(last.Extent - before);
    }

    /// <summary>Gives slots to the items in and near the view. What is wholly seen stays as it is.</summary>
    public void Refresh(bool isRefreshAll)
    {
        Initialize();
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

    public bool TryGetSlotSize(int type, out int size)
    {
        size = 0;
        if (type < 0 || type >= _origins.Length || !_origins[type].IsAlive())
            return false;
        _origins[type].CalculateSlotSize(Container.Rect, _padding, out size);
        return true;
    }

    public bool TryCalculateSlotSize<T>(int type, T info, out int size)
    {
        size = 0;
        if (type < 0 || type >= _origins.Length)
            return false;
        var room = IsVertical ? new Edges(_padding.Left, 0, _padding.Right, 0) : new Edges(0, _padding.Top, 0, _padding.Bottom);
        _origins[type].CalculateSlotSize(info, Container.Rect.Shrink(room), out size);
        return true;
    }

    public void SetScrollPosition(float scrollPosition)
    {
        if (!_isInitialized)
            return;
        var end = Math.Max(0, _totalSize - PanelLength);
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
        var target = item.Offset + item.Size * 0.5f - PanelLength * weight;
        SetScrollPosition(Math.Max(0, Math.Min(target, _totalSize - PanelLength * 0.5f)));
    }

    /// <summary>Moves until a point of an item stands in the middle of the panel.</summary>
    public void MoveTo(int index, float moveTime, float weight)
    {
        if (!StopAt(index))
            return;
        var item = _dataList[index];
        var half = PanelLength * 0.5f;
        var point = item.Offset + Math.Abs(item.Size * weight);
        var end = point > _totalSize - half ? _totalSize - half : Math.Max(half, point);
        Tweens.Kill(Container);
        if (IsVertical)
            Container.MoveY(end, moveTime);
        else
            Container.MoveX(-end, moveTime);
    }

    public void MoveEnd(float moveTime) => MoveTo(_dataList.Count - 1, moveTime, 1);

    public UiBaseReuseSlot? GetViewFirstItem() => _activeSlotInstances.MinBy(slot => slot.ViewIndex);

    public UiBaseReuseSlot? GetLastItemInActiveView() => _activeSlotInstances.MinBy(slot => slot.Owner.Transform.LocalPosition.Y);

    public List<T> GetActiveSlotByType<T>(int type) where T : UiBaseReuseSlot =>
        [.. _activeSlotInstances.OfType<T>().Where(slot => slot.Type == type)];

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
        _isDragging = false;
    }

    public virtual void OnScroll(Vector2 position)
    {
        RefreshOnMove();
        onRefresh?.Invoke(IsScrollEnd);
    }

    protected override void OnCreated() => Initialize();

    protected override void OnSizeChanged() => _isDirtyDimensionChanged = _isInitialized;

    protected override void OnFrame()
    {
        if (!_isDirtyDimensionChanged)
            return;
        _isDirtyDimensionChanged = false;
        if (onChangedContainerRect is not null)
            onChangedContainerRect();
        else
            FitToPanel();
    }

    protected override void OnDestroyed() => ClearData();

    private void Initialize()
    {
        if (_isInitialized)
            return;
        _isInitialized = true;
        _recyclingSlotQueues = new Queue<UiBaseReuseSlot>[_origins.Length];
        for (var type = 0; type < _origins.Length; type++)
        {
            _recyclingSlotQueues[type] = [];
            _origins[type].Owner.SetActive(false);
            _origins[type].SetScrollView(this);
            _origins[type].IsActive = false;
        }
        _scrollView.Content ??= SceneObject.ForCanvas("container", _scrollView.Owner).Ui;
        _scrollView.Change.Clear();
        _scrollView.Change.Add(OnScroll);
        ResetContainerRect();
    }

    /// <summary>A panel that has grown has room for more slots.</summary>
    private void FitToPanel()
    {
        RefreshAllActiveSlot();
        Refresh(isRefreshAll: false);
    }

    private void ResetContainerRect()
    {
        if (!_isInitialized)
            return;
        Tweens.Kill(Container);
        Container.SetAnchors(new Vector2(0, IsVertical ? 1 : 0), new Vector2(IsVertical ? 1 : 0, 1));
        Container.Pivot = IsVertical ? new Vector2(0.5f, 1) : new Vector2(0, 0.5f);
        Container.SetOffsets(Vector2.Zero, Vector2.Zero);
        Container.LocalPosition = IsVertical ? new Vector3(0, Pannel.Height / 2, 0) : new Vector3(-Pannel.Width / 2, 0, 0);
        Container.LocalRotation = Vector3.Zero;
        Container.SizeOffset = (IsVertical ? new Vector2(0, _padding.Vertical) : new Vector2(_padding.Horizontal, 0)) - _containerOffset;
        _cachedViewCenterPosition = new Vector2(Container.LocalPosition.X, Container.LocalPosition.Y);
    }

    private InfinityItemData Append(ScrollItemInfo info, float offset)
    {
        var data = InstancePoolManager.Instance.AddInstance<InfinityItemData>();
        (data.Type, data.Size, data.Interval, data.Index) = (info.Type, info.Size, info.Interval, _dataList.Count);
        data.Position = IsVertical ? -offset : offset;
        _dataList.Add(data);
        return data;
    }

    private void ClearData()
    {
        foreach (var data in _dataList)
            InstancePoolManager.Instance.RemoveInstance(data);
        _dataList.Clear();
    }

    private void UpdateSize(float value)
    {
        _totalSize += value;
        var size = Container.SizeOffset + (IsVertical ? new Vector2(0, value) : new Vector2(value, 0));
        Container.SizeOffset = new Vector2((int)size.X, (int)size.Y);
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

    /// <summary>At once: how many slots are needed depends on it.</summary>
    private void Fit()
    {
        if (_fitted is null)
            return;
        _fitted.PreferredHeight = Container.Height;
        Owner.GetAbove<UiBaseWindow>()?.Owner.Ui.RebuildLayoutImmediate();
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

    /// <summary>Refreshes only when the view has moved by a border since the last time.</summary>
    private void RefreshOnMove()
    {
        var (position, panel) = (Container.AnchoredPosition, Pannel.Size);
        var center = IsVertical
            ? new Vector2(position.X, -panel.Y * 0.5f - position.Y)
            : new Vector2(panel.X * 0.5f - position.X, position.Y);
        var way = IsVertical ? center.Y - _cachedViewCenterPosition.Y : center.X - _cachedViewCenterPosition.X;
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
        _scrollView.Velocity = Vector2.Zero;
        return _totalSize >= PanelLength;
    }
}
