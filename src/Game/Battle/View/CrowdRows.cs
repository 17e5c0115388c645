using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Draws enemies who stand behind somebody a little smaller and darker, so that one sees who fights in front.</summary>
internal sealed class CrowdRows
{
    /// <summary>In points: so near to each other, one hides a part of the other.</summary>
    private const int Width = 110, Height = 190;

    /// <summary>Side by side nobody is in front.</summary>
    private const int SameRow = 12;

    /// <summary>Each one in front moves an enemy so far back; 1 is the last row.</summary>
    private const float StepBack = 0.6f;

    /// <summary>Of the way to its row in each tick, so that nobody flickers.</summary>
    private const float Pace = 0.12f;

    private readonly List<Point> _places = [];

    /// <summary>Once a tick.</summary>
    public void Update(EcsContexts contexts)
    {
        _places.Clear();
        Add(contexts.Player.Players);
        Add(contexts.Hero.Heros);
        Add(contexts.Monster.Monsters);
        foreach (var monster in contexts.Monster.Monsters)
        {
            if (monster.GetInfo().EntityType == ENTITY_TYPE.ACTOR_MONSTER && monster.GetSpine()?.Skeleton is { } skeleton)
                skeleton.Depth += (RowOf(monster.GetTransform().Position) - skeleton.Depth) * Pace;
        }
    }

    private void Add(List<Entity> fighters)
    {
        foreach (var fighter in fighters)
        {
            if (fighter.GetInfo().IsAlive)
                _places.Add(fighter.GetTransform().Position + fighter.GetTransform().ViewOffset.ToInt());
        }
    }

    private float RowOf(Point place)
    {
        var row = 0f;
        foreach (var other in _places)
        {
            if (place.Y - other.Y is > SameRow and < Height && Math.Abs(place.X - other.X) < Width && (row += StepBack) >= 1)
                return 1;
        }
        return row;
    }
}
