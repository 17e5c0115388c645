namespace Quellmoor.Characters;

/// <summary>The heroine's weapons in six finishes. Their shapes are the same, so that any of them fits her hand.</summary>
public static class WeaponLooks
{
    // blade, fittings, ribbon and feathers, stone
    private static readonly string[][] finishes =
    [
        ["#c9c2b8", "#b88a5a", "#8a6a4a", "#9ab04a"], ["#dfe8f5", "#f4bd4a", "#d9435a", "#2fa9a2"], ["#8fe6dc", "#ffd15c", "#2f8f96",
        "#ffffff"],
        ["#c8a2f4", "#f0c8ff", "#6a3ab0", "#ff7ab8"], ["#ffb45a", "#fff0a8", "#d8402c", "#ffe45a"], ["#f4f0ff", "#ffd7f0", "#5a6ae8",
        "#7ce4ff"],
    ];

    public static readonly string[] Kinds = ["dagger", "sword", "bow", "staff", "mace"];

    public static int Finishes => finishes.Length;

    /// <summary>The heroine with a weapon in a finish, counted from 1.</summary>
    public static Hero Holder(string kind, int finish)
    {
        var colours = finishes[finish - 1];
        return Roster.HeroineLooks.First(look => look.Weapon == kind) with
        {
            Name = $"{kind}_{finish}",
            Steel = colours[0],
            Trim = colours[1],
            Second = colours[2],
            EyeColour = colours[3],
        };
    }
}
