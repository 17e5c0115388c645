using System.Globalization;

namespace Quellmoor.Game;

/// <summary>Kinds of rewards, lists of them, and their grades.</summary>
public static partial class Extensions
{
    private static readonly TOKEN_ID[] MILEAGE_IDS = [TOKEN_ID.MILEAGE_ARENA, TOKEN_ID.MILEAGE_GACHA, TOKEN_ID.MILEAGE_SHOP, TOKEN_ID.MILEAGE_HERO];

    /// <summary>Tokens in which events and growth are paid.</summary>
    private static readonly TOKEN_ID[] priceTokens =
    [
        TOKEN_ID.EVENT_SU2024_1, TOKEN_ID.EVENT_SU2024_2, TOKEN_ID.EVENT_CO2024_1, TOKEN_ID.EVENT_CO2024_2, TOKEN_ID.EVENT_CH2024_1,
        TOKEN_ID.EVENT_CH2024_2, TOKEN_ID.TOKEN_REROLL_TRAIT, TOKEN_ID.TOKEN_ESSENCE,
    ];

    /// <summary>Amounts of these kinds outgrow 64 bits and travel as decimal text.</summary>
    public static bool IsBigAmount(this REWARD_TYPE rewardType) => rewardType is REWARD_TYPE.GOLD or REWARD_TYPE.EXP;

    /// <summary>Rewards of these kinds name a row of a table.</summary>
    public static bool IsIndexType(this REWARD_TYPE rewardType) => rewardType is
        REWARD_TYPE.ITEM or REWARD_TYPE.EQUIPMENT or REWARD_TYPE.BENEFIT or REWARD_TYPE.TOKEN or REWARD_TYPE.HERO or
        REWARD_TYPE.RELIC or REWARD_TYPE.PET or REWARD_TYPE.MONSTER_CARD or REWARD_TYPE.COSTUME or
        REWARD_TYPE.ACHIEVEMENT or REWARD_TYPE.PORTRAIT or REWARD_TYPE.BORDER;

    public static bool IsCountableType(this REWARD_TYPE rewardType) => rewardType == REWARD_TYPE.ORB_TICKET;

    public static bool IsDiamond(this REWARD_TYPE rewardType) => rewardType is REWARD_TYPE.DIAMOND or REWARD_TYPE.DIAMOND_PAID;

    public static bool IsMileageToken(this Reward reward) => reward.RewardType == REWARD_TYPE.TOKEN && MILEAGE_IDS.Contains((TOKEN_ID)reward.Index);

    public static bool IsMileageToken(this Cost cost) => cost.RewardType == REWARD_TYPE.TOKEN && MILEAGE_IDS.Contains((TOKEN_ID)cost.TableId);

    public static bool IsPriceToken(this Cost cost) => cost.RewardType == REWARD_TYPE.TOKEN && priceTokens.Contains((TOKEN_ID)cost.TableId);

    /// <summary>
    /// Makes rewards of an answer. Monster cards come last, added up by their groups. Orb points can become tickets, and what is left over.
    /// </summary>
    public static List<Reward> ToRewards(this List<NetRewardInfo> infos, bool isConvertOrbPoint, bool isSumOfCards = true)
    {
        var rewards = new List<Reward>();
        var cards = new List<(int Group, long Amount)>();
        foreach (var info in infos)
        {
            var type = (REWARD_TYPE)info.type;
            switch (type)
            {
                case REWARD_TYPE.ORB_POINT when isConvertOrbPoint:
                    var points = new Reward(info);
                    if (points.Amount >= GameUtil.ORB_POINT_PER_TICKET)
                        rewards.Add(points.ToOrbTicketReward());
                    if (points.TryOrbShardReward(out var rest))
                        rewards.Add(rest);
                    break;
                case REWARD_TYPE.MONSTER_CARD when isSumOfCards:
                    if (TableManager.Instance.MonsterCardTableData.FindData(info.idx) is not { } row)
                        break;
                    var amount = long.Parse(info.amount, CultureInfo.InvariantCulture);
                    var at = cards.FindIndex(card => card.Group == row.group_idx);
                    if (at < 0)
                        cards.Add((row.group_idx, amount));
                    else
                        cards[at] = (row.group_idx, cards[at].Amount + amount);
                    break;
                case REWARD_TYPE.ACHIEVEMENT:
                    break;
                default:
                    rewards.Add(new Reward(info));
                    break;
            }
        }
        foreach (var (group, amount) in cards)
            rewards.Add(new Reward(REWARD_TYPE.MONSTER_CARD, group, amount));
        return rewards;
    }

    /// <summary>Makes tickets of orb points; too few stay what they are.</summary>
    public static Reward ToOrbTicketReward(this Reward reward) =>
        reward.RewardType == REWARD_TYPE.ORB_POINT && reward.Amount >= GameUtil.ORB_POINT_PER_TICKET
            ? new Reward(REWARD_TYPE.ORB_TICKET, 0, reward.Amount / GameUtil.ORB_POINT_PER_TICKET)
            : reward;

    /// <summary>Finds the orb points that make no whole ticket; false when there are none.</summary>
    public static bool TryOrbShardReward(this Reward reward, out Reward rest)
    {
        rest = reward;
        if (reward.RewardType != REWARD_TYPE.ORB_POINT || reward.Amount % GameUtil.ORB_POINT_PER_TICKET == 0)
            return false;
        rest = new Reward(reward, reward.Amount % GameUtil.ORB_POINT_PER_TICKET);
        return true;
    }

    /// <summary>
    /// Adds up to one entry for each thing, in the order of their first coming; what has no amount counts as one. The first of a thing may
    /// keep that it has none.
    /// </summary>
    public static List<Reward> SortRewards(this List<Reward> rewards, bool keepsFirst = false)
    {
        var sorted = new List<Reward>();
        foreach (var reward in rewards)
        {
            var at = sorted.FindIndex(entry => entry.RewardType == reward.RewardType && entry.Index == reward.Index);
            if (reward.RewardType.IsBigAmount())
            {
                var sum = reward.GetBigAmount() + (at < 0 ? 0 : sorted[at].GetBigAmount());
                Put(new Reward(reward, sum.ToString(CultureInfo.InvariantCulture)));
                continue;
            }
            var amount = reward.Amount == 0 && (at >= 0 || !keepsFirst) ? 1 : reward.Amount;
            Put(new Reward(reward, at < 0 ? amount : sorted[at].Amount + amount));

            void Put(Reward merged)
            {
                if (at < 0)
                    sorted.Add(merged);
                else
                    sorted[at] = merged;
            }
        }
        return sorted;
    }

    /// <summary>Finds the grade by which summon rates are grouped; −1 for what no table has.</summary>
    public static int ToGrade(this Reward reward)
    {
        var tables = TableManager.Instance;
        return reward.RewardType switch
        {
            REWARD_TYPE.GOLD or REWARD_TYPE.DIAMOND or REWARD_TYPE.DIAMOND_PAID or REWARD_TYPE.STAT_POINT or REWARD_TYPE.EXP
                or REWARD_TYPE.BENEFIT or REWARD_TYPE.TOKEN or REWARD_TYPE.HERO_EXP or REWARD_TYPE.ORB_POINT or REWARD_TYPE.ORB_TICKET => 1,
            REWARD_TYPE.ITEM => tables.ItemTableData.FindData(reward.Index)?.grade ?? -1,
            REWARD_TYPE.EQUIPMENT => tables.EquipmentTableData.FindData(reward.Index)?.grade ?? -1,
            REWARD_TYPE.HERO => tables.HeroTableData.FindData(reward.Index)?.grade ?? -1,
            REWARD_TYPE.PET => tables.PetTableData.FindData(reward.Index)?.grade ?? -1,
            REWARD_TYPE.COSTUME => tables.CostumeTableData.FindData(reward.Index)?.grade ?? -1,
            _ => 0,
        };
    }
}
