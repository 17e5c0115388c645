namespace Quellmoor.Game;

/// <summary>Owns the running battle. Each frame it brings the world to the tick at which it should be by the clock.</summary>
public sealed partial class GameManager : Component
{
    private const float VALID_DELAY_MAX_SECONDS = 5;
    private const int MAX_ECS_UPDATE_PER_FRAME = 30;
    private const float ToleratedJump = 1;        // seconds beyond the length of a frame
    private const float SuspiciousJump = 30;

    private EntityWorld? _entityWorld;
    private TickController? _tickController;
    private DateTime? _pauseStartTime;
    private DateTime _lastNow;
    private float _lastValidDelay;
    private bool _isGameEnd;
    private bool _isPlay;
    private bool _isUnpausedFrame;
    private bool _wasPlaying;

    /// <summary>The kind of the world that was loaded last.</summary>
    public GAME_TYPE GameType { get; private set; }

    /// <summary>Whether a world is being built.</summary>
    public bool IsLockedEntityworld { get; private set; }

    /// <summary>The tick that the world should have reached at the last frame.</summary>
    public int RealTimeTick => _tickController?.CalculateCurrentTick(_lastNow) ?? 0;

    /// <summary>Shows developers the shapes that collide, in this battle and those after it.</summary>
    public bool IsDrawCollider
    {
        get;
        set
        {
            field = value;
            DrawColliders();
        }
    }

    public EntityWorld? GetWorld() => _entityWorld;

    public bool IsPlay() => _isPlay;

    public bool IsSleep() => GetSleepController()?.IsSleep == true;

    public SleepController? GetSleepController() => Owner.Get<SleepController>();

    /// <summary>Begins or goes on; time that passed in a pause does not count.</summary>
    public void Play()
    {
        if (_isPlay)
            return;
        _lastNow = Clock.UtcNow;
        var played = _tickController is { } old && _pauseStartTime is { } pause ? pause - old.GetStartTime() : TimeSpan.Zero;
        _tickController = new TickController(_lastNow - played);
        _pauseStartTime = null;
        _isPlay = _isUnpausedFrame = true;
    }

    public void Pause()
    {
        if (!_isPlay)
            return;
        _isPlay = false;
        _pauseStartTime = Clock.UtcNow;
    }

    /// <summary>Lets the next battle begin at tick 0.</summary>
    public void ResetPause() => _pauseStartTime = null;

    /// <summary>Ticks a second: the battle's speed.</summary>
    public void SetTickControllerFrame(int frame) => _tickController?.SetFrame(frame, _lastNow);

    protected override void OnFrame()
    {
        WatchConnection();
        if (!_isPlay || _isGameEnd || _entityWorld is not { } world)
            return;
        world.UpdateFrame();
        WatchProgress(RunDueTicks(world));
    }

    protected override void OnLateFrame() => _entityWorld?.LateUpdate();

    /// <summary>Pauses the battle with the program. What the player had paused stays so afterwards.</summary>
    protected override void OnAppPaused(bool paused)
    {
        if (paused)
        {
            _wasPlaying = _isPlay;
            Pause();
        }
        else if (_wasPlaying)
        {
            _wasPlaying = false;   // a computer that wakes says so without having said that it sleeps
            Play();
        }
    }

    protected override void OnDestroyed()
    {
        if (!MainLoop.IsEnding)
            DestroyWorld();
    }

    private void DrawColliders()
    {
        var systems = _entityWorld?.Contexts.GetSystems();
        if (IsDrawCollider)
            systems?.CreateSystem<Box2dDrawSystem>();
        else
            systems?.DestroySystem<Box2dDrawSystem>();
    }

    /// <summary>
    /// Runs the ticks that are due; a world that is far behind catches up over several frames. It may end within a tick. False when it
    /// stood still in time that counts.
    /// </summary>
    private bool RunDueTicks(EntityWorld world)
    {
        var hasLeapt = RecalibrateTickController(Clock.UnscaledDelta);
        var target = RealTimeTick;
        var ticks = 0;
        for (; ticks < MAX_ECS_UPDATE_PER_FRAME && world == _entityWorld && world.GetCurrentTick() < target; ticks++)
        {
            DelayActionManager.Instance.Execute();
            if (world == _entityWorld)
                TickMeter.Run(world);
        }
        return ticks > 0 || hasLeapt;
    }

    /// <summary>Leaves out time that does not count, forward or backward: somebody set the device's clock, or the process stood still.</summary>
    private bool RecalibrateTickController(float frameDelta)
    {
        var now = Clock.UtcNow;
        var delta = (now - _lastNow).TotalSeconds;
        var hasLeapt = delta < 0 || delta >= frameDelta + ToleratedJump;
        if (hasLeapt)
        {
            if (delta <= -SuspiciousJump || delta >= frameDelta + SuspiciousJump)
                Log.Error($"미친 짓거리 감지 - DateTime Delta: {delta}, Frame Delta: {frameDelta}");
            if (_tickController is { } old)
                _tickController = new TickController(old.GetStartTime() + (now - _lastNow));
        }
        _lastNow = now;
        return hasLeapt;
    }

    /// <summary>Enters a battle again that has stood still for some seconds.</summary>
    private void WatchProgress(bool hasTicked)
    {
        if (_isUnpausedFrame || hasTicked)
        {
            _lastValidDelay = _isUnpausedFrame ? _lastValidDelay : 0;
            _isUnpausedFrame = false;
            return;
        }
        _lastValidDelay += Clock.UnscaledDelta;
        if (_lastValidDelay < VALID_DELAY_MAX_SECONDS)
            return;
        Log.Error("GameManager abnormal delay detected - _tickController: " + (_tickController is null
            ? "Null"
            : $"Not null, RealTime Tick: {RealTimeTick}, Current Tick: {_entityWorld?.GetCurrentTick()}"));
        _isPlay = false;
        OnlineManager.Instance.RecoverStage();
    }
}
