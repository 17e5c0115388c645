using System.Globalization;
using System.Numerics;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Accounts that began under older rules get what these withheld, and give back what they gave too easily: each of it once.</summary>
internal sealed class Amends(GameServer server)
{
    private const string Note = "amends";

    /// <summary>The first district under the water.</summary>
    private const int FirstBelow = 11;

    private readonly MailRules mails = new(server);

    private Action<ServerPlayer>[] All =>
    [
        PayHeroesOfRoad, CloseFloors, OpenDeepwater, CountDefence, PayLastSprings, PayNextAwakening, NumberMissions, BeginChangedQuests,
        KeepHalfDoneQuests, PayMileage, PayHeroineBelow,
    ];

    /// <summary>Notes for a new player that there is nothing to mend.</summary>
    public void Begin(ServerPlayer player) => server.Store.WriteNote(Note, player.Pid, All.Length.ToString(CultureInfo.InvariantCulture));

    public void Make(ServerPlayer player)
    {
        var made = int.Parse(server.Store.ReadNote(Note, player.Pid) ?? "0", CultureInfo.InvariantCulture);
        if (made >= All.Length)
            return;
        foreach (var mend in All[made..])
            mend(player);
        Begin(player);
    }

    /// <summary>
    /// Pays for the ends of districts, which did not always awaken the heroine and bring her friends. She has no pieces from elsewhere: what she ever had
    /// tells how many of them, the last ones, have paid.
    /// </summary>
    private void PayHeroesOfRoad(ServerPlayer player)
    {
        if (player.FindBag(BAG_TYPE.HERO, GameUtil.MAIN_HERO_IDX) is not { } heroine)
            return;
        long pieces = heroine.amount + Enumerable.Range(1, heroine.rank - 1).Sum(
            rank => UserManager.GetHeroAwakeningCost(player.Tables, heroine.attr_idx, rank));
        var owed = new SortedDictionary<int, long>();
        foreach (var stage in player.Tables.StageTableData.Infos
            .Where(stage => stage.stage_type == STAGE_TYPE.MAIN && QuestRules.IsStageCleared(player, stage.idx)).Reverse())
        {
            var heroes = stage.first_clear_reward?.FindAll(static reward => reward.RewardType == REWARD_TYPE.HERO) ?? [];
            var own = heroes.Find(static hero => hero.Index == GameUtil.MAIN_HERO_IDX).Amount;
            if (own > 0 && pieces >= own)
            {
                pieces -= own;
                continue;
            }
            foreach (var hero in heroes)
                owed[hero.Index] = owed.GetValueOrDefault(hero.Index) + hero.Amount;
        }
        foreach (var (hero, amount) in owed)
            mails.Send(player, MAIL_TYPE.ADMIN, new Reward(REWARD_TYPE.HERO, hero, amount), isKept: true);
    }

    /// <summary>
    /// Closes the floors of the Gold Seam that are harder than the next boss of the road: they were beaten when they were weak and paid little.
    /// </summary>
    private static void CloseFloors(ServerPlayer player)
    {
        var tables = player.Tables;
        var clears = player.Data.stageClearList;
        var road = StageRules.FindNextOfRoad(player);
        foreach (var dungeon in tables.DungeonGroupTableData.Infos.Where(static dungeon => dungeon.play_history_type == PLAY_HISTORY_TYPE.CLEAR_GOLD_MINE))
        {
            if (clears.Find(clear => clear.stage_group_idx == dungeon.stage_group_idx) is not { } clear)
                continue;
            var floor = tables.StageTableData.FindData(clear.stage_idx);
            while (floor is not null && StrengthOf(tables, floor) > StrengthOf(tables, road))
                floor = tables.StageTableData.FindData(floor.prev_stage_idx);
            if (floor is null)
                clears.Remove(clear);
            else
                clear.stage_idx = floor.idx;
            player.Change(nameof(player.Data.stageClearList));
        }
    }

    /// <summary>Puts whoever beat the boss of the Deepwater before the first of its springs: it was one stage without an end.</summary>
    private static void OpenDeepwater(ServerPlayer player)
    {
        if (player.Data.stageClearList.RemoveAll(static clear => clear.stage_group_idx == FirstBelow) > 0)
            player.Change(nameof(player.Data.stageClearList));
    }

    /// <summary>
    /// Shortens records of the defence, whose Strays were weak once: those count who are no stronger than the Strays before the next boss of the road.
    /// </summary>
    private static void CountDefence(ServerPlayer player)
    {
        var tables = player.Tables;
        foreach (var dungeon in tables.DungeonGroupTableData.Infos.Where(static dungeon => dungeon.rank_type == RANK_TYPE.SP_DEFENCE))
        {
            if (player.Data.stageClearList.Find(clear => clear.stage_group_idx == dungeon.stage_group_idx) is not { } record
                || tables.StageScenarioInfoTableData.FindData(dungeon.stage_group_idx) is not { } gates
                || tables.StageScenarioInfoTableData.FindData(StageRules.FindNextOfRoad(player)?.idx ?? 0) is not { } road)
                continue;
            var beaten = tables.StageWaveScenarioTableData.FindGroupData(gates.wave_scenario_idx)!.OrderBy(static row => row.wave)
                .Select(row => new MonsterScenario(row, gates)).TakeWhile(wave => AttackOf(tables, wave.StatusIdx) <= AttackOf(tables, road.base_status_idx));
            record.stage_idx = Math.Min(record.stage_idx, beaten.Sum(static wave => wave.MaxCount));
            player.Change(nameof(player.Data.stageClearList));
        }
    }

    /// <summary>
    /// Pays the gold of the last springs below the water as it is today: they lay closer together once, and it helps against the next boss, who is further
    /// off.
    /// </summary>
    private static void PayLastSprings(ServerPlayer player)
    {
        const int LastOfOld = 10160;
        var gold = player.Tables.StageTableData.Infos
            .Where(stage => stage.stage_type == STAGE_TYPE.MAIN && stage.idx > LastOfOld && QuestRules.IsStageCleared(player, stage.idx))
            .SelectMany(static stage => stage.first_clear_reward ?? []).Where(static reward => reward.RewardType == REWARD_TYPE.GOLD)
            .Aggregate(BigInteger.Zero, static (sum, reward) => sum + reward.GetBigAmount());
        // No mail holds so much.
        if (gold > 0)
            new Ledger(player).Add([new Reward(new Reward(REWARD_TYPE.GOLD, 0, 0), $"{gold}")]);
    }

    /// <summary>
    /// Pays the difference for the awakening that somebody gathers pieces for just now: the last ones of rare heroes cost more than they did.
    /// </summary>
    private static void PayNextAwakening(ServerPlayer player)
    {
        const int FirstDearer = 11, OldOfSsr = 3, OldOfUr = 2, Ssr = 4;
        foreach (var hero in player.Data.heroList.Where(static hero => hero.rank >= FirstDearer))
        {
            var old = player.Tables.HeroTableData.FindData(hero.attr_idx)?.grade == Ssr ? OldOfSsr : OldOfUr;
            hero.amount += Math.Max(0, UserManager.GetHeroAwakeningCost(player.Tables, hero.attr_idx, hero.rank) - old);
        }
        player.Change(nameof(player.Data.heroList));
    }

    /// <summary>
    /// Gives missions their new numbers: one stood between two tens, and whoever was there or behind it had one more done than was counted.
    /// </summary>
    private static void NumberMissions(ServerPlayer player)
    {
        const int Between = 295;
        var data = player.Data;
        if (data.tutorial_repeat > 0 || data.tutorial_idx < Between)
            return;
        data.tutorial_idx = (data.tutorial_idx / GameUtil.NumbersOfMission + 1) * GameUtil.NumbersOfMission;
        player.Change(nameof(data.tutorial_idx));
    }

    /// <summary>Lets those quests of a week and of festivals begin anew that count other things than on the day they began.</summary>
    private static void BeginChangedQuests(ServerPlayer player)
    {
        (QUEST_PERIOD Period, int Idx)[] changed = [(QUEST_PERIOD.WEEKLY, 9), (QUEST_PERIOD.EVENT, 6), (QUEST_PERIOD.EVENT, 7)];
        foreach (var (period, idx) in changed)
        {
            foreach (var quest in QuestRules.GetQuests(player.Tables, period).Where(quest => quest.Idx == idx))
                QuestRules.SetStart(QuestRules.GetRecord(player, period), idx, QuestRules.GetCounter(player, quest.Type));
        }
        player.Change(nameof(player.Data.weeklyQuest), nameof(player.Data.eventQuest));
    }

    /// <summary>
    /// Carries progress over to quests of a week and of festivals that ask for something else now: whoever had half done the old ones has half done them.
    /// </summary>
    private static void KeepHalfDoneQuests(ServerPlayer player)
    {
        (QUEST_PERIOD Period, int Idx, REPEAT_QUEST_TYPE Type, int Count)[] before =
        [
            (QUEST_PERIOD.WEEKLY, 3, REPEAT_QUEST_TYPE.PLAY_TIME, 300),
            (QUEST_PERIOD.EVENT, 3, REPEAT_QUEST_TYPE.PLAY_TIME, 60),
            (QUEST_PERIOD.EVENT, 5, REPEAT_QUEST_TYPE.GACHA_HERO, 20),
            (QUEST_PERIOD.EVENT, 7, REPEAT_QUEST_TYPE.CLEAR_EVENT_DUNGEON, 2),
        ];
        foreach (var (period, idx, type, count) in before)
        {
            if (QuestRules.FindQuest(player.Tables, period, idx) is not { } quest)
                continue;
            var record = QuestRules.GetRecord(player, period);
            var done = Math.Clamp(QuestRules.GetCounter(player, type) - QuestRules.GetStart(record, idx), 0, count);
            QuestRules.SetStart(record, idx, QuestRules.GetCounter(player, quest.Type) - done * quest.ClearCount / count);
        }
        player.Change(nameof(player.Data.weeklyQuest), nameof(player.Data.eventQuest));
    }

    /// <summary>Pays the mileage for heroes who were called when that brought none.</summary>
    private void PayMileage(ServerPlayer player)
    {
        if (player.GetSummons(GACHA_GROUP_TYPE.HERO) is > 0 and var called)
            mails.Send(player, MAIL_TYPE.ADMIN, new Reward(REWARD_TYPE.TOKEN, (int)TOKEN_ID.MILEAGE_GACHA, called), isKept: true);
    }

    /// <summary>Pays what the ends of districts below the water bring of the heroine beyond the one piece that each of them brought.</summary>
    private void PayHeroineBelow(ServerPlayer player)
    {
        var owed = player.Tables.StageTableData.Infos
            .Where(stage => stage.stage_type == STAGE_TYPE.MAIN && stage.stage_group_idx >= FirstBelow && QuestRules.IsStageCleared(player, stage.idx))
            .SelectMany(static stage => stage.first_clear_reward ?? [])
            .Where(static reward => reward.RewardType == REWARD_TYPE.HERO && reward.Index == GameUtil.MAIN_HERO_IDX).Sum(static reward => reward.Amount - 1);
        if (owed > 0)
            mails.Send(player, MAIL_TYPE.ADMIN, new Reward(REWARD_TYPE.HERO, GameUtil.MAIN_HERO_IDX, owed), isKept: true);
    }

    /// <summary>How hard the boss of a stage strikes.</summary>
    private static long StrengthOf(TableManager tables, StageTable.StageData? stage) =>
        stage is not null && tables.StageScenarioInfoTableData.FindData(stage.idx) is { } info ? AttackOf(tables, info.boss_base_status_idx) : 0;

    private static long AttackOf(TableManager tables, int status) => tables.ActorStatusTableData.FindData(status)?.stat_0.ParamValue ?? 0;
}
