namespace Quellmoor.Game.Tests;

public sealed class StageTests : CrowdTest
{
    private const int Stage = 1;

    public StageTests()
    {
        Table<StageTable>("idx", "1");
        Table<RatioDestinyTable>("idx");
        Table<CameraEffectTable>("idx");
        Table<StageScenarioInfoTable>(
            "stage_idx idle_scenario_idx idle_monsters wave_scenario_idx wave_monsters base_status_idx boss_base_status_idx",
            "1 1 [2,3] 1 [2,2],[2,1],[3,1] 2 2");
        Table<StageIdleScenarioTable>("group_idx scenario_idx scenario_event_type", "1 1 MONSTER");
        Table<StageWaveScenarioTable>("group_idx scenario_idx wave scenario_event_type", "1 1 1 MONSTER", "1 2 2 MONSTER", "1 3 3 BOSS");
    }

    private static int Strays => Contexts.Monster.Monsters.Count(monster => monster.GetInfo().IsAlive);

    [Fact]
    public void Rounds_come_every_forty_six_ticks()
    {
        UserManager.Instance.SetStageInfo(BATTLE_TYPE.STAGE, Stage, DECK_TYPE.IDLE);
        System<StageIdleScenarioSystem>().InitializeTable(Stage);
        System<StageIdleMonsterSystem>();
        Assert.Equal([31, 77, 123], TicksOfArrivals(130));
    }

    [Fact]
    public void Waves_follow_each_other_and_then_the_boss_comes()
    {
        UserManager.Instance.SetStageInfo(BATTLE_TYPE.BOSS_CHALLENGE, Stage, DECK_TYPE.IDLE);
        var scenario = System<StageWaveScenarioSystem>();
        scenario.InitializeTable(Stage);
        System<StageWaveMonsterSystem>();
        Assert.Equal([31], TicksOfArrivals(40));
        SendAllBack();
        Assert.Equal([30], TicksOfArrivals(40));                        // 31 after the blow, of which one has passed
        SendAllBack();
        Assert.Equal([35], TicksOfArrivals(40));
        Assert.Equal(StageWaveScenarioSystem.STATE_TYPE.BOSS, scenario.GetStageState);
        SendAllBack();
        Assert.Equal(StageWaveScenarioSystem.STATE_TYPE.STAGE_CLEAR, scenario.GetStageState);
    }

    [Theory]
    [InlineData(9998, 123456789, 6788)]
    [InlineData(0, 0, 1)]
    public void Each_player_finds_things_in_an_order_of_their_own(long kills, long player, int row) =>
        Assert.Equal(row, StageIdleMonsterSystem.GetDestinyIdx(kills, player));

    [Fact]
    public void The_clock_runs_out_once()
    {
        var shown = new List<int>();
        NotifyCallback<UiUpdateTimeEvent> note = time => shown.Add(time.CurrentTick);
        GameEventManager.Instance.AddObserver(note);
        System<StageTimeLimitSystem>().SetTimeLimit(10000, TIME_LIMIT_TYPE.STAGE_FAIL, false);
        Tick(40);
        Assert.Equal((30, 29, 0), (shown.Count, shown[0], shown[^1]));
        Assert.True(Contexts.GetSystems().HasSystem<StageFailSystem>());
        Assert.False(Contexts.GetSystems().HasSystem<StageTimeLimitSystem>());
    }

    /// <summary>In which of the next ticks somebody new came.</summary>
    private static List<int> TicksOfArrivals(int ticks)
    {
        var arrivals = new List<int>();
        for (var tick = 1; tick <= ticks; tick++)
        {
            var before = Strays;
            Tick();
            if (Strays > before)
                arrivals.Add(tick);
        }
        return arrivals;
    }

    private static void SendAllBack()
    {
        foreach (var monster in Contexts.Monster.Monsters.ToArray())
        {
            monster.GetHp()!.SetHp(0);
            monster.ChangeState(ACTOR_STATE_TYPE.DEATH, true);
        }
        Tick();
    }
}
