/*
 * Paints the study, the glasshouse and the belfry of the inn, with GlimmerTree, Bell and Gear as
 * helpers for shapes that occur several times. Each room is built from back to front: wall or sky,
 * then what is seen through the openings, then structure, furniture and Frame, with floating
 * specks of light last. Much of the layout relies on later shapes hiding the ends of earlier ones,
 * so moving a step can uncover them. The helpers take a place and a size and work out the rest
 * from these.
 */
namespace Quellmoor.Scenes;

public static partial class Inn
{
    private static void PaintStudy(Brush b)
    {
        Wall(b, "a8b4e0 7c84c0 5c5c98", "8c6c8c 5c4470 34284c");
        Window(b, 870, 64, 150, 112, "2c3484 7c6cc8 f0b4c0");
        Curtains(b, 870, 64, 150, 112, "b894e8 6c4cac 34286c");
        // Each case reaches 96 to either side. Those at 640 and 1130 leave 736 to 1034 free, which
        // is where the window and the table go.
        foreach (var x in new[] { 420f, 640, 1130, 1500 })
        {
            b.Box(x - 96, 58, x + 96, Floor + 2, Ink.Across(x - 96, x + 96, oak.Colours), 5);
            for (var row = 0; row < 4; row++)
            {
                // A recess is 48 high and they repeat every 58. The books get its lower edge as
                // their base, 72 + 48 = 120 in the first row, and at 42 they stay below the board
                // above.
                b.Box(x - 84, 72 + row * 58, x + 84, 72 + row * 58 + 48, "2c1830", 2);
                Books(b, x - 80, x + 76, 120 + row * 58, 42);
            }
        }
        b.Line(1210, Floor + 2, 1176, 58, wood.Light, 8);
        b.Line(1244, Floor + 2, 1210, 58, wood.Middle, 8);
        // Rungs climb by 34 and shift left by 4.6 to follow the lean of the rails. The last one is
        // 204 higher and 27.6 further left than the first.
        for (var i = 0; i < 7; i++)
            b.Line(1206 - i * 4.6f, Floor - 24 - i * 34, 1240 - i * 4.6f, Floor - 24 - i * 34, wood.Middle, 6);
        Table(b, 880, 250, 78);
        b.Glow(960, 176, 110, Hex("ffe08a").A(.7f));
        b.Box(956, 196, 964, 222, gold.Middle, 2);
        b.Shape("934,196! 944,168 976,168 986,196!", Ink.Across(934, 986, Hex("8cf0c0"), Hex("2c9c7c")));
        b.Facet(Ink.Down(196, 222, "fffaf0 e0ccb0"), new(800, 206), new(848, 214), new(896, 206), new(900, 218), new(848, 226), new(796, 218));
        b.Line(848, 214, 848, 226, oak.Middle, 3);
        Books(b, 1000, 1004, 218, 20);
        b.Line(916, 218, 934, 184, "fffaf0", 4);
        // a globe with all springs on it
        b.Line(1356, Floor, 1356, 250, brass.Dark, 10);
        b.Box(1322, Floor - 10, 1390, Floor + 2, Ink.Across(1322, 1390, brass.Colours), 4);
        b.Oval(1356, 204, 46, 46, Ink.Slant(1316, 164, 1396, 244, Hex("a4ecff"), Hex("3c98d8"), Hex("243c8c")));
        // The land reaches past the ball, for example to x 1404 where the edge is at 1402, so it
        // is clipped to the same circle. The brass ring comes after the clip because its radius of
        // 52 lies outside.
        b.Clip(Shapes.Ell(1356, 204, 46), () =>
        {
            b.Shape("1316,190 1340,168 1364,176 1356,200 1334,210", "8cd87c");
            b.Shape("1366,214 1390,196 1404,220 1382,244 1368,236", "8cd87c");
        });
        b.Line(Shapes.Ell(1356, 204, 52), brass.Middle, 5);
        Lamp(b, 200);
        Frame(b, "c8a8d0 8c6c9c 5c4474 30244c");
        for (var i = 0; i < 24; i++)
            b.Oval(b.Between(60, Width - 60), b.Between(60, 300), 2.4f, 2.4f, Hex("fff0b0").A(b.Between(.3f, .8f)));
    }

    /// <summary>Glass and warm mist: here glimmer grows like fruit.</summary>
    private static void PaintGlimmerHouse(Brush b)
    {
        b.Box(0, 0, Width, Floor, Ink.Down(0, Floor, "4c7ccc 7cc8e4@.6 c8f4dc"));
        foreach (var (x, y, w) in new[] { (420f, 140f, 300f), (1050, 120, 340) })
            b.Cloud(x, y, w, "ffffff e0f4ff b0dcf4", .3f);
        // Bushes and clouds come before the bars and panes, so they appear to be outside the
        // glass.
        for (var i = 0; i < 30; i++)
            b.Bush(b.Between(0, Width), 250 + b.Between(-8, 8), b.Between(18, 40), leaves.Through("b0ecd8", .5f), 8);
        for (float x = 0; x < Width; x += 100)
        {   // panes with a gleam in every other one
            // The gleam is left out where the bay number leaves 1 when divided by 3: bays 0, 2, 3
            // and 5 have it, 1 and 4 do not.
            if ((int)(x / 100) % 3 != 1)
                b.Facet(SKColors.White.A(.22f), new(x + 54, Ceiling), new(x + 84, Ceiling), new(x + 40, 232), new(x + 10, 232));
            b.Line(x, 0, x, 236, "f4fff8", 7);
            b.Line(x + 3, 0, x + 3, 236, "8cb8b8", 2.4f);
        }
        foreach (var y in new[] { 96f, 168 })
            b.Line(0, y, Width, y, "f4fff8", 5);
        // The low wall starts at 232 and hides the feet of the bars, which run down to 236, and
        // the lower parts of the bushes.
        b.Box(0, 232, Width, Floor, Ink.Down(232, Floor, stone.Colours));
        // Stones are 60 wide with gaps of 6. The cast turns x into a column number, 10 into 0 and
        // 76 into 1, and odd columns start 4 lower.
        for (float x = 10; x < Width; x += 66)
            b.Box(x, 240 + (int)(x / 66) % 2 * 4, x + 60, 268, stone.Light.A(.4f), 4);
        foreach (var (x, height, colour) in new[] { (330f, 150f, "7ce8f8"), (470, 190, "c89cff"), (690, 170, "ffd86a"), (910, 200, "7ce8f8"),
            (1120, 160, "ff9cc8"), (1320, 190, "c89cff"), (1500, 160, "7ce8f8") })
            GlimmerTree(b, x, height, colour);
        foreach (var x in new[] { 580f, 800, 1020, 1220, 1410 })
        {
            b.Box(x - 48, Floor - 34, x + 48, Floor + 2, Ink.Across(x - 48, x + 48, wood.Colours), 4);
            // Nine tufts from 42 left to 38 right of the middle stay within the box, which reaches
            // 48 to either side. They root at Floor - 32, just below its rim.
            for (var i = 0; i < 9; i++)
                b.Grass(x - 42 + i * 10, Floor - 32, b.Between(20, 44), 4, "e0fcb0 7ccc7c 2c7c68", 9);
            for (var i = 0; i < 4; i++)
                b.Mushroom(x - 32 + i * 22, Floor - 32, 10 + i % 2 * 4, i % 2 == 0 ? "c8f4ff 6cc8f0 3c6cb8" : "f0d8ff b88cf0 6c4cb0", Hex("a4f4ff"));
        }
        for (var i = 0; i < 12; i++)
            b.Vine(90 + i * 130, Ceiling, b.Between(40, 90), leaves);
        Frame(b, "e8dcc8 b8a898 7c7088 44405c");
        b.Motes(60, 60, 340, "d8fff4", 3.4f);
    }

    /// <summary>A small tree in a pot; orbs hang on it.</summary>
    private static void GlimmerTree(Brush b, float x, float height, string colour)
    {
        var light = Hex(colour);
        b.Facet(Ink.Across(x - 34, x + 34, Hex("f0a078"), Hex("b85c4c"), Hex("6c2c44")), new(x - 34, Floor - 48), new(x + 34, Floor - 48),
            new(x + 25, Floor + 3), new(x - 25, Floor + 3));
        b.Box(x - 39, Floor - 56, x + 39, Floor - 42, Ink.Across(x - 39, x + 39, Hex("ffc09c"), Hex("c87058"), Hex("7c3848")), 4);
        b.Trunk(x, Floor - 50, Floor - height * .66f, 9, 7, 0, wood);
        var top = Floor - height * .86f;
        foreach (var (dx, dy, r) in new[] { (-26f, 12f, 26f), (26, 12, 26), (0, -6, 32) })
            b.Clump(x + dx, top + dy, r, leaves, 6);
        foreach (var (dx, dy, r) in new[] { (-34f, 24f, 11f), (4, 30, 13), (36, 20, 11), (-8, -8, 10), (22, -16, 9) })
        {
            b.Glow(x + dx, top + dy, r * 3.2f, light.A(.7f));
            b.Oval(x + dx, top + dy, r, r, Ink.Slant(x + dx - r, top + dy - r, x + dx + r, top + dy + r, SKColors.White, light,
                Mix(light, Hex("3c3c9c"), .45f)));
            // The spark sits up and to the left, on the side where the orb's own shading starts
            // with white. For a radius of 13 it is shifted by about 4.6 and has a radius of about
            // 3.
            b.Oval(x + dx - r * .35f, top + dy - r * .35f, r * .24f, r * .24f, SKColors.White);
        }
    }

    private static void PaintBelfry(Brush b)
    {
        b.Box(0, 0, Width, Floor, Ink.Down(0, Floor, "1c2464 4c4ca8@.5 e08cac@.88 ffc89c"));
        b.Stars(90, 190);
        b.Moon(560, 110, 30, "fff8dc", "ffe0a0");
        foreach (var (x, w, h) in new[] { (300f, 420f, 90f), (900, 520, 110), (1400, 480, 96) })
            b.Peak(x, Floor, w, h, "7c6cb4 5c4c9c 3c3480");
        // roofs of the village, deep below
        for (var i = 0; i < 16; i++)
        {
            var (x, h) = (40 + i * 104f, b.Between(30, 60));
            b.Facet(i % 3 == 0 ? "9c5484" : "5c5c9c", new(x - 44, Floor), new(x - 30, Floor - h), new(x + 30, Floor - h), new(x + 44, Floor));
            b.Box(x - 6, Floor - h * .5f, x + 6, Floor - h * .5f + 10, "ffd070", 2);
        }
        // Six pillars for five arches: the first and last are centred on 0 and 1600, so half of
        // each lies outside the picture.
        for (var i = 0; i <= 5; i++)
        {   // open arches between pillars
            var x = i * 320f;
            using var block = Shapes.Box(x - 44, 0, x + 44, Floor);
            b.Wall(block, "b8a8d8 7c6cac 443c74", 26, .8f);
            b.Box(x - 54, 118, x + 54, 136, Ink.Across(x - 54, x + 54, stone.Colours), 4);
            b.Box(x - 54, Floor - 22, x + 54, Floor + 2, Ink.Across(x - 54, x + 54, stone.Colours), 4);
        }
        for (var i = 0; i < 5; i++)
        {
            var x = i * 320f + 160;
            using var gap = Masonry.Arched(x, 130, 220, 400);
            // The wall above an arch is a box with the opening cut out. It is 236 wide, while the
            // pillars leave 320 - 88 = 232, so it laps over them by 2 on each side and no sky
            // shows at the seams.
            using var head = Shapes.Box(x - 118, 0, x + 118, 132).Op(gap, SKPathOp.Difference);
            b.Wall(head, "a898cc 6c5ca0 3c346c", 24, .7f);
            b.Line(gap, stone.Light.A(.5f), 5);
        }
        // The bells hang in the middle of the second, third and fourth arch, as 160 + 320 = 480
        // shows for the first of them.
        foreach (var (x, y, size) in new[] { (480f, 126f, .66f), (800, 166, 1), (1120, 126, .66f) })
            Bell(b, x, y, size);
        foreach (var x in new[] { 640f, 960 })
        {   // the ropes that ring them
            b.Line(x + 70, Ceiling, x + 66, 236, "f0d8a0", 6);
            b.Line(x + 66, 214, x + 66, 252, "e8506a", 11);
        }
        // The wheels are placed so that they seem to mesh: the first and third are about 58.3
        // apart, and their radii add up to 58. Keep these distances when resizing one.
        foreach (var (x, y, r) in new[] { (1272f, 176f, 36f), (1306, 222, 24), (1250, 122, 22) })
            Gear(b, x, y, r);
        foreach (var (x, s) in new[] { (1290f, 62f), (220, 58) })
            b.Crate(x, Floor + 4, s, wood);
        b.Rock(1286, Floor - 60, 15, "e4fffc 5cd8f0 2c68c0");
        b.Rock(1304, Floor - 58, 11, "e4fffc 5cd8f0 2c68c0");
        b.Sparkle(1284, Floor - 76, 14, SKColors.White);
        Frame(b, "b8a4d8 7c6cac 4c4080 2c2454");
        b.Motes(30, 60, 340, "fff0c0", 3);
    }

    /// <summary>
    /// The hangers start 200 above the origin, which is beyond the upper edge for the bells in use:
    /// 166 - 200 = -34 at full size, and 126 - 132 = -6 at .66.
    /// </summary>
    private static void Bell(Brush b, float x, float y, float size) => b.Local(x, y, () =>
    {
        b.Glow(0, 0, 130, Hex("ffd070").A(.4f));
        foreach (var side in new[] { -1, 1 })
            b.Line(side * 56, -200, side * 56, -86, iron.Dark, 7);
        b.Box(-70, -92, 70, -74, Ink.Across(-70, 70, oak.Colours), 5);
        // The clapper is drawn before the body, so the gold covers its upper half and the rest
        // shows below the rim.
        b.Oval(0, 62, 13, 13, brass.Dark);
        b.Shape("-22,-74! 22,-74! 38,-40 42,6 66,40! 60,54 0,62 -60,54 -66,40! -42,6 -38,-40", Ink.Across(-66, 66, gold.Colours));
        b.Line(Shapes.Smooth("-60,36 0,46 60,36", closed: false), gold.Dark, 5);
        b.Line(Shapes.Smooth("-40,-14 0,-8 40,-14", closed: false), gold.Dark, 4);
        b.Line(Shapes.Smooth("-26,-56 -30,-20 -36,14", closed: false), SKColors.White.A(.7f), 7);
        b.Drop(0, 16, 11);
    }, size);

    private static void Gear(Brush b, float x, float y, float r)
    {
        // Ten teeth at steps of 36 degrees close the circle. Each starts at .8 of the radius,
        // under the disc drawn afterwards, so no gap shows at its root.
        for (var i = 0; i < 10; i++)
            b.Local(x, y, () => b.Box(-r * .14f, -r * 1.2f, r * .14f, -r * .8f, brass.Middle, 2), turn: i * 36);
        b.Oval(x, y, r, r, Ink.Slant(x - r, y - r, x + r, y + r, brass.Colours));
        b.Oval(x, y, r * .66f, r * .66f, brass.Dark);
        b.Oval(x, y, r * .3f, r * .3f, brass.Light);
    }
}
