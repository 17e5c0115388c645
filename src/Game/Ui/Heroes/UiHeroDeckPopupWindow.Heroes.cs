/*
 * Builds, filters and sorts the cards below the formation. The cards are made once and then only
 * refreshed: each takes its state from the player's bag and from _heroIndexes, so the deck must be
 * read before RefreshHeroSlots runs. All cards stay in _invenSlots, and those that are owned and
 * pass the filters also go into _filteredSlots, which decides the order on screen. Blank places
 * fill up a first row that is too short.
 */
namespace Quellmoor.Game;

/// <summary>The heroes below the formation.</summary>
public sealed partial class UiHeroDeckPopupWindow
{
    private const string SlotName = "UiHeroSlot";
    private const string EmptySlotName = "EmptySlot";

    private readonly List<UiHeroDeckInvenSlot> _invenSlots = [];
    private readonly List<UiHeroDeckInvenSlot> _filteredSlots = [];
    private readonly List<SceneObject> _emptySlots = [];
    private SpawnPool _spawnPool;
    private GridGroup _gridInven;
    private ScrollView _scrollInven;
    private UiHeroSorter _heroSorter;
    private SceneObject _objectNoHero;
    private RichText _textInvenCount;
    private SceneObject _groupDragged;

    public void RefreshHeroSlots()
    {
        if (_invenSlots.Count == 0)
            CreateHeroSlots();
        // RefreshHeroSlot adds to this list, so it must start empty.
        _filteredSlots.Clear();
        var owned = 0;
        foreach (var slot in _invenSlots)
        {
            if (RefreshHeroSlot(slot))
                owned++;
        }
        _objectNoHero.SetActive(_filteredSlots.Count == 0);
        _heroSorter.Sort(_filteredSlots);
        for (var i = 0; i < _filteredSlots.Count; i++)
            _filteredSlots[i].Owner.SiblingIndex = i;
        // Follows the numbering of the cards, because it moves the blanks among the same children
        // of the grid.
        RefreshEmptySlots();
        // Filters do not change these numbers: 12 owned of 40 stays 12/40 even if three cards are
        // shown.
        _textInvenCount.Text = $"{owned}/{_invenSlots.Count}";
    }

    /// <summary>For the guide: the first card in that state.</summary>
    public Button? GetHeroButton(UiHeroDeckInvenSlot.STATE_TYPE state) => _invenSlots.Find(slot => slot.GetState() == state)?.GetButton();

    public Button? GetHeroButton(int heroIdx) => FindSlot(heroIdx)?.GetButton();

    private static bool IsAllowed(int heroIdx) =>
        _allowTypes is not { Count: > 0 } allowed || allowed.Contains(TableManager.Instance.HeroTableData.FindData(heroIdx)!.weapon_slot);

    private void CreateHeroSlots()
    {
        foreach (var hero in TableManager.Instance.HeroTableData.Infos)
        {
            // The first test stops before a slot is made, so a hero who is not to be shown takes
            // none from the pool.
            if (hero.show_hero != YES_NO_TYPE.YES || _spawnPool.CreateSlot<UiHeroDeckInvenSlot>(_gridInven.Owner, SlotName) is not { } slot)
                continue;
            slot.SetHero(hero.idx, OnClickInvenSlot);
            slot.IconObject.Get<UiDragObject>()!.SetParentWhileDragging(_groupDragged);
            _invenSlots.Add(slot);
        }
        _gridInven.Owner.Ui.RebuildLayoutImmediate();
    }

    /// <summary>Whether the player has that hero.</summary>
    private bool RefreshHeroSlot(UiHeroDeckInvenSlot slot)
    {
        var heroIdx = slot.GetHeroIdx();
        if (UserManager.Instance.FindHeroBagData(heroIdx) is not { } owned)
        {
            // The LOCK state also keeps this hero out of ChooseStrongest, which goes through all
            // cards, hidden ones included.
            slot.SetState(UiHeroDeckInvenSlot.STATE_TYPE.LOCK, 0);
            slot.Owner.SetActive(false);
            return false;
        }
        // The place in the formation, or -1 for a hero outside it: with 7, 1, 0 in the deck, hero
        // 1 is at place 1.
        var place = Array.IndexOf(_heroIndexes, heroIdx);
        slot.SetState(place < 0 ? UiHeroDeckInvenSlot.STATE_TYPE.ACQUIRED : UiHeroDeckInvenSlot.STATE_TYPE.EQUIPPED, place);
        slot.HeroLevel = owned.level;
        slot.Refresh();
        var passes = IsAllowed(heroIdx) && _heroSorter.IsWanted(heroIdx);
        slot.Owner.SetActive(passes);
        if (passes)
            _filteredSlots.Add(slot);
        // True even for a card the filters hide, since the caller counts heroes owned, not shown.
        return true;
    }

    /// <summary>The first row is always whole.</summary>
    private void RefreshEmptySlots()
    {
        // With five columns, three cards need two blanks and seven need none.
        var needed = Math.Max(0, _gridInven.ColumnCount - _filteredSlots.Count);
        // Blanks are kept for later refreshes. If the pool yields none, the loop ends instead of
        // running on.
        while (_emptySlots.Count < needed && _spawnPool.Spawn(EmptySlotName, _gridInven.Owner) is { } empty)
            _emptySlots.Add(empty);
        for (var i = 0; i < _emptySlots.Count; i++)
        {
            _emptySlots[i].SetActive(i < needed);
            if (i < needed)
                _emptySlots[i].MoveToFront();
        }
    }

    private UiHeroDeckInvenSlot? FindSlot(int heroIdx) => _invenSlots.Find(slot => slot.GetHeroIdx() == heroIdx);

    private void OnChangedList()
    {
        // The chosen card may drop out of the new list, so the choice is given up first.
        SelectInvenSlot(null);
        RefreshHeroSlots();
    }
}
