/*
 * Builds two actors, a tap and a reward burst, each from one Make call that takes a list of slots,
 * a script of timed tracks and a drawing per slot. A name such as spark_0 ties these three
 * together, so it must be spelled alike in each. The clips of the tap share the script in Scatter
 * and differ by the turn of root.
 */
using static Quellmoor.Characters.Effect;
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>What answers the player's finger, centred on the spot.</summary>
public static class Touches
{
    /// <summary>
    /// 36 is half of the roughly 72 degrees between neighbouring sparks, so idle1 puts them about
    /// midway between their places in the first clip. In reward_burst star_0 runs on in x from -21
    /// to -104 while y goes 12, 62, 6, which bends its path into an arc.
    /// </summary>
    public static readonly Actor[] All =
    [
        Make("touch", "glow:0,0 ring:0,0 spark_0:0,0 spark_1:0,0 spark_2:0,0 spark_3:0,0 spark_4:0,0", $"""
            {Scatter}

            idle1 {Scatter}
            root.r 0:36 .4:36

            idle2 {Scatter}
            root.r 0:-24 .4:-40
            """, new()
            {
                ["glow"] = g => g.Glow(0, 0, 50, White.A(.9f)),
                ["ring"] = g => Ring(g, 0, 0, 38, 38, "#5cc8ff", 4),
                ["spark_0"] = g => Spark(g, 17, "#ffc83a"),
                ["spark_1"] = g => Spark(g, 13, "#3ac0ff"),
                ["spark_2"] = g => Spark(g, 16, "#ff6ac0"),
                ["spark_3"] = g => Spark(g, 12, "#ffc83a"),
                ["spark_4"] = g => Spark(g, 14, "#7ae04a"),
            }),
        Make("reward_burst", "glow:0,0 rays:0,0 ring:0,0 heart:0,0 star_0:0,0 star_1:0,0 star_2:0,0 star_3:0,0 star_4:0,0 star_5:0,0", """
            .7 once
            glow.s 0:.3 .12:1.1 .7:1.3; glow.a 0:1 .2:.9 .6:0; rays.s 0:.2 .16:1 .7:1.25; rays.r 0:0 .7:50; rays.a 0:1 .3:.9 .6:0;
            ring.s 0:.15 .5:1.5; ring.a 0:1 .2:.9 .5:0; heart.s 0:.2 .1:1.1 .3:.7 .45:0; heart.r 0:-20 .45:30
            star_0.x 0:-21 .15:-68 .7:-104; star_0.y 0:12 .3:62 .7:6; star_0.r 0:0 .7:200; star_0.a 0:1 .45:1 .7:0
            star_1.x 0:20 .15:64 .7:98; star_1.y 0:12 .3:74 .7:12; star_1.r 0:0 .7:-220; star_1.a 0:1 .45:1 .7:0
            star_2.x 0:-12 .15:-38 .7:-58; star_2.y 0:12 .3:104 .7:62; star_2.r 0:0 .7:-160; star_2.a 0:1 .45:1 .7:0
            star_3.x 0:12 .15:40 .7:62; star_3.y 0:12 .3:98 .7:54; star_3.r 0:0 .7:190; star_3.a 0:1 .45:1 .7:0
            star_4.x 0:-14 .15:-47 .7:-72; star_4.y 0:-12 .3:-36 .7:-96; star_4.r 0:0 .7:140; star_4.a 0:1 .45:1 .7:0
            star_5.x 0:14 .15:46 .7:70; star_5.y 0:-12 .3:-30 .7:-90; star_5.r 0:0 .7:-150; star_5.a 0:1 .45:1 .7:0
            """, new()
            {
                ["glow"] = g => g.Glow(0, 0, 96, Hex("#ffd86a").A(.85f)),
                ["rays"] = g => g.Fill(Star(0, 0, 100, 10, .2f), Hex("#fff2c0").A(.75f), 3),
                ["ring"] = g => Ring(g, 0, 0, 66, 66, "#ffd04a", 6),
                ["heart"] = g => g.Fill(Star(0, 0, 54, 8, .42f), White, 2),
                ["star_0"] = g => Gold(g, 0, 0, 15),
                ["star_1"] = g => Gold(g, 0, 0, 13),
                ["star_2"] = g => Gold(g, 0, 0, 11),
                ["star_3"] = g => Gold(g, 0, 0, 16),
                ["star_4"] = g => Gold(g, 0, 0, 12),
                ["star_5"] = g => Gold(g, 0, 0, 14),
            }),
    ];

    /// <summary>
    /// Being a const, it is ready for All although it stands below it; a static readonly field here
    /// would still be null while All is built. The sparks dash, then drift: spark_0 starts about 23
    /// from the middle, is at 53 by .12 and at 66 by .4.
    /// </summary>
    private const string Scatter = """
        .4 once
        glow.s 0:.4 .1:1 .4:1.1; glow.a 0:.9 .15:.7 .35:0; ring.s 0:.2 .4:1.3; ring.a 0:1 .15:.9 .4:0
        spark_0.x 0:2.8 .12:6 .4:8; spark_0.y 0:23 .12:53 .4:66; spark_0.r 0:0 .4:80; spark_0.a 0:1 .25:1 .4:0
        spark_1.x 0:22 .12:50 .4:62; spark_1.y 0:8 .12:19 .4:24; spark_1.r 0:0 .4:-60; spark_1.a 0:1 .2:1 .4:0
        spark_2.x 0:15 .12:34 .4:42; spark_2.y 0:-18 .12:-40 .4:-50; spark_2.r 0:0 .4:90; spark_2.a 0:1 .25:1 .4:0
        spark_3.x 0:-13 .12:-30 .4:-38; spark_3.y 0:-19 .12:-43 .4:-54; spark_3.r 0:0 .4:-70; spark_3.a 0:1 .2:1 .4:0
        spark_4.x 0:-22 .12:-51 .4:-64; spark_4.y 0:7 .12:16 .4:20; spark_4.r 0:0 .4:60; spark_4.a 0:1 .25:1 .4:0
        """;

    private static void Spark(Pen g, float r, Mat m)
    {
        // The coloured star goes first and is 3 larger, so it stays visible as a rim round the
        // pale one: for r = 17 they reach 20 and 17.
        g.Fill(Star(0, 0, r + 3, 4, .42f), m.Base, 1);
        g.Fill(Star(0, 0, r, 4, .3f), Mix(m.Light, White, .8f));
    }
}
