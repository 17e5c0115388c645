/*
 * Common ground for four-legged creatures: one rig with its animations, and Draw, which fills the
 * rig's slots with drawing actions. Subclasses must supply a tail and a head and may replace
 * trunk, paws, markings, jaw, mane and head size. Draw takes the shadow from Creature, adds legs,
 * body, tail, jaw and head, and a mane only if there is one. The slot names and leg positions in
 * Draw must agree with those in Rig.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>Beasts on four legs.</summary>
public abstract class Beast(Mat fur, Mat belly, string eye)
{
    protected Mat Fur => fur;

    protected Mat Belly => belly;

    protected string Iris => eye;

    /// <summary>
    /// Shared by all beasts. The slot list runs from back to front: tail, both far legs and the
    /// near hind leg lie behind the body, the near front leg, mane, jaw and head before it. The
    /// attacks bring their tracks back to 0 so that they end in the pose they began with, whereas
    /// dead ends with the root and ground scaled to 0.
    /// </summary>
    public static readonly Rig Rig = new("beast", """
        body root 0,-56; center body 0,-64; head body 46,-78; face_center head 70,-92; jaw head 70,-70; fire_view head 112,-84
        tail body -62,-64 ~.9; leg_bf body -36,-44; leg_bn body -54,-44; leg_ff body 50,-44; leg_fn body 30,-43
        """,
        "shadow:ground tail leg_bf leg_ff leg_bn body leg_fn mane:body jaw head",
        Feet: "leg_bf:-32,0 leg_bn:-50,0 leg_ff:55,0 leg_fn:35,0", """
        idle 1.4
        body.y 0~-2.5; head.r 0~3@.2; jaw.r 0~-4@.3

        idle0 2.4
        body.y 0~-2.5*2; head.r 0:0 .6:9 1.2:9 1.7:-2 2.4:0; jaw.r 0:0 .6:-10 1.2:-8 1.7:0 2.4:0

        run .5
        body.y -2~15@.1; body.r 7~-8; head.r -6~9@.1; jaw.r -4~-12; leg_fn.step 30,20; leg_ff.step 30,20@.14; leg_bn.step 30,18@.5;
        leg_bf.step 30,18@.64

        attack0 .6 once
        body.x 0:0 .18:-18 .3:46 .42:42 .6:0; body.y 0:0 .18:-8 .26:14 .36:-2 .6:0; body.r 0:0 .18:8 .26:12 .36:-6 .6:0;
        head.r 0:0 .18:12 .3:-14 .42:-10 .6:0; jaw.r 0:0 .18:-32 .27:-36 .32:0 .6:0
        leg_fn.foot 0:0,0 .18:-4,0 .26:46,24 .34:48,0 .44:48,0 .52:20,8 .6:0,0;
        leg_ff.foot 0:0,0 .18:-4,0 .28:48,28 .36:52,0 .46:52,0 .54:20,8 .6:0,0
        leg_bn.foot 0:0,0 .24:0,0 .31:16,10 .38:28,0 .48:28,0 .54:14,8 .6:0,0;
        leg_bf.foot 0:0,0 .25:0,0 .32:16,10 .39:28,0 .49:28,0 .55:14,8 .6:0,0

        attack1 .7 once
        body.r 0:0 .22:-8 .34:16 .46:14 .7:0; body.y 0:0 .22:-8 .34:12 .46:10 .7:0; body.x 0:0 .22:-12 .36:24 .5:24 .7:0;
        head.r 0:0 .22:-28 .36:28 .5:24 .7:0; jaw.r 0:0 .3:-30 .5:-26 .6:0
        leg_fn.foot 0:0,0 .26:0,0 .34:26,26 .46:24,20 .6:0,0; leg_ff.foot 0:0,0 .26:0,0 .34:30,34 .46:28,26 .6:0,0

        attack2 1.4 once
        body.r 0:0 .3:-6 .5:12 1.1:13 1.4:0; body.y 0:0 .3:-8 .5:4 1.4:0; head.r 0:0 .3:-20 .5:50 .7:46 .9:52 1.1:48 1.4:0
        jaw.r 0:0 .44:0 .54:-30 1.1:-26 1.2:0; tail.r 0:0 .5:-30 1.1:-26 1.4:0

        dead .8 once
        body.r 0:0 .14:16 .42:6 .8:4; body.y 0:0 .14:12 .42:-34 .5:-29 .57:-33; head.r 0:0 .14:20 .46:-20; jaw.r 0:0 .14:-30 .5:-12;
        tail.r 0:0 .5:30
        leg_fn.r 0:0 .42:76; leg_ff.r 0:0 .42:84; leg_bn.r 0:0 .42:-76; leg_bf.r 0:0 .42:-70; root.sx 0:1 .64:1 .7:1.1 .8:0;
        root.sy 0:1 .64:1 .7:1.08 .8:0; ground.sx 0:1 .7:1 .8:0

        appear .55 once
        root.x 0:-100 .32:8 .55:0; all.a 0:0 .06:1; body.r 0:-10 .32:6 .55:0; leg_fn.foot 0:14,6 .3:0,0; leg_bn.foot 0:-10,6 .3:0,0
        """);

    protected virtual float HeadScale => 1.16f;

    protected virtual string Trunk => "-78,-54 -68,-84 -30,-90 10,-98 52,-106 72,-74 62,-34 28,-22 -12,-32 -50,-26 -74,-34";

    /// <summary>
    /// The paws match the belly unless a subclass says otherwise.
    /// </summary>
    protected virtual Mat Paws => belly;

    /// <summary>
    /// Called inside the body's drawing, after the belly patch, so markings lie on top of it.
    /// </summary>
    protected virtual void Markings(Pen g)
    {
        foreach (var (x, y) in new[] { (-44f, -66f), (-22, -70), (0, -66) })
            g.Fill(Lens(x, y, x + 6, y + 8, x + 2, y + 18, 2.6f), fur.Dark);
    }

    protected abstract void Tail(Pen g);

    protected abstract void Head(Pen g);                       // round its middle, looking right

    protected virtual void Jaw(Pen g)
    {
        g.Body("-6,18 24,20 50,14 56,22 38,34 6,36 -14,28", belly, 5, () => g.Fill("10,10! 60,8! 52,20 30,24!", Hex("#a83a50")));
        g.Body("30,24! 40,22! 37,12!", Creature.Ivory, 2, 2.6f, 0);
    }

    /// <summary>
    /// Null means no mane, and Draw then adds no such part.
    /// </summary>
    protected virtual Action<Pen>? Mane => null;

    public Parts Draw()
    {
        var parts = Creature.WithShadow(84);
        // The fifth letter tells hind (b) from front (f) and the last far (f) from near (n):
        // leg_ff is a front leg in the Far shades. Each x repeats the leg's position in Rig, so
        // change both together or the leg turns about the wrong point.
        foreach (var (slot, x, far) in new[] { ("leg_bf", -36f, true), ("leg_ff", 50, true), ("leg_bn", -54, false),
            ("leg_fn", 30, false) })
            parts[slot] = g => g.At(x, 0, () => Leg(g, slot[4] == 'b', far ? fur.Far : fur, far ? Paws.Far : Paws));
        // The body patch is a broad shape that overruns the trunk, so a subclass with another
        // Trunk still gets its underside coloured.
        parts["body"] = g => g.Body(Trunk, fur, 9, () =>
        {
            g.Fill("-40,-22 -10,-40 30,-38 70,-52 70,-12 -40,-12", belly.Base);
            Markings(g);
        });
        parts["tail"] = Tail;
        // Jaw and head use the same point and scale, so their coordinates fit together. With the
        // default 1.16, the point 10,20 lands at 73.6,-76.8.
        parts["jaw"] = g => g.Scaled(62, -100, HeadScale, () => Jaw(g));
        parts["head"] = g => g.Scaled(62, -100, HeadScale, () => Head(g));
        if (Mane is { } mane)
            parts["mane"] = mane;
        return parts;
    }

    /// <summary>
    /// Drawn around x 0 with the ground near y 0; the caller moves it into place. Only hind legs
    /// get the dark fold at the thigh.
    /// </summary>
    private static void Leg(Pen g, bool hind, Mat m, Mat paw)
    {
        g.Body(hind ? "-16,-53 8,-58 20,-43 12,-29 4,-17 10,-9 18,-3 14,2 -10,2 -12,-13 -10,-27 -18,-39"
            : "-15,-50 0,-56 15,-49 12,-26 10,-10 20,-4 17,2 -9,2 -11,-14 -14,-32", m, 6, () =>
            {
                // The patch is wider than the leg and starts at about y -12, so it colours the
                // whole foot as a sock.
                g.Fill("-20,-12! -4,-15 6,-10! 30,-14! 30,6! -20,6!", paw.Base);
                if (hind)
                    g.Fill(Lens(-8, -46, 8, -40, 6, -26, 2), m.Dark.A(.8f));
            });
        foreach (var x in new[] { 5f, 11 })
            g.Line($"{x},1 {x + 1},-4", m.Line, 2.2f);
    }
}
