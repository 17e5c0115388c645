/*
 * Builds the signs of the battle's window: the boss's warning and button, the mark of a used
 * skill, the wind behind a cut-in, the mission's frame and the tapping finger. Most are written
 * out as layers, moves and drawings for Make or Flash. Wind works out its eight lines from their
 * index instead, and Chevrons draws one side of the boss's band. Looping signs return to their
 * first values or hide the jump, so changing a first or last key means checking the other.
 */
using static Quellmoor.Characters.Effect;
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>What flashes up in the battle's window.</summary>
public static class Signs
{
    /// <summary>
    /// Reaches 32 above and below its middle at y -80. The layers that use it have their pivot at
    /// Middle, so scaling y from 0 opens the band from its centre line both ways.
    /// </summary>
    private const string Band = "-300,-112! 300,-112! 300,-48! -300,-48!";

    /// <summary>
    /// In ui_boss_ready both sparks are drawn 44 above the pivot, so turning their layers carries
    /// them along the ring of radius 44. One runs from 0 to 360 degrees and the other from 180 to
    /// 540, which keeps them opposite each other.
    /// </summary>
    public static readonly Actor[] All =
    [
        // a band across the screen, with horns and a warning in its middle
        Make("ui_boss_appear", $"shade:0,{Middle} band:0,{Middle} left:0,{Middle} right:0,{Middle} glow:0,{Middle} mark:0,{Middle}", """
            2
            shade.sy 0:0 .12:1 1.75:1 2:0; band.sy 0:0 .15:1 1.75:1 2:0; left.x 0:-80 2:40; right.x 0:80 2:-40; left.a 0:0 .2:1 1.7:1 1.9:0
            right.a 0:0 .2:1 1.7:1 1.9:0; glow.a 0:0 .2:1 .5:.3 .8:1 1.1:.3 1.4:1 1.8:0; mark.s 0:0 .1:0 .26:1.35 .4:1 1.7:1 1.9:0
            """, new()
            {
                ["shade"] = g => g.Fill(Band, Hex("#1b0a20").A(.55f), 14),
                ["band"] = g =>
                {
                    g.Gradient(Band, Hex("#8a1030").A(.95f), Hex("#4a0a30").A(.95f), 0, 1);
                    g.Fill("-300,-112! 300,-112! 300,-108! -300,-108!", Hex("#ffb82a"));
                    g.Fill("-300,-52! 300,-52! 300,-48! -300,-48!", Hex("#ffb82a"));
                },
                ["left"] = g => Chevrons(g, -1),
                ["right"] = g => Chevrons(g, 1),
                ["glow"] = g => g.Glow(0, Middle, 90, Hex("#ff5a4a").A(.8f)),
                ["mark"] = g =>
                {
                    // The horns come before the lozenge, so that its edge lies over their roots.
                    // At x -26 the root is at y -104 and the lozenge's edge at -100.
                    g.Body("-26,-104! -58,-128 -64,-150! -34,-132 -10,-118!", "#f0e0c0", 4);
                    g.Body("26,-104! 58,-128 64,-150! 34,-132 10,-118!", "#f0e0c0", 4);
                    g.Body("0,-126! 46,-80! 0,-34! -46,-80!", "#ff4a4a", 5, 4, 0, () =>
                    {
                        g.Fill("-7,-108! 7,-108! 4,-74! -4,-74!", White);
                        g.Fill(Ell(0, -62, 6.5f), White);
                    });
                },
            }),
        // round the button when the boss can be challenged
        Make("ui_boss_ready", $"glow:0,{Middle} ring:0,{Middle} spark_0:0,{Middle} spark_1:0,{Middle}", """
            1.6
            glow.a .4~1; ring.s 1~1.06; spark_0.r 0:0 1.6:360; spark_1.r 0:180 1.6:540
            """, new()
            {
                ["glow"] = g => g.Glow(0, Middle, 66, Hex("#ffd04a").A(.8f)),
                ["ring"] = g => Ring(g, 0, Middle, 44, 44, "#ffc83a", 5),
                ["spark_0"] = g => Twinkle(g, 0, Middle - 44, 16, "#ffe88a"),
                ["spark_1"] = g => Twinkle(g, 0, Middle - 44, 16, "#ffe88a"),
            }),
        // the moment in which it becomes so
        Make("ui_boss_on", $"ring:0,{Middle} star_0:0,{Middle} star_1:0,{Middle}", """
            .6
            ring.s 0:.4 .5:2; ring.a 0:1 .2:1 .55:0 .6:0; star_0.s 0:.4 .2:1.3 .6:0; star_0.r 0:0 .6:40; star_1.s 0:0 .3:1 .6:0; star_1.r 0:40 .6:0
            """, new()
            {
                ["ring"] = g => Ring(g, 0, Middle, 44, 44, "#ffc83a", 8),
                ["star_0"] = g => g.Fill(Star(0, Middle, 70, 8, .4f), Hex("#ffe88a").A(.8f)),
                ["star_1"] = g => g.Fill(Star(0, Middle, 50, 8, .4f), White.A(.9f)),
            }),
        // over a portrait, when its hero has used the skill: a cut, a burst or sparks
        Flash("ui_skill_used", "frame:0,0 cut:0,0 star:0,0 spark_0:0,0 spark_1:0,0 spark_2:0,0 spark_3:0,0", $"""
            idle0 .5 once
            frame.a 0:1 .5:0; frame.s 0:1 .5:1.16; cut.sx 0:.1 .14:1.2 .5:1.4; cut.sy 0:1 .2:.9 .5:0; cut.r 0:-38 .5:-38; star.a 0:0
            {Each(4, static i => $"spark_{i}.a 0:0;")}

            idle1 .5 once
            frame.a 0:1 .5:0; frame.s 0:1 .5:1.2; cut.a 0:0; star.s 0:.2 .2:1 .5:1.2; star.r / 0:0 .5:50; star.a 0:1 .22:.8 .5:0
            {Each(4, static i => $"spark_{i}.a 0:0;")}

            idle2 .5 once
            frame.a 0:1 .5:0; frame.s 0:1 .5:1.1; cut.a 0:0; star.a 0:0
            {Each(4, static i => $"spark_{i}.x 0:0 .42:{(i % 2 == 0 ? -58 : 58)}; spark_{i}.y 0:0 .42:{(i < 2 ? 52 : -50)}; spark_{i}.s 0:.5 .16:1.2 .46:0;")}
            """, new(Parts.Numbered("spark", 4, static (g, _) => Twinkle(g, 0, 0, 24, "#ffe88a")))
            {
                // The three variants share all the layers, so each has to switch off those it does
                // not use with an alpha of 0: idle0 hides star and sparks, idle1 cut and sparks,
                // idle2 cut and star. Without that key the unused pieces would show over the
                // portrait.
                ["frame"] = static g => g.Line(Box(-50, -50, 50, 50, 16), Hex("#fff0a8"), 7),
                ["cut"] = static g => Cut(g, "-62,0! 0,-10 62,0! 0,10", Hex("#8ae8ff")),
                ["star"] = static g => g.Fill(Star(0, 0, 64, 10, .34f), Hex("#fff4c0").A(.9f), 2),
            }, .5f),
        // what a hero rushes through while his eyes flash up
        Wind("cutin_wind"),
        // round the mission that asks to be pressed: as wide as its slot
        Make("ui_mission", "frame:0,0 spark_0:0,0 spark_1:0,0", """
            2
            frame.a .5~1; spark_0.x 0:-280 1:280 2:-280; spark_0.y 0:56 2:56; spark_1.x 0:280 1:-280 2:280; spark_1.y 0:-56 2:-56
            """, new()
            {
                ["frame"] = g =>
                {
                    // The sparks run to 280 and 56, just inside this frame's 282 and 58. A change
                    // of size here needs the same change in the moves, or they leave the edge.
                    g.Line(Box(-282, -58, 282, 58, 22), Hex("#ffd04a").A(.4f), 16);
                    g.Line(Box(-282, -58, 282, 58, 22), Hex("#ffe88a"), 5);
                },
                ["spark_0"] = g => Twinkle(g, 0, 0, 18, "#ffe88a"),
                ["spark_1"] = g => Twinkle(g, 0, 0, 18, "#ffe88a"),
            }),
        // a finger that taps, its tip on the spot
        Make("ui_finger", "ring:0,0 hand:0,0", """
            1
            ring.s 0:.3 .35:.3 .9:1.5; ring.a 0:0 .3:0 .4:1 .9:0 1:0; hand.y 0:34 .35:0 .5:0 1:34
            """, new()
            {
                ["ring"] = g => Ring(g, 0, 0, 34, 34, "#ffd04a", 5),
                ["hand"] = g => g.At(0, 0, () =>
                {
                    // The fingertip lies at 0,-2, so the turn of 165 degrees about 0,0 hardly
                    // moves it and swings the hand above the spot. The moves lower it from 34
                    // above and touch at .35, just as the ring appears.
                    g.Body("-34,64 -52,50 -48,36 -32,40 -14,56 -14,12 0,-2 14,12 14,44 30,42 34,52 48,50 52,62 62,64 66,92 54,128! -6,128! -22,98", "#ffe2c4", 6);
                    g.Body(Box(-14, 122, 62, 150, 8), "#5a78f0", 5);
                }, 165),
            }),
    ];

    /// <summary>
    /// side is -1 or 1 and flips both place and direction, so the tips point away from the middle.
    /// On the left the first arrow starts at x -92 with its tip at -120, the fourth at -230 with
    /// its tip at -258, and opacity falls from .9 to .36.
    /// </summary>
    private static void Chevrons(Pen g, int side)
    {
        for (var i = 0; i < 4; i++)
        {
            float x = side * (92 + i * 46), step = side * 14;
            g.Fill(FormattableString.Invariant($"{x},-98! {x + step},-98! {x + 2 * step},-80! {x + step},-62! {x},-62! {x + step},-80!"),
                Hex("#ff8a3a").A(.9f - i * .18f));
        }
    }

    /// <summary>Lines that fly to the left, each at its own height, and fade where they come and go.</summary>
    private static Actor Wind(string name)
    {
        // Seconds has to equal the length in the idle0 heading below, since the keys of each line
        // are spread over exactly that time.
        const float Reach = 290, Seconds = .5f;
        var heights = new[] { -44f, 21, -12, 47, -30, 6, 36, -55 };
        string Fly(int i)
        {
            // the moment in which it begins anew on the right, unseen
            var share = (i * 3 % heights.Length + .5f) / heights.Length;
            // A step of 3 through 8 slots gives each line its own share, and the added half keeps
            // the jump clear of the loop's ends. For i = 1 the share is 3.5 / 8 = .4375: x starts
            // at -36.25, reaches -290 at .219, reappears at 290 a thousandth later and is at
            // -36.25 again at .5. The alpha swing gets the same share, so the line is faded out as
            // it jumps.
            return FormattableString.Invariant($"""
                line_{i}.a 0~1@{share}
                line_{i}.x / 0:{Reach * (2 * share - 1)} {Seconds * share}:{-Reach} {Seconds * share + .001f}:{Reach} {Seconds}:{Reach * (2 * share - 1)}

                """);
        }
        var parts = new Parts();
        for (var i = 0; i < heights.Length; i++)
        {
            var y = heights[i];
            // Lengths repeat after three lines and thicknesses after four, so no two of the eight
            // lines are alike in both: half is 110, 84 or 58.
            var half = 110 - i % 3 * 26;
            var thick = 2.4f + i % 4 * 1.4f;
            parts[$"line_{i}"] = g => g.Fill(Lens(-half, y, 0, y, half, y, thick), White);
        }
        return Layers(name, Each(heights.Length, i => $"line_{i}:0,0"), $"idle0 .5\n{string.Concat(Enumerable.Range(0, heights.Length).Select(Fly))}", parts);
    }
}
