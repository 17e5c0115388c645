namespace Quellmoor.Desktop;

internal static partial class SampleWindows
{
    /// <summary>Results, raids, lessons.</summary>
    private static Dictionary<string, Action> Battles => new()
    {
    };
}
