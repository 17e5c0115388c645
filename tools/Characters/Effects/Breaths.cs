/*
 * Builds a fire breath, a frost breath, a beam from an eye and a sonic cry as actors. Each pairs a
 * list of layers, back to front, with a text of keyframes and a set of drawing lambdas; the three
 * are tied together by the layer names, so a renamed layer must change in all of them. Keys for x
 * and y are offsets from the layer's bone, while a lambda draws in the actor's own space and so
 * repeats its bone's place. Breath writes all three for the two cones.
 */
using static Quellmoor.Characters.Effect;
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>What streams out of a mouth or an eye: each begins at 0,0, its place on the bone "fire_view", and reaches 400 far.</summary>
public static class Breaths
{
    /// <summary>
    /// In "stare_beam" the rings slide by offsets: ring_0 goes from 70 to 70 + 240 = 310, ring_1
    /// from 200 - 60 = 140 to 370, so both fade out before the beam ends at 400.
    /// </summary>
    public static readonly Actor[] All =
    [
        Breath("breath_fire", "#f0502a", "#ff9a2c", "#ffe27a", 7, static (g, r) => g.Body(
            $"{-r},{r * .3f} {-r * .8f},{-r * .6f} {-r * .1f},{-r} {r * .5f},{-r * .7f}! {r * 1.1f},{-r * .5f}! {r * .8f},{r * .1f} " +
                $"{r * 1.2f},{r * .5f}! {r * .3f},{r * .9f} {-r * .6f},{r * .8f}",
            "#ff7a2c", 4, () => g.Fill(Ell(-r * .1f, 0, r * .55f), Hex("#ffe48a")))),
        Breath("breath_frost", "#4a9ae8", "#9adcff", "#f0fcff", 7, static (g, r) =>
            g.Body(Star(0, 0, r * 1.1f, 6, .42f), "#c8f0ff", 2, () => g.Fill(Star(0, 0, r * .6f, 6, .4f), White))),
        Make("stare_beam", "halo:0,0 beam:0,0 core:0,0 ring_0:70,0 ring_1:200,0 eye:0,0", """
            .8 once
            halo.sy 0:0 .1:1.2 .2:.9 .6:1 .8:0; beam.sy 0:0 .08:1.5 .16:.8 .3:1.1 .45:.9 .6:1.05 .8:0
            core.sy 0:0 .08:1.6 .2:.7 .4:1.1 .6:.9 .78:0; beam.sx 0:.3 .08:1; core.sx 0:.3 .08:1; halo.sx 0:.3 .08:1
            eye.s 0:.2 .1:1.3 .3:1 .6:1.1 .8:0; eye.r 0:0 .8:90; ring_0.x 0:0 .6:240; ring_0.a 0:0 .1:1 .45:1 .6:0; ring_1.x 0:-60 .7:170
            ring_1.a 0:0 .15:1 .5:1 .7:0
            """, new()
            {
                ["halo"] = g => g.Gradient("0,-10! 60,-46 400,-52! 400,52! 60,46 0,10!", Hex("#b04af0").A(.55f), Hex("#5a2ad0").A(.55f)),
                ["beam"] = g =>
                {
                    g.Fill("0,-8! 50,-27 400,-30! 400,30! 50,27 0,8!", Hex("#ff5ab0").A(.8f), 5);
                    g.Fill("0,-5! 50,-20 400,-23! 400,23! 50,20 0,5!", Hex("#ffb0e0"));
                },
                ["core"] = g => g.Fill("0,-3! 40,-10 400,-12! 400,12! 40,10 0,3!", White),
                ["ring_0"] = g => Ring(g, 70, 0, 13, 46, "#ff8ad0", 5),
                ["ring_1"] = g => Ring(g, 200, 0, 13, 46, "#ff8ad0", 5),
                ["eye"] = g =>
                {
                    g.Glow(0, 0, 60, Hex("#ff7ad0").A(.9f));
                    g.Fill(Star(0, 0, 50, 4, .2f), White);
                },
            }),
        Make("sonic_cry", "wave_0:0,0 wave_1:0,0 wave_2:0,0", """
            .7 once
            wave_0.x 0:0 .5:250; wave_0.s 0:.2 .5:1.2; wave_0.a 0:1 .35:1 .5:0; wave_1.x 0:0 .1:0 .6:250; wave_1.s 0:.2 .1:.2 .6:1.2
            wave_1.a 0:0 .1:1 .45:1 .6:0; wave_2.x 0:0 .2:0 .7:250; wave_2.s 0:.2 .2:.2 .7:1.2; wave_2.a 0:0 .2:1 .55:1 .7:0
            """, new() { ["wave_0"] = Wave, ["wave_1"] = Wave, ["wave_2"] = Wave }),
    ];

    /// <summary>
    /// Shared by three layers, which can use one picture because their bones all lie at 0,0. Each
    /// starts .1 after the one before, and its front ends at 250 + 40 * 1.2 = 298.
    /// </summary>
    private static void Wave(Pen g)
    {
        g.Line("0,-76 30,-40 40,0 30,40 0,76", Hex("#a06af0").A(.5f), 20);
        g.Line("0,-76 30,-40 40,0 30,40 0,76", Hex("#f0e0ff"), 7);
    }

    /// <summary>A cone in three layers and puffs that run along it. "appear" lights it, "idle0" goes on, "dead" lets it run out.</summary>
    private static Actor Breath(string name, Mat outer, Mat middle, string heart, int puffs, Action<Pen, float> puff)
    {
        var parts = new Parts
        {
            ["outer"] = g =>
            {
                // The larger, see-through shape goes first, so that it shows as a soft rim round
                // the gradient drawn over it.
                g.Fill("0,-8! 90,-44 220,-74 330,-110! 340,-78 404,-84! 372,-44 410,-22! 376,4 408,38! 350,46 384,92! 300,78 200,72 " +
                    "90,40 0,8!", outer.Base.A(.6f), 9);
                g.Gradient("0,-8! 90,-40 220,-66 322,-100! 330,-70 392,-76! 362,-38 400,-20! 366,4 398,34! 340,40 370,82! 290,70 200,62 " +
                    "90,36 0,8!", Mix(outer.Base, middle.Base, .3f), outer.Base);
            },
            ["middle"] = g => g.Gradient("6,-5! 90,-27 200,-46 290,-66! 296,-42 350,-46! 326,-16 356,2! 320,14 346,44! 270,38 190,40 " +
                "90,24 6,5!", middle.Base, Mix(middle.Base, outer.Base, .2f)),
            ["heart"] = g => g.Fill("10,-3! 80,-14 170,-24 240,-32! 236,-14 290,-8! 256,6 270,24! 200,20 90,12 10,3!", Hex(heart), 1.5f),
            ["mouth"] = g =>
            {
                g.Glow(0, 0, 56, middle.Light.A(.9f));
                g.Fill(Star(0, 0, 34, 7, .5f), White);
            },
        };
        // The puffs are appended after "heart" and "mouth" comes last of all, so the mouth covers
        // the place where puffs begin.
        var layers = "outer:0,0 middle:0,0 heart:0,0";
        var moves = "";
        var still = "";
        for (var i = 0; i < puffs; i++)
        {
            // A trip from 30 to 390 is 360 long and takes the loop's .5 seconds, hence 720 a
            // second. As 37 % 7 is 2, seven puffs get the lanes -66, -22, 22, 66, -44, 0, 44; from
            // an eighth on, lanes would repeat.
            float r = 12 + i % 3 * 5, start = i * .5f / puffs, y = (i * 37 % 7 - 3) * 22;
            // it runs to the end, begins again at the mouth and comes back to where it was
            float way = start * 720 + 30, aside = start * 2 * y, end = .5f - start;
            // The lambda runs later, so it holds r, which is new in each round, and not i, which
            // the rounds share.
            parts[$"puff_{i}"] = g => puff(g, r);
            layers += $" puff_{i}:0,0";
            // With 7 puffs, i = 1 gives way 81, aside -3 and end .43: x runs 81 to 390, is back at
            // 30 by .44 and at 81 by .5, where the loop closes.
            moves += $"; puff_{i}.x 0:{way:0} {end:0.##}:390 {end + .01f:0.##}:30 .5:{way:0}; puff_{i}.r 0:0 .5:{-90 - i * 20}"
                + $"; puff_{i}.y 0:{aside:0} {end:0.##}:{y} {end + .01f:0.##}:0 .5:{aside:0}; puff_{i}.s .6~1.2@{start:0.##}";
            still += $"; puff_{i}.x 0:40 .35:{200 + i * 26}; puff_{i}.y 0:0 .35:{y}; puff_{i}.a 0:0 .1:1 .35:0";
        }
        // The mouth turns 51, about 360 / 7, and its star is drawn with 7, so the restart hardly
        // shows. Both collected texts open with "; " because they continue a line of keys.
        return Make(name, layers + " mouth:0,0", $"""
            .5
            outer.sy .93~1.07*2; outer.sx 1~.97*3; middle.sy 1.08~.9*3; middle.sx .95~1.04*2; heart.sy .85~1.15*3; mouth.s .9~1.15*3
            mouth.r 0:0 .5:51{moves}

            appear .25 once
            root.sx 0:.1 .18:1.06 .25:1; root.sy 0:.3 .12:.7 .25:1

            dead .35 once
            outer.a 0:1 .35:0; outer.x 0:0 .35:60; outer.sy 0:1 .35:.5; middle.a 0:1 .25:0; middle.sy 0:1 .25:.4; heart.a 0:1 .18:0
            mouth.s 0:1 .2:0{still}
            """, parts);
    }
}
