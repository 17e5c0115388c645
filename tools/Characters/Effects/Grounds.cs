/*
 * Builds the effects that stand on the ground, with 0,0 as the spot they belong to, and a bite
 * that snaps in the air. Each entry in All joins layers, keyframes and pictures by name through
 * Effect.Make, which puts "idle0" before the first block; further blocks name themselves. Keys
 * count y upward from the bone, while pictures count it downward in the actor's own space. The
 * helpers below All either draw a single picture or work out places that the key texts and the
 * pictures must agree on.
 */
using static Quellmoor.Characters.Effect;
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>What comes out of the ground or lies on it. What stays for a while has the animations "appear", "idle0" and "dead".</summary>
public static class Grounds
{
    /// <summary>
    /// Counts the stones of "slam_ring" and also the petals of "petal_storm", so a change touches
    /// both. Stone steps by .8 radians: a ninth stone would stand at 6.4, just past the full circle
    /// of 6.28 and nearly on top of the first.
    /// </summary>
    private const int Stones = 8;

    /// <summary>
    /// Appended to the keys of an "idle0". The two empty lines at its head matter: the first break
    /// ends the line before, the second leaves the blank line that parts one animation from the
    /// next.
    /// </summary>
    private const string Stays = """


        appear .35 once
        all.a 0:0 .1:1; root.s 0:.2 .2:1.08 .35:1

        dead .4 once
        all.a 0:1 .15:1 .4:0; root.s 0:1 .4:.9
        """;

    /// <summary>
    /// Picked by i % 3, so eight petals come out as three, three and two of a colour. Static fields
    /// are set in the order they are written, so this is filled before All is built.
    /// </summary>
    private static readonly string[] petals = ["#fff0f4", "#ff9ac0", "#ffc0d8"];

    /// <summary>
    /// "web", "petal_storm" and "puddle" repeat their "idle0", so its keys must end where they
    /// begin: bubble_2 starts half grown at .6 and is back at .6 at 1.4. The others play "once".
    /// Since keys are offsets, the crown of "water_column", with its bone at -250, starts at the
    /// ground with y -250 and rises to its place with y 0. In "web" the layer "net-" stays empty
    /// until "dead" puts the picture "net" into it.
    /// </summary>
    public static readonly Actor[] All =
    [
        // at its end it closes round whoever stepped in
        Make("web", "threads:0,0 drop_0:-60,-12 drop_1:44,-20 drop_2:18,20 net-:0,0", """
            1.6
            threads.s 1~1.03; drop_0.s 0:0 .3:1 .6:0 1.6:0; drop_1.s 0:0 .7:0 1:1 1.3:0 1.6:0; drop_2.s 0:0 .4:0 .7:1 1:0 1.6:0

            appear .35 once
            all.a 0:0 .1:1; root.s 0:.2 .2:1.08 .35:1

            dead 1.4 once
            net= 0:net; net.sy 0:.1 .1:1.15 .18:.94 .26:1 1.1:1 1.4:.5; net.sx 0:1.5 .1:.86 .18:1.06 .26:1; net.r 0:0 .4:-3 .6:3 .8:-3 1:2 1.2:0
            threads.s 0:1 .12:.7 1.1:.7 1.4:.5; all.a 0:1 1.1:1 1.4:0
            """, new()
            {
                ["threads"] = Web,
                ["net"] = Net,
                ["drop_0"] = g => Twinkle(g, -60, -12, 11, "#d8ecff"),
                ["drop_1"] = g => Twinkle(g, 44, -20, 13, "#d8ecff"),
                ["drop_2"] = g => Twinkle(g, 18, 20, 11, "#d8ecff"),
            }),
        Make("roots", "crack:0,0 root_0:-58,0 root_4:58,0 root_1:-30,4 root_3:32,4 leaf_0:-26,-120 leaf_1:30,-140 root_2:0,8", """
            1.1 once
            crack.s 0:.2 .12:1; crack.a 0:1 .9:1 1.1:0; root_0.sy 0:0 .05:0 .17:1.2 .26:1 .9:1 1.1:0
            root_1.sy 0:0 .09:0 .21:1.2 .3:1 .92:1 1.1:0; root_2.sy 0:0 .13:0 .25:1.2 .34:1 .94:1 1.1:0
            root_3.sy 0:0 .11:0 .23:1.2 .32:1 .92:1 1.1:0; root_4.sy 0:0 .07:0 .19:1.2 .28:1 .9:1 1.1:0; root_0.r 0:14 .3:-4 .6:2 1.1:0
            root_1.r 0:10 .34:-6 .64:3 1.1:0; root_3.r 0:-10 .34:6 .64:-3 1.1:0; root_4.r 0:-14 .3:4 .6:-2 1.1:0
            leaf_0.y 0:0 .2:0 .5:60 1.1:-30; leaf_0.x 0:0 .2:0 1.1:-50; leaf_0.r 0:0 1.1:240; leaf_0.a 0:0 .2:0 .24:1 .9:1 1.1:0
            leaf_1.y 0:0 .22:0 .5:50 1.1:-30; leaf_1.x 0:0 .22:0 1.1:54; leaf_1.r 0:0 1.1:-220; leaf_1.a 0:0 .22:0 .26:1 .9:1 1.1:0
            """, new()
            {
                ["crack"] = g =>
                {
                    // The light line below repeats the first six points of this outline, which are
                    // its far edge; change them together or the rim leaves the crack.
                    g.Fill("-92,0! -50,-12 -20,-7! 10,-15 44,-8! 94,2! 56,12 20,8! -16,17 -46,9!", Hex("#3a2430").A(.8f));
                    g.Line("-92,0! -50,-12 -20,-7! 10,-15 44,-8! 94,2!", Hex("#c8946a"), 3.4f);
                },
                ["root_0"] = g => Root(g, -58, -1, 130),
                ["root_1"] = g => Root(g, -30, -1, 176),
                ["root_2"] = g => Root(g, 0, 1, 104),
                ["root_3"] = g => Root(g, 32, 1, 192),
                ["root_4"] = g => Root(g, 58, 1, 122),
                ["leaf_0"] = g => Leaf(g, -26, -120, 1.4f),
                ["leaf_1"] = g => Leaf(g, 30, -140, 1.2f),
            }),
        // planted one after the other by something that runs along the ground
        Make("ice_spike", "frost:0,0 small:-30,0 tall:0,0 side:30,0 glint:-6,-130", """
            1.2 once
            frost.s 0:.2 .1:1 1.2:1.1; frost.a 0:1 1:1 1.2:0; tall.sy 0:0 .1:1.2 .17:1 1.02:1 1.2:0
            small.sy 0:0 .04:0 .13:1.2 .2:1 1:1 1.18:0; side.sy 0:0 .06:0 .15:1.2 .22:1 1:1 1.18:0; glint.s 0:0 .14:0 .22:1 .36:0
            glint.r 0:0 .36:60
            """, new()
            {
                ["frost"] = g => g.Fill(Ell(0, 0, 78, 20), Hex("#c8f0ff").A(.85f), 4),
                ["small"] = g => Ice(g, -30, -20, 108),
                ["tall"] = g => Ice(g, 0, 4, 180),
                ["side"] = g => Ice(g, 30, 22, 124),
                ["glint"] = g => Twinkle(g, -6, -130, 30, "#c8f4ff"),
            }),
        Make("slam_ring", "crack:0,0 dust:0,0 ring_0:0,0 ring_1:0,0 " + Each(Stones, i => $"stone_{i}:{Stone(i).X},{Stone(i).Y}"), $"""
            .7 once
            crack.s 0:.4 .06:1; crack.a 0:1 .45:1 .7:0; dust.s 0:.3 .5:1.15 .7:1.2; dust.a 0:.9 .3:.7 .7:0; ring_0.s 0:.15 .32:1 .5:1.1
            ring_0.a 0:1 .28:1 .5:0; ring_1.s 0:.1 .1:.15 .45:.85 .6:.95; ring_1.a 0:0 .1:1 .4:.8 .6:0
            {Each(Stones, i => $"stone_{i}.y 0:0 {.2 + i % 3 * .04:0.##}:{70 + i % 2 * 40} {.46 + i % 3 * .06:0.##}:0;")}
            {Each(Stones, i => $"stone_{i}.x 0:0 .5:{Stone(i).X / 2}; stone_{i}.r 0:0 .5:{(i % 2 * 2 - 1) * 300}; stone_{i}.a 0:1 .5:1 .7:0;")}
            """, new(Parts.Numbered("stone", Stones, static (g, i) =>
                g.At(Stone(i).X, Stone(i).Y, () => g.Body("-10,5! -8,-7! 4,-11! 11,-1! 6,8!", "#b09a90", 3, 3), i * 50)))
            {
                // The numbered stones come in through the constructor and the other layers are
                // added here. What lies in front is settled by the layer text, not by this order.
                ["crack"] = g =>
                {
                    // The inner At turns a crack and the outer one then flattens the result, so
                    // the cracks lie in one slanted plane. The other way round they would spread
                    // in an upright circle. A crack 96 long that points straight at the viewer
                    // comes out at 96 * .42 = 40, just inside the ring's 42.
                    foreach (var turn in new[] { 8f, 62, 118, 170, 214, 262, 318 })
                        g.At(0, 0, () => g.At(0, 0, () => g.Fill(
                            "12,-5! 48,-10! 66,-2! 96,-8! 70,5! 46,2! 12,6!", Hex("#3a2434").A(.85f)), turn), 0, 1, .42f);
                    // The cracks begin 12 away from the middle; this disc fills the gap between
                    // them, and the glowing one lies on top of it.
                    g.Fill(Ell(0, 0, 34, 12), Hex("#3a2434").A(.85f));
                    g.Fill(Ell(0, 3, 24, 7), Hex("#ffb04a").A(.9f), 2);
                },
                ["dust"] = g => g.Line(Ell(0, -4, 82, 30), Hex("#eadccc").A(.75f), 24),
                ["ring_0"] = g => Ring(g, 0, 0, 100, 42, "#ffb45a", 9),
                ["ring_1"] = g => Ring(g, 0, 0, 100, 42, "#fff0c8", 5),
            }),
        Make("water_column", "pool:0,0 back:0,0 column:0,0 foam:0,0 crown:0,-250 drop_0:-40,-200 drop_1:44,-220 drop_2:0,-270", """
            .9 once
            pool.s 0:.2 .12:1 .9:1.15; pool.a 0:1 .7:1 .9:0; column.sy 0:0 .06:0 .2:1.1 .32:1 .66:1.02 .9:0
            column.sx 0:.5 .2:.9 .32:1.05 .66:1 .9:.3; back.sy 0:0 .1:0 .26:1.02 .4:.94 .66:.96 .9:0; back.sx 0:1 .45:1.15 .9:.6
            crown.y 0:-250 .06:-250 .2:24 .32:0 .66:4 .9:-240; crown.s 0:.3 .2:1 .5:1.1 .9:.5; crown.a 0:0 .07:1 .7:1 .86:0
            foam.s 0:.3 .2:1.1 .9:1.2; foam.a 0:1 .66:1 .9:0; drop_0.x 0:0 .2:0 .8:-60; drop_0.y 0:-160 .2:0 .4:40 .8:-170
            drop_0.a 0:0 .18:0 .22:1 .7:1 .8:0; drop_1.x 0:0 .2:0 .8:56; drop_1.y 0:-160 .2:0 .42:30 .8:-190
            drop_1.a 0:0 .18:0 .22:1 .7:1 .8:0; drop_2.x 0:0 .2:0 .8:24; drop_2.y 0:-160 .2:0 .44:60 .8:-190
            drop_2.a 0:0 .18:0 .22:1 .7:1 .8:0
            """, new()
            {
                ["pool"] = g => Ring(g, 0, 0, 72, 20, "#4ab4f4", 8),
                ["back"] = g => g.Body("-52,4! -40,-60 -46,-130 -30,-200! 0,-216 30,-200! 44,-130 40,-60 52,4!", Hex("#3a8ae0"), 6),
                ["column"] = g => g.Body(
                    "-38,6! -30,-50 -34,-110 -26,-180 -36,-248! 0,-236 36,-248! 26,-180 34,-110 30,-50 38,6! 0,12", "#5ac0f8", 9, () =>
                    {
                        // Each streak bends 7 to the right halfway up and ends at .8 of its x: the
                        // one at 15 passes 22 and ends at 12.
                        foreach (var x in new[] { -18f, 0, 15 })
                            g.Fill(Lens(x, 0, x + 7, -120, x * .8f, -236, 5), Hex("#d8f6ff").A(.85f));
                        g.Fill(Lens(-30, -10, -20, -90, -28, -170, 4), White.A(.9f));
                    }),
                ["foam"] = g => g.Body(
                    "-70,4! -78,-12 -60,-24! -46,-36 -26,-26! -10,-40 12,-38 20,-26! 40,-36 58,-24! 78,-14 70,4! 0,12", "#e4f8ff", 5),
                ["crown"] = g => g.Body("-66,-236! -84,-262 -64,-284 -46,-272! -40,-302 -8,-306 2,-288! 20,-308 50,-296 46,-272! 70,-284 " +
                    "86,-258 64,-236! 0,-222",
                    "#c0ecff", 8, () => g.Fill("-56,-250 -40,-276 -8,-284 20,-272 10,-256 -20,-250", White.A(.9f))),
                ["drop_0"] = g => Drop(g, -40, -200, 1),
                ["drop_1"] = g => Drop(g, 44, -220, .8f),
                ["drop_2"] = g => Drop(g, 0, -270, .9f),
            }),
        // falls from the sky and stays in the ground for a moment
        Make("sky_lance", "ring:0,0 beam:0,0 lance:0,0 spark:0,-4 chip_0:-10,-8 chip_1:12,-8", """
            .7 once
            beam.sx 0:.2 .1:1 .16:1.4 .3:0; beam.a 0:.5 .12:1 .3:0; lance.y 0:130 .12:0; lance.a 0:0 .02:1 .5:1 .7:0
            lance.r 0:0 .13:0 .17:5 .21:-4 .26:3 .32:0; ring.s 0:0 .12:.2 .35:1.1 .5:1.2; ring.a 0:0 .11:0 .12:1 .35:.9 .55:0
            spark.s 0:0 .11:0 .15:1.3 .34:0; chip_0.x 0:0 .12:0 .5:-60; chip_0.y 0:0 .12:0 .28:50 .5:0; chip_0.a 0:0 .12:0 .13:1 .4:1 .5:0
            chip_1.x 0:0 .12:0 .5:64; chip_1.y 0:0 .12:0 .3:60 .5:0; chip_1.a 0:0 .12:0 .13:1 .4:1 .5:0
            """, new()
            {
                ["ring"] = g => Ring(g, 0, 0, 78, 22, "#ffd860", 7),
                ["beam"] = g => g.Gradient(Box(-16, -400, 16, 4), Hex("#fff0a0").A(0), Hex("#fff4c0").A(.85f)),
                ["lance"] = g =>
                {
                    // The bone lies at 0,0, where the point enters the ground, so the wobble after
                    // the landing at .12 swings the shaft about the point.
                    g.Fill("0,6! -14,-60 -10,-250! 10,-250! 14,-60", Hex("#ffe070").A(.6f), 9);
                    // The shaft ends at -100 and the blade begins at -108; the blade covers the
                    // overlap and the guard then hides the seam, so these three must keep their
                    // order.
                    g.Body("-4,-280! 4,-280! 5,-100! -5,-100!", "#8a5a9a", 2, 3);
                    g.Body("0,8! -15,-58! -7,-108! 7,-108! 15,-58!", "#dfeaff", 4, 3.4f, inner: () => g.Fill(
                        "0,8! -15,-58! -7,-108! 0,-108!", White.A(.85f)));
                    g.Body("-20,-104! 0,-116 20,-104! 12,-96 0,-100 -12,-96", "#ffc83a", 3, 3);
                    g.Body("-4,-150! -36,-160 -58,-188! -30,-182 -4,-180!", "#fff4d0", 3, 3);
                    g.Body("4,-150! 36,-160 58,-188! 30,-182 4,-180!", "#fff4d0", 3, 3);
                },
                ["spark"] = g => g.Fill(Star(0, -4, 54, 8, .4f), White),
                ["chip_0"] = g => g.Body("-16,-2! -12,-14! -2,-8! -6,0!", "#b09a90", 2, 2.8f),
                ["chip_1"] = g => g.Body("6,-2! 8,-14! 20,-12! 18,0!", "#b09a90", 2, 2.8f),
            }),
        Make("petal_storm", "floor:0,0 " + Each(Stones, i => $"petal_{i}:0,{-20 - i * 19}") + " wind:0,0", $"""
            1.2
            wind.sx -1~1; floor.s .96~1.04
            {Each(Stones, i => $"petal_{i}.x -{Orbit(i)}~{Orbit(i)}@{i * .17f:0.##}; petal_{i}.r 0:0 1.2:{(i % 2 * 2 - 1) * 360};")}
            {Each(Stones, i => $"petal_{i}.y -9~9@{i * .17f + .25f:0.##}; petal_{i}.s .7~1.1@{i * .17f + .25f:0.##};")}

            appear .4 once
            all.a 0:0 .2:1; floor.s 0:.2 .3:1.08 .4:1; {Each(Stones, i => Whirl(i, 0, 1))}

            dead .4 once
            all.a 0:1 .4:0; floor.s 0:1 .4:.7; {Each(Stones, i => Whirl(i, 1, 1.8f))}
            """, new(Parts.Numbered("petal", Stones, static (g, i) =>
                g.At(0, -20 - i * 19, () => g.Body("0,15! -13,4 -12,-12 0,-8! 12,-12 13,4", petals[i % 3], 3, 2.8f), i * 40)))
            {
                ["floor"] = g =>
                {
                    // The rim at 92 lies outside the widest orbit, 84, so the petals circle above
                    // the floor.
                    g.Fill(Ell(0, 0, 92, 32), Hex("#ff9ac8").A(.35f), 4);
                    g.Line(Ell(0, 0, 92, 32), Hex("#ffd0e4").A(.9f), 4);
                },
                ["wind"] = g =>
                {
                    // The way out sags by .3 of r and the way back by .22, which leaves a
                    // crescent: for r = 80 it sags 24 and 17.6 and is about 6 thick. The radii
                    // shrink with height, as the petals' orbits do.
                    foreach (var (y, r) in new[] { (-24f, 80f), (-74, 66), (-124, 50) })
                        g.Fill(Smooth($"{-r},{y}! 0,{y + r * .3f} {r},{y}! 0,{y + r * .22f}"), White.A(.7f), 1);
                },
            }),
        Make("puddle", "floor:0,0 bubble_0:-36,-4 bubble_1:30,0 bubble_2:0,6", """
            1.4
            floor.sx 1~1.04; floor.sy 1~.95; bubble_0.s 0:0 .5:1 .56:1.3 .6:0 1.4:0; bubble_1.s 0:0 .5:0 1:1 1.06:1.3 1.1:0 1.4:0
            bubble_2.s 0:.6 .2:1 .26:1.3 .3:0 .9:0 1.4:.6
            """ + Stays, new()
            {
                ["floor"] = g => g.Body(
                    "-98,0 -84,-18 -50,-20 -20,-31 26,-28 50,-18 86,-17 98,2 74,20 34,20 6,30 -40,24 -70,18", "#8ac84a", 6, () =>
                    {
                        // Both highlights belong to the floor's picture and so stretch with it,
                        // while the bubbles have bones of their own.
                        g.Fill("-70,-4 -40,-12 0,-18 30,-14 20,-6 -30,-4", Hex("#d8f89a").A(.8f));
                        g.Fill(Ell(60, 4, 16, 5), Hex("#d8f89a").A(.6f));
                    }),
                ["bubble_0"] = g => Bubble(g, -36, -4, 11),
                ["bubble_1"] = g => Bubble(g, 30, 0, 13),
                ["bubble_2"] = g => Bubble(g, 0, 6, 9),
            }),
        // a mouth out of nothing snaps
        Make("bite", "upper:0,-80 lower:0,-80 flash:0,-80", """
            .45 once
            upper.y 0:50 .1:64 .18:0 .3:0 .45:30; lower.y 0:-50 .1:-64 .18:0 .3:0 .45:-30; all.a 0:0 .06:1 .32:1 .45:0
            flash.s 0:0 .17:0 .22:1.2 .36:0
            """, new()
            {
                ["upper"] = g => Jaws(g, -1),
                ["lower"] = g => Jaws(g, 1),
                ["flash"] = g => g.Fill(Star(0, Middle, 80, 4, .14f), White),
            }),
    ];

    /// <summary>
    /// Drawn about 0,0 and then moved, so k changes the size without shifting the drop. For a
    /// layer, x and y should be the place of its bone.
    /// </summary>
    public static void Drop(Pen g, float x, float y, float k) => g.At(x, y, () =>
        g.Body("0,-18! 11,4 0,14 -11,4", "#7ad4ff", 2, 3, inner: () => g.Fill(Ell(-3, 4, 3, 5), White.A(.9f))), 0, k, k);

    /// <summary>
    /// Gives a stone's place on a flat ellipse to the layer text, the keys and the picture, which
    /// therefore agree. The casts cut toward zero: i = 1 gives 43.2 and 12.9, so 43,12. Its slide
    /// of X / 2 is a whole-number division too, 21.
    /// </summary>
    private static (int X, int Y) Stone(int i) => ((int)(62 * MathF.Cos(i * .8f)), (int)(18 * MathF.Sin(i * .8f)));

    /// <summary>
    /// Petals sit higher as i grows, so the storm narrows upward: 84 for the lowest, at -20, and 49
    /// for petal 7, at -153.
    /// </summary>
    private static int Orbit(int i) => 84 - i * 5;

    /// <summary>A petal on its way from the middle to where the storm takes it, or out of it.</summary>
    private static string Whirl(int i, float from, float to)
    {
        // The petal's place in its circle when "idle0" starts. The .17 per petal must match the
        // "@" values in the keys of "petal_storm", or the petals jump when "appear" hands over to
        // "idle0".
        var (sin, cos) = MathF.SinCos(i * .17f * MathF.Tau);
        // -cos is where the swing in x stands at that moment, and sin is the same for y, which
        // runs a quarter ahead. For i = 1 the angle is 61 degrees and the orbit 79, so "appear"
        // goes from 0,0 to -38,8, and "dead" carries on to 1.8 times that, about -69,14.
        return $"petal_{i}.x 0:{-Orbit(i) * cos * from:0} .4:{-Orbit(i) * cos * to:0}; petal_{i}.y 0:{9 * sin * from:0} .4:{9 * sin * to:0};";
    }

    /// <summary>A net seen at a slant.</summary>
    private static void Web(Pen g)
    {
        const int spokes = 10;
        // The .46 flattens the circle into the slant. A spoke number equal to spokes comes round
        // to spoke 0, which closes the last gap when i + 1 is asked for.
        static SKPoint At(int spoke, float r) => new(r * MathF.Cos(spoke * MathF.Tau / spokes),
            r * .46f * MathF.Sin(spoke * MathF.Tau / spokes));
        var net = new SKPath();
        for (var i = 0; i < spokes; i++)
        {
            net.MoveTo(0, 0);
            // Long and short spokes take turns, for an uneven rim; both reach past the outermost
            // thread at 84.
            net.LineTo(At(i, i % 2 == 0 ? 100 : 90));
            foreach (var r in new[] { 20f, 40, 62, 84 })
            {
                SKPoint a = At(i, r), b = At(i + 1, r);
                net.MoveTo(a);
                // Half of the sum would be the middle of the straight line; .43 pulls the control
                // point toward the centre, so the thread sags inward. For r = 84 between spokes 0
                // and 1 the middle lies at x 76 and the control point at 65.
                net.QuadTo(new((a.X + b.X) * .43f, (a.Y + b.Y) * .43f), b);
            }
        }
        g.Fill(Ell(0, 0, 90, 42), Hex("#2a1633").A(.3f), 4);
        // The same path twice, dark and wide and then pale and narrow, leaves a dark edge of 1.4
        // on either side of a thread.
        g.Line(net, Hex("#3a2a5a").A(.75f), 5.6f);
        g.Line(net, Hex("#eef4ff"), 2.8f);
        // These pairs use radii from the loop above, so each bead sits where a thread meets a
        // spoke.
        foreach (var (spoke, r) in new[] { (0, 62f), (2, 40), (3, 84), (5, 62), (7, 40), (8, 84) })
            g.Fill(Ell(At(spoke, r).X, At(spoke, r).Y, 4, 3.4f), White);
    }

    /// <summary>A bag of threads, as high as somebody's chest, open enough to see who is in it.</summary>
    private static void Net(Pen g)
    {
        // Kept as text because it is used twice: as the first contour of the net and alone as the
        // faint filling.
        const string bag = "-62,0 -70,-60 -54,-130 -20,-182 0,-196 20,-182 54,-130 70,-60 62,0 0,18";
        var net = Smooth(bag);
        // The threads bulge to 1.3 of their x, draw in to .8 and all meet at 0,-194, near the top
        // of the bag.
        foreach (var x in new[] { -46f, -18, 18, 46 })
            net.AddPath(Smooth($"{x},12! {x * 1.3f},-70 {x * .8f},-140 0,-194!"));
        // Each cross thread hangs by .3 of its half width, as if round the near side: the lowest,
        // at -28, dips to about -8.
        foreach (var (y, r) in new[] { (-28f, 66f), (-72, 68), (-116, 58), (-156, 38) })
            net.AddPath(Smooth($"{-r},{y}! 0,{y + r * .3f} {r},{y}!"));
        // Fills the bag and not the net, whose path also holds the threads.
        g.Fill(bag, White.A(.2f));
        g.Line(net, Hex("#3a2a5a").A(.8f), 7);
        g.Line(net, Hex("#f4f8ff"), 3.8f);
        // Last, because the knot covers the place where the threads run together.
        g.Body("-14,-190! -26,-214 -8,-206! 0,-226 8,-206! 26,-214 14,-190! 0,-184", "#f0ecfa", 3, 3);
    }

    /// <summary>
    /// The height stretches only the y values, so tall and short roots are equally thick at the
    /// foot. A side of -1 mirrors the root through the negative x scale, and its tip then curls
    /// outward to the left: root_0 reaches -58 - 42 * 1.3, about -113, and root_4 the same on the
    /// right.
    /// </summary>
    private static void Root(Pen g, float x, float side, float height) => g.At(x, 4, () =>
        g.Body($"-15,2! -11,{-height * .4f} 2,{-height * .72f} 26,{-height * .9f} 42,{-height * .78f}! 36,{-height} 8,{-height * 1.02f} " +
            $"-12,{-height * .8f} -24,{-height * .62f}! -20,{-height * .3f} -17,-8! 15,2! 10,{-height * .3f} 4,{-height * .5f} " +
            $"-2,{-height * .3f}", "#8a5c3c", 5, () =>
            {
                g.Line($"-10,0 -13,{-height * .4f} -2,{-height * .8f}", Hex("#c8946a"), 3);
                g.Line($"4,-4 0,{-height * .3f}", Hex("#5a3424"), 2.6f);
            }), 0, side * 1.3f, 1);

    /// <summary>
    /// Lies about 0,0 before it is turned by 20 and moved, so the vein follows the blade at any
    /// size.
    /// </summary>
    private static void Leaf(Pen g, float x, float y, float k) => g.At(x, y, () =>
        g.Body("-16,0! -4,-10 16,0! -4,10", "#8ad04a", 3, 2.8f, inner: () => g.Line("-14,0 14,0", Hex("#3a7a2c"), 2)), 20, k, k);

    /// <summary>
    /// Draws the upper jaw, and side 1 flips it into the lower one, since the y scale is -side. The
    /// longest teeth reach 20 past the middle line, so the two rows overlap when the keys bring
    /// both jaws to y 0.
    /// </summary>
    private static void Jaws(Pen g, int side) => g.At(0, Middle, () =>
        g.Body("-84,-40 -52,-74 0,-86 52,-74 84,-40 76,-12! 66,8! 54,-16! 44,14! 30,-18! 16,20! 0,-18! -16,20! -30,-18! -44,14! -54,-16! " +
            "-66,8! -76,-12!",
            "#f6ecff", 6, () => g.Fill("-100,-100! 100,-100! 100,-30! 60,-40 0,-46 -60,-40 -100,-30!", Hex("#7a4ad0"))), 0, 1, -side);
}
