namespace Quellmoor.Game;

/// <summary>Which figure shows a hero.</summary>
public static partial class SpineUtil
{
    /// <summary>Stand before the names of monsters' figures in the tables.</summary>
    private const string Monster = "m_", RaidMonster = "m_raid_";

    private static readonly Material _materialSkeletonGraphicTitle = new("SkeletonGraphicTitle") { Dark = new Color(0.1f, 0.1f, 0.16f) };

    private static readonly Material spirit = new("spirit") { Tint = new Color(1, 1, 1, 0.8f), Dark = new Color(0.12f, 0.2f, 0.4f) };

    /// <summary>A giant fills half of a stage: what is behind him must not be seen through his face.</summary>
    private static readonly Material giantSpirit = new(spirit.Name) { Tint = new Color(1, 1, 1, 0.97f), Dark = new Color(0.1f, 0.14f, 0.3f) };

    /// <summary>Looks that rows of monsters name.</summary>
    private static readonly Material[] shaders = [spirit];

    /// <summary>None, with a line in the log, when there is no such figure.</summary>
    public static SkeletonData? FindFigure(string prefabName) => SkeletonData.Find(NameOf(prefabName));

    public static bool HasFigure(string prefabName) => SkeletonData.Exists(NameOf(prefabName));

    /// <summary>None for an empty name, and for one that nobody knows.</summary>
    public static Material? FindShader(string name)
    {
        var shader = Array.Find(shaders, shader => shader.Name == name);
        if (shader is null && name.Length > 0)
            Log.Warning($"There is no shader {name}");
        return shader;
    }

    /// <summary>Finds the same look for a giant, or for whoever is none any more.</summary>
    public static Material? FindShader(Material? shader, bool isGiant) => shader?.Name != spirit.Name ? shader : isGiant ? giantSpirit : spirit;

    /// <summary>Lifts a figure off a dark scene: its outlines shimmer.</summary>
    public static Material GetMaterialSkeletonGraphicTitle() => _materialSkeletonGraphicTitle;

    private static string NameOf(string prefabName)
    {
        var prefix = prefabName.StartsWith(RaidMonster, StringComparison.Ordinal) ? RaidMonster
            : prefabName.StartsWith(Monster, StringComparison.Ordinal) ? Monster : "";
        return prefabName[prefix.Length..];
    }
}
