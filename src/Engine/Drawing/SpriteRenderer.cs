/*
 * Draws one sprite as a single quad round its pivot, rebuilt in Prepare only when another sprite
 * is set; moving or tinting the object leaves the mesh alone, as place and colour are applied at
 * drawing.
 */
using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>A picture in the world; 100 points of it are one world unit.</summary>
public class SpriteRenderer : WorldRenderer
{
    internal const float UnitsPerPoint = 0.01f;

    private Sprite? shown;

    public Sprite? Sprite { get; set; }

    /// <summary>The upright box in the world.</summary>
    public Rect Bounds
    {
        get
        {
            if (Sprite is not { } sprite)
                return default;
            var size = sprite.Size * UnitsPerPoint;
            var corner = Vector2.Transform(-sprite.Pivot * size, Place);
            var other = Vector2.Transform((Vector2.One - sprite.Pivot) * size, Place);
            // A mirrored object swaps the corners; sorting them keeps the size positive.
            var min = Vector2.Min(corner, other);
            return new Rect(min, Vector2.Max(corner, other) - min);
        }
    }

    protected override void Prepare()
    {
        if (shown == Sprite)
            return;
        shown = Sprite;
        Mesh.Clear();
        if (Sprite is not { } sprite)
            return;
        var (bleed, size) = (sprite.Bleed, sprite.Size);
        // Size 100 by 50, pivot 0.5 and bleed 10 all round give corner (-60, -35) and whole 120 by
        // 70.
        var corner = -sprite.Pivot * size - new Vector2(bleed.Left, bleed.Bottom);
        var whole = size + new Vector2(bleed.Horizontal, bleed.Vertical);
        Mesh.AddQuad(sprite.Texture, new Rect(corner * UnitsPerPoint, whole * UnitsPerPoint), sprite.Uv, uint.MaxValue);
    }
}
