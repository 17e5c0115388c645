/*
 * Builds looping effects that show a state on a figure. An entry of All gives its layers with
 * their pivots, a text of moves that opens with the loop's length in seconds, and drawing actions,
 * joined by layer name. Sign puts a drawing on a nodding disc, Floor adds a flattened glow to the
 * parts it is handed, and both end in Make. Drawings count y downwards, whereas moves count it
 * upwards.
 */
using static Quellmoor.Characters.Effect;
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>
/// What ails somebody, for as long as it lasts: signs over the head, whose top is at 0,0, and rings at the feet. Each kind has a place of its own,
/// so that several are seen at once.
/// </summary>
public static class Marks
{
    /// <summary>
    /// Two signs sit at x -36 and 36, and the third above them at y -52 - 56 = -108. Discs have a
    /// radius of 38, so neighbours already overlap slightly.
    /// </summary>
    private const float Over = -52, Beside = 36;

    public static readonly Actor[] All =
    [
        Make("mark_stun", "halo:0,0 " + Each(3, i => $"star_{i}:0,-26"), "1.2\n" + Each(3, Circle), new(Parts.Numbered("star", 3,
            (g, _) => g.At(0, -26, () =>
            {
                g.Glow(0, 0, 30, Hex("#fff2a0").A(.6f));
                g.Body(Star(0, 0, 22), "#ffd22e", 3, 5, 0);
            })))
        {
            ["halo"] = g =>
            {
                g.Line(Ell(0, -26, 46, 13), Hex("#6a3a00").A(.7f), 8);
                g.Line(Ell(0, -26, 46, 13), Hex("#ffe88a"), 3.4f);
            },
        }),
        Sign("mark_weak", -Beside, "#ff5a48", g =>
        {
            // a sword in two pieces
            g.At(-2, 2, () =>
            {
                g.Body("-6,36! -6,19! -20,19! -20,10! 20,10! 20,19! 6,19! 6,36!", "#e09a48", 2, 4.4f);
                g.Body("-10,10! -10,-7! -3,0! 3,-9! 10,-2! 10,10!", "#ffffff", 2, 4.4f);
                g.At(9, -16, () => g.Body("-10,4! -3,-3! 3,6! 10,-2! 10,-14! 0,-27! -10,-14!", "#ffffff", 2, 4.4f), 26);
            }, 30);
        }),
        Sign("mark_soft", Beside, "#4aa4ff", g =>
        {
            g.Body("0,-30 24,-22! 24,0 14,20 0,30! -14,20 -24,0 -24,-22!", "#6ab8ff", 4, 4.4f);
            g.Line("4,-30! -7,-10! 8,0! -5,12! 1,30!", Hex("#12204a"), 7);
        }),
        Sign("mark_blind", 0, "#c8a0ff", g =>
        {
            g.Body("-34,0! -18,-17 0,-21 18,-17 34,0! 18,17 0,21 -18,17", "#ffffff", 2, 4.4f);
            g.Fill(Ell(0, 0, 12), Hex("#4a2a78"));
            g.Line("-28,24! 28,-24!", Hex("#2a1038"), 15);
            g.Line("-28,24! 28,-24!", Hex("#ff5a8a"), 7);
        }, Over - 56),
        // where a turret aims, in the middle of the body
        Make("mark_aim", "cross:0,0", "1.6\ncross.r / 0:0 1.6:90; cross.s 1~.88*2", new()
        {
            ["cross"] = g =>
            {
                // The whole figure is drawn dark and wide first, then thin in colour. With the
                // loops swapped, a tick's dark edge would cut through the coloured ring.
                foreach (var (width, colour) in Edge("#ff6a4a"))
                {
                    g.Line(Ell(0, 0, 38), colour, width);
                    foreach (var (x, y) in new[] { (1f, 0f), (-1, 0), (0, 1), (0, -1) })
                        g.Line(FormattableString.Invariant($"{x * 24},{y * 24}! {x * 54},{y * 54}!"), colour, width);
                }
            },
        }),
        // easily hit: aimed at
        Floor("mark_open", "#ff9a2e", "turn.s 1~.9*2", new()
        {
            ["turn"] = g =>
            {
                foreach (var (width, colour) in Edge("#ff9a2e"))
                {
                    g.Line(Ell(0, 0, 74, 24), colour, width);
                    foreach (var (x, y) in new[] { (1f, 0f), (-1, 0), (0, 1), (0, -1) })
                        g.Line(FormattableString.Invariant($"{x * 54},{y * 17}! {x * 94},{y * 31}!"), colour, width);
                }
            },
        }),
        // wades through cold water
        Floor("mark_slow", "#5ad0ff", "turn.s .94~1.04; " + Each(4, i => FormattableString.Invariant(
            $"drop_{i}.y 0~26@{i * .25}; drop_{i}.sy 1.1~.8@{i * .25};")), new(Parts.Numbered("drop", 4, (g, i) => g.At(-57 + i * 38, i % 2 * 9 - 4, () =>
            {
                // Drop i is drawn on the pivot its layer names: i = 1 gives -57 + 38 = -19 and 9 -
                // 4 = 5, as in drop_1:-19,5. Change both together, or stretching will shift the
                // drop.
                g.Body("0,-28! 10,-10 12,0 6,9 -6,9 -12,0 -10,-10", "#8ae4ff", 2, 4);
            })))
        {
            ["turn"] = g =>
            {
                g.Fill(Ell(0, 2, 84, 24), Hex("#2a7ad8").A(.5f));
                foreach (var (width, colour) in Edge("#8ae4ff"))
                    g.Line(Ell(0, 2, 84, 24), colour, width);
            },
        }, "drop_0:-57,-4 drop_1:-19,5 drop_2:19,-4 drop_3:57,5"),
        // a chain round both feet
        Floor("mark_hold", "#b88aff", "lock.r -5~5*3", new()
        {
            ["turn"] = g =>
            {
                // The even count lets wide and narrow links alternate all the way round: link 13
                // is narrow and meets link 0, which is wide.
                for (var i = 0; i < 14; i++)
                {
                    var (sin, cos) = MathF.SinCos((i + .5f) * MathF.Tau / 14);
                    g.Body(Ell(66 * cos, 20 * sin - 8, i % 2 == 0 ? 13 : 8, i % 2 == 0 ? 8 : 6), "#c8b0f0", 2, 4);
                }
            },
            ["lock"] = g =>
            {
                foreach (var (width, colour) in new[] { (14f, Hex("#2a1a4a")), (7f, Hex("#e8dcff")) })
                    g.Line("-12,12! -12,-4 0,-15 12,-4 12,12!", colour, width);
                g.Body(Box(-21, 8, 21, 40, 6), "#a878f4", 4, 4.4f, inner: () => g.Fill(Ell(0, 22, 5.5f), Hex("#2a1a4a")));
            },
        }, "lock:0,12"),
    ];

    /// <summary>
    /// The dark line has to come first: the coloured one then leaves (12 - 5.5) / 2 = 3.25 of it
    /// showing on either side.
    /// </summary>
    private static IEnumerable<(float Width, SKColor Colour)> Edge(string colour) => [(12, Hex("#101838").A(.75f)), (5.5f, Hex(colour))];

    /// <summary>
    /// x and y swing a quarter of a loop apart, which carries the star round the same 46 by 13
    /// ellipse that halo draws. Size shares the phase of y, so the star is largest, 1.15, at its
    /// lowest point, where it seems nearest. For i = 1 the phases are .33 and .58.
    /// </summary>
    private static string Circle(int i) => FormattableString.Invariant(
        $"star_{i}.x -46~46@{i / 3f:0.##}; star_{i}.y -13~13@{i / 3f + .25f:0.##}; star_{i}.s 1.15~.7@{i / 3f + .25f:0.##};");

    /// <summary>A badge on a dark disc, which nods so that one looks there.</summary>
    private static Actor Sign(string name, float x, string colour, Action<Pen> draw, float y = Over) =>
        Make(name, FormattableString.Invariant($"disc:{x},{y}"), "1\ndisc.y 0~-7; disc.s 1~1.07", new()
        {
            ["disc"] = g => g.At(x, y, () =>
            {
                g.Fill(Ell(0, 0, 38), Hex("#141030").A(.82f));
                g.Line(Ell(0, 0, 37), Hex(colour), 5);
                g.Scaled(0, 0, .86f, () => draw(g));
            }),
        });

    /// <summary>
    /// The parts must bring turn, since that layer is named here; further layers come through more,
    /// as mark_hold does with lock:0,12. The moves follow those of the glow and share its loop of
    /// 1.6 seconds.
    /// </summary>
    private static Actor Floor(string name, string glow, string moves, Parts parts, string more = "") =>
        Make(name, $"glow:0,0 turn:0,0 {more}", $"1.6\nglow.a .5~1*2; {moves}", new(parts)
        {
            ["glow"] = g => g.At(0, 0, () => g.Glow(0, 0, 92, Hex(glow).A(.55f)), 0, 1, .34f),
        });
}
