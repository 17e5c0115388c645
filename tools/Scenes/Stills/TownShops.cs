/*
 * Paints four pictures of shops and market stalls, which All lists with a name, a size and the
 * action that draws them. Shop and Stall build outwards from a middle x and a ground line foot,
 * and leave what is on sale to a goods painter handed in as a delegate. Shop calls that painter
 * twice, with a real place for the window and with NaN as x for the sign, while Stall calls it
 * once. What is drawn later covers what was drawn before, so the order of the calls decides what
 * stands in front.
 */
namespace Quellmoor.Scenes;

/// <summary>Where things are sold in the town: two shops with a roof that one sees from above, and stalls with their goods.</summary>
public static class TownShops
{
    private static readonly Tones wood = "e0ac7c 9c6850 5c3840", stone = "fff4e0 d0c0c8 84789c", iron = "8c84a4 4c4464 2c2440", gold = "fff4b0 ffc84c b87830",
        leaves = "e0f488 9cd458 4ca054 2c7458";

    /// <summary>
    /// The numbers in a call must suit the size of its picture: x is half the width, and a house
    /// reaches 462 above its foot with the chimney. That leaves 492 - 462 = 30 free at the top of
    /// town_house_red and 482 - 462 = 20 in town_house_blue.
    /// </summary>
    public static readonly (string Name, int Width, int Height, Action<Brush> Paint)[] All =
    [
        ("town_house_red", 880, 500, b => Shop(b, 440, 492, 404, "ff9c78 e05c58 a03858", "fffaf0", "ff7a6c", PaintBread, "fff4dc f4d8b4 d0a090")),
        ("town_house_blue", 840, 490, b => Shop(b, 420, 482, 372, "7cc8f0 4488cc 345494", "fffaf0", "5cb8a8", PaintFlasks, "f4f0ff dcd4ec a89cc0")),
        ("town_stall", 700, 336, b => Stall(b, 350, 322, 372, "ff7a6c", "d05064", PaintPrizes)),
        ("town_market", 700, 336, b => Stall(b, 350, 322, 372, "5cb8e8", "3478b8", PaintFruit)),
    ];

    /// <summary>A house of one floor: door, window with an awning, sign, and above them the tiles with a dormer.</summary>
    private static void Shop(Brush b, float x, float foot, float width, Tones tiles, string cloth, string stripe, Action<Brush, float, float> goods,
        Tones plaster) => b.Stand(foot, () =>
    {
        // Heights are fixed distances from foot, and only the breadth follows width. For
        // town_house_red this gives left 238, right 642, eaves 278 and ridge 84.
        float left = x - width / 2, right = x + width / 2, eaves = foot - 214, ridge = foot - 408;
        // The chimney comes before the roof, so that the tiles hide its lower end. It stays within
        // the upper edge of the roof, which stops at right - 36.
        b.Box(right - 96, ridge - 44, right - 50, ridge + 70, Ink.Across(right - 96, right - 50, stone.Colours), 3);
        b.Box(right - 102, ridge - 54, right - 44, ridge - 38, Ink.Across(right - 102, right - 44, stone.Light, stone.Dark), 4);
        b.Box(left, eaves - 10, right, foot, Ink.Across(left, right, plaster.Colours));
        using (var plinth = Shapes.Box(left, foot - 34, right, foot))
            b.Wall(plinth, stone, 17, .9f);
        foreach (float beam in new[] { left + 8, x - width * .12f, right - 8 })
            b.Box(beam - 8, eaves, beam + 8, foot - 2, Ink.Across(beam - 8, beam + 8, wood.Colours), 2);
        // the door
        float door = left + width * .2f;
        using (var opening = Masonry.Arched(door, foot - 122, 84, 122))
        {
            // The outline is 16 wide and half of it falls inside the opening, where the door
            // painted next covers it; the outer 8 remain as the frame.
            b.Line(opening, wood.Dark, 16);
            b.Shape(opening, Ink.Across(door - 42, door + 42, Hex(stripe), Mix(Hex(stripe), Hex("4c2c5c"), .45f)));
            b.Line(door, foot - 176, door, foot, Hex("4c2c5c").A(.35f), 4);
            b.Oval(door, foot - 124, 17, 19, Ink.Down(foot - 144, foot - 104, "fffce0 ffd070"));
            b.Line(Shapes.Ell(door, foot - 124, 17, 19), wood.Dark, 4);
            b.Oval(door + 28, foot - 70, 5, 6, gold.Light);
        }
        b.Box(door - 54, foot - 9, door + 54, foot, Ink.Down(foot - 9, foot, stone.Light, stone.Dark), 3);
        // the window, lit from inside, and what lies in it
        float middle = x + width * .19f, half = width * .235f;
        b.Box(middle - half - 9, foot - 144, middle + half + 9, foot - 40, wood.Dark, 6);
        b.Box(middle - half, foot - 136, middle + half, foot - 48, Ink.Down(foot - 136, foot - 48, "ffd88c fff0b8"), 3);
        // The goods go in after the lit pane and before the bar and the sill, so they seem to lie
        // behind the glass.
        goods(b, middle, foot - 50);
        b.Line(middle, foot - 136, middle, foot - 48, wood.Middle, 5);
        b.Box(middle - half - 14, foot - 48, middle + half + 14, foot - 34, Ink.Down(foot - 48, foot - 34, wood.Light, wood.Middle), 4);
        for (int i = 0; i < 13; i++)
        {
            // Thirteen steps of half / 6 run exactly from one side of the window to the other.
            // Changing the count means changing the divisor too.
            float px = middle - half + i * half / 6;
            b.Oval(px, foot - 48 - i % 2 * 5, 12, 9, leaves.At(.35f + i % 3 * .2f));
            if (i % 2 == 0)
                b.Flower(px, foot - 55, 8, Hex(new[] { "ff8cac", "ffffff", "ffd84c" }[i / 2 % 3]), Hex("ffb83c"));
        }
        // The cloth ends at foot - 134 and its scallops at foot - 119, just over the top of the
        // pane at foot - 136.
        Awning(b, middle, foot - 178, half + 18, 44, cloth, stripe);
        // tiles from the ridge down to the eaves
        float over = 26, narrow = 62;
        // Turns a place on the roof into a point: t runs from 0 at the left to 1 at the right,
        // down from 0 at the ridge to 1 at the lower edge. The roof is 2 * narrow slimmer at the
        // ridge, so for width 404 it measures 332 there and 456 below, and the columns of tiles
        // fan out.
        SKPoint At(float t, float down) => new(
            x + (t - .5f) * (width + 2 * over - 2 * narrow * (1 - down)), ridge + (eaves + 16 - ridge) * down);
        using var roof = new SKPath();
        roof.AddPoly([At(0, 0), At(1, 0), At(1, 1), At(0, 1)]);
        // The shadow under the eaves begins above the lower edge of the roof, which lies at eaves
        // + 16, so the roof covers its hard upper end.
        b.Box(left, eaves + 8, right, eaves + 34, Ink.Down(eaves + 8, eaves + 34, Hex("4c2c5c").A(.5f), Hex("4c2c5c").A(0)));
        b.Shape(roof, tiles.Dark);
        const int Rows = 8, Tiles = 13;
        // Rows are laid from the bottom up, so that each one covers the top ends of the row
        // beneath it. The other way round, the tiles would overlap against the slope.
        for (int row = Rows - 1; row >= 0; row--)
        {
            float down = (row + 1f) / Rows;
            // Odd rows are shifted by half a tile. They start at -1, which gives t = 0, and end at
            // 12, which gives t = 1: fourteen tiles, of which the first and last are centred on
            // the sloping edges.
            for (int i = row % 2 == 0 ? 0 : -1; i < Tiles; i++)
            {
                float t = (i + (row % 2 == 0 ? .5f : 1f)) / Tiles;
                if (t is < 0 or > 1)
                    continue;
                var low = At(t, down);
                // Half a tile is .54 of the pitch instead of .5, so neighbours overlap a little
                // and leave no gap.
                float w = (At(1, down).X - At(0, down).X) / Tiles * .54f, high = (eaves - ridge) / Rows;
                var colour = b.Vary(Mix(tiles.Light, tiles.Middle, .25f + t * .75f), .06f);
                // The clip cuts off what the outer tiles of the odd rows have beyond the edge. It
                // is set 5 lower than the roof so that the lowest row may stand out a little.
                b.Clip(roof.Moved(0, 5), () =>
                {
                    b.Box(low.X - w, low.Y - high * 1.2f, low.X + w, low.Y + 2, Mix(colour, tiles.Dark, .55f), w * .8f);
                    b.Box(low.X - w + 1, low.Y - high * 1.2f, low.X + w - 1, low.Y - 3, Ink.Down(low.Y - high, low.Y, Mix(colour, tiles.Dark, .25f), colour), w * .8f);
                });
            }
        }
        b.Line(At(0, 0).X - 4, ridge, At(1, 0).X + 4, ridge, tiles.Dark, 17);
        b.Line(At(0, 0).X - 2, ridge - 3, At(1, 0).X, ridge - 3, Mix(tiles.Light, SKColors.White, .25f), 8);
        Dormer(b, x - width * .13f, eaves - 42, 62, tiles, plaster);
        // the sign hangs out beside the door
        float sign = left + width * .4f;
        b.Line(sign - 4, foot - 190, sign - 4, foot - 172, iron.Dark, 4);
        b.Oval(sign - 4, foot - 146, 31, 31, iron.Dark);
        b.Oval(sign - 4, foot - 146, 27, 27, Ink.Down(foot - 172, foot - 120, "fffaec f4dcb0"));
        // NaN tells the painter to draw a single piece around the local origin. A painter given to
        // Shop must therefore test x before it reckons with it.
        b.Local(sign - 4, foot - 132, () => goods(b, float.NaN, 0), .9f);
        b.Barrel(right - 26, foot + 1, 50, wood);
        b.Bush(left + 4, foot - 14, 22, leaves, 6);
    });

    /// <summary>
    /// A gable on the tiles, drawn after them. The heights are fixed while the breadth follows
    /// half, and they agree at 62: the wall then rises 48 over 48 and the roof 66 over 66, so both
    /// slopes run parallel. Another half would make them drift apart.
    /// </summary>
    private static void Dormer(Brush b, float x, float foot, float half, Tones tiles, Tones plaster)
    {
        b.Facet(Ink.Across(x - half, x + half, plaster.Colours), new(x - half + 14, foot), new(x - half + 14, foot - 56), new(x, foot - 104),
            new(x + half - 14, foot - 56), new(x + half - 14, foot));
        b.Box(x - 25, foot - 62, x + 25, foot - 8, wood.Dark, 5);
        b.Box(x - 20, foot - 57, x + 20, foot - 12, Ink.Down(foot - 57, foot - 12, "fff4c0 ffcc70"), 2);
        b.Line(x, foot - 57, x, foot - 12, wood.Middle, 4);
        b.Line(x - 20, foot - 36, x + 20, foot - 36, wood.Middle, 4);
        foreach (int side in new[] { -1, 1 })
        {
            b.Line(x, foot - 112, x + side * (half + 4), foot - 46, tiles.Dark, 20);
            b.Line(x, foot - 115, x + side * (half + 2), foot - 50, side < 0 ? tiles.Light : tiles.Middle, 12);
        }
        for (int i = 0; i < 7; i++)
            b.Flower(x - 27 + i * 9, foot - 8 - i % 2 * 4, 7, Hex(i % 2 == 0 ? "ff8cac" : "ffffff"), Hex("ffc83c"));
    }

    /// <summary>A table under a striped cloth. Between the two there is room for whoever sells.</summary>
    private static void Stall(Brush b, float x, float foot, float width, string cloth, string shade, Action<Brush, float, float> goods) => b.Stand(foot, () =>
    {
        float half = width / 2;
        foreach (int side in new[] { -1, 1 })
            b.Post(x + side * (half - 12), foot, 246, 14, wood);
        b.Box(x - half, foot - 86, x + half, foot, Ink.Across(x - half, x + half, wood.Colours), 5);
        for (float px = x - half + 26; px < x + half; px += 27)
            b.Line(px, foot - 78, px, foot - 4, wood.Dark.A(.45f), 3);
        b.Box(x - half - 8, foot - 98, x + half + 8, foot - 80, Ink.Down(foot - 98, foot - 80, wood.Light, wood.Middle), 5);
        // a cloth with a hem of points hangs over the table
        const int Points = 9;
        // With an odd number of points the darker shade falls on both ends of the table.
        for (int i = 0; i < Points; i++)
        {
            float from = x - half + i * width / Points, to = from + width / Points;
            b.Facet(Hex(i % 2 == 0 ? shade : "f0dcd0"), new(from, foot - 80), new(to, foot - 80), new((from + to) / 2, foot - 46));
        }
        // The goods stand just below the upper edge of the table top. The awning follows them
        // because tall goods, such as the pointer over the wheel at foot - 214, reach up behind
        // its scallops.
        goods(b, x, foot - 96);
        // The colour of the stall goes in as the stripe and the pale one as the cloth, so the
        // stall's own colour takes the outer stripes.
        Awning(b, x, foot - 296, half + 16, 74, "fffaf0", cloth);
        b.Lantern(x - half + 12, foot - 214, 17, "ffd070");
        b.Lantern(x + half - 12, foot - 214, 17, "ffd070");
    });

    /// <summary>Striped cloth that slopes towards the viewer and ends in scallops.</summary>
    private static void Awning(Brush b, float x, float top, float half, float height, string cloth, string stripe)
    {
        // The count is odd, so both outer stripes have the stripe colour. A half of 202 gives 10 *
        // 2 + 1 = 21 stripes, each about 19 wide; a half below 20 still gives one.
        int stripes = (int)(half / 20) * 2 + 1;
        for (int i = 0; i < stripes; i++)
        {
            float left = x - half + i * 2 * half / stripes, right = left + 2 * half / stripes, low = top + height;
            var colour = Hex(i % 2 == 0 ? stripe : cloth);
            // The oval is centred on the lower edge, and the stripe drawn next covers its upper
            // part. Only the darker scallop below stays visible.
            b.Oval((left + right) / 2, low, (right - left) / 2, 15, Mix(colour, Hex("6c3c6c"), .22f));
            b.Facet(Ink.Down(top, low, Mix(colour, SKColors.White, .3f), colour), new(x + (left - x) * .84f, top), new(x + (right - x) * .84f, top),
                new(right, low), new(left, low));
        }
        b.Line(x - half * .84f, top + 1, x + half * .84f, top + 1, Mix(Hex(stripe), SKColors.White, .5f), 5);
    }

    /// <summary>What a baker shows; without a place it is the sign of the shop.</summary>
    private static void PaintBread(Brush b, float x, float y)
    {
        if (float.IsNaN(x))
        {
            Loaf(b, 0, -6, .92f);
            return;
        }
        // A loaf is 60 wide before scaling, so at .66 it takes about 40, which is the closest
        // distance between these places.
        foreach (float dx in new[] { -62f, -22, 22, 62 })
            Loaf(b, x + dx, y - 4, .66f);
        b.Box(x - 88, y - 42, x + 88, y - 37, wood.Middle);
        for (int i = 0; i < 6; i++)
        {
            b.Facet(Hex("f0a0b0"), new(x - 82 + i * 31, y - 57), new(x - 62 + i * 31, y - 57), new(x - 65 + i * 31, y - 42), new(x - 79 + i * 31, y - 42));
            b.Oval(x - 72 + i * 31, y - 60, 13, 8, Hex(i % 2 == 0 ? "fff4e8" : "8c5848"));
            b.Oval(x - 72 + i * 31, y - 68, 4, 4, Hex("f04c64"));
        }
    }

    /// <summary>
    /// The origin is the middle of the underside, so y is the surface on which the loaf lies.
    /// </summary>
    private static void Loaf(Brush b, float x, float y, float size) => b.Local(x, y, () =>
    {
        b.Shape("-28,0! -30,-16 -18,-28 18,-28 30,-16 28,0!", Ink.Down(-28, 0, "f4b468 a8603c"));
        foreach (float cut in new[] { -14f, 0, 14 })
            b.Line(cut - 4, -22, cut + 4, -8, Hex("ffe0a4"), 5);
    }, size);

    private static void PaintFlasks(Brush b, float x, float y)
    {
        if (float.IsNaN(x))
        {
            Flask(b, 0, -2, .95f, "8c6cf0");
            return;
        }
        var colours = new[] { "f0648c", "4cc8a8", "8c6cf0", "ffb43c", "4ca4f0" };
        for (int i = 0; i < 5; i++)
            Flask(b, x - 68 + i * 34, y - 3, .62f, colours[i]);
        b.Box(x - 84, y - 42, x + 84, y - 37, wood.Middle);
        // The shift by two keeps a flask from standing above one of its own colour: over
        // colours[0] stands colours[2]. The lower flasks are 48 * .62, about 30 high, and so fit
        // beneath the shelf.
        for (int i = 0; i < 5; i++)
            Flask(b, x - 68 + i * 34, y - 42, .55f, colours[(i + 2) % 5]);
    }

    /// <summary>
    /// Like the loaf it stands on y, and with its cork it is 48 high before scaling.
    /// </summary>
    private static void Flask(Brush b, float x, float y, float size, string colour) => b.Local(x, y, () =>
    {
        b.Shape("-6,-42! -6,-28 -20,-14 -18,0! 18,0! 20,-14 6,-28 6,-42!", Ink.Down(-42, 0, Hex("f4faff"), Hex(colour), Mix(Hex(colour), Hex("3c1c5c"), .3f)));
        b.Box(-8, -48, 8, -40, Hex("b07850"), 2);
        b.Oval(-8, -12, 3, 6, SKColors.White.A(.8f));
    }, size);

    /// <summary>Gifts on both sides of a wheel of fortune.</summary>
    private static void PaintPrizes(Brush b, float x, float y)
    {
        foreach (var (dx, size, box, ribbon) in new[]
        {
            (-158f, 36f, "8cd0f8", "ffffff"), (-118, 44, "ffb0c8", "f04c7c"), (132, 40, "c4a0f4", "ffe06a"), (166, 30, "a4e08c", "ffffff"),
        })
        {
            b.Box(x + dx - size / 2, y - size, x + dx + size / 2, y, Ink.Across(x + dx - size / 2, x + dx + size / 2, Hex(box), Mix(Hex(box), Hex("6c3c7c"), .35f)), 4);
            b.Box(x + dx - 4, y - size, x + dx + 4, y, Hex(ribbon));
            b.Oval(x + dx - 8, y - size - 4, 8, 6, Hex(ribbon));
            b.Oval(x + dx + 8, y - size - 4, 8, 6, Hex(ribbon));
        }
        // The wheel covers x - 101 to x + 13 and the next gift begins at x + 112; the space
        // between them is left for the seller.
        float wheel = x - 44, high = y - 52;
        b.Facet(wood.Dark, new(wheel - 14, high), new(wheel + 14, high), new(wheel + 26, y), new(wheel - 26, y));
        b.Oval(wheel, high, 57, 57, gold.Dark);
        b.Oval(wheel, high - 1, 53, 53, gold.Light);
        var fields = new[] { "ff7a8c", "fff4dc", "ffc84c", "fff4dc", "6cd0a0", "fff4dc", "6cb4f8", "fff4dc", "b48cf0", "fff4dc" };
        for (int i = 0; i < fields.Length; i++)
        {
            using var field = new SKPath();
            field.MoveTo(wheel, high);
            // Without a new contour the arc is joined to the centre by a line, and Close leads
            // back there, which makes a wedge. Ten fields of 36 degrees fill the circle, so
            // another number of fields needs another angle.
            field.ArcTo(new SKRect(wheel - 46, high - 46, wheel + 46, high + 46), i * 36, 36, false);
            field.Close();
            b.Shape(field, Hex(fields[i]));
        }
        b.Oval(wheel, high, 11, 11, gold.Middle);
        b.Oval(wheel - 3, high - 3, 4, 4, SKColors.White);
        // A step of .628 is about 36 degrees in radians, so each light sits where two fields meet,
        // on the gold ring outside their radius of 46.
        for (int i = 0; i < 10; i++)
            b.Oval(wheel + MathF.Cos(i * .628f) * 50, high + MathF.Sin(i * .628f) * 50, 4, 4, SKColors.White);
        b.Facet(Hex("e8405c"), new(wheel - 10, high - 66), new(wheel + 10, high - 66), new(wheel, high - 44));
    }

    private static void PaintFruit(Brush b, float x, float y)
    {
        var heaps = new[] { "ff6a5c", "ffb83c", "a8dc5c", "c87cdc", "ffe06a" };
        foreach (int i in new[] { 0, 1, 2, 4 })
        {   // who sells looks out of the gap
            // Leaving out place 3 opens a gap from x + 32 to x + 108.
            float left = x - 172 + i * 70;
            b.Facet(Ink.Across(left, left + 64, wood.Light, wood.Dark), new(left, y - 20), new(left + 64, y - 20), new(left + 57, y + 4), new(left + 7, y + 4));
            for (int k = 0; k < 12; k++)
            {
                // Twelve fruits form rows of five, four and three, each row set in by half a step
                // of 11. For k = 7 the row is 1 and the place 2, so px is left + 37.5 and py is y
                // - 34.
                int row = k < 5 ? 0 : k < 9 ? 1 : 2, place = row == 0 ? k : row == 1 ? k - 5 : k - 9;
                float px = left + 10 + row * 5.5f + place * 11, py = y - 24 - row * 10;
                b.Oval(px, py, 8, 8, Ink.Down(py - 8, py + 8, Mix(Hex(heaps[i]), SKColors.White, .5f), Hex(heaps[i]), Mix(Hex(heaps[i]), Hex("6c2c5c"), .3f)));
            }
        }
    }
}
