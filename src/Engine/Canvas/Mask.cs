namespace Quellmoor.Engine;

/// <summary>What lies below its object is seen only where the object's own graphic is, in any shape and at any angle.</summary>
public class Mask : Component
{
    /// <summary>Whether the graphic itself is seen too.</summary>
    public bool ShowsPicture { get; set; } = true;
}
