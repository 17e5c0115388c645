/*
 * Names the content bundles, sorts them by where they come from and tells which must be loaded
 * before which. Each name stands in exactly one of FromStreamingAssets and FromCDN, so a new
 * bundle needs a place in one of them, and an entry in dependencies if it uses others.
 */
namespace Quellmoor.Game;

/// <summary>The bundles of content, and which of them need others.</summary>
public static class ABConstants
{
    public const string VisualCostume = "visualcostume";
    public const string TutorialScriptableObject = "tutorialscriptableobject";
    public const string TableScriptableObject = "tablescriptableobject";
    public const string Sounds = "sounds";
    public const string Font = "font";
    public const string Texture = "texture";
    public const string Prefab_Actor = "prefab_actor";
    public const string Prefab_AreaEffect = "prefab_areaeffect";
    public const string Prefab_Bg = "prefab_bg";
    public const string Prefab_Bg_Particles = "prefab_bg_particles";
    public const string Prefab_DropItem = "prefab_dropitem";
    public const string Prefab_intro = "prefab_intro";
    public const string Prefab_Projectile = "prefab_projectile";
    public const string Prefab_Ui = "prefab_ui";
    public const string Prefab_VisualEffect = "prefab_visualeffect";

    /// <summary>Loaded at the start, in this order; they may come with the program.</summary>
    public static readonly string[] FromStreamingAssets =
    [
        Texture, Prefab_AreaEffect, Prefab_VisualEffect, Prefab_Projectile, Prefab_Bg_Particles, Prefab_Actor, Font, Prefab_Bg,
        Prefab_Ui, VisualCostume, Sounds, Prefab_DropItem, Prefab_intro,
    ];

    /// <summary>Always downloaded.</summary>
    public static readonly string[] FromCDN = [TableScriptableObject, TutorialScriptableObject];

    /// <summary>
    /// Holds direct needs only, and a lookup does not follow them further: Prefab_Ui names
    /// Prefab_VisualEffect but not the Prefab_AreaEffect which that one needs. The order of
    /// FromStreamingAssets puts each bundle after those it needs here; keep it so when adding
    /// entries.
    /// </summary>
    private static readonly Dictionary<string, string[]> dependencies = new(StringComparer.OrdinalIgnoreCase)
    {
        [Prefab_Ui] = [Font, Prefab_Actor, Prefab_Bg_Particles, Prefab_VisualEffect, Texture],
        [Prefab_Bg] = [Prefab_Actor, Prefab_Bg_Particles, Prefab_VisualEffect, Texture],
        [Prefab_Projectile] = [Prefab_AreaEffect, Prefab_VisualEffect],
        [Prefab_VisualEffect] = [Prefab_AreaEffect],
    };

    /// <summary>Finds the bundles to be loaded before this one.</summary>
    public static string[] DependenciesOf(string bundleName) => dependencies.GetValueOrDefault(bundleName, []);

    /// <summary>
    /// Compares only the beginning, so a file name may go on after the bundle name, but the case
    /// must match. A name such as prefab_bg in FromCDN would catch prefab_bg_particles too.
    /// </summary>
    public static bool IsFromCDN(string bundleFileName) =>
        Array.Exists(FromCDN, name => bundleFileName.StartsWith(name, StringComparison.Ordinal));
}
