/*
 * Turns clicks and drops into a new formation. A hero is chosen either in the list or on the
 * stage, and both ways write _selectedHeroIdx, where 0 means nobody. Equipping, removing and
 * dropping work out a copy of the deck and hand it to Send. The shown formation itself changes
 * only when the answer arrives and the window is refreshed.
 */
namespace Quellmoor.Game;

/// <summary>Choosing heroes and places, by clicks or by dragging.</summary>
public sealed partial class UiHeroDeckPopupWindow
{
    private UiHeroDeckStageCharacter? _selectedStageChar;
    private UiHeroDeckInvenSlot? _selectedInvenSlot;
    private int _selectedHeroIdx;
    /// <summary>
    /// Where the chosen character stood among his siblings before he was moved to the front, so
    /// that he can be put back.
    /// </summary>
    private int _layerOfSelected;

    /// <summary>The list jumps into its place.</summary>
    private TransCurveMover _moverInven;

    public void OnClickInvenSlot(UiHeroDeckInvenSlot slot)
    {
        // Must come first: clearing either choice sets _selectedHeroIdx to 0 and would wipe out
        // the new one. A second click on the same card gives it up.
        SelectStageCharacter(null);
        SelectInvenSlot(_selectedInvenSlot == slot ? null : slot);
    }

    /// <summary>Chooses the hero there, or makes it the leader while one is sought.</summary>
    public void OnClickStageCharacter(int position)
    {
        if (_selectFocusMode)
        {
            // Ends the mode even if the hero clicked is the leader already and nothing is sent.
            SetSelectFocusMode(false);
            var deck = GetHeroDeckData();
            if (deck.leader_index != position)
                Send(position, deck.GetHeroIndexes());
            return;
        }
        SelectInvenSlot(null);
        var character = _stageCharacters[position];
        SelectStageCharacter(_selectedStageChar == character ? null : character);
    }

    /// <summary>Anywhere between and below the cards: nobody is chosen any more.</summary>
    public void OnClickEmptySlot()
    {
        _moverInven.Replay();
        ClearSelection();
    }

    /// <summary>Puts the chosen hero on the first free place. Where only one may fight, they change.</summary>
    public void OnClickEquipSlot()
    {
        var isFull = DeckHeroNum >= _maxHeroNum;
        if (isFull && _maxHeroNum > 1)
        {
            UiUtil.SetSimpleMessage(StringId.TEAM_FULL);
            return;
        }
        // Only a deck for one hero gets here full, and then the occupied place is taken. Otherwise
        // it is the first empty one: 5, 0, 7 gives place 1.
        OnClickEquipDeck(Array.FindIndex(_heroIndexes, hero => isFull ? hero != 0 : hero == 0));
        // Only now, as OnClickEquipDeck still needs the chosen hero.
        SelectInvenSlot(null);
    }

    /// <summary>Puts the chosen hero there. Two heroes of the deck change places, and the leader stays who it was.</summary>
    public void OnClickEquipDeck(int position)
    {
        // With nobody chosen this equals the position and the method ends. Searching for 0 would
        // find an empty place instead. A hero from outside the deck gives -1.
        var from = _selectedHeroIdx == 0 ? position : Array.IndexOf(_heroIndexes, _selectedHeroIdx);
        if (from == position)
            return;
        // A copy, because _heroIndexes has to go on matching the formation on screen until the
        // answer comes.
        var heroes = _heroIndexes.ToArray();
        var deck = GetHeroDeckData();
        // Moving 7 to place 0 in 5, 0, 7 gives 7, 0, 5, and a leader index of 2 becomes 0, so 7
        // still leads. A newcomer skips this: he replaces whoever stands there and leads if that
        // was the leader's place.
        if (from >= 0)
        {
            heroes[from] = heroes[position];
            if (deck.leader_index == position)
                deck.leader_index = from;
            else if (deck.leader_index == from)
                deck.leader_index = position;
        }
        heroes[position] = _selectedHeroIdx;
        Send(deck.leader_index, heroes);
    }

    public void OnClickUnequipDeck()
    {
        // In the idle decks the main hero can change places but not leave.
        if (_deckType.IsIdle() && _selectedHeroIdx == GameUtil.MAIN_HERO_IDX)
        {
            UiUtil.SetSimpleMessage(StringId.LINNEA_STAYS);
            return;
        }
        var position = _selectedHeroIdx == 0 ? -1 : Array.IndexOf(_heroIndexes, _selectedHeroIdx);
        if (position < 0)
            return;
        var heroes = _heroIndexes.ToArray();
        heroes[position] = 0;
        var leader = GetHeroDeckData().leader_index;
        // May move the leader to another place. A negative result means that no request is sent.
        GameUtil.ValidateHeroFocus(heroes, ref leader);
        if (leader < 0)
        {
            UiUtil.SetSimpleMessage(StringId.ONE_HERO_STAYS);
            return;
        }
        Send(leader, heroes);
        ClearSelection();
    }

    public void OnClickHeroFocus()
    {
        ClearSelection();
        SetSelectFocusMode(!_selectFocusMode);
    }

    public void OnDropEvent(SceneObject dragged, SceneObject? dropArea)
    {
        if (Array.Find(_stageCharacters, character => character.DropArea == dropArea) is not { } target
            || dragged.Get<UiDragObject>() is not { } drag)
            return;
        var heroIdx = (int)drag.Index;
        // Dropped on his own place, so there is nothing to change.
        if (target.HeroIndex == heroIdx)
            return;
        // A hero already in the deck only changes places, so the limits of MayJoinAt do not
        // concern him. The others must have a card in the list.
        if (_heroIndexes.Contains(heroIdx))
            SelectStageCharacter(null);
        else if (FindSlot(heroIdx) is not null && MayJoinAt(target.SlotIndex))
            SelectInvenSlot(null);
        else
            return;
        // After the branches above, since clearing a choice sets this to 0.
        _selectedHeroIdx = heroIdx;
        OnClickEquipDeck(target.SlotIndex);
    }

    private bool MayJoinAt(int position)
    {
        // A full team refuses only an empty place. On an occupied one the newcomer replaces
        // somebody and the number stays the same.
        if (DeckHeroNum >= _maxHeroNum && _heroIndexes[position] == 0)
        {
            UiUtil.SetSimpleMessage(StringId.TEAM_FULL);
            return false;
        }
        // In an idle deck nobody from the list may push out the main hero.
        return !_deckType.IsIdle() || _heroIndexes[position] != GameUtil.MAIN_HERO_IDX;
    }

    private void OnDragDropEnable(bool isEnable)
    {
        Shade(isEnable);
        // Keeps Quit from closing the window during a drag.
        _isDragging = isEnable;
    }

    private void SetSelectFocusMode(bool isOn)
    {
        _selectFocusMode = isOn;
        _objectLeaderHint.SetActive(isOn);
        // Only places with a hero can be picked as leader.
        for (var place = 0; place < GameUtil.MAX_DECK_SLOT; place++)
            _stageCharacters[place].SetClickTarget(isOn && _heroIndexes[place] != 0);
        Shade(isOn);
    }

    private void Shade(bool isOn)
    {
        foreach (var image in _imageBg)
            image.Color = isOn ? shaded : Color.White;
    }

    private void ClearSelection()
    {
        SelectInvenSlot(null);
        SelectStageCharacter(null);
    }

    private void SelectInvenSlot(UiHeroDeckInvenSlot? slot)
    {
        _selectedInvenSlot = slot;
        // Written for null too, so clearing the list's choice forgets a hero chosen on the stage
        // as well.
        _selectedHeroIdx = slot?.GetHeroIdx() ?? 0;
        if (slot is null)
        {
            _selectedHeroSlot.Owner.SetActive(false);
            return;
        }
        _selectedHeroSlot.SetHeroSlot(slot);
        _selectedHeroSlot.Owner.MoveToFront();
    }

    private void SelectStageCharacter(UiHeroDeckStageCharacter? character)
    {
        // The old character goes back to his layer before the new one's is stored, since there is
        // one field for both.
        if (_selectedStageChar is not null)
        {
            _selectedStageChar.SetSelect(false);
            _selectedStageChar.Owner.SiblingIndex = _layerOfSelected;
        }
        _selectedStageChar = character;
        _selectedHeroIdx = character?.HeroIndex ?? 0;
        if (character is null)
            return;
        character.SetSelect(true);
        // Its buttons lie before whoever stands nearer.
        _layerOfSelected = character.Owner.SiblingIndex;
        character.Owner.MoveToFront();
    }
}
