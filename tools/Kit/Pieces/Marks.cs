/*
 * Draws the slots, medals, star rows and popup boxes that show a grade or a rank. The static
 * constructor calls AddMarks, which loops over steps, heroes and ranks and hands each picture to
 * Add under a name built from the number. A step becomes a Grade in ColourOf, and Metal turns that
 * into the three tones that Medal, Row and the popup frame are lit with. Add throws on a name that
 * is already taken, so names must differ from those of all other pieces.
 */
using static Quellmoor.Kit.Paints;

namespace Quellmoor.Kit;

/// <summary>Slots and marks by the numbers that tables give to things. A number is a step; its colour stands in a list.</summary>
public static partial class Pieces
{
    /// <summary>
    /// HighestRank can rise to 20 with the four entries of rankMetals; rank 21 would ask for a
    /// fifth and throw.
    /// </summary>
    private const int Tiers = 4, StarsInRow = 5, HighestRank = 16;

    /// <summary>
    /// The grade whose colours a step has. Heroes of the five grades stand on 1, 3, 7, 5 and 9: grey, blue, red, gold, all colours.
    /// </summary>
    private static readonly int[] colours = [1, 2, 3, 4, 7, 6, 5, 8, 10, 9];

    /// <summary>
    /// Indexed by hero - 1. The values are steps, not grades, and still go through colours: hero 3
    /// has step 7, which gives grade 5.
    /// </summary>
    private static readonly int[] stepOfHero = [1, 3, 7, 5, 9];

    /// <summary>Each round of five stars lies over the one before.</summary>
    private static readonly SKColor[][] rankMetals =
        [Palette.Gold, Palette.Of("FFE0F4 FF7AB8 B8306E"), Palette.Of("E0FCFF 52CCFF 2068C8"), Palette.Of("FFFFFF C08AFF 5A32C8")];

    private static void AddMarks()
    {
        for (var step = 1; step <= colours.Length; step++)
        {
            // A for loop has one variable for all its turns, so the lambda captures a copy that
            // later turns cannot change.
            var number = step;
            var grade = ColourOf(step);
            AddSlot($"slot_item_back_{step}", $"slot_item_frame_{step}", grade, step);
            Add($"grade_mark_{step}", 64, 64, 4, Whole, 0, (c, r) => Medal(c, r, grade, $"{number}"));
            for (var tier = 0; tier <= Tiers; tier++)
            {
                var stars = tier;
                // Tier 0 draws no star but still registers an empty picture under its name. Filled
                // equals the count, so Row never reaches for a second metal and one is enough.
                Add($"grade_{step}_{tier}", 22 * Tiers + 8, 30, 2, Whole, 0, (c, r) => Row(c, r, stars, stars, [Metal(grade)], 13));
            }
        }
        // The levels passed on are 1, 2, 4, 5 and 6; 3 is skipped.
        for (var hero = 1; hero <= stepOfHero.Length; hero++)
            AddSlot($"hero_back_{hero}", $"hero_frame_{hero}", ColourOf(stepOfHero[hero - 1]), hero < 3 ? hero : hero + 1);
        for (var rank = 0; rank <= HighestRank; rank++)
        {
            // Rank 5 gives 5 stars in round 0, rank 6 gives 1 star in round 1 with four of the
            // round before. Rank 0 works because C# rounds towards zero: -1 % 5 + 1 is 0 stars and
            // -1 / 5 is round 0.
            var (stars, round) = ((rank - 1) % StarsInRow + 1, (rank - 1) / StarsInRow);
            Add($"img_star_{rank:00}", 30 * StarsInRow, 34, 2, Whole, 0, (c, r) => Row(c, r, StarsInRow, stars,
                [rankMetals[round], round > 0 ? rankMetals[round - 1] : Palette.Of("6A6FA8 40457E 2A2E5C")], 17));
        }
        foreach (var step in (int[])[1, 2, 3, 4, 5, 7, 9, 11, 12])
        {
            // Steps 11 and 12 lie past the end of colours and take the grade of step 10.
            var grade = ColourOf(Math.Min(step, colours.Length));
            Add($"popup_grade_{step}", 120, 48, 4, (22, 22), (16, 0), (c, r) => c.Frame(r, 14, Metal(grade), 3,
                [Hex(grade.Middle), Hex(grade.Deep)], 3));
        }
    }

    /// <summary>
    /// Both lists are counted from 1, hence the two subtractions: step 5 reads 7 and takes
    /// Grade.All[6]. A step outside 1 to 10 throws.
    /// </summary>
    private static Grade ColourOf(int step) => Grade.All[colours[step - 1] - 1];

    private static SKColor[] Metal(Grade grade) => [Mix(grade.Main, SKColors.White, .6f), grade.Main, Mix(grade.Main, Hex(grade.Deep),
        .55f)];

    private static void AddSlot(string back, string frame, Grade grade, int level)
    {
        Add(back, 168, 168, 0, Whole, 16, (c, r) => GradeBack(c, r, grade, level));
        Add(frame, 168, 168, 16, 46, 14, (c, r) => GradeFrame(c, r, grade, level));
    }

    private static void Medal(SKCanvas c, SKRect r, Grade grade, string text)
    {
        c.DrawCircle(r.MidX, r.MidY, 31, Solid(Palette.Ink));
        c.DrawCircle(r.MidX, r.MidY, 27, Solid(Lit(r.Left, r.Top, r.Right, r.Bottom, Metal(grade))));
        c.DrawCircle(r.MidX, r.MidY, 21, Solid(Downwards(r.Top + 10, r.Bottom - 10, Hex(grade.Middle), Hex(grade.Deep))));
        using var font = new SKFont(Fonts.Display, text.Length > 1 ? 29 : 34);
        // DrawText takes the baseline, so it lies below the middle to bring the digits to the
        // centre.
        var y = r.MidY + 11;
        // Half of this stroke falls inside the digits; the white has to come second to cover it.
        c.DrawText(text, r.MidX, y, SKTextAlign.Center, font, Stroke(Palette.Ink, 7));
        c.DrawText(text, r.MidX, y, SKTextAlign.Center, font, Solid(SKColors.White));
    }

    /// <summary>Stars side by side: the first in the first metal, the rest in the second.</summary>
    private static void Row(SKCanvas c, SKRect r, int stars, int filled, SKColor[][] metals, float size)
    {
        for (var i = 0; i < stars; i++)
        {
            // Centres the row for any count: five stars of size 17 stand at -57.8, -28.9, 0, 28.9
            // and 57.8. Dividing by 2f keeps the half step that an even count needs.
            var x = r.MidX + (i - (stars - 1) / 2f) * size * 1.7f;
            using var star = Star(x, r.MidY + 1, size);
            c.DrawPath(star, Stroke(Palette.Ink, size * .38f));
            c.DrawPath(star, Solid(Lit(x - size, r.Top, x + size * .5f, r.Bottom, i < filled ? metals[0] : metals[1])));
        }
    }

    private static SKPath Star(float x, float y, float size)
    {
        var corners = new SKPoint[10];
        for (var i = 0; i < corners.Length; i++)
        {
            // Corners are 36 degrees apart, starting straight up because y grows downward; even
            // ones are tips, odd ones the notches between.
            var angle = i * MathF.PI / 5 - MathF.PI / 2;
            var reach = i % 2 == 0 ? size * .84f : size * .42f;
            corners[i] = new(x + MathF.Cos(angle) * reach, y + MathF.Sin(angle) * reach);
        }
        var star = new SKPath();
        star.AddPoly(corners);
        return star;
    }
}
