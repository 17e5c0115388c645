namespace Quellmoor.Game;

/// <summary>The kinds of things that the pools of a battle hold.</summary>
public enum GameBundleIds
{
    Actor, Tile, Bg, Projectile, AreaEffect, VisualEffect, Ui, DropItem, Follower, MAX,
}

/// <summary>Knows by name what the pools should have ready before a battle begins.</summary>
public sealed class DataLoadManager : MonoSingleton<DataLoadManager>
{
    private readonly List<string>[] _dataNames = [.. Enumerable.Range(0, (int)GameBundleIds.MAX).Select(_ => new List<string>())];

    /// <summary>A copy of the names.</summary>
    public string[] GetGameDatas(GameBundleIds poolId) => [.. _dataNames[(int)poolId]];

    /// <summary>The list of the names itself.</summary>
    public List<string> GetGameDataList(GameBundleIds poolId) => _dataNames[(int)poolId];

    /// <summary>Adds a name; false when it is there already.</summary>
    public bool AddDataName(GameBundleIds poolId, string name)
    {
        if (_dataNames[(int)poolId].Contains(name))
            return false;
        _dataNames[(int)poolId].Add(name);
        return true;
    }

    public void ClearDataName()
    {
        foreach (var names in _dataNames)
            names.Clear();
    }
}
