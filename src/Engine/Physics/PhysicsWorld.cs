using System.Numerics;
using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Dynamics;
using nkast.Aether.Physics2D.Dynamics.Contacts;

namespace Quellmoor.Engine;

/// <summary>Bodies that push each other and tell what they touch, moved one step at a time.</summary>
/// <remarks>
/// Touches are noted while the bodies move and told right after the step, in their order. Whoever hears of them may therefore
/// create, move, disable and remove bodies at once. In one step a body travels two units at most.
/// </remarks>
public sealed class PhysicsWorld
{
    private readonly World world;
    private readonly Body searcher;
    private readonly List<PhysicsBody> bodies = [];
    private readonly List<Note> notes = [];
    private bool isTelling;

    public PhysicsWorld(Vector2 gravity = default)
    {
        world = new World(gravity.ToPackage());
        world.ContactManager.ContactFilter = Meet;
        world.ContactManager.PreSolve = KeepSensorsFromPushing;
        world.ContactManager.BeginContact = OnBegin;
        world.ContactManager.EndContact = OnEnd;
        searcher = world.CreateBody();
    }

    /// <summary>Two shapes no longer touch; told once a pair.</summary>
    public event Action<PhysicsShape, PhysicsShape>? TouchEnded;

    public IReadOnlyList<PhysicsBody> Bodies => bodies;

    /// <summary>Adds a body without shapes.</summary>
    public PhysicsBody Add(BodyKind kind, Vector2 position = default, object? tag = null)
    {
        var inner = world.CreateBody(position.ToPackage(), 0, (BodyType)kind);
        var body = new PhysicsBody(this, inner, tag);
        bodies.Add(body);
        return body;
    }

    /// <summary>Takes a body out; whom it touched hears of the end.</summary>
    public void Remove(PhysicsBody body)
    {
        if (body.World != this)
            return;
        bodies.Remove(body);
        world.Remove(body.Inner);
        body.World = null;
        TellIfFree();
    }

    /// <summary>Takes all bodies out without a word to anybody.</summary>
    public void Clear()
    {
        foreach (var body in bodies)
        {
            world.Remove(body.Inner);
            body.World = null;
        }
        bodies.Clear();
        notes.Clear();
    }

    public void Step(float seconds)
    {
        // What was placed, enabled or added since the last step would be found one step late. Any placing by this call looks for
        // new neighbours of all bodies.
        searcher.SetTransform(default, 0);
        world.Step(seconds);
        TellIfFree();
    }

    /// <summary>Tells the noted touches, unless that is under way: then they wait for their turn.</summary>
    internal void TellIfFree()
    {
        if (isTelling || notes.Count == 0)
            return;
        isTelling = true;
        for (var i = 0; i < notes.Count; i++)
            Guard.Run((this, notes[i]), static told => told.Item1.Tell(told.Item2));
        notes.Clear();
        isTelling = false;
    }

    private void Tell(in Note note)
    {
        if (note.Began)
        {
            note.First.TellBegan(note.Second);
            note.Second.TellBegan(note.First);
            return;
        }
        note.First.TellEnded(note.Second);
        note.Second.TellEnded(note.First);
        TouchEnded?.Invoke(note.First, note.Second);
    }

    /// <summary>Whether two shapes meet. One side's interest is enough; the package would ask for both.</summary>
    private static bool Meet(Fixture first, Fixture second)
    {
        var one = (PhysicsShape)first.Tag;
        var other = (PhysicsShape)second.Tag;
        return ((one.Mask & other.Category) | (other.Mask & one.Category)) != 0 && !one.Ignores(other) && !other.Ignores(one);
    }

    /// <summary>
    /// Lets sensors push nobody. The package has sensors too, but it measures their distances: six times slower, and with new arrays for
    /// each pair and step.
    /// </summary>
    private static void KeepSensorsFromPushing(Contact contact, ref Manifold before)
    {
        var (first, second) = ShapesOf(contact);
        contact.Enabled = !first.IsSensor && !second.IsSensor;
    }

    private bool OnBegin(Contact contact)
    {
        var (first, second) = ShapesOf(contact);
        if ((first.HearsBegin || second.HearsBegin) && !TouchElsewhere(contact, first, second))
            notes.Add(new Note(first, second, true));
        return true;
    }

    private void OnEnd(Contact contact)
    {
        var (first, second) = ShapesOf(contact);
        if ((first.HearsEnd || second.HearsEnd || TouchEnded is not null) && !TouchElsewhere(contact, first, second))
            notes.Add(new Note(first, second, false));
    }

    /// <summary>Whether other parts of the two still touch: a shape of several parts touches and leaves another one once, not once a part.</summary>
    private static bool TouchElsewhere(Contact contact, PhysicsShape first, PhysicsShape second)
    {
        if (!first.HasParts && !second.HasParts)
            return false;
        for (var edge = first.Body.Inner.ContactList; edge is not null; edge = edge.Next)
        {
            if (edge.Contact == contact || !edge.Contact.IsTouching)
                continue;
            var (one, other) = ShapesOf(edge.Contact);
            if ((one == first && other == second) || (one == second && other == first))
                return true;
        }
        return false;
    }

    private static (PhysicsShape First, PhysicsShape Second) ShapesOf(Contact contact) =>
        ((PhysicsShape)contact.FixtureA.Tag, (PhysicsShape)contact.FixtureB.Tag);

    private readonly record struct Note(PhysicsShape First, PhysicsShape Second, bool Began);
}
