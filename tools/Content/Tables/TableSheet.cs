using System.Globalization;
using System.Text;

namespace Quellmoor.Content;

/// <summary>A table that is written by code, in the form of those that authors write.</summary>
public sealed class TableSheet(string name, string columns)
{
    private readonly StringBuilder text = new(columns.Replace(' ', '\t') + "\n");

    public string Name { get; } = name;

    public byte[] Content => Encoding.UTF8.GetBytes(text.ToString());

    public void Add(params ReadOnlySpan<object> cells)
    {
        for (var i = 0; i < cells.Length; i++)
            text.Append(i == 0 ? "" : "\t").Append(Convert.ToString(cells[i], CultureInfo.InvariantCulture));
        text.Append('\n');
    }
}
