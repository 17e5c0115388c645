namespace Quellmoor.Game;

/// <summary>An actor cheers.</summary>
public sealed class ActorVictoryState : EntityState
{
    public ActorVictoryState() => _order = 1;

    public string GetAnimationName() => "victory";
}
