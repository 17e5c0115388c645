namespace Quellmoor.Game;

/// <summary>The files in which the game keeps what it must not forget: one for the device, one for each player.</summary>
public static partial class ES3Util
{
    public const string USER_INFO_PATH = "_GameConfig";

    private const string USER_RECORD_PATH = "_Record";
    private const string OTHER_ACCOUNTS_PATH = "_OtherAccounts";

    private static string _configFolder = "";

    private static SaveFile Config
    {
        get
        {
            if (field is null || _configFolder != Folders.Persistent)
            {
                field = new SaveFile(Folders.Persistent, USER_INFO_PATH, SignIns);
                _configFolder = Folders.Persistent;
            }
            return field;
        }
    }

    /// <summary>A copy of what leads to the accounts, beside them.</summary>
    private static SaveFile SignIns => new(Folders.Copies, USER_INFO_PATH);

    /// <summary>Accounts of other servers. A reset does not find them here: it is about the present one.</summary>
    private static SaveFile OtherAccounts => new(Folders.Keys, OTHER_ACCOUNTS_PATH);

    /// <summary>Reads a value. What cannot be read is as if it had never been written, with a line in the log.</summary>
    public static T LoadConfig<T>(string key, T fallback)
    {
        try
        {
            return Config.Get(key, fallback);
        }
        catch (Exception exception)
        {
            Log.Warning($"Exception. LoadConfig({key}): {exception.Message}");
            return fallback;
        }
    }

    public static void SaveConfig<T>(string key, T value) => Config.Set(key, value);

    public static void ForgetConfig(string key) => Config.Remove(key);

    public static bool IsContainsConfigKey(string key) => Config.Has(key);

    /// <summary>Keeps what leads to the account, twice. The game goes on without the copy where it cannot be written.</summary>
    public static void SaveSignIn<T>(string key, T value)
    {
        Config.Set(key, value);
        try
        {
            SignIns.Set(key, value);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"What leads to the account has no copy: {exception.Message}");
        }
    }

    /// <summary>Reads the accounts of other servers. There are none where they cannot be read.</summary>
    public static List<OtherAccount> LoadOtherAccounts(string key)
    {
        try
        {
            return OtherAccounts.Get<List<OtherAccount>>(key, []);
        }
        catch (Exception exception) when (exception is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Accounts of other servers cannot be read: {exception.Message}");
            return [];
        }
    }

    /// <summary>Writes all of them anew.</summary>
    public static void SaveOtherAccounts(string key, List<OtherAccount> accounts) => OtherAccounts.Set(key, accounts);

    public static T LoadPlayerInfo<T>(long pid, string key, T fallback) => RecordOf(pid).Get(key, fallback);

    public static void SavePlayerInfo<T>(long pid, string key, T value) => RecordOf(pid).Set(key, value);

    public static void ForgetPlayerInfo(long pid) => RecordOf(pid).Delete();

    private static SaveFile RecordOf(long pid) => new($"{pid}{USER_RECORD_PATH}");
}
