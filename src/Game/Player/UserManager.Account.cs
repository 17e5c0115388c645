namespace Quellmoor.Game;

/// <summary>Who plays, and what the server says of the account when it signs in.</summary>
public sealed partial class UserManager
{
    private bool _isInitializedLocaleTimer;

    public long Uid { get; private set; }

    /// <summary>The player in use; 0 is none.</summary>
    public long Pid { get; private set; }

    /// <summary>The player that the account played last.</summary>
    public long LastPid { get; private set; }

    public DateTime LastLoginTime { get; private set; }

    public DateTime LastLogoutTime => PlayerData?.last_logout_date ?? default;

    /// <summary>The device on which the account was used last.</summary>
    public long LastUdid { get; private set; }

    public int UserType { get; private set; }

    /// <summary>Not 0 when the server trusts whoever sits here: then a line in the chat can ask for a package.</summary>
    public int ReviewMode { get; private set; }

    public int TutorialIdx { get; private set; }

    public int TutorialStep { get; private set; }

    public int TutorialRepeat { get; private set; }

    /// <summary>Other ways to sign in to this account.</summary>
    public List<LOGIN_PLATFORM_TYPE> BindedPlatforms { get; } = [];

    public void SetUid(long uid)
    {
        var region = GameOptionUtil.ServerType;
        ConfigUtil.SetUid(uid, region);
        // Whoever plays in another language from now on still finds the account.
        if (uid != 0)
            GameOptionUtil.ServerType = region;
        Uid = uid;
    }

    /// <summary>Signs out. The device still knows the account.</summary>
    public void Leave() => Uid = 0;

    /// <summary>Goes on with another player. What the last one has bought is not redeemed for this one, and what it asked is not asked again.</summary>
    public void SetPid(long pid)
    {
        if (pid != Pid)
        {
            PurchaseReceipts = [];
            NetManager.Instance.RecallClaims(pid);
        }
        Pid = pid;
    }

    public void SetServerTime(DateTime value) => TimeManager.Instance.SetServerTime(value);

    public void SetEntered(NetEnter entered)
    {
        SetUid(entered.uid);
        ConfigUtil.SetPw(entered.pw, GameOptionUtil.ServerType);
        SetServerTime(entered.serverDate);
        LastLoginTime = entered.lastLoginDate;
        LastUdid = entered.lastUdid;
        LastPid = entered.lastPid;
        UserType = entered.userType;
        ReviewMode = entered.reviewMode;
    }

    public void ApplyTutorialStep(int idx, int step, int repeat) => (TutorialIdx, TutorialStep, TutorialRepeat) = (idx, step, repeat);

    public void SetBindedPlatforms(List<int> platformTypes)
    {
        BindedPlatforms.Clear();
        BindedPlatforms.AddRange(platformTypes.Select(static type => (LOGIN_PLATFORM_TYPE)type));
    }

    public void AddBindedPlatform(int platformType)
    {
        if (!IsBindedPlatformType((LOGIN_PLATFORM_TYPE)platformType))
            BindedPlatforms.Add((LOGIN_PLATFORM_TYPE)platformType);
    }

    public bool IsBindedPlatformType(LOGIN_PLATFORM_TYPE platformType) => BindedPlatforms.Contains(platformType);

    /// <summary>Replaces all that was known. Some records hang on others, so the order matters.</summary>
    public void SetFullPlayerData(NetGetFullPlayerData data)
    {
        GuildHandler.Clear();
        SetPlayerData(data.player);
        SetStatData(data);
        CheckAdBenefitDatas();
        SetPlayHistoryData(data.playHistoryList);
        SetStageClearData(data.stageClearList);
        SetItemData(data.itemList);
        SetTokenData(data.tokenList);
        GachaHistoryDatas = data.gachaHistoryList;
        GachaCountDatas = data.gachaCountList;
        SetQuestDatas(data.questList);
        SetQuestRepeatDatas(data.questRepeatList);
        SetDailyQuestData(data.dailyQuest);
        SetWeeklyQuestData(data.weeklyQuest);
        SetEventQuestData(data.eventQuest);
        BattlePassDatas = data.battlePassList;
        BorderDatas = data.borderList;
        PortraitDatas = data.portraitList;
        AchievementItemDatas = data.achievementList;
        TimeStampDatas = data.timeStampList;
        HeroDeckDatas = data.heroDeckList;
        SetTraitDeckDatas(data.traitDeckList);
        SetGameEventList(data.gameEventList);
        SetGameEventQuestList(data.gameEventQuestList);
        DispatchSlotDatas = data.dispatchSlotList;
        ProgressiveRewardData = data.progressiveRewardList;
        CanReceiveFirstPurchaseReward = data.canReceiveFirstPurchaseReward;
        SetPurchaseChanceData(data.purchaseChanceList);
        ApplyTutorialStep(data.tutorial_idx, data.tutorial_step, data.tutorial_repeat);
        BattlePassManager.Instance.Initialize(BattlePassDatas);
        ApplyPlayerStat();
        WatchBenefits();
        SetLocaleDayTimer();
        InitializedGetFullPlayerData();
        CacheDailyShopData(null);
    }

    /// <summary>Offers every package to whoever looks the game over, whatever was achieved.</summary>
    public void InitializedGetFullPlayerData()
    {
        const int Day = 24 * 60;
        if (ReviewMode == 0)
            return;
        var tables = TableManager.Instance;
        foreach (var row in tables.PurchaseChanceTableData.Infos)
        {
            if (!PurchaseChanceDatas.Exists(chance => chance.attr_idx == row.idx)
                && tables.PurchaseShopTableData.FindData(row.idx) is { purchase_type: PURCHASE_TYPE.CHANCE_PACKAGE })
                OnlineManager.Instance.SendAddPurchaseChance(row.idx, Day);
        }
    }

    /// <summary>Forgets at midnight, where the player is, what was done today.</summary>
    public void SetLocaleDayTimer()
    {
        if (_isInitializedLocaleTimer)
            return;
        var midnight = Clock.ToLocal(TimeManager.Instance.UTCNow).Date.AddDays(1);
        TimeManager.Instance.AddPassTimeEvent(midnight - Clock.Source.Zone.GetUtcOffset(midnight), OnPassedLocaleDay);
        _isInitializedLocaleTimer = true;
    }

    private void OnPassedLocaleDay(DateTime targetTime)
    {
        GameOptionUtil.TodayClickEventButton = false;
        _isInitializedLocaleTimer = false;
        SetLocaleDayTimer();
    }
}
