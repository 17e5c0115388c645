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
        walker.GetTransform().MovePhysics = new Point(10, 0);
        Tick(10);
        Assert.InRange(walker.GetTransform().Position.X, 99, 100);
        Assert.Equal(new Point(0, 200), waiting.GetTransform().Position);
        Tick(90);
        Assert.InRange(walker.GetTransform().Position.X, 460, 480);   // its body is 30 wide

        walker.GetTransform().MovePhysics = Point.Zero;
        walker.GetTransform().SetPosition(0, 180);
        Tick(60);
        Assert.True(Vector2.Distance(walker.GetTransform().Position.ToVector2(), waiting.GetTransform().Position.ToVector2()) > 50);
    }

    [Fact]
    public void Who_stands_still_stays_where_it_stands()
    {
        var places = Enumerable.Range(0, 40).Select(i => i * 101 - 2000).ToList();
        var fighters = places.ConvertAll(x => Fighter(x, x / 3));
        Tick(100);
        Assert.Equal(places, fighters.ConvertAll(fighter => fighter.GetTransform().Position.X));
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
        area.GetBox2D()!.SetEnable(false);
        Tick();
        Assert.Empty(hits);
        arrow.GetTransform().SetPosition(990, 0);
        Tick();
        Assert.Equal([(arrow.Guid, monster.Guid)], hits);
        hits.Clear();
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
        box.IsAutoSleeping = false;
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
        box.AddCircleCollider(
            BODY_TYPE.PHYSICS, category, Box2dCollisionSystem.OnCollisionEvent, null, colliderType, false,
            [FIXTURE_CATEGORY_TYPE.MONSTER_DYNAMIC], 20, 0, 0, false);
        return entity;
    }
}
