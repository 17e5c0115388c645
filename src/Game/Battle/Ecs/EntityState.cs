namespace Quellmoor.Game;

/// <summary>What an entity is doing. States are used again by other entities: each sets itself up when it begins.</summary>
public abstract class EntityState : IPoolInstance
{
    protected Entity _entity = null!;
    protected int _order;

    protected SkeletonController? Skeleton => _entity.GetSpine()?.Skeleton;

    /// <summary>When several states are asked for, the one with the lowest order wins.</summary>
    public int GetOrder() => _order;

    public void SetEntity(Entity entity) => _entity = entity;

    public virtual void PlayAnimation() { }

    public virtual void BeginState() { }

    /// <summary>Called in each tick, from the one in which the state began.</summary>
    public virtual void UpdateState() { }

    /// <summary>Called when another state takes over, but not when the entity goes.</summary>
    public virtual void EndState() { }

    /// <summary>Plays an animation over and over, at its own speed; nothing when the figure does not have it.</summary>
    protected void Show(string name) => GameUtil.PlayAnimation(_entity, name, true, 1);

    /// <summary>Plays an animation of walking over and over, with steps as quick as the way asks.</summary>
    protected void ShowOnTheWay(string name)
    {
        if (_entity.GetStat() is not null)
            Skeleton?.Pace = _entity.GetMoveSpeed() * TickController.BaseFPS;
        Show(Skeleton?.FindGait(name) ?? name);
    }

    /// <summary>Plays an animation once and tells how many ticks it takes.</summary>
    protected int PlayOnce(string name)
    {
        Skeleton?.PlayAnimation(name, false);
        return Skeleton?.GetAnimationFrame() ?? 0;
    }

    /// <summary>Shows how it comes, when its figure can, and goes on to its idle state after that and so many ticks more.</summary>
    protected void Appear(int moreTicks)
    {
        var ticks = Skeleton?.IsContainAnimation("appear") == true ? PlayOnce("appear") + moreTicks : 1;
        After(ticks, static entity => entity.ChangeState(ACTOR_STATE_TYPE.IDLE, true));
    }

    /// <summary>Does something with the entity some ticks later, before anything else of that tick, when it is still there.</summary>
    protected void After(int ticks, Action<Entity> step) => DelayActionManager.Instance.AddDelayAction(step, ticks, _entity.Guid);
}
