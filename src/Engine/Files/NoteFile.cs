using System.Text;

namespace Quellmoor.Engine;

/// <summary>A text that only grows, until its file is full: then the older half goes. Several programs can write into the same one.</summary>
public sealed class NoteFile(string path)
{
    private const int MostBytes = 1 << 20;
    private const int MostTries = 10;

    private readonly Lock writing = new();

    /// <summary>Writes a note at the end. Where that is impossible nobody is told: this is the last place for news.</summary>
    public void Add(string note)
    {
        var line = Encoding.UTF8.GetBytes(note + '\n');
        lock (writing)
        {
            for (var tries = 0; tries < MostTries && !TryAdd(line); tries++)
                Thread.Sleep(1);   // another program writes
        }
    }

    private bool TryAdd(byte[] note)
    {
        try
        {
            using var file = new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            if (file.Length > MostBytes)
                Halve(file);
            file.Seek(0, SeekOrigin.End);
            file.Write(note);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    private static void Halve(FileStream file)
    {
        var newer = new byte[MostBytes / 2];
        file.Seek(-newer.Length, SeekOrigin.End);
        file.ReadExactly(newer);
        file.SetLength(0);
        file.Write(newer.AsSpan(Array.IndexOf(newer, (byte)'\n') + 1));
    }
}
