/*
 * Holds the ten grades of rarity and draws a back, a frame and, for the highest, a crest for each.
 * A grade's place in Grade.All decides its level, which is the index plus one, and the level ends
 * the picture's name and switches the ornaments on. AddGrades walks the list and hands grade and
 * level to GradeBack, GradeFrame and Crest. Two slots without a grade are drawn in place.
 */
using static Quellmoor.Kit.Paints;

namespace Quellmoor.Kit;

/// <summary>One step of rarity. The first seven colours are the game's own; frames gain ornaments as they rise.</summary>
public sealed record Grade(string Name, string Colour, string Middle, string Deep)
{
    /// <summary>
    /// Worked out from the text on each call; the record itself keeps only strings.
    /// </summary>
    public SKColor Main => Hex(Colour);

    /// <summary>For the name of a thing of this grade.</summary>
    public SKColor Text => Mix(Main, SKColors.White, .3f);

    /// <summary>
    /// The order is the meaning: moving an entry changes the number in its picture names and its
    /// ornaments. GradeFrame also picks the entries at 6 and 9 by index for their special metals.
    /// </summary>
    public static readonly Grade[] All =
    [
        new("normal", "FFFFFF", "8E98BE", "4E567E"), new("uncommon", "B4FF00", "5BAE3C", "1F5C3E"), new("rare", "79BBFF", "4A7FD8",
            "233E8C"),
        new("epic", "DE7FEE", "9A52C8", "4A2482"), new("legendary", "FF5D34", "D2472E", "6A1838"), new("mythic", "7CE4FF", "2E9CCB",
            "1A3E7E"),
        new("transcendence", "FFFE00", "EBA01E", "8A4A12"), new("divine", "FF8AD2", "D84A9C", "64185E"), new("eternal", "8AFFD0", "24A894",
            "0E4460"),
        new("cosmic", "FFFFFF", "7A5AE8", "1E1450"),
    ];
}

public static partial class Pieces
{
    /// <summary>Back and frame apart: the picture of a hero or thing lies between them.</summary>
    private static void AddGrades()
    {
        foreach (var (i, grade) in Grade.All.Index())
        {
            int level = i + 1;
            Add($"grade_back_{level}", 168, 168, 0, Whole, 16, (c, r) => GradeBack(c, r, grade, level));
            Add($"grade_frame_{level}", 168, 168, 16, 46, 14, (c, r) => GradeFrame(c, r, grade, level));
            // Crests exist only for levels 7 to 10, so nothing may ask for grade_crest_6 or lower.
            if (level >= 7)
                Add($"grade_crest_{level}", 72, 48, 6, Whole, 0, (c, r) => Crest(c, r, grade, level));
        }
        Add("slot_empty", 168, 168, 2, 46, 16, (c, r) =>
        {
            c.Fill(r, 26, Hex("8D9AF0", 90));
            var b = Relief.In(r, 3);
            c.Fill(b, 23, Palette.Of("171A42 242960"));
            var dashes = Stroke(Hex("8D9AF0", 90), 3);
            // 14 drawn and 9 left out, in turn, along the line of the rounded rectangle.
            dashes.PathEffect = SKPathEffect.CreateDash([14, 9], 0);
            c.Fill(Relief.In(b, 10), 15, dashes);
        });
        Add("slot_plain", 120, 120, 4, 36, 10, (c, r) =>
        {
            c.Fill(r, 24, Palette.Ink);
            var b = Relief.In(r, 3.5f);
            c.Fill(b, 20.5f, Palette.Of("39417E 262C62"));
            c.EdgeLight(b, 20.5f, 2, .1f, .35f);
        });
    }

    /// <summary>
    /// The inset of 6 hides the back's edge under the frame, whose opening begins 12 or 14 from the
    /// outside. Rays come with level 4, sparkles only with level 10. The pale corner is drawn last
    /// so that it shines over all of them.
    /// </summary>
    private static void GradeBack(SKCanvas c, SKRect r, Grade g, int level) => c.Clipped(Relief.In(r, 6), 20, () =>
    {
        c.DrawRect(r, Solid(Downwards(r.Top, r.Bottom, Hex(g.Middle), Mix(Hex(g.Middle), Hex(g.Deep), .6f), Hex(g.Deep))));
        c.DrawCircle(r.MidX, r.MidY, 86, Solid(Radial(r.MidX, r.MidY, 86, Mix(g.Main, SKColors.White, .25f).A(.55f), g.Main.A(0))));
        if (level >= 4)
            Rays(c, r.MidX, r.MidY, 130, 12, SKColors.White, .3f);
        if (level == 10)
            foreach (var (x, y, s) in new[] { (36f, 50f, 7f), (132, 40, 9), (124, 128, 6), (44, 126, 8), (86, 26, 5) })
                c.Shape(Solid(SKColors.White.A(.85f)), new(x, y - s), new(x + s * .25f, y), new(x, y + s), new(x - s * .25f, y));
        c.Shape(Solid(SKColors.White.A(.1f)), new(r.Left, r.Top), new(r.Left + 80, r.Top), new(r.Left, r.Top + 80));
    });

    /// <summary>
    /// Each ray takes half of its share of the circle: with 12 rays a share is 30 degrees, and the
    /// first ray goes from 6 to 21. One paint serves them all, since its gradient spreads from the
    /// common centre. A reach of 130 gets past the corners of a square of 168, which are about 119
    /// away.
    /// </summary>
    private static void Rays(SKCanvas c, float x, float y, float reach, int number, SKColor colour, float strength)
    {
        using var paint = Solid(Radial(x, y, reach, colour.A(strength), colour.A(strength * .06f)));
        for (int i = 0; i < number; i++)
        {
            float from = (i + .2f) * MathF.Tau / number, to = from + MathF.PI / number;
            using var ray = new SKPath();
            ray.AddPoly([new(x, y), new(x + MathF.Cos(from) * reach, y + MathF.Sin(from) * reach), new(x + MathF.Cos(to) * reach,
                y + MathF.Sin(to) * reach)]);
            c.DrawPath(ray, paint);
        }
    }

    private static void GradeFrame(SKCanvas c, SKRect r, Grade g, int level)
    {
        // The opening starts 4 + 5.5 + 2.5 = 12 from the outside, or 14 with the wider rim from
        // level 5 on. Its radius is 26 less that, so 14 or 12, which keeps the rim even round the
        // corners.
        float rim = level >= 5 ? 7.5f : 5.5f, hole = 4 + rim + 2.5f;
        // the middle stays clear: shadow and glow must not lie on the picture
        c.Save();
        // Difference turns the clip round: only what lies outside the opening is painted until the
        // Restore.
        using (var inner = new SKRoundRect(Relief.In(r, hole), 26 - hole))
            c.ClipRoundRect(inner, SKClipOperation.Difference, true);
        if (level >= 5)
            c.Fill(r, 26, Stroke(g.Main.A(.8f), 9).Blur(6));
        else
            c.Shadow(r, 24, 4, 3, .38f);
        // pure yellow looks like plastic: the seventh grade becomes gold in the shade
        var metal = g == Grade.All[9] ? Palette.Of("FF9AD8 FFE98A 7CE4FF") : g == Grade.All[6] ? Palette.Of("FFFDD0 FFE62A D88414")
            : [Mix(g.Main, SKColors.White, .62f), g.Main, Mix(g.Main, Hex(g.Deep), .5f)];
        // Both tones of the face are transparent, because the picture beneath has to show through.
        c.Frame(r, 26, metal, rim, [SKColors.Transparent, SKColors.Transparent]);
        c.Restore();
        // Comes after the Restore, since this light lies on the inner side of the opening, where
        // the clip would have cut it away.
        c.EdgeLight(Relief.In(r, hole), 26 - hole, 2.5f, .4f, .06f);
        if (level < 5)
            return;
        foreach (var (x, y) in Corners(Relief.In(r, 12)))
            c.Stud(x, y, level >= 7 ? 10.5f : 8.5f, SKColors.White, g == Grade.All[9] ? Hex("B06AFF") : g.Main);
    }

    /// <summary>Sits on the middle of the upper edge.</summary>
    private static void Crest(SKCanvas c, SKRect r, Grade g, int level)
    {
        // The path is drawn for a field of 72 by 48, the size given to Add; change both together.
        // It is then moved to the rectangle's corner.
        using var wings = SKPath.ParseSvgPathData("M36 44 C24 40 6 34 0 14 C10 20 16 20 20 18 C16 12 16 8 16 2 C24 10 30 12 36 12 " +
            "C42 12 48 10 56 2 C56 8 56 12 52 18 C56 20 62 20 72 14 C66 34 48 40 36 44 Z");
        wings.Transform(SKMatrix.CreateTranslation(r.Left, r.Top));
        // The stroke of 8 goes first and the gold covers its inner half, so an outline of 4
        // remains.
        c.DrawPath(wings, Stroke(Palette.Ink, 8));
        c.DrawPath(wings, Solid(Downwards(r.Top, r.Bottom, Palette.Gold)));
        c.Stud(r.MidX, r.MidY + 2, 11, SKColors.White, level == 10 ? Hex("B06AFF") : g.Main);
    }
}
