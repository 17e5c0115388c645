/*
 * Builds the table of effects that play on a figure or on the ground. Each Make call joins a name,
 * a list of parts with a point for each, a text of timed tracks, and the routines that paint the
 * parts. The part names tie list, tracks and routines together, so a part has to be renamed in all
 * three at once. The explosion also draws on a shared count, with Ember writing the tracks of the
 * flying pieces and Blaze painting the balls of fire. The table is filled once, when the class is
 * initialised.
 */
using static Quellmoor.Characters.Effect;
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>Magic on a figure or on the ground, and the signs of success.</summary>
public static class Spells
{
    /// <summary>
    /// A track is a part and a channel, then time:value pairs, as in light.a 0:0 .2:.9. A clip not
    /// marked once has to close on itself: in buff_aura up_1.y ends on the 20 it began with, and
    /// its jump from 90 to -20 between .8 and .81 falls where up_1.a is 0, so it does not show. In
    /// ice_spikes the points of the spikes lie at y 0, which lets sy grow them out of the ground.
    /// poison_cloud lists only its bubbles as paint; its puffs have to come from Cloud.
    /// </summary>
    public static readonly Actor[] All =
    [
        Make("heal_glow", "light:0,0 ring:0,-4 cross_0:-34,-40 cross_1:4,-30 cross_2:38,-50 spark_0:-10,-60 spark_1:24,-40", """
            1 once
            light.a 0:0 .2:.9 .7:.8 1:0; light.sy 0:.5 .3:1 1:1.05; ring.s 0:.3 .3:1 1:1.15;
            ring.a 0:0 .15:1 .7:1 1:0
            cross_0.y 0:0 1:96; cross_0.a 0:0 .12:1 .7:1 .95:0; cross_1.y 0:-10 .15:0 1:124; cross_1.a 0:0 .25:1 .75:1 1:0;
            cross_2.y 0:0 1:84; cross_2.a 0:0 .3:1 .7:1 .95:0
            spark_0.y 0:0 1:130; spark_0.a 0:0 .3:1 1:0; spark_1.y 0:0 1:110; spark_1.a 0:0 .4:1 1:0
            """, new()
            {
                ["light"] = g =>
                {
                    // Two shafts, one inside the other, make the light stronger along the middle.
                    // The wide one reaches .36 and the narrow one .24, so where both are full they
                    // come to about .51 (1 - .64 * .76), which light.a then scales by .9 at most.
                    g.Gradient("-46,0! -40,-190! 40,-190! 46,0! 0,12", Hex("#9af07a").A(0), Hex("#9af07a").A(.36f));
                    g.Gradient("-24,0! -20,-170! 20,-170! 24,0!", Hex("#f4ffe0").A(0), Hex("#f4ffe0").A(.24f));
                },
                ["ring"] = g => Ring(g, 0, -4, 62, 14, "#7ae06a", 6),
                ["cross_0"] = g => Cross(g, -34, -40, 15),
                ["cross_1"] = g => Cross(g, 4, -30, 20),
                ["cross_2"] = g => Cross(g, 38, -50, 13),
                ["spark_0"] = g => Twinkle(g, -10, -60, 12, "#b0ff9a"),
                ["spark_1"] = g => Twinkle(g, 24, -40, 9, "#b0ff9a"),
            }),
        Make("buff_aura", "light:0,0 ring_0:0,-4 ring_1:0,-4 up_0:-30,-50 up_1:30,-60 up_2:0,-30", """
            1.2
            light.a .6~1*2; ring_0.sx 1~1.08*2; ring_1.s 0:.4 1.2:1.4; ring_1.a 0:0 .2:1 1.2:0;
            up_0.y 0:-20 1.2:90; up_0.a 0:0 .3:1 .9:1 1.2:0; up_1.y 0:20 .8:90 .81:-20 1.2:20; up_1.a 0:1 .6:1 .8:0 .82:0 1.2:1;
            up_2.y 0:60 .4:110 .41:-10 1.2:60; up_2.a 0:1 .2:1 .4:0 .6:1 1.2:1
            """, new()
            {
                ["light"] = g => g.Gradient("-58,-2! -50,-130! 50,-130! 58,-2! 0,12", Hex("#ffb02a").A(0), Hex("#ffb02a").A(.7f)),
                ["ring_0"] = g => Ring(g, 0, -4, 60, 14, "#ffb83a", 6),
                ["ring_1"] = g => Ring(g, 0, -4, 56, 12, "#ffe08a", 4),
                ["up_0"] = g => Up(g, -30, -50, 1),
                ["up_1"] = g => Up(g, 30, -60, .9f),
                ["up_2"] = g => Up(g, 0, -30, 1.2f),
            }),
        // a ball of fire that breaks up: each piece burns out by itself, and none is seen through another
        Make("explosion", "smoke_0:-34,-66 smoke_1:36,-62 smoke_2:0,-112 glow:0,-80 fire_0:-30,-62 fire_1:34,-68 fire_2:-14,-108 fire_3:20,-100 " +
            "core:0,-80 flash:0,-80 ring:0,-80 " + Each(Embers, i => $"ember_{i}:0,-80"), $"""
            .7 once
            flash.s 0:.3 .05:1.25 .12:0; flash.r 0:-10 .12:12; glow.s 0:.4 .1:1.1 .4:1.3; glow.a 0:1 .16:.9 .42:0; ring.s 0:.2 .3:1.7; ring.a 0:1 .3:0
            core.s 0:.2 .08:1.15 .2:.9 .34:0; fire_0.s 0:.1 .09:1.1 .24:1 .42:0; fire_1.s 0:.1 .07:1.15 .22:1.05 .4:0; fire_2.s 0:.1 .1:1.15 .27:1 .47:0
            fire_3.s 0:.1 .08:1 .2:.95 .37:0; fire_0.x 0:24 .1:0 .42:-26; fire_1.x 0:-26 .1:0 .4:28; fire_2.x 0:10 .1:0 .47:-10; fire_3.x 0:-16 .1:0 .37:18
            fire_0.y 0:-14 .1:0 .42:10; fire_1.y 0:-10 .1:0 .4:6; fire_2.y 0:20 .1:0 .47:34; fire_3.y 0:14 .1:0 .37:26
            smoke_0.s 0:0 .1:.3 .26:1.05 .44:1 .7:.8; smoke_1.s 0:0 .12:.3 .28:1.1 .46:1.05 .7:.85; smoke_2.s 0:0 .1:.3 .3:1.1 .48:1 .7:.8
            smoke_0.x 0:16 .3:-8 .7:22; smoke_1.x 0:-16 .3:10 .7:-20; smoke_2.x 0:0 .7:6; smoke_0.y 0:0 .7:76; smoke_1.y 0:0 .7:58; smoke_2.y 0:0 .7:58
            smoke_0.a 0:1 .36:1 .7:0; smoke_1.a 0:1 .4:1 .7:0; smoke_2.a 0:1 .38:1 .7:0; smoke_2.r 0:0 .7:30
            {Each(Embers, Ember)}
            """, new(Parts.Numbered("ember", Embers, static (g, i) => g.Fill(Star(0, Middle, 9 + i % 3 * 3, 4, .36f), Hex(i % 2 == 0 ? "#ffd86a" : "#ff9a3a"))))
            {
                // All three smokes share the outline Puff. Place, colour and scale keep them from
                // looking alike, and the negative x scale of smoke_1 mirrors it.
                ["smoke_0"] = g => g.At(-38, -62, () => g.Body(Puff, "#8a7a94", 9), 0, .95f, .95f),
                ["smoke_1"] = g => g.At(38, -60, () => g.Body(Puff, "#a898b2", 9), 0, -.9f, .9f),
                ["smoke_2"] = g => g.At(0, -112, () => g.Body(Puff, "#b8aac2", 9), 0, .8f, .8f),
                ["glow"] = g => g.Glow(0, Middle, 130, Hex("#ff8a2c").A(.8f)),
                ["fire_0"] = g => Blaze(g, -30, -62, .95f, "#f0602a"),
                ["fire_1"] = g => Blaze(g, 34, -68, -1, "#f4702a"),
                ["fire_2"] = g => Blaze(g, -14, -108, .9f, "#f8842c"),
                ["fire_3"] = g => Blaze(g, 20, -100, -.8f, "#ff9a30"),
                ["core"] = g =>
                {
                    // The wide disc goes first, or it would cover the pale one of radius 28. Both
                    // shrink as one, because core.s works on the whole part; it reaches 0 at .34,
                    // while the last ball of fire holds out until .47.
                    g.Fill(Ell(0, Middle, 40), Hex("#ffe07a").A(.9f), 8);
                    g.Fill(Ell(0, Middle, 28), Hex("#fffbe0"), 4);
                },
                ["flash"] = g => Blink(g, 0, Middle, 104, "#ffe08a"),
                ["ring"] = g => Ring(g, 0, Middle, 60, 60, "#ffd08a", 5),
            }),
        Make("ice_spikes", "frost:0,-2 spike_0:-56,0 spike_4:54,0 spike_1:-28,0 spike_3:30,0 spike_2:0,0 glint:8,-110", """
            .8 once
            frost.sx 0:.2 .15:1 .8:1.05; frost.a 0:0 .1:1 .6:1 .8:0; spike_0.sy 0:0 .06:0 .16:1.15 .24:1 .62:1 .8:.1;
            spike_1.sy 0:0 .1:0 .2:1.15 .28:1 .64:1 .8:.1; spike_2.sy 0:0 .14:0 .24:1.15 .32:1 .66:1 .8:.1;
            spike_3.sy 0:0 .18:0 .28:1.15 .36:1 .68:1 .8:.1; spike_4.sy 0:0 .22:0 .32:1.15 .4:1 .7:1 .8:.1
            spike_0.a 0:1 .6:1 .8:0; spike_1.a 0:1 .6:1 .8:0; spike_2.a 0:1 .6:1 .8:0; spike_3.a 0:1 .6:1 .8:0; spike_4.a 0:1 .6:1 .8:0;
            glint.s 0:0 .32:0 .42:1 .56:0; glint.r 0:0 .32:0 .56:60
            """, new()
            {
                ["frost"] = g => g.Fill(Ell(0, -2, 84, 15), Hex("#c8f0ff").A(.85f), 4),
                ["spike_0"] = g => Ice(g, -56, -22, 62),
                ["spike_1"] = g => Ice(g, -28, -10, 100),
                ["spike_2"] = g => Ice(g, 0, 2, 142),
                ["spike_3"] = g => Ice(g, 30, 12, 104),
                ["spike_4"] = g => Ice(g, 54, 24, 66),
                ["glint"] = g => Twinkle(g, 8, -110, 26, "#c8f4ff"),
            }),
        Make("poison_cloud", "puff_1:-46,-44 puff_2:44,-34 puff_0:0,-88 bubble_0:-24,-110 bubble_1:20,-120 bubble_2:40,-80", """
            1.2
            puff_0.a .75~.95; puff_1.a .7~.9@.2; puff_2.a .7~.9@.4; puff_0.sx 1~1.08; puff_0.sy 1~.94; puff_1.x -3~4@.2; puff_1.y 0~5; puff_2.x 4~-3@.3; puff_2.y 0~4@.4
            bubble_0.y 0:-20 1.2:50; bubble_0.a 0:0 .3:1 1:1 1.2:0; bubble_1.y 0:10 .7:50 .71:-20 1.2:10;
            bubble_1.a 0:1 .6:1 .7:0 .8:1 1.2:1; bubble_2.y 0:0 .9:40 .91:-16 1.2:0; bubble_2.a 0:1 .8:1 .9:0 1.05:1 1.2:1
            """, new(Cloud("#8a5ab0"))
            {
                ["bubble_0"] = g => Bubble(g, -24, -110, 9),
                ["bubble_1"] = g => Bubble(g, 20, -120, 12),
                ["bubble_2"] = g => Bubble(g, 40, -80, 7),
            }),
        Make("level_up", "light:0,0 ring:0,-4 arrow:0,-120 star_0:-44,-60 star_1:44,-80 star_2:-30,-120 star_3:34,-140", """
            1.2 once
            light.sx 0:.1 .15:1.15 .3:1 .9:1 1.2:.1; light.a 0:1 .9:1 1.2:0; ring.s 0:.2 .25:1.2 .4:1 1.2:1.3; ring.a 0:1 .8:1 1.2:0;
            arrow.y 0:-90 .35:14 .5:0 .9:0 1.2:40; arrow.a 0:0 .15:1 .9:1 1.15:0;
            arrow.s 0:.6 .35:1.1 .5:1
            star_0.y 0:-40 1.2:90; star_0.r 0:0 1.2:120; star_0.a 0:0 .2:1 .9:1 1.2:0; star_1.y 0:-60 1.2:80; star_1.r 0:0 1.2:-140;
            star_1.a 0:0 .3:1 .9:1 1.2:0; star_2.y 0:-80 1.2:70; star_2.a 0:0 .4:1 1:1 1.2:0; star_3.y 0:-90 1.2:50;
            star_3.a 0:0 .5:1 1:1 1.2:0
            """, new()
            {
                ["light"] = g =>
                {
                    // The column ends at -330, far above the tip of the arrow at -176. Its point
                    // in the list is at x 0, so when light.sx falls to .1 at the end the light
                    // closes on its middle while light.a fades it.
                    g.Gradient("-56,0! -56,-330! 56,-330! 56,0! 0,14", Hex("#ffd84a").A(0), Hex("#ffd84a").A(.8f), .05f, .8f);
                    g.Gradient("-30,0! -30,-330! 30,-330! 30,0! 0,8", White.A(0), White.A(.85f), .1f, .9f);
                },
                ["ring"] = g => Ring(g, 0, -4, 72, 17, "#ffc83a", 7),
                ["arrow"] = g => g.Body("0,-176! 48,-126! 24,-126! 24,-72! -24,-72! -24,-126! -48,-126!", "#ffb82a", 8, () =>
                    g.Fill("0,-164! 36,-128! 14,-128! 14,-80! -2,-80!", Hex("#ffe88a"))),
                ["star_0"] = g => Gold(g, -44, -60, 15),
                ["star_1"] = g => Gold(g, 44, -80, 18),
                ["star_2"] = g => Gold(g, -30, -120, 11),
                ["star_3"] = g => Gold(g, 34, -140, 12),
            }),
        Make("dust", "puff_0:-16,-12 puff_1:14,-12 puff_2:0,-16", """
            .4 once
            puff_0.x 0:0 .4:-40; puff_0.y 0:0 .4:12; puff_1.x 0:0 .4:40; puff_1.y 0:0 .4:10; puff_2.y 0:0 .4:26; puff_0.s 0:.4 .16:1.1 .4:0;
            puff_1.s 0:.4 .14:1.05 .38:0; puff_2.s 0:.4 .18:1 .36:0
            """, new()
            {
                ["puff_0"] = g => g.Body("-36,-2 -38,-16 -24,-26 -8,-24 2,-10 -4,0", "#e8dcd0", 5, 3),
                ["puff_1"] = g => g.Body("-4,-2 -2,-18 14,-26 30,-20 36,-6 24,0", "#e8dcd0", 5, 3),
                ["puff_2"] = g => g.Body("-16,-6 -16,-24 0,-32 16,-24 16,-6", "#f4ece2", 5, 3),
            }),
    ];

    /// <summary>
    /// Feeds the part list, the tracks and the paint of the explosion, so a change here keeps the
    /// three in step. Ember also divides the circle by it, which keeps the pieces evenly spread.
    /// </summary>
    private const int Embers = 7;

    /// <summary>Flies out of the fire and falls.</summary>
    private static string Ember(int i)
    {
        // Sets the pieces 360 / 7, or about 51 degrees, apart. The .3 radians turn the whole ring
        // by about 17 degrees, so piece 0 does not fly off exactly level.
        var (sin, cos) = MathF.SinCos(i * MathF.Tau / Embers + .3f);
        // The remainder gives three kinds: 92 units until .42, 118 until .51 and 144 until .6. The
        // star painted for a piece takes its size from the same remainder (9, 12 or 15), so bigger
        // pieces fly farther and burn longer. Each end has to lie after the key at .12 and before
        // the end of the clip at .7.
        float far = 92 + i % 3 * 26, end = .42f + i % 3 * .09f;
        // Invariant keeps the decimal point in the track text on a machine whose language writes a
        // comma. Piece 0 is at x 62 by .12 and at 88 by .42: the first burst covers 70 percent of
        // the way. Its y goes to 33 and then back to 7, because 14 is added to the first key and
        // 20 taken from the last. Scale ends at 0, so a piece shrinks away instead of fading; even
        // pieces turn by -160, odd ones by 160.
        return FormattableString.Invariant($"ember_{i}.x 0:0 .12:{cos * far * .7f:0} {end:0.##}:{cos * far:0}; ") +
            FormattableString.Invariant($"ember_{i}.y 0:0 .12:{sin * far * .7f + 14:0} {end:0.##}:{sin * far - 20:0}; ") +
            FormattableString.Invariant($"ember_{i}.s 0:.4 .1:1.2 {end:0.##}:0; ember_{i}.r 0:0 {end:0.##}:{(i % 2 * 2 - 1) * 160};");
    }

    /// <summary>
    /// A negative size mirrors the ball from left to right, which gives fire_1 and fire_3 another
    /// outline from the same Puff. Height takes the absolute value, or those two would also stand
    /// on their heads: -.8 becomes a scale of -.8 by .8.
    /// </summary>
    private static void Blaze(Pen g, float x, float y, float size, Mat m) => g.At(x, y, () => g.Body(Puff, m, 9, () =>
    {
        // The layers go from the outside in, each painted over the last, so the palest ends up on
        // top. Their scales multiply with that of the ball: in fire_0 this one is .95 * .72, about
        // .68 of the width of Puff.
        g.At(2, 2, () => g.Fill(Puff, Hex("#ffb83a"), 3), 0, .72f, .68f);
        g.At(3, 3, () => g.Fill(Puff, Hex("#fff0b0"), 4), 0, .36f, .34f);
    }), 0, size, Math.Abs(size));
}
