/*
 * Draws the hat that a hero's Hat names: Draw looks the name up in the table and calls the method
 * found, which takes its colours from the hero. A hat is painted from back to front, so the order
 * of the calls decides what covers what, such as a brim over the foot of its crown. The points are
 * fixed around the head, y grows downwards, and ornaments for the front sit near x 20 rather than
 * 0. Pieces that hats have in common are helpers at the end. A new hat needs both a method and an
 * entry in the table.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>What heroes wear on their heads, in the units of the head.</summary>
public static class Hats
{
    /// <summary>By the names that <see cref="Hero.Hat"/> knows.</summary>
    private static readonly Dictionary<string, Action<Pen, Hero>> all = new()
    {
        ["ribbon"] = Ribbon,
        ["flower"] = Flower,
        ["flowers"] = Flowers,
        ["witch"] = Witch,
        ["wizard"] = Wizard,
        ["hood"] = Hood,
        ["helm"] = Helm,
        ["wings"] = Wings,
        ["ice"] = Ice,
        ["halo"] = Halo,
        ["feather"] = Feather,
        ["pirate"] = Pirate,
        ["mask"] = Mask,
        ["band"] = Band,
        ["goggles"] = Goggles,
        ["jester"] = Jester,
    };

    /// <summary>
    /// The name must be in the table: an unknown one throws KeyNotFoundException, and only when the
    /// hat is drawn. The null check is left to the caller; Headwear.Add registers the hat only if
    /// Hat is set.
    /// </summary>
    public static void Draw(Pen g, Hero h) => all[h.Hat!](g, h);

    private static void Ribbon(Pen g, Hero h) => g.Scaled(-58, -62, 1.1f, () => FrillDress.Ribbon(g, 0, 0, h.Second, -28));

    /// <summary>
    /// This overload fits Action&lt;Pen, Hero&gt;, so the table picks it; the one with six
    /// parameters does the drawing.
    /// </summary>
    private static void Flower(Pen g, Hero h) => Flower(g, -52, -46, 11, h.Second, h.Trim);

    private static void Flowers(Pen g, Hero h)
    {
        // The f suffixes in the first tuple make the whole array float, so the others can do
        // without. The values are whole numbers, so the text built from x and y holds no decimal
        // separator among its commas. Later flowers lie over earlier ones where they touch.
        foreach (var (x, y, r, m) in new[] { (-58f, -44f, 8f, h.Second), (-40, -62, 9, h.Accent), (-16, -70, 8, h.Second),
            (10, -72, 9, h.Trim), (36, -66, 8, h.Second), (60, -50, 8, h.Accent) })
        {
            // The leaf comes before its flower, which hides all but the tips. The left tip is
            // about 17 from the centre (16 across, 6 down), while petals of size 8 reach 8 + 8 *
            // .77, about 14.
            g.Body($"{x - 16},{y + 6} {x - 4},{y - 4} {x + 10},{y + 2} {x},{y + 12}", "#6ab45a", 2, 2.6f);
            Flower(g, x, y, r, m, "#fff0b0");
        }
    }

    private static void Witch(Pen g, Hero h)
    {
        g.Body("-64,-52 -50,-100 -34,-140 -60,-172 -92,-166! -80,-190 -44,-200 -10,-176 20,-130 58,-58", h.Main, 9, () =>
        {
            // The band is drawn with the cone and before the brim, so the brim can hide its lower
            // edge.
            g.Fill("-80,-76! 70,-82! 70,-50! -80,-46!", h.Second.Base);
            g.Fill(Lens(-30, -140, -20, -120, -20, -96, 3), h.Main.Line.A(.6f));
            g.Fill(Lens(-46, -176, -26, -170, -14, -150, 3), h.Main.Line.A(.5f));
        });
        // Must follow the cone: the cone's feet, at -64,-52 and 58,-58, end within the brim's
        // thickness and are hidden by it.
        Brim(g, h.Main);
        // The buckle comes after the brim because its lower edge, at about -68, reaches just over
        // the brim's upper edge. The smaller dark shape on top leaves a frame of some five units.
        g.Body("18,-92! 34,-94! 37,-70! 20,-68!", h.Trim, 3, 3.2f);
        g.Fill("23,-87! 30,-88! 32,-75! 24,-74!", h.Second.Dark);
    }

    private static void Wizard(Pen g, Hero h)
    {
        g.Body("-66,-50 -46,-110 -20,-160 -8,-204! 14,-170 40,-110 66,-54", h.Main, 9, () =>
        {
            // The stars belong to the body's inner drawing and are kept clear of the brim, which
            // is painted afterwards and reaches up to -74.
            foreach (var (x, y, r) in new[] { (-16f, -98f, 9f), (20, -120, 7), (-2, -150, 6), (30, -82, 6) })
                g.Fill(Star(x, y, r), h.Trim.Base);
            g.Fill(Lens(-40, -70, -30, -110, -10, -150, 3), h.Main.Line.A(.5f));
        });
        Brim(g, h.Second);
    }

    private static void Hood(Pen g, Hero h)
    {
        // The outline climbs the outer side from -48,64 over the top to 84,-6, then returns along
        // the opening through 18,-68 to -50,10. That leaves the face free; a simple closed dome
        // would cover it.
        g.Body("-48,64! -76,46 -92,0 -92,-56 -70,-98 -20,-112 30,-108 68,-84 86,-44 84,-6! 74,-36 54,-58 18,-68 -20,-58 -44,-30 " +
            "-50,10", h.Main, 9, () =>
            {
                g.Fill(Lens(-72, 40, -78, -20, -50, -80, 4), h.Main.Line.A(.6f));
                g.Fill(Lens(-50, -70, -10, -100, 40, -90, 3), h.Main.Line.A(.4f));
            });
        // The hem repeats the points of the opening about two units further out, 18,-70 against
        // 18,-68 for instance, so a change to the opening has to be made here too.
        g.Line("80,-14 72,-38 54,-60 18,-70 -21,-60 -46,-31 -52,10 -50,52", h.Trim.Base, 4);
    }

    private static void Helm(Pen g, Hero h)
    {
        g.Body("-78,-22! -82,-60 -56,-100 0,-114 54,-98 82,-56 80,-22! 40,-34 0,-36 -40,-32", h.Main, 9, () =>
        {
            g.Fill("-46,-92 -20,-104 -26,-70 -50,-62", SKColors.White.A(.55f));
            g.Fill("6,-120! 18,-118! 24,-34! 10,-34!", h.Trim.Base);
        });
        // Lies over the lower edge of the dome and the foot of its ridge, so it has to come after
        // both; the rivets at y -35 then sit on it.
        g.Body("-84,-20! -80,-36 0,-48 82,-36 86,-20! 40,-32 0,-34 -40,-30", h.Trim, 4, 3.6f);
        foreach (var x in new[] { -60f, -34, 42, 66 })
            g.Fill(Ell(x, -35, 3), h.Trim.Dark);
        // One horn serves both sides: the factor -1 mirrors it across, while the height keeps the
        // factor 1.
        foreach (var flip in new[] { 1f, -1 })
            g.At(flip > 0 ? 66 : -62, -62, () => Horn(g), 0, flip, 1);
    }

    private static void Wings(Pen g, Hero h)
    {
        Tiara(g, h);
        // The left wing is mirrored and larger: its factors are -1 * 1.1 across and 1.1 upwards,
        // against .8 and .8 on the right. Only the first may carry the sign, or the wing would
        // also stand on its head.
        foreach (var (x, flip, k) in new[] { (66f, 1f, .8f), (-58, -1, 1.1f) })
            g.At(x, -44, () =>
            {
                g.Body("-8,16! 2,-10 10,-40 34,-70! 40,-46 36,-32! 46,-36 52,-30! 44,-12 36,-8! 42,-6 44,0! 28,14 8,20!",
                    "#ffffff", 5, () =>
                    {
                        g.Fill(Lens(6, 10, 20, -20, 32, -56, 2), Hex("#8a96c0"));
                        g.Fill(Lens(10, 12, 26, -6, 44, -24, 2), Hex("#8a96c0"));
                    });
                g.Body(Ell(2, 10, 9), h.Trim, 3, 3);
            }, 0, flip * k, k);
    }

    private static void Ice(Pen g, Hero h)
    {
        // The turns run from -24 on the left to 16 on the right, so the shards fan out. The third
        // is the tallest: its tip lies 38 * 1.25 = 47.5 above its origin. The white fill stops at
        // x 0, which gives each shard a light and a darker facet.
        foreach (var (x, y, turn, k) in new[] { (-40f, -60f, -24f, .7f), (-12, -72, -10, .9f), (20, -74, 3, 1.25f),
            (46, -66, 16, .8f) })
            g.At(x, y, () => g.Body("-9,8! -10,-10! 0,-38! 10,-10! 9,8!", "#a8e4ff", 3, 3.2f, inner: () =>
                g.Fill("-9,8! -10,-10! 0,-38! 0,8!", SKColors.White.A(.6f))), turn, k, k);
        // Comes last so that it runs along the feet of the shards: the third ends at -74 + 8 *
        // 1.25 = -64, and the band's upper edge is at -62 there.
        g.Body("-62,-46 -20,-64 20,-62 68,-48! 66,-40 20,-52 -20,-54 -60,-37!", h.Trim, 3, 3);
    }

    private static void Halo(Pen g, Hero h)
    {
        // The same ring is stroked three times, each time thinner. Width 6 over width 11 leaves a
        // dark rim of 2.5 on either side, and the light line sits one unit higher to look lit from
        // above. In another order the wide stroke would hide the rest.
        g.Line(Ell(0, -122, 46, 11, -6), h.Trim.Line, 11);
        g.Line(Ell(0, -122, 46, 11, -6), h.Trim.Base, 6);
        g.Line(Ell(0, -123, 46, 11, -6), Hex("#fffbe0"), 2);
        g.Body("-60,72! -92,60 -98,0 -86,-60 -40,-102 10,-108 58,-90 80,-54! 40,-68 4,-72 -34,-58 -56,-20 -52,30", h.Main, 8, () =>
        {
            // Follows the opening of the veil six units or so outside its edge, 4,-78 against
            // 4,-72, so the two have to be changed together.
            g.Line("82,-58 40,-74 4,-78 -38,-62 -62,-22 -58,30 -66,74", h.Trim.Base, 5);
            g.Fill(Lens(-80, 50, -84, 0, -66, -50, 3), h.Main.Line.A(.4f));
        });
        g.Body("22,-100! 27,-90! 37,-88! 27,-84! 22,-70! 17,-84! 7,-88! 17,-90!", h.Trim, 2, 2.6f);
    }

    private static void Feather(Pen g, Hero h)
    {
        // The plume goes first, so that the crown covers its foot and it seems to be stuck behind
        // the hat.
        Plume(g, -52, -80, -34, h.Trim);
        g.Body("-74,-54 -70,-94 -36,-114 8,-112 46,-100 62,-66", h.Second, 8, () =>
        {
            // Reaches from -90 to 80, wider than the crown at -74 to 62, so the band has no
            // visible ends of its own; the brim then covers its lower part.
            g.Fill("-90,-74! 80,-84! 80,-50! -90,-50!", h.Main.Base);
            g.Fill(Lens(-40, -100, -10, -90, 30, -100, 3), h.Second.Line.A(.5f));
        });
        g.Body("-104,-48 -70,-70 0,-76 70,-74 116,-84! 100,-50 50,-52 0,-54 -60,-46", h.Second, 5);
    }

    private static void Pirate(Pen g, Hero h)
    {
        Plume(g, -46, -96, -50, h.Accent);
        g.Body("-60,-60 -50,-104 0,-122 50,-108 66,-66", h.Main, 8);
        // The turned-up brim covers the foot of the crown. Its trim repeats the upper edge and
        // starts and ends two units beyond the tips, at -108 and 112, so that the line runs out to
        // them.
        g.Body("-106,-74! -84,-60 -50,-86 -10,-104 20,-106 60,-92 86,-62 110,-84! 104,-50 70,-40 14,-48 -50,-40 -92,-44",
            h.Main, 7, () => g.Line("-108,-76 -84,-60 -50,-86 -10,-104 20,-106 60,-92 86,-62 112,-86", h.Trim.Base, 5));
        g.Body("14,-92 26,-90 28,-78 22,-72! 22,-66! 8,-66! 8,-72! 2,-78 4,-90", "#fff8ec", 2, 2.8f);
        foreach (var x in new[] { 10f, 21 })
            g.Fill(Ell(x, -81, 3, 3.6f), Hex("#3a2430"));
    }

    private static void Mask(Pen g, Hero h)
    {
        g.Body("-50,30! -20,38 22,36 66,26! 62,50 30,70 -8,66 -42,48", h.Second, 6, 3.6f, inner: () =>
        {
            g.Fill(Lens(-40, 40, 10, 56, 40, 50, 2), h.Second.Line.A(.5f));
            g.Fill(Lens(-30, 52, 0, 62, 30, 62, 2), h.Second.Line.A(.4f));
        });
        // Headband first, then the plate, then the mark on it. The plate spans -58 to -36, a
        // little more than the band's height, and its middle is at x 23.
        Headband(g, h.Second);
        g.Body(Box(2, -58, 44, -36, 4), "#cfd8e6", 4, 3.2f);
        g.Line("12,-52 23,-42 34,-52", Hex("#5a6a84"), 2.6f);
    }

    private static void Band(Pen g, Hero h)
    {
        Headband(g, h.Second);
        g.Body("-72,-46! -96,-36 -118,-48! -108,-28 -120,-14! -92,-18 -72,-34!", h.Second, 4, 3.2f);
    }

    private static void Goggles(Pen g, Hero h)
    {
        g.Body("-80,-36! -20,-52 30,-52 82,-38! 80,-52 30,-66 -20,-66 -80,-50!", "#7a4a32", 4, 3.6f);
        // The lenses are 52 apart and the rims 21 wide to each side, which leaves a gap of 10 in
        // which the strap shows. The smaller glass leaves a rim of 8 at the sides and 7 above and
        // below.
        foreach (var x in new[] { -8f, 44 })
        {
            g.Body(Ell(x, -58, 21, 19), h.Trim, 4);
            g.Body(Ell(x, -58, 13, 12), "#58c8e0", 4, 3);
            g.Fill($"{x - 8},-62 {x - 2},-67 {x + 1},-64 {x - 6},-57", SKColors.White.A(.85f));
        }
    }

    private static void Jester(Pen g, Hero h)
    {
        // Each side point travels with its colour and the centre of its bell. The bell lies six
        // units below the tip, -54 against -60, and with a radius of 9 it hides the tip; move one
        // and the other must follow.
        foreach (var (shape, m, bx, by) in new[] { ("-70,-40! -76,-80 -110,-96 -128,-60! -132,-100 -96,-128 -40,-112 -10,-60!",
            h.Main, -128f, -54f), ("20,-60! 40,-110 84,-120 118,-88 118,-54! 100,-84 84,-80 78,-40!", h.Second, 118, -48) })
        {
            g.Body(shape, m, 8);
            g.Body(Ell(bx, by, 9), h.Trim, 4, 3.2f);
        }
        // The middle point comes after the side ones to cover their inner feet, and the jagged
        // band comes last to cover the feet of all three.
        g.Body("-40,-50! -30,-110 0,-146 10,-166! 34,-130 46,-90 44,-50!", h.Accent, 8);
        g.Body(Ell(10, -170, 9), h.Trim, 4, 3.2f);
        g.Body("-84,-30! -70,-52 0,-64 70,-52 86,-34! 64,-44! 46,-30! 26,-46! 6,-32! -16,-46! -36,-30! -56,-42!", h.Trim, 4, 3.4f);
    }

    /// <summary>
    /// Shared by the two pointed hats. The shape runs along the back edge and returns along the
    /// front one, so at x 0 it spans -74 to -54; a crown must end within that strip for its foot to
    /// be hidden.
    /// </summary>
    private static void Brim(Pen g, Mat m) => g.Body("-118,-34 -70,-66 0,-74 66,-66 108,-42 100,-30 60,-46 0,-54 -62,-44 -104,-24", m, 6, () =>
        g.Fill(Lens(-90, -36, 0, -62, 90, -40, 1.4f), m.Line.A(.4f)));

    private static void Headband(Pen g, Mat m) => g.Body("-76,-26! -20,-40 30,-40 80,-28! 80,-42 30,-56 -20,-56 -78,-42!", m, 4, 3.6f);

    private static void Tiara(Pen g, Hero h)
    {
        g.Body("-64,-46 -20,-62 20,-60 68,-46! 66,-38 20,-51 -20,-53 -62,-37!", h.Trim, 3, 3);
        g.Body("20,-94! 32,-68 22,-48! 9,-68", h.Trim, 3, 3);
        // The stone takes the colour of the eyes, a string that is converted to a Mat here.
        g.Body(Ell(21, -67, 5.5f, 7.5f), h.EyeColour, 3, 2.4f);
    }

    private static void Flower(Pen g, float x, float y, float r, Mat petals, Mat middle)
    {
        // 1.2566 is a fifth of a full turn in radians, so the petals sit 72 degrees apart, the
        // first to the right. Neighbouring centres are about 1.18 r apart and the petals 1.54 r
        // wide, so they overlap.
        for (int i = 0; i < 5; i++)
            g.Body(Ell(x + MathF.Cos(i * 1.2566f) * r, y + MathF.Sin(i * 1.2566f) * r, r * .77f), petals, 3, 2.6f);
        // Drawn last to close the hole between the petals, whose inner edges come only to .23 r
        // from the centre.
        g.Body(Ell(x, y, r * .55f), middle, 2, 2);
    }

    /// <summary>
    /// The origin lies near the foot, so the turn swings the tip and leaves the foot in place; a
    /// negative turn leans it to the left.
    /// </summary>
    private static void Plume(Pen g, float x, float y, float turn, Mat m) =>
        g.At(x, y, () => g.Body("-9,14 -20,-20 -12,-62 10,-92! 16,-56 10,-20 6,14", m, 6, () =>
        {
            g.Line("0,12 -4,-30 8,-84", m.Line, 2.2f);
            // Each pair of barbs starts at the shaft and ends 14 higher on both sides: for v = -10
            // they run from -3,-10 to -16,-24 and to 12,-24.
            foreach (var v in new[] { -10f, -28, -46 })
            {
                g.Line($"-3,{v} -16,{v - 14}", m.Line.A(.5f), 1.8f);
                g.Line($"-3,{v} 12,{v - 14}", m.Line.A(.5f), 1.8f);
            }
        }), turn);

    /// <summary>
    /// Drawn for the right side, curving outwards and up; the caller mirrors it for the left.
    /// </summary>
    private static void Horn(Pen g) => g.Body("-10,14! -12,-8 6,-20 26,-30 34,-62! 52,-30 40,2 14,16!", "#f0e2c8", 6, () =>
    {
        foreach (var (x, y) in new[] { (4f, -20f), (16, -24), (28, -34) })
            g.Line($"{x},{y} {x + 12},{y + 26}", Hex("#9a7a60").A(.8f), 2.4f);
    });
}
