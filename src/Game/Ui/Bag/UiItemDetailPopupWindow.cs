/*
 * Shows the contents of a box in a reused scroll list. SetItemData finds the item and picks the
 * view but draws nothing; Open, or a call of Refresh, then fills the list, and ShowRow fills each
 * row. A random box gets one row per entry with its ratio, other boxes get grid rows that hold
 * several rewards each. ShowRow reads _randomBoxDatas or _rewardList, so Refresh fills these
 * before it calls Fill.
 */
namespace Quellmoor.Game;

/// <summary>What is in a box, or may be in it and how likely.</summary>
public sealed class UiItemDetailPopupWindow : UiPopupWindow, IModalWindow, IAddToEscape
{
    public enum VIEW_TYPE
    {
        RANDOM_BOX, SELECTIVE, BUNDLE_BOX, MAX,
    }

    public enum SLOT_TYPE
    {
        RATE, GRID, MAX,
    }

    private readonly List<Reward> _rewardList = [];
    private List<RandomBoxTable.RandomBoxData> _randomBoxDatas = [];
    private UiReuseScrollView _uiReuseScrollView;
    private SpawnPool _spawnPool;
    private ItemTable.ItemData? _currentItemTableData;
    private VIEW_TYPE _currentViewType = VIEW_TYPE.MAX;

    public void SetItemData(int itemIdx)
    {
        _currentItemTableData = TableManager.Instance.ItemTableData.FindData(itemIdx);
        _currentViewType = _currentItemTableData?.item_type switch
        {
            ITEM_TYPE.SELECTIVE_BOX => VIEW_TYPE.SELECTIVE,
            ITEM_TYPE.RANDOM_BOX => VIEW_TYPE.RANDOM_BOX,
            ITEM_TYPE.BUNDLE_BOX => VIEW_TYPE.BUNDLE_BOX,
            _ => _currentViewType,
        };
    }

    public override void Open()
    {
        base.Open();
        Owner.Ui.RebuildLayoutImmediate();   // rows are as wide as the list
        Refresh();
    }

    public void Refresh()
    {
        if (_currentItemTableData is not { } item)
            return;
        _rewardList.Clear();
        _uiReuseScrollView.Clear();
        _uiReuseScrollView.onInitializeItem = ShowRow;
        if (_currentViewType == VIEW_TYPE.RANDOM_BOX)
        {
            _randomBoxDatas = TableManager.Instance.RandomBoxTableData.FindGroupData(item.idx) ?? [];
            _uiReuseScrollView.Fill(_randomBoxDatas.Count, (int)SLOT_TYPE.RATE);
            return;
        }
        // Any view other than the bundle and the random box is looked up as a selective box.
        var rewards = _currentViewType == VIEW_TYPE.BUNDLE_BOX
            ? TableManager.Instance.BundleBoxTableData.FindData(item.idx)?.reward_list
            : TableManager.Instance.SelectiveBoxTableData.FindData(item.idx)?.reward_list;
        if (rewards is null)
            return;
        _rewardList.AddRange(rewards);
        var perRow = Measure((UiReuseGridSlot)_uiReuseScrollView.OriginScrollItems[(int)SLOT_TYPE.GRID]);
        // Rounds up, so that a last row that is not full is counted: 11 rewards at 5 per row give
        // (11 + 4) / 5 = 3 rows.
        _uiReuseScrollView.Fill((_rewardList.Count + perRow - 1) / perRow, (int)SLOT_TYPE.GRID);
    }

    private int Measure(UiReuseGridSlot row)
    {
        row.CalcluratePerCount(_uiReuseScrollView.Container.Rect, _uiReuseScrollView.Padding);
        return row.PerCount;
    }

    private void ShowRow(UiBaseReuseSlot slot, int scrollIndex, int realIndex)
    {
        if (slot is UiRatePairSlot rate)
            rate.SetSlot(_randomBoxDatas[realIndex].reward, _randomBoxDatas[realIndex].ratio);
        if (slot is not UiReuseGridSlot row)
            return;
        row.ClearSlot();
        // Must give the same number as in Refresh, or rows would repeat or leave out rewards.
        var perRow = Measure(row);
        // With 11 rewards at 5 per row, row 2 starts at 10 and stops at Math.Min(15, 11), so it
        // shows one reward.
        for (var i = realIndex * perRow; i < Math.Min((realIndex + 1) * perRow, _rewardList.Count); i++)
        {
            var cell = row.GetSlot(0)?.Owner.Get<UiRewardSlot>();
            // Takes a slot from the pool when the row has none to give; if the pool gives none
            // either, this reward is passed over.
            if (cell is null && (cell = _spawnPool.CreateSlot<UiRewardSlot>()) is not null)
                row.AddSlot(0, cell.Owner.Ui);
            cell?.SetRewardSlot(_rewardList[i]);
        }
        row.CalculateLayout();
    }
}
