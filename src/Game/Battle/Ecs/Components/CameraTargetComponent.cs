namespace Quellmoor.Game;

/// <summary>Marks whom the stage camera follows.</summary>
public sealed class CameraTargetComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.CameraTarget;
}
