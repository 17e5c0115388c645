namespace Quellmoor.Game;

/// <summary>A push that an actor is still suffering.</summary>
public sealed class KnockbackComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.Knockback;
}
