namespace Quellmoor.Scenes;

/// <summary>The town in pieces, seen from above at a slant: its paving repeats, everything else stands on the lower edge of its picture.</summary>
public static class TownThings
{
    private const int Tile = 1024;

    private static readonly Tones wood = "d8a070 94604c 54343c", stone = "fff4e0 d0c0c8 84789c", water = "ffffff 8ce4f4 3c9cd0",
        leaves = "e0f488 9cd458 4ca054 2c7458", paving = "fff2e0 f0d8bc d4b4a4";

    private static readonly Timber.HouseColours red = Timber.HouseColours.Red, blue = Timber.HouseColours.Blue, gold = Timber.HouseColours.Gold;

    public static readonly (string Name, int Width, int Height, Action<Brush> Paint)[] All =
    [
        ("town_paving", Tile, Tile, PaintPaving),
        ("town_square", 1180, 760, PaintSquare),
        ("town_lawn", 1180, 700, PaintLawn),
        ("town_petals", 600, 380, PaintPetals),
        ("town_fountain", 580, 520, PaintFountain),
        ("town_grove", 470, 560, b => { Bed(b, 235, 470, 200, 80); b.Tree(235, 485, 460, 150, leaves, wood, 9, 15); }),
        ("town_tree", 320, 420, b => { Bed(b, 160, 355, 124, 52); b.Tree(160, 365, 340, 100, leaves, wood, 8, 12); }),
        ("town_lamp", 340, 470, b => { Bed(b, 170, 430, 58, 26); b.LampPost(170, 435, 270, "fff0b0"); }),
        ("town_stall", 420, 330, PaintStall),
        ("town_hedge", 440, 150, PaintHedge),
        ("town_house_red", 530, 680, b => b.House(265, 672, 430, 610, red)),
        ("town_house_blue", 490, 640, b => b.House(245, 632, 400, 570, blue)),
        ("town_hall", 1340, 1180, PaintHall),
    ];

    /// <summary>Flat cobbles in sand; what reaches over an edge comes in at the other one.</summary>
    private static void PaintPaving(Brush b)
    {
        const int Rows = 32, Stones = 14;
        const float High = Tile / (float)Rows, Wide = Tile / (float)Stones;
        b.Box(0, 0, Tile, Tile, Hex("dcc0a8"));
        for (int row = 0; row < Rows; row++)
        {
            for (int i = 0; i < Stones; i++)
            {
                float x = (i + row % 2 * .5f + b.Between(-.06f, .06f)) * Wide, y = (row + b.Between(-.05f, .05f)) * High;
                float wide = Wide * b.Between(.84f, .95f), high = High * b.Between(.8f, .92f);
                var worn = .1f * (MathF.Sin(x / Tile * MathF.Tau) + MathF.Sin((x + 2 * y) / Tile * MathF.Tau + 1));
                var colour = paving.At(b.Between(.25f, .7f) + worn);
                foreach (float across in new[] { x - Tile, x, x + Tile })
                {
                    foreach (float down in new[] { y - Tile, y, y + Tile })
                        b.Box(across, down, across + wide, down + high, Ink.Down(down, down + high, Mix(colour, SKColors.White, .16f), colour), 14);
                }
                if (b.Chance(.02f))
                    b.Grass(Math.Clamp(x, 20, Tile - 20), Math.Clamp(y + High, 20, Tile - 4), 9, 4, "c8dc7c 8cb46c", 7);
            }
        }
    }

    /// <summary>Rings of coloured stones round the fountain.</summary>
    private static void PaintSquare(Brush b)
    {
        const float X = 590, Y = 380, Flat = .62f;
        var rings = new[] { ("a8889c", 580f), ("fff0dc", 566), ("e8a888", 520), ("ffe8cc", 452), ("7cb0d4", 384), ("fff0dc", 350) };
        foreach (var (colour, reach) in rings)
            b.Oval(X, Y, reach, reach * Flat, Hex(colour));
        for (int ring = 0; ring < rings.Length - 1; ring++)
        {
            float outer = rings[ring].Item2, inner = rings[ring + 1].Item2;
            int stones = (int)(outer / 8);
            for (int i = 0; i < stones && ring > 0; i++)
            {
                float angle = (i + ring % 2 * .5f) * MathF.Tau / stones;
                var (x, y) = (MathF.Cos(angle), MathF.Sin(angle) * Flat);
                b.Line(X + x * inner, Y + y * inner, X + x * outer, Y + y * outer, Hex("8c6c84").A(.42f), 4);
            }
        }
    }

    /// <summary>A festival's carpet: petals on the paving, laid like one great flower.</summary>
    private static void PaintPetals(Brush b)
    {
        const float X = 300, Y = 190, Reach = 285, Flat = .62f;
        var rings = new[] { ("ffdc84", .2f), ("fff8ec", .3f), ("ffc8d4", .58f), ("fff8ec", .66f), ("f4a4b4", .88f), ("a8cc88", 1f) };
        for (int i = 0; i < 7000; i++)
        {
            float angle = b.Between(0, MathF.Tau), away = MathF.Sqrt(b.Between(0, 1));
            float place = away / (.76f + .24f * MathF.Sqrt(MathF.Abs(MathF.Cos(angle * 4))));
            if (place > 1)
                continue;
            var colour = b.Vary(Hex(Array.Find(rings, ring => place <= ring.Item2).Item1), .05f);
            b.Local(X + MathF.Cos(angle) * away * Reach, Y + MathF.Sin(angle) * away * Reach * Flat, () => b.Oval(0, 0, 7, 4, colour),
                turn: b.Between(0, 180));
        }
    }

    /// <summary>Grass with a kerb: groves stand on it.</summary>
    private static void PaintLawn(Brush b)
    {
        var parts = new[] { (400f, 380f, 330f, 210f), (760, 330, 350, 230), (620, 420, 400, 200) };
        foreach (var (x, y, rx, ry) in parts)
            b.Oval(x, y + 22, rx + 18, ry + 10, Hex("3c2c50").A(.2f), 6);
        foreach (var (x, y, rx, ry) in parts)
            b.Oval(x, y + 12, rx + 14, ry + 12, stone.Dark);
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
            var (x, y, rx, ry) = parts[i % 3];
            float angle = b.Between(0, MathF.Tau), away = b.Between(.1f, .86f);
            var (tx, ty) = (x + MathF.Cos(angle) * away * rx, y + MathF.Sin(angle) * away * ry);
            if (i % 3 == 0)
                b.Flower(tx, ty, b.Between(6, 10), Hex(new[] { "ffffff", "ffb8d0", "ffe06a", "c8a0f0" }[i / 3 % 4]), Hex("ffc83c"));
            else
                b.Grass(tx, ty, b.Between(12, 24), 5, "d0f084 5ca04c", 9);
        }
    }

    private static void PaintFountain(Brush b)
    {
        const float X = 290, Y = 370;
        b.Oval(X, Y + 54, 282, 92, Hex("3c2c50").A(.28f), 8);
        b.Oval(X, Y + 40, 270, 96, Ink.Across(20, 560, stone.Colours));
        b.Oval(X, Y, 270, 96, stone.Light);
        b.Oval(X, Y + 2, 240, 80, Ink.Down(Y - 80, Y + 80, water.Dark, water.Middle, water.Light));
        for (int i = 0; i < 16; i++)
            b.Oval(X + b.Between(-190, 190), Y + b.Between(-46, 54), b.Between(10, 34), 3, SKColors.White.A(.7f));
        foreach (bool left in new[] { true, false })
            b.Local(X, Y, () =>
            {
                for (int i = 0; i < 4; i++)
                    b.Line(Shapes.Smooth($"0,-300 {40 + i * 18},{i * 18 - 346} {92 + i * 27},{i * 18 - 230} {112 + i * 32},{i * 6 - 10}", closed: false),
                        Hex("e8ffff").A(.8f - i * .13f), 8 - i);
            }, flip: left);
        b.Facet(Ink.Across(X - 34, X + 34, stone.Colours), new(X - 36, Y + 10), new(X - 18, Y - 214), new(X + 18, Y - 214), new(X + 36, Y + 10));
        b.Oval(X, Y - 196, 116, 34, Ink.Across(X - 116, X + 116, stone.Colours));
        b.Oval(X, Y - 212, 116, 32, stone.Light);
        b.Oval(X, Y - 211, 98, 24, Ink.Down(Y - 236, Y - 188, water.Colours));
        b.Drop(X, Y - 282, 34);
    }

    private static void PaintStall(Brush b)
    {
        b.Oval(210, 312, 196, 16, Hex("3c2c50").A(.25f), 6);
        foreach (float x in new[] { 50f, 370 })
            b.Post(x, 314, 236, 16, wood);
        b.Box(46, 214, 374, 312, Ink.Across(46, 374, wood.Colours), 5);
        var fruit = new[] { "ff6a5c", "ffb83c", "a8dc5c", "c87cdc", "ffe06a" };
        for (int i = 0; i < 60; i++)
            b.Oval(72 + i % 20 * 14.4f, 212 - i / 20 * 10, 10, 10, Hex(fruit[i % 20 / 4]));
        const int Stripes = 10;
        for (int i = 0; i < Stripes; i++)
        {
            float left = 14 + i * 392f / Stripes, right = left + 392f / Stripes;
            var colour = Hex(i % 2 == 0 ? "ff7a6c" : "fffaf0");
            b.Facet(Ink.Down(30, 124, Mix(colour, SKColors.White, .2f), colour), new(210 + (left - 210) * .76f, 30),
                new(210 + (right - 210) * .76f, 30), new(right, 116), new(left, 116));
            b.Oval((left + right) / 2, 116, (right - left) / 2, 19, Hex(i % 2 == 0 ? "d85464" : "e8d0d0"));
        }
    }

    private static void PaintHedge(Brush b)
    {
        b.Oval(220, 128, 216, 18, Hex("3c2c50").A(.25f), 6);
        for (float x = 44; x < 420; x += 44)
            b.Bush(x, 96 + b.Between(-5, 5), 42, leaves, 8);
    }

    /// <summary>Where guilds meet: two towers, and a house with a high gable between its wings.</summary>
    private static void PaintHall(Brush b)
    {
        const float Foot = 1165;
        b.House(330, Foot, 470, 620, blue);
        b.House(1010, Foot, 470, 620, blue);
        foreach (float x in new[] { 96f, 1244 })
            b.Tower(x, Foot, 150, 900, stone, "74b8e8 3c78c0 2c4884", null, 26);
        b.House(670, Foot, 560, 1020, gold);
        foreach (float x in new[] { 470f, 870 })
            b.Banner(x, 700, 74, 230, "ff9070 d8505c 8c3058");
    }

    /// <summary>Flowers in a ring of stones.</summary>
    private static void Bed(Brush b, float x, float y, float rx, float ry)
    {
        b.Oval(x, y + 16, rx + 12, ry, Hex("3c2c50").A(.25f), 6);
        b.Oval(x, y + 10, rx, ry, Ink.Across(x - rx, x + rx, stone.Colours));
        b.Oval(x, y, rx, ry, stone.Light);
        b.Oval(x, y, rx - 14, ry - 9, Ink.Down(y - ry, y + ry, leaves.Light, leaves.Middle, leaves.At(.7f)));
        for (int i = 0; i < rx / 6; i++)
        {
            float angle = b.Between(0, MathF.Tau), away = b.Between(.35f, .85f);
            b.Flower(x + MathF.Cos(angle) * away * (rx - 14), y + MathF.Sin(angle) * away * (ry - 9), b.Between(5, 9),
                Hex(new[] { "ffffff", "ffb8d0", "ffe06a", "c8a0f0" }[i % 4]), Hex("ffc83c"));
        }
    }
}
