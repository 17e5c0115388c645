namespace Quellmoor.Content;

/// <summary>Stories as their authors write them, line after line, become the steps that the game plays.</summary>
public static class StoryRows
{
    private const int Heroine = 10000, FirstRepeatedStage = 10021, LastStage = 10100, Repeats = 101;

    /// <summary>So long stays a line that goes on by itself.</summary>
    private const int MillisecondsOfLine = 2500;

    public static void Add(Tables tables)
    {
        foreach (var name in (ReadOnlySpan<string>)["Dialogue", "ContentsGuide"])
        {
            NumberSteps(tables[name]);
            foreach (var row in tables[name].Rows)
                row["talk_text"] = row["talk_idx.en"];
        }
        EnterSpeakers(tables["Dialogue"]);
        AddSpeakers(tables);
        StageStories(tables);
        for (var repeat = 1; repeat <= Repeats; repeat++)
        {
            tables["TutorialInfinityRepeat"].Add("missions", ("repeat", repeat),
                ("stage_idx", Math.Min(FirstRepeatedStage + repeat - 1, LastStage)));
        }
    }

    /// <summary>Only the first line of a scene names it.</summary>
    private static void NumberSteps(Table table)
    {
        var (scene, step) = ("", 0);
        foreach (var row in table.Rows)
        {
            if (row["idx"].Length > 0)
                (scene, step) = (row["idx"], 0);
            row["idx"] = scene;
            row["step"] = $"{++step}";
        }
    }

    /// <summary>The heroine stands on the left, whoever talks with her on the right.</summary>
    private static void EnterSpeakers(Table dialogues)
    {
        var met = new HashSet<(string, string)>();
        foreach (var line in dialogues.Rows)
        {
            var isHeroine = line.Number("char_idx") == Heroine;
            line.Fill(("delay_ms", MillisecondsOfLine), ("flip", isHeroine ? 0 : 1));
            if (met.Add((line["idx"], line["char_idx"])))
                line.Fill(("effect_type_list", isHeroine ? "IN,SLIDE_IN_L" : "IN,SLIDE_IN_R"));
        }
    }

    private static void AddSpeakers(Tables tables)
    {
        foreach (var speaker in tables["DialogueChar"].Rows)
        {
            var actor = tables["Actor"].Rows.Find(actor => actor["idx"] == speaker["idx"])!;
            speaker.Fill(("name", actor["name_idx.en"]), ("name_idx.ko", actor["name_idx.ko"]), ("name_idx.en", actor["name_idx.en"]),
                ("stand_prefab", actor["prefab"]), ("scale", 10000), ("emoticon_x", 120), ("emoticon_y", 320));
        }
    }

    /// <summary>The fighting stops for a story. Some have a visitor who says hello on the field before the talk.</summary>
    private static void StageStories(Tables tables)
    {
        var table = tables["StorySequence"];
        foreach (var story in table.Rows.ToArray())
        {
            table.Rows.Remove(story);
            var (step, visitor) = (0, story[".visitor"]);
            Step("IDLE_STAGE");
            Step("BATTLE_OFF", 500);
            if (visitor.Length > 0)
            {
                tables["StoryChar"].Add(story.Place, ("idx", visitor), ("actor_idx", visitor), ("team_type", "B"));
                Step("LOOK_LEFT", 1500).Fill(("char_idx", visitor), ("relative_pos_x", -300), ("bubble_text", story[".greeting.en"]),
                    ("bubble_idx.ko", story[".greeting.ko"]), ("bubble_idx.en", story[".greeting.en"]));
            }
            Step("DIALOGUE").Fill(("effect_value", story.Number("idx") * 10));
            if (visitor.Length > 0)
                Step("DESTROY").Fill(("char_idx", visitor));
            Step("BATTLE_ON");
            Step("END");

            Row Step(string effect, int delay = 0) =>
                table.Add(story.Place, ("idx", story["idx"]), ("step", ++step), ("effect_type", effect), ("delay_time", delay));
        }
    }
}
