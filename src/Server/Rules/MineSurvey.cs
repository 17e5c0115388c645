using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>
/// How a mine has changed since its client last told. Whatever is missing was dug: it has its price, and needs a way that leads to it.
/// </summary>
internal sealed class MineSurvey(MineBoard board, int[] before, MineMinigameData report)
{
    /// <summary>How far above the present floor one still sees what one can dig.</summary>
    private const int FloorsInReach = 5;

    /// <summary>A floor to which nobody digs.</summary>
    private const int LastFloor = 1_000_000;

    private readonly int[] after = report.RawData;
    private readonly HashSet<(int Floor, int Column)> open = [];

    /// <summary>What the account gets for the claimed tiles; none when nobody can have dug so.</summary>
    public List<Reward>? Check()
    {
        if (after[2] < before[2] || after[2] > LastFloor)
            return null;
        var claimed = report.Item is { } item ? MineBoard.GetArea(item, report.Floor, report.Column).FindAll(WasThere) : [];
        var seen = SeenFrom(after).ToList();
        if (claimed.Exists(IsThere) || seen.Exists(tile => IsThere(tile) && !WasThere(tile)))
            return null;
        var isByTool = report.Item is MINE_ITEM.DRILL or MINE_ITEM.BOMB;
        var dug = seen.Where(tile => WasThere(tile) && !IsThere(tile) && !IsBare(tile)).Union(claimed).ToHashSet();
        var byHand = isByTool ? [.. dug.Except(claimed)] : dug;
        Open(SeenFrom(before).Where(tile => !WasThere(tile)), byHand);
        if (!byHand.IsSubsetOf(open))
            return null;
        if (isByTool)
        {
            if (report.Floor < before[2] - FloorsInReach || report.Floor > Deepest() + 1)
                return null;
            Open(claimed, byHand);
        }
        return after[2] <= Deepest() && IsPaid(dug, byHand) ? [.. RewardsOf(claimed, MineBoard.GameReward.Things).Select(static reward => reward.Info)] : null;
    }

    private static IEnumerable<(int Floor, int Column)> SeenFrom(int[] words) =>
        from floor in Enumerable.Range(words[2] - MineBoard.FloorsAbove, MineBoard.FloorsAbove + 1)
        from column in Enumerable.Range(0, MineBoard.Columns)
        select (floor, column);

    /// <summary>Pickaxes, drills and bombs come from the ground only, and go with each dig.</summary>
    private bool IsPaid(HashSet<(int Floor, int Column)> dug, HashSet<(int Floor, int Column)> byHand)
    {
        return report.PickaxeDelta == Found(MineBoard.GameReward.Pickaxes) - byHand.Sum(tile => board.GetPickaxeTileCost(TokenOf(tile)))
            && IsLeft(3, Found(MineBoard.GameReward.Drills), MINE_ITEM.DRILL) && IsLeft(4, Found(MineBoard.GameReward.Bombs), MINE_ITEM.BOMB);

        int Found(int type) => RewardsOf(dug, type).Sum(static reward => reward.Amount);

        bool IsLeft(int word, int found, MINE_ITEM tool) => after[word] >= 0 && after[word] <= before[word] + found - (report.Item == tool ? 1 : 0);
    }

    private IEnumerable<MineBoard.GameReward> RewardsOf(IEnumerable<(int Floor, int Column)> tiles, int type)
    {
        var rewards = new List<MineBoard.GameReward>();
        foreach (var (floor, column) in tiles)
            board.GetRewardList(floor, column, rewards);
        return rewards.Where(reward => reward.Type == type);
    }

    /// <summary>Opens tiles, and all that one reaches from there through caves and dug ones.</summary>
    private void Open(IEnumerable<(int Floor, int Column)> tiles, HashSet<(int Floor, int Column)> dug)
    {
        var ways = new Queue<(int Floor, int Column)>(tiles.Where(open.Add));
        while (ways.TryDequeue(out var tile))
        {
            foreach (var next in ((int Floor, int Column)[])
                [(tile.Floor + 1, tile.Column), (tile.Floor - 1, tile.Column), (tile.Floor, tile.Column + 1), (tile.Floor, tile.Column - 1)])
            {
                if (next.Column is >= 0 and < MineBoard.Columns && next.Floor >= before[2] - MineBoard.FloorsAbove
                    && (dug.Contains(next) || board.IsSpaceTile(TokenOf(next))) && open.Add(next))
                    ways.Enqueue(next);
            }
        }
    }

    private int Deepest() => open.Max(static tile => tile.Floor);

    private bool WasThere((int Floor, int Column) tile) => MineBoard.IsInPlace(before, tile.Floor, tile.Column);

    private bool IsThere((int Floor, int Column) tile) => MineBoard.IsInPlace(after, tile.Floor, tile.Column);

    /// <summary>Whether a cave has nothing in it: then it opens by itself.</summary>
    private bool IsBare((int Floor, int Column) tile) => board.IsSpaceTile(TokenOf(tile)) && !board.IsRewardTile(TokenOf(tile));

    private char TokenOf((int Floor, int Column) tile) => board.GetMineMapData(tile.Floor)[tile.Column];
}
