namespace Quellmoor.Desktop;

internal static partial class SampleWindows
{
    /// <summary>Equipment, orbs and summons.</summary>
    private static Dictionary<string, Action> Gear => new()
    {
    };
}
