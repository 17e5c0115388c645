using System.Text;
using System.Web;

namespace Quellmoor.Server;

/// <summary>The errors that clients report, for whoever looks after the game: a line each, in a file that begins anew when it is full.</summary>
internal sealed class ErrorReports(string folder)
{
    public const string Name = "reportdebug";

    private const int MostLetters = 32 << 10;
    private const int MostBytes = 1 << 20;

    private readonly string file = Path.Combine(folder, "errors.txt");
    private readonly Lock writing = new();

    /// <param name="form">As a web page would send it.</param>
    public async Task AddAsync(Stream form)
    {
        using var reader = new StreamReader(form, Encoding.UTF8);
        var text = new char[MostLetters];
        var fields = HttpUtility.ParseQueryString(new string(text, 0, await reader.ReadBlockAsync(text)));
        var line = string.Join('\t', fields["date"], fields["uid"], fields["debugMsg"]).ReplaceLineEndings(" ") + '\n';
        lock (writing)
        {
            if (new FileInfo(file) is { Exists: true, Length: > MostBytes })
                File.Move(file, file + ".old", overwrite: true);
            File.AppendAllText(file, line);
        }
    }
}
