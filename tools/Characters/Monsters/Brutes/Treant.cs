/*
 * Turns a Golem into a walking tree: the shape properties give new outlines for limbs and torso,
 * and the other overrides paint bark, leaves and a lit hollow. The bark, leaf and light colours
 * are handed to Golem once and used here as Hide, Growth and Light. GreatTreant draws one of these
 * and builds on its parts, so changes here show there as well.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

public sealed class Treant() : Golem("#9a6a48", "#6ab04a", "#f0c840")
{
    protected override string ArmShape => "-20,0 -10,-24 12,-22 20,2 14,26 18,48! 2,56 -14,50 -10,24";

    protected override string ForeShape => "-15,-8 15,-8 16,16 22,44 30,66! 14,56 8,74! -2,58 -14,72! -14,52 -28,56! -20,30 -14,14";

    protected override string LegShape => "-20,-8 18,-10 16,22 20,48 38,62! 26,66 36,76! -20,76! -28,68! -18,56 -16,28";

    protected override string TorsoShape => "-40,-72 -38,-104 -60,-138 -52,-176 -20,-192 26,-192 60,-176 68,-144 46,-108 44,-72 4,-66";

    protected override void TorsoDetail(Pen g)
    {
        Bark(g, "-40,-170 -34,-140 -24,-110 -26,-74", "-10,-186 -12,-150 -4,-120 -10,-70", "44,-176 36,-146 30,-110 32,-74");
        // Three shrinking ellipses make the hollow, each centred 2 lower than the last, so the
        // outer rim is 7 thick at the top and only 3 at the bottom.
        g.Fill(Ell(14, -132, 17, 20), Hide.Dark);
        g.Fill(Ell(14, -130, 12, 15), Hex("#4a2c30"));
        g.Fill(Ell(14, -128, 7, 9), Light);
    }

    /// <summary>
    /// Centred on the innermost ellipse in TorsoDetail, so the two have to move together.
    /// </summary>
    protected override void OnTorso(Pen g) => g.Glow(14, -128, 34, Light.A(.5f));

    protected override void ArmDetail(Pen g, Mat m) { g.Line("-8,-16 -6,10 0,50", m.Dark, 3); g.Line("8,-10 8,16 6,46", m.Dark, 2.6f); }

    protected override void LegDetail(Pen g, Mat m) { g.Line("-8,-4 -8,30 -12,70", m.Dark, 3); g.Line("8,0 6,30 14,66", m.Dark, 2.6f); }

    protected override void OnArm(Pen g, bool far) => Leaves(g, far ? Growth.Far : Growth, 0, -18, 1);

    /// <summary>
    /// The empty body replaces whatever Golem adds to the forearm, leaving the outline and its bark
    /// lines.
    /// </summary>
    protected override void OnFore(Pen g, bool far) { }

    protected override void Skirt(Pen g) => g.Body("-44,-88 -20,-94! 0,-84 20,-94! 46,-88! 40,-66! 28,-74! 16,-56! 2,-70! -12,-56! " +
        "-24,-72! -38,-62!", Growth, 6);

    protected override void Head(Pen g)
    {
        // One branch drawing serves both sides, mirrored at x 28, and goes before the skull so
        // that its root is hidden.
        foreach (var (x, flip) in new[] { (-16f, 1f), (28, -1) })
            g.At(x, -34, () => g.Body("-4,10! -10,-14 -26,-30 -30,-54! -16,-38! -8,-56! -4,-30 8,6!", Hide, 5), 0, flip, 1);
        g.Body("-34,28 -40,-10 -30,-38 10,-46 42,-34 48,-4 42,26 24,40! 14,30! 4,44! -8,32! -20,40!", Hide, 9, () =>
        {
            g.Line("-28,-30 -24,0 -28,28", Hide.Dark, 3);
            g.Line("10,-44 8,-30", Hide.Dark, 3);
        });
        Glare(g);
        g.Body("12,2! 22,2! 30,16 18,22 8,16", Hide, 3, 3);
        g.Maw("-6,26! 10,22 34,24! 26,32 8,33", Hide, 14, 40, 4);
        Leaves(g, Growth, 4, -46, 1.15f);
        g.Body(Ell(30, -54, 6), "#e8484a", 3, 3);
        g.Body(Ell(-14, -62, 6), "#e8484a", 3, 3);
    }

    private void Bark(Pen g, params string[] lines)
    {
        foreach (var l in lines)
            g.Line(l, Hide.Dark, 3.2f);
    }

    private static void Leaves(Pen g, Mat m, float x, float y, float k) => g.At(x, y, () =>
    {
        g.Body("-32,14! -40,-2 -28,-8! -30,-24 -12,-22! -4,-36 10,-24! 28,-28 26,-10! 40,-2 30,14! 14,10 0,18! -16,10", m, 6, () =>
        {
            foreach (var (lx, ly) in new[] { (-18f, -6f), (4, -14), (18, -2), (-4, 4) })
                g.Fill(Lens(lx, ly, lx + 5, ly - 3, lx + 12, ly, 2.4f), m.Dark);
        });
    }, 0, k, k);
}
