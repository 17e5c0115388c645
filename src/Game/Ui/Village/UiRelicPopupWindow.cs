/*
 * Holds the mine and the relic list behind two tabs and opens one of them at a time. Tab changes
 * reach OpenWindow through OnValueChangedTab, and it quits one window before it opens the other.
 * An opening starts with the mine, and relics found there wait in the list window until its tab is
 * chosen.
 */
namespace Quellmoor.Game;

/// <summary>The Old Well: the mine below it, and the relics that were found there.</summary>
public sealed class UiRelicPopupWindow : UiPopupWindow, IFullScreen, IAddToEscape, IDontForcedQuit
{
    public enum TAB_TYPE
    {
        MINE, LIST,
    }

    private UiToggleGroupOption _groupTab;
    private UiMineMinigame _mineMinigameWindow;
    private UiRelicListWindow _relicListWindow;

    public bool RequireApplyCharacterStat() => true;

    public override void Open()
    {
        base.Open();
        // Where the mine's tab is already on, setting it again would change nothing and report
        // nothing, so its window is opened directly.
        if (_groupTab.GetOnIndex() == (int)TAB_TYPE.MINE)
            OpenWindow(TAB_TYPE.MINE);
        else
            _groupTab.SetOn((int)TAB_TYPE.MINE);
    }

    public override void Quit()
    {
        _mineMinigameWindow.Quit();
        _relicListWindow.Quit();
        base.Quit();
    }

    public override void RefreshWindow()
    {
        _mineMinigameWindow.RefreshWindow();
        _relicListWindow.RefreshWindow();
    }

    public void OnValueChangedTab(bool isOn)
    {
        if (isOn)
            OpenWindow((TAB_TYPE)_groupTab.GetOnIndex());
    }

    /// <summary>Found in the mine: it flashes in the list.</summary>
    public void SetReward(int relicIdx) => _relicListWindow.SetInfo(relicIdx);

    private void OpenWindow(TAB_TYPE type)
    {
        if (type == TAB_TYPE.MINE)
        {
            _relicListWindow.Quit();
            _mineMinigameWindow.Open();
        }
        else
        {
            _mineMinigameWindow.Quit();
            _relicListWindow.Open();
        }
    }
}
