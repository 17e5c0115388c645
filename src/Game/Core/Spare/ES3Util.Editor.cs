/*
 * Keeps the settings of developer tools as values under keys, in one store for this computer and
 * one in the documents folder. Both sets of methods work alike and differ only in the SaveFile
 * that they open.
 */
namespace Quellmoor.Game;

/// <summary>What tools for developers remember: for this computer, and for all who share its documents.</summary>
public static partial class ES3Util
{
    public const string LOCAL_EDITOR_INFO_PATH = "LocalEditorInfo";

    private const string SHARE_EDITOR_INFO_PATH = "ShareEditorInfo";

    public static bool KeyExistsLocalEditor(string key) => LocalEditor.Has(key);

    /// <summary>
    /// A missing key gives default, such as 0 or null; KeyExistsLocalEditor tells that from a
    /// stored 0.
    /// </summary>
    public static T? LoadLocalEditor<T>(string key) => LocalEditor.Get<T?>(key, default);

    public static void SaveLocalEditor<T>(string key, T value) => LocalEditor.Set(key, value);

    public static bool KeyExistsShareEditor(string key) => ShareEditor.Has(key);

    public static T? LoadShareEditor<T>(string key) => ShareEditor.Get<T?>(key, default);

    public static void SaveShareEditor<T>(string key, T value) => ShareEditor.Set(key, value);

    private static SaveFile LocalEditor => new(LOCAL_EDITOR_INFO_PATH);

    private static SaveFile ShareEditor => new(Folders.Documents, SHARE_EDITOR_INFO_PATH);
}
