/*
 * Packs values into bare bytes and unpacks them, with no names or type marks between them. The
 * writer appends to one fixed buffer: its methods end in Write, which checks the room and moves
 * the offset, until ExtractData copies the result out and Reset starts over. The reader holds no
 * state; its place is the caller's offset, passed by reference from call to call, so reads must
 * mirror the writes in type and order.
 */
using System.Buffers.Binary;
using System.Text;

namespace Quellmoor.Game;

/// <summary>Writes values one after the other, little end first. Who reads them must know their order.</summary>
public sealed class NetPlaintextMaker
{
    /// <summary>
    /// 1,048,576 bytes, length prefixes included, so a single block can hold at most 1,048,572.
    /// </summary>
    private const int Size = 1 << 20;

    private readonly byte[] __buffer = new byte[Size];
    /// <summary>
    /// Both the next free place and the number of bytes written, from 0 up to Size.
    /// </summary>
    private int __offset;

    // Each tells how much is written by now.

    public int WriteInt16(short value) => Write(sizeof(short), to => BinaryPrimitives.WriteInt16LittleEndian(to, value));

    /// <summary>
    /// The cast keeps the bits: 65535 becomes -1, goes out as FF FF, and ReadUInt16 casts it back.
    /// </summary>
    public int WriteUInt16(ushort value) => WriteInt16((short)value);

    public int WriteInt32(int value) => Write(sizeof(int), to => BinaryPrimitives.WriteInt32LittleEndian(to, value));

    public int WriteUInt32(uint value) => WriteInt32((int)value);

    public int WriteInt64(long value) => Write(sizeof(long), to => BinaryPrimitives.WriteInt64LittleEndian(to, value));

    public int WriteUint64(ulong value) => WriteInt64((long)value);

    public int WriteFloat(float value) => WriteInt32(BitConverter.SingleToInt32Bits(value));

    public int WriteDouble(double value) => WriteInt64(BitConverter.DoubleToInt64Bits(value));

    public int WriteBool(bool value) => Write(1, to => to[0] = value ? (byte)1 : (byte)0);

    /// <summary>
    /// The length in front counts UTF-8 bytes, not characters: "é" is one character but writes 2 as
    /// its length, then two bytes, six in all.
    /// </summary>
    public int WriteString(string value) => WriteBytes(Encoding.UTF8.GetBytes(value));

    /// <summary>Their number goes first.</summary>
    public int WriteBytes(byte[] value) => Write(sizeof(int) + value.Length, to =>
    {
        // The bytes 7, 8, 9 become 03 00 00 00 07 08 09. An empty array still writes its four-byte
        // zero.
        BinaryPrimitives.WriteInt32LittleEndian(to, value.Length);
        value.CopyTo(to[sizeof(int)..]);
    });

    /// <summary>All that was written.</summary>
    public byte[] ExtractData() => __buffer[..__offset];

    /// <summary>
    /// The old bytes stay in the buffer, but ExtractData stops at the offset and later writes cover
    /// them.
    /// </summary>
    public void Reset() => __offset = 0;

    /// <summary>A value that does not fit is not begun.</summary>
    private int Write(int length, Action<Span<byte>> write)
    {
        // With 1,048,570 bytes written, 6 are left: a long throws and leaves the offset alone,
        // while an int still fits afterwards.
        if (length > Size - __offset)
            throw new InvalidOperationException("NET BUFFER OVERFLOW!");
        // The span is exactly as long as was checked, and the offset moves only after the value is
        // written.
        write(__buffer.AsSpan(__offset, length));
        return __offset += length;
    }
}

/// <summary>Reads such values and goes on behind each. Where too little is left, numbers are 0 and the place stays.</summary>
public static class NetPlaintextReader
{
    public static sbyte ReadInt8(byte[] data, ref int offset) => (sbyte)ReadUInt8(data, ref offset);

    public static byte ReadUInt8(byte[] data, ref int offset) => Take(data, ref offset, 1) is [var value] ? value : (byte)0;

    /// <summary>
    /// Take gives the full width or nothing, so an empty span means too few bytes. A 0 that was
    /// really read differs from this one only in that the offset has moved.
    /// </summary>
    public static short ReadInt16(byte[] data, ref int offset) =>
        Take(data, ref offset, sizeof(short)) is { IsEmpty: false } bytes ? BinaryPrimitives.ReadInt16LittleEndian(bytes) : (short)0;

    public static ushort ReadUInt16(byte[] data, ref int offset) => (ushort)ReadInt16(data, ref offset);

    public static int ReadInt32(byte[] data, ref int offset) =>
        Take(data, ref offset, sizeof(int)) is { IsEmpty: false } bytes ? BinaryPrimitives.ReadInt32LittleEndian(bytes) : 0;

    public static uint ReadUInt32(byte[] data, ref int offset) => (uint)ReadInt32(data, ref offset);

    public static long ReadInt64(byte[] data, ref int offset) =>
        Take(data, ref offset, sizeof(long)) is { IsEmpty: false } bytes ? BinaryPrimitives.ReadInt64LittleEndian(bytes) : 0;

    public static ulong ReadUInt64(byte[] data, ref int offset) => (ulong)ReadInt64(data, ref offset);

    public static float ReadFloat(byte[] data, ref int offset) => BitConverter.Int32BitsToSingle(ReadInt32(data, ref offset));

    public static double ReadDouble(byte[] data, ref int offset) => BitConverter.Int64BitsToDouble(ReadInt64(data, ref offset));

    /// <summary>
    /// Any byte but 0 is true; at the end of the data the result is false.
    /// </summary>
    public static bool ReadBool(byte[] data, ref int offset) => ReadUInt8(data, ref offset) != 0;

    public static string ReadString(byte[] data, ref int offset) => Encoding.UTF8.GetString(TakeBlock(data, ref offset));

    public static byte[] ReadBytes(byte[] data, ref int offset) => TakeBlock(data, ref offset).ToArray();

    /// <summary>Reads a length and as many bytes. A block that is cut off is an error.</summary>
    private static ReadOnlySpan<byte> TakeBlock(byte[] data, ref int offset)
    {
        // A zero or negative length gives an empty block with the offset behind the prefix. If the
        // prefix itself is cut off, the block is empty too, but the offset stays.
        var length = ReadInt32(data, ref offset);
        if (length < 1)
            return [];
        // Checked before Take, which would return a cut-off block as an empty one. For 05 00 00 00
        // 41 the length is 5 with one byte left, so this throws with the offset already moved by
        // 4.
        if (length > data.Length - offset)
            throw new InvalidDataException($"{length} bytes are said to follow, but there are {data.Length - offset}");
        return Take(data, ref offset, length);
    }

    private static ReadOnlySpan<byte> Take(byte[] data, ref int offset, int length)
    {
        if (length > data.Length - offset)
            return [];
        offset += length;
        // The offset has already moved, hence the subtraction. The span is a view into data, which
        // is why ReadBytes copies it.
        return data.AsSpan(offset - length, length);
    }
}
