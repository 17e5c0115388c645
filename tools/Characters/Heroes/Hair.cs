/*
 * Supplies the hair of a hero as separate drawings, one per slot, so that strands can move apart
 * from the head. Add looks up the hero's Fringe and Back in the two tables and hands a slot name
 * and a drawing action to its callback; the painting happens when that action is run. Nearly all
 * pieces go through Draw, which shades an outline and lays partings over it. Partings are rows of
 * six numbers, three points from the tips up to the crown, and Draw, Down and Wedge rely on that
 * order.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>Hair, in the units of the head: a fringe in front, a mass behind, and strands that swing on their own.</summary>
public static class Hair
{
    /// <summary>The outline of a fringe and its partings: lines from the valleys between the tufts to the crown.</summary>
    private sealed record Front(string Shape, params float[][] Partings);

    /// <summary>
    /// The first point of a parting belongs in a valley of the outline: 59,-22 in "swept" is also
    /// one of its corners. Move a valley and its parting must move too. Neighbouring rows count as
    /// a pair, because Draw places single hairs between them.
    /// </summary>
    private static readonly Dictionary<string, Front> fronts = new()
    {
        ["swept"] = new("-44,62! -62,46 -75,14 -80,-22 -70,-62 -34,-90 14,-97 56,-78 79,-38 82,-2 79,28 68,54! 68,24 64,-2 59,-22! " +
            "55,-10 45,1! 43,-16 36,-34! 28,-14 8,-3 -12,-2! 2,-14 9,-26 11,-38! -6,-18 -26,-6 -41,-4! -38,18 -40,42",
            [59, -22, 56, -50, 30, -86], [36, -32, 34, -56, 22, -88], [11, -36, 8, -62, 10, -90], [-41, 2, -52, -30, -30, -70],
                [-58, 34, -66, 4, -62, -30]),
        ["hime"] = new("-40,66! -60,62! -74,20 -80,-20 -70,-62 -34,-90 14,-97 56,-78 79,-38 82,0 80,56! 66,52! 66,20 62,-10! 50,-7 " +
            "44,-9! 42,-20! 38,-7 22,-5 14,-7! 12,-20! 8,-6 -8,-4 -20,-6! -22,-18! -26,-6 -40,-2! -38,30",
            [42, -20, 40, -50, 24, -86], [12, -20, 12, -56, 12, -90], [-22, -18, -20, -50, -2, -86], [-58, 34, -66, 4, -62, -30]),
        ["spiky"] = new("-46,34! -56,24 -66,36! -75,14! -86,16 -100,22! -94,-6 -84,-20! -98,-20 -114,-14! -106,-44 -86,-54! -98,-60 " +
            "-112,-60! -92,-86 -64,-84! -70,-96 -80,-106! -50,-112 -26,-96! -26,-108 -32,-120! 4,-120 24,-98! 28,-106 28,-116! 62,-100 " +
            "82,-62 86,-34 84,0 75,28! 67,8 62,-20! 56,-4 46,6! 44,-14 36,-32! 24,-8 6,2! 8,-16 6,-34! -8,-10 -28,2! -26,-12 -28,-20! " +
            "-36,-2 -42,14",
            [62, -20, 62, -46, 40, -80], [36, -32, 36, -60, 20, -90], [6, -34, 2, -60, 0, -92], [-28, -20, -38, -50, -36, -80]),
        ["part"] = new("-48,50! -64,36 -76,6 -79,-26 -68,-64 -30,-90 14,-96 56,-78 78,-38 82,-4 80,24 72,40! 66,16 62,-6 52,-28 34,-46 " +
            "20,-54! 16,-38 -6,-18 -34,-2! -40,14 -42,34",
            [20, -54, 18, -74, 8, -92], [62, -6, 64, -44, 34, -78], [-20, -12, -30, -50, -4, -84], [-44, 8, -58, -30, -34, -74]),
        ["short"] = new("-46,20! -58,18 -70,10! -76,-24 -68,-62 -36,-86 10,-94 54,-78 76,-40 78,-10 70,8! 64,-8 60,-26! 54,-14 44,-10! " +
            "40,-24 32,-36! 18,-20 -2,-12! 0,-24 2,-36! -16,-20 -36,-10! -40,4",
            [60, -26, 58, -50, 36, -82], [32, -36, 28, -60, 14, -88], [2, -36, -2, -60, -4, -88]),
        ["curly"] = new("-44,50! -62,52 -66,38 -80,34 -76,18 -92,6 -82,-10 -94,-28 -80,-42 -84,-62 -64,-70 -58,-92 -34,-90 -14,-108 " +
            "8,-96 32,-106 46,-88 68,-86 72,-64 90,-52 82,-32 94,-14 82,0 86,18 72,30 64,14 60,-6 50,6 38,-2 34,-16 22,0 6,0 0,-14 " +
            "-12,4 -30,2 -36,14 -38,34",
            [60, -6, 62, -34, 40, -60], [34, -16, 32, -40, 14, -60], [0, -14, -4, -40, -14, -64]),
        ["slick"] = new("-48,22! -62,20 -76,0 -84,-30 -74,-66 -38,-92 12,-98 56,-80 78,-42 78,-12 66,2! 62,-22 44,-48 18,-56 -10,-46 " +
            "-34,-22 -42,0",
            [56, -30, 40, -66, 0, -84], [20, -54, -6, -72, -44, -68], [-30, -26, -52, -44, -70, -40]),
        ["curtain"] = new("-46,74! -66,54 -79,14 -83,-24 -71,-66 -34,-92 14,-98 56,-80 81,-40 86,0 84,42 72,70! 68,42 66,14 60,-16 " +
            "44,-42 20,-64! 8,-38 -14,-14 -38,-2 -46,18 -44,46",
            [20, -64, 18, -80, 12, -94], [66, 0, 66, -44, 32, -82], [-26, -8, -38, -50, -6, -86], [-54, 30, -66, -10, -50, -60]),
        ["choppy"] = new("-46,44! -62,42 -77,10 -84,-24 -73,-64 -36,-92 14,-98 58,-79 81,-40 85,-4 78,40! 69,14 63,-16! 58,0 49,9! " +
            "47,-6 41,-22! 34,-2 22,6! 21,-8 14,-24! 6,-4 -8,5! -10,-8 -14,-22! -22,-2 -38,5! -40,22",
            [63, -16, 62, -46, 40, -80], [41, -22, 40, -54, 24, -86], [14, -24, 12, -56, 8, -90], [-14, -22, -22, -52, -14, -86],
                [-54, 20, -66, -10, -50, -60]),
        ["veil"] = new("-38,76! -62,60 -79,14 -83,-24 -71,-66 -34,-92 14,-98 56,-80 81,-40 85,0 80,38! 71,12 65,-12 57,-32 44,-50! " +
            "40,-22 28,4 10,30! 2,40 -12,52! -16,46 -26,60! -34,62",
            [44, -50, 36, -72, 24, -90], [-4, 36, 10, -20, 10, -84], [-24, 44, -28, -20, -10, -84], [66, -8, 66, -44, 34, -82],
                [-54, 40, -68, -6, -50, -62]),
        ["bald"] = new(""),
    };

    /// <summary>The mass behind the head when the rest is tied together.</summary>
    private const string Tied = "40,-70 -20,-84 -60,-56 -80,-14 -78,22 -66,44! -30,44 30,36 66,10 70,-30";

    /// <summary>What hangs behind the head: a still mass, and strands by the slot that swings them.</summary>
    private static readonly Dictionary<string, (string Mass, (string Slot, string Shape)[] Strands)> backs = new()
    {
        ["short"] = ("40,-70 -20,-84 -60,-56 -80,-14 -78,22 -66,44! -56,38 -48,52! -30,44 30,36 66,10 70,-30", []),
        ["bob"] = ("40,-70 -20,-84 -62,-58 -89,-10 -93,34 -84,64! -66,68 -50,76! -20,72 30,66 66,58! 80,20 76,-30", []),
        ["long"] = ("40,-70 -20,-84 -62,-58 -82,-10 -90,40 -84,72! -66,68 -52,84! -20,72 22,66 62,40 74,-20",
            [("hair_0", "-84,-20 -96,30 -104,70 -124,104! -98,106 -84,94 -78,70 -54,0"),
                ("hair_1", "-66,10 -78,64 -82,100 -90,134! -62,124 -44,104 -30,60 -30,10")]),
        ["wavy"] = ("40,-70 -20,-84 -62,-60 -92,-24 -84,6 -98,34 -84,62 -62,70 -20,72 30,70 70,52 80,10 74,-30",
            [("hair_0", "-84,-10 -104,22 -94,50 -114,78 -104,108 -118,124! -90,124 -78,102 -86,78 -70,50 -60,0"),
                ("hair_1", "-64,20 -78,60 -66,88 -80,114 -72,140! -50,132 -40,106 -48,84 -30,50 -30,10")]),
        ["wild"] = ("40,-70 -20,-84 -62,-58 -100,-40! -92,-4 -118,14! -96,36 -116,64! -84,66 -88,96! -58,80 -44,100! -20,80 30,70 66,30 " +
            "74,-20", []),
        ["ponytail"] = (Tied,
            [("hair_tail", "-44,-66 -70,-84 -104,-74 -126,-30 -122,20 -134,62! -108,52 -100,44 -104,76! -80,50 -76,4 -80,-26 -56,-44")]),
        ["twin"] = (Tied,
            [("hair_tail", "-52,-46 -78,-66 -106,-50 -122,-4 -116,50 -128,100! -104,88 -98,78 -96,108! -76,74 -72,20 -72,-14")]),
        ["drills"] = (Tied,
            [("hair_tail", "-50,-48 -76,-68 -106,-54 -118,-28 -110,-14 -120,4 -110,20 -118,38 -106,52 -112,68 -98,80 -100,98! -84,84 " +
                "-76,66 -80,50 -70,34 -76,16 -66,0 -70,-20")]),
        ["braid"] = (Tied, []),
        ["bun"] = (Tied, []),
        ["none"] = ("", []),
    };

    /// <summary>
    /// Gives "" for "bald", which Face.Head takes as no shadow. An unknown name throws.
    /// </summary>
    public static string Fringe(Hero h) => fronts[h.Fringe].Shape;

    public static void Add(Hero h, Action<string, Action<Pen>> part)
    {
        AddBack(h, part);
        // "bun" and "braid" have no strands in the table, so these slots are still free; a strand
        // added there under the same slot would hand it in twice.
        if (h.Back == "bun")
            part("hair_tail", g => Bun(g, h));
        if (h.Back == "braid")
            part("hair_0", g => Braid(g, h));
        // Ends the method for a hero without a fringe, so the side lock below is left out as well.
        if (fronts[h.Fringe] is not { Shape: not "" } front)
            return;
        part("hair_front", g =>
        {
            // The hat test applies to both fringes. The tufts come before the fringe, which then
            // covers their roots at -84.
            if (h.Fringe is "swept" or "choppy" && h.Hat is null)
                Cowlick(g, h.Hair);
            Draw(g, front.Shape, h.Hair, front.Partings, true, Tip(h));
        });
        // The lock goes with backs that have some length or are tied up; "short", "none" and
        // "wild" do without it.
        if (h.Slim && h.Back is not ("short" or "none" or "wild"))
            part("hair_lock", g => Draw(g, "-40,10! -62,14 -72,44 -66,78 -74,104! -52,92 -44,66 -42,38", h.Hair,
                [[-62, 86, -58, 50, -52, 16]], false, Tip(h)));
    }

    /// <summary>Hair of that outline: lighter at the crown and the tips, with its partings and a few single hairs.</summary>
    /// <param name="ring">The light on the crown.</param>
    public static void Draw(Pen g, Outline shape, Mat m, float[][] partings, bool ring, SKColor? tip = null) => g.Body(shape, m, 6, () =>
    {
        var b = shape.Path.Bounds;
        // The gradient spans the outline's own height, whatever its size: a light veil at the top,
        // clear at 45 percent so that the body colour shows, and the tip colour at the bottom.
        // Without a tip the light tone is used there.
        using (var fade = new SKPaint
        {
            Shader = SKShader.CreateLinearGradient(new(0, b.Top), new(0, b.Bottom),
            [m.Light.A(.30f), m.Base.A(0), (tip ?? m.Light).A(.45f)], [0, .45f, 1], SKShaderTileMode.Clamp)
        })
            g.Paint(fade);
        // The ring has fixed places in head units and does not follow the outline, so it fits the
        // fringe; strands, bun and back mass pass false.
        if (ring)
        {   // the ring of light on the crown, with a jagged lower edge
            g.Fill("-82,-34 -66,-58 -34,-74 0,-78 34,-72 64,-52 82,-28 70,-38! 62,-34 56,-46! 44,-44 38,-58! 22,-54 14,-64! -4,-58 " +
                "-12,-66! -24,-56 -36,-60! -44,-46 -56,-48! -64,-30 -72,-32!", m.Light.A(.62f));
            g.Fill("-46,-70 -34,-76 -22,-78 -34,-71", SKColors.White.A(.7f));
            g.Fill(Ell(-12, -78.5f, 4, 2, -6), SKColors.White.A(.7f));
        }
        // Pairs need two rows, so none or one parting gives no single hairs.
        for (int i = 0; i + 1 < partings.Length; i++)
        {   // a light and a dark hair between each two partings
            // Blends value k of two neighbouring partings. In "swept" x starts at 59 and 36, so t
            // = .35 gives 59 - 23 * .35 = 50.95 for the light hair and .62 gives 44.74 for the
            // dark one.
            float Between(int k, float t) => partings[i][k] + (partings[i + 1][k] - partings[i][k]) * t;
            SKPath Hair(float t, float dy0, float dy1, float w) =>
                Lens(Between(0, t), Between(1, t) + dy0, Between(2, t), Between(3, t), Between(4, t), Between(5, t) + dy1, w);
            g.Fill(Hair(.35f, -6, 0, 4), m.Light.A(.38f));
            g.Fill(Hair(.62f, -2, 8, 2.2f), m.Dark.A(.5f));
        }
        foreach (var parting in partings)
        {
            // The broad wedge leans 5 to the left as a shadow beside the parting; the narrow dark
            // line goes on top of it.
            g.Fill(Wedge(parting, 11, -5), m.Dark.A(.55f));
            g.Fill(Wedge(parting, 3.4f, 0), m.Line.A(.8f));
        }
    });

    /// <summary>Hair that the head shades is darker; what is tied together hangs in the light.</summary>
    private static void AddBack(Hero h, Action<string, Action<Pen>> part)
    {
        // A changed copy, so the hero's own hair colour stays as it is. The base goes 55 percent
        // of the way to the dark tone, and the light tone keeps a fifth of its distance from the
        // base.
        var shaded = h.Hair with { Base = Mix(h.Hair.Base, h.Hair.Dark, .55f), Light = Mix(h.Hair.Base, h.Hair.Light, .2f) };
        var (mass, strands) = backs[h.Back];
        // "none" has an empty mass and no strands, so no slot is filled for it. The tips get the
        // unshaded light tone.
        if (mass != "")
            part("hair_back", g => Draw(g, mass, shaded, [], false, h.Hair.Light));
        foreach (var (slot, shape) in strands)
        {
            // The slot name alone decides that a strand counts as tied: it then keeps the full
            // hair colour and gets a tie. A loose strand must therefore use another slot.
            bool isTied = slot == "hair_tail";
            part(slot, g =>
            {
                Draw(g, shape, isTied ? h.Hair : shaded, Down(shape), false, Tip(h));
                if (h.Back == "drills")
                    foreach (var y in new[] { -26f, 4, 34, 64 })
                        g.Line($"-116,{y - 6} -92,{y + 12} -70,{y + 8}", h.Hair.Line.A(.7f), 2.6f);
                // Painted after the strand, so that the tie covers its root. The ponytail is fixed
                // higher, at -60, than the others at -46.
                if (isTied)
                    g.Body(h.Back == "ponytail" ? Ell(-58, -60, 12, 15, 32) : Ell(-62, -46, 12, 15, 32), h.Second, 4);
            });
        }
    }

    private static SKColor Tip(Hero h) => Mix(h.Hair.Light, Hex("#ffd9c0"), .35f);

    private static void Bun(Pen g, Hero h)
    {
        // Two partings make one pair, so the bun gets one light and one dark hair.
        Draw(g, Ell(-50, -82, 28, 26), h.Hair, [[-66, -66, -50, -92, -34, -90], [-50, -58, -34, -74, -30, -92]], false);
        g.Body(Ell(-38, -64, 9, 13, 48), h.Second, 3);
    }

    private static void Braid(Pen g, Hero h)
    {
        // Runs from the lowest link to the highest, so that each overlaps the one below. Links are
        // 25 high but only 17 apart; they shrink from 15 to 9.5 in half width as i goes from 0 to
        // 5.
        for (int i = 5; i >= 0; i--)
            g.Body(Ell(-62 - i * 3, 30 + i * 17, 15 - i * 1.1f, 12.5f, 24), h.Hair, 4, () =>
                g.Line($"{-70 - i * 3},{36 + i * 17} {-56 - i * 3},{24 + i * 17}", h.Hair.Line.A(.6f), 2.4f));
        // The lowest link ends at 30 + 85 + 12.5 = 127.5, under this tie, and the loose end starts
        // at its lower edge, 130. More links would mean moving both.
        g.Body(Box(-90, 121, -68, 130, 3), h.Second, 3);
        g.Body("-87,130 -71,130 -68,152! -78,146 -90,154!", h.Hair, 3);
    }

    /// <summary>Two tufts that stand up from the crown.</summary>
    private static void Cowlick(Pen g, Mat hair)
    {
        g.Body("6,-84! 0,-104 8,-122 30,-128! 18,-116 13,-104 18,-84!", hair, 3, 3.2f, 1);
        g.Body("12,-84! 14,-100 26,-110 44,-108! 32,-102 26,-94 26,-84!", hair, 3, 3.2f, 1);
    }

    /// <summary>Two partings down the length of a strand.</summary>
    private static float[][] Down(string shape)
    {
        // The partings are shares of the bounding box and not of the curve, so they do not follow
        // the bends of a strand. In one 100 high the first starts 16 above the bottom and ends 10
        // below the top, in the order that Wedge expects.
        var b = Smooth(shape).Bounds;
        float X(float share) => b.Left + b.Width * share;
        return
        [
            [X(.42f), b.Bottom - b.Height * .16f, X(.34f), b.MidY, X(.62f), b.Top + b.Height * .1f],
            [X(.62f), b.Bottom - b.Height * .3f, X(.58f), b.MidY, X(.78f), b.Top + b.Height * .12f],
        ];
    }

    /// <summary>The gap between two tufts: wide at the fringe, pointed at the crown.</summary>
    private static SKPath Wedge(float[] l, float width, float lean)
    {
        // Halfway between the first two points; the control points here are pushed out by .6 of
        // the width, but by .3 nearer the crown, which puts the widest part towards the fringe.
        // Without lean the sides are .675 of the width apart at half length, 2.3 for 3.4.
        float x = l[0] + (l[2] - l[0]) * .5f, y = l[1] + (l[3] - l[1]) * .5f;
        var p = new SKPath();
        // Starts 2 below the valley, so the wedge reaches past the edge of the hair and leaves no
        // gap there.
        p.MoveTo(l[0], l[1] + 2);
        p.CubicTo(x + width * .6f, y, l[2] + width * .3f, l[3], l[4], l[5]);
        p.CubicTo(l[2] - width * .3f + lean, l[3], x - width * .6f + lean, y, l[0], l[1] + 2);
        p.Close();
        return p;
    }
}
