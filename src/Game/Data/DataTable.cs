namespace Quellmoor.Game;

/// <summary>A table of read-only game data.</summary>
public interface ITable;

/// <summary>What all tables share: they are filled from text.</summary>
public abstract class DataTable : DataAsset, ITable
{
    /// <summary>Appends the rows of a text; see <see cref="TableReader"/>.</summary>
    public abstract void Read(ReadOnlySpan<char> text);
}

/// <summary>Rows in the order in which their author wrote them.</summary>
public abstract class DataTable<TRow> : DataTable where TRow : class, new()
{
    public List<TRow> Infos = [];

    public override void Read(ReadOnlySpan<char> text) => TableReader.Read(Infos, text);

    /// <summary>Tells of a key that comes twice. Such a table has no lookup at all, rather than half of one.</summary>
    private protected Exception Repeated(object key) => new ArgumentException($"{GetType().Name} has the key {key} twice");
}

/// <summary>A table whose rows are found by one key. The map is built at the first question.</summary>
public abstract class KeyedTable<TKey, TRow> : DataTable<TRow> where TKey : notnull where TRow : class, new()
{
    private Dictionary<TKey, TRow>? _dataDictionary;

    public Dictionary<TKey, TRow> GetDataDictionary()
    {
        if (_dataDictionary is not null)
            return _dataDictionary;
        var rows = new Dictionary<TKey, TRow>(Infos.Count);
        foreach (var row in Infos)
        {
            if (!rows.TryAdd(KeyOf(row), row))
                throw Repeated(KeyOf(row));
        }
        return _dataDictionary = rows;
    }

    public TRow? FindData(TKey key) => GetDataDictionary().GetValueOrDefault(key);

    public bool Contains(TKey key) => GetDataDictionary().ContainsKey(key);

    protected abstract TKey KeyOf(TRow row);
}

/// <summary>A table whose rows are found by two keys, the second within the first.</summary>
public abstract partial class PairKeyedTable<TFirst, TSecond, TRow> : DataTable<TRow>
    where TFirst : notnull where TSecond : notnull where TRow : class, new()
{
    private Dictionary<TFirst, Dictionary<TSecond, TRow>>? _dataDictionary;

    public Dictionary<TFirst, Dictionary<TSecond, TRow>> GetDataDictionary()
    {
        if (_dataDictionary is not null)
            return _dataDictionary;
        var rows = new Dictionary<TFirst, Dictionary<TSecond, TRow>>();
        foreach (var row in Infos)
        {
            var (first, second) = KeysOf(row);
            if (!rows.TryGetValue(first, out var inner))
                rows[first] = inner = [];
            if (!inner.TryAdd(second, row))
                throw Repeated((first, second));
        }
        return _dataDictionary = rows;
    }

    public TRow? FindData(TFirst first, TSecond second) =>
        GetDataDictionary().TryGetValue(first, out var inner) ? inner.GetValueOrDefault(second) : null;

    protected abstract (TFirst, TSecond) KeysOf(TRow row);
}

/// <summary>A keyed table whose rows also form groups.</summary>
public abstract class GroupedTable<TGroup, TKey, TRow> : KeyedTable<TKey, TRow>
    where TGroup : notnull where TKey : notnull where TRow : class, new()
{
    private Dictionary<TGroup, List<TRow>>? _dataGroupDictionary;

    public Dictionary<TGroup, List<TRow>> GetGroupDataDictionary() => _dataGroupDictionary ??= TableGroups.Of(Infos, GroupOf);

    /// <summary>The rows of the group in table order, or none.</summary>
    public List<TRow>? FindGroupData(TGroup group) => GetGroupDataDictionary().GetValueOrDefault(group);

    public bool ContainsGroup(TGroup group) => GetGroupDataDictionary().ContainsKey(group);

    protected abstract TGroup GroupOf(TRow row);
}

/// <summary>A table with two keys whose rows also form groups.</summary>
public abstract partial class GroupedPairTable<TGroup, TFirst, TSecond, TRow> : PairKeyedTable<TFirst, TSecond, TRow>
    where TGroup : notnull where TFirst : notnull where TSecond : notnull where TRow : class, new()
{
    private Dictionary<TGroup, List<TRow>>? _dataGroupDictionary;

    public Dictionary<TGroup, List<TRow>> GetGroupDataDictionary() => _dataGroupDictionary ??= TableGroups.Of(Infos, GroupOf);

    /// <summary>The rows of the group in table order, or none.</summary>
    public List<TRow>? FindGroupData(TGroup group) => GetGroupDataDictionary().GetValueOrDefault(group);

    protected abstract TGroup GroupOf(TRow row);
}

internal static class TableGroups
{
    public static Dictionary<TGroup, List<TRow>> Of<TGroup, TRow>(List<TRow> rows, Func<TRow, TGroup> groupOf) where TGroup : notnull
    {
        var groups = new Dictionary<TGroup, List<TRow>>();
        foreach (var row in rows)
        {
            var group = groupOf(row);
            if (!groups.TryGetValue(group, out var members))
                groups[group] = members = [];
            members.Add(row);
        }
        return groups;
    }
}
