/*
 * Dresses a Brute as a goblin with a big head, long ears, leather, a kilt, a cap and a club. It
 * declares no rig, so Goblin.Rig is the shared one from Brute, and the drawing happens in
 * overrides that Brute's Draw calls.
 */
using static Quellmoor.Characters.Colors;
using static Quellmoor.Characters.Shapes;

namespace Quellmoor.Characters;

public sealed class Goblin() : Brute("#8cc050")
{
    static readonly Mat cloth = "#b04a3a", leather = "#7a4a32";

    /// <summary>
    /// Scales about 32,-190, so the cheek at 50,4 lands at 109.5,-183.8.
    /// </summary>
    protected override float HeadScale => 1.55f;

    protected override void OnLeg(Pen g, bool far)
    {
        g.Body(Box(-21, 38, 19, 50, 4), far ? leather.Far : leather, 3, 3.2f);
        foreach (var x in new[] { 18f, 26 })
            g.Line($"{x},73 {x - 1},66", Hide.Line, 2.4f);
    }

    protected override void OnFore(Pen g, bool far) => Bracer(g, leather, far);

    protected override void OnTorso(Pen g)
    {
        g.Body("-58,-150! -46,-166! 56,-92! 48,-80!", leather, 3, 3.2f);
        foreach (var (x, y) in new[] { (-18f, -132f), (12, -110) })
            g.Spike(x, y, 40, 16, Creature.Ivory);
    }

    protected override void Skirt(Pen g) => Kilt(g, cloth, "#c8ccd8");

    protected override void Head(Pen g)
    {
        // The far ear goes before the skull, which hides its root; the near ear goes after it, and
        // the ring after that ear.
        Ear(g, 46, true, true);
        g.Body("-36,4 -32,-26 -6,-42 24,-40 46,-20 50,4 40,24 16,36 -14,32", Hide, 8, () =>
        {
            g.Fill(Ell(28, 30, 34, 14), Hide.Light.A(.5f));
            foreach (var (x, y) in new[] { (-22f, 10f), (-16, 18), (-26, 18) })
                g.Fill(Ell(x, y, 2.4f), Hide.Dark);
        });
        Ear(g, -28, false, true);
        g.Line(Ell(-66, -24, 6, 7), Hex("#f0b83a"), 3);
        Scowl(g, "#d84a1c", 11);
        g.Body("18,-4! 30,4 36,14! 24,14 16,10", Hide, 3, 3.2f);
        g.Maw("-4,18! 14,20 36,16! 28,30 12,31 2,27", Hide, 14, 32, 10);
        foreach (var x in new[] { 4f, 14, 24 })
            g.Tooth(x, 19, 3, 6);
        g.Body("-34,-12! -40,-34 -22,-56 14,-64 44,-50 50,-18! 30,-28 0,-26", cloth, 6, () =>
        {
            g.Line("-10,-60 -6,-28", cloth.Dark, 3);
            g.Line("24,-60 24,-28", cloth.Dark, 3);
            g.Line("-40,-24 0,-34 50,-28", cloth.Light, 3);
        });
    }

    /// <summary>
    /// Brute.Draw already enlarges a weapon by 1.5, so the club ends up 2.1 times its own size.
    /// </summary>
    protected override Action<Pen> Weapon => g => g.Scaled(0, 0, 1.4f, () => Weapons.Draw(g, "club", new Hero("")));
}
