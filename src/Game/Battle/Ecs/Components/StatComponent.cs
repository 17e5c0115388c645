namespace Quellmoor.Game;

/// <summary>The stats of an actor, and what it is immune to.</summary>
public sealed class StatComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.Stat;
}
