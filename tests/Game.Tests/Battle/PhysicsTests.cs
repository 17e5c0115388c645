/*
 * Lets Box2dCollisionSystem move and collide round bodies and checks places, reported hits and
 * memory. The constructor registers the system, so it stands before any that a test adds. Fighter
 * makes bodies that push each other, and Hitting makes ones that only report whom they touch. A
 * tick turns MovePhysics and SetPosition into movement of the bodies and writes their places back
 * as whole points, with 100 points to one unit of the physics.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

public sealed class PhysicsTests : BattleTest
{
    private readonly Box2dCollisionSystem physics;

    public PhysicsTests() => physics = System<Box2dCollisionSystem>();

    [Fact]
    public void An_actor_walks_until_a_wall_or_another_stops_it()
    {
        physics.AddWorldCollision(new Rect(-500, -500, 1000, 1000));
        var walker = Fighter(0);
        var waiting = Fighter(0, 200);
        // The step is not used up by a tick: 10 points a tick make 100 after ten. The other stands
        // 200 points away, well beyond the 60 at which two bodies touch, and must not stir.
        walker.GetTransform().MovePhysics = new Point(10, 0);
        Tick(10);
        Assert.InRange(walker.GetTransform().Position.X, 99, 100);
        Assert.Equal(new Point(0, 200), waiting.GetTransform().Position);
        Tick(90);
        Assert.InRange(walker.GetTransform().Position.X, 460, 480);   // its body is 30 wide

        walker.GetTransform().MovePhysics = Point.Zero;
        // Now the two overlap, with 20 points between their middles where 60 are needed. Neither
        // wants to walk, so only the collision can drive them apart.
        walker.GetTransform().SetPosition(0, 180);
        Tick(60);
        Assert.True(Vector2.Distance(walker.GetTransform().Position.ToVector2(), waiting.GetTransform().Position.ToVector2()) > 50);
    }

    [Fact]
    public void Who_stands_still_stays_where_it_stands()
    {
        // Steps of 101 give many different numbers, and the bodies are too small to touch. A place
        // that lost a fraction on its way to the physics and back would be cut to the point beside
        // it and creep on tick by tick.
        var places = Enumerable.Range(0, 40).Select(i => i * 101 - 2000).ToList();
        var fighters = places.ConvertAll(x => Fighter(x, x / 3));
        Tick(100);
        Assert.Equal(places, fighters.ConvertAll(fighter => fighter.GetTransform().Position.X));
    }

    /// <summary>
    /// The fraction is cut off and not rounded: 1234.56 becomes 1234, and -1.9 becomes -1. Rounding
    /// would give 1235 and -2.
    /// </summary>
    [Theory]
    [InlineData(12.3456f, 1234)]
    [InlineData(-0.019f, -1)]
    public void A_place_between_two_points_is_the_one_nearer_to_the_middle(float x, int point)
    {
        var fighter = Fighter(0);
        fighter.GetBox2D()!.PhysicsBody!.Position = new Vector2(x, 0);
        Tick();
        Assert.Equal(point, fighter.GetTransform().Position.X);
    }

    [Fact]
    public void A_crowd_presses_on_without_new_memory()
    {
        System<TargetMoveSystem>();
        physics.AddWorldCollision(new Rect(-1000, -1000, 2000, 2000));
        // Nobody can reach this target beyond the wall at 1000, so all hundred keep pressing
        // against the wall and each other to the end.
        var outside = NewActor(x: 9000);
        for (var i = 0; i < 100; i++)
        {
            var fighter = Fighter(i % 10 * 70 - 300, i / 10 * 70 - 300);
            fighter.AddState();
            fighter.AddStat().FindStat(STAT_TYPE.MOVE_SPEED).BaseValue = 2000;
            fighter.AddTargetMove().AddTargetGuid(outside.Guid);
        }
        // The first 500 ticks let lists and pools grow to their size. Only the next 500 are
        // measured, with 20 bytes a tick allowed on average.
        Tick(500);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Tick(500);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 500 * 20);      // now and then a list grows
    }

    [Fact]
    public void What_is_placed_or_opened_this_tick_hits_in_this_tick()
    {
        var monster = Fighter(1000);
        var hits = new List<(uint, uint)>();
        GameEventManager.Instance.AddObserver<CollisionEvent>(hit => Note(hit.EventCollider, hit.TargetCollider));
        GameEventManager.Instance.AddObserver<DetectCollisionEvent>(hit => Note(hit.EventCollider, hit.TargetCollider));
        var arrow = Hitting(ENTITY_TYPE.PROJECTILE, 0, COLLIDER_TYPE.HIT);
        var area = Hitting(ENTITY_TYPE.AREA_EFFECT, 1000, COLLIDER_TYPE.DETECT);
        // The area lies right on the monster and would hit at once, but it is switched off. The
        // first tick must therefore stay silent.
        area.GetBox2D()!.SetEnable(false);
        Tick();
        Assert.Empty(hits);
        // At 990 the arrow is 10 points from the monster, and their radii 20 and 30 overlap. The
        // hit has to come in this very tick.
        arrow.GetTransform().SetPosition(990, 0);
        Tick();
        Assert.Equal([(arrow.Guid, monster.Guid)], hits);
        hits.Clear();
        // Each opening counts as a new touch and gives one hit. The arrow still lies on the
        // monster all the while, but is not reported a second time.
        for (var i = 0; i < 3; i++)
        {
            area.GetBox2D()!.SetEnable(true);
            Tick();
            area.GetBox2D()!.SetEnable(false);
            Tick();
        }
        Assert.Equal(Enumerable.Repeat((area.Guid, monster.Guid), 3), hits);

        void Note(ColliderTag own, ColliderTag other) => hits.Add((own.EntityGuid, other.EntityGuid));
    }

    [Fact]
    public void Whoever_is_hit_may_vanish_at_once()
    {
        var monster = Fighter(0);
        // The entity is destroyed in the middle of the report of its own collision. The physics
        // must get through that and drop the body, so that only the projectile's is left.
        GameEventManager.Instance.AddObserver<CollisionEvent>(hit => GM.GetEntities().DestroyEntity(hit.TargetCollider.EntityGuid));
        Hitting(ENTITY_TYPE.PROJECTILE, 0, COLLIDER_TYPE.HIT);
        Tick(2);
        Assert.Null(GM.FindEntity(monster.Guid));
        Assert.Single(Box2dCollisionSystem.PhysicsWorld!.Bodies);
    }

    [Fact]
    public void Lost_bodies_come_back_side_by_side()
    {
        var fighters = Enumerable.Range(0, 5).Select(_ => Fighter(0)).ToList();
        foreach (var fighter in fighters)
            fighter.GetBox2D()!.PhysicsBody!.Position = new Vector2(float.NaN);
        Tick();
        var places = fighters.ConvertAll(fighter => fighter.GetTransform().Position);
        Assert.Equal([new(0, 0), new(1, 0), new(0, 1), new(0, -1), new(-1, 0)], places);
    }

    private static Entity Fighter(int x, int y = 0)
    {
        var fighter = NewActor(x: x, y: y);
        var box = fighter.AddBox2D();
        // A resting body that fell asleep would be skipped by the simulation; these stay awake for
        // the whole test.
        box.IsAutoSleeping = false;
        // Its category is also the one it collides with, so fighters block each other. The radius
        // is 30, which is why a wall at 500 holds the middle at about 470.
        box.AddCircleCollider(
            BODY_TYPE.PHYSICS, FIXTURE_CATEGORY_TYPE.MONSTER_DYNAMIC, Box2dCollisionSystem.OnCollisionEvent, null, COLLIDER_TYPE.HIT, true,
            [FIXTURE_CATEGORY_TYPE.MONSTER_DYNAMIC], 30, 0, 0, false);
        return fighter;
    }

    private static Entity Hitting(ENTITY_TYPE type, int x, COLLIDER_TYPE colliderType)
    {
        var entity = NewActor(type, TEAM_TYPE.A, x);
        var box = entity.AddBox2D();
        box.IsAutoSleeping = false;
        var category = type == ENTITY_TYPE.PROJECTILE ? FIXTURE_CATEGORY_TYPE.PROJECTILE : FIXTURE_CATEGORY_TYPE.AREA_EFFECT;
        // Touches only MONSTER_DYNAMIC bodies, so an arrow and an area pass through each other.
        // The collider type is chosen by the test.
        box.AddCircleCollider(
            BODY_TYPE.PHYSICS, category, Box2dCollisionSystem.OnCollisionEvent, null, colliderType, false,
            [FIXTURE_CATEGORY_TYPE.MONSTER_DYNAMIC], 20, 0, 0, false);
        return entity;
    }
}
