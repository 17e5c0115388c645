/*
 * Provides the drawing helpers from which the monsters are put together. WithShadow begins a set
 * of parts that the caller goes on to fill, while the other drawing methods paint at once on the
 * pen they extend. They therefore lie over whatever was drawn before them, and the order of calls
 * decides what stays visible.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>Details that all kinds of creatures share.</summary>
public static class Creature
{
    public static readonly SKColor Dark = Hex("#2a1633");
    public static readonly Mat Ivory = "#fff2d6";

    /// <summary>
    /// Makes a new set on each call, so callers may add their slots freely. A radius of 84 gives an
    /// ellipse reaching 94 to each side and 16.8 up and down, just below the ground line.
    /// </summary>
    public static Parts WithShadow(float radius) =>
        new() { ["shadow"] = g => g.Fill(Ell(4, 1, radius * 1.12f, radius * .2f), Hex("#1b1030").A(.48f), 4) };

    /// <param name="angry">The slope of the upper lid in degrees; 0 for friendly eyes.</param>
    public static void Eye(this Pen g, float x, float y, float rx, float ry, string iris, Mat lid, float angry = 16, bool slit = false,
        string white = "#fffbe6")
    {
        var eye = Ell(x, y, rx, ry);
        var c = Hex(iris);
        g.Fill(eye, Hex(white));
        // Iris, pupil, glints and lid may all run over the edge, as they are cut to the eyeball;
        // the outline comes last to cover the cut.
        g.Clip(eye, () =>
        {
            g.Gradient(Ell(x + rx * .16f, y + ry * .12f, rx * .72f, ry * .78f), c.Mul(.45f, .35f, .5f), Mix(c, SKColors.White, .25f));
            g.Fill(Ell(x + rx * .2f, y + ry * .12f, rx * (slit ? .2f : .38f), ry * (slit ? .62f : .44f)), Dark);
            g.Fill(Ell(x - rx * .18f, y - ry * .16f, rx * .26f, ry * .24f), SKColors.White);
            g.Fill(Ell(x + rx * .42f, y + ry * .48f, rx * .13f, ry * .12f), SKColors.White);
            // A slope of 0 leaves out the lid altogether. Otherwise it is drawn twice as wide as
            // the eye, so that it still reaches the corners once turned.
            if (angry != 0)
                g.At(x, y, () =>
                {
                    g.Fill(Box(-rx * 2, -ry * 2.4f, rx * 2, -ry * .42f), lid.Dark);
                    g.Line($"{-rx * 2},{-ry * .42f} {rx * 2},{-ry * .42f}", lid.Line, 4.4f);
                }, angry);
        });
        g.Line(eye, lid.Line, 3);
    }

    /// <summary>The outline of a drop round 0,y.</summary>
    public static string Drop(float y, float r) => $"0,{y - r * 1.5f}! {r},{y + r * .2f} 0,{y + r} {-r},{y + r * .2f}";

    /// <summary>An eye pressed shut: the size is negative for the one that looks the other way.</summary>
    public static void Wince(this Pen g, float x, float y, float size, Mat lid) =>
        g.Line($"{x - size},{y - MathF.Abs(size) * .8f}! {x + size * .8f},{y}! {x - size},{y + MathF.Abs(size) * .8f}!", lid.Line, 4.6f);

    public static void Tooth(this Pen g, float x, float y, float width, float length) =>
        g.Body($"{x - width},{y}! {x + width},{y}! {x + width * .2f},{y + length}!", Ivory, 2, 2.6f, 0);

    /// <summary>
    /// Turn 0 points straight up and a negative turn leans to the left. The root goes a quarter of
    /// the length below x,y, so that it can sink into a body.
    /// </summary>
    public static void Spike(this Pen g, float x, float y, float turn, float length, Mat m) =>
        g.At(x, y, () => g.Body($"{-length * .36f},{length * .25f}! 0,{-length}! {length * .36f},{length * .25f}!", m, 3, 3), turn);

    /// <summary>Rows of small arcs; draw them inside a body, where they are cut to its outline.</summary>
    public static void Scales(this Pen g, Mat m, float x0, float y0, float x1, float y1, float size = 13)
    {
        int row = 0;
        // Odd rows start half an arc further right, 6.5 for size 13, so the arcs interlock. The
        // size must be above 0, or the loops never end.
        for (float y = y0; y < y1; y += size * .75f, row++)
            for (float x = x0 + row % 2 * size / 2; x < x1; x += size)
                g.Line($"{x},{y} {x + size * .5f},{y + size * .55f} {x + size},{y}", m.Dark.A(.75f), 2.2f);
    }

    public static void Scar(this Pen g, float x0, float y0, float x1, float y1, Mat m)
    {
        g.Line($"{x0},{y0} {x1},{y1}", m.Line.A(.75f), 4.4f);
        g.Line($"{x0},{y0} {x1},{y1}", m.Light, 2);
        // This is the cut turned by a right angle and shortened to 16%: a cut of 18,30 gives
        // 4.8,-2.88. Each stitch reaches that far to both sides.
        float dx = (y1 - y0) * .16f, dy = (x0 - x1) * .16f;
        foreach (var t in new[] { .25f, .5f, .75f })
        {
            float x = x0 + (x1 - x0) * t, y = y0 + (y1 - y0) * t;
            g.Line($"{x - dx},{y - dy} {x + dx},{y + dy}", m.Line.A(.8f), 2);
        }
    }

    public static void Cheek(this Pen g, float x, float y, float r) => g.Fill(Ell(x, y, r, r * .62f), Hex("#ff6a7a").A(.5f), 2);

    /// <summary>An open mouth with its tongue.</summary>
    public static void Maw(this Pen g, string shape, Mat lips, float tongueX, float tongueY, float tongue, Action? teeth = null)
    {
        g.Fill(shape, Hex("#6a1c3c"));
        g.Clip(shape, () => { g.Fill(Ell(tongueX, tongueY, tongue, tongue * .65f), Hex("#ff7a90")); teeth?.Invoke(); });
        g.Line(Smooth(shape), lips.Line, 2.7f);
    }
}
