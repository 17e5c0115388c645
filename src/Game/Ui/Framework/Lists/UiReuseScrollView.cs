/*
 * Keeps the data of a list, one pooled record per item with its offset, and the length of the
 * container that scrolls. Add appends a record and lengthens the container; Refresh then lends
 * slots to the records near the view, copied from one origin per type or taken from that type's
 * queue. Initialize must run before the container is used, and both OnCreated and Refresh see to
 * it. The total size, the records and the container's length have to change together, which is why
 * Clear resets all three.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Shows lists of any length with only as many slots as are seen. The window fills a slot when the list asks for it.</summary>
public partial class UiReuseScrollView : Component, IBeginDrag, IEndDrag, IDrag
{
    /// <summary>
    /// The scrollIndex counts from the first item that was given a slot in this pass, realIndex
    /// from the start of the data.
    /// </summary>
    public delegate void OnInitializeItem(UiBaseReuseSlot slot, int scrollIndex, int realIndex);

    public delegate void OnRefresh(bool isScrollEnd);

    public delegate void OnPull(bool isUp);

    public delegate void OnChangedContainerRect();

    /// <summary>
    /// Called when a slot is given to an item and when RefreshAllActiveSlot fills it again, but not
    /// for a slot that simply stays with its item.
    /// </summary>
    public OnInitializeItem? onInitializeItem;
    public OnRefresh? onRefresh;
    public OnPull? onPull;
    public OnChangedContainerRect? onChangedContainerRect;

    /// <summary>
    /// The index in this array is the type of a slot, and also picks its recycling queue.
    /// </summary>
    private UiBaseReuseSlot[] _origins;
    protected ScrollView _scrollView;

    /// <summary>For a list that is no taller than what it holds.</summary>
    private LayoutElement? _fitted;

    private Vector2 _containerOffset;
    private Edges _padding;
    private float _interval;
    private List<InfinityItemData> _dataList = [];
    /// <summary>
    /// Sum of the extents of the items, without padding; ContentLength adds that.
    /// </summary>
    private float _totalSize;
    private Vector2 _cachedViewCenterPosition;
    private bool _isDirtyDimensionChanged;
    private bool _isInitialized;

    public int DataCount => _dataList.Count;

    /// <summary>
    /// Setting it swaps the list only; the total size and the container's length stay as they were.
    /// </summary>
    public List<InfinityItemData> ScrollDatas { get => _dataList; set => _dataList = value; }

    public UiBaseReuseSlot[] OriginScrollItems => _origins;

    public Edges Padding => _padding;

    public UiTransform Container => _scrollView.Content!;

    public UiTransform Pannel => _scrollView.Owner.Ui;

    public float TotalSize => _totalSize;

    public float Interval => _interval;

    public bool IsVertical => _scrollView.Vertical;

    public bool IsScrollEnd
    {
        get
        {
            if (_dataList.Count == 0 || _totalSize < PanelLength)
                return true;
            // The end is reported one border early: a total of 2000, a panel of 400 and a border
            // of 80 give true from an offset of 1520 on.
            var end = _totalSize - (PanelLength + _borderInterval);
            return (end < 0 && IsVertical ? _totalSize - PanelLength : end) <= ScrollOffset;
        }
    }

    /// <summary>With what is left free at both ends.</summary>
    private float ContentLength => _totalSize + (IsVertical ? _padding.Vertical : _padding.Horizontal);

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
        // Takes the container back to its padding alone, which matches the total size of 0 set
        // above. Before Initialize this does nothing; the Refresh below then initializes and
        // resets.
        ResetContainerRect();
        Refresh(false);
    }

    /// <summary>Appends an item; call <see cref="Refresh"/> when all are there.</summary>
    public void Add(ScrollItemInfo info)
    {
        if (info.Type >= _origins.Length)
            return;
        // The new item starts behind all earlier extents: with two of 110 and a leading padding of
        // 20, the third stands at 240.
        var data = Append(info, _totalSize + LeadingPadding);
        UpdateSize(data.Extent);
    }

    /// <summary>So many items of one kind, shown from the first on.</summary>
    public void Fill(int count, int type = 0)
    {
        // Has to come first: its Refresh also initializes the list, and the slot size is worked
        // out from the container. With an unknown type the list stays empty.
        Clear();
        if (!TryGetSlotSize(type, out var size))
            return;
        for (var i = 0; i < count; i++)
            Add(new ScrollItemInfo(type, size, _interval));
        Fit();
        Refresh(isRefreshAll: true);
    }

    public void Remove(int index)
    {
        if (index < 0 || index >= _dataList.Count)
            return;
        var removed = _dataList[index];
        for (var i = index + 1; i < _dataList.Count; i++)
        {
            // Later items close the gap. Vertical positions are negative, so the extent is added:
            // with items at 0, -110 and -220, removing the second puts the third at -110.
            _dataList[i].Index--;
            _dataList[i].Position += IsVertical ? removed.Extent : -removed.Extent;
        }
        _dataList.RemoveAt(index);
        UpdateSize(-removed.Extent);
        // Given back only after its extent has been read for the last time.
        InstancePoolManager.Instance.RemoveInstance(removed);
        // All slots are filled anew, because GiveSlot recognizes a slot by its position: the one
        // at the removed place would otherwise go on showing the old item.
        Refresh(true);
    }

    public bool TryGetSlotSize(int type, out int size)
    {
        size = 0;
        if (type < 0 || type >= _origins.Length || !_origins[type].IsAlive())
            return false;
        // A grid row works out its cell size in this call, so for such a type it must come before
        // TryCalculateSlotSize, which only returns the last result.
        _origins[type].CalculateSlotSize(Container.Rect, _padding, out size);
        return true;
    }

    public bool TryCalculateSlotSize<T>(int type, T info, out int size)
    {
        size = 0;
        if (type < 0 || type >= _origins.Length)
            return false;
        // Only the padding across the scroll direction is taken off: left and right in a vertical
        // list, top and bottom in a horizontal one.
        var room = IsVertical ? new Edges(_padding.Left, 0, _padding.Right, 0) : new Edges(0, _padding.Top, 0, _padding.Bottom);
        _origins[type].CalculateSlotSize(info, Container.Rect.Shrink(room), out size);
        return true;
    }

    protected override void OnCreated() => Initialize();

    /// <summary>
    /// Only noted here, so several changes before the next OnFrame cost one refresh. Changes before
    /// Initialize are ignored.
    /// </summary>
    protected override void OnSizeChanged() => _isDirtyDimensionChanged = _isInitialized;

    protected override void OnFrame()
    {
        if (!_isDirtyDimensionChanged)
            return;
        // Cleared before the handler runs, so that a size change it causes is handled in a later
        // frame. A handler replaces FitToPanel and has to refresh the list itself.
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
        // Set before the work, since ResetContainerRect returns at once while it is false.
        _isInitialized = true;
        _recyclingSlotQueues = new Queue<UiBaseReuseSlot>[_origins.Length];
        for (var type = 0; type < _origins.Length; type++)
        {
            _recyclingSlotQueues[type] = [];
            // The origins are hidden because they serve only as patterns to copy and to measure.
            _origins[type].Owner.SetActive(false);
            _origins[type].SetScrollView(this);
            _origins[type].IsActive = false;
        }
        _scrollView.Content ??= SceneObject.ForCanvas("container", _scrollView.Owner).Ui;
        // Drops listeners that were added earlier; OnScroll is then the only one.
        _scrollView.Change.Clear();
        _scrollView.Change.Add(OnScroll);
        ResetContainerRect();
    }

    /// <summary>A panel that has grown has room for more slots.</summary>
    private void FitToPanel()
    {
        // Comes first because Refresh leaves wholly seen slots untouched, and they would keep
        // their old breadth.
        RefreshAllActiveSlot();
        Refresh(isRefreshAll: false);
    }

    private void ResetContainerRect()
    {
        if (!_isInitialized)
            return;
        // A move still running would carry the container away from its start again.
        Tweens.Kill(Container);
        Container.SetAnchors(new Vector2(0, IsVertical ? 1 : 0), new Vector2(IsVertical ? 1 : 0, 1));
        // The pivot lies on the edge where the list starts, so added length grows toward the end.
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
        data.Type = info.Type;
        data.Size = info.Size;
        data.Interval = info.Interval;
        data.Index = _dataList.Count;
        // The Y axis points up, so items further down have smaller positions.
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
        // The container is cut to whole units at each step while the total keeps its fractions:
        // two extents of 100.5 without padding give a total of 201 and a container of 200.
        Container.SizeOffset = new Vector2((int)size.X, (int)size.Y);
    }

    /// <summary>At once: how many slots are needed depends on it.</summary>
    private void Fit()
    {
        if (_fitted is null)
            return;
        _fitted.PreferredHeight = Container.Height;
        Owner.GetAbove<UiBaseWindow>()?.Owner.Ui.RebuildLayoutImmediate();
    }
}
