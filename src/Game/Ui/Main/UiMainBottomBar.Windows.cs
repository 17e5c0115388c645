namespace Quellmoor.Game;

/// <summary>The window that the bar opened, and those that were opened from it.</summary>
public sealed partial class UiMainBottomBar
{
    /// <summary>What the middle button does. Without a window the orb is there in its place.</summary>
    public enum MIDDLE_TYPE
    {
        NONE, CLOSE, BACK,
    }

    private const string HeroList = nameof(UiHeroListPopupWindow);
    private const string HeroDeck = nameof(UiHeroDeckPopupWindow);
    private const string Growth = nameof(UiGrowthPopupWindow);
    private const string Shop = nameof(UiShopPopupWindow);
    private const string OrbEquipment = nameof(UiOrbEquipmentPopupWindow);
    private const string EventDungeon = nameof(UiEventDungeonPopupWindow);
    private const string EventList = nameof(UiEventListPopupWindow);

    private readonly List<UiBaseWindow> _subWindows = [];
    private readonly List<UiBaseWindow> _savedWindows = [];
    private readonly SceneObject[] _transInfoBar = new SceneObject[2];
    private SceneObject _transGrowthPopup;
    private ImageSelecter _imageSelectMiddle;
    private UiBaseWindow? _currentWindow;
    private bool _savedActiveSub;

    /// <summary>Growth fills the lower half, whatever form the bar has.</summary>
    public bool IsGrowthOpen => _currentWindow?.UIKey == Growth;

    private bool IsCurrentWindowOpen => _currentWindow is not null && UIManager.Instance.ContainsOpenedWindow(_currentWindow);

    /// <summary>In place of the one that is open. The same one again changes nothing.</summary>
    public void OpenCurrentWindow(UiBaseWindow window)
    {
        if (IsCurrentWindowOpen)
        {
            if (_currentWindow == window)
                return;
            var isEvent = _currentWindow!.UIKey == EventDungeon;
            CloseCurrentWindow();
            if (isEvent)
                UIManager.Instance.FindOpenedWindow<UiEventListPopupWindow>()?.QuitNoAnimation();
        }
        // What the menu opened, such as the bag: after the next battle it would come back above the new one.
        for (var left = UIManager.Instance.GetOpendFullScreenWindowCount(); left > 0; left--)
            UIManager.Instance.QuitFullScreenWindow();
        // Before it opens: it must not become a sub-window of itself.
        _currentWindow = window;
        window.Open();
        window.SetQuitCallBack(PostQuitWindow);
        if (window.UIKey is Growth or OrbEquipment)
            _transInfoBar[OpenedIndex].SetParent(_transGrowthPopup, false);
        if (window is IBottomRemoveWindow)
        {
            HideCovers();
            foreach (var sticks in _groupSpineSticks)
                sticks.SetActive(false);
        }
        SetMiddleType(MIDDLE_TYPE.CLOSE);
        Owner.MoveToFront();
        UiBattleWindow.Instance?.SetActiveMenu(false);
        UiBattleWindow.Instance?.PlaceBottom();
    }

    public void CloseCurrentWindow()
    {
        foreach (var window in _subWindows.ToArray())
            window.Quit();
        if (IsCurrentWindowOpen)
        {
            _currentWindow!.SetQuitCallBack(null);
            _currentWindow.Quit();
        }
        _currentWindow = null;
        if (_transInfoBar[OpenedIndex].Parent != _transCover[OpenedIndex])
            _transInfoBar[OpenedIndex].SetParent(_transCover[OpenedIndex], false);
        SetMiddleType(MIDDLE_TYPE.NONE);
        UiBattleWindow.Instance?.PlaceBottom();
    }

    /// <summary>Full-screen windows come here when they open: one that lies on the bar's own leads back to it.</summary>
    public void AddSubWindow(UiBaseWindow window)
    {
        if (_currentWindow is null || _currentWindow == window || _subWindows.Contains(window))
            return;
        _subWindows.Add(window);
        window.SetQuitCallBack(PostQuitSubWindow);
        // Growth and orb gear lie on the bar's canvas, above whatever fills the screen.
        if (_currentWindow is not IFullScreen)
            _currentWindow.PushWindow();
        SetMiddleType(MIDDLE_TYPE.BACK);
    }

    public void SetMiddleType(MIDDLE_TYPE middleType)
    {
        _imageSelectMiddle.Select((int)middleType);
        _imageSelectMiddle.Owner.SetActive(middleType != MIDDLE_TYPE.NONE);
        _objectGroupOrb.SetActive(middleType == MIDDLE_TYPE.NONE);
    }

    public void OnClickMiddle()
    {
        if (_imageSelectMiddle.Index == (int)MIDDLE_TYPE.CLOSE)
            CloseAll();
        else if (_imageSelectMiddle.Index == (int)MIDDLE_TYPE.BACK)
            _subWindows.LastOrDefault()?.Quit();
    }

    /// <summary>Closes the windows to open them again after another battle has begun. The main tab stays lit.</summary>
    public void SaveCurrentWindow()
    {
        if (!IsCurrentWindowOpen)
            return;
        _savedWindows.Add(_currentWindow!);
        _savedWindows.AddRange(_subWindows);
        _savedActiveSub = _objectSubGroup.ActiveSelf;
        CloseCurrentWindow();
    }

    public void LoadCurrentWindow()
    {
        if (_savedWindows.Count == 0)
            return;
        SetActiveSub(_savedActiveSub, isLockSub: true);
        SetActiveOrb();
        OpenCurrentWindow(_savedWindows[0]);
        foreach (var window in _savedWindows.Skip(1))
            window.Open();
        _savedWindows.Clear();
    }

    /// <summary>Growth lies over the battle: what happens there now must be seen.</summary>
    public void CloseGrowthWindow()
    {
        if (UIManager.Instance.FindWindowUI(Growth)?.IsOpen(false) == true)
            OnClickMiddle();
    }

    /// <summary>No window is open, no tab is lit, and the orb is there.</summary>
    public void GoDark()
    {
        CloseCurrentWindow();
        SetActiveSub(false, isLockSub: false);
        RefreshOrb(false);
        _mainToggleGroup.SetOff();
    }

    private void CloseAll()
    {
        var wasEvent = _currentWindow?.UIKey == EventDungeon;
        GoDark();
        // Back among the others that are on.
        if (wasEvent)
            UIManager.Instance.OpenWindow(EventList);
    }

    /// <summary>The player closed the bar's window itself.</summary>
    private void PostQuitWindow()
    {
        if (_currentWindow is not null && !IsCurrentWindowOpen)
            CloseAll();
    }

    private void PostQuitSubWindow()
    {
        _subWindows.RemoveAll(static window => !UIManager.Instance.ContainsOpenedWindow(window));
        if (_subWindows.Count > 0)
            return;
        if (_currentWindow is not IFullScreen && IsCurrentWindowOpen)
            _currentWindow!.PopWindow();
        SetMiddleType(_currentWindow is null ? MIDDLE_TYPE.NONE : MIDDLE_TYPE.CLOSE);
    }
}
