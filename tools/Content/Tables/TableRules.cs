using System.Globalization;
using System.Text.RegularExpressions;

namespace Quellmoor.Content;

/// <summary>What the game takes for granted about rows that stand together.</summary>
public static partial class TableRules
{
    /// <summary>Counted from 1 without a gap, in each group if there are any.</summary>
    private static readonly (string Table, string Group, string Number)[] counted =
    [
        ("AttendanceReward", "attendance_idx", "step"), ("CommonBattlePassReward", "battle_pass_idx", "step"), ("ContentsGuide", "idx", "step"),
        ("DailyQuest", "", "idx"), ("Dialogue", "idx", "step"), ("DispatchLevel", "", "level"), ("DungeonStep", "dungeon_idx", "step"),
        ("EventQuest", "", "idx"), ("GuildWarSchedule", "", "idx"), ("MainQuest", "group_idx", "sequence"), ("MineMap", "map_idx", "floor"),
        ("Raid", "", "idx"), ("StageWaveScenario", "group_idx", "scenario_idx"), ("StorySequence", "idx", "step"),
        ("TutorialInfinityRepeat", "", "repeat"), ("WeeklyQuest", "", "idx"),
    ];

    /// <summary>Parts of a whole.</summary>
    private static readonly (string Table, string Group, string Part)[] shared =
        [("DailyShopProductGroup", "", "ratio"), ("MineMapGroup", "group_idx", "ratio"), ("MineReward", "reward_idx", "ratio")];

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

    private const int Whole = 10000, ShortestChain = 3, LongestChain = 98;

    public static IEnumerable<string> Run(Tables tables) =>
        [.. Counted(tables), .. Shared(tables), .. Rising(tables), .. Paired(tables), .. Chains(tables), .. Unlocks(tables), .. Texts(tables)];

    private static IEnumerable<string> Counted(Tables tables) =>
        from rule in counted
        from rows in tables[rule.Table].Rows.GroupBy(row => row[rule.Group])
        from gap in rows.Select((row, i) => (Row: row, Expected: i + 1))
        where gap.Row.Number(rule.Number) != gap.Expected
        select $"{gap.Row.Place}: {rule.Table}.{rule.Number} should be {gap.Expected}, the rows are counted from 1";

    private static IEnumerable<string> Shared(Tables tables) =>
        from rule in shared
        from rows in tables[rule.Table].Rows.GroupBy(row => row[rule.Group])
        let sum = rows.Sum(row => row.Number(rule.Part))
        where sum != Whole
        select $"{rows.First().Place}: {rule.Table}.{rule.Part} add up to {sum} instead of {Whole}";

    private static IEnumerable<string> Rising(Tables tables) =>
        from rule in rising
        from rows in tables[rule.Table].Rows.GroupBy(row => row[rule.Group])
        from pair in rows.Zip(rows.Skip(1))
        where Number(pair.Second[rule.Number]) <= Number(pair.First[rule.Number])
        select $"{pair.Second.Place}: {rule.Table}.{rule.Number} must be above the row before";

    private static IEnumerable<string> Paired(Tables tables) =>
        from rule in paired
        where !tables[rule.Table].Rows.Select(row => row[rule.Column]).SequenceEqual(tables[rule.Other].Rows.Select(row => row[rule.OtherColumn]))
        select $"{rule.Table}.{rule.Column} and {rule.Other}.{rule.OtherColumn} must be the same row by row";

    private static IEnumerable<string> Chains(Tables tables) =>
        from chain in tables["MainQuest"].Rows.GroupBy(static row => row["group_idx"])
        where chain.Count() is < ShortestChain or > LongestChain
        select $"{chain.First().Place}: a chain of quests has {ShortestChain} to {LongestChain} steps";

    /// <summary>A stage tells a story or explains what it opens, not both at once; a button waits for one stage only.</summary>
    private static IEnumerable<string> Unlocks(Tables tables)
    {
        var stories = tables["StorySequence"].Rows.Select(static row => row["idx"]).ToHashSet();
        var locked = new HashSet<string>();
        foreach (var content in tables["Contents"].Rows)
        {
            if (content.Number("dialogue_idx") > 0 && stories.Contains(content["stage_idx"]))
                yield return $"{content.Place}: this stage has a story already";
            foreach (var button in content["noti_types"].Split(',', StringSplitOptions.RemoveEmptyEntries).Where(button => !locked.Add(button)))
                yield return $"{content.Place}: another row locks {button} already";
        }
    }

    /// <summary>Both languages are written and take the same values.</summary>
    private static IEnumerable<string> Texts(Tables tables)
    {
        foreach (var text in tables["String"].Rows)
        {
            if (text["korean"].Length == 0 || text["english"].Length == 0)
                yield return $"{text.Place}: text {text["idx"]} is written in one language only";
            if (!Values(text["korean"]).SetEquals(Values(text["english"])))
                yield return $"{text.Place}: text {text["idx"]} takes other values in Korean than in English";
        }
    }

    private static HashSet<string> Values(string text) => [.. Placeholders().Matches(text).Select(static match => match.Value)];

    private static decimal Number(string cell) => decimal.Parse(cell, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"\{\d")]
    private static partial Regex Placeholders();
}
