namespace Quellmoor.Game;

/// <summary>Who touches an actor and is hurt by that.</summary>
public sealed class ContactDamageComponent : EntityComponent
{
    public readonly List<uint> ContactEntities = [];

    public override EntityComponentIds GetComponentId() => EntityComponentIds.ContactDamage;

    public override void OnAdd() => ContactEntities.Clear();

    public void RemoveContact(uint guid) => ContactEntities.Remove(guid);
}
