/*
 * Gives flying monsters one skeleton, one stacking order and one set of movements, and draws four
 * of them on it. The four creature methods return a table from slot name to drawing callback,
 * which paints once it gets a Pen. Pictures and joints share one space, with y negative above the
 * ground, so a wing is drawn where its joint in Bones stands. Wings come in pairs: the near one
 * left of the middle, the far one on the right and mirrored.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>Creatures that hover on two wings.</summary>
public static class Flyers
{
    /// <summary>
    /// An entry has a name, its parent and its joint in drawing space. A child goes along with its
    /// parent: jaw hangs on head and head on body, so a turn of body moves both. Joints and
    /// pictures have to be moved together.
    /// </summary>
    public const string Bones = """
        body root 0,-110; center body 0,-104; wing_f body 22,-132; wing_n body -22,-130; tail body -24,-72 ~.6
        leg_f body 26,-66 ~.5; leg_n body -14,-64 ~.5; head body 14,-150; face_center head 24,-150; jaw head 40,-156
        fire_view head 60,-140; arm_n body 6,-116
        """;
    /// <summary>
    /// Runs from back to front: wing_f comes before body and so lies behind it. A name after a
    /// colon is the bone the slot hangs on; without one, the bone has the slot's own name.
    /// </summary>
    public const string Slots = "shadow:ground wing_f tail leg_f wing_n body leg_n arm_n jaw head";

    /// <summary>
    /// The wings turn by opposite amounts because the far one is a mirror image: at .22 of attack0
    /// wing_n has -48 and wing_f 48. Clips marked once list keys as time:value, the latest at the
    /// clip's length. Both attacks end at 0, the resting pose, while dead shrinks root and shadow
    /// to nothing at .9.
    /// </summary>
    public static readonly Rig Rig = new("flyer", Bones, Slots, Feet: "", """
        idle 1
        body.y 0~9; wing_n.r -16~20@.1; wing_f.r 16~-20@.1; head.r -1~3@.2; jaw.r 0~-5@.2; arm_n.r -6~6@.2

        idle0 = idle

        run .5
        body.y 2~14; body.r -12~-8; wing_n.r -30~34@.1; wing_f.r 30~-34@.1; head.r 6~10; leg_n.r -40~-28@.2; leg_f.r -40~-28@.3;
        tail.r -30~-14@.3

        attack0 .7 once
        body.x 0:0 .22:-28 .34:58 .46:54 .7:0; body.y 0:0 .22:26 .34:-10 .46:-8 .7:0; body.r 0:0 .22:18 .34:-22 .46:-16 .7:0;
        head.r 0:0 .22:14 .34:-6 .7:0; jaw.r 0:0 .22:-10 .32:-34 .46:-30 .56:0
        wing_n.r 0:0 .12:-30 .22:-48 .34:44 .46:30 .58:-16 .7:0; wing_f.r 0:0 .12:30 .22:48 .34:-44 .46:-30 .58:16 .7:0;
        arm_n.r 0:0 .22:40 .34:90 .46:70 .7:0

        attack1 .8 once
        body.x 0:0 .26:-14 .38:-20 .5:-20 .8:0; body.y 0:0 .26:30 .5:26 .8:0; body.r 0:0 .26:16 .36:-6 .5:-4 .8:0;
        head.r 0:0 .26:16 .36:-14 .52:-10 .8:0; jaw.r 0:0 .28:-6 .36:-36 .56:-32 .66:0
        wing_n.r 0:0 .13:30 .26:-50 .38:40 .52:-20 .66:20 .8:0; wing_f.r 0:0 .13:-30 .26:50 .38:-40 .52:20 .66:-20 .8:0

        dead .9 once
        body.y 0:0 .12:14 .46:-64 .53:-58 .6:-62; body.r 0:0 .2:30 .46:62; head.r 0:0 .2:16 .46:10; jaw.r 0:0 .2:-28 .6:-10;
        wing_n.r 0:0 .2:-40 .46:-20; wing_f.r 0:0 .2:40 .46:10; root.sx 0:1 .74:1 .8:1.1 .9:0; root.sy 0:1 .74:1 .8:1.08 .9:0;
        ground.sx 0:1 .8:1 .9:0

        appear .6 once
        body.y 0:170 .38:-8 .5:3 .6:0; all.a 0:0 .06:1; wing_n.r 0:-50 .15:30 .28:-40 .42:26 .6:0; wing_f.r 0:50 .15:-30 .28:40 .42:-26 .6:0
        """);

    /// <summary>A wing of skin between long fingers; also worn by dragons.</summary>
    public static void SkinWing(Pen g, float x, float y, float s, Mat skin, Mat bone, bool far, bool torn = false) => g.At(x, y, () =>
    {
        // Swapped before anything is drawn, so that the shades taken from both below are far ones
        // too. Parameters belong to this call, so a redraw starts again from the caller's colours.
        if (far)
            (skin, bone) = (skin.Far, bone.Far);
        // Both edges begin at -.92,-.2 and end at -.48,.2 times s, so either fits into the outline
        // that follows. For s = 100 that is from -92,-20 to -48,20.
        string edge = torn
            ? $"{-s * .92f},{-s * .2f} {-s * .86f},{-s * .08f}! {-s * .82f},{-s * .12f}! {-s * .8f},{s * .06f}! {-s * .66f},{-s * .04f} " +
                $"{-s * .6f},{s * .04f}! {-s * .56f},{s * .01f}! {-s * .48f},{s * .2f}!"
            : $"{-s * .92f},{-s * .2f} {-s * .8f},{s * .06f}! {-s * .62f},{-s * .06f} {-s * .48f},{s * .2f}!";
        // Measured from the shoulder and reaching to the left, which is why the far wing needs the
        // -1 at the end. The skin goes first, as the bone has to lie on top.
        g.Body($"0,-10! {-s * .28f},{-s * .62f} {-s * .62f},{-s * .86f}! {-s * .92f},{-s * .62f} {-s * 1.12f},{-s * .2f}! {edge} " +
            $"{-s * .34f},{s * .04f} {-s * .1f},{s * .2f}!", skin, s * .07f, () =>
            {
                g.Fill(Ell(-s * .5f, -s * .1f, s * .5f, s * .22f), skin.Light.A(.45f), s * .06f);
                // The finger lines end on two points that both edges contain, -.8,.06 and -.48,.2;
                // whoever shifts one there has to shift it here too.
                foreach (var (tx, ty) in new[] { (-.8f, .06f), (-.48f, .2f) })
                    g.Fill(Lens(-s * .6f, -s * .84f, -s * .66f, -s * .4f, tx * s, ty * s, s * .03f), skin.Line.A(.7f));
            });
        // Runs from the shoulder over the peak at -.58,-1.12 to the tip at -1.14,-.2 and back, and
        // so covers the front edge of the skin.
        g.Body($"{s * .04f},{-s * .06f} {-s * .24f},{-s * .66f} {-s * .6f},{-s * .96f} {-s * .58f},{-s * 1.12f}! {-s * .7f},{-s * .92f} " +
            $"{-s * .92f},{-s * .7f} {-s * 1.14f},{-s * .2f}! {-s * .86f},{-s * .62f} {-s * .62f},{-s * .8f} {-s * .36f},{-s * .54f} " +
            $"{-s * .1f},{s * .06f}", bone, s * .03f, 3.4f, 1.4f);
    }, 0, far ? -1 : 1);

    public static Parts Bat()
    {
        Mat m = "#7a5ab0", skin = "#c85a8a";
        var parts = Creature.WithShadow(38);
        parts["wing_f"] = g => SkinWing(g, 18, -118, 76, skin, m, true);
        parts["wing_n"] = g => SkinWing(g, -18, -116, 84, skin, m, false);
        Feet(parts, m);
        parts["body"] = g =>
        {
            // Ears go before the body, which hides their lower ends. The shape leans to the left,
            // so flip -1 mirrors the right one: the tips come out at x -48 and 56.
            foreach (var (x, flip) in new[] { (30f, -1f), (-22, 1) })
                g.At(x, -140, () => g.Body("-18,12! -30,-24 -26,-54! 2,-34 16,6!", m, 5, () =>
                    g.Fill("-12,6! -22,-20 -21,-40! -2,-26 6,4!", Hex("#f09ab0"))), 0, flip);
            g.Body("-48,-104 -44,-136 -14,-158 20,-156 48,-134 52,-102! 44,-98 46,-84! 34,-82 30,-68! 16,-72 4,-60! -8,-72 -22,-66! " +
                "-26,-80 -42,-78! -40,-92", m, 9, () =>
                {
                    g.Fill(Ell(8, -74, 26, 20), m.Light.A(.5f));
                    foreach (var x in new[] { 0f, 10, 20 })
                        g.Line($"{x},-76 {x + 3},-71 {x + 6},-76", m.Dark, 2);
                });
            // After the place come half width, height, iris, lid and lid slope. Slopes of opposite
            // sign tilt the lids as mirror images, as Gaze.Draw does for angry.
            g.Eye(-12, -118, 13, 14, "#d83a3a", m, 18, true, "#fff0a0");
            g.Eye(32, -118, 11, 13, "#d83a3a", m, -18, true, "#fff0a0");
            g.Maw("-4,-96! 11,-99 26,-96! 20,-82 11,-79 2,-83", m, 11, -78, 9);
            g.Tooth(3, -97, 3.4f, 9);
            g.Tooth(19, -97, 3.4f, 9);
        };
        return parts;
    }

    public static Parts Gazer()
    {
        Mat m = "#3fa0a0", skin = "#7a4a98";
        var iris = Hex("#e8802c");
        var parts = Creature.WithShadow(44);
        parts["wing_f"] = g => SkinWing(g, 34, -130, 66, skin, m, true);
        parts["wing_n"] = g => SkinWing(g, -34, -128, 74, skin, m, false);
        parts["tail"] = g =>
        {
            // x is the middle and l the length, so the tip lies at -74 + l: the last strand
            // reaches down to -16. The ball hides the tops, as tail comes before body in Slots.
            foreach (var (x, l) in new[] { (-26f, 44f), (26, 40), (0, 58) })
            {
                g.Body($"{x - 9},-74 {x + 9},-74 {x + 7},{-74 + l * .5f} {x - 6},{-74 + l}! {x - 12},{-74 + l * .5f}", m, 4, () =>
                {
                    for (int i = 1; i < 4; i++)
                        g.Fill(Ell(x - 4, -74 + l * i * .22f, 3, 2), m.Light.A(.8f));
                });
            }
        };
        parts["body"] = g =>
        {
            foreach (var (x, y, turn) in new[] { (-40f, -150f, -38f), (-6, -164, -6), (32, -156, 28) })
                g.Spike(x, y, turn, 28, Creature.Ivory);
            g.Body(Ell(0, -116, 56, 53), m, 11, () =>
            {
                foreach (var (x, y, r) in new[] { (-40f, -96f, 5f), (-46, -112, 3.5f), (-30, -82, 4), (-34, -140, 4) })
                {
                    g.Fill(Ell(x, y, r), m.Dark.A(.7f));
                    g.Fill(Ell(x - 1, y - 1, r * .5f), m.Light.A(.6f));
                }
            });
            var eye = Ell(12, -120, 34, 35);
            g.Fill(eye, Hex("#fffbea"));
            // Builds the eye from back to front: shade and veins, iris and pupil, highlights, then
            // the lid, which can fall over them.
            g.Clip(eye, () =>
            {
                g.Fill(Ell(8, -152, 50, 16), Hex("#8a6a98").A(.35f));
                foreach (var vein in new[] { "-20,-130 -8,-126 -4,-118", "40,-100 30,-102 28,-108", "-12,-96 -2,-102 2,-108" })
                    g.Line(vein, Hex("#e86a70").A(.8f), 1.8f);
                g.Gradient(Ell(20, -117, 20, 22), iris.Mul(.4f, .3f, .45f), Mix(iris, Hex("#fff6b0"), .45f));
                g.Line(Ell(20, -117, 20, 22), iris.Mul(.35f, .25f, .4f), 2.4f);
                g.Fill(Ell(21, -117, 6.5f, 15), Creature.Dark);
                g.Fill(Ell(12, -127, 7, 6, -20), SKColors.White);
                g.Fill(Ell(29, -106, 3, 2.6f), SKColors.White);
                // These boxes are far wider than the eye, and the clip cuts them to its curve.
                // Their lower edge lies 20 above the eye's centre, about which the turn of 10
                // tilts them.
                g.At(12, -120, () =>
                {
                    g.Fill(Box(-60, -80, 60, -20), m.Base);
                    g.Fill(Box(-60, -26, 60, -20), m.Dark);
                    g.Line("-60,-20 60,-20", m.Line, 4.4f);
                }, 10);
            });
            // Stays outside the clip, which would cut away the outer half of the line.
            g.Line(eye, m.Line, 3.6f);
            g.Maw("-22,-80! 6,-74 36,-82! 24,-68 4,-64 -14,-70", m, 6, -64, 10);
            for (int i = 0; i < 4; i++)
                g.Tooth(-10 + i * 11, -77 + (i is 1 or 2 ? 1.5f : 0), 3.4f, 6.5f);
        };
        return parts;
    }

    public static Parts Hornet()
    {
        Mat m = "#f4b83a", dark = "#4a3450", wing = "#d8f0ff";
        var parts = Creature.WithShadow(40);
        // k is the size. Its sign flips the width only, so the far wing is mirrored but stays
        // upright.
        void Wing(Pen g, float x, float y, float k, bool far) => g.At(x, y, () =>
        {
            g.Body("2,2 -30,-12 -66,-44 -62,-72 -36,-70 -8,-34", wing, 5, 3, inner: () =>
            {
                g.Line("0,0 -28,-34 -56,-62", Hex("#8ab0d8"), 2);
                g.Line("-10,-12 -34,-26 -60,-46", Hex("#8ab0d8"), 2);
            });
            g.Body("2,4 -30,4 -56,-10 -58,-26 -34,-24 -8,-8", wing, 4, 3);
        }, 0, far ? -k : k, k);
        parts["wing_f"] = g => Wing(g, 14, -132, .9f, true);
        parts["wing_n"] = g => Wing(g, -14, -130, 1.1f, false);
        // The stripes run past the outline, to x -90 where the tail ends at -72, so they depend on
        // Body keeping its inner drawing within the shape.
        parts["tail"] = g => g.Body("-8,-104 -34,-104 -62,-82 -72,-54! -66,-34! -50,-46 -26,-52 -4,-72", m, 7, () =>
        {
            foreach (var s in new[] { "-34,-112! -22,-112! -10,-44! -24,-44!", "-62,-104! -46,-108! -36,-40! -50,-40!",
                "-90,-66! -66,-66! -60,-30! -90,-30!" })
                g.Fill(s, dark.Base);
        });
        // Three legs share one slot and so swing as one. The thin stroke over the thick one leaves
        // a rim of (6 - 2.4) / 2 = 1.8 on either side.
        parts["leg_n"] = g =>
        {
            foreach (var x in new[] { -14f, -2, 10 })
            {
                g.Line($"{x},-82 {x - 8},-64 {x + 2},-52", dark.Line, 6);
                g.Line($"{x},-82 {x - 8},-64 {x + 2},-52", dark.Base, 2.4f);
            }
        };
        parts["body"] = g =>
        {
            g.Body("-26,-84 -34,-106 -20,-126 8,-130 28,-116 26,-90 6,-78", m, 8, () =>
                g.Fill("-36,-110! -22,-100 -14,-108! -4,-98 6,-108! 16,-98 34,-112! 30,-140! -36,-140!", Hex("#fff0c8")));
            foreach (var (tx, c) in new[] { (24f, "34,-150 44,-176 60,-178"), (6, "12,-152 16,-182 32,-190") })
            {
                g.Line(c, dark.Line, 6.4f);
                g.Line(c, dark.Base, 2.6f);
            }
            // The knobs sit at the ends of the two feelers above, 60,-178 and 32,-190, and have to
            // move with them.
            g.Body(Ell(62, -178, 5), dark, 1, 3);
            g.Body(Ell(34, -190, 5), dark, 1, 3);
            g.Body("-6,-128 -2,-150 22,-160 48,-150 56,-126 44,-106 18,-102 0,-110", m, 8, () =>
                g.Fill("20,-112 36,-118 60,-114 44,-100 20,-98", dark.Base));
            g.Eye(12, -132, 13, 15, "#c83a2a", m, 22);
            g.Eye(42, -132, 9, 13, "#c83a2a", m, -18);
            g.Maw("20,-112! 30,-114 40,-113! 36,-106 26,-106", dark, 30, -104, 6);
            g.Tooth(24, -113, 3, 8);
            g.Tooth(36, -113, 3, 8);
        };
        return parts;
    }

    public static Parts Owl()
    {
        Mat m = "#9a7ad0", belly = "#fff0dc", gold = "#f4b83c";
        var parts = Creature.WithShadow(34);
        parts["wing_f"] = g => Feather(g, 30, -112, m, true);
        parts["wing_n"] = g => Feather(g, -30, -110, m, false);
        Feet(parts, gold);
        parts["body"] = g =>
        {
            g.Body("-46,-100 -44,-134 -48,-168! -24,-156 8,-158 36,-158 58,-170! 54,-134 54,-98 36,-68 4,-60 -28,-68", m, 9, () =>
            {
                g.Fill(Ell(8, -76, 32, 28), belly.Base);
                foreach (var (x, y) in new[] { (-6f, -88f), (8, -86), (22, -88), (0, -76), (15, -76) })
                    g.Line($"{x - 4},{y} {x},{y + 4} {x + 4},{y}", m.Base, 2.6f);
                g.Fill("-2,-160! 10,-146 22,-160!", m.Light);
            });
            // Discs under the eyes, the near one wider, 24 against 19, which turns the face a
            // little to the right.
            g.Body(Ell(-12, -122, 24, 24), belly, 4, 3);
            g.Body(Ell(34, -122, 19, 23), belly, 4, 3);
            g.Eye(-10, -122, 15, 16, "#e8a01c", m, 0);
            g.Eye(33, -122, 12, 15, "#e8a01c", m, 0);
            g.Body("8,-114! 22,-114! 16,-98!", gold, 3, 3);
            g.Body("-20,-160! 10,-176! 46,-164! 12,-152!", "#3a4a78", 3, 3);
            g.Line("12,-164 40,-158 42,-144", gold.Base, 3);
        };
        return parts;
    }

    /// <summary>
    /// Drawn to the left of its joint like SkinWing and mirrored for the far side, but its size is
    /// fixed, so both wings are equally large.
    /// </summary>
    private static void Feather(Pen g, float x, float y, Mat m, bool far) => g.At(x, y, () =>
        g.Body("4,-10 -24,-34 -66,-44! -60,-30 -76,-20! -62,-10 -68,4! -50,6 -48,18! -30,14 -22,24! -6,18 6,8", far ? m.Far : m, 6, () =>
        {
            // A quill starts at -8,-8, ends at px,py and bends through half the tip, raised by 4:
            // for -58,-16 that is -29,-12.
            foreach (var (px, py) in new[] { (-58f, -16f), (-50, -2), (-36, 10) })
                g.Fill(Lens(-8, -8, px * .5f, py * .5f - 4, px, py, 2), m.Line.A(.5f));
        }), 0, far ? -1 : 1);

    /// <summary>
    /// Fills leg_n and leg_f in the table it is given. The far foot is the near one moved 32 to the
    /// right, so a new shape has to be entered in both.
    /// </summary>
    private static void Feet(Parts parts, Mat m)
    {
        parts["leg_n"] = g => g.Body("-20,-72 -6,-74 -2,-58! -9,-62 -12,-55! -17,-62 -24,-58!", m, 2, 3.2f);
        parts["leg_f"] = g => g.Body("12,-72 26,-74 30,-58! 23,-62 20,-55! 15,-62 8,-58!", m.Far, 2, 3.2f);
    }
}
