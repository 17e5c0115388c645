/*
 * Draws a hero's head and the face on it in two separate steps: Head paints ear, skull and the
 * shadow of the fringe, Draw paints the features for one mood. Draw turns the hero's eye name into
 * an Eye through Style and hands it to DrawEye and Brows, so lids and brows move together. The
 * mood is a plain string that DrawEye, Brows and Mouth each interpret by themselves, so a new mood
 * needs a look at all three. Nothing is kept between calls; what is painted later covers what came
 * before, which makes the order of calls in Draw matter.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>The face, in the units of the head: its middle at 0,0, turned a little to the right.</summary>
public static class Face
{
    /// <summary>Pictures of the slot "face"; animations choose among them, and in stories what somebody feels.</summary>
    public static readonly string[] Moods = ["face", "blink", "angry", "hurt", "happy", "worried", "surprised", "puzzled"];

    /// <summary>The name of a mood's drawing among the <see cref="Parts"/>.</summary>
    public static string PartOf(string mood) => mood == "face" ? mood : "face:" + mood;

    /// <summary>
    /// Near and Far are the widths of the two eyes. Top is the height of the upper lid above the
    /// middle, as a share of Height: .5 of 43 is 21.5. A positive Slant lifts the outer corner and
    /// lowers the inner one. Lashes also decides how strong the blush is.
    /// </summary>
    private sealed record Eye(float Near, float Far, float Height, float Top, float Slant, bool Lashes);

    /// <summary>
    /// Looked up by the hero's Face; a name that is missing here throws, while an unknown eye name
    /// falls back to a default in Style.
    /// </summary>
    private static readonly Dictionary<string, string> skulls = new()
    {
        ["round"] = "-58,-20 -42,-64 10,-80 54,-54 66,-10 67,22 55,48 25,66 -10,63 -45,46 -58,16",
        ["heart"] = "-57,-20 -42,-64 10,-80 54,-54 65,-12 64,18 52,44 27,67 2,64 -38,45 -56,14",
        ["square"] = "-58,-20 -42,-64 10,-80 54,-54 66,-10 66,26 58,50 36,67 -4,65 -44,50 -58,18",
    };

    public static void Head(Pen g, Hero h, string fringe)
    {
        // A hero with Ears set gets no human ear. It is painted before the skull, which then
        // covers its inner edge.
        if (h.Ears is null)
            g.Body("-42,6 -54,0 -62,10 -56,28 -42,30", h.Skin, 4, () => g.Line("-46,10 -54,10 -54,20", h.Skin.Dark, 2.4f));
        g.Body(skulls[h.Face], h.Skin, 6, () =>
        {
            // the shadow of the fringe
            if (fringe != "")
                g.Fill(Smooth(fringe).Moved(2, 9), h.Skin.Dark);
        });
    }

    /// <summary>
    /// Marks on the skin come before the eyes, so that the scar passes beneath the near one;
    /// glasses and patch come last because they lie over eyes and brows.
    /// </summary>
    public static void Draw(Pen g, Hero h, string mood)
    {
        var eye = Style(h.Eyes);
        var blush = Hex("#ff7272").A(eye.Lashes ? .42f : .2f);
        g.Fill(Ell(-18, 37, 11, 6), blush, 3);
        g.Fill(Ell(52, 35, 8, 5.5f), blush, 3);
        if (eye.Lashes)
            foreach (var x in new[] { -22f, -17, 50 })
                g.Line($"{x},39 {x + 3},34", Hex("#e8606a").A(.55f), 1.6f);
        Marks(g, h);
        DrawEye(g, eye, -7, 16, eye.Near, -1, h, mood);
        // The patch cannot hide a whole eye: the lash tip of a default far eye reaches 43 + .82 *
        // 26 = 64.3, while the patch is drawn to about 60.
        if (!h.Marks.Contains("patch"))
            DrawEye(g, eye, 43, 15, eye.Far, 1, h, mood);
        Brows(g, h, eye, mood);
        g.Fill(Ell(25.5f, 35, 1.9f, 1.4f), Hex("#c86a5e").A(.85f));
        // A blink keeps the hero's own mouth, or the mouth would change each time the eyes close.
        // The other moods double as names of mouths.
        Mouth(g, mood is "face" or "blink" ? h.Mouth : mood);
        if (h.Marks.Contains("glasses"))
            Glasses(g, h.Trim);
        if (h.Marks.Contains("patch"))
            Patch(g);
    }

    /// <summary>
    /// Unknown names get the last entry. "sleepy" has the lowest lid: .20 * 38 = 7.6 above the
    /// middle, against 21.5 for the default.
    /// </summary>
    private static Eye Style(string name) => name switch
    {
        "sharp" => new(35, 27, 37, .41f, 9, true),
        "soft" => new(33, 25, 39, .47f, -8, true),
        "sleepy" => new(35, 27, 38, .20f, -2, true),
        "keen" => new(28, 22, 34, .37f, 4, false),
        "small" => new(26, 20, 26, .40f, -2, false),
        _ => new(34, 26, 43, .50f, 0, true),
    };

    /// <param name="outer">-1 for the near eye, whose outer corner is on the left, 1 for the far one.</param>
    private static void DrawEye(Pen g, Eye style, float x, float y, float w, int outer, Hero h, string mood)
    {
        var lash = Hex("#3a1c2e");
        // The first value scales the lid height, the second is added to the slant, the third
        // scales the iris. "sharp" eyes when angry get a lid of .41 * .74 = .30 and a slant of 9 +
        // 3 = 12.
        var (opened, turned, pupil) = mood switch
        {
            "angry" => (.74f, 3f, 1f),
            "worried" => (.86f, -11f, .9f),
            "surprised" => (1.24f, 0f, .74f),
            "puzzled" => outer < 0 ? (1.16f, -3f, .84f) : (.72f, 2f, .84f),   // one eye asks, the other doubts
            _ => (1f, 0f, 1f),
        };
        // The thickness is divided by the height because P multiplies by it again, so a lash stays
        // 5.6 or 4.6 units thick in an eye of any height.
        float height = style.Height, top = style.Top * opened, slant = style.Slant + turned, thick = (style.Lashes ? 5.6f : 4.6f) / height;
        // across the eye from the inner corner (-.5) to the outer one (.5), down from its middle
        string P(float across, float down, string corner = "") => $"{outer * across * w},{down * height - slant * across}{corner} ";
        // Each point from P ends in a space, so plain joining gives a valid outline. P mirrors by
        // the sign of outer: across = .5 lands at -17 in a near eye 34 wide and at +13 in a far
        // one 26 wide.
        SKPath Shape(params string[] points) => Smooth(string.Concat(points));

        g.At(x, y, () =>
        {
            // Closed eyes are a single line and leave before white and iris are drawn.
            if (mood is "blink" or "happy" or "hurt")
            {
                // The middle point makes the difference: at .30 it sags below the ends for a
                // blink, at -.14 it arches above them for joy. For pain the line runs from the
                // outer side to a sharp point near the inner corner and back.
                g.Line(mood switch
                {
                    "blink" => P(-.55f, .12f) + P(0, .30f) + P(.55f, .12f),
                    "happy" => P(-.55f, .22f) + P(0, -.14f) + P(.55f, .22f),
                    _ => P(.5f, -.2f) + P(-.4f, .08f, "!") + P(.5f, .34f),
                }, lash, 4.2f);
                if (style.Lashes && mood == "blink")
                    g.Fill(Lens(outer * w * .5f, height * .13f, outer * w * .7f, height * .16f, outer * w * .86f, height * .04f, 2), lash);
                return;
            }
            var white = Shape(P(-.48f, .04f), P(-.34f, .13f - top), P(0, -top), P(.34f, .09f - top), P(.49f, 0), P(.36f, .40f), P(0, .50f),
                P(-.34f, .41f));
            g.Fill(white, Hex("#fffdfb"));
            // Iris measures the lid in its own height, which is already scaled by pupil; dividing
            // top by pupil keeps the lid's shadow at the real lid. Surprised default eyes: 43 *
            // .74 * (.62 / .74) = 26.7, the same as 43 * .62.
            g.Clip(white, () => Iris(g, outer > 0 ? 0 : w * .06f, w * pupil, height * pupil, top / pupil, Hex(h.EyeColour)));
            // the upper lash: a crescent, heavier towards the outer corner
            g.Fill(Shape(P(-.50f, -top * .45f, "!"), P(-.30f, .02f - top - thick * .35f), P(.10f, -top - thick * .8f),
                P(.46f, -top * .62f - thick * .6f),
                P(style.Lashes ? .82f : .62f, -top * .34f, "!"), P(.52f, -top * .14f), P(.40f, -top * .62f + thick * .25f),
                    P(.05f, -top + thick * .4f), P(-.30f, .05f - top + thick * .5f)), lash);
            if (style.Lashes)
                g.Fill(Shape(P(.40f, -.02f, "!"), P(.60f, .02f), P(.74f, -.03f, "!"), P(.58f, .10f), P(.42f, .12f, "!")), lash);
            // The crease is measured from top, so it rises and sinks with the lid; the lower line
            // after it has fixed heights and stays put in each mood.
            g.Fill(Lens(-outer * w * .34f, -height * (top + .13f), outer * w * .06f, -height * (top + .25f), outer * w * .46f,
                -height * (top * .62f + .2f) - slant * .4f, .9f), lash.A(.5f));
            g.Fill(Lens(outer * w * .10f, height * .55f, outer * w * .28f, height * .53f, outer * w * .44f, height * .36f, 1.2f),
                lash.A(.8f));
            if (h.Eyes == "small")
                g.Fill(Lens(-w * .5f, height * .68f, 0, height * .84f, w * .5f, height * .64f, 1.2f), Hex("#a8645a").A(.6f));
        });
    }

    /// <summary>
    /// Here w and h are the eye's size after scaling by pupil, and top is the lid as a share of
    /// that h.
    /// </summary>
    private static void Iris(Pen g, float x, float w, float h, float top, SKColor c)
    {
        var iris = Ell(x, h * .04f, w * .41f, h * .47f);
        g.Gradient(iris, c.Mul(.28f, .24f, .42f), Mix(c, SKColors.White, .28f), .10f, .92f);
        g.Clip(iris, () =>
        {
            g.Fill(Ell(x, h * .36f, w * .30f, h * .17f), Mix(c, Hex("#fffde0"), .68f).A(.85f), 1.5f);
            g.Fill(Ell(x, h * .02f, w * .17f, h * .20f), c.Mul(.16f, .12f, .26f));
            g.Fill(Lens(x - w * .3f, h * .24f, x, h * .44f, x + w * .3f, h * .24f, 1.2f), Mix(c, SKColors.White, .7f).A(.8f));
        });
        // Drawn outside the clip, which would cut off the outer half of the stroke.
        g.Line(iris, c.Mul(.3f, .2f, .4f), 1.6f);
        // shadow of the lid
        g.Fill($"{-w},{-h}! {w},{-h}! {w},{h * (.18f - top)} 0,{h * (.11f - top)} {-w},{h * (.2f - top)}", Hex("#6a4a78").A(.35f));
        // sleepy lids must not cover it
        float light = MathF.Max(-.17f, .14f - top);
        // For a default eye .14 - .5 is below the limit, so the highlight sits at -.17; for a
        // sleepy one .14 - .20 = -.06 moves it down, clear of the lid. Both highlights follow the
        // shadow so that it does not dim them.
        g.Fill(Ell(x - w * .16f, h * light, w * .155f, h * .13f, -12), SKColors.White);
        g.Fill(Ell(x + w * .17f, h * .26f, w * .08f, h * .065f), SKColors.White.A(.95f));
    }

    private static void Brows(Pen g, Hero h, Eye eye, string mood)
    {
        // A positive tilt lowers the inner ends and lifts the outer ones, as in a frown. Moods
        // replace the tilt but shift y from the hero's own height.
        var (width, y, tilt) = h.Brows switch
        {
            "thick" => (5.2f, -10f, 4f),
            "stern" => (4.4f, -9f, 8f),
            "flat" => (3.2f, -13f, 2f),
            _ =>
            (2.6f, -15f, -2f)
        };
        var colour = h.Brows == "thick" && h.Beard is not null ? h.Hair.Base : h.Hair.Line;
        if (mood is "angry")
        {
            // Raises thin brows to 4.4 and leaves "thick" ones at 5.2.
            width = MathF.Max(width, 4.4f);
            y += 4;
            tilt = 11;
        }
        if (mood is "hurt")
            tilt = -6;
        if (mood is "worried")
        {
            width = MathF.Max(width, 4);
            y += 5;
            tilt = -13;
        }
        if (mood is "happy" or "surprised")
        {
            y -= mood == "happy" ? 4 : 9;
            tilt = -3;
        }
        // Brows follow the lid of the eye style: "sleepy" lowers them by (.5 - .20) * 10 = 3, the
        // default by 0.
        y += (.5f - eye.Top) * 10;
        g.Fill(Lens(-23, y - tilt * .4f, -7, y - 7 - tilt * .2f, 7, y + tilt * .7f, width), colour);
        // Must stay between the two fills: the near brow is already painted, so this lowers the
        // far one alone, over the eye that DrawEye narrows.
        if (mood is "puzzled")
        {
            width = MathF.Max(width, 4);
            y += 7;
            tilt = 7;
        }
        g.Fill(Lens(33, y + tilt * .7f, 44, y - 7 - tilt * .2f, 56, y - tilt * .4f, width), colour);
    }

    private static void Mouth(Pen g, string kind)
    {
        var line = Hex("#7c2f38");
        // Tongue and teeth are clipped to the opening, the teeth over the tongue; the outline
        // comes last and covers the cut edges.
        void Open(string shape, float tongueY, Action? teeth = null)
        {
            g.Fill(shape, Hex("#9c2f3e"));
            g.Clip(shape, () => { g.Fill(Ell(22, tongueY, 8, 6), Hex("#ff8d8d")); teeth?.Invoke(); });
            g.Line(Smooth(shape), line, 2);
        }
        switch (kind)
        {
            case "angry": Open("11,41! 22,39 33,40! 32,51 22,55 12,50", 56, () => g.Fill(Box(8, 38, 36, 42.5f), SKColors.White)); break;
            case "hurt": Open("14,48! 22,41 30,48! 22,51", 54); break;
            case "happy": Open("10,41! 22,43 34,40! 31,53 22,56 13,52", 57); break;
            case "worried": g.Line("10,52 15,46 21,49.5 27,45 34,50", line, 3.2f); break;
            case "surprised": Open("22,38 30,47 22,58 14,47", 57); break;
            case "puzzled": Open("13,50! 17,44 26,41 32,45 28,51 20,52", 55); break;
            case "fang": Open("12,42! 22,44 33,40! 29,51 21,53 15,50", 55, () => g.Fill("25,40! 31,39! 28,48!", SKColors.White)); break;
            case "grin":
                // A tongue at 70 begins at 64, below the lower lip at about 53, so the clip
                // removes it and the teeth fill the mouth.
                Open("11,42! 22,45 34,40! 30,51 21,53 14,50", 70, () =>
                {
                    g.Fill(Box(6, 36, 38, 60), SKColors.White);
                    g.Line("10,47 34,46", line.A(.4f), 1.4f);
                });
                break;
            case "smile": Open("15,46! 22,47 30,45! 27,52.5 22,54.5 18,52", 57); break;
            case "calm": g.Line("16,45 22,47.5 28,44", line, 2.4f); break;
            case "cat": g.Line("14,43 18,46.5 22,45 26,46.5 30,42.5", line, 2.4f); break;
            case "pout": g.Line("18,47 22,44.5 27,46.5", line, 2.6f); g.Line("20,52 24,52", line.A(.4f), 1.8f); break;
            case "smirk": g.Line("15,47 24,47.5 32,41", line, 2.6f); g.Line("32,38 34,42", line, 2); break;
            // Also catches unknown names, which get this plain line instead of an error.
            default: g.Line("14,46 23,46.5 31,44.5", line, 2.6f); break;
        }
    }

    /// <summary>
    /// "glasses" and "patch" are not handled here, since Draw needs them above the eyes.
    /// </summary>
    private static void Marks(Pen g, Hero h)
    {
        if (h.Marks.Contains("freckles"))
            foreach (var (x, y) in new[] { (-24f, 40f), (-17, 43), (-10, 41), (44, 39), (51, 41), (56, 38) })
                g.Fill(Ell(x, y, 1.7f), Hex("#b8643c").A(.75f));
        if (h.Marks.Contains("scar"))
        {
            g.Line("-20,-14 -9,40", Hex("#b85a50"), 3);
            g.Line("-20,2 -12,0", Hex("#b85a50"), 2);
            g.Line("-16,30 -9,27", Hex("#b85a50"), 2);
        }
        if (h.Marks.Contains("mole"))
            g.Fill(Ell(6, 47, 1.9f), Hex("#5a2c2c"));
        if (h.Marks.Contains("gem"))
            g.Body("22,-34! 28,-25! 22,-15! 16,-25!", h.EyeColour, 2, 2.4f);
        if (h.Marks.Contains("whiskers"))
            foreach (var y in new[] { 32f, 39 })
            {
                g.Line($"-40,{y} -22,{y + 1}", h.Hair.Line.A(.6f), 2);
                g.Line($"52,{y} 64,{y - 2}", h.Hair.Line.A(.6f), 2);
            }
        // Leaves early, so a mark added below this point would appear only together with "paint".
        if (!h.Marks.Contains("paint"))
            return;
        foreach (var stripe in new[] { "-32,28! -7,33! -9,38! -30,34!", "-28,39! -9,43! -11,47! -26,44!", "44,33! 61,29! 60,34! 45,38!" })
            g.Fill(stripe, h.Second.Base);
    }

    private static void Glasses(Pen g, Mat rim)
    {
        // The lenses share their x with the eyes. The bridge spans the gap between them, from -7 +
        // 23 = 16 to 43 - 18 = 25, and the side piece starts at -7 - 23 = -30; change a radius and
        // these must follow.
        foreach (var (x, r) in new[] { (-7f, 23f), (43, 18) })
        {
            g.Fill(Ell(x, 17, r, 23), SKColors.White.A(.14f));
            g.Line(Ell(x, 17, r, 23), rim.Line, 4.6f);
            g.Line(Ell(x, 17, r, 23), rim.Base, 2);
        }
        g.Line("16,14 20,11 25,14", rim.Line, 4);
        g.Line("-30,12 -52,6", rim.Line, 3.4f);
    }

    private static void Patch(Pen g)
    {
        g.Line("-50,-34 20,-8 62,4", Hex("#3a2430"), 4);
        g.Body("28,-2! 44,-6 60,0! 58,26 44,36 30,24", "#4a3040", 4);
    }
}
