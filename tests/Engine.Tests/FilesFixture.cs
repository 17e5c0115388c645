namespace Quellmoor.Engine.Tests;

/// <summary>A fresh folder in the place of the program's own, gone after the test.</summary>
public abstract class FilesFixture : IDisposable
{
    protected FilesFixture()
    {
        Folders.UsePersistent(Folder);
        Preferences.Forget();
    }

    protected string Folder { get; } = Directory.CreateTempSubdirectory("engine-tests-").FullName;

    public virtual void Dispose()
    {
        Directory.Delete(Folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    protected string Write(string name, string text)
    {
        var path = Path.Combine(Folder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        return path;
    }
}
