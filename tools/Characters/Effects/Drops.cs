/*
 * Builds the things that lie on the ground to be picked up. The coin spins and has a layout of its
 * own; the others go through Drop, which puts shadow, glow, item and glint round one picture and
 * gives them the shared Hover animation. Keys count y upward, while the pictures count it
 * downward.
 */
using static Quellmoor.Characters.Colors;
using static Quellmoor.Characters.Effect;
using static Quellmoor.Characters.Shapes;

namespace Quellmoor.Characters;

/// <summary>What monsters leave behind.</summary>
public static class Drops
{
    /// <summary>
    /// The glint has shrunk to 0 by .55, when its turn ends at 70, so the jump back to 0 at the
    /// restart is not seen.
    /// </summary>
    const string Hover = """
        1.6
        shadow.sx 1~.86; item.y 0~9; glow.a .5~1; glint.s 0:0 .2:0 .35:1 .55:0 1.6:0; glint.r 0:0 .2:0 .55:70
        """;

    /// <summary>
    /// glintX and glintY serve both as the bone and as the middle of the star, so it turns and
    /// grows about itself.
    /// </summary>
    static Actor Drop(string name, string glow, Action<Pen> item, float glintX = 12, float glintY = -48) =>
        Make(name, $"shadow:0,0 glow:0,-34 item:0,-30 glint:{glintX},{glintY}", Hover, new()
        {
            ["shadow"] = g => g.Fill(Ell(0, 0, 24, 5), Hex("#1b1030").A(.32f), 2),
            ["glow"] = g => g.Glow(0, -34, 52, Hex(glow).A(.75f)),
            ["item"] = item,
            ["glint"] = g => Twinkle(g, glintX, glintY, 17, glow),
        });

    public static readonly Actor[] All =
    [
        Make("coin", "shadow:0,0 item:0,-30", """
            .8
            item.sx 1~-1; item.y 0~6; shadow.sx 1~.8
            """, new()
            {
                ["shadow"] = g => g.Fill(Ell(0, 0, 18, 4), Hex("#1b1030").A(.32f), 2),
                ["item"] = g =>
                {
                    // Centred on the item's bone at 0,-30, so that sx from 1 to -1 turns the coin
                    // about its own upright axis.
                    g.Body(Ell(0, -30, 22), "#ffc02a", 5);
                    g.Body(Ell(0, -30, 15), "#ffd860", 3, 2.6f);
                    g.Fill(Star(0, -30, 10), Hex("#d8921c"));
                    g.Fill(Lens(-14, -38, -8, -46, 2, -48, 2.4f), White.A(.9f));
                },
            }),
        Drop("gold_pile", "#ffd04a", g =>
        {
            // Later coins cover earlier ones: the top coin comes last and the gem goes over it.
            foreach (var (x, y) in new[] { (-26f, -8f), (26, -8), (0, -7), (-14, -16), (15, -16), (-34, -5), (34, -5), (0, -26) })
                g.Body(Ell(x, y, 16, 8.5f), "#ffc02a", 4, 3, inner: () => g.Fill(Ell(x, y - 2, 9, 4), Hex("#ffe07a")));
            g.Body("-6,-34! 4,-44! 14,-34! 4,-24!", "#e8485a", 3, 3);
        }, 6, -38),
        Drop("experience_stone", "#6ae08a", g => g.Body("-4,-62! 14,-50! 18,-26! 2,-8! -16,-22! -18,-46!", "#4ac86a", 0, 3.4f, 0, () =>
        {
            // The facets meet at 0,-38 and otherwise use the outline's own corners; move a corner
            // in both.
            g.Fill("-4,-62! 14,-50! 0,-38! -18,-46!", Hex("#b8ffc0"));
            g.Fill("14,-50! 18,-26! 2,-8! 0,-38!", Hex("#2a9a58"));
            g.Fill("-18,-46! 0,-38! 2,-8! -16,-22!", Hex("#6ae88a"));
        })),
        Drop("ether", "#b07aff", g =>
        {
            g.Body("0,-70! 10,-50 22,-32 18,-12 0,-4 -18,-12 -22,-32 -10,-50", "#9a5af0", 6, () =>
            {
                g.Fill("2,-46 12,-30 8,-16 -4,-12 -10,-24", Hex("#e0c0ff"));
                g.Fill(Ell(-9, -30, 3.6f, 6, 20), White.A(.9f));
            });
            g.Line("-28,-18 -10,-10 14,-14 30,-30", Hex("#ffe08a"), 3);
        }),
        Drop("diamond", "#7ae0ff", g => g.Body("-18,-56! 18,-56! 32,-40! 0,-6! -32,-40!", "#5ac8f4", 0, 3.4f, 0, () =>
        {
            // Five facets leave the triangle -10,-40 10,-40 0,-6 bare, and there the body's colour
            // shows.
            g.Fill("-18,-56! 0,-56! -10,-40! -32,-40!", Hex("#d8f8ff"));
            g.Fill("0,-56! 18,-56! 10,-40! -10,-40!", Hex("#a0ecff"));
            g.Fill("18,-56! 32,-40! 10,-40!", Hex("#6ad4f8"));
            g.Fill("-32,-40! -10,-40! 0,-6!", Hex("#8ae4ff"));
            g.Fill("10,-40! 32,-40! 0,-6!", Hex("#2a9ad8"));
        })),
    ];
}
