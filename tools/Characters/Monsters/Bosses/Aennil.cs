/*
 * Builds a boss out of the sword hero: Rig extends the hero's bones, slots and animations, and
 * Draw takes the hero's parts and adds a mirror, a crown and seven splinters. The table splinters
 * feeds both sides, so bone, slot, track and picture of a shard agree by index. Each, Fly and
 * Break write the repeated track text while Rig is being initialised. Static fields are set in the
 * order they stand, so splinters and heroine must stay above Rig.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>
/// The heroine's reflection: still water under her feet, splinters of a mirror for wings. She comes by standing up out of the water.
/// </summary>
public static class Aennil
{
    private static readonly Mat glass = "#cfd8f6", edge = "#8a7ad0";

    /// <summary>
    /// Foot of each splinter, its turn in degrees and its length. Negative X is the left wing,
    /// which Fly relies on to choose a side. The idle tracks write the index as a single decimal
    /// digit, so shard 10 would get the same offset as shard 1.
    /// </summary>
    private static readonly (int X, int Y, int Turn, int Length)[] splinters =
        [(-52, -106, -108, 64), (-62, -132, -84, 84), (-60, -162, -60, 100), (-44, -188, -36, 92), (52, -112, 104, 52),
            (60, -140, 80, 66), (56, -168, 54, 76)];

    private static readonly Rig heroine = HeroRig.Of("sword").Rig;

    /// <summary>
    /// The mirror is put before the shadow and the shards right after it, behind the figure; the
    /// crown goes just before the ears. Replace changes nothing when its text is missing, so these
    /// slots depend on the hero rig containing "shadow:ground" and " ears:head" exactly. A negative
    /// root.sy turns her upside down below the water line, which is how she rises in appear and
    /// sinks in dead. In attack1 root.sx is -1 from .9 to 1.3, so the second cut comes from the
    /// other side.
    /// </summary>
    public static readonly Rig Rig = new("aennil",
        heroine.Bones + "; mirror ground 0,0; crown head 4,-226" + Each(i => $"; shard_{i} torso {splinters[i].X},{splinters[i].Y}"),
        heroine.Slots.Replace("shadow:ground", "mirror shadow:ground" + Each(i => $" shard_{i}")).Replace(" ears:head", " crown ears:head"),
        heroine.Feet, heroine.Animations + $"""


        idle 2.4
        hips.y 0~-4; torso.r 0~-2@.1; head.r -2~2@.2; arm_n.r 0~4@.15; fore_n.r 0~3@.2; arm_f.r 0~-5@.1; skirt.sx 1~1.02@.1
        mirror.sx 1~1.05; mirror.a .75~1; crown.y 0~4@.2
        face= 0:face 1.9:blink 2.05:face{Each(i => $"; shard_{i}.y -3~5@.{i}; shard_{i}.r -4~4@.{(i * 3 + 2) % 10}")}

        idle0 = idle

        attack1 1.6 once
        root.sx 0:1 .2:.06 .36:.06 .5:1.08 .56:1 .84:1 .9:-1 1.3:-1 1.38:1; all.a 0:1 .16:1 .22:0 .34:0 .42:1
        hips.y 0:0 .6:-4 .7:-10 .84:-9 .96:-4 1.06:-10 1.24:-9 1.6:0; torso.r 0:0 .6:24 .7:-30 .84:-26 .96:24 1.06:-30 1.24:-26 1.6:0
        head.r 0:0 .64:-14 .77:22 .9:0 1:-14 1.13:22 1.3:16 1.6:0; arm_n.aim 0:rest .6:-112 .7:62 .84:56 .96:-112 1.06:62 1.24:56 1.6:rest
        fore_n.aim 0:rest .6:-134 .7:80 .84:70 .96:-134 1.06:80 1.24:70 1.6:rest
        weapon_0.aim 0:rest .6:96 .7:-112 .84:-124 .96:96 1.06:-112 1.24:-124 1.6:rest
        arm_f.aim 0:rest .6:80 .7:-34 .84:-30 .96:80 1.06:-34 1.24:-30 1.6:rest; smear= .625:smear .695:- .985:smear 1.055:-
        slash= .67:slash .86:- 1.03:slash 1.24:-; slash.r .67:56 .72:0 .86:-14 1.03:56 1.08:0 1.24:-14
        slash.a .67:.4 .7:1 .76:1 .86:0 1.03:.4 1.06:1 1.12:1 1.24:0; face= 0:angry 1.4:face{Fly(.2f, .4f, 40)}

        attack2 1.5 once
        hips.y 0:0 .3:-10 .5:8 1.1:8 1.5:0; root.y 0:0 .3:0 .54:26 1.1:28 1.4:0; torso.r 0:0 .3:-14 .5:10 1.1:9 1.5:0
        head.r 0:0 .36:-12 .58:12 1.1:10 1.5:0; arm_n.aim 0:rest .3:10 .5:-150 1.1:-154 1.5:rest
        fore_n.aim 0:rest .3:20 .5:-176 1.1:-178 1.5:rest; weapon_0.aim 0:rest .5:4 .6:184 .7:364 .8:544 .9:724 1.1:720 1.5:720
        arm_f.aim 0:rest .3:20 .5:110 1.1:114 1.5:rest; face= 0:blink .44:angry 1.2:face{Fly(.44f, 1f, 26)}

        appear 2.4 once
        mirror.s 0:.1 .5:1.5 1.5:1.4 2:1; root.sy 0:-.02 .4:-.9 .5:-.86 1:-.9 1.14:.06 1.3:1.1 1.42:.96 1.54:1; all.a 0:0 .3:.55 1:.6 1.2:1
        shadow.a 0:0 1.2:0 1.4:1; torso.r 0:0 1.1:-12 1.4:6 1.7:0; head.r 0:-10 1.2:-18 1.6:6 1.9:0; arm_n.r 0:0 1.2:-30 1.5:16 1.8:0
        arm_f.r 0:0 1.2:30 1.5:-10 1.8:0; face= 0:blink 1.66:face{Fly(0, 1.5f, 90)}

        dead 2.6 once
        root.x 0:0 .12:-18 .4:-14; torso.r 0:0 .12:18 .4:-14 1.5:-16; head.r 0:0 .16:14 .5:-20 1.5:-22; hips.y 0:0 .4:-16 1.5:-16
        arm_n.aim 0:rest .12:-60 .5:50 1.5:52; fore_n.aim 0:rest .5:112 1.5:116; weapon_0.a 0:1 .4:1 .6:0; weapon_0.y 0:0 .3:0 .6:-40
        arm_f.aim 0:rest .5:48 1.5:50; fore_f.aim 0:rest .5:110 1.5:114; weapon_1.a 0:1 .4:1 .6:0; mirror.s 0:1 .6:1 1.4:1.5 2.2:1.5 2.6:.1
        root.sy 0:1 1.5:1 1.64:.06 1.78:-.9; all.a 0:1 1.6:1 1.8:.55 2.5:0; shadow.a 0:1 1.5:0; face= 0:hurt .7:blink 1.2:happy{Break}
        """);

    public static Parts Draw()
    {
        var parts = HeroParts.Draw(Roster.Reflection);
        // Fetched before the entry is replaced, so that the new delegate can call the hero's cape
        // and not itself.
        var cape = parts["cape"];
        // Scaling about (-6, -112) leaves the shoulders in place and lets the hem grow: a point at
        // y -12 moves down to 0.
        parts["cape"] = g => g.Fitted(SKMatrix.CreateScale(1.34f, 1.12f, -6, -112), () => cape(g));
        parts["mirror"] = static g =>
        {
            g.Fill(Ell(0, 0, 118, 24), edge.Base.A(.35f), 5);
            g.Gradient(Ell(0, 0, 104, 20), Hex("#e8f0ff").A(.85f), Hex("#8a8ad8").A(.75f));
            g.Line(Ell(0, 0, 104, 20), Hex("#ffffff").A(.9f), 3);
            g.Line(Ell(0, 1, 66, 12), Hex("#ffffff").A(.6f), 2);
        };
        for (var i = 0; i < splinters.Length; i++)
        {
            // Copied into locals because a for loop shares i between its rounds, and the delegates
            // run after the loop has ended.
            var (x, y, turn, length) = splinters[i];
            parts[$"shard_{i}"] = g => g.At(x, y, () => Splinter(g, length), turn);
        }
        parts["crown"] = static g =>
        {
            foreach (var (x, y, turn, length) in new[] { (-34f, -232f, -40f, 26f), (-16, -242, -18, 36), (6, -246, 2, 48),
                (28, -240, 20, 36), (44, -228, 42, 26) })
                g.At(x, y, () => Splinter(g, length), turn);
        };
        return parts;
    }

    /// <summary>
    /// Joins without a separator, so each piece must bring its own leading "; " or space.
    /// </summary>
    private static string Each(Func<int, string> write) => string.Concat(Enumerable.Range(0, splinters.Length).Select(write));

    /// <summary>The splinters fly apart and come back.</summary>
    private static string Fly(float from, float to, int way) => $"; crown.y {from}:0 {(from + to) / 2:0.##}:{way / 2} {to}:0" + Each(i =>
    {
        var between = $"{(from + to) / 2:0.##}";
        // Shards go out to their own side, and those above y -140 rise while lower ones sink. With
        // way 40, the shard at Y -188 gets -48 * -40 / 60 = 32 up, and the one at -106 gets -22.
        // These are whole numbers, so the product must come before the division.
        var (x, y) = (MathF.Sign(splinters[i].X) * way, (splinters[i].Y + 140) * -way / 60);
        return $"; shard_{i}.x {from}:0 {between}:{x} {to}:0; shard_{i}.y {from}:0 {between}:{y} {to}:0"
            + $"; shard_{i}.r {from}:0 {between}:{i * 40 - 100} {to}:0";
    });

    /// <summary>One after the other falls to the ground.</summary>
    private static string Break => Each(i =>
    {
        // Each shard starts .05 after the one before: the first falls from .3 to .9, the last from
        // .6 to 1.2.
        var (from, to) = ($"{.3 + i * .05:0.##}", $"{.9 + i * .05:0.##}");
        // Y is negative, so the sum is a fall: -106 gives -76, which stops 30 above the ground.
        // The last shard has faded by 1.4, before she begins to sink at 1.5.
        return $"; shard_{i}.y {from}:0 {to}:{splinters[i].Y + 30}; shard_{i}.r {from}:0 {to}:{i * 50 - 150}; shard_{i}.a {to}:1 {1.1 + i * .05:0.##}:0";
    });

    /// <summary>
    /// Drawn from its foot at the origin, so At can place and turn it there. The corners scale with
    /// length: at 100 the tip is at (-6, -100) and the shoulders at (-20, -34) and (20, -50).
    /// </summary>
    private static void Splinter(Pen g, float length) =>
        g.Body($"0,4! {-length * .2f},{-length * .34f}! {-length * .06f},{-length}! {length * .2f},{-length * .5f}!", glass, 3, 3.2f,
            inner: () =>
            {
                g.Fill($"0,4! {-length * .2f},{-length * .34f}! {-length * .06f},{-length}!", SKColors.White.A(.75f));
                g.Fill($"{length * .2f},{-length * .5f}! 0,4! {length * .04f},{-length * .4f}!", edge.Base.A(.6f));
            });
}
