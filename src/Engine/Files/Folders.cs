namespace Quellmoor.Engine;

/// <summary>The folders of this program on the device.</summary>
public static class Folders
{
    /// <summary>
    /// What the program keeps between two starts, in a folder of its own. Saves, downloaded bundles and pictures lie directly in it, where
    /// a reset of the account finds them; what must outlive the reset has a folder of its own below.
    /// </summary>
    public static string Persistent { get => field ??= Create(UsualPlace()); private set; }

    public static string Preferences => Create(Path.Combine(Persistent, "Preferences"));

    /// <summary>Holds the key of <see cref="ProtectedStorage"/>.</summary>
    public static string Keys => Create(Path.Combine(Persistent, "Keys"));

    /// <summary>Where the small server keeps the accounts of this device.</summary>
    public static string Accounts => Create(Path.Combine(Persistent, "Server"));

    /// <summary>Second copies of what leads to the accounts, beside them; a reset of the account empties it.</summary>
    public static string Copies => Create(Path.Combine(Accounts, "Copies"));

    /// <summary>Where the player finds what he has photographed.</summary>
    public static string Pictures
    {
        get
        {
            var pictures = Environment.GetFolderPath(Environment.SpecialFolder.MyPictures);
            return Path.Combine(pictures.Length > 0 ? pictures : Persistent, Device.ProductName);
        }
    }

    /// <summary>The content that was installed with the program.</summary>
    public static string Content => Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>Where developers put files for the program, and find what it wrote for them.</summary>
    public static string Documents => AppContext.BaseDirectory;

    /// <summary>Keeps everything in another folder; call it before anything is read.</summary>
    /// <exception cref="IOException">It is no folder, and none can be made there.</exception>
    /// <exception cref="UnauthorizedAccessException">The same without the rights to it.</exception>
    public static void UsePersistent(string folder) => Persistent = Make(Path.GetFullPath(folder)).FullName;

    private static string UsualPlace()
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        return Path.Combine(home.Length > 0 ? home : Path.GetTempPath(), Device.ProductName);
    }

    /// <summary>A new one is closed to the other users of this computer.</summary>
    private static DirectoryInfo Make(string folder) => OperatingSystem.IsWindows()
        ? Directory.CreateDirectory(folder)
        : Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);

    /// <summary>Makes the folder if it is missing. Where that fails, whoever writes there learns it and can tell the player.</summary>
    private static string Create(string folder)
    {
        try
        {
            Make(folder);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"There is no folder {folder}: {exception.Message}");
        }
        return folder;
    }
}
