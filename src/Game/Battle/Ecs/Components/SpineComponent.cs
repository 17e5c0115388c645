/*
 * Ties a skeleton controller to the component's life: assigning one initializes it, and removal
 * clears it and lets it go.
 */
namespace Quellmoor.Game;

/// <summary>The animated skeleton of an entity.</summary>
public sealed class SpineComponent : EntityComponent
{
    public bool IsOptimize = true;

    private SkeletonController? _skeletonController;

    /// <summary>Setting it starts the figure afresh.</summary>
    public SkeletonController? Skeleton
    {
        get => _skeletonController;
        set
        {
            _skeletonController = value;
            value?.Initialize();
        }
    }

    public override EntityComponentIds GetComponentId() => EntityComponentIds.Spine;

    public override void OnAdd() => IsOptimize = true;

    public override void OnRemove()
    {
        // Must run before the field is emptied, or the controller would be lost uncleared.
        _skeletonController?.Clear();
        _skeletonController = null;
    }
}
