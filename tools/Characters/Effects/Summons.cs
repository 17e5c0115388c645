/*
 * Builds the actors of a summoning: the chest, the flying cards, the backdrop and the light for a
 * newcomer. The clip of the chest ends on a white flash at scale 4 and that of the cards starts
 * with a white glow at scale 4, so one can follow the other without a visible cut. Flight and
 * Shine write track text from a number, while Cards and Lights file the paint routines under keys
 * that this text and the part lists have to match. The colours in backs and lights set how many
 * variants there are.
 */
using static Quellmoor.Characters.Effect;
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>How the summoned arrive: a chest opens, cards fly out of it, and light falls on who comes for the first time. All round 0,0.</summary>
public static class Summons
{
    /// <summary>
    /// Feeds the part list, the tracks and the paint of summon_cards, but cannot be raised alone:
    /// Flight lays out just ten places, and an index of 10 would become column 3 in a row made for
    /// columns 0 to 2.
    /// </summary>
    private const int Papers = 10;

    /// <summary>What may come behind a card, in the colours of the frames: R and below, SR, SSR.</summary>
    private static readonly string[] backs = ["#5aa8ff", "#ff5d34", "#ffc23a"];

    /// <summary>In which light a newcomer stands: N, R, and all that are better.</summary>
    private static readonly string[] lights = ["#c8cee8", "#5aa8ff", "#ffc23a"];

    /// <summary>
    /// Has to stand below backs and lights. Static fields are set in the order of the text, and
    /// Cards, Lights and the Range over lights.Length read those arrays while this table is being
    /// built; above them it would meet null and the class would fail to initialise. In summon_back
    /// the first clip leaves glow at 3 and rays at 2.4, and the second sways round 3 and holds 2.4,
    /// so the change between them does not jump.
    /// </summary>
    public static readonly Actor[] All =
    [
        Layers("summon_box", "glow:0,0 back:0,10 inside:0,0 beam:0,-120 lid:0,-10 chest:0,60 lock:0,10 flash:0,-20", """
            idle0 1.5 once
            chest.r 0:0 .12:-4 .24:4 .36:-5 .48:5 .6:-6 .72:6 .84:0; lid.r 0:0 .12:-4 .24:4 .36:-5 .48:5 .6:-6 .72:6 .84:0
            lid.y 0:0 .2:4 .4:0 .6:6 .84:0 .9:14 1:0; lid.sy 0:1 .84:1 .96:.2; lid.a 0:1 .96:1 .97:0; back.a 0:0 .95:0 .96:1; back.sy 0:.2 .96:.2 1.1:1.08 1.2:1
            inside.a 0:0 .95:0 .96:1; inside.sy 0:.3 .96:.3 1.1:1.1 1.2:1
            lock.s 0:1 .7:1 .84:1.5 .92:1; glow.s 0:1 .8:2 1.1:3
            glow.a 0:.2 .8:.9 1.5:1; beam.s 0:0 .9:0 1.2:2.2 1.5:2.6; beam.a 0:0 .9:0 1.1:1 1.5:1; flash.s 0:0 1.1:0 1.5:4; flash.a 0:0 1.1:0 1.5:1
            """, new()
            {
                ["glow"] = g => g.Glow(0, 0, 120, Hex("#ffe08a").A(.8f)),
                ["beam"] = g => g.At(0, -120, () => g.Glow(0, 0, 100, Hex("#fff4c0").A(.8f)), 0, .8f, 1.3f),
                // the lid from within
                ["back"] = g =>
                {
                    // Takes over from the closed lid. At .96 the lid is squashed to .2 and it is
                    // gone by .97, while this part appears at .96 with the same .2, grows to 1.08
                    // and settles at 1. The two read as one lid swinging open only as long as
                    // these times and scales agree.
                    g.Body("-116,10! -128,-46 -108,-92 -66,-108 0,-112 66,-108 108,-92 128,-46 116,10!", "#7a4ad8", 8, () =>
                    {
                        foreach (var x in new[] { -82f, 62 })
                            g.Fill(Box(x, -130, x + 20, 20), Hex("#ffc84a"));
                    });
                    // Painted after the bands to cover them, except in the strip between this
                    // outline and the outer one, so that they seem to wrap round the edge of the
                    // lid.
                    g.Body("-98,12! -108,-40 -92,-76 -58,-88 0,-91 58,-88 92,-76 108,-40 98,12!", "#3a1e78", 8);
                    g.Glow(0, -20, 96, Hex("#fff0a8").A(.9f));
                },
                ["inside"] = g =>
                {
                    // The flat bottom at y 14 lies lower than the top of the chest at -10, so no
                    // gap shows between the heap and the chest in front of it.
                    g.Body("-104,14! -92,-14 -70,-22 -50,-42 -20,-50 8,-44 36,-54 62,-38 82,-20 98,-10 104,14!", "#8af0ff", 8, () =>
                    {
                        foreach (var (x, y, size) in new[] { (-64f, -8f, 18f), (-26, -28, 22), (16, -22, 18), (52, -24, 22), (78, -2, 16), (-4, -2, 16) })
                            g.Fill(Star(x, y, size, 4, .35f), White.A(.85f));
                    });
                },
                ["lid"] = g => g.Body("-116,-8! -116,-52 -82,-92 0,-100 82,-92 116,-52 116,-8!", "#8a5ae8", 10, () =>
                {
                    foreach (var y in new[] { -38f, -68 })
                        g.Line($"-120,{y}! 120,{y}!", Hex("#5a34b0"), 3);
                    // Gives nails at -86, -54 and -22. The rim painted next starts at -22, so it
                    // hides the foot of the bands and half of the last nail.
                    Bands(g, -110, 0);
                    g.Fill(Box(-130, -22, 130, 0), Hex("#ffd86a"));
                    g.Line("-130,-22! 130,-22!", Hex("#7a4410"), 3);
                }),
                ["chest"] = g =>
                {
                    g.Body(Box(-116, -10, 116, 100, 14), "#7048d0", 12, () =>
                    {
                        foreach (var y in new[] { 36f, 68 })
                            g.Line($"-120,{y}! 120,{y}!", Hex("#462a96"), 3);
                        Bands(g, -20, 110);
                    });
                    // Comes after the body to hide the upper ends of the bands, and stands out by
                    // 8 on each side (124 against 116).
                    g.Body(Box(-124, -18, 124, 8, 8), "#ffc43c", 7);
                    // One fitting is drawn for the right corner and mirrored for the left by the x
                    // scale of -1. It covers 82 to 120 on the right and -120 to -82 on the left.
                    foreach (var x in new[] { -1f, 1 })
                        g.At(x * 116, 100, () => g.Body("0,4! -34,4! -30,-10 -14,-14 -10,-34 4,-38! 4,4!", "#ffc43c", 5), 0, x, 1);
                },
                ["lock"] = g =>
                {
                    g.Body("-30,-22! 30,-22! 30,20 0,46 -30,20!", "#ffc43c", 7);
                    g.Body("0,-16! 15,8 15,20 0,30 -15,20 -15,8!", "#4cc8f8", 5, () => g.Fill(Ell(-5, 14, 4, 7), White.A(.9f)));
                },
                ["flash"] = g => g.Glow(0, -20, 120, White),
            }),
        Layers("summon_cards", $"glow:0,0 {Each(Papers, static i => $"paper{i}-:0,0")} {Each(Papers, static i => $"light{i}-:0,0")}", $"""
            idle1 1.4 once
            glow.s 0:4 .5:2.6 1.4:1; glow.a 0:1 1:.5 1.4:0; {Each(Papers, Flight)}
            """, Cards()),
        Layers("summon_back", "glow:0,0 rays:0,0 star_0:-300,-210 star_1:310,-120 star_2:-250,240 star_3:270,280 star_4:20,-330", """
            idle0 .6 once
            glow.s 0:1 .6:3; rays.s 0:.8 .6:2.4; rays.a 0:0 .4:1; star_0.s 0:0 .5:1; star_1.s 0:0 .4:1; star_2.s 0:0 .6:1; star_3.s 0:0 .5:1; star_4.s 0:0 .4:1

            idle1 6
            glow.s 2.85~3.15; rays.s 2.4~2.4; rays.r -7~7; star_0.s .5~1.1*3; star_1.s .4~1*2@.3; star_2.s .5~1.1*2@.6; star_3.s .4~1.1*3@.2; star_4.s .5~1*2@.8
            """, new()
            {
                ["glow"] = g => g.Glow(0, 0, 130, Hex("#a88aff").A(.55f)),
                ["rays"] = g => g.Fill(Star(0, 0, 170, 12, .2f), Hex("#fff0c0").A(.16f), 3),
                ["star_0"] = g => Twinkle(g, -300, -210, 26, "#ffe8a0"),
                ["star_1"] = g => Twinkle(g, 310, -120, 22, "#b8e8ff"),
                ["star_2"] = g => Twinkle(g, -250, 240, 20, "#ffc8f0"),
                ["star_3"] = g => Twinkle(g, 270, 280, 26, "#ffe8a0"),
                ["star_4"] = g => Twinkle(g, 20, -330, 20, "#b8e8ff"),
            }),
        Layers("summon_light", "glow-:0,0 rays-:0,0 ring-:0,0", string.Join("\n\n", Enumerable.Range(0, lights.Length).Select(Shine)), Lights()),
    ];

    /// <summary>Golden bands with nails.</summary>
    private static void Bands(Pen g, float top, float bottom)
    {
        // These are left edges, not middles: with a width of 24 the bands cover -82 to -58 and 58
        // to 82, the same distance from the middle on both sides.
        foreach (var x in new[] { -82f, 58 })
        {
            g.Fill(Box(x, top, x + 24, bottom), Hex("#ffc43c"));
            g.Fill(Box(x, top, x + 7, bottom), Hex("#ffe79a"));
            g.Line($"{x},{top}! {x},{bottom}!", Hex("#7a4410"), 3);
            g.Line($"{x + 24},{top}! {x + 24},{bottom}!", Hex("#7a4410"), 3);
            // The first nail sits 24 below the top and the next ones every 32, as long as they are
            // above the bottom. From -20 to 110 that gives 4, 36, 68 and 100; a band of 24 or less
            // gets none.
            for (var y = top + 24; y < bottom; y += 32)
                g.Fill(Ell(x + 13, y, 4.5f, 4.5f), Hex("#a85c14"));
        }
    }

    /// <summary>Cards leave the chest one after the other and spread out: three, four, three. How wide they are is up to who shows them.</summary>
    private static string Flight(int i)
    {
        // Cards 0 to 2 take row 1, cards 3 to 6 row 0 and the rest row -1. Card 5, for example, is
        // column 2 of 4 in the middle row.
        var (row, column, columns) = i < 3 ? (1, i, 3) : i < 7 ? (0, i - 3, 4) : (-1, i - 7, 3);
        // Counts columns from the middle of the row: -1, 0, 1 for three cards and -1.5, -.5, .5,
        // 1.5 for four. With 204 units to a step, card 5 comes to rest at x 102.
        var aside = column - (columns - 1) / 2f;
        // Card 9 leaves at .45, lands at .85 and has its light at full size at .95, so all are in
        // place before the clip ends at 1.4. Card 0 starts at 0, which gives its tracks two equal
        // keys at that time.
        var start = .05f * i;
        var (x, y) = (aside * 204, row * 280);
        // After landing a card still drifts outwards by 2 percent, from 204 to 208.1, so the
        // picture does not freeze. The text is shared by paper and light, which keeps the two
        // together.
        var way = FormattableString.Invariant($".x 0:0 {start:0.##}:0 {start + .4f:0.##}:{x} 1.4:{x * 1.02f:0.#}");
        var height = FormattableString.Invariant($".y 0:0 {start:0.##}:0 {start + .4f:0.##}:{y} 1.4:{y}");
        // Alpha stays 0 until the start and hides a waiting card. The turn has no key there, so a
        // late card has already turned part of the way when it appears. With aside at 1 it goes
        // from 160 to -3 and then -2, which leaves the outer cards slightly fanned.
        return FormattableString.Invariant($"""
            paper{i}{way}; paper{i}{height}; light{i}{way}; light{i}{height};
            paper{i}.r 0:{aside * 40 + 120} {start + .4f:0.##}:{-aside * 3} 1.4:{-aside * 2}; paper{i}.a 0:0 {start:0.##}:0 {start + .1f:0.##}:1 1.4:1;
            light{i}.s 0:.2 {start + .2f:0.##}:.3 {start + .5f:0.##}:1 1.4:1.2; light{i}.r 0:-50 1.4:20; light{i}.a 0:0 {start:0.##}:0 {start + .1f:0.##}:1 1.4:1;
            """);
    }

    /// <summary>
    /// Files three pictures for each card, one for each colour in backs, under keys such as
    /// paper0:paper1. The tracks of Flight do not choose among them.
    /// </summary>
    private static Parts Cards()
    {
        var parts = new Parts { ["glow"] = static g => g.Glow(0, 0, 110, White.A(.9f)) };
        for (var i = 0; i < Papers; i++)
        {
            for (var kind = 0; kind < backs.Length; kind++)
            {
                // A for loop has one variable for all its turns, and the lambda runs later.
                // Without this copy each card would read kind after the loop, when it is 3 and
                // past the end of backs.
                var rarity = kind;
                parts[$"paper{i}:paper{kind + 1}"] = g => g.At(0, 0, () => Card(g, rarity), 0, .5f, 1);   // drawn at half its width
            }
            parts[$"light{i}"] = Promise;
        }
        return parts;
    }

    /// <summary>The drop of the springs on a cloth in the colour of what may come, in a golden frame; the better, the more light.</summary>
    private static void Card(Pen g, int rarity)
    {
        // Half the width and half the height: the card is 176 by 252 round 0,0 before Cards
        // squeezes its width to 88.
        const float X = 88, Y = 126;
        Mat back = backs[rarity], gold = "#f4bc48";
        // For rarity 0, 1 and 2 the strength is .5, .7 and .9 and the last value 9, 13 and 17.
        // Painted first, so that only what reaches past the frame stays visible.
        g.Fill(Box(-X - 6, -Y - 6, X + 6, Y + 6, 24), back.Light.A(.5f + rarity * .2f), 9 + rarity * 4);
        g.Body(Box(-X, -Y, X, Y, 16), gold, 6, 4);
        g.Line(Box(-X + 5, -Y + 5, X - 5, Y - 5, 12), gold.Light, 2.6f);
        // Keeps cloth and rays inside the frame. The rays are 200 long and the farthest corner of
        // this box is less than 140 away, so they fill it right into the corners.
        g.Clip(Box(-X + 13, -Y + 13, X - 13, Y - 13, 9), () =>
        {
            g.Gradient(Box(-X, -Y, X, Y), Mix(back.Base, back.Dark, .55f), Mix(back.Base, White, .1f), 0, 1);
            // Sixteen steps of 22.5 degrees make the full circle; a change of one needs a change
            // of the other.
            for (var ray = 0; ray < 16; ray++)
                g.At(0, -4, () => g.Fill("-15,-200! 15,-200! 0,0!", White.A(.1f + rarity * .03f)), ray * 22.5f);
            g.Glow(0, -4, 92, Mix(back.Light, White, .5f).A(.85f));
        });
        g.Line(Box(-X + 13, -Y + 13, X - 13, Y - 13, 9), back.Line, 3);
        g.Line(Ell(0, 0, 53, 53), White.A(.55f), 2.6f);
        g.Body("0,-62! 32,-8 35,22 0,46 -35,22 -32,-8", "#4cc8f8", 8, 4, inner: () => g.Fill(Ell(-13, 14, 8, 13, 20), White.A(.9f)));
        foreach (var (x, y) in new[] { (-X, -Y), (X, -Y), (-X, Y), (X, Y) })
            g.At(x * .93f, y * .95f, () => g.Body("0,-17! 17,0! 0,17! -17,0!", back, 5, 3.4f, inner: () => g.Fill("0,-17! 0,0! -17,0!", White.A(.6f))));
        // Goes by the last place in backs, so a colour added at the end takes these stars over
        // from the present best.
        if (rarity == backs.Length - 1)
            foreach (var (x, y, size) in new[] { (-52f, -86f, 15f), (54, 84, 17), (50, -74, 10) })
                g.Fill(Star(x, y, size, 4, .2f), White);
    }

    /// <summary>No card is good enough for the best: light of all colours breaks out where one would lie.</summary>
    private static void Promise(Pen g)
    {
        string[] colors = ["#ff9ad8", "#ffe07a", "#8affd0", "#8ae4ff", "#c89aff"];
        g.Glow(0, 0, 180, Hex("#ffe9a0").A(.8f));
        // Ten rays stand 36 degrees apart, long and short in turn. As the number of colours is
        // odd, each colour comes once long and once short on opposite sides: ray 0 is 185 long,
        // ray 5 has the same colour and is 135.
        for (var ray = 0; ray < colors.Length * 2; ray++)
        {
            var color = Hex(colors[ray % colors.Length]);
            var length = ray % 2 == 0 ? 185 : 135;
            g.At(0, 0, () => g.Fill($"-17,0! 0,{-length}! 17,0!", Mix(color, White, .3f).A(.85f), 3), ray * 180f / colors.Length);
        }
        g.Glow(0, 0, 105, White);
        g.Fill(Star(0, 0, 96, 4, .14f), White, 1.5f);
        g.Glow(0, 0, 58, White);
    }

    /// <summary>
    /// Writes two clips with an empty line between them, numbered from 1 for appear and from 0 for
    /// idle: kind 0 makes appear1 and idle0. Both name glow0, rays0 and ring0, which have to match
    /// the keys in Lights. The first ends with glow at 3 and rays at 2.6, and the second sways
    /// round 3 and holds 2.6, so the light does not jump.
    /// </summary>
    private static string Shine(int kind) => $"""
        appear{kind + 1} 1 once
        glow= 0:glow{kind}; rays= 0:rays{kind}; ring= 0:ring{kind}
        glow.s 0:.6 .3:3.3 1:3; glow.a 0:0 .2:1; rays.s 0:.3 .4:2.8 1:2.6; rays.a 0:0 .3:1; ring.s 0:.3 .7:3; ring.a 0:1 .4:.9 .7:0

        idle{kind} 4
        glow= 0:glow{kind}; rays= 0:rays{kind}; ring= 0:-
        glow.s 2.85~3.15*2; rays.s 2.6~2.6; rays.r -10~10
        """;

    private static Parts Lights()
    {
        var parts = new Parts();
        for (var kind = 0; kind < lights.Length; kind++)
        {
            // Declared inside the loop, so each set of lambdas keeps its own colour. Reading
            // lights[kind] within them would use the final value of kind, which is past the end.
            Mat light = lights[kind];
            parts[$"glow:glow{kind}"] = g => g.Glow(0, 0, 120, light.Light.A(.8f));
            parts[$"rays:rays{kind}"] = g => g.Fill(Star(0, 0, 150, 14, .24f), Mix(light.Light, White, .4f).A(.5f), 3);
            parts[$"ring:ring{kind}"] = g => Ring(g, 0, 0, 112, 112, light, 5);
        }
        return parts;
    }
}
