namespace Quellmoor.Game;

/// <summary>Ends an entity after some ticks.</summary>
public sealed class LifeTimeComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.LifeTime;
}
