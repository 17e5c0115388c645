/*
 * A fox built on SmallBeast, with dark paws and ear tips, a pale-tipped brush and a pointed cheek.
 */
using static Quellmoor.Characters.Colors;

namespace Quellmoor.Characters;

public sealed class Fox() : SmallBeast("#f08a4a", "#fff6ec", "#5a8ad8")
{
    protected override Mat Paws => "#5a3440";

    /// <summary>
    /// The jagged lower edge of the patch, between y -104 and -88, makes the pale tip look tufted.
    /// </summary>
    protected override void Tail(Pen g) => g.Body("-56,-50 -84,-40 -116,-56 -132,-92 -122,-126! -100,-118 -86,-96 -74,-72", Fur, 8, () =>
        g.Fill("-140,-96! -124,-88 -112,-98! -100,-90 -86,-104! -90,-140! -140,-140!", Belly.Base));

    protected override void Head(Pen g)
    {
        g.Body("18,-34! 34,-78 44,-86! 58,-52 52,-22!", Fur.Far, 5, () => g.Fill("42,-90! 60,-50! 40,-62! 28,-62!", Hex("#5a3440")));
        g.Body("-48,4 -46,-30 -14,-50 24,-48 50,-26 58,0 46,18 20,36 -8,30 -30,34! -34,24 -56,26! -50,16 -68,10!", Fur, 8, () =>
            g.Fill("-70,8! -30,12 0,8 20,12 44,6 70,2! 70,50! -70,50!", Belly.Base));
        Muzzle(g);
        // The near ear follows the skull and hides its own foot over it; the dark patch comes
        // after the pink so that it covers the ear's point.
        g.Body("-46,-24! -50,-70 -40,-88! -14,-64 -6,-42!", Fur, 5, () =>
        {
            g.Fill("-36,-30! -40,-60 -34,-70! -20,-54 -16,-42!", Hex("#ffe0cc"));
            g.Fill("-56,-66! -28,-72! -36,-100! -56,-100!", Hex("#5a3440"));
        });
    }
}
