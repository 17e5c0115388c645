/*
 * Checks the rows of finished tables against the lists at the top and returns a line of text for
 * every breach. Each list drives one check: shares that make a whole, numbers without a gap, texts
 * that are filled, references that lead somewhere, and boxes with contents. A new table is covered
 * by an entry there, without new code. CheckLanguages needs no list and goes through the texts
 * themselves. The checks change nothing and do not depend on one another, so their order decides
 * just the order of the lines.
 */
namespace Quellmoor.Content;

/// <summary>What must hold between the rows of one table.</summary>
public static class RowRules
{
    /// <summary>
    /// The whole of tables that count in ten-thousandths; the others use the one that Draw defines.
    /// </summary>
    private const int SmallWhole = 10000;

    /// <summary>Chances that make a whole within their group.</summary>
    private static readonly (string Table, string[] Group, string Column, int Whole)[] sums =
    [
        ("GachaReward", ["group_idx"], "ratio", Draw.Whole), ("RandomBox", ["group_idx"], "ratio", Draw.Whole),
        ("Trait", ["trait_type", "slot"], "ratio", Draw.Whole), ("CostumeGachaReward", ["gacha_idx"], "ratio", Draw.Whole),
        ("DailyShopProductGroup", [], "ratio", SmallWhole), ("MineMapGroup", ["group_idx"], "ratio", SmallWhole),
        ("MineReward", ["reward_idx"], "ratio", SmallWhole),
    ];

    /// <summary>Numbers that run from 1 without a gap within their group, in the order of the table.</summary>
    private static readonly (string Table, string[] Group, string Column)[] chains =
    [
        ("AttendanceReward", ["attendance_idx"], "step"), ("CollectionLevel", ["idx"], "level"),
        ("CommonBattlePassReward", ["battle_pass_idx"], "step"), ("ContentsGuide", ["idx"], "step"), ("CostumeGachaCost", [], "count"),
        ("DailyQuest", [], "idx"), ("Dialogue", ["idx"], "step"), ("DispatchLevel", [], "level"), ("DungeonStep", ["dungeon_idx"], "step"),
        ("EquipmentCollection", ["equip_slot"], "level"), ("EquipmentRank", [], "rank"), ("EssenceEnhanceRatio", [], "target_level"),
        ("EventQuest", [], "idx"), ("GachaCountReward", ["idx"], "order"), ("GachaGroup", ["gacha_group_type"], "gacha_level"),
        ("GuildWarSchedule", [], "idx"), ("HeroEnhanceCost", [], "level"), ("HeroEquipGrade", [], "grade"), ("HeroRank", [], "rank"),
        ("HeroRankStat", ["hero_idx"], "rank"), ("MainQuest", ["group_idx"], "sequence"), ("MineMap", ["map_idx"], "floor"),
        ("MonsterCardGroupReward", ["group_idx"], "sequence"), ("MonsterCardLevelCost", [], "target_level"), ("OrbLevel", [], "level"),
        ("PetEnhance", [], "level"), ("PetRankCost", [], "rank"), ("PlayerGrade", [], "grade"), ("PlayerLevel", [], "level"),
        ("PotionEnhance", [], "target_level"), ("Raid", [], "idx"), ("RelicEnhanceCost", [], "target_level"),
        ("StageWaveScenario", ["group_idx"], "scenario_idx"), ("StatEnhanceCost", ["group"], "level"), ("StatGrowth", ["group_idx"], "level"),
        ("StoryEventSequence", ["idx"], "step"), ("StorySequence", ["idx"], "step"), ("TrainingRank", [], "rank"),
        ("TraitSlot", ["trait_type"], "slot"), ("TutorialInfinityRepeat", [], "repeat"), ("WeeklyQuest", [], "idx"),
    ];

    /// <summary>What players read on every row.</summary>
    private static readonly (string Table, string Column)[] texts =
    [
        ("Border", "name_idx"), ("Collection", "name"), ("Costume", "name_idx"), ("Equipment", "name_idx"), ("Equipment", "description_idx"),
        ("GachaGroup", "name_idx"), ("Hero", "name_idx"), ("HeroRankStat", "description_idx"), ("HeroStory", "nick_name_idx"),
        ("Item", "item_name_idx"), ("Item", "item_description_idx"), ("OrbEquipment", "name_idx"), ("Pet", "name_idx"), ("Pet", "description_idx"),
        ("Portrait", "name_idx"), ("Potion", "name_idx"), ("Relic", "name_idx"), ("Relic", "description_idx"), ("RewardType", "name_idx"),
        ("StatEnhance", "name_idx"), ("Title", "name_idx"), ("Title", "description_idx"), ("Token", "name_idx"), ("Token", "desc_idx"),
    ];

    /// <summary>Whatever a row of the first table names there stands in the second.</summary>
    private static readonly (string Table, string Column, string Other, string Key)[] pairs =
    [
        ("Hero", "idx", "Actor", "idx"), ("Hero", "idx", "HeroStory", "idx"), ("Hero", "idx", "HeroRankStat", "hero_idx"),
        ("Hero", "idx", "SpeechBubbleHero", "hero_idx"), ("Gacha", "reward_group_idx", "GachaReward", "group_idx"),
        ("MonsterCard", "group_idx", "MonsterCardGroup", "group_idx"), ("Collection", "idx", "CollectionSet", "collection_idx"),
        ("Collection", "idx", "CollectionLevel", "idx"), ("OrbLevel", "level", "OrbReward", "orb_level"),
        ("OrbReward", "orb_equipment_idx", "OrbEquipment", "idx"), ("OrbEquipment", "costume_name", "VisualCostume", "Name"),
        ("Equipment", "costume_name", "VisualCostume", "Name"), ("Dialogue", "char_idx", "DialogueChar", "idx"),
        ("ContentsGuide", "char_idx", "DialogueChar", "idx"), ("Contents", "dialogue_idx", "Dialogue", "idx"),
        ("StoryChar", "actor_idx", "Actor", "idx"),
    ];

    /// <summary>
    /// The type of an item decides which table holds its contents, and Key is the column there that
    /// repeats the item's number. Both bundle types share a table.
    /// </summary>
    private static readonly (string Type, string Table, string Key)[] boxes =
    [
        ("RANDOM_BOX", "RandomBox", "group_idx"), ("SELECTIVE_BOX", "SelectiveBox", "item_idx"), ("BUNDLE_BOX", "BundleBox", "attr_item_idx"),
        ("BUNDLE_BOX_INSTANT", "BundleBox", "attr_item_idx"),
    ];

    /// <summary>
    /// Gathers the findings of all checks at once, so one run shows every problem and does not stop
    /// at the first. Computed rows have to be in the tables by then.
    /// </summary>
    public static IEnumerable<string> Run(Tables tables) =>
        [.. CheckSums(tables), .. CheckChains(tables), .. CheckTexts(tables), .. CheckPairs(tables), .. CheckBoxes(tables), .. CheckLanguages(tables)];

    private static IEnumerable<string> CheckSums(Tables tables)
    {
        foreach (var (name, group, column, whole) in sums)
        {
            // An empty list of columns gives the same key for every row, so the whole table is one
            // group, as with DailyShopProductGroup. A table without rows has no groups and passes.
            foreach (var rows in tables[name].Rows.GroupBy(row => KeyOf(row, group)))
            {
                // Empty cells count as 0. The finding names the first row of the group, since the
                // sum belongs to no single one.
                if (rows.Sum(row => row.Number(column)) is var sum && sum != whole)
                    yield return $"{rows.First().Place}: {name} {rows.Key}: {column} makes {sum}, not {whole}";
            }
        }
    }

    private static IEnumerable<string> CheckChains(Tables tables)
    {
        foreach (var (name, group, column) in chains)
        {
            // GroupBy keeps the order of the table within a group, and the check needs that: 1, 3,
            // 2 is reported although no number is missing.
            foreach (var rows in tables[name].Rows.GroupBy(row => KeyOf(row, group)))
            {
                // Starts anew for every group.
                var next = 1;
                // The condition counts up as it compares, and FirstOrDefault stops at the first
                // mismatch, so a group gives one finding at most. By then next is already one too
                // far, hence the 1 taken off in the message: for 1, 2, 4 it says that 4 stands
                // where 3 should. A doubled number is caught the same way.
                if (rows.FirstOrDefault(row => row.Number(column) != next++) is { } gap)
                    yield return $"{gap.Place}: {name} {rows.Key}: {column} {gap[column]} stands where {next - 1} should";
            }
        }
    }

    private static IEnumerable<string> CheckTexts(Tables tables)
    {
        foreach (var (name, column) in texts)
        {
            // Looks at the plain column, not at those with .ko and .en that authors and computed
            // rows fill. Both languages must have become one text there before, or such rows would
            // be reported.
            foreach (var row in tables[name].Rows.Where(row => row[column].Length == 0))
                yield return $"{row.Place}: {name} says nothing in {column}";
        }
    }

    private static IEnumerable<string> CheckPairs(Tables tables)
    {
        foreach (var (name, column, other, key) in pairs)
        {
            // Collected once per pair, so that each row needs one lookup and not a search through
            // the other table.
            var known = tables[other].Rows.Select(row => row[key]).ToHashSet();
            // An empty cell refers to nothing and passes, as costume_name does for orb gear that
            // is no weapon. The check goes one way: rows of the second table that nobody names are
            // not reported.
            foreach (var row in tables[name].Rows.Where(row => row[column].Length > 0 && !known.Contains(row[column])))
                yield return $"{row.Place}: {name}.{column} {row[column]} has nothing in {other}";
        }
    }

    private static IEnumerable<string> CheckBoxes(Tables tables)
    {
        foreach (var (type, name, key) in boxes)
        {
            // One row under the item's number is enough for a box to count as filled. Whether its
            // chances make a whole is left to CheckSums.
            var known = tables[name].Rows.Select(row => row[key]).ToHashSet();
            // Items of other types are passed over, so a new type of box needs its own entry in
            // the list.
            foreach (var box in tables["Item"].Rows.Where(item => item["item_type"] == type && !known.Contains(item["idx"])))
                yield return $"{box.Place}: the box {box["idx"]} is empty";
        }
    }

    private static IEnumerable<string> CheckLanguages(Tables tables)
    {
        foreach (var text in tables.Texts)
        {
            // A text without one language is reported for that alone; comparing placeholders would
            // add a second finding for the same cause. The message joins both languages, so
            // whichever is there shows which text it is.
            if (text["korean"].Length == 0 || text["english"].Length == 0)
                yield return $"{text.Place}: a text lacks a language: {text["korean"]}{text["english"]}";
            else if (Placeholders(text["korean"]) != Placeholders(text["english"]))
                yield return $"{text.Place}: the languages have other placeholders: {text["english"]}";
        }
    }

    /// <summary>
    /// Joins the cells with a blank, so Trait is grouped by type and slot together. The key also
    /// appears in the messages, where it tells the group.
    /// </summary>
    private static string KeyOf(Row row, string[] columns) => string.Join(' ', columns.Select(column => row[column]));

    /// <summary>The numbers in braces, each once.</summary>
    private static string Placeholders(string text) =>
        string.Concat(Enumerable.Range(0, 10).Where(number => text.Contains($"{{{number}", StringComparison.Ordinal)));
}
