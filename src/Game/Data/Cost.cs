using System.Globalization;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A price. Gold and experience are held as text, because they outgrow 64 bits.</summary>
public partial struct Cost
{
    public REWARD_TYPE RewardType;
    public long Amount;
    public string AmountText;

    /// <summary>The row that is paid, for kinds that name one; for a time stamp its event.</summary>
    public int TableId;

    private BigInteger? _bigInteger;

    /// <summary>Names the amount last, like a <see cref="Reward"/> and the tables.</summary>
    public Cost(REWARD_TYPE rewardType, int row, long amount)
    {
        RewardType = rewardType;
        Amount = amount;
        AmountText = "";
        TableId = row;
    }

    /// <summary>
    /// Names the row last. Because there are both orders, the compiler asks for the name "amount" where types don't tell it from the row:
    /// nobody can mix them up.
    /// </summary>
    public Cost(REWARD_TYPE rewardType, long amount, int tableId) : this(rewardType, tableId, amount)
    {
    }

    public Cost(Reward reward) : this(reward.RewardType, reward.Index, reward.Amount) => AmountText = reward.AmountText;

    public Cost(string text) : this(REWARD_TYPE.NONE, 0, amount: 0)
    {
        var items = BracketParser.ParseBracket(text);
        RewardType = Enum.Parse<REWARD_TYPE>(items[0]);
        if (items.Count < 3 && RewardType == REWARD_TYPE.TIME_STAMP)
        {
            TableId = (int)Enum.Parse<TIME_STAMP_EVENT_TYPE>(items[1]);
            Amount = 1;
            return;
        }
        if (items.Count >= 3)
            TableId = int.Parse(items[1], CultureInfo.InvariantCulture);
        var amount = items.Count >= 3 ? items[2] : items[1];
        if (RewardType.IsBigAmount())
            AmountText = amount;
        else
            Amount = long.Parse(amount, CultureInfo.InvariantCulture);
    }

    public bool IsZero => RewardType.IsBigAmount() ? GetBigAmount().IsZero : Amount == 0;

    public void SetZero()
    {
        _bigInteger = 0;
        AmountText = "";
        Amount = 0;
    }

    public BigInteger GetBigAmount() =>
        _bigInteger ??= BigInteger.TryParse(AmountText, CultureInfo.InvariantCulture, out var amount) ? amount : Amount;

    public void Add(Cost value)
    {
        if (RewardType.IsBigAmount())
            _bigInteger = GetBigAmount() + value.GetBigAmount();
        else
            Amount += value.Amount;
    }

    public void Add(long value)
    {
        if (RewardType.IsBigAmount())
            _bigInteger = GetBigAmount() + value;
        else
            Amount += value;
    }

    public void Multiply(long value)
    {
        if (RewardType.IsBigAmount())
            _bigInteger = GetBigAmount() * value;
        else
            Amount *= value;
    }
}
