/*
 * Paints an outdoor square in layers, one Paint override to a layer, going from sky and clouds
 * through a hazy skyline and a row of houses to stalls, paving and drifting petals. Private
 * helpers draw the pigeons, tubs, fountain and stalls: most work around 0,0 inside b.At, while Tub
 * keeps scene coordinates inside b.Stamp. The palettes and the house list are fixed and shared,
 * and the tuples in the loops pick from them by index. Scatter comes from the brush's own Between
 * and Chance. Within a method the order is the depth, with later strokes on top.
 */
namespace Quellmoor.Scenes;

/// <summary>The town square on a market day: the place to come home to.</summary>
public sealed class Town() : Scene("town", "#fff8ec")
{
    private static readonly Tones wood = "d8a070 94604c 54343c", stone = "fff4e0 d0c0c8 84789c", water = "ffffff 8ce4f4 3c9cd0",
        leaves = "e0f488 9cd458 4ca054 2c7458";
    /// <summary>
    /// PaintMiddle picks from this list by position, 0 to 3, so removing or reordering entries
    /// repaints houses there or runs off the end of the array.
    /// </summary>
    private static readonly Timber.HouseColours[] houses =
    [
        Timber.HouseColours.Red, Timber.HouseColours.Blue, Timber.HouseColours.Gold,
        new("fff0f4 f0c8cc bc909c", "a86c50 6c4040", "8cd0a0 44986c 2c685c", null),
    ];

    protected override SKPoint Wind => new(14, 26);

    protected override void PaintSky(Brush b)
    {
        b.Backdrop("4ca4ec 94d0f8@.45 e8f4f4@.8 fff0dc", 640);
        b.Feathers(7, -370, 0, "ffffff", .4f);
    }

    protected override void PaintClouds(Brush b)
    {
        b.Cloud(340, 260, 560, "ffffff fff4ec c0d0f0", .28f);
        b.Cloud(1330, 210, 680, "ffffff fff4ec c0d0f0", .28f);
        b.Cloud(820, -110, 480, "ffffff fff4ec c0d0f0", .28f);
        b.Cloud(1780, -200, 620, "ffffff fff4ec c0d0f0", .28f);
        b.Balloon(600, 70, 105, "ffe48c f0a83c b0603c", "ff7a6c");
        b.Balloon(1560, 80, 66, "74c8ff 3878d8 24387c");
        b.Birds(880, 60, 8, 24, "5c7cb0");
        b.Birds(1960, 20, 6, 22, "5c7cb0");
    }

    protected override void PaintFar(Brush b)
    {
        const string Air = "d4e4f8";
        var roofs = new Tones[] { "ff9070 d8505c 8c3058", "74b8e8 3c78c0 2c4884", "ffc45c e08c3c 98503c" };
        // The last number of each tuple is an index into roofs. The towers come before the row of
        // houses, which then hides their lower parts.
        foreach (var (x, w, h, i) in new[] { (620f, 110f, 430f, 1), (500, 70, 250, 0), (740, 70, 270, 0), (1660, 90, 380, 0),
            (1770, 70, 260, 2) })
            b.Tower(x, 700, w, h, stone.Through(Air, .35f), roofs[i].Through(Air, .35f), null, 15);
        for (int i = 0; i < 20; i++)
        {
            // Half widths are at least 60 and the houses stand 108 apart, so neighbours always
            // overlap by 12 or more and no sky shows between them.
            float x = i * 108, h = b.Between(110, 220), w = b.Between(60, 76);
            var roof = roofs[i % 3].Through(Air, .45f);
            b.Stamp(x, 120, () =>
            {
                b.Box(x - w, 700 - h, x + w, 720, Ink.Across(x - w, x + w, Mix(Hex("fff8f0"), Hex(Air), .3f),
                    Mix(Hex("e0c8c8"), Hex(Air), .4f)));
                // The roof overhangs the wall by 12 on each side and its eaves lie 2 below the
                // wall's top, so no seam shows. For h = 200 the wall starts at 500, the eaves are
                // at 502 and the ridge is at 440.
                b.Facet(Ink.Across(x - w, x + w, roof.Colours), new(x - w - 12, 702 - h), new(x - w * .5f, 640 - h),
                    new(x + w * .5f, 640 - h), new(x + w + 12, 702 - h));
                // The windows sit at uneven fractions of the half width, -30, 6 and 36 for w = 60,
                // so the distant fronts don't look ruled.
                foreach (float dx in new[] { -.5f, .1f, .6f })
                    b.Box(x + dx * w - 8, 720 - h, x + dx * w + 8, 746 - h, Hex("8cb4d8"), 2);
            });
        }
        // The houses reach down to 720 and this band starts at 690, so it must follow them to hide
        // their feet.
        b.Box(0, 690, Width, 800, Hex("c8c8d8"));
    }

    protected override void PaintMiddle(Brush b)
    {
        foreach (var (x, w, h, i) in new[] { (130f, 290f, 450f, 0), (430, 270, 400, 1), (1010, 300, 470, 2), (1320, 270, 410, 3),
            (1620, 290, 460, 1), (1920, 270, 400, 0) })
            b.House(x, 762, w, h, houses[i]);
        // The tree fills the wide gap between the houses at 430 and 1010, behind the spot where
        // PaintNear sets the fountain.
        b.Tree(720, 762, 330, 110, leaves, wood, 9, 12);
        b.Hedge(760, 270, 26, leaves, 8);
    }

    protected override void PaintNear(Brush b)
    {
        Fountain(b, 700, 790);
        Stall(b, 210, 790, "ff7a6c", "b83c54");
        Stall(b, 1230, 790, "5cb8f0", "2c68b8");
        Stall(b, 1830, 790, "ffd054", "d88c34");
        foreach (float x in new[] { 450f, 960, 1540 })
            b.LampPost(x, 790, 290, "fff0b0");
        // Each string of flags ends where the next begins, so four spans of 540 make one unbroken
        // line from 0 to 2160.
        for (int i = 0; i < 4; i++)
            b.Bunting(i * 540, 190, i * 540 + 540, 190, 90, "ff7a6c ffd054 5cb8f0 8cd880 ffffff");
        foreach (var (x, s) in new[] { (360f, 58f), (1400, 64), (2010, 60) })
            b.Crate(x, 792, s, wood);
        foreach (float x in new[] { 60f, 1450, 1660 })
            b.Barrel(x, 792, 74, wood);
    }

    protected override void PaintGround(Brush b)
    {
        b.Flagstones("fff0dc ecd0b8 c8a49c 8c6c84", .09f, 34);
        b.Streaks(40, 800, 1050, "fff8e8 d8b8a8 a07c8c", .22f);
        // Even tufts go to the far edge of the paving and odd ones to the near edge, twelve to
        // each, which leaves the middle of the square bare.
        for (int i = 0; i < 24; i++)
            b.Grass(b.Between(0, Width), i % 2 == 0 ? b.Between(776, 786) : b.Between(1050, 1078),
            b.Between(10, 22), 5, "c8dc7c 6c9c5c", 10);
        b.Aside(() =>
        {
            b.Patches(30, "fff4e0 a8848c 6c4c6c", .22f);
            foreach (var (x, y, w) in new[] { (760f, 1210f, 170f), (1640, 1290, 230) })
                b.Pool(x, y, w, "ffffff a8dcf8 6c9cd0", "c8a8a4 9c7c88 6c5470", .11f);
            b.Tufts(30, 22, "c8dc7c 6c9c5c 3c6c54", "5c4464");
            foreach (var (x, y) in new[] { (300f, 1190f), (372, 1214), (250, 1236), (1180, 1200), (1250, 1222), (1960, 1210) })
                Pigeon(b, x, y);
            // Six steps of 360 set the tubs evenly, from 130 to 1930.
            for (int i = 0; i < 6; i++)
                Tub(b, i * 360 + 130, 1450);
            // Dusk closes the closure, after the birds and tubs, so that it lies over them too.
            b.Dusk("3c2450", strength: .65f);
        });
    }

    protected override void PaintLight(Brush b) => b.Rays(7, "fff4d0", .11f);

    protected override void PaintAir(Brush b) => b.Petals(50, 14, 1066, "ffffff ffd0dc ffe88a", 8);

    /// <summary>
    /// The bird stands with its feet on the shadow near 0,0. Scale and flip are worked out before
    /// b.At runs, so each bird gets one size and one direction for its whole body.
    /// </summary>
    private static void Pigeon(Brush b, float x, float y) => b.At(x, y, 50, () =>
    {
        b.Oval(2, 3, 28, 5, Hex("5c4464").A(.4f), 3);
        b.Shape("-40,-20! -16,-32 14,-34 26,-24 16,-6 -10,-4", Ink.Down(-34, -4, "e8ecfc a0a8cc 6c6c9c"));
        b.Shape("-42,-20! -14,-28 6,-20 -8,-12", "7c84b0");
        b.Oval(24, -36, 10, 10, Ink.Down(-46, -26, "a8b4dc 5c9c9c"));
        b.Facet(Hex("f0b060"), new(32, -38), new(42, -34), new(32, -32));
        b.Oval(27, -38, 2, 2, "30203c");
        foreach (float dx in new[] { -4f, 6 })
            b.Line(dx, -6, dx + 2, 3, "d8788c", 2.6f);
    }, b.Between(.9f, 1.2f), flip: b.Chance(.5f));

    /// <summary>Flowers in half a barrel.</summary>
    private static void Tub(Brush b, float x, float y) => b.Stamp(x, 130, () =>
    {
        b.Oval(x + 8, y + 4, 92, 14, Hex("3c2450").A(.5f), 6);
        b.Shape($"{x - 78},{y - 74}! {x - 64},{y}! {x + 64},{y}! {x + 78},{y - 74}!", Ink.Across(x - 78, x + 78, wood.Colours));
        // The staves narrow from 78 at the rim to 64 at the foot. At the hoop they are 72 to 75
        // from the middle, so its half width of 76 stands slightly proud of the wood.
        b.Box(x - 76, y - 56, x + 76, y - 44, Ink.Across(x - 76, x + 76, Hex("a8a0b8"), Hex("4c4464")), 3);
        b.Bush(x, y - 92, 50, leaves, 11);
        var petals = new[] { "ff8ca8", "ffffff", "ffe06a", "ff7a6c" };
        // The flowers start 2 above the rim, which is at y - 74, and follow the bush so that they
        // lie on it. Seventeen over four colours gives the first colour five and the others four
        // each.
        for (int i = 0; i < 17; i++)
            b.Flower(x + b.Between(-76, 76), y - b.Between(76, 142), b.Between(11, 16), Hex(petals[i % 4]), Hex("f7a92b"));
    });

    private static void Fountain(Brush b, float x, float y) => b.At(x, y, 260, () =>
    {
        // The second pass paints the same jets mirrored, so a change to the curve below changes
        // both sides alike.
        foreach (bool left in new[] { true, false })
            b.Local(0, 0, () =>
            {
                for (int i = 0; i < 3; i++)
                {   // three jets to each side
                    float w = i * 16;
                    // Each further jet flies wider and is thinner and fainter. For i = 2, w is 32:
                    // it ends at 152,-40 with a width of 5 and an alpha of .45. The jets come
                    // first so that the basin painted later covers their lower ends.
                    b.Line(Shapes.Smooth($"0,-262 {34 + w},{w - 300} {74 + w * 1.6f},{w * 1.2f - 200} {88 + w * 2},-40", closed: false),
                        Hex("e8ffff").A(.75f - i * .15f), 7 - i);
                }
            }, flip: left);
        b.Facet(Ink.Across(-24, 24, stone.Colours), new(-26, -30), new(-14, -190), new(14, -190), new(26, -30));
        b.Shape("-92,-196! -70,-160 0,-150 70,-160 92,-196!", Ink.Across(-92, 92, stone.Colours));
        b.Oval(0, -196, 92, 13, Ink.Down(-209, -183, water.Colours));
        b.Drop(0, -244, 26);
        b.Shape("-200,-62! -184,0! 184,0! 200,-62!", Ink.Across(-200, 200, stone.Colours));
        b.Oval(0, -62, 200, 26, stone.Light);
        // The water is smaller than the pale oval beneath it, 178 against 200, and what is left
        // around it reads as the stone rim.
        b.Oval(0, -61, 178, 19, Ink.Down(-82, -42, water.Dark, water.Middle, water.Light));
        for (float t = -150; t <= 150; t += 60)
            b.Line(t, -34, t * .96f, -4, stone.Dark.A(.4f), 4);
        for (int i = 0; i < 10; i++)
            b.Oval(b.Between(-150, 150), -61 + b.Between(-10, 10), b.Between(8, 26), 2, SKColors.White.A(.8f));
    });

    private static void Stall(Brush b, float x, float y, string cloth, string shade) => b.At(x, y, 180, () =>
    {
        foreach (float px in new[] { -124f, 124 })
            b.Post(px, 0, 220, 14, wood);
        b.Box(-116, -170, 116, -60, Hex("6c4454").A(.75f));
        b.Box(-132, -78, 132, 0, Ink.Across(-132, 132, wood.Colours), 4);
        // The loop gives six plank lines, -110 to 110 in steps of 44, so they lie evenly about the
        // middle.
        for (float t = -110; t < 120; t += 44)
            b.Line(t, -70, t, -6, wood.Dark.A(.6f), 3);
        var fruit = new[] { "ff6a5c", "ffb83c", "a8dc5c", "c87cdc", "ffe06a" };
        for (int i = 0; i < 5; i++)
            for (int k = 0; k < 7; k++)
                b.Oval(-104 + i * 52 + (k % 4 - 1.5f) * 11, -82 - k / 4 * 10, 8, 8,
                    Ink.Down(-98, -74, Mix(Hex(fruit[i]), SKColors.White, .35f), Hex(fruit[i])));
        const int Stripes = 8;
        for (int i = 0; i < Stripes; i++)
        {   // a striped awning with a scalloped hem
            // A stripe is 37.5 wide at the hem, so i = 3 runs from -37.5 to 0. Multiplying by top
            // draws the upper edge in to 111 on each side, and stripes share their corners so that
            // no gap opens.
            float a = -150 + i * 300f / Stripes, c = a + 300f / Stripes, top = .74f;
            var colour = i % 2 == 0 ? Hex(cloth) : Hex("fffaf0");
            b.Facet(Ink.Down(-270, -186, Mix(colour, SKColors.White, .2f), colour), new(a * top, -262), new(c * top, -262), new(c, -192),
                new(a, -192));
            // The oval spans its stripe and straddles the hem at -192, so its lower half hangs 17
            // below as the scallop.
            b.Oval((a + c) / 2, -192, (c - a) / 2, 17, i % 2 == 0 ? Hex(shade) : Hex("e4ccd0"));
        }
    });
}
