/*
 * Makes projectiles work in two ways: Execute checks in each pass for those that have reached
 * their end position, and a collision event reports those that touch an enemy. Both lead to
 * ActiveProjectile, which notifies the effects of the projectile's script, counts the action and
 * ends the projectile at its maximum. Only a collision can make it bounce afterwards.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Lets projectiles work on whom they hit or where they land, and bounce.</summary>
public sealed class ProjectileActiveSystem : ReactiveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.ProjectileActive;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.Projectile];

    public override void Initialize(EcsContexts? contexts)
    {
        base.Initialize(contexts);
        Observe<CollisionEvent>(OnCollisionEvent);
    }

    public override void Execute(List<Entity> entities)
    {
        var count = entities.Count;
        for (var i = 0; i < count && i < entities.Count; i++)
        {
            var projectile = entities[i].GetProjectile()!;
            // Landing needs exactly the end position, not one near it. A projectile that rests
            // there works again in each pass until its actions are used up.
            if (projectile.IsEndFire && entities[i].GetTransform().Position == projectile.EndPosition)
                ActiveProjectile(entities[i], GM.FindEntity(projectile.TargetGuid));
        }
    }

    /// <summary>
    /// Goes on only if the collider belongs to a projectile and what it met is alive and hostile to
    /// its team.
    /// </summary>
    private void OnCollisionEvent(CollisionEvent hit)
    {
        if (GM.FindEntity(hit.EventCollider.EntityGuid) is not { } entity || entity.GetProjectile() is not { } projectile
            || GM.FindEntity(hit.TargetCollider.EntityGuid) is not { } enemy || !enemy.GetInfo().IsAlive
            || !entity.GetTeam().IsEnemy(enemy.GetTeam().Team))
            return;
        ActiveProjectile(entity, enemy);
        var row = projectile.ProjectileTableData;
        // The SYSTEM team has its own column for bouncing. The answer does not depend on whether
        // ActiveProjectile let the hit count.
        var bounces = enemy.GetTeam().Team == TEAM_TYPE.SYSTEM ? row.is_system_collision_bounce : row.is_enemy_collision_bounce;
        if (bounces == YES_NO_TYPE.YES)
            TurnBack(entity);
    }

    /// <summary>
    /// Takes null for the enemy when a projectile lands and its target is gone; the effects then
    /// get the empty guid and work with no target.
    /// </summary>
    private static void ActiveProjectile(Entity entity, Entity? enemy)
    {
        var projectile = entity.GetProjectile()!;
        var row = projectile.ProjectileTableData;
        // What is meant for one works on others only when that one is gone.
        if (row.is_target == YES_NO_TYPE.YES && (enemy is null || enemy.Guid != projectile.TargetGuid)
            && GM.FindEntity(projectile.TargetGuid)?.GetInfo().IsAlive == true)
            return;
        // With a maximum of 2, the first hit raises the count to 1 and the projectile flies on;
        // the second raises it to 2 and ends it. Further calls stop here.
        if (projectile.CurrentActionCount >= projectile.MaxActionCount)
            return;
        GameUtil.NotifyEffects(entity, row.active_script.GetRootNode(), enemy?.Guid ?? GameUtil.EmptyGuid);
        // Lets go of the target once it was served or nobody was there. Hitting somebody else
        // keeps it.
        if (enemy is null || enemy.Guid == projectile.TargetGuid)
            projectile.SetTargetGuid(GameUtil.EmptyGuid);
        projectile.AddActionCount();
        if (projectile.CurrentActionCount < projectile.MaxActionCount)
            return;
        // Reached only with the last action: it vanishes at once, whatever the DEATH state still
        // takes.
        entity.GetRender()?.SetRenderEnable(false);
        entity.GetState().ChangeState((int)PROJECTILE_STATE_TYPE.DEATH, false);
    }

    /// <summary>Bounces off somebody. Round bodies meet in the middle, so it flies back as it came.</summary>
    private static void TurnBack(Entity entity)
    {
        var transform = entity.GetTransform();
        // Points from the current position to the previous one: after moving from (0, 0) to (10,
        // 0) it is (-1, 0), and the projectile faces left.
        var back = (transform.PrevPosition - transform.Position).ToVector2().ToUnitLength();
        // Without movement since the previous position there is no way back, so the course stays
        // as it is.
        if (back == Vector2.Zero || entity.GetProjectileMove() is not { } move)
            return;
        // Movement, facing and heading change together, or the projectile would fly one way and
        // point another.
        move.SetMoveVector(back);
        transform.Direction = back.X >= 0 ? DIRECTION_TYPE.RIGHT : DIRECTION_TYPE.LEFT;
        transform.Heading = GameUtil.VectorToAngle(back);
    }
}
