/*
 * Turns paths within the repository into full ones and back, starting from a folder that is stored
 * in the assembly's metadata.
 */
using System.Reflection;

namespace Quellmoor.Content;

/// <summary>The source tree that this tool was built in.</summary>
public static class Repository
{
    private static readonly string folder = typeof(Repository).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>()
        .First(entry => entry.Key == "Repository").Value!;

    public static string PathOf(string path) => Path.Combine(folder, path);

    /// <summary>
    /// Gives forward slashes on Windows too, so names are alike everywhere.
    /// </summary>
    public static string NameOf(string path) => Path.GetRelativePath(folder, path).Replace('\\', '/');
}
