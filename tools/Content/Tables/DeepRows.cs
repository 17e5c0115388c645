namespace Quellmoor.Content;

/// <summary>
/// The second road, under the water of the first: a district under each, whose springs bear the names of those above, whose Strays are mixed
/// anew, and whose lord can do one thing more.
/// </summary>
public static class DeepRows
{
    private const int Districts = 10, FirstStage = 10000, Lower = 100;

    /// <summary>So many districts further lie the others from which Strays come along.</summary>
    private const int Across = 3;

    private const int KindsOfEach = 2;

    /// <summary>Who stands under whom.</summary>
    public static int LordBelow(int lord) => lord + Lower;

    public static void Add(Tables tables)
    {
        var districts = tables["StageGroup"].Rows;
        var stages = tables["Stage"].Rows;
        var actors = tables["Actor"].Rows;
        // Their lords begin where the last one above ends.
        var patience = $"1:{Find(districts, Districts)[".patience"].Split(':')[1]}";
        for (var number = 1; number <= Districts; number++)
        {
            var above = Find(districts, number);
            var others = Find(districts, (number - 1 + Across) % Districts + 1);
            var below = new Row(above.Place).Fill(("idx", Districts + number), ("stage_contents_type", above["stage_contents_type"]),
                ("description_idx.ko", $"{above["description_idx.ko"]} 아래"), ("description_idx.en", $"Under {above["description_idx.en"]}"),
                (".scenery", $"stage_deep_{number:00}"), (".music", string.Join('/', above[".music"].Split('/').Reverse())),
                (".strays", string.Join(',', LastOf(above).Concat(LastOf(others)).Distinct())), (".lord", LordBelow(above.Number(".lord"))),
                (".patience", patience));
            districts.Insert(Districts + number - 1, below);
        }
        for (var number = 1; number <= Balance.LastStage; number++)
        {
            var above = Find(stages, FirstStage + number);
            stages.Insert(Balance.LastStage + number - 1, new Row(above.Place).Fill(("idx", FirstStage + Balance.LastStage + number),
                ("name_idx.ko", $"{above["name_idx.ko"]} 샘 아래"), ("name_idx.en", $"Under {above["name_idx.en"]}")));
        }
        foreach (var above in actors.Where(static actor => actor[".below"].Length > 0).ToArray())
            actors.Add(LordUnder(above));
    }

    private static Row LordUnder(Row above)
    {
        var below = new Row(above.Place);
        foreach (var (column, cell) in above.Cells)
            below[column] = cell;
        below["idx"] = $"{LordBelow(above.Number("idx"))}";
        below["skill_triggers"] += $",{above[".below"]}";
        return below;
    }

    private static Row Find(List<Row> rows, int idx) => rows.Find(row => row.Number("idx") == idx)!;

    private static IEnumerable<string> LastOf(Row district) => district[".strays"].Split(',').Reverse().Take(KindsOfEach);
}
