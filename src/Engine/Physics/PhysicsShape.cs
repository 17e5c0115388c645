using System.Numerics;
using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Collision.Shapes;
using nkast.Aether.Physics2D.Dynamics;
using PackageVector = nkast.Aether.Physics2D.Common.Vector2;

namespace Quellmoor.Engine;

/// <summary>An outline on a <see cref="PhysicsBody"/> that pushes others away or only feels them.</summary>
/// <remarks>
/// Two shapes meet when the mask of either names the category of the other. That is asked when they come near each other, so give
/// categories, masks and whom to ignore before the next step.
/// </remarks>
public sealed class PhysicsShape
{
    private readonly Fixture[] parts;
    private List<PhysicsShape>? ignored;

    internal PhysicsShape(PhysicsBody body, ReadOnlySpan<Shape> outlines)
    {
        Body = body;
        parts = new Fixture[outlines.Length];
        for (var i = 0; i < parts.Length; i++)
        {
            // The package's own categories stay untouched and let everything through: the world decides who meets.
            parts[i] = new Fixture(outlines[i]) { Tag = this, Friction = 0, Restitution = 0 };
            body.Inner.Add(parts[i]);
        }
    }

    /// <summary>Told after a step in which this shape (first) began to touch another.</summary>
    public event Action<PhysicsShape, PhysicsShape>? TouchBegan;

    /// <summary>Told when this shape (first) no longer touches another, be it that one of them was removed or disabled.</summary>
    public event Action<PhysicsShape, PhysicsShape>? TouchEnded;

    public PhysicsBody Body { get; }

    /// <summary>Whatever its owner wants to find again.</summary>
    public object? Tag { get; set; }

    /// <summary>Bits of what this shape is.</summary>
    public int Category { get; set; }

    /// <summary>Bits of the categories that it wants to meet.</summary>
    public int Mask { get; set; }

    /// <summary>A sensor feels others without pushing them.</summary>
    public bool IsSensor { get; set; }

    internal bool HasParts => parts.Length > 1;

    internal bool HearsBegin => TouchBegan is not null;

    internal bool HearsEnd => TouchEnded is not null;

    /// <summary>Lets the two pass through each other in silence from now on.</summary>
    public void Ignore(PhysicsShape other) => (ignored ??= []).Add(other);

    /// <summary>Finds where the way from one point to another first enters this shape; none when it never does.</summary>
    public Vector2? RayCast(Vector2 from, Vector2 to)
    {
        var input = new RayCastInput { Point1 = from.ToPackage(), Point2 = to.ToPackage(), MaxFraction = 1 };
        var nearest = float.PositiveInfinity;
        foreach (var part in parts)
        {
            if (part.RayCast(out var output, ref input, 0))
                nearest = MathF.Min(nearest, output.Fraction);
        }
        return nearest <= 1 ? Vector2.Lerp(from, to, nearest) : null;
    }

    /// <summary>Adds the lines round its parts, from corner to corner in pairs.</summary>
    internal void AddOutline(List<Vector2> lines)
    {
        const int CircleSides = 24;
        foreach (var part in parts)
        {
            var polygon = part.Shape as PolygonShape;
            var count = polygon?.Vertices.Count ?? CircleSides;
            for (var i = 0; i <= count; i++)
            {
                var corner = polygon is not null ? polygon.Vertices[i % count] : OnCircle((CircleShape)part.Shape, (float)i / count);
                var point = Body.Inner.GetWorldPoint(corner).ToNumerics();
                if (i > 0)
                    lines.Add(point);
                if (i < count)
                    lines.Add(point);
            }
        }
    }

    internal bool Ignores(PhysicsShape other) =>
        (ignored is not null && ignored.Contains(other)) || Body.Ignores(other.Body);

    internal void TellBegan(PhysicsShape other) => TouchBegan?.Invoke(this, other);

    internal void TellEnded(PhysicsShape other) => TouchEnded?.Invoke(this, other);

    internal void Detach()
    {
        foreach (var part in parts)
            Body.Inner.Remove(part);
    }

    private static PackageVector OnCircle(CircleShape circle, float share)
    {
        var (sine, cosine) = MathF.SinCos(share * MathF.Tau);
        return circle.Position + circle.Radius * new PackageVector(cosine, sine);
    }
}
