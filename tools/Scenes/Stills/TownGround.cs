/*
 * Paints the pieces of ground that lie in the town, one method for each entry of All. Most round
 * shapes are worked out as circles from above and then pressed together downwards, by Flat or by a
 * factor of their own. PaintPaving has to fit itself at all four edges, so whatever touches an
 * edge is painted at the opposite one as well, in the same colours. The other pictures are built
 * as stacks of layers, in which each smaller shape leaves only the rim of the one below in sight.
 */
namespace Quellmoor.Scenes;

/// <summary>What lies flat in the town, seen from above at a slant: one walks over it, but not through the pond.</summary>
public static class TownGround
{
    private const int Tile = 1024;

    /// <summary>How flat a circle on the ground looks.</summary>
    private const float Flat = .62f;

    private static readonly Tones stone = "fff0d8 d8c4bc 8c7c98", slab = "f8dfbc e4c09c c09880", cobble = "f0d0a8 e2bc98 d4a88c",
        water = "d8fff4 54d8dc 2090b8", leaves = "e0f488 9cd458 4ca054 2c7458";

    private static readonly string[] petals = ["ffffff", "ffb8d0", "ffe06a", "c8a0f0"];

    /// <summary>
    /// The painters use fixed coordinates that belong to these sizes: the centre 620, 395 in
    /// PaintSquare is half of 1240 by 790. Changing a size here does not move the drawing.
    /// </summary>
    public static readonly (string Name, int Width, int Height, Action<Brush> Paint)[] All =
    [
        ("town_paving", Tile, Tile, PaintPaving),
        ("town_square", 1240, 790, PaintSquare),
        ("town_pond", 1360, 930, PaintPond),
        ("town_lawn", 1180, 700, PaintLawn),
        ("town_petals", 600, 380, PaintPetals),
        ("town_chalk", 620, 330, PaintChalk),
        ("town_rug", 330, 190, PaintRug),
    ];

    /// <summary>Small stones laid in fans, between broad bands that cross in the corners. What reaches over an edge comes in at the other one.</summary>
    private static void PaintPaving(Brush b)
    {
        const int Across = 4, Down = 8, Rings = 5;
        const float Wide = Tile / (float)Across / 2, High = Tile / (float)Down;
        const string joint = "cca48a";
        b.Box(0, 0, Tile, Tile, Hex(joint));
        // Fans come from whole discs: each row covers the lower half of the row above. Rows and
        // columns start at -1 and run one past the end for the discs that reach over an edge; row
        // -1 is centred on y = 0 and row 7 on y = 1024.
        for (int row = -1; row <= Down; row++)
        {
            for (int i = -1; i <= Across; i++)
            {
                // Odd rows are shifted by half a disc. row & 1 is 1 for row -1 as well, just as
                // for row 7, which it has to match; for that Down must stay even.
                float x = (i * 2 + (row & 1)) * Wide, y = (row + 1) * High;
                // Rows and columns are wrapped, so a disc and its twin at the opposite edge get
                // the same number: row -1 with i = -1 and row 7 with i = 3 both give 7 * 31 + 3 *
                // 7 = 238.
                int seed = (row + Down) % Down * 31 + (i + Across) % Across * 7;
                // Wipes out the stones of earlier discs beneath this one, so none show through its
                // joints.
                b.Oval(x, y, Wide, High, Hex(joint));
                for (int ring = 0; ring < Rings; ring++)
                {
                    float outer = 1 - ring / (float)Rings, inner = outer - 1f / Rings;
                    // Fewer stones towards the middle, from 31 in the outermost ring down to no
                    // fewer than five, which keeps them of similar width.
                    int stones = Math.Max(5, (int)(30 * outer) + 1);
                    for (int k = 0; k < stones; k++)
                    {
                        float from = MathF.Tau * (k + .05f) / stones, to = MathF.Tau * (k + .95f) / stones;
                        // A number from 0 to 1 worked out from seed, ring and k. b.Between would
                        // give the twins at opposite edges different colours, and the seam would
                        // show.
                        float chance = MathF.Abs(MathF.Sin(seed * 12.9f + ring * 78.2f + k * 37.7f) * 437.5f) % 1;
                        // The outermost ring takes its colour from .5 to .88 of the range, the
                        // inner ones from .12 to .5, which sets the fans off from each other.
                        var colour = cobble.At((ring == 0 ? .5f : .12f) + chance * .38f);
                        using var shape = new SKPath();
                        // The middle points lie a little further out than the corners, so that
                        // each stone is slightly bent along its ring.
                        shape.AddPoly([At(from, outer - .02f), At((from + to) / 2, outer - .012f), At(to, outer - .02f), At(to, inner + .02f),
                            At((from + to) / 2, inner + .026f), At(from, inner + .02f)]);
                        b.Shape(shape, colour);
                        b.Line(At(from, outer - .04f).X, At(from, outer - .04f).Y + 1, At(to, outer - .04f).X, At(to, outer - .04f).Y + 1,
                            Mix(colour, SKColors.White, .35f).A(.55f), 2);

                        SKPoint At(float angle, float away) => new(x + MathF.Cos(angle) * away * Wide, y + MathF.Sin(angle) * away * High);
                    }
                }
            }
        }
        // Kept 130 and 90 from the edges, more than the largest radii of 120 and 44, so that no
        // blotch is cut at a seam.
        for (int i = 0; i < 26; i++)
            b.Oval(b.Between(130, Tile - 130), b.Between(90, Tile - 90), b.Between(50, 120), b.Between(20, 44),
                (i % 2 == 0 ? Hex("fff0d0") : Hex("8c5c68")).A(.1f), 18);
        for (int i = 0; i < 46; i++)
            b.Grass(b.Between(70, Tile - 70), b.Between(60, Tile - 60), b.Between(8, 17), 5, "d0e484 84ac5c", 9);
        // the bands, half of each at either edge
        const float Band = 46, Low = Band * Flat;
        // Each band is centred on an edge, so half of it falls outside; tiles side by side make it
        // whole.
        foreach (float edge in new[] { 0f, Tile })
        {
            b.Box(edge - Band - 5, 0, edge + Band + 5, Tile, Hex("9c7468"));
            b.Box(0, edge - Low - 4, Tile, edge + Low + 4, Hex("9c7468"));
        }
        const int Slabs = 16;
        for (int i = 0; i < Slabs; i++)
        {
            float from = i * Tile / (float)Slabs, to = from + Tile / (float)Slabs;
            // Drawn once for both edges, because the two halves of a slab meet across the seam and
            // must have one colour.
            var (one, other) = (slab.At(b.Between(0, .45f)), slab.At(b.Between(0, .45f)));
            foreach (float edge in new[] { 0f, Tile })
            {
                Slab(edge - Band, from + 2, edge + Band, to - 2, one);
                Slab(from + 2, edge - Low, to - 2, edge + Low, other);
            }
        }
        // Covers the place where the slabs of both bands cross. Each corner shows a quarter of the
        // diamond, and four tiles together show all of it.
        foreach (float x in new[] { 0f, Tile })
        {
            foreach (float y in new[] { 0f, Tile })
            {
                b.Box(x - Band - 5, y - Low - 4, x + Band + 5, y + Low + 4, Hex("9c7468"));
                b.Facet(slab.Light, new(x - Band, y), new(x, y - Low), new(x + Band, y), new(x, y + Low));
                b.Facet(Hex("5cb4bc"), new(x - Band * .6f, y), new(x, y - Low * .6f), new(x + Band * .6f, y), new(x, y + Low * .6f));
                b.Facet(Hex("a4ece4"), new(x - Band * .6f, y), new(x, y - Low * .6f), new(x, y));
            }
        }

        for (int i = 0; i < 60; i++)
        {   // what grows best where the bands meet the small stones
            float along = b.Between(80, Tile - 80);
            // i % 4 deals the plants out to the inner sides of the four bands: left, right, top,
            // bottom.
            var (x, y) = (i % 4) switch { 0 => (Band + 6, along), 1 => (Tile - Band - 6, along), 2 => (along, Low + 8), _ => (along, Tile - Low - 4) };
            b.Grass(x, y, b.Between(10, 20), 5, "d0e484 78a458", 8);
            if (i % 5 == 0)
                b.Flower(x + 8, y - 4, 6, Hex(petals[i / 5 % 4]), Hex("ffc83c"));
        }

        void Slab(float left, float top, float right, float bottom, SKColor colour) =>
            b.Box(left, top, right, bottom, Ink.Slant(left, top, right, bottom, Mix(colour, SKColors.White, .22f), colour, Mix(colour, slab.Dark, .3f)), 5);
    }

    /// <summary>Rings of coloured stones round the fountain, and a channel in which its water runs.</summary>
    private static void PaintSquare(Brush b)
    {
        const float X = 620, Y = 395;
        // From the largest disc to the smallest, so each leaves only a rim: of the disc of 600,
        // what the one of 560 leaves free. The even numbers of stones let the two colours
        // alternate all the way round.
        Ring(b, X, Y, 606, "9c7468", "9c7468", 1);
        Ring(b, X, Y, 600, "f8dfbc", "ecc8a4", 84);
        Ring(b, X, Y, 560, "d88c74", "c47468", 72);
        Ring(b, X, Y, 506, "fcecd0", "f0d4b4", 64);
        Ring(b, X, Y, 470, "8c7c98", "8c7c98", 1);
        b.Glow(X, Y, 590, Hex("5cf0e4").A(.16f), Flat);
        b.Oval(X, Y, 462, 462 * Flat, Hex("1c7ca4"));
        b.Oval(X, Y + 4, 458, 458 * Flat, Ink.Down(Y - 290, Y + 290, water.Dark, water.Middle, Mix(water.Middle, water.Light, .5f)));
        // Glints between 426 and 452 stay within the channel, whose water shows from 420 to about
        // 458.
        for (int i = 0; i < 120; i++)
        {
            float angle = b.Between(0, MathF.Tau), away = b.Between(426, 452);
            b.Oval(X + MathF.Cos(angle) * away, Y + 4 + MathF.Sin(angle) * away * Flat, b.Between(6, 18), 2, SKColors.White.A(b.Between(.3f, .8f)));
        }
        Ring(b, X, Y, 420, "fff4dc", "f0d8c0", 60);
        Ring(b, X, Y, 384, "e8a888", "d89080", 56);
        Ring(b, X, Y, 340, "fcecd0", "f4dcc0", 40);
        for (int i = 0; i < 8; i++)
        {   // broad stones lead over the channel
            // The half step puts the eight stones at 22.5 degrees, 67.5 and so on.
            float angle = (i + .5f) * MathF.Tau / 8, sin = MathF.Sin(angle), cos = MathF.Cos(angle);
            // away goes outwards from the centre, side across that direction. The turn is made on
            // the unpressed circle and only then is y multiplied by Flat, so the stones are
            // foreshortened like the rings. From 410 to 474 they span the channel.
            SKPoint At(float away, float side) => new(X + cos * away - sin * side, Y + (sin * away + cos * side) * Flat);
            b.Facet(Hex("7c5c78").A(.6f), At(408, -48), At(478, -48), At(478, 52), At(408, 52));
            b.Facet(Ink.Slant(At(410, -44).X, At(410, -44).Y, At(474, 44).X, At(474, 44).Y, Hex("fff8e8"), Hex("e8ccb4")),
                At(410, -44), At(474, -44), At(474, 44), At(410, 44));
        }
    }

    /// <summary>A disc of stones whose colours take turns.</summary>
    private static void Ring(Brush b, float x, float y, float reach, string one, string other, int stones)
    {
        b.Oval(x, y, reach, reach * Flat, Hex("9c7468"));
        for (int i = 0; i < stones; i++)
        {
            float from = (i + .04f) * MathF.Tau / stones, to = (i + .96f) * MathF.Tau / stones;
            using var wedge = new SKPath();
            wedge.MoveTo(x, y);
            // At least four pieces to each arc. With a single stone it is 120, so that a plain
            // disc still looks round; with 84 stones, 120 / 84 is 1 and the 4 holds.
            for (int k = 0; k <= Math.Max(4, 120 / stones); k++)
            {
                float angle = from + (to - from) * k / Math.Max(4, 120 / stones);
                wedge.LineTo(x + MathF.Cos(angle) * (reach - 3), y + MathF.Sin(angle) * (reach - 3) * Flat);
            }
            wedge.Close();
            b.Shape(wedge, b.Vary(Hex(i % 2 == 0 ? one : other), .05f));
        }
    }

    /// <summary>The springs' water gathers in a pond with lilies. Deep down it shines.</summary>
    private static void PaintPond(Brush b)
    {
        const float Left = 46, Top = 40, Right = 1314, Bottom = 870;
        b.Box(Left - 22, Top - 8, Right + 30, Bottom + 34, Hex("4c2c5c").A(.3f), 150);
        b.Box(Left - 20, Top - 20, Right + 20, Bottom + 30, Ink.Down(Top, Bottom + 30, stone.Middle, stone.Dark), 150);
        // Same outline as the layer before but 22 shorter at the bottom, where the darker stone
        // stays visible as the front of the kerb.
        b.Box(Left - 20, Top - 20, Right + 20, Bottom + 8, Ink.Down(Top, Bottom, stone.Light, Mix(stone.Light, stone.Middle, .4f)), 150);
        for (float x = 190; x < 1190; x += 66)
        {
            b.Line(x, Top - 18, x, Top + 14, stone.Dark.A(.5f), 3);
            b.Line(x + 20, Bottom - 24, x + 20, Bottom + 26, stone.Dark.A(.5f), 3);
        }
        for (float y = 180; y < 740; y += 60)
        {
            b.Line(Left - 18, y, Left + 14, y, stone.Dark.A(.5f), 3);
            b.Line(Right - 14, y, Right + 18, y, stone.Dark.A(.5f), 3);
        }
        using var basin = Shapes.Box(Left + 16, Top + 16, Right - 16, Bottom - 26, 126);
        b.Shape(basin, Ink.Down(Top, Bottom, "14688c 1c90b0@.3 38c4cc@.7 74e8dc"));
        // Everything up to the lilies is cut off at the basin's outline, so walls, ripples and
        // leaves may reach past it without covering the kerb.
        b.Clip(basin, () =>
        {
            b.Box(Left, Top, Right, Top + 60, Ink.Down(Top + 16, Top + 60, Hex("5c4470"), Hex("8c7498")));
            for (float x = Left; x < Right; x += 58)
                b.Line(x, Top + 16, x, Top + 58, Hex("4c3460").A(.5f), 3);
            b.Box(Left, Top + 58, Right, Top + 120, Ink.Down(Top + 58, Top + 120, Hex("0c4870").A(.7f), Hex("0c4870").A(0)));
            b.Glow(680, 470, 520, Hex("8cfff0").A(.75f), .56f);
            b.Glow(680, 470, 240, Hex("e0fff8").A(.8f), .56f);
            // Radii 110, 186, 262 and 338, with opacity falling from .42 to .15 and thickness from
            // 5 to 2. The formulas do not carry much further: at i = 5 the thickness would be 0
            // and the opacity below 0.
            for (int i = 0; i < 4; i++)
                b.Line(Shapes.Ell(680, 470, 110 + i * 76, (110 + i * 76) * .5f), SKColors.White.A(.42f - i * .09f), 5 - i);
            for (int i = 0; i < 150; i++)
                b.Oval(b.Between(Left, Right), b.Between(Top + 80, Bottom), b.Between(10, 44), b.Between(1.5f, 3), SKColors.White.A(b.Between(.15f, .6f)));
            // Painted before the lilies, so that the fish swim beneath the leaves.
            foreach (var (x, y, turn, colour) in new[] { (420f, 560f, 20f, "ff8c5c"), (500, 610, -14, "fff4e8"), (900, 360, 160, "ff9c4c"), (980, 640, 200, "ffd054") })
                Fish(b, x, y, turn, Hex(colour));
            foreach (var (x, y, s) in new[]
            {
                (190f, 250f, 1.1f), (270, 300, .8f), (180, 350, .7f), (250, 700, 1.2f), (350, 750, .9f), (170, 620, .7f), (1120, 240, 1),
                (1200, 300, 1.2f), (1090, 320, .7f), (1160, 690, 1.2f), (1060, 750, .9f), (1220, 600, .8f), (560, 190, .8f), (640, 170, .6f),
                (760, 760, .9f), (840, 780, .7f),
            })
                Lily(b, x, y, s);
        });
    }

    private static void Fish(Brush b, float x, float y, float turn, SKColor colour) => b.Local(x, y, () =>
    {
        b.Shape("-40,-16! -26,0 -40,16! -10,12 20,14 40,0 20,-14 -10,-12", colour.A(.75f));
        b.Oval(6, 0, 10, 7, SKColors.White.A(.5f));
    }, turn: turn);

    private static void Lily(Brush b, float x, float y, float size)
    {
        b.Local(x, y, () =>
        {
            b.Oval(4, 8, 50, 30, Hex("0c4870").A(.4f));
            b.Oval(0, 0, 50, 30, Ink.Slant(-50, -30, 50, 30, Hex("a4e078"), Hex("3c9c60")));
            // A wedge in the colour of water makes the notch in the leaf.
            b.Facet(Hex("2ca4b8"), new(4, 0), new(56, 4), new(46, 26));
            for (int i = 0; i < 7; i++)
                b.Line(0, 0, MathF.Cos(i * .9f + 1.1f) * 42, MathF.Sin(i * .9f + 1.1f) * 25, Hex("d4f4a0").A(.5f), 2);
        }, size);
        // Only leaves of .8 and more bear a blossom; .8 itself counts.
        if (size < .8f)
            return;
        b.Local(x - 6 * size, y - 8 * size, () =>
        {
            // The outer petals come first and the upright one last, on top of them.
            foreach (var (turn, colour) in new[] { (-62f, "f494bc"), (62, "e878a8"), (-34, "ffb4d0"), (34, "f8a0c4"), (0, "ffe0ec") })
                b.Local(0, 0, () => b.Shape(Shapes.Lens(0, 4, 0, -14, 0, -32, 16), Hex(colour)), turn: turn);
            b.Oval(0, -2, 7, 5, Hex("ffd45c"));
        }, size);
    }

    /// <summary>A festival's carpet: petals on the paving, laid like one great flower.</summary>
    private static void PaintPetals(Brush b)
    {
        const float X = 300, Y = 190, Reach = 285;
        // Upper limits in rising order: the first one that place does not exceed gives the colour,
        // so .5 passes over .2 and .3 and takes the colour at .58. The last must stay 1, so that
        // Find has a match for whatever the test below lets through.
        var rings = new[] { ("ffdc84", .2f), ("fff8ec", .3f), ("ffc8d4", .58f), ("fff8ec", .66f), ("f4a4b4", .88f), ("a8cc88", 1f) };
        for (int i = 0; i < 7000; i++)
        {
            // The square root spreads the petals evenly over the disc; without it they would crowd
            // in the middle.
            float angle = b.Between(0, MathF.Tau), away = MathF.Sqrt(b.Between(0, 1));
            // Measures the distance against an outline with eight lobes, where the divisor runs
            // from 1 at a tip to .76 in a notch. At away = .8 a tip gives .8 and is kept, a notch
            // gives 1.05 and is skipped. Since place also picks the colour, the rings follow the
            // outline.
            float place = away / (.76f + .24f * MathF.Sqrt(MathF.Abs(MathF.Cos(angle * 4))));
            if (place > 1)
                continue;
            var colour = b.Vary(Hex(Array.Find(rings, ring => place <= ring.Item2).Item1), .05f);
            b.Local(X + MathF.Cos(angle) * away * Reach, Y + MathF.Sin(angle) * away * Reach * Flat, () => b.Oval(0, 0, 7, 4, colour),
                turn: b.Between(0, 180));
        }
    }

    /// <summary>Children have drawn here: a hopscotch, a sun, a cat and the drop of the springs.</summary>
    private static void PaintChalk(Brush b)
    {
        b.Canvas.Save();
        // Presses all the drawing together, so the shapes below can be written as seen from
        // straight above; a y of 314 ends up at about 220.
        b.Canvas.Scale(1, .7f);
        for (int i = 0; i < 7; i++)
        {
            var colour = new[] { "ffffff", "ffe06a", "ff9cb8", "8ce0f4" }[i % 4];
            // The third and sixth steps have two fields side by side, 34 to either side of the
            // middle, which leaves 8 between them.
            foreach (float side in i is 2 or 5 ? new[] { -34f, 34 } : [0f])
                Chalk(Shapes.Box(60 + i * 62, 250 + side - 30, 116 + i * 62, 250 + side + 30, 6), colour, 6);
        }
        Chalk(Shapes.Ell(110, 90, 38), "ffe06a", 7);
        // Nine rays 40 degrees apart close the full 360.
        for (int i = 0; i < 9; i++)
            Chalk(Ray(110, 90, i * 40, 50, 74), "ffe06a", 6);
        Chalk(Shapes.Smooth("250,140! 246,60 250,20! 274,44 306,44 330,20! 334,60 330,140 290,156"), "ffffff", 7);
        Chalk(Shapes.Ell(274, 84, 5), "ffffff", 6);
        Chalk(Shapes.Ell(308, 84, 5), "ffffff", 6);
        Chalk(Shapes.Smooth("278,112 291,122 304,112", closed: false), "ff9cb8", 6);
        // Mirrors the whiskers about x = 291, the middle between the eyes at 274 and 308.
        foreach (int side in new[] { -1, 1 })
        {
            Chalk(Shapes.Smooth($"{291 + side * 26},104 {291 + side * 66},96", closed: false), "ffffff", 4);
            Chalk(Shapes.Smooth($"{291 + side * 26},114 {291 + side * 64},120", closed: false), "ffffff", 4);
        }
        Chalk(Shapes.Smooth("470,10! 520,80 510,140 470,156 430,140 420,80"), "8ce0f4", 8);
        Chalk(Shapes.Smooth("446,100 452,126 470,134", closed: false), "ffffff", 6);
        for (int i = 0; i < 5; i++)
            Chalk(Shapes.Ell(560 + MathF.Cos(i * 1.257f) * 20, 230 + MathF.Sin(i * 1.257f) * 20, 14), "ff9cb8", 5);
        b.Canvas.Restore();

        static SKPath Ray(float x, float y, float degrees, float from, float to)
        {
            var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
            return Shapes.Smooth($"{x + cos * from},{y + sin * from} {x + cos * to},{y + sin * to}", closed: false);
        }

        void Chalk(SKPath line, string colour, float thickness)
        {
            // A wide, fainter stroke under a narrow, stronger one gives the line its soft edge.
            b.Line(line, Hex(colour).A(.5f), thickness + 3, 2);
            b.Line(line, Hex(colour).A(.7f), thickness * .6f);
        }
    }

    /// <summary>A cloth on the ground with goods to choose from.</summary>
    private static void PaintRug(Brush b)
    {
        b.Facet(Hex("4c2c5c").A(.3f), new(18, 22), new(318, 22), new(318, 182), new(18, 182));
        b.Facet(Ink.Slant(10, 10, 310, 170, Hex("f07c7c"), Hex("b84468")), new(10, 14), new(310, 14), new(310, 172), new(10, 172));
        b.Line(Shapes.Box(24, 26, 296, 160), "ffe4a8", 5);
        b.Line(Shapes.Box(38, 38, 282, 148), "ffb86c", 3);
        // The threads overlap the cloth by 1 at top and bottom, so they are seen to hang from it.
        for (float x = 12; x < 310; x += 9)
        {
            b.Line(x, 8, x, 15, "fff0d0", 3);
            b.Line(x, 171, x, 180, "fff0d0", 3);
        }
    }

    /// <summary>Grass with a kerb: groves stand on it.</summary>
    private static void PaintLawn(Brush b)
    {
        var parts = new[] { (400f, 380f, 330f, 210f), (760, 330, 350, 230), (620, 420, 400, 200) };
        // Each layer is painted for all three ellipses before the next begins, so they merge into
        // one lawn. Finishing them one by one would lay the kerb of one across the grass of
        // another.
        foreach (var (x, y, rx, ry) in parts)
            b.Oval(x, y + 22, rx + 18, ry + 10, Hex("3c2c50").A(.2f), 6);
        foreach (var (x, y, rx, ry) in parts)
            b.Oval(x, y + 12, rx + 14, ry + 12, stone.Dark);
        // Lies 12 above the dark layer, which stays visible below it as the thickness of the kerb.
        foreach (var (x, y, rx, ry) in parts)
            b.Oval(x, y, rx + 14, ry + 12, stone.Light);
        foreach (var (x, y, rx, ry) in parts)
            b.Oval(x, y, rx, ry, Hex("74b858"));
        foreach (var (x, y, rx, ry) in parts)
            b.Oval(x, y + 8, rx - 6, ry - 10, Hex("94d064"));
        foreach (var (x, y, rx, ry) in parts)
            b.Oval(x - rx * .2f, y - ry * .25f, rx * .6f, ry * .45f, Hex("b4e07c").A(.6f), 24);
        for (int i = 0; i < 90; i++)
        {
            // i % 3 chooses the ellipse and, further down, the plant: flowers are placed from the
            // first ellipse, grass from the other two.
            var (x, y, rx, ry) = parts[i % 3];
            // At most .86 of the way out, so that plants root clear of the kerb.
            float angle = b.Between(0, MathF.Tau), away = b.Between(.1f, .86f);
            var (tx, ty) = (x + MathF.Cos(angle) * away * rx, y + MathF.Sin(angle) * away * ry);
            if (i % 3 == 0)
                b.Flower(tx, ty, b.Between(6, 10), Hex(petals[i / 3 % 4]), Hex("ffc83c"));
            else
                b.Grass(tx, ty, b.Between(12, 24), 5, "d0f084 5ca04c", 9);
        }
    }
}
