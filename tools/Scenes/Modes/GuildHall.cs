/*
 * Paints the hall in layers: the overrides of Scene's paint methods each receive a Brush, and the
 * private helpers draw one furnishing at a given point when an override calls them. Within a
 * method the order of calls is the order of covering, so whatever must stay in front comes last.
 * The layout hangs on two axes, x 540 and 1620. Hearths, gable windows, arches, chandeliers,
 * firelight on the floor and rugs repeat these numbers as literals, so moving one means moving
 * them all. The only fields are fixed palettes; the book sizes and colours in Shelf are drawn from
 * the Brush.
 */
namespace Quellmoor.Scenes;

/// <summary>The hall of a guild: oak, firelight, trophies and the guild's colours.</summary>
public sealed class GuildHall() : Scene("guildhall", "#ffe8cc")
{
    /// <summary>
    /// Each text becomes a Tones of three colours, written from light to dark. The painting code
    /// takes Light, Middle or Dark singly, or hands Colours over as the stops of a gradient.
    /// </summary>
    private static readonly Tones wood = "e8a868 a0603c 4c2438", wall = "c88460 8c4c48 4c2440", blue = "6cb8f0 2c64b8 202c6c",
        red = "f07868 b83048 641c44";
    private static readonly Tones gold = "fff4b0 ffc44a b06830", stone = "c0a8b0 7c6480 3c2c50";

    protected override void PaintSky(Brush b)
    {
        b.Backdrop("3c1c38 6c3440@.45 a05c48");
        b.LongWall(0, Floor + 10, wall, 40);
        // The windows stand 390 to either side of the hearth axes: 540 - 390 = 150 and 540 + 390 =
        // 930, then 1230 and 2010 around 1620.
        foreach (float x in new[] { 150f, 930, 1230, 2010 })
            TallWindow(b, x, 330);
        b.Aside(() => Loft(b));
    }

    protected override void PaintFar(Brush b)
    {
        // panelling below, a gallery rail above it
        int panels = 24;
        // The width is divided by the count, so the panels meet edge to edge and the last ends at
        // Width whatever the count is. The cast keeps the fraction of the division.
        for (int i = 0; i < panels; i++)
        {
            float w = Width / (float)panels, x = i * w;
            b.Stamp(x, w, () =>
            {
                b.Box(x, 610, x + w, 790, Ink.Down(610, 790, wood.Middle, wood.Dark));
                b.Box(x + 12, 634, x + w - 12, 780, Ink.Down(634, 780, Mix(wood.Middle, wood.Light, .25f),
                    Mix(wood.Middle, wood.Dark, .5f)), 4);
                b.Line(x + 14, 636, x + w - 14, 636, wood.Dark, 3);
            });
        }
        // The rail comes after the panels and reaches down to 616, which hides their upper edge at
        // 610.
        b.Box(0, 598, Width, 616, Ink.Down(598, 616, gold.Colours));
    }

    protected override void PaintMiddle(Brush b)
    {
        Hearth(b, 540, 764);
        Hearth(b, 1620, 764);
        // Each hearth gets a banner 222 to either side, blue on the left and red on the right. The
        // cloth also tells the side: blue moves the shelf 90 further left, anything else 90 right,
        // so the shelves at 228 and 852 both end up 312 from the hearth at 540. A banner in a
        // third colour would count as right.
        foreach (var (x, cloth) in new[] { (318f, blue), (762, red), (1398, blue), (1842, red) })
        {
            b.Banner(x, 270, 104, 290, cloth);
            Shelf(b, x + (cloth == blue ? -90 : 90), 764);
        }
    }

    protected override void PaintNear(Brush b)
    {
        for (int i = 0; i < 2; i++)
        {   // posts and the arched beams between them carry the roof
            float x = i * 1080;
            b.Stamp(x + 540, 700, () =>
            {
                // One arch spans the 1080 between two posts: it starts at height 330, peaks at 46
                // in the middle and comes down to 330 again.
                using var beam = Shapes.Smooth("0,330 70,200 250,92 540,46 830,92 1010,200 1080,330", closed: false);
                b.Line(beam.Moved(x, 0), wood.Dark, 50);
                // The dark stroke reaches 25 to each side of the curve. This one reaches 15 and
                // sits 7 higher, which leaves a rim of about 3 above and 17 below as the shaded
                // underside.
                b.Line(beam.Moved(x, -7), wood.Middle, 30);
            });
        }
        b.Box(0, 0, Width, 60, Ink.Down(0, 60, wood.Dark, wood.Middle));
        // The posts need their own loop after the arches and the ceiling beam, because they have
        // to cover the arch ends that meet at x 0 and 1080. Their tops, at 790 - 750 = 40, overlap
        // the ceiling beam, which ends at 60.
        for (int i = 0; i < 2; i++)
        {
            float x = i * 1080;
            b.Post(x, 790, 750, 84, wood);
            b.Stamp(x, 90, () =>
            {
                b.Box(x - 58, 736, x + 58, 792, Ink.Across(x - 58, x + 58, stone.Colours), 4);
                b.Box(x - 52, 350, x + 52, 372, Ink.Across(x - 52, x + 52, gold.Colours), 3);
            });
            b.Torch(x, 490, 26);
            Chandelier(b, x + 540, 70);
        }
        b.Aside(() => Rafters(b));
    }

    protected override void PaintGround(Brush b)
    {
        b.Planks("e8a870 b06c48 7c4040 34182c", 26);
        // The carpet runs 10 past both sides of the picture, so its short edges are not seen.
        using var carpet = new SKPath();
        carpet.AddPoly([new(-10, 838), new(Width + 10, 838), new(Width + 10, 996), new(-10, 996)]);
        b.Shape(carpet, Ink.Down(838, 996, "d8485c b03054 802450"));
        // Each trim line lies 12 inside a carpet edge (838 and 996). The nearer one is thicker,
        // for depth.
        foreach (float y in new[] { 850f, 984 })
            b.Line(0, y, Width, y, gold.Middle, y < 900 ? 5 : 8);
        // Eighteen lozenges 120 apart fill 2160, with half a step before the first and after the
        // last. Their height, 917, is the middle of the carpet.
        for (int i = 0; i < 18; i++)
            b.Local(i * 120 + 60, 917, () => b.Shape("0,-26 46,0 0,26 -46,0", Hex("ff7c7c").A(.25f)));
        b.Streaks(60, 845, 990, "ff9c8c b03054 641c44", .16f);
        foreach (float x in new[] { 540f, 1620 })
            b.Stamp(x, 500, () => b.Glow(x, 830, 430, Hex("ffa04a").A(.4f), .3f));
        // The rugs go down before the dusk, so that the shade falls on them too.
        b.Aside(() =>
        {
            foreach (float x in new[] { 540f, 1620 })
                Rug(b, x, 1240);
            b.Dusk("1c0c20");
        });
    }

    protected override void PaintAir(Brush b) => b.Motes(44, 200, 1000, "ffc46a", 2.8f);

    /// <summary>The wall over the beams: round windows in the gable, and shields of those who founded the guild.</summary>
    private static void Loft(Brush b)
    {
        // The loft is built at negative heights, from -Above down to the hall's ceiling at 0.
        b.LongWall(-Above, 20, wall.Through("3c1c38", .42f), 40);
        foreach (float x in new[] { 540f, 1620 })
            b.Stamp(x, 300, () =>
            {
                b.Glow(x, -210, 250, Hex("ffe0a0").A(.5f));
                b.Oval(x, -210, 104, 104, wood.Dark);
                b.Oval(x, -210, 92, 92, Ink.Down(-302, -118, "fff8dc ffd890 f0a060"));
                // Eight spokes, 45 degrees apart, run to radius 94, just past the glass at 92 and
                // inside the frame at 104. The coloured discs are turned by .39, about half a
                // step, so they sit between spokes, and odd and even ones alternate in colour.
                for (int i = 0; i < 8; i++)
                {
                    float a = i * MathF.Tau / 8;
                    b.Line(x, -210, x + MathF.Cos(a) * 94, -210 + MathF.Sin(a) * 94, wood.Dark, 8);
                    b.Oval(x + MathF.Cos(a + .39f) * 64, -210 + MathF.Sin(a + .39f) * 64, 17, 17, Hex(i % 2 == 0 ? "8cc8f8" : "f89c8c").A(.7f));
                }
                b.Oval(x, -210, 26, 26, wood.Dark);
                b.Drop(x, -206, 15);
            });
        // Shields hang 195 to either side of the window axes. The crossed bars are drawn first, so
        // the shield hides where they cross.
        foreach (var (x, cloth) in new[] { (345f, red), (735, blue), (1425, red), (1815, blue) })
            b.At(x, -116, 90, () =>
            {
                b.Line(-62, 58, 62, -58, "b8a8b8", 8);
                b.Line(62, 58, -62, -58, "b8a8b8", 8);
                b.Shape("-46,-52! 0,-60 46,-52! 44,14 0,60! -44,14", Ink.Slant(-46, -54, 46, 54, cloth.Through("3c1c38", .25f).Colours));
                b.Line("-46,-52! 0,-60 46,-52! 44,14 0,60! -44,14", gold.Middle, 6);
            });
        // This shade must stay last: it lies over wall, windows and shields alike, nearly opaque
        // at the top and gone at -60.
        b.Box(0, -Above, Width, -60, Ink.Down(-Above, -60, Hex("241028").A(.85f), Hex("241028").A(0)));
    }

    /// <summary>What carries the roof over the hall.</summary>
    private static void Rafters(Brush b)
    {
        for (int i = 0; i < 2; i++)
        {
            float x = i * 1080;
            b.Stamp(x, 600, () =>
            {
                foreach (int side in new[] { -1, 1 })
                {
                    b.Line(x + side * 30, -40, x + side * 520, -Above - 40, wood.Dark, 58);
                    // The shift of -4 is not mirrored by side. On the right the light stroke
                    // starts at 22 against the dark one's 30, while on the left both start at -30,
                    // so only the right brace gains a broad dark edge on its outer side.
                    b.Line(x + side * 26 - 4, -46, x + side * 516 - 4, -Above - 46, Mix(wood.Middle, wood.Dark, .35f), 34);
                    b.Line(x + side * 40, -210, x + side * 250, -210, wood.Dark, 30);
                }
                b.Box(x - 42, -Above, x + 42, 30, Ink.Across(x - 42, x + 42, wood.Through("34182c", .25f).Colours));
                b.Box(x - 54, -60, x + 54, -40, Ink.Across(x - 54, x + 54, gold.Colours), 3);
            });
            b.Stamp(x + 540, 30, () =>
            {
                // Links are 18 tall and follow every 15, so they overlap by 3 and read as one
                // chain. It comes down on the chandelier's axis.
                for (float y = -Above; y < 64; y += 15)
                    b.Line(Shapes.Ell(x + 540, y, 4.5f, 9), "54344c", 3.4f);
            });
        }
        b.Box(0, -8, Width, 6, Ink.Down(-8, 6, wood.Light, wood.Middle));
    }

    private static void Rug(Brush b, float x, float y) => b.Stamp(x, 420, () =>
    {
        b.Oval(x, y + 8, 372, 92, Hex("1c0c20").A(.5f), 10);
        // The sizes must fall from first to last, since each oval covers the middle of the one
        // before. What remains of the gold ones are rings: from 1 to .95 leaves about 18 at the
        // sides and 4 at top and bottom.
        foreach (var (size, colour) in new[] { (1f, "c89048"), (.95f, "24346c"), (.8f, "c89048"), (.77f, "344c94"), (.4f, "c89048"),
            (.37f, "802450") })
            b.Oval(x, y, 366 * size, 88 * size, colour);
        for (int i = 0; i < 16; i++)
        {
            float a = i * MathF.Tau / 16;
            b.Oval(x + MathF.Cos(a) * 214, y + MathF.Sin(a) * 51, 17, 7, Hex("8cb8f0").A(.55f));
        }
        b.Local(x, y, () => b.Line(Water.DropShape(), "ffd890", 2.4f), 2.1f);
    });

    /// <summary>Leaded panes in the colours of the guild.</summary>
    private static void TallWindow(Brush b, float x, float y) => b.Stamp(x, 260, () =>
    {
        using var opening = Masonry.Arched(x, y, 140, 230);
        b.Glow(x, y + 80, 240, Hex("ffe0a0").A(.45f));
        // Half of this stroke falls inside the outline and is covered by the next fill, so a frame
        // of 13 remains around the window.
        b.Line(opening, wall.Light, 26);
        b.Shape(opening, "e8f0ff");
        b.Clip(opening, () =>
        {
            var panes = new[] { "8cc8f8", "ffe08c", "f89c8c", "a8e0b0", "ffffff", "8cc8f8" };
            for (int row = -4; row < 9; row++)
                for (int column = -2; column <= 2; column++)
                {
                    // Odd rows shift by half a column so the lozenges interlock. For negative rows
                    // the remainder is -1, which shifts left instead of right; the stagger is the
                    // same. The grid overruns the opening on purpose of coverage, and the clip
                    // cuts it.
                    float px = x + (column + row % 2 * .5f) * 36, py = y + row * 28;
                    // The 20 keeps the index from going negative: the smallest case, row -4 and
                    // column -2, gives 10. A wider range of rows needs a larger number here.
                    b.Facet(Ink.Down(py - 28, py + 28, Hex(panes[(row * 2 + column + 20) % 6]),
                        Mix(Hex(panes[(row * 2 + column + 20) % 6]), Hex("5c7cc8"), .35f)),
                        new(px, py - 27), new(px + 17, py), new(px, py + 27), new(px - 17, py));
                }
        });
        b.Line(opening, wood.Dark, 7);
    });

    private static void Hearth(Brush b, float x, float y) => b.Stamp(x, 500, () =>
    {
        using var block = new SKPath();
        // The chimney ends at height 0, not at a height relative to y, so it meets the top of the
        // hall wherever the hearth stands.
        block.AddPoly([new(x - 150, y), new(x - 140, y - 250), new(x - 90, y - 290), new(x - 78, 0), new(x + 78, 0), new(x + 90, y - 290),
            new(x + 140, y - 250), new(x + 150, y)]);
        b.Wall(block, stone, 30, .7f);
        b.Box(x - 170, y - 262, x + 170, y - 236, Ink.Across(x - 170, x + 170, wood.Colours), 4);
        using var mouth = Masonry.Arched(x, y - 120, 180, 120);
        b.Shape(mouth, "2c1428");
        b.Line(x - 60, y - 10, x + 60, y - 22, wood.Dark, 22);
        b.Line(x - 60, y - 24, x + 60, y - 8, wood.Middle, 20);
        b.Fire(x, y - 20, 52);
        b.Glow(x, y - 60, 340, Hex("ff9a3a").A(.45f));
        // the guild's shield over the mantel
        b.Local(x, y - 370, () =>
        {
            b.Line(-70, 64, 70, -64, Hex("d8d8e8"), 10);
            b.Line(70, 64, -70, -64, Hex("d8d8e8"), 10);
            b.Shape("-52,-56! 0,-66 52,-56! 50,14 0,66! -50,14", Ink.Slant(-52, -60, 52, 60, blue.Colours));
            b.Line("-52,-56! 0,-66 52,-56! 50,14 0,66! -50,14", gold.Middle, 8);
            b.Drop(0, 2, 20);
        });
    });

    private static void Shelf(Brush b, float x, float y) => b.Stamp(x, 130, () =>
    {
        b.Box(x - 86, y - 150, x + 86, y, Ink.Across(x - 86, x + 86, wood.Colours), 4);
        // Each number is the height of a compartment's top edge above the foot of the shelf. A
        // compartment is 56 high and the tallest book 52, so books stay under the board above.
        foreach (float row in new[] { 140f, 74 })
        {
            b.Box(x - 76, y - row, x + 76, y - row + 56, "34182c", 2);
            // There is no step in the loop head because each book has its own width; px moves on
            // by w at the end of the body.
            for (float px = x - 72; px < x + 66;)
            {
                float w = b.Between(9, 17), h = b.Between(34, 52);
                // The cast cuts off the fraction, so 0 to 4.99 gives an index from 0 to 4 for the
                // five colours.
                var colour = Hex(new[] { "d8586c", "5c9cd8", "e8b85c", "7cb47c", "b07cc8" }[(int)b.Between(0, 4.99f)]);
                b.Box(px, y - row + 56 - h, px + w - 1.5f, y - row + 56, Ink.Across(px, px + w, colour, Mix(colour, Hex("34182c"), .4f)),
                    1);
                b.Line(px + 2, y - row + 66 - h, px + w - 4, y - row + 66 - h, gold.Light, 2);
                px += w;
            }
        }
    });

    private static void Chandelier(Brush b, float x, float y) => b.Stamp(x, 300, () =>
    {
        b.Line(x, 0, x, y + 60, "2c1830", 6);
        b.Line(x, y + 20, x - 110, y + 90, "2c1830", 4);
        b.Line(x, y + 20, x + 110, y + 90, "2c1830", 4);
        b.Line(Shapes.Ell(x, y + 92, 120, 20), "6c3c30", 15);
        b.Line(Shapes.Ell(x, y + 89, 120, 20), gold.Middle, 6);
        foreach (float dx in new[] { -112f, -62, 0, 62, 112 })
        {
            // Puts the candle on the front curve of the ring; 14400 is the ring's half width 120
            // squared. At dx 0 the foot is 17 below the ring's centre, at 112 about 6. An offset
            // beyond 120 would put a negative number under the root and yield NaN.
            float cy = y + 92 + 17 * MathF.Sqrt(1 - dx * dx / 14400);
            b.Box(x + dx - 5, cy - 30, x + dx + 5, cy, "fff4e0", 2);
            b.Fire(x + dx, cy - 30, 9);
        }
    });
}
