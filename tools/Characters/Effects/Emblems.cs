/*
 * Builds one emblem for each grade: a glow, a row of letters that hop one after the other, and a
 * glint on top. Emblem collects layers, keys and parts letter by letter under the same names, and
 * Draw strokes each letter about its own middle.
 */
using static System.FormattableString;
using static Quellmoor.Characters.Effect;

namespace Quellmoor.Characters;

/// <summary>The grades of heroes in letters.</summary>
public static class Emblems
{
    private const float Pitch = 58;

    public static readonly Actor[] All =
        [Emblem("n", "#b8c0dc", "#dfe6ff"), Emblem("r", "#4a9af0", "#8ad0ff"), Emblem("sr", "#a860e8", "#e0a0ff"), Emblem("ssr", "#ffb82a", "#ffe88a")];

    private static Actor Emblem(string letters, Mat metal, string glow)
    {
        var parts = new Parts { ["glow"] = g => g.Glow(0, Middle, 70 + 20 * letters.Length, Hex(glow).A(.7f)) };
        var layers = "glow:0,-80";
        var moves = "2.4\nglow.a .5~1";
        for (var i = 0; i < letters.Length; i++)
        {
            // Copied because the lambda runs after the loop, when i would already be past the last
            // letter.
            var letter = letters[i];
            // Centres the row on 0: "ssr" gives -58, 0, 58 and "sr" gives -29, 29.
            var x = (i - (letters.Length - 1) / 2f) * Pitch;
            var name = $"letter_{i}";
            layers += Invariant($" {name}:{x},{Middle}");
            // Each hop starts .12 after the one before: letter 0 peaks at .25, letter 2 at .49.
            moves += Invariant($"; {name}.y 0:0 {.1 + i * .12:0.00}:0 {.25 + i * .12:0.00}:14 {.4 + i * .12:0.00}:0 2.4:0");
            parts[name] = g => g.At(x, Middle, () => Draw(g, letter, metal));
        }
        return Make("ui_rank_symbol_" + letters, Invariant($"{layers} glint:{Pitch / 3},{Middle - 30}"),
            moves + "; glint.s 0:0 1:0 1.2:1 1.5:0 2.4:0; glint.r 0:0 1:0 1.5:70", new Parts(parts)
            {
                ["glint"] = g => Twinkle(g, Pitch / 3, Middle - 30, 20, glow),
            });
    }

    private static void Draw(Pen g, char letter, Mat metal)
    {
        const float Width = 15;
        switch (letter)
        {
            case 'n':
                g.Cord("-18,32! -18,-32! 18,32! 18,-32!", metal, Width);
                break;
            case 'r':
                // The leg goes first so that the bowl covers its upper end.
                g.Cord("0,2! 18,32!", metal, Width);
                g.Cord("-16,32! -16,-32! 4,-32 19,-15 4,2! -16,2!", metal, Width);
                break;
            default:
                g.Cord("18,-22 2,-33 -16,-24 -12,-6 10,4 18,18 2,33 -18,22", metal, Width);
                break;
        }
    }
}
