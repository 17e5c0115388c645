namespace Quellmoor.Game;

/// <summary>Lets an actor find enemies and be found by them.</summary>
public sealed class BattleTargetComponent : EntityComponent
{
    /// <summary>Whom the last search found: use it before the next one.</summary>
    public readonly List<Entity> BattleTargets = [];

    /// <summary>The enemies that were picked for the next attack.</summary>
    public readonly List<uint> EnemyTargetGuids = [];

    public FindNearestTargetsDelegate? FindNearestTargets;
    public FindTargetsDelegate? FindBattleTargets;

    public delegate List<Entity>? FindNearestTargetsDelegate(BattleTargetComponent component, Point position, TEAM_TYPE team);

    public delegate List<Entity>? FindTargetsDelegate(TEAM_TYPE team);

    public bool HasEnemyTarget => EnemyTargetGuids.Count > 0;

    public override EntityComponentIds GetComponentId() => EntityComponentIds.BattleTarget;

    public override void OnAdd()
    {
        BattleTargets.Clear();
        EnemyTargetGuids.Clear();
        FindNearestTargets = null;
        FindBattleTargets = null;
    }

    /// <summary>Finds everybody of a side, the nearest first; none when it has nobody.</summary>
    public List<Entity>? FindNearestBattleTargets(Point position, TEAM_TYPE team) => FindNearestTargets?.Invoke(this, position, team);

    public void SetFindNearestBattleTargets(FindNearestTargetsDelegate find) => FindNearestTargets = find;

    public void SetFindBattleTargets(FindTargetsDelegate find) => FindBattleTargets = find;

    public void AddEnemyTarget(uint guid) => EnemyTargetGuids.Add(guid);

    public void ClearEnemyTargets() => EnemyTargetGuids.Clear();
}
