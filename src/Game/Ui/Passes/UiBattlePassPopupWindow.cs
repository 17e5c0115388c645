/*
 * Builds one tab per pass and passes the chosen one on to the pass window inside it. _tabInfo
 * holds the table index of each tab's pass in tab order, so it has to be filled in step with the
 * tabs. Selecting a tab and every update from the pass manager both recompute the icons. The
 * handlers added in Open are taken away again in Quit.
 */
namespace Quellmoor.Game;

/// <summary>All passes, a tab for each.</summary>
public sealed class UiBattlePassPopupWindow : UiFlexibleTabStylePopupWindow, IFullScreen, IAddToEscape, IDontForcedQuit
{
    private const int Groups = 5, PassesOfGroup = 3;

    private readonly List<int> _tabInfo = [];
    private SceneObject _groupNoBattlePass;

    private static BattlePassManager Passes => BattlePassManager.Instance;

    public bool RequireHalfMute() => true;

    public override void Open()
    {
        base.Open();
        Passes.Updated += RefreshNotification;
        ContentsManager.Instance.AddPassUserDayEvent(Passes.SetRefresh);
        RefreshTab();
    }

    public override void Quit()
    {
        Passes.Updated -= RefreshNotification;
        ContentsManager.Instance.RemovePassUserDayEvent(Passes.SetRefresh);
        base.Quit();
    }

    protected override void OnInitializeTabSlot(UiTransform instance, int index, Action<int> ev) =>
        instance.Owner.Get<UiTextTabSlot>()!.InitializeInfo(index, Passes.FindBattlePassInfo(_tabInfo[index])!.GetName(), ev);

    /// <summary>
    /// The two colours share a type and are passed on in the opposite order to the one they arrive
    /// in, so a mix-up would still compile.
    /// </summary>
    protected override void OnRefreshTabSlot(UiTransform instance, Sprite? sprite, Color imageColor, Color textColor, bool isSelected) =>
        instance.Owner.Get<UiTextTabSlot>()!.SetTabInfo(sprite, textColor, imageColor, isSelected);

    protected override void OnSelectTab(int selectIndex, int windowType, UiBaseWindow window)
    {
        Owner.Ui.RebuildLayoutImmediate();   // only then the list knows where its middle is
        (window as UiBattlePassWindow)?.SetBattlePassInfo(_tabInfo[selectIndex]);
        RefreshNotification();
    }

    /// <summary>Passes stand in groups of three: first comes the first of each group, then the second. It opens where something waits.</summary>
    private void RefreshTab()
    {
        ClearTab();
        _tabInfo.Clear();
        var passes = Passes.Passes.ToList();
        for (var i = 0; i < Groups * PassesOfGroup; i++)
        {
            // Walks the groups before the members: i = 0, 1, 2 gives places 0, 3, 6, and i = 5, 6
            // gives 1, 4. Places beyond the list are skipped without leaving a gap in the tabs.
            var place = i % Groups * PassesOfGroup + i / Groups;
            if (!passes.IsValid(place))
                continue;
            _tabInfo.Add(passes[place].TableIdx);
            AddTab(0, 0);
        }
        _groupNoBattlePass.SetActive(_tabInfo.Count == 0);
        // FindIndex gives -1 when no reward waits, and the first tab is taken then.
        SetTabIndex(Math.Max(0, _tabInfo.FindIndex(Passes.IsRemainAnyReward)));
    }

    /// <summary>
    /// The open tab gets no icon of its own; what waits there is shown on the button that claims
    /// everything.
    /// </summary>
    private void RefreshNotification()
    {
        for (var i = 0; i < _tabInfo.Count; i++)
            GetTabComponent<UiTextTabSlot>(i)?.SetActiveNewIcon(i != CurrentTabIndex && Passes.IsRemainAnyReward(_tabInfo[i]));
        NotificationManager.Instance.SetNotification(
            UI_NOTIFICATION_TYPE.BUTTON_BATTLEPASS_RECEIVE_ALL, _tabInfo.IsValid(CurrentTabIndex) && Passes.IsRemainAnyReward(_tabInfo[CurrentTabIndex]));
    }
}
