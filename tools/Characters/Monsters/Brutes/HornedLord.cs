/*
 * Draws and animates a horned brute by overriding the drawing hooks of Brute and by extending
 * Brute's rig with text. Add supplies the pictures for the extra slots: a face for each mood,
 * steam, dust, wind and a ram. The clips in Rig show those effects by name at set times, so the
 * names in Rig and in Add must match. Some foot and hip keys come from Charge, which has to run
 * before Rig is built.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>
/// A gatekeeper: horns as broad as his gate, its lock on his belt. He paws the ground before he runs, and bows when he has lost.
/// </summary>
public sealed class HornedLord() : Brute("#c8504a")
{
    /// <summary>
    /// A static field cannot read the instance's Hide, so the hide colour given to Brute is
    /// repeated here and has to change along with it.
    /// </summary>
    private static readonly Gaze gaze = new(-6, 8.4f, (4, 9), (34, 7.2f), "#ffb020", "#c8504a", (20, 20), true, "#fff0a0");
    private static readonly Mat gold = "#d8a848", cloth = "#5a2c6a", iron = "#5c4458", fur = "#6a3a2c";

    /// <summary>
    /// Static fields are set in the order they are written, so these three strings must stay above
    /// Rig; below it they would still be null, and the charge would silently lose its keys. This
    /// one comes to 0.84:-12 0.96:2 1.08:-12 1.2:2 1.32:-12 1.44:2.
    /// </summary>
    private static readonly string hips = Charge("{0:0.##}:-12 {1:0.##}:2");
    /// <summary>
    /// The near foot starts each stride in front at 26, is behind at -26 by the middle and swings
    /// through 0,20 on its way forward: 0.84:26,0 0.96:-26,0 1.02:0,20 and then 1.08:26,0.
    /// </summary>
    private static readonly string nearFoot = Charge("{0:0.##}:26,0 {1:0.##}:-26,0 {2:0.##}:0,20");
    /// <summary>
    /// The far foot runs opposite: behind when the near one is in front, passing 4,20 at mid-stride
    /// and in front at three quarters, ready to slide back to -26 for the next stride.
    /// </summary>
    private static readonly string farFoot = Charge("{0:0.##}:-26,0 {1:0.##}:4,20 {2:0.##}:26,0");

    /// <summary>
    /// This hides Brute.Rig, so the base rig is named in full here. Wind stands first in the slot
    /// list and steam, dust and ram last, while face follows head directly so that it lies on top
    /// of it. Slots written with a dash are filled by clip tracks such as ram= .84:ram 1.72:-,
    /// which put the picture in and take it out again. In attack1 he paws until .52, charges from
    /// .84 to about 1.62 and settles by 2; moving the charge means changing Charge as well as the
    /// keys written here.
    /// </summary>
    public static new readonly Rig Rig = new("horned_lord",
        Brute.Rig.Bones + "; steam head 78,-172; dust root -30,0; wind root 0,-100; ram root 150,-110", "wind- " + Brute.Rig.Slots.Replace(" head ", " head face:head ") + " steam- dust- ram-", Brute.Rig.Feet,
        Brute.Rig.Animations + $"""


        attack1 2 once
        torso.r 0:0 .2:-26 .7:-28 .84:-40 1.62:-40 1.74:8 1.86:4 2:0; head.r 0:0 .2:-14 .7:-16 .84:4 1.62:0 1.76:30 1.88:20 2:0
        hips.y 0:0 .2:-10 .28:-6 .36:-10 .44:-6 .52:-10 .7:-14 .84:-8 {hips} 1.7:-6 2:0; hips.x 0:0 .2:-8 .7:-18 .84:20 1.62:24 2:0
        arm_n.r 0:0 .2:-34 .7:-40 .84:-60 1.62:-64 1.8:20 2:0; arm_f.r 0:0 .2:-40 .7:-46 .84:-70 1.62:-74 1.8:30 2:0
        weapon_0.r 0:0 .2:40 1.62:50 2:0
        leg_n.foot 0:0,0 .12:12,12 .2:-26,0 .28:12,14 .36:-26,0 .44:12,14 .52:-26,0 .7:-20,0 {nearFoot} 1.6:20,0 1.86:20,0 2:0,0
        leg_f.foot 0:0,0 .7:6,0 {farFoot} 1.62:10,0 1.86:10,0 2:0,0; steam= 0:steam .7:-; steam.s 0:.2 .2:.4 .36:1.2 .4:.3 .6:1.3 .7:1.4
        steam.a 0:0 .2:1 .36:0 .4:1 .62:0; steam.x 0:0 .36:40 .4:0 .62:46; dust= .1:dust 1.6:-
        dust.s 0:.3 .2:.4 .34:1.1 .36:.4 .5:1.1 .52:.5 .7:1.2 .84:.6 1.1:1.3 1.12:.7 1.36:1.4 1.38:.7 1.6:1.4
        dust.a 0:0 .18:1 .34:0 .36:1 .5:0 .52:1 .7:0 .84:1 1.1:0 1.12:1 1.36:0 1.38:1 1.6:0
        wind= .84:wind 1.72:-; wind.a .84:0 .94:1 1.6:1 1.72:0; wind.sx .84:.3 .96:1.1 1.08:.9 1.2:1.1 1.32:.9 1.44:1.1 1.56:.9 1.72:.5
        ram= .84:ram 1.72:-; ram.a .84:0 .94:1 1.6:1 1.72:0; ram.s .84:.4 .94:1 1.08:1.1 1.2:1 1.32:1.1 1.44:1 1.56:1.1 1.72:1.5

        attack2 1.2 once
        torso.r 0:0 .24:-16 .42:14 .9:14 1.2:0; head.r 0:0 .28:-14 .48:16 .56:10 .64:16 .72:10 .8:16 .94:12 1.2:0
        hips.y 0:0 .24:-12 .42:5 .9:4 1.2:0; torso.sx 0:1 .42:1.06 .9:1.05 1.2:1; arm_n.aim 0:rest .24:20 .42:-116 .9:-120 1.2:rest
        fore_n.aim 0:rest .42:-160 .9:-166 1.2:rest; weapon_0.aim 0:rest .42:16 .9:12 1.2:rest
        arm_f.aim 0:rest .24:20 .42:116 .9:120 1.2:rest; fore_f.aim 0:rest .42:160 .9:166 1.2:rest; steam= .42:steam 1:-
        steam.s .42:.4 .7:1.4 .72:.5 1:1.5; steam.a .42:1 .7:0 .72:1 1:0; steam.x .42:0 .7:50 .72:0 1:50

        appear 1.7 once
        root.y 0:700 .34:0; root.sy 0:1.08 .32:1.06 .4:.78 .54:1.04 .64:1; root.sx 0:.96 .32:.97 .4:1.14 .54:.98 .64:1; all.a 0:0 .06:1
        hips.y 0:0 .34:-20 .78:-20 1:0; torso.r 0:0 .34:-34 .78:-32 1.04:14 1.4:12 1.7:0
        head.r 0:10 .4:-20 .78:-10 1.06:20 1.14:12 1.22:20 1.3:12 1.4:16 1.7:0
        arm_n.aim 0:-100 .3:-120 .38:30 .78:26 1.04:-110 1.4:-114 1.7:rest
        fore_n.aim 0:-140 .3:-160 .38:20 .78:16 1.04:-150 1.4:-156 1.7:rest; weapon_0.aim 0:40 .38:-98 .78:-96 1.04:16 1.4:12 1.7:rest
        arm_f.aim 0:100 .38:40 .78:40 1.04:110 1.4:114 1.7:rest; fore_f.aim 0:140 .38:20 .78:20 1.04:150 1.4:156 1.7:rest
        dust= .34:dust .8:-; dust.s .34:.6 .8:2.4; dust.a .34:1 .8:0; dust.x 0:30 1:30; steam= 1.04:steam 1.4:-; steam.s 1.04:.4 1.4:1.6
        steam.a 1.04:1 1.4:0

        dead 2.2 once
        root.x 0:0 .12:-22 .3:-18; torso.r 0:0 .12:18 .5:-8 .9:-10 1.2:-34 1.8:-34; head.r 0:0 .16:14 .5:-10 .9:10 1.2:-24 1.8:-24
        hips.y 0:0 .12:4 .5:-26 .58:-22 .66:-25; weapon_0.aim 0:rest .3:rest .5:-176; arm_n.aim 0:rest .12:-60 .46:60 .8:74 1.1:66
        fore_n.aim 0:rest .46:90 .8:98 1.1:92; arm_f.aim 0:rest .14:80 .5:16; fore_f.aim 0:rest .5:6; leg_n.foot 0:0,0 .3:0,0 .5:-26,0
        leg_f.foot 0:0,0 .3:0,0 .5:16,0; all.a 0:1 2.02:1 2.2:0; dust= .5:dust .9:-; dust.s .5:.5 .9:1.8; dust.a .5:1 .9:0
        """);

    protected override void TorsoDetail(Pen g)
    {
        base.TorsoDetail(g);
        foreach (var s in new[] { "-44,-150 -34,-134 -42,-118 -30,-102", "56,-146 46,-130 54,-112" })
        {
            g.Line(s, Hex("#ffb040").A(.55f), 6);
            g.Line(s, Hex("#ffe08a"), 2.4f);
        }
    }

    protected override void OnTorso(Pen g)
    {
        g.Scar(-6, -150, 20, -116, Hide);
        g.Scar(36, -156, 24, -128, Hide);
        g.Body("-60,-158! -44,-170! 58,-92! 47,-78!", "#5a342c", 3, 3.4f);
        // The studs follow the slant of the strap, from -38,-152 to 40,-95 in steps of 26 and 19.
        // The belt is painted afterwards and covers the fourth.
        for (int i = 0; i < 4; i++)
            g.Fill(Ell(-38 + i * 26, -152 + i * 19, 3), gold.Light);
        g.Body("-14,-136! 2,-144! 16,-134! 14,-116! 0,-106! -14,-118!", gold, 5, 3.4f);
        g.Body("0,-132! 8,-124! 0,-114! -8,-124!", "#ffb020", 2, 2.6f);
        g.Body("-44,-104! 0,-96 48,-106! 44,-84! 0,-76 -40,-84!", iron, 6, () =>
        {
            g.Line("-44,-99! 0,-91 48,-101!", gold.Base, 4);
            g.Line("-22,-98 -20,-80", iron.Line, 2.4f);
            g.Line("24,-98 22,-80", iron.Line, 2.4f);
        });
    }

    protected override void OnArm(Pen g, bool far)
    {
        Pauldron(g, gold, far);
        var m = far ? iron.Far : iron;
        g.Body("-24,14! 0,22 24,14! 20,32 0,38 -20,32", m, 4, 3.4f, inner: () => g.Line("-24,19 0,27 24,19", gold.Base, 3));
    }

    protected override void OnFore(Pen g, bool far)
    {
        Bracer(g, gold, far);
        g.Spike(far ? 22 : -22, 24, far ? 80 : -80, 18, Creature.Ivory);
    }

    protected override void OnLeg(Pen g, bool far)
    {
        var m = far ? iron.Far : iron;
        g.Body("-23,36! -2,28! 20,34! 16,52 34,62! 36,75! -21,75!", m, 6, () =>
        {
            g.Line("-24,42! -2,34! 22,40!", gold.Base, 4);
            g.Line("14,56 8,74", m.Line, 2.4f);
        });
        g.Spike(-2, 34, 0, 14, gold);
    }

    protected override void Skirt(Pen g)
    {
        Kilt(g, cloth, gold);
        g.Body("-50,-92! -26,-86! -24,-56! -38,-46! -52,-60!", iron, 6, () => g.Line("-50,-62! -38,-52! -24,-62!", gold.Base, 3.4f));
        g.Body("30,-86! 52,-92! 56,-60! 42,-46! 30,-58!", iron, 6, () => g.Line("30,-64! 42,-52! 56,-66!", gold.Base, 3.4f));
        // the lock of the gate that he was told to hold, and its key
        g.Line("-12,-92! -12,-108 4,-116 20,-108 20,-92!", iron.Line, 9);
        // The same path again, narrower: 9 less 4.6 leaves a dark rim of 2.2 on each side. The
        // lock's body comes next and covers the ends of the shackle at y -92.
        g.Line("-12,-92! -12,-108 4,-116 20,-108 20,-92!", iron.Light, 4.6f);
        g.Body(Box(-20, -96, 28, -60, 7), gold, 6, 3.6f, inner: () => g.Line("-14,-90! 22,-90!", gold.Light, 3));
        g.Fill(Ell(4, -82, 5.4f), Creature.Dark);
        g.Fill("1,-80! 7,-80! 9,-68! -1,-68!", Creature.Dark);
        g.At(36, -66, () =>
        {
            g.Line(Ell(0, 0, 7), iron.Line, 7);
            g.Line(Ell(0, 0, 7), Hex("#e8ecf6"), 3.4f);
            g.Body("-2.6,7! 2.6,7! 2.6,36! 12,36! 12,29! 7,29! 7,24! 2.6,24!", "#e8ecf6", 2, 2.8f);
        }, 14);
    }

    /// <summary>
    /// Painted from back to front: the horns and the ear at 46 come before the skull, which covers
    /// their roots, and the ear at -28, the tusks and the gold band come after it. Eyes and brows
    /// are missing here because the face parts made in Add carry them.
    /// </summary>
    protected override void Head(Pen g)
    {
        // Both horns share a left-hand drawing; the flip of -1 mirrors the one at x 26 to the
        // right, and the same sign picks the broken outline for it.
        foreach (var (x, flip) in new[] { (26f, -1f), (-16, 1) })
            g.At(x, -26, () =>
            {
                // one of them has met a wall that was harder
                g.Body(flip > 0 ? "-8,14! -44,10 -84,-12 -100,-52 -92,-106! -78,-72 -60,-42 -20,-22 14,-4!" : "-8,14! -44,10 -84,-12 " +
                    "-100,-50! -92,-58! -88,-72! -78,-62! -60,-42 -20,-22 14,-4!",
                    "#f6e6c4", 9, () =>
                    {
                        for (int i = 0; i < 7; i++)
                            g.Line($"{-102 + i * 14},{-54 + i * 13} {-80 + i * 13},{-62 + i * 12}", Hex("#b08a60").A(.75f), 3);
                        g.Fill("-110,-120! -70,-120! -80,-66! -110,-58!", Hex("#5a3a48").A(.7f));
                    });
                g.Body("-46,14! -60,8! -46,-34! -32,-28!", gold, 4, 3, inner: () => g.Line("-52,8 -39,-30", gold.Light, 2.6f));
            }, 0, flip, 1);
        Ear(g, 46, true, false);
        g.Body("-34,0 -30,-28 -4,-42 24,-40 44,-22 48,2 54,22 38,38 6,40 -22,32", Hide, 8, () =>
            g.Fill(Ell(28, 30, 34, 14), Hide.Light.A(.5f)));
        Ear(g, -28, false, false);
        g.Line(Ell(-50, -6, 5, 6), gold.Base, 3);
        g.Line(Ell(25, 15, 6, 7), gold.Line, 5);
        g.Line(Ell(25, 15, 6, 7), gold.Base, 2.6f);
        Tusks(g);
        g.Scar(30, -26, 42, 12, Hide);
        g.Body("-32,-14! -30,-34 0,-46 30,-44 46,-24! 20,-32 -6,-28", gold, 5, () =>
            g.Line("-30,-20 -4,-34 24,-37 44,-28", gold.Dark, 2.4f));
        g.Body("2,-40! 14,-68! 26,-40! 14,-28!", "#ffb020", 4, 3.2f, inner: () => g.Fill("2,-40! 14,-68! 14,-28!", SKColors.White.A(.45f)));
        g.Body("-2,38! 4,54 2,66! 14,58 22,72! 28,56 40,60! 40,46 44,34! 20,42", "#3a2230", 4, () =>
            g.Fill(Lens(14, 44, 16, 52, 20, 64, 2), Hex("#7a5468")));
    }

    private void DrawFace(Pen g, string mood)
    {
        gaze.Draw(g, mood);
        // A positive tilt lowers the inner ends of both brows and lifts the outer ones: at 6 they
        // run from -20 outside to -8 inside, a scowl, while at -5 the inner ends rise to -19.
        // Moods not named here scowl.
        var tilt = mood switch { "worried" => -5f, "happy" or "surprised" or "puzzled" => 0, _ => 6 };
        g.Fill(Lens(-10, -14 - tilt, 6, -22, 18, -14 + tilt, 5), Hide.Line);
        g.Fill(Lens(22, -14 + tilt, 34, -22, 46, -14 - tilt, 5), Hide.Line);
    }

    protected override void Add(Parts parts)
    {
        // DrawFace works in coordinates around the middle of the head; Scaled moves them to
        // 32,-190 and applies the head's scale. Each delegate keeps the mood of its own pass.
        foreach (var mood in Face.Moods)
            parts[Face.PartOf(mood)] = g => g.Scaled(32, -190, HeadScale, () => DrawFace(g, mood));
        // The old drawing is taken out before the slot is overwritten; looked up inside the new
        // delegate, it would find that delegate and call itself without end. The fur is painted
        // afterwards, so it lies over whatever the torso already shows.
        var torso = parts["torso"];
        parts["torso"] = g =>
        {
            torso(g);
            g.Body("-70,-148! -78,-168 -62,-176! -64,-194 -40,-192! -30,-208 -6,-196! 12,-208 30,-194! 54,-202 60,-184! 80,-182 74,-162! " +
                "78,-146 56,-148! 50,-134 34,-146! 22,-132 8,-146! -8,-132 -20,-146! -34,-130 -44,-146! -60,-136", fur, 8, () =>
                {
                    foreach (var (x, y) in new[] { (-56f, -168f), (-36, -178), (-14, -170), (14, -180), (40, -172), (60, -164) })
                        g.Fill(Lens(x, y, x + 3, y + 9, x - 2, y + 18, 4), fur.Light.A(.7f));
                });
        };
        parts["steam"] = static g =>
        {
            g.Body("78,-172! 88,-186 104,-188 112,-178! 126,-176 126,-162 112,-158! 100,-152 86,-158", "#f6f0fa", 5, 3);
            g.Body("92,-150! 100,-158 114,-154 116,-144 104,-138", "#f6f0fa", 3, 3);
        };
        // what one sees of his charge in a crowd
        parts["wind"] = static g =>
        {
            foreach (var (y, from, to) in new[] { (-196f, -60f, -190f), (-160, -40, -240), (-118, -50, -200), (-78, -40, -250), (-36, -60, -190) })
                g.Fill(Lens(from, y, (from + to) / 2, y - 3, to, y, 9), SKColors.White.A(.85f));
        };
        // Spans x 96 to 196, in front of him and around the ram joint at 150,-110, so that scaling
        // about the joint swells it evenly.
        parts["ram"] = static g =>
        {
            g.Fill("96,-226! 176,-180 196,-110 176,-40 96,6! 148,-50 158,-110 148,-170", Hex("#ff8a3a").A(.6f), 8);
            g.Fill("110,-214! 176,-172 190,-110 176,-48 110,-6! 156,-56 166,-110 156,-164", Hex("#fff0b8").A(.95f));
        };
        parts["dust"] = static g => g.Body("-90,0! -98,-16 -80,-26! -70,-42 -48,-36! -32,-46 -16,-32! 4,-30 6,-12 -8,0!", "#e8dcd0", 6, 3);
    }

    /// <summary>Keys for each of three quick strides: {0} is its beginning, {1} its middle, {2} shortly before its end.</summary>
    private static string Charge(string keys)
    {
        // These must agree with the charge in Rig: three strides from .84 end at 1.56, before the
        // foot keys at 1.6 and 1.62 that follow them.
        const float start = .84f, length = .24f;
        // The two decimals in the callers' formats round off float noise. The second stride, for
        // example, gives 1.08, 1.2 and 1.26.
        return string.Join(' ', Enumerable.Range(0, 3).Select(stride => start + stride * length).Select(from =>
            string.Format(keys, from, from + length * .5f, from + length * .75f)));
    }

    protected override Action<Pen> Cape => g => g.Body("-44,-176 40,-182 50,-120 40,-40 22,-24! 6,-36 -12,-18! -34,-32 -56,-12! -72,-28 " +
        "-92,-14! -86,-70 -66,-130", cloth, 12, () =>
        {
            foreach (var (x0, x1) in new[] { (-50f, -36f), (-16, -10), (-76, -52), (20, 14) })
                g.Fill(Lens(x0, -24, (x0 + x1) / 2 - 4, -90, x1, -160, 5), cloth.Line.A(.5f));
            g.Line("42,-44 22,-30 6,-42 -12,-24 -34,-38 -56,-18 -72,-34 -94,-20", gold.Base, 5);
        });

    protected override Action<Pen> Weapon => g => Weapons.Draw(g, "axe", new Hero("") { Steel = "#c4cce4", Trim = gold });
}
