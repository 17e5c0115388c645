/*
 * Turns the golem into an ice giant by laying shards, gold bands and snow over what Golem draws,
 * and by adding two parts of its own, frost and breath. Both parts need three things that agree: a
 * bone and a slot in Rig, a drawing in Add, and tracks that switch the slot on and off. Nearly all
 * the ice comes from Shards, which the overrides feed with lists of position, turn and length.
 * Because later drawing covers earlier drawing, the order of calls in each override decides what
 * looks attached to what.
 */
namespace Quellmoor.Characters;

/// <summary>
/// A very old winter: ice over rock, a glacier on his back, a beard of icicles. He grows out of the ground and falls to pieces.
/// </summary>
public sealed class FrostTitan() : Golem("#6a84b8", "#eaf8ff", "#5ae0ff")
{
    private static readonly Mat ice = "#a4e2fa", gold = "#e8c060";

    /// <summary>
    /// Hides the inherited static field instead of overriding it, so Brute.Rig still gives the
    /// plain skeleton. The two empty lines that open the text matter: the shared text ends without
    /// a line break, so the first finishes its last line and the second parts the blocks. The
    /// blocks here repeat names from the shared text and come after them. In attack2 the breath
    /// shows twice: from .14 it shrinks toward the mouth as he inhales, from .62 it grows outward.
    /// In dead the forearms drop first, then the head, then the hips sink.
    /// </summary>
    public static new readonly Rig Rig = new("frost_titan",
        Brute.Rig.Bones + "; mouth head 62,-170; frost root 0,0; breath head 62,-170", Brute.Rig.Slots + " breath- frost-", Brute.Rig.Feet,
        Brute.Rig.Animations + """


        attack1 1.5 once
        hips.y 0:0 .3:5 .44:8 .56:-24 .66:-18 1.1:-18 1.5:0; hips.x 0:0 .44:-12 .56:22 1.1:20 1.5:0
        torso.r 0:0 .3:14 .44:20 .56:-42 .66:-36 1.1:-34 1.5:0; head.r 0:0 .36:-10 .5:-12 .63:34 1.1:26 1.5:0
        root.y 0:0 .56:0 .59:9 .62:0 .66:6 .7:0; arm_n.aim 0:rest .3:100 .44:160 .56:36 1.1:34 1.5:rest
        fore_n.aim 0:rest .3:140 .44:176 .56:20 1.1:20 1.5:rest; arm_f.aim 0:rest .3:110 .44:166 .56:44 1.1:42 1.5:rest
        fore_f.aim 0:rest .3:150 .44:182 .56:26 1.1:26 1.5:rest; leg_f.foot 0:0,0 .4:0,0 .48:16,14 .56:32,0 1.14:32,0 1.3:14,8 1.5:0,0
        frost= .56:frost 1.3:-; frost.sy .56:0 .66:1.15 .74:1 1.1:1 1.3:0; frost.sx .56:.5 .66:1

        attack2 1.9 once
        torso.r 0:0 .5:20 .62:-20 1.5:-17 1.9:0; torso.sx 0:1 .5:1.1 .64:.97 1.5:.96 1.9:1
        head.r 0:0 .5:18 .64:14 .8:10 1:15 1.2:10 1.5:14 1.9:0; hips.y 0:0 .5:6 .64:-12 1.5:-10 1.9:0
        arm_n.r 0:0 .5:-30 .64:-50 1.5:-46 1.9:0; arm_f.r 0:0 .5:40 .64:-20 1.5:-16 1.9:0; fore_n.r 0:0 .5:40 .64:10 1.9:0
        breath= .14:breath .5:- .62:breath 1.6:-; breath.s .14:1.2 .5:.2 .62:.4 .8:1.2 1.1:1 1.4:1.25 1.6:.6
        breath.x .14:60 .5:0 .62:0 1.6:26; breath.a .14:0 .26:.8 .5:.6 .62:1 1.4:1 1.6:0

        appear 2 once
        frost= 0:frost 1.6:-; frost.sy 0:0 .14:1.2 .22:1 1.3:1 1.6:0; frost.sx 0:.6 .2:1 .9:1.2
        root.x 0:0 .1:3 .16:-3 .22:3 .28:-3 .34:3 .4:-3 .46:3 .52:-3 .58:3 .64:-3 .7:0
        root.sy 0:.02 .3:.3 .46:.32 .74:.72 .84:.7 1.04:1.1 1.14:.96 1.24:1; root.sx 0:.9 .84:.94 1.04:.95 1.14:1.05 1.24:1
        torso.r 0:-34 .8:-34 1.1:12 1.5:10 2:0; head.r 0:-20 .86:-22 1.16:20 1.26:12 1.36:20 1.46:12 1.6:16 2:0
        arm_n.aim 0:10 .84:10 1.1:-90 1.5:-94 2:rest; fore_n.aim 0:30 .84:30 1.1:-130 1.5:-134 2:rest
        arm_f.aim 0:10 .84:10 1.1:90 1.5:94 2:rest; fore_f.aim 0:30 .84:30 1.1:130 1.5:134 2:rest

        dead 2.2 once
        root.x 0:0 .1:-14 .3:-10 .34:-14 .38:-6 .42:-14 .46:-6 .5:-10; torso.r 0:0 .1:14 .3:4 1.1:4 1.5:-16; head.r 0:0 .16:14 .4:-6 .6:-10
        fore_f.y 0:0 .5:0 .74:-70 .8:-58 .86:-70; fore_f.r 0:0 .5:0 .8:70; fore_n.y 0:0 .62:0 .88:-74 .94:-62 1:-74
        fore_n.r 0:0 .62:0 .94:-80; arm_f.r 0:0 .5:0 .6:14 .9:0; arm_n.r 0:0 .62:0 .74:-14 1:0
        head.y 0:0 .9:0 1:16 1.24:-104 1.3:-90 1.36:-104; head.x 0:0 .9:0 1.24:50 1.36:60; hips.y 0:0 1.1:0 1.4:-40
        torso.sy 0:1 1.1:1 1.4:.6; frost= .44:frost; frost.sy .44:0 .6:.5 1.2:.6 1.5:1; frost.sx .44:.6 1.5:1.2; all.a 0:1 2.02:1 2.2:0
        """);

    /// <summary>
    /// The base call draws the cracks and the glowing heart; the ice plate and the gold belt go on
    /// top.
    /// </summary>
    protected override void OnTorso(Pen g)
    {
        base.OnTorso(g);
        g.Body("-52,-150! -34,-170! -14,-160! -12,-120! -34,-108! -48,-122!", ice, 6, () =>
            g.Fill("-52,-150! -34,-170! -30,-140! -44,-124!", SKColors.White.A(.5f)));
        g.Body("-40,-100! 0,-92! 46,-102! 42,-84! 0,-74! -38,-82!", gold, 5, () => g.Line("-40,-92! 0,-84! 46,-93!", gold.Dark, 3));
    }

    /// <summary>
    /// Leaves out the base call, so the growth that Golem puts on the near shoulder is not drawn.
    /// The shards come first and the plate hides their roots.
    /// </summary>
    protected override void OnArm(Pen g, bool far)
    {
        var m = far ? ice.Far : ice;
        Shards(g, m, (-26, -12, -58, 44), (-16, -20, -30, 62), (18, -18, 34, 44), (2, -24, -4, 76));
        g.Body("-32,16! -30,-14! 0,-34! 30,-14! 32,16! 0,26!", m, 8, () =>
        {
            g.Fill("-30,-14! 0,-34! 0,26! -32,16!", SKColors.White.A(.4f));
            g.Line("-34,10! 0,20! 34,10!", gold.Base, 4.4f);
        });
    }

    protected override void Add(Parts parts)
    {
        // Stands on the frost bone at 0,0, so frost.sy raises the ice out of the ground line
        // instead of stretching it both ways.
        parts["frost"] = static g =>
        {
            g.Fill(Shapes.Ell(0, 0, 128, 18), Hex("#c8f0ff").A(.85f), 4);
            foreach (var (x, turn, length) in new[] { (-104f, -34f, 60f), (100, 34, 64), (-72, -20, 92), (74, 22, 88), (-40, -8, 58),
                (44, 10, 62), (4, 0, 44) })
                Effect.Ice(g, x, turn, length);
        };
        // The leftmost corner is the breath bone itself, 62,-170, so breath.s makes the cloud grow
        // out of the mouth.
        parts["breath"] = static g =>
        {
            g.Body("62,-170! 74,-190 96,-194 106,-182! 126,-184 134,-166 120,-156! 112,-142 90,-142 80,-154!", "#e8f8ff", 5, 3);
            g.Fill(Shapes.Star(112, -170, 13, 6, .4f), SKColors.White);
        };
    }

    protected override void OnFore(Pen g, bool far)
    {
        base.OnFore(g, far);
        Shards(g, far ? ice.Far : ice, (-22, 34, -70, 26), (-18, 14, -50, 22));
    }

    /// <summary>
    /// Turns close to 180 make these shards hang down as icicles.
    /// </summary>
    protected override void Skirt(Pen g) { base.Skirt(g); Shards(g, ice, (-26, -84, 176, 42), (2, -80, 180, 54), (30, -84, 184, 42)); }

    protected override void Head(Pen g)
    {
        // Drawn before the head, so that only the tips show above it like a crown.
        Shards(g, ice, (-34, -22, -48, 46), (-22, -32, -28, 66), (-2, -38, -10, 84), (20, -40, 8, 96), (40, -28, 26, 62));
        base.Head(g);
        g.Body("-44,-12! -28,-36! 16,-42! 44,-24! 46,-10! 16,-26! -24,-22!", gold, 4, 3.4f);
        g.Body("8,-36! 18,-28! 10,-12! 0,-26!", "#5ae0ff", 3, 3);
        // The beard follows the head so that it hangs over the chin; the moustache, drawn last,
        // covers most of its roots.
        Shards(g, ice, (-22, 20, 204, 44), (-8, 28, 192, 66), (36, 24, 164, 50), (24, 30, 170, 72), (8, 32, 180, 92));
        // brows and a moustache of snow: he was always old
        g.Body("-22,-10! -18,-26 2,-28 14,-10! 0,-12 -10,-10", "#f6fcff", 3, 3);
        g.Body("24,-10! 34,-28 50,-24 54,-8! 44,-12 34,-10", "#f6fcff", 3, 3);
        g.Body("16,18! 0,10 -18,20 -34,16! -26,32 -6,34 16,26 36,34 56,30 62,14! 48,20 32,10", "#f6fcff", 4, 3);
    }

    /// <summary>
    /// Each shard is built pointing up from its root and then turned about that root: 0 is up,
    /// negative leans left, 180 is down. With length 100 it is 48 wide at the root, 52 wide halfway
    /// and ends in a point at -100. The white half starts at -.3 of the length, outside the
    /// outline, and depends on Body to trim it.
    /// </summary>
    private void Shards(Pen g, Mat m, params (float X, float Y, float Turn, float Length)[] shards)
    {
        foreach (var (x, y, turn, length) in shards)
            g.At(x, y, () => g.Body($"{-length * .24f},4! {-length * .26f},{-length * .5f}! 0,{-length}! " +
                $"{length * .26f},{-length * .5f}! " + $"{length * .24f},4!", m, 3, 3.2f, inner: () =>
                    g.Fill($"{-length * .3f},4! {-length * .26f},{-length * .5f}! 0,{-length}! 0,4!", SKColors.White.A(.55f))), turn);
    }

    /// <summary>The glacier that he carries.</summary>
    protected override Action<Pen> Cape => g =>
    {
        // The row in the far shade goes first, so it shows only between the nearer shards and
        // gives the glacier depth. The ice block and the snow then cover the roots.
        Shards(g, ice.Far, (-40, -150, -64, 96), (-10, -170, -20, 118));
        Shards(g, ice, (-54, -110, -84, 84), (-44, -134, -46, 122), (-26, -160, -32, 128));
        g.Body("-76,-108! -64,-140! -30,-176! 20,-180! 10,-110! -30,-84!", ice, 8, () => g.Fill(
            "-76,-108! -64,-140! -30,-176! -26,-130!", SKColors.White.A(.5f)));
        g.Body("-84,-118 -70,-136 -46,-148 -30,-170 -2,-178 6,-166! -10,-160 -14,-146! -34,-140 -42,-124! -64,-118 " +
            "-70,-108!", "#f6fcff", 5, 3.4f);
    };
}
