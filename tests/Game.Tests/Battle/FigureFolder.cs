/*
 * Builds a temporary asset folder in which the named figures share one skeleton, and mounts it for
 * as long as the object lives. The constructor writes the files first and mounts them last; Write
 * adds or replaces a file and mounts the folder anew; Dispose unmounts it and deletes it.
 * SkeletonData and Assets are reached through static calls, so whoever creates a folder must
 * dispose of it, or its mount outlasts the test.
 */
namespace Quellmoor.Game.Tests;

/// <summary>A few figures that share one skeleton, in a folder of their own.</summary>
internal sealed class FigureFolder : IDisposable
{
    /// <summary>
    /// The animations have no channels and no swaps, so they differ only in name, duration and
    /// loop. "dead" and "Dead" are separate entries, which holds only while names are compared with
    /// regard to case.
    /// </summary>
    private const string Bones = """
        { "bones": [
            { "name": "root", "x": 0, "y": 0, "rotation": 0 }, { "name": "hand", "parent": "root", "x": 10, "y": 5, "rotation": 0 },
            { "name": "fire_view", "parent": "root", "x": 0, "y": 40, "rotation": 0 }, { "name": "crown", "parent": "hand", "x": 0, "y": 9, "rotation": 0 }],
          "slots": [{ "name": "shadow", "bone": "root" }, { "name": "weapon", "bone": "fire_view" }],
          "animations": {
            "idle": { "duration": 1, "loop": true, "speed": 0, "swaps": [], "channels": [] },
            "idle0": { "duration": 1, "loop": true, "speed": 0, "swaps": [], "channels": [] },
            "idle1": { "duration": 1, "loop": true, "speed": 0, "swaps": [], "channels": [] },
            "idle2": { "duration": 1, "loop": true, "speed": 0, "swaps": [], "channels": [] },
            "run": { "duration": 1, "loop": true, "speed": 0, "swaps": [], "channels": [] },
            "appear": { "duration": 0.5, "loop": false, "speed": 0, "swaps": [], "channels": [] },
            "attack": { "duration": 1, "loop": false, "speed": 0, "swaps": [], "channels": [] },
            "attack0": { "duration": 0.5, "loop": false, "speed": 0, "swaps": [], "channels": [] },
            "dead": { "duration": 0.5, "loop": false, "speed": 0, "swaps": [], "channels": [] },
            "Dead": { "duration": 0.5, "loop": false, "speed": 0, "swaps": [], "channels": [] } } }
        """;

    /// <summary>
    /// A fresh directory with a unique name, so two instances do not write over each other's files.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("figures").FullName;

    public FigureFolder(params string[] names)
    {
        Directory.CreateDirectory(Path.Combine(folder, "figures/skeletons"));
        // With two dollar signs only doubled braces are holes, and single ones stay JSON. Names go
        // in unescaped, so a quote in one would break the file; no names at all give "[]".
        var figures = names.Select(name => $$"""{ "name": "{{name}}", "skeleton": "bones", "size": 2, "slots": {} }""");
        File.WriteAllText(Path.Combine(folder, "figures/figures.json"), $"[{string.Join(',', figures)}]");
        File.WriteAllText(Path.Combine(folder, "figures/skeletons/bones.json"), Bones);
        Directory.CreateDirectory(Path.Combine(folder, "ui"));
        File.WriteAllText(Path.Combine(folder, "ui/drop_resource.xml"), "<SpriteRenderer/>");
        SkeletonData.Forget();
        Assets.Mount(folder);
    }

    /// <summary>
    /// The path is relative to the folder, and missing directories are made. Unmounting before
    /// mounting keeps the folder from being mounted twice.
    /// </summary>
    public void Write(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(folder, path))!);
        File.WriteAllText(Path.Combine(folder, path), text);
        Assets.Unmount(folder);
        Assets.Mount(folder);
    }

    public void Dispose()
    {
        // The folder is unmounted before it is deleted, so no mount points to files that are gone.
        SkeletonData.Forget();
        Assets.Unmount(folder);
        Directory.Delete(folder, true);
    }
}
