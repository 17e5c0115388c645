/*
 * Casts an actor's attack skill at one enemy through a SkillActiveEvent. Update chooses how to
 * find that enemy by the skill's active_target_max: single-target skills choose among the picked
 * guids, others search the whole enemy team. The picks are dropped once the skill has been sent.
 */
namespace Quellmoor.Game;

/// <summary>Lets actors attack the enemies that they have picked.</summary>
public sealed class AttackSystem : ReactiveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.Attack;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.BattleTarget, EntityComponentIds.Attack];

    public override void Execute(List<Entity> entities)
    {
        var count = entities.Count;
        for (var i = 0; i < count && i < entities.Count; i++)
            Update(entities[i]);
    }

    private static void Update(Entity actor)
    {
        if (actor.GetBattleTarget() is not { HasEnemyTarget: true } targets || actor.GetAttack()?.AttackSkill is not { } skill
            || actor.GetClientControlMoveEnabled())
            return;
        // Must come before FindPicked, which relies on each guid still finding an entity.
        GameUtil.RemoveGone(targets.EnemyTargetGuids);
        // A maximum of 1 takes the picked path, 2 or more the range search; 0 or less gives no
        // target.
        var target = skill.active_target_max < 2 ? FindPicked(actor, targets, skill) : FindInRange(actor, targets, skill);
        if (target is null)
            return;
        GameEventManager.Instance.GetGameEvent<SkillActiveEvent>()
            .SetSkillId(skill.idx).SetEntityGuid(actor.Guid).SetTargetGuid(target.Guid)
            .SetTargetPosition(target.GetTransform().CenterPosition).SetLevel(actor.GetInfo().Level).SetManual(false).Notify();
        // Reached only after a cast: if no target was found, the picks stay for the next run.
        targets.ClearEnemyTargets();
    }

    /// <summary>Finds the nearest of the targets that were picked.</summary>
    private static Entity? FindPicked(Entity actor, BattleTargetComponent targets, SkillTable.SkillData skill)
    {
        if (skill.active_target_max < 1)
            return null;
        var center = actor.GetTransform().CenterPosition;
        Entity? nearest = null;
        var least = float.PositiveInfinity;
        foreach (var guid in targets.EnemyTargetGuids)
        {
            var enemy = GM.FindEntity(guid)!;
            var distance = GameUtil.DistanceToBody(center, enemy);
            // Only a smaller distance replaces the nearest, so of two equally near the first in
            // the list stays.
            if (distance < least)
                (nearest, least) = (enemy, distance);
        }
        return nearest;
    }

    /// <summary>Finds the nearest of all, with whom skills begin that hit several; the skill itself finds the others.</summary>
    private static Entity? FindInRange(Entity actor, BattleTargetComponent targets, SkillTable.SkillData skill) =>
        targets.FindNearestBattleTargets(actor.GetTransform().Position, actor.GetTeam().EnemyTeam) is [var nearest, ..]
        && GameUtil.IsInReach(actor, nearest, skill)
            ? nearest
            : null;
}
