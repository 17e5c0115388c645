/*
 * Gives Brute a shaggy outline with bare blue skin. The shape properties replace the limb and
 * torso outlines with ragged ones, and the other overrides paint skin, claws and face over them.
 * Fur takes its colour from Hide, set through the constructor, while skin is a separate colour
 * used on belly, hands, feet and face.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

public sealed class Yeti() : Brute("#e4eef8")
{
    private static readonly Mat skin = "#7a9ac8";

    protected override string ArmShape => "-24,0 -10,-24 14,-22 24,2! 18,18 26,34! 16,52 0,62! -14,52 -26,40! -18,22";

    protected override string ForeShape => "-17,-6 17,-6 22,14 30,30! 22,44 20,58! 6,56 -6,66! -16,54 -30,44! -22,22";

    protected override string LegShape => "-22,-8 20,-10 26,14! 18,30 26,46! 22,56 34,64 34,74 -20,74 -20,56 -28,44! -20,26";

    protected override string TorsoShape => "-42,-72 -56,-84! -48,-104 -70,-124! -60,-146 -54,-182 -14,-196 28,-194 62,-178 72,-142 " +
        "62,-124 66,-106! 50,-98 50,-78! 36,-72 24,-60! 8,-70 -10,-58! -22,-72";

    protected override void TorsoDetail(Pen g)
    {
        g.Fill("-8,-140 18,-150 44,-136 48,-104 32,-76 4,-74 -10,-104", skin.Base);
        g.Line("-4,-128 18,-122 42,-130", skin.Dark, 3);
        foreach (var (x, y) in new[] { (-44f, -160f), (-34, -120), (-36, -90), (54, -160) })
            g.Fill(Lens(x, y, x + 6, y + 10, x, y + 22, 3), Hide.Dark);
    }

    protected override void LegDetail(Pen g, Mat m) => g.Fill("-24,58! 0,54 40,58! 40,78! -24,78!", skin.Base);

    protected override void OnFore(Pen g, bool far)
    {
        var m = far ? skin.Far : skin;
        // The hand ends at y 70 and the claws, painted after it, start at 66 and reach 78, so they
        // overlap it and show by 8. The claw at x 2, for example, spans -2 to 7 with its tip at 4.
        g.Body("-16,42 0,38 18,42 18,60 8,70 -10,70 -19,58", m, 5);
        foreach (var x in new[] { -9f, 2, 12 })
            g.Body($"{x - 4},66! {x + 5},66! {x + 2},78!", Creature.Ivory, 1, 2.6f, 0);
    }

    protected override void Head(Pen g)
    {
        // The horn is drawn for the left and mirrored at x 34. Both come before the fur of the
        // head, which covers their roots.
        foreach (var (x, flip) in new[] { (34f, -1f), (-18, 1) })
            g.At(x, -34, () =>
                g.Body("-8,10! -26,0 -38,-20 -34,-42! -22,-22 -8,-14 10,-2!", "#8a9ab8", 5, () =>
                {
                    for (int i = 0; i < 3; i++)
                        g.Line($"{-36 + i * 9},{-24 + i * 9} {-22 + i * 8},{-28 + i * 10}", Hex("#5a6a8a"), 2.2f);
                }), 0, flip, 1);
        g.Body("-38,6! -48,-14 -36,-20! -42,-38 -20,-40! -10,-54 10,-46! 28,-54 38,-38! 54,-30 48,-12! 60,0 52,14! 50,34 36,34! 24,50 " +
            "10,40! -8,46 -16,34! -36,34 -34,18!", Hide, 8, () => g.Fill("-16,-18 10,-26 38,-20 46,4 34,26 4,28 -16,12", skin.Base));
        g.Eye(4, -6, 9, 9, "#38a0d8", skin, 20);
        g.Eye(34, -6, 7, 9, "#38a0d8", skin, -20);
        g.Fill(Lens(-12, -18, 6, -22, 18, -8, 5), Hide.Line);
        g.Fill(Lens(22, -8, 34, -22, 48, -16, 5), Hide.Line);
        // The teeth have to follow the mouth, which would otherwise cover them.
        g.Maw("0,12! 18,15 38,10! 34,28 18,31 6,26", skin, 20, 32, 10);
        foreach (var (x, l) in new[] { (5f, 9f), (32, 9) })
            g.Tooth(x, 13, 3.6f, l);
    }
}
