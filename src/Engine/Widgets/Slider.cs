namespace Quellmoor.Engine;

/// <summary>A value between two ends, also as a plain bar.</summary>
public class Slider : Component
{
    public float Value { get; set; }
}
