namespace Quellmoor.Engine;

/// <summary>A switch that is on or off.</summary>
public class Toggle : Component
{
}
