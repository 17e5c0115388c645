/*
 * Holds the layout of the village and paints the large landscape on which its houses stand. Paint
 * works from far to near: sky and hills, terraces, the path, a plot for each entry of Places, then
 * the garden, each over what came before. The houses themselves are not painted into it; Houses
 * gives the name, size and painter of each picture, and its order has to follow that of Places.
 */
namespace Quellmoor.Scenes;

/// <summary>
/// The village on the moor. Its houses are pictures of their own that stand on the lower edge; in the large picture a trodden place waits for each.
/// </summary>
public static partial class Village
{
    public const int Width = 2160, Height = 1920;

    /// <summary>
    /// Where the houses stand, .8 times as large as painted: the middle of each one's lower edge in the large picture, in the order of the hub's places.
    /// </summary>
    public static readonly SKPointI[] Places = [new(808, 800), new(1352, 826), new(796, 1140), new(1364, 1166), new(808, 1480), new(1352, 1548)];

    /// <summary>
    /// The horizon: the sky's gradient ends here, the peaks and the castle stand on it, and the
    /// path starts 50 below.
    /// </summary>
    private const float Shore = 600;

    /// <summary>
    /// Middle takes the colour at half the count, rounded down: with three colours the second, with
    /// the four of leaves the third.
    /// </summary>
    private static readonly Tones wood = "e0a878 9c6448 54343c", stone = "fff4e8 ccc0d0 7c7498", iron = "d8d4e8 8884a8 444068",
        leaves = "e0f488 9cd458 4ca054 2c7458", earth = "fff0c8 ecd09c c8a078", water = "e4fffc 5cdcec 2484c4", gold = "fff4b0 ffc84a b06c30",
        gems = "e4fffc 5cd8f0 2c68c0";

    private static readonly string[] petals = ["ffffff", "ffe24a", "ff86b8", "ff6a6a", "b48cff"];

    private static readonly Timber.HouseColours red = Timber.HouseColours.Red, blue = Timber.HouseColours.Blue,
        green = new("f8fff0 d4e4c4 98b09c", "a86c50 6c4040", "a4dc7c 4c9c68 2c5c5c", null);

    /// <summary>The houses in the order of <see cref="Places"/>.</summary>
    public static readonly (string Name, int Width, int Height, Action<Brush> Paint)[] Houses =
    [
        ("village_inn", 440, 470, PaintInn), ("village_well", 440, 400, PaintWell), ("village_guild", 460, 420, PaintGuild),
        ("village_training", 460, 380, PaintTraining), ("village_errands", 440, 380, PaintErrands), ("village_tearoom", 440, 420, PaintTearoom),
    ];

    public static void Paint(Brush b)
    {
        PaintDistance(b);
        // The sky reaches down to Shore + 60, so the two overlap by 20 and leave no seam. This box
        // also covers the feet of far things: a tree rooted at Shore + 96 is cut off at Shore +
        // 40.
        b.Box(0, Shore + 40, Width, Height, Ink.Down(Shore + 40, Height, "c4ec84 8cd468@.3 58b058@.7 2c7c58"));
        // terraces, each nearer one greener
        foreach (var (y, light, dark) in new[] { (690f, "d4f494", "94d86c"), (940, "b4e878", "7ccc60"), (1240, "9cdc6c", "64bc5c"),
            (1560, "80cc64", "3c9858") })
        {
            b.Hills(y, 26, 3, y / 3000, Ink.Down(y - 20, y + 300, Hex(light), Hex(dark)), 2);
            // The tufts use the same wave as the hill above (26, 3, y / 3000, 2), so they follow
            // its crest. Change one set of numbers alone and the blades leave the edge.
            for (float x = 0; x < Width; x += 26)
                b.Grass(x + b.Between(-10, 10), y - b.Wave(x, 3, y / 3000, 2) * 26 + 5, b.Between(9, 20), 4, "e8fcb0 8cd468 4ca454", 9);
        }
        PaintPath(b);
        foreach (var place in Places)
            Plot(b, place.X, place.Y - 14);
        PaintGarden(b);
    }

    private static void PaintDistance(Brush b)
    {
        b.Box(0, 0, Width, Shore + 60, Ink.Down(0, Shore, "3c98ec 7cc8f8@.45 d0f0fc@.82 fff4dc"));
        b.Sun(1530, 250, 74, "fffef0", "fff0b8");
        foreach (var (x, y, w, h) in new[] { (560f, 410f, 700f, .34f), (1250, 330, 540, .3f), (1900, 430, 760, .36f), (930, 160, 400, .26f),
            (180, 210, 460, .28f) })
            b.Cloud(x, y, w, "ffffff e6f4ff a8cef4", h);
        foreach (var (x, w, h) in new[] { (250f, 760f, 190f), (1080, 620, 130), (1890, 840, 210) })
            b.Peak(x, Shore, w, h, "b4d4f0 88b4dc 6490c4", "ffffff e4f0fc b0cce8", .4f);
        // the castle on its lake, far away
        foreach (var (x, w, h) in new[] { (1090f, 30f, 110f), (1056, 20, 76), (1124, 20, 82) })
            b.Tower(x, Shore, w, h, "e0ecfc b4c8e8 8ca4d4", "a8b8ec 7c8cd0 5c68b4", null, 9);
        b.Hills(Shore, 46, 3, .2f, Ink.Down(Shore - 60, Shore + 120, "a0dcc4 b4ec9c"));
        b.Mist(Shore - 24, 40, "ffffff", .4f);
        b.Hills(Shore + 40, 30, 4, .5f, Ink.Down(Shore - 10, Shore + 160, "b0e89c c8f088"));
        Meadow.Windmill(b, 640, Shore + 42, 270);
        Meadow.Windmill(b, 1830, Shore + 40, 230);
        foreach (var (x, s) in new[] { (880f, 100f), (1420, 116), (1530, 92), (330, 120), (2040, 120) })
            b.House(x, Shore + 56, s, s * 1.15f, x > 1000 ? blue : red);
        for (var i = 0; i < 34; i++)
            b.Bush(b.Between(0, Width), Shore + b.Between(34, 66), b.Between(14, 26), leaves.Through("c8f0b8", .3f), 6);
        foreach (var (x, h) in new[] { (120f, 300f), (460, 250), (1690, 270), (2100, 330), (1210, 190) })
            b.Tree(x, Shore + 96, h, h * .4f, leaves.Through("c0ecb0", .15f), wood, 9, 11);
    }

    /// <summary>One path winds down from the hill and passes every place.</summary>
    private static void PaintPath(Brush b)
    {
        const float Start = Shore + 50;
        // The sway starts at 14 and grows with the distance, as the path comes nearer. At y = 1300
        // the middle lies at about 1058 and Half is 42.8, so the path runs from about 1016 to
        // 1101.
        float Middle(float y) => Width / 2f + MathF.Sin((y - Start) / 118) * (14 + (y - Start) * .026f);
        float Half(float y) => 9 + (y - Start) * .052f;
        SKPath Along(float wider)
        {
            var path = new SKPath();
            path.MoveTo(Middle(Start), Start);
            // Down the left edge, then back up the right, makes one closed outline. It runs past
            // Height, so the path's blunt end lies outside the picture.
            for (var y = Start; y <= Height + 20; y += 12)
                path.LineTo(Middle(y) - Half(y) - wider, y);
            for (var y = Height + 20f; y >= Start; y -= 12)
                path.LineTo(Middle(y) + Half(y) + wider, y);
            path.Close();
            return path;
        }
        using var edge = Along(6);
        using var path = Along(0);
        using var worn = Along(-16);
        // The order matters: green edge, branches with their own green rims, then the path's fill,
        // which covers the rims at the mouths so that the ways join.
        b.Shape(edge, "74b85c");
        foreach (var place in Places)
        {
            var side = place.X < Width / 2 ? -1 : 1;
            var (start, width) = (place.Y + 40, Half(place.Y + 40) * 1.5f);
            // Invariant keeps the decimal point where the machine's culture might write a comma,
            // which here separates x from y. For the place at 808, 800 the branch goes from the
            // path's middle at 840 by 970, 836 to 868, 806.
            var line = FormattableString.Invariant($"{Middle(start)},{start} {1080 + side * 110},{start - 4} {place.X - side * 60},{place.Y + 6}");
            using var branch = Shapes.Smooth(line, closed: false);
            b.Line(branch, "74b85c", width + 12);
            b.Line(branch, earth.Middle, width);
        }
        b.Shape(path, Ink.Down(Start, Height, earth.Middle, earth.Middle, earth.Dark));
        b.Shape(worn, earth.Light.A(.55f), 8);
        for (var i = 0; i < 130; i++)
        {
            var y = b.Between(Start + 60, Height - 10);
            b.Oval(Middle(y) + b.Between(-.8f, .8f) * Half(y), y, Half(y) * b.Between(.08f, .24f), b.Between(2, 5),
                (i % 2 == 0 ? earth.Light : earth.Dark).A(.55f));
        }
        // it comes over the crest
        for (var i = 0; i < 9; i++)
            b.Grass(Middle(Start) + (i - 4) * 7, Start + 8, b.Between(12, 22), 5, "e8fcb0 8cd468 4ca454", 9);
    }

    private static void Plot(Brush b, float x, float y)
    {
        b.Oval(x, y + 6, 216, 54, "6cb058");
        b.Oval(x, y, 208, 48, Ink.Down(y - 48, y + 48, earth.Middle, earth.Light));
        for (var i = 0; i < 26; i++)
        {
            var (angle, away) = (b.Between(0, MathF.Tau), b.Between(.1f, .9f));
            b.Oval(x + MathF.Cos(angle) * 194 * away, y + MathF.Sin(angle) * 42 * away, b.Between(5, 14), b.Between(2, 4.5f), earth.Dark.A(.4f));
        }
        for (var i = 0; i < 22; i++)
        {
            var angle = i * MathF.Tau / 22 + b.Between(-.08f, .08f);
            // y grows downwards, so a positive sine means the front. This skips angles between 60
            // and 120 degrees and leaves the middle of the front edge open; of the 22 tufts four
            // fall there, whatever the shift of .08 does.
            if (MathF.Sin(angle) > .2f && MathF.Abs(MathF.Cos(angle)) < .5f)
                continue;
            b.Grass(x + MathF.Cos(angle) * 212, y + MathF.Sin(angle) * 52 + 6, b.Between(12, 24), 5, "e8fcb0 8cd468 3c9858", 12);
        }
    }

    private static void PaintGarden(Brush b)
    {
        foreach (var (count, top, bottom, size) in new[] { (70, 900f, 990f, 7f), (90, 1210, 1310, 8), (130, 1540, 1690, 10) })
            for (var i = 0; i < count; i++)
            {
                // none on the path
                var x = b.Between(0, 930);
                // Mirroring every second x spreads the flowers over 0 to 930 and 1230 to 2160. The
                // path stays between: at y = 1690 it reaches at most about 104 from the middle at
                // 1080.
                b.Flower(i % 2 == 0 ? x : Width - x, b.Between(top, bottom), size * b.Between(.7f, 1.2f), Hex(petals[i % petals.Length]), Hex("f7a92b"));
            }
        b.Pool(1560, 1690, 200, water, "d4f0b0 7cb470 3c7c68", .26f);
        b.Pool(610, 1720, 120, water, "d4f0b0 7cb470 3c7c68", .26f);
        b.Spring(1560, 1684, 70, 210, "7cf8e8");
        for (var i = 0; i < 9; i++)
            b.Reeds(1560 + (i % 2 == 0 ? -1 : 1) * b.Between(170, 230), 1690 + b.Between(-20, 40), b.Between(70, 120), "b4e888 4c9c68 1c5c54");
        // Listed from top to bottom, so a nearer tree overlaps a farther one.
        foreach (var (x, y, h) in new[] { (300f, 900f, 380f), (1840, 930, 400), (130, 1260, 440), (2030, 1300, 460), (330, 1560, 420), (1850, 1600, 440) })
        {
            b.Oval(x + 14, y + 4, h * .34f, h * .06f, Hex("2c6448").A(.3f), 6);
            b.Tree(x, y + 4, h, h * .4f, leaves, wood, 10, 13);
        }
        for (var i = 0; i < 110; i++)
        {
            var x = b.Between(0, 900);
            b.Grass(i % 2 == 0 ? x : Width - x, b.Between(1770, 1930), b.Between(40, 90), 6, "a8e078 4ca45c 1c6450", 22);
            // Only an even i gets a flower, so i / 2 counts the flowers and i % 4 sends them left
            // and right in turn.
            if (i % 2 == 0)
                b.Flower(i % 4 == 0 ? x : Width - x, b.Between(1760, 1900), b.Between(11, 18), Hex(petals[i / 2 % petals.Length]), Hex("f7a92b"));
        }
        b.Motes(46, 500, 1800, "fffbd0", 3.4f);
    }
}
