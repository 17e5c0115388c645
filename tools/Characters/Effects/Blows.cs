/*
 * Builds the short effects shown where a blow lands: weapon slashes, a slanting cut and three
 * strengths of hit. Each entry gives Make a name, joints, timed tracks and a set of drawing
 * actions, and one name links a picture through all of them. The tracks move, turn, scale and fade
 * the pictures, so the drawings themselves hold no timing. Splinter draws the one shape that a
 * single effect needs four times. The whole array is built when the class is initialised, so a
 * mistake that makes Make throw there blocks every effect in it, not just its own.
 */
using static Quellmoor.Characters.Effect;
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>What a hit looks like.</summary>
public static class Blows
{
    /// <summary>
    /// All of these play once, and no key lies past the stated length. Each picture ends at opacity
    /// 0 or size 0, and a new one needs the same or it would still show at the last key. Two close
    /// keys act as a switch: the stones of slash_mace stay at 0 until .11 and are full at .12, the
    /// moment the ring appears and the arc is brightest. Most hits are centred on Middle in the
    /// drawings but on a literal -80 in the joints, so moving one means moving the other, or the
    /// pictures would scale and turn about a point beside them.
    /// </summary>
    public static readonly Actor[] All =
    [
        Make("slash_sword", "arc:0,-80 spark:60,-60", """
            .3 once
            arc.r 0:62 .12:-14 .3:-44; arc.s 0:.8 .12:1.05 .3:1.12; arc.a 0:.3 .06:1 .16:1 .3:0;
            spark.s 0:0 .12:1 .3:.2; spark.a 0:0 .1:1 .3:0
            """, new()
            {
                ["arc"] = g => Sweep(g, "-62,-168! -4,-192 62,-170 100,-114 96,-50 56,2", "62,-54 46,-104 6,-146", Hex("#3aa8ff")),
                ["spark"] = g => Twinkle(g, 60, -60, 22, "#9ae0ff"),
            }),
        Make("slash_dagger", "cut_0:0,-80 cut_1:0,-80", """
            .3 once
            cut_0.sx 0:.2 .08:1.1 .3:1.2; cut_0.sy 0:.6 .08:1 .3:.3; cut_0.a 0:1 .12:1 .22:0; cut_1.sx 0:.1 .08:.1 .16:1.1 .3:1.2;
            cut_1.sy 0:1 .16:1 .3:.3; cut_1.a 0:0 .08:0 .1:1 .2:1 .3:0
            """, new()
            {
                ["cut_0"] = g => g.At(0, Middle, () => Cut(g, "-88,6! 0,-14 88,-4! 0,10", Hex("#9a5aff")), 36),
                ["cut_1"] = g => g.At(0, Middle, () => Cut(g, "-88,4! 0,-12 88,-6! 0,12", Hex("#9a5aff")), -40),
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
                ["arc"] = g => Sweep(g, "-76,-164! -10,-204 68,-182 114,-118 110,-40 66,6", "62,-50 40,-106 0,-144", Hex("#ff8a2a")),
                ["stone_0"] = g => g.Body("-32,-4! -26,-20! -10,-18! -8,-4! -20,2!", "#b09a90", 3, 3),
                ["stone_1"] = g => g.Body("6,-2! 4,-18! 18,-24! 28,-12! 22,0!", "#b09a90", 3, 3),
                ["stone_2"] = g => g.Body("34,-4! 36,-16! 48,-16! 48,-4!", "#b09a90", 2, 3),
            }),
        // one of many cuts along a slant: set several beside each other
        Make("slant_cut", "back:0,-80 cut:0,-80 drop_0:30,-120 drop_1:-30,-30", """
            .3 once
            back.s 0:.3 .08:1 .3:1.1; back.a 0:1 .14:.8 .3:0; cut.s 0:.2 .06:1.1 .3:1.2; cut.a 0:1 .16:1 .3:0; drop_0.x 0:0 .3:30
            drop_0.y 0:0 .3:34; drop_0.a 0:0 .06:1 .3:0; drop_1.x 0:0 .3:-30; drop_1.y 0:0 .3:-30; drop_1.a 0:0 .06:1 .3:0
            """, new()
            {
                ["back"] = g => g.At(0, Middle, () => g.Fill("-190,0! -60,-16 190,0! 60,16", Hex("#3a8af0").A(.6f), 6), -52),
                ["cut"] = g => g.At(0, Middle, () => Cut(g, "-180,0! -40,-9 180,0! 40,9", Hex("#7fd8ff")), -52),
                ["drop_0"] = g => Grounds.Drop(g, 30, -120, .8f),
                ["drop_1"] = g => Grounds.Drop(g, -30, -30, .7f),
            }),
        // three strengths of a blow: one star, a large one with its ring and splinters, a puff that lets a coin go
        Make("hit_spark", "glow:0,-80 star:0,-80", """
            .15 once
            glow.s 0:.5 .06:1 .15:1.1; glow.a 0:1 .08:.8 .15:0; star.s 0:.4 .05:1.1 .15:.5; star.r 0:-12 .15:14; star.a 0:1 .1:1 .15:0
            """, new()
            {
                ["glow"] = g => g.Glow(0, Middle, 40, Hex("#ffe08a").A(.8f)),
                ["star"] = g => g.Body(Star(0, Middle, 32, 6, .36f), "#ffdc6a", 0, 2.6f, 0, () => g.Fill(Star(0, Middle, 23, 6, .34f),
                    White)),
            }),
        Make("hit_critical", "glow:0,-80 ring:0,-80 rays:0,-80 star:0,-80 shard_0:0,-80 shard_1:0,-80 shard_2:0,-80 shard_3:0,-80", """
            .4 once
            glow.s 0:.4 .08:1.15 .4:1.4; glow.a 0:1 .14:.9 .36:0; ring.s 0:.3 .3:1.35 .4:1.45; ring.a 0:1 .2:1 .38:0
            rays.s 0:.3 .07:1.1 .24:1.25; rays.a 0:1 .12:1 .24:0; star.s 0:.3 .07:1.18 .13:1 .28:.9 .4:.2; star.r 0:-24 .1:0 .4:16
            star.a 0:1 .3:1 .4:0; shard_0.x 0:-24 .1:-74 .4:-122; shard_0.y 0:16 .1:48 .4:54; shard_0.r 0:0 .4:70; shard_0.a 0:1 .26:1 .4:0
            shard_1.x 0:24 .1:80 .4:130; shard_1.y 0:18 .1:54 .4:62; shard_1.r 0:0 .4:-80; shard_1.a 0:1 .26:1 .4:0
            shard_2.x 0:-20 .1:-64 .4:-104; shard_2.y 0:-16 .1:-44 .4:-92; shard_2.r 0:0 .4:-60; shard_2.a 0:1 .26:1 .4:0
            shard_3.x 0:22 .1:70 .4:116; shard_3.y 0:-14 .1:-38 .4:-84; shard_3.r 0:0 .4:90; shard_3.a 0:1 .26:1 .4:0
            """, new()
            {
                ["glow"] = g => g.Glow(0, Middle, 118, Hex("#ff9a3a").A(.85f)),
                ["ring"] = g => Ring(g, 0, Middle, 84, 84, "#ffb04a", 8),
                ["rays"] = g => g.Fill(Star(0, Middle, 132, 4, .09f), White.A(.95f), 1),
                ["star"] = g =>
                {
                    // Three stars of one shape, painted from large to small: orange 84, yellow 66,
                    // white 46. Each covers the middle of the one before, which leaves a coloured
                    // rim about 20 wide at the tips. In the reverse order the orange star would
                    // hide the other two.
                    g.Body(Star(0, Middle, 84, 8, .5f), "#ff6a2a", 0, 4, 0);
                    g.Body(Star(0, Middle, 66, 8, .5f), "#ffc83a", 0, 0, 0);
                    // White goes last as the hot core; the star's track shrinks all three layers
                    // together, since they form one picture.
                    g.Fill(Star(0, Middle, 46, 8, .5f), White);
                },
                ["shard_0"] = g => Splinter(g, -50),
                ["shard_1"] = g => Splinter(g, 52),
                ["shard_2"] = g => Splinter(g, -130),
                ["shard_3"] = g => Splinter(g, 126),
            }),
        Make("hit_last", "flash:0,-80 puff_0:-34,-62 puff_1:36,-58 puff_2:0,-92 ring:0,-6 star_0:-40,-100 star_1:44,-110 coin:0,-70", """
            .7 once
            flash.s 0:.4 .06:1.2 .16:.4; flash.a 0:1 .1:1 .18:0; ring.s 0:.3 .35:1.3; ring.a 0:1 .15:.8 .35:0; puff_0.s 0:.3 .14:1.1 .34:1 .62:0
            puff_0.x 0:10 .2:-14 .7:-30; puff_0.y 0:0 .7:26; puff_1.s 0:.3 .14:1.1 .3:1.05 .58:0
            puff_1.x 0:-10 .2:14 .7:32; puff_1.y 0:0 .7:20; puff_2.s 0:.3 .14:1.1 .38:1 .66:0
            puff_2.y 0:-10 .2:14 .7:40; star_0.s 0:0 .12:1.1 .4:.8 .55:0; star_0.x 0:20 .4:-30
            star_0.y 0:-10 .4:20; star_0.r 0:0 .5:-120; star_1.s 0:0 .16:1.1 .45:.8 .6:0; star_1.x 0:-20 .4:26; star_1.y 0:-20 .4:14
            star_1.r 0:0 .5:140; coin.y 0:-10 .1:20 .36:128 .62:10 .7:6; coin.x 0:0 .7:22; coin.sx 0:1 .1:.2 .2:1 .3:.2 .4:1 .5:.2 .6:1
            coin.a 0:0 .05:1 .64:1 .7:0
            """, new()
            {
                ["flash"] = g => Blink(g, 0, Middle, 96, "#fff0c8"),
                ["ring"] = g => Ring(g, 0, -6, 84, 20, "#fff0c8", 5),
                ["puff_0"] = g => g.Body(
                    "-76,-46! -84,-70 -62,-84! -56,-102 -30,-100 -18,-84! 0,-78 0,-54 -14,-44! -26,-28 -54,-28", "#efe6f4", 8),
                ["puff_1"] = g => g.Body("2,-46! -4,-70 14,-82! 24,-100 50,-98 58,-82! 80,-76 80,-50 62,-42! 50,-26 18,-28", "#e2d6ec", 8),
                ["puff_2"] = g => g.Body(
                    "-42,-76! -50,-104 -28,-116! -16,-136 16,-134 26,-116! 48,-110 46,-84 26,-72! 8,-58 -22,-60", "#fbf6ff", 9),
                ["star_0"] = g => Gold(g, -40, -100, 18),
                ["star_1"] = g => Gold(g, 44, -110, 21),
                ["coin"] = g =>
                {
                    // The coin is layered from the back: glow, rim, face, star. All are centred on
                    // 0,-70, the coin's joint, and not on Middle. The track narrows the picture to
                    // .2 of its width at .1, .3 and .5 seconds, which looks like spinning; with a
                    // centre away from the joint the coin would slide sideways as it narrows.
                    g.Glow(0, -70, 46, Hex("#ffd04a").A(.7f));
                    g.Body(Ell(0, -70, 24), "#ffc02a", 5);
                    // The face of 16 on a disc of 24 leaves a rim of 8.
                    g.Body(Ell(0, -70, 16), "#ffd860", 3, 2.6f);
                    g.Fill(Star(0, -70, 11), Hex("#d8921c"));
                },
            }),
    ];

    /// <summary>
    /// Draws one shard pointing up, 42 long and 16 wide, around the origin, then moves it to Middle
    /// and turns it there by that many degrees. The turn has to suit the track of the same shard:
    /// shard_0 with -50 leans left and flies to x -122, y 54, up and to the left, while shard_3
    /// with 126 points down and to the right and flies to x 116, y -84. Changing only the turn
    /// would make a shard fly sideways. The white sliver inside stays clear of the outline, so a
    /// gold edge remains.
    /// </summary>
    private static void Splinter(Pen g, float turn) =>
        g.At(0, Middle, () => g.Body("0,-26! 8,2! 0,16! -8,2!", "#ffd04a", 0, 2.8f, 0, () => g.Fill("0,-20! 4,0! 0,10!", White)), turn);
}
