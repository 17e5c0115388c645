/*
 * Replaces the authored chains in MainQuest with one row per step. For each step AddStep picks
 * target, parameter and reward from the chain's lists, estimates how far along the road a player
 * is by then, and lets Balance turn the reward into an amount for that stage. Names are completed
 * from Stage and PlayerGrade, so those rows have to be there first.
 */
using System.Globalization;

namespace Quellmoor.Content;

/// <summary>Chains of quests: authors write a line for each with its targets, here it becomes a row for every step.</summary>
public static class QuestRows
{
    private const int FirstStage = 10000, StagesOfDistrict = 10, StepsOfSameReward = 5;

    private const double DaysOfMonth = 30;

    public static void Add(Tables tables)
    {
        // The copy keeps the chains alive, since the same table is emptied and then receives the
        // steps.
        var chains = tables["MainQuest"].Rows.ToArray();
        tables["MainQuest"].Rows.Clear();
        foreach (var chain in chains)
        {
            // Splitting an empty cell still gives one empty word, so a chain without targets or
            // parameters has one step.
            var steps = Math.Max(chain[".targets"].Split(' ').Length, chain[".params"].Split(' ').Length);
            for (var step = 0; step < steps; step++)
                AddStep(tables, chain, step, steps);
        }
    }

    /// <summary>Where a list ends before the others, its last word counts on.</summary>
    private static void AddStep(Tables tables, Row chain, int step, int steps)
    {
        var targets = chain[".targets"].Split(' ');
        var parameters = chain[".params"].Split(' ');
        var rewards = chain[".rewards"].Split(' ');
        var parameter = parameters[Math.Min(step, parameters.Length - 1)];
        // Quests that are done or not have no target to count to.
        var target = targets[Math.Min(step, targets.Length - 1)] is { Length: > 0 } counted ? counted : "1";
        // Where the step falls on the road: at the stage it names, on the day its target is
        // reached at the monthly pace (a target of 100 at 300 a month is day 10), or by its place
        // among the steps.
        var stage = chain["type"] == "CLEAR_STAGE"
            ? Balance.Depth(int.Parse(parameter))
            : chain.Number(".month") is > 0 and var month ? Balance.StageOfDay(int.Parse(target) * DaysOfMonth / month)
            : Balance.StageOf(step, chain.Number(".above") is > 0 and var above ? above : steps);
        // Rewards come by turns, and grow after every fifth step: steps 0 to 4 pay once, 5 to 9
        // twice.
        var reward = Grown(rewards[step % rewards.Length], step / StepsOfSameReward + 1);
        var row = tables["MainQuest"].Add(chain.Place, ("group_idx", chain["group_idx"]), ("sequence", step + 1), ("type", chain["type"]),
            ("target_value", target), ("reward_list", Balance.Pay(reward, stage, Balance.Patience(stage))), ("name_idx.ko", chain["name_idx.ko"]),
            ("name_idx.en", chain["name_idx.en"]));
        switch (chain["type"])
        {
            case "CLEAR_STAGE":
                var number = int.Parse(parameter);
                // Stage 11 becomes 10011, its number in the Stage table. NameStage gets 10, the
                // stages before it, and so names district 2, spring 1.
                parameter = $"{FirstStage + number}";
                NameStage(tables, row, parameter, number - 1);
                break;
            case "PLAYER_GRADE":
                var grade = tables["PlayerGrade"].Rows.Find(grade => grade["grade"] == parameter)!;
                Insert(row, grade[".letter"], grade[".letter"]);
                break;
        }
        row["param_1"] = parameter;
    }

    private static void NameStage(Tables tables, Row row, string stage, int before)
    {
        var names = tables["Stage"].Find(stage)!;
        Insert(row, Place(names["name_idx.ko"]), Place(names["name_idx.en"]));

        string Place(string name) => string.Format(
            CultureInfo.InvariantCulture, name, before / StagesOfDistrict + 1, before % StagesOfDistrict + 1);
    }

    private static void Insert(Row row, string korean, string english)
    {
        // Replaces in the step's own row, so the chain's name keeps its {0} for the next step.
        row["name_idx.ko"] = row["name_idx.ko"].Replace("{0}", korean, StringComparison.Ordinal);
        row["name_idx.en"] = row["name_idx.en"].Replace("{0}", english, StringComparison.Ordinal);
    }

    /// <summary>Later steps pay more of the same.</summary>
    private static string Grown(string reward, int times)
    {
        // The number between the last comma and the first x or bracket is multiplied: [GOLD,5]
        // twice is [GOLD,10]. The word must hold a single record, or the bracket would come before
        // the comma and the slice would throw.
        var (first, end) = (reward.LastIndexOf(',') + 1, reward.IndexOfAny(['x', ']']));
        return $"{reward[..first]}{int.Parse(reward[first..end]) * times}{reward[end..]}";
    }
}
