namespace Quellmoor.Game;

/// <summary>An area follows an enemy and works at once.</summary>
public sealed class AreaEffectFireActiveState : AreaEffectState
{
    public AreaEffectFireActiveState() => _order = 5;

    public override void BeginState()
    {
        _entity.AddHomingMove();
        var ticks = Skeleton is null ? 1 : PlayOnce(Row.active_animation);
        Active(_entity, GameUtil.EmptyGuid);
        Idle(ticks);
    }
}
