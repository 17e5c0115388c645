namespace Quellmoor.Game;

/// <summary>A dash or jump under way.</summary>
public sealed class DashMoveComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.DashMove;
}
