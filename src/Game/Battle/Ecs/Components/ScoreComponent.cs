namespace Quellmoor.Game;

/// <summary>The damage that an actor and its companions dealt.</summary>
public sealed class ScoreComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.Score;
}
