namespace Quellmoor.Game;

/// <summary>What a turret has in sight.</summary>
public sealed class TurretTargetComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.TurretTarget;
}
