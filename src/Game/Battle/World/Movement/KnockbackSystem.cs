/*
 * Slides thrown entities from StartPosition along EventVector, by a distance that depends on the
 * tick count. The place is worked out from the start each time, so rounding does not add up.
 * Adding the entity pauses its target move and removing it resumes it, so both hooks must use the
 * same pause reason.
 */
namespace Quellmoor.Game;

/// <summary>Throws actors back: fast at first, for ten ticks. Meanwhile they do not walk.</summary>
public sealed class KnockbackSystem : ReactiveSystem
{
    private const int Ticks = 10;

    private int _knockbackRatio = GameUtil.Ratio;

    public override EntitySystemIds GetSystemId() => EntitySystemIds.Knockback;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.Knockback];

    /// <summary>Shortens all throws, as in some battles.</summary>
    public void SetOptions(int ratio) => _knockbackRatio = ratio;

    public override void OnAddEntity(Entity entity)
    {
        base.OnAddEntity(entity);
        entity.GetTargetMove()?.Pause(TargetMoveComponent.PAUSE_TYPE.KNOCKBACK);
    }

    public override void OnRemoveEntity(Entity entity)
    {
        base.OnRemoveEntity(entity);
        entity.GetTargetMove()?.Play(TargetMoveComponent.PAUSE_TYPE.KNOCKBACK);
    }

    public override void Execute(List<Entity> entities)
    {
        for (var i = 0; i < entities.Count; i++)
            UpdateKnockback(entities[i]);
    }

    private void UpdateKnockback(Entity entity)
    {
        var knockback = entity.GetKnockback()!;
        var tick = knockback.AddDeltaTick();
        // Ease-out by the fourth power: at tick 5 of 10, 1 - 0.5^4 = 0.9375 of the distance is
        // already covered.
        var distance = Ease.OutQuart.At(tick / (float)Ticks) * knockback.Force * _knockbackRatio / GameUtil.Ratio;
        entity.GetTransform().SetPosition(knockback.StartPosition.ToVector2() + knockback.EventVector * distance);
        // Removal is left to a delayed action, so the component is not taken away while Execute
        // walks the list.
        if (tick >= Ticks)
            DelayActionManager.Instance.AddDelayAction(static thrown => thrown.RemoveKnockback(), 1, entity.Guid);
    }
}
