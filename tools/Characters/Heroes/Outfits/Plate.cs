/*
 * Draws full armour and is also the base of Guard, which keeps its torso, sleeve, forearm and
 * boot, so changes to those reach both suits. Each method works from the inside out: cloth or
 * glove first, then the metal over it, then trim. Thigh, foot and cape collar are inherited from
 * Outfit.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>Full armour: breastplate, pauldrons in two lames, tassets.</summary>
public class Plate(Hero h) : Outfit(h)
{
    protected override void Torso(Pen g)
    {
        g.Body(Trunk, Main, 8, () =>
        {
            g.Fill("-32,-84! 5,-76 32,-86! 32,-56! -32,-56!", Mix(Main.Base, Main.Dark, .6f));
            // Traces the top edge of the belly plate filled just before, point for point, so the
            // two strings have to change together.
            g.Line("-32,-84! 5,-76 32,-86!", Trim.Base, 3.6f);
            g.Line("-30,-74 5,-67 30,-75", Main.Line, 2);
            g.Fill("6,-124! 34,-124! 34,-84! 7,-78!", Main.Dark.A(.45f));             // the ridge turns one half from the light
            g.Fill("-15,-115 -4,-113 -7,-94 -17,-94", SKColors.White.A(.7f));
        });
        g.Body("-20,-120 4,-127 25,-119 24,-112 4,-107 -20,-113", Trim, 3, 3.2f);
        g.Body("7,-104! 13,-96! 7,-86! 1,-96!", Hero.EyeColour, 3, 2.8f);
    }

    protected override void Skirt(Pen g)
    {
        g.Body("-22,-76! 24,-76! 31,-46! 18,-50! 6,-38! -8,-50! -30,-44!", Second, 6, () =>
            Fold(g, Second, (6, -42, 6, -70), (-16, -48, -12, -72)));
        Tasset(g, "-24,-79! -1,-76! -4,-50! -18,-44 -34,-52!", "-33,-55 -18,-48 -4,-54");
        Tasset(g, "5,-76! 25,-79! 34,-52! 21,-45 9,-50!", "9,-54 21,-49 33,-56");
        // A fixed leather colour, where Guard passes Accent. It goes last to hide the upper edges
        // of both tassets.
        Belt(g, "#7a4a32", Trim);
    }

    protected override void Sleeve(Pen g)
    {
        g.Body(Limb(0, -106, 9.5f, 0, -84, 7.5f), Second, 4);
        // The lower lame precedes the upper one, which reaches down to -92 and so covers this
        // one's top edge at -98.
        g.Body("-14,-98! 0,-93 15,-98! 13,-90 0,-85 -13,-90", Main, 4, 3.2f);
        g.Body("-17,-98! -15,-115 0,-124 16,-114 18,-98! 0,-92", Main, 7, () =>
        {
            g.Line("-18,-101! 0,-95 19,-101!", Trim.Base, 3.6f);
            g.Fill("-10,-113 -2,-119 4,-118 -4,-110", SKColors.White.A(.75f));
        });
    }

    protected override void Forearm(Pen g)
    {
        g.Body(Limb(0, -85, 7.5f, 0, -66, 7), Hero.Gloves, 4);
        Hand(g, Hero.Gloves);
        g.Body("-13,-87! 0,-84 13,-87! 9,-67! -9,-67!", Main, 5, 3.4f, inner: () => g.Line("-14,-83 0,-80 14,-83", Trim.Base, 2.6f));
    }

    protected override void Boot(Pen g)
    {
        Shaft(g);
        g.Line("-10,-22 10,-21", Hero.Boots.Line.A(.7f), 2);
        g.Body("-10,-46! 1,-52 13,-45! 10,-33 1,-28 -8,-33", Trim, 4, 3.2f);
    }

    /// <summary>
    /// The edge is a line of its own, 3 or 4 units above the shape's lower rim: the rim's -18,-44
    /// goes with -18,-48. Callers have to keep the two strings in step.
    /// </summary>
    private void Tasset(Pen g, string shape, string edge) => g.Body(shape, Main, 6, () => g.Line(edge, Trim.Base, 3));
}
