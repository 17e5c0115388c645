namespace Quellmoor.Game;

/// <summary>
/// What a rule must know of an account that client and server count alike. Each side hands in the account that it has.
/// </summary>
public interface IAccount
{
    TableManager Tables { get; }

    DateTime Now { get; }

    NetPlayerData Player { get; }

    NetDailyQuestData DailyQuest { get; }

    NetWeeklyQuestData WeeklyQuest { get; }

    NetEventQuestData EventQuest { get; }

    IEnumerable<NetBagData> Heroes { get; }

    /// <summary>How often the player has done it since the account began.</summary>
    long GetCount(PLAY_HISTORY_TYPE type);

    /// <summary>How often the player has summoned in that group.</summary>
    long GetSummons(GACHA_GROUP_TYPE group);

    /// <summary>The highest stage beaten in that group; 0 is none.</summary>
    int GetClearedStage(int stageGroupIdx);

    NetBagData? FindBag(BAG_TYPE type, int idx);

    NetOrbEquipmentData? FindOrb(ORB_EQUIP_SLOT_TYPE slot);

    NetTimeStampData? FindTimeStamp(TIME_STAMP_EVENT_TYPE type);

    /// <summary>How often the package with these goods was bought.</summary>
    long GetPurchases(int purchaseRewardIdx);
}
