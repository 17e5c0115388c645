namespace Quellmoor.Game;

/// <summary>One value for each edge; templates write them in this order.</summary>
public sealed class PerEdgeValues<T>
{
    public T left;
    public T bottom;
    public T top;
    public T right;
}
