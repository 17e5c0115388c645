namespace Quellmoor.Game;

/// <summary>Which tile to dig next for who lets the mine dig itself: on the cheapest way to the first treasure in sight, else down.</summary>
public sealed class MineRoute(MineBoard board)
{
    private const int Rows = 7;
    private const int FloorsAbove = 5;
    private const int MostSteps = 50;

    private readonly Node[,] _tileNodeArray = new Node[Rows, MineBoard.Columns];

    /// <summary>Cheap ones first, and of those whoever came first.</summary>
    private readonly PriorityQueue<Node, (int Cost, int Order)> _tileNodePriorityQueue = new();

    private int _order;

    /// <summary>The first tile of the way and the price of all of it; none when there is no way.</summary>
    public (int Floor, int Column, int Cost)? FindNext()
    {
        CreateTileNodeArray();
        var nodes = _tileNodeArray.Cast<Node>().ToList();
        var target = nodes.Find(static node => node.IsRewardTile) ?? nodes.Where(static node => node.Row == Rows - 1).MinBy(static node => node.Priority)!;
        var start = target;
        for (var i = 0; start.RouteNode is { } before; i++, start = before)
        {
            if (i == MostSteps)
                return null;
        }
        return start.RouteCost == 0 ? (start.Floor, start.Column, target.TotalCost) : null;
    }

    private void CreateTileNodeArray()
    {
        _tileNodePriorityQueue.Clear();
        for (var row = 0; row < Rows; row++)
        {
            for (var column = 0; column < MineBoard.Columns; column++)
            {
                var floor = board.CurrentFloor + row - FloorsAbove;
                var token = board.GetTileMapData(floor, column);
                var node = _tileNodeArray[row, column] = new Node(floor, row, column, board.GetPickaxeTileCost(token), board.IsRewardTile(token));
                if (board.GetTileCleared(floor, column))
                    node.RouteCost = 0;
                else if (board.GetCanTileClear(floor, column))
                    Reach(node, 0);
            }
        }
        while (_tileNodePriorityQueue.TryDequeue(out var node, out _))
        {
            CheckTileNode(node, node.Row + 1, node.Column);
            CheckTileNode(node, node.Row, node.Column + 1);
            CheckTileNode(node, node.Row, node.Column - 1);
            CheckTileNode(node, node.Row - 1, node.Column);
        }
    }

    private void CheckTileNode(Node node, int row, int column)
    {
        if (row is < 0 or >= Rows || column is < 0 or >= MineBoard.Columns || _tileNodeArray[row, column] is var next && next == node.RouteNode)
            return;
        if (next.RouteCost == Node.NotReached)
        {
            next.RouteNode = node;
            Reach(next, node.TotalCost);
        }
        else if (next.RouteNode is { } other && node.Priority < other.Priority)
        {
            next.RouteNode = node;
            next.RouteCost = node.TotalCost;
        }
    }

    private void Reach(Node node, int cost)
    {
        node.RouteCost = cost;
        _tileNodePriorityQueue.Enqueue(node, (node.TotalCost, _order++));
    }

    private sealed class Node(int floor, int row, int column, int breakCost, bool isRewardTile)
    {
        public const int NotReached = -1;

        /// <summary>Between ways of one price: the middle comes first, on its left.</summary>
        private static readonly int[] columnPriorities = [5, 3, 1, 2, 4, 6];

        public int Floor => floor;

        public int Row => row;

        public int Column => column;

        public bool IsRewardTile => isRewardTile;

        /// <summary>Pickaxes until it can be dug.</summary>
        public int RouteCost { get; set; } = NotReached;

        public Node? RouteNode { get; set; }

        public int TotalCost => RouteCost == NotReached ? NotReached : RouteCost + breakCost;

        /// <summary>Less is better: price, then depth, then the column.</summary>
        public int Priority => 100 * TotalCost + 10 * (Rows - row) + columnPriorities[column];
    }
}
