using Quellmoor.Game;
using Quellmoor.Sounds;

namespace Quellmoor.Content;

/// <summary>All tables of the game: what authors wrote, completed by what can be computed.</summary>
public sealed class Tables
{
    /// <summary>The texts that the game needs before it has fetched any tables: the program brings them along.</summary>
    public const string BuiltIn = "BuiltInString";

    private const string Folder = "content/tables", Extension = ".tsv";
    private const string Korean = ".ko", English = ".en";
    private const int FirstText = 20_000_000, TextsOfTable = 100_000, TextsOfRow = 10;

    private readonly SortedDictionary<string, Table> tables = new(StringComparer.Ordinal);

    public Tables()
    {
        ReadFiles();
        AddRows();
        NameTakes();
        NumberTexts();
        Translate();
    }

    public IEnumerable<KeyValuePair<string, Table>> All => tables;

    public IEnumerable<Row> Texts => tables[BuiltIn].Rows.Concat(tables["String"].Rows);

    public Table this[string name] => tables[name];

    private void ReadFiles()
    {
        // A table without rows is packed too: the game counts on all.
        foreach (var type in typeof(TableManager).GetProperties().Select(static property => property.PropertyType))
        {
            if (type.IsSubclassOf(typeof(DataTable)))
                tables.Add(type.Name[..^"Table".Length], new Table());
        }
        foreach (var file in Directory.GetFiles(Repository.PathOf(Folder), $"*{Extension}").Order(StringComparer.Ordinal))
        {
            if (!tables.TryGetValue(Path.GetFileNameWithoutExtension(file), out var table))
                throw new InvalidDataException($"{Repository.NameOf(file)}:1: the game has no such table");
            table.Read(file);
        }
    }

    /// <summary>What follows from the written rows. Each goes by what those before it have made.</summary>
    private void AddRows()
    {
        DeepRows.Add(this);
        GrowthRows.Add(this);
        HeroRows.Add(this);
        HeroRankRows.Add(this);
        MonsterRows.Add(this);
        StageRows.Add(this);
        EquipmentRows.Add(this);
        TraitRows.Add(this);
        OrbRows.Add(this);
        KeepsakeRows.Add(this);
        CostumeRows.Add(this);
        ItemRows.Add(this);
        GachaRows.Add(this);
        DungeonRows.Add(this);
        QuestRows.Add(this);
        StoryRows.Add(this);
        PassRows.Add(this);
        InnRows.Add(this);
        YearRows.Add(this);
        MineRows.Add(this);
        StrengthRows.Add(this);
        SkillTexts.Add(this);
    }

    /// <summary>What is heard in a fight was made several times; the game takes one of them.</summary>
    private void NameTakes()
    {
        foreach (var (table, column) in new[] { ("Skill", "cast_sound"), ("Actor", "death_auido") })
        {
            foreach (var row in tables[table].Rows.Where(row => row[column] is { Length: > 0 } sound && !sound.Contains(',')))
                row[column] = string.Join(',', Take.All.Select(take => take.NameOf(row[column])));
        }
    }

    /// <summary>Texts stand beside what they name, in columns like "name_idx.ko"; here they get their numbers and move to the others.</summary>
    private void NumberTexts()
    {
        foreach (var (name, table) in tables.Where(static table => table.Key != BuiltIn))
        {
            var first = FirstText + (int)Enum.Parse<TableManager.TABLE_NAME>(name) * TextsOfTable;
            // Steps of a chain often bear the same name.
            var written = new Dictionary<(string, string), int>();
            foreach (var (i, row) in table.Rows.Index())
            {
                var columns = row.Cells.Keys.Where(static column => column.EndsWith(Korean, StringComparison.Ordinal)).ToArray();
                foreach (var (field, column) in columns.Index())
                    MoveText(row, column[..^Korean.Length], first + i * TextsOfRow + field, written);
            }
        }
    }

    /// <param name="written">Texts of this table that have a number already.</param>
    private void MoveText(Row row, string column, int number, Dictionary<(string, string), int> written)
    {
        row.Cells.Remove(column + Korean, out var korean);
        row.Cells.Remove(column + English, out var english);
        var text = (Korean: korean ?? "", English: english ?? "");
        if (text is ("", ""))
            return;
        if (written.TryAdd(text, number))
            tables["String"].Add(row.Place, ("idx", number), ("korean", text.Korean), ("english", text.English));
        row.Fill((column, written[text]));
    }

    private void Translate()
    {
        foreach (var (column, file) in Translations.Languages)
        {
            var translations = new Translations(file);
            // No other language takes the place of an empty cell: what nobody has translated yet is said in English.
            foreach (var text in Texts)
                text.Fill((column, translations.Find(text["korean"], text["english"]) ?? text["english"]));
        }
    }
}
