/*
 * Lists the stats that a trait type may get in one slot, grouped by grade from the highest down,
 * each with its share in percent. Set stores the type and slot, Open draws them through
 * RefreshWindow, and the arrows page through ShowSlot, which redraws only when the slot really
 * changes. Each refresh reads the lowest and highest slot from the table rows, and these bound the
 * arrows.
 */
namespace Quellmoor.Game;

/// <summary>Which stats a trait can get, by their grades, one trait slot at a time.</summary>
public sealed class UiTraitRatioPopupWindow : UiPopupWindow, IModalWindow, IAddToEscape
{
    private TRAIT_TYPE _traitType;
    private int _currentSlotIdx;
    private SpawnPool _spawnPool;
    private ScrollView _scrollRect;
    private SceneObject _groupBottom;
    private RichText _textSlot;
    private int _minSlotIdx;
    private int _maxSlotIdx;

    /// <summary>Before each <see cref="Open"/>: closing forgets it.</summary>
    public void Set(TRAIT_TYPE traitType, int slotIdx)
    {
        _traitType = traitType;
        _currentSlotIdx = slotIdx;
    }

    public override void Open()
    {
        base.Open();
        RefreshWindow();
    }

    /// <summary>What it shows stays until the window is gone.</summary>
    public override void Quit()
    {
        base.Quit();
        // Only the type is reset; the slot index stays as it is until the next Set.
        _traitType = TRAIT_TYPE.NONE;
    }

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        // Emptying the list comes before the table lookup, so a type without rows shows an empty
        // list instead of the previous one.
        _spawnPool.DespawnAll();
        _scrollRect.ResetScrollPosition();
        if (TableManager.Instance.TraitTableData.FindGroupData(_traitType) is not { Count: > 0 } traits)
            return;
        (_minSlotIdx, _maxSlotIdx) = (traits[0].slot, traits[^1].slot);
        // The bounds are the slots of the first and last row, so the rows of a type must come in
        // slot order. With a single slot there is nothing to page through.
        _groupBottom.SetActive(_minSlotIdx != _maxSlotIdx);
        _textSlot.FormatLocalize(UiUtil.ToGrowthRankSlotText(_currentSlotIdx));
        foreach (var grade in traits.Where(trait => trait.slot == _currentSlotIdx).GroupBy(trait => trait.grade).OrderByDescending(group => group.Key))
            ShowGrade(grade.Key, [.. grade.OrderBy(trait => trait.idx)]);
    }

    /// <summary>
    /// With 3 as the highest slot, Min(3 + 1, 3) gives 3 again, and ShowSlot then does nothing.
    /// </summary>
    public void OnClickNext() => ShowSlot(Math.Min(_currentSlotIdx + 1, _maxSlotIdx));

    public void OnClickPrev() => ShowSlot(Math.Max(_currentSlotIdx - 1, _minSlotIdx));

    private void ShowSlot(int slotIdx)
    {
        if (slotIdx == _currentSlotIdx)
            return;
        _currentSlotIdx = slotIdx;
        RefreshWindow();
    }

    /// <summary>Grade 0 has no heading.</summary>
    private void ShowGrade(int grade, List<TraitTable.TraitData> traits)
    {
        if (grade > 0 && _spawnPool.CreateSlot<UiTextHeaderSlot>(_scrollRect.Content!.Owner) is { } header)
        {
            var total = UiUtil.GetPercentage(traits.Sum(trait => trait.ratio), UiUtil.Millionths);
            header.SetText(StringId.WITH_PERCENT(UiUtil.ToColorGradeText(grade), total));
        }
        foreach (var trait in traits)
        {
            // Just the first stat of a row is shown, so stat_list must hold at least one.
            _spawnPool.CreateSlot<UiTraitRatioSlot>(_scrollRect.Content!.Owner)
                ?.SetText(trait.stat_list[0].ToText(1), UiUtil.GetPercentage(trait.ratio, UiUtil.Millionths));
        }
    }
}
