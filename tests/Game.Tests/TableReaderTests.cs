/*
 * Feeds tab-separated text to a small table class and checks the rows, look-ups and error messages
 * that result. ShopTable supplies the two keys and the group of a row, and the field names of
 * ShopData serve as column names. The test class is created anew for each test, so the table
 * starts empty.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

public class TableReaderTests
{
    private readonly ShopTable table = new();

    [Fact]
    public void Rows_are_read_with_lists_records_and_names()
    {
        table.Read("""
            group	idx	name	flag	stats	rewards	price
            1	10	iron\nsword	YES	1,2,3	[GOLD,900000000000000000000][ITEM,5]	[TOKEN,20001,3]
            1	11				[DIAMOND,7]	
            2	10
            """);
        var sword = table.FindData(1, 10)!;
        Assert.Equal("iron\nsword", sword.name);
        Assert.Equal(YES_NO_TYPE.YES, sword.flag);
        Assert.Equal([1, 2, 3], sword.stats);
        // The amount lies far beyond the range of long, hence the comparison as BigInteger.
        Assert.Equal(BigInteger.Parse("900000000000000000000"), sword.rewards[0].GetBigAmount());
        // A single number after ITEM is read as the index, and the amount becomes 1.
        Assert.Equal((5, 1), (sword.rewards[1].Index, sword.rewards[1].Amount));
        Assert.Equal((20001, 3), (sword.price.TableId, sword.price.Amount));

        // This line ends after two cells; the missing ones give an empty string and an empty list,
        // not null.
        var bare = table.FindData(2, 10)!;
        Assert.Equal("", bare.name);
        Assert.Empty(bare.rewards);
        Assert.Equal([10, 11], table.FindGroupData(1)!.Select(row => row.idx));
        Assert.Null(table.FindData(2, 11));
        Assert.Null(table.FindGroupData(3));
    }

    [Theory]
    [InlineData("group\tidx\n1\tx", "line 2, idx")]
    [InlineData("group\tflag\n1\tNO\n1\tPERHAPS", "line 3, flag")]
    [InlineData("group\tcolour\n", "no field colour")]
    [InlineData("group\n1\t2", "line 2 has more cells")]
    public void What_cannot_be_read_is_named(string text, string place) =>
        Assert.Contains(place, Assert.Throws<FormatException>(() => table.Read(text)).Message);

    [Fact]
    public void A_table_with_a_repeated_key_never_answers_from_half_of_its_rows()
    {
        table.Read("group\tidx\n1\t1\n1\t2\n1\t1");
        // Read accepts the repeated (1, 1), and the look-up throws even for (1, 2), which is
        // unique. The second call shows that the failed first one left no partial index to answer
        // from.
        Assert.Throws<ArgumentException>(() => table.FindData(1, 2));
        Assert.Throws<ArgumentException>(() => table.FindData(1, 2));
    }

    private sealed class ShopTable : GroupedPairTable<int, int, int, ShopTable.ShopData>
    {
        public sealed class ShopData
        {
            public int group;
            public int idx;
            public string name = null!;
            public YES_NO_TYPE flag;
            public List<int> stats = null!;
            public List<Reward> rewards = null!;
            public Cost price;
        }

        protected override (int, int) KeysOf(ShopData row) => (row.group, row.idx);

        protected override int GroupOf(ShopData row) => row.group;
    }
}
