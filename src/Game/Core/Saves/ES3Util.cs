namespace Quellmoor.Game;

/// <summary>The files in which the game keeps what it must not forget: one for the device, one for each player.</summary>
public static partial class ES3Util
{
    public const string USER_INFO_PATH = "_GameConfig";

    private const string USER_RECORD_PATH = "_Record";

    private static SaveFile _config = new(USER_INFO_PATH);
    private static string _configFolder = Folders.Persistent;

    private static SaveFile Config
    {
        get
        {
            if (_configFolder != Folders.Persistent)
                (_config, _configFolder) = (new SaveFile(USER_INFO_PATH), Folders.Persistent);
            return _config;
        }
    }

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

    public static bool IsContainsConfigKey(string key) => Holds(Config, key);

    /// <summary>For what leads to the account: a copy beside the accounts helps out where the file of the device cannot be read.</summary>
    public static T LoadSignIn<T>(string key, T fallback)
    {
        if (IsContainsConfigKey(key))
        {
            var value = LoadConfig(key, fallback);
            UseCopy(copy =>
            {
                if (!Holds(copy, key))
                    copy.Set(key, value);
            });
            return value;
        }
        UseCopy(copy =>
        {
            if (copy.Has(key))
                Config.Set(key, fallback = copy.Get(key, fallback));
        });
        return fallback;
    }

    /// <summary>What else is known of it: by the copy, and by the file of the device before its last change.</summary>
    public static List<T> FindOtherSignIns<T>(string key, T none)
    {
        var others = new List<T>();
        UseCopy(copy => others.Add(copy.Get(key, none)));
        UseCopy(_ => others.Add(Config.Previous.Get(key, none)));
        return others;
    }

    public static void SaveSignIn<T>(string key, T value)
    {
        Config.Set(key, value);
        UseCopy(copy => copy.Set(key, value));
    }

    public static T LoadPlayerInfo<T>(long pid, string key, T fallback) => RecordOf(pid).Get(key, fallback);

    public static void SavePlayerInfo<T>(long pid, string key, T value) => RecordOf(pid).Set(key, value);

    /// <summary>The game does without it where it cannot be read or written.</summary>
    private static void UseCopy(Action<SaveFile> use)
    {
        try
        {
            use(new SaveFile(Folders.Copies, USER_INFO_PATH));
        }
        catch (Exception exception) when (exception is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The copy of what leads to the account does not help: {exception.Message}");
        }
    }

    private static bool Holds(SaveFile file, string key)
    {
        try
        {
            return file.Has(key);
        }
        catch (InvalidDataException exception)
        {
            Log.Warning(exception.Message);
            return false;
        }
    }

    private static SaveFile RecordOf(long pid) => new($"{pid}{USER_RECORD_PATH}");
}
