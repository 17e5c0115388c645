/*
 * Draws the coat by overriding the body pieces of Outfit, each of which paints with the Pen it is
 * given and keeps no state. Within a piece, later shapes cover earlier ones, so cloth comes first
 * and trim, cuffs and belt last. Colours come from the outfit's materials, apart from a few fixed
 * ones.
 */
using static Quellmoor.Characters.Colors;
using static Quellmoor.Characters.Shapes;

namespace Quellmoor.Characters;

/// <summary>A long open coat over vest and necktie; its tails hang behind the legs.</summary>
public sealed class Coat(Hero h) : Outfit(h)
{
    protected override void Torso(Pen g)
    {
        g.Body(Trunk, Main, 8, () =>
        {
            // Vest, shirt and lapels are stacked in this order: the lapels must come last to cover
            // the slanting sides of the shirt, and the piping then follows their edges.
            g.Fill("-8,-126! 18,-126! 20,-56! -4,-56!", Second.Base);
            g.Fill("-8,-126! 18,-126! 6,-98!", Hex("#fff8f0"));
            g.Fill("-8,-128! -20,-112! -4,-92! 0,-108!", Main.Light);
            g.Fill("18,-128! 27,-112! 14,-92! 10,-108!", Main.Light);
            g.Line("-20,-112! -4,-92! -4,-60!", Trim.Base, 2.8f);
            g.Line("27,-112! 14,-92! 20,-60!", Trim.Base, 2.8f);
            foreach (var y in new[] { -88f, -78, -68 })
                g.Fill(Ell(5, y, 2.4f), Trim.Base);
            Fold(g, Main, (-15, -66, -14, -90));
        });
        g.Body("-6,-121 5,-116! 16,-121 13,-108 8,-110 9,-94! 1,-94! 2,-110 -3,-108", Accent, 3, 3);
    }

    protected override void Skirt(Pen g)
    {
        g.Body("-21,-78! -2,-78! -8,-50 -14,-24! -28,-17 -46,-24! -32,-52", Main, 7, () =>
        {
            g.Line("-2,-78 -8,-50 -16,-20", Trim.Base, 4.4f);
            g.Line("-48,-29 -28,-22 -12,-28", Trim.Base, 3);
            Fold(g, Main, (-32, -24, -16, -70));
        });
        g.Body("12,-78! 23,-78! 35,-52 40,-28! 32,-22 24,-26! 18,-52", Main, 6, () =>
        {
            g.Line("12,-78 18,-52 25,-24", Trim.Base, 4.4f);
            g.Line("24,-31 32,-27 42,-33", Trim.Base, 3);
        });
        // The two tails leave a gap from x -2 to 12 at the waist. This vest hem spans -5 to 15,
        // overlapping each by 3, and the belt comes after all three.
        g.Body("-5,-78! 15,-78! 18,-60! 8,-55 -4,-60!", Second, 4, 3);
        Belt(g, "#6a4030", Trim);
    }

    protected override void Sleeve(Pen g)
    {
        g.Body("-10,-108 0,-117 11,-108 10,-82 0,-78 -10,-82", Main, 5, () => Fold(g, Main, (-4, -84, -3, -102)));
        g.Body("-14,-106 0,-121 15,-106 0,-101", Trim, 3, 3);
        // The fringe starts at y -103, above the lower edge of the shoulder piece at x 0, and
        // hangs to -97; it must follow that piece to show on it.
        foreach (var x in new[] { -10f, -3, 4, 11 })
            g.Line($"{x},-103 {x},-97", Trim.Dark, 2.4f);
    }

    protected override void Forearm(Pen g)
    {
        // The hand goes first so that sleeve and cuff close over the wrist. The sleeve starts at y
        // -90, above the elbow joint at -84, and so overlaps the upper arm, which ends at -78.
        Hand(g, Hero.Gloves);
        g.Body("-8,-90 8,-90 9,-74 -9,-74", Main, 4);
        g.Body("-12,-80! 0,-77 12,-80! 12,-66! 0,-63 -12,-66!", Second, 4, 3.2f, inner: () =>
            g.Line("-14,-76 0,-73 14,-76", Trim.Base, 2.4f));
    }

    protected override void Boot(Pen g) { Shaft(g); Cuff(g, Second); }
}
