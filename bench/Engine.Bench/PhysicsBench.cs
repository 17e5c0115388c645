/*
 * Compares the engine's physics wrapper with the package beneath it, on the same crowd. Bare and
 * Ours each build their world when called and return an action for one step, so that only the
 * stepping is measured. Both take start places and velocities from the same two helpers, which
 * keeps the ratio of their times meaningful.
 */
using System.Numerics;
using nkast.Aether.Physics2D.Dynamics;
using PackageVector = nkast.Aether.Physics2D.Common.Vector2;

namespace Quellmoor.Engine.Bench;

/// <summary>A step with 100 circles that all press to the middle: ours beside the bare package.</summary>
internal static class PhysicsBench
{
    private const int Circles = 100;
    private const int Columns = 10;
    private const int Steps = 3000;
    private const float Tick = 0.033333335f;
    private const float Radius = 0.3f;
    private const float Speed = 1;

    public static void Run()
    {
        var bare = Measure.Steps("physics, bare package", Steps, Bare());
        var ours = Measure.Steps("physics, ours", Steps, Ours());
        Console.WriteLine($"{"physics, ours to bare",-40} {ours / bare,10:0.00}");
    }

    /// <summary>
    /// Also serves the game's benches as the yardstick for their ticks.
    /// </summary>
    public static Action Bare()
    {
        var world = new World(default(PackageVector));
        var bodies = new Body[Circles];
        for (var i = 0; i < Circles; i++)
        {
            var place = PlaceOf(i);
            bodies[i] = world.CreateBody(new PackageVector(place.X, place.Y), 0, BodyType.Dynamic);
            bodies[i].CreateCircle(Radius, 0).Friction = 0;   // without it the crowd comes to rest and the work shrinks
        }
        return () =>
        {
            // The velocity is set anew before every step, from where the body is now, so the crowd
            // keeps pressing inwards after each collision.
            foreach (var body in bodies)
            {
                var (x, y) = (body.Position.X, body.Position.Y);
                var velocity = VelocityAt(new Vector2(x, y));
                body.LinearVelocity = new PackageVector(velocity.X, velocity.Y);
            }
            world.Step(Tick);
        };
    }

    private static Action Ours()
    {
        var world = new PhysicsWorld();
        var bodies = new PhysicsBody[Circles];
        for (var i = 0; i < Circles; i++)
        {
            bodies[i] = world.Add(BodyKind.Dynamic, PlaceOf(i));
            var shape = bodies[i].AddCircle(Radius);
            // Category and mask share a bit, so the circles collide with one another.
            shape.Category = shape.Mask = 1;
            // An empty handler gives the event a listener without adding work of its own.
            shape.TouchBegan += static (_, _) => { };
        }
        return () =>
        {
            foreach (var body in bodies)
                body.Velocity = VelocityAt(body.Position);
            world.Step(Tick);
        };
    }

    /// <summary>
    /// A grid one unit apart from -5 to 4 both ways, wider than the circles' diameter of 0.6, so
    /// none overlap at the start. Index 55 lies exactly at (0, 0).
    /// </summary>
    private static Vector2 PlaceOf(int index) => new(index % Columns - Columns / 2f, index / Columns - Columns / 2f);

    /// <summary>
    /// The middle itself has no direction: normalizing a zero vector would give NaN, so a body
    /// there gets no velocity.
    /// </summary>
    private static Vector2 VelocityAt(Vector2 place) => place == default ? default : -Speed * Vector2.Normalize(place);
}
