namespace Quellmoor.Game;

/// <summary>The animated skeleton of an entity.</summary>
public sealed class SpineComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.Spine;
}
