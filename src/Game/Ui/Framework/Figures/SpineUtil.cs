namespace Quellmoor.Game;

/// <summary>Which figure shows a hero.</summary>
public static partial class SpineUtil
{
    /// <summary>Stand before the names of monsters' figures in the tables.</summary>
    private const string Monster = "m_", RaidMonster = "m_raid_";

    private static readonly Material _materialSkeletonGraphicTitle = new("SkeletonGraphicTitle") { Dark = new Color(0.1f, 0.1f, 0.16f) };

    /// <summary>None, with a line in the log, when there is no such figure.</summary>
    public static SkeletonData? FindFigure(string prefabName)
    {
        var prefix = prefabName.StartsWith(RaidMonster, StringComparison.Ordinal) ? RaidMonster
            : prefabName.StartsWith(Monster, StringComparison.Ordinal) ? Monster : "";
        return SkeletonData.Find(prefabName[prefix.Length..]);
    }

    /// <summary>Lifts a figure off a dark scene: its outlines shimmer.</summary>
    public static Material GetMaterialSkeletonGraphicTitle() => _materialSkeletonGraphicTitle;
}
