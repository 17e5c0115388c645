/*
 * Looks through the finished tables for things that players need but cannot get, and returns a
 * line of text for each. FindGiven first collects whatever rewards bring, boxes included, and
 * Missing and Prices compare against that set. The other checks count rows or sum amounts
 * themselves. Rewards are recognised by form: RewardsOf picks the columns by name and RecordsIn
 * reads the bracketed records in them, so a reward written otherwise is not seen. Quests reads
 * target_value, so the chains must have been expanded into steps before.
 */
using System.Text.RegularExpressions;
using Quellmoor.Game;

namespace Quellmoor.Content;

/// <summary>Whatever windows show as missing can be had, whatever something costs is given, and each last step can be reached.</summary>
public static partial class ReachRules
{
    /// <summary>Gear of the others is combined from it. A family that has to be combined, too, would take a thousand years.</summary>
    private const int FirstTier = 1;

    /// <summary>What players collect, by the kind that rewards call it.</summary>
    private static readonly (string Table, string Kind)[] collected =
    [
        ("Hero", "HERO"), ("Pet", "PET"), ("Relic", "RELIC"), ("Equipment", "EQUIPMENT"), ("Costume", "COSTUME"), ("MonsterCard", "MONSTER_CARD"),
    ];

    /// <summary>Rows that are had by owning something else, which the second column names.</summary>
    private static readonly (string Table, string Condition, string Value)[] earned =
        [("Portrait", "own_type", "own_value"), ("Border", "own_type", "own_value"), ("Title", "quest_type", "param_1")];

    /// <summary>
    /// The column holds the number of the item that is opened. RewardsIn leaves these tables out,
    /// because their contents count only once the item itself can be had.
    /// </summary>
    private static readonly (string Table, string Item)[] boxes = [("RandomBox", "group_idx"), ("SelectiveBox", "item_idx"), ("BundleBox", "attr_item_idx")];

    /// <summary>What pays where the buttons beside a currency lead. The others lead to a dungeon, or to where it is spent.</summary>
    private static readonly Dictionary<SHORTCUT_TYPE, string[]> payers = new()
    {
        [SHORTCUT_TYPE.IDLE] = ["Stage", "PlayerLevel"],
        [SHORTCUT_TYPE.SHOP] = ["ShopProduct", "PurchaseReward"],
        [SHORTCUT_TYPE.ARENA] = ["BundleBox"],
        [SHORTCUT_TYPE.MINIGAME] = ["DamageMeterReward"],
        [SHORTCUT_TYPE.QUEST] = ["MainQuest", "DailyQuest", "WeeklyQuest"],
        [SHORTCUT_TYPE.BATTLE_PASS] = ["CommonBattlePassReward"],
    };

    public static IEnumerable<string> Run(Tables tables)
    {
        // Found once and shared, since it reads the rewards of the whole set of tables.
        var given = FindGiven(tables);
        return
        [
            .. Missing(tables, given), .. Prices(tables, given), .. Ways(tables), .. Quests(tables), .. GrowthStones(tables), .. Heroine(tables),
            .. Pairs(tables),
        ];
    }

    private static IEnumerable<string> Missing(Tables tables, HashSet<(string Kind, string Idx)> given)
    {
        foreach (var (name, kind) in collected)
        {
            // An empty tier reads as 0 and passes the filter, so rows without tiers are checked as
            // well.
            foreach (var row in tables[name].Rows.Where(row => row.Number("tier") <= FirstTier && !given.Contains((kind, row["idx"]))))
                yield return $"{row.Place}: nothing brings {kind} {row["idx"]}";
        }
        foreach (var (name, condition, value) in earned)
        {
            foreach (var row in tables[name].Rows)
            {
                // Brings conditions to the kinds that rewards use: OWN_COSTUME and OWN_COSTUME_IDX
                // both become COSTUME. Conditions that match none of the four kinds below are not
                // checked here.
                var kind = row[condition].Replace("OWN_", "", StringComparison.Ordinal).Replace("_IDX", "", StringComparison.Ordinal);
                if (kind is "COSTUME" or "ACHIEVEMENT" or "PORTRAIT" or "BORDER" && !given.Contains((kind, row[value])))
                    yield return $"{row.Place}: {name} {row["idx"]} needs {kind} {row[value]}, which nothing brings";
            }
        }
    }

    /// <summary>
    /// Goes by column name, so a new cost column is covered without a change here. Names such as
    /// costume_name match, too, but their plain text holds no records, and neither do costs that
    /// are bare numbers. Amounts are not compared: it is enough that something brings the token or
    /// item.
    /// </summary>
    private static IEnumerable<string> Prices(Tables tables, HashSet<(string Kind, string Idx)> given) =>
        from table in tables.All
        from row in table.Value.Rows
        from cell in row.Cells
        where cell.Key.Contains("cost", StringComparison.Ordinal)
        from price in RecordsIn(cell.Value)
        where price.Kind is "TOKEN" or "ITEM" && !given.Contains((price.Kind, price.Idx))
        select $"{row.Place}: {table.Key}.{cell.Key} asks for {price.Kind} {price.Idx}, which nothing brings";

    /// <summary>
    /// For a way into a dungeon the stages of its group have to pay the currency, for the others
    /// the tables in payers. A way in neither gives null and is skipped. One row that pays the kind
    /// is enough. An unknown shortcut name makes Enum.Parse throw.
    /// </summary>
    private static IEnumerable<string> Ways(Tables tables) =>
        from asset in tables["Asset"].Rows
        from way in asset["shortcuts"].Split(',', StringSplitOptions.RemoveEmptyEntries).Select(Enum.Parse<SHORTCUT_TYPE>)
        let rows = UiShortcutSlot.DungeonOf(way) is > 0 and var dungeon
            ? tables["Stage"].Rows.Where(stage => stage["stage_group_idx"] == tables["DungeonGroup"].Find(dungeon)!["stage_group_idx"])
            : payers.GetValueOrDefault(way)?.SelectMany(name => tables[name].Rows)
        where rows is not null && !rows.SelectMany(RewardsOf).Any(reward => reward.Kind == asset["reward_type"])
        select $"{asset.Place}: {way} pays no {asset["reward_type"]}";

    private static IEnumerable<string> Quests(Tables tables)
    {
        var heroes = tables["Hero"].Rows;
        // Titles keep the type in another column, so both tables are first brought to pairs of row
        // and type.
        return from quest in tables["MainQuest"].Rows.Select(static row => (Row: row, Type: row["type"]))
                   .Concat(tables["Title"].Rows.Select(static row => (Row: row, Type: row["quest_type"])))
               let most = quest.Type switch
               {
                   "HERO_RANK" => heroes.Sum(HeroRankRows.MostAwakenings),
                   "OWN_HERO" => heroes.Count(hero => hero.Number("grade") >= quest.Row.Number("param_1")),
                   "PLAYER_LEVEL" => tables["PlayerLevel"].Rows.Count + 1,
                   _ => int.MaxValue,
               }
               where quest.Row.Number("target_value") > most
               select $"{quest.Row.Place}: {quest.Type} {quest.Row["target_value"]} is more than the {most} that there are";
    }

    private static IEnumerable<string> GrowthStones(Tables tables)
    {
        var steps = tables["StatGrowth"].Rows.Count;
        // A STAT_POINT record has no number of a thing, so its amount stands where others have
        // theirs: [STAT_POINT,5] is read with Idx 5 and Amount 1, and has to count as 5.
        var stones = RewardsIn(tables).Where(static reward => reward.Kind == "STAT_POINT").Sum(static reward => int.Parse(reward.Idx));
        if (stones < steps)
            yield return $"StatGrowth: {steps} steps cost a growth stone each, and there are only {stones}";
    }

    /// <summary>Nobody calls her: what the road and quests bring of her has to suffice.</summary>
    private static IEnumerable<string> Heroine(Tables tables)
    {
        var heroine = ("HERO", $"{HeroRows.Heroine}");
        // Rewards inside boxes are not part of this sum, as RewardsIn skips the box tables.
        var pieces = RewardsIn(tables).Where(reward => (reward.Kind, reward.Idx) == heroine).Sum(static reward => reward.Amount);
        var needed = tables["HeroRank"].Rows.Sum(static rank => rank.Number("cost_amount_ur"));
        if (pieces < needed)
            yield return $"{tables["Hero"].Find(HeroRows.Heroine)!.Place}: all awakenings cost {needed} pieces of her, and there are only {pieces}";
    }

    /// <summary>An errand pays most to two heroes of its weapon and grade.</summary>
    private static IEnumerable<string> Pairs(Tables tables) =>
        from errand in tables["DispatchMission"].Rows
        let heroes = tables["Hero"].Rows.Count(hero =>
            hero["weapon_slot"] == errand["hero_weapon_type"] && hero.Number("grade") >= errand.Number("hero_grade"))
        where heroes < 2
        select $"{errand.Place}: two {errand["hero_weapon_type"]} heroes of grade {errand["hero_grade"]} should go, and there is {heroes}";

    /// <summary>What is in a box counts if something brings the box.</summary>
    private static HashSet<(string Kind, string Idx)> FindGiven(Tables tables)
    {
        var given = RewardsIn(tables).Select(static reward => (reward.Kind, reward.Idx)).ToHashSet();
        // Repeats until a round adds nothing, since a box can hold another box whose table was
        // already passed. If a BundleBox brings a RandomBox, the contents of the latter join in
        // the next round. The set can only grow and the rows are finite, so it ends.
        for (var known = 0; known < given.Count;)
        {
            known = given.Count;
            foreach (var (name, item) in boxes)
            {
                // Rows of a box are found by the item that opens it, and what they bring may open
                // further boxes.
                foreach (var box in tables[name].Rows.Where(box => given.Contains(("ITEM", box[item]))))
                    given.UnionWith(RewardsOf(box).Select(static reward => (reward.Kind, reward.Idx)));
            }
        }
        return given;
    }

    /// <summary>
    /// Includes tables that are computed, as long as their rows have been added by now.
    /// </summary>
    private static IEnumerable<(string Kind, string Idx, int Amount)> RewardsIn(Tables tables) =>
        tables.All.Where(static table => !Array.Exists(boxes, box => box.Table == table.Key)).SelectMany(static table => table.Value.Rows)
            .SelectMany(RewardsOf);

    /// <summary>What is never drawn brings nothing.</summary>
    private static IEnumerable<(string Kind, string Idx, int Amount)> RewardsOf(Row row) => row["ratio"] == "0" ? []
        : row.Cells.Where(static cell => cell.Key.Contains("reward", StringComparison.Ordinal) && cell.Key != "mix_reward")
            .SelectMany(static cell => RecordsIn(cell.Value));

    /// <summary>"[HERO,10000,3]"; a 1 may be left out.</summary>
    private static IEnumerable<(string Kind, string Idx, int Amount)> RecordsIn(string cell) => !cell.StartsWith('[') ? []
        : Record().Matches(cell).Select(static record =>
            (record.Groups[1].Value, record.Groups[2].Value, record.Groups[3].Success ? int.Parse(record.Groups[3].Value) : 1));

    /// <summary>
    /// Takes a kind in capitals, a number and perhaps an amount, and nothing more:
    /// [ATK,5,10200,SEQUENCE] has a fourth part and does not match. Without the third group
    /// RecordsIn puts 1.
    /// </summary>
    [GeneratedRegex(@"\[([A-Z_]+),(\d+)(?:,(\d+))?\]")]
    private static partial Regex Record();
}
