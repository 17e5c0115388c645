using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>The upright screen that the game knows, wherever it stands in the window.</summary>
public static class Display
{
    /// <summary>In pixels.</summary>
    public static Vector2 Size { get; private set; } = new(1080, 1920);

    internal static void Draw() { }
}
