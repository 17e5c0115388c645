/*
 * Reads a zip's directory once, in the constructor, into a table that ignores the case of names,
 * and serves entries from it. Open looks up the name, finds the data behind the entry's local
 * header and returns a stream over it. Threads can share one instance because the table stays as
 * it is after construction and each read names its own position in the one open handle.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;
using Microsoft.Win32.SafeHandles;

namespace Quellmoor.Engine;

/// <summary>
/// A zip file whose entries many threads can read at once. It may be deleted or replaced on the disk meanwhile: what was opened
/// stays readable.
/// </summary>
internal sealed class ZipSource : IAssetSource, IDisposable
{
    private const uint EndSignature = 0x06054b50;
    private const uint EntrySignature = 0x02014b50;
    private const int EndSize = 22;
    private const int EntrySize = 46;
    private const int LocalHeaderSize = 30;
    private const int LongestComment = ushort.MaxValue;

    /// <summary>Smaller entries are read in one go; larger ones, such as music, piece by piece.</summary>
    private const int WholeEntrySize = 1 << 20;

    private readonly Dictionary<string, Entry> entries = new(StringComparer.OrdinalIgnoreCase);
    private readonly SafeFileHandle file;

    /// <summary>Opens a zip file; an <see cref="InvalidDataException"/> when it is none.</summary>
    public ZipSource(string path)
    {
        file = File.OpenHandle(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        try
        {
            ReadDirectory();
        }
        catch (Exception exception)
        {
            file.Dispose();
            // Slicing past the end of an array throws this, so an offset or length that overshoots
            // is reported as a damaged zip.
            if (exception is ArgumentOutOfRangeException)
                throw new InvalidDataException("Its directory is damaged.", exception);
            throw;
        }
    }

    public IEnumerable<string> Paths => entries.Keys;

    public bool Exists(string path) => entries.ContainsKey(path);

    public Stream? Open(string path)
    {
        if (!entries.TryGetValue(path, out var entry))
            return null;
        var header = Read(entry.HeaderAt, LocalHeaderSize);
        // Both lengths come from the local header, as its extra field may differ from the
        // directory's. A header at 100 with an 8-byte name and no extra field puts the data at
        // 138.
        var start = entry.HeaderAt + LocalHeaderSize + UInt16(header, 26) + UInt16(header, 28);
        // Only stored entries are read piece by piece; compressed ones are unpacked into memory
        // whole, whatever their size.
        if (!entry.IsCompressed && entry.Size > WholeEntrySize)
            return new BufferedStream(new FilePart(file, start, entry.Size), 1 << 16);
        var data = Read(start, entry.Size);
        if (!entry.IsCompressed)
            return new MemoryStream(data, writable: false);
        var whole = new MemoryStream();
        using (var unpacked = new DeflateStream(new MemoryStream(data), CompressionMode.Decompress))
            unpacked.CopyTo(whole);
        whole.Position = 0;
        return whole;
    }

    public void Dispose() => file.Dispose();

    private void ReadDirectory()
    {
        var length = RandomAccess.GetLength(file);
        // A comment of up to 65,535 bytes may follow the 22-byte end record, so the last 65,557
        // bytes are enough; a shorter file is read whole.
        var tail = Read(Math.Max(0, length - EndSize - LongestComment), (int)Math.Min(length, EndSize + LongestComment));
        var end = tail.Length - EndSize;
        while (end >= 0 && UInt32(tail, end) != EndSignature)
            end--;
        if (end < 0)
            throw new InvalidDataException("It is no zip file.");
        var directory = Read(UInt32(tail, end + 16), (int)UInt32(tail, end + 12));
        for (var at = 0; at < directory.Length;)
        {
            if (UInt32(directory, at) != EntrySignature)
                throw new InvalidDataException("Its directory is damaged.");
            var nameLength = UInt16(directory, at + 28);
            var name = Encoding.UTF8.GetString(directory.AsSpan(at + EntrySize, nameLength)).Replace('\\', '/');
            // Folder entries are skipped; of names that differ only in case, the last wins.
            if (!name.EndsWith('/'))
                entries[name] = new Entry(UInt32(directory, at + 42), (int)UInt32(directory, at + 20), UInt16(directory, at + 10) != 0);
            // With a 5-byte name, no extra field and no comment, the next entry is 51 bytes on.
            at += EntrySize + nameLength + UInt16(directory, at + 30) + UInt16(directory, at + 32);
        }
    }

    private byte[] Read(long position, int size)
    {
        var data = new byte[size];
        for (var done = 0; done < size;)
        {
            // One read may bring fewer bytes than asked for; zero means the file has ended.
            var count = RandomAccess.Read(file, data.AsSpan(done), position + done);
            if (count == 0)
                throw new InvalidDataException("It ends too early.");
            done += count;
        }
        return data;
    }

    private static ushort UInt16(byte[] data, int at) => BinaryPrimitives.ReadUInt16LittleEndian(data.AsSpan(at));

    private static uint UInt32(byte[] data, int at) => BinaryPrimitives.ReadUInt32LittleEndian(data.AsSpan(at));

    private readonly record struct Entry(long HeaderAt, int Size, bool IsCompressed);
}
