using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Draws enemies who stand behind somebody a little smaller and darker, so that one sees who fights in front.</summary>
internal sealed class CrowdRows
{
    /// <summary>How near two figures stand to each other when one hides a part of the other, in points.</summary>
    private const int Width = 110, Height = 190;

    /// <summary>Who stands higher by no more than this is beside the other, not behind; in points.</summary>
    private const int SameRow = 12;

    /// <summary>
    /// Each figure in front moves an enemy a step back, up to the last row. Other players' heroes stop at the second: they keep the colour
    /// of their skin.
    /// </summary>
    private const float Step = 0.6f, LastRow = 1, SecondRow = 0.4f;

    /// <summary>The share of the way to its row that a figure goes in each tick: nobody flickers.</summary>
    private const float Pace = 0.12f;

    private readonly List<Point> _places = [];
    private float _rowsApart = 1;

    /// <summary>Looks in each tick who stands before whom.</summary>
    public void Update(EcsContexts contexts)
    {
        _places.Clear();
        _rowsApart = contexts.GetSystems().GetSystem<StageBgSystem>(EntitySystemIds.StageBg)?.GetStageBg?.Apart.Y ?? 1;
        Add(contexts.Player.Players);
        Add(contexts.Hero.Heros);
        Add(contexts.Monster.Monsters);
        StepBack(contexts.Player.Players, SecondRow);
        StepBack(contexts.Hero.Heros, SecondRow);
        StepBack(contexts.Monster.Monsters, LastRow);
    }

    private void StepBack(List<Entity> fighters, float farthest)
    {
        foreach (var fighter in fighters)
        {
            if (fighter.GetTeam()!.Team != TEAM_TYPE.A && fighter.GetInfo().EntityType != ENTITY_TYPE.ACTOR_BOSS
                && fighter.GetSpine()?.Skeleton is { } skeleton)
                skeleton.Depth += (Math.Min(RowOf(fighter), farthest) - skeleton.Depth) * Pace;
        }
    }

    private void Add(List<Entity> fighters)
    {
        foreach (var fighter in fighters)
        {
            if (fighter.GetInfo().IsAlive)
                _places.Add(PlaceOf(fighter));
        }
    }

    private float RowOf(Entity fighter)
    {
        var place = PlaceOf(fighter);
        var row = 0f;
        foreach (var other in _places)
        {
            if (!IsHidden(place, other))
                continue;
            row += Step;
            if (row >= LastRow)
                return LastRow;
        }
        return row;
    }

    private bool IsHidden(Point place, Point other) =>
        (place.Y - other.Y) * _rowsApart is > SameRow and < Height && Math.Abs(place.X - other.X) < Width;

    private static Point PlaceOf(Entity fighter)
    {
        var (transform, aside) = (fighter.GetTransform(), fighter.GetSpine()?.Skeleton?.Look.Aside ?? Vector2.Zero);
        return transform.Position + (transform.ViewOffset + aside * GameUtil.UnitToPixel).ToInt();
    }
}
