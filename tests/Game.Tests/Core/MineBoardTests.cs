/*
 * Checks the digging rules of MineBoard and the route search of MineRoute without any display.
 * Load writes small maps into the tables, builds a board on them, hands it the raw words and then
 * sets up its floors; the tests dig from there. Digging and falling are two calls: SetTileClear
 * opens a tile, and StepNextFloor moves down one floor for each true it returns, so tests repeat
 * it until it returns false. Floors count from 1 below the open surface, columns from 0.
 */
namespace Quellmoor.Game.Tests;

/// <summary>The mine without a picture. Maps are written as they look; all floors below them are solid.</summary>
public sealed class MineBoardTests : GameTest
{
    /// <summary>
    /// The raw state of a mine where nobody has dug yet, with as many words as GetRawData fills
    /// below.
    /// </summary>
    private static readonly int[] untouched = [0, 0, 0, 0, 0];

    [Fact]
    public void The_surface_is_open_and_the_first_dig_leads_down()
    {
        var board = Load("DDDDDD", "DDDDDD");
        Assert.Equal((0, true, false), (board.CurrentFloor, board.GetCanTileClear(1, 2), board.GetCanTileClear(2, 2)));
        // False does not mean that the dig was refused: the step in the next line succeeds because
        // of it. The same dig later on returns false too.
        Assert.False(board.SetTileClear(1, 2));
        Assert.True(board.StepNextFloor());
        Assert.False(board.StepNextFloor());
        Assert.Equal((1, true, false), (board.CurrentFloor, board.GetCanTileClear(2, 2), board.GetCanTileClear(2, 3)));
        Assert.False(board.SetTileClear(1, 2));
    }

    [Theory]
    [InlineData("DDSSSD")]
    [InlineData("SSSSSS")]
    public void A_cave_opens_as_far_as_it_reaches_and_one_falls_through_it(string cave)
    {
        // The dig at (1, 1) meets the S at (2, 1), which is joined to the S at (2, 2), and that
        // one lies above the S at (3, 2). So one dig leads down to floor 3, where the solid fourth
        // floor ends the fall.
        var board = Load("DDDDDD", "DSSDDD", cave, "DDDDDD");
        board.SetTileClear(1, 1);
        while (board.StepNextFloor())
        {
        }
        Assert.Equal(3, board.CurrentFloor);
        Assert.Equal(cave, string.Concat(Enumerable.Range(0, 6).Select(column => board.GetTileSpaced(3, column) ? 'S' : 'D')));
    }

    [Fact]
    public void What_lies_in_a_cave_stays_until_it_is_taken_and_is_free()
    {
        var board = Load("DDDDDD", "DpSDDD");
        board.SetTileClear(1, 2);
        board.StepNextFloor();
        // The p tile opened together with the S beside it, so it is spaced, but it does not count
        // as cleared until somebody takes what lies there.
        Assert.Equal((true, false, 'p', 0), (board.GetTileSpaced(2, 1), board.GetTileCleared(2, 1), board.GetTileMapData(2, 1), board.GetPickaxeTileCost('p')));
        var found = new List<MineBoard.GameReward>();
        board.SetTileClear(2, 1, found);
        Assert.Equal(3, Assert.Single(found).Amount);
        Assert.Equal((3, '\0'), (board.Pickaxe, board.GetTileMapData(2, 1)));
    }

    /// <summary>
    /// Near the edge the tiles outside the board are left out: at column 0 the area of 13 shrinks
    /// to 9, and that of 9 to 8.
    /// </summary>
    [Theory]
    [InlineData(0, 3, 2, 1)]
    [InlineData(1, 3, 2, 9)]
    [InlineData(1, 3, 0, 8)]    // a column is missing below
    [InlineData(2, 3, 2, 13)]
    [InlineData(2, 3, 0, 9)]
    public void Each_item_has_its_area(int item, int floor, int column, int tiles) =>
        Assert.Equal(tiles, MineBoard.GetArea((MINE_ITEM)item, floor, column).Count());

    [Fact]
    public void Five_words_keep_all_that_was_dug()
    {
        var board = Load("DRDDTD", "DDDDDD", "DDDDDD", "DDDDDD", "DDDDDD");
        (board.Drill, board.Bomb) = (2, 1);
        // Every dig needs an open neighbour, so the order matters: (3, 3) is reached sideways from
        // (3, 4).
        foreach (var (floor, column) in new[] { (1, 1), (1, 4), (2, 4), (3, 4), (3, 3) })
        {
            board.SetTileClear(floor, column);
            while (board.StepNextFloor())
            {
            }
        }
        var saved = new int[5];
        board.GetRawData(saved);
        Assert.Equal((3, 2, 1), (saved[2], saved[3], saved[4]));
        // Both map words keep to their lower 24 bits. The shift keeps the sign, so a set top bit
        // would show as well.
        Assert.Equal(0, (saved[0] | saved[1]) >> 24);
        Assert.False(MineBoard.IsInPlace(saved, 3, 3));
        // IsInPlace reads the words without a board: (3, 3) was dug, while (2, 3) and (4, 3) above
        // and below it were not.
        Assert.True(MineBoard.IsInPlace(saved, 2, 3) && MineBoard.IsInPlace(saved, 4, 3));
        var again = new MineBoard(1, TableManager.Instance);
        again.ApplyRawData(saved);
        again.InitializeFloor();
        for (var floor = board.CurrentFloor - MineBoard.FloorsAbove; floor <= board.CurrentFloor + 3; floor++)
        {
            for (var column = 0; column < MineBoard.Columns; column++)
                Assert.Equal((board.GetTileCleared(floor, column), board.GetTileSpaced(floor, column)), (again.GetTileCleared(floor, column), again.GetTileSpaced(floor, column)));
        }
    }

    /// <summary>From the tile that was dug in the third column of the first floor.</summary>
    [Theory]
    [InlineData("DDDDDD", "DDDDDD", 2, 2, 1)]    // straight down
    [InlineData("DDDDDD", "DDRDDD", 2, 2, 2)]    // a way round the rock costs as much
    [InlineData("DDDDDR", "RRRRRT", 1, 5, 3)]    // a treasure is worth any way
    [InlineData("TDDDDD", "DDTDDD", 1, 0, 1)]    // the upper one comes first
    public void The_mine_digs_itself_on_the_cheapest_way(string first, string second, int floor, int column, int cost)
    {
        var board = Load(first, second);
        board.SetTileClear(1, 2);
        board.StepNextFloor();
        // FindNext names the next tile to dig and the cost of the whole way. In the third case the
        // way starts at the surface: 2 for the rock at (1, 5) and 1 for the treasure below it make
        // 3.
        Assert.Equal((floor, column, cost), new MineRoute(board).FindNext());
    }

    /// <summary>Treasures: T a relic, p pickaxes in a cave.</summary>
    private MineBoard Load(params string[] floors)
    {
        // The tile tokens are character codes, such as 83 for S and 112 for p. As 7919 and 10000
        // share no factor, RatioDestiny holds each value from 0 to 9999 once, in an order that is
        // the same in every run: 7919, 5838 and so on.
        LoadTables(
            ("MineMapDepth", Rows("depth|group_idx", "-1|1")),
            ("MineMapGroup", Rows("group_idx|order|map_idx|ratio", "1|1|7|10000")),
            ("MineMap", Rows(["map_idx|floor|tile_info", .. Enumerable.Range(1, 20).Select(floor => $"7|{floor}|{floors.ElementAtOrDefault(floor - 1) ?? "DDDDDD"}")])),
            ("MineTile", Rows("tile_token|type|reward_idx|reward_count|is_real_reward", "83|0|0|0|0", "68|1|0|0|0", "82|2|0|0|0", "84|3|1|1|1", "112|0|2|1|0")),
            ("MineReward", Rows("reward_idx|order|type|amount|reward_list|ratio", "1|1|0|0|[RELIC,1,1]|10000", "2|1|1|3||10000")),
            ("RatioDestiny", Rows(["idx|value", .. Enumerable.Range(1, 10000).Select(static idx => $"{idx}|{idx * 7919 % 10000}")])));
        var board = new MineBoard(1, TableManager.Instance);
        board.ApplyRawData(untouched);
        board.InitializeFloor();
        return board;
    }
}
