/*
 * Lists the rewards and rates of one summon group at one level and lets the player step through
 * the levels. SetGachaIndex stores group and level, and Refresh rebuilds the list from the tables
 * on each change. Where the tables have no such level, the window closes itself.
 */
namespace Quellmoor.Game;

/// <summary>Who and what a banner may bring at each of its levels, and how likely.</summary>
public sealed class UiGachaDetailPopupWindow : UiRatioPopupWindow, IAddToEscape, IDontForcedQuit
{
    private GACHA_GROUP_TYPE _currentGachaGroupType;
    private int _gachaLevel;
    private int _maxGachaLevel;
    private int _gachaIdx;

    /// <summary>Before it opens, or while it is open.</summary>
    public void SetGachaIndex(GACHA_GROUP_TYPE groupType, int level)
    {
        _currentGachaGroupType = groupType;
        _gachaLevel = level;
        if (IsOpen(isSelf: true))
            Refresh();
    }

    public override void OnClickNextButton()
    {
        _gachaLevel = Math.Min(_gachaLevel + 1, _maxGachaLevel);
        Refresh();
    }

    public override void OnClickPrevButton()
    {
        _gachaLevel = Math.Max(_gachaLevel - 1, 1);
        Refresh();
    }

    public override void Refresh()
    {
        var tables = TableManager.Instance;
        Clear();
        // The last row of the group counts as the highest level, so the rows must be in ascending
        // order. A missing or empty group gives 0, which a level from 1 up exceeds, and the check
        // below closes the window.
        _maxGachaLevel = tables.GachaGroupTableData.FindGroupData(_currentGachaGroupType) is [.., var last] ? last.gacha_level : 0;
        if (tables.GachaGroupTableData.FindData(_currentGachaGroupType, _gachaLevel) is not { } row || _gachaLevel > _maxGachaLevel
            || tables.GachaTableData.FindData(_gachaIdx = row.gacha_1) is not { } gacha)
        {
            Quit();
            return;
        }
        var name = LocalizeUtil.GetText(row.name_idx);
        // A group with a single level shows no number.
        _textTitle?.Text = _maxGachaLevel == 1 ? name : $"{name} {StringId.LEVEL} {_gachaLevel}";
        _objectPrevButton?.SetActive(_gachaLevel > 1);
        _objectNextButton?.SetActive(_gachaLevel < _maxGachaLevel);
        foreach (var rate in SummonRates.Of(UserManager.Instance, _currentGachaGroupType, gacha))
            _gachaRateDataList.Add(new GachaRateData(rate.reward, rate.ratio));
        AddRows();
        base.Refresh();
    }
}
