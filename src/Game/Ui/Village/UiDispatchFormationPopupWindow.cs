/*
 * Lets the player pick two owned heroes for one errand and sends the choice. Setup stores the slot
 * and the mission, builds the list of heroes who are at home, then fills the pair automatically or
 * leaves it empty. The pair lives in _selectedHeros; check marks, the two chosen places and the
 * bonus are drawn from it by UpdateSelectedHero and the methods that call it. They need
 * _missionData, so Setup has to find a mission first. A successful answer refreshes the dispatch
 * window and closes this one.
 */
namespace Quellmoor.Game;

/// <summary>Chooses the two heroes who go on an errand.</summary>
public sealed class UiDispatchFormationPopupWindow : UiPopupWindow, IModalWindow, IAddToEscape, IDontForcedQuit
{
    private const int MaxDispatchHero = 2;

    private static readonly Color unlit = new(1, 1, 1, 0.25f);

    private readonly SingleRequest _request = new();
    private readonly List<UiHeroDispatchSlot> _invenSlots = [];
    private readonly List<int> _selectedHeros = [];

    /// <summary>For the weapon and for the grade.</summary>
    private readonly Image[] _imageBonusMark = new Image[2];
    private readonly UiHeroDispatchSlot[] _selectedHeroSlots = new UiHeroDispatchSlot[MaxDispatchHero];
    private SpawnPool _spawnPool;
    private UiDispatchMissionCard _missionCard;
    private RichText _textRewardBonus;
    private RichText _textHeroListCount;
    private GridGroup _layoutGroup;
    private Toggle _toggleAutoFormation;
    private UiHeroSorter _heroSorter;
    private SceneObject _objectNoHero;
    private int _slotIndex;
    private DispatchMissionTable.DispatchMissionData? _missionData;

    public override void Quit()
    {
        Clear();
        base.Quit();
    }

    public void Setup(int slotIndex, int missionIdx)
    {
        _slotIndex = slotIndex;
        // Emptied before the list is built, because RefreshHeroSlots ticks whoever is in it: the
        // pair of the last errand would come back checked.
        _selectedHeros.Clear();
        if ((_missionData = TableManager.Instance.DispatchMissionTableData.FindData(missionIdx)) is null)
            return;
        _missionCard.Set(_missionData);
        RefreshHeroSlots();
        // Without the event, since OnValueChangedAutoFormation would write the option again and
        // could run AutoFormation twice.
        _toggleAutoFormation.SetWithoutEvent(GameOptionUtil.DispatchAutoFormation);
        if (GameOptionUtil.DispatchAutoFormation)
            AutoFormation();
        else
            UpdateSelectedHero();
    }

    /// <summary>Those that the errand asks for come first, then whoever is next in the list.</summary>
    public void AutoFormation()
    {
        var heroes = TableManager.Instance.HeroTableData;
        _selectedHeros.Clear();
        // True sorts first in descending order, and the sort is stable, so equals keep their order
        // in _invenSlots. If the fourth and seventh heroes fit, they are the pair; if only the
        // fourth fits, it is the fourth and the first. Heroes hidden by the filter take part as
        // well.
        _selectedHeros.AddRange(_invenSlots.Select(static slot => slot.HeroIdx)
            .OrderByDescending(idx => heroes.FindData(idx) is { } hero
                && hero.weapon_slot == _missionData!.hero_weapon_type && hero.grade >= _missionData.hero_grade)
            .Take(MaxDispatchHero));
        _invenSlots.ForEach(slot => slot.SetCheck(_selectedHeros.Contains(slot.HeroIdx)));
        UpdateSelectedHero();
    }

    public void OnClickInvenSlot(UiHeroDispatchSlot slot)
    {
        // A second press lets a chosen hero go. With two chosen, a press on a third does nothing
        // until a place is free.
        if (_selectedHeros.Contains(slot.HeroIdx))
        {
            DeselectSlot(slot.HeroIdx);
        }
        else if (_selectedHeros.Count < MaxDispatchHero)
        {
            slot.SetCheck(true);
            _selectedHeros.Add(slot.HeroIdx);
            UpdateSelectedHero();
        }
    }

    /// <summary>An empty place still knows who stood there last.</summary>
    public void OnClickSelectedSlot(UiHeroDispatchSlot slot)
    {
        // Places fill from index 0, so one is taken when its index is below the count. With a
        // single hero chosen, place 0 answers and place 1 does not.
        if (Array.IndexOf(_selectedHeroSlots, slot) < _selectedHeros.Count)
            DeselectSlot(slot.HeroIdx);
    }

    public void OnClickDispatch()
    {
        if (_request.IsBusy())
            return;
        // Matches exactly two entries. Their ids are copied into first and second, so the request
        // keeps them even if the selection changes later.
        if (_selectedHeros is not [var first, var second])
        {
            UiUtil.SetSimpleMessage(StringId.TWO_ARE_NEEDED);
            return;
        }
        _request.Send<NetDispatchMissionDispatch>(
            callback => OnlineManager.Instance.SendDispatchMissionDispatch(_slotIndex, first, second, callback),
            OnlineManager.Instance.OnReceiveDispatchMissionDispatch, OnReceiveDispatchMissionDispatch);
        // Reported as soon as the request is handed over, without waiting for the answer: the
        // mission counts the try, not the success.
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.TRY_DISPATCH, 0, 1);
    }

    public void OnReceiveDispatchMissionDispatch(NetDispatchMissionDispatch ev)
    {
        // After a refusal the window stays open with the pair as it was, ready for another try.
        if (!ev.IsOk)
            return;
        UIManager.Instance.FindOpenedWindow<UiDispatchPopupWindow>()?.RefreshWindow();
        Quit();
    }

    public void OnValueChangedAutoFormation(bool isOn)
    {
        GameOptionUtil.DispatchAutoFormation = isOn;
        // Switching it off keeps the heroes who are chosen at that moment.
        if (isOn)
            AutoFormation();
    }

    protected override void OnCreated()
    {
        _heroSorter.EventChangedSortType += RefreshHeroSlots;
        _heroSorter.EventChangedEquipType += RefreshHeroSlots;
    }

    /// <summary>
    /// The hero ids of a record count only while its dispatch_level is above 0; ids left in an idle
    /// record keep nobody off the list.
    /// </summary>
    private static bool IsDispatchedHero(int heroIdx) => UserManager.Instance.DispatchSlotDatas.Exists(
        slot => slot.dispatch_level > 0 && (slot.hero_idx_0 == heroIdx || slot.hero_idx_1 == heroIdx));

    private void Clear()
    {
        // Both go together: a slot that went back to the pool must not be found through
        // _invenSlots any more.
        _spawnPool.DespawnAll();
        _invenSlots.Clear();
    }

    /// <summary>Who is filtered out stays chosen, and can be chosen by itself.</summary>
    private void RefreshHeroSlots()
    {
        Clear();
        var heroes = TableManager.Instance.HeroTableData.Infos;
        foreach (var hero in heroes)
        {
            if (UserManager.Instance.FindHeroBagData(hero.idx) is not { } owned || IsDispatchedHero(hero.idx)
                || _spawnPool.CreateSlot<UiHeroDispatchSlot>(_layoutGroup.Owner) is not { } slot)
                continue;
            slot.SetHero(hero.idx, OnClickInvenSlot);
            slot.HeroLevel = owned.level;
            slot.Refresh();
            // A filtered hero gets a slot too, only an inactive one. That keeps him within reach
            // of AutoFormation, and it is why the notice for an empty list looks for active slots
            // instead of counting them.
            slot.Owner.SetActive(_heroSorter.IsWanted(hero.idx));
            slot.SetCheck(_selectedHeros.Contains(hero.idx));
            _invenSlots.Add(slot);
        }
        _objectNoHero.SetActive(!_invenSlots.Exists(static slot => slot.Owner.ActiveSelf));
        _heroSorter.Sort(_invenSlots);
        // Moving them one after another leaves the objects in the order of the sorted list.
        _invenSlots.ForEach(static slot => slot.Owner.MoveToFront());
        // Includes the filtered heroes but not those who are away: of 40 in the table, with 12
        // owned and 2 out, it reads "10/40".
        _textHeroListCount.Text = $"{_invenSlots.Count}/{heroes.Count}";
    }

    private void DeselectSlot(int heroIdx)
    {
        if (!_selectedHeros.Remove(heroIdx))
            return;
        _invenSlots.Find(slot => slot.HeroIdx == heroIdx)?.SetCheck(false);
        UpdateSelectedHero();
    }

    private void UpdateSelectedHero()
    {
        for (var i = 0; i < MaxDispatchHero; i++)
        {
            if (i < _selectedHeros.Count)
                _selectedHeroSlots[i].SetHero(_selectedHeros[i], OnClickSelectedSlot);
            else
                _selectedHeroSlots[i].SetEmpty();
        }
        // The bonus is a count of extra rewards: 2 reads "+200%" here, and the card then shows
        // three times the amounts.
        var bonus = Errands.GetRewardBonus(_missionData!, _selectedHeros, TableManager.Instance, out var hasWeapon, out var hasGrade);
        _textRewardBonus.Text = $"+{bonus * 100}%";
        _imageBonusMark[0].Color = hasWeapon ? Color.White : unlit;
        _imageBonusMark[1].Color = hasGrade ? Color.White : unlit;
        _missionCard.SetBonus(bonus);
    }
}
