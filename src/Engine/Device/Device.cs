using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using System.Net.NetworkInformation;
using System.Reflection;
using System.Runtime.InteropServices;

namespace Quellmoor.Engine;

/// <summary>The kinds of systems that the program runs on.</summary>
public enum PlatformKind
{
    Other,
    Windows,
    MacOs,
    Linux,
}

/// <summary>How the device reaches the network.</summary>
public enum NetworkKind
{
    None,
    MobileData,
    Other,
}

/// <summary>The languages of the system that make a difference to a game; all others are one.</summary>
public enum SystemLanguage
{
    Other,
    Korean,
    SimplifiedChinese,
    TraditionalChinese,
    Japanese,
    Indonesian,
    Vietnamese,
}

/// <summary>Whether the picture turns when the device is turned.</summary>
public enum RotationLock
{
    Free,
    Portrait,
    Landscape,
}

/// <summary>What the drawing layer found out about the graphics card; 0 stands for unknown.</summary>
public sealed record GraphicsFacts(string Card = "", string Api = "", int ShaderLevel = 0, int Megabytes = 0);

/// <summary>What there is to know about the program, its device and its system.</summary>
public static class Device
{
    // The game may set other cultures for its texts later; these are the user's.
    private static readonly CultureInfo language = CultureInfo.CurrentUICulture;
    private static readonly Assembly program = Assembly.GetEntryAssembly() ?? typeof(Device).Assembly;

    public static PlatformKind Platform { get; } =
        OperatingSystem.IsWindows() ? PlatformKind.Windows
        : OperatingSystem.IsMacOS() ? PlatformKind.MacOs
        : OperatingSystem.IsLinux() ? PlatformKind.Linux
        : PlatformKind.Other;

    public static string ProductName { get; } = program.GetCustomAttribute<AssemblyProductAttribute>()?.Product ?? program.GetName().Name!;

    /// <summary>The version of the installed program, such as 1.4.2.</summary>
    public static string Version { get; } =
        program.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion.Split('+')[0] ?? "0";

    /// <summary>The maker's name of the device; "PC" when the system doesn't tell.</summary>
    public static string Model { get; } = FindModel() is { Length: > 0 } model ? model : "PC";

    /// <summary>The system's name and version.</summary>
    public static string SystemText => RuntimeInformation.OSDescription;

    public static int MemoryMegabytes => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    public static GraphicsFacts Graphics { get; internal set; } = new();

    public static SystemLanguage Language => LanguageOf(language);

    /// <summary>How the user is used to see dates and numbers.</summary>
    public static CultureInfo Culture { get; } = CultureInfo.CurrentCulture;

    /// <summary>Whether the device mutes the game: computers have no switch for that.</summary>
    public static bool IsSoundMuted => false;

    /// <summary>Kept for the game to read back: screens of computers don't turn.</summary>
    public static RotationLock RotationLock { get; set; }

    /// <summary>Bytes that living objects take.</summary>
    public static long AllocatedMemory => GC.GetTotalMemory(forceFullCollection: false);

    /// <summary>Bytes that the system has given to the program.</summary>
    public static long ReservedMemory => Environment.WorkingSet;

    /// <summary>How the device reaches the network: by mobile data only when there is no other way out.</summary>
    public static NetworkKind Network
    {
        get
        {
            var found = NetworkKind.None;
            foreach (var way in NetworkInterface.GetAllNetworkInterfaces())
            {
                if (way.OperationalStatus == OperationalStatus.Down || way.NetworkInterfaceType == NetworkInterfaceType.Loopback)
                    continue;
                if (way.NetworkInterfaceType is not (NetworkInterfaceType.Wwanpp or NetworkInterfaceType.Wwanpp2))
                    return NetworkKind.Other;
                found = NetworkKind.MobileData;
            }
            return found;
        }
    }

    /// <summary>What really opens things; tests put their own here.</summary>
    internal static Func<string, Task<bool>> Opener { get; set; } = OpenInSystemAsync;

    /// <summary>
    /// Opens a web address or a mail link in the system's program; false when that fails. Addresses come from servers too, so nothing
    /// else is let through: a path would start a program.
    /// </summary>
    public static Task<bool> OpenAddressAsync(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri)
        && (uri.Scheme == Uri.UriSchemeHttps || uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeMailto)
            ? Opener(uri.AbsoluteUri)
            : Task.FromResult(false);

    internal static SystemLanguage LanguageOf(CultureInfo culture) => culture.Name.Split('-') switch
    {
        ["ko", ..] => SystemLanguage.Korean,
        ["ja", ..] => SystemLanguage.Japanese,
        ["id", ..] => SystemLanguage.Indonesian,
        ["vi", ..] => SystemLanguage.Vietnamese,
        ["zh", "Hant" or "TW" or "HK" or "MO", ..] => SystemLanguage.TraditionalChinese,
        ["zh", ..] => SystemLanguage.SimplifiedChinese,
        _ => SystemLanguage.Other,
    };

    private static async Task<bool> OpenInSystemAsync(string target)
    {
        const int patience = 3000;   // milliseconds in which the system looks for a program; what runs longer is that program
        try
        {
            using var started = Process.Start(new ProcessStartInfo(target) { UseShellExecute = true });
            if (started is null || OperatingSystem.IsWindows())
                return true;
            using var end = new CancellationTokenSource(patience);
            await started.WaitForExitAsync(end.Token);
            return started.ExitCode == 0;
        }
        catch (OperationCanceledException)
        {
            return true;
        }
        catch (Exception exception) when (exception is Win32Exception or InvalidOperationException or PlatformNotSupportedException)
        {
            Log.Warning($"The system cannot open {target}: {exception.Message}");
            return false;
        }
    }

    private static string? FindModel()
    {
        const string linuxModel = "/sys/devices/virtual/dmi/id/product_name";
        const string windowsModel = @"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\BIOS";
        try
        {
            if (OperatingSystem.IsWindows())
                return Microsoft.Win32.Registry.GetValue(windowsModel, "SystemProductName", null) as string;
            return File.Exists(linuxModel) ? File.ReadAllText(linuxModel).Trim() : null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
