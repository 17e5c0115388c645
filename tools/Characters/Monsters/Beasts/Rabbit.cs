/*
 * A rabbit built on SmallBeast, with its own trunk, a tufted tail, tall ears, two front teeth and
 * a ribbon.
 */
using SkiaSharp;
using static Quellmoor.Characters.Colors;
using static Quellmoor.Characters.Shapes;

namespace Quellmoor.Characters;

public sealed class Rabbit() : SmallBeast("#f4e6ee", "#ffffff", "#c84a78")
{
    protected override string Trunk => "-76,-52 -72,-84 -40,-98 6,-96 44,-96 68,-70 60,-34 24,-22 -14,-26 -56,-22";

    protected override void Tail(Pen g) => g.Body("-70,-52 -88,-44! -90,-58 -102,-66! -92,-76 -94,-90! -78,-86 -64,-76", Belly, 6);

    protected override void Head(Pen g)
    {
        g.Body("10,-40! 16,-84 30,-116 42,-116 46,-84 40,-34!", Fur.Far, 5, () =>
            g.Fill("20,-44 24,-82 34,-104 38,-82 34,-42", Hex("#f8b0c0")));
        g.Body("-50,6 -48,-28 -16,-50 22,-50 50,-28 56,2 44,26 14,36 -22,34 -42,24", Fur, 8, () => g.Fill(Ell(24, 26, 30, 16), Belly.Base));
        // The 10 enlarges the cheeks: 10 for the near one and 7 for the far one, instead of 8 and
        // 5.6.
        Muzzle(g, 10);
        // The teeth hang below the mouth line that Muzzle draws, so they come after it, white
        // first and then the outline.
        g.Fill(Box(16, 23, 23, 30, 1), SKColors.White);
        g.Line(Box(16, 23, 23, 30, 1), Fur.Line, 2);
        g.Body("-38,-34! -52,-80 -46,-118 -32,-122 -18,-88 -8,-44!", Fur, 5, () =>
            g.Fill("-30,-40 -40,-80 -37,-106 -24,-84 -16,-44", Hex("#f8b0c0")));
        // Drawn last, so that the ribbon covers the foot of the near ear.
        g.Scaled(-30, -38, .6f, () => FrillDress.Ribbon(g, 0, 0, "#7ac0e8", -20));
    }
}
