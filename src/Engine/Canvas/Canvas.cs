namespace Quellmoor.Engine;

/// <summary>A surface for graphics with a draw order, a scale and a switch of its own.</summary>
public class Canvas : Component
{
    internal static void DrawAll() { }
}
