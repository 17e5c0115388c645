/*
 * Works out from the player's data and the tables which buttons of the heroes, the stats and the
 * domain have something waiting, and turns each dot on or off through SetNotification. IsOn and
 * HasNews read only the stored dots, so whoever changes an amount, a level or a date has to call
 * the matching refresh method afterwards. The inn, the free pickaxe and the errands also change
 * with the clock: their methods start LookAgain for the next moment that matters, and it calls the
 * same method again. IsGrowth sorts out the dots that HasNews passes over.
 */
namespace Quellmoor.Game;

/// <summary>Behind which buttons of the heroes, of growth and of the domain something waits.</summary>
public sealed partial class NotificationManager
{
    /// <summary>
    /// Groups count from 1 and belong to as many consecutive notification types, beginning with
    /// TAB_STAT_OFFENSE.
    /// </summary>
    private const int GrowthGroups = 3;
    /// <summary>
    /// Must agree with the rows of trainingTableIdxArrays: three rows of ten ranks end at 30, and
    /// from there on no rank-up is offered.
    /// </summary>
    private const int LastTrainingRank = 30;
    private const int ParentPotionLevel = 90;
    /// <summary>
    /// Each slot has its own notification type, counted on from BUTTON_DISPATCH_COMPLETE_0; slots
    /// beyond this number get no dot.
    /// </summary>
    private const int DispatchSlots = 3;

    /// <summary>The training stats of each ten ranks.</summary>
    private static readonly int[][] trainingTableIdxArrays =
        [[2000, 1000, 3000, 4000, 5000], [7000, 6000, 8000, 9000, 10000], [12000, 11000, 13000, 14000, 15000]];

    /// <summary>
    /// Each timed refresh keeps its wait here and stops it before starting another, so that
    /// repeated calls do not pile up waits.
    /// </summary>
    private Routine? _coroutineMineReward;
    private Routine? _coroutineBaseReward;
    private Routine? _coroutineDispatch;

    public void RefreshStat()
    {
        RefreshGrowth();
        RefreshRank();
    }

    /// <summary>Looks again whether the next step of any track can be paid.</summary>
    public void RefreshGrowth()
    {
        for (var group = 1; group <= GrowthGroups; group++)
        {
            var level = UserUtil.GetStatGrowthLevel(group);
            // The level serves as an index from 0, so level 0 finds the first row and level 4 the
            // fifth, which is the step to be paid next. Past the last row, or for an unknown
            // group, this is null and the dot goes out.
            var next = TableManager.Instance.StatGrowthTableData.FindGroupData(group)?.ElementAtOrDefault(level);
            SetNotification(UI_NOTIFICATION_TYPE.TAB_STAT_OFFENSE + (group - 1), next is not null && UserManager.Instance.HasCosts(next.cost_list));
        }
    }

    public void RefreshRank()
    {
        var user = UserManager.Instance;
        // Without player data the grade counts as 0, so grade 1 is looked up. After the last grade
        // there is no row, and the dot goes out.
        var next = TableManager.Instance.PlayerGradeTableData.FindData((user.PlayerData?.grade ?? 0) + 1);
        SetNotification(
            UI_NOTIFICATION_TYPE.TAB_STAT_RANK_CHALLENGE, next is not null && (next.lock_stage_idx <= 0 || user.GetStageCleared(next.lock_stage_idx)));
    }

    public void RefreshHeroAll()
    {
        RefreshHero();
        RefreshPet();
    }

    public void RefreshHero() => RefreshHero(0);

    public void RefreshPet()
    {
        var user = UserManager.Instance;
        var pets = user.StatData.PetDatas.Keys;
        var canWake = pets.Any(user.IsPetAwakeningAvailable);
        SetNotification(UI_NOTIFICATION_TYPE.BUTTON_PET_BATCH_AWAKEN, canWake);
        // The tab lights up for a pet that can be awakened and also for a newly acquired one.
        // IsGrowth tells the two apart by FirstAcquiredPet, so a new pet counts as news while
        // awakening alone does not.
        SetNotification(UI_NOTIFICATION_TYPE.TAB_HERO_PET, canWake || pets.Any(user.FirstAcquiredPet.Contains));
    }

    /// <summary>Looks again at all heroes when one has changed: it may have been the only reason for a dot.</summary>
    public void RefreshHero(int heroIdx)
    {
        RefreshHeroAwakening(heroIdx);
        RefreshHeroSpecialWeapon(heroIdx);
        RefreshHeroFirstAcquire();
    }

    public void RefreshHeroAwakening(int heroIdx)
    {
        var user = UserManager.Instance;
        var heroes = user.StatData.HeroDatas.Keys;
        SetNotification(UI_NOTIFICATION_TYPE.BUTTON_HERO_BATCH_AWAKENING, heroes.Any(user.IsAwakeningAvailable));
        SetNotification(UI_NOTIFICATION_TYPE.BUTTON_HERO_SELL_ALL, heroes.Any(user.HasRefundableHeroPeice));
    }

    /// <summary>
    /// This dot counts as growth in IsGrowth: it shows in IsOn, but does not by itself make HasNews
    /// true.
    /// </summary>
    public void RefreshHeroSpecialWeapon(int heroIdx) => SetNotification(
        UI_NOTIFICATION_TYPE.TAB_HERO_EQUIPMENTS,
        UserManager.Instance.StatData.HeroDatas.Keys.Any(UserManager.Instance.IsSpecialWeaponNotiRequired));

    public void RefreshHeroFirstAcquire() =>
        SetNotification(UI_NOTIFICATION_TYPE.TAB_HERO_NEWHERO, UserManager.Instance.FirstAcquiredHero.Count > 0);

    public void RefreshDominion()
    {
        RefreshBase();
        RefreshTraining();
        RefreshMineReward();
        RefreshRelic();
        RefreshGuild();
        RefreshDispatch();
        RefreshPotion();
    }

    /// <summary>Looks whether a floor of the inn is full, and again when the next one will be.</summary>
    public void RefreshBase()
    {
        // An earlier wait was set for dates that may have changed since, for instance when a
        // reward was taken.
        _coroutineBaseReward?.Stop();
        var now = DateUtil.GetUTCNow();
        // A floor is full max_time minutes after its last reward: 120 minutes after 10:00 gives
        // 12:00. A floor without a table row gets 0 minutes, so its last reward date itself is the
        // time.
        var times = OrderBaseManager.Instance.OrderBaseDatas.ConvertAll(
            static floor => floor.last_reward_date.AddMinutes(TableManager.Instance.OrderBaseTableData.FindData(floor.order_base_idx)?.max_time ?? 0));
        SetNotification(UI_NOTIFICATION_TYPE.BUTTON_DOMINION_BASE, times.Exists(time => time <= now));
        // Only the nearest future time is waited for, since the next run finds the one after it.
        // With floors full at 10:00, 12:00 and 14:00, a look at 11:00 sets the dot and waits for
        // 12:00.
        if (times.FindAll(time => time > now) is { Count: > 0 } later)
            _coroutineBaseReward = CoroutineManager.Instance.StartRoutine(LookAgain(later.Min(), RefreshBase));
    }

    /// <summary>Ranks behind the player keep their dots, but what was learnt in them counts for the next rank.</summary>
    public void RefreshTraining()
    {
        var tables = TableManager.Instance;
        var user = UserManager.Instance;
        // Without a row for the rank, the training dots and the rank-up dot stay as they were.
        if (tables.TrainingRankTableData.FindData(user.TrainingRank) is not { } rank)
            return;
        var sum = 0;
        // Visits the tiers up to the player's own. With ten ranks to a tier, rank 12 visits tiers
        // 0 and 1, and only tier 1 is present; rank 10 still belongs to tier 0 alone.
        for (var tier = 0; tier < trainingTableIdxArrays.Length && user.TrainingRank > tier * GameUtil.RanksOfTrainingTier; tier++)
        {
            var isPresent = user.TrainingRank <= (tier + 1) * GameUtil.RanksOfTrainingTier;
            // Levels of a rank go on from those of the tiers before, but its stats begin with 0.
            var most = rank.max_level - (tables.TrainingRankTableData.FindData(tier * GameUtil.RanksOfTrainingTier)?.max_level ?? 0);
            // The last ranks take three points at once, or whatever a level costs.
            var least = tier == 2 ? 3 : 1;
            foreach (var idx in trainingTableIdxArrays[tier])
            {
                if (tables.TrainingStatTableData.FindData(idx) is not { } stat)
                    continue;
                var level = LevelOf(idx);
                // Stats of earlier tiers count too, because max_level runs on across the tiers. If
                // rank 10 allows 100 and rank 12 allows 120, five stats at 100 and five at 20 make
                // the 600 that the rank-up asks for.
                sum += level;
                if (isPresent && DotOf(stat.weapon_type) is not UI_NOTIFICATION_TYPE.NONE and var dot)
                    SetNotification(dot, level < most && user.TrainingPoint >= Math.Max(least, stat.enhance_cost.Amount));
            }
        }
        SetNotification(
            UI_NOTIFICATION_TYPE.BUTTON_STAT_TRAINING_RANKUP,
            user.TrainingRank < LastTrainingRank && sum >= trainingTableIdxArrays[0].Length * rank.max_level);

        // A target level held by EnhanceManager goes before the mastery level; 0 means that there
        // is none.
        static int LevelOf(int idx) => EnhanceManager.Instance.GetTargetLevel(EnhanceManager.TYPE.TRAINING, idx) is not 0 and var target
            ? target
            : UserManager.Instance.GetMasteryLevel(MASTERY_TYPE.TRAINING, idx);

        static UI_NOTIFICATION_TYPE DotOf(STAT_CATEGORY_TYPE weapon) => weapon switch
        {
            STAT_CATEGORY_TYPE.DAGGER => UI_NOTIFICATION_TYPE.BUTTON_STAT_TRAINING_DAGGER,
            STAT_CATEGORY_TYPE.SWORD => UI_NOTIFICATION_TYPE.BUTTON_STAT_TRAINING_SWORD,
            STAT_CATEGORY_TYPE.BOW => UI_NOTIFICATION_TYPE.BUTTON_STAT_TRAINING_BOW,
            STAT_CATEGORY_TYPE.STAFF => UI_NOTIFICATION_TYPE.BUTTON_STAT_TRAINING_STAFF,
            STAT_CATEGORY_TYPE.MACE => UI_NOTIFICATION_TYPE.BUTTON_STAT_TRAINING_MACE,
            _ => UI_NOTIFICATION_TYPE.NONE,
        };
    }

    /// <summary>Looks again when the next free pickaxe is there.</summary>
    public void RefreshMineReward()
    {
        _coroutineMineReward?.Stop();
        var canTake = UserManager.Instance.GetTimeStampCanPay(TIME_STAMP_EVENT_TYPE.FREE_PICKAXE, out var next);
        SetNotification(UI_NOTIFICATION_TYPE.BUTTON_DOMINION_MINE_PICKAXE, canTake);
        // Waits only for a time still ahead. With one already past, LookAgain would call back at
        // once, and as long as nothing can be taken this would repeat without a pause.
        if (canTake)
            UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.DOMINION);
        else if (next > DateUtil.GetUTCNow())
            _coroutineMineReward = CoroutineManager.Instance.StartRoutine(LookAgain(next, RefreshMineReward));
    }

    public void RefreshRelic()
    {
        var tables = TableManager.Instance;
        var user = UserManager.Instance;
        var canEnhance = false;
        var canRefund = false;
        foreach (var row in tables.RelicTableData.Infos)
        {
            // Relics that the player does not have are passed over.
            if (!user.IsRewardRemain(REWARD_TYPE.RELIC, row.idx) || user.FindRelicBagData(row.idx) is not { } relic)
                continue;
            // Cost rows are found by the level to be reached, and the price is paid in the same
            // relic. With a max_level of 10, a relic at level 9 needs the amount in row 10. At
            // level 10, or where no cost row follows, anything left over can be refunded instead,
            // so one relic never counts for both.
            var cost = tables.RelicEnhanceCostTableData.FindData(relic.level + 1);
            canEnhance |= cost is not null && relic.level < row.max_level
                && user.HasCost(new Cost(REWARD_TYPE.RELIC, row.idx, amount: cost.cost_amount));
            canRefund |= relic.amount > 0 && (cost is null || relic.level >= row.max_level);
        }
        SetNotification(UI_NOTIFICATION_TYPE.BUTTON_STAT_RELIC_BATCH_ENHANCE, canEnhance);
        SetNotification(UI_NOTIFICATION_TYPE.BUTTON_STAT_RELIC_BATCH_REFUND, canRefund);
        SetNotification(UI_NOTIFICATION_TYPE.TAB_MINE_RELIC, canEnhance || canRefund);
    }

    public void RefreshGuild()
    {
        // Without player data the pattern does not match, and the dot goes out.
        SetNotification(
            UI_NOTIFICATION_TYPE.GUILD_ATTENDANCE, UserManager.Instance.IsJoinGuild() && UserManager.Instance.PlayerData is { is_guild_attend: 0 });
        RefreshToken(GameUtil.GuildBossTicket);
    }

    /// <summary>Looks whether a pair is back from its errand, and again when the next one will be.</summary>
    public void RefreshDispatch()
    {
        var tables = TableManager.Instance;
        var user = UserManager.Instance;
        var now = DateUtil.GetUTCNow();
        var next = DateTime.MaxValue;
        for (var i = 0; i < Math.Min(DispatchSlots, user.DispatchSlotDatas.Count); i++)
        {
            var slot = user.DispatchSlotDatas[i];
            // MaxValue stands for a slot with no errand running or with an unknown mission: it is
            // never finished and never waited for.
            var end = slot.dispatch_level > 0 && tables.DispatchMissionTableData.FindData(slot.mission_idx) is { } mission
                ? slot.dispatch_date.AddSeconds(mission.require_time)
                : DateTime.MaxValue;
            SetNotification(UI_NOTIFICATION_TYPE.BUTTON_DISPATCH_COMPLETE_0 + i, end <= now);
            // Keeps the earliest end still ahead. Errands already finished have their dot and need
            // no further look.
            if (end > now && end < next)
                next = end;
        }
        _coroutineDispatch?.Stop();
        if (next < DateTime.MaxValue)
            _coroutineDispatch = CoroutineManager.Instance.StartRoutine(LookAgain(next, RefreshDispatch));
        // A level without rewards offers no level-up, however much experience there is. Without
        // player data or a table row the dot stays as it was.
        if (user.PlayerData is { } player && tables.DispatchLevelTableData.FindData(player.dispatch_level) is { } level)
            SetNotification(UI_NOTIFICATION_TYPE.BUTTON_DISPATCH_LEVEL_UP, level.reward_list.Count > 0 && player.dispatch_exp >= level.exp);
    }

    /// <summary>Looks again whether a tea can be brewed. A stronger one waits until the weaker one is well known.</summary>
    public void RefreshPotion()
    {
        var user = UserManager.Instance;
        var waits = false;
        foreach (var potion in TableManager.Instance.PotionTableData.Infos)
        {
            // Needs room below max_level, enough of the first cost entry, and a parent at level 90
            // or more; a parent_idx of 0 or less means no parent. An empty cost list gives no dot.
            var canBrew = user.GetMasteryLevel(MASTERY_TYPE.POTION, potion.idx) < potion.max_level
                && potion.cost_list is [var cost, ..] && user.GetAmount(cost) >= cost.Amount
                && (potion.parent_idx <= 0 || user.GetMasteryLevel(MASTERY_TYPE.POTION, potion.parent_idx) >= ParentPotionLevel);
            SetNotification(potion.noti_type, canBrew);
            waits |= canBrew;
        }
        SetNotification(UI_NOTIFICATION_TYPE.BUTTON_DOMINION_POTION_ROOM, waits);
    }

    /// <summary>Looks again at that time, also when the computer slept in between.</summary>
    private static System.Collections.IEnumerator LookAgain(DateTime time, Action refresh)
    {
        // Goes on while the clock shows exactly that time, so the refresh runs strictly after it
        // and finds it among the past ones.
        while (DateUtil.GetUTCNow() <= time)
            yield return CoroutineManager.Waitforseconds(1);
        // The refresh decides itself whether to start another wait, so the chain ends when nothing
        // lies ahead.
        refresh();
    }

    /// <summary>Whether only something of the player's own could be raised there: that can wait.</summary>
    private static bool IsGrowth(UI_NOTIFICATION_TYPE type) => type switch
    {
        UI_NOTIFICATION_TYPE.TAB_HERO_PET => UserManager.Instance.FirstAcquiredPet.Count == 0,
        UI_NOTIFICATION_TYPE.BUTTON_PET_BATCH_AWAKEN or UI_NOTIFICATION_TYPE.TAB_HERO_EQUIPMENTS or UI_NOTIFICATION_TYPE.TAB_MINE_RELIC => true,
        UI_NOTIFICATION_TYPE.BUTTON_EQUIP_SPECIAL_WEAPON or UI_NOTIFICATION_TYPE.BUTTON_AWAKENING_HERO => true,
        UI_NOTIFICATION_TYPE.BUTTON_DISPATCH_LEVEL_UP or UI_NOTIFICATION_TYPE.BUTTON_DOMINION_POTION_ROOM => true,
        >= UI_NOTIFICATION_TYPE.TAB_STAT_OFFENSE and <= UI_NOTIFICATION_TYPE.TAB_STAT_UTILITY => true,
        >= UI_NOTIFICATION_TYPE.TAB_STAT_ENHANCE and <= UI_NOTIFICATION_TYPE.BUTTON_STAT_RANK_CHALLENGE => true,
        >= UI_NOTIFICATION_TYPE.BUTTON_POTION_RED_LEAF and <= UI_NOTIFICATION_TYPE.BUTTON_POTION_YELLOW_LEAF_MEDIUM => true,
        >= UI_NOTIFICATION_TYPE.BUTTON_HERO_PROMOTION and <= UI_NOTIFICATION_TYPE.BUTTON_HERO_SELL_ALL => true,
        _ => false,
    };
}
