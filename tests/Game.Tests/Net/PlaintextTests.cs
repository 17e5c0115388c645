/*
 * Checks the byte format that NetPlaintextMaker writes and NetPlaintextReader reads. The bytes
 * carry neither names nor types, so the reader must ask for the same types in the same order, and
 * each read moves a shared offset on. The tests cover the round trip, the exact bytes, the size
 * limit and data that ends too early.
 */
namespace Quellmoor.Game.Tests;

/// <summary>Values without names, one after the other.</summary>
public sealed class PlaintextTests
{
    private readonly NetPlaintextMaker maker = new();
    /// <summary>
    /// Passed by reference to each read. It starts at 0 for each test, because each gets its own
    /// instance.
    /// </summary>
    private int offset;

    [Fact]
    public void What_was_written_is_read_in_the_same_order()
    {
        maker.WriteInt32(1);
        maker.WriteInt16(-2);
        maker.WriteString("abc");
        maker.WriteBool(true);
        maker.WriteDouble(0.1);
        maker.WriteUint64(ulong.MaxValue);
        maker.WriteFloat(-1.5f);
        var data = maker.ExtractData();
        Assert.Equal(1, NetPlaintextReader.ReadInt32(data, ref offset));
        Assert.Equal(-2, NetPlaintextReader.ReadInt16(data, ref offset));
        Assert.Equal("abc", NetPlaintextReader.ReadString(data, ref offset));
        Assert.True(NetPlaintextReader.ReadBool(data, ref offset));
        Assert.Equal(0.1, NetPlaintextReader.ReadDouble(data, ref offset));
        Assert.Equal(ulong.MaxValue, NetPlaintextReader.ReadUInt64(data, ref offset));
        Assert.Equal(-1.5f, NetPlaintextReader.ReadFloat(data, ref offset));
        // Nothing is left over, so each read took just what its write had put there.
        Assert.Equal(data.Length, offset);
    }

    /// <summary>Numbers and lengths with their little end first.</summary>
    [Fact]
    public void Others_can_read_it_byte_by_byte()
    {
        maker.WriteInt32(1);
        maker.WriteInt16(-2);
        maker.WriteString("abc");
        // The write returns the length so far: 4 for the int, 2 for the short, 4 + 3 for the text
        // and 1 for the bool make 14.
        Assert.Equal(14, maker.WriteBool(true));
        Assert.Equal("01000000" + "FEFF" + "03000000616263" + "01", Convert.ToHexString(maker.ExtractData()));
        maker.Reset();
        Assert.Empty(maker.ExtractData());
    }

    [Fact]
    public void What_does_not_fit_is_not_begun()
    {
        const int Room = 1 << 20, Length = sizeof(int);
        // With its 4 length bytes this is one byte more than 1,048,576. The refused write must not
        // leave its length behind.
        Assert.Throws<InvalidOperationException>(() => maker.WriteBytes(new byte[Room - Length + 1]));
        Assert.Empty(maker.ExtractData());
        Assert.Equal(Room, maker.WriteBytes(new byte[Room - Length]));
    }

    [Fact]
    public void Where_data_is_cut_off_numbers_are_0_and_texts_an_error()
    {
        Assert.Equal(0, NetPlaintextReader.ReadInt32([1, 2, 3], ref offset));
        Assert.Equal(0, offset);   // it stays where it was
        // The first four bytes give a length of 2,147,483,647, but only one byte follows.
        Assert.Throws<InvalidDataException>(() => NetPlaintextReader.ReadBytes([255, 255, 255, 127, 1], ref offset));
    }

    [Fact]
    public void An_empty_text_is_only_its_length()
    {
        // The 9 lies behind the text and must stay unread.
        Assert.Equal("", NetPlaintextReader.ReadString([0, 0, 0, 0, 9], ref offset));
        Assert.Equal(sizeof(int), offset);
    }
}
