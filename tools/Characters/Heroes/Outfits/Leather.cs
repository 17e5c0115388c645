/*
 * Paints the ranger's clothes for the slots of Outfit, with thigh, foot and cape collar inherited.
 * Main colours the tunic, Second the leather pieces worn over it, and Trim the metal and
 * stitching. Later calls lie on top of earlier ones, so straps, belt, pouch and bracers follow the
 * cloth they are fastened to.
 */
using static Quellmoor.Characters.Shapes;

namespace Quellmoor.Characters;

/// <summary>A ranger's tunic: strap with buckle, pouch, bracers.</summary>
public sealed class Leather(Hero h) : Outfit(h)
{
    protected override void Torso(Pen g) => g.Body(Trunk, Main, 8, () =>
    {
        g.Fill("-9,-126! 14,-126! 5,-104!", Hero.Skin.Base);
        g.Line("-9,-126 5,-104 14,-126", Trim.Base, 3);
        g.Line("0,-100 7,-97", Trim.Base, 2);
        g.Line("7,-101 0,-96", Trim.Base, 2);
        Fold(g, Main, (-13, -66, -14, -92), (18, -66, 18, -90));
        // The strap comes after lacing and folds so that it crosses over them; the two lines after
        // it darken its long edges.
        g.Fill("-26,-116! -18,-122! 30,-76! 26,-64!", Second.Base);
        g.Line("-26,-116 28,-66", Second.Line, 2.2f);
        g.Line("-18,-123 32,-76", Second.Line, 2.2f);
        // Both boxes are centred on (4, -92), so the smaller dark one leaves a buckle frame 3
        // units wide.
        g.Fill(Box(-1, -97, 9, -87, 2), Trim.Base);
        g.Fill(Box(2, -94, 6, -90, 1), Second.Dark);
    });

    protected override void Skirt(Pen g)
    {
        g.Body("-22,-76! 24,-76! 34,-46! 22,-40 15,-50! 4,-37 -8,-49! -18,-38 -34,-45!", Main, 6, () =>
        {
            // Repeats the zigzag of the hem 4 units higher: the hem's 22,-40 becomes 22,-44. A
            // change to the outline has to be made here too.
            g.Line("36,-50 22,-44 15,-54 4,-41 -8,-53 -18,-42 -36,-49", Accent.Base, 3.4f);
            Fold(g, Main, (4, -42, 3, -70), (-18, -44, -12, -70), (24, -46, 17, -70));
        });
        Belt(g, Second, Trim);
        // Has to follow Belt: the pouch starts at -76 and overlaps the belt's lower edge at -72.
        g.Body("-23,-76! -8,-76! -7,-59 -15,-55 -24,-60", Second, 4, 3.2f, inner: () =>
            g.Fill("-26,-78! -6,-78! -7,-67 -15,-63 -25,-67", Second.Light.A(.6f)));
        g.Fill(Ell(-15, -66, 2.2f), Trim.Base);
    }

    protected override void Sleeve(Pen g)
    {
        g.Body(Limb(0, -106, 9.5f, 0, -84, 7.5f), Main, 4);
        g.Body("-14,-100! -11,-115 1,-121 13,-114 15,-99! 1,-95", Second, 5, 3.4f, inner: () =>
            g.Line("-15,-103 1,-99 16,-103", Trim.Base, 2.6f));
    }

    protected override void Forearm(Pen g)
    {
        g.Body(Limb(0, -85, 7.5f, 0, -66, 7), Accent, 4);
        Hand(g, Hero.Gloves);
        g.Body("-11,-84! 0,-82 11,-84! 9,-66! -9,-66!", Second, 4, 3.2f);
        g.Line("-7,-79 7,-76", Trim.Base, 2);
        g.Line("-7,-73 7,-70", Trim.Base, 2);
    }

    protected override void Boot(Pen g)
    {
        Shaft(g);
        g.Line("-9,-24 9,-21", Trim.Base, 2.4f);
        g.Body("-14,-46! 0,-43 14,-47! 13,-34! 5,-36! 0,-29! -5,-36! -12,-33!", Second, 4, 3.2f);
    }
}
