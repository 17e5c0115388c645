namespace Quellmoor.Game;

/// <summary>The followers of a player character by their number.</summary>
public sealed class FollowerSlotComponent : EntityComponent
{
    public readonly Dictionary<int, Entity> Followers = [];

    public override EntityComponentIds GetComponentId() => EntityComponentIds.FollowerSlot;

    public override void OnAdd() => Followers.Clear();

    public Entity? FindFollower(int idx) => Followers.GetValueOrDefault(idx);
}
