namespace Quellmoor.Game;

/// <summary>What equipment, rank and buffs grant an actor beyond its stats.</summary>
public sealed class AbilityComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.Ability;
}
