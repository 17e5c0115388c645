/*
 * Builds the actors for the presents' carriers from one recipe, Carrier, which is handed the
 * colours, the pet and a callback that draws the present. Carrier gives Layers a list of layers
 * with their points, a script of motions and a dictionary from layer name to drawing, so a name
 * has to be spelled alike in all three. Drawings use the whole figure's coordinates; only Parcel
 * and Chest draw around 0,0 and are shifted to the gift's point.
 */
using static System.FormattableString;
using static Quellmoor.Characters.Effect;
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>Pets that drift by with a present, one for each grade of what is in it. Round 0,0, flying to the right.</summary>
public static class Carriers
{
    /// <summary>
    /// Static fields are set in the order they are written, so these must stay above All, whose
    /// initializer runs Carrier.
    /// </summary>
    private static readonly Mat wicker = "#d89a58", rope = "#8a5a40", gold = "#ffc23a";

    public static readonly Actor[] All =
    [
        Carrier("gift_1", "#ff7a6a", "#fff4e2", "rabbit", "#f4e6ee", .7f, -66, 36, g => Parcel(g, "#6ab8f4", "#fff2c8")),
        Carrier("gift_2", "#5a9af0", "#ffe27a", "fox", "#f08a4a", .7f, -64, 38, g => Parcel(g, "#ff8ab4", gold)),
        Carrier("gift_3", "#ffc43a", "#e8506a", "dragon", "#58b8d8", .76f, -22, 88, Chest),
    ];

    /// <param name="x">With <paramref name="y"/>: where the pet's head is put, so that it looks over the basket's edge.</param>
    private static Actor Carrier(string name, Mat cloth, Mat stripe, string pet, Mat paw, float size, float x, float y, Action<Pen> gift)
    {
        // Runs while All is being initialised: First throws if Bestiary.Pets has no actor of that
        // name, and the whole class then fails to load. The parts are fetched once and kept by the
        // rider's drawing.
        var head = Bestiary.Pets.First(actor => actor.Name == "pet_" + pet).Parts();
        // Layers are listed from back to front: the rider before the basket, which hides its lower
        // part, and the paws after it, so that they lie over the edge.
        return Layers(name, "flag:0,-286 balloon:0,0 ropes:0,40 rider:0,96 basket:0,70 paw_0:-35,70 paw_1:16,70 gift:60,84", """
            idle0 3
            root.y -9~9; root.r -3~3@.25; balloon.r 2~-2@.3; balloon.sx 1~1.025@.1*2; rider.y -1~5@.1*3; rider.r -5~6@.3; gift.r -4~5@.35*2; flag.r -10~14@.2*3
            """, new()
        {
            ["balloon"] = g => g.Scaled(0, -46, 1.16f, () =>
            {
                g.Body("0,-206 62,-192 98,-146 96,-92 62,-42 26,-10! -26,-10! -62,-42 -96,-92 -98,-146 -62,-192", cloth, 12, () =>
                {
                    // Two mirrored stripes that bulge with the cloth: the edge at 62 is at 12.4 on
                    // top, 69.4 at its widest and 22.3 at the bottom. They run from -212 to 0,
                    // past the balloon's own -206 and -10, so no stripe ends short of the outline.
                    // Invariant keeps a decimal comma from splitting 12.4 into two coordinates.
                    foreach (var (from, to) in new[] { (-62f, -26f), (26, 62) })
                        g.Fill(Invariant($"{from * .2f},-212! {to * .2f},-212! {to * 1.12f},-170 {to * 1.16f},-100 {to * .36f},0! ") +
                            Invariant($"{from * .36f},0! {from * 1.16f},-100 {from * 1.12f},-170"), stripe.Base);
                    g.Fill(Ell(-52, -150, 17, 34, 24), White.A(.55f));
                });
                g.Body("-32,-16! 32,-16! 27,2! -27,2!", gold, 4);
                // the sign of the springs
                g.Body("0,-146! 20,-114 18,-94 0,-84 -18,-94 -20,-114", "#8ae8ff", 5, () => g.Fill(Ell(-7, -106, 4, 8, 12), White.A(.9f)));
            }),
            ["paw_0"] = g => g.Body("-46,75 -44,63 -35,59 -26,63 -24,75 -35,80", paw, 3, 3.2f),
            ["paw_1"] = g => g.Body("6,75 8,63 17,59 26,63 28,75 17,80", paw, 3, 3.2f),
            ["ropes"] = static g =>
            {
                foreach (var side in new[] { -1, 1 })
                    g.Cord(Invariant($"{side * 30},-48 {side * 48},72"), rope, 3.4f);
            },
            ["rider"] = g => g.Scaled(x * size, y + 96 * size, size, () =>
            {
                // The jaw goes first so that the head covers its top. A pet without one of these
                // parts is drawn without it.
                foreach (var part in new[] { "jaw", "head" })
                    head.GetValueOrDefault(part)?.Invoke(g);
            }),
            ["basket"] = static g =>
            {
                g.Body("-52,72! 52,72! 42,134 30,142 -30,142 -42,134", wicker, 8);
                for (var row = 0; row < 4; row++)
                    for (var i = -3; i <= 3; i++)
                    {
                        // Odd rows are shifted by 6, about half of the 13 between marks, which
                        // gives the woven look. Row 0 starts at -47,89 and row 1 at -41,102.
                        var (left, top) = (i * 13 + row % 2 * 6 - 8, 89 + row * 13);
                        g.Line($"{left},{top} {left + 6},{top + 3} {left + 12},{top}", wicker.Line.A(.55f), 2.6f);
                    }
                // The rim comes last because it has to cover the basket's straight top edge at 72.
                g.Body(Box(-58, 64, 58, 82, 9), Mix(wicker.Base, wicker.Light, .5f), 5);
            },
            ["gift"] = g => g.At(60, 84, () => gift(g)),
            ["flag"] = g =>
            {
                // The balloon's top is at about -46 - 206 * 1.16 = -285, so a pole that starts at
                // -280 has its foot hidden behind it.
                g.Cord("0,-280 0,-314", rope, 3);
                g.Body("0,-316! -42,-305! -27,-297! -42,-287! 0,-289!", stripe, 3, 3.2f);
            },
        });
    }

    /// <summary>Hangs from the basket's edge by its ribbon.</summary>
    private static void Parcel(Pen g, Mat paper, Mat ribbon)
    {
        // The caller puts 0,0 at 60,84, so the ribbon starts at height 80, on the basket's rim.
        g.Cord("0,-4 2,18", ribbon, 3.4f);
        g.Body(Box(-24, 18, 28, 62, 5), paper, 6, () =>
        {
            // Both bands overshoot the paper, 10 to 70 against 18 to 62 and -30 to 34 against -24
            // to 28, so that they reach its edges.
            g.Fill(Box(-3, 10, 7, 70), ribbon.Base);
            g.Fill(Box(-30, 36, 34, 45), ribbon.Base);
        });
        g.Body("2,20! -20,16 -18,2 -6,4", ribbon, 3, 3);
        g.Body("2,20! 24,16 22,2 10,4", ribbon, 3, 3);
    }

    private static void Chest(Pen g)
    {
        g.Cord("0,-4 2,16", rope, 3.4f);
        // The light is drawn before box and lid, so it only shows around them.
        g.Glow(2, 40, 52, Hex("#fff0a0").A(.8f));
        g.Body(Box(-30, 34, 34, 68, 5), "#b8643c", 6, () =>
        {
            g.Fill(Box(-22, 30, -13, 72), gold.Base);
            g.Fill(Box(17, 30, 26, 72), gold.Base);
        });
        // The lid reaches down to 38 over a box that begins at 34, which leaves no gap. Its bands
        // have the same x as those of the box and seem to run on.
        g.Body("-32,38! -32,24 -20,13 2,10 24,13 36,24 36,38!", "#d07a48", 5, () =>
        {
            g.Fill(Box(-22, 4, -13, 42), gold.Base);
            g.Fill(Box(17, 4, 26, 42), gold.Base);
        });
        g.Body(Box(-5, 32, 9, 48, 3), gold, 3, 3);
    }
}
