namespace Quellmoor.Desktop;

internal static partial class SampleWindows
{
    /// <summary>Heroes, skills and growth.</summary>
    private static Dictionary<string, Action> Heroes => new()
    {
    };
}
