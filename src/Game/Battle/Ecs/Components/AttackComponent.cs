namespace Quellmoor.Game;

/// <summary>The normal attack of an actor and where it aims.</summary>
public sealed class AttackComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.Attack;
}
