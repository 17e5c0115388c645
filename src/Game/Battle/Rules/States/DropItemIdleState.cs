namespace Quellmoor.Game;

/// <summary>A dropped item hops to its place and lies there.</summary>
public sealed class DropItemIdleState : EntityState
{
    public DropItemIdleState() => _order = 5;
}
