using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The walk of the player to the next part of the stage.</summary>
public sealed class ForwardMoveComponent : EntityComponent
{
    /// <summary>Ticks that are left for the walk; 0 is no limit.</summary>
    public int LimitTick;

    /// <summary>Where the walk leads, in points; zero is no walk.</summary>
    public Vector2 TargetPosition;

    /// <summary>The walk ends there at the latest.</summary>
    public int TargetRightX;

    public bool IsEnable => !TargetPosition.IsSame(Vector2.Zero);

    public override EntityComponentIds GetComponentId() => EntityComponentIds.ForwardMove;

    public override void OnAdd()
    {
        LimitTick = 0;
        TargetRightX = int.MaxValue;
        TargetPosition = Vector2.Zero;
    }
}
