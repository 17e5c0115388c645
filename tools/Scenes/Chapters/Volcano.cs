/*
 * Paints an erupting volcano in layers, from a red sky and ash clouds to basalt, lava pools and a
 * glowing front edge. The Paint overrides place things, and static helpers draw them: Flash, Cone,
 * Pillars, Spike and Fissure each draw inside a Stamp around their x. River, which PaintGround
 * hands to Aside, covers the space from Height to Foot and uses Fissure again on its bank. Glowing
 * lines are built from the outside in, a wide dark or soft stroke first and narrow bright ones
 * over it.
 */
namespace Quellmoor.Scenes;

/// <summary>Chapter 9. Black stone, red sky; light comes from below.</summary>
public sealed class Volcano() : Scene("volcano", "#ffc8b0")
{
    private static readonly Tones basalt = "9c5460 4c2c48 1c1230", smoke = "c8586c 6c2c50 34183c";

    protected override SKPoint Wind => new(12, 22);

    protected override void PaintSky(Brush b)
    {
        b.Backdrop("1c0c28 4c1438@.3 a42c34@.6 f4742c@.85 ffc45a", 740);
        b.Bands(60, 520, 16, "f0703c a02c40 3c1434", .6f);
        b.Bands(-330, 80, 9, "c8503c 6c2038 2c1030", .55f);
    }

    protected override void PaintClouds(Brush b)
    {
        // ash, lit from below by what it came from
        foreach (var (x, y, w) in new[] { (340f, -190f, 760f), (1020, -270, 640), (1660, -170, 820), (640, -40, 460), (2040, -20, 420) })
            b.Cloud(x, y, w, "4c2844 5c2840 f0683c", .26f);
        b.Aside(() =>
        {
            Flash(b, 420, -300);
            Flash(b, 1700, -290);
        });
    }

    protected override void PaintFar(Brush b)
    {
        // The plume goes first, so the cone at the same x covers its lower end. The small peaks,
        // the hills and the mist then close over the foot of the cone.
        b.Plume(640, 320, 330, 74, smoke, .5f);
        Cone(b, 640, 730, 940, 440);
        foreach (var (x, w, h) in new[] { (1500f, 460f, 150f), (1960, 520, 190), (1720, 420, 230) })
            b.Peak(x, 736, w, h, "b04c54 6c2c48 34183c");
        b.Hills(690, 30, 8, .3f, Ink.Down(650, 770, "6c243c 3c1834"));
        b.Mist(700, 70, "ff7c3c", .5f);
    }

    protected override void PaintMiddle(Brush b)
    {
        // The third value is the number of columns in a group. At 44 units each, 8 columns take up
        // about 352.
        foreach (var (x, h, n) in new[] { (170f, 320f, 7), (930, 260, 6), (1330, 380, 8), (2000, 280, 6) })
            Pillars(b, x, 766, h, n);
        b.Rocks(24, 748, 766, 20, 56, basalt);
        b.Hills(756, 8, 9, .4f, Ink.Down(740, 790, "ffb43c e04820"));
    }

    protected override void PaintNear(Brush b)
    {
        foreach (var (x, h) in new[] { (60f, 420f), (780, 200), (1560, 470) })
            Spike(b, x, 792, h);
        b.Rocks(34, 776, 796, 20, 70, basalt);
        b.BareTree(1250, 786, 380, "6c3c50 2c1a38 140c24");
        b.BareTree(420, 786, 300, "6c3c50 2c1a38 140c24");
    }

    protected override void PaintGround(Brush b)
    {
        b.Floor("8c4450 5c3048@.2 38203c@.6 1c1028", 8);
        b.Streaks(110, 800, 1050, "b06068 5c3048 1c1028", .28f);
        // Even turns put cracks near the back edge (786 to 822), odd turns near the front (1016 to
        // 1066), which leaves the middle of the ground free of them.
        for (int i = 0; i < 26; i++)
            Fissure(b, b.Between(0, Width), i % 2 == 0 ? b.Between(786, 822) : b.Between(1016, 1066), b.Between(50, 130));
        foreach (var (x, w) in new[] { (240f, 150f), (1050, 210), (1780, 170) })
            b.Pool(x, 1048, w, "fff0a0 ff9a2c d83420", "c05c50 5c3048 1c1028", .11f);
        b.Rocks(26, 784, 812, 8, 26, basalt);
        b.Rocks(14, 1030, 1070, 10, 30, basalt);
        b.Aside(() => River(b));
    }

    protected override void PaintAir(Brush b)
    {
        b.Motes(110, 14, 1066, "ff8c3c", 3.4f);
        b.Petals(66, 14, 1066, "8c5c64 4c3044", 7);
    }

    protected override void PaintFront(Brush b)
    {
        b.Rocks(11, 1090, 1102, 44, 84, "5c3048 2c1a34 100a1c");
        // Laid over the rocks just painted. The path is released when the method ends, after Shape
        // has used it.
        using var edge = b.Ridge(1072, 5, 9, .2f);
        b.Shape(edge, Ink.Down(1062, 1094, "ff9a2c c83420@.56 00c83420"));
    }

    /// <summary>Lightning that the ash makes by itself.</summary>
    private static void Flash(Brush b, float x, float y) => b.Stamp(x, 300, () =>
    {
        b.Glow(x, y, 260, Hex("ffb48c").A(.5f));
        // Three arms leave the same point. The term (arm - 1) * 26 pulls the first to the left and
        // the third to the right, while the middle one only jitters. They have 6, 5 and 4 segments
        // and get thinner: 3, 2.3 and 1.6.
        for (int arm = 0; arm < 3; arm++)
        {
            var points = new List<SKPoint> { new(x, y) };
            // Each point is set off from the last one in the list, so the start point must already
            // be there. The y step is at least 22, so the bolt keeps falling and never turns back
            // up.
            for (int i = 0; i < 6 - arm; i++)
                points.Add(points[^1] + new SKPoint(b.Between(-34, 34) + (arm - 1) * 26, b.Between(22, 44)));
            using var path = new SKPath();
            path.AddPoly([.. points], close: false);
            b.Line(path, Hex("ff9a6c").A(.5f), 9, 5);
            b.Line(path, "ffe8d0", 3 - arm * .7f);
        }
    });

    /// <summary>Lava that flows past before the viewer, with crusts on it, and the black bank on this side.</summary>
    private static void River(Brush b)
    {
        // The gradient ends at 1330, where the bank begins, although the box goes on to Foot. The
        // bank covers the rest.
        b.Box(0, Height, Width, Foot, Ink.Down(Height, 1330, "a82c1c e0642c@.35 f08c34@.6 a82c1c"));
        for (int i = 0; i < 90; i++)
        {
            float x = b.Between(0, Width), y = b.Between(Height + 6, 1320), w = b.Between(40, 170);
            // The remainder of i / 3 picks the colour, so 90 streaks split evenly into 30 of each.
            // At half opacity they blend where they cross.
            var colour = (i % 3 == 0 ? Hex("ffc860") : i % 3 == 1 ? Hex("ff6c24") : Hex("9c2018")).A(.5f);
            b.Stamp(x, w * 1.2f, () => b.Oval(x, y, w, 3 + w * .03f, colour, 2));
        }
        for (int i = 0; i < 30; i++)
        {   // crusts that drift
            float x = b.Between(0, Width), y = b.Between(Height + 44, 1300), w = b.Between(44, 150);
            b.Stamp(x, w * 1.3f, () =>
            {
                // Nine points .698 radians apart, about 40 degrees, go once around. Each is pushed
                // in or out by its own random factors, and .2 flattens the ring to lie on the
                // surface. The array fixes the random values before the shape is drawn.
                SKPoint[] rim = [.. Enumerable.Range(0, 9).Select(k => new SKPoint(x + MathF.Cos(k * .698f) * w * b.Between(.8f, 1.1f),
                    y + MathF.Sin(k * .698f) * w * .2f * b.Between(.8f, 1.1f)))];
                // The hot edge comes before the crust and must be larger to show. It reaches 1.15
                // * w sideways, while the crust reaches 1.1 * w at most.
                b.Oval(x, y + 3, w * 1.15f, w * .27f, Hex("ffb848").A(.7f), 5);
                b.Facet(Ink.Down(y - w * .2f, y + w * .2f, basalt.Middle, basalt.Dark), rim);
            });
        }
        using var bank = b.Ridge(1330, 30, 5, .7f);
        // The glowing line is drawn before the bank is filled, so the fill hides its lower half
        // and light remains only along the river side.
        b.Line(bank, Hex("ffb43c").A(.8f), 16, 7);
        b.Shape(bank, Ink.Down(1290, Foot, "6c3448 38203c@.4 140a20"));
        for (int i = 0; i < 16; i++)
            Fissure(b, b.Between(0, Width), b.Between(1390, 1500), b.Between(80, 190));
        b.Boulders(40, 70, basalt, "140a20", 1340);
        b.Dusk("0c0618", 200);
    }

    /// <summary>A cone with a broken rim that runs over.</summary>
    private static void Cone(Brush b, float x, float y, float width, float height) => b.Stamp(x, width, () =>
    {
        // The other parts are measured from these two. For the call with y = 730, width 940 and
        // height 440 the top is at 290 and the rim reaches 70.5 to either side.
        float top = y - height, rim = width * .075f;
        Tones rock = "d05c60 803450 3c183c";
        using var cone = new SKPath();
        cone.MoveTo(x - width / 2, y);
        cone.QuadTo(x - width * .16f, y - height * .3f, x - rim, top);
        // The broken rim, from left to right: u is a share of the half width and dy a drop below
        // the top. Keep u rising, or the outline crosses itself. The last point, u = 1, is where
        // the right slope starts.
        foreach (var (u, dy) in new[] { (-.6f, 10f), (-.3f, 2), (0, 14), (.35f, 6), (.7f, 12), (1, -6) })
            cone.LineTo(x + u * rim, top + dy);
        cone.QuadTo(x + width * .17f, y - height * .3f, x + width / 2, y);
        cone.Close();
        // Drawn before the cone, which then covers the lower part of the glow.
        b.Glow(x, top, width * .34f, Hex("ffa43c"));
        b.Shape(cone, Ink.Across(x - width * .4f, x + width * .4f, rock.Colours));
        // Gullies and lava use rough curves of their own and may run past the slopes; the clip
        // trims them to the cone. It also gives the crater its jagged upper edge.
        b.Clip(cone, () =>
        {
            for (int i = 0; i < 22; i++)
            {   // gullies that fan out from the rim
                // Dividing by 21, one less than the count, makes u run from exactly -1 to 1. The
                // largest from and the longest step add up to 1, so a gully ends at the foot at
                // the latest.
                float u = i / 21f * 2 - 1, from = b.Between(.05f, .5f), to = from + b.Between(.2f, .5f), w = width * b.Between(.01f, .03f);
                // Turns a depth t into a point on the slope, with t = 0 at the rim and t = 1 at
                // the foot. For u = 1 the distance from the axis grows from rim to width / 2. The
                // power 1.5 keeps it narrow at first, like the slopes themselves.
                SKPoint At(float t) => new(x + u * (rim + MathF.Pow(t, 1.5f) * (width / 2 - rim)), top + height * t);
                b.Facet((i % 2 == 0 ? rock.Dark : rock.Light).A(.3f), At(from), new(At(to).X + w, At(to).Y), new(At(to).X - w, At(to).Y));
            }
            // Each stream has a side, a length as a share of the height, and a thickness. The
            // outer two follow the slopes and the short one runs nearly straight down.
            foreach (var (u, length, thick) in new[] { (-.62f, .98f, 24f), (.1f, .55f, 15), (.66f, .8f, 19) })
            {
                string way = string.Join(' ', Enumerable.Range(0, 6).Select(i =>
                {
                    // Six points along the stream, moved 7 left and right in turn so that it
                    // winds. The first is lifted 10 above the top so that the lava starts behind
                    // the rim. For u = -.62 in the call above it becomes "598,280".
                    float t = i / 5f * length, px = x + u * (rim * .8f + MathF.Pow(t, 1.4f) * width * .3f) + (i % 2 - .5f) * 14;
                    return $"{px:0.#},{top + height * t - (i == 0 ? 10 : 0):0.#}";
                }));
                using var stream = Shapes.Smooth(way, closed: false);
                b.Line(stream, "d83420", thick, 5);
                b.Line(stream, "ff9a2c", thick * .6f);
                b.Line(stream, "fff0a0", thick * .24f);
            }
            // The crater comes last and covers the upper ends of the streams, so the lava seems to
            // flow out of it.
            b.Oval(x, top + 2, rim * 1.05f, 17, Ink.Down(top - 12, top + 18, "fffce0 ffc84c ff8a2c"), 2);
        });
    });

    /// <summary>Six-sided basalt columns of uneven height.</summary>
    private static void Pillars(Brush b, float x, float y, float height, int count) => b.Stamp(x, count * 44, () =>
    {
        for (int i = 0; i < count; i++)
        {
            // The height falls off on both sides of the middle: of 7 columns the first gets the
            // factor .5 and the fourth about .93, before the random part. Columns are 46 wide but
            // 44 apart, so each laps 2 over the one before.
            float px = x + (i - count / 2f) * 44, h = height * (1 - MathF.Abs(i - count / 2f) / count) * b.Between(.75f, 1.1f), w = 23;
            // Three faces meet at -.3 and .5 of the half width. The left and middle ones shift to
            // a hot colour towards the foot, as if lit from below; the right one stays dark.
            b.Facet(Ink.Down(y - h, y, basalt.Light, Mix(basalt.Light, Hex("ff6c3c"), .4f)), new(px - w, y), new(px - w, y - h),
                new(px - w * .3f, y - h + 8), new(px - w * .3f, y));
            b.Facet(Ink.Down(y - h, y, basalt.Middle, Mix(basalt.Middle, Hex("d84a30"), .4f)), new(px - w * .3f, y),
                new(px - w * .3f, y - h + 8), new(px + w * .5f, y - h + 6), new(px + w * .5f, y));
            b.Facet(basalt.Dark, new(px + w * .5f, y), new(px + w * .5f, y - h + 6), new(px + w, y - h - 4), new(px + w, y));
            // The top face reuses the upper corners of the three sides and adds one point at the
            // back. Change an offset such as 8, 6 or 4 in both places, or gaps open.
            b.Facet(Mix(basalt.Light, basalt.Middle, .3f), new(px - w, y - h), new(px - w * .3f, y - h + 8), new(px + w * .5f, y - h + 6),
                new(px + w, y - h - 4), new(px + w * .2f, y - h - 12));
        }
    });

    private static void Spike(Brush b, float x, float y, float height) => b.Stamp(x, 140, () =>
    {
        // Two faces share the ridge from the foot at x to the tip. Its points stand in both calls
        // and must stay equal, or a slit shows between the lit side and the dark one.
        float w = height * .17f;
        b.Facet(Ink.Down(y - height, y, basalt.Middle, Mix(basalt.Light, Hex("ff7c3c"), .5f)), new(x - w, y),
            new(x - w * .5f, y - height * .55f), new(x + w * .2f, y - height), new(x + w * .1f, y - height * .4f), new(x, y));
        b.Facet(Ink.Down(y - height, y, basalt.Dark, basalt.Middle), new(x, y), new(x + w * .1f, y - height * .4f),
            new(x + w * .2f, y - height), new(x + w * .7f, y - height * .5f), new(x + w, y));
    });

    private static void Fissure(Brush b, float x, float y, float length) => b.Stamp(x, length, () =>
    {
        // Six points spread evenly over the length: for 100 they lie at -50, -30, -10, 10, 30 and
        // 50 from x, each up to 6 higher or lower. ToArray fixes them, and the three strokes below
        // run along the same path.
        var points = Enumerable.Range(0, 6).Select(i => new SKPoint(x + (i / 5f - .5f) * length, y + b.Between(-6, 6))).ToArray();
        using var path = new SKPath();
        path.AddPoly(points, close: false);
        b.Line(path, Hex("ff6c2c").A(.5f), 12, 6);
        b.Line(path, "ff8c2c", 4.5f);
        b.Line(path, "fff0a0", 1.8f);
    });
}
