using PackageVector = nkast.Aether.Physics2D.Common.Vector2;
using Vector2 = System.Numerics.Vector2;

namespace Quellmoor.Engine;

/// <summary>The physics package has a vector type of its own.</summary>
internal static class PackageVectors
{
    public static PackageVector ToPackage(this Vector2 vector) => new(vector.X, vector.Y);

    public static Vector2 ToNumerics(this PackageVector vector) => new(vector.X, vector.Y);
}
