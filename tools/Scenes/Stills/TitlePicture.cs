/*
 * Paints the layers of a title scene: sky, clouds, land, a tree for the edge and a group of
 * figures. Each public method paints one layer and keeps nothing between calls; what has to agree
 * between them are plain coordinates, such as the waterline and the ground under the party.
 * PaintLand works from far to near, peaks, castle, lake, meadow, and each step paints over part of
 * the one before. Grass and flowers in the meadow are strewn with b.Between and sorted, so that
 * nearer ones cover farther ones.
 */
namespace Quellmoor.Scenes;

/// <summary>The first picture of the game: the moor at first light, the castle beyond the lake, the springs awake. It goes on all round;
/// an upright screen sees 1080 x 1920 of it. The name stands above, the sign-in window covers the lower third.</summary>
public static class TitlePicture
{
    public const int Width = Panorama.Screen, Height = Panorama.Height;

    /// <summary>How far what frames the picture reaches into it.</summary>
    public const int Frame = 420;

    /// <summary>How far the clouds may go to either side.</summary>
    public const int Drift = 100;

    private const float Shore = 1010;                                                  // where the lake begins

    private static readonly Tones stone = "ffe9dc a894cc 54509c", roof = "ff9c9c c0508c 5c3080", night = "3c7c8c 20466c 0e2148";
    private static readonly Tones leaves = "8cd094 3c8c7c 1c5868 102e54", reeds = "5cb08c 2c6c74 102c50", grass = "bcec94 4ca480 1c6468";

    public static void PaintSky(Brush b)
    {
        b.Box(0, 0, b.Width, Height, Ink.Down(0, Shore, "10164c 2c3c9c@.3 7c70cc@.55 f09cb4@.78 ffdcb0"));
        b.Stars(800, 660);
        b.Sun(650, 720, 190, "fff6dc", "f8a8cc");
        b.Box(0, 0, b.Width, 560, Ink.Down(0, 560, Hex("0d1440").A(.5f), Hex("0d1440").A(0)));
    }

    /// <summary>They drift between sky and land.</summary>
    public static void PaintClouds(Brush b)
    {
        foreach (var (x, y, w) in new[] { (90f, 830f, 640f), (1010, 860, 620), (330, 640, 330), (1000, 600, 380), (1640, 800, 760), (1480, 560, 340),
            (2260, 870, 680), (2080, 640, 420), (2860, 820, 800), (3420, 860, 620), (3240, 600, 400), (4080, 820, 760), (3830, 610, 340), (4420, 580, 420) })
            b.Cloud(x, y, w, "fff8ec ffccd0 a484cc", .34f);
    }

    /// <summary>Everything below the clouds.</summary>
    public static void PaintLand(Brush b)
    {
        PaintPeaks(b);
        PaintCastle(b);
        PaintLake(b);
        PaintMeadow(b);
        foreach (var (x, y, r) in new[] { (262f, 770f, 13f), (318, 706, 9f), (590, 800, 15f), (566, 690, 9f), (846, 800, 12f),
            (916, 730, 8f), (60, 700, 9f) })
            b.Drop(x, y, r);
        b.Motes(230, 700, 1700, "9cfff0", 4.2f);
        b.Motes(100, 860, 1700, "fff0a0", 3.4f);
    }

    /// <summary>A tree at the left edge of whatever shows the picture; the right one is its mirror.</summary>
    public static void PaintFrame(Brush b)
    {
        const float X = -36;
        b.Trunk(X, 1800, 480, 84, 46, 60, night);
        // The step of 2.4 radians and the square root spread the 19 clumps evenly over the crown:
        // the first lies at .15 of its reach, the last at .98. The query is lazy and draws new
        // radii whenever it is run, so run it only once.
        var crown = Enumerable.Range(0, 19).Select(i =>
        {
            float angle = i * 2.4f, away = MathF.Sqrt((i + .4f) / 19);
            return new SKPoint3(X + 24 + MathF.Cos(angle) * away * 210, 520 + MathF.Sin(angle) * away * 200, b.Between(54, 90));
        });
        foreach (var c in crown.OrderByDescending(c => c.Y).ToArray())
            b.Clump(c.X, c.Y, c.Z, leaves, 12);
        for (int i = 0; i < 9; i++)
            b.Vine(X + 24 + b.Between(-40, 190), b.Between(610, 690), b.Between(90, 260), leaves);
        // their feet are out of sight
        foreach (float x in new[] { 30f, 130, 215 })
            b.Reeds(x, Height + 40, b.Between(440, 560) - x * .6f, reeds);
        for (int i = 0; i < 34; i++)
        {
            float x = b.Between(-30, 300);
            b.Grass(x, Height + 50, b.Between(300, 420) - x * .7f, 4, reeds, 24);
        }
    }

    /// <summary>The heroine and three companions, to lay over the scenery. Transparent elsewhere.</summary>
    public static void PaintParty(SKCanvas canvas)
    {
        const string Light = "fff0f0", Rim = "a8fff4";
        // Back to front: the second coordinate grows from 1226 to 1260, so the heroine, put last
        // and larger, stands before her companions. PaintMeadow lays a shadow at 1262 for these
        // places.
        Figures.Put(canvas, "valkyrie", "idle", .4f, 880, 1226, 1.5f, Light, mirrored: true, lines: .8f, rim: Rim);
        Figures.Put(canvas, "witch", "idle1", .3f, 178, 1228, 1.5f, Light, lines: .8f, rim: Rim, eyesOpen: true);
        Figures.Put(canvas, "foxgirl", "idle1", .5f, 690, 1248, 1.5f, Light, mirrored: true, lines: .8f, rim: Rim);
        Figures.Put(canvas, "heroine_sword", "victory", .7f, 440, 1260, 1.8f, Light, lines: .75f, rim: Rim, eyesOpen: true);
    }

    private static void PaintPeaks(Brush b)
    {
        // Later peaks cover earlier ones, so the six great ones come first and the lower ones
        // after them; the mist then veils their feet.
        foreach (var (x, w, h) in new[] { (4180f, 980f, 360f), (3560, 820, 270), (3040, 1040, 390), (2480, 860, 300), (1900, 1080, 400), (1440, 760, 270),
            (4480, 560, 210), (120, 620, 230), (980, 660, 260), (420, 460, 150), (1680, 460, 160), (2240, 520, 180), (2780, 480, 170), (3820, 520, 180) })
            b.Peak(x, Shore, w, h, "f0b4c4 a88cc8 7c74c0", "fff0e8 e4c8e0 b4a0dc", .4f);
        b.Mist(960, 90, "ffe4d4", .55f);
    }

    private static void PaintCastle(Brush b)
    {
        // once upside down for the lake, under the water's own colour
        b.Canvas.Save();
        // With the flip below, y becomes 2020 - y: the waterline stays at 1010 and the top of the
        // highest pennant goes from 486 to 1534. The move has to come before the flip, or the
        // image would land above the picture.
        b.Canvas.Translate(0, Shore * 2);
        b.Canvas.Scale(1, -1);
        Castle(b);
        b.Canvas.Restore();
        // Painted after Restore, else the water would be flipped too. It lets the mirror image
        // through near the shore, hides it by 1500, and is also the lake for the rest of the
        // width.
        b.Box(0, Shore, b.Width, Height, Ink.Down(Shore, 1500, Hex("ffd8c8").A(.75f), Hex("6cc0d0").A(.8f), Hex("2080a0").A(.97f),
            Hex("123c64")));
        Castle(b);
        b.Mist(Shore - 4, 40, "ffeadc", .8f);
    }

    private static void Castle(Brush b)
    {
        b.Shape($"330,{Shore}! 430,950 520,890 560,870! 760,866! 830,890 900,960 1010,{Shore}!",
            Ink.Slant(330, 860, 900, 1010, Hex("b49cd0"), Hex("6c60b0"), Hex("40428c")));
        // From the outside in, so the tallest tower covers its neighbours. The wall painted next
        // hides the feet at 886 and 890.
        foreach (var (x, w, h, y) in new[] { (548f, 44f, 96f, 890f), (792, 46, 112, 890), (604, 56, 158, 886), (738, 54, 142, 886),
            (670, 74, 226, 886) })
            b.Tower(x, y, w, h, stone, roof, "ffd878", 11);
        var wall = new SKPath();
        wall.AddPoly([new(508, 904), new(508, 822), new(832, 822), new(832, 904)]);
        b.Wall(wall, stone, 12);
        for (float x = 508; x < 824; x += 25)
            b.Box(x, 811, x + 14, 824, stone.At(.25f + (x - 508) / 500));
        b.Window(670, 862, 40, 42, "ffc46a", stone);
        for (int i = 0; i < 40; i++)
        {
            float x = b.Between(380, 960);
            b.Bush(x, 905 + MathF.Abs(x - 670) * .3f + b.Between(-6, 14), b.Between(14, 26), "a4c8b8 5c88ac 3c5894", 6);
        }
        // The tops are fixed numbers, not taken from the tower table above: change a tower's
        // height or base and its pennant must be moved by hand.
        foreach (var (x, top) in new[] { (670f, 486f), (604, 586), (738, 606) })
        {   // pennants
            b.Line(x, top + 46, x, top, stone.Dark, 4);
            b.Facet(Ink.Across(x, x + 46, Hex("ff7c8c"), Hex("a83c7c")), new(x, top), new(x + 46, top + 9), new(x, top + 20));
        }
    }

    private static void PaintLake(Brush b)
    {
        // beyond the water, on both sides of the castle
        b.Aside(() =>
        {
            foreach (var (x, w) in new[] { (1560f, 420f), (2300, 560), (3120, 480), (3900, 520) })
            {
                b.Stamp(x, w, () => b.Oval(x, Shore + 6, w, 16, Ink.Down(Shore - 10, Shore + 22, "b4d8b0 5c9c94 3c6c90")));
                // A step of 46 / w keeps the bushes 46 apart on a strip of any width.
                for (float dx = -.9f; dx < .9f; dx += 46 / w)
                    b.Bush(x + dx * w, Shore - 2 + b.Between(-4, 6), b.Between(20, 40) * (1.2f - MathF.Abs(dx) * .5f), "b4d8b4 6c9ca4 48689c", 7);
            }
        });
        // These glints gather round x = 650, under the sun that PaintSky puts there.
        b.Glints(130, Shore + 8, 1420, Hex("fffbe8").A(.8f), centre: 650, spread: 260);
        b.Glints(250, Shore + 8, 1420, Hex("c8ffff").A(.5f));
        b.Glow(500, 1150, 520, Hex("8cfff0").A(.75f), .5f);
        // A last number of 0 leaves the island without a tree. The nearer row, from y = 1120 on,
        // follows the farther one so as to cover it.
        foreach (var (x, y, w, tree) in new[] { (40f, 1060f, 190f, 0f), (1030, 1052, 200, 0), (1500, 1074, 240, 430), (2420, 1066, 260, 380), (3180, 1070, 280, 450),
            (4130, 1076, 230, 410), (960, 1120, 260, 0), (20, 1160, 250, 0), (1960, 1140, 330, 560), (2780, 1130, 300, 0), (3660, 1142, 340, 590) })
        {
            b.Stamp(x, w, () => b.Oval(x, y, w, w * .09f, Ink.Down(y - 16, y + 22, "a4dca0 3c8c78 144860")));
            if (tree > 0)
            {
                b.Tree(x - w * .2f, y + 2, tree, tree * .34f, leaves, night, 11);
                b.Bush(x + w * .35f, y - 6, 34, leaves, 9);
            }
            for (int i = 0; i < 12; i++)
                b.Grass(x + b.Between(-.85f, .85f) * w, y + b.Between(-4, 6), 34 + (y - Shore) * .25f, 5, "d0f0a0 5cac74 1f6a5c", 14);
        }
    }

    /// <summary>The bank on which the party stands, down to the viewer's feet.</summary>
    private static void PaintMeadow(Brush b)
    {
        const string Near = "143c5c";
        // The ground ends in the colour Near, and grass and flowers are mixed towards the same
        // colour the lower they stand, so they darken together.
        b.Hills(1212, 14, 17, .3f, Ink.Down(1196, Height, $"bcec9c 6cbc84@.12 3c947c@.36 206874@.68 {Near}"));
        b.Stamp(540, 800, () => b.Oval(540, 1262, 700, 46, Hex("0c2c54").A(.35f), 14));
        b.Streaks(260, 1236, 1500, "e4fcb0 6cc08c 247470", .3f);
        for (int i = 0; i < 260; i++)
            b.Grass(b.Between(0, b.Width), b.Between(1202, 1226), b.Between(16, 34), 5, "e0fcb0 74c484 2c7c6c", 12);
        // x, y and half the width of each pool. IsMeadow reads this list too, so a pool added here
        // is kept clear of strewn grass and flowers.
        var springs = new[] { (1340f, 1330f, 130f), (2080, 1370, 170), (2620, 1326, 130), (3330, 1390, 180), (4010, 1340, 140), (4400, 1500, 200),
            (1280, 1560, 220), (1830, 1650, 260), (2900, 1600, 250), (3720, 1660, 270), (560, 1660, 340) };
        // Sorted from top to bottom before painting. A tuft that falls on a pool is dropped, not
        // placed anew, so fewer than 600 may grow.
        foreach (float y in Enumerable.Range(0, 600).Select(_ => b.Between(1290, Height + 30)).Order().ToArray())
        {
            float near = (y - 1290) / (Height - 1290), x = b.Between(0, b.Width);
            if (IsMeadow(x, y))
                b.Grass(x, y, b.Between(24, 50) * (1 + near * 1.8f), 6, grass.Through(Near, near * .55f), 16 + near * 24);
        }
        // Darkens the grass towards the bottom. Springs and flowers come after it and keep their
        // light.
        b.Box(0, 1500, b.Width, Height, Ink.Down(1500, Height, Hex("0d1c44").A(0), Hex("0d1c44").A(.3f), Hex("0d1c44").A(.75f)));
        foreach (var (x, y, w) in springs)
        {
            b.Pool(x, y, w, "e4fffc 4cdce0 1c8cb4", "d0f0a0 4c9c78 1c6468", .19f);
            b.Spring(x, y - w * .04f, w * .42f, w * .8f, "7cf8e8");
            for (int i = 0; i < 10; i++)
            {
                float side = i % 2 == 0 ? -1 : 1, along = b.Between(.55f, 1.1f);
                // Puts the tuft on the front rim: for w = 200 and along = .6 it stands 120 to the
                // side and 200 * .19 * .8 + 6, about 36, below the centre. Past along = 1 the root
                // would be taken of a negative number, so Max holds it at 0.
                b.Grass(x + side * along * w, y + w * .19f * MathF.Sqrt(MathF.Max(0, 1 - along * along)) + 6, w * b.Between(.2f, .36f), 6, grass, w * .08f);
            }
        }
        // in bunches of one colour
        Tones petals = "ffffff ffd8ec c8f4ff ffe88a";
        foreach (float y in Enumerable.Range(0, 150).Select(_ => b.Between(1250, 1840)).Order().ToArray())
        {
            float near = (y - 1250) / 590, x = b.Between(0, b.Width), size = 7 + near * 9;
            // One colour for the whole bunch. The cast cuts off the fraction, and 3.99 keeps the
            // index within 0 to 3.
            var colour = petals.Colours[(int)b.Between(0, 3.99f)];
            for (int i = (int)b.Between(1, 6); i > 0; i--)
            {
                float px = x + b.Between(-5, 5) * size, py = y + b.Between(-1.6f, 1.6f) * size, s = size * b.Between(.7f, 1.15f);
                // Tested for each flower, so a bunch beside a pool loses only those over the
                // water.
                if (IsMeadow(px, py))
                    b.Stamp(px, 40, () => b.Flower(px, py, s, Mix(colour, Hex(Near), near * .25f), Hex("f7a92b")));
            }
        }

        // True outside every pool's ellipse, 1.1 times the half width across and .3 of it down.
        // For the pool at 1340, 1330 that is 143 by 39: the point 1340, 1360 gives .59 and is
        // refused, 1340, 1380 gives 1.64 and passes.
        bool IsMeadow(float x, float y) => springs.All(spring =>
            MathF.Pow((x - spring.Item1) / (spring.Item3 * 1.1f), 2) + MathF.Pow((y - spring.Item2) / (spring.Item3 * .3f), 2) > 1);
    }
}
