/*
 * Lets a breakable object appear and, on leaving this state, lists it as a battle target if its
 * monster row says so.
 */
namespace Quellmoor.Game;

/// <summary>Something that can be broken appears.</summary>
public sealed class PropSummonState : EntityState
{
    public PropSummonState() => _order = 1;

    public override void BeginState() => Appear(0);

    public override void EndState()
    {
        if (_entity.GetMonster() is { MonsterTable.is_battle_target: YES_NO_TYPE.YES })
            _entity.AddBattleTarget();
    }
}
