/*
 * Draws a laced dress by overriding some of Outfit's body pieces; the forearm is left to Outfit.
 * Each piece is painted from the innermost layer outwards, so the order of calls decides what
 * shows. Ribbon stands apart: it is static and takes its material and place as arguments, so it
 * can be drawn without a dress.
 */
using static Quellmoor.Characters.Shapes;

namespace Quellmoor.Characters;

/// <summary>Puffed sleeves, a laced bodice and two layers of skirt.</summary>
public sealed class FrillDress(Hero h) : Outfit(h)
{
    protected override void Torso(Pen g)
    {
        g.Body(Trunk, Main, 8, () =>
        {
            // The second colour starts at the wavy edge near y -96 and leaves Main visible above
            // it. The narrow panel then restores Main in the middle as a ground for the laces.
            g.Fill("-30,-96! -14,-92 4,-98 18,-93 32,-97! 30,-60! -30,-60!", Second.Base);
            g.Line("-30,-96! -14,-92 4,-98 18,-93 32,-97!", Trim.Base, 3.6f);
            g.Fill("-3,-96! 11,-96! 10,-62! -1,-62!", Main.Base);
            // Three crosses, 8 apart, span y -89 to -68 and stay on the panel, which ends at -62.
            // A fourth would reach -60 and run off it.
            for (int i = 0; i < 3; i++)
            {
                g.Line($"-2,{-89 + i * 8} 10,{-84 + i * 8}", Trim.Dark, 2);
                g.Line($"10,{-89 + i * 8} -2,{-84 + i * 8}", Trim.Dark, 2);
            }
            Fold(g, Second, (-14, -66, -12, -86), (18, -66, 16, -84));
        });
        g.Body("-16,-122 4,-126 20,-120 14,-109 4,-105! -8,-110", Accent, 3, 3.2f);          // a scarf collar with its brooch
        g.Body(Ell(5, -107, 4.5f), Trim, 2, 2.6f);
    }

    protected override void Skirt(Pen g)
    {
        // The under layer comes first and reaches about y -20; the upper one stops near -34, so a
        // band of the lower frill stays in sight.
        g.Body("-20,-74! 22,-74! 36,-56 48,-34! 39,-26 31,-31! 22,-22 9,-28! -4,-21 -16,-27! -28,-20 -47,-32! -36,-56",
            Second, 6, () => g.Line("50,-34 38,-29 31,-34 21,-25 9,-31 -4,-24 -16,-30 -28,-23 -49,-35", Second.Light, 2.4f));
        g.Body("-20,-78! 20,-78! 34,-58 42,-42! 30,-37 16,-43! 8,-56! -6,-38 -16,-34! -28,-33 -43,-41! -33,-58", Main, 7, () =>
        {
            // Between its ends this line repeats the hem 4 higher, as 30,-41 does for 30,-37. Move
            // both together.
            g.Line("45,-46 30,-41 16,-47 8,-60 -6,-42 -16,-38 -28,-37 -46,-46", Trim.Base, 3.4f);
            Fold(g, Main, (26, -42, 14, -72), (-16, -40, -8, -70), (-32, -44, -16, -72));
        });
        // The sash covers the top edges of both layers, at y -74 and -78. The knot comes last to
        // hide where the hanging end begins.
        g.Body(Box(-22, -82, 24, -73, 4), Accent, 3, 3);
        g.Body("12,-77! 20,-77! 25,-58! 18,-52! 14,-60!", Accent, 3, 2.8f);
        g.Body(Ell(15, -77, 6, 5.5f), Trim, 2, 2.8f);
    }

    protected override void Sleeve(Pen g)
    {
        // The bare arm lies under the puff, and the frill band then covers the puff's lower edge
        // at y -93.
        g.Body(Limb(0, -106, 9, 0, -84, 7.5f), Hero.Skin, 4);
        g.Body("-14,-105 -10,-117 4,-120 14,-112 15,-101 9,-93 -10,-93", Main, 6, () =>
            Fold(g, Main, (-6, -94, -4, -112), (6, -94, 6, -112)));
        g.Body("-12,-97! 0,-94 12,-97! 11,-90! 0,-87 -11,-90!", Second, 2, 2.8f);
    }

    protected override void Boot(Pen g)
    {
        Shaft(g);
        Cuff(g, Main);
        g.Line("-5,-27 5,-21", Trim.Base, 2.2f);
        g.Line("5,-27 -5,-21", Trim.Base, 2.2f);
    }

    public static void Ribbon(Pen g, float x, float y, Mat m, float turn) => g.At(x, y, () =>
    {
        // Painted from back to front: the hanging end, the two loops, then the knot over the point
        // where they meet. The loops are mirror images in x, so a change to one needs the same
        // change to the other.
        g.Body("0,4 -8,24 -16,38! -6,36 2,40! 6,22", m, 4, 3.2f);
        g.Body("-2,0 -18,-16 -34,-14 -32,6 -20,14", m, 5, 3.6f, inner: () => g.Fill(Lens(-4, 0, -16, -2, -26, -4, 2.4f), m.Line.A(.6f)));
        g.Body("2,0 18,-16 34,-14 32,6 20,14", m, 5, 3.6f, inner: () => g.Fill(Lens(4, 0, 16, -2, 26, -4, 2.4f), m.Line.A(.6f)));
        g.Body(Ell(0, 0, 7, 8), m, 4, 3.2f);
    }, turn);
}
