/*
 * Registers the ribbons, strips and corner marks among the pieces. AddBanners gives each one a
 * name, a painted size, a bleed, a slice, a padding and a function that paints it. What must keep
 * its shape has to lie within the slice, because the middle is stretched. Tails and Across serve
 * several of these functions, while DrawEmblemGround paints a single piece.
 */
using static Quellmoor.Kit.Paints;

namespace Quellmoor.Kit;

public static partial class Pieces
{
    /// <summary>
    /// Moods are picked by position as well as by name, so reordering them would recolour the win
    /// and reward banners and the guild's cloth.
    /// </summary>
    private static void AddBanners()
    {
        foreach (var (mood, body) in moods)
            Add("header_" + mood, 320, 100, 16, (96, 49), (110, 0, 110, 12), (c, r) =>
            {
                // The tails come first so that the plate covers their inner ends: they reach 60
                // inwards and the plate starts at 34, which hides 26.
                Tails(c, r, body, 28, 60);
                // The plate ends 12 above the bottom and the tails 4 above it, so they hang 8
                // lower. The padding has the same 12, which keeps content on the plate.
                var plate = new SKRect(r.Left + 34, r.Top, r.Right - 34, r.Bottom - 12);
                c.Shadow(plate, 24, 5, 4, .5f);
                c.Frame(plate, 24, Palette.Gold, 6, body, 4.5f);
            });
        // the large one over results: victory, defeat, rewards
        foreach (var (name, body) in new[] { ("banner_win", moods[4].Body), ("banner_lose", Palette.Of("A8B0D4 6A729C 3E4570")),
            ("banner_reward", moods[3].Body) })
            Add(name, 520, 150, 20, (170, 74), (180, 0, 180, 20), (c, r) =>
            {
                Tails(c, r, body, 44, 96);
                var plate = new SKRect(r.Left + 56, r.Top, r.Right - 56, r.Bottom - 18);
                c.Shadow(plate, 30, 6, 6, .5f);
                var face = c.Frame(plate, 30, Palette.Gold, 9, body, 5);
                // A stud reaches to 56 + 2 + 17 = 75 from the side, well within the slice of 170,
                // so it stays round at any width.
                foreach (float x in new[] { plate.Left + 2, plate.Right - 2 })
                    c.Stud(x, plate.MidY, 17, SKColors.White, Hex("3AB4F0"));
                c.Fill(new(face.Left + 26, face.Top + 8, face.Right - 26, face.Top + 15), 4, SKColors.White.A(.45f));
            });
        Add("emblem_ground", 190, 226, 8, Whole, 0, DrawEmblemGround);
        Add("toast", 200, 84, 4, (70, 20), (70, 18), (c, r) =>
        {
            // Across spaces its four tones evenly, so at a width of 200 each fade is about 67
            // long. The slice of 70 holds it, and only the even middle is stretched.
            c.DrawRect(r, Solid(Across(r, Hex("141838"), .92f)));
            foreach (float y in new[] { r.Top, r.Bottom - 3 })
                c.DrawRect(r.Left, y, r.Width, 3, Solid(Across(r, Hex("FFD45A"), 1)));
        });
        AddCutIn();
        // heads a group inside a window
        Add("section", 240, 44, 2, (60, 21, 120, 21), (46, 0, 20, 0), (c, r) =>
        {
            // The stud ends 30 from the left, inside the slice of 60, and the padding of 46 starts
            // the text after it.
            c.DrawRect(r, Solid(Between(r.Left, 0, r.Right, 0, Hex("98A6FF").A(.42f), Hex("98A6FF").A(0))));
            c.Stud(r.Left + 20, r.MidY, 10, Hex("FFF0A8"), Hex("E08A28"));
        });
        Add("divider", 200, 8, 0, (90, 3), 0, (c, r) =>
        {
            c.DrawRect(r.Left, r.MidY - 2, r.Width, 2, Solid(Across(r, Palette.Ink, .7f)));
            c.DrawRect(r.Left, r.MidY, r.Width, 2, Solid(Across(r, Hex("A9B4F4"), .6f)));
        });
        // top left corner of an offer: "best", "-50%"
        foreach (var (mood, body) in moods.Where(m => m.Name is "red" or "green" or "violet"))
            Add("corner_" + mood, 120, 120, 6, Whole, 0, (c, r) =>
            {
                // A diagonal band across the corner: its edges cut the sides at 56 and 120. The
                // coloured band on top runs from 64 to 114 by the same measure, which leaves a rim
                // of ink.
                c.Shape(Solid(Palette.Ink), new(r.Left, r.Top + 56), new(r.Left + 56, r.Top), new(r.Right, r.Top), new(r.Left, r.Bottom));
                c.Shape(Solid(Between(r.Left + 30, r.Top + 30, r.Left + 60, r.Top + 60, body[0], body[1], body[2])),
                    new(r.Left + 4, r.Top + 60), new(r.Left + 60, r.Top + 4),
                    new(r.Right - 10, r.Top + 4), new(r.Left + 4, r.Bottom - 10));
            });
    }

    /// <summary>The cloth of a guild between its golden rod and fringe. Its emblem lies on the middle, up to 130 large.</summary>
    private static void DrawEmblemGround(SKCanvas c, SKRect r)
    {
        var (left, right, top) = (r.Left + 16, r.Right - 16, r.Top + 14);
        using var cloth = new SKPath();
        // The sides end 38 above the bottom and the tip 4 above it, which makes the point of the
        // cloth.
        cloth.AddPoly([new(left, top), new(right, top), new(right, r.Bottom - 38), new(r.MidX, r.Bottom - 4), new(left, r.Bottom - 38)]);
        c.Save();
        c.Translate(0, 6);
        c.DrawPath(cloth, Solid(Hex("120A2A").A(.45f)).Blur(5));
        c.Restore();
        c.DrawPath(cloth, Stroke(Palette.Ink, 9));
        c.DrawPath(cloth, Solid(Downwards(top, r.Bottom, moods[0].Body)));
        c.Save();
        // Light, folds and golden edge are all cut to the cloth from here to the Restore.
        c.ClipPath(cloth, antialias: true);
        // light falls on it from behind the emblem
        c.DrawCircle(r.MidX, r.MidY, 96, Solid(Radial(r.MidX, r.MidY, 96, SKColors.White.A(.5f), SKColors.White.A(0))));
        // Twelve wedges of 15 degrees with gaps as wide: the second runs from 30 to 45. Their
        // length of 200 passes the edge of the cloth, so the clip ends them.
        for (var i = 0; i < 12; i++)
        {
            var (from, to) = (i * MathF.Tau / 12, (i + .5f) * MathF.Tau / 12);
            c.Shape(Solid(SKColors.White.A(.12f)), new(r.MidX, r.MidY), new(r.MidX + MathF.Cos(from) * 200, r.MidY + MathF.Sin(from) * 200),
                new(r.MidX + MathF.Cos(to) * 200, r.MidY + MathF.Sin(to) * 200));
        }
        foreach (var x in new[] { left + 20, right - 24 })
            c.DrawRect(x, top, 5, r.Height, Solid(Palette.Ink.A(.14f)));
        // The clip hides the outer half of these strokes, so 17, 12 and 4 show as 8.5, 6 and 2.
        // They must go from wide to narrow, or the dark one would cover the others.
        c.DrawPath(cloth, Stroke(Palette.Gold[2], 17));
        c.DrawPath(cloth, Stroke(Palette.Gold[1], 12));
        c.DrawPath(cloth, Stroke(Palette.Gold[0], 4));
        c.Restore();
        // Drawn after the clip is lifted, since the rod is wider than the cloth and covers its top
        // edge.
        var rod = new SKRect(r.Left + 2, r.Top + 4, r.Right - 2, r.Top + 22);
        c.Fill(rod, 9, Palette.Ink);
        c.Fill(Relief.In(rod, 4), 5, Solid(Downwards(rod.Top, rod.Bottom, Palette.Gold)));
        foreach (var x in new[] { r.Left + 9, r.Right - 9 })
            c.Stud(x, r.Top + 13, 11, SKColors.White, Hex("3AB4F0"));
    }

    /// <summary>The ends of a ribbon, behind its plate and darker.</summary>
    private static void Tails(SKCanvas c, SKRect r, SKColor[] plate, float drop, float length)
    {
        SKColor[] tones = [Mix(plate[1], Palette.Ink, .12f), Mix(plate[2], Palette.Ink, .45f)];
        foreach (int side in new[] { -1, 1 })
        {
            float x = side < 0 ? r.Left : r.Right, top = r.Top + drop, bottom = r.Bottom - 4;
            using var tail = new SKPath();
            // Side is -1 on the left and 1 on the right, so subtracting side * length always leads
            // inwards. The last point makes the notch, a third of the length deep: 20 for a tail
            // of 60.
            tail.AddPoly([new(x, top), new(x - side * length, top), new(x - side * length, bottom), new(x, bottom),
                new(x - side * length / 3, (top + bottom) / 2)]);
            c.DrawPath(tail, Stroke(Palette.Ink, 8));
            c.DrawPath(tail, Solid(Downwards(top, bottom, tones)));
        }
    }

    /// <summary>Strong in the middle, nothing at both ends.</summary>
    private static SKShader Across(SKRect r, SKColor colour, float strength) =>
        Between(r.Left, 0, r.Right, 0, colour.A(0), colour.A(strength), colour.A(strength), colour.A(0));
}
