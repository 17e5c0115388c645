/*
 * Draws a pickaxe, a drill and a bomb from layered parts on a Pen, in coordinates local to each
 * tool. Parts go on from back to front, so later ones hide the ends of earlier ones. The drill is
 * in two pieces that fit when drawn at the same origin: DrillCone goes first, then DrillBody,
 * whose collar reaches down to y 4 and covers the cone's flat top at y 0.
 */
using SkiaSharp;
using static Quellmoor.Drawing.Colors;
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Drawing;

/// <summary>What one digs with: on buttons it looks as it does at work. All about 120 large.</summary>
public static class DigTools
{
    private static readonly Mat steel = "#c4d2ec", wood = "#b4784a", brass = "#ffb83a", iron = "#4c548e";

    /// <summary>Upright; its handle ends at 0,0.</summary>
    public static void Pickaxe(Pen g)
    {
        g.Body("-8,6 -7,-118! 7,-118! 8,6 0,11", wood, 5, () =>
        {
            g.Fill(Box(-10, -36, 10, 12), Hex("#7c4a3c"));
            g.Line("-9,-26 9,-20", wood.Line, 2.4f);
            g.Line("-9,-12 9,-6", wood.Line, 2.4f);
        });
        g.Body("-58,-88! -46,-116 -20,-134 0,-138 20,-134 46,-116 58,-88! 38,-104 16,-113 0,-114 -16,-113 -38,-104", steel, 8, () =>
        {
            g.Fill("-58,-84! -34,-84! -34,-110!", SKColors.White.A(.55f));
            g.Line("-44,-112 -18,-128 2,-131", SKColors.White.A(.8f), 4);
        });
        g.Body(Box(-13, -138, 13, -106, 5), brass, 5);
    }

    /// <summary>Points down from the engine, which is drawn over it.</summary>
    /// <param name="turn">0 to 2: how far it has turned.</param>
    public static void DrillCone(Pen g, int turn) => g.Body("-32,0! 32,0! 5,62 0,70 -5,62", steel, 8, () =>
    {
        for (var i = -1; i < 4; i++)
        {
            // Grooves lie 21 apart and each turn moves them down by 7, so a third step would
            // repeat the first picture. With turn 2 they start at -7, 14, 35; beginning at i = -1
            // keeps the top covered.
            var y = i * 21 + turn * 7;
            g.Line($"-36,{y + 14} 0,{y + 10} 36,{y}", Hex("#6878a8"), 6);
            g.Line($"-36,{y + 9} 0,{y + 5} 36,{y - 5}", SKColors.White.A(.75f), 2.6f);
        }
    });

    public static void DrillBody(Pen g)
    {
        // Both ends of each cord lie inside the boxes drawn next, which hide them.
        g.Cord("-50,-58! -50,-34 -34,-26", iron, 8);
        g.Cord("50,-58! 50,-34 34,-26", iron, 8);
        g.Body(Box(-60, -72, -40, -52, 6), "#d8505c", 3);
        g.Body(Box(40, -72, 60, -52, 6), "#d8505c", 3);
        g.Body(Box(-38, -68, 38, -8, 16), brass, 9, () =>
        {
            g.Fill(Box(-40, -34, 40, -24), Hex("#fff0b0").A(.8f));
            g.Fill(Box(-30, -60, -20, -12, 4), SKColors.White.A(.45f));
        });
        g.Body(Ell(0, -46, 12), "#7ae0f4", 4, 3.4f);
        g.Fill(Ell(-4, -50, 4), SKColors.White.A(.9f));
        g.Body(Box(-30, -12, 30, 4, 6), iron, 4);
    }

    public static void Bomb(Pen g)
    {
        // The brass cap hides the lower end of the cord, the star its tip at 42,-46.
        g.Cord("18,-28 26,-48 42,-46", "#e8c890", 5);
        g.Body(Ell(-2, 6, 38), iron, 9, () => g.Fill(Ell(-16, -10, 10, 7, -30), SKColors.White.A(.85f)));
        g.Body(Box(6, -38, 28, -22, 4), brass, 3);
        g.Fill(Star(46, -48, 20, 7, .4f), Hex("#ffd84a"));
        g.Fill(Star(46, -48, 10, 7, .5f), SKColors.White);
    }
}
