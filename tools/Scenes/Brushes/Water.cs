/*
 * Draws still, falling and rising water from Tones or a single colour, so the same shapes serve
 * for lava. Pool, Fall and Spring paint a base shape first and then lay lights, streaks or drops
 * over it, inside one Stamp action. Spring ends by scattering Drop, which paints the outline from
 * DropShape; that method returns a new path for its caller to dispose of.
 */
namespace Quellmoor.Scenes;

/// <summary>Water, and lava, which behaves like it.</summary>
public static class Water
{
    /// <summary>A pool in the ground. Tones: the shine at the near edge, the water, its depth.</summary>
    public static void Pool(this Brush b, float x, float y, float width, Tones water, Tones rim, float flat = .13f) =>
        b.Stamp(x, width * 1.4f, () =>
        {
            // Width is the distance from the middle to either end, so the pool is twice as wide.
            // The query is lazy and calls Between as it is read: go through it once only, as a
            // second pass would give another outline.
            var points = Enumerable.Range(0, 14).Select(i =>
            {
                float a = i * MathF.Tau / 14, r = b.Between(.9f, 1.06f);
                return $"{x + MathF.Cos(a) * width:0.#},{y + MathF.Sin(a) * width * flat * r:0.#}";   // uneven ends would look cut off
            });
            using var shape = Shapes.Smooth(string.Join(' ', points));
            b.Glow(x, y, width * 1.4f, water.Middle.A(.5f), flat * 2);
            // The rim is the same shape moved up in dark and down in light. The water covers all
            // but a thin edge of each, which makes the pool look sunken.
            b.Shape(shape.Moved(0, -5), rim.Dark);
            b.Shape(shape.Moved(0, 4), rim.Light);
            b.Shape(shape, Ink.Down(y - width * flat, y + width * flat, water.Dark, water.Middle, water.Light));
            // A ripple can reach 1.06 of the width from the middle, so the clip has to stop it at
            // the shore.
            b.Clip(shape, () =>
            {
                for (int i = 0; i < 9; i++)
                    b.Oval(x + b.Between(-.8f, .8f) * width, y + b.Between(-.9f, .9f) * width * flat, width * b.Between(.06f, .26f), 1.8f,
                        SKColors.White.A(.6f));
            });
        });

    /// <summary>Short flat lights on open water, longer and rarer towards the viewer.</summary>
    public static void Glints(this Brush b, int count, float top, float bottom, SKColor colour, float centre = -1, float spread = 0)
    {
        for (int i = 0; i < count; i++)
        {
            // One t sets depth and size together: half the length is 8 at the top and 28 to 88 at
            // the bottom.
            float t = b.Between(0, 1), w = 8 + t * b.Between(20, 80), y = top + (bottom - top) * t;
            // A negative centre stands for the whole layer. Otherwise the lights form a path that
            // opens from .4 to 1.4 of spread on its way down.
            float x = centre < 0 ? b.Between(0, b.Width) : centre + b.Between(-spread, spread) * (.4f + t);
            // The caller's own alpha is the upper limit of the random opacity.
            b.Stamp(x, w, () => b.Oval(x, y, w, 1 + t * 2, colour.A(colour.Alpha / 255f * b.Between(.35f, 1))));
        }
    }

    /// <summary>A fall of water or lava, with what rises where it lands.</summary>
    public static void Fall(this Brush b, float x, float top, float bottom, float width, Tones water, bool spray = true) =>
        b.Stamp(x, width * 3, () =>
        {
            // The fall opens from .84 of the width at the top to 1.1 at the foot.
            b.Facet(Ink.Across(x - width / 2, x + width / 2, water.Light, water.Middle, water.Light, water.Dark),
                new(x - width * .42f, top), new(x + width * .42f, top), new(x + width * .55f, bottom), new(x - width * .55f, bottom));
            for (int i = 0; i < 12; i++)
            {
                float px = x + b.Between(-.4f, .4f) * width, y = b.Between(top, bottom - 20), length = b.Between(.15f, .5f) * (bottom - top);
                // Min ends the streak at the foot, and every third streak is dark. The start is
                // picked above bottom - 20, so a fall should be taller than 20.
                b.Line(px, y, px, MathF.Min(y + length, bottom), (i % 3 == 0 ? water.Dark : Mix(water.Light, SKColors.White, .5f)).A(.5f),
                    b.Between(1, width * .07f + 1));
            }
            if (!spray)
                return;
            for (int i = 0; i < 12; i++)
                b.Oval(x + b.Between(-.9f, .9f) * width, bottom + b.Between(-8, 8), width * b.Between(.15f, .4f), width * b.Between(.1f, .22f),
                    SKColors.White.A(.35f), 4);
        });

    /// <summary>A light that rises from a spring: a column with rings and drops.</summary>
    public static void Spring(this Brush b, float x, float y, float width, float height, string colour) => b.Stamp(x, width * 2.4f, () =>
    {
        var c = Hex(colour);
        b.Glow(x, y - height * .15f, width * 2.6f, c.A(.85f), .9f);
        // Two columns, a wide soft one and a narrow bright core. At width 100 the wide one is 80
        // across at the foot and 32 at the head, the core 36 and about 14.
        foreach (var (size, blur, core) in new[] { (1f, .16f, 0f), (.45f, .07f, .5f) })
        {
            float foot = width * .4f * size, head = width * .16f * size;
            using var column = new SKPath();
            column.AddPoly([new(x - foot, y), new(x - head, y - height), new(x + head, y - height), new(x + foot, y)]);
            b.Shape(column, Ink.Down(y - height, y, c.A(0), Mix(c, SKColors.White, core).A(.35f), Mix(c, SKColors.White, .7f).A(.9f)),
                width * blur);
        }
        // The rings grow from .3 to 1.05 of the width while they turn fainter and thinner, like
        // ripples running out.
        for (int i = 0; i < 4; i++)
            b.Line(Shapes.Ell(x, y, width * (.3f + i * .25f), width * (.05f + i * .055f)),
            Mix(c, SKColors.White, .6f).A(.8f - i * .18f), 3.4f - i * .6f);
        for (int i = 0; i < 7; i++)
            b.Drop(x + b.Between(-.4f, .4f) * width, y - height * b.Between(.12f, .85f), width * b.Between(.03f, .075f) + 1.5f);
    });

    /// <summary>The outline of a drop, 20 wide.</summary>
    public static SKPath DropShape() => SKPath.ParseSvgPathData("M0 -18 C4 -10 10 -5 10 2 C10 13 -10 13 -10 2 C-10 -5 -4 -10 0 -18 Z");

    /// <summary>The drop of living water: the sign of the game.</summary>
    public static void Drop(this Brush b, float x, float y, float r)
    {
        b.Glow(x, y, r * 3, Hex("8afff0").A(.5f));
        // DropShape is 20 wide, so the scale r / 10 makes the drop 2r wide. Its origin lies in the
        // round part, and the tip reaches 1.8r above y.
        b.Local(x, y, () =>
        {
            using var drop = DropShape();
            b.Shape(drop, Ink.Down(-16, 10, "f0fffc 5adcee 2a78d0"));
            // The pen is scaled too, so 26 / r holds the outline at 2.6 once r passes about 16: r
            // = 20 gives 1.3 at scale 2.
            b.Line(drop, SKColors.White.A(.8f), MathF.Min(1.6f, 26 / r));
            b.Oval(-3.5f, 0, 2.2f, 4.2f, SKColors.White.A(.9f));
        }, r / 10);
    }
}
