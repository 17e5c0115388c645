/*
 * Describes two animated actors, a kettle and the woman who fans its fire, as named drawing
 * routines plus a text of timed animations. Kettle fills a table of drawings keyed by part and
 * variant and passes it to Layers with a layout and a script that refer to those keys. The teas
 * table feeds both sides: a row yields steam, tea and sign drawings and, through Brewing, an
 * animation that shows them by the same name. Brewer starts from a ready-made hero body and
 * replaces its animations and the thing in its hand.
 */
using static System.FormattableString;
using static Quellmoor.Characters.Effect;
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>
/// The kettle in the village's tea room and the woman who brews in it. Both stand with their feet at 0,0, she to the left of it. While a tea is made,
/// "start" is played four times and the tea's own animation two and a half times as fast; "success" and "fail" begin at .3 s.
/// </summary>
public static class TeaRoom
{
    /// <summary>
    /// A Mat is written as one hex colour but read in several shades: Base fills, Line outlines,
    /// Dark and Light for detail. Changing copper therefore also changes the strokes of the
    /// kettle's eyes and mouth, which use copper.Line.
    /// </summary>
    private static readonly Mat copper = "#e08a4c", brass = "#ffc84a", iron = "#5a5c8c", stone = "#a8a4c0", soot = "#5c5070";

    /// <summary>A tea's animation, its colour and the sign that rises with its steam.</summary>
    private static readonly (string Name, Mat Colour, Action<Pen> Sign)[] teas =
    [
        ("tea_vigour", "#ff6a5a", static g => g.Body("0,28! -28,4 -32,-18 -17,-30 0,-16! 17,-30 32,-18 28,4", "#ff5a6a", 6)),
        ("tea_grit", "#7acb5a", static g => g.Body("-26,-28! 0,-36 26,-28! 25,6 0,34! -25,6", "#6abf4f", 6, () => g.Fill(Box(0, -50, 40, 50), Hex("#a4e07a")))),
        ("tea_stone", "#9aa6d0", static g => g.Body("-30,12! -22,-16! 0,-30! 24,-18! 32,10! 12,26! -16,27!", "#98a4cc", 7)),
        ("tea_bolt", "#ffd83a", static g => Bolt(g, "8,-38! -22,6! -3,4! -9,38! 23,-9! 4,-7! 20,-38!")),
        ("tea_breeze", "#7ae0d0", static g => Wind(g)),
        ("tea_star", "#a88aff", static g => g.Body(Star(0, 0, 36), "#ffd84a", 6)),
    ];

    /// <summary>
    /// Static fields are initialised in the order they are written, and Kettle walks through teas
    /// while this line runs. The list has to stay below teas and the colours; above them, teas
    /// would still be null and building the kettle would throw.
    /// </summary>
    public static readonly Actor[] All = [Kettle(), Brewer()];

    /// <summary>
    /// The gusts are drawn around 0,0 like the other signs, because the sign part moves the pen to
    /// 0,-330 before it calls them.
    /// </summary>
    private static void Wind(Pen g)
    {
        g.Cord("-32,-10 6,-12 18,-22 8,-32 -2,-26", "#7ae0d0", 6);
        g.Cord("-36,6 20,4 34,-6 26,-16", "#7ae0d0", 6);
        g.Cord("-24,20 8,20 16,30 6,36", "#7ae0d0", 6);
    }

    /// <summary>
    /// Drawings use coordinates in which up is negative, so the lid sits near -214. The y tracks of
    /// the script run the other way: lid.y .35:84 lifts the lid, and leaf_0.y 50 to -136 lets a
    /// leaf fall into the pot.
    /// </summary>
    private static Actor Kettle()
    {
        // A key is either a part's name or "part:variant". In the script "face= 0:glad" picks
        // "face:glad", "face= 3.2:face" goes back to the plain "face", and "-" hides the part. A
        // variant named in the script therefore needs an entry here under exactly that key.
        var parts = new Parts
        {
            ["shade"] = static g => g.Fill(Ell(0, 2, 138, 19), Hex("#1b1030").A(.32f), 3),
            ["hearth"] = static g =>
            {
                g.Glow(0, -76, 100, Hex("#ff9a3a").A(.7f));
                g.Body("-112,4! -118,-26 -96,-40! 96,-40! 118,-26 112,4!", stone, 9, () =>
                {
                    foreach (var x in new[] { -78f, -38, 4, 44, 82 })
                        g.Line(Invariant($"{x},-44 {x + 3},8"), stone.Dark, 3.4f);
                    g.Line("-120,-18 120,-18", stone.Dark, 3);
                });
            },
            ["flame"] = static g => Flame(g, 0),
            ["flame:flame1"] = static g => Flame(g, 1),
            ["legs"] = static g =>
            {
                // One leg is described, on the right; a side of -1 as the horizontal scale mirrors
                // it to the left.
                foreach (var side in new[] { -1f, 1 })
                    g.At(0, 0, () => g.Body("58,-96! 76,-92! 104,-26! 88,-26!", iron, 5), 0, side, 1);
            },
            ["handle"] = static g =>
            {
                using var arc = new SKPath();
                // The arc is stroked twice, 17 wide in the dark shade and then 10 wide in the base
                // shade, which leaves 3.5 of outline on either side. The grip does the same with
                // 23 and 15. Its 60 degrees from 240 are centred on 270, the top of the oval, so
                // it sits in the middle of the handle.
                arc.AddArc(new SKRect(-84, -316, 84, -150), 196, 148);
                g.Line(arc, iron.Line, 17);
                g.Line(arc, iron.Base, 10);
                using var grip = new SKPath();
                grip.AddArc(new SKRect(-84, -316, 84, -150), 240, 60);
                g.Line(grip, Hex("#5a2c34"), 23);
                g.Line(grip, Hex("#b8643c"), 15);
            },
            ["inside"] = static g => g.Body(Ell(0, -214, 62, 17), "#4a2440", 0, 3.6f, 0),
            ["tea"] = static g => g.Fill(Ell(0, -211, 54, 12), Hex("#8ae06a")),
            ["body"] = static g =>
            {
                // The spout comes first so that the belly, drawn next, covers the root where the
                // two join.
                g.Body("84,-140! 128,-158 146,-204! 170,-214! 172,-200 152,-134 98,-98!", copper, 8);
                g.Body("-60,-214! 60,-214! 100,-176 112,-130 96,-82 54,-58 -54,-58 -96,-82 -112,-130 -100,-176", copper, 14, () =>
                {
                    // The brass band and its edges run to 130 on both sides although the belly
                    // ends at 112; they rely on Body to trim inner drawing to the outline.
                    g.Fill("-130,-150! 130,-150! 130,-134! -130,-134!", brass.Base);
                    g.Fill("-130,-153! 130,-153! 130,-150! -130,-150!", copper.Dark);
                    g.Fill("-130,-134! 130,-134! 130,-130! -130,-130!", copper.Dark);
                    g.Fill("-86,-176 -60,-198 -44,-198 -66,-172 -82,-132 -94,-132", White.A(.55f));
                    g.Fill(Ell(0, -46, 92, 24), Hex("#ffb45a").A(.65f), 6);
                });
                g.Body("0,-172! 19,-142 17,-122 0,-112 -17,-122 -19,-142", "#6ad4f4", 5, () => g.Fill(Ell(-7, -134, 4, 8, 12), White.A(.95f)));
                // The belly starts at -214, the middle of the opening, and so paints over the
                // front half of "inside" and of the tea. Stroking the same ellipse again brings
                // back a complete rim.
                g.Line(Ell(0, -214, 62, 17), copper.Line, 3.6f);
            },
            ["face"] = static g => Face(g, "calm"),
            ["face:glad"] = static g => Face(g, "glad"),
            ["face:dizzy"] = static g => Face(g, "dizzy"),
            ["lid"] = static g =>
            {
                g.Body("-68,-212 -54,-232 -24,-244 24,-244 54,-232 68,-212 0,-200", copper, 7, () =>
                    g.Fill("-50,-222 -28,-236 -18,-234 -38,-216", White.A(.6f)));
                g.Body(Ell(0, -252, 14), brass, 5);
            },
            ["soot"] = static g =>
            {
                g.Fill("-96,-180 -50,-206 10,-196 60,-204 98,-170 88,-150 50,-162 10,-148 -40,-160 -80,-146", soot.Base.A(.75f), 5);
                g.Fill(Ell(-60, -100, 20, 12), soot.Base.A(.55f), 4);
                g.Fill(Ell(64, -92, 16, 10), soot.Base.A(.5f), 4);
            },
            ["leaf_0"] = static g => Leaf(g, -40, -340, "#7acb5a"),
            ["leaf_1"] = static g => Leaf(g, 10, -370, "#5ab8a0"),
            ["leaf_2"] = static g => Leaf(g, 44, -350, "#a8d85a"),
            ["glow"] = static g => g.Glow(0, -290, 120, Hex("#fff0b0").A(.9f)),
            ["rays"] = static g => g.Fill(Star(0, -290, 130, 12, .3f), Hex("#fff6cc").A(.8f), 3),
            ["cup"] = static g =>
            {
                g.Cord("34,-306 56,-304 54,-282 32,-278", "#fff6e8", 6);
                g.Body("-38,-318! 40,-318! 34,-272 20,-262 -18,-262 -32,-272", "#fffaf0", 8, () => g.Line("-40,-296 40,-296", Hex("#5a9af0"), 6));
                g.Body(Ell(1, -318, 39, 9), "#c87a3a", 0, 3.6f, 0, () => g.Fill(Ell(-8, -319, 18, 3), Hex("#ffd08a")));
            },
            ["spark_0"] = static g => Twinkle(g, -92, -330, 26, "#ffe08a"),
            ["spark_1"] = static g => Twinkle(g, 96, -310, 22, "#ffe08a"),
            ["spark_2"] = static g => Twinkle(g, 12, -372, 24, "#ffe08a"),
        };
        // The lambdas run long after this loop has ended. A foreach gives them a fresh i on each
        // pass; a plain for loop would share one variable, they would all see 4, and puff_3 would
        // then rise from the lid instead of the spout.
        foreach (var i in Enumerable.Range(0, 4))
        {
            parts[$"puff_{i}"] = g => Steam(g, i, "#fff6f0");
            parts[$"puff_{i}:black"] = g => Steam(g, i, "#6a5c80");
            // Steam of a tea is its colour mixed with a quarter of white, stored under keys such
            // as "puff_2:tea_bolt", which Brewing asks for.
            foreach (var (name, colour, _) in teas)
                parts[$"puff_{i}:{name}"] = g => Steam(g, i, Mix(colour.Base, White, .25f));
        }
        // The row's name becomes the variant of the tea and the sign, and also the heading of its
        // animation. Because these come from the same field, a new row in teas needs no further
        // entry here, only a sign drawn around 0,0.
        foreach (var (name, colour, sign) in teas)
        {
            parts[$"tea:{name}"] = g => g.Fill(Ell(0, -211, 54, 12), colour.Base);
            parts[$"sign:{name}"] = g =>
            {
                g.Glow(0, -330, 80, colour.Light.A(.9f));
                g.At(0, -330, () => sign(g));
            };
        }
        // Lists the parts from back to front: the leaves come before the body, so they vanish
        // behind the front of the pot, while lid and steam come after it. A trailing "-" marks a
        // part that stays hidden until a track shows it. The points repeat those used in the
        // drawings, for example 158,-222 for puff_3 here and in Steam, so the two have to be moved
        // together.
        const string layers = """
            shade:0,0 hearth:0,0 flame:0,-34 legs:0,0 handle:0,-180 inside:0,-214 tea-:0,-211 leaf_0-:-40,-340 leaf_1-:10,-370 leaf_2-:44,-350 body:0,-58
            soot-:0,-58 face:0,-100
            lid:0,-214 puff_0-:0,-236 puff_1-:0,-236 puff_2-:0,-236 puff_3-:158,-222 glow-:0,-290 rays-:0,-290 sign-:0,-330 cup-:0,-290 spark_0-:-92,-330
            spark_1-:96,-310 spark_2-:12,-372
            """;
        // Blocks are separated by a blank line, hence the "\n\n" between the teas. In "start" the
        // lid moves aside, the tea appears at 1.7 as the first leaf lands, and the pot dips after
        // each of the three landings. In Brewing, puffs are used several times over: puff_0 jumps
        // back from 1.3 to 1.31 while its alpha is 0, so the jump isn't seen, and puff_1 and
        // puff_2 start .4 and .8 later to keep the steam flowing. Parts that fade out reach alpha
        // 0 shortly before they are hidden; keep that order or they will pop.
        return Layers("tea_kettle", layers, $"""
            idle0 2.4
            {Burning(2.4f)}; lid.y 0~3@0*4; lid.r -1~1.5@.2*4; puff_3= 0:puff_3; puff_3.x 0:0 1.6:26 2.4:34; puff_3.y 0:0 1.6:70 2.4:96
            puff_3.s 0:.2 1.6:.55 2.4:.7; puff_3.a 0:0 .3:.8 1.4:.6 2.2:0

            start 3.6 once
            {Burning(3.6f)}; lid.x 0:0 .6:-96 2.7:-96 3.2:0; lid.y 0:0 .35:84 .6:60 2.7:60 2.95:84 3.2:0 3.3:6 3.4:0; lid.r 0:0 .6:34 2.7:34 3.2:0
            face= 0:glad 3.2:face
            leaf_0= .5:leaf_0 1.7:-; leaf_1= .8:leaf_1 2.1:-; leaf_2= 1.1:leaf_2 2.5:-; leaf_0.y .5:50 1.7:-136; leaf_0.x .5:-40 1.1:10 1.7:30
            leaf_0.r .5:0 1.7:260
            leaf_1.y .8:50 2.1:-166; leaf_1.x .8:30 1.4:-20 2.1:-8; leaf_1.r .8:0 2.1:-280; leaf_2.y 1.1:60 2.5:-146; leaf_2.x 1.1:40 1.8:-30 2.5:-40
            leaf_2.r 1.1:0 2.5:300
            body.sy 0:1 1.7:1 1.8:.96 1.95:1 2.1:.96 2.25:1 2.5:.95 2.7:1; tea= 1.7:tea

            {string.Join("\n\n", teas.Select(static tea => Brewing(tea.Name)))}

            success 2.2 once
            {Burning(2.2f)}; body.sy 0:1 .3:.9 .46:1.1 .6:.97 .74:1; body.sx 0:1 .3:1.07 .46:.95 .6:1.02 .74:1; face= 0:glad
            lid.y 0:0 .3:-8 .42:40 .9:170 1.5:160 1.9:0 1.98:8 2.06:0
            lid.x 0:0 .4:0 .9:-118 1.5:-118 1.9:0; lid.r 0:0 .4:0 .9:200 1.5:340 1.9:360; glow= .36:glow 1.9:-; rays= .36:rays 1.9:-; cup= .36:cup 1.96:-
            glow.s .36:.3 .6:1.3 1.6:1.1 1.9:.6; glow.a .36:1 1.5:1 1.9:0; rays.s .36:.2 .62:1.2 1.8:1.3; rays.r / .36:0 2:70; rays.a .36:1 1.4:.9 1.85:0
            cup.y .36:-96 .62:22 .76:6 1.6:10 1.95:-60; cup.s .36:.3 .62:1.15 .74:1 1.65:1 1.95:.4; cup.a 0:1 1.7:1 1.95:0
            spark_0= .5:spark_0 1.9:-; spark_1= .5:spark_1 1.9:-; spark_2= .5:spark_2 1.9:-
            spark_0.s .5:0 .8:1.2 1.2:.3 1.5:1.1 1.9:0; spark_1.s .5:0 .7:.4 1:1.2 1.4:.3 1.8:0; spark_2.s .5:0 .9:1.3 1.3:.5 1.6:1.1 1.9:0

            fail 2.2 once
            {Burning(2.2f)}; body.sy 0:1 .3:.88 .42:1.12 .56:.96 .7:1; body.sx 0:1 .3:1.1 .42:.93 .56:1.03 .7:1
            body.r .42:0 .55:-5 .75:5 .95:-3 1.15:2 1.35:0; face= 0:face .36:dizzy 2:face
            lid.y 0:0 .3:-8 .5:90 .72:0 .8:16 .9:0; lid.r 0:0 .36:0 .5:-30 .72:12 .9:8 1.9:8 2.1:0; soot= .4:soot 2.16:-; soot.a .4:1 1.6:1 2.15:0
            puff_0= .36:black 2.1:-; puff_1= .36:black 2.1:-; puff_2= .36:black 2.1:-; puff_3= .36:black 2.1:-
            puff_0.x .36:0 2:-84; puff_0.y .36:0 2:132; puff_0.s .36:.3 .7:1.1 2:1.6; puff_0.a .36:1 1.3:.9 2:0; puff_1.x .36:0 2:92; puff_1.y .36:0 2:120
            puff_1.s .36:.3 .7:1 2:1.5
            puff_1.a .36:1 1.3:.9 2:0; puff_2.y .36:0 2:166; puff_2.s .36:.4 .7:1.3 2:1.8; puff_2.a .36:1 1.4:.9 2.05:0; puff_3.x .36:0 2:50
            puff_3.y .36:0 2:70; puff_3.s .36:.2 .7:.7 2:1; puff_3.a .36:1 1.2:.9 1.9:0
            """, parts);
    }

    /// <summary>
    /// Builds the track that flickers between the two flame drawings, one swap every .15 s. It has
    /// to be given the length of the block it is used in: with a smaller number the fire would
    /// freeze on its last drawing before the animation ends.
    /// </summary>
    private static string Burning(float seconds)
    {
        // For 2.4 s this gives 16 swaps, "0:flame .15:flame1 .3:flame" up to "2.25:flame1", so a
        // loop starts again with the other drawing. Invariant keeps the decimal point, which a
        // culture with decimal commas would change.
        var swaps = Enumerable.Range(0, (int)(seconds / .15f)).Select(static i => Invariant($"{i * .15f:0.##}:{(i % 2 == 0 ? "flame" : "flame1")}"));
        return "flame= " + string.Join(' ', swaps);
    }

    /// <summary>Coloured steam, and the tea's sign that takes shape in it.</summary>
    private static string Brewing(string tea) => $"""
        {tea} 4 once
        {Burning(4)}; body.r 0:0 .2:-2 .4:2 .6:-2 .8:2 1:-3 1.2:3 1.4:-3 1.6:3 1.8:-3 2:3 2.2:-3 2.4:3 2.6:-4 2.8:4 3:-4 3.2:4 3.4:-4 3.6:4 3.8:-2 4:0
        face= 0:glad
        lid.y 0:0 .3:12 .6:2 .9:14 1.2:2 1.5:16 1.8:4 2.1:18 2.4:4 2.7:20 3:6 3.3:22 3.6:6 4:0
        lid.r 0:0 .3:-5 .6:4 .9:-5 1.2:5 1.5:-6 1.8:6 2.1:-6 2.4:6 2.7:-7 3:7 3.3:-7 3.6:5 4:0
        puff_0= 0:{tea} 3.9:-; puff_1= 0:{tea} 3.9:-; puff_2= 0:{tea} 3.9:-; puff_3= 0:{tea} 3.9:-
        puff_0.x 0:0 1.3:-70 1.31:0 2.6:-80 2.61:0 3.9:-70; puff_0.y 0:0 1.3:110 1.31:0 2.6:116 2.61:0 3.9:110
        puff_0.s 0:.2 1.3:1.1 1.31:.2 2.6:1.2 2.61:.2 3.9:1.1
        puff_0.a 0:0 .2:1 1.3:0 1.31:0 1.5:1 2.6:0 2.61:0 2.8:1 3.9:0
        puff_1.x 0:0 .4:0 1.7:76 1.71:0 3:84 3.01:0 3.9:50; puff_1.y 0:0 .4:0 1.7:104 1.71:0 3:110 3.01:0 3.9:70
        puff_1.s 0:.2 .4:.2 1.7:1.1 1.71:.2 3:1.2 3.01:.2 3.9:.8
        puff_1.a 0:0 .4:0 .6:1 1.7:0 1.71:0 1.9:1 3:0 3.01:0 3.2:1 3.9:0; puff_2.y 0:0 .8:0 2.1:130 2.11:0 3.4:136; puff_2.s 0:.2 .8:.2 2.1:1.3 2.11:.2 3.4:1.3
        puff_2.a 0:0 .8:0 1:1 2.1:0 2.11:0 2.3:1 3.4:0; puff_3.x 0:0 1:40 1.01:0 2:44 2.01:0 3:44 3.01:0 3.9:40
        puff_3.y 0:0 1:60 1.01:0 2:64 2.01:0 3:64 3.01:0 3.9:60
        puff_3.s 0:.2 1:.7 1.01:.2 2:.8 2.01:.2 3:.8 3.01:.2 3.9:.7; puff_3.a 0:1 1:0 1.01:1 2:0 2.01:1 3:0 3.01:1 3.9:0
        sign= 1.1:{tea} 3.98:-; sign.y 1.1:-70 1.8:0 2.6:10 3.4:0 3.95:-86; sign.s 1.1:.2 1.8:1.25 2.1:1.1 2.6:1.2 3.4:1.15 3.95:.2
        sign.a 1.1:0 1.5:1 3.6:1 3.95:0; sign.r 1.1:-20 1.8:8 2.6:-8 3.4:6
        """;

    private static void Flame(Pen g, int way)
    {
        // Shifts the tips while the feet stay put. The tallest tip lies at 6 + lean, so it is at
        // 12 in one drawing and at -1 in the other, and swapping them makes the fire waver.
        var lean = way == 0 ? 6 : -7;
        // The middle flame, the only one at full size, comes last so that it stands in front of
        // its two neighbours.
        foreach (var (x, size) in new[] { (-50f, .82f), (50, .8f), (0, 1) })
        {
            g.At(x, -34, () =>
            {
                g.Body(Invariant($"-34,4! -38,-24 -20,-44 {-16 + lean},-66! {-2 + lean},-50 {6 + lean},-80! 24,-52 36,-22 32,4!"), "#ff7a2e", 0, 3.4f, 0, () =>
                    g.Fill(Invariant($"-20,6! -22,-14 -8,-30 {lean},-50! 16,-28 22,-10 20,6!"), Hex("#ffe05a")));
            }, 0, size, size);
        }
    }

    /// <summary>
    /// Draws eyes, cheeks and mouth for "calm" or "glad"; any other mood falls through to crossed
    /// eyes and a wavy mouth, so a misspelt one shows up as dizzy. Up is negative: the glad eyes
    /// arch to -103, the calm ones sag to -91.
    /// </summary>
    private static void Face(Pen g, string mood)
    {
        foreach (var x in new[] { -34f, 34 })
        {
            if (mood == "calm")
                g.Line(Invariant($"{x - 11},-98 {x},-91 {x + 11},-98"), copper.Line, 5);
            else if (mood == "glad")
                g.Line(Invariant($"{x - 11},-92 {x},-103 {x + 11},-92"), copper.Line, 5);
            else
            {
                g.Line(Invariant($"{x - 9},-104 {x + 9},-88"), copper.Line, 5);
                g.Line(Invariant($"{x + 9},-104 {x - 9},-88"), copper.Line, 5);
            }
            g.Cheek(x * 1.6f, -80, 9);
        }
        if (mood == "glad")
            g.Maw("-13,-88! 0,-85 13,-88! 9,-73 0,-69 -9,-73", copper, 0, -70, 8);
        else if (mood == "calm")
            g.Line("-8,-82 0,-78 8,-82", copper.Line, 4);
        else
            g.Line("-14,-76 -7,-82 0,-76 7,-82 14,-76", copper.Line, 4);
    }

    /// <summary>
    /// The fourth puff, index 3, leaves the tip of the spout; the others leave the lid. Both points
    /// have to agree with the layout in Kettle.
    /// </summary>
    private static void Steam(Pen g, int i, Mat m) => g.At(i == 3 ? 158 : 0, i == 3 ? -222 : -236, () =>
        g.Body(Puff, m, 7, 3, inner: () =>
            g.Fill(Ell(-14, -18, 14, 9, -20), White.A(.5f))));

    private static void Leaf(Pen g, float x, float y, Mat m) => g.At(x, y, () => g.Body("-22,10! -16,-10 4,-18 24,-14! 20,4 2,14", m, 4, 3.2f, inner: () =>
        g.Line("-22,10 2,0 22,-13", m.Line, 2.2f)));

    /// <summary>She looks to the right, at her kettle, and fans its fire.</summary>
    private static Actor Brewer()
    {
        // The weapon named here is never seen, as Brewer overwrites the drawing of weapon_0 with
        // the fan; the script still swings that part.
        var look = new Hero("tea_brewer")
        {
            Weapon = "mace",
            Skin = Mat.Skin("#ffe0c8"),
            EyeColour = "#5a8a4a",
            Eyes = "soft",
            Mouth = "smile",
            Marks = "glasses",
            Hair = "#ece6f4",
            Fringe = "part",
            Back = "bun",
            Hat = "flower",
            Outfit = "dress",
            Main = "#fff8ec",
            Second = "#5fa86a",
            Trim = "#ffcf5a",
            Accent = "#d8606a",
            Legs = "#fff6ee",
            Boots = "#8a5540",
            Gloves = "#fff8ec",
        };
        var body = HeroParts.Actor(look);
        // "idle1" starts and ends with the arm and fan angles at which "idle0" begins, such as 36,
        // 80 and -78, so that it can be slipped in between without a jerk. "idle2" repeats every
        // .42 s and likewise returns to its first values. Change a resting angle in both blocks.
        const string moves = """
            idle0 2.4
            hips.y 0~-2.5; head.r 2~6@.2; torso.r 0~-2@.1; arm_n.aim 0:36 2.4:36; fore_n.aim 0:80 .6:94 1.2:80 1.8:94 2.4:80
            weapon_0.aim 0:-78 .6:-112 1.2:-78 1.8:-112 2.4:-78; arm_f.aim 0:-6 1.2:-2 2.4:-6; fore_f.aim 0:54 1.2:58 2.4:54; face= 0:face 1.7:blink 1.82:face

            idle1 1.4 once
            hips.y 0:0 .3:-7 .55:4 .8:3 1.4:0; torso.r 0:0 .3:6 .55:-10 .9:-8 1.4:0; head.r 0:2 .3:-6 .55:8 1.4:2; arm_n.aim 0:36 .3:-34 1.1:-30 1.4:36
            fore_n.aim 0:80 .3:-20 1.1:-16 1.4:80
            weapon_0.aim 0:-78 .3:104 1.1:100 1.4:-78; arm_f.aim 0:-6 .3:-30 .55:112 .7:100 .85:116 1:102 1.4:-6
            fore_f.aim 0:54 .3:20 .55:132 .7:104 .85:134 1:106 1.4:54
            face= 0:face .3:happy 1.2:face

            idle2 .42
            hips.x 4~7; hips.y -2~-6; torso.r -8~-14; head.r 10~14@.2; arm_n.aim 0:44 .21:62 .42:44; fore_n.aim 0:72 .21:108 .42:72
            weapon_0.aim 0:-70 .21:-124 .42:-70; arm_f.aim 0:-20 .42:-20; fore_f.aim 0:40 .42:40; face= 0:happy
            """;
        // Keeps the rest of the hero's rig and replaces its name and animations. Parts is a
        // function, so a new table is filled on each call; the indexer then overwrites the hero's
        // weapon_0, where adding a second entry under that key would fail.
        return body with
        {
            Kind = "effect",
            Rig = body.Rig with { Name = "tea_brewer", Animations = moves },
            Parts = () => new Parts(body.Parts()) { ["weapon_0"] = Fan },
        };
    }

    /// <summary>
    /// The handle is drawn before the leaf of the fan, which hides its upper end. The paper is a
    /// smaller shape inside the coloured one, and what remains visible around it forms the rim.
    /// </summary>
    private static void Fan(Pen g) => g.At(-18, -60, () =>
    {
        Mat paper = "#fff0cc", rim = "#d8606a";
        g.Body("-4,16! -4,-40! 4,-40! 4,16! 0,20", "#a86c44", 3, 3.4f);
        g.Body("0,-26 -30,-36 -40,-66 -26,-94 0,-102 26,-94 40,-66 30,-36", rim, 6, () =>
        {
            g.Fill("0,-32 -25,-41 -33,-66 -21,-88 0,-95 21,-88 33,-66 25,-41", paper.Base);
            // Six ribs, from -30 to 30 in steps of 12, spread from one point at the handle. They
            // are whole numbers, so plain interpolation brings in no decimal comma.
            for (var x = -30; x <= 30; x += 12)
                g.Line($"0,-26 {x},-100", paper.Dark.A(.7f), 2);
            g.Fill("0,-84! 12,-64 10,-52 0,-46 -10,-52 -12,-64", Hex("#5ac4f0"));
        });
    });
}
