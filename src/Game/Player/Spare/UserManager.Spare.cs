using System.Globalization;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// Skills in slots, free summons, things that come without their record, costs that are taken off this copy before the server answers, and
/// receipts to be forgotten.
/// </summary>
public sealed partial class UserManager
{
    /// <summary>By their slots. Heroes choose their skills by themselves: no server fills them.</summary>
    internal NetBagData?[] ActiveSkillData { get; set; } = [];

    internal List<FreeGachaCount> FreeGachas { get; } = [];

    /// <summary>-1 for an empty slot.</summary>
    internal int FindActiveSkill(SKILL_SLOT_TYPE type) => ActiveSkillData.ElementAtOrDefault((int)type)?.attr_idx ?? -1;

    /// <summary>The slot of that skill; -1 is none.</summary>
    internal int FindActiveSkillIndex(int skillAttrId) => Array.FindIndex(ActiveSkillData, skill => skill?.attr_idx == skillAttrId);

    internal bool IsActiveSkillSlot(int slotIndex) => ActiveSkillData.ElementAtOrDefault(slotIndex) is not null;

    internal bool IsEquipedSkill(int idx) => FindActiveSkillIndex(idx) >= 0;

    internal void SetFreeGacha(FreeGachaCount freeGachaCount)
    {
        FreeGachas.RemoveAll(known => known.AttrIdx == freeGachaCount.AttrIdx);
        FreeGachas.Add(freeGachaCount);
    }

    /// <summary>Lets the player's own fighter rest a moment before its next skill.</summary>
    internal static void ApplyClientActiveSkillCoolTime()
    {
        if (GM.GetClient() is { } client)
            PlayerContext.SetGlobalCoolTime(client);
    }

    internal void UseStatPoint(int value) => ConsumeStatPoint(value);

    internal NetMasteryData? FindMasteryData(NetMasteryData masteryData) => FindMasteryData((MASTERY_TYPE)masteryData.type, masteryData.attr_idx);

    internal NetOrbEquipmentData? FindOrbEquipmentData(int slotType) => FindOrbEquipmentData((ORB_EQUIP_SLOT_TYPE)slotType);

    internal NetHeroDeckData? FindHeroDeckData(int deckIdx) => FindHeroDeckData((DECK_TYPE)deckIdx);

    /// <summary>Nobody keeps it yet.</summary>
    internal NetBagData CreateBagData(BAG_TYPE bagType, int id, long amount) =>
        new() { pid = Pid, type = (int)bagType, attr_idx = id, amount = amount };

    /// <summary>Forgets open purchases. Whoever does this before the server has answered takes from the player what he bought.</summary>
    internal void ClearPurchaseReceipt()
    {
        PurchaseReceipts.Clear();
        SavePurchaseReceipts();
    }

    internal void AddItemData(NetRewardInfo rewardInfo) => Add(ItemDatas, BAG_TYPE.ITEM, rewardInfo);

    internal void AddTokenData(NetRewardInfo rewardInfo) => Add(TokenDatas, BAG_TYPE.TOKEN, rewardInfo);

    private void Add(Dictionary<int, NetBagData> bag, BAG_TYPE type, NetRewardInfo reward) =>
        bag[reward.idx] = CreateBagData(type, reward.idx, long.TryParse(reward.amount, CultureInfo.InvariantCulture, out var amount) ? amount : 0);

    public NetBenefitScheduleData? FindBenefitScheduleData(int idx) => StatData.FindBenefitScheduleData(idx);

    public static bool IsBigValue(REWARD_TYPE rewardType) => rewardType == REWARD_TYPE.GOLD;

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

    /// <summary>Takes diamonds; those that were paid for go first.</summary>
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

    public static int GetTimeStampMaxCount(TIME_STAMP_EVENT_TYPE type) => TableManager.Instance.TimeStampTableData.FindData(type)?.max_count ?? 0;

    public bool GetTimeStampWillReset(TIME_STAMP_EVENT_TYPE type, DateTime utcNow, out DateTime nextResetTime, out DateTime nextCoolDownTime) =>
        TimeStampRules.WillReset(this, type, utcNow, out nextResetTime, out nextCoolDownTime);

    /// <summary>Whether the training can go on, with the presses that are under way.</summary>
    public bool IsTrainingAvailable(int masteryIdx)
    {
        if (TableManager.Instance.TrainingRankTableData.FindData(TrainingRank) is not { } rank)
            return false;
        var level = EnhanceManager.Instance.GetTargetLevel(EnhanceManager.TYPE.TRAINING, masteryIdx);
        if (level == 0)
            level = GetMasteryLevel(MASTERY_TYPE.TRAINING, masteryIdx);
        return level < rank.max_level && TrainingPoint > 0;
    }

    public List<NetProgressiveRewardData> FindProgressiveRewardDatas(PROGRESSIVE_REWARD_TYPE rewardType) =>
        ProgressiveRewardData.FindAll(reward => reward.type == (int)rewardType);

    public int ServerPlayerGroupIdx => PlayerData?.group_idx ?? 0;

    /// <summary>Digits and nothing else.</summary>
    public static bool IsValidBigIntegerString(string value) => value.Length > 0 && value.All(char.IsAsciiDigit);

    public void ConsumeStatPoint(long value) => AddStatPoint(-value);

    public void AddStatPoint(long value)
    {
        if (PlayerData is { } player)
            player.stat_point += value;
    }

    public BATTLE_TYPE GetStageBattleType() => StageInfo.BattleType;

    public void ClearStageFinishData() => StageFinishData = null;

    public int GetBestEventStageIndex() => TableManager.Instance.DungeonGroupTableData.Infos
        .Where(static dungeon => dungeon.stage_type == STAGE_CONTENTS_TYPE.EVENT)
        .Select(dungeon => GetCurrentDungeonClearStage(dungeon.stage_group_idx, dungeon.idx)).DefaultIfEmpty().Max();

    /// <summary>On the board of the stages; 0 is none.</summary>
    public int Rank => FindRankInfo(RANK_TYPE.STAGE)?.rank ?? 0;
}

/// <summary>How often a summon was free.</summary>
internal readonly record struct FreeGachaCount(int AttrIdx, int Count);
