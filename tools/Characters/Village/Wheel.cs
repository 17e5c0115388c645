/*
 * Describes a wheel of fortune with seven segments and the frog beside it, again as drawings plus
 * animation text. Bones places the wheel's moving parts and the prize points, Moves computes its
 * animations, and Draw supplies a picture for each drawn part. The three share the constants for
 * segments, angles and radii, which keeps field, prize point and stopping angle in line. A spin is
 * meant to go from "start" through the looping "idle0" to one of "end1" to "end7", whose number is
 * that of the segment which stops on top.
 */
using static System.FormattableString;
using static Quellmoor.Characters.Effect;
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>
/// The mill wheel of luck and the miller who minds it. Its hub is at 0,0, the first of its seven segments on top; the others follow clockwise.
/// The bones "place_1" to "place_7" are where the prizes lie: whatever is shown there has to follow them.
/// </summary>
public static class Wheel
{
    /// <summary>
    /// Changing the number of segments also calls for as many entries in colours, since Disc reads
    /// one per segment. Paddles has to stay even, or the two alternating sets of lamps would meet
    /// as neighbours.
    /// </summary>
    private const int Segments = 7, Paddles = 14;
    /// <summary>
    /// Step is about 51.43 degrees. The radii grow outwards: prize points at 196, the edge of the
    /// coloured fields at 290, the outside of the wooden rim at 340.
    /// </summary>
    private const float Step = 360f / Segments, Radius = 290, Rim = 340, PrizeAt = 196;

    /// <summary>Degrees a second while it runs.</summary>
    private const float Speed = 720;

    /// <summary>How much smaller glow and haste are drawn than shown.</summary>
    private const float Softness = 3;

    private static readonly Mat wood = "#b8744a", dark = "#7c4a40", gold = "#ffc23a", water = "#5cc8f4";
    /// <summary>
    /// In the order of the segments, clockwise from the top: the first colour belongs to place_1
    /// and "end1".
    /// </summary>
    private static readonly Mat[] colours = ["#ffcf4a", "#f0637a", "#5aaef4", "#7acb6a", "#ff9a4a", "#a883f0", "#4fcac0"];

    /// <summary>
    /// The names in the list are the drawn parts from back to front; the hub comes after the wheel
    /// and covers the inner ends of the spokes. The place bones are missing from it because they
    /// have no drawing of their own.
    /// </summary>
    public static readonly Actor[] All =
        [new("wheel", "effect", new("wheel", Bones(), "stand wheel lamps_0 lamps_1 spray- whirl- hub shine- pointer", Feet: "", Moves()), Draw), Miller()];

    /// <summary>
    /// An entry gives a bone's name, its parent and its offset. Lamps and prize points hang on
    /// "wheel" and turn with it; hub, pointer, spray, streaks and shine hang on "root" and stay
    /// where they are while it spins.
    /// </summary>
    private static string Bones()
    {
        var places = Enumerable.Range(0, Segments).Select(static i =>
        {
            // Measures the angle clockwise from the top, with up negative, hence sin for x and
            // -cos for y. Segment 1 lands at 0,-196 and segment 2 at 153.24,-122.2, up and to the
            // right. Disc turns its fields by the same i * Step, so a prize stays in the middle of
            // its field.
            var (sin, cos) = MathF.SinCos(i * Step * MathF.PI / 180);
            return Invariant($"place_{i + 1} wheel {sin * PrizeAt:0.##},{-cos * PrizeAt:0.##}");
        });
        return $"""
            stand root 0,0; spray root 0,372; wheel root 0,0; lamps_0 wheel 0,0; lamps_1 wheel 0,0; whirl root 0,0; hub root 0,0
            shine root 0,{-PrizeAt}; pointer root 0,-370; {string.Join("; ", places)}
            """;
    }

    /// <summary>
    /// Writes the script for the wheel. The lamps and the streaks are drawn at a third of their
    /// size, so each block has to include the scales in large, directly or through lamps; without
    /// them the lamps would shrink to a ring inside the fields.
    /// </summary>
    private static string Moves()
    {
        // soft light needs few pixels: it is drawn small
        var large = Invariant($"lamps_0.s 0:{Softness}; lamps_1.s 0:{Softness}; whirl.s 0:{Softness}");
        // The two sets fade against each other, one at full strength while the other is at .1, and
        // return to their first values after a second so that the loop closes.
        var lamps = $"{large}; lamps_0.a 0:1 .5:.1 1:1; lamps_1.a 0:.1 .5:1 1:.1";
        // Segment n lies (n - 1) * Step clockwise from the top, and negative wheel.r turns
        // clockwise. Three turns less that angle bring it up: for segment 3, 102.86 + 977.14 =
        // 1080, three whole turns.
        var ends = Enumerable.Range(1, Segments).Select(segment =>
        {
            // it loses speed evenly: the nearer the end, the slower, and each segment takes a little less of the last turn
            var turn = 3 * 360 - (segment - 1) * Step;
            // The curve used below starts at 3 * turn / seconds degrees a second. Solving that for
            // Speed makes the stop begin exactly as fast as the loop before it ran. Segment 1
            // turns 1080 degrees in 4.5 s, segment 7 about 771 degrees in 3.21 s.
            var seconds = 3 * turn / Speed;
            const int Keys = 30;
            // A track holds single keys, so the curve is sampled at 31 points. The angle covered
            // is turn * (1 - left³), and the speed falls with the square of left: halfway through
            // the time, segment 1 has done 945 of its 1080 degrees and runs at 180 a second. The
            // last key has left at 0 and lands exactly on the target.
            var keys = Enumerable.Range(0, Keys + 1).Select(i =>
            {
                var left = 1 - (float)i / Keys;
                return Invariant($"{seconds * (1 - left):0.###}:{-turn * (1 - left * left * left):0.##}");
            });
            // Leaves .7 s after the stop for the shine to swell and the lamps to blink. The shine
            // appears at 0,-196, the very spot where the winning prize point has come to rest.
            var full = seconds + .7f;
            return Invariant($"""
                end{segment} {full:0.###} once
                {large}
                wheel.r / {string.Join(' ', keys)}; whirl= 0:whirl .7:-; whirl.a 0:.75 .7:0; spray= 0:spray {seconds * .6f:0.##}:-
                spray.a 0:1 {seconds * .6f:0.##}:0
                pointer.r 0:-16 {seconds * .5f:0.##}:-12 {seconds * .7f:0.##}:-2 {seconds * .76f:0.##}:-12 {seconds * .84f:0.##}:0
                shine= 0:- {seconds:0.##}:shine; shine.s 0:.5 {seconds:0.##}:.5 {seconds + .2f:0.##}:1.15 {full:0.##}:1
                shine.a 0:0 {seconds:0.##}:0 {seconds + .12f:0.##}:1 {full:0.##}:1
                lamps_0.a 0:1 {seconds:0.##}:1 {seconds + .15f:0.##}:0 {seconds + .3f:0.##}:1 {seconds + .45f:0.##}:0 {full:0.##}:1
                lamps_1.a 0:.1 {seconds:0.##}:1 {seconds + .15f:0.##}:0 {seconds + .3f:0.##}:1 {seconds + .45f:0.##}:0 {full:0.##}:1
                """);
        });
        // Here the speed is written out by hand: "idle0" makes one full turn in .5 s, which is the
        // 720 degrees of Speed, and the last tenth of "start" covers 74 degrees, close to the same
        // pace. Whoever changes Speed has to adapt both, or the wheel will jerk between blocks.
        // "start" first swings back by 5 degrees and ends at -360, which looks like the 0 at which
        // "idle0" begins.
        return $"""
            clear 1
            {lamps}

            start 1 once
            wheel.r / 0:0 .1:5 .2:4 .3:-6 .4:-24 .5:-53 .6:-95 .7:-150 .8:-216 .9:-286 1:-360; pointer.r 0:0 .4:0 1:-16; {lamps}
            whirl= 0:- .6:whirl; whirl.a .6:0 1:.75; spray= 0:- .5:spray; spray.a .5:0 .8:1

            idle0 .5
            {large}
            wheel.r / 0:0 .5:-360; pointer.r 0:-16 .12:-11 .25:-16 .37:-11 .5:-16; whirl= 0:whirl; whirl.a 0:.75; spray= 0:spray; spray.s .94~1.06*2
            lamps_0.a 0:1 .25:.1 .5:1; lamps_1.a 0:.1 .25:1 .5:.1

            {string.Join("\n\n", ends)}
            """;
    }

    private static Parts Draw() => new()
    {
        ["stand"] = static g =>
        {
            // One post and its groove are described and mirrored with a horizontal scale of -1;
            // the beam across the bottom then covers the feet of both.
            foreach (var side in new[] { -1f, 1 })
                g.At(0, 0, () => g.Body("-6,20! 40,-12! 198,372! 140,376!", wood, 9, () => g.Line("40,40 148,310", dark.Base.A(.6f), 5)), 0, side, 1);
            g.Body(Box(-216, 356, 216, 386, 10), dark, 7);
        },
        ["spray"] = static g =>
        {
            // Position, tilt and height of five splashes. They lean outwards, from -60 degrees on
            // the left to 62 on the right, so the water seems to be thrown off the foot of the
            // wheel.
            foreach (var (x, y, turn, length) in new[] { (-150f, 10f, -60f, 90f), (-70, 26, -28, 110), (20, 30, 4, 100), (110, 20, 34, 110), (180, 0, 62, 80) })
            {
                g.At(x, 352 + y * .6f, () => g.Body(Invariant($"-15,16 -9,{-length * .4f} 0,{-length}! 9,{-length * .4f} 15,16 0,24"), water, 4, 3, inner: () =>
                    g.Fill(Ell(-4, -6, 3, 14), White.A(.9f))), turn);
            }
        },
        ["wheel"] = static g => Disc(g),
        ["lamps_0"] = static g => Lamps(g, 0),
        ["lamps_1"] = static g => Lamps(g, 1),
        ["whirl"] = static g =>
        {
            for (var i = 0; i < 5; i++)
            {
                // Radii are thought of in shown size and divided by Softness: five rings from 116
                // to 268, which stay within the fields. Each ring starts 77 degrees after the one
                // before, so that the gaps don't line up.
                var r = (116 + i * 38) / Softness;
                foreach (var (from, length, strength) in new[] { (i * 77, 150, .5f), (i * 77 + 190, 110, .32f) })
                {
                    using var arc = new SKPath();
                    arc.AddArc(new SKRect(-r, -r, r, r), from, length);
                    g.Line(arc, White.A(strength), 4 - i * .4f);
                }
            }
        },
        ["hub"] = static g =>
        {
            g.Body(Ell(0, 0, 74), gold, 11, () => g.Line(Ell(0, 0, 60), gold.Dark, 4));
            g.Body(Ell(0, 0, 51), "#3a4cc0", 8);
            g.Body("0,-38! 22,-4 20,18 0,31 -20,18 -22,-4", water, 5, () => g.Fill(Ell(-9, 8, 4.5f, 10, 12), White.A(.95f)));
        },
        ["shine"] = static g =>
        {
            g.Glow(0, -PrizeAt, 130, Hex("#fff4b0").A(.7f));
            for (var i = 0; i < 8; i++)
                g.At(0, -PrizeAt, () => Twinkle(g, 0, -92, i % 2 == 0 ? 20 : 13, "#fff0a0"), i * 45 + 22);
        },
        ["pointer"] = static g =>
        {
            // The tip ends at -290, the outer edge of the fields, so it points at whichever
            // segment is on top.
            g.Body("-42,-402 0,-420 42,-402 37,-364 0,-290! -37,-364", "#f04a5c", 9, () => g.Fill("-32,-394 -6,-407 -10,-394 -25,-380", White.A(.6f)));
            g.Body(Ell(0, -374, 16), gold, 5);
        },
    };

    /// <summary>The wheel at rest: paddles, a rim of oak, seven fields with golden spokes.</summary>
    private static void Disc(Pen g)
    {
        // Half a paddle's spacing is added, which puts the paddles between the lamps. They reach
        // from 320 to 374, and the rim of radius 340 drawn next hides their inner ends.
        for (var i = 0; i < Paddles; i++)
            g.At(0, 0, () => g.Body(Box(-31, -374, 31, -320, 7), i % 2 == 0 ? wood : "#a8663f", 7), i * 360f / Paddles + 180f / Paddles);
        g.Body(Ell(0, 0, Rim), wood, 12, () =>
        {
            for (var i = 0; i < 2 * Paddles; i++)
                g.At(0, 0, () => g.Line("0,-348 0,-300", wood.Dark.A(.7f), 2.6f), i * 180f / Paddles);
        });
        // These knobs sit at the same angles and the same distance of 315 as the lights in Lamps,
        // so an unlit lamp still has a body.
        for (var i = 0; i < Paddles; i++)
            g.At(0, 0, () => g.Body(Ell(0, -315, 11), "#ffd45a", 3, 3), i * 360f / Paddles);
        g.Line(Ell(0, 0, Rim - 9), gold.Base, 5);
        g.Body(Ell(0, 0, Radius + 10), gold, 6);
        for (var i = 0; i < Segments; i++)
        {
            var field = colours[i];
            g.At(0, 0, () =>
            {
                using var slice = new SKPath();
                slice.MoveTo(0, 0);
                // Angles are counted clockwise from the right, so -90 is the top. Starting half a
                // Step earlier centres the slice there, from about -115.7 to -64.3 degrees; the
                // pen's turn by i * Step then carries it to its place.
                slice.ArcTo(new SKRect(-Radius, -Radius, Radius, Radius), -90 - Step / 2, Step, false);
                slice.Close();
                g.Clip(slice, () =>
                {
                    g.Gradient(Box(-200, -Radius, 200, 0), Mix(field.Base, field.Light, .2f), Mix(field.Base, field.Dark, .25f));
                    g.Line(Ell(0, 0, Radius - 6), field.Light.A(.7f), 9);
                    g.Fill(Ell(0, -PrizeAt, 62), White.A(.34f));
                    g.Line(Ell(0, -PrizeAt, 62), White.A(.55f), 4);
                });
            }, i * Step);
        }
        // The spokes have a loop of their own after the fields, as each lies on the border between
        // two and the next field would otherwise paint over half of it. The added .5 moves them
        // from the centres to those borders.
        for (var i = 0; i < Segments; i++)
            g.At(0, 0, () =>
            {
                g.Line($"0,-40 0,{-Radius}", gold.Line, 13);
                g.Line($"0,-40 0,{-Radius}", gold.Base, 7);
                g.Line($"-2,-40 -2,{-Radius}", gold.Light, 2.4f);
            }, (i + .5f) * Step);
        g.Line(Ell(0, 0, Radius + 2), gold.Line, 4);
    }

    /// <summary>
    /// Draws every second lamp, beginning with 0 or 1, which makes two sets of seven. Distance and
    /// sizes are for the small drawing: 315 / 3 = 105, scaled up again by the script.
    /// </summary>
    private static void Lamps(Pen g, int which)
    {
        for (var i = which; i < Paddles; i += 2)
            g.At(0, 0, () =>
            {
                g.Glow(0, -315 / Softness, 13, Hex("#fff0a0"));
                g.Fill(Ell(0, -315 / Softness, 3.4f), White);
            }, i * 360f / Paddles);
    }

    /// <summary>A frog in a floury apron. The feet are at 0,0.</summary>
    private static Actor Miller()
    {
        Mat skin = "#7cc65c", belly = "#f6f2c4", apron = "#5a8ae0", straw = "#f2cc70", band = "#e8566a";
        // The points of the layout match those passed to the drawings, such as 34,-84 for the
        // shoulder of arm_f and 26 for its foot; shift them together. "idle1" is two hops, 46 and
        // then 26 high, each with a crouch before it, and brings the tracks it moves back to rest
        // by 1.3 s so that "idle0" can follow.
        return Layers("wheel_miller", "shade:0,0 foot_f:26,-8 foot_n:-26,-8 body:0,-20 arm_f:34,-84 head:2,-98 hat:2,-168 arm_n:-36,-84", """
            idle0 2.4
            body.sy 1~1.03*2; body.sx 1~.985*2; head.y 0~4@.05*2; head.r -1~2@.1; hat.y 0~3@.1*2; arm_n.r -4~5@.2; arm_f.r 4~-5@.2
            head= 0:head 1.5:blink 1.62:head

            idle1 1.3 once
            root.y 0:0 .16:0 .36:46 .56:0 .7:0 .88:26 1.06:0; root.sy 0:1 .14:.84 .24:1.1 .54:1 .62:.84 .76:1.06 1.04:1 1.12:.92 1.3:1
            root.sx 0:1 .14:1.1 .24:.95 .54:1 .62:1.1 .76:.97 1.04:1 1.12:1.05 1.3:1; arm_f.r 0:0 .2:20 .4:118 .6:96 .8:126 1:104 1.3:0
            arm_n.r 0:0 .2:-20 .4:-110 .6:-90 .8:-118 1:-96 1.3:0; hat.y 0:0 .36:8 .6:-4 .72:0 .9:12 1.08:-3 1.2:0; head= 0:happy 1.12:head
            """, new()
        {
            ["shade"] = static g => g.Fill(Ell(0, 0, 74, 12), Hex("#1b1030").A(.32f), 3),
            ["foot_f"] = g => Foot(g, 26, skin.Far),
            ["foot_n"] = g => Foot(g, -26, skin),
            ["body"] = g =>
            {
                g.Body("-46,-10 -58,-46 -46,-90 0,-106 46,-90 58,-46 46,-10 0,0", skin, 9, () => g.Fill(Ell(4, -46, 38, 48), belly.Base));
                g.Body("-34,-84! -22,-66! 24,-66! 36,-84! 40,-62 52,-44 44,-12 2,-4 -42,-12 -50,-44 -38,-62", apron, 7, () =>
                {
                    g.Fill(Box(-18, -44, 22, -22, 5), apron.Light.A(.6f));
                    g.Line("-18,-44 22,-44", White.A(.9f), 3.4f);
                    g.Fill(Ell(-30, -26, 7, 5), White.A(.6f));
                    g.Fill(Ell(30, -54, 5, 4), White.A(.6f));
                });
            },
            ["arm_f"] = g => Arm(g, 34, skin.Far, 1),
            ["arm_n"] = g => Arm(g, -36, skin, -1),
            ["head"] = g => Head(g, skin, belly, "open"),
            ["head:blink"] = g => Head(g, skin, belly, "blink"),
            ["head:happy"] = g => Head(g, skin, belly, "happy"),
            ["hat"] = g =>
            {
                g.Body("-74,-166 -40,-180 2,-184 46,-180 80,-166 44,-158 2,-156 -38,-158", straw, 5, () =>
                {
                    for (var x = -64; x < 76; x += 12)
                        g.Line($"{x},-184 {x + 3},-154", straw.Dark.A(.6f), 2);
                });
                g.Body("-36,-172 -30,-206 2,-218 34,-206 40,-172 2,-166", straw, 7, () =>
                {
                    g.Line("-44,-182 2,-174 48,-182", band.Line, 15);
                    g.Line("-44,-182 2,-174 48,-182", band.Base, 10);
                });
                g.Body("34,-186! 52,-212 68,-208 56,-188!", "#8fd46a", 4, 3);
            },
        });

        static void Foot(Pen g, float x, Mat m) =>
            g.At(x, 0, () => g.Body("-24,2! -20,-12 0,-17 20,-12 34,-4 34,3! 18,1! 12,4! 0,1! -8,4!", m, 4));

        // Runs from the shoulder at x down and outwards; side is 1 for the right arm and -1 for
        // the left. With x 34 the wrist is at 54 and the hand at 57, with x -36 they are at -56
        // and -59.
        static void Arm(Pen g, float x, Mat m, int side)
        {
            g.Body(Limb(x, -84, 10, x + side * 20, -52, 8), m, 4);
            g.Body(Ell(x + side * 23, -45, 12, 11), m, 4);
            foreach (var dx in new[] { -5f, 3 })
                g.Line(Invariant($"{x + side * 23 + dx},-36 {x + side * 23 + dx + 1},-43"), m.Line, 2.2f);
        }

        // "open" gives real eyes and "happy" arched ones with an open mouth; any other mood closes
        // the eyes. The mouth is the same line for "open" and "blink", so that nothing but the
        // eyes moves when he blinks.
        static void Head(Pen g, Mat skin, Mat belly, string mood)
        {
            g.Body("-68,-124 -60,-152 -54,-176 -34,-180 -20,-166 2,-168 24,-166 38,-180 58,-176 64,-152 72,-124 58,-100 2,-90 -54,-100", skin, 10, () =>
            {
                g.Fill(Ell(4, -92, 56, 21), belly.Base.A(.9f));
                g.Fill(Ell(-50, -116, 4), skin.Dark.A(.6f));
                g.Fill(Ell(-42, -108, 3), skin.Dark.A(.6f));
            });
            foreach (var x in new[] { -34f, 40 })
            {
                if (mood == "open")
                    g.Eye(x, -150, 17, 18, "#8a5a1c", skin, 0);
                else if (mood == "happy")
                    g.Line(Invariant($"{x - 13},-146 {x},-159 {x + 13},-146"), skin.Line, 5.4f);
                else
                    g.Line(Invariant($"{x - 14},-149 {x},-143 {x + 14},-149"), skin.Line, 5);
            }
            if (mood == "happy")
                g.Maw("-22,-122! 4,-117 30,-122! 24,-100 4,-94 -16,-100", skin, 4, -97, 16);
            else
                g.Line("-26,-119 -10,-110 4,-109 18,-110 34,-119", skin.Line, 4);
            g.Cheek(-48, -122, 10);
            g.Cheek(57, -122, 8);
        }
    }
}
