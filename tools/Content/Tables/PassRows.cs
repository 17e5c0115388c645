using System.Globalization;

namespace Quellmoor.Content;

/// <summary>The steps of the passes, from a line for each pass: its targets and what comes by turns on both tracks.</summary>
public static class PassRows
{
    private const int FirstStage = 10000;

    public static void Add(Tables tables)
    {
        foreach (var pass in tables["CommonBattlePass"].Rows)
        {
            var (free, paid, targets) = (pass[".free"].Split(' '), pass[".paid"].Split(' '), pass[".targets"].Split(' '));
            foreach (var (step, target) in targets.Index())
            {
                var stage = pass["quest_type"] == "ENTER_STAGE"
                    ? Balance.Depth(int.Parse(target, CultureInfo.InvariantCulture) - FirstStage)
                    : Balance.StageOf(step, targets.Length);
                tables["CommonBattlePassReward"].Add(pass.Place, ("battle_pass_idx", pass["idx"]), ("step", step + 1), ("target_point", target),
                    ("free_reward_list", Balance.Pay(free[step % free.Length], stage)), ("pay_reward_list", Balance.Pay(paid[step % paid.Length], stage)));
            }
            // Windows do not show the last step: this one is never reached and brings nothing.
            tables["CommonBattlePassReward"].Add(pass.Place, ("battle_pass_idx", pass["idx"]), ("step", targets.Length + 1),
                ("target_point", int.MaxValue));
        }
    }
}
