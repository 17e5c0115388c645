namespace Quellmoor.Engine;

/// <summary>A choice from a list that opens below.</summary>
public class Dropdown : Component
{
}
