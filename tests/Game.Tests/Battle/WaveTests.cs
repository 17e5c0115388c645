/*
 * Plays stages in several kinds of battle and checks when waves come, who wins and what the end
 * does to those still there. Begin sets up the scenario, which keeps the state of the stage;
 * StageWaveMonsterSystem, added after it, counts kills and knows what the boss has left. Tests
 * that need other monsters or waves replace the tables before Begin. The first wave of a
 * StageWaveScenarioSystem comes in tick 31, which is why several tests start by letting 31 ticks
 * pass.
 */
namespace Quellmoor.Game.Tests;

/// <summary>Times are counted from the blow that sent a wave back; its monsters fall a tick later.</summary>
public sealed class WaveTests : WaveTest
{
    public WaveTests()
    {
        SetMonsters("", "[2,2],[2,1],[3,1]");
        // The scenario_idx picks an entry of the wave list, counted from 1, and wave tells its
        // turn: the third row takes [3,1], the boss.
        Table<StageWaveScenarioTable>("group_idx scenario_idx wave scenario_event_type", "1 1 1 MONSTER", "1 2 2 MONSTER", "1 3 3 BOSS");
    }

    public override void Dispose()
    {
        // The option is static and would outlast the test that sets it.
        GameOptionUtil.AutoChallengeBoss = false;
        base.Dispose();
    }

    [Fact]
    public void Waves_follow_each_other_and_then_the_boss_comes()
    {
        var scenario = Begin<StageWaveScenarioSystem>(BATTLE_TYPE.BOSS_CHALLENGE);
        System<StageWaveMonsterSystem>();
        Assert.Equal([31], TicksOfArrivals(40));
        SendAllBack();
        // SendAllBack has already used one tick since the blow, so a wave that takes 31 is seen in
        // the 30th of those counted here. The boss takes five ticks longer.
        Assert.Equal([31 - 1], TicksOfArrivals(40));
        SendAllBack();
        Assert.Equal([36 - 1], TicksOfArrivals(40));
        Assert.Equal(StageWaveScenarioSystem.STATE_TYPE.BOSS, scenario.GetStageState);
        SendAllBack();
        Assert.Equal(StageWaveScenarioSystem.STATE_TYPE.STAGE_CLEAR, scenario.GetStageState);
    }

    [Theory]
    [InlineData(BATTLE_TYPE.SANDBAG, true)]
    [InlineData(BATTLE_TYPE.DUNGEON, false)]
    public void After_forty_seconds_it_is_over(BATTLE_TYPE type, bool isWon)
    {
        Begin<StageWaveScenarioSystem>(type);
        System<StageWaveMonsterSystem>();
        var shown = new List<int>();
        NotifyCallback<UiUpdateTimeEvent> note = time => shown.Add(time.CurrentTick);
        GameEventManager.Instance.AddObserver(note);
        // Thirty ticks show no time; the other 1200, forty seconds, count down from 1199 to 0.
        // With 0 on show nothing is decided yet, and the next tick brings victory on the sandbag
        // or defeat in the dungeon.
        Tick(30 + 1200);
        Assert.Equal(Enumerable.Range(0, 1200).Reverse(), shown);
        Assert.Equal((false, false), (IsOver<StageClearSystem>(), IsOver<StageFailSystem>()));
        Tick();
        Assert.Equal((isWon, !isWon), (IsOver<StageClearSystem>(), IsOver<StageFailSystem>()));
    }

    [Fact]
    public void Who_only_has_to_survive_gets_no_rest()
    {
        Begin<StageSurvivalWaveScenarioSystem>(BATTLE_TYPE.SURVIVAL);
        System<StageWaveMonsterSystem>();
        // Nobody has been sent back, and still the second wave comes 97 ticks after the first.
        // Once all have fallen, the next needs only 7.
        Assert.Equal([31, 31 + 97], TicksOfArrivals(130));
        SendAllBack();
        Assert.Equal([7 - 1], TicksOfArrivals(40));
    }

    [Fact]
    public void Portals_open_where_monsters_come_and_as_long()
    {
        const int Portal = 50000002;
        // Only the first two entries have a row below; the third belongs to no wave.
        SetMonsters("", "[2,10],[2,20],[2,30]");
        Table<StageWaveScenarioTable>("group_idx scenario_idx wave scenario_event_type spawn_interval", "1 1 1 MONSTER 5000", "1 2 2 MONSTER 5000");
        Table<ActorTable>(
            "idx actor_type prefab status_idx collider_radius scale_ratio", "2 MONSTER beast 2 45 10000", $"{Portal} PROP beast 2 45 10000");
        GameUtil.SetStageRect(new StageRect(0, 0, 2000, 1000));
        var scenario = Begin<StageDefenseWaveScenarioSystem>(BATTLE_TYPE.DEFENSE);
        System<StageWaveMonsterSystem>();
        // An interval of 5000 is half a second, or 15 ticks, so after twenty ticks the portal and
        // one monster are there but no second monster.
        Tick(5 + 15);
        var place = scenario.SpawnPoint;
        Assert.Equal([Portal, Monster], Contexts.Monster.Monsters.Select(monster => monster.GetInfo().TableId));
        Assert.All(Contexts.Monster.Monsters, monster => Assert.Equal(place, monster.GetInfo().InitialPosition));
        Assert.Equal((true, true), (place.X is >= 100 and < 1900, place.Y is >= 100 and < 900));
        // These 315 ticks are 21 intervals of half a second, one more than the 20 monsters of the
        // larger wave.
        Assert.Equal(10.5f * 30, Contexts.Monster.Monsters[0].GetLifeTime()!.DurationTick);
    }

    [Fact]
    public void Nobody_comes_any_more_once_a_battle_is_decided()
    {
        // Twenty monsters 15 ticks apart take about 300 ticks, so after 40 many are still due, and
        // their absence later comes from the end of the battle.
        SetMonsters("", "[2,20]");
        Table<StageWaveScenarioTable>("group_idx scenario_idx wave scenario_event_type spawn_interval", "1 1 1 MONSTER 5000");
        Begin<StageDefenseWaveScenarioSystem>(BATTLE_TYPE.DEFENSE);
        System<StageWaveMonsterSystem>();
        Assert.NotEmpty(TicksOfArrivals(40));
        GM.GetWorld()!.TryEndBattle();
        Assert.Empty(TicksOfArrivals(40));
    }

    [Fact]
    public void Some_die_together()
    {
        SetMonsters("", "[2,4]");
        Table<StageWaveScenarioTable>("group_idx scenario_idx wave scenario_event_type is_share_death", "1 1 1 MONSTER YES", "1 2 2 MONSTER NO");
        Begin<StageWaveScenarioSystem>(BATTLE_TYPE.DUNGEON);
        var monsters = System<StageWaveMonsterSystem>();
        var clears = 0;
        NotifyCallback<WaveClearEvent> note = _ => clears++;
        GameEventManager.Instance.AddObserver(note);
        Tick(31);
        // One blow is enough where is_share_death is YES: the other three count as killed too, and
        // the wave is cleared once, not four times.
        SendBack(Contexts.Monster.Monsters[1]);
        Tick();
        Assert.Equal((4, 1), (monsters.KillCount, clears));
    }

    [Fact]
    public void Nobody_outlives_the_boss()
    {
        // Both rows name wave 1, so the boss comes together with ordinary monsters.
        Table<StageWaveScenarioTable>("group_idx scenario_idx wave scenario_event_type", "1 1 1 MONSTER", "1 3 1 BOSS");
        var scenario = Begin<StageWaveScenarioSystem>(BATTLE_TYPE.BOSS_CHALLENGE);
        System<StageWaveMonsterSystem>();
        Tick(31);
        SendBack(Contexts.Monster.Monsters.Single(monster => monster.GetInfo().TableId == Boss));
        Assert.Equal(StageWaveScenarioSystem.STATE_TYPE.STAGE_CLEAR, scenario.GetStageState);
        // The stage is clear as soon as the boss falls; the others get one more tick to follow.
        Tick();
        Assert.DoesNotContain(Contexts.Monster.Monsters, monster => monster.GetInfo().IsAlive);
    }

    [Theory]
    [InlineData(10000, 100)]
    [InlineData(1201, 13)]
    [InlineData(1, 1)]      // who still stands is never said to have nothing left
    public void What_a_boss_has_left_is_known_until_it_falls(int ratio, int percent)
    {
        Table<StageWaveScenarioTable>("group_idx scenario_idx wave scenario_event_type", "1 3 1 BOSS");
        Begin<StageWaveScenarioSystem>(BATTLE_TYPE.DUNGEON);
        var monsters = System<StageWaveMonsterSystem>();
        // Without a boss on the field the answer is 0, before it comes as well as after it falls.
        Assert.Equal(0, monsters.BossPercent);
        Tick(31);
        var boss = Contexts.Monster.Monsters.Single();
        // With a maximum of 20000 even the smallest ratio, 1 in 10000, leaves 2 points.
        // Percentages are rounded up: 12.01 gives 13 and 0.01 gives 1.
        boss.GetHp()!.SetMaxHp(20000);
        boss.GetHp()!.SetHpRatio(ratio);
        Assert.Equal(percent, monsters.BossPercent);
        SendBack(boss);
        Assert.Equal(0, monsters.BossPercent);
    }

    [Fact]
    public void Runners_go_on_after_a_skill_that_stopped_them_behind_the_last_wave()
    {
        Table<StageWaveScenarioTable>("group_idx scenario_idx wave scenario_event_type", "1 1 1 MONSTER");
        Begin<StageWaveScenarioSystem>(BATTLE_TYPE.RACE);
        System<StageWaveMonsterSystem>();
        System<ForwardMoveSystem>();
        var run = CreatePlayer(x: 5000).AddForwardMove();
        Tick(31);
        // The wave that has arrived holds the runner, and its fall lets him go.
        Assert.False(run.IsEnable);
        SendAllBack();
        Assert.True(run.IsEnable);
        // A limit of one tick runs out within the next two and must leave the runner enabled, with
        // the limit back at 0.
        run.LimitTick = 1;
        Tick(2);
        Assert.Equal((true, 0), (run.IsEnable, run.LimitTick));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_winners_cheer_on_the_field(bool isVictory)
    {
        Begin<StageWaveScenarioSystem>(BATTLE_TYPE.BOSS_CHALLENGE);
        var player = CreatePlayer(x: 5000);
        // The pose is the same for both outcomes, so the state at the end hangs on ShowField
        // alone.
        BattleEnd.Pose([player]);
        Tick();
        BattleEnd.ShowField(isVictory);
        Tick();
        Assert.Equal(isVictory, player.IsInState(ACTOR_STATE_TYPE.VICTORY));
    }

    /// <summary>Whoever came to the field first falls first.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void When_both_fall_at_once_the_first_has_lost(bool isPlayerFirst)
    {
        GameOptionUtil.AutoChallengeBoss = true;
        Table<StageWaveScenarioTable>("group_idx scenario_idx wave scenario_event_type", "1 3 1 BOSS");
        var scenario = Begin<StageWaveScenarioSystem>(BATTLE_TYPE.BOSS_CHALLENGE);
        System<StageWaveMonsterSystem>();
        System<GameOverSystem>();
        // Created here, the player is there before the boss, who comes in tick 31; otherwise he is
        // created after it.
        var player = isPlayerFirst ? CreatePlayer(x: 5000) : null;
        Tick(31);
        player ??= CreatePlayer(x: 5000);
        // The player is struck first in both cases and no tick passes before the boss is struck,
        // so the order of blows cannot explain the outcome; only the order of arrival differs.
        Fell(player);
        SendAllBack();
        Tick();
        Assert.Equal(isPlayerFirst, IsOver<StageFailSystem>());
        // A defeat also switches the option off, while a victory leaves it on.
        Assert.Equal(!isPlayerFirst, GameOptionUtil.AutoChallengeBoss);
        Assert.Equal(!isPlayerFirst, scenario.GetStageState == StageWaveScenarioSystem.STATE_TYPE.STAGE_CLEAR);
    }

    /// <summary>
    /// The end of a battle shows as a system that is added then, so this is false while nothing is
    /// decided.
    /// </summary>
    private static bool IsOver<T>() where T : class, IEntitySystem => Contexts.GetSystems().HasSystem<T>();
}
