/*
 * Paints the six houses of the village, one method for each picture. The Houses table holds these
 * methods as delegates, together with the size of each picture. Every method sets X as a middle
 * line and Foot as the ground line, and counts the rest from these two, with y growing downwards.
 * Nothing is sorted by depth: what is painted later covers what came before, so the order of calls
 * decides what stands in front. The material colours are fields shared with the landscape.
 */
namespace Quellmoor.Scenes;

public static partial class Village
{
    /// <summary>
    /// Oval takes half sizes, so width is half the breadth of the shadow: 190 gives one 380 wide
    /// and 38 high. It must come first, or it would lie over the walls.
    /// </summary>
    private static void Shade(Brush b, float x, float y, float width) => b.Oval(x, y - 8, width, width * .1f, Hex("3c2c50").A(.28f), 7);

    /// <summary>Seven floors, none of them quite straight.</summary>
    private static void PaintInn(Brush b)
    {
        // Seven storeys of 49 make 343, so the eaves lie at 458 - 343 = 115 and the ridge 92 above
        // them at 23. A Storey of 53 would already put the ridge outside the picture.
        const float X = 226, Foot = 458, Storey = 49;
        Shade(b, X + 8, 462, 190);
        var lights = new[] { "ffe08a", "ffd070", "ffe8a8" };
        for (var floor = 0; floor < 7; floor++)
        {
            // Each floor is 9 narrower than the one below, and the sine shifts it sideways by up
            // to 7. Floor 1 is 209 wide, stands 6.2 to the right and reaches from 409 up to 360.
            float width = 218 - floor * 9, lean = MathF.Sin(floor * 1.1f) * 7, bottom = Foot - floor * Storey, top = bottom - Storey;
            float left = X + lean - width / 2, right = left + width;
            b.Box(left, top, right, bottom, Ink.Across(left, right, (floor % 3 == 1 ? blue : red).Plaster.Colours));
            b.Box(left, bottom - 12, right, bottom, Hex("6c4040").A(.25f));
            foreach (var x in new[] { left + 5, right - 5 })
                b.Line(x, top, x, bottom, red.Beams.Dark, 9);
            b.Line(left + 14, bottom, left + 40, top, red.Beams.Light, 6);
            b.Line(right - 14, bottom, right - 40, top, red.Beams.Dark, 6);
            for (var i = 0; i < 3 && floor > 0; i++)
            {
                // A quarter of the floor's width between windows lets them close up as the floors
                // narrow: 41 on the top floor, where a frame takes 28.
                var x = X + lean + (i - 1) * width * .25f;
                b.Glow(x, top + 24, 30, Hex(lights[(floor + i) % 3]).A(.5f));
                b.Box(x - 14, top + 9, x + 14, top + 38, red.Beams.Dark, 2);
                b.Box(x - 10, top + 13, x + 10, top + 34, Ink.Down(top + 13, top + 34, SKColors.White, Hex(lights[(floor + i) % 3])), 1);
                b.Line(x, top + 13, x, top + 34, red.Beams.Dark, 2.4f);
            }
            // The beam juts 9 out on both sides and comes last on its floor. The next floor's wall
            // then covers its upper 5, all but the ends.
            b.Box(left - 9, top - 5, right + 9, top + 6, Ink.Across(left, right, wood.Colours), 3);
        }
        using (var door = Masonry.Arched(X, Foot - 22, 40, 22))
        {
            b.Line(door, wood.Dark, 9);
            b.Shape(door, Ink.Across(X - 20, X + 20, wood.Colours));
            b.Oval(X + 11, Foot - 16, 3, 3.4f, gold.Light);
        }
        // the roof with its chimney
        const float Eaves = Foot - 7 * Storey;
        // The chimney comes before the roof: its foot at Eaves - 20 lies below the right slope,
        // which covers it.
        b.Box(X + 34, Eaves - 88, X + 60, Eaves - 20, Ink.Across(X + 34, X + 60, stone.Colours), 2);
        b.Facet(Ink.Across(X - 104, X + 104, red.Roof.Colours), new(X - 104, Eaves + 6), new(X - 12, Eaves - 92), new(X + 8, Eaves - 92),
            new(X + 104, Eaves + 6));
        // Four rows, at .2 to .8 of the way up; the limit of .95 keeps rounding from letting in a
        // fifth at the ridge. The factors 92, 96 and 98 follow the two slopes, so a row ends just
        // inside the roof's edges.
        for (var t = .2f; t < .95f; t += .2f)
            b.Line(X - 102 + 92 * t, Eaves + 6 - 98 * t, X + 102 - 96 * t, Eaves + 6 - 98 * t, red.Roof.Dark.A(.5f), 3);
        b.Line(X - 104, Eaves + 5, X - 12, Eaves - 91, Mix(red.Roof.Light, SKColors.White, .3f), 4);
        // the sign of the house, and a lamp beside the door
        b.Line(X + 108, Foot - 132, X + 186, Foot - 138, iron.Dark, 7);
        b.Line(X + 132, Foot - 134, X + 132, Foot - 120, iron.Dark, 3);
        b.Line(X + 176, Foot - 138, X + 176, Foot - 120, iron.Dark, 3);
        b.Box(X + 116, Foot - 122, X + 192, Foot - 66, Ink.Slant(X + 116, Foot - 122, X + 192, Foot - 66, wood.Colours), 8);
        b.Box(X + 122, Foot - 116, X + 186, Foot - 72, "fff0cc", 5);
        b.Drop(X + 154, Foot - 92, 13);
        b.Lantern(X - 126, Foot - 92, 20, "ffd070");
        b.Line(X - 104, Foot - 96, X - 128, Foot - 92, iron.Dark, 5);
        b.Barrel(X - 118, Foot + 2, 48, wood);
        b.Crate(X + 140, Foot + 2, 40, wood);
    }

    /// <summary>The Old Well, with what comes out of it.</summary>
    private static void PaintWell(Brush b)
    {
        const float X = 214, Foot = 380;
        Shade(b, X, 392, 196);
        foreach (var side in new[] { -1, 1 })
            b.Post(X + side * 104, Foot - 60, 210, 20, wood);
        b.Glow(X, Foot - 116, 130, Hex("5cf0ff").A(.6f));
        b.Box(X - 112, Foot - 250, X + 112, Foot - 232, Ink.Down(Foot - 250, Foot - 232, wood.Colours), 6);
        b.Line(X, Foot - 234, X, Foot - 164, "e8d0a0", 5);
        b.Facet(Ink.Across(X - 26, X + 26, wood.Colours), new(X - 26, Foot - 168), new(X + 26, Foot - 168), new(X + 20, Foot - 124), new(X - 20, Foot - 124));
        b.Line(X - 25, Foot - 156, X + 25, Foot - 156, iron.Middle, 5);
        b.Facet(Ink.Across(X - 160, X + 160, green.Roof.Colours), new(X - 160, Foot - 240), new(X - 26, Foot - 344), new(X + 26, Foot - 344),
            new(X + 160, Foot - 240));
        for (var row = 1; row < 4; row++)
            b.Line(X - 160 + row * 34, Foot - 240 - row * 26, X + 160 - row * 34, Foot - 240 - row * 26, green.Roof.Dark.A(.55f), 3.4f);
        b.Line(X - 158, Foot - 241, X - 27, Foot - 342, Mix(green.Roof.Light, SKColors.White, .4f), 4);
        b.Oval(X, Foot - 112, 132, 34, stone.Light);
        b.Oval(X, Foot - 110, 108, 25, Ink.Down(Foot - 136, Foot - 84, "10305c 2c9ccc a4f8ff"));
        using (var ring = new SKPath())
        {
            // The wall starts at the two ends of the rim's oval. Its upper curve sinks to Foot -
            // 79 in the middle (a quarter of -112 and three quarters of -68), and the oval reaches
            // Foot - 78, so the wall meets the front of the rim and leaves the water open. Move
            // one and the other must follow.
            ring.MoveTo(X - 132, Foot - 112);
            ring.CubicTo(X - 120, Foot - 68, X + 120, Foot - 68, X + 132, Foot - 112);
            ring.LineTo(X + 124, Foot - 22);
            ring.CubicTo(X + 90, Foot + 10, X - 90, Foot + 10, X - 124, Foot - 22);
            ring.Close();
            b.Wall(ring, stone, 25, .8f);
        }
        foreach (var (x, y, s, turn) in new[] { (-168f, 0f, 56f, -16f), (-142, 6, 40, 12), (-190, 8, 34, -34) })
            b.Crystal(X + x, Foot + y, s, s * .4f, turn, gems);
        b.Local(X + 150, Foot + 4, () => Mine.Pick(b, 0, 0), .8f);
        b.Crate(X + 110, Foot + 8, 46, wood);
        // Foot + 8 less the crate's 46 is Foot - 38, so the gold lies on its top.
        b.Rock(X + 110, Foot - 38, 15, gold);
        b.Rock(X + 94, Foot - 36, 11, gold);
        b.Sparkle(X + 106, Foot - 52, 14, SKColors.White);
    }

    private static void PaintGuild(Brush b)
    {
        const float X = 230, Foot = 406;
        Shade(b, X, 410, 214);
        foreach (var x in new[] { X - 168, X + 168 })
            b.Tower(x, Foot, 76, 258, stone, blue.Roof, "ffe08a", 17);
        b.House(X, Foot, 268, 360, blue);
        // The cast on the first string makes Tones the element type of the array, and the second
        // string then converts by itself. Without it cloth would be a plain string.
        foreach (var (x, cloth) in new[] { (X - 92, (Tones)"ff9070 d8505c 8c3058"), (X + 92, "74c0ff 3878d0 243c84") })
            b.Banner(x, Foot - 196, 46, 118, cloth);
        b.Local(X, Foot - 250, () =>
        {
            b.Line(-38, 34, 38, -34, "d8d8e8", 7);
            b.Line(38, 34, -38, -34, "d8d8e8", 7);
            // The shield covers the crossing of the two lines: they reach 38 to each side, it only
            // 30, so just their ends show.
            b.Shape("-30,-32! 0,-38 30,-32! 29,8 0,38! -29,8", Ink.Slant(-30, -34, 30, 34, Hex("6cb8f0"), Hex("2c64b8")));
            b.Line("-30,-32! 0,-38 30,-32! 29,8 0,38! -29,8", gold.Middle, 6);
            b.Drop(0, 2, 12);
        });
        foreach (var x in new[] { X - 118, X + 118 })
            b.Bush(x, Foot - 10, 22, leaves, 6);
    }

    private static void PaintTraining(Brush b)
    {
        const float X = 230, Foot = 362;
        Shade(b, X, 368, 216);
        // Steps of 27.4 over 412 give 16 stakes; the last falls at X + 205, and the 1 to spare
        // keeps rounding from losing it.
        for (var x = X - 206; x <= X + 206; x += 27.4f)
            b.Post(x, Foot - 44, b.Between(124, 142), 28, wood, pointed: true);
        b.Box(X - 216, Foot - 142, X + 216, Foot - 130, Ink.Down(Foot - 142, Foot - 130, wood.Colours), 4);
        foreach (var (x, cloth) in new[] { (X - 150, (Tones)"74c0ff 3878d0 243c84"), (X + 150, "ff8c74 d84454 84244c") })
        {
            b.Post(x, Foot - 44, 292, 12, wood);
            b.Line(x - 30, Foot - 330, x + 30, Foot - 330, wood.Dark, 8);
            b.Banner(x, Foot - 326, 56, 130, cloth);
        }
        b.Local(X - 120, Foot, () => Training.Target(b, 0, 0, .78f));
        b.Local(X + 4, Foot - 2, () => Training.Dummy(b, 0, 0), .92f);
        b.Local(X + 130, Foot, () => Training.Rack(b, 0, 0), .72f);
        b.Local(X + 56, Foot + 6, () => Training.Bale(b, 0, 0), .6f);
    }

    /// <summary>A board full of wishes, and the cart that takes helpers there.</summary>
    private static void PaintErrands(Brush b)
    {
        const float X = 196, Foot = 362;
        Shade(b, X + 24, 368, 200);
        foreach (var side in new[] { -1, 1 })
            b.Post(X + side * 128, Foot, 268, 22, wood);
        b.Box(X - 146, Foot - 244, X + 146, Foot - 66, Ink.Across(X - 146, X + 146, wood.Colours), 7);
        b.Box(X - 132, Foot - 230, X + 132, Foot - 80, Ink.Down(Foot - 230, Foot - 80, "b8845c 8c5848"), 4);
        b.Facet(Ink.Across(X - 176, X + 176, red.Roof.Colours), new(X - 176, Foot - 240), new(X - 20, Foot - 326), new(X + 20, Foot - 326),
            new(X + 176, Foot - 240));
        for (var row = 1; row < 4; row++)
            b.Line(X - 176 + row * 39, Foot - 240 - row * 21, X + 176 - row * 39, Foot - 240 - row * 21, red.Roof.Dark.A(.5f), 3.4f);
        b.Line(X - 174, Foot - 241, X - 21, Foot - 325, Mix(red.Roof.Light, SKColors.White, .35f), 4);
        foreach (var (x, y, w, h, turn, paper) in new[] { (-92f, -198f, 62f, 74f, -5f, "fff8e4"), (-18, -208, 70, 52, 3, "fff0c8"),
            (66, -194, 60, 78, 6, "fffdf2"),
            (-30, -136, 66, 62, -3, "ffe8e0"), (48, -124, 52, 48, -7, "e8f4ff"), (-98, -118, 48, 46, 6, "f0ffe0") })
            b.Local(X + x, Foot + y, () =>
            {
                b.Box(-w / 2 + 3, 4, w / 2 + 3, h + 4, Hex("3c2030").A(.35f), 2);
                b.Box(-w / 2, 0, w / 2, h, Ink.Down(0, h, Hex(paper), Mix(Hex(paper), Hex("d8b894"), .4f)), 2);
                // Lines of writing stand 11 apart, and the one in the last 20 of the sheet stops
                // short like the end of a paragraph. A note 74 high has lines at 16, 27, 38, 49
                // and 60; only 60 lies past 54, so it ends 22 before the edge instead of 8.
                for (var line = 16f; line < h - 8; line += 11)
                    b.Line(-w / 2 + 8, line, w / 2 - (line > h - 20 ? 22 : 8), line, Hex("8c6c74").A(.6f), 3);
                b.Oval(0, 5, 5, 5, "e8506a");
                b.Oval(-1.5f, 3.5f, 1.6f, 1.6f, SKColors.White);
            }, turn: turn);
        b.Local(X + 186, Foot + 2, () =>
        {   // a signpost to everywhere
            b.Post(0, 0, 210, 16, wood);
            // side mirrors the board: at 1 it runs from -30 to a tip at 52, at -1 from 30 to -52.
            // The y values are 44 apart and a board is 34 high, which leaves gaps of 10.
            foreach (var (y, side, cloth) in new[] { (-186f, 1, "5cb0e8"), (-142, -1, "ffc84a"), (-98, 1, "7ccc6c") })
                b.Facet(Ink.Down(y, y + 34, Mix(Hex(cloth), SKColors.White, .4f), Hex(cloth)), new(-side * 30, y), new(side * 34, y),
                    new(side * 52, y + 17), new(side * 34, y + 34),
                    new(-side * 30, y + 34));
        });
        b.Crate(X - 92, Foot + 8, 56, wood);
        b.Barrel(X - 150, Foot + 6, 52, wood);
    }

    private static void PaintTearoom(Brush b)
    {
        const float X = 188, Foot = 406;
        Shade(b, X + 10, 410, 198);
        // The y offsets count upwards from Foot here. The puffs come before the house, which
        // therefore stands in front of them.
        foreach (var (x, y, r) in new[] { (66f, 322f, 11f), (76, 342, 15), (92, 364, 19), (114, 386, 14) })
            b.Oval(X + x, Foot - y, r * 1.3f, r, Hex("ffffff").A(.85f), 3);
        // The with expression makes a copy, so the window colour stays with the tearoom and the
        // shared green is unchanged.
        b.House(X, Foot, 292, 356, green with { Window = "ffe08a" });
        // a copper kettle for a sign
        b.Line(X + 138, Foot - 216, X + 214, Foot - 220, iron.Dark, 7);
        b.Local(X + 180, Foot - 164, () =>
        {
            b.Line(0, -52, 0, -36, iron.Dark, 4);
            b.Line(Shapes.Smooth("-26,-18! -18,-44 18,-44 26,-18!", closed: false), iron.Dark, 6);
            b.Shape("24,2! 42,-8 50,-26! 56,-24! 50,8 28,18", Ink.Across(24, 56, Hex("ffc08c"), Hex("b8643c")));
            b.Shape("-22,-20! 22,-20! 36,4 28,26 0,32 -28,26 -36,4", Ink.Slant(-36, -20, 36, 32, Hex("ffd4a4"), Hex("e08a4c"), Hex("8c4438")));
            b.Oval(0, -21, 22, 6, "ffcf9c");
            b.Oval(0, -28, 5, 5, gold.Middle);
            b.Oval(-16, 0, 5, 10, SKColors.White.A(.7f));
        });
        // herbs that dry and herbs that grow
        foreach (var (x, c) in new[] { (-118f, "7cb46c"), (-96, "c8a0e0"), (-74, "a8cc64") })
        {
            b.Line(X + x, Foot - 196, X + x, Foot - 180, iron.Dark, 3);
            for (var i = 0; i < 9; i++)
                b.Oval(X + x + b.Between(-8, 8), Foot - 170 + i * 4, 6, 4, b.Vary(Hex(c), .2f));
        }
        b.Box(X - 168, Foot - 26, X - 60, Foot + 2, Ink.Across(X - 168, X - 60, wood.Colours), 4);
        for (var i = 0; i < 13; i++)
            b.Grass(X - 160 + i * 7.6f, Foot - 24, b.Between(20, 40), 4, "d8f498 7cc45c 2c7c4c", 8);
        // i % 3 sets both height and colour, so each of the three colours blooms at one height:
        // 42, 50 or 58 above Foot.
        for (var i = 0; i < 7; i++)
            b.Flower(X - 156 + i * 15, Foot - 42 - i % 3 * 8, 7, Hex(new[] { "8cb4ff", "ffffff", "c8a0f0" }[i % 3]), Hex("ffd04a"));
        b.Barrel(X + 130, Foot + 2, 56, wood);
    }
}
