/*
 * Fetches, creates and chooses the account's players, then brings all that the chosen one owns. In
 * each class the fields hold the answer, while Send passes the command's name, the callback and
 * the named values to the inherited Send. NetListMyPlayers and NetCreatePlayer bring player
 * records, whose pid is what NetLoadPlayer takes. NetGetFullPlayerData and NetUpdatePlayTime send
 * no pid, so they depend on the player that NetLoadPlayer chose for this connection.
 */
namespace Quellmoor.Game;

/// <summary>Asks which players the account has.</summary>
public sealed class NetListMyPlayers : NetRequest<NetListMyPlayers>
{
    public List<NetPlayerData> playerList;
    /// <summary>
    /// One flat list beside the players: each record bears a pid, which ties a piece to its owner
    /// in playerList.
    /// </summary>
    public List<NetBagData> equipmentList;

    public void Send(Action<NetListMyPlayers> callback) => Send("listMyPlayers", callback);
}

/// <summary>Makes a player.</summary>
public sealed class NetCreatePlayer : NetRequest<NetCreatePlayer>
{
    public NetPlayerData player;
    public List<NetBagData> equipmentList;

    /// <summary>
    /// The quoted keys are what goes out with the values, so a parameter can be renamed freely, but
    /// a changed key changes the message.
    /// </summary>
    public void Send(
        string in_name, int in_job, int in_gender, int in_hairIdx, int in_faceIdx, int in_colorIdx, Action<NetCreatePlayer> callback) =>
        Send("createPlayer", callback, ("name", in_name), ("job", in_job), ("gender", in_gender), ("hairIdx", in_hairIdx),
            ("faceIdx", in_faceIdx), ("colorIdx", in_colorIdx));
}

/// <summary>Chooses the player of this connection.</summary>
public sealed class NetLoadPlayer : NetRequest<NetLoadPlayer>
{
    public int last_login_version;
    public long last_save_count;

    /// <summary>The server does what bears a number once, however often it is asked. Older ones say nothing of it.</summary>
    public int knowsNumbers;

    public void Send(long in_pid, long in_udid, Action<NetLoadPlayer> callback) =>
        Send("loadPlayer", callback, ("pid", in_pid), ("udid", in_udid));
}

/// <summary>Asks for all that the player has. The account copy keeps its lists, so it never comes out of the pool.</summary>
public sealed class NetGetFullPlayerData : NetRequest<NetGetFullPlayerData>
{
    public NetPlayerData player;
    /// <summary>
    /// The lists of NetBagData share one record type, so code that merges them must go by the
    /// record's own type field to tell an item from a hero or a relic.
    /// </summary>
    public List<NetBagData> itemList;
    public List<NetBagData> equipmentList;
    public List<NetBagData> costumeList;
    public List<NetBagData> cosmeticList;
    public List<NetBagData> tokenList;
    public List<NetBagData> heroList;
    public List<NetBagData> achievementList;
    public List<NetBagData> relicList;
    public List<NetMasteryData> masteryList;
    public List<NetStageClearData> stageClearList;
    public List<NetQuestData> questList;
    public List<NetQuestRepeatData> questRepeatList;
    public List<NetBenefitData> benefitList;
    public List<NetBattlePassData> battlePassList;
    public List<NetBagData> portraitList;
    public List<NetBagData> borderList;
    public List<NetBagData> monsterCardList;
    public List<NetPlayHistoryData> playHistoryList;
    public List<NetPurchaseChanceData> purchaseChanceList;
    public List<NetTimeStampData> timeStampList;
    /// <summary>
    /// NetGetQuestList brings the quest records and the play history again for a new day, under the
    /// same field names, so a change to these fields concerns both answers.
    /// </summary>
    public NetDailyQuestData dailyQuest;
    public NetWeeklyQuestData weeklyQuest;
    public List<NetBagData> petList;
    public List<NetGachaHistoryData> gachaHistoryList;
    public int tutorial_idx;
    public int tutorial_step;
    public int tutorial_repeat;
    public NetDailyShopData dailyShop;
    public NetPiggyBankData piggyBank;
    public List<NetHeroDeckData> heroDeckList;
    public List<NetTraitDeckData> traitDeckList;
    public List<NetHeroEquipData> heroEquipList;
    public List<NetCosmeticEquipData> cosmeticEquipList;
    public List<NetGameEventData> gameEventList;
    public List<NetGameEventQuestData> gameEventQuestList;
    public List<NetOrbEquipmentData> orbEquipmentList;
    public List<NetTitleData> titleList;
    public List<NetDispatchSlotData> dispatchSlotList;
    public List<NetGachaCountData> gachaCountList;
    public List<NetOrderBaseData> orderBaseList;
    public List<NetProgressiveRewardData> progressiveRewardList;
    public int canReceiveFirstPurchaseReward;
    public NetEventQuestData eventQuest;

    public void Send(Action<NetGetFullPlayerData> callback) => Send("getFullPlayerData", callback);
}

/// <summary>The player has been here for some more minutes.</summary>
public sealed class NetUpdatePlayTime : NetRequest<NetUpdatePlayTime>
{
    public List<NetPlayHistoryData> playHistoryList;

    /// <summary>
    /// in_addMinutes is what has passed since the last report, not a total: 5 sent twice stands for
    /// 10 minutes.
    /// </summary>
    public void Send(int in_addMinutes, Action<NetUpdatePlayTime> callback) => Send("updatePlayTime", callback, ("addMinutes", in_addMinutes));
}
