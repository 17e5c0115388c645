/*
 * A heavy bear built on Beast, which supplies the rig, the legs and the assembly of parts. The
 * overrides here give it a larger trunk, dark paws, a stub tail and its own head and jaw.
 * Beast.Draw calls them when it collects or paints the parts.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>
/// The colours are fur, belly and iris, in the order of Beast's constructor.
/// </summary>
public sealed class Bear() : Beast("#8a5c48", "#d8a880", "#e0a020")
{
    protected override float HeadScale => 1.1f;

    /// <summary>
    /// Replaces the belly colour that Beast would use; the legs on the far side take the darker Far
    /// shade of it.
    /// </summary>
    protected override Mat Paws => "#6a4438";

    protected override string Trunk => "-82,-54 -74,-96 -30,-116 20,-118 60,-106 76,-70 62,-28 20,-18 -30,-20 -70,-26";

    protected override void Markings(Pen g)
    {
        g.Fill("40,-110! 70,-90! 52,-66 34,-58! 40,-80!", Belly.Light.A(.9f));
        foreach (var (x, y) in new[] { (-52f, -76f), (-30, -90), (-8, -72), (-40, -52) })
            g.Fill(Lens(x, y, x + 5, y + 7, x, y + 15, 2.4f), Fur.Dark);
    }

    protected override void Tail(Pen g) => g.Body(Ell(-80, -70, 12, 11), Fur, 5);

    protected override void Jaw(Pen g)
    {
        g.Body("8,20 30,24 54,18 56,28 40,38 14,36", Belly, 5, () => g.Fill("10,14! 60,12! 50,25 24,27!", Hex("#a83a50")));
        g.Body("44,22! 52,20! 49,10!", Creature.Ivory, 2, 2.6f, 0);
    }

    protected override void Head(Pen g)
    {
        // The far ear goes behind the skull and the near one is painted after it, which gives the
        // head its depth.
        g.Body(Ell(26, -46, 15, 15), Fur.Far, 5);
        g.Body("-50,6 -48,-28 -20,-52 16,-52 42,-34 52,-14 68,-8 74,6 62,20 34,24 14,36 -10,32! -18,42 -32,32! -44,34 -46,20!",
            Fur, 9, () =>
            {
                g.Fill("90,-4! 58,-8 40,2 28,24 40,40 90,40!", Belly.Base);
                g.Fill(Lens(-30, 10, -24, 20, -28, 30, 3), Fur.Dark);
            });
        g.Body("58,-14 74,-13 80,-3 70,4 59,-1", "#3a2a38", 2, 3);
        g.Fill(Ell(67, -8, 3, 1.8f), SKColors.White.A(.8f));
        g.Line("68,5 62,15 44,18", Fur.Line, 2.6f);
        g.Tooth(58, 15, 3.6f, 10);
        g.Tooth(46, 17, 3, 7);
        g.Eye(28, -14, 9, 9, Iris, Fur, 22, false, "#fff0b0");
        // The brow has to follow the eye, as it overlaps its upper edge.
        g.Fill(Lens(12, -30, 28, -32, 44, -18, 4.4f), Fur.Line);
        g.Body(Ell(-24, -50, 18, 18), Fur, 6, () => g.Fill(Ell(-22, -47, 10, 10), Belly.Dark));
        g.Scar(-4, -38, 8, -6, Fur);
    }
}
