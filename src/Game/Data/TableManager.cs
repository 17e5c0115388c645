using System.Reflection;

namespace Quellmoor.Game;

/// <summary>Holds all tables. They are read once at the start and never change.</summary>
public sealed partial class TableManager : MonoSingleton<TableManager>
{
    private const string Folder = "tablescriptableobject";

    private bool _isLoadBuiltInTable;
    private BuiltInStringTable? _builtInStringTableData;

    static TableManager() => AssetKinds.Add(ReadTable, ".asset");

    /// <summary>Without the actors there is no game.</summary>
    public bool IsLoaded => ActorTableData is not null;

    /// <summary>Some tables are there, but say what this program cannot read: they were written for a newer one.</summary>
    public bool AreNewer { get; private set; }

    /// <summary>The first of the figures that the tables name and this program lacks; empty when it has all.</summary>
    public string MissingFigure { get; private set; } = "";

    /// <summary>The texts built into the program, read when first asked for.</summary>
    public BuiltInStringTable? BuiltInStringTableData
    {
        get
        {
            LoadBuiltInTable();
            return _builtInStringTableData;
        }
    }

    /// <summary>The properties that <see cref="Initialize"/> fills, in the order in which they are written down.</summary>
    internal static IEnumerable<PropertyInfo> TableProperties => typeof(TableManager).GetProperties()
        .Where(property => property.PropertyType.IsSubclassOf(typeof(DataTable)) && property.PropertyType != typeof(BuiltInStringTable));

    public static T? GetTableByScriptableObject<T>(TABLE_NAME table) where T : DataTable =>
        ResourceManager.LoadFromFile<DataTable>($"{Folder}/{table}.asset", Folder) as T;

    public static T? GetBuiltInTableByScriptableObject<T>(TABLE_NAME table) where T : DataTable =>
        Resources.Load<DataTable>($"{Folder}/BuiltIn{table}") as T;

    /// <summary>Reads the tables straight from a bundle, for who has no scene. One that is missing has no rows.</summary>
    public static TableManager OfBundle(string path)
    {
        var tables = new TableManager();
        var bundle = File.Exists(path) ? Bundle.Open(path) : null;
        foreach (var property in TableProperties)
        {
            var table = bundle?.Load<DataTable>($"{ResourceManager.Root}{Folder}/{NameOf(property)}.asset");
            property.SetValue(tables, property.PropertyType.IsInstanceOfType(table) ? table : Activator.CreateInstance(property.PropertyType));
        }
        bundle?.Unload(withAssets: false);
        return tables;
    }

    /// <summary>Reads every table. When that does not work, the player is told.</summary>
    public void Initialize()
    {
        AreNewer = false;
        MissingFigure = "";
        foreach (var property in TableProperties)
        {
            var table = GetTableByScriptableObject<DataTable>(NameOf(property));
            property.SetValue(this, property.PropertyType.IsInstanceOfType(table) ? table : null);
            AreNewer |= table is null && ResourceManager.IsInBundle($"{Folder}/{NameOf(property)}.asset", Folder);
        }
        if (!IsLoaded)
            UiUtil.SetMessageBuiltInFont(BuiltInStringId.TABLES_FAILED, BuiltInStringId.ERROR);
    }

    /// <summary>Looks whether this program has everybody and everything that is seen in fights: without its figure no boss would come.</summary>
    public void SeekFigures()
    {
        if (!IsLoaded || AreNewer)
            return;
        IEnumerable<string> names =
        [
            .. ActorTableData.Infos.Select(static actor => actor.prefab),
            .. ProjectileTableData.Infos.Select(static projectile => projectile.prefab_name),
            .. AreaEffectTableData.Infos.Select(static area => area.prefab_name),
            .. VisualEffectItemTableData.Infos.Select(static effect => effect.file_name),
        ];
        MissingFigure = names.FirstOrDefault(static name => name.Length > 0 && !GameObjectPoolManager.CanMake(name), "");
    }

    public void LoadBuiltInTable()
    {
        if (_isLoadBuiltInTable)
            return;
        _builtInStringTableData = GetBuiltInTableByScriptableObject<BuiltInStringTable>(TABLE_NAME.String);
        _isLoadBuiltInTable = true;
    }

    private static TABLE_NAME NameOf(PropertyInfo property) => Enum.Parse<TABLE_NAME>(property.PropertyType.Name[..^"Table".Length]);

    /// <summary>Reads a table; the file's name says which one it holds.</summary>
    private static DataTable? ReadTable(AssetFile file)
    {
        var type = typeof(TableManager).Assembly.GetType($"{typeof(TableManager).Namespace}.{file.Name}Table", false, true);
        if (type is null || !type.IsSubclassOf(typeof(DataTable)))
            return null;
        var table = (DataTable)Activator.CreateInstance(type)!;
        table.Name = file.Name;
        using var reader = new StreamReader(file.Open());
        table.Read(reader.ReadToEnd());
        return table;
    }
}
