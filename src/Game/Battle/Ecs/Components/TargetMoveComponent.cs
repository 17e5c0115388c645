using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Where an actor walks by itself.</summary>
public sealed partial class TargetMoveComponent : EntityComponent
{
    /// <summary>Whom it chases: the first of them that lives.</summary>
    public readonly List<uint> TargetGuidList = [];

    /// <summary>Where it walks without a target; (0, 0) is nowhere.</summary>
    public Point TargetPosition;

    /// <summary>How much of its speed it takes, in ten-thousandths.</summary>
    public int SpeedRatio;

    /// <summary>The direction in which it walks without a target; zero is none.</summary>
    public Vector2 TargetVector;

    /// <summary>It attacks whom it chases as soon as it can.</summary>
    public bool IsCheckAttack;

    /// <summary>Ticks until it gives up; 0 is never.</summary>
    public int LimitTick;

    /// <summary>How near it comes, from body to body, in points.</summary>
    public float DistanceToTarget;

    /// <summary>How many reasons of each kind hold it where it is.</summary>
    public readonly int[] PauseFlags = new int[(int)PAUSE_TYPE.MAX];

    public enum PAUSE_TYPE
    {
        COLLISION_ENEMY, DEBUFF, ATTACK, KNOCKBACK, RUSH, RUSH_KNOCKBACK, STUN, HOLD, GRAB, BLACK_HOLE, WAIT, MAX,
    }

    public override EntityComponentIds GetComponentId() => EntityComponentIds.TargetMove;

    public override void OnAdd()
    {
        TargetGuidList.Clear();
        TargetPosition = Point.Zero;
        SpeedRatio = GameUtil.Ratio;
        TargetVector = Vector2.Zero;
        IsCheckAttack = false;
        LimitTick = 0;
        DistanceToTarget = 0;
        Array.Clear(PauseFlags);
    }

    public void AddTargetGuid(uint guid) => TargetGuidList.Add(guid);

    public void ClearTargetGuidList() => TargetGuidList.Clear();

    public bool HasTargetGuid() => TargetGuidList.Count > 0;

    public void SetTargetPosition(Point position) => TargetPosition = position;

    public void SetIsCheckAttack(bool isCheckAttack) => IsCheckAttack = isCheckAttack;

    public bool HasValidTargetVector() => !TargetVector.IsSame(Vector2.Zero);

    public bool HasValidTargetPosition() => TargetPosition != Point.Zero;

    /// <summary>Holds it where it is, until <see cref="Play"/> was called as often for the same reason.</summary>
    public void Pause(PAUSE_TYPE type) => PauseFlags[(int)type]++;

    public void Play(PAUSE_TYPE type) => PauseFlags[(int)type] = Math.Max(PauseFlags[(int)type] - 1, 0);

    public bool IsMoveable()
    {
        foreach (var count in PauseFlags)
        {
            if (count > 0)
                return false;
        }
        return true;
    }
}
