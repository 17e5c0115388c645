/*
 * Paints a summer meadow in layers, from sky and far hills to a flowered hill with windmills, then
 * a road and grass close to the viewer. The Paint overrides compose each layer on the Brush and
 * leave single objects to static helpers, which keep no state. Windmill, Cottage and Butterfly
 * draw in local coordinates through At, while Tall draws at scene positions through Stamp.
 * FlowerFields depends on PaintMiddle: it repeats the numbers of the hill's ridge and is clipped
 * to that hill.
 */
namespace Quellmoor.Scenes;

/// <summary>Chapter 3. Wide hills striped with flowers under a summer sky, and a windmill that can be seen from everywhere.</summary>
public sealed class Meadow() : Scene("meadow", "#ffffff")
{
    private static readonly Tones stone = "ffffff e4dcec a8a0c8", timber = "c89a70 8a5c4c 543a44", roof = "ff9a7a e0586a 8c3468",
        leaves = "e2f488 a6dc5c 5cb454 2f8a58";

    protected override void PaintSky(Brush b)
    {
        b.Backdrop("2f8ff0 6cc0fa@.45 c8f0fc@.85 f4fce8");
        b.Feathers(6, -360, -60, "ffffff", .34f);
    }

    protected override void PaintClouds(Brush b)
    {
        foreach (var (x, y, w, h) in new[] { (430f, 470f, 900f, .4f), (1500, 430, 1080, .42f), (1010, 200, 420, .3f),
            (2010, 190, 380, .3f) })
            b.Cloud(x, y, w, "ffffff e2f2ff 9cc8f2", h);
        foreach (var (x, y, w) in new[] { (760f, -130f, 520f), (1720, -210, 640) })
            b.Cloud(x, y, w, "ffffff e2f2ff 9cc8f2", .32f);
        b.Balloon(330, 90, 100, "ff9a8c e8506c 8c2c64");
        b.Balloon(1240, 60, 62, "ffe48c f0a83c b0603c");
        b.Birds(980, 60, 6, 22, "4c84bc");
    }

    protected override void PaintFar(Brush b)
    {
        // The back ridge goes first and the nearer one at 660 covers its foot. Bushes and cottages
        // follow, so they stand on both.
        b.Hills(600, 60, 3, .2f, Ink.Down(530, 720, "8cd4c0 b8ec9c"));
        b.Hills(660, 34, 4, .5f, Ink.Down(610, 760, "a4e08c d4f08c"));
        for (int i = 0; i < 30; i++)
            b.Bush(b.Between(0, Width), b.Between(640, 670), b.Between(12, 22), leaves.Through("b8ecc0", .45f), 5);
        foreach (var (x, y) in new[] { (260f, 628f), (330, 640), (1250, 632), (1330, 622), (1400, 640) })
            Cottage(b, x, y, 52);
    }

    protected override void PaintMiddle(Brush b)
    {
        // FlowerFields repeats these values (690, 36, 2, .4 and 2) to follow the same curve;
        // change them in both places. The path is used for the fill and again as the clip, so it
        // has to live until both are done.
        using var hill = b.Ridge(690, 36, 2, .4f, 2);
        b.Shape(hill, Ink.Down(640, 780, "b4e468 6cc454"));
        // The clip cuts off dots that would stray over the ridge into the sky. The windmills and
        // trees come afterwards and stand in front of the rows.
        b.Clip(hill, () => FlowerFields(b));
        Windmill(b, 620, 690, 430);
        Windmill(b, 1790, 694, 330);
        foreach (var (x, h) in new[] { (150f, 250f), (1180, 280), (1310, 210) })
            b.Tree(x, 730, h, h * .42f, leaves.Through("a0e0a0", .15f), timber, 8, 10);
        b.Hedge(752, 150, 30, leaves, 8);
    }

    protected override void PaintNear(Brush b)
    {
        b.Fence(788, 74, 108, "ffffff e4dcf0 9c90c0");
        b.Lawn(790, 20, 40, "d8f47c 58b850 2f8a58");
        for (int i = 0; i < 44; i++)
            Tall(b, b.Between(0, Width), 790, b.Between(34, 84), b.Between(9, 15));
    }

    protected override void PaintGround(Brush b)
    {
        b.Floor("b8ec64 7cd058@.25 3c9c54");
        b.Road(846, 980, "d4f080 a8e066 84cc5c", "6cc050");
        // The road takes 846 to 980. These flowers stop at 836 and the next ones start at 1006, so
        // both strips stay beside it.
        b.Flowers(110, 784, 836, 6, "ffffff ffe24a ff86b8 ff6a6a b48cff");
        b.Lawn(1020, 16, 34, "c8f070 3c9c54", 12);
        b.Flowers(120, 1006, 1072, 11, "ffffff ffe24a ff86b8 ff6a6a b48cff");
        b.Aside(() =>
        {
            b.Patches(46, "a4e060 48a850 248050", .45f);
            b.Tufts(120, 44, "c8f070 58b850 2c8c54", "1c6850");
            b.Flowers(330, 1100, 1500, 17, "ffffff ffe24a ff86b8 ff6a6a b48cff");
            b.Boulders(6, 42, stone, "3c7c70");
            b.Dusk("0c4844", strength: .7f);
        });
    }

    protected override void PaintAir(Brush b)
    {
        b.Petals(46, 300, 1000, "ffffff ffd0e4 ff9cc4", 11);
        foreach (var (x, y) in new[] { (300f, 700f), (880, 640), (1500, 720), (1960, 660) })
            Butterfly(b, x, y);
    }

    protected override void PaintFront(Brush b)
    {
        b.Lawn(1094, 34, 46, "68c450 2c8c54");
        for (int i = 0; i < 22; i++)
            Tall(b, b.Between(0, Width), 1092, b.Between(40, 76), b.Between(14, 20));
        // Same colour as the darkest tone of the lawn above, so that the footing carries on from
        // the grass without a visible edge.
        b.Footing(1092, "2c8c54");
    }

    /// <summary>
    /// The local drawing is 440 high: the hub sits at -232 and a sail is 208 long. Dividing by 440
    /// therefore makes height the distance from the ground to the tip of an upright sail; a height
    /// of 330 gives a scale of .75.
    /// </summary>
    internal static void Windmill(Brush b, float x, float y, float height) => b.At(x, y, 260, () =>
    {
        var body = new SKPath();
        body.AddPoly([new(-62, 6), new(-40, -220), new(40, -220), new(62, 6)]);
        b.Wall(body, stone, 22, .3f);
        b.Shape("-50,-216! -44,-250 0,-282 44,-250 50,-216!", Ink.Across(-50, 50, roof.Colours));
        b.Window(0, -160, 22, 30, null, stone);
        b.Window(0, -50, 34, 56, null, stone);
        b.Box(-66, -92, 66, -84, Ink.Across(-66, 66, timber.Colours), 3);
        // One sail is drawn four times around the hub, at 24, 114, 204 and 294 degrees. The
        // constant 24 keeps the cross from standing upright.
        for (int i = 0; i < 4; i++)
            b.Local(0, -232, () =>
            {
                b.Line(0, 0, 0, -208, timber.Dark, 9);
                b.Line(-1, 0, -1, -208, timber.Light, 4);
                b.Facet(Ink.Across(0, 46, Hex("fffaf0"), Hex("e8d8e4")), new(6, -50), new(46, -56), new(46, -204), new(6, -206));
                // Cross bars at -56, -86, -116, -146 and -176. The limit of -206 is not itself
                // drawn, as the comparison is strict.
                for (float r = -56; r > -206; r -= 30)
                    b.Line(4, r, 46, r - 2, timber.Middle, 3);
                b.Line(46, -56, 46, -204, timber.Middle, 3);
            }, turn: 24 + i * 90);
        // The hub goes on last and covers the point where the four sails meet.
        b.Oval(0, -232, 13, 13, Ink.Down(-245, -219, timber.Light, timber.Dark));
    }, height / 440);

    /// <summary>Rows of flowers that follow the hill: pink, yellow, white, violet.</summary>
    private static void FlowerFields(Brush b)
    {
        var colours = new[] { "ff8cc0", "ffe04c", "ffffff", "b08cf8", "ff7a7a" };
        // Two rows share a colour through row / 2, so rows 0 and 1 are pink and row 8 alone has
        // the fifth colour. The index stays within the five entries up to row 9; more rows need
        // more colours.
        for (int row = 0; row < 9; row++)
            for (float x = 0; x < Width; x += 9)
            {
                // The height of the ridge at x, then 12 down to keep off the crest, 9 more for
                // each row, and up to 2 either way so that the line is not ruler straight.
                float y = 690 - b.Wave(x, 2, .4f, 2) * 36 + 12 + row * 9 + b.Between(-2, 2);
                // Leaves gaps of 540 between stretches of 540. Row 0 blooms from 0 up to 540 and
                // pauses until 1080; each further row shifts this 60 to the left, so the ends of
                // the stretches form a slant.
                if ((int)((x + row * 60) / 540) % 2 == 1)
                    continue;
                b.Oval(x, y, 5, 2.6f, b.Vary(Hex(colours[row / 2]), .1f));
            }
    }

    /// <summary>
    /// One flower on a leaning stem. The lean is drawn once and used by stem, leaf and bloom, which
    /// keeps them joined: the leaf takes half of it because it sits at half the height.
    /// </summary>
    private static void Tall(Brush b, float x, float y, float height, float size) => b.Stamp(x, 40, () =>
    {
        float lean = b.Between(-8, 8);
        b.Line(x, y, x + lean, y - height, Hex("3c9c54"), 3.4f);
        b.Oval(x + lean * .5f + 6, y - height * .5f, 8, 3.4f, Hex("58b850"));
        var colours = new[] { "ffffff", "ffe24a", "ff86b8", "ff6a6a", "b48cff" };
        // The cast drops the fraction, so a value up to 4.99 gives an index from 0 to 4. An upper
        // bound of 5 could reach past the end of the array.
        b.Flower(x + lean, y - height, size, Hex(colours[(int)b.Between(0, 4.99f)]), Hex("f7a92b"));
    });

    private static void Butterfly(Brush b, float x, float y) => b.At(x, y, 30, () =>
    {
        b.Shape("0,0 -14,-16 -22,-8 -10,2", "ffd04a");
        b.Shape("0,0 12,-18 20,-10 10,2", "ffe88a");
        b.Line(-2, 4, 2, -6, Hex("5a3a5a"), 2.4f);
    });

    /// <summary>
    /// Drawn about 50 units wide with its foot at y = 0, and scaled by size / 50: the cottages of
    /// 52 come out at 1.04. The roof comes after the wall and overhangs it by 6 on both sides.
    /// </summary>
    private static void Cottage(Brush b, float x, float y, float size) => b.At(x, y, 60, () =>
    {
        b.Box(-22, -22, 22, 0, Ink.Across(-22, 22, Hex("fffaf0"), Hex("d4cce4")));
        b.Facet(Ink.Across(-28, 28, roof.Colours), new(-28, -20), new(-14, -44), new(16, -44), new(28, -20));
        b.Box(-6, -14, 4, 0, "8a5c6c");
    }, size / 50);
}
