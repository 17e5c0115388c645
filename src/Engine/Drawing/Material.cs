using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>A way of drawing. Everything it says goes into the corners of the mesh, so it costs no draw call of its own.</summary>
public sealed class Material(string name)
{
    public string Name { get; set; } = name;

    /// <summary>Multiplies the colours.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>Lifts the dark end of the picture.</summary>
    public Color Dark { get; set; } = Color.Black;

    /// <summary>0 leaves the colours, 1 takes them out.</summary>
    public float Greyness { get; set; }

    /// <summary>Adds light instead of covering.</summary>
    public bool IsAdditive { get; set; }

    /// <summary>Moves the picture over its surface, in shares of the texture.</summary>
    public Vector2 TextureOffset { get; set; }

    /// <summary>Drawn only where the mask round it is not.</summary>
    public bool IsOutsideMask { get; set; }

    public Material Copy(string name) => new(name)
    {
        Tint = Tint,
        Dark = Dark,
        Greyness = Greyness,
        IsAdditive = IsAdditive,
        TextureOffset = TextureOffset,
        IsOutsideMask = IsOutsideMask,
    };
}
