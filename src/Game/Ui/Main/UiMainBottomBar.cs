namespace Quellmoor.Game;

/// <summary>What the bar shows: its tabs, or what a guild needs in its battle.</summary>
public enum MAINBOTTOM_GROUP_TYPE
{
    MAIN, GUILD_BATTLE,
}

/// <summary>
/// The menu at the foot of the main screen. A main tab shows its sub tabs, a sub tab opens a window. Without a window the orb lies there.
/// </summary>
public sealed partial class UiMainBottomBar : UiBaseWindow, IAssistantWindow
{
    /// <summary>The main tabs, from the left.</summary>
    public enum MAIN_TYPE
    {
        HERO, QUEST, GROWTH, CONTENTS, DOMINION, SHOP, GUILD, MAX,
    }

    private const int HeroDeckTab = 1;
    private const int PurchaseShopTab = 1;
    private const int FirstGuildOnlyTab = 2;

    /// <summary>What each sub tab opens, and the mission that this fulfils.</summary>
    private static readonly (string Window, TUTORIAL_TYPE Mission)[][] windows =
    [
        [(HeroList, 0), (HeroDeck, 0), (nameof(UiGrowthPetTabWindow), 0)],
        [
            (nameof(UiQuestPopupWindow), TUTORIAL_TYPE.CHECK_QUEST), (nameof(UiCollectionBookPopupWindow), TUTORIAL_TYPE.CHECK_COLLECTION),
            (nameof(UiBattlePassPopupWindow), TUTORIAL_TYPE.CHECK_BATTLE_PASS),
        ],
        [(Growth, 0), (nameof(UiGrowthStatPopupWindow), 0), (nameof(UiGrowthRankUpWindow), 0)],
        [
            (nameof(UiDungeonListPopupWindow), 0), (nameof(UiSpecialDungeonListPopupWindow), 0), (nameof(UiArenaPopupWindow), 0),
            (nameof(UiMinigameListPopupWindow), 0),
        ],
        [(nameof(UiDominionPopupWindow), 0)],
        [
            (nameof(UiGachaPopupWindow), 0), (Shop, 0), (Shop, 0), (nameof(UiDailyShopPopupWindow), TUTORIAL_TYPE.CHECK_SHOP_DAILY),
            (nameof(UiExchangePopupWindow), 0),
        ],
        [
            (nameof(UiGuildBasePopupWindow), 0), (nameof(UiGuildRankListPopupWindow), 0), (nameof(UiGuildContentListPopupWindow), 0),
            (nameof(UiGuildShopPopupWindow), 0),
        ],
    ];

    private UiToggleGroupOption _mainToggleGroup;
    private SceneObject _objectSubGroup;
    private readonly UiToggleGroupOption?[] _subToggleGroups = new UiToggleGroupOption?[(int)MAIN_TYPE.MAX];
    private readonly SceneObject[] _transCover = new SceneObject[2];
    private MAIN_TYPE _currentMainType;

    /// <summary>None outside of the main screen.</summary>
    public static UiMainBottomBar? Opened => UIManager.Instance.FindOpenedWindow<UiMainBottomBar>();

    /// <summary>The low form, which leaves more room to the battle.</summary>
    public bool IsFolded { get; private set; }

    /// <summary>Many parts are there twice, for the low and for the high form.</summary>
    public int OpenedIndex => IsFolded ? 0 : 1;

    /// <summary>They lie between the bar and the page that is open.</summary>
    public bool ShowsSubTabs => _objectSubGroup.ActiveSelf && _subToggleGroups[(int)_currentMainType] is not null;

    private bool HasLitTab => _mainToggleGroup.Active is not null;

    public override void Open()
    {
        base.Open();
        RefreshCosts();
        RefreshBattlePoint();
        RefreshEquipSlots();
        SetActiveOrb();
        RefreshOrb(false);
        RefreshOn(REFRESH_EVENT_TYPE.COST, RefreshCosts);
        RefreshOn(REFRESH_EVENT_TYPE.BATTLE_POINT, RefreshBattlePoint);
        RefreshOn(REFRESH_EVENT_TYPE.HERODECK, RefreshBattlePoint);
        RefreshOn(REFRESH_EVENT_TYPE.ORB_EQUIPMENT, RefreshEquipSlots);
        RefreshOnLoad(ResumeOrb);
        ShowOrbTempItem();
    }

    public override void Quit()
    {
        _spineOrbGlow.State?.SetEmpty(0);
        base.Quit();
    }

    /// <summary>A tab that goes dark because another one lit up is no news. Pressing the lit one closes its window.</summary>
    public void OnChangedValueMain(bool value)
    {
        if (!value && HasLitTab)
            return;
        _currentMainType = (MAIN_TYPE)_mainToggleGroup.GetOnIndex();
        if (!HasLitTab)
        {
            GoDark();
            return;
        }
        SetActiveSub(true, isLockSub: false);
        OpenWindow();
    }

    public void OnValueChangedSub(bool value)
    {
        if (value && _objectSubGroup.ActiveSelf)
            OpenWindow();
    }

    /// <summary>Lights a sub tab of the present main tab, which opens its window.</summary>
    public void OnSubToggle(int index) => _subToggleGroups[(int)_currentMainType]?.SetOn(index);

    public int GetCurrentSubIndex() => _subToggleGroups[(int)_currentMainType]?.GetOnIndex() ?? 0;

    /// <summary>Sub tabs take the place of the cover. Some main tabs always begin at their first one, unless that is locked.</summary>
    public void SetActiveSub(bool isActive, bool isLockSub)
    {
        _objectSubGroup.SetActive(isActive);
        if (isActive)
        {
            for (var type = 0; type < _subToggleGroups.Length; type++)
                _subToggleGroups[type]?.Owner.SetActive(type == (int)_currentMainType);
            if (!isLockSub && _currentMainType is MAIN_TYPE.QUEST or MAIN_TYPE.GROWTH or MAIN_TYPE.CONTENTS or MAIN_TYPE.SHOP)
                FirstTabOf((int)_currentMainType)?.IsOn = true;
        }
        if (UIManager.Instance.ContainsBottomRemoveWindow() && UIManager.Instance.GetOpendFullScreenWindowCount() > 0)
            HideCovers();
        else
            _transCover[OpenedIndex].SetActive(!isActive);
        _groupSpineSticks[OpenedIndex].SetActive(!isActive);
    }

    /// <summary>Opens what the lit tabs stand for.</summary>
    public void OpenWindow()
    {
        var subIndex = GetCurrentSubIndex();
        RefreshNotification(_currentMainType);
        if (_currentMainType == MAIN_TYPE.GUILD && subIndex >= FirstGuildOnlyTab && !UserUtil.IsJoinGuild())
        {
            UiUtil.SetSimpleMessage(StringId.JOIN_GUILD_FIRST);
            OnSubToggle(0);
            return;
        }
        var choices = windows[(int)_currentMainType];
        if (_currentMainType is MAIN_TYPE.DOMINION or MAIN_TYPE.GUILD)
            subIndex = Math.Min(subIndex, choices.Length - 1);
        if (!choices.IsValid(subIndex))
            return;
        var (name, mission) = choices[subIndex];
        if (name == HeroDeck)
        {
            CloseCurrentWindow();
            UiHeroDeckPopupWindow.SetDeckType(UserManager.Instance.IdleDeckType, null, null);
        }
        if (UIManager.Instance.FindToOpen(name) is not { } window)
        {
            // The orb stays where nothing comes in its place.
            CloseCurrentWindow();
            _transCover[OpenedIndex].SetActive(true);
            _groupSpineSticks[OpenedIndex].SetActive(true);
            return;
        }
        OpenCurrentWindow(window);
        if (name == Shop && window is UiTabStylePopupWindow shop)
            shop.OpenWindowTab(subIndex - PurchaseShopTab);
        if (mission != TUTORIAL_TYPE.NONE)
            TutorialManager.Instance.UpdateTutorialEvent(mission, 0, 1);
    }

    /// <summary>By the tabs that lead to it; whether there are any.</summary>
    public bool OpenWindow(string name)
    {
        for (var type = 0; type < windows.Length; type++)
        {
            var subIndex = Array.FindIndex(windows[type], choice => choice.Window == name);
            if (subIndex < 0)
                continue;
            LightTabs((MAIN_TYPE)type, subIndex);
            return true;
        }
        return false;
    }

    public void OpenWindowHeroDeck() => LightTabs(MAIN_TYPE.HERO, HeroDeckTab);

    public void OpenWindowPurchaseShop() => LightTabs(MAIN_TYPE.SHOP, PurchaseShopTab);

    public void OpenWindowGuild() => _mainToggleGroup.SetOn((int)MAIN_TYPE.GUILD);

    protected override void OnCreated()
    {
        SetMiddleType(MIDDLE_TYPE.NONE);
        Sprites.Prepare(Owner);
        for (var type = 0; type < windows.Length; type++)
        {
            UiWay.Show(_mainToggleGroup.Toggles[type].Owner, [.. windows[type].Select(static choice => choice.Window)]);
            foreach (var (tab, (window, _)) in (_subToggleGroups[type]?.Toggles ?? []).Zip(windows[type]))
                UiWay.Show(tab.Owner, window);
            FirstTabOf(type)?.SetWithoutEvent(true);
        }
    }

    /// <summary>The first tab that leads somewhere.</summary>
    private Toggle? FirstTabOf(int type) => _subToggleGroups[type]?.Toggles.Find(static tab => tab.Owner.ActiveSelf);

    private static void RefreshNotification(MAIN_TYPE type)
    {
        var notifications = NotificationManager.Instance;
        switch (type)
        {
            case MAIN_TYPE.HERO: notifications.RefreshHero(); break;
            case MAIN_TYPE.QUEST: notifications.RefreshQuest(); break;
            case MAIN_TYPE.CONTENTS: notifications.RefreshContents(); break;
            case MAIN_TYPE.DOMINION: notifications.RefreshDominion(); break;
        }
    }

    private void LightTabs(MAIN_TYPE mainType, int subIndex)
    {
        _mainToggleGroup.SetOn((int)mainType);
        OnSubToggle(subIndex);
    }

    private void HideCovers()
    {
        foreach (var cover in _transCover)
            cover.SetActive(false);
    }
}
