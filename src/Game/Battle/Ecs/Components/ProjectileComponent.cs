namespace Quellmoor.Game;

/// <summary>Something that flies, hits and works on what it hit.</summary>
public sealed class ProjectileComponent : EntityComponent
{
    public ProjectileTable.ProjectileData ProjectileTableData;

    /// <summary>How many times it has worked.</summary>
    public int CurrentActionCount;

    /// <summary>How many times it may; then it is over.</summary>
    public int MaxActionCount;

    public uint TargetGuid;

    /// <summary>Ticks until it flies.</summary>
    public int FireDelayTick;

    // For those that fly to a point.
    public Point StartPosition;
    public Point EndPosition;

    /// <summary>It works where it lands.</summary>
    public bool IsEndFire;

    /// <summary>The mark on the ground where it will land; 0 is none.</summary>
    public uint TargetVisualEffectGuid;

    public override EntityComponentIds GetComponentId() => EntityComponentIds.Projectile;

    public override void OnAdd()
    {
        CurrentActionCount = MaxActionCount = 0;
        TargetGuid = GameUtil.EmptyGuid;
        IsEndFire = false;
        TargetVisualEffectGuid = 0;
        EndPosition = Point.Zero;
    }

    public void SetTargetPosition(Point start, Point end, bool isEndFire)
    {
        StartPosition = start;
        EndPosition = end;
        IsEndFire = isEndFire;
    }

    public void SetTargetGuid(uint guid) => TargetGuid = guid;

    public void AddActionCount() => CurrentActionCount++;
}
