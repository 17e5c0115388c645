using System.Numerics;

namespace Quellmoor.Game;

/// <summary>An actor dealt or took damage, which may set off its abilities.</summary>
public sealed class AbilityActiveEvent : GameEvent<AbilityActiveEvent>
{
    public uint EntityGuid;
    public ABILITY_ACTIVE_TRIGGER_TYPE TriggerType;
    public int EffectId;

    public AbilityActiveEvent SetEntityGuid(uint value) => Set(ref EntityGuid, value);

    public AbilityActiveEvent SetTriggerType(ABILITY_ACTIVE_TRIGGER_TYPE value) => Set(ref TriggerType, value);

    public AbilityActiveEvent SetEffectId(int value) => Set(ref EffectId, value);
}

/// <summary>The player picked something up.</summary>
public sealed class AcquireDropItemEvent : GameEvent<AcquireDropItemEvent>
{
    public DROP_ITEM_TYPE DropItemType;

    public AcquireDropItemEvent SetDropItemType(DROP_ITEM_TYPE value) => Set(ref DropItemType, value);
}

/// <summary>An area works, on one target or on whoever it touches.</summary>
public sealed class ActiveAreaEffectEvent : GameEvent<ActiveAreaEffectEvent>
{
    public uint EntityGuid;
    public uint TargetGuid;

    public ActiveAreaEffectEvent SetEntityGuid(uint value) => Set(ref EntityGuid, value);

    public ActiveAreaEffectEvent SetTargetGuid(uint value) => Set(ref TargetGuid, value);
}

/// <summary>A hit is to take hit points; the master is who made the one that hit.</summary>
public sealed class ActorDamageEvent : GameEvent<ActorDamageEvent>
{
    public uint DamagedTarget;
    public uint AttackedTarget;
    public uint AttackedMaster;
    public BigInteger DamageValue;
    public DAMAGE_TYPE DamageType;

    public ActorDamageEvent SetDamagedTarget(uint value) => Set(ref DamagedTarget, value);

    public ActorDamageEvent SetAttackedTarget(uint value) => Set(ref AttackedTarget, value);

    public ActorDamageEvent SetAttackedMaster(uint value) => Set(ref AttackedMaster, value);

    public ActorDamageEvent SetDamageValue(BigInteger value) => Set(ref DamageValue, value);

    public ActorDamageEvent SetDamageType(DAMAGE_TYPE value) => Set(ref DamageType, value);
}

/// <summary>An actor begins to die.</summary>
public sealed class ActorDeathEvent : GameEvent<ActorDeathEvent>
{
    public uint Guid;

    public ActorDeathEvent SetGuid(uint value) => Set(ref Guid, value);
}

/// <summary>The last boss of a wave died.</summary>
public sealed class BossClearEvent : GameEvent<BossClearEvent>;

/// <summary>Something about two colliders, told by the first.</summary>
public abstract class ColliderEvent<T> : GameEvent<T> where T : ColliderEvent<T>
{
    public ColliderTag EventCollider;
    public ColliderTag TargetCollider;

    public T SetEventCollider(ColliderTag value) => Set(ref EventCollider, value);

    public T SetTargetCollider(ColliderTag value) => Set(ref TargetCollider, value);
}

/// <summary>A body touched something.</summary>
public sealed class CollisionEvent : ColliderEvent<CollisionEvent>;

/// <summary>Something drops; it hops to the second place after some ticks.</summary>
public sealed class CreateDropItemEvent : GameEvent<CreateDropItemEvent>
{
    public DROP_ITEM_TYPE IngameRewardType;
    public Point Position;
    public Point EffectTargetPosition;
    public int EffectDelayTick;

    public CreateDropItemEvent SetIngameRewardType(DROP_ITEM_TYPE value) => Set(ref IngameRewardType, value);

    public CreateDropItemEvent SetPosition(Point value) => Set(ref Position, value);

    public CreateDropItemEvent SetEffectTargetPosition(Point value) => Set(ref EffectTargetPosition, value);

    public CreateDropItemEvent SetEffectDelayTick(int value) => Set(ref EffectDelayTick, value);
}

/// <summary>The monsters of a scenario are to come.</summary>
public sealed class CreateMonsterScenarioEvent : GameEvent<CreateMonsterScenarioEvent>
{
    public int GroupIdx;
    public int ScenarioIdx;

    public CreateMonsterScenarioEvent SetGroupIdx(int value) => Set(ref GroupIdx, value);

    public CreateMonsterScenarioEvent SetScenarioIdx(int value) => Set(ref ScenarioIdx, value);
}

/// <summary>Something came into a field of detection.</summary>
public sealed class DetectCollisionEvent : ColliderEvent<DetectCollisionEvent>;

/// <summary>An effect of a skill is to work. Whoever tells it sets every field, or it works where the last one did.</summary>
public sealed class EffectActiveEvent : GameEvent<EffectActiveEvent>
{
    public uint EntityGuid;
    public uint TargetGuid;
    public Point TargetPosition;
    public int TargetIndex;
    public SkillNode EffectNode;
    public int Level;
    public uint SkillGuid;

    public EffectActiveEvent SetEntityGuid(uint value) => Set(ref EntityGuid, value);

    public EffectActiveEvent SetTargetGuid(uint value) => Set(ref TargetGuid, value);

    public EffectActiveEvent SetTargetPosition(Point value) => Set(ref TargetPosition, value);

    public EffectActiveEvent SetTargetIndex(int value) => Set(ref TargetIndex, value);

    public EffectActiveEvent SetEffectNode(SkillNode value) => Set(ref EffectNode, value);

    public EffectActiveEvent SetLevel(int value) => Set(ref Level, value);

    public EffectActiveEvent SetSkillGuid(uint value) => Set(ref SkillGuid, value);
}

/// <summary>A body no longer touches something.</summary>
public sealed class EndCollisionEvent : ColliderEvent<EndCollisionEvent>;

/// <summary>Something left a field of detection.</summary>
public sealed class EndDetectCollisionEvent : ColliderEvent<EndDetectCollisionEvent>;

/// <summary>The monsters of the scenario are to go.</summary>
public sealed class KillMonsterScenarioEvent : GameEvent<KillMonsterScenarioEvent>;

/// <summary>The player moves the stick or lets it go.</summary>
public sealed class MoveActionEvent : GameEvent<MoveActionEvent>
{
    public Vector2 MoveVector;
    public bool IsPress;

    public MoveActionEvent SetMoveVector(Vector2 value) => Set(ref MoveVector, value);

    public MoveActionEvent SetIsPress(bool value) => Set(ref IsPress, value);
}

/// <summary>An actor is to use a skill; 0 is its manual one.</summary>
public sealed class SkillActiveEvent : GameEvent<SkillActiveEvent>
{
    public uint EntityGuid;
    public uint TargetGuid;
    public Point TargetPosition;
    public int SkillId;
    public int Level;
    public bool Manual;

    public SkillActiveEvent SetEntityGuid(uint value) => Set(ref EntityGuid, value);

    public SkillActiveEvent SetTargetGuid(uint value) => Set(ref TargetGuid, value);

    public SkillActiveEvent SetTargetPosition(Point value) => Set(ref TargetPosition, value);

    public SkillActiveEvent SetSkillId(int value) => Set(ref SkillId, value);

    public SkillActiveEvent SetLevel(int value) => Set(ref Level, value);

    public SkillActiveEvent SetManual(bool value) => Set(ref Manual, value);
}

/// <summary>An actor used a skill.</summary>
public sealed class SkillActiveSuccessEvent : GameEvent<SkillActiveSuccessEvent>
{
    public uint EntityGuid;
    public int SkillId;

    public SkillActiveSuccessEvent SetEntityGuid(uint value) => Set(ref EntityGuid, value);

    public SkillActiveSuccessEvent SetSkillId(int value) => Set(ref SkillId, value);
}
