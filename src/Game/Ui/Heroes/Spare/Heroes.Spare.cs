/*
 * Adds small entry points to several hero windows and slots, each working on members of the class
 * it extends.
 */
namespace Quellmoor.Game;

public sealed partial class UiHeroDeckInvenSlot
{
    public void SetEmpty(Action<UiHeroDeckInvenSlot>? onClick)
    {
        // Kept for the empty slot too, so that a press on it can still be answered.
        _onClickEvent = onClick;
        _heroInfoDisplayer.SetEmpty();
    }
}

public sealed partial class UiHeroDeckPopupWindow
{
    /// <summary>Shows and selects that hero.</summary>
    public void SelectedScrollPosition(int heroIdx)
    {
        // A hero without a slot leaves scroll and selection as they were.
        if (FindSlot(heroIdx) is not { } slot)
            return;
        // The layout has to be settled before scrolling, or the slot could be measured at an
        // outdated place.
        _gridInven.Owner.Ui.RebuildLayoutImmediate();
        _scrollInven.ScrollCenterOnItem(slot.Owner.Ui);
        SelectInvenSlot(slot);
    }
}

public sealed partial class UiHeroDetailPopupWindow
{
    public int HeroMaxLevel => _maxLevel;

    public UiHeroSlot? GetCurrentHeroSlot() => FindSlot(_selectedHeroIdx);

    public void OnClickCostumeLock() => UiUtil.SetSimpleMessage(StringId.NO_OTHER_CLOTHES);
}

public sealed partial class UiHeroListPopupWindow
{
    public UiHeroSorter HeroSorter => _heroSorter;

    public IReadOnlyList<UiHeroListSlot> HeroSlots => _heroSlots;
}

public sealed partial class UiHeroOtherSlot
{
    public int GetHeroIdx() => _heroIdx;
}

public sealed partial class UiHeroSorter
{
    public void OnClickEquipGroup()
    {
        _objectTypeGroup.SetActive(false);
        // Opens this group after the other is closed; a second press closes it again.
        _objectEquipGroup?.SetActive(!_objectEquipGroup.ActiveSelf);
    }
}

public sealed partial class UiSkillSlot
{
    /// <summary>For whoever shows the slot to keep.</summary>
    public float Cooldown { get; set; }
}
