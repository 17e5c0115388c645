/*
 * Run goes through three lists that say what to check: cells that must not be empty, references
 * from one table into another, and boxes that need contents. A new rule of these kinds is one more
 * entry in a list, not more code. Findings are produced while the caller enumerates them, so the
 * tables must be complete by then. Each starts with the place of the row at fault.
 */
namespace Quellmoor.Content;

/// <summary>What the things that players own must have: names, contents, a place in other tables.</summary>
public static class ThingRules
{
    /// <summary>What players read on every row.</summary>
    private static readonly (string Table, string Column)[] texts =
    [
        ("Border", "name_idx"), ("Collection", "name"), ("Costume", "name_idx"), ("Equipment", "name_idx"),
        ("Equipment", "description_idx"),
        ("GachaGroup", "name_idx"), ("Hero", "name_idx"), ("HeroRankStat", "description_idx"), ("HeroStory", "nick_name_idx"),
        ("Item", "item_name_idx"),
        ("Item", "item_description_idx"), ("OrbEquipment", "name_idx"), ("Pet", "name_idx"), ("Pet", "description_idx"),
        ("Portrait", "name_idx"),
        ("Potion", "name_idx"), ("Relic", "name_idx"), ("Relic", "description_idx"), ("RewardType", "name_idx"),
        ("StatEnhance", "name_idx"),
        ("Title", "name_idx"), ("Title", "description_idx"), ("Token", "name_idx"), ("Token", "desc_idx"),
    ];

    /// <summary>Whatever a row of the first table names there stands in the second.</summary>
    private static readonly (string Table, string Column, string Other, string Key)[] pairs =
    [
        ("Hero", "idx", "Actor", "idx"), ("Hero", "idx", "HeroStory", "idx"), ("Hero", "idx", "Costume", "hero_idx"),
        ("Hero", "idx", "HeroRankStat", "hero_idx"),
        ("Gacha", "reward_group_idx", "GachaReward", "group_idx"), ("MonsterCard", "group_idx", "MonsterCardGroup", "group_idx"),
        ("Collection", "idx", "CollectionSet", "collection_idx"), ("Collection", "idx", "CollectionLevel", "idx"),
        ("OrbLevel", "level", "OrbReward", "orb_level"), ("OrbReward", "orb_equipment_idx", "OrbEquipment", "idx"),
        ("OrbEquipment", "costume_name", "VisualCostume", "Name"), ("Equipment", "costume_name", "VisualCostume", "Name"),
    ];

    /// <summary>
    /// The item type, the table with its contents, and the column there that holds the idx of the
    /// box item. Two types may share a table, as the bundles do; an item whose type is not listed
    /// here is not checked.
    /// </summary>
    private static readonly (string Type, string Table, string Key)[] boxes =
    [
        ("RANDOM_BOX", "RandomBox", "group_idx"), ("SELECTIVE_BOX", "SelectiveBox", "item_idx"),
        ("BUNDLE_BOX", "BundleBox", "attr_item_idx"),
        ("BUNDLE_BOX_INSTANT", "BundleBox", "attr_item_idx"),
    ];

    public static IEnumerable<string> Run(Tables tables)
    {
        // A table stands in the list once for each column, so an item without name and description
        // gives two findings.
        foreach (var (name, column) in texts)
        {
            // Only an empty cell is found here; whether a number in it leads to an existing text
            // is not looked at.
            foreach (var row in tables[name].Rows.Where(row => row[column].Length == 0))
                yield return $"{row.Place}: {name} says nothing in {column}";
        }
        // Checked in one direction: a row of the second table to which nothing refers is not
        // reported.
        foreach (var (name, column, other, key) in pairs)
        {
            // Cells are compared as text, so "7" and "07" would be different keys.
            var known = tables[other].Rows.Select(row => row[key]).ToHashSet();
            // An empty cell refers to nothing and passes. A hero whose idx is missing from both
            // Actor and Costume is reported twice, once for each pair.
            foreach (var row in tables[name].Rows.Where(row => row[column].Length > 0 && !known.Contains(row[column])))
                yield return $"{row.Place}: {name}.{column} {row[column]} has nothing in {other}";
        }
        foreach (var (type, name, key) in boxes)
        {
            var known = tables[name].Rows.Select(row => row[key]).ToHashSet();
            // Starts from the items, so contents whose box is no item go unreported. One row of
            // contents is enough for a box to pass.
            foreach (var box in tables["Item"].Rows.Where(item => item["item_type"] == type && !known.Contains(item["idx"])))
                yield return $"{box.Place}: the box {box["idx"]} is empty";
        }
    }
}
