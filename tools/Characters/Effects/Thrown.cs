/*
 * Builds the actors that fly, and the foam that a wave leaves behind. Spinning and Lobbed serve
 * the simple ones: they take paint drawn round 0,0, move it to Middle, and add the tracks for the
 * turning and a trail, so a new missile needs only a name, a colour and a routine. The others call
 * Make themselves and paint in their final place. The bee has a routine for each limb, used both
 * for its moving parts and, through WholeBee, for its two followers. Trails lie towards negative
 * x, so what has one is drawn as heading for positive x.
 */
using static Quellmoor.Characters.Effect;
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>
/// What is thrown, turns in the air or finds its way alone. Whatever spins looks the same from all sides: it needs no angle.
/// </summary>
public static class Thrown
{
    /// <summary>
    /// The two heroes are not actors here; they only carry the colours for the club and the mace
    /// into Weapons.Draw. They stand above All so that they are already set while the table is
    /// being built.
    /// </summary>
    private static readonly Hero gobbin = new("") { Steel = "#b08a5a", Trim = "#c8ccd8" };
    private static readonly Hero lilka = new("") { Steel = "#c8a2f4", Trim = "#ffd15c" };

    /// <summary>
    /// Repeating clips hide where they start again. In glimmer_wave wake_1 is wake_0 half a period
    /// later: wake_0.x runs from 30 to -90 in .4, so half way it is at -30 with half its strength,
    /// and that is where wake_1 begins. The leap of wake_1 from -90 back to 30 falls at .2, where
    /// its alpha is 0. The second trail in Lobbed works in the same way and begins at -57, half way
    /// between -24 and -90.
    /// </summary>
    public static readonly Actor[] All =
    [
        Spinning("scythe", "#5af0c0", 1, static g =>
        {
            g.Body("-6,86! -8,-60! 6,-60! 6,86!", "#6a4a5a", 3, 3);
            g.Body("-10,-50! -12,-84 20,-104 66,-94 104,-52! 60,-66 22,-62 4,-44!", "#dfeaf8", 6, () =>
                g.Fill("-10,-80 20,-100 66,-92 100,-56! 58,-78 20,-80!", White.A(.8f)));
            // The knob goes on after shaft and blade, to cover the place where they meet.
            g.Body(Ell(0, -54, 11), "#e0a848", 3, 3);
            // The same colour as the trail handed to Spinning above; change both together, or the
            // blade no longer matches its ring.
            g.Fill(Ell(0, -54, 5), Hex("#5af0c0"));
        }),
        Spinning("boomerang_club", "#ffd890", 1, static g => g.Scaled(0, 10, 1.15f, () => Weapons.Draw(g, "club", gobbin))),
        Spinning("boomerang_mace", "#d8a0ff", -1, static g => g.Scaled(0, 24, 1.15f, () => Weapons.Draw(g, "mace", lilka))),
        Lobbed("keg", "#ff9a3a", static g =>
        {
            g.Body("-34,-44 0,-50 34,-44 44,0 34,44 0,50 -34,44 -44,0", "#b8743c", 8, () =>
            {
                // The middle of each stave is pushed out by 1.3, close to the bulge of the keg
                // itself (44 against 34 at the ends), so the lines follow its sides: -22 becomes
                // -28.6 half way down.
                foreach (var x in new[] { -22f, 0, 22 })
                    g.Line($"{x},-50 {x * 1.3f},0 {x},50", Hex("#7a4424"), 2.6f);
                // The upper hoop bends up by 4 and the lower one down by 4, which makes the keg
                // look round. They come after the staves because they lie over them.
                g.Line("-44,-24 0,-28 44,-24", Hex("#5a6070"), 9);
                g.Line("-44,24 0,28 44,24", Hex("#5a6070"), 9);
            });
            g.Body(Star(0, 0, 17, 5), "#ff5a3a", 2, 2.8f);
            g.Cord("0,-48 6,-62 18,-66", "#e8d8b8", 4);
            // Covers the end of the cord at 18,-66, so the fuse seems to burn there. The white
            // star on top has the same six points and a smaller size, which leaves an orange edge.
            g.Fill(Star(20, -68, 18, 6, .4f), Hex("#ffb02e"));
            g.Fill(Star(20, -68, 10, 6, .4f), White);
        }),
        Lobbed("snowball", "#c8f0ff", static g =>
        {
            g.Body(Ell(0, 0, 38), "#eaf6ff", 9, () => g.Fill(Ell(-10, -14, 14, 9, -30), White));
            // Each pair is the bottom of a shallow dent, 11 wide and 4 deep: 14,6 gives a line
            // through 9,6, then 14,10 and 20,6.
            foreach (var (x, y) in new[] { (14f, 6f), (-4, 18), (20, -12) })
                g.Line($"{x - 5},{y} {x},{y + 4} {x + 6},{y}", Hex("#9ac4e4"), 2.6f);
        }),
        Lobbed("venom", "#b8e86a", static g =>
            g.Body("0,-40! 24,-4 26,18 8,34 -14,32 -28,14 -22,-8", "#8ac84a", 6, () => g.Fill(Ell(-9, 8, 6, 10, 20), White.A(.85f)))),
        Lobbed("web_ball", "#e8e0ff", static g => g.Body(Ell(0, 0, 32), "#f0ecfa", 7, () =>
        {
            // One bent thread is laid on four times. The steps of 40, 45 and 45 degrees are not
            // quite even, which keeps the ball from looking like a wheel, and the threads run to
            // 34, past the radius of 32, so that none stops short of the edge.
            foreach (var turn in new[] { 0f, 40, 85, 130 })
                g.At(0, 0, () => g.Line("-34,-10 0,-16 34,-10", Hex("#a89ac8"), 2.4f), turn);
        })),
        // three of them, or one would be taken for a fly
        Make("bee", "last:-96,-128 next:-84,-44 wing_f:-6,-100 sting:-30,-76 body:0,-80 wing_n:-2,-100", """
            .24
            wing_f.sy .4~1.1*3; wing_n.sy 1.1~.4*3; body.r -4~4; body.y 0~5; sting.y 0~4@.2; sting.r -6~6
            last.y -8~8; last.r -8~8@.3; next.y 8~-8; next.r 8~-8@.3
            """, new()
            {
                ["last"] = static g => g.Scaled(-96, -128, .62f, () => WholeBee(g)),
                ["next"] = static g => g.Scaled(-84, -44, .74f, () => WholeBee(g)),
                ["wing_f"] = static g => BeeWing(g, true),
                ["wing_n"] = static g => BeeWing(g, false),
                ["sting"] = BeeSting,
                ["body"] = BeeBody,
            }),
        Make("foxfire", "trail:-6,-80 flame:0,-80 heart:0,-80 spark_0:0,-80 spark_1:0,-80", """
            .5
            trail.sx .8~1.2*2; trail.sy 1.1~.85*3; flame.s .94~1.08*2; flame.r -6~6; heart.s 1.05~.85*3; spark_0.x 0:-20 .5:-100
            spark_0.y 0:6 .5:26; spark_0.a 0:1 .5:0; spark_1.x 0:-60 .25:-100 .26:-20 .5:-60; spark_1.y 0:-14 .25:-24 .26:-4 .5:-14
            spark_1.a 0:.5 .25:0 .27:1 .5:.5
            """, new()
            {
                ["trail"] = static g => Flare(g, "-104,-78! -60,-104 -10,-108 12,-80 -10,-52 " +
                    "-56,-58", "#4a7af0", "-66,-80! -30,-96 0,-94 6,-80 0,-66 -30,-64"),
                ["flame"] = static g =>
                {
                    // Lies under the flame and reaches farther than its body, so the light shows
                    // as a halo round it.
                    g.Glow(0, Middle, 62, Hex("#5ac8ff").A(.8f));
                    // two ears tell whose fire it is
                    g.Body("-22,-98! -30,-130! -8,-114 8,-114! 22,-134! 30,-100 36,-80 24,-56 0,-48 -24,-56 -34,-78", "#3aa8f8", 5, () =>
                        g.Fill("-14,-90 0,-100 18,-92 24,-78 14,-60 0,-56 -16,-62 -22,-78", Hex("#a8f0ff")));
                },
                ["heart"] = static g => g.Fill("-10,-84 2,-94 14,-80 8,-66 -6,-66", White),
                ["spark_0"] = static g => g.Fill(Star(0, Middle, 11, 4, .3f), Hex("#c8f4ff")),
                ["spark_1"] = static g => g.Fill(Star(0, Middle, 9, 4, .3f), Hex("#c8f4ff")),
            }),
        Make("sigh", "trail:0,-80 body:0,-80", """
            .8
            trail.sx .8~1.2; trail.y -4~4@.2; body.sx 1~1.1; body.sy 1.06~.94; body.y 0~7
            """, new()
            {
                ["trail"] = static g => g.Body("-110,-72! -70,-92 -20,-100 10,-80 -16,-58 -60,-68! -78,-60 -90,-66!", "#8a98d8", 4, 0, 0),
                ["body"] = static g =>
                {
                    g.Glow(0, Middle, 56, Hex("#c0ccff").A(.7f));
                    g.Body("-34,-80 -26,-106 4,-114 32,-98 36,-74 20,-52 -12,-52", "#dfe4ff", 6);
                    // The eyes stand at -4 and 18 and the mouth at 8, so the face sits right of
                    // the middle of the body, on the side away from the trail.
                    g.Fill(Ell(-4, -86, 4.5f, 6), Creature.Dark);
                    g.Fill(Ell(18, -86, 4, 6), Creature.Dark);
                    g.Fill(Ell(8, -68, 6, 5), Hex("#5a4a8a"));
                },
            }),
        Make("sneeze_spark", "trail:0,-80 spark:0,-80", """
            .3
            trail.sx .7~1.2*2; spark.s .85~1.15*2; spark.r 0:0 .3:60
            """, new()
            {
                ["trail"] = static g => g.Fill("-84,-80! -30,-96 0,-92 8,-80 0,-68 -30,-66", Hex("#ff7a2c").A(.7f), 3),
                ["spark"] = static g =>
                {
                    g.Glow(0, Middle, 42, Hex("#ffb03a").A(.9f));
                    // The six points let the clip repeat without a jump: spark.r turns by 60 in
                    // each .3, and 360 / 6 is 60, so the last picture looks like the first.
                    // Another number of points needs another turn in the track, and the inner star
                    // needs the same number to stay in line.
                    g.Body(Star(0, Middle, 28, 6, .5f), "#ff8a2c", 0, 2.8f, 0, () => g.Fill(Star(0, Middle, 18, 6, .5f), Hex("#fff2a8")));
                },
            }),
        // a crest of water that runs through a whole row
        Make("glimmer_wave", "glow:0,0 wake_0:-60,0 wake_1:-60,0 back:0,0 crest:0,0 foam:0,0 lip:60,-150 drop_0:30,-150 drop_1:56,-120 glint_0:20,-110 " +
            "glint_1:-40,-40", """
            .4
            crest.sy .96~1.05*2; crest.r -3~3; lip.r -5~4@.1; lip.s .94~1.08*2; back.sy 1.06~.93*2; back.r 3~-2; foam.sx .92~1.1*2; glow.a .7~1*2
            wake_0.x 0:30 .4:-90; wake_0.a 0:1 .4:0; wake_1.x 0:-30 .2:-90 .21:30 .4:-30; wake_1.a 0:.5 .2:0 .22:1 .4:.5
            drop_0.y 0:0 .2:30 .4:0; drop_0.x 0:10 .4:-40; drop_1.y 0:16 .2:0 .4:16; drop_1.x -8~8; glint_0.s 0:0 .1:1 .24:0 .4:0; glint_0.r 0:0 .24:60
            glint_1.s 0:0 .2:0 .3:1 .4:0
            """, new()
            {
                ["glow"] = static g => g.Glow(10, -70, 150, Hex("#5ae0ff").A(.6f)),
                ["wake_0"] = static g => g.Fill("-190,-4! -110,-12 -20,-6! -110,2", White.A(.8f), 1.5f),
                ["wake_1"] = static g => g.Fill("-170,-26! -100,-36 -30,-24! -100,-22", Hex("#b8f6ff").A(.8f), 1.5f),
                ["back"] = static g => g.Body(
                    "-150,6! -116,-20 -84,-70 -52,-112 -14,-132 26,-126 44,-106! 20,-106 4,-84 10,-40 50,8! -40,14", "#2488b8", 7),
                ["crest"] = static g => g.Body("-124,8! -92,-12 -62,-56 -30,-116 22,-162 76,-166 112,-138 116,-108 98,-88! 98,-112 80,-130 54,-126 36,-100 " +
                    "38,-56 62,-18 98,6! 0,16", "#38c0e4", 9, () =>
                    {
                        // The lights go on from the broad to the narrow, each paler than the one
                        // before, and the dark streaks follow last because the pale areas would
                        // cover them.
                        g.Fill("-70,2! -46,-40 -12,-96 34,-140 80,-148 104,-126! 74,-138 40,-128 14,-92 6,-48 22,4!", Hex("#8ceeff").A(.9f));
                        g.Fill("-18,4! -10,-44 8,-92 40,-124 66,-130! 40,-116 24,-86 24,-46 44,6!", Hex("#e4fdff").A(.95f));
                        g.Line("-92,0 -64,-40 -34,-92", Hex("#1f86b4"), 4);
                        g.Line("-58,4 -36,-36 -16,-74", Hex("#1f86b4").A(.7f), 3);
                    }),
                ["lip"] = static g => g.Body("-4,-156! -14,-174 8,-190 24,-180! 32,-202 64,-202 72,-184! 92,-196 118,-180 114,-160! 136,-154 138,-126 120,-120! " +
                    "126,-100 104,-84 94,-100! 104,-122 92,-144 66,-154 34,-152", "#f2ffff", 5),
                ["foam"] = static g => g.Body("-120,8! -134,-10 -108,-22! -92,-38 -66,-30 -62,-16! -40,-34 -16,-28 -8,-14! 8,-36 40,-36 48,-18! 70,-36 100,-26 " +
                    "100,-10! 122,-10 120,8! 0,18", "#e6fbff", 5),
                ["drop_0"] = static g => Grounds.Drop(g, 20, -200, .9f),
                ["drop_1"] = static g => Grounds.Drop(g, 132, -176, .8f),
                ["glint_0"] = static g => Twinkle(g, 40, -176, 22, "#b8f6ff"),
                ["glint_1"] = static g => Twinkle(g, -40, -80, 18, "#b8f6ff"),
            }),
        // what it leaves on the ground
        Make("foam", "wash:0,0 patch_0:-22,0 patch_1:24,0", """
            .8 once
            wash.s 0:.6 .2:1 .8:1.15; wash.a 0:0 .1:.8 .3:.7 .8:0; patch_0.s 0:.4 .2:1 .8:.7; patch_0.a 0:0 .1:1 .35:.8 .7:0; patch_0.x 0:0 .8:-14
            patch_1.s 0:.4 .25:1 .8:.7; patch_1.a 0:0 .15:1 .4:.8 .8:0; patch_1.x 0:0 .8:12
            """, new()
            {
                ["wash"] = static g => g.Fill(Ell(0, 0, 74, 17), Hex("#9aeaff").A(.6f), 6),
                ["patch_0"] = static g => g.Fill("-62,0 -46,-11 -24,-7 -4,-12 16,-3 2,7 -22,4 -44,9", White.A(.85f), 3),
                ["patch_1"] = static g => g.Fill("-8,2 8,-8 28,-4 46,-10 62,1 44,8 24,5 6,10", White.A(.8f), 3),
            }),
    ];

    /// <summary>
    /// Paints the bee in one piece for the two followers. Its limbs are drawn round Middle, so the
    /// shift by -Middle brings the bee to 0,0, where Scaled can shrink it and set it in place. Only
    /// the tracks of last and next move these two; their wings do not beat.
    /// </summary>
    private static void WholeBee(Pen g) => g.At(0, -Middle, () =>
    {
        // Same order as in the part list of the bee: far wing, sting and body, then the near wing
        // over all. A change in one has to be made in the other, or the followers differ from the
        // leader.
        BeeWing(g, true);
        BeeSting(g);
        BeeBody(g);
        BeeWing(g, false);
    });

    /// <summary>
    /// The far wing leans farther back and is a little darker, so the two can be told apart where
    /// they overlap.
    /// </summary>
    private static void BeeWing(Pen g, bool isFar) =>
        g.Body(isFar ? "-6,-98! -34,-128 -18,-148 2,-128" : "-2,-98! -20,-140 4,-156 18,-128", isFar ? "#d8f0ff" : "#f4fcff", 2, 2.8f);

    /// <summary>
    /// The root at x -34 lies within the body, which reaches to -42, so the body painted afterwards
    /// hides the joint even while sting.r swings it.
    /// </summary>
    private static void BeeSting(Pen g) => g.Body("-34,-88! -62,-76! -34,-68!", "#4a3448", 1, 2.8f);

    private static void BeeBody(Pen g)
    {
        g.Body("-42,-80 -28,-102 4,-106 32,-96 42,-78 30,-60 0,-54 -30,-60", "#ffc42e", 6, () =>
        {
            // The stripes run from -110 to -50, beyond the body at -106 to -54, so they leave no
            // gap at its edge. Their middle is shifted by 9 to the right, which bends them with
            // the round of the body.
            foreach (var x in new[] { -30f, -10 })
                g.Fill(Lens(x, -110, x + 9, -80, x, -50, 7), Hex("#4a3040"));
            // Painted after the stripes as a pale belly; it begins at x 8, to the right of both.
            g.Fill(Ell(26, -66, 18, 9), Hex("#fff0b0").A(.8f));
        });
        g.Eye(22, -82, 9, 11, "#8a4a1c", "#ffc42e", 22);
        // The feeler starts inside the outline of the head, and the dot that follows covers its
        // end at 52,-114.
        g.Line("30,-100 40,-114 52,-114", Hex("#4a3040"), 3.4f);
        g.Fill(Ell(53, -114, 4), Hex("#4a3040"));
        g.Line("30,-68 36,-64 41,-69", Hex("#7a3a1c"), 2.6f);
    }

    /// <summary>Turns round its middle, with the ring that its edge draws into the air.</summary>
    private static Actor Spinning(string name, string trail, int way, Action<Pen> thing) => Make(name, "air:0,-80 thing:0,-80", $"""
        .36
        air.r 0:0 .12:{-120 * way} .24:{-240 * way} .36:{-360 * way}; thing.r 0:0 .12:{-120 * way} .24:{-240 * way} .36:{-360 * way}
        """, new()
    {
        ["air"] = g => g.At(0, Middle, () =>
        {
            // Two arcs half a turn apart make up the ring. The sign of way goes in as scale and
            // also sets the direction of both tracks, so the arcs change with the spin: 1 for the
            // scythe, -1 for the mace. Both tracks end a full turn from where they start, so the
            // clip can repeat.
            foreach (var turn in new[] { 0f, 180 })
                g.At(0, 0, () => g.Fill("0,-104! 60,-92 100,-40 104,10! 84,-34 50,-72 0,-84!", Hex(trail).A(.6f), 3), turn, way);
        }),
        ["thing"] = g => g.At(0, Middle, () => thing(g)),
    });

    /// <summary>Tumbles slowly and leaves a few crumbs of light.</summary>
    private static Actor Lobbed(string name, string trail, Action<Pen> thing) => Make(name, "trail_0:0,-80 trail_1:0,-80 thing:0,-80", """
        .6
        thing.r 0:0 .2:-120 .4:-240 .6:-360; trail_0.x 0:-24 .6:-90; trail_0.s 0:1 .6:.3; trail_0.a 0:1 .6:0
        trail_1.x 0:-57 .3:-90 .31:-24 .6:-57; trail_1.s 0:.65 .3:.3 .31:1 .6:.65; trail_1.a 0:.5 .3:0 .32:1 .6:.5
        """, new()
    {
        ["trail_0"] = g => g.Fill(Ell(0, Middle, 20), Hex(trail).A(.7f), 4),
        ["trail_1"] = g => g.Fill(Ell(0, Middle, 15), Hex(trail).A(.7f), 4),
        ["thing"] = g => g.At(0, Middle, () => thing(g)),
    });
}
