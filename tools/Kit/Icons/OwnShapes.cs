namespace Quellmoor.Kit;

/// <summary>
/// Glyphs that are not in the package. `*round` and the like are bodies that carry another glyph: region 0 is the rim, 1 the groove,
/// 2 the face. `'7` is a digit or letter.
/// </summary>
public static class OwnShapes
{
    private static readonly Dictionary<string, string> outlines = new()
    {
        ["*round"] = "M256 32 A224 224 0 1 1 255.9 32 Z",
        ["*square"] = "M116 36 H396 Q476 36 476 116 V396 Q476 476 396 476 H116 Q36 476 36 396 V116 Q36 36 116 36 Z",
        ["*crest"] = "M256 24 C320 62 390 74 454 68 C466 240 430 390 256 488 C82 390 46 240 58 68 C122 74 192 62 256 24 Z",
        ["*tablet"] = "M150 30 L372 44 L452 150 L430 396 L330 484 L130 466 L52 352 L74 116 Z",
        ["*hexagon"] = "M256 26 L458 142 V370 L256 486 L54 370 V142 Z",
        ["*diamond"] = "M256 16 C300 110 402 212 496 256 C402 300 300 402 256 496 C212 402 110 300 16 256 C110 212 212 110 256 16 Z",
        ["*cloud"] = "M130 382 C60 382 26 332 42 280 C52 244 84 224 116 226 C124 154 186 106 254 118 C306 126 342 160 354 208 " +
            "C420 200 476 244 474 302 C472 350 434 382 388 382 Z",
        ["*seal"] = "M256 20 L306 74 L378 56 L398 128 L470 148 L452 220 L500 256 L452 292 L470 364 L398 384 L378 456 L306 438 " +
            "L256 492 L206 438 L134 456 L114 384 L42 364 L60 292 L12 256 L60 220 L42 148 L114 128 L134 56 L206 74 Z",
    };

    public static bool Has(string glyph) => glyph[0] is '*' or '\'';

    public static List<Region> Regions(string glyph) => glyph[0] == '*' ? Body(glyph) : Letter(glyph[1..]);

    private static List<Region> Letter(string text)
    {
        using var font = new SKFont(Fonts.Display, 500);
        // Strokes that overlap are one shape, not a shape with holes.
        using var strokes = font.GetTextPath(text);
        return Glyph.Split(strokes.Simplify());
    }

    private static List<Region> Body(string glyph)
    {
        SKPath Scaled(float k)
        {
            var path = SKPath.ParseSvgPathData(outlines[glyph]);
            path.Transform(SKMatrix.CreateScale(k, k, 256, 256));
            return path;
        }
        Region At(float k, int depth) { var path = Scaled(k); return new(path, 160000 * k * k, depth, depth - 1, path.TightBounds); }
        return [At(1, 0), At(.83f, 1), At(.78f, 2)];
    }
}
