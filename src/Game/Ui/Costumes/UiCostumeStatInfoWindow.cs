/*
 * Adds up the stats of the costumes listed in the player's StatData and shows one line for each
 * stat type, or a notice when there are none.
 */
namespace Quellmoor.Game;

/// <summary>What all clothes of the player give together, worn or not.</summary>
public sealed class UiCostumeStatInfoWindow : UiPopupWindow, IModalWindow, IAddToEscape, IDontForcedQuit
{
    private readonly SortedDictionary<STAT_TYPE, long> _sums = [];
    private SpawnPool _spawnPool;
    private ScrollView _scrollStats;
    private SceneObject _objectNoStats;

    public override void Open()
    {
        base.Open();
        RefreshWindow();
    }

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        // The dictionary outlives a refresh, so without this a second one would double the totals.
        _sums.Clear();
        // A costume without a table row adds nothing. Two costumes with 5 and 7 of the same type
        // give one line with 12.
        foreach (var stat in UserManager.Instance.StatData.CostumeDatas.Keys.SelectMany(
            static idx => TableManager.Instance.CostumeTableData.FindData(idx)?.stat_list ?? []))
            _sums[stat.StatType] = _sums.GetValueOrDefault(stat.StatType) + stat.ParamValue;
        _spawnPool.DespawnAll();
        foreach (var (type, sum) in _sums)
            _spawnPool.CreateSlot<UiStatSlot>(_scrollStats.Content!.Owner)?.SetStat(type, sum);
        _objectNoStats.SetActive(_sums.Count == 0);
    }
}
