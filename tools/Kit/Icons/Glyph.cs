using System.Text.Json;
using System.Text.RegularExpressions;
using Quellmoor.Packages;
using SkiaSharp;

namespace Quellmoor.Kit;

/// <summary>One closed outline of a glyph. Depth 0 is the silhouette, odd depths are holes in what lies round them.</summary>
public sealed record Region(SKPath Contour, float Area, int Depth, int Parent, SKRect Box);

/// <summary>Reads the one-colour glyphs of the icon package and splits them into regions that can be coloured one by one.</summary>
public static class Glyph
{
    const float SmallestArea = 25;                      // specks below this are leftovers of the original drawing
    static readonly JsonElement glyphs = JsonDocument.Parse(File.ReadAllText(
        Package.PathOf("@iconify-json/game-icons/icons.json"))).RootElement.GetProperty("icons");

    /// <summary>The regions, largest first: their position in this list is the number that recipes use.</summary>
    public static List<Region> Regions(string glyph) => Split(Outline(glyph));

    public static List<Region> Split(SKPath outline)
    {
        var contours = Contours(outline).Select(c => (Path: c, Area: Area(c))).Where(c => c.Area > SmallestArea)
            .OrderByDescending(c => c.Area).ToList();
        var regions = new List<Region>();
        foreach (var (path, area) in contours)
        {
            using var measure = new SKPathMeasure(path);
            measure.GetPosition(measure.Length * .37f, out var onEdge);
            int parent = regions.FindLastIndex(r => r.Contour.Contains(onEdge.X, onEdge.Y));
            regions.Add(new(path, area, parent < 0 ? 0 : regions[parent].Depth + 1, parent, path.TightBounds));
        }
        return regions;
    }

    static SKPath Outline(string glyph)
    {
        if (!glyphs.TryGetProperty(glyph, out var entry))
            throw new KeyNotFoundException($"no glyph {glyph}");
        var all = new SKPath();
        foreach (Match m in Regex.Matches(entry.GetProperty("body").GetString()!, " d=\"([^\"]+)\""))
            all.AddPath(SKPath.ParseSvgPathData(m.Groups[1].Value));
        return all.Simplify() ?? all;
    }

    static List<SKPath> Contours(SKPath path)
    {
        var contours = new List<SKPath>();
        using var steps = path.CreateRawIterator();
        var p = new SKPoint[4];
        for (var verb = steps.Next(p); verb != SKPathVerb.Done; verb = steps.Next(p))
        {
            if (verb == SKPathVerb.Move)
                contours.Add(new());
            var c = contours[^1];
            switch (verb)
            {
                case SKPathVerb.Move: c.MoveTo(p[0]); break;
                case SKPathVerb.Line: c.LineTo(p[1]); break;
                case SKPathVerb.Quad: c.QuadTo(p[1], p[2]); break;
                case SKPathVerb.Conic: c.ConicTo(p[1], p[2], steps.ConicWeight()); break;
                case SKPathVerb.Cubic: c.CubicTo(p[1], p[2], p[3]); break;
                case SKPathVerb.Close: c.Close(); break;
            }
        }
        return contours;
    }

    /// <summary>Shoelace formula over points along the curve.</summary>
    static float Area(SKPath contour)
    {
        using var measure = new SKPathMeasure(contour);
        int steps = Math.Clamp((int)(measure.Length / 3), 8, 900);
        float sum = 0;
        measure.GetPosition(0, out var from);
        for (int i = 1; i <= steps; i++)
        {
            measure.GetPosition(measure.Length * (i % steps) / steps, out var to);
            sum += from.X * to.Y - to.X * from.Y;
            from = to;
        }
        return MathF.Abs(sum) / 2;
    }
}
