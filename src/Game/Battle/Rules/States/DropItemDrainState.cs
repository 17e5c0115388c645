namespace Quellmoor.Game;

/// <summary>A dropped item is pulled in.</summary>
public sealed class DropItemDrainState : EntityState
{
    public DropItemDrainState() => _order = 3;
}
