/*
 * Brings the fallen back to their feet, in one of two ways. StageResurrectionSystem counts the
 * Resurrection component down by itself and reports the remainder to the display;
 * SurvivalResurrectionSystem leaves the count alone until something else has brought it to 1. Both
 * end in Revive, which turns the camera back to a fallen player and, a tick later, sends the
 * effect of the resurrection skill to the fallen.
 */
namespace Quellmoor.Game;

/// <summary>On the idle stage whoever fell gets up after some seconds.</summary>
public sealed class StageResurrectionSystem : ReactiveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.StageResurrection;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.Resurrection];

    public override void Execute(List<Entity> entities)
    {
        for (var i = 0; i < entities.Count; i++)
        {
            var waiting = entities[i].GetResurrection()!;
            // The tick is counted first, so the tests below see the new remainder. 0 is a multiple
            // of BaseFPS too, so the display hears of it in the same tick in which Revive is
            // called.
            waiting.AddTick();
            if (waiting.RemainTick % TickController.BaseFPS == 0)
                GameEventManager.Instance.GetGameEvent<UiWaitResurrectionEvent>()
                    .SetEntityGuid(entities[i].Guid).SetRemainTick(waiting.RemainTick).Notify();
            if (waiting.RemainTick == 0)
                Revive(entities[i]);
        }
    }

    /// <summary>Lets somebody get up one tick later, if it still exists.</summary>
    internal static void Revive(Entity fallen)
    {
        if (fallen.GetPlayer() is not null && GM.GetWorld() is EntityStageWorld stage)
            stage.ChangeCameraTargetToPlayer();
        DelayActionManager.Instance.AddDelayAction(PlayEffect, 1, fallen.Guid);
    }

    private static void PlayEffect(Entity fallen)
    {
        // Only the first child node of the skill's effect is played, with the fallen as both
        // source and target. Without the skill or a node no event goes out.
        if (TableUtil.FindSkillTableData(GameUtil.RESURRECTION_SKILL_IDX)?.active_effect_idx.GetRootNode().ChildNodes is not [var effect, ..])
            return;
        GameEventManager.Instance.GetGameEvent<EffectActiveEvent>().SetEffectNode(effect).SetEntityGuid(fallen.Guid).SetTargetGuid(fallen.Guid)
            .SetTargetPosition(GameUtil.INVALID_POSITION).SetTargetIndex(0).SetLevel(1).SetSkillGuid(GameUtil.EmptyGuid).Notify();
    }
}

/// <summary>Elsewhere the fallen wait for somebody who helps them up.</summary>
public sealed class SurvivalResurrectionSystem : ReactiveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.SurvivalResurrection;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.Resurrection];

    public override void Execute(List<Entity> entities)
    {
        for (var i = 0; i < entities.Count; i++)
        {
            // Any remainder other than 1 is left untouched, so waiting has no end of its own here.
            // AddTick then takes the count on from 1, so that the next tick doesn't call Revive
            // again.
            if (entities[i].GetResurrection() is not { RemainTick: 1 } waiting)
                continue;
            waiting.AddTick();
            StageResurrectionSystem.Revive(entities[i]);
        }
    }
}
