/*
 * Paints an indoor hall in layers, one Paint override to a layer, on the Brush each is handed. The
 * hall has three bays of 720: columns stand at x 0, 720 and 1440, windows at 360, 1080 and 1800,
 * and the loops repeat that grid, so an item can't be moved without what lines up with it. What
 * goes through b.Aside lies above y 0 or below the main floor, such as Vault and the second
 * Circle. Helpers built on b.Stamp keep scene coordinates, while those on b.At draw around 0,0.
 * Later strokes cover earlier ones, so the order inside a method matters.
 */
namespace Quellmoor.Scenes;

/// <summary>Inside the endless tower: moonlight through high windows, books, runes that float by themselves.</summary>
public sealed class Tower() : Scene("tower", "#d8d0ff")
{
    /// <summary>
    /// Each string lists hex colours from light to dark, read back as Light, Middle and Dark or as
    /// the whole run through Colours. Swapping them would swap the lit and shaded sides of columns,
    /// rings and shelves.
    /// </summary>
    private static readonly Tones stone = "a49ce0 5c54a4 28245c", wood = "b07ca0 6c4478 30204c", gold = "fff0b0 f0b85c 94585c",
        rune = "e0fff8 6ce8e0 3c8cd0";

    protected override void PaintSky(Brush b)
    {
        b.Backdrop("1c1850 3c3484 6c5cb4");
        b.LongWall(0, Floor + 10, "7c74c4 4c449c 2c2868", 44);
        b.Aside(() => Vault(b));
    }

    protected override void PaintFar(Brush b)
    {
        // The test i == 0 gives the moon to the window at 360 alone; those at 1080 and 1800 show
        // stars without it.
        for (int i = 0; i < 3; i++)
            NightWindow(b, 360 + i * 720, 290, moon: i == 0);
        b.Box(0, 640, Width, 660, Ink.Down(640, 660, gold.Colours));
    }

    protected override void PaintMiddle(Brush b)
    {
        // The cases stand 200 to each side of a window's centre, 160 and 560 around 360. At 170
        // wide they cover 75 to 245 and 475 to 645, which keeps the opening from 265 to 455 in
        // view.
        for (int i = 0; i < 3; i++)
            foreach (float x in new[] { 160f, 560 })
                Bookcase(b, x + i * 720, 764, 170, 440);
        Astrolabe(b, 360, 764);
        Desk(b, 1080, 764);
        Astrolabe(b, 1800, 764);
    }

    protected override void PaintNear(Brush b)
    {
        for (int i = 0; i < 3; i++)
        {
            float x = i * 720;
            b.Column(x, 790, 96, 720, stone, broken: false);
            b.Torch(x, 440, 24, "5c7cff", "b0f4ff");
            b.Stamp(x, 120, () =>
            {
                b.Box(x - 52, 300, x + 52, 318, Ink.Across(x - 52, x + 52, gold.Colours), 4);
                b.Box(x - 52, 640, x + 52, 658, Ink.Across(x - 52, x + 52, gold.Colours), 4);
            });
        }
        for (int i = 0; i < 3; i++)
        {   // vaults between the columns
            float x = i * 720;
            b.Stamp(x + 360, 500, () =>
            {
                using var block = Shapes.Box(x, -10, x + 720, 190);
                using var arch = Masonry.Arched(x + 360, 180, 640, 40);
                // Taking the arch out of the block leaves just the masonry around the curve, so
                // what lies behind shows through the gap. The block runs from one column line to
                // the next, 0 to 720 in the first bay.
                using var vault = block.Op(arch, SKPathOp.Difference);
                b.Shape(vault, Ink.Down(0, 170, stone.Dark, stone.Middle));
                b.Line(vault, gold.Middle, 6);
            });
        }
        foreach (float x in new[] { 250f, 1170, 1900 })
            Books(b, x, 792);
        b.Aside(() =>
        {
            for (int i = 0; i < 3; i++)
            {
                float x = i * 720;
                b.Stamp(x, 300, () =>
                {   // the columns go on, and ribs spring from them
                    foreach (int side in new[] { -1, 1 })
                    {
                        // side mirrors the rib about its column. The right rib of the column at 0
                        // ends at 390 and the left rib of the one at 720 ends at 330, so the two
                        // cross around the bay's middle at 360.
                        using var rib = Shapes.Smooth($"{x + side * 20},-110 {x + side * 60},-260 {x + side * 190},-390 {x + side * 390},-470",
                            closed: false);
                        // One path is stroked three times, 44, 26 and 4 wide, each time shifted
                        // further up and to the left, which gives a rounded rib with a lit edge.
                        b.Line(rib, stone.Dark, 44);
                        b.Line(rib.Moved(-4, -6), stone.Middle, 26);
                        b.Line(rib.Moved(-5, -12), gold.Middle.A(.8f), 4);
                    }
                    // The shaft comes after the ribs because they start 20 from its axis, and its
                    // half width of 44 has to hide those ends.
                    b.Box(x - 44, -Above, x + 44, 0, Ink.Across(x - 44, x + 44, stone.Light, stone.Middle, stone.Dark));
                    foreach (float dx in new[] { -22f, 0, 22 })
                        b.Line(x + dx, -Above, x + dx, -14, stone.Dark.A(.5f), 5);
                    b.Box(x - 58, -130, x + 58, -108, Ink.Across(x - 58, x + 58, gold.Colours), 4);
                });
                b.Line(x + 360, -Above, x + 360, -94, "141040", 5);
                b.Lantern(x + 360, -96, 44, "8cf0ff");
            }
        });
    }

    protected override void PaintGround(Brush b)
    {
        b.Flagstones("b8b0f0 847cc8 504898 201c54", .1f, 22);
        Circle(b, 540, 908);
        for (int i = 0; i < 3; i++)
        {   // the windows lie on the floor as light
            float x = 360 + i * 720;
            // The patch leans right and widens from 110 to 200: for x 360 its top runs from 310 to
            // 420 and its foot from 350 to 550. Its alpha falls to 0 at 1050, the lower edge, so
            // the light has no hard end.
            b.Stamp(x, 300, () => b.Facet(Ink.Down(790, 1050, Hex("c8d8ff").A(.24f), Hex("c8d8ff").A(0)), new(x - 50, 780),
                new(x + 60, 780), new(x + 190, 1050), new(x - 10, 1050)));
        }
        b.Aside(() =>
        {
            b.Patches(26, "8c84d8 4c4498 18143c", .25f);
            Circle(b, 540, 1290);
            foreach (var (x, y) in new[] { (180f, 1230f), (980, 1210), (1240, 1300), (2060, 1250) })
                Books(b, x, y);
            foreach (var (x, y) in new[] { (420f, 1380f), (820, 1330), (1500, 1400), (1850, 1340) })
                Candle(b, x, y);
            // Dusk stays last in the closure, since anything painted after it would lie on top of
            // it.
            b.Dusk("0c0a30");
        });
    }

    protected override void PaintLight(Brush b) => b.Rays(7, "c8d8ff", .13f);

    protected override void PaintAir(Brush b)
    {
        b.Motes(60, 200, 1040, "9cf4ff", 3);
        for (int i = 0; i < 12; i++)
            Glyph(b, b.Between(0, Width), b.Between(300, 700), b.Between(12, 24));
    }

    /// <summary>The wall goes on into the dark: a painted sky with the signs of the stars, and rose windows in it.</summary>
    private static void Vault(Brush b)
    {
        // This wall reaches down to 10 while the main one starts at 0, so they overlap and leave
        // no gap between them.
        b.LongWall(-Above, 10, "5c54a8 3c3488 1c1850", 44);
        b.Box(0, -Above, Width, -30, Ink.Down(-Above, -30, Hex("0c0a34").A(.9f), Hex("0c0a34").A(.1f)));
        for (int i = 0; i < 3; i++)
        {
            float x = 360 + i * 720;
            b.Stamp(x, 330, () =>
            {
                b.Glow(x, -230, 300, Hex("8cb0ff").A(.6f));
                b.Oval(x, -230, 132, 132, stone.Light);
                b.Oval(x, -230, 118, 118, gold.Middle);
                b.Oval(x, -230, 110, 110, Ink.Down(-340, -120, "1c2c80 3c64c8 9cc4f8"));
                var panes = new[] { "b48cf8", "6ce8e0", "8cb0ff" };
                for (int k = 0; k < 12; k++)
                {
                    // SinCos returns the sine first, hence down before right. Step 0 gives 0 and
                    // 1, a disc at x + 78 level with the centre; the others follow every 30
                    // degrees, and k % 3 gives each colour four of them.
                    var (down, right) = MathF.SinCos(k * MathF.Tau / 12);
                    b.Oval(x + right * 78, -230 + down * 78, 17, 17, Hex(panes[k % 3]).A(.75f));
                    (down, right) = MathF.SinCos((k + .5f) * MathF.Tau / 12);
                    // The bar sits half a step on, at 15 degrees for k = 0. At radius 78 two
                    // neighbouring discs of radius 17 leave about 6 between them, just the width
                    // of the bar.
                    b.Line(x + right * 36, -230 + down * 36, x + right * 112, -230 + down * 112, stone.Dark, 6);
                }
                // The boss of radius 40 must follow the bars, as it covers their inner ends at 36.
                b.Oval(x, -230, 40, 40, stone.Dark);
                b.Oval(x, -230, 33, 33, "d0e4ff");
                b.Shape(Shapes.Star(x, -230, 28, 8, .5f), "ffe8a8");
            });
        }
        for (int i = 0; i < 6; i++)
        {   // a sign of stars on each side of a window
            float x = i * 360 + 175 + b.Between(-10, 10), y = b.Between(-330, -150);
            // The heights are drawn once and kept in an array, so the lines and the sparkles below
            // meet at the same points. k - 2 centres the five stars on x, from -52 to 52.
            SKPoint[] stars = [.. Enumerable.Range(0, 5).Select(k => new SKPoint(x + (k - 2) * 26, y + b.Between(-70, 70)))];
            b.Stamp(x, 120, () =>
            {
                for (int k = 1; k < stars.Length; k++)
                    b.Line(stars[k - 1].X, stars[k - 1].Y, stars[k].X, stars[k].Y, gold.Middle.A(.5f), 2);
                foreach (var star in stars)
                    b.Sparkle(star.X, star.Y, 13, gold.Light);
            });
        }
        // The moulding is painted last so that it runs over the band where the two walls meet.
        b.Box(0, -14, Width, 8, Ink.Down(-14, 8, gold.Colours));
    }

    private static void Candle(Brush b, float x, float y) => b.Stamp(x, 90, () =>
    {
        b.Glow(x, y - 40, 120, Hex("8cf0ff").A(.4f));
        b.Oval(x, y, 26, 8, gold.Dark);
        b.Oval(x, y - 3, 24, 7, gold.Middle);
        b.Box(x - 8, y - 46, x + 8, y - 2, Ink.Across(x - 8, x + 8, Hex("fff4e8"), Hex("a898c8")), 4);
        // The flame starts at y - 46, the top edge of the wax, so both numbers must change
        // together.
        b.Fire(x, y - 46, 12, "5c7cff", "b0f4ff");
    });

    private static void NightWindow(Brush b, float x, float y, bool moon) => b.Stamp(x, 260, () =>
    {
        using var opening = Masonry.Arched(x, y, 190, 330);
        b.Glow(x, y + 120, 260, Hex("8cb0ff").A(.6f));
        // Both strokes straddle the outline and the glass is filled after them, which hides their
        // inner halves. Of the 34 wide frame 17 stay visible outside the opening, and 4 of the
        // gold.
        b.Line(opening, stone.Light, 34);
        b.Line(opening, gold.Middle, 8);
        b.Shape(opening, Ink.Down(y - 140, y + 330, "0c1448 2c4cac 8cb4f4"));
        // The clip trims stars, cloud and glazing bars to the arch; the cloud and the upright bar
        // are larger than the opening and would otherwise spill onto the wall.
        b.Clip(opening, () =>
        {
            for (int i = 0; i < 26; i++)
                b.Oval(x + b.Between(-90, 90), y + b.Between(-120, 240), b.Between(1, 2.6f), b.Between(1, 2.6f), SKColors.White);
            // The second circle is 4 smaller and its centre lies about 23 up and to the right, so
            // the cut leaves a sickle about 27 thick at the lower left.
            using var crescent = Shapes.Ell(x + 30, y + 20, 42).Op(Shapes.Ell(x + 50, y + 8, 38), SKPathOp.Difference);
            if (moon)
                b.Shape(crescent, "fff8dc");
            b.Cloud(x, y + 340, 300, "dce8ff 9cb4f4 6c84dc", .3f);
            b.Line(x, y - 200, x, y + 330, stone.Dark, 9);
            foreach (float dy in new[] { 60f, 190 })
                b.Line(x - 95, y + dy, x + 95, y + dy, stone.Dark, 9);
        });
    });

    private static void Bookcase(Brush b, float x, float y, float width, float height) => b.Stamp(x, width, () =>
    {
        b.Box(x - width / 2, y - height, x + width / 2, y, Ink.Across(x - width / 2, x + width / 2, wood.Colours), 6);
        b.Box(x - width / 2 - 10, y - height - 16, x + width / 2 + 10, y - height + 6,
            Ink.Across(x - width / 2, x + width / 2, gold.Colours), 5);
        var colours = new[] { "c85c8c", "5c8cd8", "d8a05c", "5cb0a0", "946cd0", "e0d0e8" };
        const int Rows = 6;
        for (int row = 0; row < Rows; row++)
        {
            // Each row takes a sixth of the height less 24, and 12 of that is the board. For a
            // height of 440 the pitch is about 69 and the room about 57, which puts the top of the
            // highest shelf 20 below the top of the case.
            float foot = y - 16 - row * (height - 24) / Rows, room = (height - 24) / Rows - 12;
            b.Box(x - width / 2 + 12, foot - room, x + width / 2 - 12, foot, "1c1440", 2);
            // The last book may start just short of 24 from the right side and is at most 19 wide,
            // so it stays within the case. Each step is at least 9, so the loop ends.
            for (float px = x - width / 2 + 15; px < x + width / 2 - 24;)
            {
                float w = b.Between(9, 19), h = room * b.Between(.65f, .96f);
                // The cast cuts off the fraction, so 5.99 gives 5, the last of six colours. The
                // bound has to follow the length of the array.
                var colour = Hex(colours[(int)b.Between(0, 5.99f)]);
                // When the chance fails no book is drawn, but px still moves on by w, which leaves
                // a gap on the shelf.
                if (b.Chance(.92f))
                {
                    b.Box(px, foot - h, px + w - 1.5f, foot, Ink.Across(px, px + w, colour, Mix(colour, Hex("1c1440"), .5f)), 1);
                    b.Line(px + 3, foot - h + 9, px + w - 5, foot - h + 9, gold.Light.A(.8f), 2);
                }
                px += w;
            }
        }
    });

    /// <summary>
    /// Drawn around its foot at 0,0. The stem ends at -110 and the big ring, centred at -200 with
    /// radius 98, reaches down to -102, so they overlap by 8.
    /// </summary>
    private static void Astrolabe(Brush b, float x, float y) => b.At(x, y, 170, () =>
    {
        b.Facet(Ink.Across(-60, 60, gold.Colours), new(-58, 0), new(-14, -40), new(14, -40), new(58, 0));
        b.Line(0, -30, 0, -110, gold.Dark, 13);
        b.Line(-2, -30, -2, -110, gold.Light, 5);
        b.Glow(0, -200, 150, Hex("6ce8e0").A(.5f));
        b.Oval(0, -200, 36, 36, Ink.Down(-236, -164, rune.Colours));
        foreach (var (rx, ry, turn) in new[] { (98f, 98f, 0f), (98, 34, 24), (98, 30, -38) })
        {
            // Each ring is a dark stroke with a narrower bright one 2 higher, which makes it look
            // round and lit from above.
            b.Line(Shapes.Ell(0, -200, rx, ry, turn), gold.Dark, 10);
            b.Line(Shapes.Ell(0, -202, rx, ry, turn), gold.Middle, 5);
        }
    });

    private static void Desk(Brush b, float x, float y) => b.At(x, y, 150, () =>
    {
        b.Box(-120, -96, 120, -80, Ink.Across(-120, 120, wood.Colours), 3);
        // dx is the left edge of a leg, not its middle: -104 to -88 and 88 to 104 are mirror
        // images.
        foreach (float dx in new[] { -104f, 88 })
            b.Box(dx, -82, dx + 16, 0, Ink.Across(dx, dx + 16, wood.Colours));
        b.Facet(Hex("f4e8d8"), new(-60, -98), new(-4, -104), new(0, -98), new(56, -104), new(60, -98));
        b.Shape("70,-98! 66,-120 76,-134 86,-134 96,-120 92,-98!", Ink.Down(-134, -98, rune.Colours));
        b.Glow(80, -116, 60, Hex("6ce8e0").A(.6f));
        foreach (float dx in new[] { -100f, -86 })
            b.Box(dx - 5, -128, dx + 5, -96, "fff4e0", 2);
        b.Fire(-100, -128, 9);
        b.Fire(-86, -128, 9);
    });

    private static void Books(Brush b, float x, float y) => b.Stamp(x, 80, () =>
    {
        var colours = new[] { "c85c8c", "5c8cd8", "d8a05c", "5cb0a0" };
        for (int i = 0; i < 5; i++)
        {
            // w is half the width, so a book is 68 to 100 wide. Each rises 17 on the one before,
            // and five make a pile 85 high standing on y.
            float w = b.Between(34, 50), dx = b.Between(-8, 8), top = y - (i + 1) * 17;
            var colour = Hex(colours[i % 4]);
            b.Box(x + dx - w, top, x + dx + w, top + 17, Ink.Across(x - w, x + w, colour, Mix(colour, Hex("1c1440"), .5f)), 3);
            // The pages start 8 in from the left and run to the right edge, so the cover is left
            // as a spine on the left.
            b.Box(x + dx - w + 8, top + 4, x + dx + w, top + 13, "f0e4e0", 2);
        }
    });

    private static void Circle(Brush b, float x, float y)
    {
        b.Glow(x, y, 460, Hex("6ce8e0").A(.25f), .24f);
        foreach (var (r, w) in new[] { (430f, 6f), (390, 3), (230, 4) })
            b.Line(Shapes.Ell(x, y, r, r * .2f), Hex("9cf4f0").A(.55f), w);
        using var star = Shapes.Star(0, 0, 390, 6, .577f);
        // The star is built around 0,0 because the scaling works from there. Its .2 must match the
        // rings above: the tip at -390 lands at y - 78, right on the ring of 390.
        star.Transform(SKMatrix.CreateScaleTranslation(1, .2f, x, y));
        b.Line(star, Hex("9cf4f0").A(.4f), 3);
    }

    private static void Glyph(Brush b, float x, float y, float size) => b.At(x, y, 80, () =>
    {
        b.Glow(0, 0, size * 2.4f, Hex("6ce8e0").A(.4f));
        // The index is cut to 0 to 3, one for each of the four signs, so the bound must grow with
        // the list.
        string sign = new[] { "0,-10! 8,0! 0,10! -8,0!", "-7,-9! 7,-9! -7,9! 7,9!", "0,-10! 9,8! -9,8!",
            "-8,0 0,-9 8,0 0,9" }[(int)b.Between(0, 3.99f)];
        // The signs are written for a size of 12, so size / 12 scales them by 1 to 2 for the sizes
        // PaintAir asks for.
        b.Local(0, 0, () => b.Line(sign, Hex("d0fffc").A(.85f), 2.4f), size / 12);
    });
}
