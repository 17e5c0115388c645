/*
 * Turns each node of a guide script into a coroutine: PlayTutorialGuide, which has initialized the
 * script, yields on Process for one node after the other. Steps that point at something find their
 * control by window or by notification type and hand it to ProcessWaitClick, ProcessWaitOn or
 * ProcessWaitNotify, which move the hand and wait. Block sets _isBlocked, and no further node is
 * begun after that. _hasShown is cleared before each node, so a script has to end with a step that
 * points at something, or the player reads that there is no way.
 */
using System.Collections;

namespace Quellmoor.Game;

/// <summary>The steps of guide scripts. What a step does not find it passes over.</summary>
public sealed partial class TutorialManager
{
    /// <summary>A window that has not opened by then was closed again, such as by a battle that changed.</summary>
    private const float LongestOpening = 5;

    /// <summary>Where any of several buttons will do: the most calls at once first, and all weapons.</summary>
    private static readonly UI_NOTIFICATION_TYPE[][] alike =
    [
        [UI_NOTIFICATION_TYPE.BUTTON_GACHA_10, UI_NOTIFICATION_TYPE.BUTTON_GACHA_1, UI_NOTIFICATION_TYPE.BUTTON_GACHA_AD],
        [
            UI_NOTIFICATION_TYPE.BUTTON_STAT_TRAINING_SWORD, UI_NOTIFICATION_TYPE.BUTTON_STAT_TRAINING_DAGGER,
            UI_NOTIFICATION_TYPE.BUTTON_STAT_TRAINING_BOW, UI_NOTIFICATION_TYPE.BUTTON_STAT_TRAINING_STAFF,
            UI_NOTIFICATION_TYPE.BUTTON_STAT_TRAINING_MACE,
        ],
    ];

    /// <summary>The one that the player sees below the guide's own. The last one counts as current after it has closed, too.</summary>
    private static UiBaseWindow? CurrentWindow =>
        UIManager.Instance.CurrentWindow is { } window and not UiTutorialWindow && UIManager.Instance.ContainsOpenedWindow(window)
            ? window
            : UIManager.Instance.GetCurrentFullScreenWindow();

    /// <summary>
    /// The casts rely on TutorialGuideFactory making the matching data for each type, so a new type
    /// with data needs a case in both places. Data is set only once the node's Initialize has run.
    /// </summary>
    private IEnumerator? Process(TutorialGuideNode node)
    {
        switch (node.EventType)
        {
            case TutorialGuideData.EVENT_TYPE.FOCUS_UI: return ProcessFocusUi((TutorialGuideFocusUiData)node.Data!);
            case TutorialGuideData.EVENT_TYPE.WAIT_WINDOW: return ProcessWaitWindow((TutorialGuideWaitWindowData)node.Data!);
            case TutorialGuideData.EVENT_TYPE.WAIT_SELECT_SLOT: return ProcessWaitSelectSlot();
            case TutorialGuideData.EVENT_TYPE.CHANGE_TAB: return ProcessChangeTab((TutorialGuideChangeTabData)node.Data!);
            // FindButton runs right here, before the coroutine starts, so the window has to be
            // open by now; a WAIT_WINDOW step before this one can see to that.
            case TutorialGuideData.EVENT_TYPE.WAIT_SELECT_BUTTON: return ProcessWaitClick(FindButton(), 0);
            case TutorialGuideData.EVENT_TYPE.WAIT_SELECT_TAB: return ProcessWaitSelectTab((TutorialGuideWaitSelectTabData)node.Data!);
            case TutorialGuideData.EVENT_TYPE.CLICK_BUTTON: return ProcessClickButton((TutorialGuideClickButtonData)node.Data!);
            case TutorialGuideData.EVENT_TYPE.WAIT_SELECT_SUB_TAB: return ProcessWaitSelectSubTab((TutorialGuideWaitSelectTabData)node.Data!);
            case TutorialGuideData.EVENT_TYPE.WAIT_SELECT_NOTIFICATION: return ProcessWaitSelectNotification();
        }
        // NONE, MAX and undefined values end up here, and the caller yields on null instead of a
        // step.
        Log.Error($"EVENT_TYPE is NULL : {node.EventType}");
        return null;
    }

    private IEnumerator ProcessFocusUi(TutorialGuideFocusUiData data)
    {
        // This may take half a second and turn a tab, so the target is looked up only afterwards.
        yield return Uncover(data.NotificationType);
        // With zero the hand rests without limit, and a control that cannot be pressed ends in a
        // block. For GACHA_AUTO the guide goes on after 1.5 seconds, pressed or not, and gives no
        // reason.
        if (NotificationManager.Instance.FindTarget(data.NotificationType) is { } target)
            yield return ProcessWaitNotify(target, GetTutorialType() == TUTORIAL_TYPE.GACHA_AUTO ? ClickWaitSeconds : 0);
    }

    /// <summary>Nobody is left in the dark before a window that does not come.</summary>
    private IEnumerator ProcessWaitWindow(TutorialGuideWaitWindowData data)
    {
        for (var end = Clock.Now + LongestOpening; !UIManager.Instance.IsOpenedWindow(data.TargetWindow) && !_isBlocked;)
        {
            // Block ends this loop as well: after five seconds the message appears, one more frame
            // passes, and _isBlocked stops both the wait and the rest of the script.
            if (Clock.Now >= end)
                Block(StringId.NO_WAY_NOW);
            yield return Wait.EndOfFrame;
        }
    }

    /// <summary>
    /// Not an iterator itself: the window and, except for errands, the slot are chosen when Process
    /// calls it, and only the waiting comes later. STAT_MASTERY_LEVEL_AUTO moves on after 1.5
    /// seconds even without a click.
    /// </summary>
    private IEnumerator ProcessWaitSelectSlot() => CurrentWindow is UiDispatchPopupWindow errands
        ? ProcessWaitErrand(errands)
        : ProcessWaitClick(FindSlotButton(CurrenTargetIdx), GetTutorialType() == TUTORIAL_TYPE.STAT_MASTERY_LEVEL_AUTO ? ClickWaitSeconds : 0);

    /// <summary>Those who are back make room for others. While all are out, the player reads for how long.</summary>
    private IEnumerator ProcessWaitErrand(UiDispatchPopupWindow errands)
    {
        if (errands.GetFirstSlotButton() is null)
        {
            // No free slot and nobody to claim leaves nothing to press, so the script ends here
            // with the time of the first return.
            if (errands.FindClaimButton() is not { } claim)
            {
                Block(StringId.ALL_ON_ERRANDS(UiUtil.ToRemainTimeText(errands.FirstReturn)));
                yield break;
            }
            yield return ProcessWaitClick(claim, 0);
            // The slot need not be free in the very frame of the click, so it gets up to five
            // seconds.
            for (var end = Clock.Now + LongestOpening; errands.GetFirstSlotButton() is null && Clock.Now < end;)
                yield return Wait.EndOfFrame;
        }
        // Looked up anew, as the first answer may have been null. If it still is, ProcessWaitClick
        // ends at once.
        yield return ProcessWaitClick(errands.GetFirstSlotButton(), 0);
    }

    private IEnumerator ProcessChangeTab(TutorialGuideChangeTabData data)
    {
        if (data.TargetWindow == UI_WINDOW_TYPE.NONE)
            yield break;
        // When the wait has timed out, the lookup can come back empty and no tab is turned; a
        // window that is no ITutorialChangeTabWindow is passed over likewise. Purpose stays 0
        // where the script gives none.
        yield return ProcessWaitWindow(data);
        (UIManager.Instance.FindOpenedWindow(data.TargetWindow) as ITutorialChangeTabWindow)?.TutorialChangeTab(CurrenTargetIdx, data.Purpose);
    }

    private IEnumerator ProcessWaitSelectTab(TutorialGuideWaitSelectTabData data)
    {
        var index = TabOf(data);
        // Tabs of the gacha window are toggles, so the step waits for one to be on rather than for
        // a click. A missing toggle becomes a null button, which ends the step at once.
        if (FindAbove<UiGachaPopupWindow>() is { } gacha)
            return gacha.GetToggle(index) is { } toggle ? ProcessWaitOn(toggle, 0) : ProcessWaitClick(null, 0);
        // The first of these windows with a button at the index wins; one that is absent or gives
        // null lets the next be asked. The order therefore matters if several lie above the
        // current window.
        return ProcessWaitClick(
            FindAbove<UiInventoryPopupWindow>()?.MenuTab.GetButton(index)
            ?? FindAbove<UiMinigamePopupWindow>()?.GetButton(index)
            ?? FindAbove<UiTabStylePopupWindow>()?.MenuTab.GetButton(index)
            ?? FindAbove<UiFlexibleTabStylePopupWindow>()?.GetTabComponent<Button>(index),
            0);
    }

    private IEnumerator ProcessWaitSelectSubTab(TutorialGuideWaitSelectTabData data) =>
        ProcessWaitClick(FindAbove<UiTabStylePopupWindow>()?.SubMenuTab?.GetButton(TabOf(data)), 0);

    /// <summary>Without the player.</summary>
    private static IEnumerator ProcessClickButton(TutorialGuideClickButtonData data)
    {
        // Nothing here sets _hasShown, so this step does not count as having shown the way.
        var target = NotificationManager.Instance.FindTarget(data.NotificationType);
        if (target?.NotifyButton is { } button)
        {
            // The fold button is pressed only while the bar is folded, so a script can hold this
            // step whatever state the bar is in.
            if (data.NotificationType != UI_NOTIFICATION_TYPE.BUTTON_FOLD_MAIN_BOTTOM || UiMainBottomBar.Opened is { IsFolded: true })
                button.Click.Invoke();
        }
        else
            target?.NotifyToggle?.IsOn = true;
        // Makes the method an iterator: the press happens when the coroutine runs, not when
        // Process calls the method.
        yield break;
    }

    private IEnumerator ProcessWaitSelectNotification()
    {
        var goal = _currentTutorialTable?.target_noti ?? UI_NOTIFICATION_TYPE.NONE;
        yield return Uncover(goal);
        // Two cases look alike here. If a button is visible but each one costs diamonds, the
        // player reads about tickets; if none is visible, the step just ends, and
        // PlayTutorialGuide gives the reason if this was the last node.
        if (FindFree(goal) is not { } target)
        {
            if (FindVisible(goal) is not null)
                Block(StringId.NO_TICKETS);
            yield break;
        }
        yield return ProcessWaitNotify(target, 0);
    }

    /// <summary>
    /// Diamonds are the player's own: the hand points at what tickets pay, or an advertisement. Somebody can be called with several buttons.
    /// What opened a page bears the same mark as the button there, which comes next.
    /// </summary>
    private UiNotifyTarget? FindFree(UI_NOTIFICATION_TYPE goal) => FindAllVisible(goal).OrderBy(target => target.Owner == _shown).FirstOrDefault(
        static target => target.Owner.GetAllBelow<UiCostSlot>().TrueForAll(static price => !price.GetCost().RewardType.IsDiamond()));

    /// <summary>
    /// A script line with "2/" gives tab 2 for whatever mission; one without a number keeps -1 and
    /// so takes the mission's target.
    /// </summary>
    private int TabOf(TutorialGuideWaitSelectTabData data) => data.TargetIdx < 0 ? CurrenTargetIdx : data.TargetIdx;

    /// <summary>
    /// CurrentWindow is read afresh on each call, so the answer can change between two steps. Null
    /// when no window is open.
    /// </summary>
    private static T? FindAbove<T>() where T : class => CurrentWindow?.Owner.GetAbove<T>();

    /// <summary>The card of a hero, a pet or whatever else the open window lists.</summary>
    private static Button? FindSlotButton(int target) => CurrentWindow switch
    {
        UiHeroStatTabWindow or UiHeroEquipmentRankTabWindow when target != 0 =>
            UIManager.Instance.FindOpenedWindow<UiHeroDetailPopupWindow>()?.TutorialScrollTo(target),
        UiHeroDeckPopupWindow deck when target != 0 => deck.GetHeroButton(target),
        UiHeroDeckPopupWindow deck =>
            deck.GetHeroButton(UiHeroDeckInvenSlot.STATE_TYPE.ACQUIRED) ?? deck.GetHeroButton(UiHeroDeckInvenSlot.STATE_TYPE.EQUIPPED),
        UiInventoryPopupWindow bag => bag.TutorialScrollTo(target),
        UiHeroListPopupWindow heroes => heroes.GetSlotButtonToRaise(target),
        UiTrainingPopupWindow training => training.GetSlotButton(target),
        UiGrowthPetTabWindow pets => pets.FindEnabledPetButton(),
        UiGrowthStatPopupWindow stones => stones.GetEnableStatButton(),
        _ => null,
    };

    /// <summary>
    /// The window decides first and the kind of mission only after it. The dungeon list has its own
    /// null arm, which keeps the mission's arms from pointing at the bottom bar while that list is
    /// open.
    /// </summary>
    private Button? FindButton() => CurrentWindow switch
    {
        UiContentWindow contents => contents.GetButton(CurrenTargetIdx),
        UiGrowthPopupWindow growth => growth.GetButton(CurrenTargetIdx),
        UiDungeonListPopupWindow => null,
        _ => GetTutorialType() switch
        {
            TUTORIAL_TYPE.CHECK_ORB_GACHA_AUTO when UiMainBottomBar.Opened is { IsFolded: true } =>
                NotificationManager.Instance.FindTarget(UI_NOTIFICATION_TYPE.BUTTON_FOLD_MAIN_BOTTOM)?.NotifyButton,
            TUTORIAL_TYPE.TRY_ORB_GACHA => UiMainBottomBar.Opened is { } bar ? bar.ButtonOrb[bar.OpenedIndex] : null,
            _ => null,
        },
    };
}
