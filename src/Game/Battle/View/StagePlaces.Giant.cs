using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Before a boss a party stands in rows at the left, those who strike him from nearby in front, and nobody hides him.</summary>
internal sealed partial class StagePlaces
{
    /// <summary>Who reaches farther shoots or casts, in points.</summary>
    private const int Nearby = 400;

    /// <summary>The share of the way back to his place that everybody goes in each tick: one sees him leap, and return.</summary>
    private const float ReturnOfTick = 0.09f;

    /// <summary>In world units: how far the boss leaves his place, and how near to his body others come.</summary>
    private const float FarthestOfBoss = 0.4f, BeforeBody = 1.1f;

    private static readonly Comparison<Fighter> byReach = static (one, other) =>
        one.IsNearby == other.IsNearby ? one.Entity.Guid.CompareTo(other.Entity.Guid) : one.IsNearby ? -1 : 1;

    private void FaceGiant(Entity enemy, EcsContexts contexts, StageBg field, CameraController camera)
    {
        if (Fighter.Find(enemy) is not { } boss)
            return;
        AddParty(contexts);
        _fighters.Sort(byReach);
        var giant = field.Giant;
        Return(boss, new Vector2(giant.Middle, field.FarEdge - field.SeenDepth * LowerHalf), giant.Middle - FarthestOfBoss, giant.Middle + FarthestOfBoss);
        var left = camera.Owner.Transform.Position.X - camera.ScreenSize.X / 2 + FromEdge;
        for (var i = 0; i < _fighters.Count; i++)
        {
            var (fighter, seat) = (_fighters[i], FindSeat(i, _fighters.Count, giant.First, field));
            if (!fighter.Entity.GetInfo().IsAlive)
                continue;
            Return(fighter, seat, Math.Min(left, seat.X), boss.Seen.X - giant.HalfWidth - BeforeBody);
            fighter.Figure.Look.IsTurned = fighter.Entity.GetTransform().Direction == DIRECTION_TYPE.LEFT;
        }
    }

    /// <summary>The fallen keep their places, and so do the others.</summary>
    private void AddParty(EcsContexts contexts)
    {
        _fighters.Clear();
        Add(contexts.Player.Players, isFallenToo: true);
        Add(contexts.Hero.Heros, isFallenToo: true);
    }

    private static void Return(Fighter fighter, Vector2 seat, float from, float to)
    {
        var seen = Vector2.Lerp(fighter.Seen, seat, ReturnOfTick);
        fighter.MoveBy(seen with { X = Math.Clamp(seen.X, from, to) } - fighter.Seen);
    }
}
