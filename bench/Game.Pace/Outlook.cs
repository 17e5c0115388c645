/*
 * Records day by day how far the account's kinds of growth have come, then prints which of them
 * have stopped, which dungeons, passes and quests have ended, and what lies unspent. Note has to
 * run at least once before Tell, which reads the newest entry. Both lists grow together in Note,
 * so an index means the same day in either. To weigh training, Tell puts older training into the
 * live account for a moment, measures the party's attack and puts the present training back.
 */
using System.Globalization;

namespace Quellmoor.Game.Pace;

/// <summary>
/// What is left to look forward to after weeks: kinds of growth that still rise, dungeons, towers and passes that have not ended, and what
/// lies idle.
/// </summary>
internal sealed class Outlook(PlayedAccount account)
{
    /// <summary>Who sees nothing of a kind rise for longer takes it to be over.</summary>
    private const int Days = 5;

    /// <summary>
    /// Integer division by this gives 1 for stages 10000 to 19999, so 10045 counts for the road and
    /// 20045 does not.
    /// </summary>
    private const int PayingStage = 10000;

    /// <summary>Training has many small levels. Who spends on it for days wants to see that in the attack.</summary>
    private const string Training = "training";

    /// <summary>
    /// A fraction of the present attack: training that brought less than 1 % counts as resting even
    /// if its levels rose.
    /// </summary>
    private const double LeastGain = .01;

    private readonly List<(string Kind, long Steps)[]> history = [];
    private readonly List<(int Rank, NetMasteryData[] Levels)> trainings = [];

    private NetGetFullPlayerData Data => account.Data;

    /// <summary>At the end of each day.</summary>
    public void Note()
    {
        // The levels go into new objects, so that a later change to the live entries cannot reach
        // the days already noted.
        trainings.Add((account.Player.Player.training_rank, [.. Data.masteryList.Where(IsTraining).Select(static mastery => new NetMasteryData { type = mastery.type, attr_idx = mastery.attr_idx, level = mastery.level })]));
        history.Add(CountSteps());
    }

    /// <summary>
    /// Tell matches two days by position, so the kinds have to come in the same order each time.
    /// The numbers have no common unit and are compared only within their kind. An orb counts the
    /// last two digits of its attr_idx a thousandfold plus its level: attr_idx 1203 at level 45
    /// gives 3045. Max throws if no stage of the road is cleared yet.
    /// </summary>
    private (string Kind, long Steps)[] CountSteps() =>
    [
        ("road", Data.stageClearList.Where(static clear => clear.stage_idx / PayingStage == 1).Max(static clear => clear.stage_idx)),
        ("stats", Masteries(MASTERY_TYPE.STAT)), ("warden", account.Player.Player.level), ("stones", Masteries(MASTERY_TYPE.GROWTH)),
        (Training, Masteries(MASTERY_TYPE.TRAINING)), ("heroes", Levels(BAG_TYPE.HERO)), ("awakening", Ranks(BAG_TYPE.HERO)),
        ("orbs", Data.orbEquipmentList.Where(static orb => orb.slot_type is > 0 and < (int)ORB_EQUIP_SLOT_TYPE.MAX).Sum(static orb => orb.attr_idx % 100 * 1000L + orb.level)),
        ("relics", Levels(BAG_TYPE.RELIC)), ("cards", Levels(BAG_TYPE.MONSTER_CARD)), ("collections", Masteries(MASTERY_TYPE.COLLECTION)),
        ("pets", Levels(BAG_TYPE.PET) + Ranks(BAG_TYPE.PET)),
    ];

    public void Tell()
    {
        // After 30 notes this compares index 29 with index 24. Up to five notes the first one
        // serves, and a single note is compared with itself, so that nothing seems to rise.
        var (today, before) = (history[^1], history[Math.Max(0, history.Count - 1 - Days)]);
        // Rank 1 without any levels stands for no training at all: share is what the whole of it
        // brings, gain only what was added since the earlier note.
        var (gain, share) = (GainOf(trainings[Math.Max(0, trainings.Count - 1 - Days)]), GainOf((1, [])));
        var resting = today.Where((kind, i) => kind.Steps == before[i].Steps || kind.Kind == Training && gain < LeastGain).Select(static kind => kind.Kind).ToArray();
        var dungeons = account.Tables.DungeonGroupTableData.Infos
            .Where(static dungeon => dungeon.stage_type is STAGE_CONTENTS_TYPE.TOWER or STAGE_CONTENTS_TYPE.DUNGEON or STAGE_CONTENTS_TYPE.HUGE).ToArray();
        // Where no stage row is found the result is null, which does not match the pattern, so an
        // untouched dungeon counts as going on.
        var finished = dungeons.Where(dungeon => FindHighest(dungeon) is { next_stage_idx: 0 })
            .Select(static dungeon => LocalizeUtil.GetText(dungeon.title_idx)).ToArray();
        var passes = BattlePassManager.Instance.Passes;
        var full = passes.Where(static pass => pass.AchieveStep >= pass.StepDatas.Count - 1).Select(static pass => pass.GetName()).ToArray();
        // The row with sequence 1 stands for its chain, so that a chain is not counted again for
        // its later quests.
        var chains = account.Tables.MainQuestTableData.Infos.Where(static quest => quest.sequence == 1).ToArray();
        var told = chains.Where(quest => IsTold(quest.group_idx)).Select(static quest => $"{quest.type}").ToArray();
        Console.WriteLine($"after day {history.Count}\t{Share(today.Length, resting)} kinds of growth rise\t{Share(dungeons.Length, finished)} dungeons and towers go on\t"
            + $"{Share(passes.Count, full)} passes have a step ahead\t{Share(chains.Length, told)} quests of the journey go on");
        Console.WriteLine($"steps\t{string.Join(", ", today.Select((kind, i) => $"{kind.Kind} {kind.Steps} (+{kind.Steps - before[i].Steps})"))}");
        Console.WriteLine($"training\t{share:0.0 %} of the attack of the party, {gain:0.0 %} since {Days} days");
        Console.WriteLine($"idle\t{string.Join(", ", Idle().Where(static thing => thing.Amount > 0).Select(static thing => $"{thing.Name} {thing.Amount}"))}");

        static string Share(int all, string[] ended) => $"{all - ended.Length} of {all}{(ended.Length == 0 ? "" : $" (not {string.Join(", ", ended)})")}";
    }

    private static bool IsTraining(NetMasteryData mastery) => mastery.type == (int)MASTERY_TYPE.TRAINING;

    /// <summary>So much of the party's attack would be missing with the training of that time.</summary>
    private double GainOf((int Rank, NetMasteryData[] Levels) old)
    {
        // FindAll makes a list of its own, so the present levels survive when Train clears them
        // from the live one. The attack has to be taken before the first Train. With 1000 now and
        // 800 under the old training, the result is 1 - 0.8 = 0.2.
        var (now, attack) = ((Rank: account.Player.Player.training_rank, Levels: Data.masteryList.FindAll(IsTraining)), AttackOfParty());
        Train(old.Rank, old.Levels);
        var without = AttackOfParty();
        Train(now.Rank, now.Levels);
        return 1 - without / attack;

        void Train(int rank, IEnumerable<NetMasteryData> levels)
        {
            // Rank and levels have to be in place before account.Tell, because AttackOfParty asks
            // UserManager, which learns of them only there.
            account.Player.Player.training_rank = rank;
            Data.masteryList.RemoveAll(IsTraining);
            Data.masteryList.AddRange(levels);
            account.Tell();
        }
    }

    private static double AttackOfParty()
    {
        var (user, stats) = (UserManager.Instance, new ActorStats());
        return user.FindHeroDeckOrCopyFromIdleDeck(DECK_TYPE.IDLE).GetHeroIndexes().Where(static hero => hero != 0).Sum(hero =>
        {
            // One ActorStats serves the whole party, so it is emptied before the next hero is read
            // into it.
            stats.Clear();
            user.StatData.TryGetHeroStats(stats, hero);
            return (double)stats.FindStat(STAT_TYPE.ATK).Value * stats.FindStat(STAT_TYPE.ATK_RATIO).Value;
        });
    }

    private StageTable.StageData? FindHighest(DungeonGroupTable.DungeonGroupData dungeon) =>
        account.Tables.StageTableData.FindData(account.Player.GetClearedStage(dungeon.stage_group_idx));

    /// <summary>
    /// A chain that was not taken up gives null, and null &gt;= anything is false, so it counts as
    /// going on.
    /// </summary>
    private bool IsTold(int quests) =>
        Data.questList.Find(taken => taken.attr_group_idx == quests)?.sequence >= QuestRules.GetEndSequence(account.Tables, quests);

    /// <summary>
    /// Gold is kept as text and loses its fraction in the cast: "1234.9" becomes 1234. A token or
    /// item without a table row is named by text 0.
    /// </summary>
    private IEnumerable<(string Name, long Amount)> Idle()
    {
        var me = account.Player.Player;
        return
        [
            ("gold", (long)double.Parse(me.gold, CultureInfo.InvariantCulture)), ("lore", me.hero_exp), ("marks", me.training_point),
            ("treats", me.pet_exp), ("whetstones", me.equipment_point), ("diamonds", me.diamond),
            .. Data.tokenList.Select(token => (NameOf(account.Tables.TokenTableData.FindData(token.attr_idx)?.name_idx), token.amount)),
            .. Data.itemList.Select(item => (NameOf(account.Tables.ItemTableData.FindData(item.attr_idx)?.item_name_idx), item.amount)),
        ];
    }

    private static string NameOf(int? text) => LocalizeUtil.GetText(text ?? 0);

    private long Masteries(MASTERY_TYPE type) => Data.masteryList.Where(mastery => mastery.type == (int)type).Sum(static mastery => mastery.level);

    private long Levels(BAG_TYPE type) => account.Player.OpenBag(type)!.Sum(static thing => thing.level);

    private long Ranks(BAG_TYPE type) => account.Player.OpenBag(type)!.Sum(static thing => thing.rank);
}
