/*
 * Builds the large treant in two halves that must agree: Rig gives the skeleton, draw slots and
 * clips, and Draw gives the pictures that fill them. Both start from something simpler, the rig
 * from Brute's and the pictures from a plain Treant, and add roots, a crown and two lamps. Slot
 * names and lamp positions appear in both halves, so a part renamed or moved in one has to be
 * changed in the other.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>The oldest root of all: a whole crown of leaves with a nest in it, and lanterns that somebody hung there long ago.</summary>
public static class GreatTreant
{
    private static readonly Mat leaves = "#5aa84a", young = "#8acc54", bark = "#8a5c3e";

    /// <summary>
    /// The new slots are spliced in by replacing text in Brute's slot list. Replace returns the
    /// text unchanged when it finds no match, so a renamed head or shadow slot there would drop the
    /// additions without an error. The list puts lamp_0 and the crown before the head and lamp_1
    /// after it. The blank lines that open the clip text keep attack1 apart from the last of
    /// Brute's clips.
    /// </summary>
    public static readonly Rig Rig = new("great_treant",
        Brute.Rig.Bones + "; crown head 20,-240; lamp_0 crown -44,-262 ~1; lamp_1 crown 92,-254 ~1; roots root 0,0",
        Brute.Rig.Slots.Replace(" head ", " lamp_0 crown head lamp_1 ").Replace("shadow:ground", "shadow:ground roots"), Brute.Rig.Feet,
        Brute.Rig.Animations + """


        attack1 1.9 once
        torso.r 0:0 .3:10 .5:-26 1.4:-24 1.9:0; head.r 0:0 .36:-8 .58:18 1.4:14 1.9:0
        hips.y 0:0 .3:4 .5:-24 .6:-20 .7:-24 .8:-20 .9:-24 1:-20 1.1:-24 1.4:-22 1.9:0
        crown.r 0:0 .3:-6 .5:8 .6:-5 .7:5 .8:-5 .9:5 1:-4 1.2:0; arm_n.aim 0:rest .3:120 .5:10 1.4:8 1.9:rest
        fore_n.aim 0:rest .3:150 .5:0 1.4:0 1.9:rest; arm_f.aim 0:rest .3:130 .5:20 1.4:18 1.9:rest
        fore_f.aim 0:rest .3:160 .5:4 1.4:4 1.9:rest; roots.sx 0:1 .5:1 .7:1.4 1.4:1.4 1.9:1

        attack2 2 once
        torso.y 0:0 .5:8 1.5:8 2:0; torso.sx 0:1 .5:1.06 .8:1.02 1.1:1.06 1.5:1.03 2:1; head.r 0:0 .5:12 1.5:12 2:0
        crown.s 0:1 .5:1.1 .8:1.04 1.1:1.1 1.5:1.06 2:1; arm_n.aim 0:rest .5:-96 1.5:-100 2:rest; fore_n.aim 0:rest .5:-140 1.5:-146 2:rest
        arm_f.aim 0:rest .5:96 1.5:100 2:rest; fore_f.aim 0:rest .5:140 1.5:146 2:rest; roots.sx 0:1 .5:1.3 1.5:1.3 2:1

        appear 1.9 once
        root.sy 0:.02 .34:.34 .46:.3 .84:1.08 .96:.97 1.08:1; root.sx 0:.5 .34:.7 .84:.96 .96:1.03 1.08:1
        crown.s 0:.1 .7:.14 1.04:1.16 1.16:.95 1.28:1; crown.r 0:-20 1.04:6 1.2:-4 1.4:0; arm_n.aim 0:0 .9:0 1.14:-100 1.5:-104 1.9:rest
        fore_n.aim 0:0 .9:0 1.14:-140 1.5:-146 1.9:rest; arm_f.aim 0:0 .9:0 1.14:100 1.5:104 1.9:rest
        fore_f.aim 0:0 .9:0 1.14:140 1.5:146 1.9:rest

        dead 2.2 once
        root.x 0:0 .12:-14 .4:-10; torso.r 0:0 .12:14 .5:-10 1.1:-14; head.r 0:0 .16:12 .6:-18; crown.r 0:0 .12:12 .3:-10 .5:8 .7:-4
        arm_n.r 0:0 .2:40 .6:-10; arm_f.r 0:0 .2:40 .6:-10; root.sy 0:1 .9:1 1.6:.16 1.72:.2 1.84:.16; root.sx 0:1 .9:1 1.6:.5
        crown.s 0:1 1:1 1.5:.6; all.a 0:1 2.02:1 2.2:0
        """);

    public static Parts Draw()
    {
        var parts = new Treant().Draw();
        parts["roots"] = static g =>
        {
            // One outline serves both sides: the second root is set at x 30 and scaled by -1 in x,
            // which mirrors it.
            foreach (var (x, flip) in new[] { (-24f, 1f), (30, -1) })
                g.At(x, 0, () => g.Body(
                    "10,-16 -20,-20 -44,-10 -72,-14 -96,2! -70,0 -52,4! -66,12 -84,16! -50,16 -24,8 10,8", bark, 5, () =>
                        g.Line("4,-8 -24,-10 -50,-2", bark.Light, 2.6f)), 0, flip, 1);
        };
        parts["crown"] = static g =>
        {
            // The limbs end close to the middles of the leaf clouds, for example -64,-292 beside
            // the cloud at -58,-286, and are painted first so that the leaves cover their tips.
            foreach (var (x0, x1, y1) in new[] { (-6f, -64f, -292f), (10, -20, -322), (28, 44, -326), (40, 92, -288) })
                g.Body(Limb(x0, -226, 12, x1, y1, 5), bark, 4, 3.2f);
            Cloud(g, -58, -286, 1.1f, leaves);
            Cloud(g, 92, -284, 1.05f, leaves);
            Cloud(g, 18, -318, 1.5f, leaves);
            Cloud(g, -26, -262, 1, young);
            Cloud(g, 62, -262, 1.05f, young);
            g.At(20, -288, () =>
            {   // a nest, and who lives in it
                // The bird comes before the nest, whose rim starts at about y -14 and so hides the
                // bottom of the body at -10.
                g.Body(Ell(12, -22, 13, 12), "#5ab4e8", 4, 3, inner: () => g.Fill(Ell(16, -14, 9, 7), Hex("#ffe8d0")));
                g.Fill(Ell(16, -25, 2.6f), Creature.Dark);
                g.Body("24,-24! 34,-20! 24,-17!", "#ffb02e", 1, 2.4f);
                g.Body("-34,-14 0,-8 36,-14 26,8 0,14 -24,8", "#c8945a", 5, () =>
                {
                    foreach (var s in new[] { "-30,-6 0,2 30,-8", "-26,4 4,-4 28,4" })
                        g.Line(s, Hex("#8a5a34"), 2.6f);
                });
            });
            foreach (var (x, y) in new[] { (-72f, -274f), (-44, -300), (0, -338), (46, -332), (108, -292), (84, -262), (-10, -256) })
                g.Body(Ell(x, y, 7), "#e8484a", 3, 2.8f, inner: () => g.Fill(Ell(x - 2, y - 2, 2), SKColors.White));
        };
        // These positions repeat the lamp joints in Rig, so that the joint sits at the top of the
        // cord. The loop variables are fresh on each pass, so each delegate keeps its own lamp.
        foreach (var (i, x, y) in new[] { (0, -44f, -262f), (1, 92, -254) })
            parts[$"lamp_{i}"] = g =>
            {
                g.Glow(x, y + 38, 46, Hex("#ffd860").A(.8f));
                g.Line($"{x},{y}! {x},{y + 24}!", Creature.Dark, 3);
                g.Body($"{x - 12},{y + 26} {x},{y + 20} {x + 12},{y + 26} {x + 14},{y + 42} {x},{y + 52} " +
                    $"{x - 14},{y + 42}", "#ffb83a", 4, 3, inner: () => g.Fill(Ell(x, y + 38, 6, 9), Hex("#fff8d0")));
            };
        return parts;
    }

    /// <summary>
    /// Drawn about its own middle, 116 units wide at scale 1, so a k of 1.5 gives 174.
    /// </summary>
    private static void Cloud(Pen g, float x, float y, float k, Mat m) => g.Scaled(x, y, k, () =>
        g.Body("-44,18! -58,2 -42,-10! -46,-32 -22,-34! -8,-52 14,-38! 38,-44 38,-18! 58,-8 46,14! 34,30 14,20! -4,34 -20,20!", m, 8, () =>
        {
            foreach (var (lx, ly) in new[] { (-28f, -8f), (-4, -24), (20, -12), (-10, 6), (26, 6) })
                g.Fill(Lens(lx, ly, lx + 7, ly - 5, lx + 16, ly, 3), m.Dark);
        }));
}
