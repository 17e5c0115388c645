using nkast.Aether.Physics2D.Collision.Shapes;
using nkast.Aether.Physics2D.Common;
using nkast.Aether.Physics2D.Dynamics;
using Vector2 = System.Numerics.Vector2;

namespace Quellmoor.Engine;

/// <summary>A thing in a <see cref="PhysicsWorld"/>: a place, a velocity and the shapes that touch others.</summary>
public sealed class PhysicsBody
{
    private const int EllipseCorners = 16;
    private const float HalfTurn = 180f;   // a wider slice of a pie is no longer convex

    private readonly List<PhysicsShape> shapes = [];
    private List<PhysicsBody>? ignored;

    internal PhysicsBody(PhysicsWorld world, Body inner, object? tag)
    {
        World = world;
        Inner = inner;
        Tag = tag;
        inner.IgnoreCCD = true;
    }

    /// <summary>The world in which it is; none once it was removed.</summary>
    public PhysicsWorld? World { get; internal set; }

    public IReadOnlyList<PhysicsShape> Shapes => shapes;

    /// <summary>Whatever its owner wants to find again.</summary>
    public object? Tag { get; set; }

    public BodyKind Kind => (BodyKind)Inner.BodyType;

    /// <summary>Setting it places the body at once; what it touches there is told at the next step.</summary>
    public Vector2 Position
    {
        get => Inner.Position.ToNumerics();
        set
        {
            var place = value.ToPackage();
            Inner.SetTransformIgnoreContacts(ref place, Inner.Rotation);
            Inner.Awake = true;
        }
    }

    /// <summary>How fast it moves, in units a second.</summary>
    public Vector2 Velocity
    {
        get => Inner.LinearVelocity.ToNumerics();
        set => Inner.LinearVelocity = value.ToPackage();
    }

    /// <summary>Shapes weigh nothing, so this alone decides who pushes whom; 1 unless set.</summary>
    public float Mass
    {
        get => Inner.Mass;
        set => Inner.Mass = value;
    }

    public float Damping
    {
        get => Inner.LinearDamping;
        set => Inner.LinearDamping = value;
    }

    /// <summary>A sleeping body neither moves nor tells what it touches.</summary>
    public bool Awake
    {
        get => Inner.Awake;
        set => Inner.Awake = value;
    }

    /// <summary>A disabled body is out of the world but keeps its place and shapes.</summary>
    public bool Enabled
    {
        get => Inner.Enabled;
        set
        {
            if (Inner.Enabled == value)
                return;
            Inner.Enabled = value;
            Inner.Awake = true;
            World?.TellIfFree();
        }
    }

    internal Body Inner { get; }

    public PhysicsShape AddCircle(float radius, Vector2 offset = default) =>
        Add(new CircleShape(radius, 0) { Position = offset.ToPackage() });

    public PhysicsShape AddRectangle(float width, float height, Vector2 offset = default) =>
        Add(new PolygonShape(PolygonTools.CreateRectangle(width / 2, height / 2, offset.ToPackage(), 0), 0));

    public PhysicsShape AddEllipse(float radiusX, float radiusY) =>
        Add(new PolygonShape(PolygonTools.CreateEllipse(radiusX, radiusY, EllipseCorners), 0));

    /// <summary>Adds a convex shape of at most 16 corners, in either direction.</summary>
    public PhysicsShape AddPolygon(ReadOnlySpan<Vector2> corners)
    {
        var vertices = new Vertices(corners.Length);
        foreach (var corner in corners)
            vertices.Add(corner.ToPackage());
        vertices.ForceCounterClockWise();
        return Add(new PolygonShape(vertices, 0));
    }

    /// <summary>Adds a slice of a pie with its tip at the offset, between two angles in degrees, counted from the right and upwards.</summary>
    public PhysicsShape AddArc(float radius, float smallestAngle, float largestAngle, int sides, Vector2 offset = default)
    {
        var parts = (int)MathF.Ceiling((largestAngle - smallestAngle) / HalfTurn);
        var partSides = (sides + parts - 1) / parts;
        var step = (largestAngle - smallestAngle) / (parts * partSides);
        var slices = new Shape[parts];
        for (var part = 0; part < parts; part++)
        {
            var corners = new Vertices(partSides + 2) { offset.ToPackage() };
            for (var side = 0; side <= partSides; side++)
            {
                var (sin, cos) = MathF.SinCos(float.DegreesToRadians(smallestAngle + (part * partSides + side) * step));
                corners.Add((offset + radius * new Vector2(cos, sin)).ToPackage());
            }
            slices[part] = new PolygonShape(corners, 0);
        }
        return Add(slices);
    }

    public void Remove(PhysicsShape shape)
    {
        if (!shapes.Remove(shape))
            return;
        if (World is null)
            return;
        shape.Detach();
        World.TellIfFree();
    }

    /// <summary>Removes all shapes, last first.</summary>
    public void RemoveShapes()
    {
        while (shapes.Count > 0)
            Remove(shapes[^1]);
    }

    /// <summary>Lets the two pass through each other in silence from now on.</summary>
    public void Ignore(PhysicsBody other) => (ignored ??= []).Add(other);

    internal bool Ignores(PhysicsBody other) => ignored is not null && ignored.Contains(other);

    private PhysicsShape Add(params ReadOnlySpan<Shape> parts)
    {
        var shape = new PhysicsShape(this, parts);
        shapes.Add(shape);
        return shape;
    }
}
