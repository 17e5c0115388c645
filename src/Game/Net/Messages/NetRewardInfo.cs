using System.Globalization;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A reward as the server sends it.</summary>
public sealed class NetRewardInfo
{
    public int type;
    public int idx;
    public string amount = "";

    /// <summary>Equal things added up.</summary>
    public static List<NetRewardInfo> Sum(IEnumerable<NetRewardInfo> rewards) =>
    [
        .. rewards.GroupBy(static reward => (reward.type, reward.idx)).Select(static equal => new NetRewardInfo
        {
            type = equal.Key.type,
            idx = equal.Key.idx,
            amount = equal.Aggregate(BigInteger.Zero, static (sum, reward) => sum + BigInteger.Parse(reward.amount, CultureInfo.InvariantCulture))
                .ToString(CultureInfo.InvariantCulture),
        }),
    ];
}

/// <summary>A number with a text: one of the player's own values and what it is now.</summary>
public sealed class NetIntStringPairInfo
{
    public int first;
    public string second = "";
}

/// <summary>Two numbers: a product and how often it was bought.</summary>
public sealed class NetIntPairInfo
{
    public int first;
    public int second;
}
