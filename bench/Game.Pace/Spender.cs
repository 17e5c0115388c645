/*
 * Turns what the account has earned into growth by asking the server's rules one after another
 * through account.Try. A refusal is the normal way for a loop to end, so costs and limits are not
 * worked out here. Spend is the way in: it collects rewards first, so that they can be spent in
 * the same round, opens further kinds of growth by the stage reached, and picks the team last,
 * when the ranks are settled.
 */
namespace Quellmoor.Game.Pace;

/// <summary>Spends what the account earns as a sensible player does: whatever is behind is raised first.</summary>
internal sealed class Spender(PlayedAccount account)
{
    private const int DeckSlots = 12;
    private const int CallStage = 10003, OrbStage = 10004, TrainingStage = 10006, TrialStage = 10011;
    private const int FirstStep = 64, FirstTrainingRow = 1000, RowsOfTier = 5, RanksOfTier = 10;

    /// <summary>Attack, hit points, defence.</summary>
    private static readonly int[] rows = [1, 3, 2];

    private NetPlayerData Me => account.Player.Player;

    /// <summary>
    /// The stage after the highest one cleared on the main road: 10002 cleared gives 10003, which
    /// is CallStage, and nothing cleared gives 10001.
    /// </summary>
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
        if (Reached >= OrbStage)
            CrushOrbs();
        if (Reached >= TrainingStage)
            Train();
        ChooseTeam();
        // Try changes only the server's data, so the client and the party in the field hear of the
        // new strength here.
        account.Tell();
    }

    /// <summary>The trial that is open, or none.</summary>
    public PlayerGradeTable.PlayerGradeData? FindTrial() =>
        Reached >= TrialStage && account.Tables.PlayerGradeTableData.FindData(Me.grade + 1) is { } next && next.lock_stage_idx < Reached ? next : null;

    private void TakeRewards()
    {
        account.Try("rewardMainQuestAll");
        account.Try("rewardDailyQuestAll");
        account.Try("rewardWeeklyQuestAll");
        // The mission is looked up anew in each round, and the loop stops at the first that is not
        // done or is refused. IsDone lets types it does not know pass, which leaves the decision
        // to the server.
        while (TableUtil.GetTutorialData(account.Tables, account.Data.tutorial_repeat, account.Data.tutorial_idx) is { } mission && IsDone(mission) && TakeMission(mission))
        {
        }
    }

    /// <summary>One that the server does not think done yet has to look so.</summary>
    private bool TakeMission(TutorialCommonData mission)
    {
        // The step is reported first, because the reward depends on it. Missions with repeat 0 use
        // one pair of rules, the others the Infinity pair, which also needs the repeat.
        if (SetStep(mission.step) && (mission.repeat == 0
            ? account.Try("rewardTutorial", ("tutorialIdx", mission.idx))
            : account.Try("rewardTutorialInfinity", ("tutorialInfinityIdx", mission.idx), ("repeat", mission.repeat))))
            return true;
        // A refused reward takes the reported step back to 0, so that the mission does not go on
        // looking done.
        SetStep(0);
        return false;

        bool SetStep(int step) => mission.repeat == 0
            ? account.Try("setTutorialStep", ("tutorialIdx", mission.idx), ("step", step))
            : account.Try("setTutorialInfinityStep", ("tutorialInfinityIdx", mission.idx), ("repeat", mission.repeat), ("step", step));
    }

    /// <summary>Whatever is only a matter of pressing is done as soon as the mission asks for it.</summary>
    private bool IsDone(TutorialCommonData mission) => mission.tutorial_type switch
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
        // Large steps save calls, small ones use up the rest: 64, 32, 16 and so on down to 1.
        for (var step = FirstStep; step > 0; step /= 2)
        {
            // The pattern with var matches whatever comes, so only the answer of Try ends the
            // loop. On equal levels MinBy takes the first in rows: from 10, 10, 10 attack goes to
            // 74, then hit points, then defence.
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
        const int Group = (int)GACHA_GROUP_TYPE.HERO;
        while (true)
        {
            // Looked up again after each call, since the growing number of summons can open a
            // higher level. FindLast gives the highest open one only if the rows ascend.
            var banner = account.Tables.GachaGroupTableData.FindGroupData(GACHA_GROUP_TYPE.HERO)!.FindLast(level =>
                level.require_total_count <= account.Player.GetSummons(GACHA_GROUP_TYPE.HERO))!;
            if (!Call(banner.ticket_gacha_1) && !Call(banner.gacha_1))
                return;
            var (gifts, levels) = (account.Data.gachaCountList.Find(static count => count.attr_idx == Group)!,
                account.Data.gachaHistoryList.Find(static history => history.attr_idx == Group)!);
            // Both rewards are asked for on the chance that they are due, and a refusal does no
            // harm. Level rewards begin at level 2, hence + 2: none taken asks for 2, one taken
            // for 3.
            account.Try("receiveGachaCountReward", ("gachaCountRewardIdx", banner.count_reward_idx), ("targetOrder", gifts.reward_count + 1));
            account.Try("receiveGachaLevelupReward", ("gachaGroupIdx", Group), ("gachaRewardLevel", levels.reward_count + 2));

            bool Call(int button) => account.Try("gacha", ("gachaGroupIdx", Group), ("gachaLevel", banner.gacha_level), ("gachaIdx", button));
        }
    }

    private void RaiseHeroes()
    {
        // Ranks come first because the rank sets max_level, so a new rank makes room for the
        // levels below. A hero at that limit is left out, and when none remains MinBy gives null
        // and the loop ends.
        account.Try("enhanceHeroRankAll");
        while (account.Data.heroList.Where(hero => hero.level < account.Tables.HeroRankTableData.FindData(hero.rank)?.max_level)
            .MinBy(static hero => hero.level) is { } next && account.Try("enhanceHero", ("heroIdx", next.attr_idx), ("targetLevel", next.level + 1)))
        {
        }
    }

    private void CrushOrbs()
    {
        while (account.Try("orbLevelEnhance", ("targetLevel", Me.orb_level + 1)))
        {
        }
        // A piece still lying in TEMP is judged before a new one is drawn. orbEquipmentSelect has
        // to empty that slot, or the loop would not end. On equal worth the worn piece stays.
        while (account.Player.FindOrb(ORB_EQUIP_SLOT_TYPE.TEMP) is { attr_idx: not 0 } || account.Try("orbEquipmentGacha"))
        {
            var piece = account.Player.FindOrb(ORB_EQUIP_SLOT_TYPE.TEMP)!;
            var worn = account.Player.FindOrb(account.Tables.OrbEquipmentTableData.FindData(piece.attr_idx)!.orb_equip_slot_type);
            account.Try("orbEquipmentSelect", ("selectNew", Worth(piece) > Worth(worn) ? 1 : 0));
        }
    }

    /// <summary>
    /// Only the first stat is compared. Without a row the ?. skips the rest, piece!.level included,
    /// so an empty slot is worth 0.
    /// </summary>
    private long Worth(NetOrbEquipmentData? piece) =>
        account.Tables.OrbEquipmentTableData.FindData(piece?.attr_idx ?? 0)?.stat_list[0].LevelToValue(piece!.level) ?? 0;

    private void Train()
    {
        // Ranks 1 to 10 give tier 0 with rows 1000 to 5000, ranks 11 to 20 tier 1 with rows 6000
        // to 10000, and from 21 on it stays at tier 2 with rows 11000 to 15000.
        var tier = Math.Min(2, (Me.training_rank - 1) / RanksOfTier);
        var weapons = Enumerable.Range(1 + tier * RowsOfTier, RowsOfTier).Select(static number => number * FirstTrainingRow).ToArray();
        for (var step = FirstStep; step > 0; step /= 2)
        {
            while (weapons.MinBy(Level) is var row && account.Try("enhanceTrainingStat", ("trainingStatIdx", row), ("targetLevel", Level(row) + step)))
            {
            }
        }
        // Tried once, after the levels. If it opens a new tier, the next Spend trains there.
        account.Try("enhanceTrainingRank");

        int Level(int row) => account.Player.GetMastery(MASTERY_TYPE.TRAINING, row);
    }

    /// <summary>The heroine leads the best.</summary>
    private void ChooseTeam()
    {
        // Places open once their stage is cleared. The heroine is taken out of the ranking and put
        // in front, so she fills one of them and is not listed twice. Grade counts double: grade 5
        // with rank 1 makes 11 and goes before grade 3 with rank 4, which makes 10.
        var places = account.Tables.ContentDeckSlotTableData.Infos.Count(place => place.require_stage_idle < Reached);
        var team = account.Data.heroList.Where(static hero => hero.attr_idx != GameUtil.MAIN_HERO_IDX)
            .OrderByDescending(hero => account.Tables.HeroTableData.FindData(hero.attr_idx)!.grade * 2 + hero.rank)
            .Select(static hero => hero.attr_idx).Prepend(GameUtil.MAIN_HERO_IDX).Take(places).ToArray();
        // All twelve places are sent, the unfilled ones as 0, and two more entries name the deck
        // and the leader, who is the heroine at place 0.
        var ask = new (string, long)[DeckSlots + 2];
        for (var place = 0; place < DeckSlots; place++)
            ask[place] = ($"heroIdx{place}", place < team.Length ? team[place] : 0);
        (ask[DeckSlots], ask[DeckSlots + 1]) = (("heroDeckIdx", (long)DECK_TYPE.IDLE), ("leaderIndex", 0));
        account.Try("deckEquipHero", ask);
    }
}
