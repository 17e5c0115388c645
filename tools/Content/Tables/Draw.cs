namespace Quellmoor.Content;

/// <summary>Chances in millionths, as boxes and summons publish them.</summary>
public static class Draw
{
    public const int Whole = 1_000_000;

    /// <summary>The heroes that may come out of water and boxes: all but her who calls them, and who does not hear her yet.</summary>
    public static string[][] HeroesByGrade(Tables tables, int levelOfCalls = int.MaxValue) => ByGrade(tables["Hero"], "HERO", levelOfCalls);

    public static string[][] PetsByGrade(Tables tables) => ByGrade(tables["Pet"], "PET");

    /// <summary>
    /// Gives each grade its whole share, and each reward in it the same but for a millionth. That of an empty grade goes to the first of the
    /// commonest.
    /// </summary>
    public static List<(string Reward, int Ratio)> Share(string[][] grades, double[] percents)
    {
        var rows = new List<(string Reward, int Ratio)>();
        for (var grade = 0; grade < grades.Length; grade++)
        {
            var share = (int)Math.Round(percents[grade] / 100 * Whole);
            var count = grades[grade].Length;
            if (share > 0)
                rows.AddRange(grades[grade].Select((reward, i) => (reward, share / count + (i < share % count ? 1 : 0))));
        }
        rows[0] = (rows[0].Reward, rows[0].Ratio + Whole - rows.Sum(static row => row.Ratio));
        return rows;
    }

    private static string[][] ByGrade(Table table, string kind, int levelOfCalls = int.MaxValue) => [.. Enumerable.Range(1, 5).Select(grade => table.Rows
        .Where(row => row.Number("grade") == grade && row.Number("idx") != HeroRows.Heroine && row.Number(".hears_from") <= levelOfCalls)
        .Select(row => $"[{kind},{row["idx"]}]").ToArray())];
}
