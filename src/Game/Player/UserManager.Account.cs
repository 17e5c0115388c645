namespace Quellmoor.Game;

/// <summary>What the server says of the account.</summary>
public sealed partial class UserManager
{
    /// <summary>The player in use; 0 is none.</summary>
    public long Pid { get; private set; }

    /// <summary>The player that the account played last.</summary>
    public long LastPid { get; private set; }

    public DateTime LastLoginTime { get; private set; }

    public int TutorialIdx { get; private set; }

    public int TutorialStep { get; private set; }

    public int TutorialRepeat { get; private set; }

    public List<NetTraitDeckData> TraitDeckDatas { get; private set; } = [];

    public void SetPid(long pid) => Pid = pid;

    public void SetEntered(NetEnter entered)
    {
        SetUid(entered.uid);
        ConfigUtil.SetPw(entered.pw, GameOptionUtil.ServerType);
        SetServerTime(entered.serverDate);
        LastLoginTime = entered.lastLoginDate;
        LastPid = entered.lastPid;
    }

    /// <summary>Replaces all that was known.</summary>
    public void SetFullPlayerData(NetGetFullPlayerData data)
    {
        SetPlayerData(data.player);
        StatData = new PlayerStatData(data);
        PlayHistoryDatas = data.playHistoryList.ToDictionary(history => history.type);
        StageClearDatas = data.stageClearList.ToDictionary(clear => clear.stage_group_idx);
        TimeStampDatas = data.timeStampList.ToDictionary(stamp => stamp.event_type);
        ItemDatas = data.itemList.ToDictionary(bag => bag.attr_idx);
        TokenDatas = data.tokenList.ToDictionary(bag => bag.attr_idx);
        AchievementItemDatas = data.achievementList.ToDictionary(bag => bag.attr_idx);
        PortraitDatas = data.portraitList.ToDictionary(bag => bag.attr_idx);
        BorderDatas = data.borderList.ToDictionary(bag => bag.attr_idx);
        _heroDecks.Clear();
        data.heroDeckList.ForEach(SetHeroDeck);
        TraitDeckDatas = data.traitDeckList;
        (TutorialIdx, TutorialStep, TutorialRepeat) = (data.tutorial_idx, data.tutorial_step, data.tutorial_repeat);
        ApplyPlayerStat();
    }

    /// <summary>What the player itself has reached or wears counts for its stats.</summary>
    public void ApplyPlayerStat()
    {
        if (PlayerData is not { } player)
            return;
        StatData.SetPlayerGrade(player.grade);
        StatData.SetPlayerGradeTrait(TraitDeckDatas.Find(deck =>
            deck.trait_type == (int)TRAIT_TYPE.PLAYER_GRADE && deck.index == player.trait_deck_idx));
        StatData.SetTrainingRank(player.training_rank);
        StatData.SetPetIdx(player.pet_idx);
        StatData.SetTitleIdx(player.title_idx);
        StatData.ApplyStats(false);
    }
}
