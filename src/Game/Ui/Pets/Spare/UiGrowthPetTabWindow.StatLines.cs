/*
 * Adds optional lines of text and stats to the pet window, drawn from the same spawn pool as the
 * pet cards. A look without the matching layout gets null from the add methods, and nothing is
 * recorded.
 */
namespace Quellmoor.Game;

/// <summary>Lists of all that a pet gives, for a look that has room for them.</summary>
public sealed partial class UiGrowthPetTabWindow
{
    private const string TextSlotName = "text_slot";

    private readonly List<SceneObject> _statInstances = [];
    private readonly List<SceneObject> _InfoAllInstances = [];
    private UiBaseMenuTab? _menuStat;
    private SceneObject? _layoutStat;
    private SceneObject? _layoutInfoAll;
    private int _menuIndex;

    public int MenuIndex => _menuIndex;

    public void OnClickEnhance() => UiUtil.SetSimpleMessage(StringId.LEVEL_UP);

    public void OnClickMenuStat(int index)
    {
        _menuStat?.SetMenuTab(index);
        _menuIndex = index;
        RefreshStats();
    }

    public SceneObject? AddStatTextSlot() => Add(TextSlotName, _layoutStat, _statInstances);

    public SceneObject? AddInfoAllStatSlot() => Add(nameof(UiStatSlot), _layoutInfoAll, _InfoAllInstances);

    private SceneObject? Add(string name, SceneObject? layout, List<SceneObject> lines)
    {
        if (layout is null || _spawnPool.Spawn(name, layout) is not { } line)
            return null;
        lines.Add(line);
        return line;
    }

    /// <summary>
    /// Only forgets the lines. The objects themselves go back with the pool, which ClearPetSlots
    /// empties just before this in Quit.
    /// </summary>
    private void ClearStatLines()
    {
        _statInstances.Clear();
        _InfoAllInstances.Clear();
    }
}
