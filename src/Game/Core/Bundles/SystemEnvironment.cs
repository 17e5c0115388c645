using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quellmoor.Game;

/// <summary>How this build is set up: its version, where its content comes from and which server it belongs to.</summary>
public sealed class SystemEnvironment : DataAsset
{
    /// <summary>Where content comes from.</summary>
    public enum AssetPackageType
    {
        /// <summary>Everything lies in the program itself.</summary>
        DefaultPack,

        /// <summary>Bundles, of which the content server has the newest.</summary>
        BundlesPack,
    }

    private const int ReportPort = 5555;
    private const string SettingsPath = "ScriptableObject/SystemEnvironment";

    private static readonly JsonSerializerOptions options = new() { Converters = { new JsonStringEnumConverter() } };

    private static bool _isMissed;

    static SystemEnvironment() => AssetKinds.Add(Read, ".json");

    /// <summary>None, with a line in the log, when the program lacks its settings.</summary>
    public static SystemEnvironment? Instance
    {
        get
        {
            field ??= Resources.Load<SystemEnvironment>(SettingsPath);
            if (field is null && !_isMissed)
            {
                _isMissed = true;
                Log.Error("There is no SystemEnvironment");
            }
            return field;
        }
        set;
    }

    public AssetPackageType AssetPackage { get; init; } = AssetPackageType.BundlesPack;

    /// <summary>The content server's test area instead of what players get.</summary>
    public bool ForceTestServerMode { get; init; }

    public string TestServerPath { get; init; } = "";

    /// <summary>Ends in a slash. None while the server that the client brings along is starting.</summary>
    public string? ContentServer { get; set; } = "";

    /// <summary>
    /// Seeks the player's account, of this number or for 0 the only one, among those that lie on this computer. None where another one has them.
    /// </summary>
    [JsonIgnore]
    public Func<long, OtherAccount?>? FindLostAccount { get; set; }

    /// <summary>A page on the content server, or a whole address; {0} becomes the language of the page.</summary>
    public string TermsOfServicePage { get; init; } = "terms_{0}.html";

    public string PrivacyPage { get; init; } = "privacy_{0}.html";

    /// <summary>Where a player gets a newer version.</summary>
    public string StorePage { get; init; } = "update_{0}.html";

    /// <summary>The mail address to which players write for help; without one the game doesn't offer it.</summary>
    public string SupportAddress { get; init; } = "";

    /// <summary>Takes error reports, when it is not the content server.</summary>
    public string ReportServer { get; init; } = "";

    /// <summary>An address of its own has a port of its own, unless it names another.</summary>
    public string ReportServerURL => ReportServer.Length == 0 ? ContentServer ?? ""
        : Uri.TryCreate(ReportServer, UriKind.Absolute, out var address) && address.IsDefaultPort
            && !ReportServer.Contains($":{address.Port}", StringComparison.Ordinal)
            ? new UriBuilder(address) { Port = ReportPort }.ToString()
            : ReportServer;

    [JsonIgnore]
    public SERVER_TYPE ServerType { get; set; }

    /// <summary>The oldest client that the server takes.</summary>
    [JsonIgnore]
    public VersionInfo ServerVersionInfo { get; set; }

    public VersionInfo ClientVersionInfo => new(Device.Version);

    public string GetEnvironmentText => BuiltInStringId.VERSION(ClientVersionInfo.FullVersion);

    public string CDNServerURL => ContentServer + (ForceTestServerMode ? $"dev/{TestServerPath}/"
        : ServerType == SERVER_TYPE.KR ? "live/quellmoor_kr/"
        : "live/quellmoor/");

    public string AssetBundleURL => $"{CDNServerURL}CDN/{GetPlatformFolder()}/ver{GetVersionPath(Device.Version)}/";

    public string CDNServerStateFileURL => ForceTestServerMode
        ? $"{CDNServerURL}ServerInfo/ServerState.json"
        : $"{CDNServerURL}ServerInfo/ver{GetVersionPath(Device.Version)}/ServerState.json";

    /// <summary>Pages are written in the languages that the game speaks.</summary>
    public string AddressOfPage(string page)
    {
        var name = page.Replace("{0}", GameOptionUtil.Language switch
        {
            LANGUAGE_TYPE.KR => "ko",
            LANGUAGE_TYPE.CNS => "en",
            var language => language.ToString().ToLowerInvariant(),
        });
        return Uri.IsWellFormedUriString(name, UriKind.Absolute) ? name : ContentServer + name;
    }

    /// <summary>Whether an address lies on the content server of another computer.</summary>
    public bool IsForeign(string address) => ContentServer is { Length: > 0 } server && address.StartsWith(server, StringComparison.Ordinal)
        && Uri.TryCreate(server, UriKind.Absolute, out var place) && !place.IsLoopback;

    /// <summary>Whether this client is too old.</summary>
    public bool CheckClientMinVersion(string minVersion) => ClientVersionInfo.CompareTo(new VersionInfo(minVersion)) < 0;

    public static string GetPlatformFolder() => AssetBundleUtile.GetPlatformFolderForAssetBundles(Device.Platform);

    /// <summary>Finds the first two numbers of a version.</summary>
    public static string GetVersionPath(string version) => version.Split('.') is [var major, var minor, _, ..] ? $"{major}.{minor}" : version;

    private static SystemEnvironment? Read(AssetFile file)
    {
        using var stream = file.Open();
        return JsonSerializer.Deserialize<SystemEnvironment>(stream, options);
    }
}
