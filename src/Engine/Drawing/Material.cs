namespace Quellmoor.Engine;

/// <summary>A named way of drawing; none means the common one.</summary>
public sealed class Material(string name)
{
    public string Name { get; set; } = name;
}
