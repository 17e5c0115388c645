/*
 * Paints two wide pictures for the story, each from back to front in a single pass. Both share the
 * measures of the picture and end with Vignette, which darkens the corners over everything else.
 * PaintSpring builds a night scene up from its horizon. PaintFaces looks down into an oval of
 * water and clips the two figures to it, so that they appear as reflections.
 */
namespace Quellmoor.Scenes;

/// <summary>Wide pictures for the story, 1080 x 800. Their edges are dark, so that text can lie over them.</summary>
public static class Stories
{
    public const int Width = 1080, Height = 800;

    /// <summary>The last spring: the heroine finds the one water that still sings.</summary>
    public static void PaintSpring(Brush b)
    {
        // The horizon; the ground is painted from here down after stones and trees and covers
        // their feet.
        const float Ground = 560;
        Tones bark = "5c7ca4 2c4878 101c44", stone = "9cc4e0 44689c 18285c", reeds = "7cc8b0 2c6c80 102c54";
        b.Box(0, 0, Width, Height, Ink.Down(0, Ground, "0a1038 1c3878@.45 4c88b4@.85 9cdcd4"));
        b.Stars(120, 360);
        b.Moon(200, 150, 62, "e8f0ff", "8cb4ff");
        foreach (var (x, w, h) in new[] { (120f, 520f, 170f), (940, 560, 200) })
            b.Peak(x, Ground, w, h, "5c8cbc 3c689c 2c4c84");
        b.Mist(520, 70, "a8e4e4", .5f);
        // Four standing stones, the inner pair taller. Their feet reach 16 below Ground and are
        // cut off level by the ground. The sign sits at .6 of the height, at 410 for a stone of
        // 250.
        foreach (var (x, h) in new[] { (330f, 210f), (420, 250), (800, 250), (890, 210) })
        {
            b.Facet(Ink.Across(x - 30, x + 30, stone.Colours), new(x - 32, Ground + 16), new(x - 25, Ground - h),
                new(x + 4, Ground - h - 14), new(x + 27, Ground - h + 6), new(x + 34, Ground + 16));
            b.Glow(x, Ground - h * .6f, 60, Hex("5cf0e0").A(.6f));
            b.Local(x, Ground - h * .6f, () => b.Line("0,-26! 13,0! 0,26! -13,0!", "a4fff4", 4));
            b.Oval(x, Ground - h * .6f, 4, 6, "a4fff4");
        }
        b.BareTree(60, Ground + 20, 560, bark, "6ca8a8 3c7c8c 1c4c70");
        b.BareTree(1030, Ground + 20, 520, bark, "6ca8a8 3c7c8c 1c4c70");
        b.Box(0, Ground, Width, Height, Ink.Down(Ground, Height, "5cac9c 2c7480@.3 103c60@.7 081c40"));
        // Hides the straight edge between ground and stones.
        for (int i = 0; i < 60; i++)
            b.Grass(b.Between(0, Width), Ground + b.Between(-4, 30), b.Between(18, 38), 5, reeds, 14);
        b.Pool(610, 650, 250, "d8fff8 4ce0dc 147c9c", "a4dcb4 3c8488 103c60", .2f);
        b.Spring(610, 640, 150, 560, "5cf4e4");
        b.Drop(610, 390, 54);
        // The wider ring is the fainter one, so the light seems to fade away from the drop.
        foreach (float r in new[] { 96f, 128 })
            b.Line(Shapes.Ell(610, 392, r), Hex("c8fff8").A(r > 100 ? .25f : .45f), 3);
        b.Sparkle(668, 330, 26, SKColors.White);
        b.Sparkle(552, 450, 16, SKColors.White);
        // The first of two equal calls: these motes lie behind the figures, those after the front
        // grass before them. Together they put the figures in the middle of the air.
        b.Motes(46, 200, 760, "9cfff0", 3.6f);
        Figures.Put(b.Canvas, "wisp", "idle", .3f, 850, 690, .8f, "d8f0ff", rim: "8cfff0");
        Figures.Put(b.Canvas, "wisp", "idle", .7f, 938, 640, .55f, "d8f0ff", rim: "8cfff0");
        Figures.Put(b.Canvas, "heroine_staff", "idle", .4f, 300, 738, 1.3f, "bcd4f4", lines: .8f, rim: "8cfff0");
        // Rooted 10 below the lower edge, so only the blades show, in front of the heroine.
        for (int i = 0; i < 26; i++)
            b.Grass(b.Between(0, Width), 810, b.Between(40, 90), 6, "3c8c88 14486c 081c40", 26);
        b.Motes(46, 200, 760, "9cfff0", 3.6f);
        Vignette(b);
    }

    /// <summary>The end of the search: one looks into the spring, and two look back.</summary>
    public static void PaintFaces(Brush b)
    {
        // Middle and half axes of the water, which thus spans 88 to 992 across and 86 to 722 down.
        // Rim, stones, grass and rings are all derived from these four.
        const float X = 540, Y = 404, Rx = 452, Ry = 318;
        Tones stone = "e8e0f8 9c94c8 443c78", reeds = "a8e8a8 3c9c88 104860";
        b.Box(0, 0, Width, Height, Ink.Down(0, Height, "6cc08c 2c8474@.5 0c3c5c"));
        for (var i = 0; i < 150; i++)
            b.Grass(b.Between(0, Width), b.Between(20, Height + 20), b.Between(26, 60), 5, reeds, 16);
        using var rim = Shapes.Ell(X, Y + 10, Rx + 34, Ry + 32);
        using var water = Shapes.Ell(X, Y, Rx, Ry);
        b.Shape(rim, "1c3c5c");
        // Forty stones, 9 degrees apart, with their middles 22 and 20 outside the water. They are
        // up to 44 in half width, so they reach into the oval; the water painted afterwards covers
        // their inner ends and gives a clean shore.
        for (var i = 0; i < 40; i++)
        {
            var angle = i * MathF.Tau / 40;
            var (x, y, size) = (X + MathF.Cos(angle) * (Rx + 22), Y + 10 + MathF.Sin(angle) * (Ry + 20), b.Between(34, 44));
            b.Oval(x + 4, y + 9, size, size * .72f, Hex("0c2c4c").A(.6f), 4);
            b.Oval(x, y, size, size * .7f, Ink.Slant(x - size, y - size, x + size * .8f, y + size, stone.Colours));
            b.Oval(x - size * .3f, y - size * .3f, size * .36f, size * .15f, SKColors.White.A(.4f), 3);
        }
        b.Shape(water, Ink.Down(Y - Ry, Y + Ry, "0c4c84 1c8cb4@.3 4cd0d8@.72 b4fff0"));
        // The figures stand at 884, below the water and even below the picture. The clip leaves
        // only the part of them that falls within the oval.
        b.Clip(water, () =>
        {
            b.Glow(X, Y + 40, 420, Hex("b4fff4").A(.6f), .8f);
            // Shafts of light that fan out: 40 wide and 104 apart at the top, 100 wide and 150
            // apart at the bottom.
            for (var i = 0; i < 9; i++)
                b.Facet(Hex("d4fff8").A(.1f), new(X - 420 + i * 104, Y - Ry), new(X - 380 + i * 104, Y - Ry), new(X - 560 + i * 150, Y + Ry),
                    new(X - 660 + i * 150, Y + Ry));
            // the same face, once with the sun in it and once with the moon
            Figures.Put(b.Canvas, "aennil", "idle1", .3f, 756, 884, 1.375f, "dce4ff", mirrored: true, lines: .62f, rim: "e0d4ff", eyesOpen: true, unarmed: true);
            Figures.Put(b.Canvas, "heroine_dagger", "idle1", .3f, 324, 884, 2.75f, "fafffc", mirrored: false, lines: .62f, rim: "fff4c0", eyesOpen: true,
                unarmed: true);
            // Laid over the figures, so that they seem to be under water: hardly visible at the
            // top, .6 at the bottom, where they sink into the colour.
            b.Box(0, Y - Ry, Width, Y + Ry, Ink.Down(Y - Ry, Y + Ry, Hex("2c9ccc").A(.04f), Hex("5ce0e8").A(.1f), Hex("2cacc8").A(.6f)));
            // Rings around 540, 618, growing from 40 x 11 to 336 x 95 while they get thinner and
            // fainter, from .75 to .23. A seventh ring would bring the alpha below zero.
            for (var i = 0; i < 5; i++)
                b.Line(Shapes.Ell(X, Y + 214, 40 + i * 74, 11 + i * 21), Hex("f0fffc").A(.75f - i * .13f), 5 - i * .7f);
            b.Glints(46, Y - 120, Y + Ry, Hex("ffffff").A(.5f), centre: X, spread: 320);
        });
        // Drawn outside the clip, which would cut away the outer half of the line.
        b.Line(water, Hex("e4fffc").A(.75f), 6);
        b.Drop(X, Y + 128, 24);
        b.Sparkle(X + 30, Y + 92, 20, SKColors.White);
        b.Sparkle(X - 330, Y - 150, 18, SKColors.White);
        b.Sparkle(X + 348, Y - 110, 24, SKColors.White);
        for (var i = 0; i < 46; i++)
        {
            // Since y grows downwards, angles between 0 and pi give only the lower half of the
            // oval: this grass stands on the near shore, in front of the stones.
            var angle = b.Between(.1f, MathF.PI - .1f);
            b.Grass(X + MathF.Cos(angle) * (Rx + 40), Y + 50 + MathF.Sin(angle) * (Ry + 44), b.Between(34, 70), 5, reeds, 16);
        }
        // The size decides the colour too: above 16 white, up to and including 16 violet.
        foreach (var (x, y, size) in new[] { (96f, 640f, 22f), (150, 706, 17), (60, 716, 15), (968, 660, 21), (1020, 722, 17), (910, 734, 15),
            (112, 130, 15), (990, 108, 16) })
            b.Flower(x, y, size, Hex(size > 16 ? "ffffff" : "c8b4ff"), Hex("ffd04a"));
        b.Motes(40, 60, 760, "e4fff4", 3.8f);
        Vignette(b);
    }

    /// <summary>
    /// Clear up to .66 of a radius of about 734, which is 485 units from the middle at 540, 384,
    /// then rising to .75. The corners, 682 away, get about .59, the sides about .17, while the
    /// middle of the upper and lower edges stays clear.
    /// </summary>
    private static void Vignette(Brush b) => b.Box(0, 0, Width, Height,
        SKShader.CreateRadialGradient(new(Width / 2f, Height * .48f), Width * .68f,
            [Hex("080c24").A(0), Hex("080c24").A(0), Hex("080c24").A(.75f)], [0, .66f, 1], SKShaderTileMode.Clamp));
}
