namespace Quellmoor.Engine;

/// <summary>A thing to press.</summary>
public class Button : Component
{
}
