/*
 * Paints a quay with ships, houses and a basin, once by moonlight and once at sunrise. Harbour
 * does the work in layers, with helpers for the ship, boat, lighthouse and ropes; later calls
 * cover earlier ones. HarbourMorning inherits those layers, replaces the sky and supplies a colour
 * table as Daylight. Both skies put the waterline at 600 and their light at x 760, and the
 * inherited layers rely on that waterline. Lamps, their glow on the planks and their reflections
 * are placed in separate methods by matching x values.
 */
namespace Quellmoor.Scenes;

/// <summary>Chapter 7. Moonlit water between dark hulls; the windows of the town are doubled in it.</summary>
public class Harbour(string name = "harbour", string light = "#b4c0f4") : Scene(name, light)
{
    private static readonly Tones wood = "8c7ca8 54487c 2a2454", Hull = "7c6a94 48386c 241c48", sail = "c8c8f0 8484c0 4c4a8c";
    /// <summary>
    /// PaintNear picks these by the fixed indexes 0 to 2, so their order decides which house wears
    /// which colours.
    /// </summary>
    private static readonly Timber.HouseColours[] houses =
    [
        new("8c88c4 5c5898 38346c", "54487c 2a2454", "6c6cb8 40408c 24245c", "ffc45a"),
        new("a07ca8 6c5088 40306c", "54406c 2a1c48", "b0587c 6c3468 381c4c", "ffd47a"),
        new("6c9cb8 446c98 2c4474", "44406c 1c1c48", "4c7cb8 2c4c8c 1c2c5c", "ffc45a"),
    ];

    protected override void PaintSky(Brush b)
    {
        b.Backdrop("0c1240 1c2c78@.4 3c54a8@.75 7c84c4", 600);
        b.Stars(190, 520);
        b.Moon(760, 230, 78, "fff0c8", "a8c0ff");
        b.Bands(300, 540, 9, "8c94d8 4c5cb0 2c3c88", .4f);
        // The water starts exactly where the backdrop ends, at 600. Move one and the other must
        // follow, together with the town, whose houses stand at 604.
        b.Box(0, 600, Width, Height, Ink.Down(600, 780, "5c70b8 2c4490@.4 16245c"));
        // The bright path on the water is centred on the moon's x.
        b.Glints(150, 604, 790, Hex("fff4d0"), centre: 760, spread: 110);
        b.Glints(160, 604, 790, Hex("8ca4e8").A(.5f));
        b.Aside(() =>
        {   // the band of far stars leans over the roads
            for (int i = 0; i < 46; i++)
            {
                // A single t drives both x and y, which lays the patches along a rising slant: t =
                // .5 gives a middle of 1050, -225. Each patch has an opacity of just .07, so the
                // band gains its light where patches overlap.
                float t = b.Between(0, 1), x = 100 + t * 1900 + b.Between(-60, 60), y = -60 - t * 330 + b.Between(-60, 60), w = b.Between(80, 220);
                b.Stamp(x, w * 1.4f, () => b.Oval(x, y, w, w * .24f, Hex(i % 3 == 0 ? "b49cf4" : "7c94ec").A(.07f), 22));
            }
            b.Stars(420, 60, -Above);
            b.Line(1340, -250, 1480, -190, SKColors.White.A(.5f), 2.4f);
            b.Sparkle(1484, -188, 20, SKColors.White);
        });
    }

    protected override void PaintClouds(Brush b)
    {
        b.Bands(-260, 120, 7, "b4bcf0 5c6cc0 2c3c88", .4f);
        b.Birds(520, 60, 5, 26, "a8b4ec");
        b.Birds(1500, -30, 6, 22, "a8b4ec");
    }

    protected override void PaintFar(Brush b)
    {
        b.Hills(560, 50, 4, .3f, Ink.Down(500, 620, "2c3c88 3c4c98"));
        Lighthouse(b, 330, 590);
        for (int i = 0; i < 20; i++)
        {
            // Houses stand 52 apart and are 48 wide, with a shift of up to 8 either way, so
            // neighbours may overlap but the row stays dense.
            float x = 1000 + i * 52 + b.Between(-8, 8), h = b.Between(40, 86);
            b.Stamp(x, 60, () =>
            {
                b.Box(x - 24, 604 - h, x + 24, 604, "2c3874");
                b.Facet(Hex("24306c"), new(x - 30, 604 - h), new(x, 574 - h), new(x + 30, 604 - h));
                // Windows sit at .3 and .65 of the house height. In the lowest house, h = 40, the
                // lower ones end 26 + 10 = 36 below the eaves, still above the ground. About two
                // in five stay dark.
                foreach (var (dx, dy) in new[] { (-10f, .3f), (8, .3f), (-10, .65f), (8, .65f) })
                    if (b.Chance(.6f))
                        b.Box(x + dx - 4, 604 - h + h * dy, x + dx + 4, 604 - h + h * dy + 10, "ffc86a");
                // The reflection has a varying length but a fixed fade from 610 to 670, so a short
                // one is cut off while still visible.
                b.Box(x - 4, 610, x + 4, 610 + b.Between(20, 70), Ink.Down(610, 670, Hex("ffc86a").A(.5f), Hex("ffc86a").A(0)));
            });
        }
        b.Mist(606, 26, "8c9cdc", .35f);
    }

    protected override void PaintMiddle(Brush b)
    {
        Ship(b, 480, 742, 1.25f);
        Ship(b, 1560, 736, 1.02f, flip: true);
        foreach (float x in new[] { 1010f, 2060 })
            b.Local(x, 0, () => b.Oval(0, 744, 60, 5, Hex("8ca4e8").A(.4f)));
    }

    protected override void PaintNear(Brush b)
    {
        b.House(90, 784, 300, 470, houses[0]);
        b.House(1110, 784, 270, 430, houses[1]);
        b.House(1370, 784, 290, 500, houses[2]);
        for (float x = 330; x < 980; x += 160)
            b.Post(x, 790, 84, 26, wood);
        // The lamps at 560 and 1760 belong with the glow at 590 and 1790 in PaintGround and the
        // glints at 594 and 1794 in Basin. Move all three together.
        b.LampPost(560, 788, 300);
        b.LampPost(1760, 788, 300);
        for (float x = 1660; x < 2160; x += 165)
            b.Post(x, 790, 84, 26, wood);
        foreach (var (x, s) in new[] { (730f, 70f), (796, 54), (1900, 74), (1560, 60) })
            b.Crate(x, 790, s, wood);
        foreach (float x in new[] { 670f, 860, 1960 })
            b.Barrel(x, 792, 78, wood);
    }

    protected override void PaintGround(Brush b)
    {
        b.Planks("a890b8 7c6ca0 4c4078 1c1844", 34);
        foreach (float x in new[] { 590f, 1790 })
            b.Stamp(x, 400, () => b.Glow(x, 850, 330, Hex("ffc45a").A(.34f), .3f));
        b.Line(0, Floor + 2, Width, Floor + 2, "c0a8cc", 5);
        foreach (var (x, y) in new[] { (260f, 1040f), (1200, 1046), (1850, 1036) })
            Rope(b, x, y);
        b.Box(0, 1054, Width, Height, Ink.Down(1040, 1080, "00141040 141040"));
        b.Aside(() => Basin(b));
    }

    protected override void PaintAir(Brush b) => b.Motes(26, 420, 960, "ffd88a", 2.8f);

    protected override void PaintFront(Brush b)
    {
        foreach (float x in new[] { 40f, 760, 1480 })
            b.Post(x, 1100, 96, 46, "54487c 342a60 161238");
        // Each rope runs from one post to a point 720 farther on, such as 40 to 760, and passes
        // through 1078 at x 400. The step must match the distance between the posts above.
        for (int i = 0; i < 3; i++)
        {
            using var rope = Shapes.Smooth($"{40 + i * 720},1030 {400 + i * 720},1078 {760 + i * 720},1030", closed: false);
            b.Stamp(400 + i * 720, 400, () => b.Line(rope, "4a3c6c", 11));
        }
    }

    /// <summary>The water before the quay, with the lamps in it and a boat that waits.</summary>
    private static void Basin(Brush b)
    {
        b.Box(0, Height, Width, Foot, Ink.Down(Height, Foot, "0c1038 1c2c70@.2 24408c@.6 101848"));
        for (int i = 0; i < 24; i++)
        {   // stones and weed of the wall
            float x = i * 90;
            b.Stamp(x, 90, () =>
            {
                // The upper course starts 2 above the picture's edge so that no seam shows. The
                // lower course is shifted by 45, half a stone, so the joints do not line up.
                b.Box(x + 2, Height - 2, x + 88, Height + 40, Ink.Down(Height, Height + 40, Hex("34306c"), Hex("181a4c")), 5);
                b.Box(x + 47, Height + 40, x + 133, Height + 72, Ink.Down(Height + 40, Height + 72, Hex("24265c"), Hex("101440")), 5);
            });
        }
        // The shadow begins 6 above the foot of the lower stones, so the wall sinks into the water
        // without a hard edge.
        b.Box(0, Height + 66, Width, Height + 96, Ink.Down(Height + 66, Height + 96, "0c1038 000c1038"));
        b.Glints(130, 1170, Foot, Hex("8ca4e8").A(.5f));
        foreach (float x in new[] { 594f, 1794 })
            b.Glints(70, 1160, Foot, Hex("ffc86a").A(.8f), centre: x, spread: 70);
        b.Glints(70, 1165, Foot, Hex("fff4d0").A(.8f), centre: 1180, spread: 110);
        Boat(b, 300, 1330);
        Boat(b, 1480, 1380);
        b.Dusk("080c2c");
    }

    private static void Boat(Brush b, float x, float y) => b.At(x, y, 260, () =>
    {
        b.Oval(0, 48, 210, 18, Hex("080c2c").A(.7f), 8);
        // The limits of the ink repeat the leftmost and rightmost x of the hull. Widen the shape
        // and the ink has to be widened with it.
        b.Shape("-190,-44! -120,-24 0,-16 120,-24 196,-50! 150,26 90,46! -100,46! -156,20", Ink.Across(-190, 196, Hull.Colours));
        b.Shape("-178,-40! -110,-20 0,-12 110,-20 184,-44! 110,-6 0,4 -106,-4", "1c1444");
        foreach (float dx in new[] { -74f, 40 })
            b.Line(dx, -16, dx + 24, 0, wood.Light, 12);
        // A wide dark line with a narrow light one slightly above it reads as a round pole. The
        // masts and the coiled ropes use the same trick with a small offset.
        b.Line(-60, -30, 130, 30, wood.Dark, 9);
        b.Line(-60, -32, 130, 28, wood.Light, 4);
        b.Line(Shapes.Smooth("-184,-40 -110,-20 0,-12 110,-20 190,-46", closed: false), "b08c98", 6);
        b.Lantern(150, -118, 30);
        b.Line(150, -118, 150, -24, Hull.Dark, 7);
    }, turn: -2);

    private static void Rope(Brush b, float x, float y) => b.Stamp(x, 60, () =>
    {
        // Counts down so that the small top coil is painted first and the wider ones below come in
        // front. The radii grow from 31 by 9 at the top to 40 by 12 at the foot.
        for (int i = 3; i >= 0; i--)
        {
            b.Line(Shapes.Ell(x, y - i * 4, 40 - i * 3, 12 - i), "3a2c50", 9);
            b.Line(Shapes.Ell(x, y - i * 4 - 1, 40 - i * 3, 12 - i), "c8a890", 5);
        }
    });

    private static void Lighthouse(Brush b, float x, float y) => b.Stamp(x, 900, () =>
    {
        // Both beams start at the lamp, 250 above the foot, and spread to a far side 130 high.
        // They fade out over the same 900 that they reach. They are painted first, so the tower
        // covers the point where they meet.
        foreach (var (dx, dy) in new[] { (-900f, -190f), (900, -90) })
            b.Facet(Ink.Round(x, y - 250, 900, Hex("fff0b0").A(.5f), Hex("fff0b0").A(0)), new(x, y - 250), new(x + dx, y - 250 + dy),
                new(x + dx, y - 250 + dy + 130));
        b.Rock(x, y + 16, 110, "5464a8 2c3c80 1c285c", .35f);
        b.Facet(Ink.Across(x - 30, x + 30, Hex("d8dcfc"), Hex("8c90cc"), Hex("4c5098")), new(x - 28, y), new(x - 17, y - 230),
            new(x + 17, y - 230), new(x + 28, y));
        // The stripes narrow by .047 for each unit of height, close to the tower's own 11 in 230,
        // and so stay just inside its outline. At s = 100 the tower is about 23.2 wide to either
        // side and the stripe 22.3.
        foreach (float s in new[] { 30f, 100, 170 })
            b.Facet(Ink.Across(x - 28, x + 28, Hex("d8688c"), Hex("7c3070")), new(x - 27 + s * .047f, y - s),
                new(x - 25 + s * .047f, y - s - 34),
                new(x + 25 - s * .047f, y - s - 34), new(x + 27 - s * .047f, y - s));
        b.Glow(x, y - 250, 90, Hex("fff0b0"));
        b.Box(x - 13, y - 264, x + 13, y - 234, "fff4c8", 3);
        b.Facet(Hex("6c3070"), new(x - 20, y - 262), new(x, y - 290), new(x + 20, y - 262));
        b.Box(x - 23, y - 236, x + 23, y - 228, "3c3c7c");
    });

    private static void Ship(Brush b, float x, float y, float size, bool flip = false) => b.At(x, y, 420, () =>
    {
        // Masts, sails and rigging come before the hull. The masts end at -60, just below the edge
        // of the deck, so the hull hides their feet.
        foreach (var (mx, top) in new[] { (-150f, -360f), (10, -450), (160, -340) })
        {
            b.Line(mx, -60, mx, top, Hull.Dark, 13);
            b.Line(mx - 2, -60, mx - 2, top, Hull.Light, 5);
            for (int i = 0; i < 2; i++)
            {   // furled sails on their yards
                // The lower yard hangs 130 below the upper and is 26 longer to either side. On the
                // mast with top -340 they lie at -280 and -150.
                float sy = top + 60 + i * 130, w = 84 + i * 26;
                b.Line(mx - w, sy, mx + w, sy, Hull.Dark, 8);
                // w is 84 or 110 and half of it 42 or 55, so the text holds whole numbers and the
                // comma serves purely as separator. For w = 84 the sail hangs from -76 to 76.
                b.Local(mx, sy, () => b.Shape($"{8 - w},3 {-w / 2},24 0,15 {w / 2},25 {w - 8},3! 0,-2", Ink.Across(-w, w, sail.Colours)));
                foreach (float t in new[] { -.6f, -.2f, .2f, .6f })
                    b.Line(mx + t * w, sy - 2, mx + t * w, sy + 20, sail.Dark, 3);
            }
            b.Line(mx, top + 10, mx - 130, -70, Hull.Dark.A(.8f), 2.4f);
            b.Line(mx, top + 10, mx + 130, -70, Hull.Dark.A(.8f), 2.4f);
            b.Facet(Ink.Across(mx, mx + 60, Hex("e2688c"), Hex("7c3070")), new(mx, top - 22), new(mx + 62, top - 10), new(mx, top + 6));
        }
        b.Line(-250, -92, -360, -170, Hull.Dark, 11);
        var hull = Shapes.Smooth("-280,-104! -190,-74 -20,-62 170,-74 262,-128! 250,-40 216,16! -190,16! -244,-30");
        b.Shape(hull, Ink.Across(-280, 262, Hull.Colours));
        // The plank lines run the full width from -280 to 262 and rely on the clip to end at the
        // curved outline.
        b.Clip(hull, () =>
        {
            foreach (float dy in new[] { -44f, -22, 0 })
                b.Line(-280, dy - 6, 262, dy, Hull.Dark.A(.7f), 3);
            b.Line(Shapes.Smooth("-280,-100 -190,-70 -20,-58 170,-70 262,-124", closed: false), "e0b07a", 7);
        });
        // Six windows, from -150 to 160. Each glow goes down before its pane, so the pane stays
        // sharp.
        for (float wx = -150; wx < 190; wx += 62)
        {
            b.Glow(wx, -26, 44, Hex("ffc45a").A(.5f));
            b.Box(wx - 9, -36, wx + 9, -18, "ffd47a", 3);
        }
        b.Lantern(240, -160, 26);
        b.Oval(0, 18, 290, 9, Hex("0c1240").A(.6f), 5);
    }, size, flip: flip);
}

/// <summary>The same quay when the night is over: the sun comes out of the water, and nobody has put out the lamps yet.</summary>
public sealed class HarbourMorning() : Harbour("harbour_morning", "#fff2e6")
{
    /// <summary>
    /// The tables are for alpha, red, green and blue, and CreateTable needs 256 entries in each.
    /// Power 1 leaves alpha practically as it is. A power below 1 lifts the middle values, red most
    /// and blue least, which warms the night colours: a grey of 64 becomes about 142, 120, 86. The
    /// ends hold, since 0 stays 0 and 255 stays 255.
    /// </summary>
    public override SKColorFilter Daylight { get; } = SKColorFilter.CreateTable(Brighter(1), Brighter(.42f), Brighter(.54f), Brighter(.78f));

    protected override void PaintSky(Brush b)
    {
        // This sky takes the place of the night one entirely, as the base method is not called, so
        // the moon and the band of far stars are absent. The waterline of 600 is kept for the
        // inherited layers.
        b.Backdrop("5c94dc 9cc4f0@.35 f8d4d0@.68 ffe4b4", 600);
        b.Stars(40, -60, -Above);
        // With its centre at 520 and a radius of 66, the sun ends at 586, just clear of the water.
        // Its x is repeated as the centre of the glints below.
        b.Sun(760, 520, 66, "fffcec", "ffdc9c");
        b.Bands(120, 540, 11, "fff0d4 ffc8b8 b8b4e8", .5f);
        b.Feathers(8, -360, 40, "fff4f0", .45f);
        b.Box(0, 600, Width, Height, Ink.Down(600, 780, "ffd8b8 a4b8e0@.4 5c90cc"));
        b.Glints(190, 604, 790, Hex("fffbe8"), centre: 760, spread: 130);
        b.Glints(160, 604, 790, Hex("ffffff").A(.5f));
    }

    /// <summary>What was half dark becomes bright; black and white stay.</summary>
    private static byte[] Brighter(float power) => [.. Enumerable.Range(0, 256).Select(value => (byte)(255 * MathF.Pow(value / 255f, power)))];
}
