using SkiaSharp;
using static Quellmoor.Kit.Paints;

namespace Quellmoor.Kit;

/// <summary>A size of type. Display faces carry an outline, so that they can stand on anything; sentences are plain.</summary>
/// <param name="Outline">Its width as a part of the size.</param>
public sealed record Style(string Name, float Size, bool Body = false, float Outline = .17f)
{
    public static readonly Style Giant = new("giant", 76), Title = new("title", 48), Heading = new("heading", 38), Label = new("label", 32),
        Small = new("small", 27), Tiny = new("tiny", 23), Text = new("text", 28, Body: true, Outline: 0),
            Note = new("note", 24, Body: true, Outline: 0);

    public static readonly Style[] All = [Giant, Title, Heading, Label, Small, Tiny, Text, Note];
}

/// <summary>Writes a line in the faces of a language.</summary>
public sealed class Lettering(string language)
{
    sealed record Run(string Text, SKFont Font, float Width);

    public float Width(string text, Style type) => Runs(text, type.Size, type.Body).Sum(r => r.Width);

    /// <param name="y">The middle of the capital letters, so that a line sits right in a button whatever its size.</param>
    /// <param name="max">A wider text shrinks to this.</param>
    public void Write(SKCanvas canvas, string text, float x, float y, Style type, SKColor colour, SKTextAlign align, SKColor outline,
        float max = 0,
        SKColor? lower = null)
    {
        if (text.Length == 0)
            return;
        float size = type.Size;
        var runs = Runs(text, size, type.Body);
        float width = runs.Sum(r => r.Width);
        if (max > 0 && width > max)
        {
            size *= max / width;
            runs = Runs(text, size, type.Body);
            width = max;
        }
        runs[0].Font.GetFontMetrics(out var metrics);
        float capital = metrics.CapHeight > 0 ? metrics.CapHeight : size * .7f, baseline = y + capital / 2
            + (language == "ko" && !type.Body ? size * .02f : 0);
        float left = align switch { SKTextAlign.Left => x, SKTextAlign.Right => x - width, _ => x - width / 2 };

        void Pass(float drop, SKPaint paint)
        {
            using (paint)
            {
                float at = left;
                foreach (var run in runs)
                {
                    canvas.DrawText(run.Text, at, baseline + drop, SKTextAlign.Left, run.Font, paint);
                    at += run.Width;
                }
            }
        }
        if (type.Outline > 0)
        {
            Pass(size * .05f, Stroke(outline, size * type.Outline));
            Pass(0, Stroke(outline, size * type.Outline));
        }
        Pass(0, lower is { } l ? Solid(Downwards(baseline - capital, baseline, colour, l)) : Solid(colour));
    }

    /// <summary>Breaks a text into lines; Korean and English both break at spaces.</summary>
    public List<string> Lines(string text, Style type, float width)
    {
        var lines = new List<string>();
        foreach (var paragraph in text.Split('\n'))
        {
            var line = "";
            foreach (var word in paragraph.Split(' '))
            {
                var longer = line.Length == 0 ? word : line + " " + word;
                if (line.Length > 0 && Width(longer, type) > width)
                {
                    lines.Add(line);
                    line = word;
                }
                else
                    line = longer;
            }
            lines.Add(line);
        }
        return lines;
    }

    /// <summary>Splits a text where a face lacks a character and the next one has to step in.</summary>
    List<Run> Runs(string text, float size, bool body)
    {
        var faces = Fonts.Faces(language, body);
        var runs = new List<(string Text, int Face)>();
        foreach (var rune in text.EnumerateRunes())
        {
            int face = Math.Max(0, Array.FindIndex(faces, f => Fonts.L(f).GetGlyph(rune.Value) != 0));
            if (runs.Count > 0 && runs[^1].Face == face)
                runs[^1] = (runs[^1].Text + rune, face);
            else
                runs.Add((rune.ToString(), face));
        }
        return [.. runs.Select(r =>
        {
            var font = new SKFont(Fonts.L(faces[r.Face]), size) { Subpixel = true, Edging = SKFontEdging.Antialias };
            return new Run(r.Text, font, font.MeasureText(r.Text));
        })];
    }
}
