/*
 * Draws the cloaked reaper and extends the spirits' rig to move him. Rig keeps the bones and
 * animations of Spirits.Rig and appends its own, but writes a slot list of its own, which names
 * the parts that Draw fills. Bones and drawings use the same coordinates, so a part that is moved
 * here needs its bone moved too. Draw sets up delegates only, and Wheat and Lamp are helpers they
 * call when painted.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>He gathers what others leave: ears of wheat, and the light of the last lamp. Nothing but a cloak holds him up.</summary>
public static class Gleaner
{
    /// <summary>
    /// Kept as text because it serves both Hex and the EyeColour of the scythe's bearer.
    /// </summary>
    private const string glow = "#5af0c0";

    private static readonly Mat cloak = "#4a3c6a", rag = "#2f2648", bone = "#f0e8d8", gold = "#e0a848";

    /// <summary>
    /// The lamp hangs on the far arm and swings with it, while soul, pool and wrath hang on the
    /// root and so escape the squashing of the body. In the death the lamp goes out by .6 just as
    /// the soul has become visible, and the soul climbs from 40 to 330 while the cloak falls flat.
    /// In attack1 body.sx changes sign every tenth of a second from .34 to .94, which reads as
    /// spinning.
    /// </summary>
    public static readonly Rig Rig = new("reaper",
        Spirits.Rig.Bones + "; lamp arm_f 36,-50 ~.7; soul root 36,0; pool root 0,0; wrath root 0,0",
        "shadow:ground pool- wrath- cape lamp arm_f tail body head soul- weapon_0 arm_n", Feet: "", Spirits.Rig.Animations + """


        attack0 .9 once
        body.x 0:0 .32:-26 .43:52 .6:46 .9:0; body.y 0:0 .32:18 .43:-10 .6:-8 .9:0; body.r 0:0 .32:20 .43:-26 .6:-22 .9:0
        head.r 0:0 .37:-12 .5:20 .9:0; arm_n.aim 0:rest .32:156 .43:52 .6:42 .9:rest; weapon_0.aim 0:rest .32:64 .43:-108 .6:-124 .9:rest
        arm_f.aim 0:rest .32:130 .43:50 .6:46 .9:rest

        attack1 1.5 once
        body.y 0:0 .3:-16 .44:34 1:30 1.2:-6 1.5:0; body.sx 0:1 .34:1 .44:-1 .54:1 .64:-1 .74:1 .84:-1 .94:1
        body.r 0:0 .3:16 .44:-6 .94:-6 1.1:0; cape.sx 0:1 .44:1.3 .94:1.3 1.2:1; tail.sx 0:1 .44:1.4 .94:1.4 1.2:1
        arm_n.r 0:0 .3:40 .44:-84 .94:-84 1.2:0; weapon_0.r 0:0 .3:30 .44:70 .94:70 1.2:0; arm_f.r 0:0 .3:-20 .44:60 .94:60 1.2:0
        head.r 0:0 .3:-10 .44:4 1.2:0

        attack2 1.6 once
        body.y 0:0 .34:-14 .52:26 1.2:30 1.6:0; head.r 0:0 .34:-14 .56:14 1.2:12 1.6:0; arm_n.aim 0:rest .34:20 .52:-128 1.2:-134 1.6:rest
        weapon_0.aim 0:rest .34:20 .52:4 1.2:0 1.6:rest; arm_f.aim 0:rest .34:20 .52:128 1.2:134 1.6:rest
        body.sx 0:1 .52:1.1 1.2:1.08 1.6:1; cape.sx 0:1 .52:1.2 1.2:1.2 1.6:1; wrath= .42:wrath 1.5:-
        wrath.sy .42:.1 .58:1.1 .7:.92 .84:1.08 .98:.94 1.12:1.06 1.5:.2; wrath.sx .42:.7 .58:1.04 .8:.96 1:1.04 1.5:.9
        wrath.a .42:0 .52:1 1.2:1 1.5:0

        appear 2 once
        pool= 0:pool 1.3:-; pool.s 0:.05 .4:1.1 .6:1 1:1 1.3:.2; body.y 0:-96 .5:-96 1:14 1.2:-5 1.36:0
        body.sy 0:.02 .5:.04 .98:1.14 1.14:.96 1.3:1; body.sx 0:.8 .5:1.2 .98:.92 1.14:1.03 1.3:1; head.r 0:-40 .8:-34 1.2:-30 1.4:10 1.6:0
        arm_f.r 0:-20 1:-20 1.3:30 1.6:0; arm_n.aim 0:0 1.1:0 1.36:-110 1.6:-112 2:rest; weapon_0.sy 0:0 1.14:0 1.34:1.2 1.44:.95 1.54:1
        weapon_0.sx 0:0 1.14:.2 1.34:1; weapon_0.aim 0:0 1.3:30 1.46:-20 1.6:10 2:rest; shadow.a 0:0 1:1

        dead 2.4 once
        body.x 0:0 .12:-24 .4:-20; body.y 0:0 .12:16 .34:8 .9:-84; body.sy 0:1 .12:1.08 .34:1 .9:.16 1.5:.1; body.sx 0:1 .34:1 .9:1.3
        head.r 0:0 .16:22 .6:-20; arm_n.r 0:0 .2:50 .5:20; arm_f.r 0:0 .2:50 .6:-10; weapon_0.a 0:1 .5:1 .8:0; lamp.a 0:1 .56:1 .6:0
        soul= .5:soul; soul.x .5:0 1:14 1.5:-12 2.2:10; soul.y .5:40 .9:110 2.3:330; soul.s .5:.4 .7:1.1 2:.9; soul.a .5:0 .6:1 1.9:1 2.3:0
        cape.a 0:1 1.5:1 2:0; tail.a 0:1 1.5:1 2:0; body.a 0:1 1.5:1 2:0; head.a 0:1 1.5:1 2:0; arm_n.a 0:1 1.5:1 2:0; arm_f.a 0:1 1.5:1 2:0
        shadow.a 0:1 1.5:1 2:0
        """);

    public static Parts Draw()
    {
        var parts = Creature.WithShadow(66);
        parts["cape"] = g => g.Body("-40,-158 34,-160 62,-112 78,-56 92,-22! 66,-34 54,-8! 34,-40 16,-12! 2,-40 -14,-4! -28,-38 -48,-6! " +
            "-60,-36 -84,-8! -90,-40 -118,-22! -92,-82 -66,-130", rag, 8, () =>
            {
                // The folds run together towards the shoulders, as x shrinks to .8 and then to
                // half: the first goes from (-84, -24) by (-67.2, -80) to (-42, -140).
                foreach (var x in new[] { -84f, -50, -20, 10, 40, 64 })
                    g.Fill(Lens(x, -24, x * .8f, -80, x * .5f, -140, 5), rag.Light.A(.35f));
            });
        parts["tail"] = g => g.Body("-34,-86 -46,-46 -56,-20! -36,-32 -30,-8! -14,-28 -4,-2! 6,-28 20,-10! 26,-34 42,-26! 38,-56 34,-86",
            cloak, 8, () =>
            {
                foreach (var x in new[] { -28f, -4, 20 })
                    g.Fill(Lens(x, -18, x * .8f, -50, x * .6f, -84, 4), cloak.Line.A(.6f));
            });
        parts["body"] = g =>
        {
            g.Body("-34,-74 -40,-110 -30,-140 4,-148 36,-138 44,-108 38,-74 0,-66", cloak, 9, () =>
            {
                // The dark opening has to come before the ribs and the spine, which would vanish
                // beneath it.
                g.Fill("-6,-150! 22,-150! 26,-80! 8,-70! -6,-84!", Creature.Dark);
                // Four ribs 12 apart, with their ends at y -122, -110, -98 and -86 and the middle
                // of each 5 lower.
                for (int i = 0; i < 4; i++)
                    g.Line($"-4,{-122 + i * 12} 10,{-117 + i * 12} 24,{-122 + i * 12}", bone.Base, 5);
                g.Line("10,-134 10,-74", bone.Base, 5);
            });
            // The glow lies over the ribs but under the belt that follows, so the belt keeps its
            // own colour.
            g.Glow(10, -108, 34, Hex(glow).A(.6f));
            g.Body("-40,-82! 0,-74 42,-82! 40,-66! 0,-58 -38,-66!", "#6a4a3a", 4, 3.4f);
            g.Body(Ell(4, -70, 9, 8), bone, 3, 3);
            foreach (var x in new[] { 1f, 8 })
                g.Fill(Ell(x, -71, 2.2f, 2.8f), Creature.Dark);
        };
        // Draws an arm around its shoulder at (x, -106), the hand first so that the sleeve covers
        // the wrist. c colours the sleeve and b the bone. Both calls use one shape and differ in
        // place and shade; the rig's slots put the far arm behind the body and the near one in
        // front of it.
        void Arm(Pen g, float x, float flip, Mat c, Mat b) => g.At(x, -106, () =>
        {
            g.Body("-4,34 -8,50 2,58 12,50 10,34", b, 3, 3.2f);
            foreach (var dx in new[] { -3f, 3, 8 })
                g.Line($"{dx},46 {dx + 1},56", b.Line, 2);
            g.Body("-14,-8 6,-12 16,4 22,36! 12,30 4,42! -4,32 -14,38!", c, 6);
        }, 0, flip, 1);
        parts["arm_f"] = g => Arm(g, 30, 1, cloak.Far, bone.Far);
        parts["arm_n"] = g => Arm(g, -32, 1, cloak, bone);
        parts["head"] = g =>
        {
            // The ears of wheat are fanned out by turn and scaled by k, all from the same point.
            // Drawn before the hood, they look stuck in behind it.
            foreach (var (turn, k) in new[] { (-66f, .8f), (-44, 1), (-20, .9f) })
                g.At(-24, -196, () => Wheat(g), turn, k, k);
            g.Body("-52,-122! -62,-160 -52,-202 -34,-232 -54,-252 -86,-248! -66,-274 -28,-270 0,-244 34,-214 56,-182 62,-148 50,-120! " +
                "30,-114 -20,-110", cloak, 10, () =>
                {
                    g.Line("60,-148 46,-184 14,-206 -20,-198 -38,-160 -36,-118", gold.Base, 5);
                    g.Fill(Lens(-48, -130, -54, -176, -26, -216, 4), cloak.Line.A(.6f));
                    g.Fill(Lens(-34, -236, -30, -256, -62, -258, 5), cloak.Line.A(.5f));
                    foreach (var (x, y) in new[] { (-44f, -150f), (-46, -176), (-38, -200) })
                        g.Line($"{x - 4},{y} {x + 4},{y + 5}", gold.Dark, 2.6f);
                });
            // The dark hollow covers the front of the hood, and the smaller skull on top leaves a
            // rim of it in view.
            g.Fill("-32,-120 -34,-158 -16,-188 14,-196 42,-178 52,-148 42,-120 6,-112", Creature.Dark);
            g.Body("-20,-150 -14,-176 12,-186 38,-174 46,-150 40,-134! 34,-132 34,-120! 4,-116! -2,-130! -14,-134", bone, 7, () =>
                g.Fill(Lens(-4, -178, 0, -168, -4, -158, 2), bone.Dark));
            // The eye at x 31 has the narrower socket, 8 against 10, as the skull is turned a
            // little. Socket, glow and bright core must keep this order.
            foreach (var (x, rx) in new[] { (3f, 10f), (31, 8) })
            {
                g.Fill(Ell(x, -150, rx, 11), Creature.Dark);
                g.Fill(Ell(x + 1, -149, 9, 9), Hex(glow).A(.5f), 4);
                g.Fill(Ell(x + 1, -149, 4, 4.6f), Hex("#d8fff0"));
            }
            g.Fill("17,-138! 21,-130! 14,-130!", Creature.Dark);
            foreach (var x in new[] { 8f, 15, 22, 29 })
                g.Line($"{x},-126 {x},-118", bone.Line, 2.4f);
        };
        // Weapons.Draw takes its colours from a Hero, so a nameless one is made just to carry
        // steel, trim and eye colour.
        parts["weapon_0"] = g => g.Scaled(-34, -94, 1.65f, () =>
            Weapons.Draw(g, "scythe", new Hero("") { Steel = "#c0ccdc", Trim = gold, EyeColour = glow }));
        // Placed by the lamp bone at (36, -50), so that it hangs from there when the arm moves.
        parts["lamp"] = static g => Lamp(g, 36, -48);
        parts["soul"] = static g =>
        {
            g.Glow(36, -16, 44, Hex(glow).A(.9f));
            g.Body("36,-44! 50,-22 48,-4 36,4 24,-4 22,-22", "#9affe0", 3, 2.8f, inner: () => g.Fill(Ell(36, -12, 7, 9), SKColors.White));
        };
        parts["pool"] = static g => g.Body(
            "-110,0 -84,-15 -40,-12 -10,-23 30,-16 70,-19 104,-6 112,6 70,14 20,12 -20,22 -70,14", rag, 4, () =>
                g.Fill(Ell(-10, -3, 60, 7), Hex(glow).A(.35f), 3));
        // Two layers of flame, the smaller and brighter one on top. Both stand on y 0, where the
        // bone is, so wrath.sy makes them shoot up from the ground.
        parts["wrath"] = static g =>
        {
            g.Fill("-126,0! -140,-70 -110,-130! -104,-90 -84,-150 -96,-220! -60,-180 -46,-250! -20,-200 6,-270! 30,-206 62,-256! 66,-180 " +
                "100,-220! 94,-140 118,-90 126,-130! 146,-70 126,0! 0,16", Hex("#3a2470").A(.7f), 6);
            g.Fill("-96,0! -104,-60 -84,-104! -74,-70 -60,-120 -66,-170! -36,-130 -22,-190! 4,-140 20,-196! 38,-140 62,-176! 62,-110 " +
                "84,-70 94,-96! 106,-50 94,0! 0,12",
                Hex(glow).A(.55f), 4);
        };
        return parts;
    }

    private static void Wheat(Pen g)
    {
        g.Cord("0,0 2,-30 -2,-70", gold, 3);
        // The grains sit on alternate sides from the bottom up; side gives both the direction of
        // the 24 degree turn and the mirroring, so one shape does for left and right.
        foreach (var (y, side) in new[] { (-40f, -1), (-46, 1), (-54, -1), (-60, 1), (-68, -1), (-74, 1) })
            g.At(0, y, () => g.Body("0,4! 7,-6 5,-18! -2,-8", "#ffd878", 2, 2.6f), side * 24, side);
        g.Body("0,-70! 5,-82 0,-96! -5,-82", "#ffd878", 2, 2.6f);
    }

    /// <summary>
    /// The point (x, y) is the upper end of the hook, and the lamp reaches 59 below it. The glow
    /// goes first, to lie behind the metal.
    /// </summary>
    private static void Lamp(Pen g, float x, float y)
    {
        g.Glow(x, y + 34, 58, Hex(glow).A(.75f));
        g.Line($"{x},{y}! {x},{y + 12}!", Creature.Dark, 4);
        // The same ring twice, 6 wide in dark and 3 wide in gold, which leaves an outline of 1.5
        // on each side.
        g.Line(Ell(x, y + 13, 8, 7), gold.Line, 6);
        g.Line(Ell(x, y + 13, 8, 7), gold.Base, 3);
        g.Body($"{x - 15},{y + 24}! {x + 15},{y + 24}! {x + 19},{y + 52}! {x - 19},{y + 52}!", "#2f6a68", 3, 3, inner: () =>
        {
            g.Fill(Ell(x, y + 42, 11, 13), Hex(glow));
            g.Fill(Ell(x, y + 44, 5, 7), SKColors.White);
        });
        // The bar follows the glass so that it crosses the flame; the cap and base come last and
        // hide the upper and lower edges of the glass.
        g.Line($"{x},{y + 24}! {x},{y + 52}!", gold.Line, 2.6f);
        g.Body($"{x - 20},{y + 26}! {x - 8},{y + 16}! {x + 8},{y + 16}! {x + 20},{y + 26}!", gold, 3, 3);
        g.Body($"{x - 21},{y + 50}! {x + 21},{y + 50}! {x + 17},{y + 59}! {x - 17},{y + 59}!", gold, 3, 3);
    }
}
