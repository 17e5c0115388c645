/*
 * Holds one gain as a value and builds it from a table's bracket text, a network message, a price
 * or another reward. The kind decides where the amount lives: big kinds use AmountText, parsed on
 * demand by GetBigAmount, and the others use Amount. Share and GetAmountText make the same choice,
 * so callers need not. Being a struct, a reward is copied on assignment, and Multiply changes only
 * the copy it is called on.
 */
using System.Globalization;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A gain. Gold and experience are held as text, because they outgrow 64 bits.</summary>
public struct Reward
{
    public REWARD_TYPE RewardType;

    /// <summary>The row that is gained, for kinds that name one; else 0.</summary>
    public int Index;

    public long Amount;
    public string AmountText;

    /// <summary>
    /// Caches the parsed AmountText. Zero doubles as "not parsed yet", so a text of "0" is simply
    /// parsed again on the next call.
    /// </summary>
    private BigInteger _bigInteger;

    public Reward(REWARD_TYPE rewardType, int index, long amount)
    {
        RewardType = rewardType;
        Index = rewardType.IsIndexType() ? index : 0;
        AmountText = rewardType.IsBigAmount() ? amount.ToString(CultureInfo.InvariantCulture) : "";
        Amount = rewardType.IsBigAmount() ? 0 : amount;
    }

    /// <summary>
    /// Amount is set whatever the kind and the text is emptied, so a big kind needs the text
    /// overload instead. The cache starts at zero in the new value, so nothing parsed from the old
    /// reward is carried over.
    /// </summary>
    public Reward(Reward reward, long amount)
    {
        RewardType = reward.RewardType;
        Index = reward.Index;
        Amount = amount;
        AmountText = "";
    }

    public Reward(Reward reward, string amountText) : this(reward, 0) => AmountText = amountText;

    public Reward(Reward reward) : this(reward, reward.Amount) => AmountText = reward.AmountText;

    /// <summary>Makes a reward of a price that comes back.</summary>
    public Reward(Cost cost) : this(cost.RewardType, cost.TableId, cost.Amount)
    {
        if (RewardType.IsBigAmount())
            AmountText = cost.GetBigAmount().ToString(CultureInfo.InvariantCulture);
    }

    public Reward(NetRewardInfo netReward)
    {
        RewardType = (REWARD_TYPE)netReward.type;
        Index = RewardType.IsIndexType() ? netReward.idx : 0;
        AmountText = RewardType.IsBigAmount() ? netReward.amount : "";
        // An empty amount leaves Amount at 0 instead of making the parse throw.
        if (!RewardType.IsBigAmount() && !string.IsNullOrEmpty(netReward.amount))
            Amount = long.Parse(netReward.amount, CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// The second item means different things by kind. For GOLD it is the amount, kept as text; for
    /// an indexed kind such as PET, the items PET, 7 give Index 7 and Amount 1, and PET, 7, 3 give
    /// Amount 3.
    /// </summary>
    public Reward(string text)
    {
        var items = BracketParser.ParseBracket(text);
        RewardType = Enum.Parse<REWARD_TYPE>(items[0]);
        AmountText = "";
        if (RewardType.IsBigAmount())
            AmountText = items[1];
        else if (!RewardType.IsIndexType())
            Amount = long.Parse(items[1], CultureInfo.InvariantCulture);
        else
        {
            Index = int.Parse(items[1], CultureInfo.InvariantCulture);
            Amount = items.Count < 3 ? 1 : int.Parse(items[2], CultureInfo.InvariantCulture);
        }
    }

    public BigInteger GetBigAmount()
    {
        if (_bigInteger.IsZero && !string.IsNullOrEmpty(AmountText))
            _bigInteger = BigInteger.Parse(AmountText, CultureInfo.InvariantCulture);
        return _bigInteger;
    }

    public string GetAmountText() => RewardType.IsBigAmount()
        ? GetBigAmount().ToString(CultureInfo.InvariantCulture)
        : Amount.ToString(CultureInfo.InvariantCulture);

    /// <summary>So many parts of a whole, rounded down.</summary>
    public Reward Share(BigInteger parts, BigInteger whole) => RewardType.IsBigAmount()
        ? new Reward(this, (GetBigAmount() * parts / whole).ToString(CultureInfo.InvariantCulture))
        : new Reward(this, (long)(Amount * parts / whole));

    public void Multiply(long value)
    {
        // Text and cache are replaced together, because GetBigAmount would otherwise go on
        // returning the old number: "150" times 3 leaves both at 450.
        if (RewardType.IsBigAmount())
            AmountText = (_bigInteger = GetBigAmount() * value).ToString(CultureInfo.InvariantCulture);
        else
            Amount *= value;
    }
}
