/*
 * Gives rooted plants one rig and draws two of them on it. Stem, neck and head form a chain of
 * bones, so swaying the stem carries what is above it. Maneater starts from Rooted, which supplies
 * shadow and leaves, while Cactus fills the same slots with shapes of its own, so that the clips
 * written for leaves move its arm and sand. Both return callbacks by slot, which paint once they
 * get a Pen.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>Plants: rooted, on a stem in two pieces.</summary>
public static class Plants
{
    /// <summary>
    /// Turns add up along the chain: at .36 of attack0 stem, neck and head have -38, -32 and 48,
    /// which leaves the head at -22, so it strikes without tipping over. Both attacks end at rest,
    /// while dead shrinks root and shadow to 0 at .9.
    /// </summary>
    public static readonly Rig Rig = new("plant", """
        stem root 0,-8; center stem 0,-80; neck stem -14,-64; head neck 4,-118; face_center head 32,-152; jaw head 0,-124
        fire_view head 84,-130; leaf_f root 10,-10 ~.3; leaf_n root -10,-8 ~.3
        """,
        "shadow:ground leaf_f stem neck jaw head leaf_n", Feet: "", """
        idle 1.6
        stem.r -3~4; neck.r -5~5@.15; head.r -4~5@.3; jaw.r 0~-10@.2; leaf_n.r -3~5@.2; leaf_f.r 3~-5@.3

        idle0 = idle

        run .7
        root.y 0~10@0*2; stem.r -14~4; neck.r -8~10@.15; head.r -4~12@.3; jaw.r 0~-16; leaf_n.r -14~16; leaf_f.r 14~-16

        attack0 .7 once
        stem.r 0:0 .24:22 .36:-38 .48:-34 .7:0; neck.r 0:0 .24:24 .36:-32 .48:-28 .7:0; head.r 0:0 .24:-10 .36:48 .48:42 .7:0;
        jaw.r 0:0 .24:-36 .33:-44 .38:0 .7:0; leaf_n.r 0:0 .24:-14 .38:16 .7:0; leaf_f.r 0:0 .24:14 .38:-16 .7:0

        attack1 .8 once
        stem.r 0:0 .3:12 .4:-8 .55:-6 .8:0; neck.r 0:0 .3:20 .4:-12 .55:-10 .8:0; head.r 0:0 .3:14 .4:-4 .8:0;
        jaw.r 0:0 .32:-4 .4:-42 .56:-38 .66:0; root.sy 0:1 .3:.92 .4:1.06 .55:1 .8:1

        dead .9 once
        stem.r 0:0 .2:14 .55:50 .64:46 .74:50; neck.r 0:0 .2:10 .55:44; head.r 0:0 .2:-20 .55:20; jaw.r 0:-20 .55:-30; leaf_n.r 0:0 .55:24;
        leaf_f.r 0:0 .55:-24; root.sx 0:1 .74:1 .8:1.1 .9:0; root.sy 0:1 .74:1 .8:1.08 .9:0; ground.sx 0:1 .8:1 .9:0

        appear .6 once
        root.sy 0:.1 .3:1.14 .45:.95 .6:1; root.sx 0:.6 .3:.94 .45:1.03 .6:1; all.a 0:0 .06:1
        """);

    public static Parts Maneater()
    {
        Mat m = "#c8447a", green = "#5aa84a";
        // Comes first because it creates the table that the parts below are put into.
        var parts = Rooted(green);
        parts["stem"] = g =>
        {
            foreach (var (x, y, turn) in new[] { (-22f, -36f, -70f), (5, -42, 60) })
                g.Spike(x, y, turn, 14, Creature.Ivory);
            g.Body("-14,0 -16,-20 -26,-44 -26,-70 -6,-74 0,-50 12,-24 16,0", green, 6, () => g.Line("0,-4 -8,-36 -14,-70", green.Light, 3));
        };
        parts["neck"] = g =>
        {
            g.Spike(-20, -92, -55, 14, Creature.Ivory);
            g.Body("-26,-60 -24,-84 -10,-108 4,-126 18,-116 6,-92 -4,-72 -6,-58", green, 6);
        };
        parts["jaw"] = g =>
        {
            g.Body("-40,-130 0,-122 50,-126 82,-134! 78,-106 44,-86 4,-86 -28,-102", m, 9, () =>
            {
                // The flesh reaches above the jaw's outline, to -144 against -134, and so depends
                // on Body keeping it within the shape.
                g.Fill("-44,-140! 90,-144! 82,-122 40,-112 0,-112 -30,-120", Hex("#8a2444"));
                g.Fill(Ell(36, -122, 26, 8), Hex("#ff7a90"));
            });
            // The teeth climb with the edge of the jaw, which rises to the right: the first starts
            // at 4,-118 and the last at 64,-123.6.
            for (int i = 0; i < 5; i++)
                g.Body($"{4 + i * 15},{-118 - i * 1.4f}! {14 + i * 15},{-119 - i * 1.6f}! " +
                $"{10 + i * 15},{-134 - i * 1.4f}!", Creature.Ivory, 1, 2.6f, 0);
        };
        parts["head"] = g =>
        {
            // Petals go before the head, which covers their feet.
            foreach (var (x, y, turn) in new[] { (-44f, -164f, -78f), (-34, -190, -44), (-6, -206, -12), (26, -204, 18) })
                g.At(x, y, () => g.Body("-13,14 -17,-8 0,-34! 17,-8 13,14", "#ffc04a", 5, () => g.Line("0,12 0,-20", Hex("#e08a2a"), 2.4f)),
                    turn);
            g.Body("-48,-126 -52,-158 -28,-192 12,-202 54,-188 82,-156 90,-130! 60,-132 20,-126 -20,-118", m, 11, () =>
            {
                foreach (var (x, y, r) in new[] { (-30f, -158f, 8f), (-12, -182, 7), (20, -190, 9), (60, -172, 8), (-28, -134, 5) })
                    g.Fill(Ell(x, y, r, r * .85f), m.Light);
            });
            for (int i = 0; i < 5; i++)
                g.Tooth(12 + i * 16, -127 - i * .9f, 5, 15);
            g.Eye(18, -156, 12, 11, "#c8601c", m, 20, true, "#fff0a0");
            g.Eye(52, -154, 9, 10, "#c8601c", m, -18, true, "#fff0a0");
        };
        return parts;
    }

    public static Parts Cactus()
    {
        Mat m = "#5ab07a", sand = "#e8c080";
        var parts = Creature.WithShadow(54);
        void Ribs(Pen g, params string[] lines)
        {
            foreach (var l in lines)
                g.Line(l, m.Dark, 2.8f);
        }
        // A pair is the centre of a cross of two strokes, 10 wide and 8 high.
        void Needles(Pen g, params (float X, float Y)[] at)
        {
            foreach (var (x, y) in at)
            {
                g.Line($"{x - 5},{y - 4} {x + 5},{y + 4}", Hex("#fff6dc"), 2);
                g.Line($"{x + 5},{y - 4} {x - 5},{y + 4}", Hex("#fff6dc"), 2);
            }
        }
        // The slot names are those of the rig, not of what is seen: leaf_f holds the right arm,
        // leaf_n the heap of sand at the foot, and neck the left arm.
        parts["leaf_f"] = g => g.Body("30,-70 52,-70 54,-96 62,-106 74,-96 74,-60 58,-46 30,-48", m.Far, 6);
        parts["leaf_n"] = g => { g.Body("-58,0 -40,-14 0,-17 42,-14 58,0 30,6 -30,6", sand, 5); };
        parts["stem"] = g =>
        {
            g.Body("-38,0 -44,-30 -40,-80 40,-80 44,-30 38,0", m, 9, () =>
                Ribs(g, "-22,-2 -24,-40 -22,-84", "20,-2 24,-40 20,-84", "0,0 0,-40 0,-84"));
            Needles(g, (-34, -40), (12, -26), (-10, -18), (34, -54));
        };
        parts["neck"] = g =>
        {
            g.Body("-36,-66 -52,-66 -58,-80 -54,-110 -64,-120 -78,-110 -80,-74 -64,-48 -36,-44", m, 6, () =>
                Ribs(g, "-40,-54 -60,-62 -67,-80 -66,-112"));
            Needles(g, (-70, -90), (-54, -62));
        };
        parts["head"] = g =>
        {
            // Its lower end at -70 overlaps the top of the stem at -80, so that small turns
            // between the two open no gap.
            g.Body("-41,-70 -42,-120 -30,-160 0,-174 32,-160 44,-120 42,-70 0,-64", m, 10, () =>
                Ribs(g, "-22,-66 -26,-120 -14,-166", "22,-66 28,-120 16,-166", "0,-170 0,-150"));
            Needles(g, (-32, -136), (-30, -86), (36, -140));
            // Five petals turned about one foot at -4,-174 by -56, -28, 0, 28 and 56 degrees.
            for (int i = 0; i < 5; i++)
                g.At(-4, -174, () => g.Body("-6,0 -9,-14 0,-24! 9,-14 6,0", "#f0649a", 4, 3), -56 + i * 28);
            g.Eye(-4, -120, 11, 13, "#3a2a4a", m, 16);
            g.Eye(28, -120, 9, 12, "#3a2a4a", m, -16);
            g.Maw("0,-96! 14,-99 28,-96! 24,-82 14,-79 4,-84", m, 14, -80, 8, () => g.Fill(Box(0, -100, 30, -94), SKColors.White));
            g.Cheek(-20, -100, 7);
        };
        return parts;
    }

    /// <summary>
    /// Drawn to the left of its foot. flip scales the width only, and its sign chooses the side:
    /// with x 10 and flip -.7 the tip at -96 lands at 77.2.
    /// </summary>
    private static void Leaf(Pen g, float x, float flip, Mat m) =>
        g.At(x, -8, () => g.Body("8,4 -10,-24 -44,-40 -84,-30 -96,-10! -70,-12 -58,2! -40,-2 -24,8! -10,2", m, 7, () =>
        {
            g.Line("4,0 -40,-22 -92,-12", m.Line, 2.6f);
            foreach (var (x0, y0, x1, y1) in new[] { (-30f, -18f, -40f, -34f), (-56, -20, -66, -30), (-36, -18, -40, -4), (-60, -18, -66, -8) })
                g.Line($"{x0},{y0} {x1},{y1}", m.Dark, 2.4f);
        }), 0, flip, 1);

    private static Parts Rooted(Mat leaf)
    {
        var parts = Creature.WithShadow(62);
        parts["leaf_f"] = g => Leaf(g, 10, -1, leaf.Far);
        // Two near leaves share the slot and sway as one. The right one is narrower, so the far
        // leaf, whose tip is at 106, shows beyond it.
        parts["leaf_n"] = g => { Leaf(g, -8, 1, leaf); Leaf(g, 10, -.7f, leaf); };
        return parts;
    }
}
