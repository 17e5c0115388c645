/*
 * Builds the animations of an orb: what surrounds and fills it, the flashes when something
 * happens, and the lights behind pieces of four ranks. Their move texts hold named animations,
 * parted by blank lines, each headed by its name and length; those marked once play through
 * instead of looping. Layers makes the standing pieces and Flash the brief ones, while Tier writes
 * its layers, moves and parts in one loop so that their names agree. Claw and Liquid draw shapes
 * that are used twice, mirrored or shifted.
 */
using static Quellmoor.Characters.Effect;
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>The glimmer orb in the menu and what comes out of it, each round 0,0. The glass itself is a piece of the kit.</summary>
public static class Orbs
{
    /// <summary>
    /// The pivots repeat the places where orb_shine draws its twinkles, so that each spark grows on
    /// the spot. Move one only together with the other.
    /// </summary>
    private const string Shine = "spark_0:-30,-24 spark_1:32,-10 spark_2:6,34 ring:0,0";

    /// <summary>
    /// The variants share the ring and differ in which spark leads: 0, then 1, then 2. The ring's
    /// alpha and each spark's scale are back at 0 by .6, so nothing is left standing when the
    /// animation ends.
    /// </summary>
    private const string ShineMoves = """
        idle0 .6 once
        ring.s 0:.4 .5:1.2; ring.a 0:1 .5:0; spark_0.s 0:0 .2:1.2 .5:0; spark_1.s .1:0 .3:1.1 .6:0; spark_2.s .05:0 .25:1 .55:0

        idle1 .6 once
        ring.s 0:.4 .5:1.2; ring.a 0:1 .5:0; spark_0.s .2:0 .4:1.1 .6:0; spark_1.s 0:0 .2:1.2 .5:0; spark_2.s .1:0 .3:1 .6:0

        idle2 .6 once
        ring.s 0:.4 .5:1.2; ring.a 0:1 .5:0; spark_0.s .1:0 .3:1 .6:0; spark_1.s .2:0 .4:1 .6:0; spark_2.s 0:0 .2:1.3 .5:0
        """;

    /// <summary>
    /// In orb_wave the bubbles rise because y in the moves counts upwards: bubble_0 goes from 30
    /// below its place to 60 above it. Each fades out by 1.9 to 2.3 seconds, before the loop of 2.4
    /// ends, so its jump back down is not seen.
    /// </summary>
    public static readonly Actor[] All =
    [
        Layers("orb_sticks", "left:-86,70 right:86,70", """
            idle0 1.2
            left.r 0~-5*2; right.r 0~5*2

            idle1 2.4
            left.y 0~4; right.y 0~4@.5

            idle2 .5 once
            left.r 0:0 .1:16 .2:-26 .5:0; right.r 0:0 .1:-16 .2:26 .5:0
            """, new()
            {
                ["left"] = g => Claw(g, -1),
                ["right"] = g => Claw(g, 1),
            }),
        Layers("orb_wave", "far:0,0 near:0,0 bubble_0:-40,60 bubble_1:30,90 bubble_2:56,40", """
            idle0 2.4
            far.x -22~22; near.x 24~-24@.2; bubble_0.y 0:-30 2.3:60; bubble_0.a 0:0 .4:1 2:1 2.3:0;
            bubble_1.y 0:0 1.9:90; bubble_1.a 0:0 .3:1 1.6:1 1.9:0; bubble_2.y 0:-20 2.1:40; bubble_2.a 0:0 .6:1 1.8:1 2.1:0
            """, new()
            {
                ["far"] = g => Liquid(g, 8, "#4a7af0", "#2a3ab8"),
                ["near"] = g => Liquid(g, -8, "#5ce0ff", "#4a5af0"),
                ["bubble_0"] = g => g.Fill(Ell(-40, 60, 8), White.A(.6f)),
                ["bubble_1"] = g => g.Fill(Ell(30, 90, 6), White.A(.55f)),
                ["bubble_2"] = g => g.Fill(Ell(56, 40, 5), White.A(.5f)),
            }),
        Layers("orb_gem", "glow:0,0 gem:0,0 spark:22,-30", """
            idle0 2
            gem.y -5~5; gem.r -4~4@.2; glow.s .9~1.15*2; spark.s 0:0 .5:1 1:0 2:0
            """, new()
            {
                ["glow"] = g => g.Glow(0, 0, 86, Hex("#d8fbff").A(.85f)),
                ["gem"] = g => g.Body("0,-52! 34,-16! 22,36! 0,52! -22,36! -34,-16!", "#9af0ff", 6, () =>
                {
                    // The three facets meet at 0,-8 and reuse corners of the outline; a corner
                    // moved there has to move here too. The lower left keeps the body's own
                    // colour.
                    g.Fill("0,-52! 34,-16! 0,-8!", White.A(.55f));
                    g.Fill("0,-52! -34,-16! 0,-8!", White.A(.85f));
                    g.Fill("0,52! 22,36! 34,-16! 0,-8!", Hex("#4a9af0").A(.55f));
                }),
                ["spark"] = g => Twinkle(g, 22, -30, 16, "#c8f8ff"),
            }),
        Layers("orb_glow", "light:0,0", """
            idle0 1.6
            light.s .94~1.06*2; light.a .7~1*2
            """, new() { ["light"] = g => g.Glow(0, 0, 190, Hex("#7ad8ff").A(.75f)) }),
        Layers("orb_circular", "runes:0,0", """
            idle0 12
            runes.r 0:0 3:-90 6:-180 9:-270 12:-360
            """, new()
            {
                ["runes"] = g =>
                {
                    Ring(g, 0, 0, 138, 138, "#8ae8ff", 3);
                    // The lozenges reach from 126 to 150 out, so their middles lie on the ring's
                    // radius of 138. Eight of them fit, 45 degrees apart.
                    for (var turn = 0; turn < 360; turn += 45)
                        g.At(0, 0, () => g.Fill("0,-150! 8,-138! 0,-126! -8,-138!", Hex("#e8fcff")), turn);
                },
            }),
        Flash("orb_bottom", "ring_0:0,100 ring_1:0,100", """
            idle0 .6 once
            ring_0.s 0:.5 .4:1.4; ring_0.a 0:1 .4:0; ring_1.s .1:.5 .6:1.7; ring_1.a 0:0 .1:1 .6:0
            """, new()
            {
                ["ring_0"] = g => Ring(g, 0, 100, 110, 30, "#7ad8ff", 7),
                ["ring_1"] = g => Ring(g, 0, 100, 110, 30, "#d0b0ff", 5),
            }),
        Flash("orb_light", "beam:0,0 flash:0,0", """
            idle0 .6 once
            beam.sy 0:.2 .15:1 .5:1.2; beam.a 0:1 .2:1 .5:0; flash.s 0:.3 .12:1.2 .4:.8; flash.a 0:1 .15:1 .4:0
            """, new()
            {
                ["beam"] = g => g.Gradient("-70,20! -110,-330! 110,-330! 70,20! 0,40", Hex("#c8f4ff").A(0), Hex("#c8f4ff").A(.8f)),
                ["flash"] = g => g.Glow(0, 0, 170, White.A(.95f)),
            }),
        Flash("orb_burst", "glow:0,0 shard_0:-24,-20 shard_1:26,-16 shard_2:-18,24 shard_3:24,26", """
            idle0 .6 once
            glow.s 0:.4 .15:1.2 .4:.6; glow.a 0:1 .4:0; shard_0.x 0:0 .5:-60; shard_0.y 0:0 .5:50; shard_1.x 0:0 .5:64; shard_1.y 0:0 .5:34
            shard_2.x 0:0 .5:-48; shard_2.y 0:0 .5:-60; shard_3.x 0:0 .5:52; shard_3.y 0:0 .5:-52; all.a 0:1 .3:1 .5:0

            idle1 .6 once
            glow.s 0:.4 .15:1.3 .4:.6; glow.a 0:1 .4:0; shard_0.x 0:0 .5:-70; shard_0.y 0:0 .5:20; shard_1.x 0:0 .5:40; shard_1.y 0:0 .5:62
            shard_2.x 0:0 .5:-30; shard_2.y 0:0 .5:-70; shard_3.x 0:0 .5:66; shard_3.y 0:0 .5:-30; all.a 0:1 .3:1 .5:0

            idle2 .6 once
            glow.s 0:.4 .15:1.1 .4:.6; glow.a 0:1 .4:0; shard_0.x 0:0 .5:-40; shard_0.y 0:0 .5:68; shard_1.x 0:0 .5:70; shard_1.y 0:0 .5:10
            shard_2.x 0:0 .5:-66; shard_2.y 0:0 .5:-34; shard_3.x 0:0 .5:30; shard_3.y 0:0 .5:-68; all.a 0:1 .3:1 .5:0
            """, new()
            {
                ["glow"] = g => g.Glow(0, 0, 84, White.A(.9f)),
                ["shard_0"] = g => g.Body("-40,-36! -14,-30! -10,-6! -32,-8!", "#9ae8ff", 3, 3),
                ["shard_1"] = g => g.Body("14,-32! 38,-26! 34,-2! 20,-4!", "#c8b0ff", 3, 3),
                ["shard_2"] = g => g.Body("-34,14! -10,12! -8,36! -22,40!", "#8ad0ff", 3, 3),
                ["shard_3"] = g => g.Body("12,14! 34,16! 40,36! 16,40!", "#b8f4ff", 3, 3),
            }),
        Flash("orb_shine", Shine, ShineMoves, new()
        {
            ["spark_0"] = g => Twinkle(g, -30, -24, 18, "#fff0a8"),
            ["spark_1"] = g => Twinkle(g, 32, -10, 20, "#fff0a8"),
            ["spark_2"] = g => Twinkle(g, 6, 34, 16, "#fff0a8"),
            ["ring"] = g => Ring(g, 0, 0, 56, 56, "#ffe08a", 5),
        }),
        Tier("aaa", "#ff7a4a", 1), Tier("s", "#ff9ae8", 2), Tier("ss", "#7ae0ff", 3), Tier("sss", "#ffd83a", 4),
    ];

    /// <summary>The light round a precious piece, with more sparks the rarer it is.</summary>
    private static Actor Tier(string name, Mat m, int sparks)
    {
        // One place for each possible spark: sparks may be 4 at most, as for sss, or the index
        // below runs past the end.
        var places = new[] { (-46, -40), (48, -30), (-40, 42), (44, 46) };
        var parts = new Parts { ["light"] = g => g.Glow(0, 0, 92, m.Base.A(.8f)) };
        var layers = "light:0,0";
        var moves = "light.s .9~1.12*2; light.r 0~10";
        for (var i = 0; i < sparks; i++)
        {
            // Declared inside the loop, so that each drawing action keeps its own place even if it
            // runs after the loop has moved on.
            var (x, y) = places[i];
            parts[$"spark_{i}"] = g => Twinkle(g, x, y, 17, m);
            layers += $" spark_{i}:{x},{y}";
            // Each spark starts .23 of a swing after the one before, at 0, .23, .46 and .69, so
            // that they do not twinkle together.
            moves += $"; spark_{i}.s 0~1.1@{i * .23f:0.##}*2";
        }
        // The animation bears the rank's own name, and after the blank line idle0 is set equal to
        // it; for s the text starts with "s 1.6" and ends with "idle0 = s".
        return Layers(name, layers, $"{name} 1.6\n{moves}\n\nidle0 = {name}", parts);
    }

    /// <summary>
    /// The arm is drawn for the right, between x 52 and 132. A side of -1 becomes the horizontal
    /// scale and mirrors it to the left, which suits the pivots at 86 and -86.
    /// </summary>
    private static void Claw(Pen g, int side) => g.At(0, 0, () =>
    {
        g.Body("58,116! 96,108 128,64 132,8 118,-34! 108,-6 104,40 84,72 52,86!", "#f0b83a", 8);
        g.Body(Ell(112, 76, 15), "#7ad8ff", 4, 3);
    }, 0, side);

    /// <summary>
    /// The surface waves between 12 + lift and -4 + lift, and as y grows downwards a positive lift
    /// lowers it: 8 gives 20 and 4, -8 gives 4 and -12. The body reaches 190 to each side, so a
    /// slide of 24 still leaves -166 to 166 filled.
    /// </summary>
    private static void Liquid(Pen g, float lift, string top, string bottom) =>
        g.Gradient($"-190,{12 + lift} -140,{-4 + lift} -90,{12 + lift} -40,{-4 + lift} 10,{12 + lift} 60,{-4 + lift} 110,{12 + lift} 150,{-2 + lift} " +
            $"190,{12 + lift}! 190,260! -190,260!", Hex(top).A(.92f), Hex(bottom).A(.95f));
}
