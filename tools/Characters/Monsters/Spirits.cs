/*
 * Draws floating creatures for one shared rig: a ghost with either a pet's or an enemy's face, and
 * a wisp made of flames. Both methods return callbacks keyed by slot, which Baker runs later to
 * cut one picture per part. The rig has more slots than either creature fills, such as cape and
 * weapon_0; Baker goes through the parts and not the slots, so an empty slot does no harm, but a
 * key without a slot makes it throw.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>Floating creatures whose lower end trails off.</summary>
public static class Spirits
{
    /// <summary>
    /// In the attacks the aim tracks start and end with the word rest, which brings the arms back
    /// to the pose they left. In appear the body overshoots before it settles: body.y goes from -50
    /// over 12 to 0 while body.sy goes from .4 over 1.06 to 1. Dead ends by fading, with all.a at
    /// 0, and not by falling.
    /// </summary>
    public static readonly Rig Rig = new("spirit", """
        body root 0,-96; center body 0,-100; tail body 0,-70 ~.9; cape body -8,-120 ~.6; arm_f body 30,-108 30
        head body 4,-130; face_center head 14,-148; arm_n body -30,-106 10; weapon_0 arm_n -34,-66 8
        fire_view weapon_0 -34,-180
        """,
        "shadow:ground cape arm_f tail body head weapon_0 arm_n", Feet: "", """
        idle 1.8
        body.y 0~10; head.r -2~3@.2; arm_n.r -4~8@.2; arm_f.r 6~-6@.3; body.sx 1~1.02

        idle0 = idle

        run .8
        body.y 0~10; body.r -14~-10; head.r 6~10@.2; arm_n.r -24~-12; arm_f.r -30~-16@.2

        attack0 .7 once
        body.x 0:0 .24:-22 .35:46 .48:42 .7:0; body.y 0:0 .24:14 .35:-6 .48:-4 .7:0; body.r 0:0 .24:14 .35:-18 .48:-14 .7:0;
        head.r 0:0 .24:-6 .35:12 .7:0
        arm_n.aim 0:rest .24:150 .35:52 .48:44 .7:rest; weapon_0.aim 0:rest .24:54 .35:-104 .48:-112 .7:rest;
        arm_f.aim 0:rest .24:130 .35:60 .48:56 .7:rest

        attack1 .9 once
        body.y 0:0 .3:22 .65:22 .9:0; head.r 0:0 .3:10 .65:10 .9:0; arm_n.aim 0:rest .3:-120 .42:-132 .65:-130 .9:rest;
        weapon_0.aim 0:rest .3:10 .65:6 .9:rest; arm_f.aim 0:rest .3:120 .42:134 .65:130 .9:rest; body.sx 0:1 .3:1.08 .65:1.08 .9:1

        dead .9 once
        body.y 0:0 .15:14 .9:-46; body.sy 0:1 .15:1.12 .9:.3; body.sx 0:1 .15:.92 .9:1.25; head.r 0:0 .2:16 .9:-16;
        arm_n.r 0:0 .2:40 .9:70; arm_f.r 0:0 .2:50 .9:80; all.a 0:1 .3:.9 .9:0

        appear .7 once
        body.y 0:-50 .4:12 .7:0; body.sy 0:.4 .4:1.06 .7:1; body.sx 0:1.3 .4:.96 .7:1; all.a 0:0 .4:1
        """);

    public static Parts Ghost(Mat m, string eye, bool pet)
    {
        var parts = Creature.WithShadow(40);
        // One arm serves both sides, placed at x and mirrored by flip: its point at 20 lands at 50
        // for the far arm and at -50 for the near one. These places match the joints arm_f and
        // arm_n at x 30 and -30, so the arms swing from their shoulders.
        void Arm(Pen g, float x, Mat c, float flip) =>
            g.At(x, -106, () => g.Body("-10,-6 8,-8 14,8 20,26 10,36 -4,30 -12,12", c, 5), 0, flip, 1);
        parts["arm_f"] = g => Arm(g, 30, m.Far, 1);
        parts["arm_n"] = g => Arm(g, -30, m, -1);
        parts["body"] = g => g.Body("-48,-104 -46,-140 -24,-172 8,-180 38,-168 54,-136 52,-100 48,-66 52,-40! 40,-30 30,-40! 26,-20 " +
            "14,-6! 4,-18 0,-34! -10,-20 -26,-14! -28,-28 -26,-42! -38,-36 -50,-44! -46,-70", m, 10, () =>
            {
                g.Gradient(Box(-60, -90, 60, 0), m.Light.A(0), m.Light.A(.95f));
                // Each fold starts at a notch of the hem, -26,-42 or 0,-34 or 30,-40, and rises 46
                // units from there. When the hem in the outline above changes, these points have
                // to change with it.
                foreach (var (x0, y0, x1) in new[] { (-26f, -42f, -24f), (0, -34, 2), (30, -40, 26) })
                    g.Fill(Lens(x0, y0, x0 + 2, y0 - 24, x1, y0 - 46, 3), m.Dark.A(.6f));
            });
        parts["head"] = g =>
        {
            g.Fill("-34,-138 -26,-156 -10,-166 -8,-160 -20,-150 -28,-134", SKColors.White.A(.8f));
            // The pet's face ends with a return, so what follows the block belongs to the enemy
            // alone. Only the highlight above is common to both.
            if (pet)
            {
                g.Eye(-6, -132, 13, 16, eye, m, 0);
                g.Eye(36, -132, 10, 15, eye, m, 0);
                g.Maw("8,-112! 16,-110 24,-112! 21,-104 16,-102 11,-104", m, 16, -101, 6);
                g.Cheek(-22, -114, 9);
                g.Cheek(48, -114, 6);
                g.Cord("4,-176 -2,-190 8,-198", m, 4);
                g.Glow(14, -206, 26, Hex("#ffe070"));
                g.Fill(Star(14, -206, 13), Hex("#ffd83a"));
                g.Line(Star(14, -206, 13), Hex("#8a5a1c"), 2.8f);
                return;
            }
            // The sign of slope tips the two sockets in opposite ways. For the left one the upper
            // points lie at -134, -148 and -137 from left to right, for the right one at -146,
            // -152 and -143; minus slope times -3 adds 3 for the left and takes 3 off for the
            // right.
            foreach (var (x, rx, slope) in new[] { (-8f, 13f, 1f), (34, 10, -1) })
            {
                g.Fill($"{x - rx},{-140 + slope * 6} {x},{-150 + slope * 2} {x + rx},{-140 - slope * -3} {x + rx * .7f},-120 {x},-116 " +
                    $"{x - rx * .8f},-122", Creature.Dark);
                g.Fill(Ell(x + 2, -130, 4, 5), Hex(eye));
                g.Fill(Ell(x + 2, -130, 8, 9), Hex(eye).A(.35f), 3);
            }
            g.Maw("-6,-104! 14,-110 34,-104! 30,-82 14,-76 0,-84", m, 14, -76, 12);
            foreach (var x in new[] { 0f, 12, 24 })
                g.Tooth(x, -107, 3.4f, 8);
        };
        return parts;
    }

    public static Parts Wisp()
    {
        Mat m = "#4ab8e8", core = "#f4fdff";
        var parts = Creature.WithShadow(30);
        // The top of the tail, at -96 to -80, reaches up behind the body, which ends at -76, so
        // the two still overlap when the tail swings.
        parts["tail"] = g => g.Body("-26,-96 -34,-70 -24,-56! -22,-40 -30,-26! -8,-34 0,-50! 8,-34 4,-18! 24,-38 24,-62 30,-80",
            m, 6, () => g.Fill("-14,-90 -14,-60 0,-50 10,-64 16,-90", core.Base.A(.8f)));
        parts["body"] = g =>
        {
            g.Glow(0, -108, 74, m.Base.A(.6f));
            g.Body("-42,-96 -50,-122 -40,-146! -34,-134 -26,-134! -28,-160 -10,-182! -8,-160 6,-152! 14,-166 12,-184! 36,-158 34,-138! " +
                "44,-142 50,-152! 54,-118 40,-88 0,-76", m, 8, () =>
                    g.Fill("-28,-94 -36,-118 -26,-128! -16,-124! -12,-150! 2,-136 14,-144! 20,-128 36,-128! 36,-104 24,-90 0,-84", core.Base));
        };
        parts["head"] = g =>
        {
            g.Eye(-8, -112, 10, 13, "#2a5ad8", m, 18, false, "#ffffff");
            g.Eye(24, -112, 8, 12, "#2a5ad8", m, -18, false, "#ffffff");
            g.Maw("0,-94! 9,-96 20,-94! 16,-86 5,-86", m, 10, -84, 6);
        };
        // The hand is a loose flame, about 23 units from its joint at -30,-106. A turn of arm_n
        // therefore carries it along an arc instead of spinning it on the spot.
        parts["arm_n"] = g =>
        {
            g.Glow(-44, -84, 20, m.Base.A(.6f));
            g.Body("-54,-78 -56,-90 -46,-104! -42,-94 -34,-92 -34,-80 -44,-72", m, 3, 3, inner: () =>
                g.Fill(Ell(-44, -82, 6, 7), core.Base));
        };
        parts["arm_f"] = g =>
        {
            g.Glow(50, -90, 18, m.Base.A(.6f));
            g.Body("41,-84 40,-94 50,-108! 53,-98 60,-96 59,-86 50,-79", m, 3, 3, inner: () => g.Fill(Ell(50, -88, 5, 6), core.Base));
        };
        return parts;
    }
}
