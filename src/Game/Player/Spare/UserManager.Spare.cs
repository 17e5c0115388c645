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

    /// <summary>Whoever does this before the server has answered takes from the player what he bought.</summary>
    internal void ClearPurchaseReceipt()
    {
        PurchaseReceipts.Clear();
        SavePurchaseReceipts();
    }

    internal void AddItemData(NetRewardInfo rewardInfo) => Add(ItemDatas, BAG_TYPE.ITEM, rewardInfo);

    internal void AddTokenData(NetRewardInfo rewardInfo) => Add(TokenDatas, BAG_TYPE.TOKEN, rewardInfo);

    private static void Add(Dictionary<int, NetBagData> bag, BAG_TYPE type, NetRewardInfo reward) => bag[reward.idx] = new NetBagData
    {
        type = (int)type,
        attr_idx = reward.idx,
        amount = long.TryParse(reward.amount, CultureInfo.InvariantCulture, out var amount) ? amount : 0,
    };
}

/// <summary>How often a summon was free.</summary>
internal readonly record struct FreeGachaCount(int AttrIdx, int Count);
