/*
 * Builds the effects that surround a figure or stand on the ground, each from a name, a list of
 * joints, a text of timed tracks and the pictures to move. Round makes the two whirling rings,
 * while the others call Make directly; song takes its tracks from Rise, and WithRing supplies
 * numbered pieces plus a ring for both kinds. A picture's name ties the three descriptions
 * together, so it has to be the same in the joints, the tracks and the parts. In tracks a larger y
 * is higher, whereas in drawings a smaller y is higher.
 */
using static Quellmoor.Characters.Effect;
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>What goes round somebody or comes out of them: at their feet, in loops that fit.</summary>
public static class Auras
{
    /// <summary>
    /// Shared by the joints, tracks and pictures of the ringed effects, so that piece_0 to piece_5
    /// exist in all three. Rise and Round also divide by it to spread the pieces evenly over a
    /// cycle.
    /// </summary>
    private const int Pieces = 6;

    public static readonly Actor[] All =
    [
        Round("snow_whirl", 2, 84, 30, "#c8f0ff", static (g, i) =>
        {
            g.Glow(0, 0, 24, Hex("#c8f0ff").A(.7f));
            // Even pieces get a star of 17, odd ones of 13, so the flakes alternate in size around
            // the ring.
            g.Body(Star(0, 0, 17 - i % 2 * 4, 6, .38f), "#f4fcff", 0, 2.6f, 0);
            g.Fill(Ell(0, 0, 4), Hex("#8ad0f4"));
        }),
        Round("thorn_ring", 2.4f, 92, 12, "#7cc44a", static (g, i) =>
        {
            g.Body("-20,10 -8,-2 8,-4 22,6 10,12 -6,14", "#4a9a4a", 3, 3);
            // This thorn differs from piece to piece, from -24 for the first to -4 for the last.
            g.Spike(-6, -4, -24 + i * 4, 15, "#f4e8c0");
            g.Spike(9, -4, 20, 12, "#f4e8c0");
        }),
        Make("song", Each(Pieces, i => $"piece_{i}:0,-60") + " ring:0,0", $"""
            1.6
            ring.s .9~1.1*2; ring.a .6~1*2; {Each(Pieces, i => Rise(i, 1.6f))}
            """, WithRing(static (g, i) => g.At(0, -60, () =>
            {
                // Colour repeats after three pieces and shape after two, so all six notes differ.
                Mat m = i % 3 == 0 ? "#ff8ab0" : i % 3 == 1 ? "#ffc83a" : "#6ac8f4";
                // The wide line goes first and the narrow one over it, which leaves an edge of 2
                // on each side. Both need the same points.
                g.Line(i % 2 == 0 ? "9,8! 9,-22! 22,-14!" : "-9,8! -9,-20! 13,-26! 13,2!", m.Line, 8);
                g.Line(i % 2 == 0 ? "9,8! 9,-22! 22,-14!" : "-9,8! -9,-20! 13,-26! 13,2!", m.Base, 4);
                g.Body(Ell(i % 2 == 0 ? 2 : -16, 9, 9, 7, -20), m, 2, 2.8f);
                if (i % 2 != 0)
                    g.Body(Ell(6, 3, 9, 7, -20), m, 2, 2.8f);
            }), g => Ring(g, 0, 0, 70, 20, "#ffb8d8", 5))),
        // somebody is gone, or suddenly there
        Make("vanish", "flash:0,-90 ring:0,0 puff_0:-28,-60 puff_1:30,-60 puff_2:0,-120 star_0:-30,-130 star_1:36,-100", """
            .45 once
            flash.sx 0:1 .1:.3 .2:.04; flash.sy 0:.6 .1:1.2 .2:1.5; flash.a 0:1 .16:1 .24:0; ring.s 0:1.1 .3:.2; ring.a 0:1 .3:0
            puff_0.s 0:.2 .14:1 .45:1.2; puff_0.x 0:10 .45:-36; puff_0.a 0:1 .2:.9 .45:0; puff_1.s 0:.2 .14:1 .45:1.2; puff_1.x 0:-10 .45:36
            puff_1.a 0:1 .2:.9 .45:0; puff_2.s 0:.2 .14:1 .45:1.1; puff_2.y 0:-10 .45:40; puff_2.a 0:1 .2:.9 .45:0; star_0.s 0:0 .2:1 .42:0
            star_0.x 0:0 .4:-30; star_1.s 0:0 .24:1 .45:0; star_1.x 0:0 .4:30
            """, new()
            {
                ["flash"] = g => g.Fill(Ell(0, -90, 60, 110), White.A(.9f), 4),
                ["ring"] = g => Ring(g, 0, 0, 80, 22, "#b8a0ff", 6),
                ["puff_0"] = g => g.Body("-60,-48! -66,-70 -46,-84 -24,-80! -6,-70 -6,-50 -24,-38 -48,-36", "#d0c4f4", 6),
                ["puff_1"] = g => g.Body("6,-48! 4,-72 24,-86 48,-80! 64,-70 62,-48 44,-36 20,-38", "#c0b2ec", 6),
                ["puff_2"] = g => g.Body("-32,-112! -36,-136 -12,-150 14,-146! 34,-134 32,-112 12,-98 -16,-98", "#e4dcfc", 6),
                ["star_0"] = g => Twinkle(g, -30, -130, 22, "#d8c8ff"),
                ["star_1"] = g => Twinkle(g, 36, -100, 18, "#d8c8ff"),
            }),
        // shoots by itself: "attack0" is one shot
        Make("spring_trap", "shadow:0,0 spring:0,-14 plate:0,-14 gun:0,-46", """
            1.2
            gun.y 0~-3; spring.sy 1~.94; gun.r -3~3@.2

            appear .4 once
            all.a 0:0 .05:1; root.y 0:120 .18:0; root.sy 0:1.1 .17:1.1 .23:.7 .32:1.08 .4:1

            attack0 .4 once
            gun.y 0:-16 .06:26 .16:-8 .28:4 .4:0; spring.sy 0:.5 .06:1.9 .16:.8 .28:1.1 .4:1; gun.r 0:0 .06:-8 .4:0

            dead .5 once
            gun.y 0:0 .14:60 .4:-30; gun.x 0:0 .4:40; gun.r 0:0 .4:-200; spring.sy 0:1 .1:2.2 .3:1; all.a 0:1 .34:1 .5:0
            """, new()
            {
                ["shadow"] = g => g.Fill(Ell(0, 0, 44, 9), Hex("#1b1030").A(.32f), 2),
                ["plate"] = g => g.Body(
                    "-40,2! -34,-14! 34,-14! 40,2! 0,8", "#8a90a8", 5, () => g.Line("-34,-8 34,-8", Hex("#d8e0f0"), 2.6f)),
                ["spring"] = g =>
                {
                    // The dark pass has to come first: the light one then covers its middle and
                    // leaves 2.3 of outline on each side.
                    foreach (var (width, colour) in new[] { (9f, Hex("#3a3450")), (4.4f, Hex("#e0e6f4")) })
                        g.Line("-16,-14 18,-19 -18,-24 18,-29 -18,-34 16,-39", colour, width);
                },
                ["gun"] = g =>
                {
                    g.Body("-28,-42! -30,-66 -14,-78 14,-78 26,-68! 48,-66! 48,-52! 26,-50! " +
                        "24,-40!", "#e8843a", 7, () => g.Line("-30,-50 26,-50", Hex("#ffd890"), 4));
                    g.Body(Ell(48, -59, 6, 10), "#5a6078", 2, 3);
                    g.Eye(2, -62, 8, 9, "#3a8ad0", "#e8843a", 14);
                },
            }),
    ];

    /// <summary>
    /// Copies the numbered pieces into a new set before adding the ring, which is why the callers'
    /// tracks can address both "piece_0" and "ring".
    /// </summary>
    private static Parts WithRing(Action<Pen, int> piece, Action<Pen> ring) => new(Parts.Numbered("piece", Pieces, piece)) { ["ring"] = ring };

    /// <summary>One note after the other floats up, and begins again below.</summary>
    private static string Rise(int i, float seconds)
    {
        const float height = 170, least = .3f, growth = .8f;
        // Each note starts a sixth of the climb above the one before, and top is the time it has
        // left until the upper end. Piece 3 of a 1.6 second loop starts at height 85 of 170,
        // reaches 170 at .8, drops to 0 at .81 and climbs back to 85. Start and end agree, so the
        // loop shows no jump.
        float part = i / (float)Pieces, top = (1 - part) * seconds, sway = 24 + i * 7;
        // The last key of y lies .02 past the loop so that times keep rising: piece 0 reaches the
        // top at 1.6 and drops at 1.61, which a key at 1.6 would precede.
        return $"piece_{i}.x {-sway * .4f:0.#}~{sway}@{i * .3f:0.##}; piece_{i}.s 0:{least + growth * part:0.##} {top:0.##}:{least} " +
            $"{seconds}:{least + growth * part:0.##};"
            + $"piece_{i}.y 0:{height * part:0} {top:0.##}:{height} {top + .01f:0.##}:0 {seconds + .02f}:{height * part:0};";
    }

    /// <summary>Pieces run round a circle on the ground, smaller and behind when they are far.</summary>
    private static Actor Round(string name, float seconds, float radius, float lift, Mat glow, Action<Pen, int> piece)
    {
        // The piece is drawn at the height of its joint, 0,-lift, so that it scales about its own
        // middle.
        var parts = WithRing((g, i) => g.At(0, -lift, () => piece(g, i)), g =>
        {
            // A broad faint band under a thin bright line makes the ring glow. The factor .32
            // flattens the circle to lie on the ground; Circle and Way use it too, and the pieces
            // would leave the ring if only one changed.
            g.Line(Ell(0, 0, radius, radius * .32f), glow.Base.A(.35f), 16);
            g.Line(Ell(0, 0, radius, radius * .32f), glow.Light.A(.8f), 3.4f);
        });
        string Circle(int i)
        {
            float part = i / (float)Pieces, depth = radius * .32f;
            // Height and size run a quarter turn apart from x, which turns two swings into a
            // circle. The highest point is the far side, so there the size is down to .75; at the
            // lowest it is 1.15.
            return $"piece_{i}.x {-radius}~{radius}@{part:0.##}; piece_{i}.y {-depth:0.#}~{depth:0.#}@{part + .25f:0.##}; piece_{i}.s " +
                $"1.15~.75@{part + .25f:0.##};";
        }
        // where each is when the circle begins to turn
        string Way(int i, float from, float to)
        {
            // Computes the place that Circle's swings have at time 0. For piece 1 with radius 84
            // the angle is 60 degrees, giving x -42, y 23 and size .78. The factors from and to
            // scale only the distance from the centre, not the size.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Pieces);
            float x = -radius * cos, y = radius * .32f * sin, size = .95f - .2f * sin;
            return $"piece_{i}.x 0:{x * from:0} .35:{x * to:0}; piece_{i}.y 0:{y * from:0} .35:{y * to:0}; piece_{i}.s 0:{size:0.##};";
        }
        // On appearing, the pieces run from the centre (0) to their places (1), exactly where the
        // loop takes over; on dying they fly out to one and a half times the radius while
        // everything fades.
        return Make(name, "ring:0,0 " + Each(Pieces, i => $"piece_{i}:0,{-lift}"), $"""
            {seconds}
            ring.s .97~1.03*2; {Each(Pieces, Circle)}

            appear .35 once
            all.a 0:0 .2:1; ring.s 0:.3 .25:1.1 .35:1; {Each(Pieces, i => Way(i, 0, 1))}

            dead .35 once
            all.a 0:1 .35:0; ring.s 0:1 .35:1.3; {Each(Pieces, i => Way(i, 1, 1.5f))}
            """, parts);
    }
}
