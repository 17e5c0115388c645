namespace Quellmoor.Engine;

/// <summary>A typed object that content delivers by name: tables, settings, gradients, paths.</summary>
public abstract class DataAsset
{
    public string Name { get; set; } = "";
}
