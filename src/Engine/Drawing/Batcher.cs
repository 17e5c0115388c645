using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Gathers everything that is drawn into few draw calls.</summary>
public static class Batcher
{
    /// <summary>Draws a mesh; the tint multiplies its light colours.</summary>
    public static void Draw(Mesh mesh, in Matrix3x2 place, Color tint, Material? material = null) { }
}
