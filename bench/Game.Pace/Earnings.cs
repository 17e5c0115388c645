/*
 * Adds up the gold, experience, hero experience and orb points that each request brings, and
 * prints them as shares of what came through requests with "Offline" in their name. Both public
 * Note methods take the reward list out of an answer, one from JSON and one by reflection, and the
 * private one sums it. Tell only reads the sums, so they go on growing until Clear.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quellmoor.Game.Pace;

/// <summary>What a day brings, by the requests that bring it, measured by the hours away.</summary>
internal sealed class Earnings
{
    private const string Away = "Offline", Rewards = "rewardList";
    private const double Least = .01;

    private static readonly REWARD_TYPE[] kinds = [REWARD_TYPE.GOLD, REWARD_TYPE.EXP, REWARD_TYPE.HERO_EXP, REWARD_TYPE.ORB_POINT];

    private readonly SortedDictionary<string, double[]> sums = new(StringComparer.Ordinal);

    public void Note(string request, JsonObject answer) => Note(request, answer[Rewards]?.Deserialize<List<NetRewardInfo>>(NetJson.Options));

    public void Note(string request, NetAnswer answer) =>
        Note(request, answer.Fields.FirstOrDefault(static field => field.Name == Rewards)?.GetValue(answer) as List<NetRewardInfo>);

    public void Tell()
    {
        var away = kinds.Select((_, kind) => sums.Where(static sum => sum.Key.Contains(Away)).Sum(sum => sum.Value[kind])).ToArray();
        Console.WriteLine($"For each {string.Join(", ", kinds)} of the hours away there came");
        // One kind above a hundredth of its away sum is enough: against 1000 gold away, 11 gold
        // puts the request on the list.
        foreach (var (request, sum) in sums.Where(sum => !sum.Key.Contains(Away) && sum.Value.Zip(away).Any(static pair => pair.First > Least * pair.Second)))
            Console.WriteLine($"{string.Join('\t', sum.Zip(away, static (amount, all) => $"{amount / all:0.00}"))}\t{request}");
    }

    public void Clear() => sums.Clear();

    private void Note(string request, List<NetRewardInfo>? rewards)
    {
        foreach (var reward in rewards ?? [])
        {
            // IndexOf gives -1 for a kind that is not counted; otherwise the index is also the
            // column in the sums.
            if (Array.IndexOf(kinds, (REWARD_TYPE)reward.type) is not (>= 0 and var kind))
                continue;
            if (!sums.TryGetValue(request, out var sum))
                sums.Add(request, sum = new double[kinds.Length]);
            sum[kind] += double.Parse(reward.amount, CultureInfo.InvariantCulture);
        }
    }
}
