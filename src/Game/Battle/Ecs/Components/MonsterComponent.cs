namespace Quellmoor.Game;

/// <summary>Marks a monster, with whom it chases.</summary>
public sealed class MonsterComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.Monster;
}
