using System.Runtime.InteropServices;

namespace Quellmoor.Content;

/// <summary>Lets one file lie in several folders without taking up room again.</summary>
internal static partial class HardLink
{
    /// <summary>Puts all files of a folder into another one, with the folders between.</summary>
    public static void Tree(string from, string to)
    {
        foreach (var file in Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories))
        {
            var place = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(place)!);
            if (!Create(file, place))
                File.Copy(file, place);   // not every disk has links
        }
    }

    private static bool Create(string file, string place) =>
        OperatingSystem.IsWindows() ? CreateHardLink(place, file, 0) != 0 : Link(file, place) == 0;

    [LibraryImport("libc", EntryPoint = "link", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int Link(string file, string place);

    [LibraryImport("kernel32", EntryPoint = "CreateHardLinkW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int CreateHardLink(string place, string file, nint security);
}
