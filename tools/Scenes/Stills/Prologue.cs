/*
 * Paints the pictures of the prologue from back to front with a given brush. Moor, night, sleep
 * and shore fill their whole ground; friends, the Hush and Linnea leave it open, so that another
 * picture shows through. Stills runs the landscapes through Panorama, which calls the same painter
 * twice with the same seed and shows another part each time. The parts join only if a painter
 * draws the same random numbers in both runs, so it must not depend on which part is being made.
 * Darken closes every picture that has to carry words.
 */
namespace Quellmoor.Scenes;

/// <summary>
/// The pictures of the prologue, each in a layer behind and one in front, and the Strays for themselves. Landscapes go on all round, what happens
/// in them happens in the 1080 x 1920 of an upright screen. Towards their foot they grow dark: there the words stand.
/// </summary>
public static class Prologue
{
    /// <summary>
    /// Stray is the side of a square picture; PaintStray puts its figure at 210, 370 in it, 50
    /// above the lower edge.
    /// </summary>
    public const int Width = Panorama.Screen, Height = Panorama.Height, Stray = 420;

    /// <summary>
    /// Where Darken begins; the lowest 520 units are affected.
    /// </summary>
    private const int DarkFrom = 1400;

    private static readonly Tones wood = "5c4c8c 342c68 181844", nightReeds = "3c6c8c 20406c 0e1c48", reeds = "9cd88c 3c9c7c 145868";

    /// <summary>Morning on the moor: a hundred springs, and somebody at the first.</summary>
    public static void PaintMoor(Brush b)
    {
        // The horizon. Sky, peaks and hills are measured from it, and the land painted afterwards
        // covers what reaches below it.
        const float Shore = 820;
        b.Box(0, 0, b.Width, Height, Ink.Down(0, Shore, "3c8cdc 7cc4f0@.5 ffe4c0"));
        b.Sun(760, 520, 120, "fffbe0", "ffdca0");
        foreach (var (x, y, w) in new[] { (190f, 300f, 420f), (820, 200, 380), (470, 560, 300), (1420, 380, 460), (1900, 560, 380), (2300, 260, 500), (2820, 480, 420),
            (3260, 240, 400), (3600, 590, 360), (3960, 330, 480), (4380, 540, 340) })
            b.Cloud(x, y, w, "ffffff dcecff a8c4ec", .36f);
        foreach (var (x, w, h) in new[] { (120f, 560f, 190f), (960, 620, 230), (520, 420, 120), (1500, 760, 270), (2060, 640, 190), (2600, 860, 310), (3180, 600, 200),
            (3700, 820, 290), (4240, 620, 210) })
            b.Peak(x, Shore, w, h, "b4d0ec 7ca4d4 5484bc", "ffffff dcecfc a8c8ec", .4f);
        b.Mist(Shore - 30, 70, "fff0dc", .5f);
        b.Hills(Shore + 30, 70, 21, .3f, Ink.Down(Shore - 40, Shore + 260, "a8dca0 5cac84"));
        // b.Width is the whole round of 4600 here, not the screen, so the ground and the loops
        // below fill the wide part too.
        b.Box(0, Shore + 20, b.Width, Height, Ink.Down(Shore + 20, Height, "9cd894 4ca480@.25 1c6c70@.6 0f3c60"));
        // rows of springs, each nearer row larger
        for (var row = 0; row < 13; row++)
        {
            // Distance grows with the square of the row, which gives the depth: row 0 lies at 864
            // with size 16, row 12 at about 1894 with size 136.
            float y = Shore + 44 + row * row * 6.4f + row * 9, size = 16 + row * 10;
            // The remainder shifts each row by another amount (-40, 13, -31 for the first three),
            // so that the springs don't stand in columns. The step grows with the size, from about
            // 54 to 462, so near rows hold fewer springs.
            for (var x = row * 53 % 97 - 40f; x < b.Width - size * 2; x += size * 3.4f)
            {
                b.Pool(x + b.Between(-.6f, .6f) * size, y + b.Between(-.3f, .3f) * size, size * b.Between(.75f, 1.15f), "e4fffc 4cdce0 1c8cb4", "d0f0a0 4c9c78 1c6468", .17f);
                // Only from the fourth row on, and there for about half of the springs; in the far
                // rows no chance is drawn at all.
                if (row > 2 && b.Chance(.5f))
                    b.Stamp(x, size, () => b.Glow(x, y - size * .4f, size, Hex("8cfff0").A(.5f)));
            }
            // The grass belongs to its row and is painted before the next, so nearer springs cover
            // it. It grows from 10 to 58 with the row.
            for (var i = 0; i < 68; i++)
                b.Grass(b.Between(0, b.Width), y + size * .4f, 10 + row * 4, 5, reeds, 8 + row);
        }
        b.Flowers(380, Shore + 160, 1800, 13, "ffffff ffd8ec c8f4ff ffe88a");
        Darken(b, "0d1c44");
    }

    /// <summary>Those who drink are remembered.</summary>
    public static void PaintFriends(Brush b)
    {
        // No sky and no ground: this is a layer with open places. Pool, spring and drop come
        // first, then the friends around them, the two at the back before the two in front, and
        // the motes over everybody.
        b.Pool(540, 1330, 330, "e8fffc 4ce0dc 147c9c", "c4e8a0 4c9c78 144860", .2f);
        b.Spring(540, 1320, 170, 460, "7cf8e8");
        b.Drop(540, 1060, 50);
        // at moments when their feet are on the ground
        foreach (var (name, pose, time, x, y, size, left) in new[] { ("druid", "idle1", 1.4f, 246f, 1330f, 1.1f, false),
            ("bard", "idle1", 1.4f, 834, 1326, 1.1f, true), ("dwarf", "idle", .4f, 370, 1430, 1.1f, false), ("sylph", "victory", .6f, 712, 1434, 1.15f, true) })
            Figures.Put(b.Canvas, name, pose, time, x, y, size, "fff6ec", mirrored: left, lines: .85f, rim: "fff0b4", eyesOpen: true);
        b.Motes(40, 760, 1460, "b4fff4", 4);
        b.Motes(20, 760, 1460, "fff0a0", 3.4f);
        // Everything outside the figures and the pool has to stay open, so the darkness may only
        // colour what is there.
        Darken(b, "0d1c44", only: true);
    }

    /// <summary>The castle on the lake, in the night of the Hush.</summary>
    public static void PaintNight(Brush b)
    {
        // The horizon and the edge of the lake. The water is painted after peaks and castle and
        // covers their feet.
        const float Shore = 960;
        Tones stone = "8c6cc0 4c3c90 1c1850", roof = "7c4ca4 442c78 1c1450";
        b.Box(0, 0, b.Width, Height, Ink.Down(0, Shore, "080a30 1c1858@.4 4c2c8c@.8 8c4cac"));
        b.Stars(720, 620);
        b.Moon(250, 300, 82, "f0e8ff", "b48cff");
        foreach (var (x, w, h) in new[] { (90f, 560f, 210f), (1000, 600, 240), (1560, 860, 330), (2160, 640, 220), (2720, 900, 350), (3300, 660, 230), (3820, 880, 320),
            (4340, 600, 220) })
            b.Peak(x, Shore, w, h, "5c4c9c 3c3480 241f5c");
        // The castle's rock ends 10 below Shore; the water painted over it later cuts it off in a
        // straight line.
        b.Shape($"270,{Shore + 10}! 380,900 470,850 560,830! 800,830! 880,860 960,920 1030,{Shore + 10}!", Ink.Down(830, Shore, "4c3c8c 1c1850"));
        // The order is the depth: the outer towers first, the tall middle one last and in front.
        // Their feet stand at about 860, below the top of the rock at 830, so none of them floats.
        foreach (var (x, w, h, y) in new[] { (500f, 64f, 150f, 862f), (860, 66, 170, 862), (580, 84, 250, 858), (780, 80, 230, 858), (680, 112, 370, 858) })
            b.Tower(x, y, w, h, stone, roof, "e88cff", 14);
        b.Mist(Shore - 10, 60, "b47cf0", .6f);
        b.Box(0, Shore, b.Width, Height, Ink.Down(Shore, 1500, "6c4ca8 2c2878@.35 141450"));
        // Centred on 680, below the tallest tower.
        b.Glints(120, Shore + 10, 1440, Hex("d0a8ff").A(.55f), centre: 680, spread: 260);
        // Listed in four bands from far to near, with y from 1130 to 1800 and widths from 150 to
        // 370. Nearer islands have to cover farther ones, so a new one belongs in its band and
        // needs a width to match.
        foreach (var (x, y, w) in new[] { (130f, 1130f, 150f), (1480, 1140, 170), (2500, 1150, 180), (3300, 1130, 160), (4180, 1140, 180),
            (900, 1180, 170), (420, 1220, 190), (2000, 1230, 200), (2900, 1260, 220), (3760, 1240, 210), (700, 1340, 230), (1420, 1350, 240),
            (180, 1400, 220), (2360, 1400, 250), (3340, 1410, 250), (4240, 1390, 240),
            (480, 1580, 300), (1500, 1600, 310), (2700, 1590, 300), (3800, 1610, 320), (960, 1780, 360), (2120, 1790, 370), (3300, 1800, 360), (4420, 1780, 350) })
        {
            // The bank is 1.3 times as wide as its pool and is painted under it, so a rim of land
            // remains. Stamp gets the same reach; the two belong together.
            b.Stamp(x, w * 1.3f, () => b.Oval(x, y + 6, w * 1.3f, w * .28f, Ink.Down(y - 40, y + 50, "4c5c9c 1c2460")));
            b.Pool(x, y, w, "b8a4f8 5c4cb0 241f68", "6c7cb4 3c4484 141850", .17f);
            // The reeds stand at the front edge of the pool, a quarter of its width below the
            // middle, and so overlap the water.
            for (var i = 0; i < 9; i++)
                b.Grass(x + b.Between(-1.2f, 1.2f) * w, y + w * .24f, b.Between(26, 56), 5, nightReeds, 14);
        }
        Darken(b, "0a0c34");
    }

    /// <summary>It sinks over the water.</summary>
    public static void PaintHush(Brush b)
    {
        // Belts of mist and nothing behind them, so the picture below stays visible. The two belts
        // above 800 take the brighter violet.
        foreach (var (y, height, strength) in new[] { (420f, 150f, .34f), (720, 190, .42f), (1040, 190, .5f), (1330, 170, .5f), (1640, 210, .5f) })
            b.Mist(y, height, y < 800 ? "a45cf0" : "7c4cd8", strength, wisps: 110);
        b.Motes(300, 200, 1500, "e0b4ff", 4);
    }

    /// <summary>A spring that has fallen asleep, seen from near.</summary>
    public static void PaintSleep(Brush b)
    {
        // The edge of the ground, painted only after mist and trees.
        const float Ground = 900;
        b.Box(0, 0, b.Width, Height, Ink.Down(0, Ground, "0c0c38 2c1f68@.45 643c9c@.85 9c5cb4"));
        b.Stars(470, 520);
        foreach (var (x, w, h) in new[] { (140f, 640f, 230f), (930, 680, 260), (1560, 820, 320), (2200, 660, 220), (2780, 880, 330), (3380, 700, 240), (3960, 860, 300) })
            b.Peak(x, Ground, w, h, "5c4898 3c3080 241c5c");
        b.Mist(Ground - 20, 80, "b478e8", .6f);
        // Two depths in one list: trees up to 460 stand 16 below Ground, those from 700 on 90
        // below. The ground painted next hides these feet, so a tree of 780 shows about 690 of its
        // height. The far ones are listed first, because the near ones must overlap them.
        foreach (var (x, h) in new[] { (250f, 430f), (850, 450), (1560, 440), (1960, 460), (2560, 420), (3040, 450), (3560, 440), (4160, 430), (70, 780), (1010, 820),
            (1340, 700), (1780, 860), (2300, 760), (2820, 840), (3340, 780), (3860, 850), (4320, 720) })
            b.BareTree(x, Ground + (h > 600 ? 90 : 16), h, wood, "6c5cb0 443c84 201c54");
        b.Box(0, Ground, b.Width, Height, Ink.Down(Ground, 1500, "5c5ca0 2c3074@.35 10123c"));
        // Breaks up the hard edge where the ground cuts off the trees.
        for (var i = 0; i < 300; i++)
            b.Grass(b.Between(0, b.Width), Ground + b.Between(-4, 30), b.Between(20, 44), 5, nightReeds, 14);
        foreach (var (x, y, w) in new[] { (1480f, 1060f, 150f), (2060, 1150, 210), (2700, 1070, 160), (3300, 1160, 220), (3960, 1070, 160) })
            b.Pool(x, y, w, "9c84d8 4c3c9c 1f1660", "6c7cb4 3c4484 141850", .2f);
        // One tuft every 4 units, further down meaning nearer, larger and later. It runs 80 past
        // the foot of the picture, since tufts rooted below it still reach in; without them the
        // lower edge would be bare.
        for (var y = 1440; y < Height + 80; y += 4)
            b.Grass(b.Between(0, b.Width), y, b.Between(50, 80) + (y - 1400) * .14f, 6, nightReeds, 30);
        b.Pool(540, 1220, 470, "c4a0ff 6c44c4 1f1660", "7c84bc 3c4484 141850", .3f);
        b.Glow(540, 1200, 420, Hex("b46cff").A(.5f), .45f);
        Darken(b, "0a0c34");
    }

    /// <summary>Out of what a spring forgets. Its feet stand at the lower edge.</summary>
    public static void PaintStray(SKCanvas canvas, string monster, float size) =>
        Figures.Put(canvas, monster, "idle", .3f, Stray / 2f, Stray - 50, size, "dcc8ff", lines: .9f, rim: "c88cff");

    /// <summary>The next morning: the water shows the sky, and nobody else.</summary>
    public static void PaintShore(Brush b)
    {
        // The waterline, where sky and water meet and around which the clouds are turned over.
        const float Shore = 900;
        b.Box(0, 0, b.Width, Height, Ink.Down(0, Shore, "4c5cb4 9c8cd8@.4 f4b4c4@.75 ffe4c4"));
        b.Sun(320, 760, 110, "fff8e0", "ffd0a8");
        foreach (var (x, y, w) in new[] { (260f, 330f, 480f), (860, 470, 420), (560, 620, 260), (1460, 320, 480), (1900, 600, 420), (2420, 400, 520), (2960, 620, 380),
            (3380, 340, 460), (3880, 560, 420), (4300, 640, 280) })
            b.Cloud(x, y, w, "fff4f0 ffc8d8 b494d8", .34f);
        b.Mist(Shore - 10, 70, "ffe8dc", .7f);
        // s scales height and width together: .6 gives a tree of 252 by 90. The trunks reach 4
        // below Shore, where the water covers them.
        foreach (var (x, s) in new[] { (70f, 1f), (980, 1.1f), (800, .6f), (1560, .7f), (1720, 1.2f), (2480, 1), (2640, .6f), (3180, 1.15f), (3900, .8f), (4040, 1.1f) })
            b.Tree(x, Shore + 4, 420 * s, 150 * s, "a4d8a8 4c9c8c 246478", wood, 14);
        b.Box(0, Shore, b.Width, Height, Ink.Down(Shore, 1500, "ffd8c8 a8b8e4@.25 5c8ccc@.6 1c4c84"));
        // The banks are painted over the water again and give the trees a place to stand: the one
        // at 930 reaches from 630 to 1230 and carries the trees at 800 and 980. Whoever moves a
        // tree has to look for its bank.
        foreach (var (x, w) in new[] { (40f, 190f), (930, 300), (1660, 320), (2540, 260), (3180, 250), (3980, 290) })
            b.Stamp(x, w, () => b.Oval(x, Shore + 4, w, 15, Ink.Down(Shore - 10, Shore + 18, "b4dca4 4c9c8c 2c6c8c")));
        // the same clouds, upside down
        b.Canvas.Save();
        // Together with the flip this takes y to 1860 - y, so a cloud at 600 appears at 1260,
        // below the waterline. Save and Restore enclose it; otherwise glints and darkness would be
        // turned over too.
        b.Canvas.Translate(0, Shore * 2 + 60);
        b.Canvas.Scale(1, -1);
        foreach (var (x, y, w) in new[] { (260f, 600f, 480f), (860, 680, 420), (1460, 590, 480), (2420, 640, 520), (3380, 600, 460) })
            b.Cloud(x, y, w, "ffece8 f0c0d4 a89cd4", .24f);
        b.Canvas.Restore();
        // The bright glints lie under the sun at 320, the faint ones of the next line along the
        // whole water.
        b.Glints(150, Shore + 10, 1800, Hex("fffbe8").A(.7f), centre: 320, spread: 220);
        b.Glints(260, Shore + 10, 1900, Hex("ffffff").A(.25f));
        Darken(b, "0d1c44");
    }

    /// <summary>She looks for herself in the water.</summary>
    public static void PaintLinnea(Brush b)
    {
        // The right end of the grass, matching the point where the bank's outline turns down. The
        // bank goes far beyond the screen, for the wide part beside it.
        const float BankEnd = 2700;
        b.Oval(800, 1290, 330, 40, Hex("0c2c54").A(.35f), 12);
        b.Shape("430,1290! 560,1256 740,1236 900,1240 1120,1230 1500,1218 1900,1236 2400,1226 2700,1270 2760,1330! 2840,1920! 150,1920! 290,1460 360,1340", Ink.Down(1236, Height, "b4e49c 4ca480@.16 1c6c70@.5 0f3c60"));
        for (var i = 0; i < 170; i++)
            b.Grass(b.Between(470, BankEnd), b.Between(1256, 1300), b.Between(18, 40), 5, "dcf8b0 6cbc84 247468", 12);
        // She comes after the bank and its short grass and before the tall grass, and so stands
        // between them.
        Figures.Put(b.Canvas, "heroine_staff", "idle", 1.36f, 760, 1300, 1.9f, "fff0ec", mirrored: true, lines: .75f, rim: "ffe8b4");
        // The left limit moves outwards with the slope of the bank, from 520 at 1400 to about 266
        // at the last row, so the grass follows the edge and doesn't hang over the water.
        for (var y = 1400; y < Height + 120; y += 4)
            b.Grass(b.Between(520 - (y - 1400) * .4f, BankEnd), y, b.Between(60, 100) + (y - 1400) * .16f, 6, "7cc08c 2c7c78 0e3c58", 30);
        Darken(b, "0d1c44", only: true);
    }

    /// <summary>What a moment turns white with.</summary>
    public static void PaintFlash(Brush b) => b.Box(0, 0, b.Width, b.Height, SKColors.White);

    /// <param name="only">Colours what is there already and nothing else.</param>
    private static void Darken(Brush b, string colour, bool only = false)
    {
        // Has to be the last step of a painter: what is painted after it would stay bright behind
        // the words.
        var dark = Hex(colour);
        // The darkness rises from nothing at 1400 to .75 at the foot, so no edge is seen. SrcATop
        // keeps the alpha of what lies below, so open places stay open; SrcOver would fill them
        // with a dark band.
        using var paint = new SKPaint
        {
            Shader = Ink.Down(DarkFrom, Height, dark.A(0), dark.A(.4f), dark.A(.75f)),
            BlendMode = only ? SKBlendMode.SrcATop : SKBlendMode.SrcOver,
        };
        b.Canvas.DrawRect(0, DarkFrom, b.Width, Height - DarkFrom, paint);
    }
}
