/*
 * Digs without the player while auto mining is on. Each frame UpdateAuto waits out a delay, asks
 * MineRoute for the next tile and gives it to the same SetTileClear that a touch uses. Stop ends
 * it when no way is left or the pickaxes run short.
 */
namespace Quellmoor.Game;

/// <summary>The mine digs itself, one tile at a time, as long as the pickaxes last.</summary>
public sealed partial class UiMineMinigame
{
    private const float AUTO_DELAY = 0.3f;
    private const float AUTO_ROCK_DELAY_ADD = 0.3f;

    private bool _isAuto;
    private float _autoDelay;

    public void OnClickAutoMining(bool isAuto) => SetAuto(isAuto);

    public void SetAuto(bool isAuto)
    {
        _isAuto = isAuto;
        _autoDelay = AUTO_DELAY;
        if (isAuto)
            Array.ForEach(_itemObjects, static item => item.Color = grey);
        else
            SetItem(MINE_ITEM.PICKAXE);
        _groupAuto.ShowOnly(isAuto ? 0 : 1);
    }

    private void UpdateAuto()
    {
        // The delay runs down even while a dig blocks input, so after a long descent the next dig
        // follows at once.
        if ((_autoDelay -= Clock.Delta) >= 0 || _blockInput)
            return;
        _autoDelay = AUTO_DELAY;
        if (new MineRoute(_game).FindNext() is not { } next)
        {
            Log.Error("Auto Mining Error: no way");
            Stop(StringId.DOES_NOT_WORK);
        }
        else if (_game.Pickaxe < next.Cost)
        {
            Stop(StringId.NO_PICKAXE);
        }
        else
        {
            SetTileClear(MINE_ITEM.PICKAXE, next.Floor, next.Column);
        }
    }

    private void Stop(string reason)
    {
        UiUtil.SetSimpleMessage(reason);
        SetAuto(false);
    }
}
