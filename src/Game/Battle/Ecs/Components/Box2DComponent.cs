namespace Quellmoor.Game;

/// <summary>The physics bodies of an entity and the shapes on them.</summary>
public sealed class Box2DComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.Box2D;
}
