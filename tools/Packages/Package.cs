using System.Reflection;

namespace Quellmoor.Packages;

/// <summary>Finds the files of the packages that package.json names: fonts, icon shapes, instruments.</summary>
public static class Package
{
    private static readonly string folder = typeof(Package).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>()
        .First(entry => entry.Key == "PackageFolder").Value!;

    /// <param name="path">Begins with the package's name.</param>
    public static string PathOf(string path) => Path.Combine(folder, path);
}
