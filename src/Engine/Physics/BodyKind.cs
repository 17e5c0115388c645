namespace Quellmoor.Engine;

/// <summary>How a body takes part: never moving, moved by its velocity alone, or pushed by others too.</summary>
public enum BodyKind
{
    Static,
    Kinematic,
    Dynamic,
}
