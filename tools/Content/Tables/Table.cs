using System.Text;

namespace Quellmoor.Content;

/// <summary>A table on its way from its authors to the game.</summary>
public sealed class Table
{
    /// <summary>Columns that begin so are for the computed rows only and stay here.</summary>
    public const char Note = '.';

    public List<Row> Rows { get; } = [];

    public Row Add(string place, params ReadOnlySpan<(string Column, object Value)> cells)
    {
        var row = new Row(place).Fill(cells);
        Rows.Add(row);
        return row;
    }

    /// <summary>By its number; most tables call it idx.</summary>
    public Row? Find(string idx) => Rows.Find(row => row["idx"] == idx);

    public Row? Find(int idx) => Rows.Find(row => row.Number("idx") == idx);

    /// <summary>Appends the rows of a file: the names of the columns, then a line a row.</summary>
    public void Read(string path)
    {
        string[]? columns = null;
        var number = 0;
        foreach (var line in File.ReadLines(path))
        {
            number++;
            if (line.Length == 0)
                continue;
            var cells = line.Split('\t');
            if (columns is null)
            {
                columns = cells;
                continue;
            }
            var row = new Row($"{Repository.NameOf(path)}:{number}");
            if (cells.Length > columns.Length)
                throw new InvalidDataException($"{row.Place} has more cells than columns");
            for (var i = 0; i < cells.Length; i++)
                row[columns[i]] = cells[i];
            Rows.Add(row);
        }
    }

    /// <summary>As the game reads it: row n stands in line n + 2.</summary>
    public string Pack()
    {
        var columns = Rows.SelectMany(static row => row.Cells.Keys).Distinct().Where(static column => column[0] != Note).ToArray();
        var text = new StringBuilder().AppendJoin('\t', columns);
        foreach (var row in Rows)
            text.Append('\n').AppendJoin('\t', columns.Select(column => row[column]));
        return text.ToString();
    }
}
