/*
 * Builds crystals from a few flat facets in local coordinates, with the foot at 0,0 and the tip at
 * -length. Cluster sets several of them side by side inside one stamp, so that the group repeats
 * over the edge of the layer. Crystal does not stamp by itself: a single one near an edge is cut
 * off there unless its caller stamps it.
 */
namespace Quellmoor.Scenes;

public static class Crystals
{
    /// <summary>A faceted crystal that glows, lit on its left faces.</summary>
    public static void Crystal(this Brush b, float x, float y, float length, float width, float turn, Tones tones, float glow = .5f)
    {
        var (lit, mid, dark) = (tones.Light, tones.Middle, tones.Dark);
        b.Local(x, y, () =>
        {
            if (glow > 0)
                b.Oval(0, -length * .55f, width * 1.5f, length * .62f, mid.A(glow * .35f), width * .9f);
            SKPoint tip = new(width * .05f, -length), left = new(-width * .5f, -length * .74f), right = new(width * .5f, -length * .68f);
            SKPoint middle = new(-width * .08f, -length * .66f), footL = new(-width * .42f, 0), footR = new(width * .42f, 0),
                foot = new(-width * .02f, 0);
            b.Facet(Mix(lit, mid, .62f), left, middle, foot, footL);
            b.Facet(Mix(mid, dark, .55f), middle, right, footR, foot);
            b.Facet(Mix(lit, mid, .12f), tip, left, middle);
            b.Facet(Mix(mid, dark, .15f), tip, middle, right);
            // Lies over the four facets and darkens them towards the foot, so it must come after
            // them and before the white edges.
            b.Facet(Ink.Down(-length, 0, SKColors.White.A(.1f), dark.A(.05f), dark.A(.92f)), footL, left, tip, right, footR);
            b.Line(middle.X, middle.Y, tip.X, tip.Y, SKColors.White.A(.65f), MathF.Max(1.2f, width * .035f));
            b.Line(middle.X, middle.Y, foot.X, foot.Y, SKColors.White.A(.3f), MathF.Max(1, width * .03f));
            b.Line(left.X + width * .1f, left.Y + length * .06f, left.X + width * .12f, left.Y + length * .3f, SKColors.White.A(.6f),
                width * .05f);
        }, turn: turn);
    }

    /// <summary>Crystals that lean away from the tallest one.</summary>
    public static void Cluster(this Brush b, float x, float y, float size, Tones tones, int count = 7, float glow = .4f) =>
        b.Stamp(x, size * 2, () =>
        {
            for (int i = 0; i < count; i++)
            {
                // Sides alternate while the distance shrinks: with 7 crystals t runs 1, -.86, .71
                // and so on to .14. The outermost has .45 of the full height before chance, the
                // last one .92, so the tall ones stand in front.
                float t = (i % 2 == 0 ? 1 : -1) * (1 - i / (float)count);
                b.Crystal(x + t * size * .42f, y + b.Between(0, size * .05f), size * (1 - MathF.Abs(t) * .55f) * b.Between(.85f, 1.1f),
                    size * b.Between(.2f, .3f), t * 42 + b.Between(-5, 5), tones, glow);
            }
        });
}
