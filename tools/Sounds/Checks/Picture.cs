/*
 * Keeps its pixels in the very byte layout that PNG compresses, so that saving can pack the buffer
 * as it stands. Set, Fill and Paste draw into it, later calls over earlier ones. Save then writes
 * the signature and three chunks, for header, pixels and end, each framed by Write with its length
 * and its Checksum.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

namespace Quellmoor.Sounds;

/// <summary>A picture to look at music with, and just enough PNG to save it.</summary>
public sealed class Picture(int width, int height)
{
    private readonly byte[] rows = new byte[height * (1 + 3 * width)]; // each row starts with its filter byte, 0

    public int Width => width;

    public int Height => height;

    public void Set(int x, int y, (int Red, int Green, int Blue) colour)
    {
        if (x < 0 || y < 0 || x >= width || y >= height)
            return;
        // At width 10 a row takes 31 bytes, so pixel (2, 1) starts at 31 + 1 + 6 = 38.
        int at = y * (1 + 3 * width) + 1 + 3 * x;
        (rows[at], rows[at + 1], rows[at + 2]) = ((byte)colour.Red, (byte)colour.Green, (byte)colour.Blue);
    }

    public void Fill(double left, double top, double right, double bottom, (int, int, int) colour)
    {
        for (int y = (int)top; y < bottom; y++)
            for (int x = (int)left; x < right; x++)
                Set(x, y, colour);
    }

    public void Paste(Picture other, int left, int top)
    {
        // Unlike Set, this clips nothing: the other picture must fit whole, or its rows would run
        // on into the next row's filter byte.
        for (int y = 0; y < other.Height; y++)
            other.rows.AsSpan(y * (1 + 3 * other.Width) + 1, 3 * other.Width).CopyTo(rows.AsSpan((top + y) * (1 + 3 * width) + 1 + 3 * left));
    }

    public void Save(string path)
    {
        using FileStream file = File.Create(path);
        file.Write([0x89, .. "PNG\r\n\u001a\n"u8]);
        var header = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(header, width);
        BinaryPrimitives.WriteInt32BigEndian(header.AsSpan(4), height);
        (header[8], header[9]) = (8, 2); // eight bits a channel, red green blue
        Write(file, "IHDR", header);
        var packed = new MemoryStream();
        // ZLibStream writes its last bytes only when it is disposed, so this block must end before
        // ToArray.
        using (var zlib = new ZLibStream(packed, CompressionLevel.Optimal, leaveOpen: true))
            zlib.Write(rows);
        Write(file, "IDAT", packed.ToArray());
        Write(file, "IEND", []);
    }

    private static void Write(Stream file, string type, byte[] data)
    {
        Span<byte> number = stackalloc byte[4];
        byte[] body = [.. Encoding.ASCII.GetBytes(type), .. data];
        // The length counts the data alone, while the checksum covers the type too.
        BinaryPrimitives.WriteInt32BigEndian(number, data.Length);
        file.Write(number);
        file.Write(body);
        BinaryPrimitives.WriteUInt32BigEndian(number, Checksum(body));
        file.Write(number);
    }

    private static uint Checksum(byte[] data)
    {
        uint crc = uint.MaxValue;
        foreach (byte b in data)
        {
            crc ^= b;
            for (int bit = 0; bit < 8; bit++)
                crc = (crc & 1) != 0 ? crc >> 1 ^ 0xEDB88320 : crc >> 1;
        }
        return ~crc;
    }
}
