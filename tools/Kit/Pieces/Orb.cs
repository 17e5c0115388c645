/*
 * Draws the glimmer orb as three pieces with the same 230 box, so that back, masked liquid and
 * glass line up when laid over each other. All radii are measured from half that size; a change to
 * one ring has to be checked against the others.
 */
using static Quellmoor.Kit.Paints;

namespace Quellmoor.Kit;

public static partial class Pieces
{
    /// <summary>The glimmer orb: its empty inside, the shape that its liquid keeps to, and the glass over it.</summary>
    private static void AddOrb()
    {
        const float size = 230;
        Add("orb_back", size, size, 8, Whole, 0, (c, r) =>
        {
            c.DrawCircle(r.MidX, r.MidY + 5, size / 2, Solid(Palette.Ink.A(.5f)).Blur(4));
            c.DrawCircle(r.MidX, r.MidY, size / 2, Solid(Palette.Ink));
            c.DrawCircle(r.MidX, r.MidY, size / 2 - 5, Solid(Downwards(r.Top, r.Bottom, Palette.Of("2C3478 161A48"))));
        });
        // The liquid ends at radius 106, beneath the gold rim of orb_glass, which covers 103 to
        // 111, so its edge stays hidden.
        Add("orb_mask", size, size, 0, Whole, 0, (c, r) => c.DrawCircle(r.MidX, r.MidY, size / 2 - 9, Solid(SKColors.White)));
        Add("orb_glass", size, size, 8, Whole, 0, (c, r) =>
        {
            c.DrawCircle(r.MidX, r.MidY, size / 2 - 2, Stroke(Palette.Ink, 5));
            using var rim = Stroke(SKColors.White, 8);
            rim.Shader = Downwards(r.Top, r.Bottom, Palette.Gold);
            c.DrawCircle(r.MidX, r.MidY, size / 2 - 8, rim);
            c.DrawCircle(r.MidX, r.MidY, size / 2 - 13, Stroke(Palette.Ink.A(.6f), 3));
            c.DrawOval(r.MidX - 42, r.Top + 48, 34, 17, Solid(SKColors.White.A(.75f)));
            c.DrawCircle(r.MidX - 82, r.Top + 84, 8, Solid(SKColors.White.A(.6f)));
            // Angles run clockwise from the right, so this reflection sits at the lower right,
            // opposite the two highlights.
            c.DrawArc(new SKRect(r.Left + 24, r.Top + 24, r.Right - 24, r.Bottom - 24), 20, 70, false, Stroke(SKColors.White.A(.35f), 7));
        });
    }
}
