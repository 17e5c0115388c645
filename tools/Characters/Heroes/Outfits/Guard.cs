/*
 * Draws a lighter armour by replacing just the skirt and thigh of Plate; torso, sleeve, forearm
 * and boot stay as Plate draws them.
 */
using static Quellmoor.Characters.Shapes;

namespace Quellmoor.Characters;

/// <summary>Light armour over a pleated skirt.</summary>
public sealed class Guard(Hero h) : Plate(h)
{
    protected override void Skirt(Pen g)
    {
        g.Body("-21,-76! 23,-76! 37,-50 44,-36! 32,-31! 18,-28! 4,-26! -12,-27! -28,-31! -42,-37! -34,-54", Second, 7, () =>
        {
            Fold(g, Second, (32, -32, 18, -72), (18, -28, 11, -72), (4, -26, 3, -72), (-12, -28, -7, -72), (-28, -32, -15, -72));
            g.Line("46,-41! 18,-33 4,-31 -12,-32 -46,-42!", Trim.Base, 3.2f);
        });
        g.Body("-23,-79! -6,-76! -12,-56! -24,-49 -35,-57!", Main, 5, () => g.Line("-34,-60 -24,-54 -12,-60", Trim.Base, 2.6f));
        g.Body("10,-76! 24,-79! 35,-57! 26,-49 15,-56!", Main, 5, () => g.Line("14,-60 26,-54 35,-61", Trim.Base, 2.6f));
        // Comes last so that its band, from -82 to -72, covers the top edges of the skirt and both
        // hip plates.
        Belt(g, Accent, Trim);
    }

    protected override void Thigh(Pen g)
    {
        // Skin goes first and the stocking over it from -48 down, which leaves the thigh bare
        // between -60 and -48.
        g.Body(Limb(0, -60, 10, 0, -36, 8.5f), Hero.Skin, 4);
        g.Body(Box(-10, -48, 10, -34, 3), Hero.Legs, 3, 3);
    }
}
