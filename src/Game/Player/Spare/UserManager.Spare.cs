using System.Globalization;

namespace Quellmoor.Game;

/// <summary>
/// What no window needs, hence internal: skills in slots, free summons, things that come without their record, and receipts to be forgotten.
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

    /// <summary>The player's own fighter rests a moment before its next skill.</summary>
    internal static void ApplyClientActiveSkillCoolTime()
    {
        if (GM.GetClient() is { } client)
            PlayerContext.SetGlobalCoolTime(client);
    }

    internal void UseStatPoint(int value) => ConsumeStatPoint(value);

    internal NetMasteryData? FindMasteryData(NetMasteryData masteryData) => FindMasteryData((MASTERY_TYPE)masteryData.type, masteryData.attr_idx);

    internal NetOrbEquipmentData? FindOrbEquipmentData(int slotType) => FindOrbEquipmentData((ORB_EQUIP_SLOT_TYPE)slotType);

    /// <summary>Nobody keeps it yet.</summary>
    internal NetBagData CreateBagData(BAG_TYPE bagType, int id, long amount) =>
        new() { pid = Pid, type = (int)bagType, attr_idx = id, amount = amount };

    /// <summary>Whoever does this before the server has answered takes from the player what he bought.</summary>
    internal void ClearPurchaseReceipt()
    {
        PurchaseReceipts.Clear();
        SavePurchaseReceipts();
    }

    internal void AddItemData(NetRewardInfo rewardInfo) => Add(ItemDatas, BAG_TYPE.ITEM, rewardInfo);

    internal void AddTokenData(NetRewardInfo rewardInfo) => Add(TokenDatas, BAG_TYPE.TOKEN, rewardInfo);

    private void Add(Dictionary<int, NetBagData> bag, BAG_TYPE type, NetRewardInfo reward) =>
        bag[reward.idx] = CreateBagData(type, reward.idx, long.TryParse(reward.amount, CultureInfo.InvariantCulture, out var amount) ? amount : 0);
}

/// <summary>How often a summon was free.</summary>
internal readonly record struct FreeGachaCount(int AttrIdx, int Count);
