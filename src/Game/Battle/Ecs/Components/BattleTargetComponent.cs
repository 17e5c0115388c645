namespace Quellmoor.Game;

/// <summary>Lets an actor find enemies and be found by them.</summary>
public sealed class BattleTargetComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.BattleTarget;
}
