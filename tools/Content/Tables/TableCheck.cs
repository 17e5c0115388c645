/*
 * Checks the finished tables and returns what is wrong in them as a list of messages. Run hands
 * one list through its steps: every table is loaded by the game's own classes and its cells are
 * searched for keys, then the fixed lists of references and needed rows are held against the keys
 * that exist, and last the other rule classes add their findings. Keys are compared as text, by
 * way of a cache that outlives a run, so the tables have to be complete before Run is called. A
 * new column is covered by an entry in one of the lists, without new code.
 */
using System.Text.RegularExpressions;
using Quellmoor.Game;

namespace Quellmoor.Content;

/// <summary>Reads all tables as the game does and names what is wrong in them, with the place where it was written.</summary>
public static partial class TableCheck
{
    /// <summary>Columns with keys of other tables; 0 stands for none.</summary>
    private static readonly (string Table, string Column, string Target, string Key)[] references =
    [
        ("Actor", "status_idx", "ActorStatus", "idx"),
        ("Actor", "attack_skills", "Skill", "idx"),
        ("ContentDeckSlot", "require_stage_idle", "Stage", "idx"),
        ("ContentDeckSlot", "require_stage_dungeon", "Stage", "idx"),
        ("CommonBattlePass", "purchase_idx", "PurchaseShop", "idx"),
        ("Contents", "dialogue_idx", "Dialogue", "idx"),
        ("Contents", "guide_idx", "ContentsGuide", "idx"),
        ("Contents", "stage_idx", "Stage", "idx"),
        ("ContentsGuide", "char_idx", "DialogueChar", "idx"),
        ("ContentsGuide", "followup_idx", "ContentsGuide", "idx"),
        ("Dialogue", "char_idx", "DialogueChar", "idx"),
        ("CoopDungeon", "boss_actor_idx", "Actor", "idx"),
        ("CoopDungeon", "boss_actor_status", "ActorStatus", "idx"),
        ("CoopDungeon", "dungeon_idx", "DungeonGroup", "idx"),
        ("DispatchMissionGroup", "mission_idx", "DispatchMission", "idx"),
        ("DispatchSlot", "lock_stage_idx", "Stage", "idx"),
        ("DungeonGroup", "event_hero_list", "Hero", "idx"),
        ("DungeonGroup", "required_stage_idx", "Contents", "stage_idx"),
        ("DungeonGroup", "stage_group_idx", "StageGroup", "idx"),
        ("DungeonGroup", "token_idx", "StageTicket", "ticket_group_idx"),
        ("DungeonStep", "stage_idx", "Stage", "idx"),
        ("Effect", "visual_effect_idx", "VisualEffectItem", "idx"),
        ("Event", "dialogue_idx", "Dialogue", "idx"),
        ("Event", "dungeon_idx", "DungeonGroup", "idx"),
        ("Event", "purchase_list", "PurchaseShop", "idx"),
        ("GuildBossSchedule", "stage_group_idx", "StageGroup", "idx"),
        ("GuildBossSchedule", "stage_idx", "Stage", "idx"),
        ("GuildBossSchedule", "ticket_group_idx", "StageTicket", "ticket_group_idx"),
        ("Hero", "actor_idx", "Actor", "idx"),
        ("HeroRankStat", "hero_idx", "Hero", "idx"),
        ("HeroRankStat", "attack_skill", "Skill", "idx"),
        ("MineMapDepth", "group_idx", "MineMapGroup", "group_idx"),
        ("MineMapGroup", "map_idx", "MineMap", "map_idx"),
        ("MineTile", "reward_idx", "MineReward", "reward_idx"),
        ("OrderBase", "lock_stage_idx", "Stage", "idx"),
        ("PlayerGrade", "clear_stage_idx", "Stage", "idx"),
        ("PlayerGrade", "lock_stage_idx", "Stage", "idx"),
        ("PurchaseChance", "idx", "PurchaseShop", "idx"),
        ("PurchaseReward", "battle_pass_idx", "CommonBattlePass", "idx"),
        ("PurchaseShop", "group", "PurchaseBanner", "group_idx"),
        ("PurchaseShop", "purchase_reward_idx", "PurchaseReward", "idx"),
        ("Skill", "next_skill", "Skill", "idx"),
        ("Stage", "prev_stage_idx", "Stage", "idx"),
        ("Stage", "next_stage_idx", "Stage", "idx"),
        ("Stage", "stage_group_idx", "StageGroup", "idx"),
        ("StageScenarioInfo", "stage_idx", "Stage", "idx"),
        ("StageScenarioInfo", "idle_scenario_idx", "StageIdleScenario", "group_idx"),
        ("StageScenarioInfo", "wave_scenario_idx", "StageWaveScenario", "group_idx"),
        ("StageScenarioInfo", "base_status_idx", "ActorStatus", "idx"),
        ("StageScenarioInfo", "boss_base_status_idx", "ActorStatus", "idx"),
        ("StatEnhance", "cost_group", "StatEnhanceCost", "group"),
    ];

    /// <summary>Records whose first number is a key.</summary>
    private static readonly (string Table, string Column, string Target)[] records =
    [
        ("AreaEffect", "active_script", "Effect"), ("AreaEffect", "update_script", "Effect"), ("Projectile", "active_script", "Effect"),
        ("Projectile", "passive_script", "Effect"), ("Skill", "active_effect_idx", "Effect"), ("StageScenarioInfo", "idle_monsters", "Actor"),
        ("StageScenarioInfo", "wave_monsters", "Actor"),
    ];

    /// <summary>Kinds that name a row wherever they stand.</summary>
    private static readonly Dictionary<string, string> kinds = new()
    {
        ["ACTOR"] = "Actor",
        ["PROJECTILE"] = "Projectile",
        ["AREA_EFFECT"] = "AreaEffect",
        ["TOKEN"] = "Token",
        ["ITEM"] = "Item",
        ["EQUIPMENT"] = "Equipment",
        ["RELIC"] = "Relic",
        ["PET"] = "Pet",
        ["HERO"] = "Hero",
        ["BENEFIT"] = "Benefit",
        ["COSTUME"] = "Costume",
        ["MONSTER_CARD"] = "MonsterCard",
        ["IDLE"] = "Skill",
        ["DASH"] = "Skill",
    };

    /// <summary>Rows that the game asks for by their numbers.</summary>
    private static readonly (string Table, string Key, int[] Rows)[] required =
    [
        ("Actor", "idx", [10000, 50000002]), ("ArenaBattleCost", "idx", [1]), ("Benefit", "idx", [1, 2, 3]),
        ("CameraEffect", "idx", [1, 2, 4, 5, 6, 10, 11]), ("DailyQuest", "idx", [1, 11]), ("DailyShopRefreshCost", "idx", [0]),
        ("DamageMeter", "idx", [1, 2, 3]), ("Dialogue", "idx", [200000]), ("DispatchSlot", "slot_index", [1, 2, 3]),
        ("DungeonGroup", "stage_group_idx", [100, 800, 2000002, 6005000]), ("GuildBossSchedule", "week_day", [0, 1, 2, 3, 4, 5, 6]),
        ("GuildMark", "idx", [1]), ("MineMapDepth", "depth", [-1]), ("MineTile", "tile_token", ['D', 'R', 'S']), ("OrderBase", "idx", [101]),
        ("PurchaseShop", "idx", [2000, 2100]), ("Raid", "idx", [1]), ("RouletteReward", "idx", [1, 2, 3, 4, 5, 6, 7]),
        ("StageTicket", "ticket_group_idx", [20007, 20013]), ("Tutorial", "idx", [10]), ("WeeklyQuest", "idx", [1, 10]), ("Hero", "idx", [10000, 20016]),
        ("HeroRank", "rank", [1, 11, 16]), ("PlayerGrade", "grade", [1, 9]), ("PlayerLevel", "level", [1]),
        ("RatioDestiny", "idx", [1, 10000]), ("Skill", "idx", [100, 1000, 1001, 2000]),
        ("Stage", "idx", [5001, 10001, 10101, 30001, 30002, 30003, 50001, 6005000]),
        ("StatEnhance", "idx", [1, 2, 3]), ("StatGrowth", "group_idx", [1, 2, 3]), ("Token", "idx", [1000, 5000, 20007, 20013, 100000, 500000]),
        ("TrainingRank", "rank", [1, 10, 30]), ("TrainingStat", "idx", [1000, 15000]),
        ("VisualEffectItem", "idx", [2100, 30000, 30001, 40001, 40006, 40007, 1000012, 100000100]),
    ];

    /// <summary>
    /// Sets of keys that Keys has built, by table object and column. A set is never renewed, so
    /// rows added after its first use would be reported as missing. Another Tables has other Table
    /// objects and so gets sets of its own.
    /// </summary>
    private static readonly Dictionary<(Table, string), HashSet<string>> keys = [];

    /// <summary>
    /// An empty list means that no check found anything. Findings stand in the order of the steps,
    /// and a fault found by one step does not keep the later ones from running.
    /// </summary>
    public static List<string> Run(Tables tables)
    {
        var faults = new List<string>();
        foreach (var (name, table) in tables.All)
        {
            // Reading comes first for each table, so a cell that the game cannot load is named
            // ahead of the keys that are missing in the same table.
            Read(name, table, faults);
            CheckRecords(tables, name, table, faults);
        }
        // From here on the checks go across tables and need to run only once, not once for each
        // table.
        CheckReferences(tables, faults);
        CheckRequired(tables, faults);
        faults.AddRange(TableRules.Run(tables));
        faults.AddRange(RowRules.Run(tables));
        faults.AddRange(FightRules.Run(tables));
        faults.AddRange(ReachRules.Run(tables));
        faults.AddRange(TextIdCheck.Run(tables));
        faults.AddRange(ServerFileCheck.Run());
        return faults;
    }

    /// <summary>
    /// Follows the references list. A cell may hold one key or many, as each run of digits in it is
    /// looked up: "101,0,205" asks for 101 and 205, while 0 is passed over. An empty cell has no
    /// digits and so passes.
    /// </summary>
    private static void CheckReferences(Tables tables, List<string> faults)
    {
        foreach (var (name, column, target, key) in references)
        {
            // Fetched once for each entry, as it serves all rows of the table.
            var known = Keys(tables, target, key);
            foreach (var row in tables[name].Rows)
            {
                foreach (var number in Numbers().Matches(row[column]).Select(static match => match.Value))
                {
                    if (number != "0" && !known.Contains(number))
                        faults.Add($"{row.Place}: {name}.{column} {number} is not in {target}");
                }
            }
        }
    }

    /// <summary>
    /// Looks for the rows in the required list. Their numbers are turned into text to match the
    /// cells, and a letter in that list is an int by then: 'D' is 68, so MineTile needs a row whose
    /// tile_token reads "68". As the row does not exist, the message has only the table to name,
    /// not a place.
    /// </summary>
    private static void CheckRequired(Tables tables, List<string> faults)
    {
        foreach (var (name, key, rows) in required)
        {
            var known = Keys(tables, name, key);
            faults.AddRange(rows.Where(row => !known.Contains($"{row}")).Select(row => $"{name}: the game needs a row {row}"));
        }
    }

    /// <summary>By the game's own reader and lookup, so that what passes here can be loaded.</summary>
    private static void Read(string name, Table table, List<string> faults)
    {
        // Tables cuts "Table" off the names of the game's classes, and here it is put back: Skill
        // becomes SkillTable. The class is sought in the namespace of TableManager; if it were
        // elsewhere, GetType would give null and the next line would throw.
        var type = typeof(TableManager).Assembly.GetType($"{typeof(TableManager).Namespace}.{name}Table")!;
        var rows = (DataTable)Activator.CreateInstance(type)!;
        try
        {
            // Goes through Pack, so the reader sees the very text that the game gets, without the
            // columns that begin with a dot.
            rows.Read(table.Pack());
            // Called by name, because not every table class needs to have this method; one without
            // it is only read. What the method throws arrives wrapped in a
            // TargetInvocationException, which is why there are two catches: a bare
            // FormatException comes from Read.
            type.GetMethod("GetDataDictionary")?.Invoke(rows, null);
        }
        catch (FormatException exception)
        {
            // The line counts within the packed text, not within the author's file. 0 stands for a
            // message that names no line.
            var line = Line().Match(exception.Message) is { Success: true } match ? int.Parse(match.Groups[1].Value) : 0;
            // The innermost exception tells the actual cause, so its text is added when there is
            // one.
            var why = exception.InnerException is null ? "" : $": {exception.GetBaseException().Message}";
            faults.Add($"{(line > 1 ? table.Rows[line - 2].Place : name)}: {Line().Replace(exception.Message, "")}{why}");
        }
        catch (System.Reflection.TargetInvocationException exception)
        {
            // Invoke wraps whatever the method threw, and only the inner message says something
            // about the rows.
            var message = exception.InnerException!.Message;
            // The message tells keys, not lines, so the rows are found by their idx in its text.
            // The spaces around it keep 12 from being found in 112. If two rows share the idx,
            // both places are named.
            var places = table.Rows.Where(row => row["idx"].Length > 0 && message.Contains($" {row["idx"]} ", StringComparison.Ordinal))
                .Select(static row => row.Place);
            // When no idx occurs in the message, the table's name stands in for the places.
            faults.Add($"{string.Join(" and ", places.DefaultIfEmpty(name))}: {message}");
        }
    }

    /// <summary>
    /// Finds keys by how columns and cells are written, where CheckReferences goes by a list of
    /// plain columns. Other tables may be asked for here before their own turn in Run, because Keys
    /// needs only their rows.
    /// </summary>
    private static void CheckRecords(Tables tables, string name, Table table, List<string> faults)
    {
        foreach (var row in table.Rows)
        {
            foreach (var (column, cell) in row.Cells)
            {
                // In any table, columns with these endings hold the number of a text.
                if (column.EndsWith("name_idx", StringComparison.Ordinal) || column.EndsWith("description_idx", StringComparison.Ordinal))
                    Need("String", cell);
                // Only cells in brackets are records; other numbers may be mere amounts.
                if (!cell.StartsWith('['))
                    continue;
                // Without an entry Find returns a default tuple, whose Target is null, and the
                // kind in the record decides instead.
                var target = Array.Find(records, entry => entry.Table == name && entry.Column == column).Target;
                foreach (Match record in Record().Matches(cell))
                {
                    // A column in the records list has one target, whatever kind its records name.
                    // Elsewhere "[TOKEN,1000,5]" asks for row 1000 of Token, and a kind that is
                    // not listed is passed over. IDLE and DASH point to skills in the column
                    // skill_triggers only.
                    if (target is not null)
                        Need(target, record.Groups[2].Value);
                    else if (kinds.TryGetValue(record.Groups[1].Value, out var kind) && (kind != "Skill" || column == "skill_triggers"))
                        Need(kind, record.Groups[2].Value);
                }

                // Reports a key that the other table lacks in its idx. Empty and 0 both mean that
                // nothing is named.
                void Need(string other, string key)
                {
                    if (key.Length > 0 && key != "0" && !Keys(tables, other, "idx").Contains(key))
                        faults.Add($"{row.Place}: {name}.{column} {key} is not in {other}");
                }
            }
        }
    }

    /// <summary>
    /// Gives all values of a column as a set, built at the first request. Values that occur twice
    /// fall together, so duplicates cannot be noticed here. An unknown table name throws.
    /// </summary>
    private static HashSet<string> Keys(Tables tables, string name, string column)
    {
        if (!keys.TryGetValue((tables[name], column), out var known))
            keys[(tables[name], column)] = known = [.. tables[name].Rows.Select(row => row[column])];
        return known;
    }

    [GeneratedRegex(@"\d+")]
    private static partial Regex Numbers();

    /// <summary>
    /// Takes the first number after each bracket, with or without a kind before it: "[ITEM,12,3]"
    /// gives ITEM and 12, "[12,3]" gives no kind and 12. Later numbers are not taken as keys.
    /// </summary>
    [GeneratedRegex(@"\[(?:([A-Z_]+),)?(\d+)")]
    private static partial Regex Record();

    /// <summary>
    /// Includes the comma and the space, so that replacing the match leaves a message that begins
    /// with its own words.
    /// </summary>
    [GeneratedRegex(@"^line (\d+),? ")]
    private static partial Regex Line();
}
