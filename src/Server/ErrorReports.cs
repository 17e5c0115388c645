using System.Text;
using System.Web;
using Quellmoor.Engine;

namespace Quellmoor.Server;

/// <summary>The errors that clients report, for whoever looks after the game: a line each.</summary>
internal sealed class ErrorReports(string folder)
{
    public const string Name = "reportdebug";

    private const int MostLetters = 32 << 10;

    private readonly NoteFile file = new(Path.Combine(folder, "reports.txt"));

    /// <param name="form">As a web page would send it.</param>
    public async Task AddAsync(Stream form)
    {
        using var reader = new StreamReader(form, Encoding.UTF8);
        var text = new char[MostLetters];
        var fields = HttpUtility.ParseQueryString(new string(text, 0, await reader.ReadBlockAsync(text)));
        file.Add(string.Join('\t', Line("date"), Line("uid"), Line("debugMsg")));

        // Whoever prints the file would run the commands in it that terminals know.
        string Line(string name) => string.Concat((fields[name] ?? "").Select(static letter => char.IsControl(letter) ? ' ' : letter));
    }
}
