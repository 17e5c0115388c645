/*
 * Gives two-legged monsters one skeleton, one set of animations and one drawing routine, which
 * subclasses dress up. Draw fills a part table whose keys match the slots in Rig, calling virtual
 * members on the way: the Shape strings give outlines, the Detail methods draw inside an outline,
 * and the On methods draw over the finished limb. Most parts are stored as delegates, so those
 * hooks run when a part is painted, not when Draw returns. The static helpers at the end are
 * ready-made clothing and faces for the subclasses to call.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>Broad creatures on two legs. A subclass changes what it wears and how it looks; the shapes and slots stay.</summary>
public abstract class Brute(Mat hide)
{
    protected Mat Hide => hide;

    /// <summary>
    /// Bones are given as name, parent and position in the drawing's own space, where up is
    /// negative; in the tracks up is positive, so root.y 220 in appear starts above the ground. The
    /// joints are repeated as numbers in Draw (leg_f at 26,-72, arm_f at 48,-160), so move both
    /// together. Slots run from back to front, far limbs first. In a track, 0~2@.2 swings between
    /// two values with a delay of a fifth of the loop, and *2 swings twice. In attack2 the weapon's
    /// slot is empty from .4 to .84.
    /// </summary>
    public static readonly Rig Rig = new("brute", """
        hips root 0,-76; center hips 0,-112; leg_f hips 26,-72; leg_n hips -20,-72; torso hips 0,-84; cape torso -8,-172 ~.7
        arm_f torso 48,-160 24; fore_f arm_f 52,-112 24; head torso 26,-176; face_center head 34,-188
        arm_n torso -44,-160 -10; fore_n arm_n -50,-110 30; weapon_0 fore_n -50,-64 6; fire_view weapon_0 -50,-180
        """,
        "shadow:ground cape fore_f arm_f leg_f leg_n torso skirt:hips head weapon_0 fore_n arm_n", Feet: "leg_f:30,0 leg_n:-16,0", """
        idle 1.8
        torso.y 0~-3; torso.sx 1~1.02; head.r 0~2@.2; arm_n.r 0~4@.15; arm_f.r 0~-5@.15; fore_n.r 0~4@.25

        idle0 = idle

        run .8
        hips.y -5~5@0*2; torso.r -8~-13@0*2; hips.r -2~2; leg_n.step 30,16; leg_f.step 30,16@.5; arm_n.r 18~-22; arm_f.r -40~30;
        head.r 6~10@.1*2; fore_f.r 0~20

        attack0 .8 once
        hips.x 0:0 .28:-14 .39:28 .56:26 .8:0; hips.y 0:0 .28:2 .39:-8 .56:-7 .8:0; torso.r 0:0 .28:16 .39:-26 .56:-23 .8:0;
        head.r 0:0 .28:-10 .39:16 .56:14 .8:0
        arm_n.aim 0:rest .28:152 .39:40 .56:36 .8:rest; fore_n.aim 0:rest .28:168 .39:52 .56:46 .8:rest;
        weapon_0.aim 0:rest .28:46 .39:-112 .56:-118 .8:rest; arm_f.r 0:0 .28:40 .39:-50 .56:-44 .8:0
        leg_f.foot 0:0,0 .27:0,0 .33:16,10 .39:32,0 .58:32,0 .7:12,8 .8:0,0

        attack1 .9 once
        root.y 0:0 .24:0 .4:48 .52:0; root.sy 0:1 .5:1 .55:.9 .66:1.02 .74:1; hips.y 0:0 .24:-12 .38:0 .52:-10 .72:-8 .9:0;
        hips.x 0:0 .52:26 .72:26 .9:0; torso.r 0:0 .24:-8 .4:18 .52:-26 .72:-22 .9:0; head.r 0:0 .52:16 .72:12 .9:0
        arm_n.aim 0:rest .24:-30 .4:160 .52:34 .72:30 .9:rest; fore_n.aim 0:rest .4:176 .52:44 .72:40 .9:rest;
        weapon_0.aim 0:rest .4:50 .52:-118 .72:-122 .9:rest; arm_f.aim 0:rest .24:0 .4:158 .52:30 .72:26 .9:rest
        leg_n.foot 0:0,0 .3:0,0 .42:6,6 .52:14,0 .76:14,0 .9:0,0; leg_f.foot 0:0,0 .3:0,0 .42:20,10 .52:34,0 .76:34,0 .9:0,0

        attack2 1 once
        torso.r 0:0 .3:20 .42:-26 .58:-20 .86:-4 1:0; head.r 0:0 .36:-12 .49:20 1:0; hips.x 0:0 .3:-14 .42:22 .6:18 1:0
        hips.y 0:0 .42:-8 1:0; arm_n.aim 0:rest .3:-120 .42:88 .56:60 .84:96 .9:84 1:rest
        fore_n.aim 0:rest .3:-150 .42:94 .56:50 .84:110 .9:96 1:rest; weapon_0.aim 0:rest .3:90 .42:-80 .84:-40 .9:-10 1:rest
        arm_f.r 0:0 .3:40 .42:-50 .6:-40 1:0; weapon_0= .4:- .84:weapon_0
        leg_f.foot 0:0,0 .28:0,0 .35:16,10 .43:28,0 .66:28,0 .8:12,8 1:0,0

        dead 1 once
        hips.r 0:0 .18:10 .56:84 .65:78 .74:84; hips.y 0:0 .18:4 .56:-22 .65:-17 .74:-21; hips.x 0:0 .56:-20; head.r 0:0 .25:-20 .56:10;
        arm_n.r 0:0 .25:70 .56:90; arm_f.r 0:0 .25:50 .56:-14
        leg_n.r 0:0 .25:24 .56:4; leg_f.r 0:0 .25:34 .56:16; cape.r 0:0 .56:10; root.sx 0:1 .84:1 .9:1.1 1:0;
        root.sy 0:1 .84:1 .9:1.08 1:0; ground.sx 0:1 .9:1 1:0

        appear .7 once
        root.y 0:220 .3:0; root.sy 0:1.1 .3:1.06 .38:.86 .52:1.04 .7:1; all.a 0:0 .06:1; arm_n.r 0:60 .3:40 .5:0; arm_f.r 0:70 .3:50 .5:0
        """);

    // round their joints: the shoulder at 0,0, the elbow at 0,50, the hip at 0,0 with the sole at 72
    protected virtual string ArmShape => "-20,0 -8,-20 12,-18 20,4 17,48 2,58 -14,48";

    /// <summary>
    /// The hand has to stay near 0,46, because the elbow is drawn at -110 and the weapon is held at
    /// -64.
    /// </summary>
    protected virtual string ForeShape => "-15,-6 15,-6 20,20 20,48 10,64 -12,64 -22,48 -19,18";

    protected virtual string LegShape => "-20,-8 18,-10 20,26 15,52 32,62 34,74 -18,74 -19,42";

    /// <summary>
    /// Unlike the limbs this is not drawn round a joint: its points are in the same space as the
    /// bones, with the ground at 0.
    /// </summary>
    protected virtual string TorsoShape => "-40,-76 -50,-104 -62,-142 -50,-178 -14,-192 28,-190 60,-174 68,-140 54,-104 42,-74 0,-68";

    protected virtual float HeadScale => 1.06f;

    /// <summary>
    /// Runs inside the torso's outline; an override that skips the base call loses this chest.
    /// </summary>
    protected virtual void TorsoDetail(Pen g)
    {
        g.Fill("-6,-134 20,-142 46,-128 50,-96 34,-68 4,-66 -8,-96", hide.Light.A(.55f));
        g.Line("-30,-138 -4,-130 16,-140 40,-130 58,-140", hide.Dark, 3.4f);
        g.Line("20,-122 22,-98", hide.Dark, 2.6f);
    }

    protected virtual void OnTorso(Pen g) { }

    /// <summary>
    /// Called for the upper arm and again for the forearm, so the marks must suit both shapes. The
    /// colour passed in is already the darker one on the far side.
    /// </summary>
    protected virtual void ArmDetail(Pen g, Mat m) { }

    /// <summary>
    /// Only the flag arrives here, so an override must pick the far shade itself.
    /// </summary>
    protected virtual void OnArm(Pen g, bool far) { }

    protected virtual void OnFore(Pen g, bool far) { }

    protected virtual void LegDetail(Pen g, Mat m) { }

    protected virtual void OnLeg(Pen g, bool far) { }

    protected virtual void Skirt(Pen g) { }

    protected abstract void Head(Pen g);

    /// <summary>
    /// Null leaves the part out of the table altogether, whereas the skirt is always added even if
    /// it draws nothing.
    /// </summary>
    protected virtual Action<Pen>? Cape => null;

    protected virtual Action<Pen>? Weapon => null;

    /// <summary>What only one of them has.</summary>
    protected virtual void Add(Parts parts) { }

    public Parts Draw()
    {
        var parts = Creature.WithShadow(72);
        // The first pass makes the far limbs in the far shade, the second the near ones. The
        // lambdas are painted later, yet each keeps its own side, because the loop variables and m
        // are new in each pass; variables declared outside the loop would leave both sides with
        // the last values.
        foreach (var (side, far, hip, shoulder, elbow) in new[] { ("_f", true, 26f, 48f, 52f), ("_n", false, -20, -44, -50) })
        {
            var m = far ? hide.Far : hide;
            parts["leg" + side] = g => g.At(hip, -72, () => { g.Body(LegShape, m, 8, () => LegDetail(g, m)); OnLeg(g, far); });
            parts["arm" + side] = g => g.At(shoulder, -160, () => { g.Body(ArmShape, m, 8, () => ArmDetail(g, m)); OnArm(g, far); });
            parts["fore" + side] = g => g.At(elbow, -110, () =>
            {
                g.Body(ForeShape, m, 9, () => ArmDetail(g, m));
                OnFore(g, far);
                // Finger lines come after OnFore and so lie over whatever it drew. The first runs
                // from 20,42 to 6,43, the last from 18,56 to 4,57.
                for (int i = 0; i < 3; i++)
                    g.Line($"{20 - i},{42 + i * 7} {6 - i},{43 + i * 7}", m.Line.A(.75f), 2.4f);
            });
        }
        parts["torso"] = g => { g.Body(TorsoShape, hide, 12, () => TorsoDetail(g)); OnTorso(g); };
        parts["skirt"] = Skirt;
        parts["head"] = g => g.Scaled(32, -190, HeadScale, () => Head(g));
        if (Cape is { } cape)
            parts["cape"] = cape;
        if (Weapon is { } weapon)
            parts["weapon_0"] = g => g.Scaled(-50, -64, 1.5f, () => weapon(g));
        // Runs last, so a subclass can also replace a standard part here.
        Add(parts);
        return parts;
    }

    protected static void Kilt(Pen g, Mat cloth, Mat buckle)
    {
        g.Body("-44,-86! 46,-88! 48,-52! 34,-58! 22,-40! 8,-54! -6,-38! -18,-54! -34,-42! -46,-58!", cloth, 8, () =>
        {
            // Each pair is a fold's lower and upper end: 22 and 14 give a sliver from 22,-46
            // through 16,-64 to 14,-84. The belt drawn afterwards covers the upper ends.
            foreach (var (x0, x1) in new[] { (22f, 14f), (-6, -4), (-34, -24), (40, 30) })
                g.Fill(Lens(x0, -46, (x0 + x1) / 2 - 2, -64, x1, -84, 3), cloth.Line.A(.5f));
        });
        g.Body(Box(-47, -94, 49, -78, 5), "#6a3e2c", 4, 3.4f);
        g.Body("-10,-99! 14,-99! 16,-74! 2,-68! -12,-74!", buckle, 5, 3.4f);
        g.Fill(Ell(2, -86, 5), buckle.Dark);
    }

    /// <summary>
    /// Pass the near colour, since the far shade is taken here; a colour that is already far would
    /// be darkened twice.
    /// </summary>
    protected static void Bracer(Pen g, Mat m, bool far)
    {
        if (far)
            m = m.Far;
        g.Body("-21,12! 0,15 21,12! 22,36! 0,39 -22,36!", m, 5, () =>
        {
            g.Line("-24,17 0,20 24,17", m.Light, 2.4f);
            g.Line("-24,32 0,35 24,32", m.Dark, 2.6f);
        });
        foreach (var x in new[] { -12f, 0, 12 })
            g.Fill(Ell(x, 26, 2.4f), m.Light);
    }

    protected static void Pauldron(Pen g, Mat m, bool far)
    {
        if (far)
            m = m.Far;
        // Three spikes at x -15, 0 and 15, turned -28, 0 and 28, with the outer two 7 lower. The
        // plate drawn next hides their roots.
        for (int i = -1; i < 2; i++)
            g.Spike(i * 15, -26 + Math.Abs(i) * 7, i * 28, 19, Creature.Ivory);
        g.Body("-28,12! -27,-14 0,-35 25,-14 28,12! 0,21", m, 8, () =>
        {
            g.Line("-30,7 0,15 30,7", m.Dark, 3);
            g.Line("-26,-8 0,-2 25,-8", m.Dark, 2.6f);
            g.Fill("-16,-16 -4,-26 2,-24 -10,-10", SKColors.White.A(.6f));
        });
    }

    /// <summary>
    /// The far ear is the same shape mirrored and shrunk by the factor -.8, so a pointed tip at -62
    /// ends up 49.6 to the other side.
    /// </summary>
    protected void Ear(Pen g, float x, bool far, bool pointed) => g.At(x, -4, () =>
        g.Body(pointed ? "6,-8! -20,-22 -62,-26! -44,-4 -16,12 6,12!" : "6,-8! -14,-18 -34,-22! -24,-4 -8,8 6,8!", far ? hide.Far : hide, 5,
            () => g.Fill(pointed ? "0,-4! -20,-14 -48,-20! -32,-4 -10,6!" : "0,-4! -12,-12 -24,-16! -16,-4 -4,4!", hide.Dark)), 0,
                far ? -.8f : 1, far ? .8f : 1);

    /// <summary>
    /// Despite its name, nearY sets the height of both eyes and both brows. The second eye is
    /// narrower, .8 of size, as the head is half turned.
    /// </summary>
    protected void Scowl(Pen g, string iris, float size, float nearY = -6)
    {
        g.Eye(4, nearY, size, size * .95f, iris, hide, 20, true, "#fff0a0");
        g.Eye(34, nearY, size * .8f, size * .92f, iris, hide, -20, true, "#fff0a0");
        g.Fill(Lens(-10, nearY - 14, 6, nearY - 16, 18, nearY - 2, 5), hide.Line);
        g.Fill(Lens(22, nearY - 2, 34, nearY - 16, 46, nearY - 12, 5), hide.Line);
    }

    protected void Tusks(Pen g)
    {
        g.Fill(Ell(20, 10, 2.4f, 3), Creature.Dark);
        g.Fill(Ell(29, 10, 2.4f, 3), Creature.Dark);
        g.Line("-8,22 8,20 24,23 46,18", hide.Line, 3.4f);
        g.Body("-4,24! 6,23! 0,2!", Creature.Ivory, 2, 3);
        g.Body("36,22! 46,20! 46,0!", Creature.Ivory, 2, 3);
    }
}
