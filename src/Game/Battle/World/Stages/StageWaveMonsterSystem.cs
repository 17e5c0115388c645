/*
 * Brings the monsters of each wave that has been ordered and reports when they are all beaten. An
 * order only registers a scenario; the monsters come in later runs of ExecuteOnce, all at once or
 * one by one, until SpawnCount reaches MaxCount. Each death goes through the base class to
 * OnRemovedMonster, which updates the counters on the screen and raises WaveClearEvent once nobody
 * is left or still to come.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The monsters of battles that go by waves.</summary>
public sealed class StageWaveMonsterSystem : StageMonsterSystem
{
    /// <summary>
    /// Grows with each wave that begins and is not reset by the next: waves of 10 and 15 show 25,
    /// just as KillCount runs on.
    /// </summary>
    private int _maxCount;
    private int _currentWaveStep;

    /// <summary>How many were beaten since the start of the battle.</summary>
    public int KillCount { get; private set; }

    private static bool IsRace => UserManager.Instance.StageInfo.BattleType == BATTLE_TYPE.RACE;

    /// <summary>Nobody is left of all waves that have begun.</summary>
    private bool IsEverybodyBeaten => _monsters.Count == 0 && !_monsterScenarios.Exists(static scenario => scenario.SpawnCount < scenario.MaxCount);

    public override void ExecuteOnce()
    {
        if (GM.GetWorld() is { IsBattleEnded: true })
            return;   // nobody comes to the party that cheers
        // A skill that began on the way has ended the run, and behind the last wave nobody else calls the party on.
        if (IsRace && KillCount > 0 && IsEverybodyBeaten && GetClient()?.GetForwardMove() is { IsEnable: false })
            MoveForward();
        // Scenarios that are complete stay in the list and are passed over; their index keeps
        // AddScenario from taking them twice.
        for (var i = 0; i < _monsterScenarios.Count; i++)
        {
            if (_monsterScenarios[i].SpawnCount < _monsterScenarios[i].MaxCount)
                Spawn(_monsterScenarios[i]);
        }
    }

    protected override void OnCreateMonsterScenario(CreateMonsterScenarioEvent order)
    {
        var tables = TableManager.Instance;
        if (tables.StageScenarioInfoTableData.FindData(order.GroupIdx) is not { } stage
            || tables.StageWaveScenarioTableData.FindData(stage.wave_scenario_idx, order.ScenarioIdx) is not { } row)
            return;
        var scenario = new MonsterScenario(row, stage);
        // A repeated order must end before the sum below, or its monsters would be counted twice
        // in _maxCount.
        if (!AddScenario(scenario))
            return;
        _maxCount += scenario.MaxCount;
        _currentWaveStep = scenario.WaveStep;
        ShowWave();
    }

    protected override void OnRemovedMonster()
    {
        KillCount++;
        ShowWave();
        // An empty field is not enough: with 4 of 10 spawned and all 4 beaten, the wave goes on.
        if (!IsEverybodyBeaten)
            return;
        if (IsRace)
            MoveForward();
        GameEventManager.Instance.GetGameEvent<WaveClearEvent>().Notify();
    }

    private void Spawn(MonsterScenario scenario)
    {
        // Without an interval all that are missing come together: with MaxCount 8 and SpawnCount
        // 3, five are asked for.
        if (scenario.IntervalTick <= 0)
            CreateMonster(scenario, FindSpawnPoint(scenario), scenario.MaxCount - scenario.SpawnCount, leavesCorpse: true);
        else if (scenario.DeltaTick >= 1)
            scenario.DeltaTick--;
        else
        {
            CreateMonster(scenario, FindSpawnPoint(scenario), 1, leavesCorpse: true);
            // An interval of 3 is counted down in the next three runs, and the fourth brings the
            // next monster.
            scenario.DeltaTick = scenario.IntervalTick;
        }
    }

    private Point FindSpawnPoint(MonsterScenario scenario)
    {
        switch (UserManager.Instance.StageInfo.BattleType)
        {
            case BATTLE_TYPE.SURVIVAL: return GetClient()?.GetTransform().Position ?? Point.Zero;
            case BATTLE_TYPE.DEFENSE: return _contexts.GetSystems().GetSystem<StageDefenseWaveScenarioSystem>()?.SpawnPoint ?? Point.Zero;
        }
        // In the other battles the background holds the places, one for bosses and one for the
        // rest; without it they come at Point.Zero.
        var place = _contexts.GetSystems().GetSystem<StageBgSystem>()?.GetStageBg;
        var spot = scenario.EventType == SCENARIO_EVENT_TYPE.BOSS ? place?.BossSpawnPoint : place?.EnemySpawnPoint;
        return spot?.Position.ToPoint() ?? Point.Zero;
    }

    private void ShowWave() => GameEventManager.Instance.GetGameEvent<UiUpdateWaveEvent>()
        .SetEnemyKillCount(KillCount).SetMaxEnemyCount(_maxCount).SetCurrentWaveStep(_currentWaveStep).Notify();

    /// <summary>Sends the player on: in a race the way is free again.</summary>
    private void MoveForward()
    {
        const int Ahead = 4000, Above = 5000;
        // Does nothing while the player's own move control is enabled, so a run never overrides
        // it.
        if (GetClient() is not { } client || client.GetClientControlMoveEnabled() || client.GetForwardMove() is not { } forward)
            return;
        var field = GameUtil.GetStageRect();
        client.GetAttack()?.SetAttackVector(Vector2.UnitX);
        // The height is the middle of the field plus Above: with Min.Y -2000 and Height 4000 it is
        // 0 + 5000.
        forward.TargetPosition = new Vector2(client.GetTransform().Position.X + Ahead, field.Min.Y + field.Height / 2 + Above);
        forward.LimitTick = 0;
    }
}
