/*
 * Shows and edits one deck of the player. The static fields say which deck, which weapons may join
 * and what to run afterwards, and are set before the window opens. Open notes the deck as it was,
 * and Refresh reads the formation first and then the cards that depend on it. Edits go through
 * Send, and the answer is stored before the window is drawn again from the player's data. Quit
 * compares the deck with the one noted at the start and puts a changed team to use.
 */
namespace Quellmoor.Game;

/// <summary>Who fights: the formation, and below it all heroes who could join. Every change is one request with the whole deck.</summary>
public sealed partial class UiHeroDeckPopupWindow : UiPopupWindow, IFullScreen, IAddToEscape, IDontForcedQuit
{
    private const string Missing = "<color=red>{0}</color>/{1}";

    private static readonly Color shaded = new(0.5f, 0.5f, 0.5f);

    /// <summary>
    /// Static because SetDeckType may be called before there is a window. All three keep their
    /// values until the next call.
    /// </summary>
    private static DECK_TYPE _deckType = DECK_TYPE.IDLE;
    private static Action? _actionPostEquip;
    private static List<EQUIP_TYPE>? _allowTypes;

    private readonly UiHeroDeckStageCharacter[] _stageCharacters = new UiHeroDeckStageCharacter[GameUtil.MAX_DECK_SLOT];
    private UiSelectedHeroSlot _selectedHeroSlot;
    private Image[] _imageBg;
    private SceneObject _objectLeaderHint;
    private RichText _textDeckCount;
    private SceneObject _groupDeckSelect;
    private RichText _textDeckNumber;
    private SceneObject _groupDeckList;

    /// <summary>
    /// The hero at each place of the formation, 0 for an empty one. RefreshDeck replaces it, and
    /// the edits work on copies.
    /// </summary>
    private int[] _heroIndexes = new int[GameUtil.MAX_DECK_SLOT];
    private int _maxHeroNum;
    private bool _selectFocusMode;
    private bool _isDragging;
    private bool _isInitialized;
    /// <summary>
    /// The heroes and the leader as they were on opening, for IsDirtyDeck.
    /// </summary>
    private int[] _beginDeck = [];
    private int _beginFocusIndex;

    public int DeckHeroNum => _heroIndexes.Count(static hero => hero != 0);

    /// <summary>
    /// A raid is fought by one hero, whatever the limit of the other decks.
    /// </summary>
    public int MaxHeroNum => _deckType == DECK_TYPE.RAID ? 1 : UserUtil.GetDeckHeroMax(_deckType.IsIdle());

    bool IFullScreen.RequireHalfMute() => true;

    bool IFullScreen.RequireApplyCharacterStat() => true;

    /// <summary>The action runs when the window closes after a change. Without types every weapon may join.</summary>
    public static void OpenDeck(DECK_TYPE deckType, Action? actionPostEquip = null, List<EQUIP_TYPE>? allowTypes = null)
    {
        SetDeckType(deckType, actionPostEquip, allowTypes);
        UIManager.Instance.OpenWindow<UiHeroDeckPopupWindow>();
    }

    /// <summary>For the next opening.</summary>
    public static void SetDeckType(DECK_TYPE deckType, Action? actionPostEquip, List<EQUIP_TYPE>? allowTypes)
    {
        _deckType = deckType;
        _actionPostEquip = actionPostEquip;
        _allowTypes = allowTypes;
    }

    public override void Open()
    {
        base.Open();
        RefreshOn(REFRESH_EVENT_TYPE.HERODECK, RefreshBattlePoint);
        Owner.MoveToFront();
        UiDragDropObject.OnSetEnableAll = OnDragDropEnable;
        var deck = GetHeroDeckData();
        _beginDeck = deck.GetHeroIndexes();
        _beginFocusIndex = deck.leader_index;
        // The places need their index and click handler before the refresh fills them.
        Initialize();
        RefreshWindow();
    }

    /// <summary>Not while a hero hangs on the pointer. A changed team fights at once.</summary>
    public override void Quit()
    {
        if (_isDragging)
            return;
        base.Quit();
        // Also puts a chosen character back into his layer, so the next opening starts with nobody
        // chosen.
        ClearSelection();
        _groupDeckList.SetActive(false);
        // In a guild war the action runs even without a change as long as ContainMe is false, so
        // keeping the suggested deck counts as an answer too.
        if (IsDirtyDeck())
            UseChangedDeck();
        else if (_deckType == DECK_TYPE.GUILD_WAR && !GuildWarHandler.ContainMe)
            _actionPostEquip?.Invoke();
    }

    public void Initialize()
    {
        // The window can be opened repeatedly, but its handlers need to be set only once.
        if (_isInitialized)
            return;
        _isInitialized = true;
        for (var place = 0; place < GameUtil.MAX_DECK_SLOT; place++)
        {
            _stageCharacters[place].SlotIndex = place;
            _stageCharacters[place].ClickEvent = OnClickStageCharacter;
            _stageCharacters[place].SetParentWhileDragging(_groupDragged);
        }
        _heroSorter.EventChangedSortType = OnChangedList;
        _heroSorter.EventChangedEquipType = OnChangedList;
    }

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        Refresh();
    }

    public void Refresh()
    {
        // Must come first: the cards take their state from the _heroIndexes that this reads.
        RefreshDeck();
        RefreshHeroSlots();
    }

    public void OnClickAutoOrganize()
    {
        var heroes = ChooseStrongest();
        if (heroes.Count == 0)
            UiUtil.SetSimpleMessage(StringId.ONE_HERO_STAYS);
        else
            SendPlaced(heroes);
        // Reported whether or not a new team was sent, so the tutorial also goes on when the
        // strongest already stand there.
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.EQUIP_HERO, 0, 1);
    }

    public void OnClickDeckList() => _groupDeckList.SetActive(!_groupDeckList.ActiveSelf);

    /// <summary>Sends another team on the road.</summary>
    public void OnClickDeck(int index)
    {
        _groupDeckList.SetActive(false);
        // Index 1 is the second team and 2 the third. Any other index means the first.
        var deckType = index switch { 1 => DECK_TYPE.IDLE_2, 2 => DECK_TYPE.IDLE_3, _ => DECK_TYPE.IDLE };
        // The team already in use needs no request. For another one, _deckType changes only with
        // the answer.
        if (deckType != UserManager.Instance.IdleDeckType)
            OnlineManager.Instance.SendChangeHeroDeck(deckType, OnReceiveChangeHeroDeck);
    }

    public void OnClickHeroDetail()
    {
        // Hands over the cards as filtered and sorted, not the whole list.
        if (_selectedHeroIdx != 0)
            UIManager.Instance.OpenWindow<UiHeroDetailPopupWindow>(window => window.SetInfo(_filteredSlots, _selectedHeroIdx));
    }

    /// <summary>First out of choosing the leader, then out of the window.</summary>
    protected override void OnBackKey()
    {
        if (_selectFocusMode)
            SetSelectFocusMode(false);
        else
            base.OnBackKey();
    }

    private static void RefreshBattlePoint() => UiFullScreenTopBar.Opened?.RefreshBattlePoint();

    /// <summary>Whoever has no such deck yet begins with the player's own character.</summary>
    private static NetHeroDeckData GetHeroDeckData() =>
        UserManager.Instance.FindHeroDeckData(_deckType) ?? MakeDeck(0, [GameUtil.MAIN_HERO_IDX]);

    private static NetHeroDeckData MakeDeck(int leader, IReadOnlyList<int> heroes) =>
        Extensions.MakeHeroDeck(UserManager.Instance.Pid, (int)_deckType, leader, heroes);

    private bool IsDirtyDeck()
    {
        var deck = GetHeroDeckData();
        // Compares results, not steps: a change that was taken back does not count. After
        // switching teams the new one is held against the deck noted on opening.
        return deck.leader_index != _beginFocusIndex || !deck.GetHeroIndexes().SequenceEqual(_beginDeck);
    }

    private static void UseChangedDeck()
    {
        // Runs for each kind of deck, while the rest below concerns only the idle ones.
        _actionPostEquip?.Invoke();
        if (!_deckType.IsIdle())
            return;
        UiUtil.SetSimpleMessage(Battles.IsOnStage ? StringId.TEAM_CHANGED_ON_ROAD : StringId.TEAM_CHANGED);
        // On a stage or against its boss the world is refreshed with the new team. Elsewhere the
        // running game is ended.
        if (GM.IsWorld<EntityStageWorld>() && UserManager.Instance.StageInfo.BattleType is BATTLE_TYPE.STAGE or BATTLE_TYPE.BOSS_CHALLENGE)
            UiBattleWindow.Instance?.RefreshWorld(forced: true);
        else
            GM.Instance?.FinishGame(false);
    }

    private void RefreshDeck()
    {
        // A leader search begun on the old formation must not go on over the new one.
        SetSelectFocusMode(false);
        var deck = GetHeroDeckData();
        _heroIndexes = deck.GetHeroIndexes();
        for (var place = 0; place < GameUtil.MAX_DECK_SLOT; place++)
        {
            var character = _stageCharacters[place];
            character.SetActive(_heroIndexes[place] > 0);
            character.SetHero(_heroIndexes[place]);
            character.SetFocus(place == deck.leader_index);
        }
        _groupDeckSelect.SetActive(_deckType.IsIdle());
        _textDeckNumber.Text = _deckType switch { DECK_TYPE.IDLE_3 => "3", DECK_TYPE.IDLE_2 => "2", _ => "1" };
        // Needed by the count below and later by equipping and dropping. Two of three heroes show
        // as 2/3 with the 2 in red.
        _maxHeroNum = MaxHeroNum;
        _textDeckCount.Text = DeckHeroNum < _maxHeroNum ? string.Format(Missing, DeckHeroNum, _maxHeroNum) : $"{DeckHeroNum}/{_maxHeroNum}";
    }

    /// <summary>
    /// Changes the list it is given. Heroes 3, 8, 9 become 8, 3, 9 with 3 at place 1 as leader. A
    /// single hero 3 is first filled up to 3, 0 and so becomes 0, 3.
    /// </summary>
    private void SendPlaced(List<int> heroes)
    {
        // The second of the order stands in the middle of the front row, where the leader belongs.
        if (heroes.Count < 2)
            heroes.Add(0);
        (heroes[0], heroes[1]) = (heroes[1], heroes[0]);
        var leader = 1;
        // Gives the leader another place if the first choice does not hold.
        GameUtil.ValidateHeroFocus([.. heroes], ref leader);
        var deck = GetHeroDeckData();
        // The stored deck has an entry for each place, so the shorter list is filled up with zeros
        // before the two are compared. An equal team costs no request.
        if (leader == deck.leader_index && heroes.Concat(Enumerable.Repeat(0, GameUtil.MAX_DECK_SLOT - heroes.Count)).SequenceEqual(deck.GetHeroIndexes()))
            UiUtil.SetSimpleMessage(StringId.STRONGEST_TEAM_ALREADY);
        else
            Send(leader, heroes);
    }

    /// <summary>
    /// Changes nothing on screen. That is left to OnReceiveDeckEquipHero.
    /// </summary>
    private void Send(int leader, IReadOnlyList<int> heroes) =>
        OnlineManager.Instance.SendDeckEquipHero(MakeDeck(leader, heroes), OnReceiveDeckEquipHero);

    private void OnReceiveDeckEquipHero(NetDeckEquipHero ev)
    {
        // Before everything else, because Refresh reads the deck back from the player's data.
        OnlineManager.Instance.OnReceiveDeckEquipHero(ev);
        if (!ev.IsOk)
            return;
        // Sets off the event under which Open registered RefreshBattlePoint.
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.HERODECK);
        // What could be done with the chosen hero may have changed.
        ClearSelection();
        Refresh();
    }

    private void OnReceiveChangeHeroDeck(NetChangeHeroDeck ev)
    {
        OnlineManager.Instance.OnReceiveChangeHeroDeck(ev);
        if (!ev.IsOk)
            return;
        // From here on the window edits the team named in the answer.
        _deckType = (DECK_TYPE)ev.heroDeckIdx;
        // A team without a deck is first given one with the main hero alone, and the answer to
        // that request does the refresh.
        if (UserManager.Instance.FindHeroDeckData(_deckType) is not null)
            Refresh();
        else
            Send(0, [GameUtil.MAIN_HERO_IDX]);
    }

    private List<int> ChooseStrongest()
    {
        // The idle decks must keep the main hero, so he is in before strength is compared.
        List<int> heroes = _deckType.IsIdle() ? [GameUtil.MAIN_HERO_IDX] : [];
        // Goes through all cards, so the filters chosen for the list have no say in the team.
        foreach (var slot in _invenSlots.OrderByDescending(static slot => slot.BattlePoint))
        {
            if (slot.GetState() == UiHeroDeckInvenSlot.STATE_TYPE.LOCK || !IsAllowed(slot.GetHeroIdx()))
                continue;
            // The main hero has a place already and must not get a second one.
            if (!heroes.Contains(slot.GetHeroIdx()))
                heroes.Add(slot.GetHeroIdx());
            if (heroes.Count >= _maxHeroNum)
                break;
        }
        // Strength decides who joins, the weapon type who stands where. SendPlaced relies on this
        // order.
        return [.. heroes.Order(Comparer<int>.Create(UiHeroSorter.SortByWeaponType))];
    }
}
