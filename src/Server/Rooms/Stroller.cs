using System.Numerics;
using System.Text.Json.Nodes;
using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>A made-up player who walks about the town: a way, a rest, another way.</summary>
internal sealed class Stroller
{
    /// <summary>How far it strolls from where players arrive, in points.</summary>
    private const int Surroundings = 900;

    private const int ShortestWay = 250;
    private const int Attempts = 20;
    private const float Slant = 0.5f;
    private const float Step = 25;
    private const float Clearance = 60;
    private const int LeastRest = 2;
    private const int MostRest = 9;

    private static readonly Vector2 middle = new(0, 800);

    private readonly Dice dice;
    private readonly float speed;
    private Vector2 place;
    private Vector2 aim;
    private DateTime next;
    private bool isWalking;

    public Stroller(int number, NetGamePlayerInfo like, GameServer server)
    {
        dice = new Dice(number);
        Info = Guest.Companion(number, like, server).Info;
        speed = SpeedOf(server.Tables);
        place = FindPlace(from: null);
        next = server.Now;
        Tell(place);
    }

    /// <summary>Where it stands, or where it is going: who comes now sees it there.</summary>
    public NetGamePlayerInfo Info { get; }

    /// <summary>Lets it stroll on. Gives what the others are to be told, when it does something else from now on.</summary>
    public JsonObject? Walk(DateTime now)
    {
        if (now < next)
            return null;
        isWalking = !isWalking;
        if (!isWalking)
        {
            place = aim;
            next = now + TimeSpan.FromSeconds(dice.Next(LeastRest, MostRest));
            return Move(Vector2.Zero);
        }
        aim = FindPlace(place);
        var way = aim - place;
        var direction = way == Vector2.Zero ? Vector2.Zero : Vector2.Normalize(way);
        next = now + TimeSpan.FromSeconds(way.Length() / Math.Max(1, PointsPerSecond(direction)));
        var move = Move(direction);
        Tell(aim);
        return move;
    }

    /// <summary>How fast it goes in that direction: up and down as slowly as everybody.</summary>
    private float PointsPerSecond(Vector2 direction) => speed * TickController.BaseFPS * (1 - Slant * MathF.Abs(direction.Y));

    private JsonObject Move(Vector2 direction)
    {
        var from = place.ToInt().ToServer();
        return new JsonObject
        {
            ["pid"] = Info.pid,
            ["position_x"] = from.X,
            ["position_y"] = from.Y,
            ["direction_x"] = direction.X,
            ["direction_y"] = direction.Y,
            ["speed"] = (int)speed,
        };
    }

    private void Tell(Vector2 where)
    {
        var told = where.ToInt().ToServer();
        (Info.position_x, Info.position_y) = (told.X, told.Y);
    }

    /// <summary>Somewhere that can be reached in a straight line. Who finds nothing stays.</summary>
    private Vector2 FindPlace(Vector2? from)
    {
        for (var attempt = 0; attempt < Attempts; attempt++)
        {
            var found = middle + dice.InCircle() * Surroundings;
            if (from is not { } start ? IsFree(found) : Vector2.Distance(start, found) > ShortestWay && IsFree(start, found))
                return found;
        }
        return from ?? middle;
    }

    private static bool IsFree(Vector2 from, Vector2 to)
    {
        for (var way = 0f; way < Vector2.Distance(from, to); way += Step)
        {
            if (!IsFree(from + Vector2.Normalize(to - from) * way))
                return false;
        }
        return IsFree(to);
    }

    private static bool IsFree(Vector2 place) => !Array.Exists(EntityTownWorld.Obstacles, obstacle =>
        MathF.Abs(place.X - obstacle.X * 100) < obstacle.Width * 50 + Clearance
        && MathF.Abs(place.Y - obstacle.Y * 100) < obstacle.Height * 50 + Clearance);

    private float SpeedOf(TableManager tables)
    {
        var leader = Extensions.GetFirstHeroDeck(GameUtil.ParsePlayerParamLists(Info.hero_deck)).GetLeaderHeroIndex();
        var stats = new ActorStats();
        if (tables.ActorTableData.FindData(leader) is { } actor)
            stats.ApplyTableData(actor, tables.ActorStatusTableData.FindData(actor.status_idx), 1);
        return stats.FindStat(STAT_TYPE.MOVE_SPEED).Value * Extensions.MoveSpeedToPoints;
    }
}
