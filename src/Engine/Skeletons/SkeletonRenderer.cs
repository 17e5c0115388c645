namespace Quellmoor.Engine;

/// <summary>A skeleton in the world.</summary>
public class SkeletonRenderer : Component
{
}
