using System.Globalization;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// What the player can pay. Presses on an enhance button and digs in the mine count as paid before the server has heard of them.
/// </summary>
public sealed partial class UserManager
{
    public long GetRewardAmount(REWARD_TYPE type, int idx)
    {
        var owned = type switch
        {
            REWARD_TYPE.DIAMOND => Diamond,
            REWARD_TYPE.DIAMOND_PAID => PlayerData?.diamond_paid ?? 0,
            REWARD_TYPE.STAT_POINT => StatPoint,
            REWARD_TYPE.STAMINA => PlayerData?.stamina ?? 0,
            REWARD_TYPE.SILVER_KEY => PlayerData?.silver_key ?? 0,
            REWARD_TYPE.GOLDEN_KEY => PlayerData?.golden_key ?? 0,
            REWARD_TYPE.HEART_COIN => PlayerData?.heart_coin ?? 0,
            REWARD_TYPE.TRAINING_POINT => TrainingPoint,
            REWARD_TYPE.EQUIPMENT_POINT => EquipmentPoint,
            REWARD_TYPE.HERO_EXP => HeroExp,
            REWARD_TYPE.PET_EXP => PlayerData?.pet_exp ?? 0,
            REWARD_TYPE.ORDER_BASE_EXP => PlayerData?.order_base_exp ?? 0,
            REWARD_TYPE.TOKEN when idx == GameUtil.RELIC_TOKEN => (FindTokenBagData(idx)?.amount ?? 0) + PlayHistoryManager.Instance.UnconfirmedPickaxes,
            REWARD_TYPE.ITEM or REWARD_TYPE.EQUIPMENT or REWARD_TYPE.TOKEN or REWARD_TYPE.HERO or REWARD_TYPE.RELIC or REWARD_TYPE.PET or
                REWARD_TYPE.MONSTER_CARD => FindBagData(type, idx)?.amount ?? 0,
            _ => 0,
        };
        return owned - EnhanceManager.Instance.GetVirtualUse(type, idx).Amount;
    }

    public BigInteger GetRewardBigAmount(REWARD_TYPE type, int tableId)
    {
        var owned = type switch { REWARD_TYPE.EXP => Exp, REWARD_TYPE.GOLD => Gold, _ => 0 };
        return owned - EnhanceManager.Instance.GetVirtualUse(type, tableId).GetBigAmount();
    }

    public long GetAmount(Cost cost) => GetRewardAmount(cost.RewardType, cost.TableId);

    public BigInteger GetBigAmount(Cost cost) => GetRewardBigAmount(cost.RewardType, cost.TableId);

    public static bool IsBigValue(REWARD_TYPE rewardType) => rewardType == REWARD_TYPE.GOLD;

    public bool IsRewardRemain(REWARD_TYPE rewardType, int tableId) =>
        rewardType.IsBigAmount() ? GetRewardBigAmount(rewardType, tableId) > 0 : GetRewardAmount(rewardType, tableId) >= 1;

    /// <summary>What costs nothing cannot be paid.</summary>
    public bool HasCost(Cost cost)
    {
        if (cost.RewardType == REWARD_TYPE.TIME_STAMP)
            return GetTimeStampCanPay((TIME_STAMP_EVENT_TYPE)cost.TableId, out _);
        if (cost.IsZero)
            return false;
        return cost.RewardType.IsBigAmount() ? GetBigAmount(cost) >= cost.GetBigAmount() : GetAmount(cost) >= cost.Amount;
    }

    /// <summary>Each for itself: two costs of one kind are not added up.</summary>
    public bool HasCosts(List<Cost> costs) => costs.TrueForAll(HasCost);

    /// <summary>Takes it off this copy; the server says later how it really stands.</summary>
    public void ConsumeCost(Cost cost)
    {
        switch (cost.RewardType)
        {
            case REWARD_TYPE.GOLD: ConsumeGold(cost.GetBigAmount()); break;
            case REWARD_TYPE.ITEM: ConsumeItem(cost); break;
            case REWARD_TYPE.STAT_POINT: ConsumeStatPoint(cost.Amount); break;
            case REWARD_TYPE.TOKEN: ConsumeToken(cost); break;
        }
        SetRefreshEvent(REFRESH_EVENT_TYPE.COST);
    }

    public void ConsumeCosts(List<Cost> costs) => costs.ForEach(ConsumeCost);

    public bool TryConsumeCost(Cost cost) => TryConsumeCosts([cost]);

    public bool TryConsumeCosts(List<Cost> costs)
    {
        if (!HasCosts(costs))
            return false;
        ConsumeCosts(costs);
        return true;
    }

    public void ConsumeGold(BigInteger value) => SetGold(Gold - value);

    public void SetGold(BigInteger value)
    {
        if (PlayerData is { } player)
            player.gold = value.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Those that were paid for go first.</summary>
    public void ConsumeDiamond(long value)
    {
        if (PlayerData is not { } player)
            return;
        var paid = Math.Min(value, player.diamond_paid);
        player.diamond_paid -= paid;
        player.diamond -= value - paid;
    }

    public void ConsumeItem(Cost cost) => Consume(FindItemBagData(cost.TableId), cost, REFRESH_EVENT_TYPE.ITEM, "아이템 부족");

    public void ConsumeToken(Cost cost) => Consume(FindTokenBagData(cost.TableId), cost, REFRESH_EVENT_TYPE.COST, "토큰 부족");

    /// <summary>The same things together, where the first of them stood.</summary>
    public static List<Reward> SortRewards(List<Reward> rewards)
    {
        var sorted = new List<Reward>();
        foreach (var reward in rewards)
        {
            var amount = reward.Amount == 0 ? 1 : reward.Amount;
            var place = sorted.FindIndex(known => known.RewardType == reward.RewardType && known.Index == reward.Index);
            if (place < 0)
                sorted.Add(reward with { Amount = amount });
            else
                sorted[place] = sorted[place] with { Amount = sorted[place].Amount + amount };
        }
        return sorted;
    }

    private void Consume(NetBagData? owned, Cost cost, REFRESH_EVENT_TYPE refresh, string error)
    {
        if (owned is null || owned.amount < cost.Amount)
        {
            Log.Error(error);
            return;
        }
        owned.amount -= cost.Amount;
        SetRefreshEvent(refresh);
    }
}
