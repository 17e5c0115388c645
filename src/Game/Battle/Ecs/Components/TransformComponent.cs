namespace Quellmoor.Game;

/// <summary>Where an entity stands, how it is turned and how large it is; tells the drawing what changed.</summary>
public sealed class TransformComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.Transform;
}
