using System.Numerics;

namespace Quellmoor.Game;

/// <summary>What a wide window makes of a figure. Its bones stay where they are: rules never see it, and in an upright window nothing is left of it.</summary>
public struct StageLook()
{
    /// <summary>How far beside its place it is seen, in world units: see <see cref="StagePlaces"/>.</summary>
    public Vector2 Aside;

    /// <summary>How far its bones shake aside while it is seen to stand still, in world units.</summary>
    public Vector2 UnseenShake;

    /// <summary>How far behind its place it stands in front of others, in points; none as everywhere.</summary>
    public int? Order;

    /// <summary>How large it is beside others of its kind.</summary>
    public float Size = 1;

    /// <summary>How much larger than it is a boss is seen, now and once he has grown.</summary>
    public float Grown = 1, FullSize = 1;

    /// <summary>Whether it is drawn as it would look to the other side.</summary>
    public bool IsTurned;
}
