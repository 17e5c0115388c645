namespace Quellmoor.Game;

/// <summary>Wave upon wave round the player, whether or not the last one is beaten. Who still stands when the time is over has won.</summary>
public sealed class StageSurvivalWaveScenarioSystem : WavesScenarioSystem
{
    public enum STATE_TYPE
    {
        ENTER, WAVE, WAVE_CLEAR, STAGE_CLEAR, MAX,
    }

    /// <summary>How long the battle lasts, in ten-thousandths of a second.</summary>
    public const int TimeLimit = 3000000;

    private const int LongestWave = 90;
    private const int TicksBetweenWaves = 6;

    public STATE_TYPE GetStageState { get; private set; }

    public override void InitializeTable(int stageIdx)
    {
        base.InitializeTable(stageIdx);
        GetStageState = STATE_TYPE.ENTER;
    }

    protected override void UpdateState()
    {
        switch (GetStageState)
        {
            case STATE_TYPE.ENTER when _deltaTick >= EnterTicks:
                SetTimeLimit(TimeLimit, TIME_LIMIT_TYPE.STAGE_CLEAR);
                PlayNextWave();
                ChangeState(STATE_TYPE.WAVE);
                break;
            case STATE_TYPE.WAVE when _deltaTick > LongestWave:
                ChangeState(STATE_TYPE.WAVE_CLEAR);
                break;
            case STATE_TYPE.WAVE_CLEAR when _deltaTick >= TicksBetweenWaves:
                PlayNextWave();
                ChangeState(STATE_TYPE.WAVE);
                break;
        }
    }

    protected override void OnWaveClearEvent(WaveClearEvent _) => ChangeState(STATE_TYPE.WAVE_CLEAR);

    private void ChangeState(STATE_TYPE state)
    {
        GetStageState = state;
        _deltaTick = 0;
    }
}
