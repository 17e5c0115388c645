namespace Quellmoor.Game;

/// <summary>A monster comes into the battle; until it is there nobody can hurt it.</summary>
public sealed class MonsterAppearState : EntityState
{
    public MonsterAppearState() => _order = 1;

    public override void BeginState() => Appear(1);

    public override void EndState()
    {
        if (_entity.GetMonster() is not { MonsterTable.is_battle_target: YES_NO_TYPE.YES } monster)
            return;
        var position = _entity.GetTransform().Position;
        if (_entity.AddBattleTarget().FindNearestBattleTargets(position, _entity.GetTeam().EnemyTeam) is [var nearest, ..])
            monster.SetAggroTarget(nearest.Guid);
    }
}
