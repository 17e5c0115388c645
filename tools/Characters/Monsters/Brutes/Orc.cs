/*
 * Dresses a Brute as an orc by overriding its drawing hooks; each hook paints one piece of the
 * body, partly with shared helpers such as Pauldron, Bracer and Kilt, and later shapes lie over
 * earlier ones.
 */
using static Quellmoor.Characters.Colors;
using static Quellmoor.Characters.Shapes;

namespace Quellmoor.Characters;

public sealed class Orc() : Brute("#5f9a78")
{
    static readonly Mat steel = "#a8acc0";

    protected override void OnTorso(Pen g)
    {
        g.Body("-58,-158! -44,-168! 56,-92! 46,-80!", "#7a4a32", 3, 3.4f);
        g.Body(Ell(0, -124, 11), steel, 4, 3.2f);
        g.Body(Ell(0, -124, 4), "#d8401c", 2, 2.4f);
        g.Scar(30, -160, 46, -128, Hide);
    }

    protected override void OnArm(Pen g, bool far) => Pauldron(g, steel, far);

    protected override void OnFore(Pen g, bool far) => Bracer(g, steel, far);

    protected override void OnLeg(Pen g, bool far)
    {
        g.Body(Box(-21, 38, 19, 50, 4), "#7a4a32", 3, 3.2f);
        foreach (var x in new[] { 18f, 26 })
            g.Line($"{x},73 {x - 1},66", Hide.Line, 2.4f);
    }

    protected override void Skirt(Pen g) => Kilt(g, "#7a3a4a", steel);

    /// <summary>
    /// The hair goes first so that the skull hides its root, and the red band last, over the place
    /// where they meet.
    /// </summary>
    protected override void Head(Pen g)
    {
        g.Body("-6,-44! -22,-60 -48,-58 -66,-36! -70,-66 -44,-84 -12,-76 12,-44!", "#4a3448", 6);
        Ear(g, 46, true, false);
        g.Body("-34,0 -30,-28 -4,-42 24,-40 44,-22 48,2 54,22 38,38 6,40 -22,32", Hide, 8, () =>
        {
            g.Fill(Ell(28, 30, 34, 14), Hide.Light.A(.5f));
            g.Fill("-28,-4! -8,6! -12,14! -30,6!", Hex("#e8e0d0").A(.8f));
        });
        Ear(g, -28, false, false);
        Scowl(g, "#d8401c", 9);
        Tusks(g);
        g.Scar(-2, -34, 10, 8, Hide);
        g.Body(Box(-10, -52, 14, -42, 3), "#c83a3a", 2, 3);
    }

    /// <summary>
    /// The Hero is made just to hand the metal and trim colours to Weapons.Draw.
    /// </summary>
    protected override Action<Pen> Weapon => g => Weapons.Draw(g, "mace", new Hero("") { Steel = steel, Trim = "#8a6a4a" });
}
