/*
 * Paints a battlefield in layers, one Paint override to a layer, with the sides kept apart by x.
 * SideOf holds the borders for tents and pennants, whereas banners, fortresses and shields name
 * their cloth directly, so moving a border means checking those by hand. Most helpers draw around
 * 0,0 inside b.At, and Pennant keeps scene coordinates inside b.Stamp. The part passed to b.Aside
 * in PaintGround lies below the main plain and ends with its own dusk. Within a method, later
 * strokes lie in front.
 */
namespace Quellmoor.Scenes;

/// <summary>War between guilds: the blue camp on the left of a trampled plain, the red one on its right. Beside them their friends wait.</summary>
public sealed class WarField() : Scene("warfield", "#ffe4d8")
{
    private static readonly Tones wood = "d09c74 84584c 3c2438", blue = "74c0ff 3070d0 20347c", red = "ff8068 d03448 701c48",
        grass = "c8b868 7c8c50 3c5448";
    private static readonly Tones canvas = "fff0dc d8b4a8 8c6c8c";

    protected override SKPoint Wind => new(16, 18);

    protected override void PaintSky(Brush b)
    {
        b.Backdrop("34489c 6c74c0@.35 e0909c@.7 ffc890", 720);
        b.Bands(120, 560, 16, "ffc8a0 d87c9c 5c5cac", .5f);
        b.Stars(110, 20, -Above);
        b.Bands(-330, 100, 8, "f0a49c a46cac 4c4ca0", .45f);
    }

    protected override void PaintClouds(Brush b)
    {
        b.Cloud(420, -110, 620, "ffd0b4 c884a8 6c549c", .24f);
        b.Cloud(1540, -230, 760, "f0b4b0 a4749c 54489c", .24f);
        b.Birds(940, -30, 9, 26, "3c2c5c");
        b.Birds(1960, 40, 7, 22, "3c2c5c");
    }

    protected override void PaintFar(Brush b)
    {
        b.Plume(1500, 600, 420, 56, "e8a49c 8c5c80 54447c", .35f);
        b.Plume(430, 620, 340, 44, "e8a49c 8c5c80 54447c", .35f);
        // The peaks follow the plumes and hide their feet, so the smoke seems to rise from behind
        // the mountains.
        foreach (var (x, w, h) in new[] { (250f, 700f, 210f), (980, 800, 250), (1750, 760, 230) })
            b.Peak(x, 680, w, h, "c494b0 9874a4 74609c");
        b.Hills(656, 20, 4, .4f, Ink.Down(630, 760, "b08c94 9c8c7c"));
        Fortress(b, 150, 660, blue);
        Fortress(b, 930, 660, red);
        // The mist comes after the fortresses, which stand at 660, and softens their feet.
        b.Mist(670, 50, "ffd0b4", .6f);
    }

    protected override void PaintMiddle(Brush b)
    {
        b.Hills(724, 16, 3, .3f, Ink.Down(700, 790, "a8a068 6c7850"));
        for (int i = 0; i < 8; i++)
            Tent(b, i * 270 + 70, 752, b.Between(.85f, 1.15f), SideOf(i * 270 + 70));
        SiegeTower(b, 1620, 758);
        for (int i = 0; i < 18; i++)
            Pennant(b, i * 120 + b.Between(-20, 20), 756, b.Between(120, 200), SideOf(i * 120));
    }

    /// <summary>
    /// The borders belong to the side on their right: 540 is already red and 1200 already canvas.
    /// PaintMiddle asks it about places across the whole width, so it must answer for every x.
    /// </summary>
    private static Tones SideOf(float x) => x < 540 ? blue : x < 1200 ? red : canvas;

    protected override void PaintNear(Brush b)
    {
        foreach (var (from, to) in new[] { (20f, 330f), (760, 1010), (1240, 1490), (1850, 2120) })
            for (float x = from; x < to; x += 32)
            {   // stakes that lean towards the enemy
                // A for loop has one x for its whole run, and a closure would share it; px is a
                // copy that belongs to this stake alone.
                float px = x, h = b.Between(96, 128);
                // Local moves the origin to the stake's foot, so the post is drawn from 0,0 and
                // the lean of 18 leaves the foot at 792.
                b.Stamp(px, 100, () => b.Local(px, 792, () => b.Post(0, 0, h, 20, wood, pointed: true), turn: 18));
            }
        foreach (var (x, cloth) in new[] { (340f, blue), (470, blue), (620, red), (750, red) })
        {
            b.Post(x - 54, 790, 420, 13, wood);
            b.Line(x - 60, 378, x + 60, 378, wood.Dark, 10);
            b.Banner(x, 382, 92, 230, cloth);
        }
        b.Rocks(14, 780, 794, 14, 40, "c8a8a8 7c647c 3c3054");
        foreach (float x in new[] { 1080f, 2000 })
            b.Brazier(x, 790, 34, "c89080 6c4860 2c1c3c");
    }

    protected override void PaintGround(Brush b)
    {
        b.Floor("b4a468 8c8450@.2 5c6048@.7 303c44");
        b.Road(822, 1004, "e0b488 b88468 84585c", "6c6848");
        b.Lawn(800, 24, 24, grass);
        b.Lawn(1040, 20, 36, grass, 12);
        for (int i = 0; i < 14; i++)
            Arrow(b, b.Between(0, Width), i % 2 == 0 ? b.Between(800, 824) : b.Between(1020, 1060));
        b.Rocks(24, 830, 1060, 4, 14, "e8c8b0 a07c78 5c4460");
        b.Aside(() =>
        {
            b.Patches(56, "a89860 5c5c48 2c3440", .45f);
            foreach (var (x, y, w) in new[] { (760f, 1200f, 220f), (1700, 1260, 280), (180, 1300, 200) })
                b.Pool(x, y, w, "f4b8a8 a87490 4c3c64", "8c7c60 5c5448 2c3038", .11f);
            b.Tufts(100, 40, grass, "242c3c");
            b.Boulders(14, 48, "c8a8a8 7c647c 3c3054", "242c3c");
            for (int i = 0; i < 22; i++)
                Arrow(b, b.Between(0, Width), b.Between(1120, 1470));
            Wheel(b, 400, 1230);
            Wheel(b, 1480, 1350);
            Shield(b, 1080, 1240, blue);
            Shield(b, 2010, 1330, red);
            // Dusk follows the wheels and shields, since they should lie under it with the ground.
            b.Dusk("141830");
        });
    }

    protected override void PaintAir(Brush b)
    {
        b.Motes(76, 14, 1066, "ffa860", 3);
        b.Petals(52, 14, 1066, "8c5c6c 4c3454", 7);
    }

    /// <summary>
    /// The origin is the point in the ground and the feathers are at the top, from -36 to -60, so
    /// the shaft leans from where it struck. The angle is drawn anew for each call.
    /// </summary>
    private static void Arrow(Brush b, float x, float y) => b.At(x, y, 40, () =>
    {
        b.Line(0, 0, 0, -48, "6c4c48", 4);
        b.Facet(Hex("f4ecf4"), new(-7, -60), new(0, -54), new(7, -60), new(7, -42), new(0, -36), new(-7, -42));
    }, turn: b.Between(-34, 34));

    private static void Wheel(Brush b, float x, float y) => b.At(x, y, 110, () =>
    {
        b.Oval(8, 44, 100, 16, Hex("1c1c30").A(.5f), 6);
        b.Line(Shapes.Ell(0, 0, 84, 44), wood.Dark, 20);
        b.Line(Shapes.Ell(0, -4, 84, 44), wood.Middle, 11);
        // Spokes are spaced for six but just five are drawn. The gap is at i = 5, or 300 degrees,
        // which is at the upper right because y grows downwards.
        for (int i = 0; i < 5; i++)
        {   // one spoke is missing
            float a = i * MathF.Tau / 6;
            b.Line(0, -4, MathF.Cos(a) * 80, -4 + MathF.Sin(a) * 42, wood.Light, 8);
        }
        b.Oval(0, -6, 15, 11, wood.Dark);
    }, turn: -14);

    private static void Shield(Brush b, float x, float y, Tones cloth) => b.At(x, y, 90, () =>
    {
        b.Oval(6, 20, 76, 14, Hex("1c1c30").A(.5f), 6);
        b.Shape("-62,-30! 0,-42 62,-30! 54,16 0,44! -54,16", Ink.Slant(-60, -40, 60, 40, cloth.Colours));
        // The rim repeats the outline of the fill above, so both strings must change together or
        // the edge will leave the shield.
        b.Line("-62,-30! 0,-42 62,-30! 54,16 0,44! -54,16", "d8c8d0", 7);
        b.Line(0, -38, 0, 38, Hex("fff4e0").A(.75f), 9);
        b.Line(-54, -6, 54, -6, Hex("fff4e0").A(.75f), 9);
    }, turn: b.Between(-16, 16));

    private static void Pennant(Brush b, float x, float y, float height, Tones cloth) => b.Stamp(x, 60, () =>
    {
        b.Line(x, y, x, y - height, wood.Dark, 4);
        b.Facet(Ink.Across(x, x + 46, cloth.Colours), new(x, y - height), new(x + 48, y - height + 10), new(x, y - height + 24));
    });

    private static void Tent(Brush b, float x, float y, float size, Tones cloth) => b.At(x, y, 130, () =>
    {
        b.Facet(Ink.Across(-96, 96, canvas.Colours), new(-100, 0), new(0, -128), new(100, 0));
        for (int i = 0; i < 3; i++)
        {
            // Stripes start 66 apart and are 34 wide at the foot: -84 to -50, -18 to 16 and 48 to
            // 82. All three meet at the tip, so they narrow with the cloth.
            float a = -100 + i * 66 + 16, c = a + 34;
            // Dividing by 3f keeps the fraction and gives 0, .33 and .67, three different tones;
            // with whole numbers each would be 0.
            b.Facet(cloth.At(i / 3f).A(.85f), new(0, -128), new(a, 0), new(c, 0));
        }
        // The doorway follows the stripes because it has to cover the foot of the middle one.
        b.Facet(Hex("3c2440"), new(0, -84), new(-20, 0), new(20, 0));
        b.Line(0, -126, 0, -156, wood.Dark, 5);
        b.Facet(cloth.Middle, new(0, -156), new(32, -148), new(0, -138));
    }, size);

    private static void SiegeTower(Brush b, float x, float y) => b.At(x, y, 120, () =>
    {
        b.Facet(Ink.Across(-66, 66, wood.Colours), new(-66, -18), new(-50, -330), new(50, -330), new(66, -18));
        for (float t = -40; t > -330; t -= 40)
            b.Line(-64, t, 64, t, wood.Dark.A(.8f), 4);
        foreach (float t in new[] { -110f, -210 })
        {
            b.Line(-58, t, 54, t - 92, wood.Dark, 9);
            b.Line(58, t, -54, t - 92, wood.Light, 9);
        }
        b.Box(-64, -358, 64, -326, Ink.Across(-64, 64, wood.Colours), 3);
        // Five battlements, 16 wide with gaps of 12, run from -64 to 64 and so end flush with the
        // box below. They dip 2 into it, and the same ink range keeps the shading continuous.
        for (float t = -64; t < 64; t += 28)
            b.Box(t, -376, t + 16, -356, Ink.Across(-64, 64, wood.Colours));
        foreach (float wx in new[] { -42f, 42 })
        {
            b.Oval(wx, -20, 25, 25, wood.Dark);
            b.Oval(wx, -20, 17, 17, wood.Middle);
            b.Oval(wx, -20, 5, 5, wood.Dark);
        }
    });

    private static void Fortress(Brush b, float x, float y, Tones roof) => b.At(x, y, 260, () =>
    {
        // The cast turns the string into Tones first, since Through is called on the result. Roofs
        // get the same haze colour at .3.
        var stone = ((Tones)"f0c8b8 a8809c 6c5484").Through("e0b0b0", .25f);
        // The wall ends behind its outer towers.
        b.Box(-150, -84, 140, 0, stone.Middle);
        // The last of the twelve battlements starts at 114 and ends at 127, inside the tower at
        // 140. Each dips 2 into the wall to leave no seam.
        for (float t = -150; t < 135; t += 24)
            b.Box(t, -96, t + 13, -82, stone.Middle);
        foreach (var (dx, w, h) in new[] { (-150f, 54f, 150f), (-60, 70, 230), (40, 62, 190), (140, 54, 150) })
            b.Tower(dx, 0, w, h, stone, roof.Through("e0b0b0", .3f), "ffe09a", 12);
    });
}
