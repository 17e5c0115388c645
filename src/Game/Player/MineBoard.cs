namespace Quellmoor.Game;

/// <summary>
/// An endless shaft below the Old Well, six tiles wide, of which eleven floors round the present one are known. What lies where hangs on
/// the account alone, so client and server meet the same treasures, and five numbers are enough to keep it.
/// </summary>
public sealed partial class MineBoard(long id, TableManager tables)
{
    public const int Columns = 6;

    /// <summary>How many floors are known above the present one, and in all.</summary>
    public const int FloorsAbove = 7, Rows = 11;

    private const int RowsOfWord = 4;
    private const int FloorsOfMap = 20;
    private const int AnyDepth = -1;
    private const int Draws = 10000;
    private const string Surface = "SSSSSS";
    private const string Solid = "DDDDDD";

    private readonly List<Floor> _floors = [];
    private readonly Queue<(int Row, int Column)> _tileClearQueue = [];

    /// <summary>What the server knows of, what no request has told it yet, and what one has told without an answer.</summary>
    private int _pickaxe, _pickaxePending, _pickaxeSync;

    private enum TileType
    {
        Space, Dirt, Rock, Treasure,
    }

    public int CurrentFloor { get; private set; }

    public int Drill { get; set; }

    public int Bomb { get; set; }

    public int Pickaxe => _pickaxe + UnconfirmedPickaxes;

    /// <summary>Used up or found, but not yet counted by the server.</summary>
    public int UnconfirmedPickaxes => _pickaxePending + _pickaxeSync;

    /// <summary>The tiles that an item digs; a drill works round the present floor whatever tile was touched.</summary>
    public static List<(int Floor, int Column)> GetArea(MINE_ITEM item, int floor, int column)
    {
        IEnumerable<(int Floor, int Column)> tiles = item switch
        {
            MINE_ITEM.DRILL => Enumerable.Range(floor - 5, 6).Select(above => (above, column))
                .Concat([(floor + 1, column - 1), (floor + 1, column), (floor + 1, column + 1)]),
            MINE_ITEM.BOMB => from down in Enumerable.Range(-2, 5)
                              from right in Enumerable.Range(-2, 5)
                              where Math.Abs(down) + Math.Abs(right) <= 2
                              select (floor + down, column + right),
            _ => [(floor, column)],
        };
        return [.. tiles.Where(static tile => tile.Column is >= 0 and < Columns)];
    }

    /// <summary>Whether the tile was still in place when these words were saved.</summary>
    public static bool IsInPlace(int[] rawData, int floor, int column) => (floor - rawData[2] + FloorsAbove) switch
    {
        < 0 => false,
        > FloorsAbove => true,
        var row => (rawData[row / RowsOfWord] >> (row % RowsOfWord * Columns + column) & 1) != 0,
    };

    /// <summary>Reads a mine that was saved, but for which tiles are open: <see cref="InitializeFloor"/> finds that out.</summary>
    public void ApplyRawData(int[] rawData)
    {
        CurrentFloor = rawData[2];
        Drill = rawData[3];
        Bomb = rawData[4];
        _floors.Clear();
        for (var row = 0; row < Rows; row++)
        {
            var floor = new Floor(GetMineMapData(CurrentFloor - FloorsAbove + row));
            for (var column = 0; column < Columns; column++)
                floor.Cleared[column] = floor.Open[column] = !IsInPlace(rawData, CurrentFloor - FloorsAbove + row, column);
            _floors.Add(floor);
        }
    }

    public void InitializeFloor()
    {
        for (var row = 0; row <= FloorsAbove; row++)
        {
            for (var column = 0; column < Columns; column++)
            {
                if (_floors[row].Open[column])
                    FindNearbySpaceTile(row, column);
            }
        }
        FindSpaceTile();
        RefreshFloorData(FloorsAbove);
        RefreshFloorData(FloorsAbove + 1);
        while (StepNextFloor())
        {
        }
    }

    public void GetRawData(int[] outRawData)
    {
        outRawData[0] = 0;
        outRawData[1] = 0;
        outRawData[2] = CurrentFloor;
        outRawData[3] = Drill;
        outRawData[4] = Bomb;
        for (var row = 0; row <= FloorsAbove; row++)
        {
            for (var column = 0; column < Columns; column++)
            {
                if (!_floors[row].Cleared[column])
                    outRawData[row / RowsOfWord] |= 1 << (row % RowsOfWord * Columns + column);
            }
        }
    }

    public void Copy(MineBoard src)
    {
        CurrentFloor = src.CurrentFloor;
        Drill = src.Drill;
        Bomb = src.Bomb;
        _pickaxe = src._pickaxe;
        _pickaxePending = src._pickaxePending;
        _pickaxeSync = src._pickaxeSync;
        _floors.Clear();
        _floors.AddRange(src._floors.Select(static floor => new Floor(floor.Map, [.. floor.Cleared], [.. floor.Open])));
    }

    public bool GetTileCleared(int floor, int column) => Find(floor, column)?.Cleared[column] == true;

    /// <summary>Whether the tile belongs to the space in which one can walk.</summary>
    public bool GetTileSpaced(int floor, int column) => Find(floor, column)?.Open[column] == true;

    /// <summary>0 for one that was dug; a cave keeps its own.</summary>
    public char GetTileMapData(int floor, int column) =>
        Find(floor, column)?.Map[column] is { } token && (!GetTileCleared(floor, column) || IsEmptyTile(token)) ? token : '\0';

    /// <summary>Whether one can reach the tile from the open space.</summary>
    public bool GetCanTileClear(int floor, int column) =>
        GetTileSpaced(floor, column) || GetTileSpaced(floor + 1, column) || GetTileSpaced(floor - 1, column)
        || GetTileSpaced(floor, column + 1) || GetTileSpaced(floor, column - 1);

    public bool IsSpaceTile(char token) => token == 0 || TypeOf(token) == TileType.Space;

    public bool IsRockTile(char token) => TypeOf(token) == TileType.Rock;

    public bool IsTreasureTile(char token) => TypeOf(token) == TileType.Treasure;

    public bool IsRewardTile(char token) => token != 0 && FindTile(token) is { reward_idx: > 0, reward_count: > 0 };

    /// <summary>How many pickaxes the tile costs. What lies in a cave is free.</summary>
    public int GetPickaxeTileCost(char token) => TypeOf(token) switch
    {
        null or TileType.Space => 0,
        TileType.Dirt or TileType.Treasure => 1,
        _ => 2,
    };

    /// <summary>Digs a tile and adds what was in it. True when it was something that the server has to give.</summary>
    public bool SetTileClear(int floor, int column, List<GameReward>? rewardList = null)
    {
        if (Find(floor, column) is not { } found || found.Cleared[column])
            return false;
        _tileClearQueue.Enqueue((floor - CurrentFloor + FloorsAbove, column));
        found.Cleared[column] = true;
        var rewards = new List<GameReward>();
        var isReal = GetRewardList(floor, column, rewards);
        foreach (var reward in rewards)
        {
            switch (reward.Type)
            {
                case GameReward.Pickaxes: _pickaxePending += reward.Amount; break;
                case GameReward.Drills: Drill += reward.Amount; break;
                case GameReward.Bombs: Bomb += reward.Amount; break;
            }
        }
        rewardList?.AddRange(rewards);
        FindSpaceTile();
        return isReal;
    }

    /// <summary>Adds what the tile holds, whether it was dug or not. False when the client can do all of it alone.</summary>
    public bool GetRewardList(int floor, int column, List<GameReward> rewardList)
    {
        var token = GetMineMapData(floor)[column];
        if (!IsRewardTile(token) || FindTile(token) is not { } tile)
            return false;
        if (tables.MineRewardTableData.FindGroupData(tile.reward_idx) is not { } rows)
        {
            Log.Error($"Unknown MineReward Group ({tile.reward_idx})");
            return false;
        }
        var isReal = tile.is_real_reward > 0;
        for (var (i, seed) = (0, (long)floor * Columns + column); i < tile.reward_count; i++)
        {
            var value = GetDestiny(seed);
            seed = value;
            if (rows.Find(row => (value -= row.ratio) < 0) is not { } row)
            {
                Log.Error($"Invalid Ratio Data - MineReward Group ({tile.reward_idx})");
                continue;
            }
            if (row.type != GameReward.Things)
            {
                rewardList.Add(new GameReward(row.type, row.amount, default));
                continue;
            }
            rewardList.AddRange(row.reward_list.Select(static reward => new GameReward(GameReward.Things, 0, reward)));
            isReal = true;
        }
        return isReal;
    }

    /// <summary>Goes down a floor, if one can fall there. Callers go on until it answers false: below may be another cave.</summary>
    public bool StepNextFloor()
    {
        RefreshFloorData(Rows - 2);
        if (!_floors[FloorsAbove + 1].Open.Contains(true))
            return false;
        CurrentFloor++;
        _floors.RemoveAt(0);
        _floors.Add(new Floor(GetMineMapData(CurrentFloor + Rows - FloorsAbove - 1)));
        return true;
    }

    public void UsePickaxe(int count) => _pickaxePending -= count;

    public void SetPickaxeCount(int count) => _pickaxe = count;

    /// <summary>A request takes them along.</summary>
    public int PopPickaxePendingCount()
    {
        var count = _pickaxePending;
        _pickaxeSync += count;
        _pickaxePending = 0;
        return count;
    }

    /// <summary>Notes that the server has counted so many pickaxes.</summary>
    public void ApplyPickaxePendingCount(int countDelta) => _pickaxeSync -= countDelta;

    /// <summary>Twenty floors at a time come from one map.</summary>
    public string GetMineMapData(int floor)
    {
        if (floor < 1)
            return Surface;
        var (depth, step) = ((floor - 1) / FloorsOfMap + 1, (floor - 1) % FloorsOfMap + 1);
        if ((tables.MineMapDepthTableData.FindData(depth) ?? tables.MineMapDepthTableData.FindData(AnyDepth)) is not { group_idx: var group })
            return Missing($"No MineMapDepth ({depth}), (-1)");
        if (tables.MineMapGroupTableData.FindGroupData(group) is not { Count: > 0 } rows)
            return Missing($"No MineMapGroup ({group})");
        var value = GetDestiny(depth);
        foreach (var row in rows)
        {
            if ((value -= row.ratio) >= 0)
                continue;
            // One that is too narrow leaves the last columns open.
            return tables.MineMapTableData.FindData(row.map_idx, step) is { } map
                ? map.tile_info.PadRight(Columns, '\0')
                : Missing($"No MineMap ({row.map_idx}, {step})");
        }
        return Missing($"Invalid Ratio Data - MineMapGroup ({group})");

        static string Missing(string reason)
        {
            Log.Error(reason);
            return Solid;
        }
    }

    private bool IsEmptyTile(char token) => IsSpaceTile(token) && !IsRewardTile(token);

    private TileType? TypeOf(char token) => token == 0 ? null : (TileType?)FindTile(token)?.type;

    private MineTileTable.MineTileData? FindTile(char token)
    {
        var tile = tables.MineTileTableData.FindData(token);
        if (tile is null)
            Log.Error($"Unknown MineTile ('{token}': {(int)token})");
        return tile;
    }

    private Floor? Find(int floor, int column) =>
        column is >= 0 and < Columns && floor - CurrentFloor + FloorsAbove is >= 0 and < Rows and var row ? _floors[row] : null;

    private long GetDestiny(long seed) => tables.RatioDestinyTableData.FindData((int)((id + seed) % Draws) + 1)?.value ?? 0;

    private void FindNearbySpaceTile(int row, int column)
    {
        CheckSpaceTile(row + 1, column);
        CheckSpaceTile(row - 1, column);
        CheckSpaceTile(row, column + 1);
        CheckSpaceTile(row, column - 1);
    }

    /// <summary>Lets a tile be opened soon that belongs to a closed cave. The lowest floor is never flooded.</summary>
    private void CheckSpaceTile(int row, int column)
    {
        if (column is >= 0 and < Columns && row is >= 0 and < Rows - 1 && IsClosedSpace(_floors[row], column))
            _tileClearQueue.Enqueue((row, column));
    }

    private bool IsClosedSpace(Floor floor, int column) => !floor.Open[column] && IsSpaceTile(floor.Map[column]);

    private void FindSpaceTile()
    {
        while (_tileClearQueue.TryDequeue(out var tile))
        {
            if (_floors[tile.Row].Open[tile.Column])
                continue;
            Open(_floors[tile.Row], tile.Column);
            FindNearbySpaceTile(tile.Row, tile.Column);
        }
    }

    /// <summary>Opens a tile. What lies in a cave stays there until somebody takes it.</summary>
    private void Open(Floor floor, int column)
    {
        floor.Open[column] = true;
        floor.Cleared[column] |= IsEmptyTile(floor.Map[column]);
    }

    /// <summary>Opens the caves below the open tiles of a floor, as far as they reach to both sides.</summary>
    private void RefreshFloorData(int row)
    {
        var below = _floors[row + 1];
        for (var column = 0; column < Columns; column++)
        {
            if (!_floors[row].Open[column] || !IsClosedSpace(below, column))
                continue;
            Open(below, column);
            for (var left = column - 1; left >= 0 && IsClosedSpace(below, left); left--)
                Open(below, left);
            for (var right = column + 1; right < Columns && IsClosedSpace(below, right); right++)
                Open(below, right);
        }
    }

    /// <summary>What a tile gives: something for the account, or help for the mine.</summary>
    public readonly record struct GameReward(int Type, int Amount, Reward Info)
    {
        public const int Things = 0, Pickaxes = 1, Drills = 2, Bombs = 3;
    }

    private sealed record Floor(string Map, bool[] Cleared, bool[] Open)
    {
        public Floor(string map) : this(map, new bool[Columns], new bool[Columns])
        {
        }
    }
}

/// <summary>The player's tools.</summary>
public enum MINE_ITEM
{
    PICKAXE, DRILL, BOMB,
}
