/*
 * Paints the cave as a stack of layers, one Paint override for each depth from the backdrop to the
 * nearest crystals. The overrides share the three palettes and pass nothing else to one another;
 * all drawing goes through the Brush they are handed. Later calls cover earlier ones, so the order
 * of calls is part of the picture. Callbacks given to Stamp draw in picture coordinates, while
 * those given to At draw around their own origin.
 */
namespace Quellmoor.Scenes;

/// <summary>Chapter 5. A hall under the earth; all light comes from the crystals.</summary>
public sealed class Cave() : Scene("cave", "#c8dcff")
{
    private static readonly Tones Blue = "d0ffff 2fb4e6 1b3f94", pink = "ffd9ff b45aec 48249a", rock = "5a7cb4 2b3c74 151b48";

    protected override void PaintSky(Brush b)
    {
        b.Backdrop("10204e 1a4a84 2f88b4 6fd6da");
        b.Stamp(560, 700, () => b.Glow(560, 560, 640, Hex("b8fff0").A(.5f)));
        b.Stamp(1640, 700, () => b.Glow(1640, 560, 560, Hex("b8fff0").A(.5f)));
        for (int i = 0; i < 22; i++)
            b.Cluster(b.Between(0, Width), b.Between(680, 710), b.Between(50, 150), "b9f6f2 6ccfe0 4aa0c8", 5,
            .2f);
        b.Mist(680, 130, "bffff0", .5f);
    }

    protected override void PaintFar(Brush b)
    {
        b.CaveRoof(290, 110, 5, .2f, 15, 50, 250, "69beda 3279ae 1d4480", "a8f4f4");
        b.Hills(712, 36, 9, .4f, Ink.Down(680, 790, "3d90bc 2c6a9e"));
        // Nine even slots, each crystal shifted by up to 60 either way, keep the row loose without
        // long bare stretches.
        for (int i = 0; i < 9; i++)
            b.Cluster(i * Width / 9f + b.Between(-60, 60), 716, b.Between(90, 190), "bcf4fa 49bce0 2a6aa8", 6);
        b.Mist(720, 66, "9af5f0", .45f);
    }

    protected override void PaintMiddle(Brush b)
    {
        b.CaveRoof(170, 110, 6, .6f, 11, 60, 330, "4688b8 26508a 142456", "6ac8e6");
        b.Hills(752, 26, 10, .4f, Ink.Down(720, 800, "2c5e96 1c3a70"));
        // The f suffixes on the first entry make the whole array float, so the other entries can
        // stay plain integers.
        foreach (var (x, s, blue) in new[] { (240f, 320f, true), (700, 200, false), (1130, 270, true), (1500, 220, false),
            (1900, 350, true) })
            b.Cluster(x, 758, s, blue ? Blue : pink, 8);
    }

    protected override void PaintNear(Brush b)
    {
        b.CaveRoof(52, 60, 5, .3f, 8, 60, 380, "34568e 1b2a62 0b0f32", "4c8cc0");
        // The larger rock lies behind the crystal and the smaller one in front, which wedges its
        // foot between them. For s = 200 their sizes are 100 and 68.
        foreach (var (x, s, blue) in new[] { (480f, 200f, false), (1010, 140, true), (1660, 240, false), (2060, 150, true) })
        {
            b.Rock(x - 40, 790, s * .5f, rock);
            b.Cluster(x, 786, s, blue ? Blue : pink, 7, .5f);
            b.Rock(x + 60, 794, s * .34f, rock);
        }
        b.Rocks(22, 780, 796, 16, 46, rock);
        b.Aside(() =>
        {
            Hanging(b);
            for (int i = 0; i < 34; i++)
            {   // threads of small lights, as glow-worms hang them
                float x = b.Between(0, Width), y = b.Between(-Above, -120), length = b.Between(50, 190);
                b.Stamp(x, 12, () =>
                {
                    b.Line(x, y, x, y + length, Hex("9afff0").A(.16f), 1.6f);
                    // Beads brighten towards the lower end. A thread of length 100 gets six, at d
                    // = 8, 25, 42, 59, 76 and 93, with opacity rising from about .40 to .91.
                    for (float d = 8; d < length; d += 17)
                        b.Oval(x, y + d, 2.2f, 3, Hex("c8fff8").A(.35f + .6f * d / length));
                });
            }
        });
    }

    protected override void PaintGround(Brush b)
    {
        b.Floor("7fa8d2 4e6ca8@.2 2c3c78@.65 141a46", 8);
        b.Streaks(120, 800, 1050, "a8d8f0 4e6ca8 1b2458", .25f);
        foreach (var (x, w) in new[] { (320f, 190f), (1250, 230), (1880, 150) })
            b.Pool(x, 1036, w, "8cf4ec 2fa6c8 1e5e9a", "8fb6dc 4e6ca8 1a2252");
        // Even i goes to the far edge of the floor and odd i to the near edge. Every third is
        // pink, which gives each edge 15 crystals, 5 of them pink.
        for (int i = 0; i < 30; i++)
            b.Cluster(b.Between(0, Width), i % 2 == 0 ? b.Between(780, 798) : b.Between(1046, 1076), b.Between(18, 52), i % 3 == 0 ? pink
                : Blue, 5);
        b.Rocks(30, 784, 806, 8, 26, "86b0da 3e5592 1a2254");
        b.Aside(() =>
        {
            b.Patches(40, "3c5ca0 1c2c68 0c1238", .4f);
            foreach (var (x, y, w) in new[] { (700f, 1210f, 250f), (1560, 1190, 210), (240, 1390, 340), (1180, 1420, 380), (1960, 1360, 260) })
                b.Pool(x, y, w, "a4fff4 2fa6c8 184c8c", "7ca4d4 3c5898 141c4c", .13f);
            for (int i = 0; i < 26; i++)
            {
                // One y sets both place and size, so crystals grow as they come nearer: a nearness
                // of .5 multiplies the size by 1.35.
                float y = b.Between(1110, 1490), near = Foreground.Nearness(y);
                b.Cluster(b.Between(0, Width), y, b.Between(40, 90) * (1 + near * .7f), i % 3 == 0 ? pink : Blue, 6);
            }
            b.Boulders(34, 56, rock, "0c1034");
            b.Dusk("060820");
        });
    }

    protected override void PaintLight(Brush b) => b.Rays(7, "9afff4", .13f);

    protected override void PaintAir(Brush b) => b.Motes(60, 260, 1000, "8afff4", 3.2f);

    protected override void PaintFront(Brush b)
    {
        foreach (var (x, s) in new[] { (90f, 120f), (820, 90), (1380, 130), (1980, 100) })
        {
            b.Cluster(x, 1090, s, s > 110 ? "c88cf0 6a3cb4 241a5c" : "6cc8e8 245c9c 141c50", 6, .2f);
            b.Rock(x + 50, 1096, s * .6f, rock);
        }
    }

    /// <summary>Crystals that grow downwards out of the dark.</summary>
    private static void Hanging(Brush b)
    {
        const int Count = 11;
        for (int i = 0; i < Count; i++)
        {
            // Each crystal stays in the middle three fifths of its own slot, so neighbours keep at
            // least .4 of a slot apart. With a Width of 2200, i = 3 lands between 640 and 760.
            float px = (i + b.Between(.2f, .8f)) * Width / Count, py = b.Between(-420, -210), s = b.Between(95, 220);
            // Chosen once, so that the glow and the crystal agree in colour.
            bool isPink = b.Chance(.35f);
            // The crystal is described standing up, towards negative y; the half turn makes it
            // hang, give or take 12 degrees.
            b.At(px, py, s * 2, () =>
            {
                b.Glow(0, -s * .4f, s * 1.6f, (isPink ? pink : Blue).Middle.A(.4f));
                b.Cluster(0, 0, s, isPink ? pink : Blue, 6);
                // Painted last, to cover the root of the crystal with darkness.
                b.Oval(0, s * .04f, s * .74f, s * .2f, "0d1238", s * .07f);
            }, turn: 180 + b.Between(-12, 12));
        }
    }
}
