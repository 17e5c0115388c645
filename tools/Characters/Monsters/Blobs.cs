/*
 * Draws the slimes and the mushroom and holds the one rig that moves them. Slime and Mushroom both
 * start from Bursting, which lays down the shadow, the splat, the pop and the five drops, and then
 * add their own body, face, back and top to the same Parts. The keys must match the slot names in
 * the rig, for its tracks switch parts by these names. The parts are delegates, so nothing is
 * painted while the table is put together.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>Soft creatures without legs, which hop and squash.</summary>
public static class Blobs
{
    /// <summary>
    /// Slots are listed from back to front, and those with a trailing dash stay empty until a track
    /// names a part for them. Tracks count y upwards, though drawings count it downwards: root.y 92
    /// is a high leap. In the death, body, back and face vanish at .39, the moment splat, pop and
    /// drops appear, so these times must move together. The run ends on the values it starts with,
    /// such as body.sx 1.16, so that it loops without a jump.
    /// </summary>
    public static readonly Rig Rig = new("blob", """
        body root 0,0; center body 0,-46; head body 10,-40; face_center head 12,-42; top body 0,-88 ~.7; fire_view body 66,-40
        splat root 0,0; pop root 0,-50; drop_0 root 0,-50; drop_1 root 0,-50; drop_2 root 0,-50; drop_3 root 0,-50; drop_4 root 0,-50
        """,
        "shadow:ground splat- back:body body face:head top drop_0- drop_1- drop_2- drop_3- drop_4- pop-", Feet: "", """
        idle 1.2
        body.sx 1~1.06; body.sy 1~.93; head.y 0~-2

        idle0 = idle

        run .6
        root.y 0:0 .12:0 .32:36 .52:0 .6:0; body.sx 0:1.16 .13:1.1 .24:.9 .46:.95 .53:1.1 .6:1.16;
        body.sy 0:.8 .13:.86 .24:1.16 .46:1.06 .53:.88 .6:.8; head.y 0:-4 .3:4 .6:-4

        attack0 .6 once
        body.sx 0:1 .2:1.22 .3:.86 .42:1.12 .5:.97 .6:1; body.sy 0:1 .2:.72 .3:1.18 .42:.9 .5:1.03 .6:1;
        root.x 0:0 .2:-16 .31:58 .4:52 .6:0; root.y 0:0 .2:0 .27:30 .36:0 .42:0 .5:12 .6:0

        attack1 .7 once
        root.y 0:0 .18:0 .36:92 .48:0; body.sx 0:1 .16:1.24 .26:.84 .44:.9 .51:1.32 .6:.95 .7:1;
        body.sy 0:1 .16:.7 .26:1.2 .44:1.1 .51:.62 .6:1.08 .7:1; root.x 0:0 .18:0 .46:44 .56:44 .7:0

        attack2 .8 once
        body.sx 0:1 .12:1.16 .2:1.06 .28:1.2 .36:1.1 .44:1.28 .5:1.18 .56:1.4 .62:1.5 .8:1
        body.sy 0:1 .12:.9 .2:1.04 .28:.96 .36:1.1 .44:1.04 .5:1.2 .56:1.24 .62:1.34 .8:1
        root.x .2:0 .24:3 .28:-3 .32:3 .36:-3 .4:4 .44:-4 .48:4 .52:-4 .56:4 .6:0; pop= .5:pop .7:-; pop.s .5:.2 .6:1.3 .7:1.6
        pop.a .5:.5 .6:1 .7:0; face= 0:hurt .7:face

        dead .9 once
        body.sx 0:1 .07:.74 .17:1.1 .22:1.04 .27:1.12 .32:1.06 .39:1.42; body.sy 0:1 .07:1.2 .17:.96 .22:1.04 .27:.98 .32:1.04 .39:1.3
        root.x 0:0 .07:-16 .2:-22; head.y 0:0 .07:8 .2:0; top.y .39:0 .39:0 .6:70 .86:-60; top.r .39:0 .6:60 .86:200; top.x .39:0 .86:-36
        top.s 0:1 .7:1 .88:0; splat.s 0:.2 .4:.3 .47:1.1 .6:1 .72:1 .9:0; pop.s 0:.3 .39:.3 .44:1.2 .5:1.4
        pop.a 0:1 .45:1 .52:0; drop_0.x .39:-10 .8:-118; drop_0.y .39:10 .56:66 .8:-40; drop_1.x .39:-4 .8:-58
        drop_1.y .39:20 .6:118 .84:-40; drop_2.x .39:4 .8:42; drop_2.y .39:20 .6:132 .86:-40; drop_3.x .39:10 .8:104
        drop_3.y .39:10 .57:76 .8:-40; drop_4.x .39:0 .72:138; drop_4.y .39:0 .5:28 .72:-40; face= 0:hurt .39:-; body= .39:-; back= .39:-
        splat= .39:splat; pop= .39:pop .52:-; drop_0= .39:drop_0 .8:-; drop_1= .39:drop_1 .84:-; drop_2= .39:drop_2 .86:-
        drop_3= .39:drop_3 .8:-; drop_4= .39:drop_4 .72:-; ground.sx 0:1 .39:1.1 .5:0

        appear .55 once
        body.sy 0:.1 .25:1.22 .38:.9 .48:1.04 .55:1; body.sx 0:1.5 .25:.86 .38:1.07 .48:.98 .55:1; all.a 0:0 .12:1
        """);

    /// <summary>
    /// The word in top chooses the kind: "flame" adds fire at the back and glowing cracks, "leaf"
    /// adds a sprout and a friendlier face, and another word gives a plain slime with fangs. A
    /// flame slime gets no top part, and a leaf slime no back part.
    /// </summary>
    public static Parts Slime(Mat m, string eye, string top)
    {
        // A flame slime bursts in the orange of its fire instead of its skin colour.
        var parts = Bursting(62, top == "flame" ? "#ffa02a" : m);
        bool friendly = top == "leaf";
        if (top == "flame")
            parts["back"] = g => g.Body("-64,-8! -88,-40 -76,-72 -90,-104! -58,-92 -52,-72! -56,-108 -30,-138! -26,-110 -12,-96! 4,-122 " +
                "-6,-160! 30,-134 28,-100! 42,-110 48,-136! 68,-104 56,-74! 72,-80 86,-98! 90,-50 64,-8!", "#ffa02a", 8, () =>
                    g.Fill("-54,-8! -74,-44 -66,-68! -50,-64 -42,-60! -44,-94 -32,-108! -22,-90 -8,-84! 8,-104 6,-124! 22,-110 24,-88! " +
                    "40,-92 46,-104! 54,-84 46,-62! 60,-60 70,-66! 72,-40 54,-8!", Hex("#fff0a0")));
        parts["body"] = g =>
        {
            g.Body("-60,1 -70,-18 -58,-60 -28,-92 8,-99 42,-84 62,-48 71,-16 60,2 30,5 -30,5", m, 10, () =>
            {
                g.Fill(Ell(4, -14, 52, 26), m.Light.A(.75f), 9);
                g.Fill(Ell(-2, -96, 46, 22), Mix(m.Base, m.Dark, .35f).A(.4f), 8);
                // Each bubble gets a white glint up and to the left by .3 of its radius: the one
                // at (-40, -30) with radius 5 shines at (-41.5, -31.5) with radius 1.75.
                foreach (var (x, y, r) in new[] { (-40f, -30f, 5f), (46, -22, 4), (-28, -14, 3), (34, -8, 2.6f), (-50, -18, 2.4f) })
                {
                    g.Fill(Ell(x, y, r), m.Light.A(.9f));
                    g.Fill(Ell(x - r * .3f, y - r * .3f, r * .35f), SKColors.White);
                }
                if (top == "flame")
                    foreach (var crack in new[] { "-60,-30 -40,-20 -34,-4", "60,-34 44,-24 40,-4",
                    "-20,-96 -26,-80 -18,-72", "24,-96 32,-82 28,-74" })
                    {
                        // The broad orange stroke goes first, so that the thin pale one leaves it
                        // showing as a glow on both sides.
                        g.Line(crack, Hex("#ffb02e"), 7);
                        g.Line(crack, Hex("#fff0a0"), 3);
                    }
            });
            // Painted after the body is finished, so the gloss lies above the cracks and bubbles
            // too.
            g.Fill("-46,-56 -34,-78 -16,-88 -12,-80 -28,-68 -36,-50", SKColors.White.A(.85f));
            g.Fill(Ell(-42, -40, 4.5f, 6, 20), SKColors.White.A(.8f));
        };
        var gaze = new Gaze(-46, 14.5f, (-12, 12), (36, 10), eye, m, (friendly ? 0 : 18, 18));
        // The loop variable is new in each round, so each delegate keeps its own mood although it
        // runs later. All of them share one gaze.
        foreach (var mood in Face.Moods)
            parts[Face.PartOf(mood)] = g => DrawFace(g, gaze, mood, friendly);
        if (friendly)
            parts["top"] = Sprout;
        return parts;
    }

    /// <summary>
    /// Eyes first, then cheeks or a pale blue drop, then the mouth. Friendliness touches only the
    /// fangs here; its effect on the eyes is already inside the gaze.
    /// </summary>
    private static void DrawFace(Pen g, Gaze gaze, string mood, bool friendly)
    {
        gaze.Draw(g, mood);
        if (mood == "hurt")
            g.Fill("58,-82! 66,-68 58,-60 50,-68", Hex("#a8e4ff"));
        else
        {
            g.Cheek(-26, -27, 8);
            g.Cheek(50, -27, 6);
        }
        // A mood without a case of its own falls to the default grin, so a new mood draws a face
        // even before it has a mouth.
        switch (mood)
        {
            case "hurt": g.Maw("-2,-20! 6,-31 22,-31 30,-20! 14,-14", gaze.Lid, 14, -14, 9); break;
            case "angry": g.Maw("0,-16! 6,-26 20,-26 27,-16! 13,-19", gaze.Lid, 14, -14, 0); break;
            case "worried": g.Line("0,-18 6,-25 13,-20 20,-25 27,-18", gaze.Lid.Line, 4); break;
            case "surprised": g.Maw("13,-30 21,-20 13,-10 5,-20", gaze.Lid, 13, -10, 6); break;
            case "puzzled": g.Maw("5,-19! 9,-25 19,-28 23,-23 18,-17 11,-16", gaze.Lid, 14, -14, 5); break;
            case "blink": g.Line("4,-23 13,-19 23,-23", gaze.Lid.Line, 4); break;
            case "happy": g.Maw("-2,-31! 13,-28 30,-31! 24,-13 13,-8 3,-14", gaze.Lid, 13, -8, 10); break;
            default:
                // Friendly slimes pass null in place of the drawing that adds two white fangs.
                g.Maw("2,-30! 13,-27 26,-30! 22,-17 13,-13 5,-18", gaze.Lid, 13, -12, 8, friendly ? null : () =>
                {
                    g.Fill("5,-30! 11,-28! 8,-21!", SKColors.White);
                    g.Fill("17,-28! 23,-30! 20,-21!", SKColors.White);
                });
                break;
        }
    }

    /// <summary>
    /// The stalk starts at y -90, right by the top bone at -88, so turning that bone tips the
    /// sprout about its foot. The leaves come after the stalk and cover its end.
    /// </summary>
    public static void Sprout(Pen g)
    {
        Mat leaf = "#7cc44a";
        g.Cord("0,-90 2,-108 -2,-118", leaf, 3.4f);
        g.Body("-2,-116! -20,-134 -46,-134! -38,-116 -20,-108", leaf, 5, () => g.Line("-2,-116 -24,-122 -44,-133", leaf.Line, 2));
        g.Body("0,-116! 12,-138 36,-142! 34,-122 18,-110", leaf, 5, () => g.Line("0,-116 18,-126 34,-140", leaf.Line, 2));
    }

    /// <summary>
    /// Feet go into the back slot and the cap into top, so the mushroom moves by the slime's tracks
    /// unchanged: when it bursts, the cap flies up and tumbles as the sprout does.
    /// </summary>
    public static Parts Mushroom()
    {
        Mat cap = "#d8484a", stem = "#ffeccc";
        var parts = Bursting(46, "#ffe9b8");
        parts["back"] = g =>
        {
            foreach (var x in new[] { -22f, 24 })
                g.Body($"{x - 13},-8 {x + 6},-13 {x + 17},1 {x - 14},3", "#c88a5a", 3);
        };
        parts["body"] = g =>
        {
            g.Body("-36,-6 -42,-34 -34,-74 36,-74 44,-34 38,-6 0,-1", stem, 8, () =>
            {
                g.Fill(Ell(0, -80, 54, 24), stem.Dark.A(.8f));
                foreach (var x in new[] { -26f, -6, 24 })
                    g.Line($"{x},-4 {x + 1},-14", stem.Dark, 2.2f);
            });
            g.Body("-40,-34 -56,-30 -60,-18 -50,-14 -36,-22", stem, 4);
            g.Body("42,-34 58,-34 64,-24 54,-18 40,-22", stem, 4);
        };
        parts["face"] = g =>
        {
            g.Eye(-8, -40, 9.5f, 12, "#7a4ab0", stem, 18);
            g.Eye(26, -40, 8, 11, "#7a4ab0", stem, -18);
            g.Maw("0,-22! 10,-25 20,-22! 16,-14 4,-14", stem, 10, -12, 6);
            g.Cheek(-20, -26, 7);
            g.Cheek(38, -27, 5);
        };
        // The only other face the mushroom needs, since the tracks of this rig ask for no mood but
        // hurt.
        parts["face:hurt"] = g =>
        {
            g.Wince(-8, -40, 10, stem);
            g.Wince(26, -40, -8, stem);
            g.Maw("0,-16! 6,-25 15,-25 21,-16! 11,-12", stem, 10, -11, 6);
        };
        parts["top"] = g =>
        {
            g.Body("-84,-58 -90,-76 -66,-116 -24,-142 14,-144 58,-122 88,-80 84,-60 40,-52 0,-50 -44,-52", cap, 12, () =>
            {
                foreach (var (x, y, rx, ry) in new[] { (-50f, -88f, 14f, 12f), (-8, -112, 19, 15), (40, -92, 14, 13), (6, -74, 9, 6),
                    (72, -70, 9, 9), (-76, -66, 7, 7) })
                {
                    // A darker ellipse, 2 lower and 1 wider all round, shows as a rim under the
                    // spot: for the first one, 15 by 13 at y -86 beneath 14 by 12 at -88.
                    g.Fill(Ell(x, y + 2, rx + 1, ry + 1), cap.Dark.A(.7f));
                    g.Fill(Ell(x, y, rx, ry), Hex("#fff2d8"));
                }
                g.Line("-88,-60 -44,-56 0,-54 40,-56 88,-62", Hex("#ffd8b0"), 4);
            });
            g.Fill("-62,-92 -48,-114 -28,-126 -26,-120 -44,-106 -54,-88", SKColors.White.A(.55f));
        };
        return parts;
    }

    /// <summary>What is left of it for a moment.</summary>
    private static Parts Bursting(float shadow, Mat m)
    {
        // The caller goes on to fill this same object, so a later part under one of these names
        // would replace what is set here.
        var parts = Creature.WithShadow(shadow);
        parts["splat"] = g => g.Body("-92,0 -78,-10 -54,-9 -34,-17 4,-14 30,-18 56,-9 84,-10 94,1 66,9 34,8 6,14 -30,9 -66,10", m, 4, () =>
            g.Fill(Ell(-30, -7, 24, 4), SKColors.White.A(.6f)));
        parts["pop"] = g =>
        {
            g.Fill(Star(0, -50, 74, 9, .62f), m.Light.A(.9f));
            g.Fill(Star(0, -50, 50, 9, .62f), SKColors.White.A(.95f));
        };
        // The index makes the names drop_0 to drop_4, and the rig lists just these five. Another
        // radius here needs a bone, a slot and tracks there. Each drop is drawn around y -50,
        // where its bone sits.
        foreach (var (i, r) in new[] { 13f, 17, 15, 12, 9 }.Index())
            parts[$"drop_{i}"] = g => g.Body(
                Creature.Drop(-50, r), m, 4, 3.2f, inner: () =>
                    g.Fill(Ell(-r * .3f, -50, r * .26f, r * .4f), SKColors.White.A(.9f)));
        return parts;
    }
}
