namespace Quellmoor.Game;

/// <summary>The pets that follow an actor.</summary>
public sealed partial class PetControlComponent : EntityComponent
{
    /// <summary>The pets in the order of their creation.</summary>
    public readonly List<Entity> Pets = [];

    public override EntityComponentIds GetComponentId() => EntityComponentIds.PetControl;

    public override void OnAdd() => Pets.Clear();

    public void AddPet(Entity pet) => Pets.Add(pet);

    public void RemovePet(Entity pet) => Pets.Remove(pet);
}
