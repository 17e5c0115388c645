namespace Quellmoor.Game;

/// <summary>A text in all languages.</summary>
public abstract class TextRow
{
    public int idx;
    public string string_key;
    public string korean;
    public string english;
    public string chinese_traditional;
    public string japaneses;
    public string indonesian;
    public string vietnamese;
    public string filipino;
}

/// <summary>All numbered texts.</summary>
public sealed class StringTable : KeyedTable<int, StringTable.StringData>
{
    public sealed class StringData : TextRow;

    protected override int KeyOf(StringData row) => row.idx;
}

/// <summary>The texts that are needed before any content was fetched.</summary>
public sealed class BuiltInStringTable : KeyedTable<int, BuiltInStringTable.BuiltInStringData>
{
    public sealed class BuiltInStringData : TextRow;

    protected override int KeyOf(BuiltInStringData row) => row.idx;
}
