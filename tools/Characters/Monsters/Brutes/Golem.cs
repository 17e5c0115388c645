/*
 * Makes a Brute look hewn: every outline has corners only, and light glows from cracks, chest and
 * eyes. The constructor takes the stone, the growth that lies on it and the colour of the light;
 * subclasses reach the last two through Growth and Light. It keeps Brute's rig and part names and
 * overrides only shapes and drawing hooks, so a subclass can call the base method and add to it.
 */
using SkiaSharp;
using static Quellmoor.Characters.Colors;
using static Quellmoor.Characters.Shapes;

namespace Quellmoor.Characters;

/// <summary>Brutes of stone, ice or wood: hard edges, and light shining from their cracks.</summary>
public class Golem(Mat stone, Mat growth, string light) : Brute(stone)
{
    protected SKColor Light => Hex(light);

    protected Mat Growth => growth;

    protected override float HeadScale => .95f;

    /// <summary>
    /// The ! after a point makes it a corner; without it the outline runs round, as it does in
    /// Brute's own shapes.
    /// </summary>
    protected override string ArmShape => "-26,2! -14,-26! 14,-26! 26,2! 20,52! -10,56!";

    protected override string ForeShape => "-18,-6! 16,-8! 26,22! 28,56! 12,70! -16,68! -28,52! -26,18!";

    protected override string LegShape => "-22,-8! 20,-12! 24,28! 18,46! 34,58! 36,75! -22,75! -24,38!";

    protected override string TorsoShape => "-42,-74! -46,-108! -68,-140! -58,-176! -30,-194! 18,-196! 58,-182! 72,-148! 52,-106! " +
        "44,-72! 4,-66!";

    /// <summary>
    /// Draws the same line twice: a wide half-clear one as the glow, then a thin one, mixed half
    /// with white, as the hot core. The other order would dull the core.
    /// </summary>
    protected void Crack(Pen g, string points) { g.Line(points, Light.A(.5f), 7); g.Line(points, Mix(Light, SKColors.White, .5f), 2.6f); }

    protected override void TorsoDetail(Pen g)
    {
        g.Fill("-58,-176! -30,-194! -10,-196! -20,-160! -60,-142!", Hide.Light.A(.45f));
        g.Fill("30,-122! 72,-148! 52,-106! 44,-72! 14,-70!", Hide.Dark.A(.4f));
        g.Fill("-46,-108! -30,-126! -8,-104! -20,-70! -42,-74!", Hide.Light.A(.25f));
        g.Line("-66,-138! -30,-126! 0,-134! 30,-122! 70,-140!", Hide.Dark, 4);
        g.Line("-10,-196! -4,-166! -14,-132!", Hide.Dark, 3.4f);
        g.Fill("-64,-180! -30,-200 20,-200 30,-184 6,-176 -10,-184 -30,-172 -46,-178", growth.Base);
    }

    /// <summary>
    /// Runs after the torso is finished, so the light lies over the stone and is not cut at its
    /// outline. The glow goes under the crystal.
    /// </summary>
    protected override void OnTorso(Pen g)
    {
        Crack(g, "-40,-150! -30,-136! -36,-120! -26,-104!");
        Crack(g, "46,-128! 38,-112! 44,-96!");
        g.Glow(12, -130, 44, Light.A(.5f));
        g.Body("-8,-142! 12,-158! 32,-144! 28,-116! 10,-104! -8,-118!", light, 8, () =>
            g.Fill("-8,-142! 12,-158! 12,-130!", SKColors.White.A(.55f)));
    }

    /// <summary>
    /// Used for both arm pieces, hence marks that lie between 2 and 66, within reach of either
    /// shape.
    /// </summary>
    protected override void ArmDetail(Pen g, Mat m)
    {
        g.Fill("-20,8! -4,2! -2,38! -14,44!", m.Light.A(.35f));
        g.Fill("8,10! 24,4! 28,56! 6,66!", m.Dark.A(.3f));
    }

    protected override void OnArm(Pen g, bool far)
    {
        // Only the near shoulder carries growth.
        if (!far)
            g.Body("-24,-6! -14,-30 12,-32 22,-12! 8,-18 -8,-8", growth, 4, 3.4f);
    }

    protected override void OnFore(Pen g, bool far) => Crack(g, "-20,24! -4,32! 4,20! 20,28!");

    protected override void LegDetail(Pen g, Mat m)
    {
        g.Fill("-18,-2! -4,-4! -8,28! -20,34!", m.Light.A(.35f));
        g.Fill("4,28! 20,30! 16,44! 30,58! 8,64!", m.Dark.A(.35f));
        g.Line("-20,36! -4,30! 6,38! 19,32!", m.Line.A(.8f), 2.8f);
    }

    protected override void Skirt(Pen g) => g.Body("-46,-88! 0,-80! 48,-90! 44,-64! 10,-56! -38,-62!", Hide.Far, 6, () =>
        g.Line("-20,-86! -14,-72! -20,-60!", Hide.Dark, 3));

    protected override void Head(Pen g)
    {
        g.Body("-36,26! -42,-14! -24,-40! 14,-44! 42,-26! 46,10! 34,32! -6,36!", Hide, 9, () =>
        {
            g.Fill("-44,-20! -24,-46! 20,-50! 34,-30 10,-24 -4,-32 -22,-18", growth.Base);
            g.Fill("20,10! 46,0! 34,32! 10,34!", Hide.Dark.A(.35f));
        });
        Glare(g);
        g.Line("2,22! 12,18! 20,23! 32,18!", Hide.Line, 3.4f);
    }

    /// <summary>
    /// The dark sockets must come first, since the light is laid into them: a soft wide spot, then
    /// a small bright one, at x 1 and 30.
    /// </summary>
    protected void Glare(Pen g)
    {
        g.Fill("-12,-6! 12,0! 10,8! -10,6!", Creature.Dark);
        g.Fill("22,0! 40,-6! 38,5! 22,8!", Creature.Dark);
        foreach (var x in new[] { 1f, 30 })
        {
            g.Fill(Ell(x, 2, 9, 6), Light.A(.6f), 4);
            g.Fill(Ell(x, 2, 5, 3.4f), Mix(Light, SKColors.White, .6f));
        }
    }
}
