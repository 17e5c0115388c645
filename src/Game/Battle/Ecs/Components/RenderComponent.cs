namespace Quellmoor.Game;

/// <summary>The scene object that shows an entity.</summary>
public sealed class RenderComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.Render;
}
