/*
 * Describes the spider queen as a rig of pivots, draw order and move tracks, and as painters filed
 * under the same part names. One table of legs feeds both: the rig takes hip pivots and resting
 * feet from it, and Draw takes the shapes, so the two can't drift apart. Draw returns the
 * painters, each of which paints its part where it stands at rest; pivots and tracks do the
 * moving. Chains such as torso, arm_n, fore_n and needle carry each other along, so a turn of the
 * torso reaches the needle's tip. The ground is y 0, with up negative in shapes and positive in
 * tracks.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>A lady above, a spider below: she knits while she waits, and comes and goes by her thread.</summary>
public static class LadyThread
{
    /// <summary>
    /// Gaze below is built with skin, and static fields are initialised from top to bottom, so
    /// these colours have to stay above it.
    /// </summary>
    private static readonly Mat silk = "#4a3a6e", mark = "#e83a6a", gold = "#f0b840", lace = "#e8e6fa", skin = Mat.Skin("#dcc8ee"),
        hair = "#33264e";

    private static readonly Gaze gaze = new(-182, 10.8f, (9, 9.5f), (40, 7.6f), "#e83a6a", skin, (8, 22), true, "#fff0f6");

    // six legs and two arms; where each leg joins the body and where it stands, "f" on the far side
    private static readonly (string Name, float X, float Foot)[] legs =
        [("leg_f0", -14, -82), ("leg_f1", 12, 74), ("leg_f2", 18, 124), ("leg_n0", -22, -118), ("leg_n1", -10, -58), ("leg_n2", 14, 100)];

    /// <summary>
    /// Must stay below the legs table, which would still be null if this initialiser ran first. For
    /// each leg the table adds a pivot such as "; leg_f0 body -14,-92" and a foot such as
    /// "leg_f0:-82,0", and the foot tracks in the moves are offsets from that resting place. The
    /// thread hangs on root with its pivot at its lower end, so thread.sy lengthens it upwards: at
    /// 4 its 206 units become 824. In dead it reaches that length at 1.16, before root.y starts to
    /// haul her up at 1.26.
    /// </summary>
    public static readonly Rig Rig = new("spider_queen", """
        thread root -66,-214; body root 0,-92; center body 0,-110; tail body -12,-104; torso body 12,-98; collar torso 18,-156
        arm_f torso 34,-146 46; fore_f arm_f 34,-118 54; yarn fore_f 34,-88 -100; arm_n torso 0,-146 -14; fore_n arm_n 0,-118 76
        needle fore_n 0,-86 -140
        head torso 18,-160; face_center head 26,-186; fire_view tail -96,-212
        """ + string.Concat(legs.Select(l => $"; {l.Name} body {l.X},-92")),
        "shadow:ground thread- tail collar leg_f0 leg_f1 leg_f2 yarn fore_f arm_f torso body leg_n0 leg_n1 leg_n2 head face:head needle " +
            "fore_n arm_n",
        Feet: string.Join(' ', legs.Select(l => $"{l.Name}:{l.Foot},0")), """
        idle 2
        body.y 0~-5; torso.r -2~2@.2; head.r -3~4@.3; tail.r -3~4@.1; tail.sx 1~1.03*2; arm_n.r -5~7*4; fore_n.r 8~-8*4; needle.r -8~10@.1*4
        arm_f.r 4~-4*4; yarn.r -8~8*2; face= 0:face 1.6:blink 1.72:face

        idle0 = idle

        run .6
        body.y -3~6@0*2; torso.r -12~-8@0*2; head.r 6~10@.2*2; tail.r -6~6@.2*2; arm_n.r -6~8; arm_f.r 8~-6; leg_n0.step 24,22
        leg_n1.step 24,22@.5; leg_n2.step 24,22@.15; leg_f0.step 24,20@.6; leg_f1.step 24,20@.1; leg_f2.step 24,20@.65

        attack0 .8 once
        body.x 0:0 .28:-16 .39:30 .54:27 .8:0; body.y 0:0 .28:8 .39:-10 .54:-8 .8:0; torso.r 0:0 .28:24 .39:-34 .54:-28 .8:0
        head.r 0:0 .33:-16 .46:26 .8:0; arm_n.aim 0:rest .28:-96 .39:84 .54:78 .8:rest; fore_n.aim 0:rest .28:-20 .39:92 .54:88 .8:rest
        needle.aim 0:rest .28:20 .39:-94 .54:-90 .8:rest; needle.sy 0:1 .32:.9 .38:1.4 .44:1; tail.r 0:0 .28:-14 .42:16 .8:0
        arm_f.r 0:0 .28:30 .39:-60 .54:-50 .8:0; face= 0:angry .7:face

        attack1 1.3 once
        body.y 0:0 .3:-20 .56:-14 .64:8 .76:-6 1.3:0; body.x 0:0 .3:-10 .6:14 1.3:0; torso.r 0:0 .3:-26 .56:-34 .66:-20 .9:-24 1.3:0
        head.r 0:0 .36:22 .62:30 .9:22 1.3:0; tail.r 0:0 .3:16 .54:-74 .62:-84 .72:-70 .9:-74 1.3:0
        tail.sy 0:1 .3:.94 .54:.78 .62:1.26 .74:.94 .84:1; tail.sx 0:1 .54:1.14 .62:.86 .74:1.05 .84:1; arm_n.r 0:0 .3:-30 .62:40 1:30 1.3:0
        arm_f.r 0:0 .3:-30 .62:40 1:30 1.3:0; face= 0:angry .64:happy 1.1:face

        attack2 1.3 once
        torso.r 0:0 .26:-10 .44:16 1:14 1.3:0; head.r 0:0 .3:-12 .5:14 1:12 1.3:0; body.y 0:0 .26:-12 .44:14 .6:8 .76:14 .92:8 1.08:12 1.3:0
        arm_n.aim 0:rest .26:10 .44:-140 1:-146 1.3:rest; fore_n.aim 0:rest .26:40 .44:-166 1:-172 1.3:rest
        needle.aim 0:rest .44:20 .6:-20 .76:20 .92:-20 1.3:rest; arm_f.aim 0:rest .26:10 .44:140 1:146 1.3:rest
        fore_f.aim 0:rest .44:164 1:170 1.3:rest; leg_n2.foot 0:0,0 .4:10,50 .5:10,0 .62:10,46 .72:10,0 .84:10,46 .94:10,0 1.2:0,0
        leg_f2.foot 0:0,0 .46:10,50 .56:10,0 .68:10,46 .78:10,0 .9:10,46 1:10,0 1.2:0,0; face= 0:angry .44:happy 1.1:face

        appear 1.7 once
        root.y 0:820 .5:300 .8:330 1.1:0; thread= 0:thread 1.16:-; thread.sy 0:3 1.1:4; thread.a 0:1 1:1 1.16:0
        body.y 0:0 1.1:10 1.18:-34 1.34:8 1.5:0; torso.r 0:-10 .6:8 1.1:0 1.2:-16 1.4:4 1.6:0
        head.r 0:-14 .8:10 1.1:0 1.24:-12 1.44:8 1.7:0; tail.r 0:14 1.1:18 1.24:-12 1.5:0; shadow.a 0:0 1.1:1
        arm_n.r 0:40 1.06:44 1.3:-20 1.6:0; arm_f.r 0:50 1.06:50 1.3:-10 1.6:0; leg_n0.foot 0:54,40 .96:50,34 1.1:0,0
        leg_n1.foot 0:30,30 .96:30,26 1.1:0,0; leg_n2.foot 0:-46,40 .96:-42,34 1.1:0,0; leg_f0.foot 0:40,44 .96:38,38 1.1:0,0
        leg_f1.foot 0:-30,34 .96:-28,30 1.1:0,0; leg_f2.foot 0:-56,44 .96:-52,38 1.1:0,0; face= 0:blink 1.16:angry 1.56:face

        dead 1.9 once
        root.x 0:0 .1:-18 .3:-16 1.9:-16; body.y 0:0 .12:12 .5:-44 .62:-38 .74:-42 1.2:-42; torso.r 0:0 .12:18 .5:-30 .8:-34 1.3:-34 1.5:10
        head.r 0:0 .18:16 .56:-24 1.3:-24 1.5:12; tail.r 0:0 .12:-10 .5:20 1.2:20 1.4:0; arm_n.r 0:0 .2:60 .6:-20; arm_f.r 0:0 .2:50 .6:-40
        needle.r 0:0 .3:0 .6:-60; needle.y 0:0 .3:0 .56:-50; needle.a 0:1 .6:1 .8:0; leg_n0.foot 0:0,0 .5:34,0 1.3:34,0 1.5:54,40
        leg_n1.foot 0:0,0 .5:22,0 1.3:22,0 1.5:30,30; leg_n2.foot 0:0,0 .5:-34,0 1.3:-34,0 1.5:-46,40
        leg_f0.foot 0:0,0 .5:28,0 1.3:28,0 1.5:40,44; leg_f1.foot 0:0,0 .5:-20,0 1.3:-20,0 1.5:-30,34
        leg_f2.foot 0:0,0 .5:-38,0 1.3:-38,0 1.5:-56,44; thread= 0:- 1:thread; thread.sy 0:.1 1:.1 1.16:4
        root.y 0:0 1.26:0 1.34:-12 1.86:1000; root.sy 0:1 1.3:1 1.4:1.12; root.sx 0:1 1.3:1 1.4:.92; shadow.a 0:1 1.34:1 1.6:0
        face= 0:hurt .7:blink 1.3:hurt
        """);

    /// <summary>
    /// Sets one painter for each name in the rig's draw order apart from the shadow, which is
    /// expected in the collection Draw starts from. What covers what between parts is decided by
    /// that order, not by the order of these lines.
    /// </summary>
    public static Parts Draw()
    {
        var parts = Creature.WithShadow(98);
        // The fifth letter of the name gives the side, as the f in leg_f0, so a new leg has to
        // keep that pattern. Hip and foot are the same numbers the rig was built from.
        foreach (var (name, x, foot) in legs)
            parts[name] = g => Leg(g, x, foot, name[4] == 'f');
        // A wide dark line under a narrow light one leaves about 1.3 of edge on either side. Both
        // start at the thread's pivot, on top of the abdomen.
        parts["thread"] = g =>
        {
            g.Line("-66,-214! -66,-420!", hair.Line.A(.5f), 5);
            g.Line("-66,-214! -66,-420!", lace.Light, 2.4f);
        };
        parts["tail"] = Gown;
        parts["collar"] = Collar;
        // Follows torso and the far legs in the draw order and so hides where they join; the near
        // legs come later and lie over it.
        parts["body"] = g => g.Body("-34,-94 -24,-114 2,-120 30,-112 36,-92 24,-74 -2,-68 -26,-76", silk, 8, () =>
        {
            g.Line("-34,-100 0,-88 36,-100", gold.Base, 5);
            foreach (var x in new[] { -18f, 0, 18 })
                g.Fill(Ell(x, -80, 4, 5), mark.Base);
        });
        parts["torso"] = Bodice;
        // One recipe makes both arms. The x values 34 and 0 are the pivots of arm_f and arm_n in
        // the rig, and every point is measured from them, so shifting an arm means changing both
        // places.
        foreach (var (side, x, m) in new[] { ("_f", 34f, skin.Far), ("_n", 0, skin) })
        {
            var sleeve = side == "_f" ? silk.Far : silk;
            // The sleeve reaches down to -112 and the forearm starts at -122, with the elbow pivot
            // at -118 between them. That overlap keeps the joint closed when the elbow bends.
            parts["arm" + side] = g => g.Body(
                $"{x - 9},-148 {x + 2},-157 {x + 11},-148 {x + 7},-128 {x + 4},-112! {x - 6},-112! {x - 8},-130", sleeve, 5, () =>
                    g.Line($"{x - 10},-122 {x + 8},-122", gold.Base, 3));
            parts["fore" + side] = g =>
            {
                g.Body($"{x - 6},-122 {x + 6},-122 {x + 5},-98 {x + 7},-86 {x + 2},-76! {x - 4},-80 {x - 7},-88 {x - 5},-100", m, 4, 3.2f);
                g.Body($"{x - 11},-122! {x + 11},-122! {x + 15},-108! {x + 5},-112! {x},-104! {x - 6},-112! {x - 15},-108!", lace, 2, 2.6f);
            };
        }
        // Drawn upright although she holds it slanted, because the rig gives it a resting angle of
        // -140. Its pivot at 0,-86 lies near the knob, so the long end swings. The loose yarn is
        // painted first, which lets the needle cover the place where it is threaded.
        parts["needle"] = g =>
        {
            g.Cord("2,-150 22,-140 16,-118 34,-104 26,-84", mark, 2.6f);
            g.Body("-3,-70! -4,-150! 0,-176! 5,-150! 4,-70!", "#dfe8f8", 3, 3, inner: () => g.Fill(
                "0,-176! 5,-150! 4,-70! 1,-70!", SKColors.White.A(.7f)));
            g.Fill(Ell(0, -146, 1.8f, 8), hair.Line);
            g.Body(Ell(0, -68, 6), gold, 2, 2.8f);
        };
        parts["yarn"] = g => g.Body(Ell(36, -88, 21), mark, 6, () =>
        {
            // The strands are short arcs around the ball's centre, which At makes the origin.
            // Pairs with the same turn lie side by side, and the different turns make the windings
            // cross.
            foreach (var (turn, y) in new[] { (20f, -8f), (20, 2), (-50, -6), (-50, 6), (80, 0) })
                g.At(36, -88, () => g.Line($"-24,{y} 0,{y - 7} 24,{y}", mark.Dark, 2.6f), turn);
        });
        parts["head"] = Head;
        foreach (var mood in Face.Moods)
            parts[Face.PartOf(mood)] = g => DrawFace(g, mood);
        return parts;
    }

    /// <summary>One sickle from the hip over the knee to a heel as thin as a needle.</summary>
    private static void Leg(Pen g, float x, float foot, bool far)
    {
        // The knee sits .62 of the way out from hip to foot, and the longer the stride, the higher
        // it stands. For leg_n0, from -22 to -118, dir is -1 and reach is 96, which puts the knee
        // at about -81.5,-170.8. A foot must not stand exactly below its hip: dir would be 0, and
        // the offsets that give the leg its width would vanish.
        float dir = MathF.Sign(foot - x), reach = MathF.Abs(foot - x), kneeX = x + dir * reach * .62f, kneeY = -118 - reach * .55f;
        var c = far ? silk.Far : silk;
        // Runs down one side of the leg to the tip at the ground and back up the other.
        // Multiplying the offsets by dir mirrors the shape, so left and right legs share it.
        g.Body($"{x},-100 {kneeX - dir * 7},{kneeY - 5} {kneeX + dir * 10},{kneeY + 6} {foot + dir * 5},-40 {foot + dir * 1.5f},0! " +
            $"{foot - dir * 5},-42 {kneeX - dir * 5},{kneeY + 21} {x},-86", c, 4, 3.4f, inner: () =>
            {
                // Both bands lie on the line from knee to foot. As the foot is at y 0, going .32
                // of the way leaves .68 of the knee's height, and .62 leaves .38; each pair must
                // add up to 1. On leg_n0 the first band lands at about -93,-116.
                g.Fill(Ell(kneeX + (foot - kneeX) * .32f, kneeY * .68f, 14, 4.4f), gold.Base);
                g.Fill(Ell(kneeX + (foot - kneeX) * .62f, kneeY * .38f, 13, 9), mark.Base);
                g.Fill(Ell(kneeX, kneeY + 4, 9, 4), c.Light.A(.8f));
            });
    }

    /// <summary>
    /// The spikes come first so that the silk covers their roots, and the bow comes last, over the
    /// upper edge.
    /// </summary>
    private static void Gown(Pen g)
    {
        foreach (var (x, y, turn) in new[] { (-46f, -214f, 0f), (-104, -192, -52), (-118, -150, -82) })
            g.Spike(x, y, turn, 20, gold);
        g.Body("-8,-96 -20,-86 -56,-90 -94,-110 -116,-146 -114,-184 -94,-212! -70,-216 -36,-206 -12,-176 0,-136", silk, 13, () =>
        {
            g.Scales(silk, -120, -214, -6, -92, 17);
            g.Fill("-84,-206 -52,-198 -56,-176! -62,-160! -40,-134 -66,-112 -96,-130 -90,-152! -78,-164! -98,-182", mark.Base);
            g.Fill("-82,-196 -66,-192 -70,-174 -82,-178", mark.Light.A(.8f));
            foreach (var frill in new[] { "-118,-150 -96,-140 -84,-120! -70,-116 -58,-98", "-20,-200 -26,-176 -14,-158! -18,-138 -6,-124" })
            {
                // The same path is drawn twice, dark and then narrower in gold, which gives the
                // frill its border. Swapped, the dark line would bury the gold one.
                g.Line(frill, gold.Dark, 6);
                g.Line(frill, gold.Base, 3.4f);
            }
        });
        // Both loops start near the local origin, where the knot is painted last to hide their
        // ends.
        g.At(-92, -210, () =>
        {
            g.Body("0,2! -26,-18 -46,-14 -40,10 -18,12", mark, 4, 3, inner: () => g.Line("-4,0 -22,-4 -36,-2", mark.Dark, 2.6f));
            g.Body("0,2! 14,-26 36,-30 40,-8 20,8", mark, 4, 3, inner: () => g.Line("4,-2 18,-12 30,-16", mark.Dark, 2.6f));
            g.Body(Ell(0, 0, 9), mark, 3, 3);
        });
    }

    /// <summary>A piece of her best web, starched.</summary>
    private static void Collar(Pen g)
    {
        // The spokes split an arc of .88 of a half turn, so there are nine of them, 19.8 degrees
        // apart, numbered 0 to 8.
        const int spokes = 8;
        static string At(float spoke, float r)
        {
            // Angles run from 190.8 to 349.2 degrees, and since y grows downwards that is the fan
            // above the neck, from left to right. At(0, 76) gives -54.7,-174.2 and At(4, 76) the
            // top, 20,-236. Fractions are allowed, and a half lands between two spokes.
            var (sin, cos) = MathF.SinCos(MathF.PI * (1.06f + spoke * .88f / spokes));
            return $"{20 + r * cos:0.#},{-160 + r * sin:0.#}";
        }
        var thread = Hex("#8a7cb8");
        // Each spoke's tip at 76 is followed by a dip to 64 halfway to the next, which makes the
        // scallops. The last tip has no dip after it, so it is added separately when the outline
        // is put together.
        var rim = string.Concat(Enumerable.Range(0, spokes).Select(static i => $" {At(i, 76)}! {At(i + .5f, 64)}"));
        g.Body($"20,-150!{rim} {At(spokes, 76)}!", lace, 4, 3.6f, inner: () =>
        {
            g.Fill(Ell(20, -160, 50), mark.Light.A(.35f), 8);
            for (var i = 0; i <= spokes; i++)
            {
                g.Line($"20,-160! {At(i, 78)}!", thread, 2.8f);
                // Between spokes the web's rings sag by 5 towards the neck, so the ring at 36
                // passes 31 at the half spoke.
                foreach (var r in new[] { 36f, 52 })
                    g.Line($"{At(i, r)}! {At(i + .5f, r - 5)} {At(i + 1, r)}!", thread, 2.4f);
            }
        });
        // Five pearls, from -79.2 to 79.2, sit on every second spoke's tip, as 39.6 degrees are
        // two spokes. The limit of 80 leaves room for rounding in the repeated addition, so the
        // last pearl isn't lost. These angles don't follow the spoke count and must be changed
        // along with it.
        for (var turn = -79.2f; turn < 80; turn += 39.6f)
            g.At(20, -160, () => g.Body(Ell(0, -76, 5), "#fff6ff", 2, 2.6f), turn);
    }

    /// <summary>
    /// Skin and front panel are painted inside the silk, then the lacing over the panel. The pearls
    /// come after the bodice so that they lie on the edge of the neckline.
    /// </summary>
    private static void Bodice(Pen g)
    {
        g.Body("-6,-90! -2,-116 -12,-142 -4,-158 18,-163 38,-158 46,-142 36,-116 40,-90! 16,-82", silk, 8, () =>
        {
            g.Fill("4,-166! 34,-166! 30,-142 20,-134 8,-142", skin.Base);
            g.Fill("6,-136! 20,-128 32,-136! 28,-88! 12,-88!", mark.Base);
            // Makes four crosses, at -126, -116, -106 and -96. Each is 7 high, which leaves 3 of
            // the panel showing before the next.
            for (var y = -126; y < -92; y += 10)
            {
                g.Line($"10,{y}! 28,{y + 7}!", gold.Light, 2.6f);
                g.Line($"28,{y}! 10,{y + 7}!", gold.Light, 2.6f);
            }
        });
        foreach (var (x, y) in new[] { (6f, -152f), (13, -147), (21, -146), (28, -149), (33, -155) })
            g.Body(Ell(x, y, 4), "#fff6ff", 1, 2.2f);
    }

    /// <summary>
    /// Painted from back to front: pins, bun, face, the hair over the forehead, then crown and
    /// jewel. The bun hides the middle of the pins, so only their ends stick out.
    /// </summary>
    private static void Head(Pen g)
    {
        // Each pin is drawn upright around its own centre and then turned, and the sign of the
        // turn also picks the colour of its knob.
        foreach (var (x, turn) in new[] { (30f, 42f), (8, -42) })
            g.At(x, -224, () =>
            {
                g.Body("-2.6,30! -2.6,-30! 2.6,-30! 2.6,30!", "#dfe8f8", 1, 2.6f);
                g.Body(Ell(0, -32, 6.4f), turn > 0 ? mark : gold, 2, 2.8f);
            }, turn);
        g.Body("-4,-222 -2,-242 18,-250 38,-242 40,-222 18,-212", hair, 6, () =>
        {
            g.Line("0,-230 18,-240 36,-230", hair.Light.A(.7f), 3);
            g.Line("4,-220 18,-228 32,-220", hair.Light.A(.5f), 2.6f);
        });
        g.Body("-12,-180 -14,-208 6,-222 34,-222 54,-206 56,-182 46,-162 24,-152! 4,-160", skin, 7);
        // the hair keeps a widow's peak
        g.Body(
            "-14,-168! -22,-196 -10,-222 18,-232 46,-224 60,-202 58,-176! 50,-196 38,-206 28,-196! 16,-208 0,-198 -6,-184", hair, 6, () =>
                g.Line("-10,-206 10,-222 36,-220", hair.Light.A(.7f), 3.4f));
        g.Body("-14,-208! -8,-226! 4,-214! 18,-238! 32,-215! 46,-228! 52,-208! 18,-220", gold, 4, 3);
        g.Body("18,-230! 24,-221! 18,-211! 12,-221!", mark, 2, 2.6f);
    }

    private static void DrawFace(Pen g, string mood)
    {
        // The small eyes follow the mood only by colour: they take the skin's line colour when she
        // blinks or is hurt. The glint is painted either way.
        foreach (var (x, y, r) in new[] { (6f, -200f, 3f), (40, -200, 2.8f), (-2, -190, 2.4f), (48, -191, 2.4f) })
        {
            g.Fill(Ell(x, y, r), mood is "blink" or "hurt" ? skin.Line : mark.Base);
            g.Fill(Ell(x - r * .3f, y - r * .3f, r * .35f), SKColors.White);
        }
        gaze.Draw(g, mood);
        // The lashes are left out for the three moods named here, so a new mood gets them unless
        // it is added to the list.
        if (mood is not ("blink" or "happy" or "hurt"))
        {
            g.Line("-3,-188 -8,-193", hair.Line, 3);
            g.Line("49,-188 54,-193", hair.Line, 3);
        }
        g.Fill("17,-167! 22,-170 25,-168 28,-170 33,-167! 25,-162", mark.Base);
        // Painted after the lips so that the fangs hang over them. Mouth and cheeks don't depend
        // on the mood, which shows in the eyes alone.
        g.Tooth(19.5f, -166, 1.7f, 7);
        g.Tooth(30.5f, -166, 1.7f, 7);
        g.Cheek(-1, -170, 5);
        g.Cheek(46, -170, 4);
    }
}
