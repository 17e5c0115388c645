namespace Quellmoor.Game;

/// <summary>The hit points of an actor.</summary>
public sealed class HpComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.Hp;
}
