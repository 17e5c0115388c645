namespace Quellmoor.Game;

/// <summary>Knows who can be a target on each side, and finds the nearest ones for everybody.</summary>
public sealed class BattleTargetSortSystem : ReactiveSystem
{
    /// <summary>Who can be a target, by <see cref="TEAM_TYPE"/>.</summary>
    private readonly List<Entity>[] _targetTeams = [[], [], []];

    /// <summary>The distances of a search, and whose each one is: numbers are sorted far faster than entities.</summary>
    private float[] _distances = new float[64];

    private int[] _places = new int[64];

    public override EntitySystemIds GetSystemId() => EntitySystemIds.BattleTargetSort;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.Team, EntityComponentIds.BattleTarget];

    public override void OnAddEntity(Entity entity)
    {
        base.OnAddEntity(entity);
        var targets = entity.GetBattleTarget()!;
        targets.SetFindNearestBattleTargets(FindNearestBattleTargets);
        targets.SetFindBattleTargets(FindBattleTargets);
        _targetTeams[(int)entity.GetTeam().Team].Add(entity);
    }

    /// <summary>Looks for it on all sides: it may have changed its own.</summary>
    public override void OnRemoveEntity(Entity entity)
    {
        base.OnRemoveEntity(entity);
        foreach (var team in _targetTeams)
            team.Remove(entity);
    }

    /// <summary>Finds everybody of a side, by the distance to their bodies. The list is the component's own and good until its next search.</summary>
    public List<Entity>? FindNearestBattleTargets(BattleTargetComponent component, Point position, TEAM_TYPE team)
    {
        var found = component.BattleTargets;
        found.Clear();
        var members = _targetTeams[(int)team];
        if (members.Count == 0)
            return null;
        if (_distances.Length < members.Count)
            (_distances, _places) = (new float[members.Count * 2], new int[members.Count * 2]);
        var distances = _distances.AsSpan(0, members.Count);
        var places = _places.AsSpan(0, members.Count);
        for (var i = 0; i < places.Length; i++)
            (distances[i], places[i]) = (GameUtil.DistanceToBody(position, members[i]), i);
        distances.Sort(places);
        foreach (var place in places)
            found.Add(members[place]);
        return found;
    }

    /// <summary>Gives everybody of a side, the dead included. It is the list itself: whoever sorts it copies it first.</summary>
    public List<Entity> FindBattleTargets(TEAM_TYPE team) => _targetTeams[(int)team];
}
