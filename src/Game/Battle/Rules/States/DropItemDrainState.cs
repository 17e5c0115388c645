/*
 * Moves the item toward the client's present centre, by a step that grows with the ticks spent
 * here. The way is measured anew in UpdateState, so a moving player is followed.
 */
namespace Quellmoor.Game;

/// <summary>A dropped item flies into the player, faster and faster.</summary>
public sealed class DropItemDrainState : EntityState
{
    // Points a tick.
    private const int Speed = 150;
    private const int HighestSpeed = 600;

    private const int SlowTicks = 10;
    private const int HighestTicks = 40;

    private int _deltaTick;

    public DropItemDrainState() => _order = 3;

    public override void BeginState()
    {
        _entity.RemoveBox2D();
        _deltaTick = 0;
    }

    public override void UpdateState()
    {
        _deltaTick++;
        var transform = _entity.GetTransform();
        // Without a client the way is zero, which ends the flight at once.
        var way = ((GM.GetClient()?.GetTransform().CenterPosition ?? transform.Position) - transform.Position).ToVector2();
        // Tick 10 gives 150, tick 20 gives 300, tick 39 gives 585; from tick 40 on it stays 600.
        var step = _deltaTick switch
        {
            < SlowTicks => Ease.InQuad.Value(0, Speed, _deltaTick / (float)SlowTicks),
            < HighestTicks => _deltaTick / (float)SlowTicks * Speed,
            _ => HighestSpeed,
        };
        // Whoever is within one step has arrived; moving on would overshoot.
        if (way.Length() <= step)
            After(1, static item => item.GetState().ChangeState((int)DROP_ITEM_STATE_TYPE.DEATH, true));
        else
            transform.SetPosition(transform.Position.ToVector2() + way.ToUnitLength() * step);
    }
}
