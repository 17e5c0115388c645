/*
 * Checks the log by what comes out of it: the notes file on disk, the entries handed to the
 * listeners of Log.Received and the lines written to the console. Log is static, so the
 * constructor gives it a NoteFile in the test's own folder and Dispose takes that away again. The
 * test that listens calls Log.Deliver before it looks at what was heard.
 */
using System.Runtime.CompilerServices;

namespace Quellmoor.Engine.Tests;

public sealed class LogTests : FilesFixture
{
    private readonly string file;

    public LogTests() => Log.Notes = new NoteFile(file = Path.Combine(Folder, "errors.txt"));

    public override void Dispose()
    {
        Log.Notes = null;
        base.Dispose();
    }

    /// <summary>Optimised from the first call on, as what players get: there short methods become parts of those that call them.</summary>
    [Fact]
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void What_goes_wrong_is_kept_once_with_its_place()
    {
        Log.Info("all is well");
        for (var frame = 0; frame < 3; frame++)
            Log.Error("the bridge is down");
        Log.Exception(new InvalidOperationException("the door is shut", new IOException("no key")));
        var notes = File.ReadAllText(file);
        Assert.DoesNotContain("all is well", notes);
        // Split gives one part more than there are finds, so 2 parts mean that three equal errors
        // left one note.
        Assert.Equal(2, notes.Split("the bridge is down").Length);
        Assert.Contains(nameof(What_goes_wrong_is_kept_once_with_its_place), notes);
        Assert.Contains("the door is shut <- IOException: no key", notes);
    }

    [Fact]
    public async Task Nobody_waits_for_a_console_that_takes_nothing_nor_keeps_all_that_nobody_reads()
    {
        const int Entries = 5000;
        var console = Console.Error;
        var isRead = new TaskCompletionSource();
        var heard = new List<LogEntry>();
        Console.SetError(new HeldConsole(isRead));
        Log.Received += heard.Add;
        try
        {
            var ended = TestContext.Current.CancellationToken;
            await Task.Run(WriteMany, ended).WaitAsync(TimeSpan.FromSeconds(30), ended);
            Log.Deliver();
            // At most 2500 of the 5000 entries may still arrive, so older ones were let go, but
            // the last, 4999, must be there.
            Assert.InRange(heard.Count, 1, Entries / 2);
            Assert.Equal($"{Entries - 1}", heard[^1].Message);
        }
        finally
        {
            Log.Received -= heard.Add;
            // Frees whoever is still stuck in HeldConsole.WriteLine, which would otherwise wait
            // for good.
            isRead.SetResult();
            Console.SetError(console);
        }

        static void WriteMany()
        {
            for (var number = 0; number < Entries; number++)
                Log.Info($"{number}");
        }
    }

    [Fact]
    public void A_full_file_keeps_its_newer_half()
    {
        // About 1.29 million bytes even with one-byte line ends, which is more than 1 << 20, so
        // the next Add has to cut.
        File.WriteAllLines(file, Enumerable.Range(0, 200_000).Select(static number => $"{number}"));
        new NoteFile(file).Add("the last");
        var lines = File.ReadAllLines(file);
        Assert.InRange(new FileInfo(file).Length, 1 << 18, 1 << 20);
        Assert.Equal(["199999", "the last"], lines[^2..]);
        // Length - 1 numbers are left and must be the last ones without a gap: with 100001 lines
        // the first would be 100000.
        Assert.Equal(200_000 - lines.Length + 1, int.Parse(lines[0]));
    }

    /// <summary>As while somebody marks text in it.</summary>
    private sealed class HeldConsole(TaskCompletionSource isRead) : StringWriter
    {
        public override void WriteLine(string? value) => isRead.Task.Wait();
    }
}
