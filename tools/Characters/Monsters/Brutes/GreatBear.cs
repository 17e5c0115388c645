/*
 * Builds a bear with knitted mittens and a beehive on its head, circled by three bees. The body
 * comes from overrides of Brute's shapes and hooks, while the hive and the bees are extra parts
 * made in Add. Rig gives those parts their bones and slots, and Bees writes the tracks that move
 * them, which are pasted into each animation block here. Names and positions in Rig, Add and Bees
 * must agree.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>A bear on two legs, in mittens that somebody knitted for him. The hive on his head is not empty.</summary>
public sealed class GreatBear() : Brute("#8a5c48")
{
    private static readonly Mat belly = "#e0b488", wool = "#d8483e", hive = "#f0b440", honey = "#ffc83a";

    /// <summary>
    /// The spaces in the Replace keep it to the whole slot name: bee_0 goes in before the head and
    /// so passes behind it, the hive comes right after, and bee_1 and bee_2 at the end fly in front
    /// of everything. The bees hang from the head bone and not from the hive, so they don't jump
    /// when hive.y does. A block written here replaces nothing of the bees by itself; it needs
    /// {Bees()} for them to circle in it.
    /// </summary>
    public static new readonly Rig Rig = new("great_bear",
        Brute.Rig.Bones + "; hive head 22,-236; bee_0 head 20,-262; bee_1 head 20,-262; bee_2 head 20,-262",
        Brute.Rig.Slots.Replace(" head ", " bee_0 head hive ") + " bee_1 bee_2", Brute.Rig.Feet, Brute.Rig.Animations + $"""


        idle 2.4
        torso.y 0~-4; torso.sx 1~1.03; head.r -2~3@.2; arm_n.r 0~5@.15; arm_f.r 0~-6@.15; fore_n.r 0~5@.25; hive.r -2~2@.3; {Bees()}

        idle0 = idle

        attack1 1.5 once
        torso.r 0:0 .3:-14 .44:14 .62:14 .76:-22 .9:-16 1.5:0; head.r 0:0 .34:-10 .5:20 .66:14 .82:10 1.5:0
        hips.y 0:0 .3:-12 .46:5 .66:5 .76:-10 1.5:0; arm_n.aim 0:rest .3:30 .46:-120 .62:-124 .76:84 .9:80 1.5:rest
        fore_n.aim 0:rest .46:-160 .62:-164 .76:92 .9:88 1.5:rest; arm_f.aim 0:rest .3:30 .46:120 .62:124 .76:70 .9:66 1.5:rest
        fore_f.aim 0:rest .46:160 .62:164 .76:86 .9:82 1.5:rest; hive.r 0:0 .3:-10 .46:10 .54:-10 .62:10 .76:-24 1:0; hive.y 0:0 .46:8 .76:0
        {Bees()}

        attack2 1.3 once
        root.y 0:0 .3:0 .5:70 .64:0; root.sy 0:1 .2:.9 .34:1.06 .62:1.06 .68:.78 .8:1.05 .92:1
        root.sx 0:1 .2:1.06 .34:.96 .62:.96 .68:1.16 .8:.97 .92:1; hips.y 0:0 .3:-14 .5:0 .66:-20 1:-16 1.3:0
        torso.r 0:0 .3:-12 .5:20 .66:-34 1:-28 1.3:0; head.r 0:0 .54:-12 .74:26 1:22 1.3:0
        arm_n.aim 0:rest .3:-30 .5:158 .66:40 1:36 1.3:rest; fore_n.aim 0:rest .5:176 .66:30 1:28 1.3:rest
        arm_f.aim 0:rest .3:0 .5:160 .66:44 1:40 1.3:rest; fore_f.aim 0:rest .5:180 .66:34 1:32 1.3:rest; hive.y 0:0 .5:4 .66:0 .78:22 .94:0
        {Bees()}

        appear 1.6 once
        root.y 0:560 .36:0 .5:90 .64:0; root.r 0:-340 .36:0; root.sy 0:1 .34:1 .4:.74 .5:1.08 .62:1.02 .68:.86 .8:1.03 .9:1
        root.sx 0:1 .34:1 .4:1.18 .5:.95 .62:.98 .68:1.08 .8:.98 .9:1; hips.y 0:0 .38:-20 .5:0 .66:-16 .9:0; all.a 0:0 .06:1
        torso.r 0:-20 .36:-30 .5:0 .66:-16 .94:12 1.3:10 1.6:0; head.r 0:0 .4:-20 .94:16 1.04:8 1.14:16 1.24:8 1.6:0
        arm_n.aim 0:60 .36:40 .7:20 .94:-116 1.3:-120 1.6:rest; fore_n.aim 0:100 .36:60 .7:20 .94:-156 1.3:-160 1.6:rest
        arm_f.aim 0:60 .36:50 .7:30 .94:116 1.3:120 1.6:rest; fore_f.aim 0:100 .36:70 .7:30 .94:156 1.3:160 1.6:rest
        hive.y 0:0 .36:0 .46:44 .6:0 .7:18 .82:0; hive.r 0:0 .46:-14 .6:4 .8:0; {Bees()}

        dead 2.3 once
        root.x 0:0 .12:-18 .4:-14; torso.r 0:0 .12:16 .5:4 1:-6 1.5:-9 2:-6; head.r 0:0 .16:14 .5:-6 .9:-12 1.1:-8 1.6:-15 2.1:-10
        hips.y 0:0 .14:4 .5:-40 .58:-34 .66:-38; hive.y 0:0 .14:14 .4:10 .66:-44 .74:-38 .82:-42; hive.r 0:0 .14:10 .66:-6
        leg_n.foot 0:0,0 .3:0,0 .5:26,0; leg_f.foot 0:0,0 .3:0,0 .5:34,0; arm_n.aim 0:rest .12:-60 .6:30 1:24
        fore_n.aim 0:rest .12:-40 .6:40 1:34; arm_f.aim 0:rest .12:70 .6:40 1:34; fore_f.aim 0:rest .6:50 1:44; all.a 0:1 2.12:1 2.3:0
        {Bees()}
        """);

    protected override string ArmShape => "-26,2 -14,-24 14,-22 26,4! 20,18 27,34! 18,54 0,62! -16,54 -28,40! -20,18";

    /// <summary>
    /// Ends at 42, shorter than the shared shape, because the mitten from OnFore forms the hand and
    /// reaches down to 90.
    /// </summary>
    protected override string ForeShape => "-19,-6 19,-6 24,14 30,28! 22,42 -22,42 -30,28! -24,14";

    protected override string LegShape => "-24,-8 22,-10 28,14! 20,30 27,46! 24,56 36,64 36,74 -22,74 -22,56 -30,44! -22,26";

    /// <summary>
    /// The single corners among round points make tufts of fur along the edge.
    /// </summary>
    protected override string TorsoShape => "-46,-70 -66,-84! -58,-104 -78,-124! -68,-146 -60,-180 -16,-196 30,-194 68,-178 80,-140 " +
        "68,-122 74,-104! 56,-96 56,-76! 40,-68 24,-58! 8,-68 -12,-58! -26,-70";

    /// <summary>
    /// Affects the head only. At 1.25 the ear tops at -48 come to -190 - 60 = -250, behind the
    /// hive, whose lower edge is near -226; the hive is a part of its own, so a new scale means
    /// moving it as well.
    /// </summary>
    protected override float HeadScale => 1.25f;

    /// <summary>
    /// No base call: the pale belly takes the place of the shared chest lines.
    /// </summary>
    protected override void TorsoDetail(Pen g)
    {
        g.Fill("-14,-146 20,-158 54,-142 60,-104 40,-70 4,-66 -16,-100", belly.Base);
        foreach (var (x, y) in new[] { (-48f, -160f), (-42, -124), (-44, -94), (60, -166), (66, -120) })
            g.Fill(Lens(x, y, x + 6, y + 10, x, y + 22, 3.4f), Hide.Dark);
        // breakfast
        g.Fill("2,-150 22,-154 42,-148 40,-128 34,-112! 30,-126 24,-124 20,-100! 14,-124 8,-132", honey.Base);
        g.Fill(Ell(14, -142, 6, 4), SKColors.White.A(.8f));
    }

    protected override void OnFore(Pen g, bool far)
    {
        var m = far ? wool.Far : wool;
        g.Body("-14,30 16,30! 30,44 44,42 44,58 30,64! 28,78 8,90 -14,86 -26,70 -24,46", m, 8, () =>
        {
            // Each row of knitting zigzags 5 down and back, so the first runs between 50 and 55.
            // The rows go beyond the mitten on both sides to reach its edge everywhere.
            foreach (var y in new[] { 50f, 62, 74 })
                g.Line($"-28,{y} -18,{y + 5} -8,{y} 2,{y + 5} 12,{y} 22,{y + 5} 32,{y}", m.Light.A(.8f), 2.6f);
            g.Fill(Star(2, 66, 11, 6, .4f), Hex("#fff4e4"));
        });
        // The cuff comes after the mitten to cover its upper edge.
        g.Body("-24,26 0,30 24,26 27,38 0,44 -27,38", "#fff0dc", 4, 3.2f, inner: () =>
        {
            foreach (var x in new[] { -16f, -6, 4, 14 })
                g.Line($"{x},26 {x},44", Hex("#d0b090"), 2.2f);
        });
    }

    protected override void Head(Pen g)
    {
        // Ears go first, so that the skull hides their lower halves.
        foreach (var (x, far) in new[] { (46f, true), (-28, false) })
            g.Body(Ell(x, -32, 16), far ? Hide.Far : Hide, 6, () => g.Fill(Ell(x + 2, -29, 9), belly.Dark));
        g.Body("-40,8! -50,-6 -38,-14! -40,-36 -14,-48 20,-48 46,-34 52,-12! 62,-4 54,8! 56,28 38,36! 24,48 6,40! -12,46 -22,34! -40,32 " +
            "-36,18!", Hide, 9);
        g.Body("0,10 8,-4 32,-6 52,4 54,20 38,32 12,32 -2,24", belly, 5);
        g.Body("22,-8 38,-10 46,-2 34,8 22,4", "#3a2a38", 2, 3);
        g.Fill(Ell(32, -5, 4, 2), SKColors.White.A(.8f));
        g.Maw("4,16! 30,19 50,13! 44,28 26,32 10,27", belly, 28, 32, 10);
        foreach (var x in new[] { 11f, 42 })
            g.Tooth(x, 16, 3.6f, 9);
        // The height -14 lifts eyes and brows 8 above the default, clear of the muzzle.
        Scowl(g, "#e0a020", 8.4f, -14);
        g.Fill("8,30 16,32 14,42 10,44 7,38", honey.Base);
    }

    protected override void Add(Parts parts)
    {
        parts["hive"] = static g =>
        {
            g.Body("-26,-236 -24,-256 -18,-272 2,-290 24,-296 48,-288 64,-270 70,-252 70,-236 24,-226", hive, 9, () =>
            {
                // Each pair is a height and a half width: -282 and 30 give a band from -8 to 52
                // that sags by 8 in the middle, at x 22. The bands widen downward with the hive.
                foreach (var (y, w) in new[] { (-282f, 30f), (-268, 44), (-253, 52), (-239, 54) })
                    g.Line($"{22 - w},{y} 22,{y + 8} {22 + w},{y}", hive.Dark, 3.6f);
                g.Fill(Ell(30, -256, 12, 11), Creature.Dark);
            });
            // Drawn over the hive's lower edge, so the honey seems to run out from under it.
            g.Body("-30,-240 -20,-248 10,-240 40,-246 72,-244 74,-232 62,-226! 56,-212 50,-226! 30,-222 16,-222! 8,-204 0,-222! " +
                "-22,-226", honey, 4, 3, inner: () =>
                    g.Fill(Ell(-8, -236, 12, 3), SKColors.White.A(.8f)));
        };
        for (var i = 0; i < 3; i++)
        {
            // The same point as the bee bones in Rig, so a bee sits centred on its bone.
            parts[$"bee_{i}"] = static g => g.At(20, -262, () =>
            {
                g.Body("-2,-6! -12,-20 2,-24 8,-12", "#e8f6ff", 1, 2.4f);
                g.Body(Ell(0, 0, 12, 8.6f), honey, 3, 2.8f, inner: () =>
                {
                    g.Line("-4,-12 -2,0 -4,12", Creature.Dark, 3.4f);
                    g.Line("3,-12 5,0 3,12", Creature.Dark, 3.4f);
                });
            });
        }
    }

    /// <summary>Three rounds about the hive, one of them behind it.</summary>
    private static string Bees() => string.Join("; ", Enumerable.Range(0, 3).Select(i =>
        $"bee_{i}.x -{64 + i * 12}~{60 + i * 14}@{i * .31f:0.##}*2; bee_{i}.y {-10 - i * 14}~{22 + i * 6}@{i * .4f:0.##}*3"));
}
