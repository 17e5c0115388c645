namespace Quellmoor.Engine;

/// <summary>A line of text to write.</summary>
public class InputField : Component
{
}
