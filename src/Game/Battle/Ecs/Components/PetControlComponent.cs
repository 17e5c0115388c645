namespace Quellmoor.Game;

/// <summary>The pets that follow an actor.</summary>
public sealed class PetControlComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.PetControl;
}
