namespace Quellmoor.Game;

/// <summary>What may be in a box or among the goods of the day, and how likely.</summary>
public sealed class UiItemRatioPopupWindow : UiRatioPopupWindow, IAddToEscape, IDontForcedQuit
{
    private const int BASE_MAX_PAGE = 25;

    private ITEM_TYPE_DETAIL _itemType;
    private int _itemIndex;
    private int _currentPage;

    /// <summary>What was won leaves its chance to one of the others.</summary>
    private bool _hasHeir;

    /// <summary>Goods of all grades stand side by side; boxes have a heading for each grade.</summary>
    protected override bool IsByGrade => _itemType is not (ITEM_TYPE_DETAIL.DAILY_SHOP or ITEM_TYPE_DETAIL.LEGENDARY_COSTUME);

    protected override bool IsInMillion => _itemType != ITEM_TYPE_DETAIL.DAILY_SHOP;

    private static List<ItemTable.ItemData> BaseBoxes =>
        TableManager.Instance.ItemTableData.Infos.FindAll(static item => item.item_type_detail == ITEM_TYPE_DETAIL.BASE_RANDOM_HERO_BOX);

    /// <summary>The boxes that a base makes get better with its level: beside the one that is asked for lie the others, a page each.</summary>
    public void SetType(ITEM_TYPE_DETAIL itemType, int index)
    {
        _itemType = itemType;
        _itemIndex = index;
        _currentPage = BaseBoxes.FindIndex(box => box.idx == index);
    }

    public override void OnClickPrevButton()
    {
        _currentPage = Math.Max(_currentPage - 1, 0);
        Refresh();
    }

    public override void OnClickNextButton()
    {
        _currentPage = Math.Min(_currentPage + 1, BASE_MAX_PAGE);
        Refresh();
    }

    public override void Refresh()
    {
        Clear();
        if (!TryCollect())
        {
            Quit();
            return;
        }
        var isPaged = _itemType == ITEM_TYPE_DETAIL.BASE_RANDOM_HERO_BOX;
        _objectPrevButton?.SetActive(isPaged && _currentPage > 0);
        _objectNextButton?.SetActive(isPaged && _currentPage < BASE_MAX_PAGE);
        AddRows();
        base.Refresh();
    }

    /// <summary>
    /// While a prize of an event takes over the chances of those already won, the likeliest come first. Else they stand as in the table.
    /// </summary>
    protected override void SortRewards()
    {
        if (_itemType != ITEM_TYPE_DETAIL.LEGENDARY_COSTUME)
            base.SortRewards();
        else if (_hasHeir)
            _gachaRateDataList.Sort(static (one, other) => other.Ratio.CompareTo(one.Ratio));
    }

    private bool TryCollect()
    {
        var tables = TableManager.Instance;
        switch (_itemType)
        {
            case ITEM_TYPE_DETAIL.RANDOM_HERO_BOX or ITEM_TYPE_DETAIL.RANDOM_EQUIPMENT_BOX:
                return TryCollect(tables.ItemTableData.FindData(_itemIndex));
            case ITEM_TYPE_DETAIL.BASE_RANDOM_HERO_BOX:
                return TryCollect(BaseBoxes.ElementAtOrDefault(_currentPage));
            case ITEM_TYPE_DETAIL.DAILY_SHOP:
                _textTitle?.Text = StringId.ODDS_OF_GOODS;
                foreach (var (goods, group) in tables.DailyShopProductListTableData.Infos.Zip(tables.DailyShopProductGroupTableData.Infos))
                    _gachaRateDataList.Add(new GachaRateData(goods.reward_list[0], group.ratio));
                return true;
            case ITEM_TYPE_DETAIL.LEGENDARY_COSTUME when CostumeLots.FindEvent(tables, DateUtil.GetUTCNow()) is { } lottery:
                _textTitle?.Text = StringId.ODDS_OF_CLOTHES;
                var progress = UserManager.Instance.FindProgressiveRewardData(PROGRESSIVE_REWARD_TYPE.COSTUME_GACHA, lottery.progressive_reward_idx);
                var open = CostumeLots.FindOpen(tables, lottery.idx, progress?.reward_step ?? 0);
                _hasHeir = open.Exists(static lot => lot.Prize.priority > 0);
                _gachaRateDataList.AddRange(open.Select(static lot => new GachaRateData(lot.Prize.reward_list[0], lot.Ratio)));
                return true;
            default:
                return true;
        }
    }

    private bool TryCollect(ItemTable.ItemData? box)
    {
        if (box is null)
            return false;
        _textTitle?.Text = LocalizeUtil.GetText(box.item_name_idx);
        foreach (var row in TableManager.Instance.RandomBoxTableData.FindGroupData(box.idx) ?? [])
            _gachaRateDataList.Add(new GachaRateData(row.reward, row.ratio));
        return true;
    }
}
