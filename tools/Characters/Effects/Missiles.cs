using static Quellmoor.Characters.Colors;
using static Quellmoor.Characters.Effect;
using static Quellmoor.Characters.Shapes;

namespace Quellmoor.Characters;

/// <summary>What flies from one figure to another.</summary>
public static class Missiles
{
    public static readonly Actor[] All =
    [
        Make("arrow", "trail:-30,-80 shaft:0,-80", """
            .3
            trail.sx 1~.7*2; trail.a 1~.5*2; shaft.r -1~1*2
            """, new()
            {
                ["trail"] = g =>
                {
                    g.Fill("-140,-80! -60,-87 30,-84! 30,-76! -60,-73", Hex("#bfeaff").A(.7f), 3);
                    g.Fill("-110,-80! 0,-82! 0,-78!", White.A(.9f));
                },
                ["shaft"] = g => g.At(-46, Middle, () => g.Scaled(0, 0, 1.1f, () => Weapons.Draw(g, "arrow", new Hero(""))), 90),
            }),
        Make("magic_bolt", "trail:0,-80 ring:0,-80 ball:0,-80 star:0,-80", """
            .5
            trail.sx .9~1.1*2; ball.s 1~1.1*2; ring.r 0:0 .5:360; star.r 0:0 .5:-180; star.s .8~1.1*2
            """, new()
            {
                ["trail"] = g =>
                {
                    g.Fill("-130,-80! -60,-96 -10,-110 10,-80 -10,-50 -60,-64", Hex("#a86af0").A(.5f), 8);
                    g.Fill("-110,-80! -50,-90 0,-98 6,-80 0,-62 -50,-70", Hex("#d0a0ff").A(.8f), 3);
                },
                ["ring"] = g =>
                {
                    for (int i = 0; i < 3; i++)
                        g.At(0, Middle, () => g.Fill(Star(0, -44, 8, 4, .3f), Hex("#f0d8ff")), i * 120);
                },
                ["ball"] = g =>
                {
                    g.Glow(0, Middle, 56, Hex("#b070ff").A(.8f));
                    g.Body(Ell(0, Middle, 27), "#a060f0", 7, () => g.Fill(Ell(-2, Middle - 4, 17), Hex("#e0c0ff")));
                },
                ["star"] = g => g.Fill(Star(0, Middle, 20, 4, .3f), White),
            }),
        Make("fireball", "trail:0,-80 flame:10,-80 heart:10,-80", """
            .4
            trail.sx .85~1.15*2; trail.sy 1.08~.92*3; flame.sx 1~1.07*2; flame.r -4~4*2; heart.s 1~.88*3
            """, new()
            {
                ["trail"] = g => Flare(g, "-128,-92! -90,-96 -104,-118! -60,-112 -20,-118 20,-96 20,-62 -20,-44 -66,-50 -112,-36! " +
                    "-88,-62 -136,-62! -98,-78", "#f0602a", "-96,-80! -50,-100 0,-104 10,-80 0,-54 -50,-60"),
                ["flame"] = g =>
                {
                    g.Glow(10, Middle, 66, Hex("#ff9a2c").A(.8f));
                    g.Body("-30,-104! -10,-116 20,-118 46,-98 50,-74 36,-50 8,-42 -20,-52 -46,-46! -30,-64 -56,-74! -34,-86",
                        "#ff8a2c", 6, () => g.Fill("-20,-98 10,-108 36,-92 40,-74 26,-56 0,-52 -26,-66", Hex("#ffd04a")));
                },
                ["heart"] = g => g.Fill("-8,-90 12,-98 30,-84 28,-68 10,-60 -8,-70", Hex("#fffbe0")),
            }),
    ];
}
