namespace Quellmoor.Game;

/// <summary>Who touches an actor and is hurt by that.</summary>
public sealed class ContactDamageComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.ContactDamage;
}
