namespace Quellmoor.Content;

/// <summary>The steps of the passes, from a line for each pass: its targets and what comes by turns on both tracks.</summary>
public static class PassRows
{
    private const int FirstStage = 10000;

    /// <summary>Who has come to the end of the road above wants other things.</summary>
    private const string Later = "_later";

    public static void Add(Tables tables)
    {
        foreach (var pass in tables["CommonBattlePass"].Rows)
        {
            var targets = pass[".targets"].Split(' ');
            var above = pass.Number(".above") is > 0 and var steps ? steps : targets.Length;
            foreach (var (step, target) in targets.Index())
            {
                var stage = pass["quest_type"] == "ENTER_STAGE"
                    ? Balance.Depth(int.Parse(target) - FirstStage)
                    : Balance.StageOf(step, above);
                tables["CommonBattlePassReward"].Add(pass.Place, ("battle_pass_idx", pass["idx"]), ("step", step + 1), ("target_point", target),
                    ("free_reward_list", RewardOf(".free")), ("pay_reward_list", RewardOf(".paid")));

                string RewardOf(string track)
                {
                    var turns = pass[step >= above ? track + Later : track].Split(' ');
                    return Balance.Pay(turns[step % turns.Length], stage, Balance.Patience(stage));
                }
            }
            // Windows do not show the last step: this one is never reached and brings nothing.
            tables["CommonBattlePassReward"].Add(pass.Place, ("battle_pass_idx", pass["idx"]), ("step", targets.Length + 1),
                ("target_point", int.MaxValue));
        }
    }
}
