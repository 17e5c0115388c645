/*
 * Draws a cave roof as one closed polygon that joins itself at the sides of the layer. A wavy base
 * line and random spikes give the lower edge, which is sampled at uneven places and continued over
 * the seam. The polygon is filled first and then serves as the clip for facets and rim light.
 */
namespace Quellmoor.Scenes;

public static class Caves
{
    /// <summary>The roof of a cave: an uneven edge with stalactites that grow out of it, lit along the lower rim.</summary>
    public static void CaveRoof(this Brush b, float y, float uneven, int waves, float row, int count, float shortest, float longest,
        Tones rock, string rim)
    {
        float Base(float x) => y - b.Wave(x, waves, row, 4) * uneven;
        // ToArray fixes the spikes; a lazy query would draw new random numbers whenever Edge walks
        // through it.
        var spikes = Enumerable.Range(0, count).Select(i =>
        {
            // The power favours short spikes: a draw of .5 goes only a third of the way from
            // shortest to longest.
            float length = shortest + (longest - shortest) * MathF.Pow(b.Between(0, 1), 1.6f);
            return (X: (i + .5f + b.Between(-.42f, .42f)) * b.Width / count, Length: length, Half: (length * .13f + 16) * 1.5f);
        }).ToArray();
        float Edge(float x)
        {
            float edge = Base(x);
            foreach (var s in spikes)
            {
                // The remainder measures to the nearest repetition of the spike, so one close to
                // the left side also shapes the right. t is 1 at the tip and 0 at Half from it; at
                // .5 the spike hangs .39 of its length, less 12.
                float t = 1 - MathF.Abs(MathF.IEEERemainder(x - s.X, b.Width)) / s.Half;
                if (t > 0)
                    edge = MathF.Max(edge, Base(s.X) + s.Length * (t * .55f + t * t * .45f) - (1 - t) * 24);
            }
            return edge;
        }

        // sampled coarsely on purpose: broken facets instead of a smooth curtain
        var xs = new List<float>();
        for (float x = 0; x < b.Width - 12; x += b.Between(14, 34))
            xs.Add(x);
        foreach (var s in spikes)
            xs.AddRange([s.X, s.X - s.Half, s.X + s.Half]);
        // The feet of spikes may lie outside the layer. They are wrapped into it and sorted, or
        // the edge would run back over itself.
        var edge = xs.Select(x => (x % b.Width + b.Width) % b.Width).Order().Select(x =>
            new SKPoint(x, Edge(x) + b.Between(-5, 5))).ToList();
        // The neighbours across the seam: the right one is added first, which is why the last
        // sampled point is edge[^2] in the next step.
        edge.Add(new(b.Width + edge[0].X, edge[0].Y));
        edge.Insert(0, new(edge[^2].X - b.Width, edge[^2].Y));

        using var roof = new SKPath();
        roof.AddPoly([new(-60, -Scene.Above), .. edge, new(b.Width + 60, -Scene.Above)]);
        b.Shape(roof, Ink.Down(0, y + longest * .8f, rock.Dark, Mix(rock.Dark, rock.Middle, .6f), rock.Middle));
        b.Clip(roof, () =>
        {
            for (int i = 1; i < edge.Count; i++)
            {   // facets that run up from the edge: those that lean left catch the light
                SKPoint p = edge[i - 1], q = edge[i];
                bool dark = q.Y < p.Y;
                float height = b.Between(40, 120) + MathF.Abs(q.Y - p.Y);
                var colour = dark ? rock.Dark : rock.Light;
                b.Facet(Ink.Down(MathF.Min(p.Y, q.Y) - height, MathF.Max(p.Y, q.Y), colour.A(0), colour.A(dark ? .55f : .42f)),
                    p, q, new(q.X + b.Between(-8, 14), q.Y - height), new(p.X + b.Between(-12, 8), p.Y - height * b.Between(.4f, .8f)));
            }
            for (int i = 0; i < 92; i++)
            {
                float x = b.Between(0, b.Width), py = b.Between(-Scene.Above, Base(x) - 20), w = b.Between(24, 90), h = b.Between(.25f, .6f) * w,
                    skew = b.Between(-.4f, .4f) * w;
                b.Stamp(x, w * 2, () =>
                {
                    b.Facet(rock.Light.A(.13f), new(x - w, py), new(x + skew, py - h), new(x + skew * .4f, py + h * .7f));
                    b.Facet(rock.Dark.A(.3f), new(x + w, py + 6), new(x + skew, py - h), new(x + skew * .4f, py + h * .7f));
                });
            }
            // The clip keeps only the inner half of these strokes, 7 and 1.5 wide.
            b.Line(roof, Hex(rim).A(.3f), 14, 7);
            b.Line(roof, Hex(rim).A(.5f), 3);
        });
    }
}
