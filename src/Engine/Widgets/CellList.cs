namespace Quellmoor.Engine;

/// <summary>A long list that re-uses its cells and asks a source for their content.</summary>
public class CellList : Component
{
}
