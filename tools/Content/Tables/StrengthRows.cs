using System.Text.RegularExpressions;

namespace Quellmoor.Content;

/// <summary>
/// Whoever fights Strays strikes so much harder than the curves say, and Strays bear so much more: on the road nothing changes, but where
/// heroes meet heroes, with five hundred times their hit points, the duel is decided in time.
/// </summary>
public static partial class StrengthRows
{
    /// <summary>Marks what takes a number of blows, however hard they are.</summary>
    public const string Blows = ".blows";

    private const int Factor = 120;
    private const int FirstStray = 30000;

    /// <summary>The only one of the games that counts damage; others count walls or Strays.</summary>
    private const int Strawson = 1;

    /// <summary>
    /// Whoever bears more has the factor in the ratio that his hit points are multiplied by: lords have up to three times what stands in their row, and
    /// that has to be a number, too.
    /// </summary>
    private const long MostHitPoints = long.MaxValue / 3 / Factor;

    /// <summary>What stands there is a share of attack, not attack.</summary>
    private static readonly string[] sharesOfAttack = ["Actor", "Effect"];

    /// <summary>Columns that ask for damage done.</summary>
    private static readonly (string Table, string Column)[] scores =
        [("DamageMeterReward", "target_value"), ("GuildBossReward", "require_battle_point"), ("GuildBossJoinReward", "require_score")];

    public static void Add(Tables tables)
    {
        foreach (var (name, table) in tables.All)
        {
            if (sharesOfAttack.Contains(name))
                continue;
            foreach (var row in table.Rows)
                Strengthen(row, name == "ActorStatus" && row.Number("idx") >= FirstStray && row[Blows].Length == 0);
        }
        foreach (var (name, column) in scores)
        {
            foreach (var row in tables[name].Rows.Where(row => name != "DamageMeterReward" || row.Number("damage_meter_idx") == Strawson))
                row[column] = Multiply(row[column]);
        }
    }

    private static void Strengthen(Row row, bool isStray)
    {
        var strength = !isStray ? Attack() : HitPointsOf(row) <= MostHitPoints ? Endurance() : EnduranceByRatio();
        foreach (var (column, cell) in row.Cells.ToArray())
        {
            if (cell.Contains('[', StringComparison.Ordinal))
                row[column] = strength.Replace(cell, static found => found.Groups[1].Value + Multiply(found.Groups[2].Value));
        }
    }

    private static long HitPointsOf(Row status) =>
        Endurance().Match(status["stat_4"]) is { Success: true } found ? long.Parse(found.Groups[2].Value) : 0;

    private static string Multiply(string number) => $"{checked(long.Parse(number) * Factor)}";

    [GeneratedRegex(@"((?:\[|,)ATK,)(\d+)")]
    private static partial Regex Attack();

    [GeneratedRegex(@"(\[(?:MAX_HP|DEF),)(\d+)")]
    private static partial Regex Endurance();

    [GeneratedRegex(@"(\[(?:MAX_HP_RATIO|DEF),)(\d+)")]
    private static partial Regex EnduranceByRatio();
}
