/*
 * Paints a robe for the slots of Outfit, with thigh, foot and cape collar inherited. Torso and
 * Skirt each draw their own stretch of the stole in Second, so a change to its width or colour
 * concerns both. Sleeve and Forearm together form the wide sleeve, and Accent marks shoulders,
 * sash and the bands at hem and cuff.
 */
using static Quellmoor.Characters.Shapes;

namespace Quellmoor.Characters;

/// <summary>A long robe with a stole, wide sleeves and a broad hem.</summary>
public sealed class Robe(Hero h) : Outfit(h)
{
    protected override void Torso(Pen g)
    {
        g.Body(Trunk, Main, 8, () =>
        {
            g.Fill("-5,-126! 15,-126! 15,-56! -5,-56!", Second.Base);
            g.Line("-5,-126 -5,-56", Trim.Base, 3);
            g.Line("15,-126 15,-56", Trim.Base, 3);
            Fold(g, Main, (-14, -66, -12, -100), (20, -66, 20, -96));
        });
        g.Body("-20,-119 -10,-126 4,-122! 18,-126 25,-118 18,-106 5,-98! -8,-106", Accent, 4, 3.4f, inner: () =>
            g.Line("-20,-114 -8,-103 5,-95 18,-103 26,-114", Trim.Base, 2.6f));
        g.Body(Ell(5, -104, 5, 6), Hero.EyeColour, 2, 2.6f);
    }

    protected override void Skirt(Pen g)
    {
        g.Body("-20,-78! 22,-78! 31,-50 41,-15! 26,-9 4,-7 -18,-9 -39,-15! -29,-50", Main, 9, () =>
        {
            g.Fill("1,-80! 14,-80! 25,-4! 3,-4!", Second.Base);
            g.Line("1,-80 3,-4", Trim.Base, 3);
            g.Line("14,-80 25,-4", Trim.Base, 3);
            // Runs past the skirt on both sides, -48 to 50 against -39 to 41, and down to 0, so no
            // strip of Main is left along the hem.
            g.Fill("-48,-24! -18,-17 6,-15 28,-17 50,-24! 50,0! -48,0!", Accent.Base);
            g.Line("-46,-24! -18,-17 6,-15 28,-17 48,-24!", Trim.Base, 3);
            g.Fill(Star(14, -31, 7, 4), Trim.Base);
            Fold(g, Main, (-25, -17, -13, -72), (-10, -14, -6, -60), (33, -20, 19, -70));
        });
        // Sash, hanging end and knot go on in this order: the sash covers the skirt's top edge at
        // -78, and the knot covers the place where the end begins.
        g.Body("-23,-82! 25,-82! 24,-72! -22,-72!", Accent, 3, 3);
        g.Body("-14,-76! -6,-76! -6,-52! -10,-46! -16,-52!", Accent, 3, 3, inner: () => g.Line("-18,-56 -4,-56", Trim.Base, 2.6f));
        g.Body(Ell(-10, -77, 6, 5.5f), Trim, 2, 2.8f);
    }

    protected override void Sleeve(Pen g) =>
        g.Body("-13,-108 0,-118 13,-108 14,-82 0,-78 -15,-82", Main, 6, () =>
        {
            Fold(g, Main, (-6, -82, -4, -104));
            g.Line("-16,-98 0,-94 16,-98", Trim.Base, 2.6f);
        });

    protected override void Forearm(Pen g)
    {
        // The sleeve drawn next reaches to -56 in the middle, so of the hand, which ends at -49,
        // mainly the fingers stay visible.
        Hand(g, Hero.Skin);
        g.Body("-9,-90 9,-90 14,-72 20,-61! 0,-56 -19,-61! -14,-72", Main, 5, () =>
        {
            g.Fill("-24,-67! 0,-62 24,-67! 24,-50! -24,-50!", Accent.Base);
            g.Line("-24,-67 0,-62 24,-67", Trim.Base, 2.8f);
            Fold(g, Main, (-7, -66, -4, -86), (8, -66, 4, -86));
        });
    }

    /// <summary>
    /// Leaves out the knee cuff of the base class; the skirt already comes down to about -7, far
    /// below the knee at -36.
    /// </summary>
    protected override void Boot(Pen g) => Shaft(g);
}
