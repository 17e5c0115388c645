namespace Quellmoor.Engine;

/// <summary>A skeleton on a canvas.</summary>
public class SkeletonView : Graphic
{
    protected override void Fill(Mesh mesh) { }
}
