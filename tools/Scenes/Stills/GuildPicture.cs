/*
 * Paints one tall picture from top to bottom in overlapping parts. Paint first draws the guild
 * hall through Backdrops, then covers its upper end with the roof and its lower end with the
 * table, and strews the motes over everything last. The parts share the rows Wall and Table and
 * the column Middle, and within each part what lies behind is painted first. The brush must belong
 * to a canvas of this Width and Height, since all places are given in its units.
 */
namespace Quellmoor.Scenes;

/// <summary>The whole hall of the guilds, 2160 x 1920: the hearth in the middle, the roof above it, and a table laid for everybody.</summary>
public static class GuildPicture
{
    public const int Width = 2160, Height = 1920;

    /// <summary>
    /// Wall and Table depend on each other: the hall's view begins at Wall - 30 = 530 and is 1080
    /// high, so the backdrop ends at 1610, just where the table begins. If one moves alone, a gap
    /// can open above the table.
    /// </summary>
    private const float Middle = Width / 2f, Wall = 560, Table = 1610;

    private static readonly Tones wood = "e8a868 a0603c 4c2438", dark = "a0603c 6c3c38 34182c", gold = "fff4b0 ffc44a b06830", pewter = "f0ecfc a8a4c4 5c5880",
        blue = "6cb8f0 2c64b8 202c6c", red = "f07868 b83048 641c44", green = "a4dc7c 4c9c68 2c5c5c";

    public static void Paint(Brush b)
    {
        // half a scene further on there is a hearth in the middle
        Backdrops.Draw(b.Canvas, new GuildHall(), Scene.Width / 4, 1, Wall - 30);
        PaintRoof(b);
        PaintTable(b);
        b.Motes(70, 300, 1700, "ffd890", 3.4f);
    }

    private static void PaintRoof(Brush b)
    {
        b.Box(0, 0, Width, Wall, Ink.Down(0, Wall, "1c0c28 3c1c38@.5 6c3840"));
        // Twelve rows of 48 reach down to 576, past the wall's 560, and the beam covers the end.
        // Odd rows start at -90, half a board to the left, so the joints are staggered; the 4
        // units between boards let the ground colour through.
        for (var row = 0; row < 12; row++)
            for (var x = row % 2 * -90f; x < Width; x += 180)
                b.Box(x + 2, row * 48 + 2, x + 178, row * 48 + 46, dark.At(b.Between(.6f, .95f)).A(.7f), 3);
        RoseWindow(b, Middle, 270, 150);
        // The upper ends lie above the picture, at -190 and -60, so the rafters leave it before
        // they meet. The second, thinner line is moved up and to the left on both sides, as if lit
        // from there.
        foreach (var (lift, thick, tones) in new[] { (0f, 46f, dark), (130, 58, wood) })
            foreach (var side in new[] { -1, 1 })
            {   // rafters that meet high up, a collar between them
                b.Line(Middle + side * (1180 - lift), Wall - 34, Middle + side * 60, lift - 190, tones.Dark, thick);
                b.Line(Middle + side * (1180 - lift) - 4, Wall - 42, Middle + side * 60 - 4, lift - 198, tones.Middle, thick * .56f);
            }
        // The beam has to follow the rafters and boards, because it hides the feet of the rafters
        // at row 526.
        b.Box(0, Wall - 62, Width, Wall + 8, Ink.Down(Wall - 62, Wall + 8, wood.Light, wood.Middle, wood.Dark));
        b.Box(0, Wall - 14, Width, Wall - 4, Ink.Down(Wall - 14, Wall - 4, gold.Light, gold.Dark));
        b.Box(0, Wall + 8, Width, Wall + 50, Ink.Down(Wall + 8, Wall + 50, Hex("1c0c28").A(.5f), Hex("1c0c28").A(0)));
        // The cloths hang lower the farther they are from the middle, like the slope of the roof:
        // 720 gives 150 + 360 * .32, about 265, and 400 gives about 368.
        foreach (var (x, cloth) in new[] { (720f, blue), (860, red), (1300, green), (1440, blue), (400, red), (1760, red) })
            b.Banner(x, 150 + MathF.Abs(x - Middle) * .32f, 92, 250, cloth);
    }

    private static void RoseWindow(Brush b, float x, float y, float r)
    {
        b.Glow(x, y, r * 3.2f, Hex("ffe0a0").A(.6f));
        // Each smaller disc covers the one before, which leaves a gold ring 14 wide and a wooden
        // one 6 wide around the glass.
        b.Oval(x, y, r + 20, r + 20, Ink.Slant(x - r, y - r, x + r, y + r, gold.Colours));
        b.Oval(x, y, r + 6, r + 6, wood.Dark);
        var panes = new[] { "8cc8f8", "ffe08c", "f89c8c", "a8e0b0", "c8a8f8", "8ce0e8" };
        b.Clip(Shapes.Ell(x, y, r), () =>
        {
            // Twelve panes, 30 degrees apart. Each is a little wider than that, about 30.5
            // degrees, so no gap opens between them, and reaches to 1.1 r, so the clip gives the
            // round edge.
            for (var i = 0; i < 12; i++)
                b.Local(x, y, () =>
                {
                    b.Facet(Ink.Down(-r, 0, Mix(Hex(panes[i % 6]), SKColors.White, .45f), Hex(panes[i % 6])), new(0, 0), new(-r * .3f, -r * 1.1f),
                        new(r * .3f, -r * 1.1f));
                    // Three colours further on, so a spot never has the colour of its pane.
                    b.Oval(0, -r * .74f, r * .14f, r * .14f, Mix(Hex(panes[(i + 3) % 6]), SKColors.White, .3f));
                    b.Line(-r * .27f, -r, 0, 0, wood.Dark, 6);
                }, turn: i * 30);
        });
        b.Line(Shapes.Ell(x, y, r * .52f), wood.Dark, 6);
        b.Oval(x, y, r * .28f, r * .28f, Ink.Down(y - r * .3f, y + r * .3f, "fffbe8 a8e4ff"));
        b.Line(Shapes.Ell(x, y, r * .28f), gold.Middle, 7);
        b.Drop(x, y + 4, r * .15f);
    }

    private static void PaintTable(Brush b)
    {
        b.Box(0, Table - 34, Width, Table, Ink.Down(Table - 34, Table, Hex("1c0c28").A(0), Hex("1c0c28").A(.45f)));
        b.Box(0, Table + 60, Width, Height, Ink.Down(Table + 60, Height, wood.Dark, Hex("1c0c28")));
        b.Box(0, Table, Width, Table + 74, Ink.Down(Table, Table + 74, wood.Light, wood.Middle, dark.Middle));
        for (var x = 0f; x < Width; x += 270)
            b.Line(x, Table + 4, x - 16, Table + 60, wood.Dark.A(.5f), 4);
        b.Facet(Ink.Down(Table, Table + 74, red.Light, red.Middle), new(0, Table + 14), new(Width, Table + 14), new(Width, Table + 52), new(0, Table + 52));
        foreach (var y in new[] { Table + 16, Table + 50 })
            b.Line(0, y, Width, y, gold.Middle, 4);
        // Comes last of the boards and hides the lower edge of the table top at Table + 74.
        b.Box(0, Table + 66, Width, Table + 84, Ink.Down(Table + 66, Table + 84, wood.Light, wood.Dark));
        foreach (var x in new[] { 320f, 860, 1300, 1840 })
        {   // candles
            b.Box(x - 34, Table + 14, x + 34, Table + 24, Ink.Across(x - 34, x + 34, gold.Colours), 5);
            // A flame sits on the upper end of its candle: the tall one ends at Table + 16 - 90,
            // which is row 1536.
            foreach (var (dx, height) in new[] { (-24f, 62f), (0, 90), (24, 62) })
            {
                b.Box(x + dx - 7, Table + 16 - height, x + dx + 7, Table + 16, "fff6e4", 3);
                b.Fire(x + dx, Table + 16 - height, 11);
            }
        }
        foreach (var x in new[] { 600f, 1080, 1560 })
        {   // a roast on its plate, or a cake
            b.Oval(x, Table + 30, 118, 17, Ink.Down(Table + 14, Table + 46, pewter.Colours));
            // Comparing floats is exact here, as 1080 and 2160 / 2 are whole numbers. Only the
            // middle plate gets the cake; the cream covers the seam of its two tiers and the upper
            // rim.
            if (x == Middle)
            {
                b.Box(x - 76, Table - 42, x + 76, Table + 26, Ink.Across(x - 76, x + 76, Hex("fff4e0"), Hex("ffd8c0"), Hex("d89c94")), 10);
                b.Box(x - 54, Table - 94, x + 54, Table - 38, Ink.Across(x - 54, x + 54, Hex("fff4e0"), Hex("ffd8c0"), Hex("d89c94")), 10);
                for (var i = -3; i <= 3; i++)
                    b.Oval(x + i * 22, Table - 38, 13, 11, "ff8ca4");
                for (var i = -2; i <= 2; i++)
                    b.Oval(x + i * 22, Table - 92, 13, 10, "ff8ca4");
                b.Drop(x, Table - 116, 15);
                continue;
            }
            b.Oval(x, Table - 6, 78, 38, Ink.Down(Table - 44, Table + 32, "ffc878 c8743c 8c4434"));
            b.Oval(x - 26, Table - 24, 26, 9, SKColors.White.A(.4f), 3);
            foreach (var side in new[] { -1, 1 })
            {
                b.Line(x + side * 60, Table, x + side * 104, Table - 30, "ffe8c8", 12);
                b.Oval(x + side * 108, Table - 34, 11, 9, "fff4e0");
                b.Grass(x + side * 92, Table + 28, 26, 5, "c8f08c 6cb85c 2c7c4c", 18);
            }
        }
        foreach (var (x, isFull) in new[] { (150f, true), (440, true), (740, false), (970, true), (1200, true), (1420, false), (1700, true), (1990, true) })
            Mug(b, x, Table + 40, isFull);
        foreach (var x in new[] { 230f, 500, 1660, 1920 })
        {
            b.Oval(x, Table + 20, 40, 17, Ink.Down(Table + 2, Table + 38, "ffd48c c07838"));
            for (var i = -1; i <= 1; i++)
                b.Line(x + i * 15 - 4, Table + 10, x + i * 15 + 4, Table + 22, Hex("fff0c0").A(.8f), 4);
        }
    }

    private static void Mug(Brush b, float x, float y, bool isFull)
    {
        // The handle is painted before the mug, which then covers both of its ends.
        b.Line(Shapes.Smooth($"{x + 22},{y - 54} {x + 46},{y - 50} {x + 44},{y - 20} {x + 22},{y - 16}", closed: false), pewter.Middle, 9);
        b.Box(x - 25, y - 66, x + 25, y, Ink.Across(x - 25, x + 25, wood.Colours), 6);
        foreach (var row in new[] { y - 58, y - 14 })
            b.Box(x - 27, row, x + 27, row + 8, Ink.Across(x - 27, x + 27, pewter.Colours), 3);
        if (!isFull)
            return;
        // The foam rises above the rim at y - 66 and hides it.
        foreach (var (dx, dy, r) in new[] { (-15f, -68f, 13f), (4, -74, 16), (18, -67, 11) })
            b.Oval(x + dx, y + dy, r, r * .8f, "fffaf0");
    }
}
