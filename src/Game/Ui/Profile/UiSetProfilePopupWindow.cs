/*
 * Lets the player look through portraits, borders and titles and put one on. SetTab picks the pane
 * and RefreshWindow fills the list of the current tab. Portraits and borders share one scroll view
 * and the path ShowIcons, then a click handler, then Select; a click there is only a preview until
 * OnClickEquipment sends it. Titles have their own pane, and their slots carry their own buttons,
 * whose replies redraw the list. All slots come from one pool, so Clear has to empty all three
 * lists together.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Where the player chooses a portrait, a border and a title.</summary>
public sealed class UiSetProfilePopupWindow : UiPopupWindow, IAddToEscape, IModalWindow, IDontForcedQuit
{
    public enum TAB
    {
        PORTRAIT, FRAME, TITLE,
    }

    /// <summary>
    /// Stands for no selection yet, which makes the next Select scroll to its slot.
    /// </summary>
    private const int None = -1;

    private SpawnPool _spawnPool;
    private SceneObject[] _objectTabs = new SceneObject[2];
    private ToggleGroup _toggleGroupTab;
    private ToggleGroup _toggleGroupGrade;
    private Image _imagePortrait;
    private Image _imageBorder;
    private RichText _textName;
    private RichText _textCondition;
    private ScrollView _scrollIcons;
    private Button _buttonEquipment;
    private ScrollView _scrollTitles;
    private RichText _textOwnedCount;
    private readonly List<UiIconSlot> _portraitList = [];
    private readonly List<UiIconSlot> _borderList = [];
    private readonly List<UiTitleSlot> _titleList = [];
    private TAB _currentTab;
    private int _selectedIdx = None;
    private BigInteger _battlePoint;

    private static UserManager User => UserManager.Instance;

    public override void Open()
    {
        base.Open();
        SetTab(_currentTab);
        // Stores the starting value, against which a later title gain is measured.
        UpdateBattlePoint(isShowDiff: false);
        RefreshOn(REFRESH_EVENT_TYPE.PORTRAIT, RefreshWindow);
    }

    public override void Quit()
    {
        // Must run while _currentTab still names the list being left.
        Know();
        Clear();
        base.Quit();
    }

    public void SetTab(TAB tab)
    {
        _currentTab = tab;
        _selectedIdx = None;
        // Pane 0 serves portraits and borders alike, pane 1 serves titles.
        _objectTabs.ShowOnly(tab == TAB.TITLE ? 1 : 0);
        RefreshWindow();
    }

    public void OnValueChangedTab(bool value)
    {
        // A switch also reports the toggle that goes off; only the one that goes on counts.
        if (!value)
            return;
        // Comes before SetTab, which overwrites the tab whose new marks are to be cleared.
        Know();
        // The toggles have to stand in the order of TAB, as the position is cast straight to it.
        SetTab((TAB)IndexOf(_toggleGroupTab));
    }

    public void OnValueChangedGrade(bool value)
    {
        if (value)
            RefreshTitle();
    }

    public override void RefreshWindow()
    {
        if (User.PlayerData is not { } player)
            return;
        // Puts back what is really worn, in place of any preview.
        _imagePortrait.Sprite = UiUtil.FindPortraitSprite(player.portrait_idx);
        _imageBorder.Sprite = UiUtil.FindBorderSprite(player.border_idx);
        switch (_currentTab)
        {
            case TAB.PORTRAIT: RefreshPortrait(player); break;
            case TAB.FRAME: RefreshBorder(player); break;
            default: RefreshTitle(); break;
        }
    }

    public void OnClickEquipment()
    {
        // On the title tab this does nothing, since each title slot sends its own request.
        if (_currentTab == TAB.FRAME)
            OnlineManager.Instance.SendChangePlayerBorder(_selectedIdx);
        else if (_currentTab == TAB.PORTRAIT)
            OnlineManager.Instance.SendChangePlayerPortrait(_selectedIdx);
    }

    /// <summary>Whoever leaves a list has seen it: nobody touches each new face only to put out a dot.</summary>
    private void Know()
    {
        if (_currentTab == TAB.PORTRAIT)
            User.FirstAcquiredPortrait.Clear();
        else if (_currentTab == TAB.FRAME)
            User.FirstAcquiredBorder.Clear();
        NotificationManager.Instance.RefreshProfile();
    }

    /// <summary>
    /// Falls back to the first toggle when none is active.
    /// </summary>
    private static int IndexOf(ToggleGroup group) => group.Active is { } active ? group.Toggles.IndexOf(active) : 0;

    private void Clear()
    {
        // This takes back the slots of every list, so no list may keep its references afterwards.
        _spawnPool.DespawnAll();
        _portraitList.Clear();
        _borderList.Clear();
        _titleList.Clear();
        _selectedIdx = None;
    }

    private void RefreshPortrait(NetPlayerData player)
    {
        // Borders lie in the same scroll content, so they are hidden and kept for the next visit.
        _borderList.ForEach(static slot => slot.Owner.SetActive(false));
        // Portraits are tracked as new by own_value, borders by their own idx; the last value of
        // Icon carries whichever applies.
        ShowIcons(_portraitList, UiIconSlot.ICON_TYPE.PORTRAIT, OnClickPortrait, TableManager.Instance.PortraitTableData.Infos.ConvertAll(
            static row => new Icon(row.idx, UiUtil.FindPortraitSprite(row.idx), QuestUtil.GetOwnPortrait(row.idx), row.own_value)));
        // Index 0 counts as portrait 1, so a player who never chose still has a selection.
        OnClickPortrait(Math.Max(1, player.portrait_idx));
    }

    private void RefreshBorder(NetPlayerData player)
    {
        _portraitList.ForEach(static slot => slot.Owner.SetActive(false));
        ShowIcons(_borderList, UiIconSlot.ICON_TYPE.BORDER, OnClickBorder, TableManager.Instance.BorderTableData.Infos.ConvertAll(
            static row => new Icon(row.idx, UiUtil.FindBorderSprite(row.idx), QuestUtil.GetOwnBorder(row.idx), row.idx)));
        OnClickBorder(Math.Max(1, player.border_idx));
    }

    private void ShowIcons(List<UiIconSlot> slots, UiIconSlot.ICON_TYPE type, Action<int> onClick, List<Icon> icons)
    {
        for (var i = 0; i < icons.Count; i++)
        {
            // Slots are reused by position and made only when the list is longer than before: with
            // 8 slots and 10 icons, two are added.
            if (i == slots.Count)
            {
                if (_spawnPool.CreateSlot<UiIconSlot>(_scrollIcons.Content!.Owner) is not { } made)
                    return;
                slots.Add(made);
            }
            slots[i].Owner.SetActive(true);
            slots[i].Set(icons[i].Idx, icons[i].Sprite, type, onClick);
            slots[i].SetLock(!icons[i].IsOwned);
            slots[i].SetNotify(icons[i].NoticeIdx);
        }
    }

    /// <summary>Chooses it; once it was looked at it is no longer new.</summary>
    private void OnClickPortrait(int index)
    {
        if (TableManager.Instance.PortraitTableData.FindData(index) is not { } row)
            return;
        // Taken out before Select, which sets the slot's mark again and refreshes the profile
        // notification.
        User.FirstAcquiredPortrait.Remove(row.own_value);
        _imagePortrait.Sprite = UiUtil.FindPortraitSprite(index);
        Select(_portraitList, index, row.own_value, Math.Max(1, User.PlayerData!.portrait_idx), row.name_idx, row.description_idx);
    }

    private void OnClickBorder(int index)
    {
        if (TableManager.Instance.BorderTableData.FindData(index) is not { } row)
            return;
        User.FirstAcquiredBorder.Remove(row.idx);
        _imageBorder.Sprite = UiUtil.FindBorderSprite(index);
        Select(_borderList, index, row.idx, Math.Max(1, User.PlayerData!.border_idx), row.name_idx, row.description_idx);
    }

    /// <summary>
    /// Marks the chosen and the worn slot and fills in the texts. It relies on ShowIcons having set
    /// the locks, because the button is enabled only for an unlocked icon that is not worn already.
    /// </summary>
    private void Select(List<UiIconSlot> slots, int index, int noticeIdx, int equippedIdx, int name, int description)
    {
        _textName.Text = LocalizeUtil.GetText(name);
        _textCondition.Text = LocalizeUtil.GetText(description);
        foreach (var slot in slots)
        {
            slot.SetSelect(slot.Index == index);
            slot.SetEquippped(slot.Index == equippedIdx);
            if (slot.Index != index)
                continue;
            slot.SetNotify(noticeIdx);
            _buttonEquipment.Interactable = !slot.IsLocked && index != equippedIdx;
            // Scrolls only for the first selection after a tab change, so the list does not jump
            // under the player's finger at each click.
            if (_selectedIdx != None)
                continue;
            // Slots made a moment ago have no final place until the layout is rebuilt, and the
            // scroll needs it.
            Layout.RebuildNow(_scrollIcons.Content!);
            _scrollIcons.ScrollCenterOnItem(slot.Owner.Ui);
        }
        _selectedIdx = index;
        NotificationManager.Instance.RefreshProfile();
    }

    private void RefreshTitle()
    {
        Clear();
        // Grade groups count from 1, toggles from 0: the third toggle shows group 3. An unknown
        // group gives an empty list.
        foreach (var title in TableManager.Instance.TitleTableData.FindGroupData(IndexOf(_toggleGroupGrade) + 1) ?? [])
        {
            if (_spawnPool.CreateSlot<UiTitleSlot>(_scrollTitles.Content!.Owner) is not { } slot)
                continue;
            slot.Set(title, OnClickAcquireTitle, OnClickEquipmentTitle);
            _titleList.Add(slot);
        }
        UpdateTitleButtonState();
    }

    /// <summary>What the player has or can have stands first.</summary>
    private void UpdateTitleButtonState()
    {
        // States come first, because SortOrder is worked out from them.
        _titleList.ForEach(static slot => slot.UpdateButtonState());
        _titleList.Sort(static (a, b) => b.SortOrder.CompareTo(a.SortOrder));
        _titleList.ForEach(static slot => slot.Owner.MoveToFront());
        // A title that is earned but not yet acquired stands among the first but is not counted: 2
        // to equip, 1 equipped and 1 to acquire out of 10 give 3/10.
        var owned = _titleList.Count(static slot => slot.State is UiTitleSlot.BUTTON.EQUIPMENT or UiTitleSlot.BUTTON.EQUIPPED);
        _textOwnedCount.Text = $"{owned}/{_titleList.Count}";
    }

    private void OnClickAcquireTitle(int index) => OnlineManager.Instance.SendPlayerTitleAcquire(index, ev =>
    {
        // The reply is handled even if the window has been closed meanwhile; only the drawing
        // below needs it alive.
        OnlineManager.Instance.OnReceivePlayerTitleAcquire(ev);
        if (!this.IsAlive())
            return;
        UpdateTitleButtonState();
        UpdateBattlePoint(isShowDiff: true);
    });

    private void OnClickEquipmentTitle(int index) => OnlineManager.Instance.SendPlayerTitleEquip(index, ev =>
    {
        OnlineManager.Instance.OnReceivePlayerTitleEquip(ev);
        if (this.IsAlive())
            UpdateTitleButtonState();
    });

    private void UpdateBattlePoint(bool isShowDiff)
    {
        var now = User.GetBattlePointByIdleDeck();
        // Shows the change since the last stored value: 1000 before and 1250 now shows 250.
        if (isShowDiff)
            UiUtil.ShowUpdatedBattlePoint(now - _battlePoint);
        _battlePoint = now;
    }

    /// <param name="NoticeIdx">By which it is known whether the player has looked at it.</param>
    private readonly record struct Icon(int Idx, Sprite? Sprite, bool IsOwned, int NoticeIdx);
}
