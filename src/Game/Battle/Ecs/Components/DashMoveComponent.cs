namespace Quellmoor.Game;

/// <summary>How an actor covers a distance at once.</summary>
public enum DASH_TYPE
{
    NONE, DASH, TELEPORT, CHARGING, TELEPORT_MONSTER, MAX,
}

/// <summary>A dash or jump under way.</summary>
public sealed class DashMoveComponent : EntityComponent
{
    private const int FullSpeed = 10000;
    private const int LongestDash = 30;

    public DASH_TYPE DashType;
    public uint TargetGuid;

    /// <summary>A charge takes it as a way, not as a place.</summary>
    public Point TargetPosition;

    /// <summary>Thousandths of a point a tick; for a jump how far it goes at most, in points.</summary>
    public int SpeedRatio;

    public int DurationTick;
    public int DeltaTick;
    public DASH_STATE_TYPE CurrentState;

    /// <summary>What is seen as long as it lasts.</summary>
    public uint EffectGuid;

    /// <summary>The effect that shows it.</summary>
    public int EffectTableIdx;

    public enum DASH_STATE_TYPE
    {
        START, UPDATE, FINISH, MAX,
    }

    public override EntityComponentIds GetComponentId() => EntityComponentIds.DashMove;

    public override void OnAdd()
    {
        TargetGuid = EffectGuid = GameUtil.EmptyGuid;
        SpeedRatio = FullSpeed;
        DurationTick = LongestDash;
        DeltaTick = 0;
        CurrentState = DASH_STATE_TYPE.START;
        EffectTableIdx = 0;
    }

    public void SetDashType(DASH_TYPE type) => DashType = type;

    public void SetTargetGuid(uint guid) => TargetGuid = guid;

    public void SetTargetPosition(Point position) => TargetPosition = position;

    public void SetSpeedRatio(int ratio) => SpeedRatio = ratio;

    public void SetEffectTableIdx(int idx) => EffectTableIdx = idx;

    public void SetEffectGuid(uint guid) => EffectGuid = guid;

    public void SetDashState(DASH_STATE_TYPE state) => CurrentState = state;

    public void AddTick() => DeltaTick++;

    public bool HasTargetGuid() => TargetGuid != GameUtil.EmptyGuid;
}
