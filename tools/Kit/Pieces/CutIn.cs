/*
 * Draws the slanted strip in three pictures of equal size that are laid over each other: the
 * ground with its lines, the edge, and a mask for what shows inside. All three take their outline
 * from CutInShape with different insets, so they fit only while these stay in step. Ground and
 * edge are drawn through SoftEnds, which fades them out to the left and right; the mask keeps hard
 * ends.
 */
using static Quellmoor.Kit.Paints;

namespace Quellmoor.Kit;

/// <summary>The strip in which a hero's eyes flash up at a skill. It rises to the right, and its ends are soft.</summary>
public static partial class Pieces
{
    private const float CutInWidth = 540, CutInHeight = 126, CutInRise = 14, CutInEdge = 5;

    /// <summary>Yellow deepens to orange in it, not to olive.</summary>
    private static readonly SKColor cutInDepth = new(168, 104, 150);

    private static void AddCutIn()
    {
        // the game gives it the colour of the hero's element
        Add("cutin", CutInWidth, CutInHeight, 0, Whole, 0, (c, r) => SoftEnds(c, r, () =>
        {
            // An inset of 3 lets the ground reach 2 units under the white line, which lies between
            // 2 and 5, so no gap opens there. The mask, at 4, reaches 1 under it.
            c.ClipPath(CutInShape(r, CutInEdge - 2), antialias: true);
            c.DrawRect(r, Solid(Downwards(r.Top, r.Bottom, cutInDepth, SKColors.White, SKColors.White, cutInDepth)));
            // everything points at the eyes
            var lines = new Random(11);
            // The fixed seed gives the same lines on each run, but every line takes three numbers
            // in turn, so another call or another order changes them all. The wide ends start
            // outside the strip, at .52 of its width from the middle, and the tips stop between
            // 48.6 and 183.6 from it, which keeps the eyes free.
            for (var i = 0; i < 60; i++)
            {
                var side = i % 2 == 0 ? -1 : 1;
                var y = lines.NextSingle() * 2 - 1;
                var inward = .18f + lines.NextSingle() * .5f;
                var from = new SKPoint(r.MidX + side * r.Width * .52f, r.MidY + y * r.Height * .95f);
                var thick = 2 + lines.NextSingle() * 7;
                var to = new SKPoint(r.MidX + side * r.Width * .5f * inward, r.MidY + y * r.Height * .95f * (.35f + inward * .5f));
                c.Shape(Solid(i % 3 == 0 ? SKColors.White : cutInDepth.A(.75f)), new(from.X, from.Y - thick), to, new(from.X, from.Y + thick));
            }
        }));
        Add("cutin_edge", CutInWidth, CutInHeight, 0, Whole, 0, (c, r) => SoftEnds(c, r, () =>
        {
            using var outside = CutInShape(r, 0);
            using var light = CutInShape(r, 2);
            using var inside = CutInShape(r, CutInEdge);
            c.DrawPath(outside.Op(light, SKPathOp.Difference), Solid(Palette.Ink));
            c.DrawPath(light.Op(inside, SKPathOp.Difference), Solid(SKColors.White));
        }));
        Add("cutin_mask", CutInWidth, CutInHeight, 0, Whole, 0, (c, r) => c.DrawPath(CutInShape(r, CutInEdge - 1), Solid(SKColors.White)));
    }

    /// <summary>
    /// The inset works only up and down; the ends stay at the full width, so the edge has no
    /// upright lines there. The caller owns the path.
    /// </summary>
    private static SKPath CutInShape(SKRect r, float inside)
    {
        var path = new SKPath();
        path.AddPoly([new(r.Left, r.Top + CutInRise + inside), new(r.Right, r.Top + inside),
            new(r.Right, r.Bottom - CutInRise - inside), new(r.Left, r.Bottom - inside)]);
        return path;
    }

    /// <summary>
    /// The layer keeps the fade from wiping out what is already on the canvas, since DstIn
    /// multiplies all that lies beneath it. The inner Save and Restore drop any clip that draw has
    /// set before the fade is applied. Of a width of 540, 75.6 fade at each end.
    /// </summary>
    private static void SoftEnds(SKCanvas c, SKRect r, Action draw)
    {
        c.SaveLayer();
        c.Save();
        draw();
        c.Restore();
        using var fade = Solid(SKShader.CreateLinearGradient(new(r.Left, 0), new(r.Right, 0),
            [SKColors.White.A(0), SKColors.White, SKColors.White, SKColors.White.A(0)], [0, .14f, .86f, 1], SKShaderTileMode.Clamp));
        fade.BlendMode = SKBlendMode.DstIn;
        c.DrawRect(r, fade);
        c.Restore();
    }
}
