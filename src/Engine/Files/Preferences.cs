using System.Text.Json;

namespace Quellmoor.Engine;

/// <summary>Small choices of the player by text key: visible at once, on the disk after <see cref="Flush"/>.</summary>
public static class Preferences
{
    private static TypedValues? values;
    private static string path = "";
    private static bool isPresentGood;
    private static bool isChanged;

    /// <summary>Changes whenever everything that is known of them is out of date.</summary>
    public static int Version { get; private set; }

    public static bool Has(string key) => Load().Has(key);

    /// <summary>Reads a choice: the fallback when nothing was set yet, or something of another type.</summary>
    public static T Get<T>(string key, T fallback)
    {
        try
        {
            return Load().Get(key, fallback);
        }
        catch (JsonException)
        {
            Log.Warning($"The preference {key} is no {typeof(T).Name}.");
            return fallback;
        }
    }

    public static void Set<T>(string key, T value)
    {
        Load().Set(key, value);
        isChanged = true;
    }

    public static void Remove(string key) => isChanged |= Load().Remove(key);

    /// <summary>Writes all changes to the disk. What cannot be written now is tried again at the next flush.</summary>
    public static void Flush()
    {
        if (!isChanged)
            return;
        try
        {
            SafeFile.Write(path, values!.ToFile(), isPresentGood);
            isPresentGood = true;
            isChanged = false;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The preferences cannot be saved: {exception.Message}");
        }
    }

    /// <summary>Forgets what was not flushed, as a new start of the program does.</summary>
    internal static void Forget()
    {
        values = null;
        isChanged = false;
        Version++;
    }

    private static TypedValues Load()
    {
        if (values is not null)
            return values;
        path = Path.Combine(Folders.Preferences, "preferences.json");
        try
        {
            values = SafeFile.Read(path, TypedValues.Parse, out isPresentGood);
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Error($"The preferences begin anew: {exception.Message}");
        }
        return values ??= new TypedValues();
    }
}
