/*
 * Checks that saves survive a kill by comparing what a child process said it had saved with what
 * then lies on disk. The test assembly plays both parts: with the environment variable set, the
 * module initializer saves in an endless loop, and without it the tests run as usual. The child
 * writes a count to its output only after both files are saved, so each count read by the parent
 * is a promise that the files must keep.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Quellmoor.Engine.Tests;

/// <summary>Starts this program again and again as a child that only saves, and kills it at random moments.</summary>
public sealed class SavesKillTests : FilesFixture
{
    private const string ChildFolder = "ENGINE_TESTS_SAVE_TO";
    private const int Children = 6;
    private const int KillsPerChild = 50;
    private const int LongestLife = 30;

    [Fact]
    public void Killing_the_program_at_any_moment_never_loses_what_was_saved()
    {
        var faults = new List<string>();
        // Each child has a folder and a random sequence of its own, so they share only the list of
        // faults, which is locked when written.
        Parallel.For(0, Children, child =>
        {
            var folder = Directory.CreateDirectory(Path.Combine(Folder, child.ToString())).FullName;
            var random = new Random(child);
            for (var i = 0; i < KillsPerChild; i++)
            {
                var confirmed = SaveUntilKilled(folder, random.Next(LongestLife));
                var (count, text) = new SaveFile(folder, "save").Get("progress", new Progress(0, ""));
                // Options lie in a file of their own, which is written last.
                var chosen = new SaveFile(Path.Combine(folder, "Preferences"), "preferences.json").Get("chosen", 0);
                // The kill may fall between a save and its confirmation, so one count more is
                // allowed. The options are written after the progress and so lie between confirmed
                // and count.
                if (count < confirmed || count > confirmed + 1 || text != Text(count) || chosen < confirmed || chosen > count)
                {
                    lock (faults)
                        faults.Add($"{confirmed} was confirmed, {count} and {chosen} found");
                }
            }
        });
        Assert.Empty(faults);
    }

    [ModuleInitializer]
    internal static void SaveWhenChild()
    {
        if (Environment.GetEnvironmentVariable(ChildFolder) is not { } folder)
            return;
        Folders.UsePersistent(folder);
        var file = new SaveFile(folder, "save");
        var output = Console.OpenStandardOutput();
        // Goes on from the count found on disk, so each new life also has to read what the last
        // kill left.
        for (var count = file.Get("progress", new Progress(0, "")).Count + 1; ; count++)
        {
            file.Set("progress", new Progress(count, Text(count)));
            Preferences.Set("chosen", count);
            Preferences.Flush();
            output.Write(System.Text.Encoding.ASCII.GetBytes($"{count}\n"));
        }
    }

    /// <summary>Returns the last count that the child told to be saved.</summary>
    private static int SaveUntilKilled(string folder, int milliseconds)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(SavesKillTests).Assembly.Location]) { RedirectStandardOutput = true };
        start.Environment[ChildFolder] = folder;
        using var child = Process.Start(start)!;
        // Waits for the first confirmed save, so the time the child takes to start is not part of
        // its life.
        var confirmed = int.Parse(child.StandardOutput.ReadLine()!);
        Thread.Sleep(milliseconds);
        child.Kill();
        // Counts written just before the kill are still in the pipe; unread, they would leave
        // confirmed too low and make good saves look like faults.
        while (child.StandardOutput.ReadLine() is { } line)
            confirmed = int.TryParse(line, out var count) ? count : confirmed;
        child.WaitForExit();
        return confirmed;
    }

    /// <summary>
    /// Letter and length both follow from the count, so a torn or mixed save shows: 27 gives 27
    /// times "b".
    /// </summary>
    private static string Text(int count) => new((char)('a' + count % 26), count % 5000);

    private sealed record Progress(int Count, string Text);
}
