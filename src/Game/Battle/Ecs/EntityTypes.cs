namespace Quellmoor.Game;

/// <summary>What an entity is.</summary>
public enum ENTITY_TYPE
{
    ACTOR_PLAYER, ACTOR_HERO, ACTOR_MONSTER, ACTOR_ELITE, ACTOR_BOSS, ACTOR_PROP, ACTOR_FENCE, ACTOR_MINION, PROJECTILE, AREA_EFFECT,
    DROP_ITEM, VISUAL_EFFECT, BUILDING, DETECT, FOLLOWER, ACTOR_PET, MAX,
}

/// <summary>Where a figure looks.</summary>
public enum DIRECTION_TYPE
{
    LEFT, RIGHT,
}

/// <summary>How an actor comes into a battle; a ghost neither deals nor takes damage.</summary>
public enum HERO_SPAWN_TYPE
{
    NORMAL, ARENA, GHOST,
}
