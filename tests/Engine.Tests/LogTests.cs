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

    [Fact]
    public void What_goes_wrong_is_kept_once_with_its_place()
    {
        Log.Info("all is well");
        for (var frame = 0; frame < 3; frame++)
            Log.Error("the bridge is down");
        Log.Exception(new InvalidOperationException("the door is shut", new IOException("no key")));
        var notes = File.ReadAllText(file);
        Assert.DoesNotContain("all is well", notes);
        Assert.Equal(2, notes.Split("the bridge is down").Length);
        Assert.Contains(nameof(What_goes_wrong_is_kept_once_with_its_place), notes);
        Assert.Contains("the door is shut <- IOException: no key", notes);
    }

    [Fact]
    public void A_full_file_keeps_its_newer_half()
    {
        File.WriteAllLines(file, Enumerable.Range(0, 200_000).Select(static number => $"{number}"));
        new NoteFile(file).Add("the last");
        var lines = File.ReadAllLines(file);
        Assert.InRange(new FileInfo(file).Length, 1 << 18, 1 << 20);
        Assert.Equal(["199999", "the last"], lines[^2..]);
        Assert.Equal(200_000 - lines.Length + 1, int.Parse(lines[0]));
    }
}
