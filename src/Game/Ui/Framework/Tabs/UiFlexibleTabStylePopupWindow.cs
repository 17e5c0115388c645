/*
 * Builds its tabs at run time: AddTab takes one from a pool and notes its style and window type,
 * and the subclass fills it and wires its press. A press or a call reaches SetTabIndex, which
 * swaps the open window if the new tab needs another, repaints the tabs and lets OnSelectTab fill
 * the window. A tab's number is its place in _menuInstances and holds until ClearTab. Add tabs
 * before choosing one, since AddTab does not repaint the strip.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A popup with a tab for each thing there is at the moment. Nothing is remembered when it closes.</summary>
public abstract partial class UiFlexibleTabStylePopupWindow : UiPopupWindow
{
    private const int INVALID_VALUE = -1;

    /// <summary>A kind of tab and how it looks.</summary>
    private struct TabInfo
    {
        public SceneObject Tab;
        public Sprite? EnableSprite;
        public Sprite? SelectedSprite;
    }

    private readonly record struct TabPair(int TabStyle, int WindowType, UiTransform Instance);

    /// <summary>By window type; several tabs may share one.</summary>
    private UiBaseWindow?[] _menuWindows = [];

    private TabInfo[] _menuStyles;
    private UiTransform _spawnPosition;
    private Color _colorEnableImage = Color.Black;
    private Color _colorActiveImage = Color.White;
    private Color _colorEnableText = Color.Black;
    private Color _colorActiveText = Color.White;
    private SpawnPool? _spawnPool;
    private readonly List<TabPair> _menuInstances = [];
    private int _currentTabIndex = INVALID_VALUE;
    private UiBaseWindow? _currentWindow;

    public int CurrentTabIndex => _currentTabIndex;

    public override void Quit()
    {
        base.Quit();
        ClearTab();
        _currentWindow?.Quit();
        // Forgotten so that the next SetTabIndex opens a window again, even if it is the same one.
        _currentWindow = null;
    }

    /// <summary>Takes off all tabs; the window that is shown stays.</summary>
    public void ClearTab()
    {
        foreach (var tab in _menuInstances)
            _spawnPool!.Despawn(tab.Instance.Owner, Owner);
        _menuInstances.Clear();
        // Otherwise choosing the same number among new tabs would count as a repeat and be
        // ignored.
        _currentTabIndex = INVALID_VALUE;
    }

    public void AddTab(int styleType, int windowType)
    {
        // When no tab is made, no number is used up, so the next one that succeeds takes it.
        if (styleType >= _menuStyles.Length || _spawnPool!.Spawn(_menuStyles[styleType].Tab, _spawnPosition.Owner) is not { } tab)
            return;
        _menuInstances.Add(new TabPair(styleType, windowType, tab.Ui));
        // The tab is already in the list, so its number is the count less one: the third tab gets
        // 2.
        OnInitializeTabSlot(tab.Ui, _menuInstances.Count - 1, OnClickTabButton);
    }

    public void SetTabIndex(int tabIndex)
    {
        if (tabIndex == _currentTabIndex || !_menuInstances.IsValid(tabIndex))
            return;
        var windowType = _menuInstances[tabIndex].WindowType;
        // Checked before anything changes, so a type without a window leaves the former tab and
        // window in place.
        if (!_menuWindows.IsValid(windowType) || _menuWindows[windowType] is not { } window)
            return;
        // Tabs of one window type share a window. Going between them keeps it open, and
        // OnSelectTab fills it for the other thing.
        if (_currentWindow != window)
        {
            _currentWindow?.Quit();
            window.Open();
        }
        _currentWindow = window;
        _currentTabIndex = tabIndex;
        ShowTabs(isChosenNow: true);
        // Comes last, so the subclass finds the window open and CurrentTabIndex already on the new
        // tab.
        OnSelectTab(tabIndex, windowType, window);
    }

    public void OnClickTabButton(int index) => SetTabIndex(index);

    public void RefreshTabWindow() => _currentWindow?.RefreshWindow();

    public T? GetTabComponent<T>(int tabIndex) where T : Component =>
        _menuInstances.IsValid(tabIndex) ? _menuInstances[tabIndex].Instance.Owner.GetBelow<T>() : null;

    protected override void OnCreated()
    {
        base.OnCreated();
        InitializeMenuTab();
    }

    /// <summary>Fills the window for the thing that the tab stands for.</summary>
    protected abstract void OnSelectTab(int selectIndex, int windowType, UiBaseWindow window);

    protected abstract void OnRefreshTabSlot(UiTransform instance, Sprite? sprite, Color imageColor, Color textColor, bool isSelected);

    /// <summary>Fills a new tab and makes a press on it call <paramref name="ev"/> with its number.</summary>
    protected abstract void OnInitializeTabSlot(UiTransform instance, int index, Action<int> ev);

    private void InitializeMenuTab()
    {
        // AddTab relies on the pool, so this has to run before the first tab is added.
        _spawnPool ??= new SceneObject("TabPool").Add<SpawnPool>();
        var pool = _spawnPool.Owner;
        pool.SetParent(Owner);
        // Set after the parent, because these values count from the popup and not from the scene.
        pool.Transform.LocalScale = Vector3.One;
        pool.Transform.LocalPosition = Vector3.Zero;
        pool.Transform.LocalRotation = Vector3.Zero;
    }

    /// <summary>There is nothing to choose from one alone.</summary>
    private void ShowTabs(bool isChosenNow)
    {
        _spawnPosition.Owner.SetActive(_menuInstances.Count > 1);
        for (var i = 0; i < _menuInstances.Count; i++)
        {
            var tab = _menuInstances[i];
            var style = _menuStyles[tab.TabStyle];
            if (i == _currentTabIndex)
                OnRefreshTabSlot(tab.Instance, style.SelectedSprite, _colorActiveImage, _colorActiveText, isChosenNow);
            else
                OnRefreshTabSlot(tab.Instance, style.EnableSprite, _colorEnableImage, _colorEnableText, false);
        }
    }
}
