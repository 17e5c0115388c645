using System.Globalization;

namespace Quellmoor.Content;

/// <summary>A row as it is written down: its cells by the names of their columns.</summary>
/// <param name="Place">File and line, or for rows that are computed what they come from.</param>
public sealed record Row(string Place)
{
    public Dictionary<string, string> Cells { get; } = [];

    /// <summary>Empty when nobody wrote the cell.</summary>
    public string this[string column]
    {
        get => Cells.GetValueOrDefault(column, "");
        set => Cells[column] = value;
    }

    public int Number(string column) => this[column] is { Length: > 0 } cell ? int.Parse(cell) : 0;

    public double Fraction(string column) => double.Parse(this[column], CultureInfo.InvariantCulture);

    /// <summary>Fills cells that their author left empty.</summary>
    public Row Fill(params ReadOnlySpan<(string Column, object Value)> cells)
    {
        foreach (var (column, value) in cells)
        {
            if (this[column].Length == 0)
                this[column] = Convert.ToString(value, CultureInfo.InvariantCulture)!;
        }
        return this;
    }
}
