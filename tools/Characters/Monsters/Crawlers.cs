/*
 * Gives the crawlers one rig with its clips, and two sets of drawings for it, a spider and a crab.
 * The table of legs feeds all three: its hips and feet become bones and foot points in the rig,
 * and both painters loop over it to draw their legs at the same places. Spider and Crab start from
 * a fresh set with a shadow, store drawings under slot names and return the set, so nothing is
 * painted until a stored drawing is called. The ground is at y 0 and up is negative.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>Creatures on many legs.</summary>
public static class Crawlers
{
    // leg by leg: where it joins the body and where it stands; "f" is the far side
    private static readonly (string Name, float X, float Foot)[] legs =
        [("leg_f0", -20, -92), ("leg_f1", -6, -44), ("leg_f2", 16, 80), ("leg_f3", 28, 124), ("leg_n0", -26, -114), ("leg_n1", -12, -66),
            ("leg_n2", 10, 60), ("leg_n3", 22, 106)];

    /// <summary>
    /// Static fields are set in the order they are written, so the table of legs must stay above
    /// this one, or Select would be given null. Each leg adds a bone and a foot: leg_n2 with 10 and
    /// 60 gives "; leg_n2 body 10,-50" and "leg_n2:60,0". The slot list and the clips name the legs
    /// by hand, so a leg added or renamed in the table has to be changed there too.
    /// </summary>
    public static readonly Rig Rig = new("crawler", """
        body root 0,-52; center body 0,-60; tail body -26,-60 ~.3; head body 26,-58; face_center head 44,-62
        fire_view head 76,-56; claw_f head 50,-56; claw_n head 46,-40
        """ + string.Concat(legs.Select(l => $"; {l.Name} body {l.X},-50")),
        "shadow:ground claw_f leg_f0 leg_f1 leg_f2 leg_f3 tail body leg_n0 leg_n1 leg_n2 leg_n3 head claw_n",
        Feet: string.Join(' ', legs.Select(l => $"{l.Name}:{l.Foot},0")), """
        idle 1.4
        body.y 0~-4; head.r 0~3@.2; claw_n.r -4~8@.2; claw_f.r 6~-6@.3

        idle0 = idle

        run .5
        body.y -2~5@0*2; body.r -2~2@0*2; head.r -2~3@.2; claw_n.r -8~8*2; claw_f.r 8~-8*2; leg_n0.step 20,14; leg_n1.step 20,14@.5;
        leg_n2.step 20,14@.1; leg_n3.step 20,14@.6; leg_f0.step 20,14@.55; leg_f1.step 20,14@.05; leg_f2.step 20,14@.65;
        leg_f3.step 20,14@.15

        attack0 .6 once
        body.x 0:0 .18:-14 .29:32 .42:30 .6:0; body.y 0:0 .18:-10 .29:10 .42:2 .6:0; body.r 0:0 .18:-6 .29:10 .42:4 .6:0;
        head.r 0:0 .18:14 .29:-14 .42:-8 .6:0; claw_n.r 0:0 .18:46 .29:-26 .42:-20 .6:0; claw_f.r 0:0 .18:50 .31:-26 .42:-20 .6:0
        leg_n3.foot 0:0,0 .18:4,20 .28:30,0 .44:30,0 .52:14,10 .6:0,0; leg_f3.foot 0:0,0 .18:8,26 .3:30,0 .44:30,0 .52:14,10 .6:0,0
        leg_n0.foot 0:0,0 .22:0,0 .28:14,12 .34:26,0 .42:26,0 .5:12,10 .58:0,0 .6:0,0;
        leg_n1.foot 0:0,0 .2:0,0 .26:14,12 .32:26,0 .42:26,0 .5:12,10 .58:0,0 .6:0,0;
        leg_n2.foot 0:0,0 .18:0,0 .24:14,12 .3:26,0 .42:26,0 .5:12,10 .58:0,0 .6:0,0
        leg_f0.foot 0:0,0 .2:0,0 .26:14,12 .32:26,0 .42:26,0 .5:12,10 .58:0,0 .6:0,0;
        leg_f1.foot 0:0,0 .22:0,0 .28:14,12 .34:26,0 .42:26,0 .5:12,10 .58:0,0 .6:0,0;
        leg_f2.foot 0:0,0 .19:0,0 .25:14,12 .31:26,0 .42:26,0 .5:12,10 .58:0,0 .6:0,0

        attack1 .8 once
        body.r 0:0 .24:18 .5:18 .62:0; body.y 0:0 .24:14 .5:14 .64:-8 .8:0; head.r 0:0 .24:10 .36:-10 .5:-8 .8:0;
        claw_n.r 0:0 .24:60 .36:20 .48:60 .62:-20 .8:0; claw_f.r 0:0 .24:64 .36:26 .48:64 .62:-20 .8:0;
        leg_n3.foot 0:0,0 .24:12,44 .5:14,40 .62:0,0; leg_f3.foot 0:0,0 .24:14,50 .5:16,46 .62:0,0

        dead .9 once
        body.y 0:0 .12:20 .4:-26 .47:-20 .54:-26; body.r 0:0 .15:10 .4:-6; head.r 0:0 .4:-14; claw_n.r 0:0 .4:-40; claw_f.r 0:0 .4:-30;
        leg_n0.r 0:0 .4:50; leg_n1.r 0:0 .4:36; leg_n2.r 0:0 .4:-40; leg_n3.r 0:0 .4:-52; leg_f0.r 0:0 .4:44; leg_f1.r 0:0 .4:30;
        leg_f2.r 0:0 .4:-36; leg_f3.r 0:0 .4:-46; root.sx 0:1 .74:1 .8:1.1 .9:0; root.sy 0:1 .74:1 .8:1.08 .9:0; ground.sx 0:1 .8:1 .9:0

        appear .6 once
        root.y 0:180 .26:0 .6:0; all.a 0:0 .06:1; body.y 0:0 .26:0 .34:-20 .48:5 .6:0; claw_n.r 0:40 .3:20 .6:0
        """);

    /// <summary>
    /// Sets no drawing for claw_f and claw_n, which only Crab fills, though the shared clips move
    /// both.
    /// </summary>
    public static Parts Spider()
    {
        Mat m = "#6a5a8a", mark = "#f06a5a";
        var parts = Creature.WithShadow(84);
        SpiderLegs(parts, m, mark, 1);
        parts["tail"] = g => g.Body("-14,-44 -34,-30 -74,-38 -92,-68 -84,-104 -50,-116 -20,-100 -10,-72", m, 10, () =>
        {
            g.Fill("-66,-112! -44,-112! -52,-88! -40,-66! -64,-66! -54,-88!", mark.Base);
            foreach (var (x, y) in new[] { (-80f, -70f), (-72, -52), (-28, -84), (-50, -46) })
                g.Fill(Lens(x, y, x + 3, y + 5, x, y + 12, 2.4f), m.Dark);
        });
        parts["body"] = g => g.Body(Ell(4, -58, 30, 25), m, 8, () => g.Fill("-8,-84 4,-76 16,-84", m.Light));
        parts["head"] = g =>
        {
            g.Body("20,-84 48,-92 74,-74 76,-50 56,-34 28,-38 16,-60", m, 9, () => g.Fill(Ell(52, -40, 26, 12), m.Light.A(.5f)));
            foreach (var (x, y, r) in new[] { (30f, -82f, 4.4f), (44, -86, 5), (60, -82, 4) })
            {
                g.Fill(Ell(x, y, r), Hex("#ffd04a"));
                g.Line(Ell(x, y, r), m.Line, 2.4f);
            }
            g.Eye(40, -64, 11, 12, "#d83a2a", m, 18);
            g.Eye(64, -63, 8, 11, "#d83a2a", m, -18);
            foreach (var x in new[] { 46f, 60 })
                g.Body($"{x - 6},-44! {x + 6},-44! {x + 3},-30 {x - 3},-22!", Creature.Ivory, 3, 3);
        };
        return parts;
    }

    public static Parts Crab()
    {
        Mat m = "#e8683c", belly = "#ffd0a0";
        var parts = Creature.WithShadow(84);
        foreach (var (name, x, foot) in legs)
        {
            // The fifth letter of the name tells the side: leg_f0 has an f there and takes the far
            // colour, leg_n0 does not. New names must keep this pattern.
            var c = name[4] == 'f' ? m.Far : m;
            // The knee lies 62% of the way from hip to foot, for leg_n3 at 22 + 84 * .62 = 74.1. A
            // foot to the left makes the difference negative, so the same sum serves both
            // directions.
            float knee = x + (foot - x) * .62f;
            parts[name] = g =>
            {
                g.Body(Limb(knee, -42, 5.5f, foot, -3, 2), c, 3, 3.2f);
                g.Body(Limb(x, -46, 6, knee, -42, 6.5f), c, 3, 3.2f);
            };
        }
        // Draws round its own joint at 0,0, so one outline serves both claws; k sets the size and
        // far the colour. The arm comes first and the pincer hides its end.
        void Claw(Pen g, float x, float y, float k, bool far) => g.At(x, y, () =>
        {
            var c = far ? m.Far : m;
            g.Body(Limb(0, 0, 7, 22, -6, 8), c, 3, 3.4f);
            g.Body("12,-10 18,-34 42,-48 66,-42! 50,-34 44,-24! 62,-26 74,-18! 62,2 36,10 16,4", c, 7, () =>
            {
                g.Fill(Ell(36, -4, 22, 8), belly.Base.A(.6f));
                foreach (var (dx, dy) in new[] { (26f, -30f), (34, -38) })
                    g.Fill(Ell(dx, dy, 3), c.Light);
            });
        }, 0, k, k);
        parts["claw_f"] = g => Claw(g, 50, -62, .9f, true);
        parts["claw_n"] = g => Claw(g, 44, -38, 1.15f, false);
        parts["body"] = g => g.Body("-62,-44 -56,-78 -20,-98 24,-98 58,-76 62,-44 36,-26 -36,-26", m, 10, () =>
        {
            // Reaches 70 to each side where the shell has 62, because Body cuts what is drawn
            // inside it to its outline.
            g.Fill("-70,-40 -30,-50 30,-50 70,-40 40,-10 -40,-10", belly.Base);
            foreach (var (x, y, r) in new[] { (-34f, -74f, 6f), (-14, -86, 5), (-40, -60, 4), (4, -78, 4) })
                g.Fill(Ell(x, y, r), m.Light);
        });
        parts["tail"] = g =>
        {
            // The crab uses this slot for spikes on its back. Their height follows the slope of
            // the shell: x -48 gives y -86, -28 gives -90 and -6 gives -94.4.
            foreach (var (x, turn) in new[] { (-48f, -46f), (-28, -22), (-6, -6) })
                g.Spike(x, -86 - (48 + x) * .2f, turn, 17, Creature.Ivory);
        };
        parts["head"] = g =>
        {
            foreach (var x in new[] { 14f, 42 })
            {
                g.Cord($"{x},-86 {x + 1},-112", m, 5);
                g.Eye(x + 2, -118, 10, 12, "#3a2a5a", m, x < 20 ? 16 : -16);
            }
            g.Maw("4,-70! 22,-74 40,-70! 34,-57 22,-54 10,-58", m, 22, -55, 8, () =>
            {
                g.Fill("10,-72! 18,-72! 14,-65!", SKColors.White);
                g.Fill("27,-72! 35,-72! 31,-65!", SKColors.White);
            });
        };
        return parts;
    }

    private static void SpiderLegs(Parts parts, Mat m, Mat band, float k)
    {
        foreach (var (name, x, foot) in legs)
        {
            // The knee lies 60% of the way to the foot, and the longer the reach, the higher it
            // is: leg_n0 goes from -26 to -114, so dir is -1, reach 88 and, with k 1, the knee at
            // -78.8,-109.6. A foot right below its hip would make dir 0 and flatten the outline to
            // nothing, so X and Foot must differ.
            float dir = MathF.Sign(foot - x), reach = MathF.Abs(foot - x), kneeX = x + dir * reach * .6f, kneeY = -70 - reach * .45f * k;
            var c = name[4] == 'f' ? m.Far : m;
            // one sickle from the hip over the knee to a pointed foot
            parts[name] = g => g.Body($"{x},{-56 - 4 * k} {kneeX - dir * 6},{kneeY - 5 * k} {kneeX + dir * 9 * k},{kneeY + 5} " +
                $"{foot + dir * 5 * k},-22 {foot + dir * 2},0! {foot - dir * 5 * k},-22 {kneeX - dir * 5 * k},{kneeY + 19 * k} " +
                $"{x},{-42 + 3 * k}", c, 4, 3.4f, inner: () =>
                {
                    // The bands lie on the straight line from the knee down to the foot at y 0;
                    // for leg_n0 the first is at -89.4,-76.7. They are wider than the leg and are
                    // cut to its outline.
                    foreach (var t in new[] { .3f, .62f })
                        g.Fill(Ell(kneeX + (foot - kneeX) * t, kneeY * (1 - t), 12 * k, 4.5f * k), band.Base);
                    g.Fill(Ell(kneeX, kneeY + 2, 7 * k, 4 * k), c.Light.A(.7f));
                });
        }
    }
}
