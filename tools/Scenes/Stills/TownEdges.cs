/*
 * Paints the pictures that border the town, one method for each, listed in All with the name and
 * size it is painted for. The methods work in fixed coordinates, so an entry expects a Brush of
 * its own size. Each paints from back to front, and merlons, quay stones, path and flower beds use
 * steps that fit the length along which the picture repeats. The helpers from Lawn to Bench draw
 * one thing each at a given place and are shared or called by these methods.
 */
namespace Quellmoor.Scenes;

/// <summary>What lies round the town: a street of houses in the north, the quay in the south, a park in the west, tulips in the east.</summary>
public static class TownEdges
{
    private const int Long = 2000, Side = 700, Tile = 1024;

    private static readonly Tones stone = "fff4e0 d0c0c8 84789c", wood = "d8a070 94604c 54343c", leaves = "e0f488 9cd458 4ca054 2c7458",
        water = "b8f0f8 5cbce4 2c7cc0", far = "d8e4f8 b0c0e4 8c9cd0";

    /// <summary>The first two repeat sideways, the others downwards.</summary>
    public static readonly (string Name, int Width, int Height, Action<Brush> Paint)[] All =
    [
        ("town_street", Long, 1000, PaintStreet),
        ("town_quay", Long, 720, PaintQuay),
        ("town_park", Side, Tile, PaintPark),
        ("town_tulips", Side, Tile, PaintTulips),
    ];

    private static void PaintStreet(Brush b)
    {
        const float Foot = 960;
        b.Box(0, 0, Long, 1000, Ink.Down(0, 620, "5cb0f0 a4d8f8@.5 e8f4f4@.9 fff0dc"));
        b.Cloud(420, 250, 460, "ffffff fff4ec c0d0f0", .28f);
        b.Cloud(1420, 190, 560, "ffffff fff4ec c0d0f0", .28f);
        b.Birds(960, 130, 7, 22, "5c7cb0");
        b.Balloon(1000, 240, 90, "ffe48c f0a83c b0603c", "ff7a6c");
        b.Hills(560, 60, 4, .2f, Ink.Down(500, 700, "b4d4e4 a8d8b0"));
        // Painted between two rows of hills: the second row and the wall, which begins at 690,
        // cover the feet at 700.
        foreach (var (x, width, height) in new[] { (240f, 80f, 330f), (330, 110, 450), (430, 76, 300), (1650, 90, 360), (1750, 70, 290) })
            b.Tower(x, 700, width, height, far, "9cc0ec 7c9cd8 6c80c0", null, 16);
        b.Hills(640, 30, 6, .5f, Ink.Down(610, 760, "94cc94 6cb07c"));
        // the wall of the town, seen between its houses
        b.Box(0, 690, Long, Foot, Ink.Down(690, Foot, stone.Light, stone.Middle, stone.Dark));
        for (float y = 724; y < Foot; y += 36)
        {
            // Every other course starts half a stone further in: 724 % 72 is 4, so that course
            // starts at 0; 760 % 72 is 40, so the next starts at 40.
            for (float x = y % 72 < 36 ? 0 : 40; x < Long; x += 80)
                b.Box(x + 2, y + 2, x + 76, y + 33, stone.At(b.Between(.1f, .5f)).A(.55f), 5);
        }
        // 25 steps of 80 fill the 2000 exactly, so the rhythm goes on where the picture repeats.
        for (float x = 0; x < Long; x += 80)
            b.Box(x + 4, 656, x + 48, 700, Ink.Down(656, 700, stone.Light, stone.Middle), 5);
        var houses = new[] { Timber.HouseColours.Red, Timber.HouseColours.Gold, Timber.HouseColours.Blue };
        // The last number picks from houses and must be 0 to 2. The tree at 1105 fills the gap
        // between the houses at 850 and 1360.
        foreach (var (x, width, height, colours) in new[]
        {
            (180f, 330f, 520f, 0), (520, 300, 460, 2), (850, 350, 560, 1), (1360, 320, 500, 2), (1690, 340, 540, 0),
        })
            b.House(x, Foot, width, height, houses[colours]);
        b.Tree(1105, Foot + 4, 330, 104, leaves, wood, 9, 12);
        b.Tree(1915, Foot + 4, 300, 92, leaves, wood, 9, 12);
        b.Bunting(690, 590, 1190, 640, 70, "ff7a6c ffd054 5cb8f0 8cd880 ffffff");
        b.Bunting(1190, 640, 1500, 640, 60, "ff7a6c ffd054 5cb8f0 8cd880 ffffff");
        foreach (float x in new[] { 20f, 350, 690, 1030, 1190, 1530, 1860 })
            b.Bush(x, Foot - 6, 34, leaves, 8);
        foreach (float x in new[] { 675f, 1190 })
            b.LampPost(x, Foot + 6, 250, "fff0b0");
        b.Box(0, Foot, Long, 1000, Ink.Down(Foot, 1000, Hex("6c4c6c").A(.42f), Hex("6c4c6c").A(0)));
    }

    private static void PaintQuay(Brush b)
    {
        // Edge is where the top of the quay turns into its wall, Water is where the wall meets the
        // water.
        const float Edge = 60, Water = 170;
        b.Box(0, 0, Long, Water, stone.At(.8f));
        b.Box(0, Water - 20, Long, 720, Ink.Down(Water, 720, water.Dark, water.Middle, water.Middle));
        b.Glints(110, Water + 50, 720, SKColors.White.A(.6f));
        // Includes Long itself for the lower row of the wall, whose blocks are shifted by half: at
        // 0 only the right half of a block shows, at 2000 only the left half, and they make one
        // block where the picture repeats.
        for (float x = 0; x <= Long; x += 100)
        {
            b.Box(x + 1, Edge, x + 99, Water - 50, Ink.Down(Edge, Water - 50, stone.Middle, stone.At(.8f)), 5);
            b.Box(x - 49, Water - 50, x + 49, Water, Ink.Down(Water - 50, Water, stone.At(.8f), stone.Dark), 5);
            b.Box(x + 1, 10, x + 99, Edge + 6, Ink.Down(10, Edge + 6, SKColors.White, stone.Light, stone.At(.35f)), 8);
        }
        b.Box(0, Water, Long, Water + 40, Ink.Down(Water, Water + 40, Hex("1c4c84").A(.7f), Hex("1c4c84").A(0)));
        b.Glints(60, Water + 8, Water + 40, SKColors.White.A(.8f));
        foreach (float x in new[] { 130f, 480, 1130, 1480, 1830 })
            b.Post(x, Edge, 70, 30, wood);
        Boat(b, 330, 330, "ff9070 d8505c 8c3058", "fffaf0");
        Boat(b, 1310, 390, "74b8e8 3c78c0 2c4884", "ffe48c");
        Jetty(b, 800);
        foreach (var (x, y) in new[] { (560f, 500f), (470, 530), (1700, 330), (1770, 356), (1650, 372) })
            Duck(b, x, y);
    }

    private static void PaintPark(Brush b)
    {
        Lawn(b, Side - 40, 1);
        // The dark, wider band is laid down whole before the light one; otherwise each dark oval
        // would cover the light one before it. An edge of 10 stays visible on either side.
        foreach (var (reach, sand) in new[] { (62f, "d8c090"), (52, "f4e0b4") })
        {
            // Path makes one full wave over Tile, from 350 out to 420 at y = 256 and back to 280
            // at 768, so it leaves at the bottom at the same x where it comes in at the top.
            for (float y = 0; y <= Tile; y += 4)
                b.Oval(Path(y), y, reach, 20, Hex(sand));
        }
        for (int i = 0; i < 90; i++)
        {
            float y = b.Between(30, Tile - 20), x = b.Between(20, Side - 70);
            // Keeps plants 22 clear of the path, whose half width is 62. A place that fails is
            // skipped, so fewer than 90 may grow.
            if (MathF.Abs(x - Path(y)) < 84)
                continue;
            if (i % 3 == 0)
                b.Flower(x, y, b.Between(7, 11), Hex(new[] { "ffffff", "ffb8d0", "ffe06a", "c8a0f0" }[i / 3 % 4]), Hex("ffc83c"));
            else
                b.Grass(x, y, b.Between(14, 26), 5, "d0f084 5ca04c", 9);
        }
        Bench(b, 550, 330);
        b.LampPost(180, 900, 240, "fff0b0");

        // It winds through the grass.
        static float Path(float y) => 350 + 70 * MathF.Sin(y / Tile * MathF.Tau);
    }

    private static void PaintTulips(Brush b)
    {
        Lawn(b, 40, -1);
        var rows = new[] { "ff7a8c", "ffd054", "ffffff", "c88cf0", "ff9c5c", "ffb8d0", "ff6a5c", "ffe88a" };
        const float High = Tile / 8f;
        // Each row is 128 high and its bed takes 82 of that: 24 to 106 in the first, 920 to 1002
        // in the last. So no bed crosses the seam, and the gap of 46 holds there too.
        for (int row = 0; row < 8; row++)
        {
            float top = row * High + 24;
            // Goes 40 past the right side, so that the round corners there are cut off.
            b.Box(100, top, Side + 40, top + High - 46, Ink.Down(top, top + High - 46, "a87858 7c5048"), 26);
            // The second line is shifted by 17, half the spacing of 34, and comes later because it
            // stands nearer.
            for (int line = 0; line < 2; line++)
            {
                for (float x = 128 + line * 17; x < Side; x += 34)
                    Tulip(b, x + b.Between(-3, 3), top + 22 + line * 34 + b.Between(-2, 2), Hex(rows[row]));
            }
        }
    }

    /// <summary>Grass with a kerb where the paving begins.</summary>
    private static void Lawn(Brush b, float edge, int side)
    {
        // The sign of side tells where the grass lies: left of edge when positive, otherwise from
        // edge to the right side.
        var (left, right) = side > 0 ? (0f, edge) : (edge, Side);
        // The grass painted next covers the inner half of these 44, so a kerb of 22 remains on the
        // side of the paving.
        b.Box(edge - 22, 0, edge + 22, Tile, Ink.Across(edge - 22, edge + 22, stone.Light, stone.Light, stone.Dark));
        b.Box(left, 0, right, Tile, Hex("8ccc60"));
        for (int i = 0; i < 26; i++)
        {
            float y = b.Between(60, Tile - 60), x = b.Between(left + 90, right - 90);
            b.Oval(x, y, b.Between(50, 90), b.Between(18, 40), Hex(i % 2 == 0 ? "b0e07c" : "74b858").A(.45f), 14);
        }
        for (float y = 10; y < Tile - 10; y += 26)
            b.Grass(edge - side * 8, y, 18, 5, "d0f084 5ca04c", 12);
    }

    private static void Tulip(Brush b, float x, float y, SKColor petals) => b.Local(x, y, () =>
    {
        b.Line(0, 0, 0, 13, Hex("4c9450"), 3);
        b.Facet(Hex("5cac54"), new(0, 14), new(-8, 2), new(-1, 8));
        b.Facet(Hex("74c060"), new(0, 14), new(8, 2), new(1, 8));
        b.Oval(0, -4, 7, 9, Ink.Down(-13, 5, Mix(petals, SKColors.White, .35f), petals, Mix(petals, Hex("8c305c"), .3f)));
        b.Facet(Mix(petals, SKColors.White, .5f), new(-3, 2), new(0, -14), new(3, 2));
    }, 1.5f);

    private static void Jetty(Brush b, float x)
    {
        b.Box(x - 96, 150, x + 110, 520, Hex("1c4c84").A(.35f), 10);
        foreach (float y in new[] { 250f, 380, 505 })
        {
            b.Post(x - 92, y + 30, 80, 22, wood);
            b.Post(x + 92, y + 30, 80, 22, wood);
        }
        // Planks 25 deep every 28 leave gaps of 3. The first begins at 30, on top of the quay,
        // whose edge is at 60, so the quay has to be painted before the jetty.
        for (float y = 30; y < 500; y += 28)
            b.Box(x - 96, y, x + 96, y + 25, Ink.Across(x - 96, x + 96, wood.Light, Mix(wood.Light, wood.Middle, b.Between(.2f, .6f)), wood.Middle), 4);
        b.Barrel(x - 50, 440, 78, wood);
        b.Crate(x + 44, 470, 64, wood);
    }

    private static void Boat(Brush b, float x, float y, Tones paint, string sail) => b.At(x, y, 300, () =>
    {
        b.Oval(0, 62, 210, 20, Hex("1c4c84").A(.5f), 8);
        b.Line(0, 10, 0, -230, wood.Dark, 12);
        b.Shape("8,-226! 60,-180 96,-110 112,-34! 8,-30!", Ink.Across(0, 112, Hex(sail), Mix(Hex(sail), Hex("b08cac"), .4f)));
        b.Shape("-8,-200! -44,-140 -66,-90 -76,-34! -8,-30!", Ink.Across(-76, 0, Hex(sail), Mix(Hex(sail), Hex("b08cac"), .25f)));
        // Painted after the mast, whose foot it hides. Its upper edge has the same five points as
        // the line below, so change both together.
        b.Shape("-196,-24! -120,-4 0,2 120,-4 200,-30! 156,44 96,62! -100,62! -156,40", Ink.Down(-24, 62, paint.Colours));
        b.Line(Shapes.Smooth("-196,-24 -120,-4 0,2 120,-4 200,-30", closed: false), "fff4dc", 9);
    });

    private static void Duck(Brush b, float x, float y) => b.At(x, y, 60, () =>
    {
        b.Oval(0, 8, 36, 6, SKColors.White.A(.6f));
        b.Shape("-34,-10! -10,-20 14,-16 26,4 -10,10 -28,4", Ink.Down(-20, 10, SKColors.White, Hex("d8dcf0")));
        b.Oval(20, -22, 12, 11, Ink.Down(-33, -11, "8cd8a0 2c8c68"));
        b.Facet(Hex("ffb03c"), new(30, -24), new(44, -19), new(30, -15));
        b.Oval(23, -25, 2.4f, 2.4f, "20143c");
    });

    private static void Bench(Brush b, float x, float y) => b.At(x, y, 120, () =>
    {
        b.Oval(0, 4, 100, 14, Hex("2c5c3c").A(.4f), 6);
        foreach (float leg in new[] { -70f, 70 })
            b.Post(leg, 4, 66, 12, wood);
        // Two boards for the back and a lower one for the seat, laid over the legs.
        foreach (float board in new[] { -66f, -46, -24 })
            b.Box(-90, board, 90, board + 15, Ink.Down(board, board + 15, wood.Light, wood.Middle), 4);
    });
}
