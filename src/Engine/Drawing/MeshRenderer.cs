using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Any triangles in the world; its buffers only grow. They are given in world units from the origin.</summary>
public class MeshRenderer : WorldRenderer
{
    /// <summary>Clear it, then add triangles anew.</summary>
    public Mesh Triangles => Mesh;

    protected override Matrix3x2 Place => Matrix3x2.Identity;
}
