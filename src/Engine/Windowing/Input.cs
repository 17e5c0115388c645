namespace Quellmoor.Engine;

/// <summary>Touches, mouse, keys and typed text of the present frame.</summary>
public static class Input
{
    internal static void BeginFrame() { }
}
