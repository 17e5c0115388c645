/*
 * Ties an entity to the physics world through a main body and an optional shadow body, which are
 * moved, woken, enabled and cleared as a pair. Callers speak in points, and lengths are scaled by
 * PixelToUnit on the way to the bodies. CreatePhysicsBody has to run before CreateShadowBody and
 * before colliders are added. Each Add…Collider method checks its sizes, makes a shape and passes
 * it to SetUp, which decides what the shape touches and who hears of it.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// The physics bodies of an entity and the colliders on them. They exist as soon as the entity has both this and a
/// <see cref="TransformComponent"/>: add that one first.
/// </summary>
public sealed class Box2DComponent : EntityComponent
{
    /// <summary>
    /// An arc gets about one straight side for this many degrees.
    /// </summary>
    private const int DegreesPerSide = 10;
    private const int FewestSides = 3;

    /// <summary>
    /// Null until CreatePhysicsBody has run; till then the setters skip it and the collider methods
    /// return null.
    /// </summary>
    public PhysicsBody? PhysicsBody;

    /// <summary>Goes where the other goes, but nobody can push it: an obstacle for the crowd.</summary>
    public PhysicsBody? ShadowBody;

    /// <summary>Where the bodies were put before the last time.</summary>
    public Point PrevPosition;

    /// <summary>Where the bodies were put last, in points.</summary>
    public Point Position;

    /// <summary>Its bodies sleep while it stands, and feel nothing.</summary>
    public bool IsAutoSleeping = true;

    public override EntityComponentIds GetComponentId() => EntityComponentIds.Box2D;

    public override void OnAdd()
    {
        PhysicsBody = ShadowBody = null;
        PrevPosition = Position = Point.Zero;
        IsAutoSleeping = true;
    }

    /// <summary>Takes the bodies out of the crowd and back.</summary>
    public override void SetEnable(bool enable)
    {
        PhysicsBody?.Enabled = enable;
        ShadowBody?.Enabled = enable;
    }

    public void CreatePhysicsBody(PhysicsWorld world, BodyKind kind) => PhysicsBody = world.Add(kind);

    /// <summary>
    /// Needs the main body first, because the world is taken from it; without one this throws.
    /// </summary>
    public void CreateShadowBody(BodyKind kind)
    {
        ShadowBody = PhysicsBody!.World!.Add(kind);
        // Both bodies are kept on the same spot, so the pair must not collide with itself.
        ShadowBody.Ignore(PhysicsBody);
    }

    public void InitPosition(Point position)
    {
        // Both start equal, so that the first comparison of the two shows no movement.
        Position = PrevPosition = position;
        SetTransformPosition(position);
    }

    /// <summary>
    /// Moves the bodies only; Position and PrevPosition stay as they are, and whoever calls this
    /// has to keep them in step.
    /// </summary>
    public void SetTransformPosition(Point position)
    {
        PhysicsBody?.Position = position.ToUnit();
        ShadowBody?.Position = position.ToUnit();
    }

    /// <summary>Lets the body move on by so much, in points a tick.</summary>
    public void SetLinearVelocity(Vector2 velocity)
    {
        // From points a tick to units a second: 3 points a tick are 3 * BaseFPS points a second,
        // which PixelToUnit then scales.
        velocity *= GameUtil.PixelToUnit * TickController.BaseFPS;
        PhysicsBody?.Velocity = velocity;
        ShadowBody?.Velocity = velocity;
    }

    public void AwakeBody() => SetAwake(true);

    public void SleepBody() => SetAwake(false);

    /// <summary>Removes all colliders.</summary>
    public void Clear()
    {
        // The bodies themselves stay in the world and can take new colliders.
        PhysicsBody?.RemoveShapes();
        ShadowBody?.RemoveShapes();
    }

    /// <summary>Sizes and offsets are points, here and below. None for a radius of nothing.</summary>
    public PhysicsShape? AddCircleCollider(
        BODY_TYPE bodyType, FIXTURE_CATEGORY_TYPE category, Action<PhysicsShape, PhysicsShape>? onCollision,
        Action<PhysicsShape, PhysicsShape>? onSeparation, COLLIDER_TYPE colliderType, bool isPhysics,
        ReadOnlySpan<FIXTURE_CATEGORY_TYPE> targets, float radius, float offsetX, float offsetY, bool isDetectCollision)
    {
        // Only SHADOW picks the shadow body; any other type lands on the main one.
        var body = bodyType == BODY_TYPE.SHADOW ? ShadowBody : PhysicsBody;
        if (radius <= 0 || body is null)
            return null;
        var shape = body.AddCircle(radius * GameUtil.PixelToUnit, new Vector2(offsetX, offsetY) * GameUtil.PixelToUnit);
        return SetUp(shape, category, onCollision, onSeparation, colliderType, isPhysics, targets, isDetectCollision);
    }

    public PhysicsShape? AddEllipseCollider(
        FIXTURE_CATEGORY_TYPE category, Action<PhysicsShape, PhysicsShape>? onCollision,
        Action<PhysicsShape, PhysicsShape>? onSeparation, COLLIDER_TYPE colliderType, bool isPhysics,
        ReadOnlySpan<FIXTURE_CATEGORY_TYPE> targets, float radiusX, float radiusY, bool isDetectCollision)
    {
        // Sits on the main body without an offset. Both radii must be above zero, or no shape is
        // made.
        if (radiusX <= 0 || radiusY <= 0 || PhysicsBody is null)
            return null;
        var shape = PhysicsBody.AddEllipse(radiusX * GameUtil.PixelToUnit, radiusY * GameUtil.PixelToUnit);
        return SetUp(shape, category, onCollision, onSeparation, colliderType, isPhysics, targets, isDetectCollision);
    }

    public PhysicsShape? AddRectCollider(
        FIXTURE_CATEGORY_TYPE category, Action<PhysicsShape, PhysicsShape>? onCollision,
        Action<PhysicsShape, PhysicsShape>? onSeparation, COLLIDER_TYPE colliderType, float width, float height, float offsetX,
        float offsetY, ReadOnlySpan<FIXTURE_CATEGORY_TYPE> targets, bool isDetectCollision)
    {
        if (width <= 0 || height <= 0 || PhysicsBody is null)
            return null;
        var shape = PhysicsBody.AddRectangle(
            width * GameUtil.PixelToUnit, height * GameUtil.PixelToUnit, new Vector2(offsetX, offsetY) * GameUtil.PixelToUnit);
        // The false makes it a sensor: it reports touches but pushes nothing.
        return SetUp(shape, category, onCollision, onSeparation, colliderType, false, targets, isDetectCollision);
    }

    /// <summary>A slice of a pie between two angles in degrees, mirrored for who looks to the left.</summary>
    public PhysicsShape? AddArcCollider(
        FIXTURE_CATEGORY_TYPE category, Action<PhysicsShape, PhysicsShape>? onCollision,
        Action<PhysicsShape, PhysicsShape>? onSeparation, COLLIDER_TYPE colliderType, DIRECTION_TYPE direction,
        ReadOnlySpan<FIXTURE_CATEGORY_TYPE> targets, float radius, float largestAngle, float smallestAngle, float offsetX,
        float offsetY, bool isDetectCollision)
    {
        if (radius <= 0 || largestAngle <= smallestAngle || PhysicsBody is null)
            return null;
        // A slice of 90 degrees gets 9 sides; one of 20 would get 2 and is raised to 3.
        var sides = Math.Max(CustomMath.RoundToInt((largestAngle - smallestAngle) / DegreesPerSide), FewestSides);
        // Mirroring turns an angle a into 180 - a, which reverses their order, hence the swap: -30
        // to 60 becomes 120 to 210. The offset is not mirrored here.
        if (direction == DIRECTION_TYPE.LEFT)
            (smallestAngle, largestAngle) = (180 - largestAngle, 180 - smallestAngle);
        var offset = new Vector2(offsetX, offsetY) * GameUtil.PixelToUnit;
        var shape = PhysicsBody.AddArc(radius * GameUtil.PixelToUnit, smallestAngle, largestAngle, sides, offset);
        return SetUp(shape, category, onCollision, onSeparation, colliderType, false, targets, isDetectCollision);
    }

    /// <summary>
    /// One bit for each category: value 3 gives 8. Values must stay within 0 to 31, since the shift
    /// wraps and 32 would give the bit of 0.
    /// </summary>
    public static int EntityCategoryToColliderCategory(FIXTURE_CATEGORY_TYPE category) => 1 << (int)category;

    public static int GetTargetCategory(ReadOnlySpan<FIXTURE_CATEGORY_TYPE> categories)
    {
        // Values 1 and 3 give 2 | 8 = 10. Duplicates change nothing, and an empty list leaves 0,
        // which names no category.
        var mask = 0;
        foreach (var category in categories)
            mask |= EntityCategoryToColliderCategory(category);
        return mask;
    }

    private PhysicsShape SetUp(
        PhysicsShape shape, FIXTURE_CATEGORY_TYPE category, Action<PhysicsShape, PhysicsShape>? onCollision,
        Action<PhysicsShape, PhysicsShape>? onSeparation, COLLIDER_TYPE colliderType, bool isPhysics,
        ReadOnlySpan<FIXTURE_CATEGORY_TYPE> targets, bool isDetectCollision)
    {
        shape.IsSensor = !isPhysics;
        shape.Category = EntityCategoryToColliderCategory(category);
        shape.Mask = GetTargetCategory(targets);
        // The handlers receive only shapes; the tag lets them find the entity and kind of collider
        // behind one.
        shape.Tag = new ColliderTag(GetEntityGuid(), colliderType, 0, isDetectCollision);
        // Adding a null handler is harmless and leaves the event as it was.
        shape.TouchBegan += onCollision;
        shape.TouchEnded += onSeparation;
        return shape;
    }

    private void SetAwake(bool isAwake)
    {
        PhysicsBody?.Awake = isAwake;
        ShadowBody?.Awake = isAwake;
    }
}
