/*
 * Paints land with extension methods on Brush, in coordinates where y grows downwards. Hills fills
 * the outline that Ridge builds, and Floor is such a row of hills at a fixed height; Rocks strews
 * single rocks, and Road lays Streaks over its surface. Ridges and roads span the layer and join
 * at the sides because Wave repeats with the width, whereas mountains, rocks, streaks and islands
 * are stamped. Shapes depend on the brush's random numbers, which are used up in order, so one
 * draw more or less changes what is painted after it with the same seed.
 */
namespace Quellmoor.Scenes;

/// <summary>Hills, mountains, rocks and the ground that figures walk on.</summary>
public static class Land
{
    /// <summary>The outline of hills, closed at the foot of the layer.</summary>
    public static SKPath Ridge(this Brush b, float y, float height, int hills, float row, int octaves = 4)
    {
        // The outline goes 4 beyond both sides, so that its upright ends stay out of view. A
        // positive wave is subtracted from y and thus raises the hill.
        var path = new SKPath();
        path.MoveTo(-4, b.Foot);
        for (float x = -4; x <= b.Width + 4; x += 4)
            path.LineTo(x, y - b.Wave(x, hills, row, octaves) * height);
        path.LineTo(b.Width + 4, b.Foot);
        path.Close();
        return path;
    }

    public static void Hills(this Brush b, float y, float height, int hills, float row, Ink ink, int octaves = 4) =>
        b.Shape(b.Ridge(y, height, hills, row, octaves), ink);

    /// <summary>A mountain: a lit and a shaded side that meet in a jagged ridge. Snow lies above the snow line: 0 top, 1 foot.</summary>
    public static void Peak(this Brush b, float x, float y, float width, float height, Tones rock, Tones? snow = null,
        float snowLine = .45f) =>
        b.Stamp(x, width * .7f, () =>
        {
            const int Steps = 9;
            var top = new SKPoint(x, y - height);
            // Walks from the top to a foot in 9 steps. The sine is 0 at the top and practically 0
            // at the foot, so lines with different roughness still meet there; halfway it is
            // largest, and a rough of .05 with width 400 shifts a point by up to 20 sideways. The
            // power 1.15 keeps the slope steep near the top: at half the height it is only .45 of
            // the way out.
            SKPoint[] Edge(float foot, float rough) => [.. Enumerable.Range(0, Steps + 1).Select(i =>
            {
                float t = i / (float)Steps, wild = MathF.Sin(t * MathF.PI) * rough;
                return new SKPoint(top.X + (foot - top.X) * MathF.Pow(t, 1.15f) + b.Between(-wild, wild) * width,
                    top.Y + height * t + b.Between(-wild, wild) * height * .5f);
            })];
            var left = Edge(x - width / 2, .022f);
            var right = Edge(x + width / 2, .022f);
            var ridge = Edge(x + width * b.Between(.02f, .12f), .05f);

            // Paints both sides with their creases, once for rock and once for snow. The three
            // lines are already fixed arrays, so the snow follows the same ridge, though its
            // creases draw new chances.
            void Sides(Tones t)
            {
                b.Facet(Ink.Down(top.Y, y, t.Light, Mix(t.Light, t.Middle, .7f)), [.. left, .. ridge.Reverse()]);
                b.Facet(Ink.Down(top.Y, y, t.Dark, Mix(t.Dark, t.Middle, .5f)), [.. right, .. ridge.Reverse()]);
                // Stops early enough for ridge[i + 1] to stay above the foot; the top itself gets
                // no crease.
                for (int i = 1; i < Steps - 1; i++)
                {
                    float drop = height * b.Between(.12f, .3f), side = width * b.Between(.05f, .15f);
                    var p = ridge[i];
                    b.Facet(t.Middle.A(.7f), p, new(p.X - side, p.Y + drop), new(p.X - side * .35f, p.Y + drop * .62f), ridge[i + 1]);
                    b.Facet(Mix(t.Dark, t.Middle, .6f).A(.8f), p, new(p.X + side * 1.2f, p.Y + drop), new(p.X + side * .3f, p.Y + drop * .7f));
                }
            }
            using var outline = new SKPath();
            outline.AddPoly([.. left, .. right.Reverse()]);
            b.Clip(outline, () => Sides(rock));
            // Without snow tones the mountain ends here and draws no further random numbers.
            if (snow is not { } white)
                return;
            using var cap = new SKPath();
            cap.MoveTo(x - width, top.Y - 20);
            // A zigzag of 17 points: with a snow line of .45 the even ones lie near .35 of the
            // height, the odd ones near .52, so that tongues of snow reach down.
            for (int i = 0; i <= 16; i++)
            {
                float u = i / 16f * 2 - 1;
                cap.LineTo(top.X + u * width * .5f, top.Y + height * (snowLine + (i % 2 == 0 ? -.10f : .07f) + b.Between(-.03f, .03f)));
            }
            cap.LineTo(x + width, top.Y - 20);
            cap.Close();
            // Nested clips leave only what lies both within the mountain and above the zigzag.
            b.Clip(outline, () => b.Clip(cap, () => Sides(white)));
        });

    /// <summary>
    /// y is the line where the rock meets the ground, and r is half its width before chance.
    /// </summary>
    public static void Rock(this Brush b, float x, float y, float r, Tones stone, float flat = .62f) => b.Stamp(x, r * 1.5f, () =>
    {
        var o = new SKPoint[9];
        for (int i = 0; i < o.Length; i++)
        {
            // The angle runs from left over the top to right. With r 100 and flat .62 the top
            // point lies 64 to 84 above y.
            float a = MathF.PI + i * MathF.PI / (o.Length - 1), q = r * b.Between(.82f, 1.08f);
            o[i] = new(x + MathF.Cos(a) * q, y + MathF.Sin(a) * q * flat * 1.25f);
        }
        using var path = new SKPath();
        path.AddPoly(o, close: false);
        // Closes the underside with a shallow bulge that reaches .09 of r below y, half as far as
        // its control point.
        path.QuadTo(x, y + r * .18f, o[0].X, o[0].Y);
        path.Close();
        b.Oval(x + r * .12f, y + r * .05f, r * 1.1f, r * .16f, stone.Dark.A(.35f), r * .06f);
        b.Shape(path, stone.Middle);
        b.Clip(path, () =>
        {
            SKPoint crest = new(x - r * .1f, y - r * flat * .62f), foot = new(x + r * .15f, y + r * .2f),
                side = new(x - r * .55f, y - r * .3f);
            // The facets share crest, foot and side, so no gap opens between them; where none
            // lies, the middle tone shows through. Corners outside the outline are cut by the
            // clip.
            b.Facet(stone.Light, o[2], o[3], o[4], o[5], crest, side);
            b.Facet(stone.Dark, o[5], o[6], o[7], o[8], new(x + r, y + r * .3f), foot, crest);
            b.Facet(Mix(stone.Middle, stone.Dark, .35f), crest, foot, new(x - r * .4f, y + r * .3f), side);
            b.Box(x - r * 2, y - r * .12f, x + r * 2, y + r, Ink.Down(y - r * .2f, y + r * .2f, stone.Dark.A(0), stone.Dark.A(.6f)));
        });
    });

    /// <summary>Rocks strewn along the layer.</summary>
    public static void Rocks(this Brush b, int count, float top, float bottom, float small, float large, Tones stone)
    {
        // Sorted from far to near, so that lower rocks cover those behind them.
        foreach (float y in Enumerable.Range(0, count).Select(_ => b.Between(top, bottom)).Order().ToArray())
            b.Rock(b.Between(0, b.Width), y, b.Between(small, large), stone);
    }

    /// <summary>The floor of a scene with a slightly uneven far edge.</summary>
    public static void Floor(this Brush b, string colours, float uneven = 6) =>
        b.Hills(Scene.Floor, uneven, 9, .3f, Ink.Down(Scene.Floor - 10, Scene.Height, colours), 3);

    /// <summary>A beaten path: it is calmer than what lies round it, so that figures stand out.</summary>
    public static void Road(this Brush b, float top, float bottom, Tones earth, string edge)
    {
        // The far edge is walked to the right and the near one back to the left, which makes one
        // closed band. Their different wave rows keep the two edges from running alike.
        using var road = new SKPath();
        road.MoveTo(-8, top);
        for (float x = -8; x <= b.Width + 8; x += 8)
            road.LineTo(x, top - b.Wave(x, 12, .8f) * 13);
        for (float x = b.Width + 8; x >= -8; x -= 8)
            road.LineTo(x, bottom + b.Wave(x, 12, .4f) * 16);
        road.Close();
        // Painted before the road, which covers all of it but the strip that the shift leaves
        // free.
        b.Shape(road.Moved(0, -5), edge);
        b.Shape(road, Ink.Down(top, bottom, earth.Colours));
        b.Clip(road, () => b.Streaks(150, top, bottom, earth, .26f));
    }

    /// <summary>Flat smears along the ground: ruts, ripples of sand, worn stone.</summary>
    public static void Streaks(this Brush b, int count, float top, float bottom, Tones tones, float strength)
    {
        for (int i = 0; i < count; i++)
        {
            // t is the place between top and bottom, and streaks widen with it: a half width of 30
            // to 90 at the top becomes 54 to 162 at the bottom.
            float x = b.Between(0, b.Width), t = b.Between(0, 1), w = b.Between(30, 90) * (1 + t * .8f);
            var colour = (i % 2 == 0 ? Mix(tones.Light, SKColors.White, .25f) : tones.Dark).A(strength);
            b.Stamp(x, w * 1.2f, () => b.Oval(x, top + (bottom - top) * t, w, w * .045f + 1.5f, colour, 1.5f));
        }
    }

    /// <summary>An island in the sky: turf on top, bare rock that tapers below.</summary>
    public static void Island(this Brush b, float x, float y, float width, float depth, Tones stone, Tones turf) => b.Stamp(x, width, () =>
    {
        const int Spikes = 11;
        var under = new SKPoint[Spikes + 1];
        for (int i = 0; i <= Spikes; i++)
        {
            // The hang is 0 at both ends and greatest in the middle, and even points are shortened
            // to .72, which gives the jagged underside. With depth 200, point 5 hangs about 193
            // and point 6 about 139, before chance.
            float u = i / (float)Spikes * 2 - 1, hang = depth * (1 - MathF.Pow(MathF.Abs(u), 1.4f)) * (i % 2 == 0 ? .72f
                : 1) * b.Between(.85f, 1.1f);
            under[i] = new(x + u * width * .49f, y + hang);
        }
        b.Facet(Ink.Across(x - width / 2, x + width / 2, stone.Colours), [new(x - width / 2, y), .. under, new(x + width / 2, y)]);
        // Slivers from the turf down to the inner points; the two end points have no hang and are
        // left out.
        for (int i = 1; i < Spikes; i++)
            b.Facet((i % 2 == 0 ? stone.Light : stone.Dark).A(.45f), new(under[i].X - width * .05f, y), new(under[i].X + width * .03f, y),
                under[i]);
        // Comes after the rock, whose straight upper edge it hides.
        b.Oval(x, y, width * .52f, width * .055f + 3, Ink.Down(y - width * .05f, y + width * .06f, turf.Colours));
        for (float px = -.48f; px < .5f; px += .035f)
        {
            float hang = width * b.Between(.02f, .055f);
            // Grass hangs over the rim, longest in the middle, where the oval's front bulges
            // lowest: the extra .045 of the width there falls to almost nothing at the ends.
            b.Shape(Shapes.Lens(x + px * width, y - 2, x + px * width, y + hang * .6f, x + px * width + 3, y + hang
                + width * .045f * (1 - px * px * 4), width * .014f),
                turf.At(b.Between(.3f, .9f)));
        }
    });
}
