/*
 * Lets a player choose who of the guild stands at which place of a battle, and shows a battle of
 * both guilds for looking only. The editing window is opened first and then given its battle with
 * SetCurrentTeam; until then a refresh draws no battle. Buttons and drops only send the wish
 * through Send: the slots change at the next RefreshWindow, from what GuildWarHandler holds by
 * then. Places and list share one chosen pid, _selectedPid, and each slot's drag object carries
 * the pid that a drop reads back.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// Sends the guild's fighters into its battles, one battle at a time: by buttons, or by carrying them to a place. Each change is sent at
/// once.
/// </summary>
public sealed partial class UiGuildBattleFormationPopupWindow : UiPopupWindow, IFullScreen, IAddToEscape, IDontForcedQuit
{
    /// <summary>
    /// The array index is the battle_formation of the player drawn there, from 0 to TEAM_SLOT_NUM -
    /// 1.
    /// </summary>
    private readonly UiFormationDeckSlot[] _deckSlots = new UiFormationDeckSlot[GUILD_WAR.TEAM_SLOT_NUM];
    private readonly List<UiFormationPlayerSlot> _playerSlots = [];
    private SpawnPool _spawnPool;
    private ScrollView _scrollPlayerSlot;
    private RichText _textTitle;
    private RichText _textListCount;
    private SceneObject _selectedSlot;
    private SceneObject _selectedEquipButton;
    private SceneObject _groupDragged;
    private UiFormationDeckSlot? _selectedDeckSlot;
    private UiFormationPlayerSlot? _selectedPlayerSlot;
    /// <summary>
    /// Counted from 0, while the title shows it plus 1. -1 means that no battle has been given yet,
    /// and nothing is drawn or equipped then.
    /// </summary>
    private int _currentTeam = -1;
    /// <summary>
    /// Written by both kinds of selection and by a drop. 0 means nobody, and OnClickEquipDeck sends
    /// nothing for it.
    /// </summary>
    private long _selectedPid;
    private bool _isDragging;
    private bool _isInitialized;

    /// <summary>
    /// Asked anew at each read, so a method that compares several players keeps it in a local and
    /// works on one list.
    /// </summary>
    private List<NetGuildWarPlayerData> Team => GuildWarHandler.GetWarPlayersByBattleOrder(_currentTeam, isMyGuild: true);

    bool IFullScreen.RequireHalfMute() => true;

    public override void Open()
    {
        base.Open();
        Owner.MoveToFront();
        // The handler is static, so drags are reported to this window only once Open has put its
        // own method there.
        UiDragDropObject.OnSetEnableAll = OnDragDropEnable;
        Initialize();
    }

    public void Initialize()
    {
        // Stands before the early return because the members are sorted at each opening, while the
        // slots are wired once.
        GuildHandler.Instance.SortMember();
        if (_isInitialized)
            return;
        _isInitialized = true;
        foreach (var (i, slot) in _deckSlots.Index())
        {
            slot.Initialize(i, OnClickDeckSlot);
            // All places report to the same handler, which finds out the place by comparing drop
            // areas.
            slot.DropArea.Get<UiDragDropObject>()!.OnDropEvent = OnDropEvent;
        }
    }

    public void SetCurrentTeam(int teamIdx)
    {
        _currentTeam = teamIdx;
        RefreshWindow();
    }

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        if (_currentTeam < 0)
            return;
        _textTitle.FormatLocalize(_currentTeam + 1);
        RefreshDeck();
        RefreshPlayerSlots();
    }

    /// <summary>Not while somebody hangs on the pointer.</summary>
    public override void Quit()
    {
        if (_isDragging)
            return;
        base.Quit();
        ClearSelection();
        _spawnPool.DespawnAll();
        // The empty list makes RefreshPlayerSlots spawn all slots again after the next opening, as
        // the pool has taken the old ones back.
        _playerSlots.Clear();
    }

    /// <summary>To the first free place.</summary>
    public void OnClickEquipPlayer()
    {
        if (_currentTeam < 0)
            return;
        // -1 has to stand for "none free", because 0 is a real place and would be the default of
        // an empty list.
        var place = FindFreePlaces().DefaultIfEmpty(-1).First();
        if (place < 0)
        {
            UiUtil.SetSimpleMessage(StringId.TEAM_FULL);
            return;
        }
        OnClickEquipDeck(place);
        // Comes after the sending, because it sets _selectedPid to 0 and OnClickEquipDeck would
        // then return at once.
        SelectPlayerSlot(null);
    }

    public void OnClickUnequipDeck()
    {
        // Empty places have pid 0 as well, so without the first test a missing selection would
        // match one of them.
        if (!Array.Exists(_deckSlots, slot => slot.Pid != 0 && slot.Pid == _selectedPid))
            return;
        // -1 as the battle is what OrderOf and SetEquip take for fighting nowhere.
        Send([_selectedPid], [-1], [-1]);
        ClearSelection();
    }

    /// <summary>Those without a battle take the free places in the order of the list.</summary>
    public void OnClickAutoOrganize()
    {
        var free = FindFreePlaces();
        if (free.Count == 0)
        {
            UiUtil.SetSimpleMessage(StringId.TEAM_FULL);
            return;
        }
        ClearSelection();
        // Zip ends with the shorter side: with 5 idle players and 2 free places, the first 2 of
        // the list are sent and 3 stay idle.
        var placed = _playerSlots.FindAll(static slot => OrderOf(slot.Pid) < 0).Zip(free).ToList();
        if (placed.Count > 0)
            Send([.. placed.Select(static pair => pair.First.Pid)], [.. placed.Select(_ => _currentTeam)], [.. placed.Select(static pair => pair.Second)]);
    }

    /// <summary>With whom the chosen one fights.</summary>
    public void OnClickDetailPlayer()
    {
        if (_selectedDeckSlot is { } slot && GuildWarHandler.FindWarPlayer(slot.Pid, isMyGuild: true) is { } player)
            UiRankSlot.ShowDetail(slot.PlayerName, player);
    }

    public void OnClickHeroFocus() => ClearSelection();

    public void OnClickDeckSlot(int slotIdx)
    {
        var slot = _deckSlots[slotIdx];
        if (slot.Pid == 0)
            return;
        // Either call overwrites _selectedPid, so the one that may set it has to come last. A
        // click on the chosen slot passes null and takes the choice back.
        SelectPlayerSlot(null);
        SelectDeckSlot(slot == _selectedDeckSlot ? null : slot);
    }

    public void OnClickPlayerSlot(UiFormationPlayerSlot slot)
    {
        SelectDeckSlot(null);
        SelectPlayerSlot(slot == _selectedPlayerSlot ? null : slot);
    }

    public void OnDropEvent(SceneObject dragged, SceneObject? dropArea)
    {
        // FindIndex gives -1 for an area that is no place here, and the pattern then fails. A drop
        // on the player's own place also ends here, and so does a pid that neither the places nor
        // the list know.
        if (Array.FindIndex(_deckSlots, slot => slot.DropArea == dropArea) is not (>= 0 and var place)
            || dragged.Get<UiDragObject>() is not { Index: var pid } || _deckSlots[place].Pid == pid
            || (!Array.Exists(_deckSlots, slot => slot.Pid == pid) && !_playerSlots.Exists(slot => slot.Pid == pid)))
            return;
        // Clearing sets _selectedPid to 0, so the dropped pid is stored afterwards. If an empty
        // place is dragged onto a filled one, the pid is 0 and OnClickEquipDeck stops it.
        ClearSelection();
        _selectedPid = pid;
        OnClickEquipDeck(place);
    }

    /// <summary>Nobody hangs on the pointer when it is too late, or when nobody could hear of it.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        // Checked each frame, because the phase or the connection may change between picking up
        // and dropping.
        if (_isDragging && (!GuildWarHandler.ScheduleType.IsFormation() || NetManager.Instance.ConnectionState != NetConnectionStep.ConnectedToConnector))
            PointerEvents.CancelDrags();
    }

    /// <summary>
    /// The battle in which the player fights, from 0. -1 also covers a pid that is not found among
    /// the war players.
    /// </summary>
    private static int OrderOf(long pid) => GuildWarHandler.FindWarPlayer(pid, isMyGuild: true)?.battle_order ?? -1;

    /// <summary>
    /// The lists belong side by side: entry i of each gives the pid, the battle and the place of
    /// one player, so they must be equally long.
    /// </summary>
    private static void Send(List<long> pids, List<int> orders, List<int> places) =>
        OnlineManager.SendGuildWarUpdateFormationData(GuildWarHandler.MatchSerialCode, pids, orders, places);

    private List<int> FindFreePlaces()
    {
        var team = Team;
        // Ascending, so the first entry is the lowest free place: when only place 0 is held, the
        // list starts with 1.
        return [.. Enumerable.Range(0, GUILD_WAR.TEAM_SLOT_NUM).Where(place => !team.Exists(player => player.battle_formation == place))];
    }

    /// <summary>Within the battle two change their places; who comes from the list takes the place.</summary>
    private void OnClickEquipDeck(int slotIdx)
    {
        if (_selectedPid == 0 || _currentTeam < 0)
            return;
        var team = Team;
        // Null when the chosen one fights in another battle or in none, as only this battle's team
        // is searched.
        var moved = team.Find(player => player.pid == _selectedPid);
        var occupant = team.Find(player => player.battle_formation == slotIdx);
        // Without the null test a newcomer could not take an empty place, because both would be
        // null and so equal.
        if (moved is not null && moved == occupant)
            return;
        // Moved stands at 1 and is dropped on 3: one message sends the occupant to 1 and moved to
        // 3. Otherwise only the chosen one is sent, even if the place is held.
        if (moved is not null && occupant is not null)
            Send([occupant.pid, moved.pid], [_currentTeam, _currentTeam], [moved.battle_formation, slotIdx]);
        else
            Send([_selectedPid], [_currentTeam], [slotIdx]);
    }

    private void RefreshDeck()
    {
        var team = Team;
        foreach (var (i, slot) in _deckSlots.Index())
        {
            // Nobody at this place gives null, and Set then empties the slot.
            var player = team.Find(player => player.battle_formation == i);
            slot.Set(player, player is null ? null : GuildWarHandler.FindOverview(player.pid, isMyGuild: true), isViewer: false);
        }
    }

    private void RefreshPlayerSlots()
    {
        // Slots are spawned anew for an empty list or a changed count. Otherwise they stay, and
        // only their marks are renewed below.
        if (_playerSlots.Count == 0 || _playerSlots.Count != GuildWarHandler.MyPidList.Count)
        {
            _spawnPool.DespawnAll();
            _playerSlots.Clear();
            foreach (var overview in GuildWarHandler.MyOverviews.Values)
            {
                var slot = _spawnPool.CreateSlot<UiFormationPlayerSlot>(_scrollPlayerSlot.Content!.Owner)!;
                slot.Set(overview, OnClickPlayerSlot);
                slot.SetParentWhileDragging(_groupDragged);
                _playerSlots.Add(slot);
            }
        }
        // Kept slots need this too, since a player's battle can change while the list stays the
        // same.
        foreach (var slot in _playerSlots)
            slot.SetEquip(OrderOf(slot.Pid), _currentTeam);
        // Counts the fighters of all battles, not just of this one: with 12 of 20 placed it reads
        // 12/20.
        _textListCount.Text = $"{_playerSlots.Count(static slot => OrderOf(slot.Pid) >= 0)}/{_playerSlots.Count}";
    }

    private void OnDragDropEnable(bool isEnable) => _isDragging = isEnable;

    private void ClearSelection()
    {
        SelectPlayerSlot(null);
        SelectDeckSlot(null);
    }

    private void SelectPlayerSlot(UiFormationPlayerSlot? slot)
    {
        _selectedPlayerSlot = slot;
        _selectedPid = slot?.Pid ?? 0;
        _selectedSlot.SetActive(slot is not null);
        if (slot is null)
            return;
        // One frame serves the whole list, so it is moved onto the chosen slot and then brought in
        // front of the others.
        _selectedSlot.Transform.Position = slot.Owner.Transform.Position;
        _selectedSlot.MoveToFront();
        // Equipping by button is offered only to those who do not fight in any battle yet.
        _selectedEquipButton.SetActive(OrderOf(slot.Pid) < 0);
    }

    private void SelectDeckSlot(UiFormationDeckSlot? slot)
    {
        // The old mark goes off before the field changes, as the old slot can't be reached through
        // it afterwards.
        _selectedDeckSlot?.SetSelect(false);
        _selectedDeckSlot = slot;
        _selectedPid = slot?.Pid ?? 0;
        slot?.SetSelect(true);
    }
}

/// <summary>A battle of the guild war as both guilds have arranged it.</summary>
public sealed class UiGuildBattleFormationViewerPopupWindow : UiPopupWindow, IFullScreen, IAddToEscape, IDontForcedQuit
{
    private readonly UiFormationDeckSlot[] _deckSlotsLeft = new UiFormationDeckSlot[GUILD_WAR.TEAM_SLOT_NUM];
    private readonly UiFormationDeckSlot[] _deckSlotsRight = new UiFormationDeckSlot[GUILD_WAR.TEAM_SLOT_NUM];
    private readonly RichText[] _guildName = new RichText[GUILD_WAR.CAMP_NUM];
    private RichText _textTitle;
    private int _currentTeam = -1;

    bool IFullScreen.RequireHalfMute() => true;

    public override void Open()
    {
        base.Open();
        Owner.MoveToFront();
    }

    public void SetCurrentTeam(int teamIdx)
    {
        _currentTeam = teamIdx;
        RefreshWindow();
    }

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        if (_currentTeam < 0)
            return;
        _textTitle.FormatLocalize(_currentTeam + 1);
        _guildName[0].Text = GuildWarHandler.MyGuildData?.name ?? "?";
        _guildName[1].Text = GuildWarHandler.OtherGuildData?.name ?? "?";
        RefreshDeck(_deckSlotsLeft, isMyGuild: true);
        RefreshDeck(_deckSlotsRight, isMyGuild: false);
    }

    private void RefreshDeck(UiFormationDeckSlot[] slots, bool isMyGuild)
    {
        var team = GuildWarHandler.GetWarPlayersByBattleOrder(_currentTeam, isMyGuild);
        foreach (var (i, slot) in slots.Index())
        {
            var player = team.Find(player => player.battle_formation == i);
            // With null as handler a click does nothing here, and isViewer below switches dragging
            // off.
            slot.Initialize(i, null);
            slot.Set(player, player is null ? null : GuildWarHandler.FindOverview(player.pid, isMyGuild), isViewer: true);
        }
    }
}

/// <summary>A place in a battle of the guild war, with the whole party of whoever fights there.</summary>
public sealed partial class UiFormationDeckSlot : Component
{
    private const float OwnBeat = 0.37f;   // so that they do not all breathe together

    /// <summary>Where heroes stand who come from the other side.</summary>
    private static readonly int[] IndexFlipX = [9, 10, 11, 6, 7, 8, 3, 4, 5, 0, 1, 2];

    private readonly SkeletonView[] _spines = new SkeletonView[GameUtil.MAX_DECK_SLOT];
    private SceneObject _groupSpines;
    private RichText _textNumber;
    private RichText _textName;
    private UiDragObject _dragObject;
    private SceneObject _objectClickTarget;
    private SceneObject[] _usedForSelection;
    private Action<int>? _onClickEvent;
    private int _slotIndex;

    /// <summary>What is there only together with a player.</summary>
    public SceneObject Cart { get; set; }

    public SceneObject DropArea { get; set; }

    /// <summary>0 when nobody fights here.</summary>
    public long Pid { get; private set; }

    public string PlayerName => _textName.Text;

    public void Initialize(int index, Action<int>? onClickEvent)
    {
        _slotIndex = index;
        _onClickEvent = onClickEvent;
        _textNumber.Text = $"{index + 1}";
    }

    public void Set(NetGuildWarPlayerData? warPlayer, NetPlayerOverviewData? overview, bool isViewer)
    {
        // The drag object gets the same pid, which OnDropEvent reads as its Index.
        _dragObject.Index = Pid = warPlayer?.pid ?? 0;
        Cart.SetActive(Pid != 0);
        _textName.Owner.SetActive(Pid != 0);
        _dragObject.Enabled = !isViewer;
        if (warPlayer is null)
            return;
        _textName.Text = overview?.name ?? "";
        // Judged by the player's guild id, not by the side of the window. It decides both the
        // mirrored place and the facing of the heroes.
        var isMine = warPlayer.guild_id == GuildHandler.Instance.GuildID;
        var heroes = Extensions.GetFirstHeroDeck(GameUtil.ParsePlayerParamLists(warPlayer.hero_deck)).GetHeroIndexes();
        for (var i = 0; i < Math.Min(heroes.Length, _spines.Length); i++)
            Show(FindSpine(i, isMine), TableManager.Instance.ActorTableData.FindData(heroes[i]), isMine, i);
        StandInTheMiddle();
    }

    public void SetSelect(bool isSelected)
    {
        foreach (var mark in _usedForSelection)
            mark.SetActive(isSelected);
    }

    public void OnClickSlot() => _onClickEvent?.Invoke(_slotIndex);

    /// <summary>A party fills its places from the front: the smaller it is, the further aside it would stand.</summary>
    private void StandInTheMiddle()
    {
        // Has to run after the loop in Set, which decides who is active. DefaultIfEmpty supplies a
        // 0 when nobody is shown, because Min and Max throw on an empty list.
        var places = _spines.Where(static spine => spine.Owner.ActiveSelf).Select(static spine => spine.Owner.Ui.AnchoredPosition.X).DefaultIfEmpty().ToList();
        // Brings the midpoint between the outermost heroes to half the width. With a width of 400
        // and heroes from 40 to 200 the shift is (400 - 40 - 200) / 2 = 80, so they stand from 120
        // to 280.
        _groupSpines.Ui.AnchoredPosition = new Vector2((_dragObject.Owner.Ui.Width - places.Min() - places.Max()) / 2, 0);
    }

    /// <summary>
    /// For the other guild the groups of three are reversed: position 0 goes to spine 9, 4 to 7 and
    /// 11 to 2. The table has 12 entries, so the position must stay below 12.
    /// </summary>
    private SkeletonView FindSpine(int position, bool isMyGuild) => _spines[isMyGuild ? position : IndexFlipX[position]];

    private static void Show(SkeletonView view, ActorTable.ActorData? actor, bool isMine, int position)
    {
        // A position without an actor or without a prefab name is hidden, and so StandInTheMiddle
        // leaves it out.
        view.Owner.SetActive(actor is { prefab.Length: > 0 });
        if (actor is not { prefab.Length: > 0 })
            return;
        // A width of -1 mirrors the figure, so that the two guilds face opposite ways.
        view.Owner.Transform.LocalScale = new Vector3(isMine ? 1 : -1, 1, 1);
        view.SetActor(actor.prefab, "wait");
        // Position 0 starts at 0, position 2 at 0.74.
        view.Advance(position * OwnBeat);
    }
}

/// <summary>Somebody of the guild who fights in the war, in the list from which battles are filled.</summary>
public sealed partial class UiFormationPlayerSlot : Component
{
    private Image _imageIcon;
    private Image _imageBorder;
    private RichText _textName;
    private RichText _textBattlePoint;
    private RichText _textTeam;
    private SceneObject _objectEquipped;
    private UiDragObject _dragObject;
    private Action<UiFormationPlayerSlot>? _onClickEvent;

    public long Pid { get; private set; }

    public void Set(NetPlayerOverviewData overviewData, Action<UiFormationPlayerSlot> onClick)
    {
        Pid = overviewData.pid;
        _onClickEvent = onClick;
        // The same key as in the places of a battle, so OnDropEvent treats a drag from the list
        // and one from a place alike.
        _dragObject.Index = Pid;
        _imageIcon.Sprite = UiUtil.FindPortraitSprite(overviewData.portrait_idx);
        _imageBorder.Sprite = UiUtil.FindBorderSprite(overviewData.border_idx);
        _textName.Text = overviewData.name;
        _textBattlePoint.Text = overviewData.total_atk.ToDamageText();
    }

    /// <summary>Who fights in another battle has to leave it first.</summary>
    public void SetEquip(int teamIdx, int currentTeamIdx)
    {
        _objectEquipped.SetActive(teamIdx >= 0);
        if (teamIdx >= 0)
            _textTeam.FormatLocalize(teamIdx + 1);
        // While battle 1 is shown, a player with -1 or 1 can be dragged, but one with 2 cannot.
        _dragObject.Enabled = teamIdx < 0 || teamIdx == currentTeamIdx;
    }

    public void SetParentWhileDragging(SceneObject parent) => _dragObject.SetParentWhileDragging(parent);

    public void OnClickSlot() => _onClickEvent?.Invoke(this);
}
