namespace Quellmoor.Game;

/// <summary>A dungeon, with ways to the one before and after it.</summary>
public class UiDungeonPopupWindow : UiPopupWindow, IFullScreen, IAddToEscape, IDontForcedQuit
{
    private UiDungeonWindow _dungeonWindow;
    private readonly SceneObject[] _buttonsNext = new SceneObject[2];

    /// <summary>A place among the dungeons that can be entered.</summary>
    private int _tabIndex;

    protected virtual List<int> Groups => UiUtil.MainUiController?.GetWindow<UiDungeonListPopupWindow>()?.GroupDatas ?? [];

    public bool RequireHalfMute() => true;

    /// <summary>After a battle it shows the same dungeon again.</summary>
    public override void Open()
    {
        base.Open();
        foreach (var button in _buttonsNext)
            button.SetActive(Groups.Count > 1);
        SetDungeonTab(-1);
    }

    public override void Quit()
    {
        UIManager.Instance.RefreshWindowIfIsOpened<UiDungeonListPopupWindow>();
        _dungeonWindow.Quit();
        base.Quit();
    }

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        _dungeonWindow.RefreshWindow();
    }

    /// <summary>-1 is the one that is shown already.</summary>
    public virtual void SetDungeonTab(int tabIndex)
    {
        if (tabIndex == -1)
            tabIndex = _tabIndex;
        if (!Groups.IsValid(tabIndex))
            return;
        if (!_dungeonWindow.IsOpen(true))
            _dungeonWindow.Open();
        _tabIndex = tabIndex;
        _dungeonWindow.SetDungeon(Groups[tabIndex]);
    }

    /// <summary>A floor was cleared; the next one is open.</summary>
    public void UpdateDungeonStep(int updatedStep)
    {
        _dungeonWindow.SetCurrentStep(updatedStep);
        RefreshWindow();
    }

    public void OnClickLeft() => SetDungeonTab((_tabIndex + Groups.Count - 1) % Groups.Count);

    public void OnClickRight() => SetDungeonTab((_tabIndex + 1) % Groups.Count);
}
