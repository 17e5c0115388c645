namespace Quellmoor.Scenes;

/// <summary>The first picture of the game, 1080 x 1920: the moor at first light, the castle beyond the lake, the spring awake.
/// The name stands above, the sign-in window covers the lower third.</summary>
public static class TitlePicture
{
    public const int Width = 1080, Height = 1920;
    private const float Shore = 1010;                                                  // where the lake begins

    private static readonly Tones stone = "ffe9dc a894cc 54509c", roof = "ff9c9c c0508c 5c3080", night = "3c7c8c 20466c 0e2148";
    private static readonly Tones leaves = "8cd094 3c8c7c 1c5868 102e54", reeds = "5cb08c 2c6c74 102c50";

    public static void PaintSky(Brush b)
    {
        b.Box(0, 0, Width, Height, Ink.Down(0, Shore, "10164c 2c3c9c@.3 7c70cc@.55 f09cb4@.78 ffdcb0"));
        b.Stars(190, 660);
        b.Sun(650, 720, 190, "fff6dc", "ffd8b8");
    }

    /// <summary>They drift between sky and land.</summary>
    public static void PaintClouds(Brush b)
    {
        foreach (var (x, y, w) in new[] { (90f, 830f, 640f), (1010, 860, 620), (330, 640, 330), (1000, 600, 380) })
            b.Cloud(x, y, w, "fff8ec ffccd0 a484cc", .34f);
    }

    /// <summary>Everything below the clouds, with the trees round it.</summary>
    public static void PaintLand(Brush b)
    {
        PaintPeaks(b);
        PaintCastle(b);
        PaintLake(b);
        PaintFrame(b);
    }

    /// <summary>The heroine and three companions, to lay over the scenery. Transparent elsewhere.</summary>
    public static void PaintParty(SKCanvas canvas)
    {
        const string Light = "fff0f0", Rim = "a8fff4";
        Figures.Put(canvas, "valkyrie", "idle", .4f, 880, 1226, 1.5f, Light, mirrored: true, lines: .8f, rim: Rim);
        Figures.Put(canvas, "witch", "idle1", .3f, 178, 1228, 1.5f, Light, lines: .8f, rim: Rim, eyesOpen: true);
        Figures.Put(canvas, "foxgirl", "idle1", .5f, 690, 1248, 1.5f, Light, mirrored: true, lines: .8f, rim: Rim);
        Figures.Put(canvas, "heroine_sword", "victory", .7f, 440, 1260, 1.8f, Light, lines: .75f, rim: Rim, eyesOpen: true);
    }

    private static void PaintPeaks(Brush b)
    {
        foreach (var (x, w, h) in new[] { (120f, 620f, 230f), (980, 660, 260), (420, 460, 150) })
            b.Peak(x, Shore, w, h, "f0b4c4 a88cc8 7c74c0", "fff0e8 e4c8e0 b4a0dc", .4f);
        b.Mist(960, 90, "ffe4d4", .55f);
    }

    private static void PaintCastle(Brush b)
    {
        // once upside down for the lake, under the water's own colour
        b.Canvas.Save();
        b.Canvas.Translate(0, Shore * 2);
        b.Canvas.Scale(1, -1);
        Castle(b);
        b.Canvas.Restore();
        b.Box(0, Shore, Width, Height, Ink.Down(Shore, 1500, Hex("ffd8c8").A(.75f), Hex("6cc0d0").A(.8f), Hex("2080a0").A(.97f),
            Hex("123c64")));
        Castle(b);
        b.Mist(Shore - 4, 40, "ffeadc", .8f);
    }

    private static void Castle(Brush b)
    {
        b.Shape($"330,{Shore}! 430,950 520,890 560,870! 760,866! 830,890 900,960 1010,{Shore}!",
            Ink.Slant(330, 860, 900, 1010, Hex("b49cd0"), Hex("6c60b0"), Hex("40428c")));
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
        foreach (var (x, top) in new[] { (670f, 486f), (604, 586), (738, 606) })
        {   // pennants
            b.Line(x, top + 46, x, top, stone.Dark, 4);
            b.Facet(Ink.Across(x, x + 46, Hex("ff7c8c"), Hex("a83c7c")), new(x, top), new(x + 46, top + 9), new(x, top + 20));
        }
    }

    private static void PaintLake(Brush b)
    {
        b.Glints(130, Shore + 8, 1420, Hex("fffbe8").A(.8f), centre: 650, spread: 260);
        b.Glints(60, Shore + 8, 1420, Hex("c8ffff").A(.5f));
        b.Glow(500, 1150, 520, Hex("8cfff0").A(.75f), .5f);
        foreach (var (x, y, w) in new[] { (40f, 1060f, 190f), (1030, 1052, 200), (960, 1120, 260), (20, 1160, 250) })
        {
            b.Oval(x, y, w, w * .09f, Ink.Down(y - 16, y + 22, "a4dca0 3c8c78 144860"));
            for (int i = 0; i < 12; i++)
                b.Grass(x + b.Between(-.85f, .85f) * w, y + b.Between(-4, 6), 34 + (y - Shore) * .25f, 5, "d0f0a0 5cac74 1f6a5c", 14);
        }
        // the bank on which the party stands
        b.Oval(540, 1262, 700, 46, Hex("0c2c54").A(.35f), 14);
        b.Shape("-40,1226! 160,1198 420,1212 660,1202 920,1198 1120,1222! 1120,1700! -40,1700!",
            Ink.Down(1196, 1560, "bcec9c 5cb484@.12 247470@.4 0f3054"));
        b.Streaks(40, 1236, 1330, "e4fcb0 6cc08c 247470", .3f);
        for (int i = 0; i < 60; i++)
            b.Grass(b.Between(0, Width), b.Between(1202, 1226), b.Between(16, 34), 5, "e0fcb0 74c484 2c7c6c", 12);
        for (int i = 0; i < 90; i++)
            b.Grass(b.Between(0, Width), 1300 + i * 2, b.Between(24, 50) + i * .4f, 5, "8cd498 3c8c74 1c6468", 16);
        b.Flowers(46, 1240, 1420, 11, "ffffff ffd8ec c8f4ff ffe88a");
    }

    private static void PaintFrame(Brush b)
    {
        foreach (int side in new[] { -1, 1 })
        {
            float x = side < 0 ? -36 : Width + 36, lean = -60 * side;
            b.Trunk(x, 1640, 480, 84, 46, lean, night);
            var crown = Enumerable.Range(0, 19).Select(i =>
            {
                float angle = i * 2.4f, away = MathF.Sqrt((i + .4f) / 19);
                return new SKPoint3(x - 24 * side + MathF.Cos(angle) * away * 210, 520 + MathF.Sin(angle) * away * 200, b.Between(54, 90));
            });
            foreach (var c in crown.OrderByDescending(c => c.Y).ToArray())
                b.Clump(c.X, c.Y, c.Z, leaves, 12);
            for (int i = 0; i < 9; i++)
                b.Vine(x - 24 * side + b.Between(-190, 190), b.Between(610, 690), b.Between(90, 260), leaves);
        }
        for (int i = 0; i < 44; i++)
            b.Grass(i % 2 == 0 ? b.Between(-20, 260) : b.Between(820, 1100), b.Between(1640, 1760), b.Between(200, 330), 5, reeds, 24);
        foreach (float x in new[] { 40f, 150, 950, 1040 })
            b.Reeds(x, 1700, b.Between(300, 400), reeds);
        b.Box(0, 1300, Width, Height, Ink.Down(1300, 1660, Hex("0d1c44").A(0), Hex("0d1c44").A(.75f), Hex("0d1c44")));
        foreach (var (x, y, r) in new[] { (262f, 770f, 13f), (318, 706, 9f), (590, 800, 15f), (566, 690, 9f), (846, 800, 12f),
            (916, 730, 8f), (60, 700, 9f) })
            b.Drop(x, y, r);
        b.Motes(56, 700, 1400, "9cfff0", 4.2f);
        b.Motes(24, 860, 1400, "fff0a0", 3.4f);
        b.Box(0, 0, Width, 560, Ink.Down(0, 560, Hex("0d1440").A(.5f), Hex("0d1440").A(0)));
    }
}
