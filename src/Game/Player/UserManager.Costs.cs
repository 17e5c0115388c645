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
            // As the orb on the road counts them: so many grains are an orb.
            REWARD_TYPE.ORB_TICKET => (PlayerData?.orb_point ?? 0) / GameUtil.ORB_POINT_PER_TICKET,
            REWARD_TYPE.ORB_POINT => (PlayerData?.orb_point ?? 0) % GameUtil.ORB_POINT_PER_TICKET,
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

    public bool IsRewardRemain(REWARD_TYPE rewardType, int tableId) =>
        rewardType.IsBigAmount() ? GetRewardBigAmount(rewardType, tableId) > 0 : GetRewardAmount(rewardType, tableId) >= 1;

    /// <summary>Whether the player can pay it. What costs nothing cannot be paid.</summary>
    public bool HasCost(Cost cost)
    {
        if (cost.RewardType == REWARD_TYPE.TIME_STAMP)
            return GetTimeStampCanPay((TIME_STAMP_EVENT_TYPE)cost.TableId, out _);
        if (cost.IsZero)
            return false;
        return cost.RewardType.IsBigAmount() ? GetBigAmount(cost) >= cost.GetBigAmount() : GetAmount(cost) >= cost.Amount;
    }

    /// <summary>Whether the player can pay each of them; two costs of one kind are not added up.</summary>
    public bool HasCosts(List<Cost> costs) => costs.TrueForAll(HasCost);
}
