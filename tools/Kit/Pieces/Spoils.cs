/*
 * Draws the loot pictures for the ground. AddSpoils gives each figure a name, a light colour and a
 * drawing, and AddSpoil puts a ground shadow and a glow beneath it and a sparkle on top before Add
 * stores it under "DropItems/" and the name. Figures stand on 0,0 and rise into negative y. The
 * pieces have no bleed, so whatever leaves the box is cut off.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Kit;

/// <summary>What lies on the ground after a fight: smaller than the icon of the same name, with a shadow and a light that finds the eye.</summary>
public static partial class Pieces
{
    private const float SpoilSize = 108;

    private static void AddSpoils()
    {
        AddSpoil("gold_item", "FFD04A", static g =>
        {
            // Listed from the bottom row up, three, two and one, so that each higher coin covers
            // those below it.
            foreach (var (x, y) in new[] { (-19f, -7f), (19, -7), (0, -5), (-10, -15), (11, -15), (0, -23) })
                g.Body(Ell(x, y, 15, 8), "#ffc02a", 4, 3, inner: () => g.Fill(Ell(x, y - 2, 8, 3.6f), Hex("FFE88A")));
            g.Body(Ell(19, -33, 11, 12, -18), "#ffc02a", 3, 3, inner: () => g.Fill(Ell(18, -34, 6, 7, -18), Hex("FFE88A")));
        });
        AddSpoil("item_exp_stone", "6AE08A", static g => g.Body("-4,-58! 14,-46! 17,-24! 2,-5! -15,-20! -18,-42!", "#4ac86a", 0, 3.2f, 0, () =>
        {
            // The three facets meet at 0,-34 and together fill the outline; a corner moved in the
            // body must be moved here too.
            g.Fill("-4,-58! 14,-46! 0,-34! -18,-42!", Hex("C8FFD0"));
            g.Fill("14,-46! 17,-24! 2,-5! 0,-34!", Hex("2A9A58"));
            g.Fill("-18,-42! 0,-34! 2,-5! -15,-20!", Hex("6AE88A"));
        }));
        AddSpoil("item_ether", "7AC8FF", static g => g.Body("0,-64! 10,-46 20,-30 17,-11 0,-3 -17,-11 -20,-30 -10,-46", "#3a9af0", 6, () =>
        {
            g.Fill("2,-42 11,-28 8,-15 -3,-11 -9,-22", Hex("B8ECFF"));
            g.Fill(Ell(-8, -28, 3.4f, 6, 20), SKColors.White.A(.95f));
        }));
        AddSpoil("c_diamond_free", "7AE0FF", static g => g.Body("-17,-52! 17,-52! 30,-37! 0,-5! -30,-37!", "#5ac8f4", 0, 3.2f, 0, () =>
        {
            // No facet covers the triangle -9,-37, 9,-37, 0,-5: there the colour of the body shows
            // as the middle face.
            g.Fill("-17,-52! 0,-52! -9,-37! -30,-37!", Hex("E0FAFF"));
            g.Fill("0,-52! 17,-52! 9,-37! -9,-37!", Hex("A0ECFF"));
            g.Fill("17,-52! 30,-37! 9,-37!", Hex("6AD4F8"));
            g.Fill("-30,-37! -9,-37! 0,-5!", Hex("8AE4FF"));
            g.Fill("9,-37! 30,-37! 0,-5!", Hex("2A9AD8"));
        }));
    }

    /// <param name="draw">Stands on 0,0.</param>
    private static void AddSpoil(string name, string light, Action<Pen> draw) =>
        Add($"DropItems/{name}", SpoilSize, SpoilSize, 0, Whole, 0, (c, r) => DrawTool(c, r.MidX, r.Bottom - 12, 1.3f, g =>
        {
            g.Fill(Ell(0, 0, 25, 6), Palette.Ink.A(.4f), 2);
            g.Glow(0, -32, 41, Hex(light).A(.8f));
            draw(g);
            // Needs the class name, because the Star of Pieces itself would be found first and
            // takes other arguments.
            g.Fill(Shapes.Star(15, -50, 13, 4, .24f), SKColors.White, .6f);
        }));
}
