/*
 * Paints a practice yard in layers, one Paint override to a layer, from the sky and kites down to
 * a strip of grass in front. The props are static helpers that draw around 0,0 at their feet
 * inside b.At, so the overrides just list where each one stands. Target, Dummy, Rack and Bale are
 * internal, so a change to their size or foot point also reaches any caller elsewhere in the
 * assembly. The shared palettes never change, and red and blue tie kites, banners and roofs
 * together. Inside each method the order of strokes decides what hides what.
 */
namespace Quellmoor.Scenes;

/// <summary>The yard behind the barracks: straw, targets, morning sun over the palisade.</summary>
public sealed class Training() : Scene("training", "#fff6e0")
{
    private static readonly Tones wood = "ecb880 a87450 5c3c40", straw = "fff0a0 e0b054 94643c", iron = "f0f0fc a4a4c0 54547c";
    private static readonly Tones blue = "74c0ff 3878d0 243c84", red = "ff8c74 d84454 84244c";
    /// <summary>
    /// The base colours for both houses; PaintMiddle makes a copy with another roof for the second
    /// one and leaves this value as it is.
    /// </summary>
    private static readonly Timber.HouseColours barracks = new("fff4dc f0d4ac c09c88", "a86c50 6c4040", "74b8e8 3c78c0 2c4884", null);

    protected override void PaintSky(Brush b)
    {
        b.Backdrop("64a8e0 a8d4ec@.45 fcecc8@.8 ffe0a8", 640);
        b.Sun(860, 330, 66, "fffef0", "ffe8a8");
        b.Feathers(7, -370, 0, "fff8ec", .4f);
    }

    protected override void PaintClouds(Brush b)
    {
        b.Cloud(330, 300, 520, "fffcf4 ffecd4 c8c8e4", .26f);
        b.Cloud(1500, 240, 640, "fffcf4 ffecd4 c8c8e4", .26f);
        b.Cloud(880, -150, 500, "fffcf4 ffecd4 c8c8e4", .26f);
        b.Cloud(1940, -60, 460, "fffcf4 ffecd4 c8c8e4", .26f);
        b.Kite(1040, 262, 62, red);
        b.Kite(1690, 280, 50, blue);
        b.Birds(700, 90, 6, 22, "5c7ca8");
    }

    protected override void PaintFar(Brush b)
    {
        b.Hills(570, 60, 3, .3f, Ink.Down(510, 700, "a8cce0 c4dcd0"));
        b.Hills(630, 30, 4, .6f, Ink.Down(600, 740, "a8d4a4 c8e09c"));
        for (int i = 0; i < 40; i++)
            b.Pine(b.Between(0, Width), b.Between(640, 680), b.Between(70, 130), "a8d0b4 7cb4a4 64988c");
        // The mist follows the pines, whose feet lie between 640 and 680, so it veils the line
        // where they meet the ground.
        b.Mist(660, 50, "fff4d0", .5f);
    }

    protected override void PaintMiddle(Brush b)
    {
        b.House(300, 756, 380, 430, barracks);
        b.House(1380, 756, 420, 460, barracks with { Roof = "ff9070 d8505c 8c3058" });
        Watchtower(b, 760, 756);
        Watchtower(b, 1880, 756);
        // The palisade comes last and stands 4 lower than the houses and towers at 756, so it
        // passes in front of their feet.
        b.Palisade(760, 150, 30, wood);
    }

    protected override void PaintNear(Brush b)
    {
        foreach (var (x, s) in new[] { (170f, 1f), (1010, .92f), (1700, 1.05f) })
            Target(b, x, 790, s);
        foreach (float x in new[] { 420f, 1250, 2060 })
            Dummy(b, x, 790);
        foreach (float x in new[] { 690f, 1480 })
            Rack(b, x, 790);
        foreach (var (x, cloth) in new[] { (560f, blue), (1140, red), (1900, blue) })
        {
            b.Post(x, 790, 440, 13, wood);
            // The post is 440 tall and so ends at 350, just above the crossbar at 356. The banner
            // hangs from 360, right under the bar, and x + 52 sets it clear of the post.
            b.Line(x - 6, 356, x + 100, 356, wood.Dark, 9);
            b.Banner(x + 52, 360, 78, 190, cloth);
        }
        foreach (float x in new[] { 880f, 940, 1590 })
            Bale(b, x, 792);
    }

    protected override void PaintGround(Brush b)
    {
        b.Floor("d4cc7c b8b468@.2 8c9458@.7 54704c");
        b.Road(806, 1016, "fce0a8 e8bc80 c08c60", "98a058");
        b.Lawn(792, 22, 20, "dce07c 6c9850");
        // The practice ring spans 828 to 988, which keeps it inside the road's 806 to 1016.
        b.Line(Shapes.Ell(540, 908, 430, 80), Hex("fffae8").A(.5f), 7);
        for (int i = 0; i < 90; i++)
        {
            // Place and turn are drawn before the closure is made, so the stalk inside it needs no
            // random values of its own.
            float x = b.Between(0, Width), y = b.Between(810, 1040), turn = b.Between(-40, 40);
            b.At(x, y, 20, () => b.Line(-9, 0, 9, 0, straw.Middle, 2.4f), turn: turn);
        }
        b.Lawn(1048, 18, 34, "c8dc70 4c8450", 10);
        b.Rocks(16, 820, 1010, 4, 10, "fff0d0 d0a880 8c6450");
        b.Aside(() =>
        {
            b.Patches(46, "a8b460 5c7c4c 34584c", .45f);
            b.Tufts(120, 40, "c8dc70 74a04c 3c6c4c", "1c4444");
            b.Flowers(60, 1110, 1480, 11, "ffffff ffe24a ff9c8c");
            b.Boulders(9, 42, "fff0d0 d0a880 8c6450", "34584c");
            foreach (var (x, y) in new[] { (480f, 1250f), (1300, 1220), (1960, 1290) })
                b.At(x, y, 90, () => Bale(b, 0, 0), 1.5f);
            foreach (var (x, y, turn) in new[] { (820f, 1240f, 74f), (1580, 1290, -66), (240, 1350, 82) })
                Sword(b, x, y, turn);
            // Dusk goes last here, over the bales and swords lying in the grass.
            b.Dusk("14343c");
        });
    }

    protected override void PaintLight(Brush b) => b.Rays(7, "fff0b8", .13f);

    protected override void PaintAir(Brush b) => b.Motes(36, 400, 1000, "fff0b0", 2.6f);

    protected override void PaintFront(Brush b)
    {
        b.Lawn(1096, 38, 44, "74a04c 2c6048");
        b.Footing(1094, "2c6048");
    }

    internal static void Target(Brush b, float x, float y, float size) => b.At(x, y, 120, () =>
    {
        // The legs lean in from 64 at the ground to about 19 at -190, and the disc painted after
        // them hides where they end.
        foreach (float dx in new[] { -64f, 64 })
            b.Line(dx, 0, dx * .3f, -190, wood.Dark, 13);
        // This disc is 2 larger than the face and shifted by 4 and 2, so it shows as a straw edge
        // on the right and below.
        b.Oval(4, -128, 92, 92, straw.Dark);
        // The rings have to run from the largest to the smallest, because each is a full disc that
        // covers the middle of the one before.
        foreach (var (r, c) in new[] { (90f, "fff8e8"), (70, "e85c5c"), (50, "fff8e8"), (31, "e85c5c"), (13, "ffd84a") })
            b.Oval(0, -130, r, r, Ink.Slant(-60, -200, 60, -60, Mix(Hex(c), SKColors.White, .25f), Mix(Hex(c), Hex("5c3c60"), .2f)));
        // Each pair is the spot where an arrow enters the face; shaft and feathers are set off
        // from it, up and to the left. The first hits about 33 from the centre, in the inner white
        // ring, and the second about 14, in the red just outside the gold.
        foreach (var (dx, dy) in new[] { (-26f, -150f), (12, -122) })
        {
            b.Line(dx, dy, dx - 44, dy - 14, wood.Dark, 5);
            b.Facet(Hex("ffffff"), new(dx - 44, dy - 14), new(dx - 60, dy - 28), new(dx - 64, dy - 18), new(dx - 58, dy - 8));
        }
    }, size);

    internal static void Dummy(Brush b, float x, float y) => b.At(x, y, 110, () =>
    {
        b.Post(0, 0, 230, 18, wood);
        b.Line(-80, -150, 80, -156, wood.Dark, 15);
        b.Line(-80, -153, 80, -159, wood.Light, 7);
        b.Shape("-42,-170 -46,-110 -34,-66 0,-58 34,-66 46,-110 42,-170 0,-180", Ink.Slant(-42, -180, 42, -60, straw.Colours));
        b.Shape("-32,-218 -26,-250 0,-262 26,-250 32,-218 20,-188 -20,-188", Ink.Slant(-32, -262, 32, -188, straw.Colours));
        for (int i = 0; i < 34; i++)
        {
            float px = b.Between(-34, 30), py = b.Between(-170, -72);
            b.Line(px, py, px + b.Between(-3, 3), py + b.Between(10, 22), (i % 2 == 0 ? straw.Light : straw.Dark).A(.7f), 2);
        }
        foreach (var (hx, hy) in new[] { (-82f, -152f), (82, -158), (0, -60) })
            for (int i = 0; i < 9; i++)
                b.Line(hx, hy, hx + (hx == 0 ? b.Between(-40, 40) : MathF.Sign(hx) * b.Between(10, 24)),
                hy + b.Between(-12, 16), straw.At(b.Between(0, 1)), 3);
        // The bands come after the loose straw so that they seem to tie it down at neck, waist and
        // hem.
        foreach (float dy in new[] { -184f, -120, -74 })
            b.Line(-38, dy, 38, dy - 4, red.Middle, 7);
        // Each eye is two crossed strokes, so ex is the middle of the cross.
        foreach (float ex in new[] { -12f, 12 })
        {
            b.Line(ex - 5, -230, ex + 5, -220, wood.Dark, 4);
            b.Line(ex + 5, -230, ex - 5, -220, wood.Dark, 4);
        }
    });

    internal static void Rack(Brush b, float x, float y) => b.At(x, y, 120, () =>
    {
        foreach (float dx in new[] { -88f, 88 })
            b.Post(dx, 0, 120, 14, wood);
        for (int i = 0; i < 5; i++)
        {
            float sx = -64 + i * 32;
            // Even places hold spears and odd ones swords, so the five places from -64 to 64 give
            // three spears and two swords.
            if (i % 2 == 0)
            {   // a spear
                b.Line(sx, 0, sx + 5, -190, wood.Middle, 6);
                b.Facet(Ink.Across(sx - 7, sx + 16, iron.Colours), new(sx - 4, -186), new(sx + 6, -226), new(sx + 14, -186));
            }
            else
            {   // a sword, point down
                b.Facet(Ink.Across(sx - 7, sx + 8, iron.Colours), new(sx - 7, -120), new(sx + 7, -120), new(sx + 5, -18), new(sx, -4),
                    new(sx - 5, -18));
                b.Line(sx - 15, -122, sx + 15, -122, straw.Middle, 7);
                b.Line(sx, -124, sx, -148, wood.Dark, 7);
            }
        }
        // The rails follow the weapons so that they pass in front and appear to hold them.
        foreach (float dy in new[] { -100f, -34 })
            b.Box(-98, dy - 6, 98, dy + 6, Ink.Down(dy - 6, dy + 6, wood.Colours), 3);
    });

    internal static void Bale(Brush b, float x, float y) => b.At(x, y, 60, () =>
    {
        b.Box(-44, -56, 44, 0, Ink.Slant(-44, -56, 44, 0, straw.Colours), 9);
        for (int i = 0; i < 26; i++)
        {
            // A stalk may start at 34 and be 14 long, so some poke out 4 past the right side,
            // while the range for py keeps them from crossing the top or bottom.
            float px = b.Between(-40, 34), py = b.Between(-52, -4);
            b.Line(px, py, px + b.Between(6, 14), py + b.Between(-3, 3), (i % 2 == 0 ? straw.Light : straw.Dark).A(.7f), 2);
        }
        foreach (float dx in new[] { -18f, 18 })
            b.Line(dx, -56, dx, 0, red.Dark, 4);
    });

    /// <summary>A sword of wood that somebody has left in the grass.</summary>
    private static void Sword(Brush b, float x, float y, float turn) => b.At(x, y, 130, () =>
    {
        // The shadow, shifted by 6 and 8, must come before the blade. It turns along with the
        // sword.
        b.Line(6, 8, 6, -104, Hex("1c4444").A(.4f), 16);
        b.Facet(Ink.Across(-9, 9, wood.Colours), new(-9, -6), new(9, -6), new(8, -100), new(0, -122), new(-8, -100));
        b.Line(-28, -4, 28, -4, wood.Dark, 11);
        b.Line(0, 0, 0, 34, wood.Middle, 11);
        b.Oval(0, 38, 9, 9, wood.Dark);
    }, turn: turn);

    private static void Watchtower(Brush b, float x, float y) => b.At(x, y, 140, () =>
    {
        // side mirrors the legs, which lean in from 62 to 44. The light stroke is moved 2 to the
        // left on both legs, not mirrored, so the light comes from one side.
        foreach (int side in new[] { -1, 1 })
        {
            b.Line(side * 62, 0, side * 44, -300, wood.Dark, 17);
            b.Line(side * 62 - 2, 0, side * 44 - 2, -300, wood.Light, 8);
        }
        foreach (float t in new[] { -70f, -180 })
            b.Line(-58, t, 54, t - 80, wood.Middle, 9);
        // The platform covers the tops of the legs at -300, so it has to follow them.
        b.Box(-84, -316, 84, -292, Ink.Across(-84, 84, wood.Colours), 3);
        b.Box(-76, -360, 76, -316, Ink.Across(-76, 76, wood.Colours), 3);
        foreach (int side in new[] { -1, 1 })
            b.Line(side * 64, -356, side * 64, -430, wood.Dark, 10);
        // The eaves lie at -424 and the posts end at -430, so the roof overlaps them by 6 and must
        // be painted after them.
        b.Facet(Ink.Across(-100, 100, red.Colours), new(-106, -424), new(0, -500), new(106, -424));
        b.Line(0, -498, 0, -540, wood.Dark, 6);
        b.Facet(blue.Middle, new(0, -540), new(44, -530), new(0, -516));
    });
}
