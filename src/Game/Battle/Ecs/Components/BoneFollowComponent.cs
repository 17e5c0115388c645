namespace Quellmoor.Game;

/// <summary>Keeps an entity on a bone of another.</summary>
public sealed class BoneFollowComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.BoneFollow;
}
