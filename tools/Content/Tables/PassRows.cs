namespace Quellmoor.Content;

/// <summary>The steps of the passes, from a line for each pass: its targets and what comes by turns on both tracks.</summary>
public static class PassRows
{
    public static void Add(Tables tables)
    {
        foreach (var pass in tables["CommonBattlePass"].Rows)
        {
            var (free, paid) = (pass[".free"].Split(' '), pass[".paid"].Split(' '));
            foreach (var (step, target) in pass[".targets"].Split(' ').Index())
            {
                tables["CommonBattlePassReward"].Add(pass.Place, ("battle_pass_idx", pass["idx"]), ("step", step + 1), ("target_point", target),
                    ("free_reward_list", free[step % free.Length]), ("pay_reward_list", paid[step % paid.Length]));
            }
            // Windows do not show the last step: this one is never reached and brings nothing.
            tables["CommonBattlePassReward"].Add(pass.Place, ("battle_pass_idx", pass["idx"]), ("step", pass[".targets"].Split(' ').Length + 1),
                ("target_point", int.MaxValue));
        }
    }
}
