/*
 * Passes the effects of area skills on to entities. A touch is checked against the kind of target
 * that the area wants; it then either applies the area's UpdateSkill to whoever touched it or, for
 * areas that detect, switches the area to its ACTIVE state. An ActiveAreaEffectEvent applies the
 * ActiveSkill and, for resurrection areas, also lets the master's team come back.
 */
namespace Quellmoor.Game;

/// <summary>Lets areas work on whom they touch.</summary>
public sealed class AreaEffectActiveSystem : ReactiveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.AreaEffectActive;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.AreaEffect];

    public override void Initialize(EcsContexts? contexts)
    {
        base.Initialize(contexts);
        Observe<ActiveAreaEffectEvent>(OnActiveAreaEffect);
        Observe<DetectCollisionEvent>(OnDetectCollisionEvent);
    }

    private static void OnActiveAreaEffect(ActiveAreaEffectEvent active)
    {
        var targetGuid = active.TargetGuid;
        if (GM.FindEntity(active.EntityGuid) is not { } entity || entity.GetAreaEffect() is not { } area)
            return;
        GameUtil.NotifyEffects(entity, area.ActiveSkill, targetGuid);
        // A master whose parent is not found counts as the leader itself.
        if (area.AreaEffectTableData!.target == AREA_EFFECT_TARGET_TYPE.RESURRECTION && GameUtil.FindMasterEntity(entity) is { } master)
            ReviveTeam(GM.FindEntity(master.GetInfo().ParentGuid) ?? master);
    }

    /// <summary>Lets the dead of its team come back at the next chance.</summary>
    private static void ReviveTeam(Entity leader)
    {
        leader.GetResurrection()?.SetNextTick();
        // Without a formation only the leader is handled; places in it can be empty.
        foreach (var member in leader.GetFormationMove()?.Members ?? [])
            member?.GetResurrection()?.SetNextTick();
    }

    private static void OnDetectCollisionEvent(DetectCollisionEvent touch)
    {
        if (GM.FindEntity(touch.EventCollider.EntityGuid) is not { } entity || entity.GetAreaEffect() is not { } area
            || GM.FindEntity(touch.TargetCollider.EntityGuid) is not { } target)
            return;
        var row = area.AreaEffectTableData!;
        var isEnemy = entity.GetTeam().IsEnemy(target.GetTeam().Team);
        // Enemy areas want a living enemy, while ally areas accept the dead too; other kinds of
        // target pass unchecked.
        if ((row.target == AREA_EFFECT_TARGET_TYPE.ENEMY && (!isEnemy || !target.GetInfo().IsAlive))
            || (row.target == AREA_EFFECT_TARGET_TYPE.ALLY && isEnemy))
            return;
        if (row.action_type == AREA_EFFECT_ACTION_TYPE.DETECT)
            entity.GetState().ChangeState((int)AREA_EFFECT_STATE_TYPE.ACTIVE, false);
        else
            GameUtil.NotifyEffects(entity, area.UpdateSkill, target.Guid);
    }
}
