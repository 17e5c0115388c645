/*
 * Opens other windows from the battle screen and folds the battle menu in and out. Tab clicks turn
 * an index into a window name, while entries of the menu go through OpenFromMenu, which closes the
 * menu before the window opens. SetActiveMenu is where the menu's state changes: it sets button,
 * side group, back key and fade together, so callers should not switch those parts singly. The
 * remaining handlers open their window directly and leave the menu as it is.
 */
namespace Quellmoor.Game;

/// <summary>The ways from the battle to all other windows.</summary>
public sealed partial class UiBattleWindow
{
    /// <summary>The tabs of the menu, each with its window.</summary>
    public enum TAB_TYPE
    {
        /// <summary>
        /// The values are indexes into tabWindows, so a new tab needs its window at the same
        /// position there; MAX is 7, the length of that array, and has no window.
        /// </summary>
        PLAYER_STAT, HERO_DETAIL, HERO_DECK, INVENTORY, CONTENTS, GACHA, SHOP, MAX,
    }

    private const float MenuFadeSeconds = 0.2f;

    /// <summary>
    /// The deck's entry is not read when its tab is clicked, but it keeps the later ones in place:
    /// INVENTORY is 3 and must find the fourth name.
    /// </summary>
    private static readonly string[] tabWindows =
    [
        nameof(UiGrowthPopupWindow), nameof(UiHeroDetailPopupWindow), nameof(UiHeroDeckPopupWindow), nameof(UiInventoryPopupWindow),
        nameof(UiContentWindow), nameof(UiGachaPopupWindow), nameof(UiShopPopupWindow),
    ];

    /// <summary>On its button, while it is closed and open.</summary>
    private readonly Sprite?[] _spriteMenuActive = new Sprite?[2];

    private Image _imageMenu;
    private SceneObject _buttonMenu;
    private CanvasGroup _canvasGroupMenus;
    private SceneObject _besideMenu;
    private SceneObject _buttonCostumeEvent;

    /// <summary>
    /// False as soon as closing begins, although the fading group stays active until its 0.2
    /// seconds are over.
    /// </summary>
    public bool IsMenuOpen => _besideMenu.ActiveSelf;

    public void OnClickMenuPopupWindow(int tab)
    {
        if (tab == (int)TAB_TYPE.HERO_DECK)
            UiHeroDeckPopupWindow.OpenDeck(User.IdleDeckType);
        else if (tabWindows.IsValid(tab))
            UIManager.Instance.OpenWindow(tabWindows[tab]);
    }

    public void OnClickMenuPopupWindow(TAB_TYPE tab) => OnClickMenuPopupWindow((int)tab);

    public void OnClickMenu() => SetActiveMenu(!_canvasGroupMenus.Owner.ActiveSelf);

    public void SetActiveMenu(bool isActive)
    {
        // A fade still under way would work against the new one, and the end of a fade-out would
        // hide a menu that has just been opened again.
        Tweens.Kill(_canvasGroupMenus);
        // Taken off in both cases and added again only on opening, so a closed menu does not keep
        // the back key.
        EscapeManager.Instance.Delete(OnClickMenu);
        _imageMenu.Sprite = _spriteMenuActive[isActive ? 1 : 0];
        _imageMenu.Owner.Transform.LocalRotation = new(isActive ? 180 : 0, 0, 0);
        _buttonMenu.Get<UiNotifyTarget>()?.OnChangeToggle(isActive);
        _besideMenu.SetActive(isActive);
        if (isActive)
        {
            EscapeManager.Instance.Add(OnClickMenu);
            // Looked up at each opening, so an event that starts or ends while the menu is open
            // changes the button only the next time.
            _buttonCostumeEvent.SetActive(CostumeLots.FindEvent(TableManager.Instance, DateUtil.GetUTCNow()) is not null);
            _canvasGroupMenus.Owner.SetActive(true);
            _canvasGroupMenus.Alpha = 0;
            _canvasGroupMenus.Fade(1, MenuFadeSeconds).SetEase(Ease.OutQuad);
        }
        else if (_canvasGroupMenus.Owner.ActiveSelf)
        {
            // The group has to stay active to be seen fading; a menu that is already hidden skips
            // this.
            _canvasGroupMenus.Fade(0, MenuFadeSeconds).SetEase(Ease.InQuad).OnDone(() => _canvasGroupMenus.Owner.SetActive(false));
        }
        RefreshSpecialWidgets();
    }

    public void OnClickMail() => OpenFromMenu<UiMailPopupWindow>();

    public void OnClickBattlePass() => OpenFromMenu<UiBattlePassPopupWindow>();

    public void OnClickAttendance() => OpenFromMenu<UiAttendancePopupWindow>();

    public void OnClickGuild() => OpenFromMenu<UiDominionPopupWindow>(isInBar: true);

    public void OnClickGameEvent() => OpenFromMenu<UiGameEventPopupWindow>(isInBar: true);

    public void OnClickRanking()
    {
        OpenFromMenu<UiRankPopupWindow>();
        // Only an opened window can be found and told which ranking to show, so this comes second;
        // if none is found, nothing happens.
        UIManager.Instance.FindOpenedWindow<UiRankPopupWindow>()?.Initialize(RANK_TYPE.STAGE);
    }

    public void OnClickRoulette() => OpenFromMenu<UiRoulettePopupWindow>();

    public void OnClickDictionary() => OpenFromMenu<UiDictionaryHeroTabWindow>();

    public void OnClickOption() => OpenFromMenu<UiGameOptionPopupWindow>();

    public void OnClickNotice() => OpenFromMenu<UiNoticePopupWindow>();

    /// <summary>The screen sleeps at once instead of after some minutes.</summary>
    public void OnClickSleep()
    {
        SetActiveMenu(false);
        GM.Instance?.GetSleepController()?.Sleep();
    }

    public void OnClickEvent() => UIManager.Instance.OpenWindow<UiEventListPopupWindow>();

    public void OnClickCostumeEvent() => OpenFromMenu<UiHeroCostumeEventPopupWindow>();

    public void OnClickFriend() => UIManager.Instance.OpenWindow<UiFriendPopupWindow>();

    public void OnClickDailyGift() => UIManager.Instance.OpenWindow<UiDailyGiftPopupWindow>();

    public void OnClickFirstPurchaseReward() => UIManager.Instance.OpenWindow<UiFirstPurchaseRewardPopupWindow>();

    public void OnClickTutorialCount() => UIManager.Instance.OpenWindow<UiTutorialCountPopupWindow>();

    public void OnClickOpenDeck() => _mainBottomBar?.OpenWindowHeroDeck();

    /// <summary>With the tabs beside it: its dot stands for them, too.</summary>
    public void OnClickQuest()
    {
        // Until the quests are initialized, a click does nothing.
        if (QuestManager.Instance.IsInitialized)
            _mainBottomBar?.OpenWindow(nameof(UiQuestPopupWindow));
    }

    public void OnClickStage()
    {
        UIManager.Instance.OpenWindow<UiStagePopupWindow>();
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.CHECK_STAGE_INFO, 0, 1);
    }

    public void OnClickProfile()
    {
        UIManager.Instance.OpenWindow<UiProfilePopupWindow>();
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.CHECK_PROFILE, 0, 1);
    }

    /// <summary>
    /// With isInBar the window is opened by its type's name, otherwise by the type itself.
    /// </summary>
    private void OpenFromMenu<T>(bool isInBar = false) where T : UiBaseWindow
    {
        SetActiveMenu(false);
        if (isInBar)
            OpenInBar(typeof(T).Name);
        else
            UIManager.Instance.OpenWindow<T>();
    }
}
