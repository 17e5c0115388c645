namespace Quellmoor.Game;

/// <summary>Something to look at is over.</summary>
public sealed class VisualEffectEndState : ActorIdleState
{
    public override void BeginState() => GM.GetContexts().VisualEffect.DestroyVisualEffect(_entity);
}
