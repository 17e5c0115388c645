/*
 * Stores player data in two ways. Records are byte arrays under a key in the file that RecordOf
 * gives for a pid; play data is one object written as JSON into a file of its own for each index.
 * Only the play data methods turn file and JSON failures into false or default.
 */
using System.Text.Json;

namespace Quellmoor.Game;

public static partial class ES3Util
{
    private const string SAVE_DATA_PATH = "_Save";

    public static bool IsContainKey(long pid, string key) => RecordOf(pid).Has(key);

    public static void SaveRecord(long pid, string key, byte[] record) => RecordOf(pid).Set(key, record);

    /// <summary>
    /// A missing key gives an empty array, not null; IsContainKey tells it from a stored empty
    /// record.
    /// </summary>
    public static byte[] LoadRecord(long pid, string key) => RecordOf(pid).Get<byte[]>(key, []);

    public static bool IsExistConfigFile() => Config.Exists;

    public static bool IsExistPlayData(uint index) => PlayDataOf(index).Exists;

    /// <summary>A whole object as one text; false when it cannot be written.</summary>
    public static bool SavePlayData<T>(uint index, T data)
    {
        try
        {
            // Serialize runs before WriteText is called, so an object that cannot be serialized
            // leaves the file untouched.
            PlayDataOf(index).WriteText(JsonSerializer.Serialize(data));
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or JsonException or NotSupportedException)
        {
            return false;
        }
    }

    public static bool TryLoadPlayData<T>(uint index, out T? data)
    {
        try
        {
            // The JSON text "null" is read without an exception, so data can be null although the
            // answer is true.
            data = JsonSerializer.Deserialize<T>(PlayDataOf(index).ReadText());
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or JsonException or NotSupportedException)
        {
            data = default;
            return false;
        }
    }

    public static T? LoadPlayData<T>(uint index) => TryLoadPlayData<T>(index, out var data) ? data : default;

    private static SaveFile PlayDataOf(uint index) => new($"{SAVE_DATA_PATH}{index}");
}
