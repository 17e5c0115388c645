using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A push that an actor is still suffering.</summary>
public sealed class KnockbackComponent : EntityComponent
{
    /// <summary>How far it is pushed, in points.</summary>
    public long Force;

    public Point StartPosition;

    /// <summary>A direction of length one, or zero.</summary>
    public Vector2 EventVector;

    public int DeltaTick;

    public override EntityComponentIds GetComponentId() => EntityComponentIds.Knockback;

    public override void OnAdd() => DeltaTick = 0;

    public void SetKnockback(long force, Vector2 eventVector, Point startPosition)
    {
        Force = force;
        EventVector = eventVector.ToUnitLength();
        StartPosition = startPosition;
        DeltaTick = 0;
    }

    public int AddDeltaTick() => ++DeltaTick;
}
