/*
 * Hands Add the small pieces that are laid on or beside other things: currency chips, tags,
 * counters, dots, the sale star and the cover of what is locked. Most are a rim with a smaller,
 * brighter shape on it. The rounded ones lower the radius by the inset to keep the rim even, while
 * dot, arrow and star use measures about their middle. The tags come from one loop over the moods
 * and three further colours.
 */
using static Quellmoor.Kit.Paints;

namespace Quellmoor.Kit;

public static partial class Pieces
{
    private static void AddLabels()
    {
        // a currency: the icon overlaps the left end, "plus" the right one
        Add("chip", 120, 54, 4, (27, 26), (48, 0, 20, 0), (c, r) =>
        {
            c.Fill(r, 27, Palette.Ink.A(.92f));
            var b = Relief.In(r, 3.5f);
            c.Fill(b, 23.5f, Palette.Of("1D2050 383F84"));
            c.EdgeLight(b, 23.5f, 2, .08f, .4f);
        });
        // Each entry becomes a picture called "tag_" and its mood. Only its first two tones are
        // used, so it must have at least two, and a mood must not repeat one of the three names
        // added here.
        foreach (var (mood, body) in ((string, SKColor[])[])[.. moods, ("pink", Palette.Of("FF9ECF F2418E")), ("grey", Palette.Of("A8B0D4 7880AC")),
            ("cream", Palette.Of("FFF8E0 F2DFB0"))])
            Add("tag_" + mood, 80, 40, 4, (16, 16), (12, 0), (c, r) =>
            {
                c.Fill(r, 12, Palette.Ink);
                var b = Relief.In(r, 3);
                c.Fill(b, 9, body[0], body[1]);
                c.EdgeLight(b, 9, 2, .7f, .05f);
            });
        // white, to be tinted
        Add("tag_tinted", 80, 56, 4, (20, 20), (14, 0), (c, r) =>
        {
            c.Fill(r, 18, Palette.Ink.A(.75f));
            var b = Relief.In(r, 3);
            // The face stays almost without colour, so that a tint sets its hue and the darker end
            // still gives some shade.
            c.Fill(b, 15, SKColors.White, Hex("C4C4CC"));
            c.EdgeLight(b, 15, 2.5f, 1, .25f);
        });
        Add("count", 60, 34, 0, (14, 14), (9, 0), (c, r) => c.Fill(r, 12, Hex("12102E", 190)));
        Add("dot", 32, 32, 4, Whole, 0, (c, r) =>
        {
            c.DrawCircle(r.MidX, r.MidY, 16, Solid(SKColors.White));
            c.DrawCircle(r.MidX, r.MidY, 12, Solid(Downwards(r.Top, r.Bottom, Palette.Of("FF8A7A EA2747"))));
            c.DrawOval(r.MidX - 3, r.MidY - 5, 4.5f, 2.6f, Solid(SKColors.White.A(.85f)));
        });
        Add("raise", 32, 32, 4, Whole, 0, (c, r) =>
        {
            using var arrow = new SKPath();
            // The arrow is laid out about the origin and moved to the middle afterwards, so its
            // seven points need no offsets of their own.
            arrow.AddPoly([new(0, -13), new(13, 1), new(6, 1), new(6, 12), new(-6, 12), new(-6, 1), new(-13, 1)]);
            arrow.Transform(SKMatrix.CreateTranslation(r.MidX, r.MidY));
            using var rim = Solid(SKColors.White);
            // Stroke and fill together widen the arrow by half the stroke, 2.5, on each side. The
            // green arrow on top covers the rest, and this white rim remains.
            rim.Style = SKPaintStyle.StrokeAndFill;
            rim.StrokeWidth = 5;
            rim.StrokeJoin = SKStrokeJoin.Round;
            c.DrawPath(arrow, rim);
            c.DrawPath(arrow, Solid(Downwards(r.Top, r.Bottom, Palette.Of("7CE08C 1C9C58"))));
        });
        Add("badge", 48, 38, 4, (18, 18), (10, 0), (c, r) =>
        {
            c.Fill(r, 19, SKColors.White);
            c.Fill(Relief.In(r, 3), 16, Palette.Of("FF7A6E E0224A"));
        });
        // on what is sold for less than usual
        Add("sale", 72, 72, 4, Whole, 0, (c, r) =>
        {
            const int points = 12;
            using var burst = new SKPath();
            // Outer and inner corners take turns: 24 steps of 15 degrees, the even ones at 36, the
            // odd ones at 29. Sine for x and minus cosine for y put the first point straight at
            // the top, and it touches the edge of the 72 wide picture.
            for (var i = 0; i < 2 * points; i++)
            {
                var angle = i * MathF.PI / points;
                var radius = i % 2 == 0 ? 36 : 29;
                var corner = new SKPoint(r.MidX + radius * MathF.Sin(angle), r.MidY - radius * MathF.Cos(angle));
                if (i == 0)
                    burst.MoveTo(corner);
                else
                    burst.LineTo(corner);
            }
            burst.Close();
            c.DrawPath(burst, Solid(SKColors.White));
            // A radius of 27 stays inside the inner corners at 29, so at least 2 of white is left
            // even in the notches.
            c.DrawCircle(r.MidX, r.MidY, 27, Solid(Downwards(r.Top, r.Bottom, Palette.Of("FF7A6E E0224A"))));
            c.Mark("M0 -1 L.29 -.4 L.95 -.31 L.48 .15 L.59 .81 L0 .5 L-.59 .81 L-.48 .15 L-.95 -.31 L-.29 -.4 Z", r.MidX, r.MidY, 13, Hex("FFE58A"), 7);
        });
        // over what is not open yet; the lock icon and the condition go on it
        Add("lock_cover", 140, 140, 0, 34, 10, (c, r) =>
        {
            // An opacity of 196 out of 255 darkens what lies beneath but lets it be recognised.
            c.Fill(r, 22, Hex("10122E", 196));
            c.EdgeLight(r, 22, 3, .16f, .04f);
        });
        Add("chosen", 64, 64, 8, Whole, 0, (c, r) => c.Mark("M-1 .1 L-.3 .8 L1.1 -.8", r.MidX, r.MidY, 21, Hex("1A7C48"), 10));
    }
}
