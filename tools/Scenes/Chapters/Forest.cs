/*
 * Paints a road through a summer wood in layers, from the sky to the grass in front. The far,
 * middle and near layers repeat one pattern, a row of trees and then a hedge over their feet, with
 * larger trees each time. Their leaves come from one palette, tinted less the nearer they stand:
 * .62, then .3, then not at all. Canopy and Signpost build the two pieces that need more than a
 * few calls, and PaintNear places both.
 */
namespace Quellmoor.Scenes;

/// <summary>Chapter 2. A road through a summer wood: green on green, sun through the leaves.</summary>
public sealed class Forest() : Scene("forest", "#fffbe8")
{
    private static readonly Tones Leaves = "d6f07e 9bd456 58a94e 2c7f52 1b5a50", bark = "c79a6a 8e6650 55382f", stone = "dfe6e2 9cabb0 5e6e80";
    private static readonly Tones wood = "d8a874 9a6c4c 573c38";

    protected override void PaintSky(Brush b)
    {
        b.Backdrop("3f9be6 79c8f4@.38 c4ecf5@.75 fff3d2");
        b.Sun(420, 190, 60, "fffbe0", "fff3c0");
    }

    protected override void PaintClouds(Brush b)
    {
        foreach (var (x, y, w) in new[] { (980f, 330f, 620f), (1720, 250, 760), (250, 470, 520) })
            b.Cloud(x, y, w, "ffffff eaf6ff a9d3ee");
        foreach (var (x, y, w) in new[] { (520f, -150f, 460f), (1450, -230, 560) })
            b.Cloud(x, y, w, "ffffff e6f4ff a4ccec", .3f);
        b.Birds(1010, -40, 7, 22, "3c6c94");
    }

    protected override void PaintFar(Brush b)
    {
        var leaves = Leaves.Through("c4ecd8", .62f);
        b.Hills(560, 120, 4, .1f, Ink.Down(440, 760, "8cc0dc b4dcdc d8f0d4"));
        // Seventeen even slots with a shift of up to 40 either way keep the wood closed but
        // irregular.
        for (int i = 0; i < 17; i++)
            b.Tree(i * Width / 17f + b.Between(-40, 40), 740, b.Between(260, 420), b.Between(66, 100), leaves, bark.Through("b8dccc", .6f),
                7, 9);
        // Comes after the trees, so that the hedge covers the line where the trunks end.
        b.Hedge(744, 52, 36, leaves, 7);
        b.Mist(716, 90, "f0fbd0", .5f);
    }

    protected override void PaintMiddle(Brush b)
    {
        var leaves = Leaves.Through("7cc4a4", .3f);
        for (int i = 0; i < 13; i++)
            b.Tree(i * Width / 13f + b.Between(-40, 40), 752, b.Between(360, 500), b.Between(105, 150), leaves, bark.Through("7cc4a4", .3f),
                8.5f, 11);
        b.Hedge(748, 62, 46, leaves, 8);
        b.Mist(738, 50, "e9fbc9", .28f);
    }

    protected override void PaintNear(Brush b)
    {
        // One factor scales height and crown together, so the trees keep their proportions: 1.12
        // gives about 851 and 263, .86 about 654 and 202.
        foreach (var (x, size) in new[] { (170f, 1.05f), (860, .86f), (1300, 1.12f), (1880, .92f) })
            b.Tree(x, 780, 760 * size, 235 * size, Leaves, bark, 12.5f, 17);
        b.Hedge(778, 120, 50, Leaves, 10);
        Signpost(b, 560, 790);
        b.Aside(() => Canopy(b));
    }

    protected override void PaintGround(Brush b)
    {
        b.Floor("9ad858 62b24c@.25 2e7f4a");
        // The road goes on the floor first, then its pebbles between 836 and 1000, and then the
        // grass, whose blades can break the upper edge of the road. Painted earlier, that grass
        // would be covered.
        b.Road(822, 1004, "f0d9a2 e2be82 c0905f", "3f8a45");
        b.Rocks(40, 836, 1000, 4, 11, "fff3d8 d5b78e 94704f");
        b.Lawn(832, 19, 24, "c6ee6a 4c9e48");
        b.Rocks(9, 792, 808, 18, 38, stone);
        b.Lawn(1036, 15, 42, "a4db57 2c7c46", 14);
        b.Flowers(34, 784, 816, 5.5f, "ffffff ffd84a ff9ec4 c5a8ff");
        b.Flowers(34, 1026, 1070, 8, "ffffff ffd84a ff9ec4 c5a8ff");
        b.Aside(() =>
        {
            b.Patches(50, "7cc45c 2c7c48 1a5a44", .45f);
            b.Tufts(130, 40, "b4e45c 4c9e48 1f6345", "184c40");
            b.Boulders(9, 46, stone, "2c5c58");
            foreach (var (x, y, s) in new[] { (300f, 1180f, 58f), (356, 1196, 40), (1240, 1240, 70), (1300, 1262, 46), (1900, 1190, 60) })
                b.Mushroom(x, y, s, "ffb49c e0503c 8c2438");
            b.Flowers(70, 1110, 1460, 11, "ffffff ffd84a ff9ec4 c5a8ff");
            foreach (float x in new[] { 640f, 1560, 2080 })
                b.Bush(x, 1300, 74, Leaves.Through("1f6345", .25f), 15);
            b.Dusk("0c2c30");
        });
    }

    protected override void PaintLight(Brush b) => b.Rays(7, "fff2b0", .17f);

    protected override void PaintAir(Brush b) => b.Motes(46, 420, 980, "fff6a8", 3.2f);

    protected override void PaintFront(Brush b)
    {
        foreach (float x in new[] { 120f, 980, 1640 })
            b.Bush(x, 1088, 46, "6cb04c 2f7c48 1c5a48", 11);
        b.Lawn(1094, 36, 44, "4f9c48 1f6345");
        b.Footing(1092, "1f6345");
    }

    /// <summary>The crown of a tree that nobody sees hangs into the picture.</summary>
    private static void Canopy(Brush b)
    {
        var shaded = Leaves.Through("1b5a50", .3f);
        // Lower line of the leaves at a given x, measured from the top of the picture at -Above.
        // Clumps and vines both use it, so they move together when it changes.
        float Low(float x) => -Above + 74 + b.Wave(x, 3, .6f, 2) * 100;
        // Two passes over the same 26 slots: i = 4 and i = 30 share a slot. The first pass sits 70
        // higher in shaded leaves, and the second covers its lower part with bright ones.
        for (int i = 0; i < 52; i++)
        {   // first the shaded leaves farther up
            float x = i % 26 * Width / 26f + b.Between(-30, 30), r = b.Between(66, 104);
            b.Stamp(x, r * 2, () => b.Clump(x, Low(x) + (i < 26 ? -70 : b.Between(-14, 24)), r, i < 26 ? shaded : Leaves, 15));
        }
        // Vines start 54 below the line, less than the smallest clump radius of 66, so that they
        // begin among the leaves.
        foreach (var (x, length) in new[] { (260f, 130f), (700, 90), (1130, 150), (1610, 110), (1990, 140) })
            b.Vine(x, Low(x) + 54, length, Leaves);
    }

    private static void Signpost(Brush b, float x, float y) => b.At(x, y, 90, () =>
    {
        // The post comes first and the boards cross over it. The upper board points right, with
        // its tip at x 62, and the lower one left, with its tip at x -56.
        b.Post(0, 0, 128, 15, wood);
        b.Facet(Ink.Across(-50, 60, wood.Colours), new(-46, -118), new(40, -122), new(62, -104), new(42, -86), new(-46, -88));
        b.Facet(Ink.Across(-60, 46, wood.Colours), new(44, -78), new(-36, -76), new(-56, -62), new(-36, -48), new(44, -50));
        b.Line(-30, -104, 30, -106, wood.Dark, 4);
        b.Line(-26, -63, 30, -64, wood.Dark, 4);
    });
}
