/*
 * Paints the name by building the whole word as one path and laying ever narrower strokes on it,
 * so that each leaves a ring of the one before. Letters fits the glyphs of Word to a fixed span
 * and hands the path to Paint, which owns and disposes it. Emblem is painted before the strokes,
 * so the letters lie over wings and drop. Stills opens the typeface and must keep it open until
 * Paint returns.
 */
namespace Quellmoor.Scenes;

/// <summary>The name of the game: golden letters in a rim of water, under a winged drop. 1080 x 460.</summary>
public static class Logo
{
    public const int Width = 1080, Height = 460;
    const string Word = "QUELLMOOR";
    const float Middle = Width / 2f, Baseline = 306;

    static readonly SKColor ink = Hex("1c1450"), gold = Hex("ffd45a");

    public static void Paint(Brush b, SKTypeface face)
    {
        using var letters = Letters(face);
        Emblem(b);
        // The order from wide to narrow matters: 42 for the shadow, then 36, 23 and 11. Half of
        // each stroke lies outside the outline, at 18, 11.5 and 5.5, which leaves an ink ring, a
        // water ring and an ink ring. The golden fill then covers the inner halves.
        b.Line(letters.Moved(0, 12), Hex("0a0e30").A(.75f), 42, 9);
        b.Line(letters, ink, 36);
        b.Line(letters, Scenes.Ink.Down(150, 330, "b4ffff 4ca4ec 3c3cb0"), 23);
        b.Line(letters, ink, 11);
        var r = letters.TightBounds;
        b.Shape(letters, Scenes.Ink.Down(r.Top, r.Bottom, "fffff4 fff0a8@.34 ffc63c@.54 e87c2a@.74 ffd66a"));
        b.Clip(letters, () =>
        {
            // Moving the copy right and down leaves a light rim at the upper left; the negative
            // offsets of the next call leave a dark one at the lower right.
            Edge(letters, 2.6f, 4.2f, SKColors.White.A(.95f));
            Edge(letters, -3, -4.2f, Hex("a8481a").A(.8f));
            // a band of light runs across the whole word
            b.Facet(SKColors.White.A(.3f), new(610, 100), new(690, 100), new(560, 420), new(480, 420));
        });
        foreach (var (x, y, size) in new[] { (100f, 200f, 36f), (944, 236, 30), (612, 214, 22), (300, 300, 16) })
            b.Sparkle(x, y, size,
            SKColors.White);

        // Subtracts a moved copy of the path from the path itself; what remains is a sliver on the
        // side away from the move, as thick as the offset.
        void Edge(SKPath path, float dx, float dy, SKColor colour)
        {
            using var rim = path.Op(path.Moved(dx, dy), SKPathOp.Difference);
            b.Shape(rim, colour);
        }
    }

    /// <summary>Letters grow towards both ends and stand on a shallow arc.</summary>
    static SKPath Letters(SKTypeface face)
    {
        // 1000 of 1080 leaves 40 on either side for the strokes around the letters.
        const float Gap = 9, Span = 1000;
        var glyphs = Word.Select((letter, i) =>
        {
            // The 4 is the middle index of a nine-letter word. Sizes run from 132 there over 144.5
            // at i = 2 to 182 at the end; the first letter gets 16 more, 198.
            float t = MathF.Abs(i - 4) / 4f, size = 132 + t * t * 50 + (i == 0 ? 16 : 0);
            using var font = new SKFont(face, size);
            var path = font.GetTextPath(letter.ToString());
            var r = path.TightBounds;
            // Removes the glyph's own left bearing, so that x in the loop below is exactly where
            // its ink begins.
            path.Transform(SKMatrix.CreateTranslation(-r.Left, 0));
            return (Path: path, Advance: i == 0 ? r.Width * .655f : r.Width);      // the tail of the Q reaches under the U
        }).ToArray();
        // Gaps are scaled with the letters, so the word always fills Span: advances and gaps of
        // 1250 together give a scale of .8 and gaps of 7.2.
        float scale = Span / (glyphs.Sum(g => g.Advance) + Gap * (Word.Length - 1)), x = Middle - Span / 2;
        var word = new SKPath();
        foreach (var (path, advance) in glyphs)
        {
            // Position of the letter's middle, from -1 at the left end of the span to 1 at the
            // right. Squared, it lowers the letter: 0 in the middle, 5 units at .5, nearly 20 at
            // the ends.
            float u = (x + advance * scale / 2 - Middle) / (Span / 2);
            // Scaling comes first and the move after it; the other way round x and the baseline
            // would be scaled too.
            path.Transform(SKMatrix.CreateScale(scale, scale * 1.12f).PostConcat(SKMatrix.CreateTranslation(x, Baseline + u * u * 20)));
            word.AddPath(path);
            x += (advance + Gap) * scale;
        }
        return word;
    }

    static void Emblem(Brush b)
    {
        b.Glow(Middle, 134, 132, Hex("8afff4"));
        // Feathers go from the longest to the shortest, so that the short ones lie on top. A
        // greater lift raises the tip: 74 puts it at 34, -34 at 142. The drop, painted afterwards,
        // covers the roots.
        foreach (int side in new[] { -1, 1 })
            foreach (var (length, lift, width) in new[] { (270f, 74f, 34f), (214, 34, 30), (158, -4, 26), (108, -34, 20) })
            {
                using var feather = new SKPath();
                feather.MoveTo(Middle + side * 16, 180);
                feather.CubicTo(Middle + side * length * .5f, 178 - lift * .2f, Middle + side * length * .8f, 150 - lift,
                    Middle + side * length, 108 - lift);
                feather.CubicTo(Middle + side * length * .97f, 160 - lift * .4f, Middle + side * length * .6f, 190 + width,
                    Middle + side * 16, 206 + width * .3f);
                feather.Close();
                b.Line(feather, ink, 13);
                b.Line(feather, gold, 5);
                b.Shape(feather, Scenes.Ink.Down(40, 220, "ffffff 8ce4ff 2c64c8"));
            }
        b.Local(Middle, 142, () =>
        {
            using var drop = SKPath.ParseSvgPathData(
                "M0 -126 C20 -70 72 -36 72 16 C72 62 38 88 0 88 C-38 88 -72 62 -72 16 C-72 -36 -20 -70 0 -126 Z");
            b.Line(drop, ink, 28);
            b.Line(drop, Scenes.Ink.Down(-126, 88, "fff4b0 ffc84c c0702c"), 16);
            b.Line(drop, ink, 5);
            b.Shape(drop, Scenes.Ink.Down(-126, 88, "e8fffc 5cdcf0@.5 1c50c0"));
            // Keeps the glow and the wave, both wider than the drop at their height, inside its
            // outline.
            b.Clip(drop, () =>
            {
                b.Oval(0, 66, 56, 34, Hex("8cfff4").A(.5f), 10);
                b.Shape("-70,30 -30,16 10,34 70,12! 70,100! -70,100!", Hex("2c7ce0").A(.45f));
            });
            b.Shape("-14,-72 -40,-30 -52,8 -46,34! -34,0 -22,-34", SKColors.White.A(.9f));
            b.Oval(-40, 46, 6, 8, SKColors.White.A(.9f));
        }, .93f);
    }
}
