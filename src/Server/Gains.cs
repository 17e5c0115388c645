/*
 * Adds rewards to a player's data and collects what the reply has to say of them. Add sends each
 * reward to AddToBag when its type has the name of a bag, and otherwise to AddToValue; only what
 * one of them accepts enters the gained totals. One instance sums up over several calls of Add, so
 * the reply is built after the last.
 */
using System.Globalization;
using System.Numerics;
using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>
/// Gives a player rewards and remembers what an answer has to say of them: what was gained, and how the bags and values that changed
/// stand now.
/// </summary>
public sealed class Gains(ServerPlayer player)
{
    private const int PointsOfOrbTicket = 1000;

    private readonly Dictionary<(REWARD_TYPE, int), BigInteger> gained = [];
    private readonly Dictionary<PLAYER_PROPERTY_TYPE, string> values = [];

    public List<NetRewardInfo> Rewards =>
        [.. gained.Select(gain => new NetRewardInfo { type = (int)gain.Key.Item1, idx = gain.Key.Item2, amount = Text(gain.Value) })];

    /// <summary>Each in its new state.</summary>
    public List<NetBagData> Bags { get; } = [];

    /// <summary>The level stands before the experience, whose receiver looks at it.</summary>
    public List<NetIntStringPairInfo> Values =>
        [.. values.OrderBy(value => value.Key).Select(value => new NetIntStringPairInfo { first = (int)value.Key, second = value.Value })];

    public void Add(List<Reward> rewards, long times)
    {
        foreach (var reward in rewards)
            Add(reward.RewardType, reward.Index, (reward.RewardType.IsBigAmount() ? reward.GetBigAmount() : reward.Amount) * times);
    }

    private void Add(REWARD_TYPE type, int idx, BigInteger amount)
    {
        if (amount <= 0)
            return;
        // Three orb tickets raise the orb points by 3000, yet are reported as three tickets. The
        // cast to long throws when a bag amount is beyond its range.
        var isKnown = Enum.TryParse<BAG_TYPE>(type.ToString(), out var bag) ? AddToBag(bag, idx, (long)amount)
            : type == REWARD_TYPE.ORB_TICKET ? AddToValue(REWARD_TYPE.ORB_POINT, amount * PointsOfOrbTicket)
            : AddToValue(type, amount);
        if (isKnown)
            gained[(type, idx)] = gained.GetValueOrDefault((type, idx)) + amount;
        else
            Log.Error($"Nobody can be given {type}");
    }

    /// <summary>Rewards that are no things are values of the player with the same name.</summary>
    private bool AddToValue(REWARD_TYPE type, BigInteger amount)
    {
        var record = player.Data.player;
        // The lower-case name must be both a known property and a public field of the player's
        // record; otherwise Add logs an error and reports no gain.
        if (!Enum.TryParse<PLAYER_PROPERTY_TYPE>(type.ToString().ToLowerInvariant(), out var value)
            || typeof(NetPlayerData).GetField(value.ToString()) is not { } field)
            return false;
        var present = Convert.ToString(field.GetValue(record), CultureInfo.InvariantCulture);
        // Empty or unreadable text leaves zero, and the sum starts there.
        _ = BigInteger.TryParse(present, CultureInfo.InvariantCulture, out var before);
        var text = values[value] = Text(before + amount);
        // Goes by way of text, which suits string and number fields alike; a total too great for
        // the field's type throws.
        field.SetValue(record, Convert.ChangeType(text, field.FieldType, CultureInfo.InvariantCulture));
        player.Change(nameof(NetGetFullPlayerData.player));
        return true;
    }

    private bool AddToBag(BAG_TYPE type, int idx, long amount)
    {
        if (player.FindBag(type) is not { } bag)
            return false;
        var owned = bag.Find(thing => thing.attr_idx == idx);
        if (owned is null)
            bag.Add(owned = new NetBagData { serial_code = player.NextSerial(), pid = player.Pid, type = (int)type, attr_idx = idx, level = 1 });
        owned.amount += amount;
        // The list holds the bag's own entry, so a thing gained twice appears once, with its
        // latest amount.
        if (!Bags.Contains(owned))
            Bags.Add(owned);
        return true;
    }

    private static string Text(BigInteger amount) => amount.ToString(CultureInfo.InvariantCulture);
}
