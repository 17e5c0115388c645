using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>The tables by which the server decides: those that it gives to its clients.</summary>
internal sealed class ServerTables
{
    public ServerTables(string content)
    {
        var file = Path.Combine(content, ContentServer.Folder, AssetBundleUtile.GetFileName(ABConstants.TableScriptableObject));
        var bundle = File.Exists(file) ? Bundle.Open(file) : null;
        Stages = Read<StageTable>(bundle, TableManager.TABLE_NAME.Stage);
        Destinies = Read<RatioDestinyTable>(bundle, TableManager.TABLE_NAME.RatioDestiny);
        bundle?.Unload(withAssets: false);
    }

    public StageTable Stages { get; }

    /// <summary>Decides by the number of the monster whether it leaves something special.</summary>
    public RatioDestinyTable Destinies { get; }

    /// <summary>A table that is missing has no rows.</summary>
    private static T Read<T>(Bundle? bundle, TableManager.TABLE_NAME table) where T : DataTable, new() =>
        bundle is null ? new T() : TableManager.GetTableOfBundle<T>(bundle, table) ?? new T();
}
