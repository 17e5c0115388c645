namespace Quellmoor.Game.Tests;

/// <summary>Values without names, one after the other.</summary>
public sealed class PlaintextTests
{
    [Fact]
    public void What_was_written_is_read_in_the_same_order()
    {
        var maker = new NetPlaintextMaker();
        maker.WriteInt32(1);
        maker.WriteInt16(-2);
        maker.WriteString("abc");
        Assert.Equal(14, maker.WriteBool(true));
        var data = maker.ExtractData();
        Assert.Equal("01000000FEFF0300000061626301", Convert.ToHexString(data));
        var at = 0;
        Assert.Equal(
            (1, -2, "abc", true),
            (NetPlaintextReader.ReadInt32(data, ref at), NetPlaintextReader.ReadInt16(data, ref at), NetPlaintextReader.ReadString(data, ref at),
                NetPlaintextReader.ReadBool(data, ref at)));
        maker.Reset();
        maker.WriteDouble(0.1);
        maker.WriteUint64(ulong.MaxValue);
        maker.WriteFloat(-1.5f);
        (data, at) = (maker.ExtractData(), 0);
        Assert.Equal(
            (0.1, ulong.MaxValue, -1.5f),
            (NetPlaintextReader.ReadDouble(data, ref at), NetPlaintextReader.ReadUInt64(data, ref at), NetPlaintextReader.ReadFloat(data, ref at)));
    }

    [Fact]
    public void What_does_not_fit_or_is_cut_off_does_no_harm()
    {
        var maker = new NetPlaintextMaker();
        Assert.Throws<InvalidOperationException>(() => maker.WriteBytes(new byte[1_048_573]));
        Assert.Empty(maker.ExtractData());
        var at = 0;
        Assert.Equal((0, 0), (NetPlaintextReader.ReadInt32([1, 2, 3], ref at), at));
        Assert.Equal(("", 4), (NetPlaintextReader.ReadString([0, 0, 0, 0, 9], ref at), at));
        Assert.Throws<InvalidDataException>(() =>
        {
            var begin = 0;
            NetPlaintextReader.ReadBytes([255, 255, 255, 127, 1], ref begin);
        });
    }
}
