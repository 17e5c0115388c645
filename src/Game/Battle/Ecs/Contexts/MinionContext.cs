/*
 * Builds minions and turrets for a parent entity and holds them in _minions until they are
 * destroyed. CreateMinion looks up the table row, takes a figure from the actor pool, adds the
 * components, chooses the states by actor type and lists the entity last. DestroyMinion hands
 * entity, list and pool to the inherited Destroy, and Clear does this for the whole list.
 * SetMinionState is public and static because MonsterContext falls back on it too.
 */
namespace Quellmoor.Game;

/// <summary>Creates, keeps and destroys minions and turrets. Nothing can hit or stop them.</summary>
public sealed partial class MinionContext(EcsContexts contexts) : CreatureContext(contexts)
{
    private readonly List<Entity> _minions = [];

    /// <summary>
    /// Returns null when the actor has no table row or no figure can be spawned. The row is tested
    /// first, so an unknown id takes nothing from the pool.
    /// </summary>
    public Entity? CreateMinion(int actorId, int status, int level, uint parentGuid, uint skillGuid = GameUtil.EmptyGuid)
    {
        if (TableManager.Instance.ActorTableData.FindData(actorId) is not { } row
            || Spawn(GameObjectPoolIds.Actor, row.prefab) is not { } figure)
            return null;
        var entity = NewCreature(row, ENTITY_TYPE.ACTOR_MINION, figure, status, level, parentGuid, skillGuid);
        entity.AddMinion().SetMinionTable(row);
        entity.GetTransform().CenterOffset = new Point(0, row.collider_radius);
        entity.GetTransform().Radius = row.collider_radius;
        entity.GetRender()!.Order = row.order;
        Join(entity, parentGuid);
        entity.AddBuff();
        AddLifeTime(entity, row);
        if (row.actor_type == ACTOR_TYPE.TURRET)
            SetTurretState(entity);
        else
            SetMinionState(entity, row.actor_type);
        AddSkills(entity, row);
        _minions.Add(entity);
        return entity;
    }

    /// <summary>Gives it its states. Whoever is no creature does nothing by itself.</summary>
    public static void SetMinionState(Entity entity, ACTOR_TYPE actorType)
    {
        // A turret that comes here gets the minion states; CreateMinion sends its own turrets to
        // SetTurretState instead.
        if (actorType is ACTOR_TYPE.MINION or ACTOR_TYPE.TURRET)
        {
            SetActorStates(
                entity, ACTOR_STATE_TYPE.IDLE,
                idle: NewState<MinionIdleState>(), move: NewState<MinionMoveState>(),
                attack: NewState<MonsterAttackState>(), skill: NewState<ActorSkillState>(),
                stun: NewState<ActorStunState>(), death: NewState<MinionDeathState>(),
                wait: NewState<ActorWaitState>());
        }
        else
        {
            // The array has its full length but holds only nulls, so the start index IDLE is valid
            // and finds no state there.
            SetStates(entity, (int)ACTOR_STATE_TYPE.IDLE, new EntityState?[(int)ACTOR_STATE_TYPE.MAX]);
        }
    }

    public void DestroyMinion(Entity minion) => Destroy(minion, _minions, GameObjectPoolIds.Actor);

    public override void Clear()
    {
        // Goes from the back, so that a removal shifts no index still to be visited.
        for (var i = _minions.Count - 1; i >= 0; i--)
            DestroyMinion(_minions[i]);
    }

    /// <summary>
    /// Starts in WAIT, whose slot holds the summon state, whereas a minion starts in IDLE.
    /// </summary>
    private static void SetTurretState(Entity entity) => SetActorStates(
        entity, ACTOR_STATE_TYPE.WAIT,
        idle: NewState<TurretIdleState>(), move: NewState<MinionMoveState>(), attack: NewState<TurretAttackState>(),
        skill: NewState<ActorSkillState>(), stun: NewState<ActorStunState>(), death: NewState<TurretDeathState>(),
        wait: NewState<TurretSummonState>());
}
