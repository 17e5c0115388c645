namespace Quellmoor.Game;

/// <summary>The ways from the battle to all other windows.</summary>
public sealed partial class UiBattleWindow
{
    /// <summary>The tabs of the menu, each with its window.</summary>
    public enum TAB_TYPE
    {
        PLAYER_STAT, HERO_DETAIL, HERO_DECK, INVENTORY, CONTENTS, GACHA, SHOP, MAX,
    }

    private const float MenuFadeSeconds = 0.2f;

    private static readonly string[] tabWindows =
    [
        "UiGrowthPopupWindow", "UiHeroDetailPopupWindow", "UiHeroDeckPopupWindow", "UiInventoryPopupWindow", "UiContentWindow", "UiGachaPopupWindow",
        "UiShopPopupWindow",
    ];

    private CanvasGroup _canvasGroupMenus;
    private SceneObject _buttonCostumeEvent;

    public void OnClickMenuPopupWindow(int tab)
    {
        if (tab == (int)TAB_TYPE.HERO_DECK)
            UiHeroDeckPopupWindow.OpenDeck(User.IdleDeckType, null, null);
        else if (tabWindows.IsValid(tab))
            Open(tabWindows[tab]);
    }

    public void OnClickMenuPopupWindow(TAB_TYPE tab) => OnClickMenuPopupWindow((int)tab);

    public void OnClickMenu() => SetActiveMenu(!_canvasGroupMenus.Owner.ActiveSelf);

    public void SetActiveMenu(bool isActive)
    {
        Tweens.Kill(_canvasGroupMenus);
        EscapeManager.Instance.Delete(OnClickMenu);
        if (isActive)
        {
            EscapeManager.Instance.Add(OnClickMenu);
            _buttonCostumeEvent.SetActive(CostumeLots.FindEvent(TableManager.Instance, DateUtil.GetUTCNow()) is not null);
            _canvasGroupMenus.Owner.SetActive(true);
            _canvasGroupMenus.Alpha = 0;
            _canvasGroupMenus.Fade(1, MenuFadeSeconds).SetEase(Ease.OutQuad);
        }
        else if (_canvasGroupMenus.Owner.ActiveSelf)
        {
            _canvasGroupMenus.Fade(0, MenuFadeSeconds).SetEase(Ease.InQuad).OnDone(() => _canvasGroupMenus.Owner.SetActive(false));
        }
        RefreshSpecialWidgets();
    }

    public void OnClickMail() => OpenFromMenu("UiMailPopupWindow");

    public void OnClickBattlePass() => OpenFromMenu("UiBattlePassPopupWindow");

    public void OnClickAttendance() => OpenFromMenu("UiAttendancePopupWindow");

    public void OnClickGuild() => OpenFromMenu("UiDominionPopupWindow", isInBar: true);

    public void OnClickGameEvent() => OpenFromMenu("UiGameEventPopupWindow", isInBar: true);

    public void OnClickRanking()
    {
        OpenFromMenu(nameof(UiRankPopupWindow));
        UIManager.Instance.FindOpenedWindow<UiRankPopupWindow>()?.Initialize(RANK_TYPE.STAGE);
    }

    public void OnClickRoulette() => OpenFromMenu("UiRoulettePopupWindow");

    public void OnClickDictionary() => OpenFromMenu(nameof(UiDictionaryHeroTabWindow));

    public void OnClickOption() => OpenFromMenu("UiGameOptionPopupWindow");

    public void OnClickNotice() => OpenFromMenu("UiNoticePopupWindow");

    /// <summary>At once instead of after some minutes.</summary>
    public void OnClickSleep()
    {
        SetActiveMenu(false);
        GM.Instance?.GetSleepController()?.Sleep();
    }

    public void OnClickDungeon() => Open("UiDungeonListPopupWindow");

    public void OnClickEvent() => Open("UiEventListPopupWindow");

    public void OnClickCostumeEvent() => OpenFromMenu(nameof(UiHeroCostumeEventPopupWindow));

    public void OnClickCollectionStage() => Open("UiCollectionBookPopupWindow");

    public void OnClickFriend() => Open(nameof(UiFriendPopupWindow));

    public void OnClickDailyGift() => Open("UiDailyGiftPopupWindow");

    public void OnClickFirstPurchaseReward() => Open("UiFirstPurchaseRewardPopupWindow");

    public void OnClickTutorialCount() => Open("UiTutorialCountPopupWindow");

    public void OnClickOpenDeck() => _mainBottomBar?.OpenWindowHeroDeck();

    /// <summary>With the tabs beside it: its dot stands for them, too.</summary>
    public void OnClickQuest()
    {
        if (QuestManager.Instance.IsInitialized)
            _mainBottomBar?.OpenWindow("UiQuestPopupWindow");
    }

    public void OnClickStage()
    {
        Open("UiStagePopupWindow");
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.CHECK_STAGE_INFO, 0, 1);
    }

    public void OnClickProfile()
    {
        Open("UiProfilePopupWindow");
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.CHECK_PROFILE, 0, 1);
    }

    private void OpenFromMenu(string window, bool isInBar = false)
    {
        SetActiveMenu(false);
        if (isInBar)
            OpenInBar(window);
        else
            Open(window);
    }

    private static void Open(string window) => UIManager.Instance.OpenWindow(window);
}
