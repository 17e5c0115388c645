/*
 * Builds the short loops, .3 to .5 seconds long, of things in flight. They are drawn pointing
 * right, with their trails towards negative x, and the moves only make them flicker, turn and shed
 * sparks; none carries the whole missile forward. Bolt makes the elemental ones from a shape and
 * colours, while the others go straight to Make. Layers write the height of flight as -80 and
 * drawings as Middle, and the two must agree, or pieces turn about a point beside them.
 */
using static Quellmoor.Characters.Effect;
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>What flies from one figure to another.</summary>
public static class Missiles
{
    public static readonly Actor[] All =
    [
        Make("arrow", "trail:-30,-80 streak:-30,-80 shaft:0,-80 tip:44,-80", """
            .3
            trail.sx 1~.8*2; trail.sy .8~1.2*3; streak.sx 1~.6*3; streak.a 1~.6*2; shaft.r -1~1*2; tip.s .7~1.15*2; tip.r 0:0 .3:90
            """, new()
            {
                ["trail"] = g =>
                {
                    // The pivot at x -30 lies near the front, so the swing of trail.sx moves
                    // mostly the tail: -260 is 230 away, and at .8 it comes in to -30 - 184 =
                    // -214.
                    g.Fill("-260,-80! -150,-90 -40,-94 20,-88! 30,-80! 20,-72! -40,-66 -150,-70", Hex("#5ab8ff").A(.5f), 4);
                    g.Fill("-200,-80! -80,-87 10,-85! 10,-75! -80,-73", Hex("#bfeaff").A(.85f), 1.5f);
                },
                ["streak"] = g =>
                {
                    g.Fill("-190,-98! -90,-100 -20,-96! -90,-95", White.A(.85f));
                    g.Fill("-160,-62! -80,-60 -10,-64! -80,-65", White.A(.75f));
                    g.Fill("-170,-80! -20,-83! -20,-77!", White);
                },
                ["shaft"] = g => g.At(-46, Middle, () => g.Scaled(0, 0, 1.1f, () => Weapons.Draw(g, "arrow", new Hero(""))), 90),
                ["tip"] = g => Twinkle(g, 44, Middle, 15, "#9ae0ff"),
            }),
        // in the colour of the hero's element
        Bolt("fire", "#f0602a", "#ffe07a", "0,-38 22,-14! 30,-24! 34,8 18,32 -10,34 -32,14 -26,-12! -14,-6!"),
        Bolt("water", "#2f8af0", "#b8f0ff", "0,-40! 22,-8 30,12 18,32 -6,36 -28,24 -30,4 -18,-14"),
        Bolt("leaf", "#4ab04a", "#e0ff9a", "34,-30! 38,6 14,32 -18,30 -36,36! -30,14 -28,-14 0,-32"),
        Bolt("light", "#f0a82a", "#fff4b0", "0,-42! 12,-14! 42,-12! 18,8! 26,38! 0,20! -26,38! -18,8! -42,-12! -12,-14!"),
        Bolt("dark", "#7a3ac8", "#f0b0ff", "10,-38! -8,-22 -10,2 6,20 36,18! 14,38 -18,34 -36,10 -30,-22 -10,-38"),
        // what bats shout: many fly at once, so each is small and thin
        Make("screech", "wave_0:-26,-80 wave_1:0,-80 wave_2:26,-80", """
            .3
            wave_0.s .8~1.05*2; wave_1.s .85~1.1*2@.2; wave_2.s .9~1.15*2@.4; wave_0.a .5~.8*2; wave_1.a .7~1*2@.2
            """, new(Parts.Numbered("wave", 3, static (g, i) => Wave(g, i * 26 - 26, 15 + i * 8)))),
        Make("magic_bolt", "trail:0,-80 ring:0,-80 ball:0,-80 star:0,-80", """
            .5
            trail.sx .9~1.1*2; ball.s 1~1.1*2; ring.r 0:0 .5:360; star.r 0:0 .5:-180; star.s .8~1.1*2
            """, new()
            {
                ["trail"] = g =>
                {
                    g.Fill("-130,-80! -60,-96 -10,-110 10,-80 -10,-50 -60,-64", Hex("#a86af0").A(.5f), 8);
                    g.Fill("-110,-80! -50,-90 0,-98 6,-80 0,-62 -50,-70", Hex("#d0a0ff").A(.8f), 3);
                },
                ["ring"] = g =>
                {
                    // Three small stars stand 120 degrees apart and 44 from the centre. Their
                    // layer makes a full turn in each loop, while the four-pointed star makes half
                    // a turn backwards; both end looking as they began, so the restart does not
                    // show.
                    for (int i = 0; i < 3; i++)
                        g.At(0, Middle, () => g.Fill(Star(0, -44, 8, 4, .3f), Hex("#f0d8ff")), i * 120);
                },
                ["ball"] = g =>
                {
                    g.Glow(0, Middle, 56, Hex("#b070ff").A(.8f));
                    g.Body(Ell(0, Middle, 27), "#a060f0", 7, () => g.Fill(Ell(-2, Middle - 4, 17), Hex("#e0c0ff")));
                },
                ["star"] = g => g.Fill(Star(0, Middle, 20, 4, .3f), White),
            }),
        Make("fireball", "trail:0,-80 flame:10,-80 heart:10,-80", """
            .4
            trail.sx .85~1.15*2; trail.sy 1.08~.92*3; flame.sx 1~1.07*2; flame.r -4~4*2; heart.s 1~.88*3
            """, new()
            {
                ["trail"] = g => Flare(g, "-128,-92! -90,-96 -104,-118! -60,-112 -20,-118 20,-96 20,-62 -20,-44 -66,-50 -112,-36! " +
                    "-88,-62 -136,-62! -98,-78", "#f0602a", "-96,-80! -50,-100 0,-104 10,-80 0,-54 -50,-60"),
                ["flame"] = g =>
                {
                    // Centred on the flame's pivot at x 10, so that the rocking and stretching of
                    // the layer leave the glow in place.
                    g.Glow(10, Middle, 66, Hex("#ff9a2c").A(.8f));
                    g.Body("-30,-104! -10,-116 20,-118 46,-98 50,-74 36,-50 8,-42 -20,-52 -46,-46! -30,-64 -56,-74! -34,-86",
                        "#ff8a2c", 6, () => g.Fill("-20,-98 10,-108 36,-92 40,-74 26,-56 0,-52 -26,-66", Hex("#ffd04a")));
                },
                ["heart"] = g => g.Fill("-8,-90 12,-98 30,-84 28,-68 10,-60 -8,-70", Hex("#fffbe0")),
            }),
    ];

    /// <summary>
    /// The shape is given round 0,0 and moved to Middle when drawn. Both sparks drift back from x
    /// -20 to -120 as they fade, half a loop apart: spark_1 starts midway at -70, is gone at .2,
    /// jumps to -20 by .21 while still nearly unseen, and is back at -70 at .4, where the loop
    /// closes.
    /// </summary>
    private static Actor Bolt(string element, Mat m, string heart, string shape) => Make("bolt_" + element, "trail:0,-80 halo:0,-80 " +
        "body:0,-80 spark_0:0,-80 spark_1:0,-80", """
        .4
        trail.sx .85~1.15*2; trail.sy 1.08~.92*3; halo.s .9~1.15*2; body.s .95~1.08*2; body.r -9~9; spark_0.x 0:-20 .4:-120
        spark_0.y 0:8 .4:26; spark_0.a 0:1 .4:0; spark_1.x 0:-70 .2:-120 .21:-20 .4:-70; spark_1.y 0:-17 .2:-26 .21:-8 .4:-17
        spark_1.a 0:.5 .2:0 .22:1 .4:.5
        """, new()
        {
            ["trail"] = g =>
            {
                g.Fill("-170,-80! -90,-100 -20,-112 12,-80 -20,-48 -90,-60", m.Base.A(.55f), 8);
                g.Fill("-130,-80! -60,-93 0,-100 8,-80 0,-60 -60,-67", Mix(m.Base, Hex(heart), .5f).A(.9f), 3);
            },
            ["halo"] = g => g.Glow(0, Middle, 62, m.Light.A(.85f)),
            ["body"] = g => g.At(0, Middle, () =>
            {
                g.Body(shape, m, 5, 3.4f);
                // The same outline shrunk about its own origin and lowered a little makes the
                // core. The top of the fire shape, -38, comes to -38 * .62 + 2 = -21.6 here and to
                // -8.4 in white.
                g.At(0, 2, () => g.Fill(shape, Hex(heart)), 0, .62f, .62f);
                g.At(0, 3, () => g.Fill(shape, White), 0, .3f, .3f);
            }),
            ["spark_0"] = g => g.Fill(Star(0, Middle, 12, 4, .3f), Hex(heart)),
            ["spark_1"] = g => g.Fill(Star(0, Middle, 9, 4, .3f), Hex(heart)),
        });

    /// <summary>
    /// Draws an open bow that bulges to the right, 2r high. For the third wave, x = 26 and r = 31,
    /// it runs from x 10.5 out to 35.3 and back. Such fractions need the invariant format, because
    /// a comma already parts x from y in the path.
    /// </summary>
    private static void Wave(Pen g, float x, float r)
    {
        var bow = Smooth(FormattableString.Invariant($"{x - r * .5f},{Middle - r}! {x + r * .3f},{Middle - r * .5f} {x + r * .3f},{Middle + r * .5f} {x - r * .5f},{Middle + r}!"), closed: false);
        g.Line(bow, Hex("#5a2a8a").A(.55f), 9);
        g.Line(bow, Hex("#e6c8ff"), 4);
    }
}
