using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>A named picture in a texture, with what a canvas needs to stretch it.</summary>
public sealed class Sprite(string name, Texture texture, Rect uv, Vector2 size)
{
    public string Name { get; } = name;

    public Texture Texture { get; } = texture;

    /// <summary>0 to 1 over the texture, from its upper left, y down; the bleed is inside it.</summary>
    public Rect Uv { get; } = uv;

    /// <summary>The visible box in units, without the bleed.</summary>
    public Vector2 Size { get; } = size;

    /// <summary>Shadow and glow round the visible box.</summary>
    public Edges Bleed { get; init; }

    /// <summary>The corners that keep their size when it is stretched; all zero: the whole picture is scaled.</summary>
    public Edges Slice { get; init; }

    /// <summary>How far inside content begins.</summary>
    public Edges Padding { get; init; }

    /// <summary>A share of the size, y up.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f);

    public float PixelsPerUnit { get; init; } = 100;

    /// <summary>The visible box alone.</summary>
    public Rect InnerUv
    {
        get
        {
            var unit = Uv.Size / (Size + new Vector2(Bleed.Horizontal, Bleed.Vertical));
            return new Rect(Uv.Min + new Vector2(Bleed.Left, Bleed.Top) * unit, Size * unit);
        }
    }
}
