/*
 * Paints the layers of the arena: sky, balloons, distant stands, the wall with its gates, the
 * prize with flags and braziers, the sand, and a crowd seen from behind at the lower edge. The
 * overrides each fill one layer through the Brush they are given; the private helpers draw
 * recurring or larger pieces for them. Within a layer the order of calls is the order of depth, as
 * later strokes cover earlier ones. The layers repeat sideways, so spacings and alternating
 * colours are chosen to go on across the seam.
 */
namespace Quellmoor.Scenes;

/// <summary>Fights between players: a round of sand, full stands, banners, evening light.</summary>
public sealed class Arena() : Scene("arena", "#fff0dc")
{
    /// <summary>
    /// Three colours run from light to dark and are read as Light, Middle and Dark. The far stone
    /// leans towards violet, which sets it back behind the wall in plain Stone.
    /// </summary>
    private static readonly Tones Stone = "ffe8c0 d8a47c 845468", far = "f8d0a8 c08c80 7c5474", red = "ff7a6c c83850 781c48",
        blue = "74c8ff 3878d8 24387c";
    private static readonly Tones gold = "fff4b0 ffc44a b06830";

    /// <summary>
    /// A positive second value sinks, so the confetti of PaintAir falls.
    /// </summary>
    protected override SKPoint Wind => new(6, 60);

    protected override void PaintSky(Brush b)
    {
        b.Backdrop("2c5cc0 64a4e8@.4 ffd8a8@.8 ffe8b8", 600);
        b.Feathers(7, -370, -20, "fff0e4", .36f);
    }

    protected override void PaintClouds(Brush b)
    {
        b.Cloud(520, 230, 640, "fff8ec ffd8c4 b8a0d8", .26f);
        b.Cloud(1600, 190, 760, "fff8ec ffd8c4 b8a0d8", .26f);
        b.Cloud(1060, -60, 420, "fff8ec ffd8c4 b8a0d8", .26f);
        b.Cloud(60, -210, 520, "fff8ec ffd8c4 b8a0d8", .24f);
        // Balloons come after the clouds and so float before them. Negative heights lie above the
        // usual view and show only where more of the sky is seen.
        b.Balloon(880, -190, 130, red);
        b.Balloon(300, 30, 78, blue);
        b.Balloon(1830, -120, 110, gold, "c83850");
        b.Birds(600, -60, 7, 22, "3c5ca8");
    }

    protected override void PaintFar(Brush b)
    {
        b.LongWall(330, 420, far, 24, 30);
        for (float x = 60; x < Width; x += 180)
            b.Window(x, 380, 34, 40, "5c3c64", far);
        // An even number of flags keeps red and blue alternating where the picture starts again.
        for (int i = 0; i < 6; i++)
            Flag(b, i * 360 + 60, 310, 120, i % 2 == 0 ? red : blue);
        // Last, so that the rows of spectators cover the foot of the wall.
        Stands(b, 420, 590, 7, far);
    }

    protected override void PaintMiddle(Brush b)
    {
        b.Box(0, 584, Width, 760, Ink.Down(584, 760, Stone.Light, Stone.Middle, Stone.Dark));
        b.LongWall(596, 764, Stone, 28);
        b.Box(0, 580, Width, 598, Ink.Down(580, 598, gold.Colours));
        // Places are 270 apart. Gates fall on i = 0 and 4, at x = 60 and 1140; i = 2, at x = 600,
        // stays bare; the others get banners, of which just i = 6 is red.
        for (int i = 0; i < 8; i++)
        {
            float x = i * 270 + 60;
            if (i % 4 == 0)
                Gate(b, x, 764);
            else if (i != 2)   // the prize stands before it
                b.Banner(x, 612, 84, 130, i % 2 == 0 ? red : blue);
        }
    }

    protected override void PaintNear(Brush b)
    {
        // there is one prize; the widest window shows no more than one copy of what stands there
        Cup(b, 540, 788);
        foreach (var (x, cloth) in new[] { (200f, red), (880, blue), (1480, red), (1900, blue) })
            Flag(b, x, 790, 330, cloth);
        foreach (float x in new[] { 300f, 780, 1240, 1680, 2060 })
            b.Brazier(x, 790, 34, "e8b080 845468 3c2448");
    }

    protected override void PaintGround(Brush b)
    {
        b.Floor("ffe4ac f4c484@.3 d89c64@.7 9c6454", 3);
        b.Streaks(170, 790, 1060, "fff0c8 e4ac74 b07850", .34f);
        // the ring of the fight, drawn in lime
        b.Line(Shapes.Ell(540, 912, 500, 104), Hex("fffae8").A(.6f), 9);
        // Shares the centre of the large ring, which spans x = 40 to 1040, the same limits as
        // Markers.Sides, and y = 808 to 1016, about the strip where feet may stand.
        b.Line(Shapes.Ell(540, 912, 120, 24), Hex("fffae8").A(.4f), 6);
        b.Rocks(26, 790, 1060, 3, 9, "fff0d0 d8ac80 94684c");
        b.Box(0, Floor - 4, Width, Floor + 12, Ink.Down(Floor - 4, Floor + 12, Stone.Colours));
        // These fill the foreground below the fight: streaks from 1090 on, ruts round 1180, the
        // barrier at 1392. Crowd comes last because it stands in front of the rest.
        b.Aside(() =>
        {
            b.Patches(60, "f8cc90 b87c58 8c5450", .42f);
            b.Streaks(120, 1090, 1420, "ffe0ac c88c60 8c5848", .3f);
            // The opposite bends join up: the first upper rut ends at x = 1140 at height 1220, the
            // second starts at x = 1020 at 1220 and ends at 1140, the height where the first
            // began.
            foreach (var (x, way) in new[] { (0f, 1f), (1080, -1) })
                Tracks(b, x, way);
            b.Boulders(26, 22, "fff0d0 d8ac80 94684c", "7c4c48");
            Crowd(b);
        });
    }

    protected override void PaintLight(Brush b) => b.Rays(7, "fff0c0", .13f);

    protected override void PaintAir(Brush b) => b.Petals(100, 14, 1066, "ffe24a ff7a8a 74c8ff ffffff", 8);

    /// <summary>Rows of spectators: heads and shoulders in many colours, paler with distance.</summary>
    private static void Stands(Brush b, float top, float bottom, int rows, Tones stone)
    {
        b.Box(0, top, b.Width, bottom + 20, Ink.Down(top, bottom, stone.Middle, stone.Dark));
        var clothes = new[] { "e87c7c", "7ca8e8", "f0d080", "8cc49c", "c89ce0", "f4f0f0" };
        var hair = new[] { "5c3c44", "d8a860", "8c5044", "3c3450", "e0c8a0" };
        for (int row = 0; row < rows; row++)
        {
            // t goes from 0 in the last row to 1 in the first, so rows must be at least 2. Size
            // grows from 9 to 14. The step, about 2.5 sizes, is adjusted until a whole number of
            // seats fits the width, which leaves no gap or overlap at the seam.
            float t = row / (rows - 1f), y = top + (bottom - top) * t + 16, size = 9 + t * 5,
                step = Width / MathF.Round(Width / (size * 2.5f));
            // Odd rows are shifted by half a seat. The limit Width - 1 keeps rounding errors from
            // adding a seat at the right edge that would double the one at 0.
            for (float x = row % 2 * step / 2; x < Width - 1; x += step)
            {
                if (b.Chance(.06f))
                    continue;
                float px = x, hop = b.Between(-5, 3);
                // The cast cuts off decimals, so 5.99 yields 0 to 5 and never runs past the six
                // clothes. Back rows take .45 of the stone's colour, the front row .25.
                SKColor cloth = Mix(Hex(clothes[(int)b.Between(0, 5.99f)]), stone.Middle, .45f - t * .2f),
                    head = Mix(Hex(hair[(int)b.Between(0, 4.99f)]), stone.Middle, .4f - t * .2f);
                b.Stamp(px, 30, () =>
                {
                    if (b.Chance(.18f))
                        b.Line(px + size * .8f, y + hop, px + size * 1.3f, y + hop - size * 2,
                        Mix(Hex("ffd8c0"), stone.Middle, .3f), size * .4f);
                    b.Oval(px, y + hop + size * 1.2f, size * .95f, size, cloth);
                    b.Oval(px, y + hop, size * .62f, size * .66f, Mix(Hex("ffd8c0"), stone.Middle, .3f));
                    b.Oval(px, y + hop - size * .25f, size * .66f, size * .46f, head);
                });
            }
            // A ledge over the laps of this row; the next row, painted later, overlaps it in turn.
            b.Box(0, y + size * 1.7f, b.Width, y + size * 2.1f, stone.At(.25f + t * .2f));
        }
    }

    /// <summary>Where a chariot has passed: two ruts in a long bend.</summary>
    private static void Tracks(Brush b, float x, float way) => b.Stamp(x + 540, 900, () =>
    {
        foreach (float gap in new[] { 0f, 46 })
        {
            float y = 1180 + gap, bend = way * 40;
            using var rut = Shapes.Smooth($"{x - 60},{y - bend} {x + 360},{y - 30} {x + 760},{y} {x + 1140},{y + bend}", closed: false);
            b.Line(rut, Hex("8c5450").A(.34f), 9, 2);
            b.Line(rut.Moved(0, 6), Hex("ffe4b4").A(.4f), 4, 1.5f);
        }
    });

    /// <summary>The barrier on this side, and over it the backs of those who watch from the first row.</summary>
    private static void Crowd(Brush b)
    {
        const float Rail = 1392;
        b.Box(0, Rail - 26, Width, Rail, Ink.Down(Rail - 26, Rail, Hex("6c3c48").A(0), Hex("6c3c48").A(.5f)));
        b.LongWall(Rail, Foot, "c08c80 7c5068 3c2448", 40);
        b.Box(0, Rail - 8, Width, Rail + 14, Ink.Down(Rail - 8, Rail + 14, gold.Middle, gold.Dark, Hex("6c3c48")));
        for (int i = 0; i < 27; i++)
        {
            // Heads start 30 or more below the rail, so even the largest reaches just 1422 - 29 *
            // 1.15, about 1389. Only arms and flags rise clearly into the view of the sand.
            float x = i * 80 + b.Between(-14, 14), y = Rail + b.Between(30, 64), s = b.Between(.9f, 1.15f);
            var cloth = Mix(Hex(new[] { "b85870", "5c70b0", "b08c5c", "5c8c78", "8c68a8" }[i % 5]), Hex("2c1a40"), .5f);
            // Steps of 3 through five colours give 0, 3, 1, 4, 2, so hair doesn't follow the order
            // of the clothes.
            var hair = Mix(Hex(new[] { "5c3c44", "b08850", "6c4044", "3c3450", "a08c78" }[i * 3 % 5]), Hex("2c1a40"), .4f);
            b.At(x, y, 90, () =>
            {
                if (i % 4 == 1)
                {   // arms in the air
                    b.Line(-30, 40, -46, -34, cloth, 15);
                    b.Line(30, 40, 48, -40, cloth, 15);
                    b.Oval(-47, -42, 8, 9, Mix(Hex("ffd0b0"), Hex("2c1a40"), .35f));
                    b.Oval(49, -48, 8, 9, Mix(Hex("ffd0b0"), Hex("2c1a40"), .35f));
                }
                b.Shape("-46,110! -48,44 -26,24 26,24 48,44 46,110!", Ink.Down(20, 110, cloth, Mix(cloth, Hex("2c1a40"), .5f)));
                b.Oval(0, 0, 27, 29, Ink.Slant(-20, -30, 20, 30, Mix(hair, SKColors.White, .16f), hair));
                // Picks even numbers, while raised arms go to odd ones: nobody does both.
                if (i % 6 == 4)
                {
                    b.Line(36, 50, 40, -96, "4c3048", 6);
                    b.Facet(Ink.Across(40, 116, (i % 2 == 0 ? red : blue).Colours), new(40, -96), new(116, -82), new(40, -56));
                }
            }, s);
        }
        b.Dusk("2c1638", 150, .7f);
    }

    /// <summary>
    /// y is the foot of the pole. The cloth is drawn from the top of it, so its size stays the same
    /// for a pole of 120 or 330.
    /// </summary>
    private static void Flag(Brush b, float x, float y, float height, Tones cloth) => b.Stamp(x, 120, () =>
    {
        b.Line(x, y, x, y - height, "6c4464", 6);
        b.Local(x, y - height, () => b.Shape("0,0! 34,-8 66,4 96,-6! 78,18! 96,42! 60,50 30,36 0,46!", Ink.Across(0, 96, cloth.Colours)));
        b.Oval(x, y - height, 6, 6, gold.Middle);
    });

    private static void Gate(Brush b, float x, float y) => b.Stamp(x, 120, () =>
    {
        using var gate = Masonry.Arched(x, y - 90, 120, 90);
        // The dark opening covers the inner half of this stroke, leaving a stone frame 11 wide.
        b.Line(gate, Stone.Light, 22);
        b.Shape(gate, Ink.Down(y - 170, y, "2c1838 54304c"));
        // The bars are drawn higher than the arch and cut to its curve by the clip.
        b.Clip(gate, () =>
        {
            for (float dx = -48; dx <= 48; dx += 24)
                b.Line(x + dx, y - 200, x + dx, y, "a08498", 6);
            for (float dy = 20; dy < 180; dy += 34)
                b.Line(x - 60, y - dy, x + 60, y - dy, "a08498", 5);
        });
    });

    /// <summary>The prize of the season on its pedestal.</summary>
    private static void Cup(Brush b, float x, float y) => b.At(x, y, 120, () =>
    {
        // Zero is the middle of the pedestal's foot and upwards is negative. With the scale of
        // 1.15 the rim, at -388, ends about 446 above the foot: at 342 for a foot at 788.
        var pedestal = new SKPath();
        pedestal.AddPoly([new(-62, 0), new(-54, -190), new(54, -190), new(62, 0)]);
        b.Wall(pedestal, Stone, 30, .4f);
        b.Box(-76, -20, 76, 0, Ink.Across(-76, 76, Stone.Colours), 4);
        b.Box(-70, -206, 70, -186, Ink.Across(-70, 70, Stone.Colours), 4);
        // Before the cup, so that the shine surrounds it and doesn't veil it.
        b.Glow(0, -300, 150, Hex("ffe48a").A(.7f));
        // The handles also come before the bowl, which hides their inner ends. A thin stroke over
        // a wide dark one leaves an outline.
        foreach (int side in new[] { -1, 1 })
        {
            var handle = Shapes.Smooth($"{side * 40},-352 {side * 92},-356 {side * 86},-300 {side * 34},-276", closed: false);
            b.Line(handle, gold.Dark, 15);
            b.Line(handle, gold.Middle, 8);
        }
        b.Shape("-40,-206! -34,-222 -10,-232 -9,-256! 9,-256! 10,-232 34,-222 40,-206!", Ink.Across(-40, 40, gold.Colours));
        b.Shape("-62,-376! -56,-310 -30,-262 0,-250 30,-262 56,-310 62,-376!", Ink.Across(-62, 62, gold.Colours));
        // Dark above and light below, the reverse of a lit solid, makes the oval look like a
        // hollow mouth.
        b.Oval(0, -376, 62, 12, Ink.Down(-388, -364, gold.Dark, gold.Light));
        b.Drop(0, -316, 17);
        b.Shape(Shapes.Lens(-44, -364, -40, -310, -20, -274, 7), SKColors.White.A(.75f));
        b.Sparkle(38, -372, 16, SKColors.White);
    }, 1.15f);
}
