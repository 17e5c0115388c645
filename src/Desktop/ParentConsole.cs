using System.Runtime.InteropServices;

namespace Quellmoor.Desktop;

/// <summary>The game that players get has no console on Windows. Whoever types something into one is answered there all the same.</summary>
internal static partial class ParentConsole
{
    private const uint OfParent = uint.MaxValue;

    /// <summary>
    /// Joins the console from which the program was started, before the first word is written. A game in a window stays away: who closes
    /// the console would end it.
    /// </summary>
    public static void Join()
    {
        if (OperatingSystem.IsWindows())
            AttachConsole(OfParent);
    }

    /// <summary>Joins a console; fails where there is none, or one already. Output that goes elsewhere stays there.</summary>
    [LibraryImport("kernel32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(uint process);
}
