using SkiaSharp;
using static Quellmoor.Characters.Colors;
using static Quellmoor.Characters.Shapes;

namespace Quellmoor.Characters;

/// <summary>Soft creatures without legs, which hop and squash.</summary>
public static class Blobs
{
    public static readonly Rig Rig = new("blob", """
        body root 0,0; center body 0,-46; head body 10,-40; face_center head 12,-42; top body 0,-88 ~.7; fire_view body 66,-40
        """,
        "shadow:ground back:body body face:head top", Feet: "", """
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

        dead .8 once
        body.sy 0:1 .12:1.2 .35:.3 .42:.36 .5:.24 .8:.16; body.sx 0:1 .12:.86 .35:1.3 .42:1.24 .5:1.36 .8:1.5; head.y 0:0 .35:-6;
        all.a 0:1 .5:1 .8:0

        appear .55 once
        body.sy 0:.1 .25:1.22 .38:.9 .48:1.04 .55:1; body.sx 0:1.5 .25:.86 .38:1.07 .48:.98 .55:1; all.a 0:0 .12:1
        """);

    public static Parts Slime(Mat m, string eye, string top)
    {
        var parts = Creature.WithShadow(62);
        bool friendly = top is "leaf" or "heart";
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
                foreach (var (x, y, r) in new[] { (-40f, -30f, 5f), (46, -22, 4), (-28, -14, 3), (34, -8, 2.6f), (-50, -18, 2.4f) })
                {
                    g.Fill(Ell(x, y, r), m.Light.A(.9f));
                    g.Fill(Ell(x - r * .3f, y - r * .3f, r * .35f), SKColors.White);
                }
                if (top == "flame")
                    foreach (var crack in new[] { "-60,-30 -40,-20 -34,-4", "60,-34 44,-24 40,-4",
                    "-20,-96 -26,-80 -18,-72", "24,-96 32,-82 28,-74" })
                    {
                        g.Line(crack, Hex("#ffb02e"), 7);
                        g.Line(crack, Hex("#fff0a0"), 3);
                    }
            });
            g.Fill("-46,-56 -34,-78 -16,-88 -12,-80 -28,-68 -36,-50", SKColors.White.A(.85f));
            g.Fill(Ell(-42, -40, 4.5f, 6, 20), SKColors.White.A(.8f));
        };
        parts["face"] = g =>
        {
            g.Eye(-12, -46, 12, 15, eye, m, friendly ? 0 : 18);
            g.Eye(36, -46, 10, 14, eye, m, friendly ? 0 : -18);
            g.Cheek(-26, -27, 8);
            g.Cheek(50, -27, 6);
            g.Maw("2,-30! 13,-27 26,-30! 22,-17 13,-13 5,-18", m, 13, -12, 8, friendly ? null : () =>
            {
                g.Fill("5,-30! 11,-28! 8,-21!", SKColors.White);
                g.Fill("17,-28! 23,-30! 20,-21!", SKColors.White);
            });
        };
        if (top == "leaf")
            parts["top"] = g =>
        {
            Mat leaf = "#7cc44a";
            g.Cord("0,-90 2,-108 -2,-118", leaf, 3.4f);
            g.Body("-2,-116! -20,-134 -46,-134! -38,-116 -20,-108", leaf, 5, () => g.Line("-2,-116 -24,-122 -44,-133", leaf.Line, 2));
            g.Body("0,-116! 12,-138 36,-142! 34,-122 18,-110", leaf, 5, () => g.Line("0,-116 18,-126 34,-140", leaf.Line, 2));
        };
        if (top == "heart")
            parts["top"] = g =>
        {
            g.Cord("0,-90 4,-106 0,-116", m, 3.4f);
            g.Body("0,-112! -16,-126 -14,-142 -2,-142 1,-134! 6,-143 18,-140 17,-124", "#ff6a90", 5, () =>
                g.Fill(Ell(-7, -134, 3.4f, 2.6f, -30), SKColors.White.A(.9f)));
        };
        return parts;
    }

    public static Parts King()
    {
        Mat m = "#5a8ae0", gold = "#ffc83c", velvet = "#c83a5a";
        var parts = Slime(m, "#c83a1c", "crown");
        parts["back"] = g =>
        {   // a mantle with an ermine collar
            g.Body("-40,-84 -74,-58 -96,-16 -104,6! -70,2 -40,8 0,4 40,8 72,2 104,6! 96,-18 74,-58 40,-84", velvet, 9, () =>
            {
                foreach (var x in new[] { -84f, 84 })
                    g.Fill(Lens(x, 4, x * .9f, -30, x * .6f, -66, 4), velvet.Line.A(.6f));
                g.Line("-106,0 -70,-4 -40,2", gold.Base, 5);
                g.Line("106,0 72,-4 40,2", gold.Base, 5);
            });
        };
        parts["top"] = g =>
        {
            g.Body("-38,-80! -50,-126! -24,-108! -2,-142! 20,-110! 46,-128! 38,-80! 0,-73", gold, 8, () =>
            {
                g.Line("-44,-88 0,-81 44,-88", gold.Dark, 3);
                g.Fill("-34,-84! -40,-112! -28,-100! -24,-82!", gold.Light);
            });
            g.Body("0,-108! 9,-96! 0,-82! -9,-96!", "#e83a5a", 3, 3);
            foreach (var x in new[] { -24f, 24 })
                g.Body(Ell(x, -94, 5), "#4ad0e8", 2, 2.6f);
            foreach (var (x, y) in new[] { (-50f, -128f), (-2, -144), (46, -130) })
                g.Body(Ell(x, y, 6.5f), "#fff0b0", 2, 3);
        };
        var face = parts["face"];
        parts["face"] = g =>
        {
            face(g);
            g.Fill(Lens(-30, -64, -14, -70, 2, -54, 5), m.Line);
            g.Fill(Lens(24, -54, 36, -68, 52, -64, 5), m.Line);
            g.Scar(-30, -70, -16, -28, m);
            g.Body("13,-31! 0,-36 -14,-30 -26,-34! -16,-22 0,-22 13,-28 26,-22 40,-22 50,-34! 40,-30 26,-36", "#f4f0ff", 3, 3);
        };
        return parts;
    }

    public static Parts Mushroom()
    {
        Mat cap = "#d8484a", stem = "#ffeccc";
        var parts = Creature.WithShadow(46);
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
        parts["top"] = g =>
        {
            g.Body("-84,-58 -90,-76 -66,-116 -24,-142 14,-144 58,-122 88,-80 84,-60 40,-52 0,-50 -44,-52", cap, 12, () =>
            {
                foreach (var (x, y, rx, ry) in new[] { (-50f, -88f, 14f, 12f), (-8, -112, 19, 15), (40, -92, 14, 13), (6, -74, 9, 6),
                    (72, -70, 9, 9), (-76, -66, 7, 7) })
                {
                    g.Fill(Ell(x, y + 2, rx + 1, ry + 1), cap.Dark.A(.7f));
                    g.Fill(Ell(x, y, rx, ry), Hex("#fff2d8"));
                }
                g.Line("-88,-60 -44,-56 0,-54 40,-56 88,-62", Hex("#ffd8b0"), 4);
            });
            g.Fill("-62,-92 -48,-114 -28,-126 -26,-120 -44,-106 -54,-88", SKColors.White.A(.55f));
        };
        return parts;
    }
}
