/*
 * Decides which parts a hero wears on the head and how ears, horns and beards are drawn. Add draws
 * nothing itself: for each look that is set it hands a part's name and a callback to the delegate,
 * in the order ears or horns, beard, hat. The callbacks lead to the drawing methods here or to
 * Hats. The hero's strings choose the shapes, and a null leaves the part out.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>Ears and beards, in the units of the head; <see cref="Hats"/> lie above them.</summary>
public static class Headwear
{
    /// <summary>
    /// At most three parts are handed over. Elf ears get the name "ears", while any other value,
    /// "fox" included, goes under "horns", which matters to whoever looks parts up by name.
    /// </summary>
    public static void Add(Hero h, Action<string, Action<Pen>> part)
    {
        if (h.Ears == "elf")
            part("ears", g => g.Body("-40,6 -62,-10 -112,-34! -92,0 -62,26 -44,30", h.Skin, 6, () =>
                g.Fill("-52,8 -68,-2 -96,-22 -80,2 -60,16", h.Skin.Dark)));
        else if (h.Ears is not null)
            part("horns", g => Ears(g, h));
        if (h.Beard is not null)
            part("beard", g => Beard(g, h));
        if (h.Hat is not null)
            part("hat", g => Hats.Draw(g, h));
    }

    private static void Ears(Pen g, Hero h)
    {
        // There is no default: a value without a case still gets its part, but nothing is drawn in
        // it.
        switch (h.Ears)
        {
            case "fox":
                // The ears lean apart, 18 degrees to the right and 20 to the left, and the left
                // one is larger. The three shapes are nested and go from the widest to the
                // narrowest, as each would hide the next.
                foreach (var (x, turn, k) in new[] { (46f, 18f, .95f), (-40, -20, 1.08f) })
                    g.At(x, -82, () =>
                    {
                        g.Body("-26,10! -20,-28 -4,-62! 18,-34 26,10!", h.Hair, 6);
                        g.Fill("-13,4! -10,-22 -3,-44! 10,-22 13,4!", Hex("#fff0e0"));
                        g.Fill("-7,4! -5,-18 -2,-32! 6,-18 8,4!", Hex("#f2a0a0").A(.7f));
                    }, turn, k, k);
                break;
            case "demon":
                // The sign of the size mirrors the left horn; the height keeps a plain 1.15, so
                // both are equally large and upright.
                foreach (var (x, flip) in new[] { (46f, 1.15f), (-34, -1.15f) })
                    g.At(x, -84, () =>
                        g.Body("-12,8! -10,-16 4,-34 26,-46! 24,-22 14,-4 12,10!", "#6a3a50", 5, () =>
                        {
                            // The grooves rise and grow steeper towards the tip: they run from -2
                            // to -4, from -13 to -16 and from -24 to -28.
                            for (int i = 0; i < 3; i++)
                                g.Line($"-12,{-2 - i * 11} 20,{-4 - i * 12}", Hex("#2a1633").A(.6f), 2.2f);
                        }), 0, flip, 1.15f);
                break;
            case "antlers":
                foreach (var (x, flip) in new[] { (38f, 1f), (-30, -1) })
                    g.At(x, -82, () =>
                    {
                        g.Body("-7,10! -6,-16 6,-36 10,-66! 17,-40! 36,-54! 26,-28 14,-16! 34,-18! 18,-4 8,10!", "#b8845a", 4, () =>
                            g.Line("2,4 4,-18 13,-38", Hex("#8a5a3c"), 2.2f));
                        g.Body("8,-8 22,-20 30,-6 18,2", "#7cc45a", 3, 3);
                    }, 0, flip, 1);
                break;
        }
    }

    private static void Beard(Pen g, Hero h)
    {
        // Each array holds the x and y of three points of one strand. Thanks to params, a call
        // without strands, as for the moustache, passes an empty array and not null.
        void Part(string shape, params float[][] lines) => Hair.Draw(g, shape, h.Hair, lines, false, h.Hair.Light);
        // Only "long" is compared; any other name gives the jagged beard with two clasps.
        if (h.Beard == "long")
            Part("-44,26! -30,38 -8,36 14,36! 22,40! 30,35! 48,34 66,18! 66,50 56,84 40,112 24,136! 12,112 -6,98 -24,76 -40,54",
                [24, 60, 22, 90, 24, 124], [4, 52, 4, 76, 10, 100], [44, 50, 44, 76, 36, 100]);
        else
        {
            Part("-48,14! -32,36 -6,38 14,37! 22,41! 30,36! 50,34 66,10! 72,44 66,74! 54,72 48,90! 34,82 22,98! 8,84 -8,92! -16,74 " +
                "-34,78! -38,60 -52,54!", [22, 56, 22, 70, 22, 88], [-2, 54, -4, 68, -6, 80], [44, 52, 46, 66, 46, 80]);
            // The clasps come after the hair so that they lie on it; they span -6 to 10 and 34 to
            // 50.
            foreach (var x in new[] { 2f, 42 })
                g.Body(Box(x - 8, 74, x + 8, 83, 2), h.Trim, 2, 2.8f);
        }
        // Both beards share the moustache. It comes last to cover their upper edge, and it parts
        // at x 22, the middle of the face.
        Part("22,34! 10,32 -6,38 -20,50! -2,50 14,48 22,42! 30,47 44,48 58,46! 48,36 34,31");
    }
}
