/*
 * Shows the live account to rules that work on an IAccount. The members are explicit, so they are
 * reached through the interface only, and each forwards to the manager's data, tables or clock at
 * the moment of the call.
 */
namespace Quellmoor.Game;

/// <summary>Rules that the server knows too look at the account this way.</summary>
public sealed partial class UserManager : IAccount
{
    /// <summary>
    /// Stands in while no account is loaded, so that Player is never null. It is shared: a write to
    /// it would show up in later reads.
    /// </summary>
    private static readonly NetPlayerData nobody = new();

    TableManager IAccount.Tables => TableManager.Instance;

    DateTime IAccount.Now => TimeManager.Instance.UTCNow;

    NetPlayerData IAccount.Player => PlayerData ?? nobody;

    NetDailyQuestData IAccount.DailyQuest => DailyQuestData;

    NetWeeklyQuestData IAccount.WeeklyQuest => WeeklyQuestData;

    NetEventQuestData IAccount.EventQuest => EventQuestData;

    IEnumerable<NetBagData> IAccount.Heroes => StatData.HeroDatas.Values;

    long IAccount.GetCount(PLAY_HISTORY_TYPE type) => GetPlayHistoryData(type).count;

    long IAccount.GetSummons(GACHA_GROUP_TYPE group) => FindGachaHistory((int)group)?.total_count ?? 0;

    int IAccount.GetClearedStage(int stageGroupIdx) => FindStageClearData(stageGroupIdx)?.stage_idx ?? 0;

    /// <summary>
    /// The bag is also asked when the collected list exists but lacks the thing.
    /// </summary>
    NetBagData? IAccount.FindBag(BAG_TYPE type, int idx) => FindCollected(type)?.Find(thing => thing.attr_idx == idx) ?? FindBagData(type, idx);

    NetOrbEquipmentData? IAccount.FindOrb(ORB_EQUIP_SLOT_TYPE slot) => FindOrbEquipmentData(slot);

    NetTimeStampData? IAccount.FindTimeStamp(TIME_STAMP_EVENT_TYPE type) => FindTimeStamp((int)type);

    long IAccount.GetPurchases(int purchaseRewardIdx) => PurchaseManager.Instance.GetPurchases(purchaseRewardIdx);
}
