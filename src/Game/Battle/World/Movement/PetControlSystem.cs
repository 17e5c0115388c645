namespace Quellmoor.Game;

/// <summary>Knows who leads pets. There is nothing to do for them: pets follow by their own states.</summary>
public sealed class PetControlSystem : ReactiveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.PetControl;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.PetControl];
}
