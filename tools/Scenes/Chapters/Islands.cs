/*
 * Paints a scene of floating islands on a Brush as layers of depth, from the sky through distant
 * and middle islands to a marble terrace with clouds in front. The Paint overrides share nothing
 * but the static palettes. Shrine builds the temple that PaintMiddle sets on its islands, and
 * Depths, which PaintGround hands to Aside, carries the picture on from Height down to Foot.
 * Within a method later calls cover earlier ones, so the order of statements is part of the
 * picture.
 */
namespace Quellmoor.Scenes;

/// <summary>Chapter 10. Above the clouds: white marble, gold, and water that falls into nothing.</summary>
public sealed class Islands() : Scene("islands", "#fff6fa")
{
    /// <summary>
    /// A text becomes Tones by implicit conversion, its colours running from light to dark. The
    /// sets are static and shared by the methods below; distant things pass a copy tinted by
    /// Through and leave the field as it is.
    /// </summary>
    private static readonly Tones marble = "ffffff d8d4f4 9c94d4", stone = "d8c0e8 9c84c4 5c5098", turf = "e4fca0 94dc78 3ca078",
        leaves = "ffe4f0 ffb0d0 e87cb4 a85498";
    private static readonly Tones gold = "fff4b0 ffc44a c07830", water = "ffffff a8ecff 5cb4f0", bark = "d0a0b0 8c6088 54386c";

    protected override SKPoint Wind => new(22, 34);

    protected override void PaintSky(Brush b)
    {
        b.Backdrop("4c7cf0 7cb8fc@.3 c0dcff@.55 ffdcf0@.8 fff0d8", 900);
        b.Sun(760, 330, 66, "ffffff", "fff0d8");
        b.Feathers(8, -380, 40, "ffffff", .4f);
        b.Aside(() =>
        {
            // Outermost colour first: i = 0 gets radius 600 and i = 5 gets 600 - 85 = 515. The
            // step of 17 is one less than the stroke of 18, so neighbouring bands overlap a little
            // and no sky shows between them.
            var bow = new[] { "ff8c9c", "ffc07c", "fff09c", "a4f0a8", "8cd0ff", "b8a4ff" };
            // its whole arch is seen, so there is one
            for (int i = 0; i < bow.Length; i++)
                b.Line(Shapes.Ell(620, 720, 600 - i * 17), Hex(bow[i]).A(.3f), 18, 5);
        });
    }

    protected override void PaintClouds(Brush b)
    {
        foreach (var (x, y, w) in new[] { (240f, 420f, 620f), (1230, 520, 760), (1880, 380, 560) })
            b.Cloud(x, y, w, "ffffff fff0f8 b8c4f8");
        foreach (var (x, y, w) in new[] { (0f, 780f, 1100f), (720, 800, 1000), (1440, 790, 1200) })
            b.Cloud(x, y, w, "ffffff ffe8f4 c0c0f4", .26f);
        foreach (var (x, y, w) in new[] { (560f, -200f, 480f), (1700, -120, 600) })
            b.Cloud(x, y, w, "ffffff fff0f8 b8c4f8", .3f);
        b.Birds(1080, 10, 7, 26, "7c84d0");
    }

    protected override void PaintFar(Brush b)
    {
        // Everything on an island is measured from its x, y and width, so one tuple moves or
        // resizes the whole group. With w = 210 the tree stands 42 left of the centre, the tower
        // about 34 right of it and the waterfall about 80 left.
        foreach (var (x, y, w) in new[] { (250f, 470f, 210f), (900, 360, 170), (1430, 520, 260), (1920, 420, 190) })
        {
            b.Island(x, y, w, w * .62f, stone.Through("d8e0ff", .5f), turf.Through("d8f0f4", .4f));
            b.Tree(x - w * .2f, y - 2, w * .5f, w * .2f, leaves.Through("f0e8ff", .4f), bark.Through("e0e0ff", .5f), 5, 8);
            b.Tower(x + w * .16f, y + 2, w * .14f, w * .34f, marble.Through("e4ecff", .4f), "ffd88a d89a7a a87090", null, 7);
            b.Fall(x - w * .38f, y + 2, y + w * .8f, w * .05f, water, spray: false);
        }
        b.Aside(() =>
        {
            // Negative y lies above the zero line. The stone takes a little more tint here than in
            // the row before (.55 against .5), which sets these islands further off.
            foreach (var (x, y, w) in new[] { (640f, -318f, 170f), (1240, -330, 180), (2070, -310, 160), (180, -342, 150) })
            {
                b.Island(x, y, w, w * .62f, stone.Through("c4d4ff", .55f), turf.Through("d0ecf4", .45f));
                b.Tree(x + w * .14f, y - 2, w * .5f, w * .2f, leaves.Through("e8e4ff", .45f), bark.Through("d8dcff", .5f), 5, 8);
            }
        });
    }

    protected override void PaintMiddle(Brush b)
    {
        foreach (var (x, y, w) in new[] { (420f, 610f, 520f), (1560, 570, 620) })
        {
            b.Island(x, y, w, w * .42f, stone.Through("d8d8ff", .15f), turf);
            // Dividing by 620 gives the wider island a shrine at full size; the island of 520 gets
            // 520 / 620, about .84.
            Shrine(b, x + w * .08f, y + 4, w / 620);
            b.Tree(x - w * .33f, y + 2, w * .46f, w * .17f, leaves, bark, 7, 11);
            b.Fall(x + w * .41f, y + 4, 800, w * .05f, water, spray: false);
            b.Fall(x - w * .12f, y + 10, 800, w * .035f, water, spray: false);
        }
        foreach (var (x, w) in new[] { (1030f, 760f), (2050, 640), (240, 600) })
            b.Cloud(x, 800, w, "ffffff ffeaf6 c4c8f8", .24f);
    }

    protected override void PaintNear(Brush b)
    {
        // Only the column of 330 is under the limit of 400 and so broken. The ones at 110 and 1960
        // need the same height, because the beam below lies across both.
        foreach (var (x, h) in new[] { (110f, 470f), (900, 470), (1330, 330), (1960, 470) })
            b.Column(x, 786, 74, h, marble, broken: h < 400);
        // a beam over two columns makes a gate at the seam
        b.Stamp(1960, 500, () =>
        {
            // The columns rise from 786 by 470 and end at 316. The beam's lower edge at 318 sinks
            // two units into them, so no light shows between.
            b.Box(1900, 276, 2330, 318, Ink.Down(276, 318, marble.Colours), 4);
            b.Box(1890, 262, 2340, 280, Ink.Down(262, 280, gold.Colours), 4);
        });
        b.Tree(620, 786, 470, 150, leaves, bark, 11, 14);
        b.Tree(1640, 786, 560, 180, leaves, bark, 11, 15);
        b.Hedge(784, 180, 34, turf, 9);
    }

    protected override void PaintGround(Brush b)
    {
        b.Flagstones("ffffff ece8fc c8c0ec 8c84c8", .07f, 16);
        b.Box(0, Floor - 2, Width, Floor + 9, Ink.Down(Floor - 2, Floor + 9, gold.Colours));
        b.Lawn(786, 26, 20, turf);
        b.Box(0, 1022, Width, 1034, Ink.Down(1022, 1034, gold.Colours));
        b.Box(0, 1034, Width, Height, Ink.Down(1034, 1080, "b8acdc 7c70b8"));
        b.Lawn(1044, 22, 30, turf, 8);
        b.Flowers(40, 776, 792, 5, "ffffff ffd0e4 ffe88a");
        b.Flowers(40, 1030, 1060, 8, "ffffff ffd0e4 ffe88a");
        b.Aside(() => Depths(b));
    }

    protected override void PaintLight(Brush b) => b.Rays(7, "fff4e0", .12f);

    protected override void PaintAir(Brush b) => b.Petals(96, 14, 1066, "ffffff ffc8e0 ff9cc8", 10);

    protected override void PaintFront(Brush b)
    {
        foreach (var (x, w) in new[] { (80f, 460f), (760, 380), (1500, 520) })
            b.Cloud(x, 1140, w, "ffffff ffeef8 ccccf8", .2f);   // below the feet of the first row
    }

    /// <summary>The terrace ends here: under its edge lie clouds, and islands deep down.</summary>
    private static void Depths(Brush b)
    {
        // The fill goes first and reaches down to Foot. Islands, clouds and the terrace edge are
        // laid over it in that order, and Dusk comes last so that it falls on them all.
        b.Box(0, Height, Width, Foot, Ink.Down(Height, Foot, "94a4ec a8c8ff@.3 c4dcff@.6 8ca4ec"));
        foreach (var (x, y, w) in new[] { (1180f, 1270f, 230f), (220, 1330, 190), (1830, 1300, 260) })
        {
            b.Island(x, y, w, w * .5f, stone.Through("b4c4ff", .5f), turf.Through("c4e4f4", .4f));
            b.Tree(x, y - 2, w * .4f, w * .16f, leaves.Through("e0dcff", .4f), bark.Through("c8ccff", .5f), 5, 8);
        }
        foreach (var (x, y, w) in new[] { (620f, 1330f, 620f), (1500, 1370, 760), (80, 1450, 700), (1060, 1480, 860), (1960, 1500, 760) })
            b.Cloud(x, y, w, "ffffff f4ecfc a8b4f0", .26f);
        // The edge is built downwards from shared limits: this ledge ends at Height + 44, the gold
        // strip at Height + 54, and there the arches begin. Move one limit and its neighbour must
        // follow. Starting 4 above Height laps the ledge over the ground.
        b.Box(0, Height - 4, Width, Height + 44, Ink.Down(Height - 4, Height + 44, "ece8fc a49cd8"));
        b.Box(0, Height + 44, Width, Height + 54, Ink.Down(Height + 44, Height + 54, gold.Colours));
        // Blocks of 80 stand side by side without gaps: the first is centred on 40 and covers 0 to
        // 80, and all 27 cover 2160.
        for (int i = 0; i < 27; i++)
        {   // small arches carry the edge
            float x = i * 80 + 40;
            b.Stamp(x, 60, () =>
            {
                using var block = Shapes.Box(x - 40, Height + 54, x + 40, Height + 118);
                // The opening's top is at Height + 122 - 46 = Height + 76, which leaves 22 units
                // of stone above it. Its centre lies just below the block, so the arch is almost
                // at its full width there and about 9 units remain as a pier on each side.
                using var arch = Shapes.Ell(x, Height + 122, 31, 46);
                using var stones = block.Op(arch, SKPathOp.Difference);
                b.Shape(stones, Ink.Down(Height + 54, Height + 118, "b8b0e4 8c84c8"));
            });
        }
        // Drawn after the arches, so the vines hang from the ledge in front of them.
        for (int i = 0; i < 22; i++)
            b.Vine(b.Between(0, Width), Height + 36, b.Between(60, 190), turf);
        b.Fall(900, Height + 50, Foot, 44, water, spray: false);
        b.Fall(2040, Height + 50, Foot, 30, water, spray: false);
        b.Dusk("5c6cd0", strength: .55f);
    }

    /// <summary>
    /// The parts use local coordinates with the foot at y = 0 and up as negative; At places and
    /// scales them together. The columns start at -16 and rise 170 to -186, just inside the beam
    /// that spans -206 to -184. The bottom step is drawn last and covers their feet.
    /// </summary>
    private static void Shrine(Brush b, float x, float y, float size) => b.At(x, y, 260, () =>
    {
        b.Glow(0, -110, 190, Hex("a8fff4").A(.7f));
        foreach (float cx in new[] { -120f, -60, 60, 120 })
            b.Column(cx, -16, 30, 170, marble, broken: false);
        b.Shape("-150,-196! -140,-250 -70,-300 0,-312 70,-300 140,-250 150,-196!", Ink.Across(-150, 150, gold.Colours));
        b.Box(-160, -206, 160, -184, Ink.Across(-160, 160, marble.Colours), 4);
        b.Line(0, -308, 0, -348, gold.Middle, 6);
        b.Drop(0, -100, 22);
        b.Box(-160, -18, 160, 0, Ink.Across(-160, 160, marble.Colours), 3);
    }, size);
}
