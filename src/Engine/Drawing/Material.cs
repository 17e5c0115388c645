using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>A way of drawing. Everything it says goes into the corners of the mesh, so it costs no draw call of its own.</summary>
public sealed class Material(string name)
{
    public string Name { get; set; } = name;

    /// <summary>The colour by which the picture is multiplied.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>The colour to which the dark end of the picture is lifted.</summary>
    public Color Dark { get; set; } = Color.Black;

    /// <summary>How grey it is: 0 leaves the colours, 1 takes them out.</summary>
    public float Greyness { get; set; }

    /// <summary>It adds light instead of covering.</summary>
    public bool IsAdditive { get; set; }

    /// <summary>How far the picture is moved over its surface, in shares of the texture.</summary>
    public Vector2 TextureOffset { get; set; }

    /// <summary>It is drawn only where the mask round it is not.</summary>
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
