/*
 * Holds the table of request names and the handlers that answer them, and sorts some requests by
 * how they are treated when the connection is missing or new. All flattens the table into pairs,
 * which feed both the lookup behind RouteOf and, through RegisterPacketDestServer, the manager's
 * own map, so the two agree. NetManager registers the pairs when it is created and looks there
 * before it sends; requests that are repeated until heard take their way from RouteOf, which
 * throws for an unknown name. The sets of names steer what passes before the player is known and
 * what is kept for later.
 */
namespace Quellmoor.Game;

/// <summary>Which part of the server answers which request.</summary>
public static class NetManagerUtil
{
    /// <summary>The way to a handler, then the requests that it answers.</summary>
    private static readonly (string Dest, string PacketNames)[] dests =
    [
        ("data.abilityHandler.", """
            enhancePlayerLevel enhanceMultiplePlayerLevel enhanceStat revertStat changeStatLevel enhanceTrainingStat
            resetTrainingStat enhanceTrainingRank enhanceRelic enhanceRelicAll refundRelic refundRelicAll enhanceEquipment
            mixEquipment enhanceEquipmentRank mixEquipmentAll enhanceEquipmentRankAll enhanceCollectionLevel enhanceHero
            resetHeroLevel enhanceHeroRank enhanceHeroRankAll sellHero sellHeroAll enhanceHeroEquipGrade enhancePetLevel
            enhancePetRank enhancePetRankAll sellPet statGrowthAcquire statGrowthReset monsterCardEnhanceLevel
            monsterCardEnhanceLevelAllByGroup monsterCardReceiveGroupReward monsterCardSell monsterCardSellAllByGroup
            enhancePotion enhanceHeroEssenceMastery
            """),
        ("data.accountHandler.", """
            listPlatformBindType bindLoginPlatform unbindLoginPlatform unbindLoginPlatformByType loadLoginPlatformBind
            """),
        ("data.attendanceHandler.", "getAttendanceList rewardAttendance"),
        ("data.battleHandler.", """
            enterStage receiveStageReward receiveStageRewardByIdx receiveStageDungeonRewardByIdx
            sweepStageDungeonRewardByIdx updateDamageMeter receiveAllDamageMeterReward clearStageGuild
            clearStageGuildSweep getTodayGuildBossRecord getGuildBossJoinReward enterCoopDungeon clearCoopDungeon
            clearSpecialDungeon sweepSpecialDungeon
            """),
        ("data.battlePassHandler.", "rewardBattlePass updateBattlePass rewardBattlePassFull"),
        ("data.challengeHandler.", """
            getChallengeList getChallengeQuestList startChallenge updateChallengeQuestList rewardChallenge
            rewardChallengeQuest getDailyChallenge rewardDailyChallenge
            """),
        ("data.costumeHandler.", """
            costumeBuy costumeSell costumeSellAll costumeGacha costumeEquip cosmeticSell cosmeticSellAll cosmeticGacha
            cosmeticGachaCountReward cosmeticEquip
            """),
        ("data.couponRewardHandler.", "receiveCouponReward"),
        ("data.deckHandler.", """
            changeHeroDeck copyHeroDeck deckEquipHero changePlayerTraitDeck lockPlayerTraitDeckSlot
            rerollPlayerTraitDeckSlot heroEquipEquipment equipSpecialEquipment lockEquipment lockEquipmentTraitDeckSlot
            rerollEquipmentTraitDeckSlot equipPet lockHeroTraitDeckSlot rerollHeroTraitDeckSlot
            """),
        ("data.dispatchHandler.", """
            dispatchLevelEnhance dispatchMissionDispatch dispatchMissionCancel dispatchMissionReward orderBaseUnlock
            orderBaseReceiveReward orderBaseReceiveRewardAll orderBaseEnhanceLevel
            """),
        ("data.friendHandler.", "listFriend greetFriends requestFriend rejectFriend"),
        ("data.gachaHandler.", "gacha receiveGachaLevelupReward roulette receiveHeroGachaBonusReward receiveGachaCountReward"),
        ("data.gameHandler.", "createRaidRoom receiveMineMinigameReward saveMineMinigameData"),
        ("data.gradeHandler.", "upgradePlayer changePlayerGrade"),
        ("data.idleRewardHandler.", "getIdleRewardInfo receiveIdleReward receiveIdleRewardPack"),
        ("data.itemHandler.", """
            mixCostumeMultiple upgradeEquipment blessEquipment startItemAssemble finishItemAssemble mixPetMultiple
            openRandomBox openSelectiveBox openBundleBox grindJewel grindJewelByGrade
            """),
        ("data.mailboxHandler.", "listMail countNewMails receiveMail receiveAllMails receiveAllPurchaseMails"),
        ("data.noticeHandler.", "getNotices"),
        ("data.orbHandler.", "orbLevelEnhance orbEquipmentGacha orbEquipmentSelect orbEquipmentGachaBatch orbEquipmentRestore"),
        ("data.playerHandler.", """
            listMyPlayers createPlayer loadPlayer getFullPlayerData changePlayerName changePlayerGender getNotifications
            removeNotification getSanctionList searchPlayer rewardAds receiveFreeReward rewardGuildAttendance
            getLogInOutDate getOfflineRewardInfo receiveOfflineBonusReward getBenefitScheduleList updateTotalAtk
            updatePlayTime queryFloatingReward receiveFloatingReward changePlayerPortrait changePlayerBorder
            """),
        ("data.profileHandler.", "getPlayerOverviewByName getPlayerAbilityData"),
        ("data.purchaseEventHandler.", "getPurchaseEvent receivePurchaseEventReward"),
        ("data.purchaseHandler.", "addPurchaseChance checkReciept inAppPurchase getPurchasedCount"),
        ("data.questHandler.", """
            getQuestList updateMainQuest rewardMainQuest rewardMainQuestAll updateDailyQuest rewardDailyQuest
            rewardDailyQuestAll updateWeeklyQuest rewardWeeklyQuest rewardWeeklyQuestAll updateRepeatQuest
            rewardRepeatQuest receiveGameEventCompleteReward updateGameEventQuest rewardGameEventQuest
            rewardGameEventQuestAll playerTitleAcquire playerTitleEquip rewardEventQuest rewardEventQuestAll
            """),
        ("data.shopHandler.", """
            getSoldCount buyShopProduct buyShopProductByCount getDailyShop buyDailyShopProduct getDailyPurchaseInfo
            receiveDailyPurchaseReward getFirstPurchaseReward
            """),
        ("data.timeStampHandler.", "getTimeStampList updateStaminaTimeStamp"),
        ("data.tutorialHandler.", """
            rewardTutorial setTutorialStep startGuide rewardTutorialInfinity setTutorialInfinityStep
            receiveTutorialCountReward
            """),
        ("center.arenaHandler.", """
            getArenaRankList getMyArenaRankingAndScore getArenaTargetList submitArenaBattleResult
            submitArenaNPCBattleResult getPlayerSnapshotByPid
            """),
        ("center.coopHandler.", "getCoopRankList getCoopServerRankList getMyCoopRank getMyCoopServerRank"),
        ("center.guildWarHandler.", """
            guildWarGetBaseData guildWarGetMatchData guildWarGetPlayerData guildWarGetRankList guildWarGetRankInfo
            guildWarUpdateParticipationState guildWarUpdatePlayerSnapshotData guildWarUpdateFormationData
            guildWarReportBattleResult
            """),
        ("center.raidInfoHandler.", "getRaidInfoList getRaidRankList"),
        ("center.worldServiceHandler.", "getWorldList"),
        ("connector.arenaHistoryHandler.", "getArenaHistoryList getPlayerSnapshotBySerialCode"),
        ("connector.connectionHandler.", "ping"),
        ("connector.entryHandler.", "enter"),
        ("chat.chatHandler.", "enterChatChannel leaveChatChannel getChatHistory chat whisperChat getChannelIndexList"),
        ("guild.guildHandler.", """
            createGuild joinGuild leaveGuild getGuildData getJoinableGuildList appointGuildRole updateGuildInfo
            banGuildPlayer inviteGuildPlayer answerApplicant addGuildBoard removeGuildBoard getGuildBoardList
            searchGuildById searchGuildByName getGuildBoardListByType
            """),
        ("rank.rankHandler.", """
            getRankList getRankList2 getLastDayRankList getAtkRank getRankListNearby getGuildRankList getMyGuildBossRank
            getLastGuildBossRankList getMyWorldBossRank getMySurvivalRank getTopRankerNameList getLastDayTopRankerNameList
            """),
        ("room.roomHandler.", """
            enterRaidRoom leaveRoom readyRoomGame startRoomGame finishRaid roomChat changeRoomPassword roomUseSkill
            roomDead notifyDamage finishPrepare roomMove roomBan requestRaidRoomState roomPlayerHealth
            """),
        ("world.worldHandler.", "enterWorld leaveWorld movePlayer updatePlayerShape"),
    ];

    /// <summary>
    /// Has to stand below dests: static fields are filled in the order of the text, and All reads
    /// dests while this line runs, so above it the table would still be null. ToDictionary refuses
    /// a name that comes twice, even under two handlers, and the whole class then fails at its
    /// first use. A new request therefore goes under exactly one handler.
    /// </summary>
    private static readonly Dictionary<string, string> routes = All().ToDictionary();

    /// <summary>
    /// NetManager.FindRoute asks for these once a connection with a known player was lost, until
    /// SetPlayerKnown is called. In that time loadPlayer gets its route, while gacha gets none and
    /// is not sent. A request that the sign-in needs before that call has to be named here, or
    /// signing in again would wait for an answer to something that never went out.
    /// </summary>
    private static readonly HashSet<string> _signIn =
        ["enter", "ping", "loadLoginPlatformBind", "bindLoginPlatform", "listMyPlayers", "createPlayer", "loadPlayer", "getFullPlayerData"];

    /// <summary>
    /// SendUntilHeard stamps these with the time of winning and, when there is no route, keeps them
    /// in the player's saved data instead of dropping them. Each name has to be in dests as well: a
    /// claim that waits is asked later by way of RouteOf, without FindRoute before it, and an
    /// unknown name throws there. Saved claims carry their names as text, so a name that is changed
    /// or taken out of dests also hits claims written down earlier. The match is exact:
    /// receiveStageRewardByIdx is a claim, receiveStageReward is not.
    /// </summary>
    private static readonly HashSet<string> _claims =
    [
        "receiveStageRewardByIdx", "receiveStageDungeonRewardByIdx", "clearSpecialDungeon", "clearCoopDungeon", "clearStageGuild", "updateDamageMeter",
        "upgradePlayer", "submitArenaBattleResult", "guildWarReportBattleResult", "receiveCouponReward",
    ];

    /// <summary>
    /// None of these is among the claims, so SendUntilHeard drops one that finds no route instead
    /// of keeping it. That loses nothing as long as the next report tells the full count again; a
    /// request that tells only what is new since the last one does not belong here.
    /// </summary>
    private static readonly HashSet<string> _reports = ["receiveStageReward", "receiveMineMinigameReward", "saveMineMinigameData"];

    /// <summary>Whether a server answers it that does not know yet who plays.</summary>
    public static bool IsForSignIn(string packetName) => _signIn.Contains(packetName);

    /// <summary>Whether it claims what was won and cannot be won again: without a connection it waits for one.</summary>
    public static bool IsClaim(string packetName) => _claims.Contains(packetName);

    /// <summary>Whether it tells all that was counted so far: one that is lost takes nothing with it, and the next one tells the same.</summary>
    public static bool IsReport(string packetName) => _reports.Contains(packetName);

    /// <summary>Begins the table of the manager anew.</summary>
    public static void RegisterPacketDestServer(NetManager netManager)
    {
        // The manager adds names with Dictionary.Add, which throws for one that is there already.
        // Without this step a second call for the same manager would fail at the first name.
        netManager.ClearPacketDestMap();
        // The manager later joins the two parts with nothing between them, so each way in dests
        // has to end with its dot: "data.mailboxHandler." and listMail give
        // data.mailboxHandler.listMail.
        foreach (var (packetName, dest) in All())
            netManager.AddPacketDest(packetName, dest);
    }

    /// <summary>The way to its handler and the name itself, as requests go out.</summary>
    public static string RouteOf(string packetName) => routes.TryGetValue(packetName, out var dest)
        ? dest + packetName
        : throw new InvalidOperationException(
            $"Net{char.ToUpperInvariant(packetName[0])}{packetName[1..]} has no way to the server: {nameof(NetManagerUtil)} has to name {packetName}");

    /// <summary>All requests with the way to their handlers.</summary>
    public static IEnumerable<(string PacketName, string Dest)> All()
    {
        // Runs anew for whoever enumerates it, and only then; nothing is kept between two runs.
        // The parts change places on the way: the table has the handler first, the pairs have the
        // name first, as the key of a dictionary needs it.
        foreach (var (dest, names) in dests)
        {
            // A null list of separators splits at any white space, line breaks included, so names
            // may be wrapped freely in the table; the cast tells the compiler which overload is
            // meant. Empty entries have to go, because a line break of two characters leaves one
            // between them, and it would be registered as a request without a name.
            // "getAttendanceList rewardAttendance" gives two pairs, both with
            // "data.attendanceHandler.".
            foreach (var name in names.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
                yield return (name, dest);
        }
    }
}
