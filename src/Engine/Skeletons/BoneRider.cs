using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Rides on a bone of the figure in the view that holds it, without turning with it: the prizes on a wheel.</summary>
public sealed class BoneRider : Component
{
    public string Bone { get; set; } = "";

    protected override void OnLateFrame()
    {
        if (Owner.Parent?.Get<SkeletonView>() is { Skeleton: { } skeleton } view && skeleton.FindBone(Bone) is { } bone)
            Owner.Transform.LocalPosition = new Vector3(bone.Position * view.Zoom, 0);
    }
}
