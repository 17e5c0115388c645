/*
 * Checks rules that tie rows to their neighbours, to other tables, to fixed limits or to files on
 * disk. Run gathers the results of one method for each kind of rule; these share no state, change
 * nothing in the tables and may stand in any order. Numbers are parsed without a catch, so a
 * malformed cell ends the check with an exception instead of a message. TableCheck calls Run after
 * it has loaded the tables and looked up their keys.
 */
using System.Globalization;
using Quellmoor.Game;

namespace Quellmoor.Content;

/// <summary>What the game takes for granted about rows that stand together.</summary>
public static class TableRules
{
    /// <summary>
    /// Number must rise strictly among rows with the same value in Group: each battle_pass_idx has
    /// its own run of target_point, and the next pass may start low again.
    /// </summary>
    private static readonly (string Table, string Group, string Number)[] rising =
    [
        ("ArenaDailyReward", "", "rank"), ("CommonBattlePassReward", "battle_pass_idx", "target_point"), ("CoopRankReward", "coop_idx", "rank"),
        ("GuildBossJoinReward", "", "require_score"), ("GuildLevel", "", "max_exp"), ("GuildWarRankReward", "", "rank"),
        ("SpecialDungeonReward", "stage_group_idx", "target_score"), ("TutorialCountReward", "", "tutorial_count"),
    ];

    /// <summary>Tables whose rows belong together one by one.</summary>
    private static readonly (string Table, string Column, string Other, string OtherColumn)[] paired =
    [
        ("ArenaDailyReward", "rank", "ArenaSeasonReward", "rank"), ("DailyShopProductList", "idx", "DailyShopProductGroup", "idx"),
        ("GuildBossJoinReward", "require_score", "GuildBossReward", "require_battle_point"),
    ];

    /// <summary>
    /// Both ends are allowed: chains of 3 and of 98 steps pass, 2 and 99 are reported.
    /// </summary>
    private const int ShortestChain = 3, LongestChain = 98;
    private const int PlacesOfStage = 24;

    /// <summary>
    /// The queries are lazy; spreading them into one list carries all of them out before Run
    /// returns.
    /// </summary>
    public static IEnumerable<string> Run(Tables tables) =>
        [.. Rising(tables), .. Paired(tables), .. Chains(tables), .. Bosses(tables), .. Unlocks(tables), .. Stories(tables), .. Places(tables)];

    /// <summary>
    /// Zipping the rows with themselves, shifted by one, sets each beside its successor. Of 10, 20,
    /// 20 the pairs are (10, 20) and (20, 20), and the last row is reported, since equal is not
    /// above. Groups keep the order of the table, and a single row makes no pair.
    /// </summary>
    private static IEnumerable<string> Rising(Tables tables) =>
        from rule in rising
        from rows in tables[rule.Table].Rows.GroupBy(row => row[rule.Group])
        from pair in rows.Zip(rows.Skip(1))
        where Number(pair.Second[rule.Number]) <= Number(pair.First[rule.Number])
        select $"{pair.Second.Place}: {rule.Table}.{rule.Number} must be above the row before";

    /// <summary>
    /// Compares text in order, so a missing row, a swapped one or "01" for "1" all count as
    /// different, with one message for the whole pair. StrengthRows multiplies both guild boss
    /// columns by the same factor; if only one were changed, this rule would fail.
    /// </summary>
    private static IEnumerable<string> Paired(Tables tables) =>
        from rule in paired
        where !tables[rule.Table].Rows.Select(row => row[rule.Column]).SequenceEqual(tables[rule.Other].Rows.Select(row => row[rule.OtherColumn]))
        select $"{rule.Table}.{rule.Column} and {rule.Other}.{rule.OtherColumn} must be the same row by row";

    /// <summary>How far a player is with quests that begin anew stands in a record with a place for each.</summary>
    private static IEnumerable<string> Places(Tables tables) =>
        from record in ((string Table, Type Type)[])
            [("DailyQuest", typeof(NetDailyQuestData)), ("WeeklyQuest", typeof(NetWeeklyQuestData)), ("EventQuest", typeof(NetEventQuestData))]
        let places = record.Type.GetFields().Count(static field => field.Name.StartsWith("progress_", StringComparison.Ordinal))
        from quest in tables[record.Table].Rows.Skip(places)
        select $"{quest.Place}: {record.Table} has room for {places} rows: write over one of them";

    /// <summary>
    /// Counts the rows of each group_idx, wherever they stand in the table. The message points to
    /// the first of them.
    /// </summary>
    private static IEnumerable<string> Chains(Tables tables) =>
        from chain in tables["MainQuest"].Rows.GroupBy(static row => row["group_idx"])
        where chain.Count() is < ShortestChain or > LongestChain
        select $"{chain.First().Place}: a chain of quests has {ShortestChain} to {LongestChain} steps";

    /// <summary>Some bosses are weaker than the one before. One with less than a third of his hit points is a number that had no room.</summary>
    private static IEnumerable<string> Bosses(Tables tables)
    {
        // The amounts of stat_4 and stat_5 are multiplied, in decimal because StrengthRows lets
        // hit points alone grow to a third of what a long holds. A stat without an amount counts
        // as 0 and makes the product 0. Rows whose status does not exist drop out of the join.
        var bosses = (from info in tables["StageScenarioInfo"].Rows
                      join status in tables["ActorStatus"].Rows on info["boss_base_status_idx"] equals status["idx"]
                      select (Stage: info["stage_idx"], HitPoints: Amount(status["stat_4"]) * Amount(status["stat_5"]))).ToList();
        // Stages without a boss, or whose previous stage has none, drop out as well. After a boss
        // with 9000, one with 3000 passes and one with 2999 is reported.
        return from stage in tables["Stage"].Rows
               join boss in bosses on stage["idx"] equals boss.Stage
               join before in bosses on stage["prev_stage_idx"] equals before.Stage
               where boss.HitPoints < before.HitPoints / 3
               select $"{stage.Place}: the boss of stage {boss.Stage} has less than a third of the hit points of the one before";

        // "[MAX_HP,3000]"
        static decimal Amount(string stat) => stat.Split(',', ']') is [_, var amount, ..] ? Number(amount) : 0;
    }

    /// <summary>A stage tells a story or explains what it opens, not both at once; a button waits for one stage only.</summary>
    private static IEnumerable<string> Unlocks(Tables tables)
    {
        // The idx of a story is compared with stage numbers below.
        var stories = tables["StorySequence"].Rows.Select(static row => row["idx"]).ToHashSet();
        // Shared by all rows of Contents, so the first row to name a button keeps it and each
        // later one is reported.
        var locked = new HashSet<string>();
        foreach (var content in tables["Contents"].Rows)
        {
            if (content.Number("dialogue_idx") > 0 && stories.Contains(content["stage_idx"]))
                yield return $"{content.Place}: this stage has a story already";
            // Add both asks and remembers: it returns false for a button that is already in the
            // set. The filter therefore has to run just once for each cell.
            foreach (var button in content["noti_types"].Split(',', StringSplitOptions.RemoveEmptyEntries).Where(button => !locked.Add(button)))
                yield return $"{content.Place}: another row locks {button} already";
        }
    }

    /// <summary>A story stands still at a talk without words, and whoever has no place comes from nowhere.</summary>
    private static IEnumerable<string> Stories(Tables tables)
    {
        var dialogues = tables["Dialogue"].Rows.Select(static row => row["idx"]).ToHashSet();
        foreach (var step in tables["StorySequence"].Rows.Concat(tables["StoryEventSequence"].Rows))
        {
            // effect_value is the number of a dialogue only when the type says so.
            if (step["effect_type"] == "DIALOGUE" && !dialogues.Contains(step["effect_value"]))
                yield return $"{step.Place}: there is no dialogue {step["effect_value"]}";
            // An empty cell names no place and passes. Places count from 1, so 0 and 25 are both
            // reported.
            if (step["position_idx"].Length > 0 && step.Number("position_idx") is < 1 or > PlacesOfStage)
                yield return $"{step.Place}: landscapes have {PlacesOfStage} places, not {step["position_idx"]}";
        }
        // Dialogues can show feelings too but have no steps, so they join only this second pass.
        foreach (var row in tables["StorySequence"].Rows.Concat(tables["StoryEventSequence"].Rows).Concat(tables["Dialogue"].Rows))
        {
            // The name serves as folder and file alike: "joy" needs joy/joy.xml.
            if (row["emoticon"] is { Length: > 0 } name && !File.Exists(Repository.PathOf($"content/ui/ui_emotion/{name}/{name}.xml")))
                yield return $"{row.Place}: nobody can feel {name}";
        }
    }

    /// <summary>
    /// The invariant culture makes the point the decimal sign on every machine. An empty cell
    /// throws.
    /// </summary>
    private static decimal Number(string cell) => decimal.Parse(cell, CultureInfo.InvariantCulture);
}
