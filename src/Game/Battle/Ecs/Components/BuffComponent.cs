namespace Quellmoor.Game;

/// <summary>The buffs of an actor.</summary>
public sealed class BuffComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.Buff;
}
