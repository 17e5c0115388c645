namespace Quellmoor.Game;

/// <summary>Lets several hands change one value.</summary>
public sealed class SimpleReference<T>(T value)
{
    public T Value { get; set; } = value;
}
