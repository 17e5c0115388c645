namespace Quellmoor.Game;

/// <summary>The states of heroes, monsters and whoever else fights.</summary>
public enum ACTOR_STATE_TYPE
{
    IDLE, MOVE, ATTACK, SKILL, STUN, DEATH, VICTORY, WAIT, FORMATION, RESURRECTION, MAX,
}

/// <summary>The states of a projectile.</summary>
public enum PROJECTILE_STATE_TYPE
{
    CREATE, MOVE, DEATH, MAX,
}

/// <summary>The states of something that lies on the ground to be taken.</summary>
public enum DROP_ITEM_STATE_TYPE
{
    IDLE, ACQUIRE, DRAIN, DEATH, MAX,
}

/// <summary>The states of what is only seen.</summary>
public enum VISUAL_EFFECT_STATE_TYPE
{
    IDLE, END, MAX,
}

/// <summary>The states of an area that works on whoever it touches.</summary>
public enum AREA_EFFECT_STATE_TYPE
{
    IDLE, END, WAIT, ACTIVE, MAX,
}
