namespace Quellmoor.Game.Pace;

/// <summary>Spends what the account earns as a sensible player does: whatever is behind is raised first.</summary>
internal sealed class Spender(PlayedAccount account)
{
    private const int HeroChoiceBox = 2003, BestGrade = 5, DeckSlots = 12;
    private const int CallStage = 10003, OrbStage = 10004, TrainingStage = 10006, TrialStage = 10011, GrottoStage = 10028;
    private const int FirstStep = 64, FirstTrainingRow = 1000, RowsOfTier = 5, RanksOfTier = 10;

    /// <summary>Attack, hit points, defence.</summary>
    private static readonly int[] rows = [1, 3, 2];

    private readonly Random dice = new(1);
    private readonly Keepsakes keepsakes = new(account);

    private NetPlayerData Me => account.Player.Player;

    private int Reached => account.Data.stageClearList.Where(static clear => clear.stage_idx is > 10000 and < 20000)
        .Select(static clear => clear.stage_idx).DefaultIfEmpty(10000).Max() + 1;

    public void Spend()
    {
        TakeRewards();
        while (account.Try("enhanceMultiplePlayerLevel", ("targetLevel", Me.level + 100)))
        {
        }
        RaiseStats();
        GrowTracks();
        if (Reached >= CallStage)
            CallHeroes();
        RaiseHeroes();
        keepsakes.RaiseCircles();
        if (Reached >= OrbStage)
            CrushOrbs();
        if (Reached >= TrainingStage)
            Train();
        ChooseTeam();
        account.Tell();
    }

    /// <summary>What contents bring in which this player takes part without being watched, in a part of a day.</summary>
    public void SpendTimeElsewhere(double part)
    {
        var ledger = account.NewLedger();
        if (Reached >= TrainingStage)
            ledger.Add([new Reward(REWARD_TYPE.TRAINING_POINT, 0, (int)(part * 4000 * Math.Pow((Reached - 10000 + 9) / 10, 1.35)))]);
        // Attendance, the grotto, the inn, duels and the wheel.
        ledger.Add([new Reward(REWARD_TYPE.DIAMOND, 0, (int)(part * (Reached >= GrottoStage ? 460 : 100)))]);
        keepsakes.Gather(part, Reached);
    }

    /// <summary>The trial that is open, or none.</summary>
    public PlayerGradeTable.PlayerGradeData? FindTrial() =>
        Reached >= TrialStage && account.Tables.PlayerGradeTableData.FindData(Me.grade + 1) is { } next && next.lock_stage_idx < Reached ? next : null;

    private void TakeRewards()
    {
        account.Try("rewardMainQuestAll");
        account.Try("rewardDailyQuestAll");
        account.Try("rewardWeeklyQuestAll");
        while (account.Data.tutorial_repeat == 0 && account.Tables.TutorialTable.FindData(account.Data.tutorial_idx) is { } mission && IsDone(mission))
        {
            account.Try("setTutorialStep", ("tutorialIdx", mission.idx), ("step", mission.step));
            if (!account.Try("rewardTutorial", ("tutorialIdx", mission.idx)))
                break;
        }
    }

    /// <summary>Whatever is only a matter of pressing is done as soon as the mission asks for it.</summary>
    private bool IsDone(TutorialTable.TutorialData mission) => mission.tutorial_type switch
    {
        TUTORIAL_TYPE.KILL_MONSTER => account.Player.GetCount(PLAY_HISTORY_TYPE.KILL_MONSTER) >= mission.step,
        TUTORIAL_TYPE.STAT_MASTERY_LEVEL => account.Player.GetMastery(MASTERY_TYPE.STAT, mission.target_idx) >= mission.step,
        TUTORIAL_TYPE.CLEAR_STAGE => Reached > mission.target_idx,
        TUTORIAL_TYPE.PLAYER_LEVEL => Me.level >= mission.step,
        TUTORIAL_TYPE.UPGRADE_PLAYER => Me.grade >= mission.target_idx,
        TUTORIAL_TYPE.GACHA => Reached >= CallStage,
        _ => true,
    };

    private void RaiseStats()
    {
        for (var step = FirstStep; step > 0; step /= 2)
        {
            while (rows.MinBy(row => account.Player.GetMastery(MASTERY_TYPE.STAT, row)) is var row && account.Try(
                "enhanceStat", ("statEnhanceIdx", row), ("targetLevel", account.Player.GetMastery(MASTERY_TYPE.STAT, row) + step)))
            {
            }
        }
    }

    private void GrowTracks()
    {
        while (Enumerable.Range(1, 3).MinBy(track => account.Player.GetMastery(MASTERY_TYPE.GROWTH, track)) is var track && account.Try(
            "statGrowthAcquire", ("statGrowthIdx", track), ("targetLevel", account.Player.GetMastery(MASTERY_TYPE.GROWTH, track) + 1)))
        {
        }
    }

    /// <summary>Ten at a time, with tickets first.</summary>
    private void CallHeroes()
    {
        var history = account.Data.gachaHistoryList.Find(static known => known.attr_idx == (int)GACHA_GROUP_TYPE.HERO);
        if (history is null)
            account.Data.gachaHistoryList.Add(history = new NetGachaHistoryData { attr_idx = (int)GACHA_GROUP_TYPE.HERO });
        var tables = account.Tables;
        while (true)
        {
            var ledger = account.NewLedger();
            var banner = tables.GachaGroupTableData.FindGroupData(GACHA_GROUP_TYPE.HERO)!.FindLast(level => level.require_total_count <= history.total_count)!;
            var button = tables.GachaTableData.FindData(banner.ticket_gacha_1)!;
            if (!ledger.TryPay(button.cost_list))
            {
                button = tables.GachaTableData.FindData(banner.gacha_1)!;
                if (!ledger.TryPay(button.cost_list))
                    return;
            }
            var chances = tables.GachaRewardTableData.FindGroupData(button.reward_group_idx)!;
            for (var i = 0; i < button.repeat; i++)
            {
                var draw = dice.Next(chances.Sum(static chance => chance.ratio));
                ledger.Add([chances.First(chance => (draw -= chance.ratio) < 0).reward]);
            }
            var before = history.total_count;
            history.total_count += button.repeat;
            foreach (var gift in tables.GachaCountRewardTableData.Infos.Where(gift =>
                gift.idx == banner.count_reward_idx && gift.count > before && gift.count <= history.total_count))
                ledger.Add(gift.reward_list);
            while (ledger.TryPay(new Cost(REWARD_TYPE.ITEM, 1, HeroChoiceBox)))
                ledger.Add([new Reward(REWARD_TYPE.HERO, tables.HeroTableData.Infos.First(static hero => hero.grade == BestGrade && hero.idx != GameUtil.MAIN_HERO_IDX).idx, 1)]);
        }
    }

    private void RaiseHeroes()
    {
        var tables = account.Tables;
        foreach (var hero in account.Data.heroList)
        {
            while (UserManager.GetHeroAwakeningCost(hero.attr_idx, hero.rank) is > 0 and var pieces && hero.amount > pieces)
            {
                hero.amount -= pieces;
                hero.rank++;
            }
        }
        var ledger = account.NewLedger();
        while (account.Data.heroList.Where(hero => hero.level < tables.HeroRankTableData.FindData(Math.Max(1, hero.rank))?.max_level)
            .MinBy(static hero => hero.level) is { } next
            && tables.HeroEnhanceCostTableData.FindData(next.level) is { } price && ledger.TryPay(price.cost))
        {
            next.level++;
            ledger.Count(PLAY_HISTORY_TYPE.HERO_LEVEL, 1);   // a mission waits for it
        }
    }

    private void CrushOrbs()
    {
        while (account.Try("orbLevelEnhance", ("targetLevel", Me.orb_level + 1)))
        {
        }
        while (account.Try("orbEquipmentGacha"))
        {
            var piece = account.Player.FindOrb(ORB_EQUIP_SLOT_TYPE.TEMP)!;
            var worn = account.Player.FindOrb(account.Tables.OrbEquipmentTableData.FindData(piece.attr_idx)!.orb_equip_slot_type);
            account.Try("orbEquipmentSelect", ("selectNew", Worth(piece) > Worth(worn) ? 1 : 0));
        }
    }

    private long Worth(NetOrbEquipmentData? piece) =>
        account.Tables.OrbEquipmentTableData.FindData(piece?.attr_idx ?? 0)?.stat_list[0].LevelToValue(piece!.level) ?? 0;

    private void Train()
    {
        var tier = Math.Min(2, (Me.training_rank - 1) / RanksOfTier);
        var weapons = Enumerable.Range(1 + tier * RowsOfTier, RowsOfTier).Select(static number => number * FirstTrainingRow).ToArray();
        for (var step = FirstStep; step > 0; step /= 2)
        {
            while (weapons.MinBy(Level) is var row && account.Try("enhanceTrainingStat", ("trainingStatIdx", row), ("targetLevel", Level(row) + step)))
            {
            }
        }
        account.Try("enhanceTrainingRank");

        int Level(int row) => account.Player.GetMastery(MASTERY_TYPE.TRAINING, row);
    }

    /// <summary>The heroine leads the best.</summary>
    private void ChooseTeam()
    {
        var places = account.Tables.ContentDeckSlotTableData.Infos.Count(place => place.require_stage_idle < Reached);
        var team = account.Data.heroList.Where(static hero => hero.attr_idx != GameUtil.MAIN_HERO_IDX)
            .OrderByDescending(hero => account.Tables.HeroTableData.FindData(hero.attr_idx)!.grade * 2 + hero.rank)
            .Select(static hero => hero.attr_idx).Prepend(GameUtil.MAIN_HERO_IDX).Take(places).ToArray();
        var ask = new (string, long)[DeckSlots + 2];
        for (var place = 0; place < DeckSlots; place++)
            ask[place] = ($"heroIdx{place}", place < team.Length ? team[place] : 0);
        (ask[DeckSlots], ask[DeckSlots + 1]) = (("heroDeckIdx", (long)DECK_TYPE.IDLE), ("leaderIndex", 0));
        account.Try("deckEquipHero", ask);
    }
}
