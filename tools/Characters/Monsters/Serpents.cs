/*
 * Draws a cobra in parts and holds the rig that moves them. Cobra returns callbacks keyed by slot,
 * and Baker runs them later, crops the pictures and places them on the bones. The bones form a
 * chain from body over neck_0 and neck_1 to head and jaw, so a turn low in the neck carries
 * everything above it. Joints and outlines share one system, feet at 0,0 and y downwards, so a
 * moved outline needs its joint moved too.
 */
using static Quellmoor.Characters.Colors;
using static Quellmoor.Characters.Shapes;

namespace Quellmoor.Characters;

/// <summary>A snake: coils on the ground, a neck in two pieces.</summary>
public static class Serpents
{
    /// <summary>
    /// Turns add up along the neck, so the head has to turn back against it. In attack0 at .3 the
    /// neck turns by -40 and -26 and the head by 52, which leaves it at -14, nearly level while the
    /// neck strikes. Slots without a colon hang on the bone of the same name.
    /// </summary>
    public static readonly Rig Rig = new("serpent", """
        body root 0,-20; tail body -56,-20 ~.5; neck_0 body -10,-36; center neck_0 0,-60; neck_1 neck_0 -14,-92
        head neck_1 8,-142; face_center head 24,-150; jaw head 10,-140; fire_view head 64,-140
        """,
        "shadow:ground tail neck_0 neck_1 body jaw head", Feet: "", """
        idle 1.6
        neck_0.r -3~4; neck_1.r -5~4@.15; head.r -4~6@.3; jaw.r 0~-5@.2; body.sx 1~1.02

        idle0 = idle

        run .7
        root.y 0~3@0*2; body.sx .94~1.06; neck_0.r -12~-4@.2; neck_1.r -4~8@.3; head.r 4~10@.4; jaw.r 0~-8

        attack0 .6 once
        neck_0.r 0:0 .2:20 .3:-40 .4:-36 .6:0; neck_1.r 0:0 .2:26 .3:-26 .4:-22 .6:0; head.r 0:0 .2:-20 .3:52 .4:46 .6:0;
        jaw.r 0:0 .2:-30 .28:-44 .33:0 .6:0; body.x 0:0 .2:-6 .3:14 .42:12 .6:0

        attack1 .8 once
        neck_0.r 0:0 .3:14 .4:-10 .58:-10 .8:0; neck_1.r 0:0 .3:20 .4:-8 .58:-8 .8:0; head.r 0:0 .3:4 .4:4 .8:0;
        jaw.r 0:0 .3:-6 .4:-44 .58:-40 .68:0

        dead .9 once
        neck_0.r 0:0 .15:16 .5:-58 .58:-54 .66:-58; neck_1.r 0:0 .15:12 .5:-26; head.r 0:0 .15:20 .5:10; jaw.r 0:0 .2:-34 .6:-16;
        tail.r 0:0 .5:20; root.sx 0:1 .74:1 .8:1.1 .9:0; root.sy 0:1 .74:1 .8:1.08 .9:0; ground.sx 0:1 .8:1 .9:0

        appear .6 once
        root.sy 0:.1 .28:1.16 .42:.94 .6:1; root.sx 0:1.3 .28:.92 .42:1.04 .6:1; all.a 0:0 .06:1; jaw.r 0:0 .28:-36 .5:0
        """);

    public static Parts Cobra()
    {
        Mat m = "#4aa88a", belly = "#f8e4a8", hood = "#c84a5a";
        var parts = Creature.WithShadow(80);
        parts["tail"] = g =>
        {
            g.Body("-40,-34 -70,-30 -92,-16 -112,-30 -118,-54! -104,-62 -100,-40 -84,-34! -96,2 -60,4 -36,0", m, 6, () =>
                g.Scales(m, -120, -60, -30, 4));
            // Three shrinking beads on the tip of the tail, each 10 higher and 2 further left:
            // their centres are at -112,-62, then -114,-72, then -116,-82, with half widths of 8,
            // 6.4 and 4.8.
            for (int i = 0; i < 3; i++)
                g.Body(Ell(-112 - i * 2, -62 - i * 10, 8 - i * 1.6f, 6), "#f0c060", 2, 2.8f);
        };
        parts["body"] = g =>
        {
            g.Body("-70,-6 -74,-26 -50,-42 0,-46 50,-42 72,-26 68,-6 30,3 -30,3", m, 9, () =>
            {
                g.Scales(m, -74, -44, 72, -4, 15);
                g.Line("-76,-4 -30,-2 30,-2 76,-6", belly.Base, 8);
            });
            g.Body("-48,-34 -44,-54 -10,-64 28,-60 48,-46 44,-32 0,-26", m, 8, () =>
            {
                g.Scales(m, -48, -62, 48, -30, 15);
                g.Line("-48,-32 0,-26 48,-32", belly.Base, 6);
            });
        };
        parts["neck_0"] = g => g.Body("-28,-36 -40,-70 -32,-102 -10,-108 10,-92 6,-66 22,-36", m, 8, () =>
        {
            g.Scales(m, -42, -100, 0, -36);
            Belly(g, "-2,-110! 20,-110! 40,-30! 4,-30! -6,-70", -100, -30);
        });
        // Paints the pale strip and then dark bands every 11 units, from top up to but not
        // including bottom: -100 to -30 gives seven, the last at -34. The bands always span -8 to
        // 30, so the shape handed in should cover that width.
        void Belly(Pen g, string shape, float top, float bottom)
        {
            g.Fill(shape, belly.Base);
            for (float y = top; y < bottom; y += 11)
                g.Line($"-8,{y} 30,{y + 2}", belly.Dark, 2.4f);
        }
        parts["neck_1"] = g =>
        {
            g.Body("-30,-84 -52,-104 -58,-140 -38,-172 -8,-178 26,-170 42,-140 34,-106 8,-84", m, 9, () =>
            {
                // The order matters here: the strip of belly covers the middle of the hood's
                // colour, the bands lie on the strip, and the two spots go on the hood beside it.
                g.Fill("-24,-88 -42,-108 -46,-138 -30,-160 -6,-164 18,-158 30,-138 24,-108 2,-88", hood.Base);
                g.Fill("-20,-84! -22,-170! 6,-170! 6,-84!", belly.Base);
                for (int i = 0; i < 7; i++)
                    g.Line($"-22,{-156 + i * 11} 8,{-154 + i * 11}", belly.Dark, 2.4f);
                g.Fill(Ell(-36, -130, 5, 8), Hex("#ffd890"));
                g.Fill(Ell(20, -130, 4.5f, 8), Hex("#ffd890"));
            });
        };
        parts["jaw"] = g =>
        {
            // The forked tongue is drawn before the jaw, which hides its root, and belongs to the
            // same part, so it moves when the mouth opens.
            g.Line("44,-132 62,-128 70,-134", Hex("#e83a5a"), 3);
            g.Line("62,-128 70,-122", Hex("#e83a5a"), 3);
            g.Body("-14,-140 20,-134 58,-138 52,-122 24,-116 -8,-122", belly, 5, () =>
                g.Fill("-20,-150! 70,-150! 54,-134 20,-128 -10,-132", Hex("#8a2444")));
        };
        parts["head"] = g =>
        {
            g.Body("-34,-142 -28,-172 0,-188 30,-180 54,-160 66,-144! 40,-134 0,-132 -26,-130", m, 9, () =>
            {
                g.Scales(m, -34, -184, 4, -140, 12);
                g.Line("66,-148 40,-140 0,-138 -28,-136", m.Dark, 3);
            });
            g.Eye(10, -158, 11, 11, "#e8a01c", m, 22, true, "#fff0a0");
            g.Eye(38, -156, 7, 10, "#e8a01c", m, -16, true, "#fff0a0");
            g.Fill(Ell(56, -150, 2.6f, 2), Creature.Dark);
            // The fangs belong to the head and not to the jaw, so they stay in place when the jaw
            // drops.
            g.Tooth(48, -137, 4, 16);
            g.Tooth(30, -135, 3.6f, 13);
        };
        return parts;
    }
}
