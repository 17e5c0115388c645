namespace Quellmoor.Game;

/// <summary>The files in which the game keeps what it must not forget: one for the device, one for each player.</summary>
public static class ES3Util
{
    public const string USER_INFO_PATH = "_GameConfig";

    private const string USER_RECORD_PATH = "_Record";

    private static SaveFile config = new(USER_INFO_PATH);
    private static string configFolder = Folders.Persistent;

    /// <summary>What cannot be read is as if it had never been written, with a line in the log.</summary>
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

    public static bool IsContainKey(long pid, string key) => RecordOf(pid).Has(key);

    public static T LoadPlayerInfo<T>(long pid, string key, T fallback) => RecordOf(pid).Get(key, fallback);

    public static void SavePlayerInfo<T>(long pid, string key, T value) => RecordOf(pid).Set(key, value);

    private static SaveFile Config
    {
        get
        {
            if (configFolder != Folders.Persistent)
                (config, configFolder) = (new SaveFile(USER_INFO_PATH), Folders.Persistent);
            return config;
        }
    }

    private static SaveFile RecordOf(long pid) => new($"{pid}{USER_RECORD_PATH}");
}
