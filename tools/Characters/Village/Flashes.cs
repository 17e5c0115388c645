/*
 * Builds the lights that are laid over or behind things in the windows. Most entries of All pair a
 * list of layers with a script and simple drawings, where Twinkle, Ring and Drop supply the
 * repeated pieces; the two lights for list rows come from Row, which works out its script from a
 * width and a length. A point in a layer list returns in that layer's drawing, as with spark_0 at
 * -84,-150, and both have to be moved together, or the piece will scale and turn about a point
 * outside itself.
 */
using static Quellmoor.Characters.Effect;
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>Light that answers a success in a window: nothing is seen of it before and after.</summary>
public static class Flashes
{
    /// <summary>
    /// Must stay above All: static fields are set in the order they are written, and the drawings
    /// listed there use these colours.
    /// </summary>
    private static readonly Mat water = "#4ac8f0", gold = "#ffc83a";

    /// <summary>
    /// essence_back and essence_front share the numbers of their animations, and idle2 lasts 1.5 s
    /// in both, so that they can run side by side. The front has no pictures at rest: idle2 puts
    /// them in at 0 and takes them out at 1.48, just before it ends. The last argument of Flash
    /// repeats the script's length. In page_light, idle1 ends on the values idle0 starts with, such
    /// as glow.s .96 and rays.a .6, and idle0 turns the star of 18 rays by 20 degrees, one ray's
    /// share of the circle, so neither change shows a jump.
    /// </summary>
    public static readonly Actor[] All =
    [
        // a hero's essence grows: one lies behind the figure, one before it, with the feet at 0,0
        Layers("essence_back", "aura:0,-130 beam:0,0 rays:0,-140 drop:0,-140", """
            idle0 2.4
            aura.s .92~1.05; aura.a .45~.7; beam.a 0:0; rays.a 0:0; drop.a 0:0

            idle2 1.5 once
            aura.s 0:1 .3:1.5 1.1:1.3 1.5:1; aura.a 0:.6 .2:1 1.1:.9 1.5:.5; beam.sx 0:.2 .24:1.15 .9:1 1.3:.3; beam.sy 0:.1 .22:1 1.3:1.06
            beam.a 0:0 .1:1 .9:.9 1.3:0; rays.s 0:.3 .4:1.15 1.4:1.3; rays.r / 0:0 1.5:50; rays.a 0:0 .3:1 1:.8 1.4:0
            drop.s 0:.4 .34:1.12 .46:1 1.2:1.08; drop.a 0:0 .2:0 .36:.95 1:.8 1.35:0
            """, new()
            {
                ["aura"] = static g => g.Glow(0, -130, 170, water.Light.A(.75f)),
                ["beam"] = static g =>
                {
                    // Both gradients have an end with alpha 0, so the beam dissolves instead of
                    // being cut off. The second is narrower and white and makes the bright core,
                    // so it has to be drawn after the blue one.
                    g.Gradient("-96,-6! -72,-410! 72,-410! 96,-6! 64,14 0,22 -64,14", Hex("#d4fbff").A(0), Hex("#9af0ff").A(.85f));
                    g.Gradient("-44,-2! -34,-410! 34,-410! 44,-2! 28,9 0,12 -28,9", White.A(0), White.A(.85f));
                },
                ["rays"] = static g => g.Fill(Star(0, -140, 210, 14, .3f), Hex("#e4fdff").A(.5f), 3),
                ["drop"] = static g =>
                {
                    // One outline serves the fill and both lines, so they cannot drift apart. The
                    // wide blue line goes first; the white one on top leaves (9 - 3.4) / 2 = 2.8
                    // of it showing on either side.
                    const string Drop = "0,-300! 58,-206 92,-142 74,-66 0,-36 -74,-66 -92,-142 -58,-206";
                    g.Fill(Drop, water.Base.A(.35f), 6);
                    g.Line(Smooth(Drop), Hex("#8af0ff"), 9);
                    g.Line(Smooth(Drop), White, 3.4f);
                },
            }),
        Layers("essence_front", """
            ring_0-:0,0 ring_1-:0,0 drop_0-:-70,0 drop_1-:66,0 drop_2-:-34,0 drop_3-:38,0 drop_4-:0,0
            spark_0-:-84,-150 spark_1-:88,-190 spark_2-:10,-270
            """, """
            idle0 1
            root.x 0:0

            idle2 1.5 once
            ring_0= 0:ring_0 1.48:-; ring_1= 0:ring_1 1.48:-; drop_0= 0:drop_0 1.48:-; drop_1= 0:drop_1 1.48:-; drop_2= 0:drop_2 1.48:-; drop_3= 0:drop_3 1.48:-
            drop_4= 0:drop_4 1.48:-; spark_0= 0:spark_0 1.48:-; spark_1= 0:spark_1 1.48:-; spark_2= 0:spark_2 1.48:-
            ring_0.s 0:.2 .5:1.3; ring_0.a 0:1 .3:.9 .55:0; ring_1.s .2:.2 .8:1.5; ring_1.a 0:0 .2:1 .5:.9 .85:0
            drop_0.y .1:0 1:240; drop_0.a 0:0 .1:1 .7:1 1:0; drop_1.y .2:0 1.1:270; drop_1.a 0:0 .2:1 .8:1 1.1:0; drop_2.y .3:0 1.2:300
            drop_2.a 0:0 .3:1 .9:1 1.2:0
            drop_3.y .05:0 .95:290; drop_3.a 0:0 .05:1 .7:1 .95:0; drop_4.y .4:0 1.3:310; drop_4.a 0:0 .4:1 1:1 1.3:0
            spark_0.s .3:0 .5:1.2 .8:0; spark_1.s .45:0 .65:1.3 .95:0; spark_2.s .6:0 .85:1.5 1.2:0; spark_0.r .3:0 .8:80; spark_1.r .45:0 .95:-80
            spark_2.r .6:0 1.2:90
            """, new()
            {
                ["ring_0"] = static g => Ring(g, 0, 0, 120, 30, water, 7),
                ["ring_1"] = static g => Ring(g, 0, 0, 120, 30, gold, 5),
                ["drop_0"] = static g => Drop(g, -70, 11),
                ["drop_1"] = static g => Drop(g, 66, 13),
                ["drop_2"] = static g => Drop(g, -34, 8),
                ["drop_3"] = static g => Drop(g, 38, 9),
                ["drop_4"] = static g => Drop(g, 0, 14),
                ["spark_0"] = static g => Twinkle(g, -84, -150, 26, "#bff6ff"),
                ["spark_1"] = static g => Twinkle(g, 88, -190, 24, "#ffe9a0"),
                ["spark_2"] = static g => Twinkle(g, 10, -270, 30, "#bff6ff"),
            }),
        // a piece of gear sits in its socket
        Flash("socket_flash", "glow:0,0 ring:0,0 frame:0,0 rays:0,0 spark_0:0,0 spark_1:0,0 spark_2:0,0 spark_3:0,0", """
            idle0 .7 once
            glow.s 0:.3 .14:1.2 .6:.9; glow.a 0:1 .2:.9 .6:0; ring.s 0:.5 .45:1.5; ring.a 0:1 .2:.9 .5:0; frame.s 0:1.5 .16:.96 .24:1
            frame.a 0:0 .12:1 .4:1 .68:0
            rays.s 0:.2 .2:1 .55:1.2; rays.r / 0:0 .7:45; rays.a 0:1 .3:.8 .55:0
            spark_0.x 0:0 .6:-78; spark_0.y 0:0 .6:66; spark_1.x 0:0 .6:84; spark_1.y 0:0 .6:54; spark_2.x 0:0 .6:-70; spark_2.y 0:0 .6:-62
            spark_3.x 0:0 .6:74; spark_3.y 0:0 .6:-70
            spark_0.s 0:.4 .2:1.1 .6:0; spark_1.s 0:.4 .2:1 .6:0; spark_2.s 0:.4 .2:.9 .6:0; spark_3.s 0:.4 .2:1.1 .6:0
            """, new()
            {
                ["glow"] = static g => g.Glow(0, 0, 100, Hex("#ffe9a0").A(.9f)),
                ["ring"] = static g => Ring(g, 0, 0, 62, 62, water, 6),
                ["frame"] = static g =>
                {
                    // The same box twice: the wide, half transparent line becomes a halo of 4.75
                    // on both sides of the thin bright one.
                    g.Line(Box(-58, -58, 58, 58, 20), gold.Base.A(.5f), 14);
                    g.Line(Box(-58, -58, 58, 58, 20), Hex("#fff6cc"), 4.5f);
                },
                ["rays"] = static g => g.Fill(Star(0, 0, 86, 8, .2f), White.A(.85f), 2),
                ["spark_0"] = static g => Twinkle(g, 0, 0, 20, "#ffe9a0"),
                ["spark_1"] = static g => Twinkle(g, 0, 0, 18, "#bff6ff"),
                ["spark_2"] = static g => Twinkle(g, 0, 0, 18, "#bff6ff"),
                ["spark_3"] = static g => Twinkle(g, 0, 0, 20, "#ffe9a0"),
            }, .7f),
        // a pack in the shop catches the light
        Flash("pack_twinkle", "spark_0:-38,-30 spark_1:34,8 spark_2:-8,40", """
            idle0 1 once
            spark_0.s 0:0 .2:1.15 .45:0; spark_0.r 0:0 .45:50; spark_1.s 0:0 .25:0 .48:1.3 .75:0; spark_1.r .25:0 .75:-50
            spark_2.s 0:0 .5:0 .72:1 1:0; spark_2.r .5:0 1:50
            """, new()
            {
                ["spark_0"] = static g => Twinkle(g, -38, -30, 24, "#ffe9a0"),
                ["spark_1"] = static g => Twinkle(g, 34, 8, 26, "#ffffff"),
                ["spark_2"] = static g => Twinkle(g, -8, 40, 20, "#ffe9a0"),
            }, 1),
        // behind the chosen one of several large pictures
        Layers("page_light", "glow:0,0 rays:0,0 spark_0:-96,-98 spark_1:98,-84 spark_2:-90,96 spark_3:94,100", """
            idle0 3.2
            glow.s .96~1.03; glow.a .8~1; rays.r 0:0 3.2:20; rays.a .6~.85; spark_0.s 0:0 .4:1 .8:0 3.2:0; spark_1.s 0:0 .9:0 1.3:1.1 1.7:0 3.2:0
            spark_2.s 0:0 1.7:0 2.1:.9 2.5:0 3.2:0; spark_3.s 0:0 2.4:0 2.8:1 3.2:0

            idle1 .8 once
            glow.s 0:.7 .3:1.12 .8:.96; glow.a 0:0 .25:1 .8:.8; rays.s 0:.6 .35:1.1 .8:1; rays.a 0:0 .3:1 .8:.6
            spark_0.s 0:0 .3:1.2 .6:0 .8:0; spark_1.s 0:0 .1:0 .4:1.3 .7:0 .8:0; spark_2.s 0:0 .2:0 .5:1.1 .8:0; spark_3.s 0:0 .15:0 .45:1.2 .75:0 .8:0
            """, new()
            {
                ["glow"] = static g => g.Fill(Box(-96, -102, 96, 102, 16), Hex("#ffd86a").A(.9f), 12),
                ["rays"] = static g => g.Fill(Star(0, 0, 150, 18, .62f), Hex("#fff2c0").A(.45f), 4),
                ["spark_0"] = static g => Twinkle(g, -96, -98, 16, "#ffe9a0"),
                ["spark_1"] = static g => Twinkle(g, 98, -84, 18, "#ffffff"),
                ["spark_2"] = static g => Twinkle(g, -90, 96, 15, "#ffffff"),
                ["spark_3"] = static g => Twinkle(g, 94, 100, 17, "#ffe9a0"),
            }),
        Row("card_enhance", 360, .6f, "#ffd04a"),
        // played two and a half times as fast
        Row("card_reward", 275, 1.5f, "#7ae0ff"),
    ];

    /// <summary>Runs over a row of a list. It is stretched to the row's width, so nothing in it minds being wider.</summary>
    private static Actor Row(string name, int width, float seconds, Mat light)
    {
        // The 2f matters for odd widths: 275 gives 137.5, where whole numbers would give 137.
        float half = width / 2f;
        // Turns a share of the whole length into a key's time, so one script fits both lengths: .5
        // becomes 0.3 for .6 s and 0.75 for 1.5 s. Played two and a half times as fast, the 1.5 s
        // of card_reward last .6 s, as long as card_enhance.
        string At(float part) => FormattableString.Invariant($"{seconds * part:0.##}");
        // Places across the row are shares of half its width: at 360 the gleam runs from -144 to
        // 144 and has faded out on arrival, at .8 of the time. The sparks light up one after
        // another from left to right, at .25, .5 and .7. Heights are fixed numbers, since only the
        // width differs between rows.
        return Flash(name, "back:0,0 edge:0,0 gleam:0,0 spark_0:0,0 spark_1:0,0 spark_2:0,0", FormattableString.Invariant($"""
            idle0 {seconds} once
            back.a 0:0 {At(.15f)}:1 {At(.5f)}:.8 {At(.95f)}:0; edge.a 0:0 {At(.1f)}:1 {At(.6f)}:1 {At(.97f)}:0; edge.sy 0:.6 {At(.16f)}:1.06 {At(.3f)}:1
            gleam.x 0:{-half * .8f} {At(.8f)}:{half * .8f}; gleam.a 0:0 {At(.1f)}:1 {At(.65f)}:1 {At(.8f)}:0
            spark_0.x 0:{-half * .7f}; spark_0.y 0:34; spark_0.s 0:0 {At(.25f)}:1.1 {At(.5f)}:0; spark_1.x 0:{half * .1f}; spark_1.y 0:-40
            spark_1.s 0:0 {At(.25f)}:0 {At(.5f)}:1.2 {At(.75f)}:0; spark_2.x 0:{half * .74f}; spark_2.y 0:30
            spark_2.s 0:0 {At(.45f)}:0 {At(.7f)}:1.1 {At(.95f)}:0
            """), new()
        {
            ["back"] = g =>
            {
                // The alphas are mirrored, .62 to .1 and .1 to .62, so the halves meet at y 0 in
                // the same colour and show no seam.
                g.Gradient(Box(-half, -74, half, 0), light.Base.A(.62f), light.Base.A(.1f));
                g.Gradient(Box(-half, 0, half, 74), light.Base.A(.1f), light.Base.A(.62f));
            },
            ["edge"] = g =>
            {
                foreach (var y in new[] { -73f, 73 })
                {
                    // A soft band 8 high under a bright one of 3.2, along the top and the bottom
                    // edge. They span the full width, so stretching the row leaves them unharmed.
                    g.Fill(Box(-half, y - 4, half, y + 4), light.Base.A(.8f), 3);
                    g.Fill(Box(-half, y - 1.6f, half, y + 1.6f), Mix(light.Light, White, .7f));
                }
            },
            ["gleam"] = static g =>
            {
                // A band 40 wide and a thinner one of 12, with a gap of 6. Both lean by 28 from
                // top to bottom, which keeps them parallel.
                g.Fill("-6,-74! 34,-74! 6,74! -34,74!", White.A(.8f), 5);
                g.Fill("40,-74! 52,-74! 24,74! 12,74!", White.A(.55f), 2);
            },
            ["spark_0"] = g => Twinkle(g, 0, 0, 22, light),
            ["spark_1"] = g => Twinkle(g, 0, 0, 20, light),
            ["spark_2"] = g => Twinkle(g, 0, 0, 22, light),
        }, seconds);
    }

    /// <summary>
    /// Here x is the drop's place in the layer list and r its size; the script does the rising. The
    /// outline is built from r and goes from -1.8 r at the tip to 1.1 r at the bottom, so 14 gives
    /// -25.2 to 15.4. Such fractions need the invariant culture, because a comma separates x from
    /// y.
    /// </summary>
    private static void Drop(Pen g, float x, float r) => g.At(x, 0, () =>
    {
        g.Glow(0, 0, r * 2.2f, water.Light.A(.7f));
        g.Body(FormattableString.Invariant($"0,{-r * 1.8f}! {r},{-r * .2f} {r * .8f},{r * .8f} 0,{r * 1.1f} {-r * .8f},{r * .8f} {-r},{-r * .2f}"), water,
            3, 2.8f, inner: () =>
                g.Fill(Ell(-r * .3f, 0, r * .24f, r * .5f), White.A(.9f)));
    });
}
