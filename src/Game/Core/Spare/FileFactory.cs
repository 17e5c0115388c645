namespace Quellmoor.Game;

/// <summary>Files that are moved without harm to others.</summary>
public static class FileFactory
{
    /// <summary>False, and nothing is touched, when there is none or its new place is taken.</summary>
    public static bool FileMove(string oriPath, string newPath)
    {
        if (!File.Exists(oriPath) || File.Exists(newPath))
            return false;
        File.Move(oriPath, newPath);
        return true;
    }

    /// <summary>With those above it, unless a file has its name.</summary>
    public static void FolderCreate(string path)
    {
        if (!File.Exists(path))
            Directory.CreateDirectory(path);
    }
}
