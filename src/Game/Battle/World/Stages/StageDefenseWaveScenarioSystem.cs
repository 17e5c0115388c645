/*
 * Runs the waves of a defence stage as a small state machine. ENTER waits a few ticks and sets the
 * time limit; OPEN_PORTAL chooses a new place, opens the portal and starts the wave in the same
 * update. WAVE has no case in UpdateState: it lasts until OnWaveClearEvent sets WAVE_CLEAR, which
 * leads back to OPEN_PORTAL. Changes go through ChangeState, which also sets _deltaTick to 0, so
 * that ticks count from the beginning of a state.
 */
namespace Quellmoor.Game;

/// <summary>Each wave comes out of a portal somewhere on the stage. As many as possible are to be beaten in the time.</summary>
public sealed class StageDefenseWaveScenarioSystem : WavesScenarioSystem
{
    public enum STATE_TYPE
    {
        ENTER, OPEN_PORTAL, WAVE, WAVE_CLEAR, MAX,
    }

    private const int TIME_LIMIT_SECOND = 40;
    private const int PORTAL_ACTOR_IDX = 50000002;
    private const int PORTAL_SPAWN_OFFSET = 100;
    private const int PORTAL_HOLD_TIME = 5000;
    private const int TicksBeforePortal = 3;

    private List<MonsterParam> _waveMonsters = [];

    /// <summary>Where the portal is.</summary>
    public Point SpawnPoint { get; set; }

    public STATE_TYPE GetStageState { get; private set; }

    public override void InitializeTable(int stageIdx)
    {
        base.InitializeTable(stageIdx);
        _waveMonsters = TableManager.Instance.StageScenarioInfoTableData.FindData(stageIdx)?.wave_monsters ?? [];
        GetStageState = STATE_TYPE.ENTER;
    }

    protected override void UpdateState()
    {
        switch (GetStageState)
        {
            // ENTER is not entered again by the states below, so the limit is set once and runs on
            // across the waves.
            case STATE_TYPE.ENTER when _deltaTick >= TicksBeforePortal:
                SetTimeLimit(TIME_LIMIT_SECOND * GameUtil.Ratio, TIME_LIMIT_TYPE.STAGE_CLEAR);
                ChangeState(STATE_TYPE.OPEN_PORTAL);
                break;
            case STATE_TYPE.OPEN_PORTAL:
                // The portal comes before the wave: SpawnPoint has to be the new place, and the
                // wave is still numbered from _currentWave + 1.
                OpenPortal(_currentWave + 1);
                PlayNextWave();
                ChangeState(STATE_TYPE.WAVE);
                break;
            case STATE_TYPE.WAVE_CLEAR:
                ChangeState(STATE_TYPE.OPEN_PORTAL);
                break;
        }
    }

    protected override void OnWaveClearEvent(WaveClearEvent _) => ChangeState(STATE_TYPE.WAVE_CLEAR);

    /// <summary>Opens the portal, about as long as monsters come; nobody counts or fights it.</summary>
    private void OpenPortal(int wave)
    {
        var (min, max) = (GameUtil.GetStageRect().Min, GameUtil.GetStageRect().Max);
        // The offset keeps the portal off the edges: on a stage from 0 to 2000 it lies between 100
        // and 1900. SpawnPoint is set before the portal is created, so the wave has its place even
        // if that fails.
        SpawnPoint = new Point(
            GameUtil.RandomRangeEfficient(min.X + PORTAL_SPAWN_OFFSET, max.X - PORTAL_SPAWN_OFFSET),
            GameUtil.RandomRangeEfficient(min.Y + PORTAL_SPAWN_OFFSET, max.Y - PORTAL_SPAWN_OFFSET));
        if (_contexts.Monster.CreateMonster(PORTAL_ACTOR_IDX, 0, 1, GameUtil.EmptyGuid) is not { } portal)
            return;
        portal.GetTransform().SetPosition(SpawnPoint);
        portal.GetInfo().SetInitialPosition(SpawnPoint);
        portal.GetRender()?.SetRenderEnable(true);
        GameUtil.PlayAnimation(portal, "idle0", true, 1);
        // The list begins with 0: this is the amount of the next wave.
        var amount = wave < _waveMonsters.Count ? _waveMonsters[wave].Amount : 1;
        var interval = FindWave(wave) is [var first, ..] ? first.spawn_interval : 0;
        // Ten monsters at an interval of 500 give 10 * 500 + 5000 = 10000. If neither amount nor
        // wave is found, 1 * 0 + 5000 remains.
        portal.AddLifeTime().SetDurationRatio(amount * interval + PORTAL_HOLD_TIME);
    }

    private void ChangeState(STATE_TYPE state)
    {
        GetStageState = state;
        _deltaTick = 0;
    }
}
