/*
 * Builds a strip of tabs from pooled slots and shows which one is chosen. AddSubTab spawns a slot,
 * fills it and ties its button to a function value; a click passes that value through SetMenuTab,
 * which swaps the pictures, and then to EventOnClickTab. Tabs are told apart by this value, not by
 * their place in the list.
 */
namespace Quellmoor.Game;

/// <summary>A tab that is made while the game runs.</summary>
public abstract class BaseDynamicMenuSlot : Component
{
    private Button _buttonTab;
    protected int _tabIndex;

    public Button ButtonTab => _buttonTab;

    public int TabIndex => _tabIndex;

    /// <summary>
    /// An implementation has to store functionValue in _tabIndex, because the highlight compares
    /// TabIndex with the value that a click hands over.
    /// </summary>
    public abstract void SetData(string text, int functionValue);
}

/// <summary>A strip of tabs that come and go.</summary>
public sealed class UiBaseDynamicMenuTab : Component
{
    private SpawnPool _spawnPool;
    private UiTransform _spawnTransform;
    private Sprite? _spriteActiveSprite;
    private Sprite? _spriteEnableSprite;
    private readonly List<BaseDynamicMenuSlot> _subTabInstances = [];
    private int _currentTabIndex = -1;

    public UiEvent<int> EventOnClickTab { get; set; } = new();

    public IReadOnlyList<BaseDynamicMenuSlot> SubTabInstances => _subTabInstances;

    public void AddSubTab(string slotName, string title, int functionValue)
    {
        if (_spawnPool.CreateSlot<BaseDynamicMenuSlot>(_spawnTransform.Owner, slotName) is not { } slot)
            return;
        slot.Owner.Name = $"{_subTabInstances.Count}";
        slot.SetData(title, functionValue);
        // A pooled slot can come with handlers from earlier use, which would otherwise fire along
        // with the new one.
        slot.ButtonTab.Click.Clear();
        slot.ButtonTab.Click.Add(() => OnClickTabButton(functionValue));
        _subTabInstances.Add(slot);
    }

    public void OnClickTabButton(int tabIndex)
    {
        SetMenuTab(tabIndex);
        EventOnClickTab.Invoke(tabIndex);
    }

    /// <summary>
    /// Changes only the look and the remembered choice; listeners hear of clicks alone.
    /// </summary>
    public void SetMenuTab(int tabIndex)
    {
        foreach (var slot in _subTabInstances)
        {
            if (slot.ButtonTab.Owner.Get<Image>() is { } image)
                image.Sprite = slot.TabIndex == tabIndex ? _spriteActiveSprite : _spriteEnableSprite;
        }
        _currentTabIndex = tabIndex;
    }

    /// <summary>For tabs that came after the choice.</summary>
    public void SetCurrentTab() => SetMenuTab(_currentTabIndex);

    public void ClearSubTabIsntances()
    {
        foreach (var slot in _subTabInstances)
        {
            slot.ButtonTab.Click.Clear();
            _spawnPool.Despawn(slot.Owner);
        }
        // The chosen value is kept, so after refilling the strip SetCurrentTab marks the tab with
        // the same value again.
        _subTabInstances.Clear();
    }
}
