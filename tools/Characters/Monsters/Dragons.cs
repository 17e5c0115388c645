/*
 * Sets up the rig of the dragons on top of the bones and slots of Flyers, and paints their parts.
 * Body makes the set that a dragon starts from, and Whelp adds its own head to it. Head and Jaw
 * paint straight onto a pen instead of returning a set, and Whelp uses neither. Far things are
 * painted before near ones, and roots before the hide that covers them.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>Dragons: the bones of the flyers, standing on the ground.</summary>
public static class Dragons
{
    private static readonly Mat horn = "#f6e2b8";

    /// <summary>
    /// Replace returns the text unchanged when it finds no match, so an edit to these two places in
    /// Flyers.Bones would bring the ~.5 back without an error. The feet belong to the legs that
    /// Body draws at x 26 and -14: each foot point lies 6 further on, at 32 and -8, so move both
    /// together.
    /// </summary>
    public static readonly Rig Rig = new("dragon",
        Flyers.Bones.Replace("26,-66 ~.5", "26,-66").Replace("-14,-64 ~.5", "-14,-64"), Flyers.Slots, Feet: "leg_f:32,0 leg_n:-8,0", """
        idle 1.6
        body.y 0~-3; body.r 0~-1.5; wing_n.r -8~6@.1; wing_f.r 8~-6@.1; head.r -1~4@.2; jaw.r 0~-6@.25; arm_n.r -5~5@.2

        idle0 = idle

        run .7
        body.y -4~5@0*2; body.r -8~-4@0*2; wing_n.r -18~24@.1; wing_f.r 18~-24@.1; head.r 4~10@.1*2; arm_n.r -14~14; leg_n.step 26,16;
        leg_f.step 26,16@.5

        attack0 .8 once
        body.x 0:0 .26:-20 .38:34 .54:32 .8:0; body.r 0:0 .26:12 .38:-16 .54:-14 .8:0; head.r 0:0 .26:18 .38:-16 .54:-12 .8:0;
        jaw.r 0:0 .26:-12 .36:-36 .44:0 .8:0
        wing_n.r 0:0 .26:-40 .38:30 .54:20 .8:0; wing_f.r 0:0 .26:40 .38:-30 .54:-20 .8:0; arm_n.r 0:0 .26:50 .38:-20 .54:-16 .8:0;
        leg_f.foot 0:0,0 .25:0,0 .32:20,10 .38:34,0 .56:34,0 .68:14,8 .8:0,0

        attack1 .9 once
        body.r 0:0 .3:12 .42:-8 .7:-8 .9:0; head.r 0:0 .3:22 .42:-12 .7:-12 .9:0; jaw.r 0:0 .32:-6 .42:-38 .7:-36 .8:0;
        wing_n.r 0:0 .3:-46 .42:16 .7:20 .9:0; wing_f.r 0:0 .3:46 .42:-16 .7:-20 .9:0; arm_n.r 0:0 .3:40 .42:-10 .9:0

        dead 1 once
        body.y 0:0 .14:8 .5:-34 .58:-30 .66:-34; body.r 0:0 .2:12 .5:-62; head.r 0:0 .2:24 .5:-8; jaw.r 0:0 .2:-30 .6:-12;
        tail.r 0:0 .5:56; leg_n.r 0:0 .5:40; leg_f.r 0:0 .5:30
        wing_n.r 0:0 .2:-40 .5:24; wing_f.r 0:0 .2:40 .5:-30; root.sx 0:1 .84:1 .9:1.1 1:0; root.sy 0:1 .84:1 .9:1.08 1:0;
        ground.sx 0:1 .9:1 1:0

        appear .8 once
        root.y 0:200 .36:0; root.sy 0:1.06 .34:1.04 .42:.9 .56:1.03 .7:1; all.a 0:0 .06:1; wing_n.r 0:-50 .14:30 .28:-40 .42:26 .8:0;
        wing_f.r 0:50 .14:-30 .28:40 .42:-26 .8:0; jaw.r 0:0 .44:0 .54:-34 .7:-30 .8:0; head.r 0:0 .44:-8 .54:14 .7:12 .8:0
        """);

    public static Parts Whelp()
    {
        Mat m = "#58b8d8", belly = "#fff0c8", wing = "#f8a0b8";
        var parts = Body(m, belly, wing, 62, false);
        // The head is drawn round 0,0, then enlarged 1.4 times and set at 18,-168; the eye at
        // -4,-6 thus ends up at 12.4,-176.4.
        parts["head"] = g => g.Scaled(18, -168, 1.4f, () =>
        {
            // The far horn, at 85% of the size, comes first, and both come before the skull, which
            // hides their roots.
            foreach (var (x, y, k) in new[] { (18f, -44f, .85f), (-24, -40, 1) })
                g.At(x, y, () => g.Body("-8,8! -12,-8 -10,-24! 4,-14 10,6!", horn, 6), 0, k, k);
            g.Body("-50,4 -46,-32 -14,-54 22,-50 44,-28 60,-8 66,8 54,24 20,34 -20,36 -44,24", m, 10, () =>
            {
                g.Fill(Ell(46, 24, 40, 16), belly.Base.A(.55f));
                foreach (var (x, y) in new[] { (-34f, -22f), (-26, -30), (-38, -10) })
                    g.Fill(Ell(x, y, 3.4f), m.Dark.A(.7f));
            });
            // Slope 0 gives both eyes no lid, hence the friendly look; the front one is narrower,
            // as the head is half turned.
            g.Eye(-4, -6, 15, 18, "#8a4ad0", m, 0);
            g.Eye(38, -8, 10, 15, "#8a4ad0", m, 0);
            g.Fill(Ell(57, 4, 2.4f, 2), Creature.Dark);
            g.Maw("16,17! 30,21 46,16! 40,29 29,31 20,27", m, 30, 32, 9, () => g.Fill("20,18! 26,20! 23,25!", SKColors.White));
            g.Cheek(-16, 18, 9);
        });
        return parts;
    }

    /// <summary>
    /// Fills neither head nor jaw; a caller adds what it needs to the returned set. The number in
    /// wings is the size of the near wing, and the far one gets 90% of it, 55.8 for the whelp's 62.
    /// With great come spikes, scales, a scar, claws on the arm, a torn near wing and a wider
    /// shadow.
    /// </summary>
    public static Parts Body(Mat m, Mat belly, Mat wing, float wings, bool great)
    {
        var parts = Creature.WithShadow(great ? 76 : 46);
        parts["wing_f"] = g => Flyers.SkinWing(g, 22, -128, wings * .9f, wing, m, true);
        parts["wing_n"] = g => Flyers.SkinWing(g, -22, -126, wings, wing, m, false, torn: great);
        parts["tail"] = g =>
        {
            if (great)
                foreach (var (x, y, turn) in new[] { (-44f, -58f, -40f), (-72, -42, -20), (-102, -42, 20) })
                    g.Spike(x, y, turn, 19, horn);
            g.Body("-10,-80 -40,-62 -74,-40 -108,-40 -134,-62 -142,-88! -128,-26 -96,-6 -50,-4 -8,-24", m, 8, () =>
            {
                if (great)
                    g.Scales(m, -140, -60, 0, -14, 15);
                g.Line("-140,-60 -112,-18 -60,-8 -8,-28", belly.Base, 9);
            });
            g.Body("-136,-78! -160,-92 -158,-120! -142,-110 -128,-118! -122,-94", wing, 4);
        };
        // Both legs share one outline, drawn round a point on the ground and shifted by x. The
        // drawings run later, but each keeps the x and far of its own round of the loop.
        foreach (var (slot, x, far) in new[] { ("leg_f", 26f, true), ("leg_n", -14, false) })
            parts[slot] = g => g.At(x, 0, () =>
            {
                var hide = far ? m.Far : m;
                g.Body("-24,-62 -8,-84 16,-80 24,-56 16,-28 22,-14 34,-6 30,2 -16,2 -18,-20", hide, 8, () =>
                {
                    if (great)
                        g.Scales(hide, -24, -76, 20, -30);
                });
                for (int i = 0; i < 3; i++)
                    g.Body($"{2 + i * 11},-8! {12 + i * 11},-8! {11 + i * 11},4!", horn, 2, 2.8f, 0);
            });
        parts["body"] = g =>
        {
            if (great)
                foreach (var (x, y, turn) in new[] { (-44f, -96f, -80f), (-42, -120, -70), (-30, -144, -50) })
                    g.Spike(x, y, turn, 21, horn);
            g.Body("-36,-48 -46,-84 -38,-124 -18,-158 20,-166 44,-142 50,-104 46,-62 30,-40 -10,-36", m, 10, () =>
            {
                if (great)
                    g.Scales(m, -46, -156, 10, -50, 15);
                // The right side runs to 60, past the hide, and is cut there. The left edge has
                // the same points as the line drawn after the belly plates, so change both
                // together.
                g.Fill("6,-170! 18,-130 14,-90 4,-30! 60,-30! 60,-170!", belly.Base);
                // Seven plates, 17 apart, go down from -150 to -48 at their ends. The light line
                // lies 4 to 6 below the dark one, which makes each seam look raised.
                for (int i = 0; i < 7; i++)
                {
                    g.Line($"0,{-150 + i * 17} 30,{-143 + i * 17} 56,{-150 + i * 17}", belly.Dark, 2.6f);
                    g.Line($"8,{-145 + i * 17} 30,{-139 + i * 17} 50,{-144 + i * 17}", belly.Light, 2);
                }
                g.Line("6,-170 18,-130 14,-90 4,-30", m.Line.A(.6f), 2.4f);
            });
            if (great)
                g.Scar(-26, -112, -8, -82, m);
        };
        parts["arm_n"] = g =>
        {
            g.Body("-6,-124 10,-128 20,-112 30,-100 46,-98 50,-88 40,-82 18,-86 0,-100", m, 6);
            // Three claws fan out from the hand: each is 5 lower and turned 16 degrees more than
            // the last, with turns of -10, 6 and 22.
            if (great)
                for (int i = 0; i < 3; i++)
                    g.At(46, -94 + i * 5, () => g.Body("-3,-4! 13,1! -2,5!", horn, 2, 2.6f, 0), -10 + i * 16);
        };
        return parts;
    }

    public static void Jaw(Pen g, Mat belly)
    {
        // The red of the mouth starts at y 20, above the jaw's edge, and is cut to the jaw; the
        // teeth follow outside that cut, so they can stand up over the rim.
        g.Body("-6,26 30,32 70,24 78,30 60,46 20,50 -14,38", belly, 6, () => g.Fill("-6,20! 80,20! 76,31 30,37 -4,31", Hex("#a8304a")));
        foreach (var x in new[] { 40f, 56, 70 })
            g.Body($"{x - 4},33! {x + 5},32! {x + 2},20!", Creature.Ivory, 1, 2.6f, 0);
    }

    public static void Head(Pen g, Mat m, Mat belly, Mat fins, string eye)
    {
        void HornAt(float x, float y, float k) => g.At(x, y, () =>
            g.Body("-12,10! -34,-6 -54,-34 -58,-70! -34,-44 -8,-28 14,4!", horn, 6, () =>
            {
                for (int i = 0; i < 4; i++)
                    g.Line($"{-50 + i * 12},{-54 + i * 13} {-26 + i * 12},{-50 + i * 14}", Hex("#b08a60").A(.7f), 2.4f);
            }), 0, k, k);
        // The smaller far horn has to come before the skull and the near one after everything
        // else, or they would seem to grow on the wrong sides.
        HornAt(18, -44, .85f);
        g.Body("-50,6 -46,-30 -16,-52 20,-46 38,-26 62,-22 84,-14 92,4 84,20 50,26 22,24 0,36 -30,40", m, 10, () =>
        {
            g.Scales(m, -50, -30, 0, 34, 13);
            g.Fill(Ell(70, 24, 40, 14), belly.Base.A(.55f));
            g.Fill(Lens(40, -20, 60, -6, 86, -8, 3), m.Dark);
        });
        g.Eye(22, -14, 13, 11, eye, m, 22, true, "#fff0a0");
        // Comes after the eye, so that the brow covers its upper rim.
        g.Body("-6,-30! 20,-38 46,-24 50,-12! 26,-22 4,-24", m, 4, 3.6f);
        g.Fill(Ell(80, -6, 4, 3, 30), Creature.Dark);
        g.Spike(76, -22, 12, 16, horn);
        g.Spike(58, -26, 2, 11, horn);
        g.Line("88,14 60,22 30,18 14,22", m.Line, 3);
        // The teeth hang from y 18 and grow towards the snout: their tips lie at 26, 27, 28 and
        // 32. Those of Jaw rise to 20, so the two rows overlap if both are drawn from the same
        // origin.
        foreach (var (x, l) in new[] { (80f, 14f), (66, 10), (52, 9), (38, 8) })
            g.Tooth(x, 18, 4.4f, l);
        foreach (var (x, y, turn) in new[] { (-44f, 14f, -70f), (-34, 32, -100) })
            g.Spike(x, y, turn, 26, fins);
        HornAt(-18, -40, 1);
    }
}
