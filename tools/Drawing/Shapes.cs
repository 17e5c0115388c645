/*
 * Builds closed outlines and open lines as SKPath. Text goes through Smooth, which parses the
 * points and leaves the curve to Spline; the other shapes are computed directly from their
 * numbers. Moved works on a copy, so a caller can clip with a shifted path and still draw the one
 * it came from. Text and paths convert to Outline implicitly, so either can be passed where a Pen
 * wants a shape.
 */
using System.Globalization;
using SkiaSharp;

namespace Quellmoor.Drawing;

/// <summary>A closed outline, written as text ("x,y x,y! …") or given as a path.</summary>
public readonly record struct Outline(SKPath Path)
{
    /// <summary>
    /// Text converted this way is always closed; an open line has to call Smooth with closed:
    /// false.
    /// </summary>
    public static implicit operator Outline(string points) => new(Shapes.Smooth(points));

    public static implicit operator Outline(SKPath path) => new(path);
}

/// <summary>Paths from few numbers: every picture of the game is made of these.</summary>
public static class Shapes
{
    /// <summary>A smooth line through "x,y x,y …"; "!" marks a sharp corner.</summary>
    public static SKPath Smooth(string points, bool closed = true)
    {
        var words = points.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var p = new SKPoint[words.Length];
        var sharp = new bool[words.Length];
        for (int i = 0; i < p.Length; i++)
        {
            sharp[i] = words[i].EndsWith('!');
            var xy = words[i].TrimEnd('!').Split(',');
            p[i] = new(float.Parse(xy[0], CultureInfo.InvariantCulture), float.Parse(xy[1], CultureInfo.InvariantCulture));
        }
        return Spline(p, sharp, closed);
    }

    public static SKPath Ell(float x, float y, float rx, float ry = 0, float turn = 0)
    {
        var p = new SKPath();
        if (ry == 0)
            ry = rx;
        p.AddOval(new SKRect(x - rx, y - ry, x + rx, y + ry));
        if (turn != 0)
            p.Transform(SKMatrix.CreateRotationDegrees(turn, x, y));
        return p;
    }

    public static SKPath Box(float x0, float y0, float x1, float y1, float round = 0)
    {
        var p = new SKPath();
        p.AddRoundRect(new SKRect(x0, y0, x1, y1), round, round);
        return p;
    }

    /// <summary>A tapered limb between two circles.</summary>
    public static SKPath Limb(float x0, float y0, float r0, float x1, float y1, float r1)
    {
        var d = new SKPoint(x1 - x0, y1 - y0);
        // Unit vector at right angles to the axis; times a radius it gives both sides of the limb
        // at that end.
        float nx = -d.Y / d.Length, ny = d.X / d.Length;
        var p = new SKPath();
        p.MoveTo(x0 + nx * r0, y0 + ny * r0);
        p.LineTo(x1 + nx * r1, y1 + ny * r1);
        p.LineTo(x1 - nx * r1, y1 - ny * r1);
        p.LineTo(x0 - nx * r0, y0 - ny * r0);
        p.Close();
        return p.Op(Ell(x0, y0, r0), SKPathOp.Union).Op(Ell(x1, y1, r1), SKPathOp.Union);
    }

    /// <summary>A pen stroke from a to b, bent towards c: pointed at the ends, thick in the middle. Folds, brows, creases.</summary>
    public static SKPath Lens(float ax, float ay, float cx, float cy, float bx, float by, float width)
    {
        var d = new SKPoint(bx - ax, by - ay);
        // The control points lie width to either side of c, but a quadratic curve goes only half
        // as far, so the stroke is width thick in the middle. The lower bound avoids a division by
        // zero when a equals b.
        float l = MathF.Max(d.Length, .01f), nx = -d.Y / l * width, ny = d.X / l * width;
        var p = new SKPath();
        p.MoveTo(ax, ay);
        p.QuadTo(cx + nx, cy + ny, bx, by);
        p.QuadTo(cx - nx, cy - ny, ax, ay);
        p.Close();
        return p;
    }

    public static SKPath Star(float x, float y, float r, int tips = 5, float waist = .45f)
    {
        var p = new SKPath();
        for (int i = 0; i < tips * 2; i++)
        {
            // The first tip points straight up, as y grows downwards; then waist and tip
            // alternate. 5 tips give 10 points, 36 degrees apart.
            float a = -MathF.PI / 2 + i * MathF.PI / tips, k = i % 2 == 0 ? r : r * waist;
            if (i == 0)
                p.MoveTo(x, y - r);
            else
                p.LineTo(x + MathF.Cos(a) * k, y + MathF.Sin(a) * k);
        }
        p.Close();
        return p;
    }

    public static SKPath Moved(this SKPath path, float x, float y)
    {
        var p = new SKPath(path);
        p.Transform(SKMatrix.CreateTranslation(x, y));
        return p;
    }

    private static SKPath Spline(SKPoint[] p, bool[] sharp, bool closed)
    {
        int n = p.Length;
        SKPoint Tangent(int i)
        {
            // The direction from the previous point to the next, wrapping round at the ends. If
            // both coincide, the result is 0,0 and not a division by zero.
            var d = p[(i + 1) % n] - p[(i - 1 + n) % n];
            float l = MathF.Max(d.Length, .001f);
            return new(d.X / l, d.Y / l);
        }
        static SKPoint Toward(SKPoint a, SKPoint b) => new(a.X + (b.X - a.X) * .4f, a.Y + (b.Y - a.Y) * .4f);

        var path = new SKPath();
        path.MoveTo(p[0]);
        for (int i = 0; i < (closed ? n : n - 1); i++)
        {
            int j = (i + 1) % n;
            // The ends of an open line count as corners, because their wrapped tangents would aim
            // at the far end.
            bool cornerA = sharp[i] || (!closed && i == 0), cornerB = sharp[j] || (!closed && j == n - 1);
            if (cornerA && cornerB) { path.LineTo(p[j]); continue; }
            // Points 100 apart get handles 36 long.
            float h = SKPoint.Distance(p[i], p[j]) * .36f;
            SKPoint ta = Tangent(i), tb = Tangent(j);
            SKPoint a = new(p[i].X + ta.X * h, p[i].Y + ta.Y * h), b = new(p[j].X - tb.X * h, p[j].Y - tb.Y * h);
            // A corner ignores its tangent: its handle goes 40 % of the way to the other handle.
            // That one is final, since two corners were joined by a straight line above.
            if (cornerA)
                a = Toward(p[i], b);
            if (cornerB)
                b = Toward(p[j], a);
            path.CubicTo(a, b, p[j]);
        }
        if (closed)
            path.Close();
        return path;
    }
}
