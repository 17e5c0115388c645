namespace Quellmoor.Game;

/// <summary>Something to look at plays.</summary>
public abstract class EffectItemIdleState : EntityState
{
    public EffectItemIdleState() => _order = 5;

    public virtual string GetAnimationName() => "";
}
