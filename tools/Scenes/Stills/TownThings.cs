/*
 * Paints the things that stand in the town or pass over it, from fountain and trees to birds and
 * the shade of a cloud. All gives each picture a name, a size and the action that draws it. Round
 * things are built from ovals flattened by the slanted view: a shadow, a wall set lower, then the
 * rim and what it holds. Each painter works from the back to the front and from the ground up, so
 * moving a call changes what covers what. Positions are fixed to the size of the picture, and the
 * two must change together.
 */
namespace Quellmoor.Scenes;

/// <summary>What stands in the town, seen from above at a slant: each thing on the lower edge of its picture.</summary>
public static class TownThings
{
    private static readonly Tones wood = "d8a070 94604c 54343c", stone = "fff4e0 d8c8c8 8c7c9c", water = "e0fff8 5cd8dc 2490b8", iron = "8c84a4 4c4464 2c2440",
        leaves = "e0f488 9cd458 4ca054 2c7458", blossoms = "fff0f4 ffc4d8 f490b8 b8608c";

    public static readonly (string Name, int Width, int Height, Action<Brush> Paint)[] All =
    [
        ("town_fountain", 640, 600, PaintFountain),
        ("town_spring", 420, 290, PaintSpring),
        ("town_grove", 760, 480, b => PaintTree(b, 380, 450, 168, 82, 400, 150, leaves)),
        ("town_tree", 620, 420, b => PaintTree(b, 310, 386, 116, 54, 350, 124, blossoms)),
        ("town_lamp", 340, 380, PaintLamp),
        ("town_hedge", 440, 150, PaintHedge),
        ("town_birds", 260, 250, PaintBirds),
        ("town_petal", 30, 30, b => b.Shape(Shapes.Lens(3, 17, 14, 8, 27, 15, 13), Hex("ffc0d4"))),
        ("town_cloud", 190, 120, PaintShade),
    ];

    /// <summary>Three basins, one above the other, and the drop of the springs on top.</summary>
    private static void PaintFountain(Brush b)
    {
        // X is the middle of the picture. The shadow, the lowest part, ends at 408 + 46 + 144 =
        // 598 of 600, so a larger Deep or Y needs a taller picture.
        const float X = 320, Y = 408, Rim = 262, Deep = 140;
        b.Oval(X + 26, Y + 46, Rim + 22, Deep + 4, Hex("4c2c5c").A(.3f), 9);
        b.Oval(X, Y + 44, Rim + 2, Deep, Ink.Across(X - Rim, X + Rim, stone.Light, stone.Middle, stone.Dark));
        // Angles between 0 and pi point downwards in the picture, so the joints appear only on the
        // front of the wall, the part one can see.
        for (float angle = .15f; angle < 3; angle += .2f)
            b.Line(X + MathF.Cos(angle) * Rim, Y + MathF.Sin(angle) * Deep + 8, X + MathF.Cos(angle) * (Rim + 1), Y + MathF.Sin(angle) * Deep + 42, stone.Dark.A(.5f), 3.4f);
        b.Oval(X, Y + 4, Rim, Deep, Mix(stone.Middle, stone.Dark, .2f));
        b.Oval(X, Y, Rim, Deep, Ink.Across(X - Rim, X + Rim, SKColors.White, stone.Light, stone.Middle));
        b.Oval(X, Y, Rim - 30, Deep - 21, stone.Dark);
        using (var pool = Shapes.Ell(X, Y + 6, Rim - 32, Deep - 26))
        {
            b.Shape(pool, Ink.Down(Y - Deep, Y + Deep, "1c84ac 38b8cc@.45 84f0e4"));
            // The rings and the scattered glints reach beyond the water in places, and the clip
            // keeps them off the stone.
            b.Clip(pool, () =>
            {
                b.Glow(X, Y + 6, 210, Hex("b0fff0").A(.8f), .55f);
                for (int i = 0; i < 4; i++)
                    b.Line(Shapes.Ell(X, Y + 8, 90 + i * 42, 46 + i * 23), SKColors.White.A(.55f - i * .1f), 4);
                for (int i = 0; i < 40; i++)
                    b.Oval(X + b.Between(-220, 220), Y + b.Between(-100, 110), b.Between(8, 26), b.Between(1.5f, 3), SKColors.White.A(b.Between(.3f, .8f)));
            });
        }
        // From here the fountain grows upwards. Each bowl follows its pillar and its jets, so that
        // it hides the top of the one and the beginning of the others.
        Pillar(Y + 20, Y - 96, 40);
        Fans(Y - 100, 148, 122, 64);
        Bowl(Y - 96, 142, 46);
        Pillar(Y - 100, Y - 196, 24);
        Fans(Y - 200, 76, 66, 92);
        Bowl(Y - 196, 72, 25);
        b.Glow(X, Y - 262, 120, Hex("8cfff0").A(.8f));
        b.Drop(X, Y - 258, 36);
        // Foam where the water comes down. It is drawn last so that it also washes over the foot
        // of the pillar.
        for (int i = 0; i < 26; i++)
            b.Oval(X + b.Between(-170, 170), Y + b.Between(-6, 34), b.Between(4, 12), b.Between(3, 7), SKColors.White.A(.45f), 2);

        // The shaft narrows to .55 of its breadth at the top, from 40 to 22 for the lower one.
        void Pillar(float foot, float top, float half) =>
            b.Facet(Ink.Across(X - half, X + half, stone.Light, stone.Middle, stone.Dark), new(X - half, foot), new(X - half * .55f, top), new(X + half * .55f, top),
                new(X + half, foot));

        // The body is drawn first, and the rim and the water then cover its flat upper edge. Here
        // y is the middle of the rim, not its front.
        void Bowl(float y, float reach, float deep)
        {
            using var bowl = Shapes.Smooth($"{X - reach},{y}! {X - reach * .7f},{y + deep * 1.1f} {X},{y + deep * 1.7f} {X + reach * .7f},{y + deep * 1.1f} {X + reach},{y}!");
            b.Shape(bowl, Ink.Across(X - reach, X + reach, stone.Light, stone.Middle, stone.Dark));
            b.Oval(X, y, reach, deep, Ink.Across(X - reach, X + reach, SKColors.White, stone.Light, stone.Middle));
            b.Oval(X, y + 2, reach - 13, deep - 7, Ink.Down(y - deep, y + deep, water.Dark, water.Middle, water.Light));
            b.Line(Shapes.Ell(X, y + 2, reach * .5f, deep * .45f), SKColors.White.A(.6f), 3);
        }

        // water that falls over the rim all round
        void Fans(float y, float reach, float spread, float fall)
        {
            for (int i = 0; i < 13; i++)
            {
                // t runs from -1 at the left to 1 at the right and must not leave that range, or
                // the roots become NaN. The jets in the middle fall lowest, as they are nearest to
                // the viewer: in the lower tier t = 0 ends 64 + 74 = 138 below y, t = 1 only about
                // 87.
                float t = i / 6f - 1, from = X + t * reach * .96f, to = X + t * (reach + spread * .42f), low = y + fall + 74 * MathF.Sqrt(1 - t * t * .9f);
                using var jet = Shapes.Smooth($"{from},{y + 26 * MathF.Sqrt(1 - t * t)} {(from + to * 2) / 3},{y + fall * .4f + 14} {to},{low}", closed: false);
                b.Line(jet, Hex("c4fff8").A(.5f), 9);
                b.Line(jet, SKColors.White.A(.75f), 3.4f);
                b.Oval(to, low, 14, 5, SKColors.White.A(.6f), 1.5f);
            }
        }
    }

    /// <summary>One of the old springs: it rises among crystals in a ring of stones, and shines.</summary>
    private static void PaintSpring(Brush b)
    {
        const float X = 210, Y = 206;
        b.Oval(X + 14, Y + 20, 132, 64, Hex("4c2c5c").A(.3f), 7);
        b.Oval(X, Y + 16, 118, 58, Ink.Across(X - 118, X + 118, stone.Light, stone.Middle, stone.Dark));
        b.Oval(X, Y, 118, 58, Ink.Across(X - 118, X + 118, SKColors.White, stone.Light, stone.Middle));
        b.Oval(X, Y, 96, 45, stone.Dark);
        b.Oval(X, Y + 4, 94, 41, Ink.Down(Y - 40, Y + 44, "1c84ac 4ccccc a4fff0"));
        // The further a crystal stands from the middle, the more it is turned, to the side on
        // which it stands: 4 at 46, but 30 at 84. So the group spreads like a fan.
        foreach (var (x, y, s, turn) in new[] { (-70f, -14f, 66f, -20f), (-48, -24, 84, -6), (66, -18, 74, 16), (46, -28, 56, 4), (84, -2, 44, 30) })
            b.Crystal(X + x, Y + y, s, s * .34f, turn, "e8fffc 74dcec 3c84d0");
        b.Spring(X, Y + 6, 62, 170, "6cf8e8");
        for (int i = 0; i < 11; i++)
        {
            // Eleven steps from .25 to 2.9 cover the front of the ring evenly about its lowest
            // point; the back stays free.
            float angle = .25f + i * .265f;
            b.Grass(X + MathF.Cos(angle) * 118, Y + 20 + MathF.Sin(angle) * 54, 17, 5, leaves, 9);
            if (i % 2 == 0)
                b.Flower(X + MathF.Cos(angle) * 120, Y + 12 + MathF.Sin(angle) * 54, 8, Hex(i % 4 == 0 ? "ffffff" : "ffb8d0"), Hex("ffc83c"));
        }
    }

    /// <summary>A tree in a round bed, whose wall is a bench.</summary>
    private static void PaintTree(Brush b, float x, float y, float reach, float deep, float height, float spread, Tones crown)
    {
        // Here y is the front edge of the bench, and the middle of the bed lies deep above it. The
        // shadow ends at y + 30, which for town_grove is 480, the full height of the picture.
        b.Oval(x + 12, y - deep + 30, reach + 10, deep, Hex("4c2c5c").A(.3f), 6);
        b.Oval(x, y - deep + 24, reach, deep, Ink.Across(x - reach, x + reach, stone.Light, stone.Middle, stone.Dark));
        b.Oval(x, y - deep, reach, deep, Ink.Across(x - reach, x + reach, wood.Light, Mix(wood.Light, wood.Middle, .6f), wood.Middle));
        // The joints run outwards from the edge of the bed to the edge of the seat, which makes 28
        // boards of the ring.
        for (float angle = 0; angle < MathF.Tau; angle += MathF.Tau / 28)
            b.Line(x + MathF.Cos(angle) * (reach - 24), y - deep + MathF.Sin(angle) * (deep - 12), x + MathF.Cos(angle) * reach, y - deep + MathF.Sin(angle) * deep, wood.Dark.A(.6f), 3);
        b.Oval(x, y - deep, reach - 24, deep - 12, stone.Dark);
        b.Oval(x, y - deep + 3, reach - 27, deep - 15, Ink.Down(y - 2 * deep, y, leaves.At(.75f), leaves.Middle, leaves.At(.25f)));
        // The number of flowers follows the size of the bed: 42 for a reach of 168, 29 for 116.
        // Keeping away between .3 and .92 holds them off the trunk and inside the edge.
        for (int i = 0; i < reach / 4; i++)
        {
            float angle = b.Between(0, MathF.Tau), away = b.Between(.3f, .92f);
            b.Flower(x + MathF.Cos(angle) * away * (reach - 32), y - deep + MathF.Sin(angle) * away * (deep - 19), b.Between(6, 9),
                Hex(new[] { "ffffff", "ffb8d0", "ffe06a", "c8a0f0" }[i % 4]), Hex("ffc83c"));
        }
        // The trunk stands a little in front of the middle. Since deep is taken from the height as
        // well, it cancels out, and the top comes to y + 8 - height, for town_grove 450 + 8 - 400
        // = 58.
        float foot = y - deep + 8;
        b.Stand(foot, () => b.Tree(x, foot, height - deep, spread, crown, wood, 9, 19), strength: .26f);
    }

    /// <summary>A lamp with a banner and a basket of flowers.</summary>
    private static void PaintLamp(Brush b)
    {
        // Foot moves only the base and the lower end of the pole. The arm, banner, basket and
        // lantern have heights of their own and would stay where they are.
        const float X = 170, Foot = 356;
        b.Oval(X + 6, Foot + 4, 58, 18, Hex("4c2c5c").A(.3f), 5);
        b.Oval(X, Foot, 52, 19, Ink.Across(X - 52, X + 52, stone.Light, stone.Middle, stone.Dark));
        b.Oval(X, Foot - 8, 52, 19, stone.Light);
        b.Oval(X, Foot - 8, 42, 13, leaves.At(.6f));
        b.Stand(Foot - 6, () =>
        {
            b.Box(X - 6, 62, X + 6, Foot - 6, Ink.Across(X - 6, X + 6, iron.Colours), 3);
            b.Box(X - 12, Foot - 40, X + 12, Foot - 6, Ink.Across(X - 12, X + 12, iron.Colours), 5);
            b.Line(X - 46, 118, X + 46, 118, iron.Dark, 5);
            b.Banner(X + 32, 122, 42, 92, "7cc8f0 4488cc 345494");
            b.Line(X - 36, 118, X - 36, 140, iron.Dark, 3);
            b.Oval(X - 36, 152, 23, 15, wood.Middle);
            for (int i = 0; i < 14; i++)
                b.Oval(X - 36 + b.Between(-26, 26), 144 + b.Between(-9, 20), 9, 6, leaves.At(b.Between(0, .9f)));
            for (int i = 0; i < 9; i++)
                b.Flower(X - 36 + b.Between(-25, 25), 142 + b.Between(-10, 20), 8, Hex(new[] { "ff8cac", "ffffff", "ffd84c" }[i % 3]), Hex("ffb83c"));
        });
        b.Lantern(X, 14, 32, "ffe08c");
        // These flowers follow the pole so that they stand before its foot.
        for (int i = 0; i < 8; i++)
            b.Flower(X - 38 + i * 11, Foot - 8 + i % 3 * 4 - 4, 7, Hex(new[] { "ffffff", "ffb8d0", "ffe06a" }[i % 3]), Hex("ffc83c"));
    }

    private static void PaintHedge(Brush b)
    {
        b.Oval(226, 130, 216, 18, Hex("4c2c5c").A(.3f), 6);
        // Nine bushes, from 44 to 396. The step is matched to their size of 42, so that they close
        // into one hedge; change both together.
        for (float x = 44; x < 420; x += 44)
            b.Bush(x, 96 + b.Between(-5, 5), 42, leaves, 8);
        for (int i = 0; i < 26; i++)
            b.Flower(b.Between(20, 420), b.Between(60, 128), b.Between(7, 10), Hex(i % 3 == 0 ? "ffffff" : "ff9cb8"), Hex("ffd04c"));
    }

    /// <summary>A flock, and far below it its shadow.</summary>
    private static void PaintBirds(Brush b)
    {
        foreach (var (x, y, s) in new[] { (60f, 60f, 1f), (112, 36, .9f), (150, 74, 1.1f), (200, 50, .85f), (96, 96, .9f) })
        {
            // The shadow lies 130 lower and is a little smaller. The highest one begins near 138
            // and the lowest bird ends near 119, so no shadow falls on a bird, though both are
            // drawn in one pass.
            b.Local(x + 34, y + 130, () => Dove(Hex("4c2c5c").A(.28f), Hex("4c2c5c").A(.28f), 2), s * .9f);
            b.Local(x, y, () => Dove(SKColors.White, Hex("c8d4f0"), 0), s);
        }

        // Serves bird and shadow alike: the shadow gets one colour for both tones and a blur, the
        // bird two tones and sharp edges.
        void Dove(SKColor light, SKColor shade, float blur)
        {
            b.Shape("4,-2! 0,-18 -16,-34! -18,-18 -10,-2!", light, blur);
            b.Shape("-10,-3! -28,-8! -26,5! -10,2!", shade, blur);
            b.Shape("-14,-1 0,-7 14,-6 20,-2! 12,4 0,5", light, blur);
            b.Shape("5,0! 2,14 -12,26! -16,12 -8,0!", shade, blur);
        }
    }

    /// <summary>What a cloud takes of the sun: drawn large, it is as soft as it should be.</summary>
    private static void PaintShade(Brush b)
    {
        // Where ovals overlap the shade adds up: one takes .12, and four would take 1 - .88^4,
        // about .4. At least 24 stays free on each side for the blur to run out, as a cut edge
        // would show when the picture is enlarged.
        foreach (var (x, y, rx, ry) in new[] { (70f, 64f, 42f, 26f), (104, 54, 46, 30), (128, 68, 36, 22), (90, 74, 50, 20) })
            b.Oval(x, y, rx, ry, Hex("3c3070").A(.12f), 9);
    }
}
