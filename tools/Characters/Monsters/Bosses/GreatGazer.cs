/*
 * Draws a great floating eye and moves it with a rig of its own. The table stalks gives the small
 * eyes their bones and their pictures, and Look and Stalks write one track for each of them into
 * the animations. Since Rig calls these while it is initialised, the table must stand before it.
 * The big eye is layered from ball, pupil, lid and rim, which lets the tracks move the pupil and
 * lid separately.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>An eye that has never blinked, with a golden rim and a court of small eyes that look elsewhere.</summary>
public static class GreatGazer
{
    private static readonly Mat hide = "#2f7f88", skin = "#7a4a98", gold = "#f0b840";

    /// <summary>
    /// Foot and eye of each stalk, from left to right. Bones, tracks and drawings follow the length
    /// of the table, but the slots stalk_0 to stalk_3 are written out in the rig, so a fifth entry
    /// needs a slot there as well.
    /// </summary>
    private static readonly (int X, int Y, int ToX, int ToY)[] stalks =
        [(-50, -158, -92, -206), (-24, -176, -44, -234), (12, -182, 18, -244), (44, -170, 74, -222)];

    /// <summary>
    /// The charge hangs on the pupil and follows its gaze. In attack1 the pupil shrinks to .42 by
    /// 1.1 and springs to 1.5 at 1.18, in step with the charge, so these times belong together. The
    /// stalk turns differ by index: at .6 the first is at -20 and the last at -50. The idle does
    /// shut the eye for a moment, from 1.94 to 2.06. The rim is the last of the eye's slots and
    /// covers the edges of ball and lid.
    /// </summary>
    public static readonly Rig Rig = new("great_gazer", """
        body root 0,-118; center body 0,-118; head body 14,-120; face_center head 14,-120; pupil head 24,-120; lid head 14,-120
        fire_view pupil 44,-120
        wing_f body 50,-140; wing_n body -52,-138; tail_0 body -30,-66 ~.7; tail_1 body 2,-60 ~.8; tail_2 body 32,-66 ~.7
        charge pupil 40,-120
        """ + string.Concat(stalks.Select((s, i) => $"; stalk_{i} body {s.X},{s.Y}")),
        "shadow:ground wing_f wing_n tail_0 tail_2 tail_1 stalk_0 stalk_1 stalk_2 stalk_3 body ball:head pupil lid rim:body charge-",
        Feet: "", $"""
        idle 2.4
        body.y 0~12; wing_n.r -14~18@.1*2; wing_f.r 14~-18@.1*2; pupil.x -3~4@.2; pupil.y -3~3@.4*2; {Look(10)}
        lid= 0:lid 1.94:shut 2.06:lid

        idle0 = idle

        run .8
        body.y 2~14; body.r -12~-8; wing_n.r -26~32@.1*2; wing_f.r 26~-32@.1*2; pupil.x 2~4; {Look(16)}

        attack0 .9 once
        body.x 0:0 .3:-28 .42:60 .58:54 .9:0; body.y 0:0 .3:26 .42:-12 .58:-8 .9:0; body.r 0:0 .3:20 .42:-20 .58:-14 .9:0
        body.sx 0:1 .3:.94 .41:1.14 .48:.96 .58:1; pupil.x 0:0 .3:-8 .42:8 .9:0; lid.y 0:0 .3:6 .42:-10 .9:0
        wing_n.r 0:0 .16:-30 .3:-50 .42:44 .6:-10 .9:0; wing_f.r 0:0 .16:30 .3:50 .42:-44 .6:10 .9:0

        attack1 2.4 once
        body.x 0:0 .3:-12 1.1:-18 1.2:-44 1.9:-38 2.4:0; body.y 0:0 .4:16 1.1:18 1.3:12 2.4:0; body.r 0:0 1.1:4 1.2:8 1.9:7 2.4:0
        pupil.s 0:1 .3:1.3 .5:1.2 1.1:.42 1.18:1.5 1.9:1.4 2.2:1; pupil.x 0:0 .3:8 2:8 2.4:0
        lid.y 0:0 .3:16 .5:10 1.1:-16 1.18:20 1.9:18 2.4:0; charge= .4:charge 1.96:-
        charge.s .4:.1 1.1:.8 1.18:1.5 1.3:1.1 1.5:1.3 1.7:1.1 1.96:.1; charge.r .4:0 1.96:300; charge.a .4:.6 1:1
        wing_n.r 0:0 .4:-40 1.1:-46 1.2:20 1.9:14 2.4:0; wing_f.r 0:0 .4:40 1.1:46 1.2:-20 1.9:-14 2.4:0
        {Stalks(i => $"0:0 .6:{-20 - i * 10} 1.1:{-30 - i * 10} 1.2:{30 - i * 4} 1.9:{24 - i * 4} 2.4:0")}

        attack2 = attack0

        appear 1.8 once
        body.y 0:-40 .5:20 1.8:0; root.s 0:0 .3:.5 .5:1.1 .62:.96 .74:1; all.a 0:0 .1:1; lid= 0:shut .92:lid
        lid.y .92:0 1.06:18 1.3:12 1.6:0; pupil.s 0:.4 .9:.4 1.1:1.4 1.5:1; pupil.x 0:0 1.2:-10 1.4:10 1.6:0
        wing_n.r 0:50 .5:50 .8:-40 1:30 1.3:-20 1.8:0; wing_f.r 0:-50 .5:-50 .8:40 1:-30 1.3:20 1.8:0

        dead 2 once
        root.x 0:0 .12:-22 .4:-16; body.y 0:0 .12:16 .5:10 1:-66 1.1:-58 1.2:-64; body.r 0:0 .12:16 .6:-10 1:-24; pupil.s 0:1 .1:.4 .6:.5
        pupil.x 0:0 .2:-10 .3:10 .4:-10 .5:10 .6:0; pupil.y .6:0 .9:14; lid.y 0:0 .1:20 1.2:16; lid= 0:lid 1.26:shut
        wing_n.r 0:0 .12:-40 .5:30 .7:-30 1:40; wing_f.r 0:0 .12:40 .5:-30 .7:30 1:-40; all.a 0:1 1.82:1 2:0
        {Stalks(i => $"0:0 .2:{20 - i * 12} 1:{(i < 2 ? 70 : -70)}")}
        """);

    public static Parts Draw()
    {
        var parts = Creature.WithShadow(70);
        parts["wing_f"] = static g => Flyers.SkinWing(g, 50, -140, 78, skin, hide, true, true);
        parts["wing_n"] = static g => Flyers.SkinWing(g, -52, -138, 92, skin, hide, false, true);
        // The x and y values repeat the tail bones in the rig, so that each tail swings from its
        // root; change both together.
        foreach (var (i, x, y, length) in new[] { (0, -30f, -66f, 44f), (1, 2, -60, 54), (2, 32, -66, 42) })
            parts[$"tail_{i}"] = g => g.Body($"{x - 13},{y - 12} {x + 13},{y - 12} {x + 10},{y + length * .5f} {x - 3},{y + length}! " +
                $"{x - 14},{y + length * .5f}", hide, 5, () =>
                {
                    // Four spots that shrink towards the tip, with half widths 4.3, 3.6, 2.9 and
                    // 2.2, spaced by .17 of the length.
                    for (var k = 1; k < 5; k++)
                        g.Fill(Ell(x - 2, y + length * k * .17f, 5 - k * .7f, 3), hide.Light.A(.85f));
                });
        foreach (var (i, s) in stalks.Index())
            parts[$"stalk_{i}"] = g =>
            {
                // The cord starts 10 below the foot, inside the body, which is drawn later and
                // hides the joint. Its middle is moved 5 to the left for a bend: the first stalk
                // passes through (-76, -182).
                g.Cord($"{s.X},{s.Y + 10} {(s.X + s.ToX) / 2 - 5},{(s.Y + s.ToY) / 2} {s.ToX},{s.ToY + 6}", hide, 9);
                g.Body(Ell(s.ToX, s.ToY, 17), hide, 5);
                // Colour and tilt alternate by index, red for even stalks and violet for odd ones.
                g.Eye(s.ToX + 3, s.ToY, 11.5f, 12, i % 2 == 0 ? "#e8402c" : "#c87ae8", hide, i % 2 == 0 ? 14 : -8, true);
            };
        parts["body"] = static g => g.Body(
            "-76,-118 -70,-158 -42,-184 0,-194 42,-186 72,-160 80,-118 70,-78 40,-52 0,-44 -42,-52 -70,-78", hide, 14, () =>
            {
                g.Scales(hide, -78, -186, -10, -50, 17);
                foreach (var (x, y, r) in new[] { (-56f, -92f, 7f), (-62, -120, 5), (-40, -70, 6), (-44, -160, 6), (-20, -58, 4.4f) })
                {
                    g.Fill(Ell(x, y, r), hide.Dark);
                    g.Fill(Ell(x - 1.4f, y - 1.6f, r * .5f), hide.Light.A(.7f));
                }
            });
        parts["ball"] = static g =>
        {
            // One outline serves as the white of the eye and as the clip, so the shade and the
            // veins that run past it are cut off at its edge.
            var eye = Ell(14, -120, 52, 54);
            g.Fill(eye, Hex("#fffbea"));
            g.Clip(eye, () =>
            {
                g.Fill(Ell(8, -176, 76, 26), Hex("#8a6a98").A(.4f), 3);
                foreach (var vein in new[] { "-40,-134 -22,-130 -14,-118 -4,-116", "62,-84 44,-88 40,-98",
                    "-30,-90 -14,-96 -8,-106", "60,-150 46,-146 42,-136", "0,-64 4,-78 0,-86" })
                    g.Line(vein, Hex("#e86a70").A(.85f), 2.6f);
            });
        };
        parts["pupil"] = static g =>
        {
            var iris = Hex("#e8602c");
            g.Gradient(Ell(24, -120, 30, 33), iris.Mul(.4f, .3f, .45f), Mix(iris, Hex("#fff6b0"), .5f));
            // Fifteen spokes, 24 degrees apart. They end 29 from the centre, which keeps them
            // inside the iris even at its narrow radius of 30.
            for (var turn = 0; turn < 360; turn += 24)
                g.At(24, -120, () => g.Line("0,-16 0,-29", iris.Mul(.5f, .35f, .45f).A(.6f), 2.4f), turn);
            g.Line(Ell(24, -120, 30, 33), iris.Mul(.3f, .2f, .35f), 3.4f);
            g.Fill(Ell(26, -120, 9, 22), Creature.Dark);
            g.Fill(Ell(13, -135, 10, 8, -20), SKColors.White);
            g.Fill(Ell(38, -104, 4.4f, 4), SKColors.White);
        };
        // hangs above the eye and falls over it
        parts["lid"] = static g => g.Clip(Ell(14, -120, 54, 56), () =>
        {
            // Only the part inside the ellipse shows, which begins at y -176, so the raised lid is
            // a strip along the top of the eye.
            g.Fill("-50,-190! 80,-190! 80,-140 14,-150 -50,-146!", hide.Base);
            g.Line("-50,-146 14,-150 80,-140", hide.Line, 6);
        });
        // The clip is 2 larger than the ball all round, so no white is left at the edge of the
        // closed eye.
        parts["lid:shut"] = static g => g.Clip(Ell(14, -120, 54, 56), () =>
        {
            g.Gradient(Box(-50, -180, 80, -60), Mix(hide.Base, hide.Light, .25f), hide.Base);
            g.Line("-44,-104 14,-88 70,-104", hide.Line, 6);
            // Lashes spread away from the middle at x 14: that one is straight, while the one at
            // -20 starts at y -86.56 and leans out to x -25.44.
            foreach (var x in new[] { -20f, 14, 46 })
                g.Line($"{x},{-92 + MathF.Abs(x - 14) * .16f} {x + (x - 14) * .16f},-80", hide.Line, 4);
        });
        parts["rim"] = static g =>
        {
            // Three strokes of shrinking width on nearly the same ellipse make a dark edge, a gold
            // band and a bright line, shifted up and left.
            g.Line(Ell(14, -120, 55, 57), gold.Line, 13);
            g.Line(Ell(14, -120, 55, 57), gold.Base, 8);
            g.Line(Ell(13, -121.5f, 54, 56), gold.Light, 2.6f);
            // Eight gems, 45 degrees apart, red at the quarter turns and pale between them.
            for (var turn = 0; turn < 360; turn += 45)
                g.At(14, -120, () => g.Body("0,-67! 8,-58! 0,-49! -8,-58!", turn % 90 == 0 ? "#e83a6a" : "#fff0b0", 2, 2.8f), turn);
        };
        // Centred on its bone at (40, -120), so that charge.s and charge.r swell and spin it on
        // the spot.
        parts["charge"] = static g =>
        {
            g.Glow(40, -120, 56, Hex("#ff7ad0").A(.95f));
            g.Fill(Star(40, -120, 44, 8, .3f), Hex("#ffd0f0"));
            g.Fill(Ell(40, -120, 15), SKColors.White);
        };
        return parts;
    }

    /// <summary>
    /// Each stalk swings from -far to far with an offset .27 greater than the one before, so that
    /// they do not sway as one.
    /// </summary>
    private static string Look(int far) => Stalks(i => $"-{far}~{far}@{i * .27f:0.##}");

    /// <summary>
    /// Puts "; " only between the tracks, so the text around a call must supply the separator or
    /// line break before and after it.
    /// </summary>
    private static string Stalks(Func<int, string> turn) => string.Join("; ", stalks.Select((_, i) => $"stalk_{i}.r {turn(i)}"));
}
