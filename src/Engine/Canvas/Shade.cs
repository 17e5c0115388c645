/*
 * Fills its object's box with a single quad on the white texture, the upper corners in From and
 * the lower ones in To; the colours between come from blending across the quad.
 */
using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>A box whose colour changes from top to bottom: behind texts on pictures.</summary>
public class Shade : Graphic
{
    public Color From { get; set => Repaint(ref field, value); } = new(0x17 / 255f, 0x1A / 255f, 0x40 / 255f, 0);

    public Color To { get; set => Repaint(ref field, value); } = new(0x17 / 255f, 0x1A / 255f, 0x40 / 255f, 0.85f);

    protected override void Fill(Mesh mesh)
    {
        var (min, max) = (Owner.Ui.Rect.Min, Owner.Ui.Rect.Max);
        // Premultiplied before the blending, so colour and alpha fade together.
        var (top, bottom) = (From.Premultiplied(), To.Premultiplied());
        mesh.AddQuad(Texture.White,
        [
            new Vertex(min, default, bottom), new Vertex(new Vector2(min.X, max.Y), default, top),
            new Vertex(max, default, top), new Vertex(new Vector2(max.X, min.Y), default, bottom),
        ]);
    }
}
