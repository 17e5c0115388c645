/*
 * Builds the mine's actors, each from a list of layers, a timed script and a drawing for each
 * layer. The tools themselves are drawn by DigTools, while Dust, Chip and Ray draw small pieces
 * around 0,0 that the scripts then move, turn, scale and fade. Drawings count y downwards but
 * scripts count it upwards: a chip of the bomb whose y goes 0, 140, 20 flies up and falls back.
 */
using static Quellmoor.Characters.Effect;
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>What digs in the mine. A tile is 120 wide, and each of these is centred on its tile.</summary>
public static class Digs
{
    /// <summary>
    /// Script keys are seconds:value, and keys of layers that belong together must be changed
    /// together. The pickaxe swings back to -62 at .1 and lands at 7 at .2, while its trail peaks
    /// just before, at .17. The dust loops without a visible jump: puff_1 has faded to 0 at .2,
    /// leaps back from x 84 to 8 by .21, and ends at x 58 with alpha .7, close to the 60 and .7 it
    /// starts with. The drill's cone steps through three pictures, .08 s apart.
    /// </summary>
    public static readonly Actor[] All =
    [
        // the left tip strikes the middle of the tile after .2 s
        Layers("mine_pickaxe", "trail:0,0 pick:78,78", """
            animation .5 once
            pick.r 0:-34 .1:-62 .2:7 .27:-3 .34:2 .5:-26; trail.a 0:0 .12:0 .17:1 .22:.9 .34:0

            idle0 = animation
            """, new()
            {
                ["trail"] = static g => g.Fill("-6,4! 30,-38 84,-48 124,-34! 88,-26 46,-12", White.A(.6f), 4),
                ["pick"] = static g => g.At(78, 78, () => DigTools.Pickaxe(g), -15),
            }),
        Layers("mine_drill", "sparks:0,52 cone:0,10 body:0,-30", """
            animation .24
            body.x -2~2*2; body.y -2~2@.3*2; cone.x 2~-2*2; cone= 0:cone .08:cone1 .16:cone2; sparks.s .8~1.15*2; sparks.r / 0:0 .24:90

            idle0 = animation
            """, new()
            {
                ["sparks"] = static g =>
                {
                    // Glow and star are centred on 0,52, the point given for this layer in the
                    // list, so that they grow and turn about their own middle. Move one and the
                    // other has to follow.
                    g.Glow(0, 52, 40, Hex("#ffe08a").A(.8f));
                    g.Fill(Star(0, 52, 34, 7, .36f), Hex("#fff4c0"));
                },
                ["cone"] = static g => DigTools.DrillCone(g, 0),
                ["cone:cone1"] = static g => DigTools.DrillCone(g, 1),
                ["cone:cone2"] = static g => DigTools.DrillCone(g, 2),
                ["body"] = static g => DigTools.DrillBody(g),
            }),
        // flies off to the right; turned round for the other side
        Layers("mine_dust", "puff_0:0,20 puff_1:0,20 puff_2:0,20 chip_0:0,10 chip_1:0,10", """
            idle0 .48
            puff_0.x 0:6 .48:74; puff_0.y 0:0 .48:34; puff_0.s 0:.4 .48:1.2; puff_0.a 0:.9 .2:.9 .48:0
            puff_1.x 0:60 .2:84 .21:8 .48:58; puff_1.y 0:14 .2:26 .21:0 .48:12; puff_1.s 0:1 .2:1.2 .21:.4 .48:1; puff_1.a 0:.7 .2:0 .21:.9 .48:.7
            puff_2.x 0:34 .34:66 .35:4 .48:32; puff_2.y 0:36 .34:62 .35:4 .48:34; puff_2.s 0:.8 .34:1.1 .35:.3 .48:.8; puff_2.a 0:.9 .34:0 .35:.9
            chip_0.x 0:10 .48:96; chip_0.y 0:10 .2:58 .48:-10; chip_0.r 0:0 .48:-300; chip_0.a 0:1 .36:1 .48:0
            chip_1.x 0:46 .24:84 .25:8 .48:46; chip_1.y 0:70 .24:40 .25:10 .48:70; chip_1.r 0:0 .48:260; chip_1.a 0:1 .22:0 .25:1
            """, new()
            {
                ["puff_0"] = static g => Dust(g, 26, "#e0b48c"),
                ["puff_1"] = static g => Dust(g, 30, "#c99468"),
                ["puff_2"] = static g => Dust(g, 22, "#f0d0a8"),
                ["chip_0"] = static g => Chip(g, 9, "#a87048"),
                ["chip_1"] = static g => Chip(g, 7, "#98a4c4"),
            }),
        // bursts at once and reaches two tiles far
        Layers("mine_bomb", """
            glow:0,0 smoke_0:0,0 smoke_1:0,0 smoke_2:0,0 smoke_3:0,0 smoke_4:0,0 flame:0,0 heart:0,0 ring:0,0 chip_0:0,0 chip_1:0,0 chip_2:0,0 chip_3:0,0
            bomb:0,0
            """, """
            idle0 .8 once
            bomb.s 0:1 .07:1.35; bomb.a 0:1 .07:1 .1:0; glow.s 0:.6 .12:2.4 .5:2; glow.a 0:0 .06:1 .2:.9 .55:0
            flame.s 0:0 .06:.3 .17:1.75 .36:1.9 .5:1.5; flame.r 0:0 .5:16; flame.a 0:0 .06:1 .3:1 .48:0
            heart.s 0:0 .06:.3 .15:1.4 .32:1 .42:.4; heart.r 0:0 .5:-22; heart.a 0:0 .06:1 .28:1 .42:0; ring.s 0:.3 .06:.4 .4:2.6; ring.a 0:0 .06:1 .2:.9 .4:0
            smoke_0.x .1:0 .8:-150; smoke_0.y .1:0 .8:104; smoke_0.s .1:.5 .8:1.6; smoke_0.a 0:0 .14:0 .26:1 .5:.9 .8:0
            smoke_1.x .1:0 .8:158; smoke_1.y .1:0 .8:88; smoke_1.s .1:.5 .8:1.7; smoke_1.a 0:0 .14:0 .26:1 .5:.9 .8:0
            smoke_2.x .1:0 .8:-124; smoke_2.y .1:0 .8:-82; smoke_2.s .1:.5 .8:1.4; smoke_2.a 0:0 .14:0 .26:1 .5:.9 .8:0
            smoke_3.x .1:0 .8:120; smoke_3.y .1:0 .8:-94; smoke_3.s .1:.5 .8:1.5; smoke_3.a 0:0 .14:0 .26:1 .5:.9 .8:0
            smoke_4.y .1:0 .8:176; smoke_4.s .1:.5 .8:1.6; smoke_4.a 0:0 .14:0 .26:1 .5:.9 .8:0
            chip_0.x .06:0 .7:-210; chip_0.y .06:0 .3:140 .7:20; chip_0.r 0:0 .7:400; chip_0.a 0:0 .06:1 .5:1 .7:0
            chip_1.x .06:0 .7:220; chip_1.y .06:0 .3:110 .7:-20; chip_1.r 0:0 .7:-420; chip_1.a 0:0 .06:1 .5:1 .7:0
            chip_2.x .06:0 .7:-110; chip_2.y .06:0 .26:196 .7:40; chip_2.r 0:0 .7:-300; chip_2.a 0:0 .06:1 .5:1 .7:0
            chip_3.x .06:0 .7:124; chip_3.y .06:0 .26:180 .7:10; chip_3.r 0:0 .7:340; chip_3.a 0:0 .06:1 .5:1 .7:0
            """, new()
            {
                ["glow"] = static g => g.Glow(0, 0, 130, Hex("#ffb04a").A(.9f)),
                ["smoke_0"] = static g => Dust(g, 54, "#b89ac0"),
                ["smoke_1"] = static g => Dust(g, 50, "#a488b4"),
                ["smoke_2"] = static g => Dust(g, 46, "#a488b4"),
                ["smoke_3"] = static g => Dust(g, 52, "#b89ac0"),
                ["smoke_4"] = static g => Dust(g, 56, "#c8b0cc"),
                ["flame"] = static g => g.Body(Star(0, 0, 122, 11, .66f), "#ff7a2e", 0, 5, 0, () => g.Fill(Star(0, 0, 100, 11, .68f), Hex("#ffb43a"))),
                ["heart"] = static g =>
                {
                    // Two stars inside the flame's 122 and 100 make the blast hotter towards its
                    // middle, with white painted last. The heart has faded by .42 and the flame by
                    // .48, so the fire goes out from the inside while the smoke, full at .26,
                    // stays until .8. At its largest the flame measures 122 * 1.9, about 232,
                    // which is the two tiles of 120.
                    g.Fill(Star(0, 0, 92, 9, .64f), Hex("#ffe46a"));
                    g.Fill(Star(0, 0, 62, 9, .66f), White);
                },
                ["ring"] = static g => Ring(g, 0, 0, 96, 96, "#ffe08a", 7),
                ["chip_0"] = static g => Chip(g, 15, "#a87048"),
                ["chip_1"] = static g => Chip(g, 17, "#98a4c4"),
                ["chip_2"] = static g => Chip(g, 13, "#98a4c4"),
                ["chip_3"] = static g => Chip(g, 14, "#a87048"),
                ["bomb"] = static g => DigTools.Bomb(g),
            }),
        Flash("mine_hit", "ray_0:0,0 ray_1:0,0 ray_2:0,0 star:0,0 heart:0,0", $"""
            idle0 .3 once
            {Hit}

            idle1 .3 once
            root.r 0:38 .3:38; {Hit}

            idle2 .3 once
            root.r 0:-44 .3:-44; {Hit}
            """, new()
            {
                ["star"] = static g =>
                {
                    // The glow lies under the star, and the white heart is a layer of its own so
                    // that it can fade sooner: it is gone at .26, the star at .3.
                    g.Glow(0, 0, 70, Hex("#ffe08a").A(.85f));
                    g.Body(Star(0, 0, 46, 6, .4f), "#ffb83a", 0, 3.6f, 0);
                },
                ["heart"] = static g => g.Fill(Star(0, 0, 32, 6, .42f), White),
                ["ray_0"] = static g => Ray(g),
                ["ray_1"] = static g => Ray(g),
                ["ray_2"] = static g => Ray(g),
            }, .3f),
    ];

    /// <summary>
    /// Shared by the three variants of mine_hit; the second and third turn the root by a constant
    /// 38 and -44 and so show the same burst at another angle. Each ray's fixed turn has to match
    /// the way it flies: ray_0 goes 52 across and 26 up, which is about 27 degrees, and ray_2 goes
    /// 4 across and 56 down, about -86. Whoever changes a path must work out its turn again. The
    /// keys end at .3, the length of the animations that include it.
    /// </summary>
    private const string Hit = """
        star.s 0:.4 .07:1.25 .3:.7; star.r 0:0 .3:24; star.a 0:1 .18:1 .3:0; heart.s 0:.5 .06:1.2 .24:.3; heart.a 0:1 .16:1 .26:0
        ray_0.x 0:14 .3:66; ray_0.y 0:8 .3:34; ray_0.r 0:27 .3:27; ray_1.x 0:-12 .3:-60; ray_1.y 0:12 .3:46; ray_1.r 0:143 .3:143
        ray_2.x 0:2 .3:6; ray_2.y 0:-14 .3:-70; ray_2.r 0:-86 .3:-86; ray_0.a 0:1 .2:1 .3:0; ray_1.a 0:1 .2:1 .3:0; ray_2.a 0:1 .2:1 .3:0
        """;

    /// <summary>
    /// Lies along the x axis with its longer end to the right, so that a turn of 0 means flying to
    /// the right and the script's angle is the direction of flight.
    /// </summary>
    private static void Ray(Pen g) => g.Body("-16,0! 0,-5 22,0! 0,5", "#ffe06a", 0, 2.8f, 0, () => g.Fill(Ell(2, 0, 9, 2), White));

    /// <summary>
    /// Dividing by 42 turns the wanted radius into a scale for the shared Puff outline: 26 gives
    /// about .62 and 54 about 1.29. Movement comes from the layer, hence the 0,0.
    /// </summary>
    private static void Dust(Pen g, float r, Mat m) => g.At(0, 0, () => g.Body(Puff, m, 8, 3.6f), 0, r / 42, r / 42);

    /// <summary>
    /// The corners of the outline lie between 9.4 and 10.3 from the middle, so r / 10 makes r
    /// roughly the radius of the chip; 15 draws it at one and a half times its size.
    /// </summary>
    private static void Chip(Pen g, float r, Mat m) => g.Scaled(0, 0, r / 10, () => g.Body("-9,-3! 0,-10! 9,-4! 7,7! -5,9!", m, 3));
}
