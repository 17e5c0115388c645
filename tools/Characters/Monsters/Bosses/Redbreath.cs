/*
 * Builds a scarfed, fire-breathing dragon boss out of the shared dragon: Rig adds bones, slots and
 * animations to those of Dragons.Rig, and Draw adds and replaces parts in the table from
 * Dragons.Body. The two meet by name, since a slot or a track such as puff= refers to a key in the
 * table that Draw returns. They also share coordinates, so a bone moved in Rig needs its shape
 * moved in Draw.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>Half a field burns when he breathes out. He has had a cold for a hundred years: hence the scarf, and the sneeze.</summary>
public static class Redbreath
{
    private static readonly Mat hide = "#c83e48", belly = "#ffd890", wing = "#f08a3c", scarf = "#3a8ab0", stripe = "#fff0d0";

    /// <summary>
    /// Replace returns the text unchanged when nothing matches, so if the bone line in Dragons
    /// changes, fire_view quietly stays at the dragon's own place. Slots run from back to front,
    /// which puts the scarf's tail behind the body and the knot over it. A slot ending in - starts
    /// empty until a track fills it: in attack1 the ember comes at .1, the flame at .66 as the jaw
    /// swings from -10 to -44, and both are gone by 1.98.
    /// </summary>
    public static readonly Rig Rig = new("redbreath",
        Dragons.Rig.Bones.Replace("fire_view head 60,-140", "fire_view head 124,-166")
        + "; ember body 18,-100; scarf body 2,-148 ~.8; puff head 122,-176; flame jaw 118,-160",
        "shadow:ground wing_f tail leg_f wing_n scarf body ember- leg_n arm_n knot:body flame- jaw head puff-", Dragons.Rig.Feet,
        Dragons.Rig.Animations + """


        idle 2
        body.y 0~-3; body.r 0~-1.5; wing_n.r -8~6@.1; wing_f.r 8~-6@.1; head.r -1~4@.2; jaw.r 0~-6@.25; arm_n.r -5~5@.2
        puff= 0:- 1.1:puff 1.8:-; puff.s 1.1:.3 1.8:1.2; puff.x 1.1:0 1.8:30; puff.y 1.1:0 1.8:34; puff.a 1.1:1 1.4:.9 1.8:0

        idle0 = idle

        attack1 2.4 once
        body.r 0:0 .6:16 .74:-22 1.9:-20 2.4:0; body.y 0:0 .6:4 .74:-12 1.9:-10 2.4:0; body.sx 0:1 .6:1.14 .76:.96 1.9:.97 2.4:1
        head.r 0:0 .6:28 .74:10 .9:6 1.1:12 1.3:6 1.5:12 1.7:6 1.9:10 2.4:0; jaw.r 0:0 .3:-6 .6:-10 .74:-44 1.9:-42 2.06:0
        wing_n.r 0:0 .6:-56 .76:26 1.1:16 1.5:28 1.9:18 2.4:0; wing_f.r 0:0 .6:56 .76:-26 1.1:-16 1.5:-28 1.9:-18 2.4:0
        arm_n.r 0:0 .6:44 .76:-20 1.9:-16 2.4:0; tail.r 0:0 .6:-12 .8:14 1.9:12 2.4:0; ember= .1:ember 1.9:-
        ember.s .1:.4 .6:1.25 .8:1 1.9:.4; ember.a .1:0 .3:.7 .6:1 1.9:0; flame= .66:flame 1.98:-
        flame.s .66:.3 .8:1.1 1:.9 1.2:1.1 1.4:.9 1.6:1.1 1.98:.3; leg_n.foot 0:0,0 .6:0,0 .68:-10,8 .78:-22,0 2:-22,0 2.2:-8,6 2.4:0,0

        attack2 1.7 once
        head.r 0:0 .2:12 .3:8 .5:20 .6:15 .9:36 1:34 1.08:-30 1.2:-22 1.7:0; body.r 0:0 .3:5 .5:8 .9:16 1.08:-18 1.2:-12 1.7:0
        jaw.r 0:0 .2:-10 .3:-4 .5:-18 .6:-10 .9:-34 1:-36 1.08:-40 1.2:-10 1.4:0; root.y 0:0 1.04:0 1.12:26 1.22:0
        root.x 0:0 1.06:0 1.2:-26 1.44:-24 1.7:0; wing_n.r 0:0 .9:-40 1.08:44 1.3:10 1.7:0; wing_f.r 0:0 .9:40 1.08:-44 1.3:-10 1.7:0
        arm_n.r 0:0 .5:60 .9:96 1.08:-10 1.7:0; tail.r 0:0 .9:10 1.08:-30 1.4:10 1.7:0; flame= 1.04:flame 1.24:-
        flame.s 1.04:.5 1.12:1.5 1.24:.4; puff= 1.2:puff 1.66:-; puff.s 1.2:.5 1.66:1.6; puff.y 1.2:0 1.66:50; puff.a 1.2:1 1.66:0

        appear 2 once
        root.y 0:760 .5:150 .66:170 .9:0; root.sy 0:1.04 .86:1.03 .96:.84 1.1:1.04 1.22:1; root.sx 0:1 .86:1 .96:1.1 1.1:.98 1.22:1
        shadow.a 0:0 .9:1; wing_n.r 0:-50 .14:30 .28:-50 .42:34 .56:-50 .7:30 .84:-44 1:20 1.3:-50 1.6:-46 2:0
        wing_f.r 0:50 .14:-30 .28:50 .42:-34 .56:50 .7:-30 .84:44 1:-20 1.3:50 1.6:46 2:0
        head.r 0:-10 .9:-14 1.04:-20 1.3:28 1.4:20 1.5:28 1.6:22 2:0; jaw.r 0:0 1.16:0 1.3:-42 1.6:-38 1.76:0
        body.r 0:-10 .9:-8 1.3:10 1.6:9 2:0; flame= 1.28:flame 1.62:-; flame.s 1.28:.3 1.4:.8 1.62:.2; leg_n.foot 0:-8,-18 .8:-6,-14 .92:0,0
        leg_f.foot 0:-12,-18 .8:-8,-14 .92:0,0

        dead 2.3 once
        root.x 0:0 .12:-20 .4:-16; body.r 0:0 .12:14 .4:8 .9:-24 1:-20 1.1:-24; body.y 0:0 .14:8 .4:0 .9:-52 1:-48 1.1:-52
        head.r 0:0 .16:30 .5:14 .9:-8 1.1:4 1.2:-2; jaw.r 0:0 .16:-36 .6:-10 1.2:-4; wing_n.r 0:0 .16:-50 .9:40 1.2:44
        wing_f.r 0:0 .16:50 .9:-44 1.2:-48; tail.r 0:0 .5:20 .9:34; arm_n.r 0:0 .2:60 .9:-20; leg_n.foot 0:0,0 .6:0,0 .9:-20,0
        leg_f.foot 0:0,0 .6:0,0 .9:24,0; puff= 1.1:puff 1.9:-; puff.s 1.1:.3 1.9:1.8; puff.y 1.1:0 1.9:90; puff.x 1.1:0 1.9:20
        puff.a 1.1:1 1.5:.9 1.9:0; all.a 0:1 2.12:1 2.3:0
        """);

    public static Parts Draw()
    {
        var parts = Dragons.Body(hide, belly, wing, 160, true);
        // Jaw and head are separate parts so that the jaw can turn; both need the same pivot and
        // factor or the mouth no longer fits.
        parts["jaw"] = static g => g.Scaled(30, -186, 1.12f, () => Dragons.Jaw(g, belly));
        parts["head"] = static g => g.Scaled(30, -186, 1.12f, () =>
        {
            // Coordinates count from the pivot here and grow by 1.12: the nose at 82,-4 lands at
            // 30 + 91.84 = 121.84 across and -186 - 4.48 = -190.48 up, close to the puff bone at
            // 122,-176.
            Dragons.Head(g, hide, belly, wing, "#e8a01c");
            // a nose that has been blown too often
            g.Fill(Ell(82, -4, 17, 14), Hex("#ff5a5a").A(.75f), 4);
            g.Fill(Ell(80, -6, 4.4f, 3.4f, 30), Creature.Dark);
            g.Fill(Ell(76, -14, 5, 3, -20), SKColors.White.A(.8f));
            g.Fill("30,0! 38,-2 40,6 35,10 29,7", Hex("#a8e4ff"));
            foreach (var (x, y, turn) in new[] { (-40f, -20f, -54f), (-50, -2, -74) })
                g.Spike(x, y, turn, 30, wing);
        });
        // The tail of the scarf has its own bone, so it can swing apart from the body.
        parts["scarf"] = static g =>
        {
            g.Body("8,-156 -14,-158 -40,-140 -66,-142 -92,-124! -88,-112! -96,-104! -84,-98! -84,-88! -60,-108 -34,-112 " +
                "-4,-134", scarf, 6, () =>
                {
                    foreach (var x in new[] { -24f, -50, -74 })
                        g.Line($"{x},-164! {x - 8},-90!", stripe.Base, 7);
                });
        };
        // The knot's slot is tied to the body bone, so it stays at the neck and hides where the
        // tail begins. At shifts it by 2,10, turns it by 4 and stretches it 1.08 by 1.1.
        parts["knot"] = static g => g.At(2, 10, () =>
        {
            g.Body("-30,-150 -26,-170 4,-176 36,-172 56,-158 54,-140 30,-130 0,-132 -22,-136", scarf, 8, () =>
            {
                foreach (var x in new[] { -14f, 12, 38 })
                    g.Line($"{x - 5},-182! {x + 5},-124!", stripe.Base, 8);
                g.Line("-30,-146 0,-142 30,-140 56,-148", scarf.Dark, 3);
            });
            g.Body("-26,-156 -10,-164 2,-154 0,-138 -16,-132 -28,-140", scarf, 5);
        }, 4, 1.08f, 1.1f);
        // Both glows are centred on the ember bone at 18,-100, so ember.s swells them in place
        // instead of pushing them across the chest.
        parts["ember"] = static g =>
        {
            g.Glow(18, -100, 74, Hex("#ff8a2c").A(.95f));
            g.Glow(18, -100, 40, Hex("#fff0a0"));
        };
        // The flame bone, 118,-160, lies near the shape's left end, so growing from .3 to 1.1
        // sends the fire outward; as a child of the jaw it also turns with it.
        parts["flame"] = static g => Effect.Flare(g, "96,-160 110,-182 130,-186 150,-178! 166,-184! 160,-168 178,-160! 160,-150 " +
            "164,-136! 144,-142 124,-134 106,-142", "#ff7a2c",
            "108,-160 122,-172 142,-168 150,-160 140,-150 120,-148");
        parts["puff"] = static g => g.Body(
            "104,-176 112,-192 128,-194 138,-184! 154,-182 154,-166 140,-162! 128,-154 112,-160", "#e8e0ec", 5, 3);
        return parts;
    }
}
