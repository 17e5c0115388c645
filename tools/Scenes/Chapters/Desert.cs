/*
 * Paints a desert temple at noon in layers, from the sky down to the dunes before the floor. The
 * Paint overrides set out the places and sizes, and the private helpers build the larger pieces
 * from flat shapes: pyramids, temple, obelisks, stone cat, dunes and jars. The static palettes tie
 * the pieces together. Helpers that use At work around an origin at the foot of the piece, with
 * negative y upwards; those that use Stamp reckon in picture coordinates. Nearer things are
 * painted later, because each call covers what is already there.
 */
namespace Quellmoor.Scenes;

/// <summary>Chapter 8. Noon over a temple that the sand is taking back.</summary>
public sealed class Desert() : Scene("desert", "#fff2d8")
{
    /// <summary>
    /// shade begins with the middle colour of sandstone, so recessed or turned-away parts still
    /// look like the same stone.
    /// </summary>
    private static readonly Tones sandstone = "ffe6a8 e0a868 9a6054", shade = "e0a868 a8686c 6a4064", leaves = "b4d868 5ca05c 2c6c5c",
        bark = "d09a6a 8a5c50 54384c";
    private static readonly Tones turquoise = "a4f4e0 2cb4b0 1c6c84";

    protected override void PaintSky(Brush b)
    {
        b.Backdrop("1c9cd8 64ccec@.4 c8f0e0@.75 fff0c0");
        b.Sun(330, 170, 74, "fffff0", "fff4b0");
        b.Feathers(6, -360, -40, "fffbe8", .34f);
    }

    protected override void PaintClouds(Brush b)
    {
        b.Cloud(1180, 300, 460, "ffffff f4fcf4 b8e4e8", .22f);
        b.Cloud(1900, 220, 520, "ffffff f4fcf4 b8e4e8", .22f);
        b.Cloud(640, -190, 420, "ffffff f4fcf4 b8e4e8", .2f);
        b.Cloud(1560, -110, 520, "ffffff f4fcf4 b8e4e8", .2f);
        b.Birds(860, -20, 5, 34, "5c5468");
    }

    protected override void PaintFar(Brush b)
    {
        foreach (var (x, w, h) in new[] { (420f, 560f, 300f), (900, 360, 190), (1640, 700, 380), (2040, 320, 170) })
            Pyramid(b, x, 690, w, h);
        // Painted after the pyramids, so that the sand runs over their straight bases at y 690.
        b.Hills(676, 30, 4, .3f, Ink.Down(630, 760, "fce0a0 f0b878"), 2);
        b.Mist(690, 60, "fff0c8", .55f);
    }

    protected override void PaintMiddle(Brush b)
    {
        b.Hills(726, 24, 3, .6f, Ink.Down(690, 800, "f8cc84 d89460"), 2);
        Temple(b, 560, 752, 1);
        foreach (float x in new[] { 1240f, 1420 })
            Obelisk(b, x, 756, 420);
        foreach (var (x, h) in new[] { (1060f, 300f), (1760, 360), (1850, 270), (100, 290) })
            b.Palm(x, 756, h, leaves, bark);
        Guardian(b, 2010, 758, 1);
        b.Mist(756, 30, "ffe4b0", .5f);
    }

    protected override void PaintNear(Brush b)
    {
        b.Column(130, 788, 96, 520, sandstone);
        b.Column(1000, 788, 96, 300, sandstone);
        b.Column(1540, 788, 96, 560, sandstone);
        b.Rocks(16, 778, 796, 16, 54, sandstone);
        b.Palm(1330, 786, 470, leaves, bark);
        b.Palm(330, 786, 380, leaves, bark);
    }

    protected override void PaintGround(Brush b)
    {
        b.Flagstones("ffe2a4 eebc7c c88858 8c5450", .1f, 20);
        // the sand drifts over the stones and leaves a clear lane
        foreach (var (top, bottom, row) in new[] { (Floor - 6f, 806f, .2f), (1016, 1090, .7f) })
        {
            // The outline runs up the left side, along the top to the right and back along the
            // bottom. It starts and ends 8 units outside the picture, which keeps the upright
            // sides out of sight. The path is disposed at the end of each pass, after Shape has
            // used it.
            using var drift = new SKPath();
            drift.MoveTo(-8, bottom);
            // The strips are told apart by their top alone, so this test needs Floor - 6 to stay
            // below 900. The far strip waves mainly along its lower edge and the near one along
            // its upper edge, the sides that face the lane. With a wave of .5 the far lower edge
            // drops by 9, and the near upper edge lies at 1016 + 14 - 8 = 1022.
            bool far = top < 900;
            for (float x = -8; x <= Width + 8; x += 8)
                drift.LineTo(x, (far ? top : top + 14) - b.Wave(x, 7, row) * (far ? 4 : 16));
            for (float x = Width + 8; x >= -8; x -= 8)
                drift.LineTo(x, bottom + (far ? b.Wave(x, 8, row + .1f) * 18 : 0));
            drift.Close();
            b.Shape(drift, Ink.Down(top - 10, bottom + 10, "ffecb4 f4c482 dca064"));
        }
        b.Streaks(60, 790, 1070, "fff0c0 e8b070 b87850", .3f);
        b.Rocks(14, 1030, 1066, 8, 26, sandstone);
        for (int i = 0; i < 10; i++)
            b.Grass(b.Between(0, Width), b.Between(782, 800), b.Between(18, 34), 6, "d4d070 8c8c50", 12);
        b.Aside(() => Dunes(b));
    }

    protected override void PaintLight(Brush b) => b.Rays(7, "fff4c0", .13f);

    protected override void PaintAir(Brush b) => b.Motes(34, 420, 1000, "ffe8a0", 2.6f);

    protected override void PaintFront(Brush b)
    {
        using var drift = b.Ridge(1064, 12, 6, .2f, 2);
        b.Shape(drift, Ink.Down(1046, 1106, "f0b878 c07c54@.57 00c07c54"));
        foreach (float x in new[] { 300f, 1240, 1980 })
            b.Grass(x, 1090, 74, 9, "a8b060 5c7050", 26);
    }

    /// <summary>Waves of sand that bury what the temple has lost.</summary>
    private static void Dunes(Brush b)
    {
        b.Box(0, Height, Width, Foot, Ink.Down(Height, Foot, "dca064 e8b070@.25 c88858@.7 8c5450"));
        // The ridges go from back to front, each lower in the picture and taller in its waves, so
        // a nearer dune covers the one behind it.
        foreach (var (y, h, waves, row) in new[] { (1160f, 24f, 3, .2f), (1262, 34, 2, .5f), (1384, 44, 2, .8f) })
        {
            using var dune = b.Ridge(y, h, waves, row, 2);
            b.Shape(dune, Ink.Down(y - h, y + 150, "ffe0a0 e8ac70@.3 00c88858"));
            // Ripples spread out and fade below the crest: the offsets are 10.5, 24, 40.5, 60 and
            // 82.5, and the opacity falls from .175 to .075. A seventh ripple or more would need
            // another formula, since the opacity reaches zero at i = 8.
            for (int i = 1; i < 6; i++)
                b.Line(dune.Moved(0, i * (9 + i * 1.5f)), Hex("a86848").A(.2f - i * .025f), 3);
        }
        b.Boulders(18, 46, sandstone, "8c5450", 1170);
        Jar(b, 430, 1250, 1);
        Jar(b, 1650, 1330, 1.3f);
        b.Column(980, 1330, 90, 120, sandstone);
        b.Tufts(26, 44, "c8c870 8c8c50 5c6048", "6c4c48");
        b.Dusk("5c2c40", strength: .65f);
    }

    private static void Jar(Brush b, float x, float y, float size) => b.At(x, y, 90, () =>
    {
        // Shadow, body, glazed band and dark mouth are laid over one another in that order. The
        // band reaches 53 to either side and the body 58, so the band stays on the jar.
        b.Oval(8, 4, 62, 10, Hex("8c5450").A(.5f), 5);
        b.Shape("-40,4! -58,-40 -40,-84 -18,-100! -22,-120! 22,-120! 18,-100! 40,-84 58,-40 40,4!", Ink.Across(-58, 58, shade.Colours));
        b.Shape("-53,-56! -50,-70 0,-60 50,-70 53,-56! 0,-44", Ink.Across(-53, 53, turquoise.Colours));
        b.Oval(0, -120, 22, 6, "54304c");
    }, size, -16);

    private static void Pyramid(Brush b, float x, float y, float width, float height) => b.Stamp(x, width, () =>
    {
        var stone = sandstone.Through("f4ecc4", .35f);
        // The edge between the two faces stands .14 of the width to the right of the middle, so
        // the lit left face takes 64% of the base and the darker one 36%. For x = 420 and width
        // 560 the corners are at 140 and 700, and the edge meets the ground at 498.4.
        SKPoint top = new(x, y - height), left = new(x - width / 2, y), right = new(x + width / 2, y), edge = new(x + width * .14f, y);
        b.Facet(Ink.Down(top.Y, y, stone.Light, Mix(stone.Light, stone.Middle, .5f)), top, left, edge);
        b.Facet(Ink.Down(top.Y, y, Mix(stone.Middle, stone.Dark, .5f), stone.Middle), top, edge, right);
        // Courses of stone: t is the share of the height below the tip. The faces are straight, so
        // scaling their base offsets by the same t ends each line exactly on an edge. With x =
        // 420, width 560 and t = .2, the lit part runs from 364 to 435.68 and the other on to 476.
        for (float t = .12f; t < 1; t += .08f)
        {
            b.Line(x - width / 2 * t, top.Y + height * t, x + width * .14f * t, top.Y + height * t, stone.Dark.A(.22f), 2);
            b.Line(x + width * .14f * t, top.Y + height * t, x + width / 2 * t, top.Y + height * t, stone.Dark.A(.3f), 2);
        }
        // The bright cap is the lit face cut off at t = .1, hence .05 and .014 of the width. A
        // change to the .14 above has to be carried over here.
        b.Facet(Hex("fff6c0"), top, new(x - width * .05f, top.Y + height * .1f), new(x + width * .014f, top.Y + height * .1f));
    });

    private static void Temple(Brush b, float x, float y, float size) => b.At(x, y, 400, () =>
    {
        b.Box(-300, -324, 300, 0, Ink.Down(-300, 0, Hex("3c2848"), shade.Dark));
        b.Glow(0, -110, 230, Hex("ffb45a").A(.6f));
        using var door = Masonry.Arched(0, -150, 130, 150);
        // The door is filled over this 26 wide stroke, so only its outer half remains as a frame
        // 13 wide.
        b.Line(door, sandstone.Middle, 26);
        b.Shape(door, Ink.Down(-240, 0, "8c4c3c ffb45a fff0b0"));
        // The columns stand at -30 and are 290 high, which brings their tops to -320, the
        // underside of the beam.
        foreach (float cx in new[] { -270f, -165, 165, 270 })
            b.Column(cx, -30, 62, 290, sandstone, broken: false);
        var beam = new SKPath();
        beam.AddPoly([new(-340, -320), new(340, -320), new(340, -380), new(-340, -380)]);
        b.Wall(beam, sandstone, 24, .4f);
        for (float t = -300; t <= 300; t += 60)
            b.Local(t, -350,
            () => b.Shape("0,-16 13,0 0,16 -13,0", Ink.Down(-16, 16, turquoise.Colours)));
        b.Facet(Ink.Across(-350, 350, sandstone.Colours), new(-356, -378), new(0, -486), new(356, -378));
        b.Facet(Ink.Across(-300, 300, shade.Colours), new(-280, -390), new(0, -466), new(280, -390));
        b.Oval(0, -420, 30, 30, Ink.Down(-450, -390, Hex("fff4b0"), Hex("f4a83c")));
        b.Line(Shapes.Ell(0, -420, 30, 30), turquoise.Middle, 7);
        // Each step is 22 wider to either side and 16 lower than the last, but 18 high, so they
        // overlap by 2 and leave no gap. The top one starts at -34 and hides the column feet at
        // -30.
        for (int i = 0; i < 3; i++)
            b.Box(-340 - i * 22, -34 + i * 16, 340 + i * 22, -16 + i * 16, Ink.Across(-360, 360, sandstone.Colours), 2);
    }, size);

    private static void Obelisk(Brush b, float x, float y, float height) => b.Stamp(x, 60, () =>
    {
        // The shaft ends 34 below the tip, where the gilded point begins. Its two faces share a
        // slanting edge from x + 6 at the foot to x + 2 at the top, and both halves must use the
        // same numbers or a gap opens.
        b.Facet(sandstone.Light, new(x - 30, y), new(x - 18, y - height + 34), new(x + 2, y - height + 34), new(x + 6, y));
        b.Facet(sandstone.Middle, new(x + 6, y), new(x + 2, y - height + 34), new(x + 18, y - height + 34), new(x + 30, y));
        b.Facet(Hex("fff0a0"), new(x - 18, y - height + 34), new(x, y - height), new(x + 2, y - height + 34));
        b.Facet(Hex("e0a040"), new(x + 18, y - height + 34), new(x, y - height), new(x + 2, y - height + 34));
        // Signs sit on the lit face and stay clear of the point and the base. With y = 756 and
        // height 420 they run from 406 to 670 in steps of 44, seven in all.
        for (float gy = y - height + 70; gy < y - 50; gy += 44)
            b.Local(x - 9, gy, () => b.Line(b.Chance(.5f) ? "-6,-8! 6,-8! 6,4! -6,10!" : "0,-10 8,0 0,10 -8,0", turquoise.Middle, 3.4f));
        b.Box(x - 42, y - 26, x + 42, y, Ink.Across(x - 42, x + 42, sandstone.Colours), 3);
    });

    /// <summary>A lying stone cat with the face of the spring's keeper.</summary>
    private static void Guardian(Brush b, float x, float y, float size) => b.At(x, y, 260, () =>
    {
        // The plinth is 50 high, and the body and paws rest on it at y -50. Body, paws, head and
        // face follow in that order, each over the last.
        b.Box(-190, -50, 200, 0, Ink.Across(-190, 200, sandstone.Colours), 4);
        b.Shape("-40,-50! -30,-150 40,-186 120,-170 180,-110 188,-50!", Ink.Down(-186, -50, sandstone.Colours));
        b.Shape("-180,-50! -184,-80 -150,-92 -20,-90 30,-50!", Ink.Down(-92, -50, sandstone.Colours));
        b.Shape("-112,-100! -122,-190 -104,-262! -84,-246! -46,-246! -28,-264! 4,-190 10,-90!", Ink.Across(-112, 10, sandstone.Colours));
        b.Shape("-96,-150 -100,-200 -60,-226 -30,-200 -30,-150 -62,-120", Ink.Across(-100, -30, Hex("fff0c4"), sandstone.Middle));
        // The face is centred on x -64: the eyes lie 16 to either side, and the jewel on the brow
        // uses the same x.
        foreach (float ex in new[] { -80f, -48 })
            b.Oval(ex, -184, 7, 4.4f, turquoise.Middle);
        b.Shape("-72,-166 -58,-166 -65,-156", sandstone.Dark);
        foreach (float s in new[] { -118f, -136, -154 })
            b.Line(-112, s, -94, s - 4, turquoise.Middle, 6);
        b.Local(-64, -236, () => b.Shape("0,-14 10,0 0,14 -10,0", Ink.Down(-14, 14, turquoise.Colours)));
    }, size);
}
