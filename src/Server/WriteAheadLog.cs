using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Quellmoor.Server;

/// <summary>
/// After a server was killed, what it wrote last lies in the database's log. The database itself believes a log only up to the first
/// spoiled place and forgets all that came later without a word: here only the spoiled pages are taken out.
/// </summary>
internal static class WriteAheadLog
{
    private const int Header = 32, FrameHeader = 24, Frame = FrameHeader + 4096;

    // Where a frame tells its page, how large a finished change has left the file, the salt of its log and its checksum.
    private const int Page = 0, Change = 4, Salt = 8, Sum = 16;

    // Where the log itself tells its salt and its checksum.
    private const int LogSalt = 16, LogSum = 24;

    // Where its index, which begins with the same twice, tells how many frames are written, their salt, and how many have reached the database.
    private const int IndexHeader = 48, Written = 16, IndexSalt = 32, Arrived = 2 * IndexHeader;

    // Where the first page of a database tells its version and its line.
    private const int DatabaseVersion = 60, DatabaseLine = 68;

    private static ReadOnlySpan<byte> Database => "SQLite format 3\0"u8;

    /// <summary>The line and the version of a database as they stand there without what its log adds; none where they cannot be read.</summary>
    public static (int Line, int Version)? ReadWithout(string database)
    {
        using var file = File.OpenRead(database);
        var beginning = new byte[DatabaseLine + sizeof(int)];
        return file.ReadAtLeast(beginning, beginning.Length, throwOnEndOfStream: false) == beginning.Length && beginning.AsSpan().StartsWith(Database)
            ? (BinaryPrimitives.ReadInt32BigEndian(beginning.AsSpan(DatabaseLine)), BinaryPrimitives.ReadInt32BigEndian(beginning.AsSpan(DatabaseVersion)))
            : null;
    }

    /// <summary>The line of the database whose log this is. Nearly every change writes its first page anew; none where no such one is left.</summary>
    public static int? FindLine(string database)
    {
        var log = File.ReadAllBytes(database + "-wal");
        var firstPage = FramesOf(log).FindLast(frame => BinaryPrimitives.ReadUInt32BigEndian(log.AsSpan(frame + Page)) == 1 && IsGood(log, frame));
        return firstPage > 0 ? BinaryPrimitives.ReadInt32BigEndian(log.AsSpan(firstPage + FrameHeader + DatabaseLine)) : null;
    }

    /// <summary>True when the log of that database was spoiled. The last change may be cut off: then nobody was told of it.</summary>
    public static bool TryMend(string database)
    {
        var file = database + "-wal";
        var (written, arrived, lastSalt) = ReadIndex(database + "-shm");
        var log = File.Exists(file) ? File.ReadAllBytes(file) : [];
        var frames = FramesOf(log);
        if (frames.Count == 0)
            return written > arrived;
        var isWhole = Add(0, log.AsSpan(0, LogSum)) == Read(log, LogSum);
        var salt = Read(log, isWhole ? LogSalt : frames[0] + Salt);
        frames.RemoveAll(frame => Read(log, frame + Salt) != salt);
        var good = frames.FindAll(frame => IsGood(log, frame));
        var firstBad = isWhole ? frames.Except(good).FirstOrDefault(int.MaxValue) : 0;
        var isKnownToLack = salt == lastSalt && frames.Count(frame => frame < firstBad) < written;
        if (!isKnownToLack && frames.Count(frame => frame >= firstBad && IsEnd(log, frame)) < 2)
            return false;
        Write(file, log, salt, good[..(good.FindLastIndex(frame => IsEnd(log, frame)) + 1)]);
        return true;
    }

    /// <summary>Reads the index of the log; nothing where it is gone, or tells two things.</summary>
    private static (uint Written, uint Arrived, ulong Salt) ReadIndex(string file)
    {
        if (!File.Exists(file))
            return default;
        var index = File.ReadAllBytes(file).AsSpan();
        return index.Length >= Arrived + sizeof(uint) && index[..IndexHeader].SequenceEqual(index[IndexHeader..Arrived])
            ? (MemoryMarshal.Read<uint>(index[Written..]), MemoryMarshal.Read<uint>(index[Arrived..]), BinaryPrimitives.ReadUInt64BigEndian(index[IndexSalt..]))
            : default;
    }

    private static void Write(string file, byte[] log, ulong salt, List<int> frames)
    {
        var mended = new byte[Header + frames.Count * Frame];
        // What every log begins with: its kind, its version, the size of a page and its number.
        foreach (var (place, value) in ((int, uint)[])[(0, 0x377F0682), (4, 3007000), (8, Frame - FrameHeader)])
            BinaryPrimitives.WriteUInt32BigEndian(mended.AsSpan(place), value);
        BinaryPrimitives.WriteUInt64BigEndian(mended.AsSpan(LogSalt), salt);
        var sum = Add(0, mended.AsSpan(0, LogSum));
        BinaryPrimitives.WriteUInt64BigEndian(mended.AsSpan(LogSum), sum);
        for (var i = 0; i < frames.Count; i++)
        {
            var place = Header + i * Frame;
            log.AsSpan(frames[i], Frame).CopyTo(mended.AsSpan(place));
            BinaryPrimitives.WriteUInt64BigEndian(mended.AsSpan(place + Sum), sum = SumOf(mended, place, sum));
        }
        File.WriteAllBytes(file, mended);
    }

    private static List<int> FramesOf(byte[] log) => [.. Enumerable.Range(0, Math.Max(0, log.Length - Header) / Frame).Select(static i => Header + i * Frame)];

    private static bool IsGood(byte[] log, int frame) => SumOf(log, frame, Read(log, frame == Header ? LogSum : frame - Frame + Sum)) == Read(log, frame + Sum);

    private static bool IsEnd(byte[] log, int frame) => BinaryPrimitives.ReadUInt32BigEndian(log.AsSpan(frame + Change)) != 0;

    private static ulong Read(byte[] log, int place) => BinaryPrimitives.ReadUInt64BigEndian(log.AsSpan(place));

    /// <summary>The checksum of a frame, which goes on from the one before it.</summary>
    private static ulong SumOf(byte[] log, int frame, ulong before) =>
        Add(Add(before, log.AsSpan(frame + Page, Salt)), log.AsSpan(frame + FrameHeader, Frame - FrameHeader));

    private static ulong Add(ulong sum, ReadOnlySpan<byte> bytes)
    {
        var (first, second) = ((uint)(sum >> 32), (uint)sum);
        var words = MemoryMarshal.Cast<byte, uint>(bytes);
        for (var i = 0; i < words.Length; i += 2)
        {
            first += words[i] + second;
            second += words[i + 1] + first;
        }
        return (ulong)first << 32 | second;
    }
}
