/*
 * Gives each server command its own class, whose Send turns typed arguments into key and value
 * pairs and passes them with the command's name to the inherited Send. NetNotify types take no
 * callback. NetRequest and NetGains types take one whose argument is the class itself, so a caller
 * reads the answer from that object's fields. No class here assigns those fields or checks its
 * arguments. The command and key strings are what the server sees, so they must keep their
 * spelling even if C# names change. Lists of serial codes pass through SerialCodes at the end.
 */
using System.Text.Json.Nodes;

namespace Quellmoor.Game;

// Requests that servers know and no window of this client sends. The small server refuses them like any other that it does not offer.

// Rooms and the town.

public sealed class NetStartRoomGame : NetNotify
{
    /// <summary>
    /// A call with one string cannot match this method without parameters, so it reaches the
    /// inherited Send.
    /// </summary>
    public void Send() => Send("startRoomGame");
}

public sealed class NetRoomChat : NetNotify
{
    /// <summary>
    /// The pair is what sends the inner call to the base class. With the command's name alone it
    /// would match this very method and call itself until the stack ran out.
    /// </summary>
    public void Send(string in_message) => Send("roomChat", ("message", in_message));
}

public sealed class NetChangeRoomPassword : NetNotify
{
    /// <summary>
    /// As with NetRoomChat, the second argument keeps this method from calling itself. The text is
    /// passed on unchanged, an empty one included.
    /// </summary>
    public void Send(string in_password) => Send("changeRoomPassword", ("password", in_password));
}

public sealed class NetFinishRaid : NetNotify
{
    /// <summary>
    /// The caller supplies both values and nothing is worked out here. The flag is an int, so it
    /// travels as a number and not as true or false.
    /// </summary>
    public void Send(long in_authValue, int in_clearFlag) => Send("finishRaid", ("authValue", in_authValue), ("clearFlag", in_clearFlag));
}

public sealed class NetGetWorldList : NetRequest<NetGetWorldList>
{
    /// <summary>
    /// Null until an answer fills it, because no initializer makes an empty list. The same holds
    /// for the other lists, records and texts that the requests here declare, so read them in the
    /// callback.
    /// </summary>
    public List<NetWorldInfo> list;

    /// <summary>
    /// Tells the base class that this answer has no result code. NetGetRaidRankList does the same;
    /// the other requests here keep the inherited setting.
    /// </summary>
    protected override bool HasResultCode => false;

    public void Send(Action<NetGetWorldList> callback) => Send("getWorldList", callback);
}

public sealed class NetUpdatePlayerShape : NetRequest<NetUpdatePlayerShape>
{
    /// <summary>
    /// Only the command's name goes out, so a caller cannot hand over a look here.
    /// </summary>
    public void Send(Action<NetUpdatePlayerShape> callback) => Send("updatePlayerShape", callback);
}

// Growth.

public sealed class NetRevertStat : NetRequest<NetRevertStat>
{
    public List<NetMasteryData> masteryList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    /// <summary>
    /// Names the stat but no level; NetChangeStatLevel is the one that takes a level to go to.
    /// </summary>
    public void Send(int in_statEnhanceIdx, Action<NetRevertStat> callback) => Send("revertStat", callback, ("statEnhanceIdx", in_statEnhanceIdx));
}

public sealed class NetChangeStatLevel : NetRequest<NetChangeStatLevel>
{
    public List<NetMasteryData> masteryList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    /// <summary>
    /// Both arguments are int, so the compiler does not notice when they are swapped: the stat
    /// comes first, then the level.
    /// </summary>
    public void Send(int in_statEnhanceIdx, int in_targetLevel, Action<NetChangeStatLevel> callback) =>
        Send("changeStatLevel", callback, ("statEnhanceIdx", in_statEnhanceIdx), ("targetLevel", in_targetLevel));
}

/// <summary>
/// Derives from NetGains and declares no answer fields of its own, so what the callback can read
/// comes from that base.
/// </summary>
public sealed class NetMonsterCardSellAllByGroup : NetGains<NetMonsterCardSellAllByGroup>
{
    public void Send(int in_monsterCardGroupIdx, Action<NetMonsterCardSellAllByGroup> callback) =>
        Send("monsterCardSellAllByGroup", callback, ("monsterCardGroupIdx", in_monsterCardGroupIdx));
}

public sealed class NetReceiveHeroGachaBonusReward : NetGains<NetReceiveHeroGachaBonusReward>
{
    /// <summary>
    /// The count goes out as given; zero and negative numbers are not stopped here.
    /// </summary>
    public void Send(int in_rewardCount, Action<NetReceiveHeroGachaBonusReward> callback) =>
        Send("receiveHeroGachaBonusReward", callback, ("rewardCount", in_rewardCount));
}

public sealed class NetLockEquipment : NetRequest<NetLockEquipment>
{
    public List<NetBagData> bagList;

    /// <summary>
    /// The wanted state is an argument, so one class serves for both states. It is an int and goes
    /// out as a number.
    /// </summary>
    public void Send(int in_equipmentIdx, int in_isLock, Action<NetLockEquipment> callback) =>
        Send("lockEquipment", callback, ("equipmentIdx", in_equipmentIdx), ("isLock", in_isLock));
}

/// <summary>
/// The four flags travel in one message, so a change to one slot means sending a value for the
/// other three as well.
/// </summary>
public sealed class NetLockEquipmentTraitDeckSlot : NetRequest<NetLockEquipmentTraitDeckSlot>
{
    public NetTraitDeckData traitDeck;

    /// <summary>
    /// Slots are counted from 0, so the third flag goes out as "slot2Lock".
    /// </summary>
    public void Send(int in_equipmentIdx, int in_slot0Lock, int in_slot1Lock, int in_slot2Lock, int in_slot3Lock, Action<NetLockEquipmentTraitDeckSlot> callback) =>
        Send("lockEquipmentTraitDeckSlot", callback, ("equipmentIdx", in_equipmentIdx), ("slot0Lock", in_slot0Lock), ("slot1Lock", in_slot1Lock), ("slot2Lock", in_slot2Lock), ("slot3Lock", in_slot3Lock));
}

public sealed class NetRerollEquipmentTraitDeckSlot : NetRequest<NetRerollEquipmentTraitDeckSlot>
{
    /// <summary>
    /// The deck comes with player properties and bag entries here, while
    /// NetLockEquipmentTraitDeckSlot declares the deck alone. A handler for this answer has more to
    /// apply.
    /// </summary>
    public NetTraitDeckData traitDeck;
    public List<NetIntStringPairInfo> updatedPlayerProperties;
    public List<NetBagData> bagList;

    /// <summary>
    /// Sends the locks again with the reroll and does not refer to an earlier lock request. The
    /// cost index stands before the locks, and as all six are int, an argument list copied from the
    /// lock request needs care.
    /// </summary>
    public void Send(int in_equipmentIdx, int in_costIndex, int in_slot0Lock, int in_slot1Lock, int in_slot2Lock, int in_slot3Lock, Action<NetRerollEquipmentTraitDeckSlot> callback) =>
        Send("rerollEquipmentTraitDeckSlot", callback, ("equipmentIdx", in_equipmentIdx), ("costIndex", in_costIndex), ("slot0Lock", in_slot0Lock), ("slot1Lock", in_slot1Lock), ("slot2Lock", in_slot2Lock), ("slot3Lock", in_slot3Lock));
}

// Clothes.

public sealed class NetCostumeSellAll : NetGains<NetCostumeSellAll>
{
    public void Send(int in_heroIdx, Action<NetCostumeSellAll> callback) => Send("costumeSellAll", callback, ("heroIdx", in_heroIdx));
}

public sealed class NetCosmeticSell : NetGains<NetCosmeticSell>
{
    /// <summary>
    /// The index comes first and the amount second. Both are int, so a swap compiles.
    /// </summary>
    public void Send(int in_cosmeticIdx, int in_amount, Action<NetCosmeticSell> callback) =>
        Send("cosmeticSell", callback, ("cosmeticIdx", in_cosmeticIdx), ("amount", in_amount));
}

public sealed class NetCosmeticSellAll : NetGains<NetCosmeticSellAll>
{
    /// <summary>
    /// Takes no filter, unlike NetCostumeSellAll, which names a hero. A caller cannot limit what is
    /// sold.
    /// </summary>
    public void Send(Action<NetCosmeticSellAll> callback) => Send("cosmeticSellAll", callback);
}

public sealed class NetCosmeticGacha : NetGains<NetCosmeticGacha>
{
    /// <summary>
    /// Comes on top of what NetGains carries. NetCosmeticGachaCountReward declares the same field,
    /// so one piece of code can take in the list from either answer.
    /// </summary>
    public List<NetProgressiveRewardData> progressiveRewardList;

    public void Send(int in_cosmeticGachaIdx, int in_is10, Action<NetCosmeticGacha> callback) =>
        Send("cosmeticGacha", callback, ("cosmeticGachaIdx", in_cosmeticGachaIdx), ("is10", in_is10));
}

public sealed class NetCosmeticGachaCountReward : NetGains<NetCosmeticGachaCountReward>
{
    public List<NetProgressiveRewardData> progressiveRewardList;

    /// <summary>
    /// Names one gacha and one order, so rewards for several orders take several calls.
    /// </summary>
    public void Send(int in_cosmeticGachaIdx, int in_targetOrder, Action<NetCosmeticGachaCountReward> callback) =>
        Send("cosmeticGachaCountReward", callback, ("cosmeticGachaIdx", in_cosmeticGachaIdx), ("targetOrder", in_targetOrder));
}

public sealed class NetCosmeticEquip : NetRequest<NetCosmeticEquip>
{
    public NetCosmeticEquipData cosmeticEquip;

    /// <summary>
    /// Sends head, face and cape each time. Whoever wants to change only the head must still pass
    /// values for the other two, as none can be left out.
    /// </summary>
    public void Send(int in_heroIdx, int in_cosmeticHeadIdx, int in_cosmeticFaceIdx, int in_cosmeticCapeIdx, Action<NetCosmeticEquip> callback) =>
        Send("cosmeticEquip", callback, ("heroIdx", in_heroIdx), ("cosmeticHeadIdx", in_cosmeticHeadIdx), ("cosmeticFaceIdx", in_cosmeticFaceIdx), ("cosmeticCapeIdx", in_cosmeticCapeIdx));
}

// The player and others.

public sealed class NetChangePlayerGrade : NetRequest<NetChangePlayerGrade>
{
    /// <summary>
    /// Zero before any answer, since an int cannot be null, so zero alone does not show that an
    /// answer came. Send does not copy the target grade into it.
    /// </summary>
    public int selectedGrade;

    public void Send(int in_targetGrade, Action<NetChangePlayerGrade> callback) =>
        Send("changePlayerGrade", callback, ("targetGrade", in_targetGrade));
}

public sealed class NetGetPlayerOverviewByName : NetRequest<NetGetPlayerOverviewByName>
{
    public List<NetPlayerOverviewData> overviewList;
    public int page;
    public int countPerPage;
    /// <summary>
    /// Counts entries and not pages. With a totalCount of 45 and a countPerPage of 20, the caller
    /// gets 45 / 20 rounded up, which is 3 pages. NetGetRaidRankList declares a number of pages
    /// instead.
    /// </summary>
    public int totalCount;

    /// <summary>
    /// The page number goes out unchanged, so whether counting starts at 0 or 1 is not settled
    /// here.
    /// </summary>
    public void Send(string in_targetName, int in_page, int in_countPerPage, Action<NetGetPlayerOverviewByName> callback) =>
        Send("getPlayerOverviewByName", callback, ("targetName", in_targetName), ("page", in_page), ("countPerPage", in_countPerPage));
}

public sealed class NetGetPlayerAbilityData : NetRequest<NetGetPlayerAbilityData>
{
    public NetPlayerShapeInfo shape;
    public List<NetMasteryData> masteryList;

    /// <summary>
    /// The key is "gamedb_idx" here and "gameDBIdx" in NetGetPlayerSnapshotBySerialCode. Do not
    /// make them alike, since the server receives these exact strings.
    /// </summary>
    public void Send(long in_targetPid, int in_gamedb_idx, Action<NetGetPlayerAbilityData> callback) =>
        Send("getPlayerAbilityData", callback, ("targetPid", in_targetPid), ("gamedb_idx", in_gamedb_idx));
}

public sealed class NetGetTimeStampList : NetRequest<NetGetTimeStampList>
{
    public List<NetTimeStampData> timeStampList;

    public void Send(Action<NetGetTimeStampList> callback) => Send("getTimeStampList", callback);
}

public sealed class NetUpdateStaminaTimeStamp : NetRequest<NetUpdateStaminaTimeStamp>
{
    /// <summary>
    /// One stamp, where NetGetTimeStampList brings a list. To keep a loaded list current, the
    /// caller has to replace the matching entry.
    /// </summary>
    public NetTimeStampData timeStamp;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    /// <summary>
    /// The caller works out the count; no clock is read here.
    /// </summary>
    public void Send(int in_updateCount, Action<NetUpdateStaminaTimeStamp> callback) =>
        Send("updateStaminaTimeStamp", callback, ("updateCount", in_updateCount));
}

public sealed class NetChangePlayerGender : NetRequest<NetChangePlayerGender>
{
    /// <summary>
    /// Shares its name with the key that is sent but is a separate value: Send does not store its
    /// argument here, so the field stays zero until an answer fills it.
    /// </summary>
    public int gender;

    public void Send(int in_gender, Action<NetChangePlayerGender> callback) => Send("changePlayerGender", callback, ("gender", in_gender));
}

public sealed class NetGetNotifications : NetRequest<NetGetNotifications>
{
    public List<NetNotificationData> notificationList;

    public void Send(Action<NetGetNotifications> callback) => Send("getNotifications", callback);
}

public sealed class NetRemoveNotification : NetRequest<NetRemoveNotification>
{
    /// <summary>
    /// Picks by type, with no number for a single record, so the caller cannot name one among
    /// several of the same type.
    /// </summary>
    public void Send(int in_type, Action<NetRemoveNotification> callback) => Send("removeNotification", callback, ("type", in_type));
}

public sealed class NetGetSanctionList : NetRequest<NetGetSanctionList>
{
    public List<NetSanctionData> sanctionList;

    public void Send(Action<NetGetSanctionList> callback) => Send("getSanctionList", callback);
}

public sealed class NetGetLogInOutDate : NetRequest<NetGetLogInOutDate>
{
    /// <summary>
    /// Both dates are text here, while the records use DateTime. The reader has to parse them, and
    /// must expect null before an answer.
    /// </summary>
    public string loginDate;
    public string logoutDate;

    /// <summary>
    /// Takes no player number, so a caller cannot choose whose dates to ask for.
    /// </summary>
    public void Send(Action<NetGetLogInOutDate> callback) => Send("getLogInOutDate", callback);
}

public sealed class NetGetBenefitScheduleList : NetRequest<NetGetBenefitScheduleList>
{
    public List<NetBenefitScheduleData> scheduleList;

    public void Send(Action<NetGetBenefitScheduleList> callback) => Send("getBenefitScheduleList", callback);
}

public sealed class NetUpdateTotalAtk : NetRequest<NetUpdateTotalAtk>
{
    /// <summary>
    /// The strength is text, so the caller has to format it. The pair must stay: with only the name
    /// and the callback, the call would match this method and never end.
    /// </summary>
    public void Send(string in_totalAtk, Action<NetUpdateTotalAtk> callback) => Send("updateTotalAtk", callback, ("totalAtk", in_totalAtk));
}

public sealed class NetRewardAds : NetRequest<NetRewardAds>
{
    /// <summary>
    /// The answer has four places for changes: bag, masteries, benefits and player properties. A
    /// handler that reads only the bag would miss the rest.
    /// </summary>
    public List<NetBagData> bagList;
    public List<NetMasteryData> masteryList;
    public List<NetBenefitData> benefitList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(int in_adsIdx, Action<NetRewardAds> callback) => Send("rewardAds", callback, ("adsIdx", in_adsIdx));
}

// Things that are mixed, blessed, put together and ground.

public sealed class NetMixCostumeMultiple : NetRequest<NetMixCostumeMultiple>
{
    /// <summary>
    /// The three lists keep new, changed and removed objects apart. Their elements are typed only
    /// as NetData, so a reader has to find out the actual type of each before using its fields.
    /// </summary>
    public List<NetData> insertedObjects;
    public List<NetData> updatedObjects;
    public List<NetData> deletedObjects;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    /// <summary>At most twenty.</summary>
    public void Send(IReadOnlyList<long> in_serialCodes, Action<NetMixCostumeMultiple> callback) => Send("mixCostumeMultiple", callback, SerialCodes.Number(in_serialCodes, 1));
}

public sealed class NetUpgradeEquipment : NetRequest<NetUpgradeEquipment>
{
    public List<NetData> insertedObjects;
    public List<NetData> updatedObjects;
    public List<NetData> deletedObjects;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    /// <summary>
    /// Names the piece by a long serial code, while NetLockEquipment uses an int index. An index
    /// passed here would compile, because int widens to long, but it would be the wrong kind of
    /// number.
    /// </summary>
    public void Send(long in_serialCode, Action<NetUpgradeEquipment> callback) => Send("upgradeEquipment", callback, ("serialCode", in_serialCode));
}

public sealed class NetBlessEquipment : NetRequest<NetBlessEquipment>
{
    /// <summary>
    /// There is no list of inserted objects here, unlike in NetUpgradeEquipment, so code written
    /// for that answer does not fit this one.
    /// </summary>
    public List<NetData> updatedObjects;
    public List<NetData> deletedObjects;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(long in_serialCode, int in_itemIdx, Action<NetBlessEquipment> callback) =>
        Send("blessEquipment", callback, ("serialCode", in_serialCode), ("itemIdx", in_itemIdx));
}

/// <summary>
/// Begins with an assembleIdx, while NetFinishItemAssemble asks for an assembleSerialCode. The
/// caller must get hold of that code between the two calls.
/// </summary>
public sealed class NetStartItemAssemble : NetRequest<NetStartItemAssemble>
{
    public List<NetData> insertedObjects;
    public List<NetData> updatedObjects;
    public List<NetData> deletedObjects;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(int in_assembleIdx, long in_baseItemSerialCode, Action<NetStartItemAssemble> callback) =>
        Send("startItemAssemble", callback, ("assembleIdx", in_assembleIdx), ("baseItemSerialCode", in_baseItemSerialCode));
}

public sealed class NetFinishItemAssemble : NetRequest<NetFinishItemAssemble>
{
    /// <summary>
    /// A level and not a yes or no. It is also zero before an answer, so read it only in the
    /// callback.
    /// </summary>
    public int successLevel;
    public List<NetData> insertedObjects;
    public List<NetData> updatedObjects;
    public List<NetData> deletedObjects;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    /// <summary>
    /// The second value is a long, not an int like the flags of other requests here, and is passed
    /// on unchanged.
    /// </summary>
    public void Send(long in_assembleSerialCode, long in_useDiamond, Action<NetFinishItemAssemble> callback) =>
        Send("finishItemAssemble", callback, ("assembleSerialCode", in_assembleSerialCode), ("useDiamond", in_useDiamond));
}

public sealed class NetMixPetMultiple : NetRequest<NetMixPetMultiple>
{
    /// <summary>
    /// The same four fields as in NetMixCostumeMultiple, but declared separately, so a change to
    /// one class does not reach the other.
    /// </summary>
    public List<NetData> insertedObjects;
    public List<NetData> updatedObjects;
    public List<NetData> deletedObjects;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    /// <summary>At most twenty.</summary>
    public void Send(IReadOnlyList<long> in_serialCodes, Action<NetMixPetMultiple> callback) => Send("mixPetMultiple", callback, SerialCodes.Number(in_serialCodes, 1));
}

/// <summary>
/// Numbers its keys from 0, so the first code goes out as serialCode0 and the twentieth as
/// serialCode19. The mixing requests start at serialCode1; with their start, each code here would
/// land under the next key.
/// </summary>
public sealed class NetGrindJewel : NetRequest<NetGrindJewel>
{
    public List<NetRewardInfo> rewardList;
    /// <summary>
    /// Plain numbers here, where the mixing requests have a List&lt;NetData&gt; of the same name.
    /// One handler cannot take both.
    /// </summary>
    public List<long> deletedObjects;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    /// <summary>At most twenty.</summary>
    public void Send(IReadOnlyList<long> in_serialCodes, Action<NetGrindJewel> callback) => Send("grindJewel", callback, SerialCodes.Number(in_serialCodes, 0));
}

public sealed class NetGrindJewelByGrade : NetRequest<NetGrindJewelByGrade>
{
    public List<NetRewardInfo> rewardList;
    public List<long> deletedObjects;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    /// <summary>
    /// Grades are counted from 1, and all six keys go out on each call, even for a value of 0. Only
    /// the order of the arguments tells the grades apart.
    /// </summary>
    public void Send(int in_grade1, int in_grade2, int in_grade3, int in_grade4, int in_grade5, int in_grade6, Action<NetGrindJewelByGrade> callback) =>
        Send("grindJewelByGrade", callback, ("grade1", in_grade1), ("grade2", in_grade2), ("grade3", in_grade3), ("grade4", in_grade4), ("grade5", in_grade5), ("grade6", in_grade6));
}

// What waits, passes and challenges.

public sealed class NetGetIdleRewardInfo : NetRequest<NetGetIdleRewardInfo>
{
    public NetTimeStampData timeStamp;
    /// <summary>
    /// Common and rare rewards are kept in two lists, so a full total needs both.
    /// </summary>
    public List<NetRewardInfo> commonRewardInfoList;
    public List<NetRewardInfo> rareRewardInfoList;

    public void Send(Action<NetGetIdleRewardInfo> callback) => Send("getIdleRewardInfo", callback);
}

/// <summary>
/// Has the fields of NetGetIdleRewardInfo and adds bag entries and player properties. Those two are
/// what a handler must apply after taking the reward; the asking request has no place for them.
/// </summary>
public sealed class NetReceiveIdleReward : NetRequest<NetReceiveIdleReward>
{
    public NetTimeStampData timeStamp;
    public List<NetRewardInfo> commonRewardInfoList;
    public List<NetRewardInfo> rareRewardInfoList;
    public List<NetBagData> bagList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    /// <summary>
    /// Nothing that was shown earlier is passed back, so use the lists of this answer and not those
    /// kept from NetGetIdleRewardInfo.
    /// </summary>
    public void Send(Action<NetReceiveIdleReward> callback) => Send("receiveIdleReward", callback);
}

public sealed class NetReceiveIdleRewardPack : NetRequest<NetReceiveIdleRewardPack>
{
    /// <summary>
    /// A list of stamps, where NetReceiveIdleReward has a single one, and the rewards are not split
    /// into common and rare.
    /// </summary>
    public List<NetTimeStampData> timeStampList;
    public List<NetRewardInfo> rewardInfoList;
    public List<NetBagData> bagList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(int in_idleRewardPackType, Action<NetReceiveIdleRewardPack> callback) =>
        Send("receiveIdleRewardPack", callback, ("idleRewardPackType", in_idleRewardPackType));
}

public sealed class NetUpdateBattlePass : NetRequest<NetUpdateBattlePass>
{
    public NetBattlePassData battlePassInfo;

    /// <summary>
    /// Nothing is added up here: the number given is the number sent.
    /// </summary>
    public void Send(int in_battlePassIdx, int in_point, Action<NetUpdateBattlePass> callback) =>
        Send("updateBattlePass", callback, ("battlePassIdx", in_battlePassIdx), ("point", in_point));
}

public sealed class NetGetChallengeList : NetRequest<NetGetChallengeList>
{
    public List<NetChallengeData> challengeList;

    public void Send(Action<NetGetChallengeList> callback) => Send("getChallengeList", callback);
}

public sealed class NetGetChallengeQuestList : NetRequest<NetGetChallengeQuestList>
{
    public List<NetChallengeQuestData> challengeQuestList;

    /// <summary>
    /// Asks for one challenge at a time, so quests of several challenges take several calls.
    /// </summary>
    public void Send(int in_challengeIdx, Action<NetGetChallengeQuestList> callback) =>
        Send("getChallengeQuestList", callback, ("challengeIdx", in_challengeIdx));
}

public sealed class NetStartChallenge : NetRequest<NetStartChallenge>
{
    /// <summary>
    /// One record of the type that NetGetChallengeList brings as a list, so a caller can put it
    /// into the list already loaded.
    /// </summary>
    public NetChallengeData challenge;

    public void Send(int in_challengeIdx, Action<NetStartChallenge> callback) => Send("startChallenge", callback, ("challengeIdx", in_challengeIdx));
}

/// <summary>
/// One progress count goes with the whole list, so quests that moved by different amounts need
/// separate calls.
/// </summary>
public sealed class NetUpdateChallengeQuestList : NetRequest<NetUpdateChallengeQuestList>
{
    public List<NetChallengeQuestData> challengeQuestList;

    /// <summary>
    /// Each number becomes a new JsonNode in a new JsonArray, because a node can have only one
    /// parent. The list 3, 7 goes out as [3,7]. Order and duplicates stay, an empty list gives an
    /// empty array, and null throws before anything is sent.
    /// </summary>
    public void Send(List<int> in_challengeQuestIdxList, long in_progressCount, Action<NetUpdateChallengeQuestList> callback) =>
        Send("updateChallengeQuestList", callback, ("challengeQuestIdxList", new JsonArray([.. in_challengeQuestIdxList.Select(static idx => (JsonNode)idx)])), ("progressCount", in_progressCount));
}

public sealed class NetRewardChallenge : NetGains<NetRewardChallenge>
{
    public NetChallengeData challenge;

    public void Send(int in_challengeIdx, int in_stepCount, Action<NetRewardChallenge> callback) =>
        Send("rewardChallenge", callback, ("challengeIdx", in_challengeIdx), ("stepCount", in_stepCount));
}

public sealed class NetRewardChallengeQuest : NetGains<NetRewardChallengeQuest>
{
    /// <summary>
    /// The quest and a challenge come back together, so a handler has two records to renew.
    /// NetRewardChallenge declares only the challenge.
    /// </summary>
    public NetChallengeQuestData challengeQuest;
    public NetChallengeData challenge;

    public void Send(int in_challengeQuestIdx, Action<NetRewardChallengeQuest> callback) =>
        Send("rewardChallengeQuest", callback, ("challengeQuestIdx", in_challengeQuestIdx));
}

public sealed class NetGetDailyChallenge : NetRequest<NetGetDailyChallenge>
{
    public NetDailyChallengeData dailyChallenge;
    /// <summary>
    /// These three numbers stand beside the record and not in it. The record has a stage_idx of its
    /// own, so take care which of the two is read.
    /// </summary>
    public int dailyChallengeStageIdx;
    public int dailyChallengeBuffIdx;
    public int dailyChallengeDebuffIdx;

    public void Send(Action<NetGetDailyChallenge> callback) => Send("getDailyChallenge", callback);
}

public sealed class NetRewardDailyChallenge : NetGains<NetRewardDailyChallenge>
{
    /// <summary>
    /// Renews the record only. The stage, buff and debuff numbers have to be kept from
    /// NetGetDailyChallenge.
    /// </summary>
    public NetDailyChallengeData dailyChallenge;

    public void Send(int in_step, Action<NetRewardDailyChallenge> callback) => Send("rewardDailyChallenge", callback, ("step", in_step));
}

// Quests, the inn, the shop.

public sealed class NetUpdateMainQuest : NetRequest<NetUpdateMainQuest>
{
    /// <summary>
    /// A list, though Send names one quest, so a handler should go through it and not expect a
    /// single entry.
    /// </summary>
    public List<NetQuestData> questList;

    public void Send(int in_questIdx, int in_sequence, long in_progressCount, Action<NetUpdateMainQuest> callback) =>
        Send("updateMainQuest", callback, ("questIdx", in_questIdx), ("sequence", in_sequence), ("progressCount", in_progressCount));
}

public sealed class NetUpdateDailyQuest : NetRequest<NetUpdateDailyQuest>
{
    public NetDailyQuestData dailyQuest;

    /// <summary>
    /// Names a slot and not a quest: the main and repeating quests send "questIdx" instead.
    /// NetUpdateWeeklyQuest takes the same kinds of arguments, so only the choice of class tells
    /// day from week.
    /// </summary>
    public void Send(int in_questSlotIdx, long in_progressCount, Action<NetUpdateDailyQuest> callback) =>
        Send("updateDailyQuest", callback, ("questSlotIdx", in_questSlotIdx), ("progressCount", in_progressCount));
}

public sealed class NetUpdateWeeklyQuest : NetRequest<NetUpdateWeeklyQuest>
{
    public NetWeeklyQuestData weeklyQuest;

    public void Send(int in_questSlotIdx, long in_progressCount, Action<NetUpdateWeeklyQuest> callback) =>
        Send("updateWeeklyQuest", callback, ("questSlotIdx", in_questSlotIdx), ("progressCount", in_progressCount));
}

public sealed class NetUpdateRepeatQuest : NetRequest<NetUpdateRepeatQuest>
{
    public List<NetQuestRepeatData> questRepeatList;

    /// <summary>
    /// The index is an int and the progress a long, so two variables of these types cannot be
    /// swapped unnoticed.
    /// </summary>
    public void Send(int in_questIdx, long in_progressCount, Action<NetUpdateRepeatQuest> callback) =>
        Send("updateRepeatQuest", callback, ("questIdx", in_questIdx), ("progressCount", in_progressCount));
}

public sealed class NetRewardRepeatQuest : NetGains<NetRewardRepeatQuest>
{
    public List<NetQuestRepeatData> questRepeatList;

    /// <summary>
    /// Here the second number is an int called count, not the long progress that
    /// NetUpdateRepeatQuest sends.
    /// </summary>
    public void Send(int in_questIdx, int in_count, Action<NetRewardRepeatQuest> callback) =>
        Send("rewardRepeatQuest", callback, ("questIdx", in_questIdx), ("count", in_count));
}

public sealed class NetOrderBaseReceiveRewardAll : NetGains<NetOrderBaseReceiveRewardAll>
{
    public List<NetOrderBaseData> orderBaseList;

    /// <summary>
    /// Names no floor, so a caller cannot take from just one.
    /// </summary>
    public void Send(Action<NetOrderBaseReceiveRewardAll> callback) => Send("orderBaseReceiveRewardAll", callback);
}

public sealed class NetBuyShopProduct : NetGains<NetBuyShopProduct>
{
    public List<NetMasteryData> masteryList;
    public int shopProductIdx;

    /// <summary>
    /// No amount is sent, so buying the same product twice takes two calls. The product field above
    /// is not set from the argument.
    /// </summary>
    public void Send(int in_shopProductIdx, int in_costIndex, Action<NetBuyShopProduct> callback) =>
        Send("buyShopProduct", callback, ("shopProductIdx", in_shopProductIdx), ("costIndex", in_costIndex));
}

public sealed class NetReceivePurchaseEventReward : NetRequest<NetReceivePurchaseEventReward>
{
    /// <summary>
    /// Spelled with "List" at the end, unlike the insertedObjects of the mixing requests, and there
    /// is no list for deleted objects.
    /// </summary>
    public List<NetData> insertedObjectList;
    public List<NetData> updatedObjectList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(int in_rewardStep, Action<NetReceivePurchaseEventReward> callback) =>
        Send("receivePurchaseEventReward", callback, ("rewardStep", in_rewardStep));
}

public sealed class NetGetDailyPurchaseInfo : NetRequest<NetGetDailyPurchaseInfo>
{
    public NetDailyPurchaseData dailyPurchaseInfo;

    public void Send(Action<NetGetDailyPurchaseInfo> callback) => Send("getDailyPurchaseInfo", callback);
}

public sealed class NetReceiveDailyPurchaseReward : NetRequest<NetReceiveDailyPurchaseReward>
{
    public List<NetRewardInfo> rewardInfoList;
    public List<NetBagData> bagList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;
    /// <summary>
    /// The same record type that NetGetDailyPurchaseInfo brings, so the caller can renew what it
    /// shows without asking again.
    /// </summary>
    public NetDailyPurchaseData dailyPurchaseInfo;

    public void Send(int in_step, Action<NetReceiveDailyPurchaseReward> callback) => Send("receiveDailyPurchaseReward", callback, ("step", in_step));
}

// Boards.

public sealed class NetGetRaidRankList : NetRequest<NetGetRaidRankList>
{
    public List<NetRaidRankInfo> list;
    public int page;
    /// <summary>
    /// The number of pages comes ready here, so nothing has to be divided as with the totalCount of
    /// NetGetPlayerOverviewByName.
    /// </summary>
    public int totalPage;

    protected override bool HasResultCode => false;

    public void Send(int in_page, int in_countPerPage, int in_raidAttrIdx, Action<NetGetRaidRankList> callback) =>
        Send("getRaidRankList", callback, ("page", in_page), ("countPerPage", in_countPerPage), ("raidAttrIdx", in_raidAttrIdx));
}

public sealed class NetGetLastDayRankList : NetRequest<NetGetLastDayRankList>
{
    public int group_idx;
    public List<NetRankInfoData> rankList;
    /// <summary>
    /// Places and overviews come in two lists, and nothing here ties them by position. Do not use
    /// an index from one in the other without checking.
    /// </summary>
    public List<NetPlayerOverviewData> playerOverviewList;

    /// <summary>
    /// This key is "group_idx", while NetGetLastDayTopRankerNameList sends "groupIdx"; each must
    /// keep its own spelling.
    /// </summary>
    public void Send(int in_group_idx, int in_page, int in_rankType, Action<NetGetLastDayRankList> callback) =>
        Send("getLastDayRankList", callback, ("group_idx", in_group_idx), ("page", in_page), ("rankType", in_rankType));
}

public sealed class NetGetRankListNearby : NetRequest<NetGetRankListNearby>
{
    public int group_idx;
    public List<NetRankInfoData> rankList;
    public List<NetPlayerOverviewData> playerOverviewList;

    /// <summary>
    /// Sends neither group nor page. The group is found only in the answer, in group_idx.
    /// </summary>
    public void Send(long in_pid, int in_rankType, Action<NetGetRankListNearby> callback) =>
        Send("getRankListNearby", callback, ("pid", in_pid), ("rankType", in_rankType));
}

public sealed class NetGetMyGuildBossRank : NetRequest<NetGetMyGuildBossRank>
{
    public NetGuildRankInfo rankInfo;

    public void Send(Action<NetGetMyGuildBossRank> callback) => Send("getMyGuildBossRank", callback);
}

public sealed class NetGetLastGuildBossRankList : NetRequest<NetGetLastGuildBossRankList>
{
    public List<NetGuildRankInfo> rankList;
    public List<NetGuildData> guildList;

    public void Send(Action<NetGetLastGuildBossRankList> callback) => Send("getLastGuildBossRankList", callback);
}

public sealed class NetGetMyWorldBossRank : NetRequest<NetGetMyWorldBossRank>
{
    public NetRankInfoData rankInfo;

    public void Send(Action<NetGetMyWorldBossRank> callback) => Send("getMyWorldBossRank", callback);
}

public sealed class NetGetMySurvivalRank : NetRequest<NetGetMySurvivalRank>
{
    public NetRankInfoData rankInfo;

    public void Send(Action<NetGetMySurvivalRank> callback) => Send("getMySurvivalRank", callback);
}

public sealed class NetGetLastDayTopRankerNameList : NetRequest<NetGetLastDayTopRankerNameList>
{
    public List<string> topRankerNameList;

    /// <summary>
    /// The rank type comes first here but last in NetGetLastDayRankList. Both numbers are int, so a
    /// wrong order compiles.
    /// </summary>
    public void Send(int in_rankType, int in_groupIdx, Action<NetGetLastDayTopRankerNameList> callback) =>
        Send("getLastDayTopRankerNameList", callback, ("rankType", in_rankType), ("groupIdx", in_groupIdx));
}

// Guilds, the arena, whispers.

public sealed class NetInviteGuildPlayer : NetRequest<NetInviteGuildPlayer>
{
    /// <summary>
    /// Declares no answer fields, so the callback learns only what the base class offers.
    /// </summary>
    public void Send(long in_targetPid, Action<NetInviteGuildPlayer> callback) => Send("inviteGuildPlayer", callback, ("targetPid", in_targetPid));
}

public sealed class NetSearchGuildById : NetRequest<NetSearchGuildById>
{
    public NetGuildData guild;

    public void Send(long in_guildId, Action<NetSearchGuildById> callback) => Send("searchGuildById", callback, ("guildId", in_guildId));
}

public sealed class NetGuildWarGetRankInfo : NetRequest<NetGuildWarGetRankInfo>
{
    public NetGuildWarRankData guildWarRank;
    public int rank;
    public List<NetGuildData> guildList;

    /// <summary>
    /// The second argument is an int and goes out as a number. Check guildList for null before
    /// using it, as nothing here gives it a value.
    /// </summary>
    public void Send(long in_guildId, int in_requireGuildInfo, Action<NetGuildWarGetRankInfo> callback) =>
        Send("guildWarGetRankInfo", callback, ("guildId", in_guildId), ("requireGuildInfo", in_requireGuildInfo));
}

public sealed class NetSubmitArenaNPCBattleResult : NetRequest<NetSubmitArenaNPCBattleResult>
{
    public NetArenaRankData arenaRankData;
    public int updatedRanking;
    public List<NetIntStringPairInfo> updatedPlayerProperties;
    public List<NetPlayHistoryData> playHistoryList;

    /// <summary>
    /// The caller reports the outcome; no battle is worked out here. The two int values stand side
    /// by side, the flag before the count.
    /// </summary>
    public void Send(int in_winFlag, int in_arenaBattleCount, long in_myBattlePoint, Action<NetSubmitArenaNPCBattleResult> callback) =>
        Send("submitArenaNPCBattleResult", callback, ("winFlag", in_winFlag), ("arenaBattleCount", in_arenaBattleCount), ("myBattlePoint", in_myBattlePoint));
}

public sealed class NetGetPlayerSnapshotByPid : NetRequest<NetGetPlayerSnapshotByPid>
{
    public NetPlayerSnapshotData playerSnapshot;

    public void Send(long in_pid, Action<NetGetPlayerSnapshotByPid> callback) => Send("getPlayerSnapshotByPid", callback, ("pid", in_pid));
}

public sealed class NetGetPlayerSnapshotBySerialCode : NetRequest<NetGetPlayerSnapshotBySerialCode>
{
    /// <summary>
    /// The same type as in NetGetPlayerSnapshotByPid, so code that shows a team can serve both
    /// requests.
    /// </summary>
    public NetPlayerSnapshotData playerSnapshot;

    /// <summary>
    /// Needs the database number beside the serial code, while the request by pid sends the pid
    /// alone.
    /// </summary>
    public void Send(int in_gameDBIdx, long in_targetSerialCode, Action<NetGetPlayerSnapshotBySerialCode> callback) =>
        Send("getPlayerSnapshotBySerialCode", callback, ("gameDBIdx", in_gameDBIdx), ("targetSerialCode", in_targetSerialCode));
}

public sealed class NetWhisperChat : NetRequest<NetWhisperChat>
{
    /// <summary>
    /// Send takes only the number of the other player, so a caller who wants to show the name from
    /// this request must wait for the answer.
    /// </summary>
    public string targetName;

    /// <summary>
    /// Portrait, border and title go out with each message, but the message stands between the
    /// portrait and the other two. All three are int, so keep to that order.
    /// </summary>
    public void Send(long in_targetPid, int in_portraitIdx, string in_message, int in_borderIdx, int in_titleIdx, Action<NetWhisperChat> callback) =>
        Send("whisperChat", callback, ("targetPid", in_targetPid), ("portraitIdx", in_portraitIdx), ("message", in_message), ("borderIdx", in_borderIdx), ("titleIdx", in_titleIdx));
}

/// <summary>Old requests name each thing by a key of its own, and always send all twenty.</summary>
internal static class SerialCodes
{
    /// <summary>
    /// Sets both how many keys are made and how many codes are read: from the twenty-first on,
    /// codes are dropped without an error.
    /// </summary>
    private const int Most = 20;

    /// <summary>
    /// Walks the positions 0 to 19 and reads each with ElementAtOrDefault, which gives 0 past the
    /// end of the list. The codes 50, 60 with first = 1 become serialCode1 = 50 and serialCode2 =
    /// 60, then 0 up to serialCode20. An empty list gives twenty zeros, and a null list throws. The
    /// cast gives each pair a JsonNode as its value, so the array can be passed to the inherited
    /// Send as its pairs.
    /// </summary>
    public static (string, JsonNode?)[] Number(IReadOnlyList<long> codes, int first) =>
        [.. Enumerable.Range(0, Most).Select(i => ($"serialCode{first + i}", (JsonNode?)codes.ElementAtOrDefault(i)))];
}
