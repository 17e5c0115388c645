namespace Quellmoor.Game;

/// <summary>What an entity is, who made it and whether it lives.</summary>
public sealed class InfoComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.Info;

    public bool IsAlive = true;
}
