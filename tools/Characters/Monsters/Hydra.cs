/*
 * Assembles a monster with three necks from three Neck records. The static side builds one rig for
 * all instances, generating bones, slots and breath tracks from necks, while Draw returns
 * callbacks by slot that paint in the colours of the instance. AddNeck supplies edges, pieces, jaw
 * and head; Draw adds body, legs, tail and breath. The clips spell out a, b and c by hand, so a
 * change of Ids must be carried into them.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>The boss of the guild: three dragon heads on one armoured body, in the colours of the day.</summary>
public sealed class Hydra(Mat hide, Mat belly, Mat fin, string gem)
{
    private static readonly Mat gold = "#e0b050", horn = "#f6e2b8";

    /// <summary>
    /// The joints of a neck in drawing space: on the body, at the bend and at the head. Scale sizes
    /// the head and the breath, and through AddNeck the thickness.
    /// </summary>
    private sealed record Neck(string Id, float X, float Y, float MidX, float MidY, float HeadX, float HeadY, float Scale);

    /// <summary>
    /// Must stay above Rig: static fields are set in the order they are written, and Rig's
    /// initializer reads this array, which would still be null.
    /// </summary>
    private static readonly Neck[] necks =
        [new("a", 30, -130, 70, -190, 104, -228, .78f), new("b", 4, -146, -6, -226, 22, -282, .96f),
            new("c", -26, -128, -62, -184, -34, -236, .92f)];

    /// <summary>
    /// Neck a lies behind the others, head included, whereas heads b and c come after the body and
    /// so in front of it. The breath slots end in a dash and start empty; attack2 fills them
    /// through Breathe. The text of the clips is interpolated, so a brace in it starts an
    /// expression.
    /// </summary>
    public static readonly Rig Rig = new("hydra",
        "body root 0,-70; center body 0,-100; tail body -60,-56 ~.4; leg_f body 44,-64; leg_n body -22,-64"
        + string.Concat(necks.Select(Bones)) + "; face_center head 40,-290; fire_view head 104,-270",
        string.Join(' ', "shadow:ground tail leg_f", NeckSlots("a"), "jaw_a head_a", NeckSlots("b"), NeckSlots("c"),
            "body leg_n jaw_b head jaw_c head_c breath_a- breath_b- breath_c-"),
        Feet: "leg_f:52,0 leg_n:-14,0", $"""
        idle 2.4
        body.y 0~-4*2; neck_a.r -3~4; upper_a.r -5~5@.15; head_a.r -4~8@.3; neck_b.r 3~-3@.2; upper_b.r 5~-5@.35; head.r -6~6@.5;
        neck_c.r -3~4@.4; upper_c.r -6~5@.55; head_c.r -6~8@.7; jaw_a.r 0~-8; jaw_b.r 0~-8@.3; jaw_c.r 0~-8@.6

        idle0 = idle

        run 1
        body.y -4~5@0*2; body.r -2~2@0*2; neck_a.r -4~5@0*2; neck_b.r -5~4@.1*2; neck_c.r -4~5@.2*2; head.r -4~6@.2*2; head_a.r -4~6@.3*2;
        head_c.r -4~6@.1*2; leg_n.step 28,16; leg_f.step 28,16@.5

        attack0 .9 once
        body.x 0:0 .3:-16 .42:26 .62:24 .9:0; neck_c.r 0:0 .3:20 .42:-50 .56:-44 .9:0; upper_c.r 0:0 .3:16 .42:-44 .56:-38 .9:0;
        head_c.r 0:0 .3:-14 .42:60 .56:52 .9:0; jaw_c.r 0:0 .3:-34 .4:-40 .46:0
        neck_b.r 0:0 .34:14 .48:-24 .62:-20 .9:0; upper_b.r 0:0 .34:14 .48:-26 .62:-22 .9:0; head.r 0:0 .34:-10 .48:30 .62:26 .9:0;
        jaw_b.r 0:0 .36:-34 .46:-40 .54:0; neck_a.r 0:0 .3:10 .44:-10 .9:0; jaw_a.r 0:0 .3:-20 .6:-20 .9:0
        leg_f.foot 0:0,0 .28:0,0 .35:16,10 .43:26,0 .64:26,0 .76:12,8 .9:0,0

        attack1 1.8 once
        body.x 0:0 .3:-18 .42:18 .7:14 .84:30 1.16:18 1.3:34 1.5:28 1.8:0; body.y 0:0 .3:5 .42:-6 1.3:-8 1.8:0
        neck_a.r 0:0 .3:24 .42:-34 .54:-28 .8:0; upper_a.r 0:0 .3:20 .42:-34 .54:-28 .8:0; head_a.r 0:0 .3:-14 .42:50 .54:42 .8:0
        jaw_a.r 0:0 .3:-40 .4:-44 .45:0; neck_c.r 0:0 .5:10 .72:26 .84:-50 .96:-44 1.2:0; upper_c.r 0:0 .72:18 .84:-46 .96:-40 1.2:0
        head_c.r 0:0 .72:-14 .84:62 .96:54 1.2:0; jaw_c.r 0:0 .72:-40 .82:-44 .87:0; neck_b.r 0:0 .9:8 1.16:24 1.3:-40 1.5:-34 1.8:0
        upper_b.r 0:0 1.16:18 1.3:-40 1.5:-34 1.8:0; head.r 0:0 1.16:-12 1.3:50 1.5:42 1.8:0; jaw_b.r 0:0 1.16:-42 1.28:-46 1.33:0
        tail.r 0:0 .42:12 .7:-6 .84:14 1.1:-6 1.3:18 1.8:0; leg_f.foot 0:0,0 .28:0,0 .35:10,10 .43:18,0 1.54:18,0 1.66:8,8 1.8:0,0

        attack2 1.8 once
        neck_a.r 0:0 .44:14 .6:-10 1.4:-8 1.8:0; neck_b.r 0:0 .44:16 .6:-8 1.4:-8 1.8:0; neck_c.r 0:0 .44:16 .6:-14 1.4:-12 1.8:0
        body.sx 0:1 .44:1.06 .6:.98 1.8:1; head_a.r 0:0 .44:18 .6:-8 .8:-2 1:-8 1.2:-2 1.4:-8 1.8:0
        head.r 0:0 .44:24 .6:-10 .8:-4 1:-10 1.2:-4 1.4:-10 1.8:0; head_c.r 0:0 .44:22 .6:-10 .8:-4 1:-10 1.2:-4 1.4:-10 1.8:0
        jaw_a.r 0:0 .44:-4 .58:-42 1.4:-40 1.6:0; jaw_b.r 0:0 .44:-4 .58:-42 1.4:-40 1.6:0; jaw_c.r 0:0 .44:-4 .58:-42 1.4:-40 1.6:0
        body.y 0:0 .44:6 .6:-7 1.4:-6 1.8:0; {string.Join("; ", necks.Select(n => Breathe("breath_" + n.Id)))}

        dead 2.2 once
        root.x 0:0 .12:-14 .4:-10; body.y 0:0 .15:6 .5:0 1.3:-22 1.4:-18 1.5:-22; body.r 0:0 .15:6 .5:0; neck_a.r 0:0 .2:16 .4:10 .7:-56
        upper_a.r 0:0 .4:0 .7:-40; head_a.r 0:0 .2:20 .7:24 .8:16 .9:22; neck_c.r 0:0 .2:16 .66:10 .98:-66; upper_c.r 0:0 .66:0 .98:-44
        head_c.r 0:0 .2:20 .66:0 .98:20; neck_b.r 0:0 .2:16 .9:12 1.3:-62; upper_b.r 0:0 .9:6 1.3:-40
        head.r 0:0 .2:24 .9:16 1.3:22 1.4:12 1.5:18; tail.r 0:0 1.3:18; jaw_a.r 0:0 .2:-34 .8:-10; jaw_b.r 0:0 .2:-36 .9:-30 1.4:-10
        jaw_c.r 0:0 .2:-34 1:-10; all.a 0:1 2.02:1 2.2:0

        appear 2 once
        root.sy 0:.04 .3:.4 .42:.36 .7:.74 .82:.7 1.06:1.1 1.18:.96 1.3:1; root.sx 0:.9 .82:.96 1.06:.97 1.18:1.04 1.3:1; all.a 0:0 .08:1
        neck_c.r 0:-40 .3:14 .5:0 1.2:14 1.4:-8 1.7:0; neck_a.r 0:-50 .4:-50 .7:12 .9:0 1.2:14 1.4:-8 1.7:0
        neck_b.r 0:-60 .8:-50 1.06:16 1.3:-6 1.7:0; jaw_c.r 0:0 .3:-36 .5:0 1.2:0 1.34:-42 1.64:-40 1.8:0
        jaw_a.r 0:0 .56:0 .7:-36 .9:0 1.2:0 1.34:-42 1.64:-40 1.8:0; jaw_b.r 0:0 1.16:0 1.32:-44 1.64:-42 1.8:0
        head.r 0:-20 1.1:18 1.34:-8 1.44:0 1.54:-8 1.64:0 2:0; head_a.r 0:0 1.2:16 1.34:-8 1.44:0 1.54:-8 1.64:0
        head_c.r 0:0 1.2:16 1.34:-8 1.44:0 1.54:-8 1.64:0
        """);

    public Parts Draw()
    {
        var parts = Creature.WithShadow(120);
        // short enough to stay on the screen behind so broad a body
        parts["tail"] = g => g.At(-12, 0, () =>
        {
            foreach (var (x, y, turn) in new[] { (-96f, -50f, -34f), (-128, -34, -12), (-160, -36, 18) })
                g.Spike(x, y, turn, 22, fin);
            g.Body("-46,-92 -90,-60 -130,-40 -166,-44 -192,-70 -196,-104! -176,-34 -136,-6 -90,-2 -40,-16", hide, 9, () =>
            {
                g.Scales(hide, -196, -90, -40, -10, 17);
                g.Line("-188,-60 -150,-18 -90,-10 -40,-24", belly.Base, 9);
            });
            g.Body("-188,-92! -214,-106 -214,-138! -196,-126 -180,-136! -172,-110", fin, 5);
        }, 0, .74f, 1);
        // Each turn of the loop has its own slot, x and m, so a callback keeps the leg it was made
        // for. The shape is drawn about x 0 and then moved to x.
        foreach (var (slot, x, m) in new[] { ("leg_f", 44f, hide.Far), ("leg_n", -22, hide) })
            parts[slot] = g => g.At(x, 0, () =>
            {
                g.Body("-32,-60 -14,-90 20,-86 32,-58 22,-30 28,-16 42,-6 38,2 -20,2 -24,-22", m, 9, () =>
                    g.Scales(m, -32, -84, 26, -34, 15));
                g.Body("-26,-34! 0,-26 26,-36! 28,-18! 4,-10 -26,-16!", gold, 5, () => g.Line("-26,-28 2,-20 28,-30", gold.Dark, 2.6f));
                for (int i = 0; i < 3; i++)
                    g.Body($"{4 + i * 13},-9! {16 + i * 13},-9! {14 + i * 13},4!", horn, 2, 2.8f, 0);
            });
        // Comes after the neck pieces in the slot order, so body and collar cover the roots of the
        // necks.
        parts["body"] = g =>
        {
            foreach (var (x, y, turn) in new[] { (-70f, -88f, -70f), (-62, -116, -54), (-42, -140, -36) })
                g.Spike(x, y, turn, 26, fin);
            g.Body("-62,-40 -76,-80 -64,-122 -34,-152 10,-162 54,-148 76,-108 72,-62 48,-34 -20,-28", hide, 12, () =>
            {
                g.Scales(hide, -76, -150, 30, -40, 18);
                // Reaches past the body's outline, to x 90 where that ends at 76, and so depends
                // on Body keeping inner drawing within the shape.
                g.Fill("22,-170! 34,-130 26,-80 4,-24! 90,-24! 90,-170!", belly.Base);
                for (int i = 0; i < 7; i++)
                    g.Line($"10,{-144 + i * 18} 50,{-136 + i * 18} 84,{-146 + i * 18}", belly.Dark, 3);
            });
            g.Body("-58,-118! -30,-140! 10,-148! 60,-138! 70,-116! 40,-104! 16,-90! -8,-104! -40,-102!", gold, 8, () =>
            {
                g.Line("-54,-112! -34,-110! -6,-112! 16,-98! 38,-112! 66,-120!", gold.Light, 3);
                g.Line("-20,-142 -16,-106", gold.Dark, 3);
                g.Line("46,-140 42,-108", gold.Dark, 3);
            });
            // Goes before the gem, so that the light lies around it and not over it.
            g.Glow(14, -120, 30, Hex(gem).A(.6f));
            g.Body("14,-140! 28,-122! 14,-102! 0,-122!", gem, 4, 3.2f, inner: () =>
                g.Fill("14,-140! 0,-122! 14,-116!", SKColors.White.A(.5f)));
            g.Scar(-52, -88, -30, -60, hide);
        };
        foreach (var n in necks)
        {
            AddNeck(parts, n);
            // Mouth also places the breath bone, so the flames turn about the point they come
            // from. The 26 degrees point them down in front, since y grows downwards.
            parts["breath_" + n.Id] = g => g.At(Mouth(n).X, Mouth(n).Y, () => Breath(g), 26, n.Scale, n.Scale);
        }
        return parts;
    }

    /// <summary>
    /// Chains neck, upper and head, so a bend at the body carries the whole neck along; the jaw
    /// turns about the head's own joint. Mouth can give fractions, as 169.52 for a, hence the
    /// invariant format: a decimal comma would be confused with the one between x and y.
    /// </summary>
    private static string Bones(Neck n) => $"; neck_{n.Id} body {n.X},{n.Y}; upper_{n.Id} neck_{n.Id} {n.MidX},{n.MidY}"
        + $"; {HeadName(n)} upper_{n.Id} {n.HeadX},{n.HeadY}; jaw_{n.Id} {HeadName(n)} {n.HeadX},{n.HeadY}"
        + FormattableString.Invariant($"; breath_{n.Id} {HeadName(n)} {Mouth(n).X:0.#},{Mouth(n).Y:0.#}");

    /// <summary>
    /// Both edges stand before both pieces. Were an edge to follow a piece, its line would cut
    /// across the neck at the bend.
    /// </summary>
    private static string NeckSlots(string id) => $"edge_neck_{id}:neck_{id} edge_upper_{id}:upper_{id} neck_{id} upper_{id}";

    /// <summary>
    /// 84 grows with the head but 14 does not: for b this gives 22 + 84 * .96 = 102.64 and -282 +
    /// 14 = -268.
    /// </summary>
    private static SKPoint Mouth(Neck n) => new(n.HeadX + 84 * n.Scale, n.HeadY + 14);

    /// <summary>
    /// The times belong to attack2: the picture comes at .56, as the jaws reach their widest at
    /// .58, and goes at 1.46, when its alpha is down to 0. In between sx and sy swing against each
    /// other, .94 and 1.1 at .8, which makes the flame flicker.
    /// </summary>
    private static string Breathe(string slot) => $"{slot}= .56:{slot} 1.46:-; {slot}.a .56:.4 .64:1 1.34:1 1.46:0; "
        + $"{slot}.sx .56:.2 .68:1.08 .8:.94 .92:1.06 1.04:.94 1.16:1.06 1.28:.96 1.46:.7; {slot}.sy .56:.5 .68:.9 .8:1.1 .92:.9 1.04:1.1 1.16:.9 1.28:1.1 1.46:.5";

    /// <summary>
    /// The middle head is plain head because face_center and fire_view in the rig hang on that
    /// name, and the clips turn head.r.
    /// </summary>
    private static string HeadName(Neck n) => n.Id == "b" ? "head" : "head_" + n.Id;

    /// <summary>In the colour of the gem, down to whoever stands before him.</summary>
    private void Breath(Pen g)
    {
        Mat m = gem;
        // Three flames from wide and see-through to narrow and light, reaching 226, 210 and 178
        // from the mouth at 0,0; in the reverse order the wide ones would cover the light core.
        g.Fill("0,-8! 60,-34 130,-54 200,-72! 196,-40 222,-30! 206,0 226,26! 200,38 204,70! 130,52 60,34 0,8!", m.Base.A(.6f), 7);
        g.Fill("0,-6! 60,-26 126,-42 186,-54! 184,-30 208,-18! 194,4 210,24! 186,30 186,52! 126,40 60,26 0,6!", m.Base.A(.9f));
        g.Fill("2,-4! 56,-15 110,-24 160,-30! 154,-10 178,2! 156,12 160,28! 110,22 56,14 2,4!", Mix(m.Light, SKColors.White, .35f));
        g.Fill(Star(0, 0, 24, 7, .5f), SKColors.White);
    }

    private void AddNeck(Parts parts, Neck n)
    {
        var m = n.Id == "a" ? hide.Far : hide;
        // The radius at the bend, 30.96 for b. The lower piece tapers from w + 5 to w and the
        // upper from w to w - 5, so they meet with equal width.
        float w = 26 * n.Scale + 6;
        foreach (var (piece, x0, y0, x1, y1, r0, r1) in new[]
            { ("neck", n.X, n.Y, n.MidX, n.MidY, w + 5, w), ("upper", n.MidX, n.MidY, n.HeadX, n.HeadY, w, w - 5) })
        {
            // the outlines of both pieces lie below both, so that they look like one neck however it bends
            parts[$"edge_{piece}_{n.Id}"] = g => Along(g, x0, y0, x1, y1, length =>
            {
                // Along puts the start of the piece at 0,0 and its end at 0,-length, so t is the
                // share of the way up. For the lower piece of a, 40 to the right and 60 up, length
                // is 72.1 and the turn 33.7 degrees.
                foreach (var t in new[] { .25f, .7f })
                    g.Spike(-r0 + 3, -length * t, -78, 17, fin);
                // 1.9 wider than the radius while the piece itself is 1.9 narrower, which leaves
                // 3.8 of line showing around it.
                g.Fill(Limb(0, 0, r0 + 1.9f, 0, -length, r1 + 1.9f), m.Line);
            });
            parts[$"{piece}_{n.Id}"] = g => Along(g, x0, y0, x1, y1, length =>
                g.Body(Limb(0, 0, r0 - 1.9f, 0, -length, r1 - 1.9f), m, 0, 0, 0, () =>
                {
                    g.Scales(m, -r0, -length - r1, r0, r0, 14);
                    g.Fill(Box(r0 * .35f, -length - r0, r0 + 4, r0), m.Light.A(.55f), 4);
                    g.Fill(Box(-r0, -length - r1, -r0 * .6f, r0), m.Dark.A(.6f), 3);
                }));
        }
        // Jaw and head are scaled about the same point, so they fit together at any Scale. The jaw
        // has a slot of its own to open by itself.
        parts["jaw_" + n.Id] = g => g.Scaled(n.HeadX + 4, n.HeadY - 8, n.Scale, () => Dragons.Jaw(g, belly));
        parts[HeadName(n)] = g => g.Scaled(n.HeadX + 4, n.HeadY - 8, n.Scale, () =>
        {
            Dragons.Head(g, m, belly, fin, n.Id switch { "a" => "#58e08a", "b" => "#ffc83a", _ => "#ff6a5a" });
            if (n.Id == "b")
                g.Body("-30,-42! -26,-70! -8,-56! 6,-80! 18,-54! 36,-62! 34,-36! 0,-48", gold, 4, 3.2f);
        });
    }

    /// <summary>Draws upwards from one joint to the next.</summary>
    private static void Along(Pen g, float x0, float y0, float x1, float y1, Action<float> draw) =>
        g.At(x0, y0, () => draw(SKPoint.Distance(new(x0, y0), new(x1, y1))), MathF.Atan2(x1 - x0, y0 - y1) * 180 / MathF.PI);
}
