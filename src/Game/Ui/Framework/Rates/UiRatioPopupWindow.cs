/*
 * Turns a list of reward chances into headings and grid rows of a scroll view that reuses its
 * slots. UiItemRatioPopupWindow shows the order: Clear, fill _gachaRateDataList, AddRows, then the
 * base Refresh. AddRows sorts the rewards and adds a line to _scrollDataList and an item to the
 * view together; OnInitializeSlot later finds the line by its index. Rows keep only the index of
 * their first reward, so the rewards must not be reordered after AddRows.
 */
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
        /// <summary>
        /// The middle number is a chance for a heading and an index for a row: (HEADER, 5000, 3)
        /// stores Ratio 5000 and StartIndex 0, while (GRID, 8, 3) stores StartIndex 8 and Ratio 0.
        /// </summary>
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

    /// <summary>Each grade has its heading; else all stand side by side.</summary>
    protected virtual bool IsByGrade => true;

    /// <summary>Chances are counted in a million, else in ten thousand.</summary>
    protected virtual bool IsInMillion => true;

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
        // Another width can change how many rewards fit in a row, so the lines are built anew
        // through the overridden Refresh.
        _reuseScrollView.onChangedContainerRect = Refresh;
    }

    protected virtual void OnInitializeSlot(UiBaseReuseSlot slot, int viewIndex, int dataIndex)
    {
        var data = _scrollDataList[dataIndex];
        // Headings count in millionths whatever IsInMillion says, so a list in ten thousandths
        // should have no headings, as with DAILY_SHOP.
        if (slot is UiTextHeaderSlot header)
            header.SetText(StringId.WITH_PERCENT(UiUtil.ToEntityGradeName(data.Grade), UiUtil.GetPercentage(data.Ratio, UiUtil.Millionths)));
        else if (slot is UiReuseGridSlot row)
            Fill(row, data);
    }

    protected void Clear()
    {
        _gachaRateDataList.Clear();
        _scrollDataList.Clear();
        _reuseScrollView.Clear();
    }

    /// <summary>A heading for each grade, below it what it has. What never comes is not there.</summary>
    protected void AddRows()
    {
        // Comes before the sort and the row count, because the lines store indexes into what is
        // left.
        _gachaRateDataList.RemoveAll(static rate => rate.Ratio == 0 || rate.Reward.ToGrade() < 0);
        SortRewards();
        // Measured on the template row, while Fill measures the real one. Both must agree, or
        // rewards would be left out or shown twice.
        var perRow = MeasureRow(_reuseScrollView.OriginScrollItems[(int)SLOT_TYPE.GRID]);
        var grade = 0;
        var count = 0;
        for (var i = 0; i < _gachaRateDataList.Count; i++)
        {
            var next = _gachaRateDataList[i].Reward.ToGrade();
            if (IsByGrade && next != grade)
            {
                // Sums the whole grade at its first reward, so the sort has to keep equal grades
                // together; a split grade would get its heading twice.
                AddHeaderData(_gachaRateDataList.Where(rate => rate.Reward.ToGrade() == next).Sum(static rate => rate.Ratio), next);
                count = 0;
            }
            // With 4 in a row, five rewards of grade 5 and two of grade 3 give a heading, rows
            // from 0 and 4, a heading, and a row from 5.
            if (count % perRow == 0)
                AddRateData(i, next);
            grade = next;
            count++;
        }
    }

    protected void AddHeaderData(int ratio, int grade)
    {
        // Leaving before either list is touched keeps their indexes equal; AddRateData does the
        // same.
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

    /// <summary>
    /// The info is filled in even when the size is unknown, so callers must check the result first.
    /// </summary>
    protected bool TryGetSlotSize(out ScrollItemInfo info)
    {
        var isKnown = _reuseScrollView.TryCalculateSlotSize((int)SLOT_TYPE.GRID, default(ScrollItemInfo), out var size);
        info = new ScrollItemInfo((int)SLOT_TYPE.GRID, size, _reuseScrollView.Interval);
        return isKnown;
    }

    protected virtual void SortRewards() => _gachaRateDataList.Sort(SortReward);

    /// <summary>The best first.</summary>
    protected static int SortReward(GachaRateData lValue, GachaRateData rValue)
    {
        // The right side is compared with the left to put high grades first: for 5 and 3,
        // 3.CompareTo(5) is negative and 5 leads. Equal grades go by rising Index.
        var grades = rValue.Reward.ToGrade().CompareTo(lValue.Reward.ToGrade());
        return grades != 0 ? grades : lValue.Reward.Index.CompareTo(rValue.Reward.Index);
    }

    protected UiGachaRateSlot? CreateGachaRateSlot() => _spawnPool.CreateSlot<UiGachaRateSlot>();

    private void Fill(UiReuseGridSlot row, ScrollData data)
    {
        row.ClearSlot();
        var end = Math.Min(data.StartIndex + MeasureRow(row), _gachaRateDataList.Count);
        for (var i = data.StartIndex; i < end; i++)
        {
            var rate = _gachaRateDataList[i];
            // A row ends with its grade. In the example in AddRows, the row from 4 has room up to
            // 7 but stops at 5.
            if (IsByGrade && rate.Reward.ToGrade() != data.Grade)
                break;
            // A cell the row already offers is used before a new one is spawned; if the pool gives
            // none, the reward is left out.
            if ((row.GetSlot((int)GRID_SLOT_TYPE.RATE)?.Owner.Get<UiGachaRateSlot>() ?? AddCell(row)) is { } cell)
                cell.SetReward(rate.Reward, rate.Ratio, isHundredMultiply: IsInMillion);
        }
        row.CalculateLayout();
    }

    private UiGachaRateSlot? AddCell(UiReuseGridSlot row)
    {
        var cell = CreateGachaRateSlot();
        if (cell is not null)
            row.AddSlot((int)GRID_SLOT_TYPE.RATE, cell.Owner.Ui);
        return cell;
    }

    private int MeasureRow(UiBaseReuseSlot slot)
    {
        // A grid row works out its count from the container's present width before it is read;
        // other slots return theirs as it stands.
        if (slot is UiReuseGridSlot row)
            row.CalcluratePerCount(_reuseScrollView.Container.Rect, _reuseScrollView.Padding);
        return slot.PerCount;
    }
}
