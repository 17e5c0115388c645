/*
 * Paints the kimono for the slots that Outfit.Dress collects, leaving the thigh and the cape
 * collar to the base class. Within each method the order of the calls is the layering, so sash,
 * knot and sleeves come after what they cover. Shin and foot have a fixed pale colour, and
 * Hero.Boots appears in the sole alone.
 */
using static Quellmoor.Characters.Colors;
using static Quellmoor.Characters.Shapes;

namespace Quellmoor.Characters;

/// <summary>Crossed collars, a broad sash, pleated trousers and hanging sleeves.</summary>
public sealed class Kimono(Hero h) : Outfit(h)
{
    protected override void Torso(Pen g) => g.Body(Trunk, Main, 8, () =>
    {
        g.Fill("-6,-126! 14,-126! 6,-104!", Hex("#fffaf2"));
        g.Line("14,-126 6,-100 -14,-78", Second.Base, 9);
        // This collar band goes over the one before it, which makes the crossing; the thin Trim
        // line then follows this upper band only.
        g.Line("-8,-126 8,-100 26,-80", Second.Base, 9);
        g.Line("-12,-124 4,-98 23,-77", Trim.Base, 2.4f);
        Fold(g, Main, (-17, -84, -18, -106));
    });

    protected override void Skirt(Pen g)
    {
        g.Body("-21,-76! 23,-76! 35,-46 41,-19! 26,-13 9,-15! 5,-30! 0,-14 -18,-11 -38,-18! -31,-46", Second, 8, () =>
        {
            Fold(g, Second, (28, -16, 15, -70), (16, -18, 9, -70), (-12, -14, -5, -70), (-27, -16, -14, -70));
            // Each pair sets a dot of radius 4 and a smaller one 6 to the right and 5 lower: (-30,
            // -27) also gives (-24, -22).
            foreach (var (x, y) in new[] { (-30f, -27f), (30, -28) })
            {
                g.Fill(Ell(x, y, 4), Trim.Base.A(.8f));
                g.Fill(Ell(x + 6, y + 5, 2.4f), Trim.Base.A(.8f));
            }
        });
        g.Body("-24,-90! 26,-90! 25,-72! -23,-72!", Accent, 4, 3.2f);
        g.Line("-23,-81 25,-81", Trim.Base, 4);
        g.Body(Ell(8, -81, 6), Trim, 2, 2.8f);
        g.Body("6,-76! 12,-76! 16,-54! 8,-52!", Trim, 3, 2.8f);
    }

    protected override void Sleeve(Pen g) => g.Body("-12,-108 0,-118 12,-108 13,-82 0,-78 -14,-82", Main, 6, () =>
        Fold(g, Main, (-5, -82, -4, -104)));

    protected override void Forearm(Pen g)
    {
        // The hand goes first, because the hanging sleeve reaches down to -42 and has to fall over
        // it.
        Hand(g, Hero.Skin);
        g.Body("-10,-90! 10,-90! 13,-66! 4,-60! -4,-42 -22,-46! -16,-70", Main, 6, () =>
        {
            g.Line("16,-69 2,-64 -6,-46 -26,-50", Second.Base, 4.4f);
            Fold(g, Main, (-12, -52, -3, -84));
        });
    }

    protected override void Boot(Pen g) => Shaft(g, "#fff8f0");

    protected override void Foot(Pen g)
    {
        g.Body("-10,-18 0,-22 9,-18 18,-13 23,-4 20,0! -11,0! -12,-9", "#fff8f0", 5);
        g.Body(Box(-13, -3, 24, 4, 2), Hero.Boots, 1, 3, 0);
        g.Line("10,-15 14,-3", Hero.Second.Base, 3);
    }
}
