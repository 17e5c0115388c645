namespace Quellmoor.Game;

/// <summary>Says how likely each reward is: a heading for each grade, below it rows of rewards.</summary>
public abstract class UiRatioPopupWindow : UiPopupWindow, IModalWindow
{
    protected enum SLOT_TYPE
    {
        HEADER, GRID, MAX,
    }

    protected enum GRID_SLOT_TYPE
    {
        RATE, MAX,
    }

    /// <summary>A reward that comes so often in a million times.</summary>
    protected readonly record struct GachaRateData(Reward Reward, int Ratio);

    /// <summary>A line of the list: a heading has the chance of its grade, a row the place of its first reward.</summary>
    protected readonly record struct ScrollData(SLOT_TYPE Type, int StartIndex, int Ratio, int Grade)
    {
        public ScrollData(SLOT_TYPE type, int index, int grade)
            : this(type, type == SLOT_TYPE.HEADER ? 0 : index, type == SLOT_TYPE.HEADER ? index : 0, grade) { }
    }

    private const float HeaderInterval = 15;

    protected UiReuseScrollView _reuseScrollView;
    protected RichText? _textTitle;
    protected SceneObject? _objectNextButton;
    protected SceneObject? _objectPrevButton;
    protected SpawnPool _spawnPool;
    protected readonly List<GachaRateData> _gachaRateDataList = [];

    /// <summary>In step with the items of the list.</summary>
    protected readonly List<ScrollData> _scrollDataList = [];

    /// <summary>How many rewards a row holds depends on its width, so that must be known.</summary>
    public override void Open()
    {
        base.Open();
        Owner.Ui.RebuildLayoutImmediate();
        Refresh();
    }

    public virtual void Refresh() => _reuseScrollView.Refresh(false);

    public virtual void OnClickNextButton() => Refresh();

    public virtual void OnClickPrevButton() => Refresh();

    protected override void OnCreated()
    {
        base.OnCreated();
        _reuseScrollView.onInitializeItem = OnInitializeSlot;
        _reuseScrollView.onChangedContainerRect = Refresh;
    }

    protected virtual void OnInitializeSlot(UiBaseReuseSlot slot, int viewIndex, int dataIndex) { }

    protected void AddHeaderData(int ratio, int grade)
    {
        if (!_reuseScrollView.TryGetSlotSize((int)SLOT_TYPE.HEADER, out var size))
            return;
        _scrollDataList.Add(new ScrollData(SLOT_TYPE.HEADER, ratio, grade));
        _reuseScrollView.Add(new ScrollItemInfo((int)SLOT_TYPE.HEADER, size, HeaderInterval));
    }

    protected void AddRateData(int index, int grade)
    {
        if (!TryGetSlotSize(out var info))
            return;
        _scrollDataList.Add(new ScrollData(SLOT_TYPE.GRID, index, grade));
        _reuseScrollView.Add(info);
    }

    protected bool TryGetSlotSize(out ScrollItemInfo info)
    {
        var isKnown = _reuseScrollView.TryCalculateSlotSize((int)SLOT_TYPE.GRID, default(ScrollItemInfo), out var size);
        info = new ScrollItemInfo((int)SLOT_TYPE.GRID, size, _reuseScrollView.Interval);
        return isKnown;
    }

    /// <summary>The best first.</summary>
    protected static int SortReward(GachaRateData lValue, GachaRateData rValue)
    {
        var grades = rValue.Reward.ToGrade().CompareTo(lValue.Reward.ToGrade());
        return grades != 0 ? grades : lValue.Reward.Index.CompareTo(rValue.Reward.Index);
    }

    protected UiGachaRateSlot? CreateGachaRateSlot() => _spawnPool.Spawn(nameof(UiGachaRateSlot))?.Get<UiGachaRateSlot>();
}
