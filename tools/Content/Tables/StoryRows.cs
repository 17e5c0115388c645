namespace Quellmoor.Content;

/// <summary>Stories as their authors write them, line after line, become the steps that the game plays.</summary>
public static class StoryRows
{
    private const int Heroine = 10000, FirstRepeatedStage = 10021, LastStage = 10200, Repeats = 200;

    /// <summary>So long stays a line that goes on by itself, and so much longer for each of its letters.</summary>
    private const int MillisecondsOfLine = 1200, MillisecondsOfLetter = 60;

    /// <summary>Whoever lets the lines go on by themselves has so long to answer.</summary>
    private const int MillisecondsOfChoice = 8000;

    private const string Choice = "CHOICE_BUTTON";

    /// <summary>Who feels something moves, unless the line says how.</summary>
    private static readonly Dictionary<string, string> movesOfFeelings = new()
    {
        ["heart"] = "victory",
        ["note"] = "wait",
        ["question"] = "wait",
        ["idea"] = "buff0",
        ["anger"] = "attack0",
        ["surprise"] = "idle1",
    };

    /// <summary>In stories the heroine is whoever leads the party.</summary>
    private const int Leader = 1;

    /// <summary>Heroes without a weapon of their own come with one of this grade.</summary>
    private const int GradeOfWeapon = 3;

    private const int FirstStray = 30000, FirstSpecialWeapon = 60000, HeroesOfKind = 100;

    public static void Add(Tables tables)
    {
        foreach (var name in (ReadOnlySpan<string>)["Dialogue", "ContentsGuide"])
        {
            NumberSteps(tables[name]);
            foreach (var row in tables[name].Rows)
                row["talk_text"] = row["talk_idx.en"];
        }
        foreach (var name in (ReadOnlySpan<string>)["StorySequence", "StoryEventSequence"])
        {
            NumberSteps(tables[name]);
            foreach (var row in tables[name].Rows)
                row["bubble_text"] = row["bubble_idx.en"];
        }
        PassInTalk(tables);
        EnterSpeakers(tables["Dialogue"]);
        AddSpeakers(tables);
        CastStories(tables);
        for (var repeat = 1; repeat <= Repeats; repeat++)
        {
            tables["TutorialInfinityRepeat"].Add("missions", ("repeat", repeat),
                ("stage_idx", Math.Min(FirstRepeatedStage + repeat - 1, LastStage)));
        }
    }

    /// <summary>Only the first line of a scene names it.</summary>
    private static void NumberSteps(Table table)
    {
        var scene = "";
        var step = 0;
        foreach (var row in table.Rows)
        {
            if (row["idx"].Length > 0)
                (scene, step) = (row["idx"], 0);
            row["idx"] = scene;
            row["step"] = $"{++step}";
        }
    }

    /// <summary>What is said about something new is small talk: the fight goes on meanwhile.</summary>
    private static void PassInTalk(Tables tables)
    {
        var talks = tables["Contents"].Rows.Select(static row => row["dialogue_idx"]).ToHashSet();
        foreach (var line in tables["Dialogue"].Rows.Where(line => talks.Contains(line["idx"])))
            line.Fill(("type", "SMALLTALK"), ("position", line.Number("char_idx") == Heroine ? 0 : 1));
    }

    /// <summary>The heroine stands on the left, whoever talks with her on the right.</summary>
    private static void EnterSpeakers(Table dialogues)
    {
        var met = new HashSet<(string, string)>();
        foreach (var line in dialogues.Rows)
        {
            var isHeroine = line.Number("char_idx") == Heroine;
            var isChoice = line["effect_type_list"] == Choice;
            line.Fill(("delay_ms", isChoice ? MillisecondsOfChoice : MillisecondsOfLine + MillisecondsOfLetter * line["talk_idx.en"].Length),
                ("flip", isHeroine ? 0 : 1), ("animation", movesOfFeelings.GetValueOrDefault(line["emoticon"], "")));
            if (line["image_name"].Length > 0)
                line.Fill(("image_atlas", "Contents"));
            if (met.Add((line["idx"], line["char_idx"])))
                line.Fill(("effect_type_list", isHeroine ? "IN,SLIDE_IN_L" : "IN,SLIDE_IN_R"));
        }
    }

    private static void AddSpeakers(Tables tables)
    {
        foreach (var speaker in tables["DialogueChar"].Rows)
        {
            var actor = tables["Actor"].Find(speaker["idx"])!;
            speaker.Fill(("name", actor["name_idx.en"]), ("name_idx.ko", actor["name_idx.ko"]), ("name_idx.en", actor["name_idx.en"]),
                ("stand_prefab", actor["prefab"]), ("scale", 10000), ("emoticon_x", 130), ("emoticon_y", 560));
        }
    }

    /// <summary>Whoever a step names plays a part, with a weapon in hand.</summary>
    private static void CastStories(Tables tables)
    {
        var weapons = tables["Equipment"].Rows.Select(static row => row.Number("idx")).ToHashSet();
        var steps = tables["StorySequence"].Rows.Concat(tables["StoryEventSequence"].Rows).Where(static step => step["char_idx"].Length > 0);
        foreach (var step in steps.DistinctBy(static step => step["char_idx"]).ToArray())
        {
            var actor = step.Number("char_idx") is not Leader and var other ? other : Heroine;
            var weapon = FirstSpecialWeapon + actor % HeroesOfKind;
            tables["StoryChar"].Add(step.Place, ("idx", step["char_idx"]), ("actor_idx", actor), ("equipment_grade", GradeOfWeapon),
                ("special_weapon", actor < FirstStray && weapons.Contains(weapon) ? weapon : 0), ("team_type", actor < FirstStray ? "A" : "B"));
        }
    }
}
