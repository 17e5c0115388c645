using static Quellmoor.Characters.Colors;
using static Quellmoor.Characters.Effect;
using static Quellmoor.Characters.Shapes;

namespace Quellmoor.Characters;

/// <summary>What a hit looks like.</summary>
public static class Blows
{
    public static readonly Actor[] All =
    [
        Make("slash_sword", "arc:0,-80 spark:60,-60", """
            .3 once
            arc.r 0:62 .12:-14 .3:-44; arc.s 0:.8 .12:1.05 .3:1.12; arc.a 0:.3 .06:1 .16:1 .3:0;
            spark.s 0:0 .12:1 .3:.2; spark.a 0:0 .1:1 .3:0
            """, new()
            {
                ["arc"] = g => Arc(g, "-50,-164! -4,-184 56,-164 92,-112 90,-52 58,-6! 68,-54 56,-104 18,-144", Hex("#7fd8ff"), "#bfeaff"),
                ["spark"] = g => Twinkle(g, 60, -60, 22, "#9ae0ff"),
            }),
        Make("slash_dagger", "cut_0:0,-80 cut_1:0,-80", """
            .3 once
            cut_0.sx 0:.2 .08:1.1 .3:1.2; cut_0.sy 0:.6 .08:1 .3:.3; cut_0.a 0:1 .12:1 .22:0; cut_1.sx 0:.1 .08:.1 .16:1.1 .3:1.2;
            cut_1.sy 0:1 .16:1 .3:.3; cut_1.a 0:0 .08:0 .1:1 .2:1 .3:0
            """, new()
            {
                ["cut_0"] = g => g.At(0, Middle, () => Arc(g, "-88,6! 0,-14 88,-4! 0,10", Hex("#b08aff"), "#e0d0ff"), 36),
                ["cut_1"] = g => g.At(0, Middle, () => Arc(g, "-88,4! 0,-12 88,-6! 0,12", Hex("#b08aff"), "#e0d0ff"), -40),
            }),
        Make("slash_mace", "ring:0,-8 arc:0,-80 stone_0:-20,-10 stone_1:16,-10 stone_2:40,-10", """
            .45 once
            arc.r 0:60 .12:-20 .2:-30; arc.a 0:.5 .12:1 .24:0; ring.s 0:.1 .12:.2 .32:1.2 .45:1.3;
            ring.a 0:0 .12:1 .3:.8 .45:0
            stone_0.x 0:0 .12:0 .45:-44; stone_0.y 0:0 .12:0 .26:56 .45:0; stone_0.r 0:0 .45:240; stone_0.a 0:0 .11:0 .12:1 .38:1 .45:0;
            stone_1.y 0:0 .12:0 .28:80 .45:6; stone_1.r 0:0 .45:-200; stone_1.a 0:0 .11:0 .12:1 .38:1 .45:0
            stone_2.x 0:0 .12:0 .45:40; stone_2.y 0:0 .12:0 .25:48 .45:0; stone_2.r 0:0 .45:-280; stone_2.a 0:0 .11:0 .12:1 .38:1 .45:0
            """, new()
            {
                ["ring"] = g => Ring(g, 0, -8, 84, 18, "#ffc060", 7),
                ["arc"] = g => Arc(g, "-64,-160! -10,-196 62,-176 106,-116 104,-44 66,0! 66,-50 48,-104 6,-142", Hex("#ffa040"), "#ffd890"),
                ["stone_0"] = g => g.Body("-32,-4! -26,-20! -10,-18! -8,-4! -20,2!", "#b09a90", 3, 3),
                ["stone_1"] = g => g.Body("6,-2! 4,-18! 18,-24! 28,-12! 22,0!", "#b09a90", 3, 3),
                ["stone_2"] = g => g.Body("34,-4! 36,-16! 48,-16! 48,-4!", "#b09a90", 2, 3),
            }),
        Make("hit_spark", "glow:0,-80 star:0,-80 ring:0,-80 dot_0:0,-80 dot_1:0,-80 dot_2:0,-80", """
            .35 once
            glow.s 0:.4 .1:1.2 .35:1.4; glow.a 0:1 .12:.8 .3:0; star.s 0:.3 .08:1.15 .2:.9 .35:.2; star.r 0:-20 .35:20;
            star.a 0:1 .22:1 .35:0
            ring.s 0:.2 .35:1.5; ring.a 0:.9 .3:0; dot_0.x 0:0 .35:-70; dot_0.y 0:0 .35:40; dot_1.x 0:0 .35:76;
            dot_1.y 0:0 .35:26; dot_2.x 0:0 .35:20; dot_2.y 0:0 .35:-66; dot_0.a 0:1 .35:0; dot_1.a 0:1 .35:0; dot_2.a 0:1 .35:0
            """, new()
            {
                ["glow"] = g => g.Glow(0, Middle, 70, Hex("#ffc84a").A(.9f)),
                ["star"] = g =>
                {
                    var s = "0,-140! 12,-100! 44,-122! 26,-90! 66,-80! 26,-68! 46,-38! 12,-58! 0,-16! -12,-58! -44,-36! -26,-70! " +
                        "-64,-80! -26,-92! -42,-124! -12,-102!";
                    g.Body(s, "#ffc83a", 0, 3.4f, 0, () => g.Fill("0,-116! 10,-92! 38,-80! 10,-68! 0,-42! -10,-68! -38,-80! -10,-92!",
                        White));
                },
                ["ring"] = g => Ring(g, 0, Middle, 48, 48, "#ffe08a", 4),
                ["dot_0"] = g => g.Fill(Ell(0, Middle, 5), Hex("#fff0b0")),
                ["dot_1"] = g => g.Fill(Ell(0, Middle, 6), Hex("#fff0b0")),
                ["dot_2"] = g => g.Fill(Ell(0, Middle, 4), Hex("#fff0b0")),
            }),
    ];
}
