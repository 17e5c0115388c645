namespace Quellmoor.Game;

/// <summary>What a turret has in sight.</summary>
public sealed class TurretTargetComponent : EntityComponent
{
    /// <summary>Whom it has noticed, in the order of their coming; the first is the next target.</summary>
    public readonly List<uint> DetectedGuids = [];

    /// <summary>Which picture of the gun it shows.</summary>
    public DIRECTION_TYPE Direction;

    /// <summary>The mark on the ground where it aims.</summary>
    public uint TargetEffectGuid;

    /// <summary>How far it shoots, in points.</summary>
    public float Radius;

    /// <summary>Ticks between two shots.</summary>
    public float DelayTick;

    /// <summary>It does not aim but fires straight on whenever it can.</summary>
    public bool IsLoopAttack;

    private int _deltaTick;

    public enum DIRECTION_TYPE
    {
        RIGHT, LEFT, TOP, BOTTOM, MAX,
    }

    public bool IsDelay => DelayTick > _deltaTick;

    public override EntityComponentIds GetComponentId() => EntityComponentIds.TurretTarget;

    public override void OnAdd()
    {
        DetectedGuids.Clear();
        TargetEffectGuid = GameUtil.EmptyGuid;
        Direction = DIRECTION_TYPE.MAX;
        Radius = 0;
        IsLoopAttack = false;
        SetDelay(0);
    }

    public void SetDelay(int delay)
    {
        _deltaTick = 0;
        DelayTick = delay;
    }

    public void AddTick() => _deltaTick++;

    public void AddDetectGuid(uint guid) => DetectedGuids.Add(guid);

    public void RemoveDetectGuid(uint guid) => DetectedGuids.Remove(guid);

    public void SetRadius(float radius) => Radius = radius;

    public void SetDirection(DIRECTION_TYPE direction) => Direction = direction;

    public void SetTargetEffectGuid(uint guid) => TargetEffectGuid = guid;

    public void SetLoopAttack(bool isLoopAttack) => IsLoopAttack = isLoopAttack;
}
