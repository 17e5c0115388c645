/*
 * A cat built on SmallBeast, whose eyes and muzzle it uses, with stripes, a raised tail and a
 * bell.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

public sealed class Cat() : SmallBeast("#f4a858", "#fff2dc", "#3a9a6a")
{
    /// <summary>
    /// SmallBeast leaves the coat plain, so the stripes are put back here; the first bends from
    /// -50,-90 through -47,-76 to -52,-62.
    /// </summary>
    protected override void Markings(Pen g)
    {
        foreach (var x in new[] { -50f, -28, -6 })
            g.Fill(Lens(x, -90, x + 3, -76, x - 2, -62, 4), Fur.Dark);
    }

    protected override void Tail(Pen g) => g.Body("-60,-58 -86,-66 -96,-94 -88,-120 -104,-134 -116,-120 -118,-88 -104,-58 -74,-44",
        Fur, 6, () =>
        {
            // Colours the tip alone, as the patch covers only the part of the tail above about y
            // -106.
            g.Fill("-130,-110! -104,-106 -80,-112! -80,-152! -130,-152!", Belly.Base);
            g.Line("-120,-92 -94,-88", Fur.Dark, 5);
            g.Line("-112,-70 -92,-78", Fur.Dark, 5);
        });

    protected override void Head(Pen g)
    {
        g.Body("20,-34! 34,-70 44,-76! 56,-50 52,-22!", Fur.Far, 5, () => g.Fill("30,-36! 38,-60 43,-64! 48,-46 46,-28!", Hex("#f8a8a8")));
        g.Body("-52,6 -48,-30 -14,-52 24,-50 52,-26 58,4 46,26 14,38 -24,34! -34,24 -52,30! -48,18 -66,16!", Fur, 8, () =>
        {
            g.Fill(Ell(24, 24, 34, 18), Belly.Base);
            foreach (var x in new[] { 4f, 18, 32 })
                g.Line($"{x},-54 {x + 1},-37", Fur.Dark, 5);
        });
        // Eyes and nose need the finished skull beneath them, while the near ear and bell still go
        // on top.
        Muzzle(g);
        g.Body("-44,-26! -46,-64 -38,-78! -16,-62 -8,-44!", Fur, 5, () =>
            g.Fill("-36,-32! -38,-56 -34,-64! -22,-54 -18,-44!", Hex("#f8a8a8")));
        g.Body(Ell(6, 38, 7), "#ffd04a", 3, 3);
    }
}
