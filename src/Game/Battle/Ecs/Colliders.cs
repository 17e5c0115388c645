namespace Quellmoor.Game;

/// <summary>What a collider is to others; its number is its bit in their masks.</summary>
public enum FIXTURE_CATEGORY_TYPE
{
    PLAYER_DYNAMIC, PLAYER_KINEMATIC, HERO_DYNAMIC, MONSTER_DYNAMIC, ELITE_DYNAMIC, ELITE_KINEMATIC, BOSS_DYNAMIC, BOSS_KINEMATIC,
    PROP_STATIC, PROJECTILE, AREA_EFFECT, DROP_ITEM, DETECT, STAGE_BOUND, CAMERA_BOUND, MAX,
}

/// <summary>The body that a collider sits on.</summary>
public enum BODY_TYPE
{
    PHYSICS, SHADOW, MAX,
}

/// <summary>A collider hits others or only notices them.</summary>
public enum COLLIDER_TYPE
{
    HIT, DETECT, MAX,
}

/// <summary>Whose a collider is.</summary>
/// <param name="EntityGuid"><see cref="GameUtil.EmptyGuid"/> for walls and obstacles.</param>
public sealed record ColliderTag(uint EntityGuid, COLLIDER_TYPE Type, int RaycastWith, bool IsDetectCollision);
