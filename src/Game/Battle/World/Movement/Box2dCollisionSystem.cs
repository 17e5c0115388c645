/*
 * Steps the physics of the battle once per Execute and keeps bodies and transforms in agreement.
 * Each listed entity's way or place first goes to its body, then the world takes its step, then
 * the places of the actors' bodies are written back to their transforms. Initialize makes the
 * world, which is static and shared; entities, walls and obstacles can be added only after it, and
 * Clear drops it. The two static event methods turn contacts between shapes into game events,
 * judged by the shapes' tags and masks.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// Lets actors push each other and stop at walls, and tells who touches whom. Who moves by itself leaves its way of this tick in its
/// transform; here it becomes a place.
/// </summary>
public sealed class Box2dCollisionSystem : ReactiveSystem
{
    /// <summary>How far walls reach beyond the stage, in world units.</summary>
    private const float WallThickness = 100;

    /// <summary>
    /// A wall is centred on 0 along its length, so it reaches 100000 units either way and overlaps
    /// its neighbours at the corners.
    /// </summary>
    private const float WallLength = 200000;

    /// <summary>
    /// Walls and obstacles share this tag. Its guid is the same for all of them, so IsBetween
    /// rejects a contact between two pieces of geometry.
    /// </summary>
    private static readonly ColliderTag geometryTag = new(GameUtil.EmptyGuid, COLLIDER_TYPE.HIT, 0, false);

    private static readonly int stoppedByWalls = Box2DComponent.GetTargetCategory([
        FIXTURE_CATEGORY_TYPE.PLAYER_DYNAMIC, FIXTURE_CATEGORY_TYPE.HERO_DYNAMIC, FIXTURE_CATEGORY_TYPE.MONSTER_DYNAMIC,
        FIXTURE_CATEGORY_TYPE.ELITE_DYNAMIC, FIXTURE_CATEGORY_TYPE.BOSS_DYNAMIC,
    ]);

    private static readonly int stoppedByObstacles =
        Box2DComponent.GetTargetCategory([FIXTURE_CATEGORY_TYPE.PLAYER_DYNAMIC, FIXTURE_CATEGORY_TYPE.HERO_DYNAMIC]);

    /// <summary>
    /// Static, so that the debug view can reach it without the system. It holds one world at a
    /// time: another Initialize replaces it.
    /// </summary>
    private static PhysicsWorld? _physicsWorld;

    /// <summary>Entities that stand where physics has moved them.</summary>
    private readonly List<Entity> _physicsEntities = [];

    /// <summary>The physics of the running battle.</summary>
    public static PhysicsWorld? PhysicsWorld => _physicsWorld;

    public override EntitySystemIds GetSystemId() => EntitySystemIds.Box2dCollision;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.Box2D, EntityComponentIds.Transform];

    public override void Initialize(EcsContexts? contexts)
    {
        // Made before the base runs, because OnAddEntity uses the world without a check.
        _physicsWorld = new PhysicsWorld();
        base.Initialize(contexts);
    }

    public override void Execute()
    {
        // Must come before the step, which works with the velocities and places set here.
        foreach (var entity in _entities)
            Push(entity.GetTransform(), entity.GetBox2D()!);
        if (_physicsWorld is { } physics)
            TickMeter.Step(physics);
        // Shared by all bodies that got lost in this tick, so that Spread gives each another
        // place; both start afresh every tick.
        var depth = 0;
        var index = 0;
        // Only actors are read back, and their PhysicsBody is taken as set: BodyOf must give a
        // kind for every actor type.
        foreach (var entity in _physicsEntities)
        {
            var (transform, box) = (entity.GetTransform(), entity.GetBox2D()!);
            var place = box.PhysicsBody!.Position;
            if (float.IsNaN(place.X) || float.IsNaN(place.Y))
            {
                // A coordinate that is not a number must not reach the transform, so the entity
                // gets a new place and the copying below is skipped.
                Spread(transform, box, ref depth, ref index);
                continue;
            }
            // Cutting off fractions would let who stands creep toward the middle, a point a tick.
            var point = place == box.Position.ToUnit() ? box.Position : (place * GameUtil.UnitToPixel).ToInt();
            if (point != transform.Position)
                transform.SetPosition(point);
            // The step moves the entity's own body; the shadow is put on the same place
            // afterwards, when the two differ.
            if (box.ShadowBody is { } shadow && shadow.Position != place)
                shadow.Position = place;
        }
    }

    public override void Clear()
    {
        base.Clear();
        _physicsWorld?.Clear();
        _physicsWorld = null;
        _physicsEntities.Clear();
    }

    public override void OnAddEntity(Entity entity)
    {
        base.OnAddEntity(entity);
        var box = entity.GetBox2D()!;
        var type = entity.GetInfo().EntityType;
        // A type without a kind, such as a building, gets no body; Push then sets only its
        // velocity and returns.
        if (BodyOf(type) is { } kind)
            box.CreatePhysicsBody(_physicsWorld!, kind);
        if (HasShadow(type))
            box.CreateShadowBody(BodyKind.Kinematic);
        if (entity.GetInfo().IsActor)
            _physicsEntities.Add(entity);
        // Comes after the bodies are made, so that they exist when the starting place is set.
        box.InitPosition(entity.GetTransform().Position);
    }

    public override void OnRemoveEntity(Entity entity)
    {
        base.OnRemoveEntity(entity);
        // Does nothing for an entity that is no actor, as it was never put in this list.
        _physicsEntities.Remove(entity);
        var box = entity.GetBox2D()!;
        box.Clear();
        if (box.PhysicsBody is not null)
            _physicsWorld?.Remove(box.PhysicsBody);
        if (box.ShadowBody is not null)
            _physicsWorld?.Remove(box.ShadowBody);
        // Push and Execute test these references for null, so none may be left pointing to a body
        // that is out of the world.
        box.PhysicsBody = box.ShadowBody = null;
    }

    /// <summary>Puts walls round the stage, which is given in points. A stage whose corner is (0, 0) has none.</summary>
    public void AddWorldCollision(Rect bound)
    {
        if (bound.Min == Vector2.Zero)
            return;
        var walls = _physicsWorld!.Add(BodyKind.Static);
        var (min, max) = (bound.Min * GameUtil.PixelToUnit, bound.Max * GameUtil.PixelToUnit);
        // Half the thickness outward puts a wall's inner face on the edge: with min.X at -10 units
        // the centre is at -60 and the wall covers -110 to -10.
        const float beside = WallThickness / 2;
        // A side shorter than one point means no limit that way: a stage of width 0 stays open to
        // the left and right.
        if (bound.Width >= 1)
        {
            SetUpGeometry(walls.AddRectangle(WallThickness, WallLength, new Vector2(min.X - beside, 0)), stoppedByWalls);
            SetUpGeometry(walls.AddRectangle(WallThickness, WallLength, new Vector2(max.X + beside, 0)), stoppedByWalls);
        }
        if (bound.Height >= 1)
        {
            SetUpGeometry(walls.AddRectangle(WallLength, WallThickness, new Vector2(0, max.Y + beside)), stoppedByWalls);
            SetUpGeometry(walls.AddRectangle(WallLength, WallThickness, new Vector2(0, min.Y - beside)), stoppedByWalls);
        }
    }

    /// <summary>Puts something on the stage that stops only the player and heroes, in world units.</summary>
    public void AddCollisionObject(float x, float y, string type, float width, float height)
    {
        var body = _physicsWorld!.Add(BodyKind.Static, new Vector2(x, y));
        // An ellipse takes half axes, so 4 by 2 becomes 2 and 1. Every other type becomes a circle
        // of half the width, and its height is ignored.
        var shape = type switch
        {
            "RECTANGLE" => body.AddRectangle(width, height),
            "ELLIPSE" => body.AddEllipse(width / 2, height / 2),
            _ => body.AddCircle(width / 2),
        };
        SetUpGeometry(shape, stoppedByObstacles);
    }

    public void AddCollisionObjects(IEnumerable<(float X, float Y, string Type, float Width, float Height)> objects)
    {
        foreach (var (x, y, type, width, height) in objects)
            AddCollisionObject(x, y, type, width, height);
    }

    /// <summary>Tells whom a collider begins to touch. Fields of detection are never touched.</summary>
    public static void OnCollisionEvent(PhysicsShape own, PhysicsShape other)
    {
        var (tag, otherTag) = ((ColliderTag)own.Tag!, (ColliderTag)other.Tag!);
        // IsBetween wants each bit of the other's category in the own mask: category 4 passes mask
        // 6, category 8 does not.
        if (otherTag.Type == COLLIDER_TYPE.DETECT || !IsBetween(own, tag, other, otherTag))
            return;
        if (tag.Type == COLLIDER_TYPE.HIT)
            Tell<CollisionEvent>(tag, otherTag);
        else
            Tell<DetectCollisionEvent>(tag, otherTag);
    }

    /// <summary>Tells whom a collider no longer touches.</summary>
    public static void OnSeparationEvent(PhysicsShape own, PhysicsShape other)
    {
        var (tag, otherTag) = ((ColliderTag)own.Tag!, (ColliderTag)other.Tag!);
        // With IsDetectCollision set on the own tag, the end of touching a DETECT collider is
        // told, although OnCollisionEvent tells no beginning of it.
        if ((otherTag.Type == COLLIDER_TYPE.DETECT && !tag.IsDetectCollision) || !IsBetween(own, tag, other, otherTag))
            return;
        if (tag.Type == COLLIDER_TYPE.HIT)
            Tell<EndCollisionEvent>(tag, otherTag);
        else
            Tell<EndDetectCollisionEvent>(tag, otherTag);
    }

    /// <summary>
    /// The own collider goes in as the event's and the other as its target; DashMoveSystem relies
    /// on that order to know who ran into whom.
    /// </summary>
    private static void Tell<T>(ColliderTag tag, ColliderTag otherTag) where T : ColliderEvent<T>, new() =>
        GameEventManager.Instance.GetGameEvent<T>().SetEventCollider(tag).SetTargetCollider(otherTag).Notify();

    /// <summary>Whether it is between two entities, of which the second is what the first looks for.</summary>
    private static bool IsBetween(PhysicsShape own, ColliderTag tag, PhysicsShape other, ColliderTag otherTag) =>
        tag.EntityGuid != otherTag.EntityGuid && (other.Category & ~own.Mask) == 0;

    /// <summary>
    /// Hands an entity's way to its body as velocity. Only an entity without a way has its place
    /// compared, and its body is moved there when the transform has changed since the last push.
    /// </summary>
    private static void Push(TransformComponent transform, Box2DComponent box)
    {
        var move = transform.MovePhysics;
        // Set for a zero way too, which stops a body that still has the velocity of an earlier
        // tick.
        box.SetLinearVelocity(move.ToVector2());
        if (move != Point.Zero || box.PhysicsBody is not { } body)
            return;
        if (box.Position == transform.Position)
        {
            if (box.IsAutoSleeping && body.Awake)
                box.SleepBody();
            else if (!box.IsAutoSleeping && !body.Awake)
                box.AwakeBody();
            return;
        }
        box.PrevPosition = box.Position;
        // Execute compares the body with this place: while the step leaves it there, the exact
        // point is kept instead of one converted back from units.
        box.Position = transform.Position;
        box.SetTransformPosition(box.Position);
    }

    /// <summary>Puts a body that got lost beside where its entity stood, each at another place.</summary>
    private static void Spread(TransformComponent transform, Box2DComponent box, ref int depth, ref int index)
    {
        transform.AdjustBox2dPosition(depth, index);
        box.InitPosition(transform.Position);
        // Depth 0 has one place and each further depth four times its number: (0, 0), then (1, 1)
        // to (1, 4), then (2, 1) to (2, 8).
        if (index < 4 * depth)
        {
            index++;
            return;
        }
        depth++;
        index = 1;
    }

    /// <summary>
    /// A type that is not named here gets a dynamic body, which physics can push; null means no
    /// body at all.
    /// </summary>
    private static BodyKind? BodyOf(ENTITY_TYPE type) => type switch
    {
        ENTITY_TYPE.ACTOR_PROP or ENTITY_TYPE.ACTOR_FENCE or ENTITY_TYPE.DROP_ITEM => BodyKind.Static,
        ENTITY_TYPE.VISUAL_EFFECT or ENTITY_TYPE.BUILDING or ENTITY_TYPE.FOLLOWER or ENTITY_TYPE.MAX => null,
        _ => BodyKind.Dynamic,
    };

    private static bool HasShadow(ENTITY_TYPE type) => type is ENTITY_TYPE.ACTOR_PLAYER or ENTITY_TYPE.ACTOR_HERO or ENTITY_TYPE.ACTOR_ELITE
        or ENTITY_TYPE.ACTOR_BOSS or ENTITY_TYPE.ACTOR_PET;

    private static void SetUpGeometry(PhysicsShape shape, int mask)
    {
        shape.Mask = mask;
        // The event methods cast the tag of both shapes, so geometry needs one as well.
        shape.Tag = geometryTag;
    }
}
