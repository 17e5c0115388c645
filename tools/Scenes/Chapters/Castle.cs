/*
 * Paints one scene as a set of layers, one override each, from the sky to the front edge. Inside
 * each override the calls run from back to front, so that rocks and mist cover the feet of what
 * stands behind them. The static palettes are shared by the layers and never changed. Keep builds
 * the distant castles for PaintFar, and Fallen the broken columns for PaintGround; both draw
 * around a local origin that At puts in place. Blocks passed to Aside hold what lies outside the
 * usual view.
 */
namespace Quellmoor.Scenes;

/// <summary>Chapter 4. A fallen castle against the last of the sun: violet stone with burning edges.</summary>
public sealed class Castle() : Scene("castle", "#ffe0d4")
{
    /// <summary>
    /// The nearer the stone, the darker its last tone: 33235c near, 43296e in the middle, 6b3c88
    /// far off. That keeps the distance pale, so preserve the order when changing colours.
    /// </summary>
    private static readonly Tones stone = "f2a79a 7b5a96 33235c", far = "f79a86 9a5098 6b3c88", middle = "e98c8c 74438c 43296e";
    private static readonly Tones roof = "e0707c 8a3c78 43296e", cloth = "e2506a b2305e 6a1f56", iron = "e29a7a 6a4a80 2a1c4c";

    protected override void PaintSky(Brush b)
    {
        b.Backdrop("221b52 4a2f82@.25 9c4592@.5 f0708a@.72 ffb36e@.9 ffe0a0", 760);
        b.Stars(130, 330);
        b.Sun(560, 600, 92, "fff8dc", "ffd08a");
        b.Bands(130, 620, 18, "ffb08e e0688e 7a4a9e");
        // These stars carry the sky on above the usual view. With bottom 60, the ones above y = 0
        // keep their full light.
        b.Stars(220, 60, -Above);
        b.Bands(-300, 90, 7, "c8609c 7a4a9e 4c3488", .4f);
        b.Aside(() =>
        {
            // A circle of 56 minus one of 50 whose middle lies about 30 away, to the upper right.
            // The cut passes the rim there and leaves a sickle up to about 36 thick at the lower
            // left.
            using var crescent = Shapes.Ell(250, -170, 56).Op(Shapes.Ell(276, -186, 50), SKPathOp.Difference);
            b.Glow(250, -170, 230, Hex("ffc8b0").A(.5f));
            b.Shape(crescent, "fff0d8");
        });
    }

    protected override void PaintClouds(Brush b)
    {
        // The f on the first pair makes the whole array float, so the later pairs can be written
        // as whole numbers.
        foreach (var (x, y) in new[] { (700f, 130f), (1330, 190), (1980, 110) })
            b.Bats(x, y, 6, 30, "2c1a50");
    }

    protected override void PaintFar(Brush b)
    {
        b.Hills(560, 110, 5, .2f, Ink.Down(440, 740, "8a4a94 d9748e f3a184"));
        b.Hills(640, 40, 6, .7f, Ink.Down(590, 760, "7a4290 a5558f"));
        Keep(b, 460, 640, .8f);
        Keep(b, 1480, 640, 1.1f);
        // Comes after both keeps and is thickest at 668, just below their feet, which hides where
        // they meet the hill.
        b.Mist(668, 90, "ffb892", .7f);
    }

    protected override void PaintMiddle(Brush b)
    {
        b.Hills(724, 20, 8, .5f, "4b2e74");
        // Arches and towers all stand on 752. The rocks, strewn from 744 to 764, and the mist
        // around 756 cover that line, so move them together.
        b.Arch(330, 752, 330, 330, middle);
        b.Tower(700, 752, 130, 430, middle, null, null, 22);
        b.Arch(1080, 752, 300, 250, middle);
        b.Tower(1500, 752, 150, 500, middle, roof, "ffc46a", 22);
        b.Arch(1860, 752, 340, 300, middle);
        b.Rocks(26, 744, 764, 14, 40, middle);
        b.Mist(756, 60, "ff9e8e", .42f);
    }

    protected override void PaintNear(Brush b)
    {
        foreach (var (x, h) in new[] { (180f, 560f), (420, 250), (1180, 610), (1560, 180), (1950, 420) })
            b.Column(x, 786, 92, h, stone);
        // The beams start at 186 and 1186, close to the columns at 180 and 1180, whose tops at 226
        // and 176 are higher than the beams. Shift a column and its banner as a pair.
        foreach (var (x, y) in new[] { (276f, 300f), (1276, 260) })
        {
            b.Line(x - 90, y - 4, x + 56, y, "4b3266", 9);
            b.Banner(x, y, 92, 220, cloth);
        }
        b.Rocks(40, 778, 794, 10, 46, stone);
        b.Brazier(760, 790, 40, iron);
        b.Brazier(1760, 790, 40, iron);
    }

    protected override void PaintGround(Brush b)
    {
        b.Flagstones("e8a6a2 9a6e98 5b467f 33235c");
        // Grass goes by turns to the far edge of the paving and to the near one, leaving the
        // middle clear.
        for (int i = 0; i < 26; i++)
            b.Grass(b.Between(0, Width), i % 2 == 0 ? b.Between(774, 790) : b.Between(1030, 1075),
            b.Between(16, 38), 7, "c98a8e 4e3a70", 16);
        b.Rocks(14, 776, 792, 8, 22, "f2b7a6 8a6599 3c2a63");
        b.Rocks(10, 1040, 1070, 8, 24, "f2b7a6 8a6599 3c2a63");
        b.Aside(() =>
        {
            foreach (var (x, y, w) in new[] { (460f, 1210f, 190f), (1420, 1260, 260), (1980, 1180, 150) })
                b.Pool(x, y, w, "ffc8a0 d87898 54346c", "8c648c 54407c 2c1f54", .12f);
            b.Tufts(46, 34, "c98a8e 4e3a70 2c1f54", "241a4c");
            b.Boulders(22, 50, stone, "33235c");
            Fallen(b, 900, 1330);
            Fallen(b, 1760, 1400);
            // Dusk comes last, so that it lies over the pools, boulders and drums as well.
            b.Dusk("140c34");
        });
    }

    protected override void PaintAir(Brush b) => b.Motes(54, 380, 1000, "ffa050", 3);

    protected override void PaintFront(Brush b)
    {
        b.Rocks(7, 1092, 1100, 40, 74, "8a5c8c 4a3470 241a4c");
        b.Lawn(1096, 90, 44, "7a4a7c 2c1f54");
        b.Footing(1094, "241a4c", 60);
    }

    /// <summary>A drum of a column that has rolled away.</summary>
    private static void Fallen(Brush b, float x, float y) => b.At(x, y, 260, () =>
    {
        b.Oval(10, 62, 190, 20, stone.Dark.A(.7f), 8);
        b.Box(-150, -58, 150, 58, Ink.Down(-58, 62, Mix(stone.Light, stone.Middle, .3f), stone.Middle, stone.Dark), 8);
        // Five grooves from -40 to 48. They stop at 128, under the end face painted next, which
        // begins at 116.
        for (float dy = -40; dy < 56; dy += 22)
            b.Line(-146, dy, 128, dy, stone.Dark.A(.5f), 5);
        b.Oval(146, 0, 30, 58, Ink.Slant(120, -50, 170, 50, Mix(stone.Light, stone.Middle, .55f), stone.Dark));
        b.Line(Shapes.Ell(146, 0, 18, 38), stone.Dark.A(.5f), 4);
    }, turn: b.Between(-9, 9));

    private static void Keep(Brush b, float x, float y, float size) => b.At(x, y, 320, () =>
    {
        // The roofed towers take a roof tinted with the light tone of the far stone; the others
        // pass null, as the bare tower in PaintMiddle does.
        foreach (var (dx, w, h, roofed) in new[] { (-210f, 60f, 230f, true), (-120, 84, 330, true), (-20, 66, 260, false),
            (60, 96, 420, true), (170, 70, 280, true),
            (250, 58, 190, false) })
            b.Tower(dx, 10, w, h, far, roofed ? roof.Through("f79a86", .2f) : default(Tones?), "ffd08a", 13);
        // The wall is built after the towers so that it stands in front of their feet.
        var wall = new SKPath();
        wall.AddPoly([new(-250, 20), new(-250, -100), new(290, -100), new(290, 20)]);
        b.Wall(wall, far, 13);
        // 21 battlements, 14 wide with gaps of 12; the last ends at 284, inside the wall's 290.
        // They dip 2 below the wall's top at -100, so no gap opens.
        for (float t = -250; t < 280; t += 26)
            b.Box(t, -112, t + 14, -98, far.Middle);
    }, size);
}
