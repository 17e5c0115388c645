/*
 * Takes the free pickaxes, digs once in the mine and tries to enhance relics, all through the
 * buttons a player would press. The test works out for itself which tile can be dug.
 */
using Quellmoor.Game;

namespace Quellmoor.Play.Tests;

public sealed class VillageTests : IDisposable
{
    private readonly Player player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void Free_pickaxes_dig_in_the_old_well()
    {
        player.SettleIn();
        player.Press("Village");
        player.Press("Free pickaxes");
        player.WaitUntil(static () => Player.IsSeen("Your rewards"), "five pickaxes", 10);
        player.Wait(3);
        UIManager.Instance.FindOpenedWindow<UiRewardListPopupWindow>()!.Quit();
        player.Press("Old Well");
        player.WaitUntil(static () => Player.FindAll<UiMineMinigame>().Any(static mine => mine.IsOpen(false)), "the mine", 5);
        // A second board, made from the same user and tables, tells what lies under the tiles on
        // the screen. It must match the game's own board, or the press would hit the wrong tile.
        var board = new MineBoard(UserManager.Instance.Uid, TableManager.Instance);
        board.ApplyRawData([0, 0, 0, 0, 0]);
        board.InitializeFloor();
        var earth = Player.FindAll<UiMineTile>().First(tile => tile.Floor is 1 or 2 && board.GetTileMapData(tile.Floor, tile.Column) == 'D' && board.GetCanTileClear(tile.Floor, tile.Column));
        player.Press(earth.Owner);
        // One of the five pickaxes is spent.
        player.WaitUntil(static () => Player.IsSeen("4"), "a used pickaxe", 2);
        player.Press("Relics");
        player.Press("Enhance all");
        player.WaitUntil(static () => Player.IsSeen("No relic can be enhanced."), "relics that sleep", 2);
        Assert.Empty(player.Errors);
    }
}
