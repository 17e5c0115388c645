namespace Quellmoor.Game;

/// <summary>The followers of a player character by their number.</summary>
public sealed class FollowerSlotComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.FollowerSlot;
}
