namespace Quellmoor.Game;

/// <summary>A dropped item flies to the player.</summary>
public sealed class DropItemAcquireState : EntityState
{
    public DropItemAcquireState() => _order = 3;
}
