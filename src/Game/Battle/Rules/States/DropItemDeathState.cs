namespace Quellmoor.Game;

/// <summary>A dropped item was taken.</summary>
public sealed class DropItemDeathState : EntityState
{
    public DropItemDeathState() => _order = 0;
}
