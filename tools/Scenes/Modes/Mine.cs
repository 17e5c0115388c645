/*
 * Paints the mine from the back wall to the stones in front, through overrides of Scene that call
 * private helpers for timber, gold and tools. Frame carries the structure and is used at three
 * sizes: far props, the main gallery, and another gallery above it. Gold comes from Vein in the
 * rock and Nugget on the ground, and Outcrop combines both with a peak. Places repeat over a span
 * of 2160 (4 x 540, 3 x 720, 36 x 60), so counts and spacings have to change together. Cart and
 * Pick are internal, so other code in the assembly can draw them too.
 */
namespace Quellmoor.Scenes;

/// <summary>The treasure mine: props and rails, lamps, and gold in every wall.</summary>
public sealed class Mine() : Scene("mine", "#ffe0b4")
{
    /// <summary>
    /// Rock and Wood are the mine's own palettes. Face and Frame take parameters named rock and
    /// wood, which differ only in case, so check which one a line means.
    /// </summary>
    private static readonly Tones Rock = "c89068 74484c 2c1834", Wood = "f0b070 a4643c 4c2834", gold = "fff8b4 ffc83c c06c28",
        iron = "e0d0d8 8c7c94 443854";

    protected override void PaintSky(Brush b)
    {
        b.Backdrop("2c1834 54303c@.4 90583c@.8 c8843c");
        foreach (float x in new[] { 420f, 1500 })
            b.Stamp(x, 700, () => b.Glow(x, 560, 600, Hex("ffb84c").A(.55f)));
        // The facets are nearly transparent and overlap at random, which breaks the plain backdrop
        // up into rough stone.
        for (int i = 0; i < 60; i++)
            Face(b, b.Between(0, Width), b.Between(120, 740), b.Between(60, 190), "b87c54 84503c 54303c");
    }

    protected override void PaintFar(Brush b)
    {
        b.CaveRoof(210, 70, 5, .3f, 10, 30, 130, "a46c50 6c4040 382030", "e8a060");
        b.Hills(690, 40, 6, .5f, Ink.Down(640, 780, "8c5844 5c3438"));
        for (int i = 0; i < 14; i++)
            Vein(b, b.Between(0, Width), b.Between(330, 620), b.Between(60, 130));
        // Four frames 540 apart, each 300 wide, so they stand apart, unlike the joined ones in the
        // near layer.
        for (int i = 0; i < 4; i++)
            Frame(b, i * 540 + 270, 720, 300, 390, Wood.Through("a06848", .45f));
    }

    protected override void PaintMiddle(Brush b)
    {
        b.CaveRoof(120, 70, 5, .6f, 8, 40, 170, "84504c 4c2c38 20122c", "d08850");
        foreach (var (x, w, h) in new[] { (170f, 420f, 300f), (1120, 520, 350), (1900, 380, 260) })
            Outcrop(b, x, 768, w, h);
        b.Lantern(640, 250, 44);
        b.Lantern(1560, 230, 44);
        // The cords are drawn over the lanterns and end 4 below the lantern's own height, so no
        // gap shows between them.
        b.Line(640, 0, 640, 254, "20122c", 5);
        b.Line(1560, 0, 1560, 234, "20122c", 5);
        b.Aside(() =>
        {
            for (int i = 0; i < 16; i++)
                Vein(b, b.Between(0, Width), b.Between(-Above + 40, -10), b.Between(60, 130));
        });
    }

    protected override void PaintNear(Brush b)
    {
        for (int i = 0; i < 3; i++)
        {
            // Width and spacing are both 720, so neighbours share a post: the first frame has
            // posts at 0 and 720, the second at 720 and 1440. The beam lies at 790 - 690 = 100,
            // and the lantern hangs from it at 124.
            Frame(b, i * 720 + 360, 790, 720, 690, Wood);
            b.Lantern(i * 720 + 360, 124, 42);
        }
        Cart(b, 560, 786);
        Cart(b, 1480, 786);
        b.Rocks(20, 780, 794, 16, 48, Rock);
        foreach (var (x, s) in new[] { (880f, 66f), (1950, 74) })
            b.Crate(x, 792, s, Wood);
        b.Barrel(950, 792, 76, Wood);
        Pick(b, 260, 790);
        Pick(b, 1800, 790);
        b.Aside(() =>
        {
            for (int i = 0; i < 3; i++)
            {   // another gallery lies over this one
                // The upper frame stands at 66 and its beam lies at 66 - 330 = -264. Within each
                // bay of 720 the bucket hangs at 180 and the lantern at 540, a quarter in from
                // either post.
                Frame(b, i * 720 + 360, 66, 720, 330, Wood.Through("2c1834", .3f));
                float x = i * 720 + 180;
                b.Line(x, -Above, x, -70, "b08c60", 5);
                Bucket(b, x, -70);
            }
            for (int i = 0; i < 3; i++)
                b.Lantern(i * 720 + 540, -238, 38);
            // The floor of the upper gallery comes last, since it has to cover the feet of the
            // frames at 66.
            b.Box(0, 62, Width, 84, Ink.Down(62, 84, Wood.Through("2c1834", .2f).Colours));
        });
    }

    protected override void PaintGround(Brush b)
    {
        b.Floor("d09868 9c6448@.2 643c40@.6 2c1830", 8);
        for (int i = 0; i < 36; i++)
        {   // sleepers, then the rails over them
            float x = i * 60;
            // The upper edge is shifted right against the lower one, so the sleepers lie at a
            // slant. They reach from 794 to 824, which leaves some wood showing beyond both rails.
            b.Stamp(x, 60, () => b.Facet(Ink.Down(792, 826, Wood.Middle, Wood.Dark), new(x + 8, 794), new(x + 34, 794), new(x + 28, 824),
                new(x, 824)));
        }
        foreach (float y in new[] { 800f, 816 })
        {
            // The dark stroke lies 3 lower than the bright one and forms the side of the rail.
            b.Line(0, y + 3, Width, y + 3, iron.Dark, 6);
            b.Line(0, y, Width, y, iron.Light, 3.4f);
        }
        b.Streaks(110, 830, 1060, "f0b884 9c6448 3c2034", .26f);
        b.Rocks(50, 840, 1070, 4, 14, "f0c08c a8704c 5c3840");
        // Even ones lie just below the rails, odd ones near the front edge, so the ground between
        // stays open.
        for (int i = 0; i < 34; i++)
            Nugget(b, b.Between(0, Width), i % 2 == 0 ? b.Between(826, 846) : b.Between(1020, 1070), b.Between(7, 16));
        b.Aside(() =>
        {
            b.Patches(40, "a86c4c 54303c 1c1028", .4f);
            foreach (var (x, y, w) in new[] { (380f, 1230f, 220f), (1640, 1210, 200), (1080, 1400, 320) })
                b.Pool(x, y, w, "ffe0a0 a8704c 4c2c40", "c08c60 70483c 241428", .11f);
            b.Boulders(44, 50, Rock, "1c1028");
            for (int i = 0; i < 46; i++)
            {
                // Drawn once and used twice: for the place and, through Nearness, for the size.
                float y = b.Between(1110, 1490);
                Nugget(b, b.Between(0, Width), y, b.Between(9, 22) * (1 + Foreground.Nearness(y) * .6f));
            }
            Pick(b, 760, 1260);
            Pick(b, 1900, 1330);
            // Must follow everything else in this block, as it darkens the ground with all that
            // lies on it.
            b.Dusk("100818");
        });
    }

    protected override void PaintLight(Brush b) => b.Rays(7, "ffd88c", .12f);

    protected override void PaintAir(Brush b) => b.Motes(60, 260, 1040, "ffd06a", 2.8f);

    protected override void PaintFront(Brush b)
    {
        b.Rocks(10, 1092, 1104, 40, 78, "845448 4c2c38 1c1028");
        foreach (float x in new[] { 320f, 1130, 1870 })
            Nugget(b, x, 1076, 30);
    }

    internal static void Cart(Brush b, float x, float y) => b.At(x, y, 170, () =>
    {
        b.Glow(0, -130, 160, Hex("ffc83c").A(.5f));
        // Two rows of eight lumps: the remainder gives the column, the whole division the row,
        // which is 15 higher. The last term arches each row: in the lower one column 4 sits at
        // -112 and column 0 at -96. The tub is drawn afterwards and hides the undersides.
        for (int i = 0; i < 16; i++)
            b.Rock(-84 + i % 8 * 24, -104 - i / 8 * 15 - (8 - MathF.Abs(i % 8 - 4) * 4), b.Between(17, 25), gold,
            .8f);
        b.Facet(Ink.Across(-120, 120, iron.Light, iron.Middle, iron.Dark), new(-120, -116), new(120, -116), new(94, -28), new(-94, -28));
        b.Box(-128, -124, 128, -108, Ink.Across(-128, 128, iron.Colours), 5);
        foreach (float dx in new[] { -60f, 0, 60 })
        {
            // The straps lean with the tub's sides: the one at 60 runs from 66 above to 54 below,
            // and the middle one is upright. The rivets use 1.09 and .93 to stay on them.
            b.Line(dx * 1.1f, -106, dx * .9f, -32, iron.Dark, 8);
            foreach (float dy in new[] { -96f, -44 })
                b.Oval(dx * (dy < -60 ? 1.09f : .93f), dy, 3.4f, 3.4f, iron.Light);
        }
        foreach (float wx in new[] { -58f, 58 })
        {
            // The wheels reach 12 below the cart's origin. With the carts at 786 that is 798,
            // right at the upper rail, which is drawn at 800.
            b.Oval(wx, -14, 26, 26, iron.Dark);
            b.Oval(wx, -14, 19, 19, iron.Middle);
            b.Oval(wx, -14, 6, 6, iron.Light);
        }
    });

    internal static void Pick(Brush b, float x, float y) => b.At(x, y, 70, () =>
    {
        // The origin is the foot of the handle, so x and y say where the pick touches the ground.
        // The head follows the handle and covers its top.
        b.Line(0, 0, 0, -120, Wood.Dark, 12);
        b.Line(-2, 0, -2, -120, Wood.Light, 6);
        b.Shape("-58,-96! -30,-124 0,-130 30,-124 58,-96! 28,-108 0,-112 -28,-108", Ink.Down(-130, -96, iron.Colours));
    }, turn: 16);

    private static void Bucket(Brush b, float x, float y) => b.At(x, y, 60, () =>
    {
        b.Line(Shapes.Smooth("-34,14 -20,-18 0,-28 20,-18 34,14", closed: false), iron.Dark, 5);
        // Every other lump is 7 higher, for an uneven heap. The staves come next and hide the
        // lower halves, so the gold appears to lie inside.
        for (int i = 0; i < 6; i++)
            b.Rock(-24 + i * 10, 14 - i % 2 * 7, 12, gold, .8f);
        b.Facet(Ink.Across(-38, 38, Wood.Colours), new(-38, 12), new(38, 12), new(28, 74), new(-28, 74));
        // The hoops get shorter further down to follow the taper: half of it is about 34 at 22 and
        // about 30 at 58.
        foreach (float dy in new[] { 22f, 58 })
            b.Box(-37 + dy * .12f, dy, 37 - dy * .12f, dy + 8, Ink.Across(-38, 38, iron.Colours), 2);
    });

    private static void Face(Brush b, float x, float y, float size, Tones rock) => b.Stamp(x, size * 1.5f, () =>
    {
        // Crest and heel are fixed once for both triangles, so that the lit and the shaded side
        // meet along the same edge.
        SKPoint crest = new(x + b.Between(-.3f, .3f) * size, y - size * .5f), heel = new(x, y + size * .45f);
        b.Facet(rock.Light.A(.16f), new(x - size, y), crest, heel);
        b.Facet(rock.Dark.A(.3f), new(x + size, y + 8), crest, heel);
    });

    /// <summary>Lumps of gold that stick in the rock, the largest in the middle.</summary>
    private static void Vein(Brush b, float x, float y, float length) => b.At(x, y, length, () =>
    {
        b.Glow(0, 0, length * .8f, Hex("ffc83c").A(.4f));
        for (int i = 0; i < 9; i++)
        {
            // t runs from -1 to 1 along the vein. The radius is .15 of the length in the middle
            // and .05 at the ends, before the random factor: a vein of 100 has a middle lump of
            // 10.5 to 18 and end lumps of 3.5 to 6.
            float t = i / 8f * 2 - 1, r = length * (.05f + .1f * (1 - MathF.Abs(t))) * b.Between(.7f, 1.2f), px = t * length * .5f,
                py = b.Between(-.13f, .13f) * length;
            // Six corners, a sixth of a turn apart (1.047 is about a third of pi). They are
            // collected into an array because each corner is random: the facets below have to
            // share the very same points.
            SKPoint[] rim = [.. Enumerable.Range(0, 6).Select(k => new SKPoint(px + MathF.Cos(k * 1.047f) * r * b.Between(.8f, 1.15f),
                py + MathF.Sin(k * 1.047f) * r * b.Between(.7f, 1)))];
            b.Facet(gold.Middle, rim);
            // Heights grow downwards, so corners 3 to 5 are the upper ones and take the light, and
            // 0 to 2 the lower ones in shade. The middle tone stays visible in the wedges between.
            b.Facet(gold.Light, rim[3], rim[4], rim[5], new(px, py));
            b.Facet(gold.Dark, rim[0], rim[1], rim[2], new(px, py));
        }
        b.Sparkle(-length * .06f, -length * .1f, length * .12f, SKColors.White);
    }, turn: b.Between(-50, 50));

    /// <summary>Two props and a beam that hold the roof.</summary>
    private static void Frame(Brush b, float x, float y, float width, float height, Tones wood) => b.Stamp(x, width, () =>
    {
        // The timber grows with the frame but has a base of 8, so small frames don't look spindly:
        // a width of 720 gives 62, one of 300 gives 30.5.
        float post = width * .075f + 8, half = width / 2;
        foreach (int side in new[] { -1, 1 })
        {
            // Braces run from the posts, at 72% of the height, up to the beam at .62 of the half
            // width. They are drawn before post and beam, which cover both ends.
            b.Line(x + side * (half - post * .3f), y - height * .72f, x + side * half * .62f, y - height + post * .5f, wood.Dark,
                post * .8f);
            b.Line(x + side * (half - post * .3f) - 2, y - height * .72f - 2, x + side * half * .62f - 2, y - height + post * .5f - 2,
                wood.Middle, post * .5f);
            b.Post(x + side * half, y, height, post, wood);
        }
        b.Box(x - half - post, y - height - post * .5f, x + half + post, y - height + post * .6f,
            Ink.Down(y - height - post, y - height + post, wood.Colours), 5);
        for (int i = 0; i < 6; i++)
        {
            // The grain starts at most .4 of the width to the right and is .1 long, so it ends by
            // .5 and stays on the beam, which reaches past the posts.
            float gx = x + b.Between(-.45f, .4f) * width;
            b.Line(gx, y - height + b.Between(-.3f, .4f) * post, gx + width * .1f, y - height + b.Between(-.3f, .4f) * post,
                wood.Dark.A(.5f), 2.5f);
        }
        foreach (int side in new[] { -1, 1 })
            b.Oval(x + side * half, y - height, post * .13f, post * .13f, iron.Dark);
    });

    private static void Outcrop(Brush b, float x, float y, float width, float height)
    {
        b.Peak(x, y, width, height, Rock);
        // Veins keep to the middle fifths and to the lower half or so of the height, where the
        // peak is broad enough to hold them. The loose nuggets spread wider, but only along the
        // foot.
        for (int i = 0; i < 5; i++)
            Vein(b, x + b.Between(-.2f, .2f) * width, y - height * b.Between(.12f, .55f), b.Between(50, 100));
        for (int i = 0; i < 5; i++)
            Nugget(b, x + b.Between(-.4f, .4f) * width, y - b.Between(0, 18), b.Between(12, 24));
    }

    private static void Nugget(Brush b, float x, float y, float size) => b.Stamp(x, size * 3, () =>
    {
        b.Rock(x, y, size, gold, .8f);
        // Small nuggets stay dull. The ground scatter starts at 7, so some of it gets no sparkle.
        if (size > 9)
            b.Sparkle(x - size * .3f, y - size * .6f, size * .6f, SKColors.White);
    });
}
