/*
 * Paints the den from back to front through the overrides of Scene, with private helpers for each
 * kind of thing in it. The helpers build on each other: Spilt lays a Hoard and strews Coin calls
 * along its foot, while Hoard itself fills a clipped heap. Nearly all scatter comes from the
 * Brush's Between and Chance, while the large pieces stand at fixed places. Later calls cover
 * earlier ones, so mist and dusk close their blocks, and feet are hidden by what is drawn after
 * them. No state is kept beyond the palettes.
 */
namespace Quellmoor.Scenes;

/// <summary>Raids: the den of something very old. Bones, a hoard of gold, green light from below.</summary>
public sealed class Lair() : Scene("lair", "#dce8cc")
{
    private static readonly Tones Bone = "fff8dc d0b890 745c70", rock = "7c9484 3c4c58 181c34", gold = "fff8b4 ffc83c b8682c",
        slime = "d8ffa0 6cd860 1c7858";

    protected override void PaintSky(Brush b)
    {
        b.Backdrop("140c28 242444@.35 2c5c58@.75 7cc87c");
        // The stronger glow is centred on x 640, where PaintFar sets the skull, so the skull
        // stands dark against it. Move the two together.
        b.Stamp(640, 800, () => b.Glow(640, 620, 620, Hex("a8f07c").A(.6f)));
        b.Stamp(1720, 800, () => b.Glow(1720, 660, 420, Hex("a8f07c").A(.3f)));
        b.Mist(640, 120, "b4f08c", .35f);
    }

    protected override void PaintFar(Brush b)
    {
        // The same roof returns in the middle and near layers, each time with a smaller first
        // number (220, 110, 24) and darker colours, which gives the cave its depth.
        b.CaveRoof(220, 120, 4, .3f, 12, 60, 240, "4c7068 2c4850 182438", "8cd08c");
        b.Hills(650, 60, 5, .4f, Ink.Down(590, 780, "3c7060 243c4c"));
        Skull(b, 640, 722, 1.25f);
        foreach (var (x, h) in new[] { (1180f, 170f), (1420, 250), (1500, 150), (1760, 210), (1990, 290), (2070, 160) })
            Stalagmite(b, x, 716, h, "5c8c7c 3c6460 24404c");
        // The mist follows the skull and the stalagmites so that it veils the ground they stand
        // on.
        b.Mist(690, 60, "a8e88c", .4f);
    }

    protected override void PaintMiddle(Brush b)
    {
        b.CaveRoof(110, 90, 5, .7f, 9, 50, 260, "3c5458 20303c 0c1024", "6cb08c");
        Ribs(b, 190, 766);
        foreach (var (x, h) in new[] { (1260f, 250f), (1330, 150), (1640, 330), (1710, 190) })
            Stalagmite(b, x, 770, h, rock);
        // The heaps come after the ribs and stalagmites and bury their feet, which all stand
        // between 766 and 770.
        foreach (var (x, w, h) in new[] { (150f, 420f, 110f), (980, 560, 170), (1480, 380, 120), (1900, 480, 130) })
            Hoard(b, x, 768, w, h);
        b.Aside(() =>
        {
            foreach (var (x, length) in new[] { (760f, 340f), (1240, 260), (2060, 380) })
                Chain(b, x, -40, length);
        });
    }

    protected override void PaintNear(Brush b)
    {
        b.CaveRoof(24, 40, 5, .5f, 7, 60, 320, "2c3c48 141c30 06081a", "4c8c78");
        // Every group is three stones around x, with the full-sized one last so it stands in
        // front. A height of 250 gives 125, 170 and 250.
        foreach (var (x, h) in new[] { (60f, 250f), (1180, 280), (1640, 210) })
            foreach (var (dx, size) in new[] { (-46f, .5f), (40, .68f), (0, 1) })
                Stalagmite(b, x + dx, 792, h * size, rock);
        b.Rocks(26, 778, 796, 18, 56, rock);
        foreach (var (x, s) in new[] { (560f, 90f), (860, 62), (2010, 96) })
            b.Mushroom(x, 792, s, "d0ffe0 4cc8a0 1c6c74", Hex("8cffc0"));
        Hoard(b, 760, 792, 200, 46);
        Hoard(b, 1420, 792, 260, 60);
        b.Aside(() =>
        {
            // The width is cut into 15 slots with one watcher in each. Keeping to .15 to .85 of
            // the slot leaves at least .3 of a slot between neighbours, so the pairs of eyes are
            // scattered but do not bunch up.
            for (int i = 0; i < 15; i++)
                Watcher(b, (i + b.Between(.15f, .85f)) * Width / 15, b.Between(-Above + 50, -110));
            // These mushrooms grow high on the wall, where there is no floor, so each gets a rock
            // drawn under it as a ledge.
            foreach (var (x, y, s) in new[] { (330f, -120f, 60f), (410, -104, 42), (1020, -250, 66), (1500, -90, 54), (1570, -76, 40),
                (1900, -220, 60) })
            {
                b.Rock(x, y + 6, s * 1.3f, rock, .3f);
                b.Mushroom(x, y, s, "d0ffe0 4cc8a0 1c6c74", Hex("8cffc0"));
            }
            foreach (var (x, length) in new[] { (540f, 210f), (1310, 290), (1720, 170) })
                Chain(b, x, -Above, length);
        });
    }

    protected override void PaintGround(Brush b)
    {
        b.Floor("8cac84 54746c@.2 2c3c4c@.6 10142c", 8);
        b.Streaks(110, 800, 1050, "b0dc94 54746c 141c34", .24f);
        // Every third coin goes to the strip at the back (87 of 260), the others to the strip in
        // front. The ground between the two stays free of them.
        for (int i = 0; i < 260; i++)
            Coin(b, b.Between(0, Width), i % 3 == 0 ? b.Between(784, 812) : b.Between(1012, 1076), b.Between(4, 8));
        foreach (var (x, w) in new[] { (500f, 150f), (1560, 190) })
            b.Pool(x, 1046, w, slime, "8cac84 3c5458 10142c", .11f);
        for (int i = 0; i < 9; i++)
            LooseBone(b, b.Between(0, Width), i % 2 == 0 ? b.Between(790, 812) : b.Between(1020, 1060));
        b.Rocks(24, 786, 810, 8, 24, rock);
        b.Aside(() =>
        {
            b.Patches(40, "3c5c60 1c2c40 0a0e24", .4f);
            foreach (var (x, y, w) in new[] { (940f, 1200f, 230f), (1980, 1220, 240), (360, 1350, 330), (1420, 1400, 360) })
                b.Pool(x, y, w, slime, "8cac84 3c5458 10142c", .12f);
            foreach (var (x, y, w, h) in new[] { (640f, 1260f, 330f, 76f), (1660, 1250, 280, 60), (1120, 1350, 300, 70), (60, 1460, 520, 120) })
                Spilt(b, x, y, w, h);
            for (int i = 0; i < 420; i++)
            {
                // The height is drawn first and kept, since both the place and the size of the
                // coin depend on it: Nearness enlarges coins by where they lie.
                float y = b.Between(1090, 1500);
                Coin(b, b.Between(0, Width), y, b.Between(6, 10) * (1 + Foreground.Nearness(y) * .7f));
            }
            for (int i = 0; i < 12; i++)
                LooseBone(b, b.Between(0, Width), b.Between(1110, 1460));
            b.Boulders(30, 54, rock, "0a0e24");
            // Comes last in the block so that pools, gold, bones and boulders are all dimmed
            // together.
            b.Dusk("04060f");
        });
    }

    protected override void PaintLight(Brush b) => b.Rays(7, "c8ffa0", .12f);

    protected override void PaintAir(Brush b) => b.Motes(60, 300, 1040, "a8ff8c", 3.2f);

    protected override void PaintFront(Brush b)
    {
        b.Rocks(9, 1092, 1104, 44, 80, "3c5458 1c2438 080a1c");
        Spilt(b, 1080, 1100, 340, 60);
    }

    /// <summary>A chain with nothing on it any more.</summary>
    private static void Chain(Brush b, float x, float y, float length) => b.Stamp(x, 30, () =>
    {
        // Links follow every 21 and are 26 tall, so they overlap by 5. Those at 0, 42, 84 are seen
        // from the front, 8 to each side, and those between edge on, with 3. The sine lets the
        // chain sway by up to 9. With a length of 0 only the hook below is drawn.
        for (float d = 0; d < length; d += 21)
            b.Line(Shapes.Ell(x + MathF.Sin(d * .011f) * 9, y + d, d % 42 < 21 ? 8 : 3, 13), "7c8c90", 4.6f);
        b.Local(x, y + length, () => b.Line(Shapes.Smooth("0,0 22,26 4,52 -18,34", closed: false), "a0b0ac", 8));
    });

    /// <summary>Somebody is at home in the dark.</summary>
    private static void Watcher(Brush b, float x, float y) => b.At(x, y, 60, () =>
    {
        // Chosen before the loop so that both eyes of a watcher get the same colour. About three
        // in ten are yellow.
        string light = b.Chance(.3f) ? "ffd86c" : "b4ff8c";
        foreach (int side in new[] { -1, 1 })
        {
            b.Glow(side * 13, 0, 26, Hex(light).A(.6f));
            b.Oval(side * 13, 0, 8, 6, light);
            b.Oval(side * 13, 0, 2.2f, 5, "0c1020");
        }
    }, b.Between(.55f, 1.1f), b.Between(-12, 12));

    private static void Coin(Brush b, float x, float y, float r) => b.Stamp(x, 12, () =>
    {
        // The dark oval lies 1.6 lower and shows as the coin's edge. Coins are half as high as
        // wide, as seen lying flat.
        b.Oval(x, y + 1.6f, r, r * .5f, gold.Dark);
        b.Oval(x, y, r, r * .5f, gold.Middle);
        b.Oval(x - r * .2f, y - r * .08f, r * .5f, r * .2f, gold.Light);
    });

    /// <summary>A hoard whose edge has run out over the ground.</summary>
    private static void Spilt(Brush b, float x, float y, float width, float height)
    {
        Hoard(b, x, y, width, height);
        b.Aside(() =>
        {
            // One coin for about every 7 of width: 330 gives 48.
            for (int i = 0; i < width / 7; i++)
            {
                float t = b.Between(-.5f, .5f);
                // The scatter narrows with the heap: the factor is 1 in the middle and .25 at the
                // ends, so coins fall from -3 to 15 there and from about -.8 to 3.8 here. The 1.06
                // lets them roll 3% of the width past each end.
                Coin(b, x + t * width * 1.06f, y + 4 + b.Between(-3, 15) * (1 - 3 * t * t), b.Between(6, 9));
            }
        });
    }

    private static void Hoard(Brush b, float x, float y, float width, float height) => b.Stamp(x, width * .7f, () =>
    {
        b.Glow(x, y - height * .5f, width * .6f, Hex("ffc83c").A(.35f), .6f);
        using var heap = new SKPath();
        heap.MoveTo(x - width / 2, y + 4);
        // Both curves have their control points level with the top where they meet, so the heap is
        // rounded there and not pointed. The sides sink to y + 4, a little into the ground.
        heap.CubicTo(x - width * .2f, y - height * .2f, x - width * .16f, y - height, x, y - height);
        heap.CubicTo(x + width * .18f, y - height, x + width * .2f, y - height * .2f, x + width / 2, y + 4);
        heap.Close();
        b.Shape(heap, Ink.Slant(x - width * .3f, y - height, x + width * .4f, y, gold.Colours));
        b.Clip(heap, () =>
        {
            // The number of coins grows with the area, about one for 130 square units: 200 by 46
            // gives 71, 560 by 170 gives 733. They are strewn over the whole rectangle, and the
            // clip keeps those on the heap.
            for (int i = 0; i < width * height / 130; i++)
            {
                float px = x + b.Between(-.5f, .5f) * width, py = y - b.Between(0, 1) * height, r = b.Between(5, 9);
                b.Oval(px, py + 2, r, r * .55f, gold.Dark.A(.8f));
                b.Oval(px, py, r, r * .55f, b.Chance(.3f) ? gold.Light : gold.Middle);
            }
        });
        // The gems are drawn outside the clip, so they can stick out of the heap.
        for (int i = 0; i < 4; i++)
        {
            float px = x + b.Between(-.25f, .25f) * width, py = y - height * b.Between(.3f, .8f);
            b.Crystal(px, py, b.Between(14, 26), 12, b.Between(-30, 30), i % 2 == 0 ? "ffd0e0 f04878 8c1c5c" : "d0ffff 3cc0f0 1c509c", .2f);
        }
        b.Sparkle(x - width * .1f, y - height * .8f, 13, SKColors.White);
        b.Sparkle(x + width * .16f, y - height * .45f, 9, SKColors.White);
    });

    private static void Ribs(Brush b, float x, float y) => b.Stamp(x, 420, () =>
    {
        for (int i = 0; i < 6; i++)
        {
            // Ribs stand 84 apart around x. The third is the tallest with 430, and each step away
            // takes off 62, so the first has 306 and the last 244: the cage falls away further to
            // the right.
            float px = x + (i - 2.5f) * 84, h = 430 - MathF.Abs(i - 2) * 62;
            using var rib = new SKPath();
            rib.MoveTo(px - 19, y);
            // The outer edge rises to a tip 58 right of the foot's middle, and the inner edge
            // returns from it, so the rib tapers from 38 at the foot to a point.
            rib.CubicTo(px - 74, y - h * .5f, px - 40, y - h * .95f, px + 58, y - h);
            rib.CubicTo(px - 8, y - h * .88f, px - 30, y - h * .5f, px + 19, y);
            rib.Close();
            b.Shape(rib, Ink.Slant(px - 60, y - h, px + 40, y, Bone.Light, Bone.Middle, Bone.Dark));
            b.Line(rib, Bone.Dark.A(.7f), 2.5f);
        }
    });

    private static void Skull(Brush b, float x, float y, float size) => b.At(x, y, 260, () =>
    {
        var bone = Bone.Through("5c9478", .38f);
        // One horn is described and drawn twice, once flipped. Both come before the skull, which
        // covers their roots.
        foreach (bool left in new[] { true, false })
            b.Local(0, 0, () =>
            {
                var horn = Shapes.Smooth("60,-170! 130,-190 176,-250 172,-330! 214,-250 190,-150 80,-110!");
                b.Shape(horn, Ink.Across(60, 214, bone.Colours));
                b.Clip(horn, () =>
                {
                    for (int i = 0; i < 4; i++)
                        b.Line(88 + i * 24, -210 - i * 26, 116 + i * 28, -110 - i * 30, bone.Dark.A(.5f), 5);
                });
            }, flip: left);
        b.Shape("-104,-150 -70,-214 0,-232 70,-214 104,-150 92,-92 60,-66 54,10! -54,10! -60,-66 -92,-92",
            Ink.Across(-104, 104, bone.Colours));
        foreach (int side in new[] { -1, 1 })
        {
            // Multiplying by side mirrors the shape. The factors are whole numbers, so no decimal
            // separator of the current culture can get into the text.
            b.Shape($"{side * 18},-116! {side * 34},-146 {side * 74},-156! {side * 80},-118 {side * 50},-98", "0c1424");
            b.Glow(side * 48, -124, 50, Hex("b4ff8c"));
            b.Oval(side * 48, -124, 9, 9, "e4ffc8");
            b.Shape($"{side * 6},-62! {side * 18},-84 {side * 20},-58", "0c1424");
        }
        // Nine teeth, 12 apart. The remainder is 0 for -4, 0 and 4, so the outer two and the
        // middle one are long, 34 instead of 20. The line after them covers the row's upper edge.
        for (int i = -4; i <= 4; i++)
            b.Facet(Ink.Down(-20, 34, bone.Light, bone.Middle), new(i * 12 - 6, -18), new(i * 12 + 6, -18),
            new(i * 12, i % 4 == 0 ? 34 : 20));
        b.Line(-54, -20, 54, -20, bone.Dark, 4);
    }, size);

    private static void LooseBone(Brush b, float x, float y) => b.At(x, y, 40, () =>
    {
        // The lighter stroke is thinner and 1 higher, which leaves a dark underside. The four
        // knobs come last and cover the stroke ends.
        b.Line(-20, 0, 20, 0, Bone.Dark, 11);
        b.Line(-20, -1, 20, -1, Bone.Light, 7);
        foreach (var (dx, dy) in new[] { (-22f, -5f), (-22, 5), (22, -5), (22, 5) })
            b.Oval(dx, dy, 6.5f, 5.5f, Bone.Light);
    }, b.Between(.6f, 1), b.Between(-30, 30));

    /// <summary>
    /// The parameter hides the field of the same name, so the palette is the caller's: PaintFar
    /// passes paler tones for distance. The two facets share the points of the middle ridge; change
    /// one side and the other must follow, or a gap opens.
    /// </summary>
    private static void Stalagmite(Brush b, float x, float y, float height, Tones rock) => b.Stamp(x, 120, () =>
    {
        float w = height * .2f;
        b.Facet(Ink.Down(y - height, y, rock.Light, rock.Middle), new(x - w, y), new(x - w * .4f, y - height * .5f), new(x, y - height),
            new(x + w * .1f, y - height * .4f), new(x, y));
        b.Facet(Ink.Down(y - height, y, rock.Middle, rock.Dark), new(x, y), new(x + w * .1f, y - height * .4f), new(x, y - height),
            new(x + w * .45f, y - height * .45f), new(x + w, y));
    });
}
