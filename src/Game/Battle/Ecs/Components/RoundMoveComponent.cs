namespace Quellmoor.Game;

/// <summary>A way around a bone of the master.</summary>
public sealed class RoundMoveComponent : EntityComponent
{
    /// <summary>Where on the circle it is, in degrees.</summary>
    public float Angle;

    /// <summary>How far it is from the middle, in points.</summary>
    public int Distance;

    /// <summary>The master's bone in the middle.</summary>
    public string BoneName = "";

    /// <summary>Degrees a tick, clockwise.</summary>
    public float AngleSpeed;

    public override EntityComponentIds GetComponentId() => EntityComponentIds.RoundMove;

    public void Initialize(float angle, int distance, string boneName, float angleSpeed)
    {
        Angle = angle;
        Distance = distance;
        BoneName = boneName;
        AngleSpeed = angleSpeed;
    }

    /// <summary>Moves it on by one tick.</summary>
    public void RatateRound()
    {
        Angle -= AngleSpeed;
        if (Angle >= 360)
            Angle -= 360;
        else if (Angle < 0)
            Angle += 360;
    }
}
