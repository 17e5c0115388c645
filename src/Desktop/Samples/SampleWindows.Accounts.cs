namespace Quellmoor.Desktop;

internal static partial class SampleWindows
{
    /// <summary>What belongs to the player, and the notices.</summary>
    private static Dictionary<string, Action> Accounts => new()
    {
    };
}
