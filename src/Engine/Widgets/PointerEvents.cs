namespace Quellmoor.Engine;

/// <summary>Finds what lies under the pointer and tells it of presses, clicks, drags and drops.</summary>
public static class PointerEvents
{
    internal static void Dispatch() { }
}
