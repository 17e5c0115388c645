namespace Quellmoor.Game;

/// <summary>
/// Digs, and says what the server has to hear of it. What that has to give is claimed at once; of plain earth it hears when the pickaxes
/// are gone, at the end, and before a dug tile leaves the board: it charges what it sees missing. Drills and bombs are told with their place.
/// </summary>
public sealed class MineDigger(MineBoard board, Action<MineMinigameData> tell)
{
    /// <summary>How the mine looks after digs that nobody was told of; its floor is that of the highest.</summary>
    private MineMinigameData? _untold;

    /// <param name="floor">For a drill the present one.</param>
    public void Dig(MINE_ITEM item, int floor, int column)
    {
        var isWorthIt = item != MINE_ITEM.PICKAXE;
        if (isWorthIt)
            TellRest();
        foreach (var tile in MineBoard.GetArea(item, floor, column))
            isWorthIt |= board.SetTileClear(tile.Floor, tile.Column);
        while (board.StepNextFloor())
        {
        }
        var top = board.CurrentFloor - MineBoard.FloorsAbove;
        if (_untold?.Floor < top)
            TellRest();
        var words = new int[5];
        board.GetRawData(words);
        var dig = new MineMinigameData(words, board.PopPickaxePendingCount() + (_untold?.PickaxeDelta ?? 0), item, floor, column);
        _untold = dig with { Item = null, Floor = Math.Min(floor, _untold?.Floor ?? floor) };
        if (isWorthIt || floor < top)
            Tell(dig);
        else if (board.Pickaxe < 1)
            TellRest();
    }

    public void TellRest()
    {
        if (_untold is { } rest)
            Tell(rest);
    }

    private void Tell(MineMinigameData report)
    {
        _untold = null;
        tell(report);
    }
}
