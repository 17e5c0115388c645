/*
 * Paints a snowy mountain pass in layers, from a pink sky and tinted peaks to pines, ice and a
 * snow covered road. The Paint overrides share the static palettes and draw through the Brush.
 * Drift draws one bank of snow that fades out downwards; PaintFront uses it once at full strength,
 * and Drifts uses it three times for the ground between Height and Foot. PaintGround hands Drifts
 * to Aside.
 */
namespace Quellmoor.Scenes;

/// <summary>Chapter 6. A pass between white peaks in the pink light of a winter morning.</summary>
public sealed class Snow() : Scene("snow", "#eef2ff")
{
    private static readonly Tones white = "ffffff d4e4fa 94b0e0", rock = "b4bede 7486b8 4c5c94", needles = "6aa6ae 34708c 1e4468";
    private static readonly Tones ice = "e8ffff 8cd4f4 4c8cd0";

    protected override SKPoint Wind => new(16, 52);

    protected override void PaintSky(Brush b)
    {
        b.Backdrop("5c8cdc 94bcf0@.35 e4d4f0@.7 ffe6dc");
        b.Stars(70, 40, -Above);
        b.Feathers(9, -380, 60, "ffeef4", .42f);
    }

    protected override void PaintClouds(Brush b)
    {
        foreach (var (x, y, w) in new[] { (300f, 250f, 560f), (1150, 340, 480), (1820, 220, 640) })
            b.Cloud(x, y, w, "ffffff ffe8ee b4b8ec",
            .26f);
        foreach (var (x, y, w) in new[] { (640f, -170f, 480f), (1560, -110, 560) })
            b.Cloud(x, y, w, "ffffff ffe8ee b4b8ec", .24f);
        b.Birds(880, 90, 7, 22, "4c6ca8");
    }

    protected override void PaintFar(Brush b)
    {
        // The order of the list is the order of painting: the highest peaks, 560 and 500, come
        // last and stand in front of their neighbours.
        foreach (var (x, w, h) in new[] { (150f, 760f, 380f), (1240, 820, 400), (1850, 700, 340), (640, 980, 560), (1560, 800, 500) })
            b.Peak(x, 740, w, h, rock.Through("ccd0f0", .42f), white.Through("dfe0f6", .3f), .6f);
        b.Mist(720, 90, "fff0f0", .7f);
    }

    protected override void PaintMiddle(Brush b)
    {
        b.Peak(330, 770, 760, 420, rock, white, .66f);
        b.Peak(1420, 770, 880, 470, rock, white, .66f);
        b.Hills(736, 22, 5, .3f, Ink.Down(700, 800, "f4f8ff c4d8f6"));
        // The pines have random feet between 738 and 764 and are not sorted by them. The mist
        // painted next lies over those feet.
        for (int i = 0; i < 26; i++)
            b.Pine(b.Between(0, Width), b.Between(738, 764), b.Between(120, 220), needles.Through("b8cef0", .38f),
            white.Through("d8e4fa", .2f));
        b.Mist(754, 40, "ffffff", .5f);
    }

    protected override void PaintNear(Brush b)
    {
        foreach (var (x, h) in new[] { (90f, 480f), (250, 330), (980, 420), (1130, 560), (1700, 380), (1990, 500) })
            b.Pine(x, 788, h, needles, white);
        foreach (var (x, r) in new[] { (560f, 74f), (1420, 90), (1820, 60) })
        {
            b.Rock(x, 790, r, rock);
            // A cap of snow sized by the rock's radius. For r = 90 its centre is about 61 above
            // the foot and 9 to the left, so it moves and grows with the rock.
            b.Oval(x - r * .1f, 790 - r * .68f, r * .62f, r * .17f, Ink.Down(790 - r * .9f, 790 - r * .5f, white.Light, white.Middle));
        }
        b.Cluster(700, 788, 110, ice, 6, .3f);
        b.Cluster(1540, 788, 140, ice, 7, .3f);
    }

    protected override void PaintGround(Brush b)
    {
        b.Floor("ffffff e6effc@.2 b4cbf0@.65 7c9cd8", 10);
        b.Streaks(130, 800, 1040, "ffffff d0e0fa 8ca8dc", .4f);
        b.Road(838, 990, "f4f8ff dce8fa c0d4f4", "a8c0ea");
        b.Rocks(12, 796, 820, 8, 22, rock);
        // Even turns place ice at the back edge (790 to 812), odd turns at the front (1030 to
        // 1066). Both keep clear of the road, which lies between 838 and 990.
        for (int i = 0; i < 16; i++)
            b.Cluster(b.Between(0, Width), i % 2 == 0 ? b.Between(790, 812) : b.Between(1030, 1066), b.Between(18, 44), ice, 4, .2f);
        b.Lawn(1062, 60, 24, "dce8f8 8ca8d8", 10);
        b.Aside(() => Drifts(b));
    }

    protected override void PaintAir(Brush b) => b.Motes(140, 14, 1066, "ffffff", 3.6f);

    protected override void PaintFront(Brush b) => Drift(b, 1060, 16, 8, .5f, "f0f6ff a8c0ec", 1);

    /// <summary>A bank of snow that melts into the one before it.</summary>
    private static void Drift(Brush b, float y, float height, int waves, float row, string colours, float strength)
    {
        using var bank = b.Ridge(y, height, waves, row);
        Tones tones = colours;
        // Starts at the crest and runs straight down, as both x values are 0. The dark tone stands
        // twice, first at full strength and then at zero, so the bank fades out without changing
        // its hue. For y = 1060 and height = 16 the fade spans 1044 to 1190.
        b.Shape(bank, Ink.Slant(0, y - height, 0, y + 130, tones.Light.A(strength), tones.Dark.A(strength), tones.Dark.A(0)));
    }

    private static void Drifts(Brush b)
    {
        b.Box(0, Height, Width, Foot, Ink.Down(Height, Foot, "a8c0ec b8ccf0@.3 8ca8e0@.75 6c8cd0"));
        // Listed from back to front: each bank starts lower than the one before and covers part of
        // it.
        foreach (var (y, h, waves, row) in new[] { (1170f, 26f, 4, .2f), (1270, 34, 3, .6f), (1390, 44, 3, .9f) })
            Drift(b, y, h, waves, row, "f4f8ff b4c8f0", .9f);
        // somebody has crossed here before
        for (int i = 0; i < 36; i++)
        {
            // Prints every 60 units along a waving line, 9 below it on even steps and 9 above on
            // odd ones, like left and right feet. Where the wave is zero they lie at 1227 and
            // 1209. The even count of 36 puts the last print on the other side from the first.
            float x = i * 60, y = 1218 + b.Wave(x, 2, .3f, 2) * 44 + (i % 2 == 0 ? 9 : -9);
            b.Stamp(x, 30, () =>
            {
                // The dark oval is the hollow. The smaller pale one lies 3 lower and on top of it,
                // so a dark rim stays visible mainly along the upper edge.
                b.Oval(x, y, 15, 6.5f, Hex("7c9cd8").A(.65f));
                b.Oval(x + 2, y + 3, 12, 3.4f, Hex("dce8fc").A(.8f));
            });
        }
        b.Boulders(8, 50, rock, "6c8cd0");
        foreach (var (x, y, h) in new[] { (430f, 1420f, 200f), (2040, 1430, 230), (280, 1500, 360), (1330, 1490, 330), (1860, 1515, 400) })
            b.Pine(x, y, h, needles, white);
        for (int i = 0; i < 12; i++)
            b.Cluster(b.Between(0, Width), b.Between(1120, 1480), b.Between(34, 80), ice, 5, .2f);
        // Comes last so that the dimming takes in the trees and the ice as well as the snow.
        b.Dusk("3c5cac", strength: .6f);
    }
}
