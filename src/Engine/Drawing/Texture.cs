namespace Quellmoor.Engine;

/// <summary>A picture on the graphics card; without a window only its size.</summary>
public sealed class Texture(string name, int width, int height) : ILiving
{
    public string Name { get; } = name;

    public int Width { get; } = width;

    public int Height { get; } = height;

    public bool IsDestroyed { get; private set; }

    /// <summary>Writes premultiplied RGBA bytes, rows from the top.</summary>
    public void Write(int x, int y, int width, int height, ReadOnlySpan<byte> pixels) { }

    public void Destroy() => IsDestroyed = true;
}
