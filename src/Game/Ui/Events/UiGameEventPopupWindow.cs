/*
 * Gives each open game event a tab, and all tabs use the same kind of page, a UiGameEventWindow.
 * _tableIndexes holds the event index for each tab position, and the tab callbacks go through it
 * to find their event. Initialize rebuilds tabs and list together, while quest and purchase
 * refreshes only redraw what is there.
 */
namespace Quellmoor.Game;

/// <summary>All events that run now, a tab for each.</summary>
public sealed class UiGameEventPopupWindow : UiFlexibleTabStylePopupWindow, IModalWindow, IAddToEscape, IDontForcedQuit
{
    private readonly List<int> _tableIndexes = [];
    private SceneObject _objNoEvent;

    public override void Open()
    {
        base.Open();
        Initialize();
        RefreshOn(REFRESH_EVENT_TYPE.QUEST, RefreshTabWindow);
        RefreshOn(REFRESH_EVENT_TYPE.PURCHASE, RefreshTabWindow);
    }

    public override void Quit()
    {
        UiBattleWindow.Instance?.RefreshSpecialWidgets();
        QuestManager.Instance.RefreshGameEventNotification();
        base.Quit();
    }

    public void Initialize()
    {
        ClearTab();
        _tableIndexes.Clear();
        foreach (var row in QuestUtil.FindOpenGameEvents())
        {
            // Tabs find their event by position in this list, so the index goes in before its tab
            // is added.
            _tableIndexes.Add(row.idx);
            AddTab(0, (int)TAB_WINDOW_TYPE.DEFAULT);
        }
        SetTabIndex(0);
        _objNoEvent.SetActive(_tableIndexes.Count == 0);
    }

    /// <summary>
    /// The row is taken to exist, as the indexes come from rows that FindOpenGameEvents returned.
    /// </summary>
    protected override void OnInitializeTabSlot(UiTransform instance, int index, Action<int> ev) => instance.Owner.Get<UiTextTabSlot>()!.InitializeInfo(
        index, LocalizeUtil.GetText(TableManager.Instance.GameEventTableData.FindData(_tableIndexes[index])!.name_idx), ev);

    protected override void OnSelectTab(int selectIndex, int windowType, UiBaseWindow window) =>
        (window as UiGameEventWindow)?.Initialize(_tableIndexes[selectIndex]);

    protected override void OnRefreshTabSlot(UiTransform instance, Sprite? sprite, Color imageColor, Color textColor, bool isSelected)
    {
        var tab = instance.Owner.Get<UiTextTabSlot>()!;
        tab.SetTabInfo(sprite, textColor, imageColor, isSelected);
        // The great reward is told at any time, the small ones only where they are not seen.
        var idx = _tableIndexes[tab.TabIndex];
        // The && binds before the ||, so the selected tab is left out for small rewards only. With
        // tab 0 selected, a small reward marks tab 1 but not tab 0.
        tab.SetActiveNewIcon(QuestUtil.GetRemainFinalSlotState(idx, out _, out _) == SLOT_STATE.ACHIEVE
            || tab.TabIndex != CurrentTabIndex && QuestManager.HasGameEventReward(idx));
    }

    private enum TAB_WINDOW_TYPE { DEFAULT }
}
